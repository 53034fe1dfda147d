/*
 * Pins down how GeoBuilder collects vertices and triangles, reads source meshes, turns faces,
 * bakes a mesh, hashes its content and reserves room, and how Geo makes placements and palette
 * colours. The tests do not depend on each other. Within a test the order of calls matters, since
 * many append in stages and then look at fixed vertex numbers. Several rely on a box having 24
 * vertices, so that whatever follows one box starts at 24.
 */
namespace Reedhaven.Game.Tests;

public class GeoBuilderTests
{
    static readonly Matrix4x4 here = Matrix4x4.Identity;

    [Fact]
    public void AMeshHoldsWhatTheBuilderHeld()
    {
        // Rounding to even, the smallest halves, too large ones, a bright colour
        float[] colours = [0, -0f, 1.85f, 1.00048828125f, 1.00146484375f, 6e-8f, -5.9e-5f, 6.1e-5f, 65519, 65520, 1e9f, -0.3333f];
        var g = new GeoBuilder();
        for (var i = 0; i < colours.Length; i++)
            g.Corner(new Vector3(i, -i, 2 * i), new Vector3(colours[i] / 70000, 0.5f, -1), new Color(colours[i], 1, 0, -2), new Vector2(i, 0.1f));
        // All corners lie on one line, so this triangle has no area; it must be baked all the
        // same.
        g.Triangle(0, 1, 11);

        var mesh = g.ToMesh("Plain");
        Assert.Equal(g.pos.ToArray(), mesh.Get<Vector3>(VertexAttribute.Position));
        Assert.Equal(g.uv.ToArray(), mesh.Get<Vector2>(VertexAttribute.Uv0));
        for (var i = 0; i < colours.Length; i++)
        {
            // Positions and texture coordinates keep full precision, while colours and normals
            // become halves. 1.00048828125 lies midway between two halves and goes to the even
            // one, 1; 65519 becomes 65504 and 65520 becomes infinity.
            Assert.Equal((Half)colours[i], mesh.Stream<GeoBuilder.ColUv>(1)[i].r);
            Assert.Equal((Half)(colours[i] / 70000), mesh.Stream<GeoBuilder.PosNor>(0)[i].nx);
        }
        Assert.Equal([0, 1, 11], mesh.Triangles());
        // The first value is the centre, the second half the span plus 1: x runs from 0 to 11,
        // which gives 5.5 and 6.5.
        Assert.Equal(new Bounds(new(5.5f, -5.5f, 11), new(6.5f, 6.5f, 12)), mesh.Bounds);
    }

    [Fact]
    public void HandToolsAreSeenFromTheirSide()
    {
        var mirrored = Geo.Mat(1, 2, 3, -1, 1, 2, 0.4f);
        Vector3 a = new(0, 0, 0), b = new(1, 0, 0.2f), c = new(1, 1, 0.2f), d = new(0, 1, 0), towards = new(0.1f, 0.9f, -2);
        var g = new GeoBuilder();
        // In this order the corners' cross product is (−0.2, 0, 1), which points away from towards
        // (dot −2.02); the reversed call below points along it. Both must end up facing towards,
        // so the order of corners may not decide.
        g.Face(a, b, c, d, towards, Colours.White);
        g.Face(d, c, b, a, towards, Colours.White);
        g.Disc(here, a, towards, 0.3f, Colours.White);
        Assert.All(g.nor.ToArray(), n => Assert.True(Vector3.Dot(n, towards) > 0));

        // Added only after the check against towards, because a placement turns the normals too.
        // From here on only corner order and normal are compared.
        g.Disc(mirrored, a, towards, 0.3f, Colours.White);
        g.Rod(mirrored, a, c, 0.1f, Colours.White, Geo.Cyl10Closed);
        g.Beam(mirrored, c, a, 0.1f, 0.2f, Colours.White);
        for (var i = 0; i < g.idx.Count; i += 3)
        {
            var (p, q, r) = (g.idx[i], g.idx[i + 1], g.idx[i + 2]);
            Assert.True(Vector3.Dot(Vector3.Cross(g.pos[q] - g.pos[p], g.pos[r] - g.pos[p]), g.nor[p]) > 0);
        }
    }

