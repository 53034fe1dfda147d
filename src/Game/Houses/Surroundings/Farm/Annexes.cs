/*
 * Chooses places for sheds, trees, grain bins, haystacks and racks beside houses, and builds them
 * later. Annexes makes a frame for each free spot and adds Annex to the plan, with the kind and
 * the terrain as its choice. When that entry is built, Annex draws a sideways shift and calls the
 * builder for the kind. The builders work in frame coordinates and ask Footing for the ground, as
 * the frame is level while the meadow may slope.
 */
namespace Reedhaven;

// What country people need behind their houses. All stands in a frame on the edge between house and meadow, +z away from the house.
public static partial class Houses
{
    /// <summary>
    /// Reads plan.occupied but enters nothing in it, so whatever should keep an annex off its cell
    /// must be there before the call.
    /// </summary>
    static void Annexes(World w, IslandTerrain t, DetailPlan plan)
    {
        // Houses that were moved apart reach out of their cells
        var moved = plan.Standing.Where(static h => h.unit is { streetOffset: not 0 })
            .SelectMany(static h => h.cells, static (h, k) => (h, k)).ToLookup(static on => on.k, static on => on.h);
        foreach (var (i, j, dx, dz, kind) in AnnexSpots(w))
        {
            var centre = Centre(i, j);
            // Sheets can ask for kinds that do not exist
            if (kind is AnnexKind.None or > AnnexKind.DryingRack || plan.occupied.Exists(o => Grid.Cell(o.X) == i && Grid.Cell(o.Y) == j)) continue;
            var floor = MathF.Max(t.HeightAt(centre.X, centre.Y), Grid.LandH);
            // The origin lies half a cell back from the centre, on the edge towards the house, and
            // the turn points +z along (dx, dz). For dx = 1, dz = 0 it is at centre.X - 0.5, and
            // the house is in cell i - 1.
            var frame = Geo.Frame(centre.X - 0.5f * dx, floor, centre.Y - 0.5f * dz, MathF.Atan2(dx, dz));
            // Starts at 0, so a house that ends short of the edge does not draw the annex after
            // it. A cell without a moved house gives an empty sequence from the lookup.
            var wall = 0f;
            foreach (var house in moved[i - dx + Grid.N * (j - dz)]) wall = MathF.Max(wall, Reach(house, frame));
            plan.Add(Annex, frame * Matrix4x4.Translate(new Vector3(0, 0, wall)), Grid.Hash(i, j, 263), (kind, t));
        }
    }

    /// <summary>How far the walls of a house reach along the z of a frame that is square to it.</summary>
    static float Reach(Placed house, in Matrix4x4 frame)
    {
        var away = frame.Vector(Vector3.UnitZ);
        // The frame is square to the house, so this dot product is near 0 or ±1 and tells which
        // side of the house faces away.
        var half = MathF.Abs(Vector3.Dot(away, house.frame.Vector(Vector3.UnitX))) > 0.5f ? house.size.X / 2 : house.size.Z / 2;
        // A house centred 0.5 behind the edge with half = 0.6 reaches 0.1 past it; with half = 0.4
        // the result is -0.1.
        return half + Vector3.Dot(away, house.frame.Translation - frame.Translation);
    }

    public static void Annex(HouseParts P, Matrix4x4 F, Rand r, (int kind, IslandTerrain t) site)
    {
        var ground = new Footing(F, site.t);
        var aside = (r.N() - 0.5f) * 0.2f;
        switch (site.kind)
        {
            case AnnexKind.Tree: ShadeTree(P, F, ground, aside, r); break;
            case AnnexKind.Granary: Granary(P, F, ground, aside, r); break;
            case AnnexKind.Haystacks: Haystacks(P, F, ground, aside, r); break;
            case AnnexKind.DryingRack: DryingRack(P, F, ground, aside, r); break;
            default:
                var width = 0.6f + 0.16f * r.N();
                var depth = 0.34f + 0.06f * r.N();
                var height = 0.34f + 0.04f * r.N();
                if (site.kind == AnnexKind.Woodshed) Woodshed(P, F, ground, aside, width, depth, height, r);
                else Shed(P, F, ground, aside, width, depth, height, r);
                break;
        }
    }

