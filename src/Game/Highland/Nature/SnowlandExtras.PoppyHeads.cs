/*
 * Makes the heads and the leaf collar that the poppy plants share, as meshes of roughly unit size
 * which the callers scale and place. PoppyHead draws a hull and sets bristles on it; PoppyHull
 * bakes that hull from rings of points given by Skin, and PoppyStock bakes the collar. Each mesh
 * is kept in a static field and built again only when Alive() no longer holds for it.
 */
namespace Reedhaven;

// Buds and capsules of blue poppies, and the withered leaves at their foot
public static partial class SnowlandExtras
{
    static Mesh? poppyCollar, poppyBud, poppyFruit;

    /// <summary>
    /// The three tables go together row by row and need equal lengths, as Skin reads one height and
    /// one radius with the same index. The bud's last radius is almost nothing, the capsule's stays
    /// open at 0.38.
    /// </summary>
    static readonly float[] hullHeight = [0, 0.1f, 0.31f, 0.56f, 0.75f, 0.86f, 1],
        capsuleRadius = [0.15f, 0.51f, 0.88f, 1, 0.9f, 0.65f, 0.38f], budRadius = [0.2f, 0.53f, 0.91f, 1, 0.83f, 0.57f, 0.028f];

    /// <summary>A bud or a ripe capsule with its bristles.</summary>
    static void PoppyHead(HouseParts p, in Matrix4x4 f, bool fruit)
    {
        p.paint.Add(PoppyHull(fruit), f, Colours.White);
        var count = fruit ? 37 : 28;
        for (var i = 0; i < count; i++)
        {
            var a = 0.22f + 0.55f * (i + 0.5f) / count;
            // Follows capsuleRadius between its rows, so that bristles sit on the swelling: height
            // 0.31 gives 0.88 and 0.56 gives 1. A change to that table has to be repeated here.
            // The factor 0.85 below starts them just under the capsule's skin, which is never
            // narrower than 0.88 of its radius.
            var round = a < 0.31f ? 0.51f + 0.37f * Maths.Clamp01((a - 0.1f) / 0.21f)
                : a < 0.56f ? 0.88f + 0.12f * Maths.Clamp01((a - 0.31f) * 4) : 1 - 0.12f * Maths.Clamp01((a - 0.56f) / 0.21f);
            // The 0.9 matches the flattening along z in Skin.
            var out_ = Geo.Around(2.39996f * i) * new Vector3(1, 0, 0.9f);
            HerbPrickle(p.paint, f, 0.85f * round * out_ + new Vector3(0, a, 0), (0.3f + 0.12f * (i % 3)) * out_ + new Vector3(0, 0.055f, 0),
                0.047f, fruit ? GoldBristle : YoungBristle);
        }
    }