    [Fact]
    public void TheThirdStreamComesWithItsFirstUser()
    {
        var g = new GeoBuilder();
        g.Box(here, Colours.White);
        Assert.Equal(2, g.ToMesh("").Layout.Streams);
        // Baking leaves the builder usable, so the same one is changed and baked again. A value in
        // aux alone does not bring the third stream; the billboard below does.
        g.aux[^1].Y = 1e-6f;
        Assert.Equal(2, g.ToMesh("").Layout.Streams);
        g.Billboard(default, 2, 1, 0.5f, Vector3.UnitY, Colours.White, 0, 0);
        var mesh = g.ToMesh("");
        Assert.Equal((56, new Vector3(2, 1, 0.5f)), (Bytes(mesh.Layout), mesh.Get<Vector3>(VertexAttribute.Uv2)[^1]));

        var empty = new GeoBuilder().ToMesh("");
        // An empty builder still gives a mesh with two streams and a box of half size 1 around the
        // origin.
        Assert.Equal((0, 36, new Bounds(default, Vector3.One)), (empty.VertexCount, Bytes(empty.Layout), empty.Bounds));

        static int Bytes(VertexLayout l) => Enumerable.Range(0, l.Streams).Sum(l.Stride);
    }

    [Theory]
    [InlineData(65535, false)]
    [InlineData(65536, true)]
    public void LargeMeshesCountWithWideIndices(int vertices, bool wide)
    {
        var g = new GeoBuilder();
        for (var i = 0; i < vertices; i++) g.Corner(default, default, default, default);
        // Eleven indices counted down from the last vertex: the highest possible index is used,
        // and the number is neither even nor a multiple of three. With 65536 vertices the highest
        // is 65535, which would still fit sixteen bits, yet wide indices are expected.
        for (var i = 0; i < 11; i++) g.idx.Add(vertices - 1 - i);
        var mesh = g.ToMesh("");
        Assert.Equal(wide, mesh.WideIndices);
        Assert.Equal(g.idx.ToArray(), mesh.Triangles());
    }

    [Fact]
    public void AllFacesShowTheTextureAtItsTrueSize()
    {
        var g = new GeoBuilder();
        g.Box(Geo.Mat(0, 0, 0, 2, 3, 4, 1), Colours.White);
        for (var i = 0; i < g.Count; i++)
        {
            var n = Geo.Box.Get<Vector3>(VertexAttribute.Normal)[i];
            // Scaled but not turned: the texture keeps to the box's own axes although the
            // placement turns it by 1 radian.
            var v = Geo.Box.Get<Vector3>(VertexAttribute.Position)[i] * new Vector3(2, 3, 4);
            // Upper and lower faces take (x, −z), faces along x take (z, y), the rest (x, y). A
            // corner at (1, 1.5, 2) on an upper face expects (1, −2).
            var expected = n.Y != 0 ? new Vector2(v.X, -v.Z) : n.X != 0 ? new Vector2(v.Z, v.Y) : new Vector2(v.X, v.Y);
            Assert.True(Vector2.Distance(expected, g.uv[i]) < 1e-5f, $"{n}: {g.uv[i]} is not {expected}");
        }
    }

    [Fact]
    public void ASubmeshBringsOnlyItsOwnVerticesAtTheNearestLevel()
    {
        var m = new Mesh();
        m.Set<Vector3>(VertexAttribute.Position, [default, Vector3.UnitX, Vector3.UnitZ, Vector3.One, Vector3.UnitY]);
        m.Set<Vector2>(VertexAttribute.Uv0, [new(0, 1), new(1, 1), new(2, 1), new(3, 1), new(4, 1)]);
        m.SetIndices([0, 1, 2, 1, 0, 3, 2, 1, 0, 2, 1, 3, 0, 2], false,
            new SubMesh(0, 3), new SubMesh(3, 9, 1) { Levels = [(0, 6), (6, 3)] });

        var g = new GeoBuilder();
        g.AddSub(m, 1, here, Colours.White, new Vector2(2, 3), 0);
        Assert.Equal([new(4, 3), new(2, 3), new(8, 3), new(6, 3)], g.uv.ToArray());
        // Nine indices from position 3 on, raised by the base vertex 1, read 2, 1, 4, 3, 2, 1, 3,
        // 2, 4. Vertices are numbered by first use, so 2 becomes 0, 1 stays 1, 4 becomes 2 and 3
        // stays 3. Vertex 0 is not brought along.
        Assert.Equal([0, 1, 2, 3, 0, 1, 3, 0, 2], g.idx.ToArray());
        // The source has no normals. The expected +y is a default and not the face's direction,
        // which would lie along (1, 1, 1).
        Assert.Equal(Vector3.UnitY, g.nor[0]);

        g.Clear();
        g.AddSub(m, 1, here, Colours.White, Vector2.One, 7);
        // Level 7 lies beyond the last and falls back to it, so both calls take the three indices
        // at offset 6: vertices 3, 2, 4. Each call brings its own copies.
        g.AddSub(m, 1, here, Colours.White, Vector2.One, 1);
        Assert.Equal([new(3, 1), new(2, 1), new(4, 1), new(3, 1), new(2, 1), new(4, 1)], g.uv.ToArray());
        Assert.Equal([0, 1, 2, 3, 4, 5], g.idx.ToArray());
    }

