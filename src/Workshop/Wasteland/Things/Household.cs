/*
 * Models furniture, curtains and paper found outdoors, each drawn by a builder into the Sculpture
 * it is handed. The table leads from an id to its builder. Cloth is mostly a Surface, a function
 * from u and v to a point, and where several parts must lie on the same cloth they go through one
 * shared function, such as Lie or Fold. Skin stays in force until it is set again, and frames
 * opened with At or In last until disposed, so the order of lines matters.
 */
namespace Reedhaven.Workshop;

/// <summary>What stood and hung in rooms, and has got outside.</summary>
static class Household
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.armchair",       Armchair),
        ("apoc.mattress",       Mattress),
        ("fab.SM_Cloth_02",     Blanket),
        ("city.curtain-tall",   Tall),
        ("city.curtain-wide",   Wide),
        ("city.curtain-patch",  Patches),
        ("city.valance-long",   s => Valance(s, 2.14f, "#a3594a", "#cfc6ae", 10)),
        ("city.valance-short",  s => Valance(s, 1.14f, "#93a58c", "#93a58c", 7)),
        ("city.wind-poster-ground-drift-area", Posters),
    ];

    static void Armchair(Sculpture s)
    {
        // One foot has gone, so it kneels.
        using var _ = s.At(0, 0.03f, 0, new(3, 0, 4));
        s.Skin = Ruined.Soft("#8e4a42");
        s.Block(0, 0.1f, 0.02f, 0.62f, 0.2f, 0.72f, Faces.Bottom, 0.04f);
        foreach (var x in (ReadOnlySpan<float>)[-0.36f, 0.36f])
        {
            s.Block(x, 0.1f, -0.02f, 0.17f, 0.42f, 0.76f, Faces.Bottom, 0.04f);
            // The roll's axis is tipped to run along the arm. Its radius of 0.105 is wider than
            // half the arm (0.085), so it hangs over on both sides.
            using (s.At(x, 0.53f, -0.02f, new(90, 0, 0))) s.Turn(10, (0.001f, -0.42f), (0.1f, -0.4f), (0.105f, -0.34f), (0.105f, 0.38f), (0.001f, 0.39f));
        }
        s.Skin = Ruined.Soft("#a86a5c");
        using (s.At(0, 0.25f, 0.29f, new(12, 0, 0)))
        {
            s.Block(0, 0, 0, 0.72f, 0.6f, 0.2f, Faces.Bottom, 0.07f);
            s.Skin = Ruined.Soft("#8e4a42");
            // The buttons sit at -0.1, the front face of a back that is 0.2 thick and centred on
            // this frame, so they lean with it.
            foreach (var (x, y) in ((float, float)[])[(-0.18f, 0.38f), (0.18f, 0.38f), (0, 0.22f)]) s.Box(x, y, -0.1f, 0.04f, 0.04f, 0.02f, Faces.Front, 0.01f);
        }
        using (s.At(0.03f, 0.3f, -0.08f, new(4, -9, 3))) s.Block(0, 0, 0, 0.54f, 0.13f, 0.58f, Faces.Bottom, 0.05f);
        // Yellow foam bursts from the seat, two springs with it.
        s.Skin = Ruined.Soft("#d0a850");
        using (s.At(-0.08f, 0.42f, -0.18f))
            s.Surface(8, 3, static (u, v) => { var (sin, cos) = MathF.SinCos(-u * MathF.Tau); var r = 0.15f * (1 - v) * (1 + 0.3f * MathF.Sin(u * 25)); return new(r * cos * 1.2f, 0.02f + 0.07f * v, r * sin); });
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[-0.12f, 0.02f])
        {
            var coil = new Vector3[16];
            // Steps of 1.3 radians over sixteen points make about three turns, while the spring
            // climbs from 0.44 to 0.62 and drifts slightly sideways.
            for (var i = 0; i < 16; i++) { var (sin, cos) = MathF.SinCos(i * 1.3f); coil[i] = new(x + 0.035f * cos + 0.003f * i, 0.44f + 0.012f * i, -0.2f + 0.035f * sin); }
            s.Tube(coil, 0.009f, 3);
        }
        s.Skin = Ruined.Wood("#5f4a38");
        // Three of the four corners are listed; the missing one is at the front right. The tops
        // end 0.01 inside the seat's base, which hides the joint.
        foreach (var (x, z) in ((float, float)[])[(-0.34f, -0.3f), (-0.34f, 0.3f), (0.34f, 0.3f)]) s.Rod(new(x, -0.04f, z), new(x, 0.11f, z), 0.035f, 6, true);
    }

    static void Mattress(Sculpture s)
    {
        // Stripes as long strips; one end has curled up.
        for (var i = 0; i < 9; i++)
        {
            s.Skin = Ruined.Soft(i % 2 == 0 ? "#cfc6ae" : "#7f97a3");
            float x0 = -0.68f + 1.36f * i / 9, x1 = x0 + 1.36f / 9;
            // Each stripe is bent by Lie at its own x, and neighbours share an edge, so no gap
            // opens along the curl.
            s.Surface(1, 8, (u, v) => Lie(Maths.Lerp(x1, x0, u), v, 0.19f));
        }
        s.Skin = Ruined.Soft("#b9ae94");
        // The long sides, then the ends, then the underside. They use the same Lie and the same
        // limits of 0.68 and 0.19 as the top; change one and the box no longer closes.
        foreach (var x in (ReadOnlySpan<float>)[-0.68f, 0.68f]) s.Surface(1, 8, (u, v) => Lie(x, v, 0.19f * u), true);
        foreach (var v in (ReadOnlySpan<float>)[0, 1]) s.Surface(6, 1, (u, w) => Lie(0.68f * (1 - 2 * u), v, 0.19f * w), true);
        s.Surface(2, 8, static (u, v) => Lie(0.68f * (1 - 2 * u), v, 0.005f), true);
        // An old brown stain with a rim
        s.Skin = Ruined.Soft("#8a6f4a");
        // The length spans 1.96 while v spans 1, so r is halved in v to keep the stain round. At
        // 0.194 it lies just above the cloth at 0.19.
        s.Surface(12, 1, static (u, v) => { var (sin, cos) = MathF.SinCos(u * MathF.Tau); var r = (0.26f + 0.05f * MathF.Sin(u * 19)) * v; return Lie(0.18f + r * cos, 0.36f + 0.5f * r * sin, 0.194f); }, true);
        s.Skin = Ruined.Soft("#5c4a3c");
        for (var i = 0; i < 6; i++) { var p = Lie(-0.4f + 0.4f * (i % 3), 0.25f + 0.38f * (i / 3), 0.192f); s.Box(p.X, p.Y, p.Z, 0.04f, 0.015f, 0.04f, Faces.Bottom, 0.005f); }

        static Vector3 Lie(float x, float v, float up)
        {
            // The curl is zero up to v = 0.72 and reaches 1 at the end; it counts squared, so v =
            // 0.86 lifts by 0.03 and the end by 0.12. The fold is a ridge 0.04 high at v = 0.45,
            // gone about 0.14 to either side.
            float curl = MathF.Max(0, v - 0.72f) / 0.28f, fold = 0.04f * MathF.Sin(MathF.Max(0, 1 - MathF.Abs(v - 0.45f) * 7) * 1.57f);
            return new(x * (1 - 0.02f * curl), up + 0.12f * curl * curl + fold, 0.98f * (2 * v - 1) - 0.04f * curl);
        }
    }

    static void Blanket(Sculpture s)
    {
        s.Skin = Ruined.Soft("#b5764a");
        s.Surface(12, 10, static (u, v) => Fold(u, v), true);
        s.Skin = Ruined.Soft("#cfc6ae");
        // The border takes its points from Fold too and is raised by 0.008, so it follows the
        // waves without sinking into the blanket.
        s.Surface(12, 1, static (u, v) => Fold(u, 0.06f + 0.06f * v) + new Vector3(0, 0.008f, 0), true);
        s.Skin = Ruined.Brick();
        foreach (var (u, v) in ((float, float)[])[(0.12f, 0.85f), (0.85f, 0.2f)])
        {
            // The bricks ask Fold for their height. Both places are nearly flat, at about 0.015
            // and 0.012; moved onto a ridge, a brick would ride up with it.
            var p = Fold(u, v);
            using (s.At(p.X, p.Y, p.Z, new(0, 40 * u, 3))) s.Block(0, 0, 0, 0.24f, 0.07f, 0.115f);
        }

        // The third power keeps only the crests as narrow ridges. The last sine brings them down
        // to nothing at both ends in v, the far one from 0.91 on because of the Clamp.
        static Vector3 Fold(float u, float v) => new(
            1.6f * (u - 0.5f) + 0.04f * MathF.Sin(v * 9),
            0.012f + 0.2f * MathF.Pow(MathF.Max(0, MathF.Sin(u * 7 + v * 2.2f)), 3) * MathF.Sin(MathF.PI * Math.Clamp(v * 1.1f, 0, 1)),
            1.3f * (v - 0.5f) + 0.06f * MathF.Sin(u * 6));
    }

    /// <summary>
    /// Changes the skin to iron and leaves it so. The curtains call it first, and Hang then sets
    /// the cloth's own colour.
    /// </summary>
    static void Rod(Sculpture s, float half, float y, float droop = 0)
    {
        s.Skin = Ruined.Iron("#8a7f72");
        s.Tube([new(-half, y, 0), new(0, y - droop, 0), new(half, y, 0)], 0.014f, 5);
    }

    /// <summary>Cloth from a rod to its hem, which a function raises where it has gone.</summary>
    static void Hang(Sculpture s, float x0, float x1, float top, Func<float, float> hem, int folds, string colour, float deep = 0.03f)
    {
        // The hem is a height above the ground, not a length of cloth. A higher value means that
        // more is missing.
        s.Skin = Ruined.Soft(colour);
        // Three columns to each fold are the fewest that show the wave: with two, the points would
        // fall where the sine is zero and the cloth would be flat. The folds have 0.4 of their
        // depth at the rod and all of it at the hem.
        s.Surface(folds * 3, 4, (u, v) => new(Maths.Lerp(x0, x1, u), Maths.Lerp(top, hem(u), v), deep * (0.4f + 0.6f * v) * MathF.Sin(u * folds * MathF.Tau)), true);
    }

    static void Tall(Sculpture s)
    {
        Rod(s, 0.53f, 1.76f);
        // The left half is torn: its hem falls from 0.85 to 0.25, then drops at once to 0.02 where
        // the whole cloth begins.
        Hang(s, -0.48f, 0.46f, 1.74f, static u => u < 0.5f ? 0.85f - 1.2f * u : 0.02f, 6, "#8a9a84");
        s.Skin = Ruined.Iron("#8a7f72");
        // Rings 1 and 4 have slipped lower than the rest.
        for (var i = 0; i < 6; i++) using (s.At(-0.45f + 0.18f * i, i is 1 or 4 ? 1.7f : 1.755f, 0, new(90, 0, 90))) s.Hoop(0.025f, 0, 0.008f, 7, 3);
    }

    static void Wide(Sculpture s)
    {
        Rod(s, 0.98f, 1.46f);
        Hang(s, -0.95f, 0.2f, 1.45f, static u => 0.01f + 0.12f * MathF.Sin(u * 3), 7, "#7f97a3");
        // Large flowers
        for (var i = 0; i < 7; i++)
        {
            s.Skin = Ruined.Soft(i % 2 == 0 ? "#d9cfae" : "#b3705c");
            // Four flowers in the upper row and three in the lower. They lie at -0.035, just in
            // front of the deepest fold at 0.03.
            using (s.At(-0.8f + 0.3f * (i % 4) + 0.12f * (i / 4), 1.15f - 0.45f * (i / 4) - 0.1f * (i % 2), -0.035f, new(-90, 0, 0))) s.Disc(0.08f, 0, 6);
        }
        // It hangs through like a hammock over the bare half.
        s.Skin = Ruined.Soft("#8fa5ae");
        // Starts at x = 0.2 and a height of 1.45, where the hanging half ends, so the two read as
        // one cloth.
        s.Surface(8, 3, static (u, v) => new(0.2f + 0.74f * u, 1.45f - 0.5f * MathF.Sin(u * MathF.PI) - 0.25f * v * (1 - 0.3f * u), 0.025f * MathF.Sin(u * 9 + v * 3)), true);
    }

    static void Patches(Sculpture s)
    {
        s.Skin = Ruined.Soft("#b8a26a");
        s.Tube([new(-0.58f, 1.08f, 0), new(-0.2f, 1.04f, 0), new(0.58f, 1.06f, 0)], 0.012f, 4);
        string[] cloths = ["#a3594a", "#cfc6ae", "#6f8894", "#8a8a68"];
        for (var i = 0; i < 4; i++)
        {
            // Column and row of the patch, counted from the lower left.
            var (a, b) = (i % 2, i / 2);
            s.Skin = Ruined.Soft(cloths[i]);
            // The upper right corner has come down and folds over.
            s.Surface(4, 4, (u, v) =>
            {
                // These run from 0 to 1 over the whole curtain, not over one patch, so neighbours
                // bend alike and their seams stay closed. Only the corner beyond x + y = 1.45
                // moves: at its tip the shift is 0.55, which lowers it by about 0.5 and pulls it
                // inwards and forwards.
                float x = (a + u) / 2, y = (b + v) / 2, off = MathF.Max(0, x + y - 1.45f);
                return new(1.1f * (x - 0.5f) - 0.5f * off, 0.01f + 1.02f * y - 0.9f * off, -0.05f * MathF.Min(1, off * 4) + 0.018f * MathF.Sin(x * 9 + y * 3));
            }, true);
        }
        s.Skin = Ruined.Soft("#4a4138");
        // Stitches over the upright seam. They end at 0.88, below the place where the seam starts
        // to fold.
        for (var i = 0; i < 7; i++) s.Box(0.0f, 0.1f + 0.13f * i, -0.024f, 0.05f, 0.018f, 0.01f, Faces.Front, 0);
        s.Skin = Ruined.Soft("#5a7080");
        s.Box(-0.27f, 0.3f, -0.03f, 0.2f, 0.2f, 0.012f, Faces.Front, 0.004f);
    }

    static void Valance(Sculpture s, float wide, string one, string other, int teeth)
    {
        // The width alone chooses between two sets of damage: below 1.5 the rod sags and a tassel
        // is left, above it the end hangs down.
        var shortOne = wide < 1.5f;
        s.Skin = Ruined.Iron("#8a7f72");
        s.Tube([new(-wide / 2, 0.47f, 0), new(0, shortOne ? 0.38f : 0.47f, 0), new(wide / 2, 0.47f, 0)], 0.016f, 5);
        var each = wide / teeth;
        for (var i = 0; i < teeth; i++)
        {
            // One tooth is missing in each: the fifth of the long one, the sixth of the short one.
            if (!shortOne && i is 4 || shortOne && i == 5) continue;
            s.Skin = Ruined.Soft(i % 2 == 0 ? one : other);
            // On the short one the tops follow the sagging rod: tooth 3 drops by 0.079, the outer
            // ones by only about 0.01.
            var (x, top) = (-wide / 2 + each * (i + 0.5f), 0.46f - (shortOne ? 0.08f * (1 - MathF.Abs(2f * i / teeth - 0.85f)) : 0));
            // The last third of the long one hangs down as a ribbon.
            var droop = !shortOne && i >= teeth - 3 ? 0.045f * (i - teeth + 4) : 0;
            // With ten teeth the last three drop by 0.045, 0.09 and 0.135. The right corner drops
            // 1.3 times as far, so the ribbon slants.
            Vector3 a = new(x - each / 2, top - droop, -0.012f), b = new(x + each / 2, top - droop * 1.3f, 0.012f);
            Hull.Flat(s, a, b, b - new Vector3(0, 0.24f, 0), a - new Vector3(0, 0.24f, 0), -Vector3.UnitZ, true);
            // The last two corners are the same point, which turns the four-sided face into the
            // pointed tip.
            Hull.Flat(s, a - new Vector3(0, 0.24f, 0), b - new Vector3(0, 0.24f, 0), (a + b) / 2 - new Vector3(0, 0.34f, 0.02f),
                (a + b) / 2 - new Vector3(0, 0.34f, 0.02f), -Vector3.UnitZ, true);
            // Only the third tooth of the short one goes on to the tassel. Anything added below
            // this line is skipped for the others.
            if (!shortOne || i != 2) continue;
            s.Skin = Ruined.Soft("#c9a659");
            s.Rod((a + b) / 2 - new Vector3(0, 0.34f, 0), (a + b) / 2 - new Vector3(0, 0.43f, 0), 0.018f, 5, true);
        }
    }

    static void Posters(Sculpture s)
    {
        Sheet(-0.48f, 0.2f, 14, "#d9cfae", 0.62f, 0.86f, 0);
        Sheet(0.12f, -0.12f, -21, "#d3cdbb", 0.6f, 0.84f, 0.03f);
        Sheet(0.62f, 0.36f, 48, "#e0d8bf", 0.46f, 0.62f, 0);

        void Sheet(float x, float z, float turn, string paper, float w, float h, float curl)
        {
            using var _ = s.At(x, 0.004f, z, new(0, turn, 0));
            s.Skin = Ruined.Soft(paper);
            // The curl touches only the corner where u + v passes 1.3 and reaches its full value
            // at the tip.
            s.Surface(4, 5, (u, v) => new(w * (0.5f - u), 0.005f + 0.004f * MathF.Sin(u * 7 + v * 9) + curl * MathF.Pow(MathF.Max(0, u + v - 1.3f) / 0.7f, 2), h * (v - 0.5f)));
            // The position also chooses the print: left of the centre a face, beyond 0.5 one text,
            // between them the other. Moving a sheet can change what is on it.
            if (x < 0)
            {
                // Half a smiling face
                s.Skin = Ruined.Soft("#c99a7c");
                // The face lies at 0.014, over paper that rises to 0.009, with the two arcs at
                // 0.017 and 0.019 above it. The three share the centre 0.05, 0.1 and must move
                // together.
                using (s.At(0.05f, 0.014f, 0.1f)) s.Disc(0.17f, 0, 12);
                s.Skin = Ruined.Soft("#4a3a30");
                s.Surface(6, 1, static (u, v) => { var a = (u - 0.5f) * 3.2f; var r = 0.12f + 0.08f * v; return new(0.05f - r * MathF.Sin(a), 0.017f, 0.1f + r * MathF.Cos(a)); }, true);
                s.Skin = Ruined.Soft("#a33a2c");
                s.Surface(5, 1, static (u, v) => { var a = (u - 0.5f) * 1.8f; return new(0.05f + 0.09f * MathF.Sin(a), 0.019f, 0.1f - 0.08f * MathF.Cos(a) - 0.02f * v); }, true);
            }
            else using (s.In(Matrix4x4.TRS(new(0, 0.016f + curl * 0.1f, 0), Rotation.Euler(90, 0, 0), Vector3.One))) Letters.Write(s, x > 0.5f ? "寻人" : "大戏", 0, 0, 0, w * 0.42f, "#a33a2c");
        }
    }
}
