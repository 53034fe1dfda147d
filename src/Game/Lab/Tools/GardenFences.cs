/*
 * Builds a fence from boxes, canes and rods added to the stone, plaster and timber parts it is
 * given. Enclosure turns two ground points into a frame with its origin midway and its x axis
 * along the fence; the branch for the kind then works from −d/2 to d/2 and upward from 0. Nothing
 * is kept between calls.
 */
namespace Reedhaven;

/// <summary>The low fences around flower beds.</summary>
public static class GardenFences
{
    const float High = 0.12f;

    static readonly Color footing = Geo.Hex("#8e8f88");

    /// <summary>One straight fence between two points of the ground.</summary>
    public static void Enclosure(HouseParts P, Vector3 a, Vector3 b, LabGarden.Fence kind, Color col, float seed)
    {
        var d = Vector3.Distance(a, b);
        // The direction below is divided by d, so ends that nearly coincide must leave here.
        if (d < 0.01f) return;
        // The turn from x to −x would lay it on its head.
        if (b.X < a.X) (a, b) = (b, a);
        var F = Matrix4x4.TRS((a + b) / 2, Rotation.FromTo(Vector3.UnitX, (b - a) / d), Vector3.One);
        switch (kind)
        {
            case LabGarden.Fence.Stone: Stone(P, F, d, col); break;
            case LabGarden.Fence.Wood: Wood(P, F, d, col); break;
            case LabGarden.Fence.Bamboo: Bamboo(P, F, d, col, new Noise.Rng(seed + 0.0001f)); break;
            case LabGarden.Fence.LowWall:
                // Stacked without gaps: footing from 0 to 0.022, plaster on to 0.122, and the
                // tiles start there.
                P.stone.Box(F, 0, 0.011f, 0, d + 0.05f, 0.022f, 0.07f, footing);
                P.plaster.Box(F, 0, 0.072f, 0, d + 0.03f, 0.1f, 0.05f, col);
                Houses.WallTileTop(P, F * Geo.Frame(0, 0.122f, 0, 0), d, 0.05f);
                break;
            case LabGarden.Fence.Kit: Houses.Rail(P, F, -d / 2, d / 2, 0, 0, 0, 0.11f); break;
        }
    }

    /// <summary>The shade of a post. Two fences that meet in it agree.</summary>
    static float PostShade(in Matrix4x4 F, float x)
    {
        // Hashing the place in the world, not the post's number, lets both fences find the same
        // shade; steps of 1/200 absorb most rounding differences between their frames.
        var p = F.Point(new Vector3(x, 0, 0));
        return Noise.Hash(Maths.Round(200 * p.X), Maths.Round(200 * p.Z), 77);
    }

    static void Stone(HouseParts P, in Matrix4x4 F, float d, Color col)
    {
        // At least one span, so that n can divide and both ends get a post; d = 0.6 gives 3 spans
        // and posts at −0.3, −0.1, 0.1 and 0.3.
        var n = Math.Max(1, Maths.Round(d / 0.2f));
        for (var i = 0; i <= n; i++)
        {
            var x = d * i / n - d / 2;
            var post = Geo.Vary(col, PostShade(F, x), 0.05f);
            P.stone.Box(F, x, High / 2, 0, 0.034f, High, 0.034f, post);
            P.stone.Box(F, x, High + 0.01f, 0, 0.044f, 0.02f, 0.044f, post);
        }
        P.stone.Box(F, 0, High - 0.014f, 0, d, 0.02f, 0.026f, col);
        P.stone.Box(F, 0, 0.012f, 0, d, 0.024f, 0.03f, col * 0.9f);
        // One panel for each gap, 0.04 shorter than the spacing to clear posts 0.034 thick.
        for (var i = 0; i < n; i++) P.stone.Box(F, d * (i + 0.5f) / n - d / 2, 0.52f * High, 0, d / n - 0.04f, 0.45f * High, 0.012f, col * 0.82f);
    }

    static void Wood(HouseParts P, in Matrix4x4 F, float d, Color col)
    {
        var n = Math.Max(1, Maths.Round(d / 0.22f));
        for (var i = 0; i <= n; i++)
        {
            var x = d * i / n - d / 2;
            P.timber.Box(F, x, High / 2, 0, 0.024f, High, 0.024f, Geo.Vary(col, PostShade(F, x), 0.06f));
        }
        P.timber.Box(F, 0, High - 0.01f, 0, d, 0.016f, 0.014f, col);
        P.timber.Box(F, 0, 0.42f * High, 0, d, 0.014f, 0.012f, col * 0.92f);
    }

    /// <summary>Canes side by side, tied together in two places.</summary>
    static void Bamboo(HouseParts P, in Matrix4x4 F, float d, Color col, Noise.Rng r)
    {
        var n = Math.Max(2, Maths.Round(d / 0.024f));
        for (var i = 0; i < n; i++)
        {
            var high = r.Next() * 0.04f + 0.1f;
            P.timber.Add(Geo.CylClosed, F * Geo.Mat(d * (i + 0.5f) / n - d / 2, high / 2, 0, 0.0065f, high, 0.0065f), Geo.Vary(col, r.Next(), 0.14f));
        }
        // Even the shortest cane is 0.1 high, so both ties cross all of them.
        foreach (var y in (ReadOnlySpan<float>)[0.035f, 0.085f])
            P.timber.Rod(F, new Vector3(-d / 2, y, 0.008f), new Vector3(d / 2, y, 0.008f), 0.0045f, col * 0.7f);
    }
}