    [Fact]
    public void SourcesAreReadAgainAfterAChange()
    {
        var m = Geo.MakeBox();
        m.Name = "Wall.baked";
        m.Set<Color>(VertexAttribute.Colour, Enumerable.Repeat(new Color(0.5f, 1, 1, 0.25f), 24).ToArray());
        var g = new GeoBuilder();
        g.Add(m, here, new Color(1, 2, 3, 4));
        // Vertex colours are multiplied by the tint, alpha included: 0.25 · 4 = 1.
        Assert.Equal(new Color(0.5f, 2, 3, 1), g.col[0]);

        var p = m.Channel<Vector3>(VertexAttribute.Position);
        p[0] = new Vector3(7, 0, 0);
        // The position was written in place; Touch tells readers that the mesh has changed, so the
        // next Add must not use what it read before.
        m.Touch();
        g.Add(m, here, Colours.White);
        Assert.Equal(7, g.pos[24].X);
        Assert.Throws<InvalidOperationException>(() => g.Add(Bare(), here, Colours.White));
        // The failed Add must leave no half-written vertices: two boxes make 48, in the positions
        // and in the parallel lists.
        Assert.Equal((48, 48), (g.Count, g.bb.Count));

        static Mesh Bare()
        {
            var bare = new Mesh();
            bare.Set<Vector3>(VertexAttribute.Position, [default, Vector3.UnitX, Vector3.UnitY]);
            bare.SetIndices([0, 1, 2]);
            return bare;
        }
    }

    [Fact]
    public void TrianglesAreFlatUnlessEveryCornerHasANormal()
    {
        Vector3 n = Maths.Normalise(new Vector3(1, 1, 0));
        var list = new TriList();
        list.TriN(default, Vector3.UnitX, Vector3.UnitZ, n, n, n);
        var g = new GeoBuilder();
        g.AddTris(list, here, Colours.White);
        Assert.True(Maths.Same(n, g.nor[0]));
        list.Tri(default, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ);
        g.AddTris(list, here, Colours.White);
        // One triangle without normals makes the whole list flat. The first triangle, appended
        // again as vertices 3 to 5, now gets +y instead of its stored n.
        Assert.Equal((Vector3.UnitY, Vector3.UnitZ), (g.nor[3], g.nor[6]));
        g.AddTris(new TriList(), here, Colours.White);
        Assert.Equal(9, g.Count);
    }

    // Fixed numbers, so that two runs and two machines are compared too.
    [Fact]
    public void EqualContentGivesEqualNumbersInEveryRun()
    {
        Assert.Equal(0, new GeoBuilder().Fingerprint());
        Assert.Equal(Street().ContentHash(), Street().ContentHash());
        Assert.Equal(0xd94f59a69bc30377, (ulong)Street().ContentHash());
        var g = new GeoBuilder();
        // Negative zero and NaN are included because careless conversions of them can differ
        // between processors.
        g.Corner(new(1, -0f, -2.5f), default, new(0.5f, float.NaN, 1, 1), new(0, -1));
        Assert.Equal(6359528117137701375, g.Fingerprint());
    }

    /// <summary>
    /// The fingerprint passes over some content, and the rows marked false pin that down as firmly
    /// as the others. The content hash must notice each change.
    /// </summary>
    [Fact]
    public void TheContentHashSeesWhatTheFingerprintPassesOver()
    {
        (string, bool Seen, Action<GeoBuilder>)[] changes =
        [
            ("place", true, g => g.pos[3].X += 1e-6f),
            ("colour", true, g => g.col[0].Z = 0),
            ("place between the samples", false, g => g.pos[1].X++),
            ("alpha", false, g => g.col[0].W = 0.5f),
            ("two signs of a normal", false, g => g.nor[5] = -g.nor[5]),
            ("aux", false, g => g.aux[^1].X = 3),
            ("bb", false, g => g.bb[0].Z = 1),
            ("triangles", false, g => (g.idx[0], g.idx[1]) = (g.idx[1], g.idx[0])),
        ];
        var before = Street();
        foreach (var (what, seen, change) in changes)
        {
            // Built anew for each row, so changes do not add up.
            var after = Street();
            change(after);
            Assert.Equal((what, seen), (what, after.Fingerprint() != before.Fingerprint()));
            Assert.True(after.ContentHash() != before.ContentHash(), what);
        }
    }

