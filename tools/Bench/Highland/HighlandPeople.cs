namespace Reedhaven.Bench.Highland;

/// <summary>One frame in the life of a highland map that is full of streets, at noon, with everybody at work.</summary>
public sealed class HighlandPeople : Town.Villagers
{
    protected override WorldKind Kind => WorldKind.Highland;
}
