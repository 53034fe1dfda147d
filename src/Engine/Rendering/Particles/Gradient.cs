/*
 * Keeps colour keys and alpha keys in two separate lists, so each can have its own places. At
 * finds the pair of keys around t in each list and blends it; this needs at least one key in both
 * lists and places in rising order.
 */
namespace Reedhaven.Engine;

/// <summary>Colours and alphas at places from 0 to 1, blended straight between them.</summary>
public sealed class Gradient
{
    readonly (float At, Color Colour)[] colours;
    readonly (float At, float Alpha)[] alphas;

    public Gradient((float At, Color Colour)[] colours, (float At, float Alpha)[] alphas) => (this.colours, this.alphas) = (colours, alphas);

    /// <summary>Colours at even distances with one alpha.</summary>
    public static Gradient Even(ReadOnlySpan<Color> colours, float alpha)
    {
        var keys = new (float, Color)[colours.Length];
        // A single colour sits at 0, as 0 / 0 would give NaN. Three sit at 0, 0.5 and 1.
        for (var i = 0; i < keys.Length; i++) keys[i] = (keys.Length == 1 ? 0 : i / (keys.Length - 1f), colours[i]);
        return new Gradient(keys, [(0, alpha)]);
    }

    public Color At(float t)
    {
        // Past the last key there is no next one, so its colour holds.
        var i = 0;
        while (i < colours.Length - 1 && colours[i + 1].At <= t) i++;
        var c = colours[i].Colour;
        if (i < colours.Length - 1) c = Vector4.Lerp(c, colours[i + 1].Colour, Maths.InverseLerp(colours[i].At, colours[i + 1].At, t));
        i = 0;
        while (i < alphas.Length - 1 && alphas[i + 1].At <= t) i++;
        var a = alphas[i].Alpha;
        if (i < alphas.Length - 1) a = Maths.LerpClamped(a, alphas[i + 1].Alpha, Maths.InverseLerp(alphas[i].At, alphas[i + 1].At, t));
        return c.WithAlpha(a);
    }
}
