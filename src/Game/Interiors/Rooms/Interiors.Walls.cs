namespace Reedhaven;

// Where the outer walls stand. The rooms of most houses fill their plot; those with a body have the walls and openings of that.
public sealed partial class Interiors
{
    /// <summary>The outer faces of a storey's walls.</summary>
    readonly record struct Outline(float Left, float Right, float Back, float Front);

    Outline Walls(Block b, int lv) =>
        house.body is not null ? Walls(Storeys(b)[lv].walls) : new Outline(-L / 2, L / 2, b.z0, b.z1);

    static Outline Walls(in Rect r) => new(r.X, r.Right, r.Y, r.Bottom);

    /// <summary>The house's own frame, with the origin in the middle of its ground floor's walls.</summary>
    public Matrix4x4 Place => house.body?.frame ?? house.frame;

    /// <summary>What a house with a body has in one of its blocks.</summary>
    List<Houses.Storey> Storeys(Block b) => b.index == 0 ? house.body!.storeys : house.body!.wing;

    /// <summary>Length and depth of the house around its middle.</summary>
    (float, float) Size()
    {
        if (house.body is not { } body) return (house.size.X, house.size.Z);
        var half = Vector2.Zero;
        foreach (var s in (ReadOnlySpan<Houses.Storey>)[body.storeys[0], .. body.wing])
            half = Vector2.Max(half, new(MathF.Max(-s.walls.X, s.walls.Right), MathF.Max(-s.walls.Y, s.walls.Bottom)));
        return (2 * half.X, 2 * half.Y);
    }

    /// <summary>Where the bays of each storey meet, of each block of a house with a body.</summary>
    List<float[]>[]? lines;

    int Bays(Block b, int lv) => lines is null ? bays : lines[b.index][lv].Length - 1;
    float BayLine(Block b, int lv, int k) => lines is null ? k * bw - L / 2 : lines[b.index][lv][k];

    /// <summary>Divides a storey into bays, so that no wall between them meets an opening. Two rooms in less than 0.65 would be too narrow for a bed.</summary>
    float[] Divide(Houses.Storey on) => Divide(on, on.walls.Width < 0.65f ? 1 : house.facade!.ground.Length);

    static float[] Divide(Houses.Storey on, int n)
    {
        const float Narrowest = 0.21f;
        var bay = on.walls.Width / n;
        var at = new float[n + 1];
        for (var k = 0; k <= n; k++)
        {
            at[k] = on.walls.X + k * bay;
            if (k == 0 || k == n) continue;
            if (Beside(on.holes, false, at[k], bay - Narrowest) is not { } free || free - at[k - 1] < Narrowest) return Divide(on, n - 1);
            at[k] = free;
        }
        return at;
    }

    /// <summary>The place nearest to another at which a partition meets no opening of the walls at its ends.</summary>
    /// <param name="sides">It runs from side to side, not from front to back.</param>
    static float? Beside(List<Houses.Hole> holes, bool sides, float at, float most)
    {
        const float Clear = Part / 2 + 0.02f;
        for (var away = 0f; away <= most; away += 0.01f)
            foreach (var place in (ReadOnlySpan<float>)[at - away, at + away])
                if (!holes.Exists(h => h.wall > 1 == sides && h.from - Clear < place && place < h.to + Clear)) return place;
        return null;
    }

    /// <summary>Doors and windows where the house has them.</summary>
    void BuiltOpenings(Block b)
    {
        // The plaster of the rooms lies over the edges of the walls outside
        const float Over = 0.004f;
        for (var lv = 0; lv < b.levels; lv++)
            foreach (var h in Storeys(b)[lv].holes)
            {
                var kind = !h.window ? OK.Open : h.to - h.from < 0.1f ? OK.Small : OK.Window;
                AddOpening(b, lv, h.wall, h.from + Over, h.to - Over, FloorY(lv) + h.foot, FloorY(lv) + h.head - Over, kind);
            }
    }
}
