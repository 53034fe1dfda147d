/*
 * Builds the people on boats out of small meshes, rods and triangles. Boatman measures torso,
 * shoulders, head and hat from one hip height, inside a frame that carries the figure's lean and
 * facing. The cape and the hat are both tinted from the same generator, the cape first, so the
 * order of those steps decides their colours.
 */
namespace Reedhaven;

public sealed partial class Boats
{
    /// <summary>Somebody on a boat: at the oar in jacket and straw hat, or a passenger in a robe. A figure looks towards +x and never moves.</summary>
    /// <param name="y">Height of the floor.</param>
    /// <param name="face">Negative looks astern.</param>
    void Boatman(in Matrix4x4 T, float x, float y, bool standing, Noise.Rng r, bool cape = false, Color? robe = null, int face = 1)
    {
        // Returns before anything is drawn from r or added.
        if (Empty) return;
        var cloth = robe ?? Jacket;
        var legs = robe is { } silk ? Geo.Shade(silk, 0.8f) : Trousers;
        // Body, shoulders and head follow this height, but legs and hands have heights of their
        // own below. A new value must be matched there.
        var hip = standing ? 0.085f : 0.035f;
        var F = T * Matrix4x4.TRS(new Vector3(x, y, standing ? 0.02f : 0), Rotation.Euler(0, face < 0 ? 180 : 0, standing ? -12 : 0), Vector3.One);

        // Legs
        for (var s = -1; s <= 1; s += 2)
        {
            // s takes -1 and 1, one leg each. A standing leg is one straight rod and a foot;
            // continue skips the bent thigh and shin of a seated one.
            if (standing)
            {
                P.Rod(F, new(0.004f * s, 0, 0.012f * s), new(0, 0.085f, 0.01f * s), 0.0095f, legs);
                P.Box(F, 0.006f, 0.004f, 0.012f * s, 0.026f, 0.008f, 0.013f, Geo.Hex("#2a2420"));
                continue;
            }
            var knee = new Vector3(0.045f, 0.033f, 0.012f * s);
            P.Rod(F, new(0, 0.031f, 0.011f * s), knee, 0.01f, legs);
            P.Rod(F, knee, new(0.05f, 0.002f, 0.012f * s), 0.009f, legs);
        }

        // Body
        Round(P, F, TorsoMesh, new(0, hip - 0.004f, 0), new(0.022f, 0.1f, 0.018f), cloth);
        Round(P, F, Geo.Cyl16, new(0, hip + 0.014f, 0), new(0.0225f, 0.01f, 0.0185f), Geo.Shade(cloth, 0.6f));
        if (cape) StrawCape(F, hip, ref r);

        // Arms
        var (handX, handY, handZ) = standing ? (0.05f, 0.145f, 0.006f) : (0.04f, 0.055f, 0.012f);
        for (var s = -1; s <= 1; s += 2)
        {
            Vector3 shoulder = new(0, hip + 0.082f, 0.022f * s), hand = new(handX, handY, s * handZ);
            // The elbow hangs below the middle of the arm. Standing, with shoulder 0.167 and hand
            // 0.145, it lies at 0.156 - 0.022 = 0.134, so the arm bends downwards.
            var elbow = new Vector3(0.5f * handX - 0.012f, (handY + shoulder.Y) / 2 - 0.022f, 0.008f * s + (shoulder.Z + hand.Z) / 2);
            P.Rod(F, shoulder, elbow, 0.0075f, cloth);
            P.Rod(F, elbow, hand, 0.0068f, cloth);
            // The mesh stands on its base and is 0.01 high here, so lowering it by half of that
            // centres it on the wrist.
            Round(P, F, HeadMesh, hand - new Vector3(0, 0.005f, 0), new(0.0055f, 0.01f, 0.0055f), Skin);
        }

        // Head, with a bun or a hat
        Round(P, F, Geo.Cyl10, new(0, hip + 0.097f, 0), new(0.007f, 0.012f, 0.007f), Skin);
        Round(P, F, HeadMesh, new(0.002f, hip + 0.1f, 0), new(0.014f, 0.03f, 0.013f), Skin);
        // A robe means hair and a bun. The return also skips the hat and its draw.
        if (robe is not null)
        {
            Round(P, F, HeadMesh, new(-0.003f, hip + 0.112f, 0), new(0.0145f, 0.02f, 0.0138f), Hair);
            Round(P, F, HeadMesh, new(-0.004f, hip + 0.128f, 0), new(0.007f, 0.012f, 0.007f), Hair);
            return;
        }
        const int sides = 14;
        var hat = new TriList();
        for (var i = 0; i < sides; i++)
        {
            // One fan slopes outwards from the peak, the other closes the hat from below. Rim(14)
            // falls on Rim(0), which closes the ring.
            hat.Tri(new(0, hip + 0.146f, 0), Rim(i), Rim(i + 1), (Rim(i) + Rim(i + 1)) with { Y = 0.1f });
            hat.Tri(new(0, hip + 0.112f, 0), Rim(i), Rim(i + 1), -Vector3.UnitY);
        }
        var straw = Geo.Vary(Straw, r.Next(), 0.08f);
        P.AddTris(hat, F, straw);
        Round(P, F, Geo.Cyl16, new(0, hip + 0.118f, 0), new(0.028f, 0.004f, 0.028f), Geo.Shade(straw, 0.7f));

        Vector3 Rim(int i)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            return new Vector3(0.042f * cos, hip + 0.114f, 0.042f * sin);
        }
    }

    /// <summary>
    /// Takes r by ref because Boatman draws the hat's tint from it afterwards.
    /// </summary>
    void StrawCape(in Matrix4x4 F, float hip, ref Noise.Rng r)
    {
        var straw = Geo.Shade(Geo.Vary(Straw, r.Next(), 0.1f), 0.8f);
        Round(P, F, CapeMesh, new(-0.004f, hip - 0.03f, 0), new(0.034f, 0.122f, 0.03f), straw);
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 16);
            // Strands run just outside the cape's surface. Their length and shade come from hashes
            // of i, not from r, so they use up no draws.
            Line(P, F, new(0.017f * cos - 0.004f, hip + 0.088f, 0.015f * sin), new(0.036f * cos - 0.004f, hip - 0.034f - 0.01f * Noise.Hash(i, 1, 741), 0.032f * sin),
                0.003f, Geo.Shade(straw, 0.85f + 0.3f * Noise.Hash(i, 2, 743)));
        }
    }
}
