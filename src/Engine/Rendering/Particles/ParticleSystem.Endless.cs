namespace Reedhaven.Engine;

// Rain and snow: a share of something that falls everywhere, cut out around the eye.
public sealed partial class ParticleSystem
{
    /// <summary>
    /// The air is as full as if it had always fallen, wherever the box goes: what leaves it on one side comes in on the other,
    /// and when the box grows, its new parts are filled at once.
    /// </summary>
    public bool Endless { get; set; }

    float filledArea;

    void KeepFull()
    {
        // Births keep up the number by themselves; this is for a sudden change.
        var due = IsPlaying ? (int)MathF.Min(0.8f * Rate * (Lifetime.From + Lifetime.To) / 2, MaxParticles) : 0;
        while (count < due)
        {
            Emit(1);
            ref var p = ref particles[count - 1];
            p.Age = p.Life * Chance.Value;
            p.Position += (p.Velocity + Drift) * p.Age;
        }

        var low = Object.Position - Box / 2;
        var area = Box.X * Box.Z;
        var stay = filledArea / area;
        filledArea = area;
        foreach (ref var p in particles.AsSpan(0, count))
        {
            if (stay < 0.999f && Chance.Value > stay)
            {
                p.Position.X = low.X + Box.X * Chance.Value;
                p.Position.Z = low.Z + Box.Z * Chance.Value;
                continue;
            }
            p.Position.X = Within(p.Position.X, low.X, Box.X);
            p.Position.Z = Within(p.Position.Z, low.Z, Box.Z);
        }
    }

    static float Within(float v, float low, float size) => v >= low && v <= low + size ? v : low + Maths.Repeat(v - low, size);
}
