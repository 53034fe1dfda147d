namespace Reedhaven.Engine;

/// <summary>A number that is drawn anew for each particle, between both ends.</summary>
public readonly record struct Between(float From, float To)
{
    public static implicit operator Between(float fixedValue) => new(fixedValue, fixedValue);
    internal float Pick(Random random) => From == To ? From : Maths.Lerp(From, To, random.NextSingle());
}
