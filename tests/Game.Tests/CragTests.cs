/*
 * Sculpts hills and cliffs and checks the rock meshes that IslandTerrain makes for them. The
 * terrain hands each square's mesh to ShowRock, and the handler set in the constructor keeps the
 * dictionary rock up to date. Shape makes one stroke in the world; the meshes follow when Rebuild
 * or, for live strokes, UpdateRegion is called.
 */
namespace Reedhaven.Game.Tests;

public class CragTests
{
    readonly World w = new();
    readonly IslandTerrain terrain = new();
    readonly Dictionary<int, Mesh> rock = [];

    public CragTests()
    {
        w.Activate();
        terrain.ShowRock = (square, mesh) =>
        {
            // A null mesh says that the square has no rock any more. Kept entries would upset the
            // comparison of keys in the last test.
            if (mesh is null) rock.Remove(square);
            else rock[square] = mesh;
        };
    }

    void Shape(SculptMode mode, float x, float z, float radius, int times, bool live = false)
    {
        w.BeginStroke();
        for (var n = 0; n < times; n++)
        {
            w.Sculpt(new Vector2(x, z), new Vector2(x + 3, z), radius, mode, 0.4f);
            // TakeDirty tells whether a region changed, and only that region is made anew.
            if (live && w.TakeDirty(out var dirty)) terrain.UpdateRegion(w, w.Embanked(), dirty);
        }
        w.EndStroke();
    }

    [Fact]
    public void RockHasNoOpenEdgeAboveTheGround()
    {
        Shape(SculptMode.Summit, -4, -3, 5, 30);
        Shape(SculptMode.Cliff, 8, 6, 3, 6);
        terrain.Rebuild(w, w.Embanked());

        // Edges that only one triangle has, over all squares together
        var open = new Dictionary<(Vector3, Vector3), int>();
        foreach (var mesh in rock.Values)
        {
            // Edges are known by position and not by index, since neighbouring squares are
            // separate meshes with their own numbering.
            var at = mesh.Get<Vector3>(VertexAttribute.Position);
            var corners = new int[mesh.IndexCount];
            mesh.ReadIndices(0, corners);
            for (var n = 0; n < corners.Length; n += 3)
                for (var k = 0; k < 3; k++)
                {
                    Vector3 a = at[corners[n + k]], b = at[corners[n + (k + 1) % 3]];
                    // Two neighbouring triangles run along their common edge in opposite
                    // directions. If one has left (a, b), the other comes with (b, a) and removes
                    // it, so what remains belongs to a single triangle.
                    if (!open.Remove((b, a))) open[(a, b)] = 1;
                }
        }
        Assert.True(rock.Count > 8);
        // An open edge is allowed where the ground hides it.
        Assert.All(open.Keys, e => Assert.True(e.Item1.Y < terrain.MeshHeightAt(e.Item1.X, e.Item1.Z), $"a gap at {e.Item1}"));
    }

    [Fact]
    public void PinesStandOnTheRockAndNotInIt()
    {
        Shape(SculptMode.Mountain, -8, -3, 8, 20);
        Shape(SculptMode.Mountain, 8, 3, 8, 12);
        terrain.Rebuild(w, w.Embanked());

        var rocks = rock.Values.SelectMany(m => m.Get<Vector3>(VertexAttribute.Position)).ToArray();
        var onRock = 0;
        for (var cell = 0; cell < Grid.N * Grid.N; cell++)
        {
            if (Trees.WildPine(w, terrain, cell % Grid.N, cell / Grid.N, out _) is not { } root) continue;
            var beside = rocks.Where(p => Vector2.Distance(new(p.X, p.Z), new(root.X, root.Z)) < 0.2f).ToArray();
            if (beside.Length == 0) continue;
            onRock++;
            // The root may be up to 0.1 above the highest rock corner beside it, or 0.15 below.
            Assert.InRange(beside.Max(p => p.Y) - root.Y, -0.1f, 0.15f);
        }
        Assert.True(onRock > 5, $"{onRock} pines");
    }

    [Fact]
    public void RockAfterStrokesEqualsThatOfAFreshGround()
    {
        terrain.Rebuild(w, w.Embanked());
        Shape(SculptMode.Mountain, -4, -3, 6, 12, live: true);
        terrain.Rebuild(w, w.Embanked());
        // Overlaps the mountain, so rock that is already there has to change or go.
        Shape(SculptMode.Flatten, -8, -3, 4, 20, live: true);
        w.Apply(Tool.Path, [.. Enumerable.Range(40, 12).Select(i => i + Grid.N * 46)], StreetDensity.Original, CellBiome.Default);
        terrain.Rebuild(w, w.Embanked());

        var fresh = new Dictionary<int, Mesh>();
        var other = new IslandTerrain { ShowRock = (square, mesh) => { if (mesh is not null) fresh[square] = mesh; } };
        other.Rebuild(w, w.Embanked());
        Assert.Equal(fresh.Keys.Order(), rock.Keys.Order());
        foreach (var (square, mesh) in fresh)
            for (var s = 0; s < 2; s++) Assert.True(mesh.Stream<byte>(s).SequenceEqual(rock[square].Stream<byte>(s)), $"square {square}");
    }
}