    /// <summary>Two sepals that are still closed, or five valves that part at the top.</summary>
    static Mesh PoppyHull(bool fruit)
    {
        var known = fruit ? poppyFruit : poppyBud;
        if (known.Alive()) return known;
        var (valves, columns, radius) = fruit ? (5, 5, capsuleRadius) : (2, 9, budRadius);
        var batch = new StoreFaces();
        for (var valve = 0; valve < valves; valve++)
            for (var row = 0; row < 6; row++)
                for (var i = 0; i < columns; i++)
                {
                    float e = (float)i / columns, d = (i + 1f) / columns;
                    Vector3 A = Skin(valve, row, false, e), B = Skin(valve, row, false, d), C = Skin(valve, row + 1, false, d), D = Skin(valve, row + 1, false, e);
                    var out_ = (A + B) with { Y = 0 };
                    batch.faces.Quad(A, B, C, D, out_);
                    // The lowest ring lies at height 0, so triangles to the origin close the
                    // bottom flat.
                    if (row == 0) batch.faces.Tri(A, B, Vector3.Zero, -Vector3.UnitY);
                    // Tint follows the faces it colours, so the order of these calls matters. On a
                    // capsule the sine makes the seams dark and the middles gold: a weight of 0.47
                    // in the first column, 0.95 in the third.
                    batch.Tint(fruit
                        ? Geo.Mix(HullValley, HullGold, 0.26f + 0.69f * MathF.Sin(MathF.PI * (e + d) / 2))
                        : Geo.Mix(SepalGreen, SepalLight, 0.2f + 0.55f * hullHeight[row] + 0.15f * MathF.Cos(MathF.Tau * e)));
                    if (!fruit && row == 5)
                    {
                        // Closes the tiny hole that the last radius, 0.028, leaves at the bud's
                        // tip.
                        batch.faces.Tri(D, C, Vector3.UnitY, Vector3.UnitY);
                        batch.Tint(SepalLight);
                    }
                    if (!fruit || row < 4) continue;

                    // Where the valves part one sees their inside
                    Vector3 a = Skin(valve, row, true, e), b = Skin(valve, row, true, d), c = Skin(valve, row + 1, true, d), f = Skin(valve, row + 1, true, e);
                    batch.faces.Quad(f, c, b, a, -out_);
                    batch.Tint(HullInside);
                    // The first and last columns also get a wall between outer and inner skin, or
                    // the parted valves would look like paper.
                    if (i == 0) batch.faces.Quad(A, D, f, a, A - B);
                    if (i == columns - 1) batch.faces.Quad(B, C, c, b, B - A);
                    batch.Tint(HullValley);
                    if (row == 5) batch.faces.Quad(D, C, c, f, Vector3.UnitY);
                    batch.Tint(HullGold);
                }
        var mesh = batch.Bake(fruit ? "snow.poppy.five-valves.baked" : "snow.poppy.paired-sepals.baked");
        if (fruit) poppyFruit = mesh;
        else poppyBud = mesh;
        return mesh;

        Vector3 Skin(int valve, int row, bool inner, float t)
        {
            var y = hullHeight[row];
            var a = MathF.Sin(MathF.PI * t);
            // Only above height 0.74 do the valves draw apart. Below, the end of one valve and the
            // start of the next fall on the same angle and the seam is shut. A gap of 0.145 leaves
            // a valve 0.71 of its fifth.
            var gap = fruit ? 0.145f * Noise.Smooth(Maths.Clamp01((y - 0.74f) / 0.26f)) : 0;
            var (sin, cos) = MathF.SinCos(0.09f * y + MathF.Tau * (gap + (1 - 2 * gap) * t + valve) / valves);
            var r = (0.88f + 0.12f * a * a) * radius[row] - (inner ? 0.065f : 0);
            // The fourth power keeps the lift to the tips: 0.072 in the middle of a valve at
            // height 1, but only 0.007 at 0.56.
            return new Vector3(cos * r, y + (fruit ? 0.072f * a * y * y * y * y : 0), 0.9f * sin * r);
        }
    }

    /// <summary>Two layers of dry leaf bases around a stem.</summary>
    static Mesh PoppyStock()
    {
        if (poppyCollar.Alive()) return poppyCollar;
        var batch = new StoreFaces();
        for (var layer = 0; layer < 2; layer++)
            for (var sheath = 0; sheath < 3; sheath++)
                for (var j = 0; j < 5; j++)
                {
                    var (a, b) = (Edge(j / 5f), Edge((j + 1) / 5f));
                    batch.faces.Quad(a.foot, b.foot, b.top, a.top, a.foot + b.foot);
                    batch.Tint(layer == 0 ? Colours.White : Geo.Hex("#bac69a"));
                    var apex = (a.top + b.top) / 2;
                    batch.faces.Tri(b.top, a.top, new Vector3(0.83f * apex.X, apex.Y - 0.09f, 0.83f * apex.Z), Vector3.UnitY);
                    batch.Tint(Geo.Hex("#e0c69d"));

                    (Vector3 foot, Vector3 top) Edge(float t)
                    {
                        // 2.0944 is a third of a turn, of which a sheath covers nine tenths. The
                        // second layer is turned by 0.34 of a third, so its sheaths stand behind
                        // the gaps of the first.
                        var angle = (0.34f * layer + sheath + 0.9f * t) * 2.0944f;
                        var narrow = 1 - 0.29f * layer;
                        return (0.7f * narrow * Geo.Around(angle), 0.91f * narrow * Geo.Around(angle + 0.13f) + new Vector3(0, 0.18f + 0.49f * layer + 0.59f * MathF.Sin(MathF.PI * t), 0));
                    }
                }
        return poppyCollar = batch.Bake("snow.poppy.leaf-bases.baked");
    }
}