    /// <summary>
    /// Five boxes that differ in place, height and green. The fixed hash in the test above depends
    /// on each number here.
    /// </summary>
    static GeoBuilder Street()
    {
        var g = new GeoBuilder();
        for (var i = 0; i < 5; i++) g.Box(Geo.Mat(i, 0.5f, 2 * i, 1, 1 + i, 0.25f), new Color(0.5f, 0.25f * i, 1, 1), i);
        return g;
    }

    [Fact]
    public void ScalingFromAMarkLeavesWhatStoodBefore()
    {
        var g = new GeoBuilder();
        g.Box(here, Colours.White);
        var before = g.pos.ToArray();
        var mark = g.Count;
        g.Billboard(new Vector3(2, 1, 0), 4, 6, 0.5f, Vector3.UnitY, Colours.White, 0, 0);
        g.ScaleFrom(mark, new Vector3(1, 1, 0), 0.5f);
        Assert.Equal(before, g.pos.ToArray()[..mark]);
        // The centre moves halfway from x = 2 to the fixed point at x = 1. The billboard's size
        // halves from 4 × 6 to 2 × 3, while its third value stays.
        Assert.Equal((new Vector3(1.5f, 1, 0), new Vector3(2, 3, 0.5f)), (g.pos[mark], g.bb[mark]));
    }

    [Fact]
    public void ReservingTellsItsPriceAndGrowsOnce()
    {
        var g = new GeoBuilder();
        // A vertex takes 68 bytes over the six lists: 12 position, 12 normal, 16 colour, 8
        // texture, 8 aux and 12 bb. An index takes 4.
        Assert.Equal(68 * 1000 + 4 * 3000, g.ReservationBytes(1000, 3000));
        g.Reserve(1000, 3000);
        Assert.Equal(0, g.ReservationBytes(1000, 3000));
        // Growing is priced as the whole new size, not the 4000 missing vertices. The indices
        // already have room and cost nothing.
        Assert.Equal(68 * 5000, g.ReservationBytes(5000, 10));
        g.Reserve(5, 5);
        Assert.Equal(0, g.ReservationBytes(1000, 3000));
        g.Release();
        Assert.Equal(0, g.pos.Capacity);
    }

    [Fact]
    public void PlacementsTurnAboutZThenXThenYInRadians()
    {
        Assert.True(Maths.Same(Vector3.UnitZ, Geo.Mat(0, 0, 0, 1, 1, 1, 0, MathF.PI / 2).Point(Vector3.UnitY)));
        Assert.True(Maths.Same(Vector3.UnitX, Geo.Mat(0, 0, 0, 1, 1, 1, MathF.PI / 2).Point(Vector3.UnitZ)));
        // The angles are passed in the order y, x, z, while EulerRadians takes x, y, z; hence 0.3
        // and 0.5 change places below.
        var m = Geo.Mat(1, 2, 3, 4, 5, 6, 0.3f, 0.5f, 0.7f);
        var same = Matrix4x4.TRS(new(1, 2, 3), Rotation.EulerRadians(0.5f, 0.3f, 0.7f), new(4, 5, 6));
        Assert.True(Maths.Same(same.Point(Vector3.One), m.Point(Vector3.One)));
    }

    /// <summary>
    /// The grey values follow the sRGB curve: 128/255 is 0.50196, and ((0.50196 + 0.055) /
    /// 1.055)^2.4 is about 0.21586. Text that is no colour gives transparent black.
    /// </summary>
    [Theory]
    [InlineData("#ffffff", 1, 1)]
    [InlineData("#808080", 0.2158605f, 1)]
    [InlineData("#000000", 0, 1)]
    [InlineData("stone", 0, 0)]
    public void PaletteTextsBecomeLinearColours(string text, float grey, float alpha) =>
        Assert.True(Vector4.Distance(new Color(grey, grey, grey, alpha), Geo.Hex(text)) < 1e-6f);
}
