/*
 * Tests how single pieces of the town are aged and painted, how extra kits enter the catalogue,
 * and how many pieces are joined into few meshes. The tests work on clones or on a catalogue of
 * their own, because the loaded catalogue's models are shared. WastelandBatch keeps static state
 * between calls, so its test resets it before and after.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Game.Tests;

public class PieceTests
{
    readonly BuildCatalog catalogue;

    public PieceTests()
    {
        Workbench.Open();
        catalogue = Res.Load<BuildCatalog>("WastelandCatalog")!;
    }

    SceneObject Stand(string id) => catalogue.Find(id)!.prefab!.Clone();

    /// <summary>
    /// The values laid over the first material, or null if the piece looks just as its material
    /// says.
    /// </summary>
    static PropertyBlock? Of(SceneObject piece) => piece.Get<MeshRenderer>()!.Overrides(0);

    /// <summary>
    /// Strength is capped: dirt of 0.5 gives 0.7, but 7 goes no lower than 0.4. The motel does not
    /// rust, so its value stays 0.
    /// </summary>
    [Theory]
    [InlineData("apoc.sedan", PieceLook.Knob.Rust, 0.5f, "_Rust", 0.5f)]
    [InlineData("apoc.wooden-crate", PieceLook.Knob.Rust, 0, "_RustAmount", -0.6f)]
    [InlineData("apoc.jersey-barrier", PieceLook.Knob.Dirt, 0.5f, "_GrimeMin", 0.7f)]
    [InlineData("apoc.jersey-barrier", PieceLook.Knob.Dirt, 7, "_GrimeMin", 0.4f)]
    [InlineData("apoc.motel", PieceLook.Knob.Fire, 1, "_Burn", 1)]
    [InlineData("apoc.motel", PieceLook.Knob.Rust, 1, "_Rust", 0)]
    public void EachFamilyAgesInItsOwnWayAndForgetsItAgain(string id, PieceLook.Knob knob, float strength, string property, float value)
    {
        var piece = Stand(id);
        var look = PieceLook.Unset();
        look[(int)knob] = strength;
        PieceLook.Apply(piece, look, Colours.Clear);
        // A piece without overrides reads as 0, which is what the row for the motel's rust
        // expects.
        Assert.Equal(value, Of(piece)?.Float(property) ?? 0, 0.001f);
        PieceLook.Apply(piece, PieceLook.Unset(), Colours.Clear);
        // Taking the look back must remove the block altogether, not just set its values to zero.
        Assert.Null(Of(piece));
        piece.Destroy();
    }

    [Fact]
    public void OnlyCarsTakePaint()
    {
        SceneObject car = Stand("apoc.sedan"), house = Stand("apoc.motel");
        Assert.True(PieceLook.HasPaint(car));
        Assert.False(PieceLook.HasPaint(house));
        Assert.Equal([PieceLook.Knob.Rust, PieceLook.Knob.Dirt, PieceLook.Knob.Holes, PieceLook.Knob.Fire], PieceLook.Knobs(car).Select(k => k.Knob));
        Assert.Equal([PieceLook.Knob.Dirt, PieceLook.Knob.Fire], PieceLook.Knobs(house).Select(k => k.Knob));

        var red = Colours.Parse(PieceLook.Paints[3]);
        PieceLook.Apply(car, null, red);
        PieceLook.Apply(house, null, red);
        Assert.Equal(red * 0.82f, Of(car)!.Vector("_Paint2"));
        Assert.Null(Of(house));
        car.Destroy();
        house.Destroy();
    }

    [Fact]
    public void KitsAreAddedOnceAndFound()
    {
        // A new list with the same entries, so that the kits do not end up in the loaded
        // catalogue.
        var own = new BuildCatalog { entries = [.. catalogue.entries] };
        Assert.Null(own.Find("wl.extra.brazier"));
        WastelandExtras.Register(own);
        WastelandExtras.Register(own);
        // The second call must add nothing: eleven kits, not 22.
        Assert.Equal(catalogue.entries.Count + 11, own.entries.Count);
        Assert.Equal(own.Find("apoc.barrel-red")!.prefab, own.Find("wl.extra.brazier")!.prefab);
    }

    [Fact]
    public void OnlyTheChunkOfAChangedPieceIsJoinedAnew()
    {
        WastelandBatch.Reset();
        var root = new SceneObject("Town");
        var drum = catalogue.Find("apoc.barrel-red")!;
        WastelandBatch.Piece At(float x, float z, bool dusty = false) => new(drum, new Vector3(x, 0.35f, z), Quaternion.Identity, drum.scale, dusty);
        // Chunks are 16 wide with centres at -8, 8 and 24, so x = -0.5, 3 and 16 fall into three
        // of them. The dusty drum shares a chunk with two others but needs its own material, which
        // makes four meshes.
        WastelandBatch.Piece[] pieces = [At(-0.5f, 3), At(16, 3), At(3, 3), At(4, 3), At(5, 3, dusty: true)];
        WastelandBatch.Set(root, "town", pieces);
        Assert.Equal([-8, 8, 8, 24], root.Children.Select(c => c.Position.X).Order());
        Assert.Contains(root.Children, c => c.Get<MeshRenderer>()!.Material!.Float("_Dust") == 0.32f);
        var whole = root.Children.Sum(c => c.Get<MeshRenderer>()!.Mesh!.VertexCount);
        Assert.Equal(5 * drum.prefab!.Get<MeshRenderer>()!.Mesh!.VertexCount, whole);

        var before = root.Children.ToArray();
        WastelandBatch.Set(root, "town", [.. pieces.Reverse()]);
        // The same pieces in another order must keep the very same objects.
        Assert.Equal(before, root.Children);
        // From 16 to 17 the drum stays in its chunk, so one mesh is made anew and the other three
        // remain.
        pieces[1] = At(17, 3);
        WastelandBatch.Set(root, "town", pieces);
        Assert.Equal(3, root.Children.Intersect(before).Count());
        // A mesh that was destroyed from outside has to come back, although the list of pieces has
        // not changed.
        root.Children[0].Destroy();
        WastelandBatch.Set(root, "town", pieces);
        Assert.Equal(4, root.Children.Count);

        WastelandBatch.Set(root, "scrub", [At(3, 3)]);
        // Each name has a set of its own, so emptying the town leaves the scrub standing.
        WastelandBatch.Set(root, "town", []);
        Assert.Single(root.Children);
        root.Destroy();
        WastelandBatch.Reset();
    }

    [Fact]
    public void JoinedPartsFaceOutwardsAndKnowTheirOwnPlace()
    {
        var station = catalogue.Find("apoc.gas-station@fortified")!;
        var (mesh, material) = Assert.Single(WastelandMerge.Make(station.prefab!)!);
        Assert.Equal(1, material.Float("_MergedParts"));
        Vector3[] at = mesh.Get<Vector3>(VertexAttribute.Position), normals = mesh.Get<Vector3>(VertexAttribute.Normal);
        var t = mesh.Triangles();
        // The cross product gives the side a triangle faces by its winding. It must agree with the
        // normals of its corners, or the joined part would show its inside.
        for (var i = 0; i < t.Length; i += 3)
            Assert.True(Vector3.Dot(Vector3.Cross(at[t[i + 1]] - at[t[i]], at[t[i + 2]] - at[t[i]]), normals[t[i]] + normals[t[i + 1]] + normals[t[i + 2]]) >= 0);
        // Within the whole, some lie farther from the middle.
        Assert.All(mesh.Get<Vector3>(VertexAttribute.Uv4), own => Assert.InRange(own.Length(), 0, 12));

        var copy = station.prefab!.Clone();
        WastelandMerge.Apply(copy, station);
        var renderers = new List<MeshRenderer>();
        copy.GetAll(renderers);
        // The separate parts may stay on the copy, but only the joined renderer draws.
        Assert.Single(renderers, r => r.Enabled);
        copy.Destroy();
    }
}
