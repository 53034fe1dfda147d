namespace Reedhaven.Workshop;

// What is worn above the waist
sealed partial class Wardrobe
{
    const float Neckline = 1.345f, YokeLine = 1.215f;

    float HemLine => Female ? 0.79f : 0.72f;

    /// <summary>The trunk of a jacket: loose on the body, wider to its hem, with a little of each sleeve in it.</summary>
    float JacketTrunk(Vector3 p)
    {
        var d = Figure.Melt(figure.Trunk(p) - 0.014f, Figure.Cone(p, new(0, 1.0f, 0), new(0, 0.66f, 0.006f), 0.125f, Female ? 0.195f : 0.172f), 0.05f);
        d = Figure.Melt(d, Figure.Cone(p, new(0, 1.27f, -0.01f), new(0, 1.40f, -0.006f), 0.066f, 0.050f), 0.03f);
        return Figure.Melt(d, Figure.Cone(Figure.Right(p), figure.Shoulder, figure.Shoulder + 0.05f * Figure.ArmWay, 0.054f, 0.05f), 0.04f);
    }

    Surface JacketBody => Pushed(JacketTrunk, Upright(), 0.3f, Folds(1.0f, 0.05f, 6));

    float Sleeve(Vector3 p)
    {
        var d = Figure.Melt(Figure.Cone(p, figure.Shoulder, figure.Elbow, 0.061f, 0.057f), Figure.Cone(p, figure.Elbow, figure.Wrist + 0.05f * Figure.ArmWay, 0.057f, 0.074f), 0.03f);
        return d;
    }

    /// <summary>Cloth gathers inside the elbow.</summary>
    static float ElbowFolds(float turn, float t) => 0.004f * MathF.Sin(t * 75 + turn * 20) * MathF.Exp(-130 * (t - Figure.UpperArm) * (t - Figure.UpperArm));

    Surface SleeveCloth => Pushed(Sleeve, ArmLine, 0.13f, ElbowFolds);

    const float SleeveEnd = 0.535f, RolledEnd = 0.36f;

    void Jacket(Shape s, bool rolled)
    {
        s.Hangs = true;
        s.Rings(JacketBody, s.Steps(HemLine, Neckline, 16, HemLine + 0.018f), 28);
        s.Hangs = false;
        var right = s.Count;
        s.Rings(SleeveCloth, s.Steps(-0.02f, rolled ? RolledEnd : SleeveEnd, rolled ? 10 : 14), 14);
        if (rolled) s.Rings(Roll(SleeveCloth, RolledEnd, -0.05f), s.Steps(0, 1, 5), 14);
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
        s.Rings(JacketBody, s.Steps(YokeLine, Neckline, 5), 28);
        var right = s.Count;
        s.Rings(SleeveCloth, s.Steps(-0.02f, rolled ? 0.17f : 0.2f, 5), 14);
        s.Mirror(right);
    }

    void Cuffs(Shape s, bool rolled)
    {
        s.Rings(SleeveCloth, rolled ? s.Steps(RolledEnd - 0.055f, RolledEnd, 2) : s.Steps(SleeveEnd - 0.04f, SleeveEnd, 2), 14);
        s.Mirror(0);
    }

    void Hem(Shape s)
    {
        s.Hangs = true;
        s.Rings(JacketBody, [HemLine, HemLine + 0.018f], 28);
    }

    // Turn and height on the trunk, from the throat to under the right arm and down the side
    static readonly Vector2[] sideLine = [new(0, 1.335f), new(0.035f, 1.305f), new(0.085f, 1.265f), new(0.14f, 1.215f), new(0.185f, 1.165f), new(0.205f, 1.10f), new(0.21f, 1.02f), new(0.212f, 0.94f), new(0.212f, 0.86f)];

    void SidePlacket(Shape s)
    {
        s.Hangs = true;
        s.Band(JacketBody, [.. sideLine, new(0.212f, HemLine)], 0.016f);
        if (s.Light) return;
        foreach (var i in (ReadOnlySpan<int>)[2, 4, 6]) Knot(s, JacketBody, sideLine[i]);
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
        s.Solid(m => m.Ellipsoid(p + out_ * 0.003f, new(0.0075f), default, default, s.Few(7, 4), s.Few(5, 3)));
    }

