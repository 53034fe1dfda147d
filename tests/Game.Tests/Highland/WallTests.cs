/*
 * Checks the geometry of highland walls, solids, store faces and drums by building into a
 * GeoBuilder and reading back its corners, triangles and colours. Triangles turns the index list
 * into corner points for the tests that look at planes and facing. WallSkin is tested from two
 * sides: its places have to lie on the block that is built, and slabs made from it have to leave
 * their holes open. Most frames are moved or scaled on purpose, as an error in a transform can
 * vanish at the identity.
 */
namespace Reedhaven.Game.Tests;

public class WallTests
{
    /// <summary>
    /// The scale differs between height and width (0.54 against 1.2), so normals or sizes that are
    /// right only under an even scale show up.
    /// </summary>
    static readonly Matrix4x4 somewhere = Geo.Mat(3, 1, -2, 1.2f, 0.54f, 1.2f, 0.7f);

    /// <summary>All triangles of a builder.</summary>
    static IEnumerable<(Vector3 a, Vector3 b, Vector3 c)> Triangles(GeoBuilder g)
    {
        for (var i = 0; i < g.idx.Count; i += 3) yield return (g.pos[g.idx[i]], g.pos[g.idx[i + 1]], g.pos[g.idx[i + 2]]);
    }

    [Fact]
    public void PlacesOnAWallLieOnTheBlockThatIsBuilt()
    {
        var s = new WallSkin(somewhere, 0.3f, -0.2f, 1.4f, 0.9f, 0.1f, 0.8f, 0.12f);
        var g = new GeoBuilder();
        TibetanHouses.AddBatteredBox(g, s.F, new(s.cx, s.y0 + s.h / 2, s.cz), new(s.w, s.h, s.d), s.taper, Colours.White);
        for (var face = 0; face < 4; face++)
            foreach (var y in (float[])[0.1f, 0.35f, 0.9f])
            {
                // The heights 0.1 and 0.9 are the foot and the top of the wall, whose foot is at
                // 0.1 and whose height is 0.8.
                var p = s.At(face, 0.2f, y, 0).Translation;
                // Takes the distance from p to the plane of each triangle, by its unit normal, and
                // keeps the smallest. The planes have no borders here, so this tells that p is
                // flush with a side, not that it is within it.
                var nearest = Triangles(g).Min(t => MathF.Abs(Vector3.Dot(Vector3.Normalize(Vector3.Cross(t.b - t.a, t.c - t.a)), p - t.a)));
                Assert.True(nearest < 1e-5f, $"face {face} at {y}: {nearest}");
            }
        // The sixth measure, the height, is zero here. The zeros beside it are accepted, as the
        // slab test below uses them.
        Assert.Throws<ArgumentOutOfRangeException>(() => new WallSkin(somewhere, 0, 0, 1, 1, 0, 0, 0));
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void ASlabLeavesExactlyItsHolesOpen(int face)
    {
        var s = new WallSkin(Matrix4x4.Identity, 0, 0, 1.2f, 1, 0, 0.6f, 0);
        // Each hole is left, right, bottom, top. The last two overlap from 0.1 to 0.22 across and
        // 0.3 to 0.42 up, and the first begins at the very foot.
        List<Vector4> holes = [new(-0.3f, -0.1f, 0, 0.31f), new(0.05f, 0.22f, 0.2f, 0.42f), new(0.1f, 0.3f, 0.3f, 0.5f)];
        var g = new GeoBuilder();
        SnowlandExtras.FaceSlab(g, s, face, 0.09f, holes, Colours.White);
        // Boxes have 24 corners each.
        var boxes = Enumerable.Range(0, g.Count / 24).Select(b =>
        {
            var corners = g.pos.Span.Slice(24 * b, 24).ToArray().Select(s.Face(face).Inverse().Point).ToArray();
            return (left: corners.Min(p => p.X), right: corners.Max(p => p.X), bottom: corners.Min(p => p.Y), top: corners.Max(p => p.Y));
        }).ToArray();
        // Samples lie halfway between hundredths, where no edge of a hole runs, so the strict
        // comparisons are never undecided. A count of one outside the holes rules out gaps and
        // overlapping boxes alike.
        for (var x = -0.405f; x < 0.41f; x += 0.01f)
            for (var y = 0.005f; y < 0.6f; y += 0.01f)
            {
                var open = holes.Exists(h => h.X < x && x < h.Y && h.Z < y && y < h.W);
                Assert.Equal(open ? 0 : 1, boxes.Count(b => b.left < x && x < b.right && b.bottom < y && y < b.top));
            }
    }

    /// <summary>Builders of solids, each with what it needs.</summary>
    public static TheoryData<string, Action<HouseParts, Matrix4x4, Noise.Rng>> Solids => new()
    {
        { "Sector", (P, F, _) => SnowlandExtras.Sector(P.stone, F, SnowlandExtras.Star(0), SnowlandExtras.Star(1), 0, 0.4f, 0.3f, 0.25f, 0.2f, 0.2f, Colours.White) },
        { "Straight", (P, F, _) => SnowlandExtras.Straight(P.stone, F, new(0, 0.1f, 0), new(0.3f, 0.4f, 0.2f), 0.05f, 0.05f, Colours.White) },
        { "Round", (P, F, _) => SnowlandExtras.Straight(P.stone, F, new(0, 0.4f, 0), new(0, 0.1f, 0), 0.05f, 0.05f, Colours.White, round: true) },
        { "SnowBed", (P, F, _) => TibetanHouses.SnowBed(P.stone, F, default, 0.5f, 0.3f, 0.05f) },
    };

    [Theory]
    [MemberData(nameof(Solids))]
    public void SolidsFaceOutwardsInMirroredFramesToo(string name, Action<HouseParts, Matrix4x4, Noise.Rng> build)
    {
        foreach (var mirror in (int[])[1, -1])
        {
            var P = Sketch.Bucket();
            // Mirroring turns the winding of triangles round, so a builder that ignores it would
            // show its insides.
            build(P, somewhere * Matrix4x4.Scale(new Vector3(mirror, 1, 1)), new Noise.Rng(0.3f));
            var g = P.stone;
            var middle = Vector3.Zero;
            foreach (var p in g.pos) middle += p / g.Count;
            // A snow bed is judged from a point one unit below its middle, so its faces need only
            // look away from what lies beneath it.
            if (name == "SnowBed") middle -= new Vector3(0, 1, 0);
            foreach (var (a, b, c) in Triangles(g))
            {
                var n = Vector3.Cross(b - a, c - a);
                // Triangles with almost no area have no usable normal and are passed over.
                if (n.LengthSquared() > 1e-14f) Assert.True(Vector3.Dot(n, (a + b + c) / 3 - middle) > 0, $"{name} {mirror}: {a} {b} {c}");
            }
            // A builder that adds nothing would pass the loop above without a single check.
            Assert.True(g.Count > 0);
        }
    }

    [Fact]
    public void StoreFacesKeepTheirTintsAndRefuseFacesWithoutOne()
    {
        var batch = new SnowlandExtras.StoreFaces();
        Color red = new(1, 0, 0, 1), blue = new(0, 0, 1, 1);
        for (var i = 0; i < 3; i++)
        {
            batch.faces.Tri(Vector3.Zero, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ);
            // A tint covers the triangles added since the last one: red comes after the second and
            // takes two, blue takes the third. With three corners each, that gives six red and
            // three blue.
            if (i > 0) batch.Tint(i == 1 ? red : blue);
        }
        var g = new GeoBuilder();
        batch.Emit(g, Matrix4x4.Identity);
        Assert.Equal([red, red, red, red, red, red, blue, blue, blue], g.col.ToArray());

        batch.faces.Tri(Vector3.Zero, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ);
        Assert.Throws<InvalidOperationException>(() => batch.Emit(g, Matrix4x4.Identity));
        // The refusal has to come before anything is written, so the count is still that of the
        // first Emit.
        Assert.Equal(9, g.Count);
    }

    [Fact]
    public void ADrumIsNotedWithItsMeasures()
    {
        var P = Sketch.Bucket();
        P.roof.Box(Matrix4x4.Identity, Colours.White);
        var roller = new SnowCraftVertices.Roller(P, Matrix4x4.Translate(new(2, 1, 3)), 1.2f);
        P.roof.Add(Geo.Cyl10, Geo.Mat(2, 1.5f, 3, 0.2f, 0.4f, 0.2f), Colours.White);
        roller.End();
        var drum = Assert.Single(P.drums);
        // The cylinder is 0.4 high about y = 1.5, which gives 1.3 and 1.7. These are heights in
        // the world, not above the roller's frame at y = 1.
        Assert.Equal((0.2f, 1.3f, 1.7f), (MathF.Round(drum.radius, 4), MathF.Round(drum.low, 4), MathF.Round(drum.high, 4)));
        // Only corners added between the roller's start and End are marked. The 24 of the box came
        // before it and keep their default.
        Assert.Equal(24, P.roof.aux.ToArray().Count(a => a == default));
    }
}
