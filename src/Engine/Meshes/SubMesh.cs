namespace Reedhaven.Engine;

/// <summary>A run of indices drawn with one material; coarser levels of detail are shorter runs of the same list.</summary>
public readonly record struct SubMesh(int IndexStart, int IndexCount, int BaseVertex = 0)
{
    /// <summary>Start and count within the index list for each level, finest first; null without levels.</summary>
    public (int Start, int Count)[]? Levels { get; init; }

    /// <summary>The run of a level; a missing one falls back to the nearest present.</summary>
    public (int Start, int Count) Level(int level)
    {
        if (level < 1 || Levels is not { Length: > 1 }) return (IndexStart, IndexCount);
        var (start, count) = Levels[Math.Min(level, Levels.Length - 1)];
        return (IndexStart + start - Levels[0].Start, count);
    }
}