    /// <summary>The one knot that all jackets have, at the throat.</summary>
    void Buttons(Shape s) => Knot(s, JacketBody, new(0.004f, 1.325f));

    void Collar(Shape s) => s.Rings(Pushed(p => Figure.Cone(p, new(0, 1.28f, -0.012f), new(0, 1.42f, -0.006f), 0.062f, 0.050f), Upright(-0.008f), 0.12f, (turn, t) => 0.002f), s.Steps(1.322f, 1.378f, 3), 20);

    float Loose(Vector3 p, float by) => figure.Trunk(p) - by;

    void Underlayer(Shape s)
    {
        s.Rings(Pushed(p => Figure.Melt(Loose(p, 0.008f), Figure.Neck(p) - 0.008f, 0.02f), Upright(-0.004f), 0.25f), s.Steps(0.93f, 1.35f, 10), 20);
        var right = s.Count;
        s.Rings(Pushed(p => Sleeve(p) + 0.006f, ArmLine, 0.13f, ElbowFolds), s.Steps(0, 0.2f, 5), 12);
        s.Mirror(right);
    }

    void Vest(Shape s)
    {
        s.Hangs = true;
        float Field(Vector3 p) => Figure.Melt(Loose(p, 0.019f), Figure.Cone(p, new(0, 1.0f, 0), new(0, 0.66f, 0.006f), 0.125f, 0.168f), 0.05f);
        s.Rings(Pushed(Field, Upright(-0.004f, 1.25f, 1.40f), 0.3f, Folds(1.0f, 0.03f, 5)), s.Steps(0.78f, 1.355f, 14), 26);
    }

    // Gowns: the top down to the waist, the skirt from there
    const float Waist = 0.905f;

    float GownField(Vector3 p)
    {
        var t = Maths.Clamp01((0.95f - p.Y) / 0.8f);
        var wide = new Vector2(0.150f + 0.075f * t, 0.118f + 0.085f * t);
        var low = ((new Vector2(p.X, p.Z - 0.012f * t) / wide).Length() - 1) * wide.Y;
        return Figure.Melt(JacketAlone(p), MathF.Max(low, p.Y - 1.05f), 0.05f);
    }

    float JacketAlone(Vector3 p)
    {
        var d = Figure.Melt(figure.Trunk(p) - 0.014f, Figure.Cone(p, new(0, 1.27f, -0.01f), new(0, 1.40f, -0.006f), 0.066f, 0.050f), 0.03f);
        return Figure.Melt(d, Figure.Cone(Figure.Right(p), figure.Shoulder, figure.Shoulder + 0.05f * Figure.ArmWay, 0.054f, 0.05f), 0.04f);
    }

    Surface GownCloth => Pushed(GownField, Upright(), 0.4f, Folds(0.95f, 0.016f, 8, 4));

    void GownTop(Shape s)
    {
        s.Hangs = true;
        s.Rings(GownCloth, s.Steps(Waist - 0.01f, Neckline, 12), 28);
        s.Hangs = false;
        var right = s.Count;
        s.Rings(SleeveCloth, s.Steps(-0.02f, SleeveEnd + 0.02f, 14), 14);
        s.Mirror(right);
    }

    void GownSkirt(Shape s)
    {
        s.Hangs = true;
        s.Rings(GownCloth, s.Steps(0.14f, Waist + 0.005f, 14), 36);
    }

    void GownCuffs(Shape s)
    {
        s.Rings(SleeveCloth, s.Steps(SleeveEnd - 0.045f, SleeveEnd + 0.022f, 2), 14);
        s.Mirror(0);
    }

    void Magua(Shape s)
    {
        s.Hangs = true;
        s.Rings(Pushed(p => GownField(p) - 0.013f, Upright(), 0.4f, Folds(0.95f, 0.03f, 6)), s.Steps(0.83f, Neckline - 0.005f, 14), 28);
        s.Hangs = false;
        var right = s.Count;
        s.Rings(Pushed(p => Sleeve(p) - 0.011f, ArmLine, 0.14f, ElbowFolds), s.Steps(-0.02f, 0.44f, 12), 14);
        s.Mirror(right);
    }
}
