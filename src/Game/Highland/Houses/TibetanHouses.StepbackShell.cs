namespace Reedhaven;

static partial class TibetanHouses
{
    /// <summary>The walls of a small storey on a roof, without a top: a window to the street, and a slit to the terrace beside it.</summary>
    /// <param name="foot">The middle of its foot.</param>
    /// <param name="corniceDrop">How much of its height the frieze will take.</param>
    /// <param name="ww">The size of the front window.</param>
    /// <param name="terraceSide">The side of x on which the terrace lies.</param>
    public static void StepbackShell(
        HouseParts P, Matrix4x4 street, Vector3 foot, float w, float h, float d, float corniceDrop, float ww, float wh, int terraceSide, bool cloth, bool lit,
        Color wall, float age, Noise.Rng r)
    {
        const float Lean = 0.06f;
        var middle = 0.52f * (h - corniceDrop);
        var high = MathF.Min(wh, ((h - corniceDrop) * 0.48f - 0.055f) / 0.58f);
        var terrace = terraceSide >= 1 ? 1 : 3;
        for (var face = 0; face < 4; face++)
        {
            var (span, deep) = face % 2 == 0 ? (w, d) : (d, w);
            var F = BatteredFace(street * Geo.Frame(foot.X, foot.Y, foot.Z, face * MathF.PI / 2), new Vector3(0, 0, deep / 2), deep * Lean / (2 * h));
            if (face != 0 && (face != terrace || d <= 0.33f))
            {
                Band(F, 0, h);
                continue;
            }

            // The wall around the opening
            var (x, half, up) = face == 0 ? (0, 0.43f * ww, 0.43f * high) : (0.2f * span * terraceSide, MathF.Min(0.075f * span, 0.038f), 0.36f * high);
            float low = middle - up, top = middle + up, reveal = MathF.Min(0.14f * deep, 0.065f);
            Band(F, 0, low);
            Band(F, top, h);
            foreach (var j in BothSides)
                OpeningQuad(P.plaster, F, wall, new(j * Edge(low), low, 0), new(x + j * half, low, 0), new(x + j * half, top, 0), new(j * Edge(top), top, 0), Vector3.UnitZ);

            if (face == 0) AddTibetanWindow(P, F, new Vector3(0, middle, 0), ww, high, boldBaka: true, cloth, lit, flowers: false, age, r, reveal);
            else Slit(F * Matrix4x4.Translate(new Vector3(x, middle, 0)), half, up, reveal);

            float Edge(float y) => span / 2 * (1 - Lean * y / h);
            void Band(in Matrix4x4 F, float lo, float hi) =>
                OpeningQuad(P.plaster, F, wall, new(-Edge(lo), lo, 0), new(Edge(lo), lo, 0), new(Edge(hi), hi, 0), new(-Edge(hi), hi, 0), Vector3.UnitZ);
        }

        void Slit(in Matrix4x4 F, float half, float up, float deep)
        {
            P.timber.Box(F, 0, 0, -deep, 2 * half, 2 * up, 0.008f, TrimBlack);
            foreach (var j in BothSides) P.timber.Box(F, j * (half - 0.004f), 0, -deep / 2, 0.008f, 2 * up, deep, Aged(TimberWarm, age));
            P.stone.Box(F, 0, -up, 0.008f - deep / 2, 2 * half + 0.022f, 0.012f, deep + 0.03f, StoneLight);
            P.timber.Box(F, 0, up, 0.009f - deep / 2, 2 * half + 0.03f, 0.015f, deep + 0.03f, Aged(TimberDark, age));
            P.timber.Box(F, 0, 0, -0.67f * deep, 0.007f, 2 * up, 0.008f, Aged(TimberRed, age));
        }
    }
}
