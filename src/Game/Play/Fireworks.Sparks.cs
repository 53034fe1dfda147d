/*
 * Simulates the sparks of the fireworks in one shared list that Draw then turns into quads. Step
 * cuts elapsed time into short pieces and Move ages, slows and drops the sparks in each. A rocket
 * whose life runs out is replaced by the stars of a Burst, while flying rockets and willow stars
 * Shed trails. Removal swaps the last spark into the gap, so the order in the list means nothing.
 */
namespace Reedhaven;

// Every rocket, star and trail is a spark, and all sparks fall by the same rules.
public sealed partial class Fireworks
{
    /// <summary>
    /// Star must stay first: the flash and the stars of a burst that set no kind rely on zero
    /// meaning Star.
    /// </summary>
    enum Kind : byte { Star, Rocket, Trail, Twinkling, Willow }

    /// <summary>
    /// Draw multiplies the opacity by twinkle, so a spark left at the default of 0 would be
    /// invisible.
    /// </summary>
    struct Spark
    {
        public Vector3 p, v;
        public Color c;
        public float age, life, size, drag, fall, twinkle;
        public Kind kind;
    }

    /// <summary>Trails are shed and stars twinkle at this pace, however fast the screen is; no step is longer.</summary>
    const float Beat = 1 / 60f;

    /// <summary>With more sparks nothing sheds a trail.</summary>
    const int Full = 4000;

    static readonly Color[] palette = [Hex("#ffcf5a"), Hex("#ff5a3c"), Hex("#ff7ab8"), Hex("#6ad8ff"), Hex("#8cff7a"), Hex("#fff4dc"), Hex("#b98cff")];
    static readonly Color rocket = Hex("#ffd8a0"), rocketTrail = Hex("#ffb060"), willow = Hex("#ffc45a");

    readonly GrowList<Spark> sparks = new();
    float sinceBeat;

    /// <summary>A palette text as light.</summary>
    public static Color Hex(string text) => Geo.Hex(text) * 1.8f;

    /// <summary>
    /// Life ends before the climb does: at 7 up and a life of 1, the rocket has risen about 4.8 and
    /// still rises at about 2.9 when it bursts.
    /// </summary>
    void Rocket(Vector3 foot)
    {
        var aside = Chance.Range(-0.5f, 0.5f);
        var up = Chance.Range(6.2f, 7.6f);
        var along = Chance.Range(-0.5f, 0.5f);
        sparks.Add(new Spark { p = foot, v = new Vector3(aside, up, along), c = rocket, life = Chance.Range(0.85f, 1.1f), size = 0.07f, drag = 0.4f, fall = 2.2f, twinkle = 1, kind = Kind.Rocket });
    }

    /// <summary>After a long frame rockets must not burst where they were before it, so time passes in short steps.</summary>
    void Step(float seconds)
    {
        // No spark lives longer.
        for (var left = MathF.Min(seconds, 5); left > 0; left -= Beat)
        {
            var dt = MathF.Min(left, Beat);
            // The remainder carries over between frames, so at 120 frames a second about every
            // other step is a beat. A step is no longer than a beat, so one subtraction is enough.
            sinceBeat += dt;
            var beat = sinceBeat >= Beat;
            if (beat) sinceBeat -= Beat;
            Move(dt, beat);
        }
    }

    /// <summary>
    /// Runs backwards, so that the spark swapped into a gap has already had its turn or was only
    /// just added.
    /// </summary>
    void Move(float dt, bool beat)
    {
        // What is added on the way waits for the next step.
        for (var i = sparks.Count - 1; i >= 0; i--)
        {
            ref var s = ref sparks[i];
            if (s.age + dt >= s.life)
            {
                // Copied first, because s refers to the slot that the next line overwrites.
                var (kind, at) = (s.kind, s.p);
                s = sparks[^1];
                sparks.Cut(sparks.Count - 1);
                if (kind == Kind.Rocket) Burst(at);
                continue;
            }
            // Exponential decay makes the loss by drag the same however the time is divided.
            var slowed = MathF.Exp(-s.drag * dt);
            s.v = new Vector3(s.v.X * slowed, s.v.Y * slowed - s.fall * dt, s.v.Z * slowed);
            s.p += s.v * dt;
            s.age += dt;
            if (!beat) continue;
            // On a beat a rocket sheds for certain, a willow star one time in four.
            if (s.kind == Kind.Twinkling) s.twinkle = Chance.Value < 0.5f ? 1.4f : 0.15f;
            else if (s.kind == Kind.Rocket || s.kind == Kind.Willow && Chance.Value < 0.25f) Shed(s);
        }
    }

    void Shed(Spark from)
    {
        if (sparks.Count >= Full) return;
        var trail = new Spark { p = from.p, v = 0.1f * from.v + 0.05f * Chance.InSphere, drag = 2, fall = 0.6f, twinkle = 1, kind = Kind.Trail };
        (trail.c, trail.size, trail.life) = from.kind == Kind.Rocket ? (rocketTrail, 0.045f, 0.4f) : (from.c, 0.04f, 1);
        sparks.Add(trail);
    }

    void Burst(Vector3 at)
    {
        var which = Chance.Value;
        // Of 100 bursts about 42 are plain, 22 golden, 18 rings and 18 twinkling.
        var (golden, ring, twinkling) = (which is >= 0.42f and < 0.64f, which is >= 0.64f and < 0.82f, which >= 0.82f);
        var plain = which < 0.42f;
        var count = ring ? 90 : Chance.Range(150, 210);
        var outer = palette[Chance.Range(0, palette.Length)];
        var inner = Chance.Value < 0.4f ? palette[Chance.Range(0, palette.Length)] : outer;
        if (golden) outer = inner = willow;
        var speed = Chance.Range(3f, 4f);
        var axis = Chance.OnSphere;

        for (var n = 0; n < count; n++)
        {
            var way = Chance.OnSphere;
            // Taking away the part along the axis flattens the directions into one plane, and
            // normalising gives them equal length again.
            if (ring) way = Maths.Normalise(way - Vector3.Dot(way, axis) * axis);
            // In a plain burst each third star flies at 0.55 of the speed, which forms a smaller
            // ball inside.
            var isInner = plain && n % 3 == 0;
            var star = new Spark { p = at, v = way * (speed * Chance.Range(0.92f, 1.08f)), c = isInner ? inner : outer, size = 0.04f, drag = 1.6f, fall = 1.2f, twinkle = 1 };
            if (isInner) star.v *= 0.55f;
            if (golden) (star.life, star.size, star.drag, star.fall, star.kind) = (Chance.Range(2.4f, 3.2f), 0.03f, 2.4f, 1, Kind.Willow);
            else star.life = Chance.Range(1.3f, 2f);
            if (twinkling) star.kind = Kind.Twinkling;
            sparks.Add(star);
        }
        // A brief flash that hangs still, as its speed, drag and fall stay zero.
        sparks.Add(new Spark { p = at, c = 0.6f * outer, life = 0.15f, size = 0.5f, twinkle = 1 });
    }
}