    /// <summary>The ground under points of a frame, as heights in it.</summary>
    readonly struct Footing(Matrix4x4 frame, IslandTerrain t)
    {
        /// <summary>
        /// Ground under 0 counts as 0. Subtracting a height is enough only while the frame is
        /// upright, turned about y alone.
        /// </summary>
        public float At(float x, float z) => MathF.Max(Height(x, z), 0) - frame.W.Y;

        public bool Dry(float x, float z) => Height(x, z) > 0.08f;

        float Height(float x, float z)
        {
            var p = frame.Point(new Vector3(x, 0, z));
            return t.HeightAt(p.X, p.Z);
        }
    }

    /// <summary>A tree that leans away from the house.</summary>
    static void ShadeTree(HouseParts P, in Matrix4x4 F, Footing ground, float aside, Rand r)
    {
        var away = 0.38f + 0.12f * r.N();
        var foot = F.Point(new Vector3(aside, ground.At(aside, away), away));
        var length = 0.75f + 0.35f * r.N();
        // grows goes by ref through Limb and Fork and then on to Shrub, so the order of these
        // calls shapes the tree.
        var grows = r.Fork();
        Trees.RootFlare(P.timber, foot, 0.045f, Bark);
        var azimuth = MathF.Atan2(F.Z.Z, F.Z.X) + (r.N() - 0.5f) * 0.8f;
        // 1.3907964 is π/2 - 0.18, so the trunk leans 0.18 from upright, and up to 0.32 as r.N()
        // nears 1.
        var elevation = 1.3907964f - 0.14f * r.N();
        var top = Trees.Limb(P.timber, foot, length, 0.045f, 0.03f, azimuth, elevation, ref grows, Bark, 1, 0);
        Trees.Fork(P.timber, top, 0.18f, 0.028f, ref grows, Bark);
        var palette = Trees.ShellPalettes[(int)(3 * r.N()) % 3];
        var crown = top + new Vector3(0, 0.05f, 0);
        Trees.Shrub(P.leaves, crown, 0.36f, 0.3f, 70, palette, grows, foot.Y + length / 2);
        P.crowns.Add((crown, 0.36f, palette[1]));
    }

