namespace Reedhaven.Engine;

/// <summary>Numbers that repeat for each seed, from dice that are made only once.</summary>
sealed class SeededDice : Random
{
    uint state;

    public SeededDice From(int seed)
    {
        state = (uint)seed;
        return this;
    }

    public override float NextSingle()
    {
        state = state * 747796405 + 2891336453;
        var word = ((state >> (int)((state >> 28) + 4)) ^ state) * 277803737;
        // By the next float above 2³², or the greatest word would give 1.
        return ((word >> 22) ^ word) / 4294967808f;
    }
}
