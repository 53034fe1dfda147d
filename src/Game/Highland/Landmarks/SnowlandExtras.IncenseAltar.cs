/*
 * Builds a hearth on two platforms, with a hood that narrows into a flue and a vent for the smoke
 * at its mouth. BuildSangAltar works upwards in two frames: f for platforms, shelves and firewood,
 * and H, a little further back, for the hearth and all that stands on it. Hood and flue are
 * outlines of eight points, hearthRing and hearthHood, stacked as bands that start where the last
 * one ended.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A great hearth for juniper under its hood
public static partial class SnowlandExtras
{
    /// <summary>A stone ring with room for its hood, and an octagon whose sides face the four ways.</summary>
    static readonly Vector2[] hearthRing =
    [
        new(0.329f, 0.693f), new(0.797f, 0.693f), new(0.797f, -0.693f), new(0.329f, -0.693f),
        new(-0.329f, -0.693f), new(-0.797f, -0.693f), new(-0.797f, 0.693f), new(-0.329f, 0.693f),
    ];
    /// <summary>
    /// Corners at 22.5, 67.5 degrees and so on: the half step puts the middle of a side, not a
    /// corner, on each axis. They lie at radius 1, so the factors given to BandPlan and Sector are
    /// radii.
    /// </summary>
    static readonly Vector2[] hearthHood = [.. Enumerable.Range(0, 8).Select(static k => Radial((k + 0.5f) * MathF.PI / 4, 1))];

    static void BuildSangAltar(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        // Done before anything is placed, so the numbers below count from the shifted middle.
        f *= Matrix4x4.Translate(new Vector3(0, 0, -0.217f));

        // Platforms and stair
        Footing(p, f, 0, 0.2f, 2.88f, 2.76f, -0.12f, r);
        DockStone(p, f, 0, 0, 2.91f, 2.405f, -0.26f, 0.196f, 4);
        AddStoneStaircase(p, f, new(0, 0.196f, 1.202f), 1.03f, 0.196f, 0.38f, 4, -0.14f);
        DockStone(p, f, 0, -0.192f, 1.93f, 1.61f, 0.196f, 0.441f, 3);

        // Hearth: three walls, its floor, the fire and a lintel
        var H = f * Matrix4x4.Translate(new Vector3(0, 0, -0.155f));
        foreach (var side in BothSides)
        {
            var wall = Block(p, H, 0.552f * side, 0, 0.433f, 1.32f, 0.441f, 0.825f, 0.056f, WhiteWall, 0.62f, false);
            Masonry(p, wall, WhiteWall, 0.4f, 0.62f, r, side < 0 ? 13 : 7, 0.3f, true);
        }
        // The back wall is 0.682 wide and the side walls stand 0.671 apart at their foot, so it
        // runs slightly into both. The front stays open.
        Block(p, H, 0, -0.56f, 0.682f, 0.177f, 0.441f, 0.825f, 0.01f, WhiteWall, 0.6f, false);
        p.stone.Box(H, 0, 0.477f, -0.033f, 0.77f, 0.069f, 1.16f, StoneDark);
        for (var k = 0; k < 3; k++)
        {
            var z = -0.32f + 0.205f * k;
            // Each billet gets its own generator, seeded 0.2, 0.5 and 0.8, so its shape doesn't
            // depend on what r has drawn before.
            BankedBillet(p, H, new(-0.247f, 0.553f, z), new(0.234f, 0.566f, z + 0.072f), 0.053f, new Noise.Rng(0.2f + 0.3f * k));
        }
        TibetanHouses.Glow(p, H, new(0, 0.75f, 0.2f), 0.9f);
        p.stone.Box(H, 0, 1.191f, 0.522f, 1.41f, 0.15f, 0.182f, StoneDark);

        // Hood
        BandPlan(p.stone, H, hearthRing, 1.259f, 0.073f, 1, 1, StoneDark, 0.42f);
        BandPlan(p.plaster, H, hearthHood, 1.328f, 0.038f, 0.804f, 0.802f, Aged(Maroon, 0.6f), 0.555f);
        for (var k = 0; k < hearthHood.Length; k++)
            Sector(p.plaster, H, hearthHood[k], hearthHood[(k + 1) % hearthHood.Length], 1.366f, 1.98f, 0.801f, 0.342f, 0.594f, 0.242f, Aged(WhiteWall, 0.63f), Iron);

        // Flue
        BandPlan(p.stone, H, hearthHood, 1.98f, 0.093f, 0.368f, 0.367f, StoneDark, 0.239f);
        BandPlan(p.plaster, H, hearthHood, 2.073f, 0.124f, 0.329f, 0.303f, Aged(EarthOchre, 0.59f), 0.217f);
        BandPlan(p.roof, H, hearthHood, 2.197f, 0.051f, 0.338f, 0.337f, BurnishedGold, 0.218f);
        // The iron lining stands inside the flue and ends at 2.245, just under the gilded rim at
        // 2.248.
        BandPlan(p.stone, H, hearthHood, 2.053f, 0.192f, 0.239f, 0.219f, Iron, 0.199f);
        // SangVent takes no matrix, so the point is carried through H first. Its height is the top
        // of the last band, 2.197 + 0.051.
        p.SangVent(H.Point(new Vector3(0, 2.248f, 0)));

        // Braziers on a shelf, and firewood
        foreach (var z in (ReadOnlySpan<float>)[-0.56f, 0.14f]) p.stone.Box(f, 1.15f, 0.334f, z, 0.24f, 0.276f, 0.184f, StoneDark);
        // The slab lies from 0.4665 to 0.5515: it beds into the two blocks, which end at 0.472,
        // and carries the braziers at 0.551.
        p.stone.Add(Shale(), f * Geo.Mat(1.15f, 0.509f, -0.22f, 0.43f, 0.085f, 1), StoneLight);
        foreach (var z in (ReadOnlySpan<float>)[-0.486f, -0.24f, 0.02f]) p.roof.Add(BrazierMesh, f * Geo.Mat(1.15f, 0.551f, z, 0.076f, 0.087f, 0.076f), CopperWarm);
        p.stone.Add(Shale(), f * Geo.Mat(-1.16f, 0.227f, -0.17f, 0.423f, 0.069f, 0.915f), StoneLight);
        for (var i = 0; i < 6; i++)
        {
            // Two layers of three: i = 4 gives column 1 and layer 1, so x = -1.173 and y = 0.392.
            // The columns are 0.107 apart and a log is 0.098 thick, so they don't cut into each
            // other.
            float x = -1.28f + 0.107f * (i % 3), y = 0.308f + 0.084f * (i / 3);
            Vector3 back = new(x, y, -0.505f), front = new(x + 0.024f, y, 0.204f);
            p.timber.Rod(f, back, front, 0.049f, i % 2 == 0 ? TimberCedar : TimberDark);
            // Caps both ends with cut wood; the sign of end picks the point and also turns the
            // disc outwards.
            foreach (var end in BothSides) p.paint.Disc(f, end < 0 ? back : front, end * Vector3.UnitZ, 0.049f, i % 2 == 0 ? SplitEnd : EndGrain);
        }
    }
}
