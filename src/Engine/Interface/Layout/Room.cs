namespace Reedhaven.Engine;

/// <summary>What a parent offers a child along one axis.</summary>
readonly record struct Room(float Size, Fit Fit)
{
    public static readonly Room Free = new(float.PositiveInfinity, Fit.Free);
    public static Room Exactly(float size) => new(MathF.Max(0, size), Fit.Exactly);
    public static Room AtMost(float size) => float.IsInfinity(size) ? Free : new(MathF.Max(0, size), Fit.AtMost);

    public bool IsExact => Fit == Fit.Exactly;

    /// <summary>The room inside padding and border, or beside margins.</summary>
    public Room Less(float edges) => Fit == Fit.Free ? this : this with { Size = MathF.Max(0, Size - edges) };

    /// <summary>The size for shares of the parent; unknown while the parent asks its children first.</summary>
    public float Known => IsExact ? Size : float.NaN;

    /// <summary>The size that content of some extent takes.</summary>
    public float Take(float content) => Fit switch
    {
        Fit.Exactly => Size,
        Fit.AtMost => MathF.Min(content, Size),
        _ => content,
    };
}
