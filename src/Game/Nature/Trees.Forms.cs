namespace Reedhaven;

// The age and shape that each tree is given, and what planted trees leave behind.
public static partial class Trees
{
    /// <summary>From the size at which the species are drawn to the size on the island.</summary>
    public const float TreeScale = 2.1f;

    /// <summary>What planted trees are added to.</summary>
    public sealed class Woodland(GeoBuilder wood, GeoBuilder leaves, List<(Vector3 at, float radius, Color colour)> crowns)
    {
        public readonly GeoBuilder W = wood, L = leaves;

        /// <summary>Leaves fall from these.</summary>
        public readonly List<(Vector3 at, float radius, Color colour)> Crowns = crowns;

        /// <summary>The workshop's sculpted trees, where they are drawn, and what takes their copies.</summary>
        public Mesh[]? Sculpted;
        public ShellBuilder? Shells;
    }

    /// <summary>Chooses age, shape and direction of the next tree; always three draws.</summary>
    public static Habit PickForm(ref Noise.Rng r, bool nearWater)
    {
        var total = 0f;
        foreach (var age in Ages) total += age.weight;
        var q = total * r.Next();
        var form = Ages[1];
        foreach (var age in Ages)
        {
            q -= age.weight;
            if (q > 0) continue;
            form = age;
            break;
        }
        var d = r.Next();
        var shape = nearWater && d < 0.4f ? Shapes[3] : Shapes[(int)(d * 4) % 4];
        return new Habit(form, shape, r.Next() * 2 * MathF.PI);
    }

    /// <summary>Notes the crown formed by all leaves since a mark.</summary>
    public static void Record(GeoBuilder L, int mark, List<(Vector3 at, float radius, Color colour)> crowns)
    {
        if (L.Count <= mark) return;
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var p in L.pos.From(mark))
        {
            min = Vector3.Min(min, p);
            max = Vector3.Max(max, p);
        }
        var half = (max - min) / 2;
        crowns.Add(((min + max) / 2, MathF.Max(half.X, half.Z), L.col[mark + (L.Count - mark) / 2].WithAlpha(1)));
    }
}
