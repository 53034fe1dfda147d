/*
 * Builds the bamboo raft with its boatman, birds and basket, and the woven canopy as a separate
 * piece. Raft sets its poles first and then works in a second frame lowered to their tops, so that
 * crew and catch stand at height 0. Canopy builds its skin and its rims as two lists because they
 * differ in colour.
 */
namespace Reedhaven;

// The raft of bamboo, and what sits on boats.
public sealed partial class Boats
{
    /// <summary>A woven barrel vault from a to b along the boat, R wide to either side and h high above y0.</summary>
    void Canopy(in Matrix4x4 T, float a, float b, float R, float h, float y0, Color c)
    {
        // Thirteen points per arch: i = 0 is at z = +R, 6 at the crown and 12 at z = -R.
        const int steps = 12;
        TriList skin = new(), rims = new();
        // The weave is round, so its normals follow the vault
        Arch(skin, a, b, 1, 1);
        // The inner face, a little smaller and with normals turned inwards, so the vault can be
        // seen from below.
        Arch(skin, a, b, 0.93f, -1);
        P.AddTris(skin, T, c);

        foreach (var x in (ReadOnlySpan<float>)[a, b])
        {
            // A flat band at each end, from 0.92 to 1.02, covers the gap between the inner skin at
            // 0.93 and the outer at 1.
            for (var i = 0; i <= steps; i++)
                foreach (var k in (ReadOnlySpan<float>)[0.92f, 1.02f]) rims.Knot(At(x, i, k), new Vector3(x == a ? -1 : 1, 0, 0));
            rims.Net(steps + 1, 2);
        }
        // About one hoop every 0.045. A length of 0.36 gives 8 divisions and 7 hoops; the minimum
        // of 2 leaves one hoop on a very short canopy.
        var hoops = Math.Max(2, Maths.Round((b - a) / 0.045f));
        for (var i = 1; i < hoops; i++)
        {
            var x = a + (b - a) * i / hoops;
            Arch(rims, x - 0.003f, x + 0.003f, 1.012f, 1);
        }
        P.AddTris(rims, T, MatRim);

        void Arch(TriList onto, float from, float to, float k, int outward)
        {
            for (var i = 0; i <= steps; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * i / steps);
                // R and h are swapped because the normal of an ellipse is steeper or flatter than
                // the line from its centre. With R = h it is that line.
                var normal = outward * Vector3.Normalize(new Vector3(0, sin * R, cos * h));
                onto.Knot(At(from, i, k), normal);
                onto.Knot(At(to, i, k), normal);
            }
            onto.Net(steps + 1, 2);
        }

