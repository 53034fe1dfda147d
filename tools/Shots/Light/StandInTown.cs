/*
 * Places houses, quays, bridges and trees along a winding canal and lays ground, sea and sky
 * around them. Build gathers the geometry in one builder per material, shows the builders once
 * they are filled, then hands over the lamps and a texture of lit cells. The layout is in u along
 * the canal and v beside it: Frame turns these into world places and Height shapes the ground,
 * both by way of Bend. One random sequence with a fixed seed runs through houses, stones, bridges
 * and trees, so an added or dropped draw changes what is built after it.
 */
using System.Runtime.InteropServices;

namespace Reedhaven.Shots;

/// <summary>Three hundred stand-in houses in rows along a winding canal, on an island with trees, quays and bridges.</summary>
static class StandInTown
{
    /// <summary>
    /// Points along one side of the ground grid: 385 points make 384 cells of 0.25, from -48 to 48.
    /// </summary>
    const int N = 385;
    const float Land = 0.35f;

    /// <summary>Fills the scene; returns the number of houses.</summary>
    public static int Build()
    {
        var r = new Noise.Rng(0.3711f);
        var p = new HouseParts { stone = new GeoBuilder(), leaves = new GeoBuilder() };
        GeoBuilder glow = new(), wood = new();
        List<Vector4> lamps = [];
        var count = 0;
        // Rows by their distance from the canal, and the way their doors look.
        foreach (var (v, face) in new[] { (2.75f, -1), (4.1f, 1), (6.7f, -1), (8.05f, 1), (-2.75f, 1), (-4.1f, -1), (-6.7f, 1), (-8.05f, -1), (10.4f, -1), (-10.4f, 1) })
        {
            // Outer rows are shorter: the half length is about 20.1 at v 2.75 and 16.3 at v 10.4.
            // Just the start of a house is tested against it, so the last house may reach past the
            // end.
            var end = 21.5f - MathF.Abs(v) * 0.5f;
            for (float u = -end, run = 0; u < end;)
            {
                var width = 0.75f + 0.65f * r.Next();
                var high = r.Next() < 0.55f ? 0.98f + 0.14f * r.Next() : 0.56f + 0.1f * r.Next();
                var depth = 1.02f + 0.16f * r.Next();
                var deep = v + face * (r.Next() - 0.5f) * 0.12f;
                var frame = Frame(u + width / 2, deep, face > 0 ? 0 : MathF.PI);
                StandInHouse.Build(p, glow, lamps, frame, width, depth, high, 0.36f + 0.1f * r.Next(), ref r);
                count++;
                u += width + 0.012f;
                run += width;
                // The limit is drawn anew after each house. A block ends once its widths add up to
                // that limit, and a gap wider than the usual 0.012 follows.
                if (run < 4.2f + 2 * r.Next()) continue;
                u += 0.45f + 0.7f * r.Next();
                run = 0;
            }
        }

        // Stones 0.332 long in steps of 0.34 leave a thin joint. The middle course is shifted by
        // 0.17, half a step, so that the joints of neighbouring courses do not line up.
        for (var u = -21f; u < 21; u += 0.34f)
            for (var side = -1; side <= 1; side += 2)
            {
                // Quay walls in courses, and the flags along them
                for (var k = 0; k < 3; k++)
                    p.stone.Box(Frame(u + (k & 1) * 0.17f, side * 1.22f, 0) * Geo.Mat(0, -0.06f - k * 0.13f, (r.Next() - 0.5f) * 0.02f, 0.332f, 0.124f, 0.52f, (r.Next() - 0.5f) * 0.03f), Geo.Vary(Geo.Hex("#8f8b7e"), r.Next(), 0.16f));
                for (var k = 0; k < 3; k++)
                {
                    var at = Frame(u, side * (1.4f + k * 0.24f), 0);
                    // Slab gets a position and no frame, so the turn of the canal is passed to it
                    // separately.
                    p.paving.Slab(at.Translation with { Y = Land + 0.004f }, new Vector2(0.33f, 0.232f), 0.03f, -MathF.Atan(Slope(u)), Geo.Vary(Geo.Hex("#9a9384"), r.Next(), 0.12f));
                }
            }
        foreach (var u in (ReadOnlySpan<float>)[-11, -2.5f, 7.5f, 15]) Bridge(p, u, ref r);
        for (var i = 0; i < 420; i++)
        {
            float u = (r.Next() - 0.5f) * 56, v = (r.Next() - 0.5f) * 40;
            var at = Frame(u, v, 0).Translation;
            var height = Height(at.X, at.Z);
            var beside = MathF.Abs(v) is > 11.6f or (> 4.9f and < 5.7f) || MathF.Abs(u) > 22;
            // The height test keeps trees off the beach and out of the canal, and the noise leaves
            // clearings. A rejected try has used two draws, an accepted one goes on to use many
            // more.
            if (height < 0.3f || !beside || Noise.Value2(at.X * 0.3f, at.Z * 0.3f, 5) < 0.42f) continue;
            Tree(wood, p.leaves, at with { Y = height }, 0.8f + 0.8f * r.Next(), ref r);
        }

        Shore();
        foreach (var (g, m) in new[]
        {
            (p.plaster, Paints.Plaster), (p.roof, Paints.Roof), (p.roofField, Paints.RoofField), (p.eaves, Paints.Eaves), (p.timber, Paints.Timber),
            (p.paint, Paints.Paint), (p.stone, Paints.Stone), (p.paving, Paints.Paving), (glow, Paints.Glow), (wood, Paints.Wood), (p.leaves, Paints.Foliage),
        }) Paints.Show(g, m);

        var lit = new Texture("LitCells", 96, 96, TextureFormat.R8) { Filter = TextureFilter.Point };
        for (var k = 0; k < 96 * 96; k++) lit.Pixels<byte>()[k] = Noise.Hash(k % 96, k / 96, 271) < 0.72f ? (byte)255 : (byte)0;
        lit.Apply();
        ShaderGlobals.Set("_LitCells", lit);
        // Largest W first, so that beyond 96 lamps those with the smallest W are dropped. With
        // fewer, Take returns them all.
        lamps.Sort((a, b) => b.W.CompareTo(a.W));
        var shown = lamps.Take(96).ToArray();
        new LampMap().Show(shown);
        return count;
    }

