/*
 * Puts together a wall of three sections, the moon gate in the middle and a lattice window on
 * either side, under one long roof. Behind the opening it lays a raised bed with rocks and two
 * leaning trees, placed to be seen through the gate. The sections come from the shared garden
 * helpers, and their edges and heights are matched by hand, so a change to one has to be carried
 * to its neighbours.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A garden wall with a round gate, and through it the sight of a rock between two trees.</summary>
    public static void ExtraMoonGateWall(HouseParts P, Matrix4x4 T, Rand r)
    {
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        var wall = Geo.Vary(Wall, r.N(), 0.02f);
        var stone = Geo.Vary(Stone, r.N(), 0.04f);
        var lacquer = Geo.Vary(RedShutter, r.N(), 0.04f);

        // Wall
        P.stone.Box(T, 0, -0.01f, 0, 2.58f, 0.18f, 0.56f, stone * 0.9f);
        P.paving.Box(T, 0, 0.1f, 0, 2.48f, 0.06f, 0.42f, stone);
        // The gate stands on the paving, whose top is 0.1 + 0.03 = 0.13, and ends at 1.37 like the
        // side walls. It reaches to x = 0.62 and they begin at 0.61, so the overlap hides the
        // seam.
        PutMoonGate(P, T * Geo.Frame(0, 0.13f, 0, 0), 1.24f, 1.24f, 0.16f, wall, stone * 0.84f);
        PlasterWallWithLeakWindow(P, T, -1.14f, -0.61f, 0.13f, 1.37f, 0, 0.15f, 0.34f, 0.34f, 1, wall, false);
        PlasterWallWithLeakWindow(P, T, 0.61f, 1.14f, 0.13f, 1.37f, 0, 0.15f, 0.34f, 0.34f, 4, wall, false);
        // These piers span 1.13 to 1.27 and so cover the wall ends at 1.14.
        for (var side = -1; side <= 1; side += 2) P.stone.Box(T, 1.2f * side, 0.75f, 0, 0.14f, 1.28f, 0.22f, stone * 0.82f);
        GiltPlaque(P, T, 0, 1.26f, 0.105f, 0.36f, 0.095f, "小洞天");
        DougongRow(P, T, -1.104f, 1.104f, 1.378f, 0.09f, lacquer, 15);
        DougongRow(P, T * Geo.Frame(0, 0, 0, MathF.PI), -1.104f, 1.104f, 1.378f, 0.09f, lacquer, 15);
        HipRoof(P, T, 2.48f, 0.28f, 1.395f, 0.36f, 0.22f, 0.792f, 0.15f, 1, roof, DefaultStyle);
        Lantern(P, T, new Vector3(0.48f, 1.31f, 0.18f), 0.05f);
        for (var side = -1; side <= 1; side += 2) PutPlanter(P, T, new Vector3(0.88f * side, 0, 0.34f), 0, 0.13f);

        // The bed behind it
        P.paving.Box(T, 0, 0.07f, -0.48f, 1.3f, 0.14f, 0.56f, stone * 0.9f);
        P.kit.Put(KitPart.Taihu, T, new Vector3(0.08f, 0.14f, -0.5f), 18, new Vector3(0.92f));
        P.kit.Put(KitPart.RockGarden, T, new Vector3(-0.34f, 0.14f, -0.46f), 42, new Vector3(0.46f));
        // Both trees draw from this one generator by ref, so the second goes on where the first
        // stopped and grows differently.
        var trees = r.Fork();
        PlantCurvedTree(P, T, new Vector3(-0.36f, 0.14f, -0.48f), 0.88f, 0.02f, ExtraBamboo, Trees.Camphor, ref trees, 0.35f, 1.34f);
        PlantCurvedTree(P, T, new Vector3(0.38f, 0.14f, -0.52f), 0.96f, 0.022f, ExtraBamboo, Trees.Osmanthus, ref trees, 2.65f, 1.36f);
    }
}