        Vector3 At(float x, int i, float k)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / steps);
            return new Vector3(x, y0 + k * h * sin, k * R * cos);
        }
    }

    /// <summary>A fishing bird on the edge of a boat, leaning out to one side.</summary>
    void Cormorant(in Matrix4x4 T, Vector3 at, int side)
    {
        var black = Geo.Hex("#1c1e22");
        // side tilts the body 6 degrees to the left or right; neck, head and beak are placed
        // upright from the same point.
        P.Add(HeadMesh, T * Matrix4x4.TRS(at, Rotation.Euler(6 * side, 0, 20), new Vector3(0.018f, 0.05f, 0.016f)), black);
        P.Rod(T, at + new Vector3(0.008f, 0.042f, 0), at + new Vector3(0.016f, 0.066f, 0), 0.006f, black);
        Round(P, T, HeadMesh, at + new Vector3(0.018f, 0.062f, 0), new(0.009f, 0.014f, 0.008f), black);
        Round(P, T, Geo.Cyl16, at + new Vector3(0.014f, 0.052f, 0), new(0.007f, 0.012f, 0.007f), Geo.Hex("#e8e2cc"));
        Line(P, T, at + new Vector3(0.024f, 0.068f, 0), at + new Vector3(0.042f, 0.066f, 0), 0.003f, Geo.Hex("#c8a43a"));
        Line(P, T, at + new Vector3(-0.012f, 0.004f, 0), at + new Vector3(-0.024f, -0.014f, 0), 0.006f, black);
    }

    /// <summary>Seven poles of bamboo that turn up at the bow, with a man in a straw cape and his birds.</summary>
    void Raft(in Matrix4x4 T, Noise.Rng r, bool underway)
    {
        const int poles = 7;
        // A radius of half the spacing of 0.2 / poles, so neighbouring poles touch and the outer
        // ones end at z = -0.1 and 0.1.
        const float thick = 0.1f / poles;
        var L = (0.92f + 0.16f * r.Next()) * Kind.Raft.Length;

        // Poles with their lashings
        var (up, ahead) = MathF.SinCos(0.35f);
        for (var i = 0; i < poles; i++)
        {
            var z = (i + 0.5f) * 0.2f / poles - 0.1f;
            var colour = Geo.Vary(BambooPole, r.Next(), 0.1f);
            // The straight part runs from -0.5 * L to 0.25 * L, where the upturned end begins.
            Round(g, T, Geo.Cyl10Closed, new(-0.125f * L, -0.02f, z), new(thick, 0.75f * L, thick), colour, zTurn: 90);
            // Rings slightly thicker than the pole, about 0.13 apart. The hash shifts them so that
            // they don't line up from pole to pole.
            for (var x = 0.09f - 0.5f * L; x < 0.25f * L; x += 0.13f)
                Round(g, T, Geo.Cyl10, new(x + 0.03f * Noise.Hash(i, (int)(50 * x), 731), -0.02f, z), new(0.108f / poles, 0.006f, 0.108f / poles), Geo.Shade(colour, 0.8f), zTurn: 90);
            // The last quarter of L rises at 0.35 radians, about 20 degrees. It starts exactly
            // where the straight part stops.
            Vector3 bend = new(0.25f * L, -0.02f, z), way = new(ahead, up, 0), tip = bend + 0.25f * L * way;
            g.Rod(T, bend, tip, thick, colour);
            g.Add(Geo.Cyl10Closed, T * Matrix4x4.TRS(tip, Rotation.FromTo(Vector3.UnitY, way), new Vector3(0.075f / poles, 0.002f, 0.075f / poles)), Geo.Hex("#d8c890"));
        }

        // Cross-beams, bound to every other pole
        foreach (var x in (ReadOnlySpan<float>)[-0.4f * L, -0.05f * L, 0.22f * L])
        {
            // The beam's underside is at about -0.008 and the poles' tops at about -0.006, so it
            // rests in them without a gap.
            Round(g, T, Geo.Cyl10Closed, new(x, thick - 0.014f, 0), new(0.008f, 0.22f, 0.008f), Geo.Shade(Geo.Vary(BambooPole, r.Next(), 0.1f), 0.85f), xTurn: 90);
            for (var i = 0; i < poles; i += 2)
                Round(P, T, Geo.Cyl10, new(x, -0.02f, (i + 0.5f) * 0.2f / poles - 0.1f), new(0.007f, 0.24f / poles, 0.115f / poles), BambooTie);
        }

        // Crew, pole and catch
        var on = T * Matrix4x4.Translate(new Vector3(0, -0.04f / poles, 0));
        // The frame is lowered by 0.04 / 7, about 0.006, which is the height of the poles' tops:
        // -0.02 + 0.1 / 7.
        Boatman(on, -0.32f * L, 0, standing: true, r, cape: true);
        var pole = Geo.Vary(BambooPole, r.Next(), 0.1f);
        // Under way the pole slants astern into the water; moored, it lies along the raft.
        if (underway) g.Rod(on, new(-0.27f * L, 0.19f, 0.03f), new(-0.62f * L, -0.25f, 0.06f), 0.006f, pole);
        else g.Rod(on, new(-0.42f * L, 0.01f, 0.08f), new(0.38f * L, 0.01f, 0.08f), 0.006f, pole);
        // At least two birds, which also keeps birds - 1 below from being zero.
        var birds = (int)(3 * r.Next()) + 2;
        for (var j = 0; j < birds; j++)
        {
            var side = j % 2 == 0 ? 1 : -1;
            // Spreads the birds from -0.1 * L to 0.3 * L on alternate sides; the second of three
            // sits at 0.1 * L.
            Cormorant(on, new Vector3(L * (0.4f * Maths.Clamp01(j / (birds - 1f)) - 0.1f), 0.002f, 0.085f * side), side);
        }
        Round(g, on, Geo.Cyl16Closed, new(0.05f * L, 0.02f, 0), new(0.035f, 0.04f, 0.035f), Geo.Vary(Basket, r.Next(), 0.1f));
        Round(g, on, Geo.Cyl16Closed, new(0.05f * L, 0.041f, 0), new(0.03f, 0.004f, 0.03f), Geo.Shade(Geo.Vary(Basket, r.Next(), 0.1f), 0.8f));
    }
}