    /// <summary>
    /// The z of the canal's middle at x = u. Frame adds v to it along z, not square to the bank,
    /// and Height takes it off again in the same way.
    /// </summary>
    static float Bend(float u) => 1.7f * MathF.Sin(u * 0.14f) + 0.5f * MathF.Sin(u * 0.31f + 1);
    /// <summary>
    /// The derivative of Bend, term by term. Change both together, or walls, houses and bridges no
    /// longer turn with the canal.
    /// </summary>
    static float Slope(float u) => 1.7f * 0.14f * MathF.Cos(u * 0.14f) + 0.5f * 0.31f * MathF.Cos(u * 0.31f + 1);

    /// <summary>A place along the canal (u) and beside it (v), on the level of the land.</summary>
    static Matrix4x4 Frame(float u, float v, float turn) =>
        Geo.Frame(u, Land, v + Bend(u), turn - MathF.Atan(Slope(u)));

    static float Height(float x, float z)
    {
        var v = MathF.Abs(z - Bend(x));
        var coast = 1 - MathF.Max(MathF.Abs(x) / 27, MathF.Abs(z) / 17.5f) + 0.16f * (Noise.Value2(x * 0.16f, z * 0.16f, 3) - 0.5f);
        var h = Maths.Lerp(-0.75f, Land, Maths.SmoothStep(-0.06f, 0.085f, coast));
        h += 0.9f * Maths.SmoothStep(11.5f, 15, MathF.Abs(z) + 3 * Noise.Value2(x * 0.2f, z * 0.2f, 4)) * Maths.SmoothStep(0.05f, 0.3f, coast);
        // Cuts the canal by taking the lower of the ground and a limit, which is -0.5 up to 1.15
        // from the middle and climbs to 9 at 1.5, far above the hills. It passes Land at about
        // 1.2, where the quay walls stand.
        return MathF.Min(h, Maths.Lerp(-0.5f, 9, Maths.SmoothStep(1.15f, 1.5f, v) * (MathF.Abs(x) < 60 ? 1 : 0)));
    }

