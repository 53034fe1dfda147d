/*
 * Sets up single pieces of the town in labelled rows on an open field of paving. Build moves a
 * cursor, x and z, over the field: Stand builds a piece at the cursor and moves x on by the
 * piece's width, and Row returns x to the left edge and moves z on. The pieces are shown as meshes
 * of their own and aren't painted into the World. Stand needs the terrain and meshes of Island, so
 * base.Build comes first.
 */
namespace Reedhaven.Shots.Town;

using Town = Reedhaven.Houses;

/// <summary>Everything that stands between houses, piece by piece with its name: buildings, stalls with all wares, and walls in their three heights.</summary>
public sealed class SetPieces : IslandShot
{
    /// <summary>Where the rows begin.</summary>
    const float Left = -14;

    /// <summary>
    /// The centre of a piece lies half its width beyond x: the first, 2.6 wide, stands at -12.7 and
    /// leaves x at -11.4.
    /// </summary>
    float x = Left, z = -13;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Path, 30, 32, 36, 32);
        w.BakeHeights();
    }

    public override void Build()
    {
        base.Build();

        // Buildings
        Stand("楼阁", 2.6f, Town.Tower);
        Stand("塔", 2.6f, Town.Pagoda);
        Stand("宝塔", 2.6f, Town.GlazedPagoda);
        Stand("方亭", 1.5f, Town.Kiosk);
        Stand("六角亭", 1.5f, Town.HexPavilion);
        Stand("半亭", 1.5f, (P, T, r) => Town.WalkwayPavilion(P, T, 2, 0.3f));
        Stand("街灯", 1, Town.StreetLamp);
        Stand("木牌楼", 1.8f, Town.TimberArch);
        Stand("小庙", 1.6f, Town.Temple);
        Stand("戏台", 2.4f, Town.Stage);
        // The seed goes straight to PlazaPiece and tells the three pieces apart, so each name
        // belongs to its seed.
        foreach (var (name, seed) in new[] { ("太湖石", 0.2f), ("井", 0.6f), ("灯杆", 0.85f) })
            Stand(name, 0.9f, (P, T, _) => Town.PlazaPiece(P, T, new Town.Rand(seed)));
        foreach (var edging in Enum.GetValues<Town.Edging>()) Stand("花坛", 1.2f, (P, T, r) => Town.FlowerBed(P, T, r, edging));
        Row(3);

        // Behind the houses
        foreach (var (name, kind) in new[] { ("小屋", 0), ("柴棚", 1), ("树", 2), ("粮囤", 3), ("草垛", 4), ("晒架", 5) })
            Stand(name, 1.1f, (P, T, r) => Town.Annex(P, T, r, (kind, Island.Terrain)));
        for (var n = 0; n < 6; n++)
        {
            // Goods gather in six groups
            var seed = (n + 0.5f) / 6;
            // The seeds are the middles of six equal parts, 0.083, 0.25 and so on to 0.917, well
            // away from the borders between groups.
            Stand("墙脚", 0.6f, (P, T, _) => Town.FootGroup(P, T * Geo.Mat(0, 0, 0, 0.1792f, 0.1792f, 0.1792f), new Town.Rand(seed)));
        }
        Stand("扳罾", 1.6f, (P, T, r) => Town.LiftNet(P, T, r, 0));

        // Each ware from its usual stand, then the kinds of stall
        Row(3);
        for (var ware = Town.Ware.Fish; ware < Town.Ware.Count; ware++)
        {
            // Starts a second row of wares, as one would grow too long for the looks.
            if (ware == Town.Ware.BambooWare) Row(1.6f);
            var what = (ware, Town.KindsFor(ware)[0]);
            Stand(ware.ToString(), 1.1f, (P, T, r) => Town.Stall(P, T, r, what));
        }
        Row(1.6f);
        for (var kind = Town.StallKind.Market; kind < Town.StallKind.Count; kind++)
        {
            var what = (Town.Ware.Produce, kind);
            Stand(kind.ToString(), 1.1f, (P, T, r) => Town.Stall(P, T, r, what));
        }

        // Walls
        foreach (var (height, yard) in new[] { (0.34f, Town.FrontPlot), (0.62f, Town.Courtyard), (0.78f, Town.Courtyard) })
        {
            Row(1.6f);
            for (var kind = Town.WallKind.Solid; kind <= Town.WallKind.Fence; kind++)
            {
                // The kind's number also serves as the lattice, so each kind in a row of walls
                // gets a different one.
                var (what, lattice) = (kind, (int)kind);
                Stand($"{kind} {height}", 1.5f, (P, T, r) => Town.YardWall(P, T, height, what, yard, r, lattice));
            }
        }
    }

    /// <summary>
    /// Starting from z = -13, the two calls with 3 lead to -10 and -7, and the next with 1.6 to
    /// -5.4.
    /// </summary>
    void Row(float deep) => (x, z) = (Left, z + deep);

    /// <summary>
    /// Gives each piece fresh parts and the same starting seed, so that a piece doesn't depend on
    /// those before it.
    /// </summary>
    void Stand(string name, float width, Action<HouseParts, Matrix4x4, Town.Rand> build)
    {
        var P = new HouseParts { stone = new(), leaves = new(), kit = new Reedhaven.Kit(Island.kitMeshes), goods = new Reedhaven.Goods(Island.goodsMeshes) };
        var at = new Vector3(x + width / 2, Island.Terrain.HeightAt(x + width / 2, z) + 0.05f, z);
        build(P, Geo.Frame(at.X, at.Y, at.Z, 0), new Town.Rand(0.37f));
        // Parts are sorted by fabric; one that is missing or empty for this piece gives no mesh.
        foreach (var fabric in Fabric.All)
            if (fabric.In(P) is { Empty: false } g) Show(name, g.ToMesh(name), fabric.Of(Island)!);
        captions.Add((at + new Vector3(0, 0, 0.4f * width), name));
        x += width;
    }

    /// <summary>
    /// The targets are fixed and don't follow the cursor. A new piece, another width or another Row
    /// depth shifts what comes after it, so check these looks as well.
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(-7, 1, -13), 9, 1.2f, 0.2f),
        From(new Vector3(1, 0.6f, -13), 3.6f, 1.2f, 0.2f),
        From(new Vector3(5, 0.6f, -13), 3.6f, 1.15f, 0.2f),
        From(new Vector3(-10.7f, 0.55f, -10), 5, 1.1f, 0.2f),
        From(new Vector3(-4.8f, 0.55f, -10), 4, 1.1f, 0.2f),
        From(new Vector3(-11, 0.6f, -6.5f), 5, 1, 0.1f),
        From(new Vector3(-6, 0.6f, -6.5f), 5, 1, 0.1f),
        From(new Vector3(-11, 0.6f, -3.7f), 5, 1, 0.1f),
        From(new Vector3(-10, 0.6f, -0.3f), 7, 1, 0.1f),
    ];
}