    /// <summary>A roof on two posts that leans on the house, with firewood, a water jar and perhaps a bench under it.</summary>
    static void Woodshed(HouseParts P, in Matrix4x4 F, Footing ground, float aside, float width, float depth, float height, Rand r)
    {
        var front = depth - 0.03f;
        for (var side = -1; side <= 1; side += 2)
        {
            var x = aside + side * (width / 2 - 0.03f);
            var foot = ground.At(x, front);
            // Each post starts on its own ground but ends at the same height: foot = -0.05 and
            // height = 0.36 give a length of 0.41.
            Post(P, F, new Vector3(x, foot, front), height - foot, 0.015f, Lintel, true, r);
        }
        P.timber.Box(F * Geo.Mat(aside, height + 0.01f, front, width, 0.026f, 0.026f), Lintel);
        const float fall = 0.14f;
        var reach = depth + 0.15f;
        var slab = Geo.Vary(Roof, r.N(), 0.04f);
        // At depth = 0.37 the slab runs from z = -0.09, behind the edge, to 0.43, past the beam at
        // 0.34. Its length is √(0.52² + 0.14²) ≈ 0.54.
        Slope(P, F, new Vector3(aside, height + 0.092f, front / 2), MathF.Atan2(fall, reach), width + 0.06f, MathF.Sqrt(reach * reach + fall * fall), 0.02f, slab, r, DefaultStyle);

        // Firewood in layers, each half a log further on
        var layers = (int)(3 * r.N()) + 2;
        float left = aside - width / 2 + 0.06f, right = aside + 0.2f * r.N(), middle = (left + right) / 2, bottom = ground.At(middle, front);
        for (var layer = 0; layer < layers; layer++)
            for (var k = 0; k < (layer < 3 ? 4 : 3); k++)
            {
                var x = middle + (r.N() - 0.5f) * 0.02f;
                // Layers rise by 0.029, less than a log's 0.032, since odd layers shift by half
                // the spacing and lie in the hollows.
                float y = bottom + 0.017f + 0.029f * layer, z = 0.03f + 0.034f * k + 0.017f * (layer % 2);
                P.timber.Add(Geo.Cyl, F * Geo.Mat(x, y, z, 0.016f, right - left, 0.016f, 0, 0, MathF.PI / 2), Geo.Vary(Firewood, r.N(), 0.12f));
                var half = (right - left) / 2;
                for (var end = -1; end <= 1; end += 2)
                    P.timber.Add(RoundTop, F * Geo.Mat(x + end * half, y, z, 0.0155f, 0.002f, 0.0155f, 0, 0, -end * MathF.PI / 2), FirewoodEnd);
            }

        var jar = aside + width / 2 - 0.1f;
        var floor = ground.At(jar, front);
        P.paint.Add(Geo.Cyl16, F * Geo.Mat(jar, floor + 0.05f, 0.12f, 0.05f, 0.1f, 0.05f), Jar);
        P.paint.Add(Geo.Cyl16Closed, F * Geo.Mat(jar, floor + 0.1f, 0.12f, 0.055f, 0.012f, 0.055f), JarRim);

        // Whatever is added after this return is built only along with the bench.
        if (r.N() >= 0.6f) return;
        var (bench, away) = (aside + 0.12f, depth - 0.1f);
        var under = ground.At(bench, away);
        P.timber.Box(F * Geo.Mat(bench, under + 0.07f, away, 0.22f, 0.014f, 0.06f), Geo.Vary(Plank, r.N(), 0.1f));
        for (var side = -1; side <= 1; side += 2) P.timber.Box(F * Geo.Mat(bench + side * 0.09f, under + 0.035f, away, 0.014f, 0.07f, 0.05f), Lintel);
    }

    /// <summary>A small walled shed with a tiled lean-to roof.</summary>
    static void Shed(HouseParts P, in Matrix4x4 F, Footing ground, float aside, float width, float depth, float height, Rand r)
    {
        var wall = Geo.Vary(Wall, r.N(), 0.04f);
        // These two put the back wall at z = -0.09, behind the edge, and the front at depth.
        float middle = (depth - 0.09f) / 2, deep = depth + 0.09f;
        // On a slope its plinth reaches down to the lower end
        var foot = MathF.Min(ground.At(aside - width / 2, depth), ground.At(aside + width / 2, depth));
        // A corner at -0.2 gives -0.25, and the plinth then spans -0.25 to 0.04. On level or
        // rising ground it still goes down to -0.1.
        foot = MathF.Min(-0.1f, foot - 0.05f);
        P.stone.Box(F * Geo.Mat(aside, (0.04f + foot) / 2, middle, width + 0.02f, 0.04f - foot, deep + 0.02f), Geo.Vary(Stone, r.N(), 0.08f));
        P.plaster.Box(F * Geo.Mat(aside, 0.04f + height / 2, middle, width, height, deep), wall);
        var end = new RoofEnds(0.04f, End.Gable);
        var rise = 0.14f + 0.04f * r.N();
        LeanTo(P, F * Matrix4x4.Translate(new Vector3(aside, 0.04f, middle)), width, deep, height, rise, r, end, end, DefaultStyle);

        var door = aside + (width - 0.25f) * (r.N() - 0.5f);
        P.timber.Box(F * Geo.Mat(door, 0.17f, depth + 0.004f, 0.18f, 0.27f, 0.012f), Lintel);
        for (var q = 0; q < 3; q++)
            P.timber.Box(F * Geo.Mat(door - 0.05f + 0.05f * q, 0.16f, depth + 0.01f, 0.046f, 0.24f, 0.01f), Geo.Vary(Plank, r.N(), 0.15f));
        var vent = aside + AtEitherEnd(width / 2 + 0.004f, r);
        P.timber.Box(F * Geo.Mat(vent, 0.04f + 0.6f * height, middle + 0.05f, 0.1f, 0.08f, 0.01f, MathF.PI / 2), Lintel);
    }
}
