/*
 * Builds ornaments for holy buildings: a gilt wheel between two deer, strings of flags, a hanging
 * lantern and a small prayer wheel. The public methods take a frame and add primitives or shared
 * meshes to builders, splitting metal, timber and glowing parts among those of HouseParts. The
 * wheel rim and the deer are made on first use and kept for as long as their mesh is alive. The
 * lantern's light goes to the kit's glow builder if there is a kit, else to the paint.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// What makes a building holy
public static partial class SnowlandExtras
{
    /// <summary>A gilt wheel between two kneeling deer.</summary>
    public static void AddDharmaWheelAndDeer(HouseParts P, Matrix4x4 F, Vector3 pos, float scale)
    {
        // Scale is applied here once, so the sizes below are fractions of it, counted up from pos
        // at the underside of the base.
        var B = F * Geo.Mat(pos.X, pos.Y, pos.Z, scale, scale, scale);
        P.roof.Box(B, 0, 0.016f, 0, 0.42f, 0.032f, 0.072f, BronzeDark);

        // The wheel: rim, hub and spokes stand out of a dark field.
        var wheel = B * Geo.Mat(0, 0.125f, 0, 1, 1, 1, 0, MathF.PI / 2);
        // In the wheel's own frame y runs along the axle. The rim reaches down to 0.125 - 0.098 =
        // 0.027 and so sinks 0.005 into the base, whose top is at 0.032.
        P.roof.Add(WheelRim, wheel * Geo.Mat(0, 0, 0, 0.098f, 0.034f, 0.098f), GoldTrim);
        // Its radius of 0.08 passes the rim's inner edge at 0.75 * 0.098 = 0.0735, which leaves no
        // gap, and being thinner it lies 0.007 behind the rim on both sides.
        P.timber.Add(Geo.Cyl16Closed, wheel * Geo.Mat(0, 0, 0, 0.08f, 0.02f, 0.08f), Bianma);
        P.roof.Add(WheelRim, wheel * Geo.Mat(0, 0, 0, 0.026f, 0.04f, 0.026f), GoldTrim);
        P.roof.Add(Geo.Cyl16Closed, wheel * Geo.Mat(0, 0, 0, 0.021f, 0.034f, 0.021f), BurnishedGold);
        // Four bars through the middle make eight spokes. Their half length of 0.0825 ends inside
        // the rim.
        for (var q = 0; q < 4; q++) P.roof.Box(wheel * Geo.Mat(0, 0, 0, 0.165f, 0.028f, 0.01f, q * MathF.PI / 4), GoldTrim);

        // The deer looks along +z, so a quarter turn against its side makes it face the wheel: at
        // x = +0.15 it looks towards -x.
        foreach (var side in BothSides) P.roof.Add(KneelingDeer, B * Geo.Frame(0.15f * side, 0.032f, 0, side * -MathF.PI / 2), GoldTrim);
    }

    /// <summary>A rounded hoop about its middle, a quarter as broad as its radius.</summary>
    static Mesh WheelRim => field.Alive() ? field : field = Houses.Lathe("Gilt wheel rim",
    [
        new(0.75f, -0.32f), new(0.82f, -0.5f), new(0.93f, -0.5f), new(1, -0.25f), new(1, 0.25f), new(0.93f, 0.5f), new(0.82f, 0.5f), new(0.75f, 0.32f),
    ], 28);

    /// <summary>A deer at rest that looks up along +z, in its true size.</summary>
    static Mesh KneelingDeer => field.Alive() ? field : field = CastDeer();

    static Mesh CastDeer()
    {
        // White, because the gilding comes from the colour given where the deer is placed.
        var hide = Colours.White;
        var m = new AnimalSculpt();
        // Trunk, neck and head
        m.Body(hide, 8,
            Rib(-0.046f, 0.012f, 0.03f, 0.008f),
            Rib(-0.033f, 0.002f, 0.042f, 0.018f),
            Rib(-0.008f, 0.003f, 0.042f, 0.019f),
            Rib(0.016f, 0.005f, 0.047f, 0.018f),
            Rib(0.032f, 0.016f, 0.05f, 0.011f));
        m.Limb(hide, 7,
            new(0, 0.034f, 0.022f, 0.012f, 0.014f),
            new(0, 0.062f, 0.026f, 0.0085f, 0.0095f),
            new(0, 0.092f, 0.02f, 0.0075f, 0.009f));
        m.Body(hide, 7,
            new(0, 0.097f, 0.01f, 0.007f, 0.007f),
            new(0, 0.1f, 0.022f, 0.0095f, 0.0105f),
            new(0, 0.095f, 0.038f, 0.006f, 0.0065f),
            new(0, 0.093f, 0.046f, 0.004f, 0.004f));

        foreach (var s in BothSides)
        {
            // Ear, folded foreleg, haunch and hind foot
            m.Lock(hide, new(0.007f * s, 0.105f, 0.015f), new(0.024f * s, 0.124f, 0.005f), new(0, 0.003f, 0.006f), new(0.003f * s, 0, 0));
            // The upper leg runs forward to a knee near z = 0.045, and the next limb leads back
            // from there to z = 0.012, tucked under the chest.
            m.Limb(hide, 6,
                new(0.013f * s, 0.02f, 0.02f, 0.007f, 0.008f),
                new(0.016f * s, 0.009f, 0.044f, 0.005f, 0.0055f));
            m.Limb(hide, 6,
                new(0.016f * s, 0.007f, 0.046f, 0.0045f, 0.005f),
                new(0.016f * s, 0.004f, 0.03f, 0.0035f, 0.004f),
                new(0.016f * s, 0.004f, 0.012f, 0.003f, 0.003f));
            m.Oval(hide, new(0.014f * s, 0.016f, -0.027f), 0.01f, 0.016f, 0.019f, 7);
            m.Oval(hide, new(0.02f * s, 0.004f, -0.008f), 0.0045f, 0.004f, 0.019f, 6);
        }
        return m.Finish("KneelingDeer");
    }

    /// <summary>A fine string of flags that sags between two points.</summary>
    public static void AddSmoothPrayerFlags(GeoBuilder paint, Matrix4x4 F, Vector3 a, Vector3 b, float sag, float flagScale)
    {
        var span = (b - a).Length();
        if (span < 0.08f) return;
        // One flag for each 0.058 of span at scale 1, within limits: a span of 0.29 asks for 5 and
        // gets 10, one of 2.9 asks for 50 and gets 38, spaced wider.
        var n = Maths.Clamp(Maths.Round(span / (0.058f * flagScale)), 10, 38);
        var from = a;
        for (var i = 0; i < n; i++)
        {
            var t = (i + 1f) / n;
            // A parabola that is zero at both ends and deepest at the middle, where 4 * 0.5 * 0.5
            // gives the full sag. A quarter of the way along it hangs by 0.75 of it.
            var to = Vector3.Lerp(a, b, t) - new Vector3(0, 4 * sag * t * (1 - t), 0);
            // On a steep string the sag can cancel the climb, and a piece without length has no
            // direction to lie along.
            if ((to - from).Length() > 0.0001f)
            {
                paint.Box(F * Geo.Along(from, to, 0.0038f, 0.0038f, 0.004f), TrimBlack);
                SnowCraftVertices.Flag(paint, F, from, to, 0.054f * flagScale, FlagCols[i % 5], false);
            }
            from = to;
        }
    }

    /// <summary>A small lantern below a point.</summary>
    public static void AddHangingLantern(HouseParts P, Matrix4x4 F, Vector3 topPos)
    {
        var L = F * Matrix4x4.Translate(topPos);
        P.roof.Add(Geo.Cyl10, L * Geo.Mat(0, -0.024f, 0, 0.0045f, 0.048f, 0.0045f), BronzeDark);
        P.roof.Add(LanternCapMesh, L * Geo.Mat(0, -0.064f, 0, 0.038f, 0.025f, 0.038f), GoldTrim);
        (P.kit?.glow ?? P.paint).Add(Geo.Cyl16, L * Geo.Mat(0, -0.094f, 0, 0.026f, 0.058f, 0.026f), GlowWarm, P.kit is null ? 0 : -1);
        P.roof.Add(LanternCapMesh, L * Geo.Mat(0, -0.124f, 0, 0.032f, 0.02f, 0.032f, 0, MathF.PI), GoldTrim);
    }

    /// <summary>A small prayer wheel that turns, standing on its frame.</summary>
    /// <param name="index">Its number in its row, by which it bears a syllable and turns a little faster.</param>
    public static void MiniWheel(HouseParts p, Matrix4x4 t, float radius, float height, int index)
    {
        var roller = new SnowCraftVertices.Roller(p, t, 1.17f + 0.043f * index);

        // Drum with its bands, letters and lugs
        p.roof.Add(PressedRoller, t * Matrix4x4.Scale(new(radius, height, radius)), CopperWarm);
        foreach (var y in (ReadOnlySpan<float>)[0.27f, 0.735f])
            p.roof.Add(Geo.Cyl16, t * Geo.Mat(0, y * height, 0, 1.005f * radius, 0.045f * height, 1.005f * radius), GoldTrim);
        // OnDrum sizes letters by radius alone, so a taller drum does not enlarge them. With the
        // stretch they are at most 0.83 * 1.25 = 1.04 radii high, and clear the bands, 0.42 of the
        // height apart, only if the drum is taller than about 2.5 radii.
        SnowlandInscription.OnDrum(p.roof, t * Geo.Mat(0, 0.5f * height, 0, 1, 1.25f, 1), index, radius, GoldTrim);
        for (var i = 0; i < 5; i++)
            p.roof.Box(t * Geo.Frame(0, 0, 0, i * MathF.Tau / 5), 0, 0.69f * height, 0.962f * radius, 0.098f * radius, 0.091f * radius, 0.078f * radius, BurnishedGold);

        // Handle
        p.timber.Box(t, 0, 0.2f * height, 1.17f * radius, 0.11f * radius, 0.13f * radius, 0.46f * radius, TimberDark);
        // The grip overlaps the end of the bar and reaches 1.5 radii from the axis, which sets the
        // room a wheel needs beside its neighbours.
        p.roof.Box(t, 0, 0.2f * height, 1.42f * radius, 0.45f * radius, 0.18f * radius, 0.16f * radius, GoldTrim);
        roller.End();
    }
}
