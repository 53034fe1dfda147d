using static Reedhaven.Workshop.Sculpture;

namespace Reedhaven.Workshop;

// What is worn above the waist
sealed partial class Wardrobe
{
    const float Neckline = 1.345f, YokeLine = 1.172f;

    float HemLine => Female ? 0.79f : 0.72f;

    /// <summary>Cloth that lies so loose on the trunk, closes at the neck and goes over into the sleeves, of which it holds the beginning.</summary>
    float Bodice(Vector3 p, float loose, float sleeves = 0.085f)
    {
        var d = Melt(figure.Trunk(p) - loose, Limb(p, new(0, 1.27f, -0.012f), new(0, 1.42f, -0.006f), 0.038f + loose, 0.036f + loose), 0.045f);
        var m = Figure.Right(p);
        return Melt(d, -Melt(-Sleeve(m, loose), sleeves - Vector3.Dot(m - figure.Shoulder, Figure.ArmWay), 0.008f), 0.04f);
    }

    /// <summary>Cloth that falls from the waist and grows wider downwards.</summary>
    static float Flare(Vector3 p, Vector2 waist, Vector2 wider)
    {
        var down = 0.95f - p.Y;
        var wide = Vector2.Max(new(0.02f), waist + (down > 0 ? wider : new(0.7f)) * down);
        return ((new Vector2(p.X, p.Z - 0.012f * MathF.Max(0, down)) / wide).Length() - 1) * wide.Y;
    }

    /// <summary>A jacket is loose on the body and wide enough at its hem for what is worn under it.</summary>
    float JacketTrunk(Vector3 p) => Melt(Bodice(p, 0.014f), Flare(p, Female ? new(0.152f, 0.122f) : new(0.158f, 0.120f), Female ? new(0.16f, 0.16f) : new(0.10f, 0.11f)), 0.05f);

    Surface JacketBody => Pushed(JacketTrunk, trunkLine, 0.3f, Folds(1.05f, 0.045f, 5));

    /// <summary>From under the shoulder, where it comes out of the trunk's cloth, to the wide cuff.</summary>
    float Sleeve(Vector3 p, float loose) => Melt(
        Limb(p, figure.Shoulder, figure.Elbow, 0.043f + loose, 0.043f + loose),
        Limb(p, figure.Elbow, figure.Wrist + 0.05f * Figure.ArmWay, 0.043f + loose, 0.060f + loose), 0.03f);

    Surface SleeveOf(float loose) => Pushed(p => Bodice(p, loose, 1), ArmLine, 0.13f, SleeveFolds);

    Surface SleeveCloth => SleeveOf(0.014f);

    /// <summary>Cloth gathers inside the elbow, and begins under that of the trunk.</summary>
    static float SleeveFolds(float turn, float t) =>
        0.0035f * MathF.Sin(t * 62 + turn * 15) * MathF.Exp(-110 * (t - Figure.UpperArm) * (t - Figure.UpperArm)) - 0.016f * Maths.SmoothStep(0.05f, 0.01f, t);

    const float SleeveEnd = 0.535f, RolledEnd = 0.36f;

    /// <summary>From under the trunk's cloth out to where the sleeve has its full width, and on.</summary>
    static float[] SleeveSteps(Shape s, float to, int count) => [0.018f, .. s.Steps(0.05f, to, count)];

    void Jacket(Shape s, bool rolled)
    {
        s.Hangs = true;
        s.Rings(JacketBody, TrunkSteps(s, HemLine, 7, Neckline - 0.006f), 28);
        s.Hangs = false;
        var right = s.Count;
        s.Rings(SleeveCloth, SleeveSteps(s, rolled ? RolledEnd : SleeveEnd, rolled ? 7 : 11), 12);
        if (rolled) s.Rings(Roll(SleeveCloth, RolledEnd, -0.05f), s.Steps(0, 1, 4), 12);
        s.Mirror(right);
    }

    /// <summary>Cloth turned up at its end, once around from the outside to the inside.</summary>
    static Surface Roll(Surface cloth, float end, float back) => (turn, t) =>
    {
        var (sin, cos) = MathF.SinCos(t * MathF.PI);
        var along = end + back * 0.5f * (1 + cos);
        Vector3 p = cloth(turn, along), middle = (cloth(turn, along) + cloth(turn + 0.5f, along)) / 2;
        return p + Maths.Normalise(p - middle) * (0.003f + 0.009f * sin);
    };

    void Yoke(Shape s, bool rolled)
    {
        s.Rings(JacketBody, TrunkSteps(s, YokeLine, 1), 28);
        var right = s.Count;
        s.Rings(SleeveCloth, SleeveSteps(s, rolled ? 0.17f : 0.2f, 3), 12);
        s.Mirror(right);
    }

    void Cuffs(Shape s, bool rolled)
    {
        s.Rings(SleeveCloth, rolled ? s.Steps(RolledEnd - 0.055f, RolledEnd, 2) : s.Steps(SleeveEnd - 0.04f, SleeveEnd + 0.002f, 1), 12);
        s.Mirror(0);
    }

    void Hem(Shape s)
    {
        s.Hangs = true;
        s.Rings(JacketBody, [HemLine - 0.001f, HemLine + 0.018f], 28);
    }

    // Turn and height on the trunk, from the throat to under the right arm and down the side
    static readonly Vector3[] sideLine =
    [
        new(0, 1.335f, 0), new(0.028f, 1.312f, 0), new(0.062f, 1.275f, 0), new(0.095f, 1.230f, 0), new(0.122f, 1.178f, 0), new(0.150f, 1.120f, 0),
        new(0.180f, 1.050f, 0), new(0.200f, 0.970f, 0), new(0.210f, 0.880f, 0),
    ];

