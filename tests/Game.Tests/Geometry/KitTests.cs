/*
 * Checks the pieces that dress a house: kit parts, lit panes, goods, signs and cloth, and the
 * HouseParts bucket that gathers them. Most tests put a piece at the identity placement and read
 * the builder's lists directly. The last two cover the bucket's life: releasing its geometry, and
 * taking over a finished piece from an earlier bucket instead of building it again.
 */
using System.Collections;
using System.Reflection;

namespace Reedhaven.Game.Tests;

public class KitTests
{
    static readonly Matrix4x4 here = Matrix4x4.Identity;

    /// <summary>
    /// Parts that are not named keep a null mesh, which is how the tests stand for a missing model.
    /// </summary>
    static Kit With(params ReadOnlySpan<KitPart> parts)
    {
        var meshes = new Mesh?[(int)KitPart.Count];
        foreach (var p in parts) meshes[(int)p] = Geo.Box;
        return new Kit(meshes);
    }

    [Fact]
    public void APieceWithoutItsMeshLeavesNothing()
    {
        // Three ways to lack a mesh: an empty slot, no array at all, and an array shorter than the
        // number of parts.
        foreach (var kit in new[] { With(KitPart.Door), new Kit(null), new Kit([Geo.Box]) })
        {
            kit.Put(KitPart.Lantern, here, default, 0, Vector3.One);
            kit.Put(KitPart.Well, here, default, 0, Vector3.One);
            Assert.True(kit.parts.All(g => g.Empty) && kit.lamps.Count == 0);
        }
        // The slot was given a box of 24 vertices, so the kit does not simply hand back the mesh
        // it received for a lantern.
        Assert.Equal(792, With(KitPart.Lantern)[KitPart.Lantern]!.VertexCount);
    }

    [Fact]
    public void OnlyWoodTakesTheTint()
    {
        var kit = With(KitPart.Window, KitPart.Door, KitPart.Steps);
        kit.woodTint = new Color(0.5f, 0.4f, 0.3f, 1);
        foreach (var p in new[] { KitPart.Window, KitPart.Door, KitPart.Steps }) kit.Put(p, here, default, 0, Vector3.One);
        Assert.Equal([kit.woodTint, kit.woodTint, Colours.White],
            new[] { KitPart.Window, KitPart.Door, KitPart.Steps }.Select(p => kit.parts[(int)p].col[0]));
    }

    // The pane's centre, its lamp, and the column and row behind it that switches it
    [Theory]
    [InlineData(0.9f, 0.5f, 0, 0.5f, 49, 48)]
    [InlineData(0.1f, 0.5f, 1, 0.5f, 47, 48)]
    [InlineData(0.5f, 0.95f, 0.5f, 0, 48, 49)]
    [InlineData(0.9f, 0.5f, 0.9f, 0.5f, 48, 48)]
    [InlineData(300, -300, 0, 0, 95, 0)]
    public void APaneIsLitByTheCellBehindIt(float x, float z, float lampX, float lampZ, int i, int j)
    {
        var kit = With();
        kit.Pane(Matrix4x4.Translate(new Vector3(x, 1, z)), new Vector3(lampX, 1, lampZ));
        // The second pane differs only in being forced to be lit, which must cut its tie to the
        // cell.
        kit.forceLit = true;
        kit.Pane(Matrix4x4.Translate(new Vector3(x, 1, z)), new Vector3(lampX, 1, lampZ));
        // The cell lies on the far side of the pane as seen from the lamp, with column 48 starting
        // at x = 0. A pane at 0.9 with its lamp at 0 looks past x = 1 into column 49. Places off
        // the map are clamped to 0 and 95.
        var cell = i + 96 * j;
        Assert.Equal([cell, -1], kit.lampCells);
        // Adding 1 before the sign is set keeps cell 0 distinct: it gives 1 when switched and −1
        // when forced.
        Assert.Equal((cell + 1, -cell - 1), (kit.glow.aux[0].X, kit.glow.aux[24].X));
        Assert.Equal(new Vector4(lampX, 1, lampZ, 0.42f), kit.lamps[0]);
    }

    [Fact]
    public void GoodsGoWhereTheyAreSent()
    {
        var goods = new Goods([null, Geo.CylClosed]);
        Assert.Equal((false, true, 0, 1), (goods.Has(Good.JarWine1), goods.Has(Good.JarWine2), goods.Height(Good.Noodles), goods.Height(Good.JarWine2)));
        // JarWine1 has no mesh, so this writes nothing even though no target is set yet.
        goods.Put(Good.JarWine1, here, default, 0, 1);
        goods.into = new GeoBuilder();
        goods.Put(Good.JarWine2, here, new Vector3(1, 0, 0), 90, 2);
        // Once into is set, the goods' own builder must stay untouched.
        Assert.True(goods.g.Empty);
        // Its seam vertex lies at +x; a quarter turn to the right brings it to −z.
        Assert.True(Maths.Same(new Vector3(1, -1, -2), goods.into.pos[0]), $"{goods.into.pos[0]}");
    }

