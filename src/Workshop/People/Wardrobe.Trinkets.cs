namespace Reedhaven.Workshop;

// Small things that hang on clothes
sealed partial class Wardrobe
{
    void Tassel(Shape s, Vector3 top, float length) => s.Solid(m =>
    {
        m.Ellipsoid(top, new(0.007f), default, default, s.Few(7, 4), s.Few(5, 3));
        m.Tube(top, top - new Vector3(0, length, 0), 0.0055f, 0.0095f, default, default, s.Few(7, 4));
    });

    /// <summary>Where something hangs before what is worn over the hips.</summary>
    Vector3 Before(float turn, float height, float out_) =>
        Pushed(p => MathF.Min(Outermost(p) + 0.012f, GownField(p)), Upright(), 0.4f)(turn, height) is var p ? p + Maths.Normalise(p with { Y = 0 }) * out_ : default;

    void Pendant(Shape s)
    {
        s.Hangs = true;
        Vector3 at = Before(0.10f, 0.80f, 0.012f), top = Before(0.10f, 0.89f, 0.006f);
        s.Solid(m =>
        {
            m.Tube(top, at, 0.0022f, 0.0022f, default, default, 4);
            m.Ellipsoid(at, new(0.017f, 0.017f, 0.006f), default, default, s.Few(12, 6), s.Few(6, 3));
        });
    }

    void PendantTassel(Shape s)
    {
        s.Hangs = true;
        Tassel(s, Before(0.10f, 0.775f, 0.013f), 0.075f);
    }

    void Pouch(Shape s)
    {
        s.Hangs = true;
        var at = Before(0.13f, 0.80f, 0.016f);
        s.Solid(m =>
        {
            m.Ellipsoid(at, new(0.034f, 0.038f, 0.018f), default, default, s.Few(12, 6), s.Few(8, 4));
            m.Tube(at + new Vector3(0, 0.03f, 0), at + new Vector3(0, 0.055f, 0), 0.014f, 0.020f, default, default, s.Few(9, 5));
            m.Tube(at + new Vector3(0, 0.05f, 0), Before(0.13f, 0.90f, 0.005f), 0.003f, 0.003f, default, default, 4);
        });
    }

    void PouchTassel(Shape s)
    {
        s.Hangs = true;
        Tassel(s, Before(0.13f, 0.757f, 0.018f), 0.05f);
    }

    void PatchElbow(Shape s)
    {
        var cloth = SleeveOf(0.0165f);
        s.Rings(cloth, s.Steps(Figure.UpperArm - 0.030f, Figure.UpperArm + 0.035f, 3), 5, -0.33f, -0.12f);
        s.Mirror(0);
    }

    void PatchKnee(Shape s) => s.Rings(Pushed(p => TrouserLeg(p) - 0.0025f, LegLine, 0.14f), s.Steps(0.435f, 0.53f, 4), 5, -0.09f, 0.12f);

    void Towel(Shape s) => s.Rings((turn, t) =>
    {
        // Round the neck, its ends on the chest
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        var a = (t - 0.5f) * 2;
        Vector3 at, out_;
        if (MathF.Abs(a) < 0.6f)
        {
            var (s2, c2) = MathF.SinCos(a / 0.6f * 1.9f);
            (at, out_) = (new Vector3(0.074f * s2, 1.352f - 0.012f * (1 - c2), -0.012f - 0.070f * c2), new Vector3(s2, 0.6f, -c2));
        }
        else
        {
            var down = (MathF.Abs(a) - 0.6f) / 0.4f;
            var y = 1.325f - 0.20f * down;
            at = JacketBody(MathF.Sign(a) * (0.085f - 0.01f * down), y) + new Vector3(0, 0, 0.006f);
            out_ = new Vector3(0, 0.2f, 1);
        }
        out_ = Vector3.Normalize(out_);
        var side = Vector3.Normalize(Vector3.Cross(out_, MathF.Abs(a) < 0.6f ? new Vector3(-out_.Z, 0, out_.X) : Vector3.UnitY));
        return at + out_ * (0.007f * cos) + side * (0.020f * sin);
    }, s.Steps(0, 1, 24), 8);
}
