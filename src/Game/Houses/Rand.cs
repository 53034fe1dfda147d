namespace Reedhaven;

public static partial class Houses
{
    /// <summary>An element chosen by exactly one draw.</summary>
    public static T Of<T>(Rand r, params ReadOnlySpan<T> xs) => Noise.Pick(xs, r.N());

    /// <summary>A place at one end of something or as far towards the other, by one draw.</summary>
    static float AtEitherEnd(float x, Rand r) => r.N() < 0.5f ? -x : x;

    /// <summary>The random stream that builders hand to each other; all of them draw from the same one.</summary>
    public sealed class Rand(float seed)
    {
        Noise.Rng stream = new(seed + 0.0001f);

        public float N() => stream.Next();

        /// <summary>The stream as it stands, for builders that draw from a copy.</summary>
        public Noise.Rng Stream => stream;

        /// <summary>A stream of its own for a builder whose number of draws must not disturb the others.</summary>
        public Noise.Rng Fork() => new(N() + 0.0001f);
    }
}
