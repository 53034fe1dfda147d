/*
 * Fits out the openings of a dwelling's ground storey: an open front door, a stone step, and a
 * side door or shop counter on a lane. Door and TowardsLane work in a frame taken from the wall's
 * skin, so their parts follow the wall, while Step is placed in the house's own frame at a z the
 * caller gives. The methods read the dwelling's fields for the door's place and size and add boxes
 * and meshes to the builders in p.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

public static partial class SnowlandExtras
{
    // What makes an opening of the ground storey a door or a counter
    partial class Dwelling
    {
        /// <summary>The front door stands open, its leaf swung towards the middle of the house.</summary>
        void Door(in WallSkin skin)
        {
            // The origin is the middle of the opening, so the floor lies at -doorHeight / 2 and
            // the lintel at +doorHeight / 2 in what follows.
            var A = skin.At(0, doorX, Floor + doorHeight / 2, 0);
            var leaf = 0.88f * doorWidth;
            // A door exactly in the middle counts as one on the left.
            var side = doorX > 0 ? 1 : -1;
            // Read from the right: the leaf is shifted by half its width to bring its hinge edge
            // to the origin, turned by 87 degrees, then moved to the jamb nearer the middle of the
            // house. In another order it would turn about its own middle.
            var L = A * Matrix4x4.Translate(new Vector3(-side * (doorWidth / 2 - 0.018f), 0, -0.085f))
                * Matrix4x4.Rotate(Rotation.Euler(0, side * 87, 0)) * Matrix4x4.Translate(new Vector3(side * leaf / 2, 0, 0));
            for (var j = 0; j < 4; j++)
                p.timber.Box(L, leaf * (j - 1.5f) / 4, 0, 0, leaf / 4 - 0.002f, doorHeight - 0.027f, 0.024f, Worn(j == 1 ? TimberCedar : TimberWarm));
            foreach (var up in BothSides) p.timber.Box(L, 0, up * 0.31f * doorHeight, 0.01416f, 0.96f * leaf, 0.037f, 0.014f, TimberDark);
            // The handle sits on the half away from the hinge, which is at -side * leaf / 2.
            p.roof.Add(Geo.CylClosed, L * Geo.Mat(side * 0.33f * leaf, -0.07f * doorHeight, 0.02f, 0.015f, 0.025f, 0.015f, 0, MathF.PI / 2), BronzeDark);

            p.stone.Box(A, 0, 0.014f - doorHeight / 2, -0.042f, doorWidth + 0.054f, 0.029f, 0.138f, TibetanHouses.PlinthStone);
            foreach (var end in BothSides) p.timber.Box(A, end * (doorWidth / 2 + 0.031f), doorHeight / 2 + 0.062f, -0.011f, 0.091f, 0.046f, 0.184f, TimberRed);
            DoorLamp(p, A);
        }

        /// <summary>A stone half as high as the floor, before doors without a flight of steps.</summary>
        void Step(float z) =>
            AddBatteredBox(p.stone, f, new(cx + doorX, -0.02f, z + 0.06f), new(doorWidth + 0.05f, 0.16f, 0.15f), 0.03f, Worn(StoneLight));

        /// <summary>A counter with its shutter up, or a side door with a step, on the wall along a lane.</summary>
        void TowardsLane(in WallSkin skin, int face, in RoomCut cut)
        {
            var F = skin.Face(face);
            // Space left between the wall and the line x = 1 or -1. With cx 0.1 and a width of
            // 1.5, face 1 has 0.134 left and the opposite one 0.334, which the next line cuts to
            // 0.235.
            var room = 1 - (face == 1 ? cx : -cx) - skin.w / 2 - 0.016f;
            var reach = MathF.Min(0.235f, room);
            // The surface is asked for by height, here at the sill and below at the head, since
            // the wall's face need not be upright.
            float foot = skin.y0 + cut.sill, wall = skin.Surf(face, foot);
            if (cut.walk)
            {
                // Keeps the step at least 0.065 deep, even where the lane leaves less room.
                var step = MathF.Max(0.065f, reach);
                p.stone.Box(F, 0, 0.03f, wall + 0.57f * step, cut.w + 0.078f, 0.06f, 0.81f * step, TibetanHouses.PlinthStone);
                p.stone.Box(F, 0, 0.06f, wall + 0.004f, cut.w + 0.049f, 0.12f, 0.6f * step, StoneWarm);
                return;
            }

            // Shutter
            reach = MathF.Min(reach, 0.14f);
            var head = foot + cut.h;
            // The origin is the upper edge of the opening and the boards hang down from it, so the
            // tilt swings the shutter about its top like a flap.
            var S = F * Geo.Mat(0, head + 0.004f, skin.Surf(face, head) - 0.036f, 1, 1, 1, 0, 67 * Maths.Radians);
            for (var k = -2; k <= 2; k++)
                p.timber.Box(S, cut.w * k / 5, -0.45f * cut.h, 0, cut.w / 5 - 0.003f, 0.9f * cut.h, 0.018f, k is -1 or 2 ? TimberWarm : TimberCedar);

            // Counter on two braces
            p.timber.Box(F, 0, foot + 0.012f, wall + (reach - 0.088f) / 2, cut.w + 0.072f, 0.036f, reach + 0.088f, TimberWarm);
            foreach (var side in BothSides)
            {
                var x = 0.38f * cut.w * side;
                Straight(p.timber, F, new(x, foot - 0.072f, wall - 0.008f), new(x, foot - 0.006f, wall + 0.88f * reach), 0.026f, 0.029f, TimberCedar);
                // Bowls stand at foot + 0.031, just above the counter's top at foot + 0.03.
                if (kind == RegionalHome.Teahouse)
                    p.roof.Add(DrinkingBowl, F * Geo.Mat(side * 0.21f * cut.w, foot + 0.031f, wall + 0.024f, 0.036f, 0.031f, 0.036f), Brass);
            }
        }
    }
}
