namespace Reedhaven;

// The age and shape that each tree is given, and the crowns that planted trees leave behind.
public static partial class Trees
{
    /// <summary>From the size at which the species are drawn to the size on the island.</summary>
    public const float TreeScale = 2.1f;

    /// <summary>The crowns of all planted trees; leaves fall from them.</summary>
    public static List<(Vector3 at, float radius, Color colour)> Crowns { get; set; } = [];

    /// <summary>Chooses age, shape and direction of the next tree; always three draws.</summary>
    public static void PickForm(ref Noise.Rng r, bool nearWater)
    {
        var total = 0f;
        foreach (var age in Ages) total += age.weight;
        var q = total * r.Next();
        form = Ages[1];
        foreach (var age in Ages)
        {
            q -= age.weight;
            if (q > 0) continue;
            form = age;
            break;
        }
        var d = r.Next();
        shape = nearWater && d < 0.4f ? Shapes[3] : Shapes[(int)(d * 4) % 4];
        shiftDir = r.Next() * 2 * MathF.PI;
    }

    /// <summary>Notes the crown formed by all leaves since a mark.</summary>
    public static void Record(GeoBuilder L, int mark)
    {
        if (L.Count <= mark) return;
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var p in L.pos.From(mark))
        {
            min = Vector3.Min(min, p);
            max = Vector3.Max(max, p);
        }
        var half = (max - min) / 2;
        Crowns.Add(((min + max) / 2, MathF.Max(half.X, half.Z), L.col[mark + (L.Count - mark) / 2].WithAlpha(1)));
    }
}
