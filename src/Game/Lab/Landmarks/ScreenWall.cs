/*
 * Builds a garden wall on a stepped stone base, closed by a stone pier at each end and covered by
 * a small hipped roof. The wall starts at 0.185, the top of the base. Its mouldings are the same
 * on both faces, but the planted beds stand only on the +z side.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A wall that keeps strangers' eyes from a court, with a lattice window and two planted beds.</summary>
    public static void ExtraScreenWall(HouseParts P, Matrix4x4 T, Rand r)
    {
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        P.stone.Box(T, 0, 0.05f, 0, 2.33f, 0.1f, 0.42f, Geo.Vary(Stone * 0.9f, r.N(), 0.04f));
        P.stone.Box(T, 0, 0.14f, 0, 2.23f, 0.09f, 0.32f, Geo.Vary(Stone, r.N(), 0.04f));
        PlasterWallWithLeakWindow(P, T, -1.075f, 1.075f, 0.185f, 1.305f, 0, 0.16f, 0.54f, 0.54f, 6, Geo.Vary(Wall, r.N(), 0.02f), false);
        for (var side = -1; side <= 1; side += 2) P.stone.Box(T, 1.032f * side, 0.745f, 0, 0.14f, 1.16f, 0.22f, Geo.Vary(Stone * 0.86f, r.N(), 0.04f));
        for (var face = 0; face < 2; face++)
        {
            // Half a turn serves the rear face with the same numbers. The mouldings start at
            // 0.075, just inside the wall's face at 0.08, and end short of the piers.
            var F = T * Geo.Frame(0, 0, 0, face * MathF.PI);
            P.stone.Box(F, 0, 1.225f, 0.085f, 1.89f, 0.035f, 0.02f, Stone * 0.85f);
            P.stone.Box(F, 0, 0.265f, 0.085f, 1.89f, 0.035f, 0.02f, Stone * 0.85f);
        }

        var shrubs = r.Fork();
        for (var side = -1; side <= 1; side += 2)
        {
            P.stone.Box(T, 0.78f * side, 0.09f, 0.24f, 0.34f, 0.18f, 0.24f, Stone);
            var c = T.Point(new Vector3(0.78f * side, 0.3f, 0.24f));
            Trees.Shrub(P.leaves, c, 0.14f, 0.13f, 22, Trees.Camphor, ref shrubs, c.Y - 0.1f);
        }
        HipRoof(P, T, 2.21f, 0.22f, 1.285f, 0.32f, 0.2f, 1.032f, 0.14f, 1, roof, DefaultStyle);
    }
}