    static void Bridge(HouseParts p, float u, ref Noise.Rng r)
    {
        const int Steps = 44;
        for (var i = 0; i < Steps; i++)
        {
            // Across the water s runs from -1 to 1. The deck is a parabola, 0.5 high in the middle
            // and near 0 at the ends. The arch below it is 0.34 high in the middle and comes down
            // to 0 at an |s| of about 0.66, so the crown is 0.16 thick.
            float s = (i + 0.5f) / Steps * 2 - 1, top = 0.5f * (1 - s * s), under = MathF.Max(0, 0.34f - 0.55f * s * s * 1.4f);
            var at = Frame(u, s * 1.75f, 0);
            // The least thickness of 0.1 takes effect near the ends, where the deck thins out. The
            // extra 0.002 makes neighbouring slices overlap.
            p.stone.Box(at * Geo.Mat(0, (top + under) / 2 - 0.02f, 0, 0.62f, MathF.Max(top - under, 0.1f), 3.5f / Steps + 0.002f), Geo.Vary(Geo.Hex("#a39c8c"), r.Next(), 0.08f));
            for (var side = -1; side <= 1; side += 2)
                p.stone.Box(at * Geo.Mat(side * 0.3f, top + 0.05f, 0, 0.05f, 0.12f, 3.5f / Steps + 0.002f), Geo.Vary(Geo.Hex("#b5ae9f"), r.Next(), 0.06f));
        }
    }

    static void Tree(GeoBuilder wood, GeoBuilder leaves, Vector3 at, float size, ref Noise.Rng r)
    {
        var tone = Vector4.Lerp(Geo.Hex("#4d6b3a"), Geo.Hex("#7f8f4a"), r.Next());
        var lean = new Vector3(r.Next() - 0.5f, 0, r.Next() - 0.5f) * 0.3f * size;
        // The middle of the trunk is moved by half the lean and the crown by all of it, so the
        // trunk points at the crown.
        wood.Add(Geo.Cyl10, Matrix4x4.TRS(at + new Vector3(lean.X / 2, size * 0.28f, lean.Z / 2), Rotation.FromTo(Vector3.UnitY, Vector3.Normalize(lean + new Vector3(0, size * 0.7f, 0))), new Vector3(0.035f * size, size * 0.6f, 0.035f * size)), Geo.Hex("#5b4a3b"));
        for (var clump = 0; clump < 7; clump++)
        {
            var way = Vector3.Normalize(new Vector3(r.Next() - 0.5f, r.Next() * 0.7f - 0.2f, r.Next() - 0.5f));
            var middle = at + lean + new Vector3(0, size * 0.8f, 0) + way * (0.3f * size);
            for (var i = 0; i < 26; i++)
            {
                // The power of 0.4 pushes leaves towards the outside of the clump: a draw of 0.5
                // lands at 0.76 of the radius.
                var off = Vector3.Normalize(new Vector3(r.Next() - 0.5f, r.Next() - 0.42f, r.Next() - 0.5f)) * (0.24f * size * MathF.Pow(r.Next(), 0.4f));
                var spot = middle + off;
                var outward = Vector3.Normalize(spot - (at + lean + new Vector3(0, size * 0.62f, 0)));
                // Grows for leaves that look upward or lie on the outer side of their clump. Half
                // of it becomes the alpha of the leaf.
                var open = Maths.Clamp01(0.25f + 0.5f * (outward.Y + 0.6f) + Vector3.Dot(off, way) / size);
                var wide = size * (0.13f + 0.07f * r.Next());
                leaves.Billboard(spot, wide, wide, r.Next() * 6.28f, Vector3.Normalize(outward + new Vector3(0, 0.4f, 0)), Geo.Vary(tone, r.Next(), 0.16f).WithAlpha(0.5f * open), 0.012f, 0);
            }
        }
    }

