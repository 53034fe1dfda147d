/*
 * Checks the shapes of animal meshes and how they are put into house parts. One theory walks over
 * the named mesh factories and tests each mesh piece by piece for a closed surface with outward
 * faces. The two facts compare a figure baked into a bucket with the living animal recorded in
 * another, and look at blend shapes and neck positions. The tests share no state beyond the table
 * of factories.
 */
namespace Reedhaven.Game.Tests;

public class AnimalShapeTests
{
    public static TheoryData<string> Kinds => [.. All.Keys];

    /// <summary>
    /// Holds factories instead of meshes, so that listing the test names builds nothing.
    /// </summary>
    static readonly Dictionary<string, Func<Mesh>> All = new()
    {
        ["lion"] = SnowlandExtras.CastRidgeGuardian,
        ["crane"] = () => SnowlandExtras.WildSkin(HighlandSpecies.Crane).mesh,
        ["eagle"] = () => SnowlandExtras.WildSkin(HighlandSpecies.Eagle).mesh,
        ["bharal"] = () => SnowlandExtras.WildSkin(HighlandSpecies.Bharal).mesh,
        ["marmot"] = () => SnowlandExtras.WildSkin(HighlandSpecies.Marmot).mesh,
        ["yak"] = () => SnowlandExtras.HerdSkin(2).mesh,
        ["ram"] = () => SnowlandExtras.HerdSkin(4).mesh,
        ["ewe"] = () => SnowlandExtras.HerdSkin(5).mesh,
        ["mastiff"] = () => SnowlandExtras.HerdSkin(6).mesh,
    };

    [Theory, MemberData(nameof(Kinds))]
    public void EveryPieceOfAnAnimalIsClosedAndFacesOut(string kind)
    {
        var mesh = All[kind]();
        var (at, t) = (mesh.Get<Vector3>(VertexAttribute.Position), mesh.Triangles());
        // Union-find over vertices: each starts as its own root, and the two ends of an edge are
        // joined, so vertices linked by triangles end with one root.
        var piece = Enumerable.Range(0, at.Length).ToArray();
        var edges = new HashSet<(int, int)>();
        for (var i = 0; i < t.Length; i += 3)
            for (var k = 0; k < 3; k++)
            {
                int a = t[i + k], b = t[i + (k + 1) % 3];
                // Edges run from index to index in the order of the triangle, so two neighbours
                // that face the same way pass their common edge in opposite directions. A repeated
                // direction means a flipped or doubled face.
                Assert.True(edges.Add((a, b)), $"two faces on one side of {at[a]}");
                piece[Root(a)] = Root(b);
            }
        Assert.DoesNotContain(edges, e => !edges.Contains((e.Item2, e.Item1)));

        var volume = new Dictionary<int, float>();
        for (var i = 0; i < t.Length; i += 3)
        {
            // Measured from a vertex of its own piece, the sum is six times the signed volume.
            // Keeping it per piece stops a large body from hiding a small part turned inside out.
            var middle = at[Root(t[i])];
            var part = Vector3.Dot(at[t[i]] - middle, Vector3.Cross(at[t[i + 1]] - middle, at[t[i + 2]] - middle));
            volume[Root(t[i])] = volume.GetValueOrDefault(Root(t[i])) + part;
        }
        Assert.DoesNotContain(volume, v => v.Value < 0);

        int Root(int v)
        {
            while (piece[v] != v) v = piece[v] = piece[piece[v]];
            return v;
        }
    }

    [Fact]
    public void AFigureIsBuiltOnlyWhereNoLivingAnimalIsKept()
    {
        var (figures, living) = (Sketch.Bucket(), Sketch.Bucket());
        living.collectHerd = true;
        var place = Matrix4x4.Translate(new(3, 0, 2));
        var r = new Noise.Rng(0.3f);
        foreach (var p in (HouseParts[])[figures, living])
        {
            SnowlandExtras.Yak(p, place, default, 90, 0.72f, r, 5);
            SnowlandExtras.Sheep(p, place, default, 0, 1, r);
            SnowlandExtras.Mastiff(p, place, default, 0, 1, lying: true);
        }
        Assert.True(living.paint.Empty);
        Assert.Equal([3, 4, 7], living.herd.Select(static s => s.coat));
        Assert.Empty(figures.herd);
        Assert.Equal(new Vector3(3, 0, 2), Assert.Single(figures.yakBells));

        // The same yak as the living one, whose tail sways more towards its end
        var yak = SnowlandExtras.HerdSkin(3).mesh.Get<Vector3>(VertexAttribute.Position);
        // The yak went into the bucket first, so its vertices start at index 0.
        for (var i = 0; i < yak.Length; i++)
            Assert.InRange(Vector3.Distance(living.herd[0].frame.Point(yak[i]), figures.paint.pos[i]), 0, 1e-5f);
        var tail = Enumerable.Range(0, yak.Length).Where(i => figures.paint.aux[i].Y == -93).ToList();
        // The tail is the last run of vertices: with 100 vertices and 20 in the tail, it must
        // begin at 80.
        Assert.Equal(yak.Length - tail.Count, tail[0]);
        Assert.Contains(tail, i => figures.paint.aux[i].X == 1);
        Assert.Contains(tail, i => figures.paint.aux[i].X == 0);
    }

    [Fact]
    public void AMastiffCanLieDownAndAMarmotSitUp()
    {
        Assert.Equal(["rest"], SnowlandExtras.HerdSkin(7).mesh.BlendShapes.Select(static s => s.Name));
        Assert.Equal(["brace left", "step left", "brace right", "step right"], SnowlandExtras.HerdSkin(5).mesh.BlendShapes.Select(static s => s.Name));
        var marmot = SnowlandExtras.WildSkin(HighlandSpecies.Marmot);
        Assert.True(marmot.highNeck.Y > marmot.pivots[1].Y + 0.03f);
        Assert.True(marmot.lowNeck.Y < marmot.pivots[1].Y);
    }
}
