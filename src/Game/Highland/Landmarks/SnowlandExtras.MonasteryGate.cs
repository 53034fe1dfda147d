/*
 * Builds a gateway of two mirrored sides, each a pedestal with two columns and a lower side wall,
 * under a middle roof and two side roofs. The first loop places its pieces by the sign of side;
 * the middle roof and the boards follow. Supports are stacked by literal heights, so a change at
 * the foot has to be carried up to the roofs.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// The gateway before a monastery
public static partial class SnowlandExtras
{
    static void BuildMonasteryPaifang(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        foreach (var side in BothSides)
        {
            // Two columns on their pedestal
            float inner = 0.708f * side, outer = 1.64f * side;
            Footing(p, f, inner, 0, 0.37f, 1, -0.12f, r);
            DockStone(p, f, inner, 0, 0.38f, 1.01f, -0.19f, 0.39f, 4);
            Block(p, f, inner, 0, 0.35f, 0.96f, 0.39f, 0.54f, 0.075f, WhiteWall, 0.49f, false);
            p.stone.Box(f, inner, 0.953f, 0, 0.346f, 0.048f, 0.926f, StoneDark);
            // The columns start on the slab's top, 0.953 + 0.024 = 0.977, and end at 1.96, the
            // height also given to the middle canopy.
            foreach (var z in BothSides) CourtColumn(p, f, inner, 0.36f * z, 0.977f, 1.96f, 0.075f);

            // Side wall, and the roof between the two
            Footing(p, f, outer, 0, 0.33f, 0.82f, -0.12f, r);
            DockStone(p, f, outer, 0, 0.34f, 0.83f, -0.19f, 0.23f, 3);
            Block(p, f, outer, 0, 0.29f, 0.72f, 0.23f, 1.05f, 0.09f, EarthOchre, 0.49f, false);
            p.timber.Box(f, outer, 1.325f, 0, 0.32f, 0.09f, 0.79f, TimberDark);
            CourtCanopy(p, f, 1.36f * side, 0, 1.08f, 1, 1.37f, true);
            foreach (var z in (ReadOnlySpan<float>)[-0.33f, 0.33f])
            {
                // This beam and its brace carry the inner end of the side roof, which reaches in
                // to 1.36 - 0.54 = 0.82, clear of the side wall.
                p.timber.Box(f, 0.868f * side, 1.346f, z, 0.41f, 0.077f, 0.117f, TimberDark);
                Straight(p.timber, f, new(inner, 1.08f, z), new(0.988f * side, 1.324f, z), 0.068f, 0.082f, TimberRed);
            }
        }

        // Middle roof
        CourtCanopy(p, f, 0, 0, 1.88f, 1.11f, 1.96f, false);
        AddTibetanGildedRoof(p, f, new(0, 2.19f, 0), 2.06f, 1.17f, 0.4f, false);

        // A board with three bosses on each face
        foreach (var turn in (ReadOnlySpan<float>)[MathF.PI, 0])
        {
            var face = f * Geo.Frame(0, 0, 0, turn);
            p.timber.Box(face, 0, 1.916f, 0.363f, 1.37f, 0.13f, 0.095f, TimberRed);
            p.paint.Box(face, 0, 1.953f, 0.431f, 0.6f, 0.186f, 0.055f, TimberDark);
            // Each layer must reach further out in z than the last to be seen: the dark board's
            // face is at 0.4585, this one's at 0.4755.
            p.paint.Box(face, 0, 1.953f, 0.465f, 0.55f, 0.143f, 0.021f, LapisDeep);
            for (var i = -1; i <= 1; i++) Boss(p.roof, face, 0.148f * i, 1.953f, 0.481f, 0.041f, 0.012f, BurnishedGold);
        }
    }

    /// <summary>A round plate that stands out of the x-y plane.</summary>
    static void Boss(GeoBuilder g, in Matrix4x4 f, float x, float y, float z, float radius, float thick, Color c) =>
        g.Add(Geo.Cyl16Closed, f * Geo.Mat(x, y, z, radius, thick, radius, 0, MathF.PI / 2), c);
}
