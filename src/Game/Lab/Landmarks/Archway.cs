/*
 * Builds a stone arch from four pillars, the beams between them and three hipped roofs. Pillars
 * come first, then the middle bay, the side bays and the roofs; beams run into the pillars, so the
 * positions in pillars fix most other widths.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A memorial arch of bluestone with three bays, the middle one higher.</summary>
    public static void ExtraArchway(HouseParts P, Matrix4x4 T, Rand r)
    {
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        ReadOnlySpan<float> pillars = [-1.08f, -0.46f, 0.46f, 1.08f];
        for (var i = 0; i < 4; i++)
        {
            var x = pillars[i];
            P.stone.Box(T, x, 0.07f, 0, 0.22f, 0.14f, 0.46f, Geo.Vary(Stone * 0.9f, r.N(), 0.04f));
            // The quarter turn lays the cylinder's axis across the arch. One stands before and one
            // behind each pillar, sunk a little into its base.
            for (var side = -1; side <= 1; side += 2)
                P.stone.Add(Geo.Cyl16Closed, T * Geo.Mat(x, 0.22f, 0.18f * side, 0.16f, 0.11f, 0.16f, 0, 0, MathF.PI / 2), Geo.Vary(Stone, r.N(), 0.04f));
            // The middle pillars end at 1.64 and the outer ones at 1.32, each 0.08 above the level
            // given to the roof over it, so no gap shows.
            var h = i is 1 or 2 ? 1.5f : 1.18f;
            P.stone.Box(T, x, 0.14f + h / 2, 0, 0.13f, h, 0.13f, Geo.Vary(Stone, r.N(), 0.04f));
        }

        // Middle bay
        P.stone.Box(T, 0, 1.24f, 0, 0.98f, 0.09f, 0.15f, Stone);
        P.stone.Box(T, 0, 1.48f, 0, 0.96f, 0.1f, 0.15f, Stone);
        // Seven struts, 0.16 high, fill the space from 1.285 to 1.43 and reach slightly into both
        // beams.
        for (var k = -3; k <= 3; k++) P.stone.Box(T, 0.11f * k, 1.36f, 0, 0.032f, 0.16f, 0.09f, Geo.Vary(Stone * 0.88f, r.N(), 0.04f));
        for (var face = 0; face < 2; face++)
        {
            // The half turn repeats board and plaque on the back, readable from there.
            var F = T * Geo.Frame(0, 0, 0, face * MathF.PI);
            P.paint.Box(F, 0, 1.37f, 0.06f, 0.48f, 0.15f, 0.03f, ExtraLacquer);
            GiltPlaque(P, F, 0, 1.37f, 0.078f, 0.4f, 0.095f, "流芳百世");
        }

        // Side bays
        for (var side = -1; side <= 1; side += 2)
        {
            // 0.77 is the middle between the pillars at 0.46 and 1.08. The lantern's 0.96 is the
            // underside of this beam.
            P.stone.Box(T, 0.77f * side, 1, 0, 0.64f, 0.08f, 0.13f, Stone);
            P.stone.Box(T, 0.77f * side, 1.18f, 0, 0.64f, 0.08f, 0.13f, Stone);
            Lantern(P, T, new Vector3(0.77f * side, 0.96f, 0), 0.055f);
        }

        HipRoof(P, T, 0.98f, 0.28f, 1.56f, 0.36f, 0.22f, 0.32f, 0.15f, 1, roof, DefaultStyle);
        for (var side = -1; side <= 1; side += 2) HipRoof(P, T * Geo.Frame(0.78f * side, 0, 0, 0), 0.64f, 0.24f, 1.24f, 0.28f, 0.18f, 0.2f, 0.12f, 1, roof, DefaultStyle);
    }
}
