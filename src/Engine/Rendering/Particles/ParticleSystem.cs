namespace Reedhaven.Engine;

/// <summary>Many small pictures that are born, drift and fade: rain, smoke, petals. Its material may be missing; then nothing shows.</summary>
public sealed partial class ParticleSystem : MeshRenderer
{
    struct Particle
    {
        public Vector3 Position, Velocity;
        public float Age, Life, Size, Turn, Spin, Phase;
        public Color Colour;
    }

    Particle[] particles = new Particle[64];
    int count;
    float owed;
    double clock;
    static readonly SeededDice dice = new();

    public int MaxParticles { get; set; } = 1000;

    /// <summary>Particles stay where they are when the object moves.</summary>
    public bool InWorld { get; set; } = true;
    public bool PlayOnStart { get; set; } = true;

    /// <summary>Births each second while it plays.</summary>
    public float Rate { get; set; }

    /// <summary>Full sizes of the box in which particles are born; all 0 for a point.</summary>
    public Vector3 Box { get; set; }

    /// <summary>Born in a ball of this size instead, and flying away from its middle.</summary>
    public float BallRadius { get; set; }

    public Between Lifetime { get; set; } = 5;
    public Between Size { get; set; } = 1;
    public Between Speed { get; set; }

    /// <summary>First turn in radians, and turn for each second.</summary>
    public Between Turn { get; set; }
    public Between Spin { get; set; }

    /// <summary>As seen in a colour picker, like all colours of particles.</summary>
    public Color Colour { get; set; } = Colours.White;

    /// <summary>When set, each particle takes one colour of it.</summary>
    public Gradient? RandomColour { get; set; }

    /// <summary>Share of the earth's pull.</summary>
    public float Gravity { get; set; }

    /// <summary>Carries all particles along.</summary>
    public Vector3 Drift { get; set; }

    /// <summary>Wandering: how fast along each axis, how fine its pattern is, and how quickly it passes.</summary>
    public Vector3 NoiseStrength { get; set; }
    public float NoiseFrequency { get; set; } = 0.5f;
    public float NoiseScroll { get; set; }

    /// <summary>Multiplies the size at birth, from birth to death.</summary>
    public (float Birth, float Death) Growth { get; set; } = (1, 1);

    /// <summary>Multiplies the colour at birth, from birth to death.</summary>
    public Gradient? Fading
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < fades.Length; i++) fades[i] = value is null ? Colours.White : Colours.ToLinear(value.At(i / (fades.Length - 1f)));
        }
    }
    readonly Color[] fades = new Color[33];

    /// <summary>Drawn out along its way: seconds of flight and multiples of its size; both 0 for a round one that faces the eye.</summary>
    public float StretchByVelocity { get; set; }
    public float StretchByLength { get; set; }

    /// <summary>Largest size as a share of the picture's height.</summary>
    public float MaxScreenShare { get; set; } = 0.5f;

    public bool IsPlaying { get; private set; }
    public int Count => count;

    public ParticleSystem() => (Shadows, ReceiveShadows) = (ShadowCasting.Off, false);

    public void Play() => IsPlaying = true;

    /// <summary>No more births; what lives finishes its life.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear() => (count, owed) = (0, 0);

    /// <summary>Lets time pass at once.</summary>
    public void Simulate(float seconds)
    {
        IsPlaying = true;
        for (var t = 0f; t < seconds; t += 1 / 20f) Step(MathF.Min(1 / 20f, seconds - t));
    }

    public void Emit(int births)
    {
        for (var i = 0; i < births; i++) Emit(new Birth(PointOfBirth(out var away)) { Velocity = away * Speed.Pick(Chance.Dice) });
    }

    /// <summary>One particle, placed in the system's own frame when that moves with the object.</summary>
    public void Emit(in Birth b)
    {
        if (count >= MaxParticles) return;
        if (count == particles.Length) Array.Resize(ref particles, Math.Min(count * 2, MaxParticles));
        var random = b.Seed is { } seed ? dice.From(seed) : Chance.Dice;
        particles[count++] = new Particle
        {
            Position = b.Position,
            Velocity = b.Velocity ?? default,
            Life = MathF.Max(b.Lifetime ?? Lifetime.Pick(random), 0.001f),
            Size = b.Size ?? Size.Pick(random),
            Turn = Turn.Pick(random),
            Spin = Spin.Pick(random),
            Phase = random.NextSingle() * 10,
            Colour = Colours.ToLinear(b.Colour ?? RandomColour?.At(random.NextSingle()) ?? Colour),
        };
    }

    public override void OnStart() { if (PlayOnStart) Play(); }

    public override void OnAnimate() => Step(Clock.Step);

    void Step(float seconds)
    {
        clock += seconds;
        var fall = new Vector3(0, -9.81f * Gravity * seconds, 0);
        var list = particles.AsSpan(0, count);
        for (var i = 0; i < count; i++)
        {
            ref var p = ref list[i];
            p.Age += seconds;
            if (p.Age >= p.Life)
            {
                p = list[--count];
                i--;
                continue;
            }
            p.Velocity += fall;
            var way = p.Velocity + Drift;
            if (NoiseStrength != default) way += Wander(p.Position, p.Phase) * NoiseStrength;
            p.Position += way * seconds;
            p.Turn += p.Spin * seconds;
        }
        if (Endless) KeepFull();
        if (!IsPlaying || Rate <= 0) return;
        owed += Rate * seconds;
        var births = (int)owed;
        owed -= births;
        Emit(births);
    }

    /// <summary>A smooth, ever changing direction; neighbours drift alike.</summary>
    Vector3 Wander(Vector3 at, float phase)
    {
        var q = at * (NoiseFrequency * MathF.Tau * 0.5f);
        var t = (float)(clock * NoiseScroll * MathF.Tau % 1e4) + phase * 0.15f;
        return new Vector3(
            MathF.Sin(q.Y * 1.1f + t) + MathF.Sin(q.Z * 0.7f - t * 1.3f),
            MathF.Sin(q.Z * 1.2f + t * 0.9f) + MathF.Sin(q.X * 0.8f + t * 1.2f),
            MathF.Sin(q.X * 1.1f - t) + MathF.Sin(q.Y * 0.9f + t * 0.8f)) * 0.5f;
    }

    Vector3 PointOfBirth(out Vector3 away)
    {
        var at = BallRadius > 0 ? Chance.InSphere * BallRadius : new Vector3(Chance.Range(-0.5f, 0.5f), Chance.Range(-0.5f, 0.5f), Chance.Range(-0.5f, 0.5f)) * Box;
        away = BallRadius > 0 ? Maths.Normalise(at) : Vector3.UnitZ;
        if (!InWorld) return at;
        away = Vector3.Transform(away, Object.Rotation);
        return Object.LocalToWorld.Point(at);
    }
}
