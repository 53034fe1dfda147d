/*
 * Checks that the corner order of generated triangles agrees with the normals stored beside them.
 * The first test puts each shape under each placement into a fresh builder and collects the
 * disagreements; the second pins exact counts for creature shapes, some of which face inwards on
 * purpose. Both hand positions, normals and indices to Facing, which does the counting. The other
 * helpers make input shapes or copy geometry from a side builder into the one being measured.
 */
namespace Reedhaven.Game.Tests;

public class FacingTests
{
    /// <summary>
    /// One or three negative scales make a reflection, which reverses the order of corners as seen.
    /// A builder that only moved the positions would fail on the two mirrored rows.
    /// </summary>
    static readonly (string Name, Matrix4x4 Place)[] placements =
    [
        ("plain", Matrix4x4.Identity),
        ("turned", Geo.Mat(3, 1, -2, 0.5f, 2, 1, 0.7f, 1.1f, -0.4f)),
        ("sheared", new(new(1, 0.2f, 0, 0), new(0.3f, 1.2f, 0.1f, 0), new(0, 0.1f, 0.8f, 0), new(1, 2, 3, 1))),
        ("mirrored", Geo.Mat(0, 0, 0, -1, 1, 1, 0.3f)),
        ("mirrored three ways", Geo.Mat(5, 0, 0, -1, -0.6f, -1, 2, 0.2f)),
    ];

    /// <summary>
    /// A box has 24 vertices, so MoveFrom(24, t) moves only the cone that follows it. In "combined"
    /// the box gets the placement twice, once inside the mesh and once outside. "slab" and "card"
    /// ignore the placement.
    /// </summary>
    static readonly (string Name, Action<GeoBuilder, Matrix4x4> Append)[] shapes =
    [
        ("box", (g, t) => g.Box(t, Colours.White)),
        ("tube", (g, t) => g.Add(Geo.Cyl, t, Colours.White)),
        ("closed tube", (g, t) => g.Add(Geo.CylClosed, t, Colours.White)),
        ("cone", (g, t) => g.Add(Geo.Cone, t, Colours.White)),
        ("open box", (g, t) => g.Add(Geo.OpenBox, t, Colours.White)),
        ("sphere", (g, t) => g.Add(Primitives.Sphere, t, Colours.White)),
        ("submesh", (g, t) => g.AddSub(Geo.CylClosed, 0, t, Colours.White)),
        ("combined", (g, t) => g.Add(Mesh.Combine("", [new(Geo.Cone, 0, Geo.Mat(0, 1, 0, -1, 1, 1)), new(Geo.Box, 0, t)]), t, Colours.White)),
        ("moved afterwards", (g, t) => { g.Box(Matrix4x4.Identity, Colours.White); g.Add(Geo.Cone, t, Colours.White); g.MoveFrom(24, t); }),
        ("flat triangles", (g, t) => g.AddTris(Prism(), t, Colours.White)),
        ("triangles with normals", (g, t) => g.AddTris(Hill(), t, Colours.White)),
        ("window and pane", (g, t) => { var k = Pieces(); k.Put(KitPart.Window, t, Vector3.One, 30, Vector3.One); Take(g, k.parts[0]); Take(g, k.glow); }),
        ("lantern", (g, t) => { var k = Pieces(); k.Put(KitPart.Lantern, t, Vector3.One, 30, Vector3.One); Take(g, k.parts[6]); }),
        ("good", (g, t) => new Goods([Geo.Cone]) { into = g }.Put(Good.JarWine1, t, Vector3.One, 200, 0.4f)),
        ("decal", (g, t) => { var d = new Decals(); d.Quad(DecalSet.Sign, t, Vector3.One, 2, 1, 0, Colours.White); Take(g, d.sets[0]); }),
        ("decal on both sides", (g, t) => { var d = new Decals(); d.TwoSided(DecalSet.Banner, t, Vector3.One, 2, 1, 3, Colours.White, 0.1f); Take(g, d.sets[2]); }),
        ("slab", (g, _) => g.Slab(Vector3.One, new Vector2(2, 3), 0.5f, 0.8f, Colours.White)),
        ("card", (g, _) => g.Card(Vector3.One, 2, 1, 0.8f, 0.3f, Geo.Mat(0, 0, 0, 1, 1, 1, 0.8f, 0.3f).Vector(-Vector3.UnitZ), Colours.White, 0)),
    ];