    [Fact]
    public void TradesHaveTheirSigns()
    {
        (Trade, int Sign, int VSign, int WallChar, int Banner)[] table =
        [
            (Trade.None, -1, -1, -1, -1), (Trade.Tea, 1, 1, 3, 8), (Trade.Noodle, 5, 5, -1, 10), (Trade.Sauce, 11, 11, 0, -1),
            (Trade.Inn, 13, -1, 1, 9), (Trade.TeaHouse, 19, 1, 3, 8), ((Trade)99, -1, -1, -1, -1),
        ];
        // −1 means that a trade has none, and an unknown trade counts as none. The banner depends
        // on a draw: Noodle gives 10 at 0.99 but 2 at 1.
        foreach (var row in table)
            Assert.Equal(row, (row.Item1, Decals.Sign(row.Item1, true), Decals.VSign(row.Item1, true), Decals.WallChar(row.Item1), Decals.Banner(row.Item1, 0.99f)));
        // A draw of exactly 1 starts again.
        Assert.Equal((6, 9, 2), (Decals.Banner(Trade.Cloth, 0), Decals.Banner(Trade.Wine, 0.5f), Decals.Banner(Trade.Noodle, 1)));
    }

    [Fact]
    public void ClothHangsFromItsUpperEdge()
    {
        var d = new Decals();
        // A negative picture number draws nothing.
        d.Quad(DecalSet.Banner, here, default, 2, 1, -2, Colours.White);
        Assert.True(d.sets[2].Empty);
        d.Quad(DecalSet.Banner, here, default, 2, 1, 4, Colours.White, new Vector2(3, 1), cloth: true);
        // The second value is 1 at the two lower corners and 0 at the two upper ones, where the
        // cloth is held.
        Assert.Equal([new(4, 1), new(4, 1), new(4, 0), new(4, 0)], d.sets[2].aux.ToArray());
        // Read from +z, where −x lies to the right.
        Assert.Equal((new Vector3(-1, 0.5f, 0), new Vector2(3, 1)), (d.sets[2].pos[2], d.sets[2].uv[2]));
    }

    [Fact]
    public void ABucketLetsGoOfVerticesAndKeepsItsPoints()
    {
        var p = new HouseParts { leaves = new GeoBuilder() };
        // Buckets are found by both textures together; another second texture gives another
        // bucket.
        var cloth = p.Textured(Texture.White, null);
        Assert.Same(cloth, p.Textured(Texture.White, null));
        Assert.NotSame(cloth, p.Textured(Texture.White, Texture.Black));
        p.leaves.Box(here, Colours.White);
        p.plaster.Box(here, Colours.White);
        p.SangVent(Vector3.One);
        Assert.False(p.SeatAnimal(1, here, here));
        p.ReleaseGeometry(keepLeaves: true);
        // Only vertices go: the textured bucket and the incense point remain. The herd is empty
        // because the animal was refused.
        Assert.Equal((true, false, 0, 1, 0), (p.plaster.Empty, p.leaves.Empty, p.textured.Count, p.incense.Count, p.herd.Count));
        p.ReleaseGeometry(keepLeaves: false);
        Assert.True(p.leaves.Empty);
    }

    /// <summary>A field that the bucket does not name among its own would vanish with the second stroke.</summary>
    [Fact]
    public void APieceThatIsTakenOverBringsAllThatItWrote()
    {
        HouseParts before = Sketch.Bucket(), after = Sketch.Bucket();
        // The fields are found by reflection, so a list added to HouseParts later is tested
        // without a change here.
        FieldInfo[] all = typeof(HouseParts).GetFields(), lists = Array.FindAll(all, static f => f.GetValue(Sketch.Bucket()) is IList and not Array);
        before.Fill("piece", null, P =>
        {
            // One default item per list is enough to see whether the list is carried over.
            foreach (var list in lists) List(list, P).Add(list.FieldType.GenericTypeArguments[0] is { IsValueType: true } item ? Activator.CreateInstance(item) : null);
        });
        // Same key and an earlier bucket: the piece must be copied, and calling the build function
        // fails the test.
        after.Fill("piece", before, _ => Assert.Fail("It is built again"));
        Assert.All(lists, list => Assert.Single(List(list, after)));
        Assert.All(all.Select(f => f.GetValue(after)).OfType<GeoBuilder>(), g => Assert.Contains(g, after.Builders));

        static IList List(FieldInfo field, HouseParts P) => (IList)field.GetValue(P)!;
    }
}
