/*
 * Builds a painter's shop: a tall block with a smaller room on its roof, a lower shop beside it,
 * and a porch with an awning, an easel and a table of colours. BuildThangkaShop stacks each part
 * on heights worked out from Ground, mostly written as plain numbers. CanvasFrame then draws the
 * easel in a frame of its own that leans back, so the cloth, picture and strings all lean with the
 * posts.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// The shop of a painter, with a picture on its easel before the door
public static partial class SnowlandExtras
{
    static void BuildThangkaShop(HouseParts p, Matrix4x4 F, Noise.Rng r)
    {
        const float Ground = 0.128f;
        DockStone(p, F, 0, -0.091f, 2.61f, 1.99f, -0.19f, Ground, 3);

        // Tower, with a room on its roof
        InhabitedRoom(p, F, -0.838f, -0.038f, 0.704f, 1.78f, Ground, 1.49f, Fabric.Wash, WhiteWall, r,
            [new(0, 0, 0, 0.341f, 0.78f, true), new(1, -0.212f, 0, 0.368f, 0.72f, true), new(3, 0.193f, 0.52f, 0.22f, 0.3f)]);
        HabitatCap(p, F, -0.837f, -0.038f, 0.704f, 1.78f, 1.618f, true);
        InhabitedRoom(p, F, -0.837f, -0.267f, 0.654f, 1.13f, 1.852f, 0.573f, Fabric.Wash, EarthOchre, r,
            [new(0, 0, 0.126f, 0.25f, 0.239f), new(3, 0.046f, 0.123f, 0.198f, 0.23f)]);
        HabitatCap(p, F, -0.837f, -0.267f, 0.654f, 1.13f, 2.425f, true);

        // Shop
        InhabitedRoom(p, F, 0.368f, -0.604f, 1.62f, 0.767f, Ground, 1.228f, Fabric.Wash, CreamWall, r,
            [new(0, 0.136f, 0, 0.82f, 0.84f, true), new(2, -0.363f, 0.66f, 0.272f, 0.31f), new(1, 0, 0.55f, 0.23f, 0.3f)]);
        HabitatCap(p, F, 0.368f, -0.604f, 1.62f, 0.767f, 1.356f, true);

        // Porch
        foreach (var x in (ReadOnlySpan<float>)[-0.39f, 1.134f])
        {
            // The column ends at 1.085, just where the red beam begins (1.118 - 0.033).
            CourtColumn(p, F, x, 0.72f, Ground, 1.085f, 0.041f);
            // Slopes from slightly inside the shop's front wall, at z = -0.2205, down over the red
            // beam.
            p.timber.Beam(F, new(x, 1.425f, -0.229f), new(x, 1.126f, 0.747f), 0.051f, 0.066f, TimberDark);
        }
        p.timber.Box(F, 0.369f, 1.118f, 0.72f, 1.68f, 0.066f, 0.114f, TimberRed);
        AddStripedAwning(p, F, 0.369f, 1.48f, -0.239f, 1.64f, 1.02f, 0.53f, r);

        CanvasFrame(p, F, new(0.635f, Ground, 0.269f));
        TibetanHouses.Glow(p, F, new(0.2f, 0.95f, 0.6f), 1);

        // Colours and brushes
        Trestle(p, F, new(-0.175f, Ground, 0.427f), 0.395f, 0.268f, 0.311f);
        // The bowls stand on the table, at Ground + 0.311 = 0.439. The discs of colour are
        // narrower than the bowls and lie 0.023 above their feet.
        for (var i = 0; i < 3; i++)
        {
            var x = 0.123f * i - 0.3f;
            p.stone.Add(DrinkingBowl, F * Geo.Mat(x, 0.439f, 0.451f, 0.05f, 0.031f, 0.05f), StoneWarm);
            p.paint.Add(DiscMesh, F * Geo.Mat(x, 0.462f, 0.451f, 0.038f, 0.005f, 0.038f), i == 0 ? LapisDeep : i == 1 ? CrimsonDeep : EarthOchre);
        }
        for (var i = 0; i < 3; i++) p.timber.Rod(F, new(0.039f * i - 0.276f, 0.45f, 0.331f), new(0.035f * i - 0.206f, 0.454f, 0.53f), 0.005f, TimberCedar, Geo.CylClosed);
        // Takes Ground as its height as well, so the steps follow when the floor is raised.
        AddStoneStaircase(p, F, new(-0.314f, Ground, 0.905f), 0.623f, Ground, 0.145f, 3, -0.13f);
    }

    /// <summary>An easel with a lotus on blue ground, laced to its posts.</summary>
    /// <param name="at">The middle of its foot.</param>
    static void CanvasFrame(HouseParts p, Matrix4x4 F, Vector3 at)
    {
        // Leans everything drawn in T back by 8 degrees about the middle of the foot.
        var T = F * Geo.Mat(at.X, at.Y, at.Z, 1, 1, 1, 0, -8 * Maths.Radians);
        foreach (var s in BothSides)
        {
            var x = 0.348f * s;
            p.timber.Beam(T, new(x, 0, 0), new(x, 1.04f, 0), 0.039f, 0.036f, TimberCedar);
            // The back leg's foot is lifted by 0.0485 because the lean lowers what lies behind the
            // posts: 0.345 × sin 8° is 0.048, which brings it back to the ground. Change the angle
            // or the 0.345 and this must be worked out again.
            p.timber.Beam(T, new(x, 0.0485f, -0.345f), new(x, 0.803f, 0), 0.032f, 0.035f, TimberDark);
        }
        foreach (var y in (ReadOnlySpan<float>)[0.082f, 1.012f]) p.timber.Box(T, 0, y, 0, 0.752f, 0.04f, 0.045f, TimberDark);
        p.paint.Box(T, 0, 0.545f, 0, 0.564f, 0.808f, 0.012f, Aged(CrimsonDeep, 0.46f));
        // Its front lies at 0.0135, ahead of the red cloth's 0.006, so the red shows as a border.
        p.paint.Box(T, 0, 0.559f, 0.008f, 0.478f, 0.651f, 0.011f, Aged(LapisDeep, 0.43f));
        // Gets the frame but no size, so a change to the canvas doesn't reach the picture.
        LotusPicture.Paint(p.paint, T);

        // Strings
        for (var j = 0; j < 6; j++)
            foreach (var s in BothSides)
            {
                var y = 0.165f + 0.152f * j;
                // From the cloth's side edge (0.564 / 2 = 0.282) to just inside the post's middle
                // line at 0.348.
                String(new(0.282f * s, y, 0.003f), new(0.347f * s, y + 0.025f, 0.012f));
            }
        for (var j = -2; j <= 2; j++)
        {
            // These tie the cloth's lower and upper edges, 0.141 and 0.949, to the two rails.
            var x = 0.119f * j;
            String(new(x, 0.141f, 0), new(x + 0.024f, 0.08f, 0.01f));
            String(new(x, 0.949f, 0), new(x + 0.024f, 1.011f, 0.01f));
        }

        void String(Vector3 a, Vector3 b) => p.paint.Rod(T, a, b, 0.005f, StoneLight, Geo.CylClosed);
    }
}
