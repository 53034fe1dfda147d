namespace Reedhaven;

/// <summary>
/// What the years, the weather and fire have done to a single piece of the wasteland, in five strengths from 0 to 1.
/// One that is no number leaves the material as it is.
/// </summary>
public static class PieceLook
{
    public enum Knob { Rust, Dirt, Wear, Holes, Fire }

    public static readonly string[] Names = ["锈蚀", "脏污", "磨损", "破洞", "烧焦"];

    /// <summary>The paints that a car can be given.</summary>
    public static readonly string[] Paints = ["#a8897c", "#7d8b8f", "#5d6b4f", "#8e4a3c", "#c9b38a", "#3f4d5c", "#b8b2a3", "#6b5a3e"];

    const string Car = "_FAM_CAR";

    // Knob, the family of materials that knows it, the material's property, and its values at strengths 0 and 1
    static readonly (Knob Knob, string Family, string Property, float Min, float Max)[] map =
    [
        (Knob.Rust,  Car,              "_Rust",        0,     1),
        (Knob.Dirt,  Car,              "_Dirt",        0,     1),
        (Knob.Holes, Car,              "_Holes",       0,     1),
        (Knob.Fire,  Car,              "_Fire",        0,     1),
        (Knob.Wear,  "_FAM_HOUSEHOLD", "_Wear",       -0.6f,  0.6f),
        (Knob.Rust,  "_FAM_SUPPLY",    "_RustAmount", -0.6f,  0.6f),
        (Knob.Rust,  "_FAM_SCRAP",     "_RustAmount", -0.6f,  0.6f),
        (Knob.Wear,  "_FAM_ATLAS",     "_EdgeWear",    0,     1),
        (Knob.Dirt,  "_FAM_GRIME",     "_GrimeMin",    1,     0.4f),
        (Knob.Wear,  "_FAM_EDGE",      "_EdgeWear",    0,     1),
        (Knob.Rust,  "_FAM_PROPPAINT", "_RustAmount", -0.6f,  0.6f),
        (Knob.Rust,  "_FAM_HAZARD",    "_RustAmount", -0.6f,  0.6f),
        (Knob.Rust,  "_FAM_TRAFFIC",   "_RustAmount", -0.6f,  0.6f),
        (Knob.Rust,  "_FAM_CAMP",      "_RustAmount", -0.6f,  0.6f),
        (Knob.Rust,  "_FAM_APPLIANCE", "_Rust",        0,     1),
        (Knob.Holes, "_FAM_APPLIANCE", "_Holes",       0,     1),
        (Knob.Dirt,  "",               "_Age",         0,     1),
        (Knob.Fire,  "",               "_Burn",        0,     1),
    ];

    static readonly PropertyBlock block = new();
    static readonly List<MeshRenderer> renderers = [];

    /// <summary>A look that changes nothing yet.</summary>
    public static float[] Unset() => [.. Names.Select(static _ => float.NaN)];

    /// <summary>The look that a list of strengths stands for; what it lacks or has below 0 is not set.</summary>
    public static float[] Of(ReadOnlySpan<float> strengths)
    {
        var look = Unset();
        for (var n = 0; n < Math.Min(look.Length, strengths.Length); n++)
            if (strengths[n] >= 0) look[n] = strengths[n];
        return look;
    }

    /// <summary>Whether a material belongs to a family; without a name, whether it ages and belongs to none.</summary>
    public static bool Is(Material m, string family)
    {
        if (family.Length > 0) return m.Keywords.Contains(family);
        if (!m.Has("_Age")) return false;
        if (m.Keywords.Count > 0)
            foreach (var keyword in m.Keywords)
                if (keyword.StartsWith("_FAM_", StringComparison.Ordinal)) return false;
        return true;
    }

    /// <summary>What can be changed on a model, with the strengths it has by itself.</summary>
    public static List<(Knob Knob, float Value)> Knobs(SceneObject? model)
    {
        var found = new List<(Knob Knob, float Value)>();
        foreach (var r in RenderersOf(model))
            foreach (var m in r.Materials)
                foreach (var (knob, family, property, min, max) in map)
                    if (m.Alive() && Is(m, family) && m.Has(property) && !found.Exists(f => f.Knob == knob))
                        found.Add((knob, min == max ? 0 : Maths.Clamp01((m.Float(property) - min) / (max - min))));
        found.Sort(static (a, b) => a.Knob.CompareTo(b.Knob));
        return found;
    }

    /// <summary>Whether something of the model is painted like a car.</summary>
    public static bool HasPaint(SceneObject? model) => RenderersOf(model).Exists(static r => Array.Exists(r.Materials, static m => m.Alive() && Is(m, Car)));

    /// <summary>Gives a model its look; a paint without alpha is none. What is not set any more goes back to the material's own.</summary>
    public static void Apply(SceneObject? model, float[]? look, Color paint)
    {
        foreach (var r in RenderersOf(model))
            for (var slot = 0; slot < r.Materials.Length; slot++)
            {
                var m = r.Materials[slot];
                block.Clear();
                var set = m.Alive() && look is not null && Set(m, look);
                if (m.Alive() && paint.A > 0 && Is(m, Car))
                {
                    block.Set("_Paint", paint);
                    block.Set("_Paint2", paint * 0.82f);
                    set = true;
                }
                r.Override(slot, set ? block : null);
            }
    }

    static bool Set(Material m, float[] look)
    {
        var any = false;
        foreach (var (knob, family, property, min, max) in map)
        {
            if ((int)knob >= look.Length || float.IsNaN(look[(int)knob]) || !Is(m, family)) continue;
            block.Set(property, Maths.Lerp(min, max, Maths.Clamp01(look[(int)knob])));
            any = true;
        }
        return any;
    }

    /// <summary>All renderers of a model, hidden ones too; the list is used again by the next call.</summary>
    static List<MeshRenderer> RenderersOf(SceneObject? model)
    {
        renderers.Clear();
        if (model.Alive()) model.GetAll(renderers);
        return renderers;
    }
}