    /// <summary>The ground mesh with the layers of the game's own, and the map that the water reads.</summary>
    static void Shore()
    {
        // Stream 0 must match the pair of vectors in places. Stream 1 is eight halves for each
        // vertex, 4 + 2 + 2, in the order of the values written below.
        var layout = VertexLayout.Of(
            new(VertexAttribute.Position, VertexFormat.Float32, 3, 0), new(VertexAttribute.Normal, VertexFormat.Float32, 3, 0),
            new(VertexAttribute.Colour, VertexFormat.Float16, 4, 1), new(VertexAttribute.Uv0, VertexFormat.Float16, 2, 1), new(VertexAttribute.Uv1, VertexFormat.Float16, 2, 1));
        var mesh = new Mesh("Island");
        mesh.Allocate(N * N, layout);
        var places = mesh.Stream<(Vector3 P, Vector3 N)>(0);
        var paints = mesh.Stream<Half>(1);
        var map = new Texture("Height", N, N, TextureFormat.Rg32F);
        var heights = map.Pixels<Vector2>();
        Color grassA = Geo.Hex("#5f8c40"), grassB = Geo.Hex("#82ab52"), dry = Geo.Hex("#b9b361"), shade = Geo.Hex("#3c5c2c");
        for (var j = 0; j < N; j++)
            for (var i = 0; i < N; i++)
            {
                float x = i / 4f - 48, z = j / 4f - 48, h = Height(x, z), v = MathF.Abs(z - Bend(x));
                var k = j * N + i;
                // Differences over a distance of 0.2, hence the 0.2 in the normal and the factor
                // of 5 that makes a slope of them.
                float dx = Height(x + 0.1f, z) - Height(x - 0.1f, z), dz = Height(x, z + 0.1f) - Height(x, z - 0.1f);
                places[k] = (new Vector3(x, h, z), Vector3.Normalize(new Vector3(-dx, 0.2f, -dz)));
                // The second channel is 0 for ground above 0.02 and grows by 3 for each unit below
                // that: the canal bed at -0.5 gives 1.56.
                heights[k] = new Vector2(h, Maths.Clamp((0.02f - h) * 3, 0, 8));
                var inTown = v < 11.3f && MathF.Abs(x) < 22 ? 1 : 0;
                var c = Vector4.Lerp(grassA, grassB, Noise.Value2(x * 0.35f, z * 0.35f, 7));
                c = Vector4.Lerp(Vector4.Lerp(c, dry, 0.6f * MathF.Max(0, Noise.Value2(x * 0.12f, z * 0.12f, 9) - 0.4f)), shade, 0.3f * Maths.SmoothStep(0.5f, 1.2f, h));
                var lane = inTown * (v is < 2.2f or (> 4.75f and < 6.05f) or (> 8.8f and < 9.7f) ? 1 : 0);
                var slope = MathF.Sqrt(dx * dx + dz * dz) * 5;
                // Colour first, then beach and steep ground, then lanes and the rest of the town.
                // The last two add up to 1 in town and 0 outside. Steepness counts above 0.5 only,
                // which leaves out banks that drop from Land.
                ReadOnlySpan<float> values = [c.X, c.Y, c.Z, 1 - 0.25f * inTown, 1 - Maths.SmoothStep(0.04f, 0.24f, h), Maths.SmoothStep(0.9f, 1.9f, slope) * (h > 0.5f ? 1 : 0), lane, inTown * (1 - lane)];
                for (var a = 0; a < 8; a++) paints[k * 8 + a] = (Half)values[a];
            }
        map.Apply();
        List<int> indices = new(6 * N * N);
        for (var j = 0; j < N - 1; j++)
            for (var i = 0; i < N - 1; i++)
            {
                var k = j * N + i;
                // Both triangles wind the same way, facing up. The grid has 148225 points, too
                // many for 16-bit indices.
                indices.AddRange([k, k + N, k + 1, k + 1, k + N, k + N + 1]);
            }
        mesh.SetIndices(CollectionsMarshal.AsSpan(indices));
        mesh.Bounds = new Bounds(Vector3.Zero, new Vector3(48, 3, 48));
        var ground = new SceneObject("Ground").Add<MeshRenderer>();
        (ground.Mesh, ground.Material, ground.Shadows) = (mesh, Paints.Ground, ShadowCasting.Off);
        ShaderGlobals.Set("_IslandHeight", map);
        ShaderGlobals.Set("_IslandArea", new Vector4(-30, -22, 30, 22));
        ShaderGlobals.Set("_Paper", Colours.ToLinear(new Color(0.955f, 0.948f, 0.92f, 1)));
        ShaderGlobals.Set("_GroundPal", [Geo.Hex("#e2d1a0"), Geo.Hex("#b8ab7a"), Geo.Hex("#9fae7c"), Geo.Hex("#3f7268"), Geo.Hex("#877b66"), Geo.Hex("#a8a08d"), Geo.Hex("#7d7a70"), Geo.Hex("#5c5a52")]);

        var sea = new GeoBuilder();
        sea.Quad(new(-300, 0, -300), new(300, 0, -300), new(300, 0, 300), new(-300, 0, 300), Vector3.UnitY, Colours.White, default, default, default, default);
        Paints.Show(sea, Paints.Water);
        Paints.Foliage.MainTexture = LeafTexture.Make(814);
        var sky = new SceneObject("Sky") { LocalScale = new Vector3(600) }.Add<MeshRenderer>();
        (sky.Mesh, sky.Material, sky.Shadows) = (Primitives.Sphere, Shot.Of("Sky"), ShadowCasting.Off);
    }
}