    void SidePlacket(Shape s)
    {
        s.Hangs = true;
        SideFastening(s, JacketBody, HemLine, 0.015f);
    }

    void SideFastening(Shape s, Surface cloth, float end, float width, float lift = 0)
    {
        var line = s.Steps(0, sideLine.Length - 1, 14).Select(t => Through(sideLine, t)).Append(new(0.212f, end, 0));
        s.Band(cloth, [.. line.Select(p => new Vector2(p.X, p.Y)).Where(p => p.Y >= end)], width, lift);
        if (s.Light) return;
        foreach (var i in (ReadOnlySpan<int>)[2, 4, 6]) Knot(s, cloth, new(sideLine[i].X, sideLine[i].Y));
    }

    void FrontPlacket(Shape s)
    {
        s.Hangs = true;
        Vector2[] line = [.. s.Steps(Neckline - 0.005f, HemLine, 10).Select(t => new Vector2(0, t))];
        s.Band(JacketBody, line, 0.014f);
        if (s.Light) return;
        for (var i = 1; i < 5; i++) Knot(s, JacketBody, new(0, 1.32f - 0.105f * i));
    }

    void Knot(Shape s, Surface cloth, Vector2 at)
    {
        Vector3 p = cloth(at.X, at.Y), out_ = Maths.Normalise(Vector3.Cross(cloth(at.X + 0.01f, at.Y) - p, cloth(at.X, at.Y + 0.01f) - p));
        s.Solid(m => m.Ellipsoid(p + out_ * 0.003f, new(0.0075f), default, default, s.Few(6, 4), s.Few(4, 2)));
    }

    /// <summary>The one knot that all jackets have, at the throat.</summary>
    void Buttons(Shape s) => Knot(s, JacketBody, new(0.004f, 1.325f));

    void Collar(Shape s) => s.Rings(Pushed(p => Limb(p, new(0, 1.27f, -0.014f), new(0, 1.42f, -0.006f), 0.060f, 0.0525f), Upright(-0.010f), 0.12f), s.Steps(1.300f, 1.388f, 1), 24);

    /// <summary>A shirt with short sleeves and a low collar.</summary>
    void Underlayer(Shape s)
    {
        s.Rings(Pushed(p => Bodice(p, 0.007f), trunkLine, 0.25f), TrunkSteps(s, 0.93f, 4), 24);
        s.Rings(Pushed(p => Figure.Neck(p) - 0.008f, Upright(-0.008f), 0.12f), s.Steps(1.31f, 1.362f, 2), 20);
        var right = s.Count;
        s.Rings(SleeveOf(0.008f), SleeveSteps(s, 0.2f, 3), 12);
        s.Mirror(right);
    }

    void Vest(Shape s)
    {
        s.Hangs = true;
        float Field(Vector3 p)
        {
            var d = Melt(Bodice(p, 0.021f), Flare(p, new(0.160f, 0.124f), new(0.10f, 0.11f)), 0.05f);
            // Cut off where the arms begin
            return -Melt(-d, figure.Shoulder.X + 0.004f - MathF.Abs(p.X) + MathF.Max(0, 1.15f - p.Y), 0.02f);
        }
        s.Rings(Pushed(Field, trunkLine, 0.3f, Folds(1.0f, 0.04f, 5)), TrunkSteps(s, 0.78f, 6, 1.31f), 28);
    }

    // Gowns: the top down to the waist, the skirt from there
    const float Waist = 0.905f;

    float GownField(Vector3 p) => Melt(Bodice(p, 0.014f), Flare(p, new(0.150f, 0.118f), new(0.094f, 0.106f)), 0.05f);

    Surface GownCloth => Pushed(GownField, trunkLine, 0.4f, Folds(0.95f, 0.026f, 7, 3));

    void GownTop(Shape s)
    {
        s.Hangs = true;
        s.Rings(GownCloth, TrunkSteps(s, Waist - 0.01f, 4), 28);
        // A gown is fastened like a jacket, in its own colour.
        if (!s.Light) SideFastening(s, GownCloth, Waist, 0.012f, 0.005f);
        s.Hangs = false;
        var right = s.Count;
        s.Rings(SleeveCloth, SleeveSteps(s, SleeveEnd + 0.02f, 11), 12);
        s.Mirror(right);
    }

    void GownSkirt(Shape s)
    {
        s.Hangs = true;
        s.Rings(GownCloth, s.Steps(0.10f, Waist + 0.005f, 12), 34);
    }

    void GownCuffs(Shape s)
    {
        s.Rings(SleeveCloth, s.Steps(SleeveEnd - 0.045f, SleeveEnd + 0.022f, 1), 12);
        s.Mirror(0);
    }

    void Magua(Shape s)
    {
        s.Hangs = true;
        s.Rings(Pushed(p => Melt(Bodice(p, 0.027f), Flare(p, new(0.163f, 0.131f), new(0.10f, 0.11f)), 0.05f), trunkLine, 0.4f, Folds(0.95f, 0.03f, 5)), TrunkSteps(s, 0.83f, 5), 28);
        s.Hangs = false;
        var right = s.Count;
        s.Rings(SleeveOf(0.027f), SleeveSteps(s, 0.44f, 9), 12);
        s.Mirror(right);
    }
}
