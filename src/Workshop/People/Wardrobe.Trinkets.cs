/*
 * Cuts the small extras of a figure's clothing, each into its own Shape, which Pieces passes in
 * and then finishes as a separate mesh. The hanging pieces find their place through Before, which
 * measures the clothed hips. A tassel and the piece it belongs to are cut separately and line up
 * because they use the same turn. Patches and towel follow the cloth through rings or a band.
 */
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
    Vector3 Before(float turn, float height, float out_)
    {
        // Min joins the gown with the outermost layer, the latter drawn in by 12 mm because adding
        // to a distance field shrinks it. The ray starts on the body's axis and stops at 0.4 m at
        // the latest.
        var cloth = Pushed(p => MathF.Min(Outermost(p) + 0.012f, GownField(p)), Upright(), 0.4f)(turn, height);
        return cloth + Maths.Normalise(cloth with { Y = 0 }) * out_;
    }

    void Pendant(Shape s)
    {
        s.Hangs = true;
        Vector3 at = Before(0.10f, 0.80f, 0.016f), top = Before(0.10f, 0.89f, 0.006f);
        s.Solid(m =>
        {
            m.Tube(top, at, 0.0022f, 0.0022f, default, default, 4);
            m.Ellipsoid(at, new(0.017f, 0.017f, 0.006f), default, default, s.Few(12, 6), s.Few(6, 3));
        });
    }

    void PendantTassel(Shape s)
    {
        s.Hangs = true;
        Tassel(s, Before(0.10f, 0.775f, 0.017f), 0.075f);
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
        var cloth = SleeveOf(s.Light ? 0.0145f : 0.018f);
        s.Rings(cloth, s.Steps(Figure.UpperArm - 0.030f, Figure.UpperArm + 0.035f, 3), 5, -0.33f, -0.12f);
        s.Mirror(0);
    }

    /// <summary>
    /// Subtracting 4.5 mm widens the trouser field, so the patch lies just outside the cloth.
    /// </summary>
    void PatchKnee(Shape s) => s.Rings(Pushed(p => TrouserLeg(p) - 0.0045f, LegLine, 0.14f), s.Steps(0.435f, 0.53f, 4), 5, -0.09f, 0.12f);

    void Towel(Shape s)
    {
        // Round the neck, its ends on the chest
        Vector2[] way = [new(0.075f, 1.09f), new(0.070f, 1.16f), new(0.068f, 1.22f), new(0.085f, 1.275f), new(0.15f, 1.306f), new(0.28f, 1.316f), new(0.40f, 1.314f), new(0.5f, 1.312f)];
        // The first half ends at X 0.5, so its mirror image skips that point; eight points become
        // fifteen.
        way = [.. way, .. way.Reverse().Skip(1).Select(p => new Vector2(1 - p.X, p.Y))];
        var fine = s.Steps(0, way.Length - 1, 28).Select(t => Through([.. way.Select(p => new Vector3(p, 0))], t)).Select(p => new Vector2(p.X, p.Y));
        s.Band(Pushed(p => Bodice(p, 0.024f), trunkLine, 0.3f), [.. fine], 0.046f, 0.002f);
    }
}
