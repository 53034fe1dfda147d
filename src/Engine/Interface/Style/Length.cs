namespace Reedhaven.Engine;

/// <summary>A length in interface units, a share of the parent, or "as it comes".</summary>
public readonly record struct Length(float Value, bool IsPercent = false)
{
    public static readonly Length Auto = new(float.NaN);
    public static Length Percent(float value) => new(value, true);

    public bool IsAuto => float.IsNaN(Value);

    public static implicit operator Length(float units) => new(units);

    /// <summary>In units; NaN when it is automatic or a share of something not known yet.</summary>
    internal float Of(float whole) => IsPercent ? Value / 100 * whole : Value;
}