    [Fact]
    public void EveryFaceIsSeenFromTheSideOfItsNormals()
    {
        var wrong = new List<string>();
        foreach (var (shape, append) in shapes)
            foreach (var (placement, place) in placements)
            {
                var g = new GeoBuilder();
                append(g, place);
                // A shape that wrote nothing would give 0 of 0 and pass the comparison below.
                Assert.False(g.Empty);
                var (right, all) = Facing(g.pos.Span, g.nor.Span, g.idx.Span);
                if (right != all) wrong.Add($"{shape}, {placement}: {right} of {all} triangles");
            }
        // Asserted after both loops, so one run names all failing pairs.
        Assert.Empty(wrong);
    }

    // Creature materials draw both sides, so some parts face inwards: how many triangles agree with their normals.
    [Fact]
    public void CreatureShapesKeepTheirOrderOfTriangles()
    {
        (string, Action<CreatureMesh>, int Right, int All)[] table =
        [
            ("loft", c => c.Loft([new(0, 0.5f, 0.4f, 0), new(1, 0.4f, 0.3f, 0.1f), new(2, 0.2f, 0.2f, 0)], Colours.White), 84, 84),
            ("ellipsoid", c => c.Ellipsoid(Vector3.One, new(1, 2, 3), Colours.White), 120, 120),
            ("dome", c => c.Ellipsoid(Vector3.One, new(1, 2, 3), Colours.White, cut: 0), 140, 140),
            ("tube, inward caps", c => c.Tube(default, new(1, 2, 0), 0.5f, 0.2f, Colours.White), 16, 32),
            ("box, inward", c => c.Box(Vector3.One, new(1, 2, 3), Colours.White), 0, 12),
            ("cone, inward", c => c.Cone(Vector3.One, 1, 1, Colours.White, Colours.Black, droop: 0.1f), 0, 32),
            ("polygon", c => c.Flat([default, Vector3.UnitX, Vector3.One], Colours.White), 2, 2),
            ("sweep, inward caps", c => c.Sweep([default, Vector3.UnitY, new(1, 2, 0)], [0.3f, 0.2f, 0.1f], [default, default, default]), 32, 48),
        ];
        foreach (var (name, add, right, all) in table)
        {
            var c = new CreatureMesh { M = Geo.Mat(1, 2, 3, 2, 2, 2, 0.4f) };
            add(c);
            // The name stands on both sides so that a failed comparison shows which row it was.
            Assert.Equal((name, (right, all)), (name, Facing(c.pos.Span, c.nor.Span, c.idx.Span)));
        }
    }

    /// <summary>
    /// Indices are read in threes. For corners (0,0,0), (1,0,0), (0,1,0) the cross product is
    /// (0,0,1); with three normals of +z the dot product is 3 and the triangle counts as right.
    /// </summary>
    static (int Right, int All) Facing(ReadOnlySpan<Vector3> pos, ReadOnlySpan<Vector3> nor, ReadOnlySpan<int> idx)
    {
        int right = 0, all = 0;
        for (var i = 0; i < idx.Length; i += 3)
        {
            var (a, b, c) = (idx[i], idx[i + 1], idx[i + 2]);
            var face = Vector3.Cross(pos[b] - pos[a], pos[c] - pos[a]);
            // A collapsed triangle has no direction to judge, so it enters neither count.
            if (face.Length() < 1e-5f) continue;
            all++;
            if (Vector3.Dot(face, nor[a] + nor[b] + nor[c]) > 0) right++;
        }
        return (right, all);
    }

    static Kit Pieces()
    {
        var meshes = new Mesh[(int)KitPart.Count];
        Array.Fill(meshes, Geo.CylClosed);
        return new Kit(meshes);
    }

    /// <summary>
    /// Copies only what Facing reads; colours and texture coordinates stay behind. The indices go
    /// first, because g.Count must still be the number of vertices before the copy.
    /// </summary>
    static void Take(GeoBuilder g, GeoBuilder from)
    {
        foreach (var i in from.idx) g.idx.Add(g.Count + i);
        g.pos.AddRange(from.pos.Span);
        g.nor.AddRange(from.nor.Span);
    }

    static TriList Prism()
    {
        var list = new TriList();
        list.PrismX(2, -1, new(0, 0), new(2, 0), new(2, 1), new(1, 2), new(0, 1));
        return list;
    }

    /// <summary>
    /// In the order given, the cross product is (0,−1,0) and its dot product with the summed
    /// normals is −2.6. The triangle counts as right only if its corners are reordered on the way
    /// into the builder.
    /// </summary>
    static TriList Hill()
    {
        var list = new TriList();
        list.TriN(default, Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY, new(0.6f, 0.8f, 0), new(0, 0.8f, 0.6f));
        return list;
    }
}
