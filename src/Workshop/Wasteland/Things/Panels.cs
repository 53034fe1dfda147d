/*
 * Builds fence bays and upright sheets as calls on a Sculpture. The table pairs an id with a
 * delegate, so nothing is shaped until a caller runs one. Skin is state on the Sculpture: a
 * builder sets it before the shapes that should wear it.
 */
namespace Reedhaven.Workshop;

/// <summary>Bays of fences, and sheets that were put up in their place: long in x, thin in z.</summary>
static class Panels
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("city.precast-concrete-fence", Precast),
        ("fab.SM_MetalPlate_01",        s => Plate(s, 1.2f, 2, Ruined.Sheet("#8b8f8c"))),
        ("fab.SM_MetalPlate_02",        s => Plate(s, 1.3f, 2.3f, Ruined.Sheet("#5f7f83"), 1)),
        ("fab.SM_MetalPlate_03",        s => Plate(s, 1.2f, 1.8f, Ruined.Painted("#9c6a4a"), 1)),
        ("fab.SM_Planks_01",            s => Plate(s, 1.3f, 1.9f, Ruined.Wood(), 6)),
        ("city.chain-link-fence",       Chain),
    ];

    static void Precast(Sculpture s)
    {
        s.Skin = Ruined.Concrete("#b0a897");
        for (var i = 0; i < 4; i++) s.Box(0, 0.25f + 0.5f * i, 0, 3.2f, 0.47f, 0.09f, Faces.None, 0.02f);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1]) s.Block(x * 1.63f, 0, 0, 0.14f, 2.08f, 0.17f);
    }

    static void Plate(Sculpture s, float w, float h, Skin skin, int strips = 2)
    {
        for (var i = 0; i < strips; i++)
        {
            s.Skin = skin;
            // Strip centres divide w evenly: 1.2 in two strips gives -0.3 and 0.3. The extra 0.05
            // of width makes neighbours overlap before they tilt.
            float x = w * ((i + 0.5f) / strips - 0.5f), tall = h * s.Chance(0.86f, 1);
            using (s.At(x, 0, 0, new(s.Chance(-2.5f, 2.5f), 0, s.Chance(-2.5f, 2.5f)))) s.Block(0, 0, 0, w / strips + 0.05f, tall, 0.03f, Faces.Bottom, 0);
        }
        s.Skin = Ruined.Wood("#6d5b45");
        s.Block(-w * 0.33f, 0, 0.06f, 0.08f, h * 1.02f, 0.07f);
        // At 0.72 of h the rail stays below the shortest strip, which is 0.86 of h.
        s.Box(0, h * 0.72f, 0.04f, w, 0.08f, 0.05f, Faces.None, 0.006f);
    }

    static void Chain(Sculpture s)
    {
        s.Skin = Ruined.Iron("#8f8c85");
        foreach (var x in (ReadOnlySpan<float>)[-1.66f, 0, 1.66f]) s.Rod(new(x, 0, 0), new(x, 2.1f, 0), 0.035f, 5);
        foreach (var y in (ReadOnlySpan<float>)[0.08f, 2.02f]) s.Rod(new(-1.66f, y, 0), new(1.66f, y, 0), 0.025f, 4);
        // Wire as coarse as can still be seen
        for (var i = -6; i < 12; i++)
        {
            // Run equals rise, so wires lie at 45 degrees. Starts -6 to 11 are just those whose
            // wire crosses the bay.
            float a = i * 0.28f - 1.66f, b = a + 1.94f;
            Wire(a, b); Wire(b, a);
        }
        void Wire(float a, float b)
        {
            float t0 = 0, t1 = 1;
            Clip(-1.66f); Clip(1.66f);
            if (t1 <= t0) return;
            s.Rod(new(Maths.Lerp(a, b, t0), 0.08f + 1.94f * t0, 0), new(Maths.Lerp(a, b, t1), 0.08f + 1.94f * t1, 0), 0.009f, 3);
            void Clip(float edge)
            {
                var t = (edge - a) / (b - a);
                // Direction decides which end an edge cuts. From a = -3.34 to b = -1.40 the left
                // edge gives t0 = 0.87, leaving the top 13%.
                if (edge > 0 == b > a) t1 = MathF.Min(t1, t); else t0 = MathF.Max(t0, t);
            }
        }
    }
}
