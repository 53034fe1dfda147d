/*
 * Sets up an open-air smithy before the house. Forge picks the side away from the door and makes
 * the frame T there, then places the hearth, the anvil, the tools and finished bowls, and last the
 * lean-to over them. Hearth and Anvil build in T, whose origin lies 0.21 before the front, while
 * LeanTo and the top of the chimney use the house's coordinates. Their numbers must therefore be
 * kept in step when the forge is moved.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

public static partial class SnowlandExtras
{
    // A silversmith works in the open, under a lean-to
    partial class Dwelling
    {
        void Forge()
        {
            Step(front);
            // On the side away from the door
            var side = DoorAt >= 0 ? -1 : 1;
            // Positive side is right. Multiplying by it mirrors the layout, so that the bellows
            // lie towards the middle of the house and the anvil away from it.
            var x = 0.49f * side;
            var T = f * Matrix4x4.Translate(new Vector3(x, 0, front + 0.21f));
            Hearth(T, x);
            Anvil(T, 0.067f * side);

            // Bellows, and bowls that are done
            p.timber.Add(ManiCobbleMesh, T * Geo.Mat(-0.132f * side, 0.091f, -0.018f, 0.09f, 0.062f, 0.112f), Leather);
            // The pipe leads from the bellows to the fire between the cheeks of the hearth.
            Straight(p.roof, T, new(-0.132f * side, 0.101f, -0.018f), new(-0.007f * side, 0.1f, -0.071f), 0.015f, 0.021f, BronzeDark);
            for (var j = 0; j < 3; j++)
                p.roof.Add(DrinkingBowl, T * Geo.Mat(-0.121f * side, 0.043f + 0.017f * j, 0.157f, 0.066f, 0.043f, 0.066f), j == 2 ? Brass : CopperWarm);

            LeanTo(x);
        }

        /// <summary>
        /// Needs the place twice: T for the hearth itself and x, the same middle in the house's
        /// coordinates, for the stones on the chimney.
        /// </summary>
        void Hearth(in Matrix4x4 T, float x)
        {
            for (var j = 0; j < 4; j++) p.stone.Box(T, 0, 0.015f, 0.105f * j - 0.14f, 0.46f, 0.045f, 0.098f, j % 2 == 0 ? StoneWarm : StoneLight);
            foreach (var cheek in BothSides) p.stone.Box(T, 0.115f * cheek, 0.158f, -0.061f, 0.07f, 0.245f, 0.215f, StoneWarm);
            // Rests on the cheeks, which end at 0.2805, and carries the hood from 0.3225 up.
            p.stone.Box(T, 0, 0.298f, -0.062f, 0.302f, 0.049f, 0.24f, StoneDark);
            AddBatteredBox(p.stone, T, new(0, 0.484f, -0.104f), new(0.15f, 0.325f, 0.12f), 0.19f, StoneDark);

            // Chimney
            var high = variant == 2 ? 0.555f : 0.659f;
            // Four courses of high / 4 start at 0.636, slightly inside the hood, and each is a
            // little narrower than the one below. With high = 0.659 a course is about 0.165 and
            // the top lies at 1.295.
            for (var j = 0; j < 4; j++)
                AddBatteredBox(
                    p.stone, T, new(0, 0.636f + high * (j + 0.5f) / 4, -0.104f), new(0.132f - 0.031f * j / 4, high / 4, 0.118f - 0.016f * j / 4), 0.055f,
                    j % 2 == 0 ? TibetanHouses.PlinthStone : StoneDark);
            // Two stones hold the cover slab up and leave a gap of 0.07 for the smoke. Here front
            // + 0.106 is the chimney's z of -0.104 in T.
            foreach (var end in BothSides) Box(p.stone, x + 0.048f * end, 0.673f + high, front + 0.106f, 0.026f, 0.079f, 0.107f, TibetanHouses.PlinthStone);
            Box(p.stone, x, 0.724f + high, front + 0.106f, 0.166f, 0.033f, 0.153f, StoneLight);

            // Fire, which lights the smith's work in the evening
            p.paint.Add(Geo.Cone, T * Geo.Mat(0, 0.115f, -0.02f, 0.066f, 0.105f, 0.062f), GlowWarm);
            // Without a kit the painted flame remains, but glow and lamp are left out; anything
            // that has to appear regardless must come before this line.
            if (p.kit is null) return;
            p.kit.glow.Box(T, 0, 0.05f, -0.03f, 0.15f, 0.035f, 0.14f, Geo.Shade(GlowWarm, 0.8f), -1);
            DoorLamp(p, T * Matrix4x4.Translate(new Vector3(0, 0.2f, -0.1f)));
        }

        /// <summary>
        /// Unlike in Hearth, x is an offset within T and not a place on the house.
        /// </summary>
        void Anvil(in Matrix4x4 T, float x)
        {
            const float Z = 0.127f;
            p.timber.Add(Geo.CylClosed, T * Geo.Mat(x, 0.107f, Z, 0.09f, 0.144f, 0.09f), TimberDark);
            p.roof.Box(T, x, 0.19f, Z, 0.119f, 0.054f, 0.095f, BronzeDark);
            p.roof.Box(T, x, 0.229f, Z, 0.205f, 0.031f, 0.103f, BronzeDark);
            // A quarter turn lays the cone on its side, so the 0.038 along its own axis becomes a
            // shift along x. The horn points to positive x on either side of the house.
            var horn = T * Geo.Mat(x + 0.093f, 0.223f, Z, 1, 1, 1, 0, 0, -MathF.PI / 2);
            p.roof.Add(Geo.Cone, horn * Geo.Mat(0, 0.038f, 0, 0.052f, 0.088f, 0.041f), BronzeDark);

            // Hammer
            Straight(p.timber, T, new(x - 0.082f, 0.257f, 0.096f), new(x + 0.053f, 0.255f, 0.164f), 0.018f, 0.02f, TimberCedar);
            p.roof.Box(T, x - 0.079f, 0.26f, 0.095f, 0.067f, 0.039f, 0.056f, BronzeDark);
        }

        void LeanTo(float middle)
        {
            // Fall and Run repeat the rafters' ends below, from 0.581 to 0.501 in height and from
            // 0.189 to 0.464 in depth; they give the boards their tilt and length.
            const float Fall = 0.08f, Run = 0.275f;
            float back = front + 0.189f, edge = front + 0.464f;
            foreach (var side in BothSides)
            {
                var x = middle + 0.206f * side;
                // The outer posts are shorter than those at the back, 0.515 against 0.596, so the
                // roof sheds away from the house.
                Post(x, edge, 0, 0.515f, 0.044f);
                Straight(p.timber, f, new(x, 0.386f, edge), new(x, 0.525f, front + 0.363f), 0.028f, 0.031f, TimberCedar);
                Post(x, back, 0, 0.596f, 0.046f);
                Straight(p.timber, f, new(x, 0.581f, back), new(x, 0.501f, edge), 0.039f, 0.048f, TimberCedar);
            }
            // Halfway between back and edge, as (0.189 + 0.464) / 2 = 0.3265. The slope is about
            // 16 degrees, and the boards, some 0.286 long on the slope, get another 0.069 to stand
            // over at both ends.
            var R = f * Geo.Mat(middle, 0.564f, front + 0.3265f, 1, 1, 1, 0, MathF.Atan2(Fall, Run));
            for (var k = -2; k <= 2; k++)
                p.timber.Box(R, 0.104f * k, 0, 0, 0.101f, 0.03f, MathF.Sqrt(Run * Run + Fall * Fall) + 0.069f, k is -1 or 2 ? TimberCedar : TimberWarm);
        }
    }
}
