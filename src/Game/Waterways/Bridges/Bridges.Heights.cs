namespace Reedhaven;

// How high one walks on a bridge. Every walker asks in every frame, so the answers are formulas and not meshes.
public static partial class Bridges
{
    /// <summary>Where the steps of a stone arch meet the bank.</summary>
    const float BankWalk = 0.382f;

    /// <summary>Top of the slabs of a flat bridge, and of the planks of a timber one.</summary>
    const float FlatDeck = 0.386f, TimberDeck = 0.42f;

    /// <summary>The profile of a stone arch: height and length of its flat top, and the steps of each flight.</summary>
    public static (float yTop, float Lp, float tread, float riser, int steps) ArchDeck(int S)
    {
        var highest = S <= 2 ? MathF.Min((S - 0.24f) / 2, 0.72f) : MathF.Min(0.2f * S, 0.9f);
        var yTop = highest + 0.02f + 0.072f + 0.035f;
        var climb = yTop - BankWalk;
        var steps = Math.Max(2, Maths.Ceil(climb / 0.0256f));
        var tread = Maths.Clamp((S / 2f + 0.95f - 0.152f) / steps, 0.0384f, 0.0592f);
        var flights = 2 * steps * tread;
        return (yTop, flights + 0.304f < S + 0.2f ? S + 0.2f - flights : 0.304f, tread, climb / steps, steps);
    }

    /// <summary>The walking line over a stone arch: a ramp through the outer edges of its steps.</summary>
    public static float ArchWalk(int S, float yTop, float Lp, float tread, float riser, float s)
    {
        var down = MathF.Abs(s - S / 2f) - Lp / 2;
        return down <= 0 ? yTop : MathF.Max(yTop - riser * down / tread, BankWalk);
    }

    /// <summary>How far a covered stone bridge rises in its middle.</summary>
    static float Hump(int S) => MathF.Min(0.04f * S + 0.03f, 0.2f);

    /// <summary>The height at which one stands on a bridge.</summary>
    public static float DeckHeight(Plan b, Vector3 p)
    {
        var x = b.inv.M00 * p.X + b.inv.M01 * p.Y + b.inv.M02 * p.Z + b.inv.M03;
        if (b.highland) return TibetanBridges.Walk(b, x);
        if (b.flat || b.jetty) return FlatDeck + 0.012f;
        if (b.covered && b.variant != Variant.Stone) return x > -0.26f && x < b.S + 0.26f ? TimberDeck : BankWalk;
        if (b.covered) return 0.412f + Hump(b.S) * MathF.Sin(MathF.PI * Maths.Clamp01((x + 0.22f) / (b.S + 0.44f)));
        var (yTop, Lp, tread, riser, _) = ArchDeck(b.S);
        return ArchWalk(b.S, yTop, Lp, tread, riser, x);
    }

    /// <summary>The stretch that a bridge takes up along its axis.</summary>
    public static (float from, float to) Reach(Plan b)
    {
        if (b.highland) return (-b.FootReach, b.S + b.FootReach);
        if (b.covered) return (-0.26f, b.S + 0.26f);
        var (_, Lp, tread, _, steps) = ArchDeck(b.S);
        var half = Lp / 2 + steps * tread + 0.03f;
        return (b.S / 2f - half, b.S / 2f + half);
    }
}
