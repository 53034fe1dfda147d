using NAudio.Dsp;
using NAudio.Effects;
using NAudio.Wave;

namespace Reedhaven.Workshop;

/// <summary>
/// A loop under construction. What passes its end goes on at its beginning, and every filter runs round it twice, of
/// which the second time is kept: so it has no seam.
/// </summary>
sealed class Loop(float[] sound, int rate, int seed)
{
    public Random Dice { get; } = new(seed);
    public float[] Sound => sound;
    public int Rate => rate;
    public float Seconds => (float)sound.Length / rate;

    /// <summary>About a bell curve around 0, with a spread of 0.58.</summary>
    public float Bell() => (Dice.NextSingle() + Dice.NextSingle() + Dice.NextSingle() - 1.5f) * 1.15f;

    /// <summary>A factor around 1, of which half as much is as likely as twice as much.</summary>
    public float Spread(float width) => MathF.Exp(width * Bell());

    /// <summary>A slow change with so many waves in half a minute; in a shorter sound, in all of it.</summary>
    public Curve Curve(int slow, int fast)
    {
        var longer = MathF.Max(1, Seconds / 30);
        return new(Dice, Maths.Round(slow * longer), Maths.Round(fast * longer));
    }

    public float[] Noise()
    {
        var noise = new float[sound.Length];
        foreach (ref var s in noise.AsSpan()) s = Bell();
        return noise;
    }

    public float[] Low(float[] x, float edge, float q = 0.707f) => Round(x, BiQuadFilter.LowPassFilter(rate, edge, q));
    public float[] High(float[] x, float edge, float q = 0.707f) => Round(x, BiQuadFilter.HighPassFilter(rate, edge, q));
    public float[] Band(float[] x, float middle, float q) => Round(x, BiQuadFilter.BandPassFilterConstantPeakGain(rate, middle, q));

    /// <summary>Multiplies by a level that depends on the share of the loop.</summary>
    public static float[] Shape(float[] x, Func<float, float> level)
    {
        // A level changes slowly, so one look serves for a few samples.
        const int Few = 16;
        for (var i = 0; i < x.Length; i += Few)
        {
            var now = level((float)i / x.Length);
            for (var n = i; n < Math.Min(i + Few, x.Length); n++) x[n] *= now;
        }
        return x;
    }

    /// <summary>Adds a sound at a strength that it has on average, whatever it had before.</summary>
    public void Add(float[] x, float strength)
    {
        var gain = strength / MathF.Max(Strength(x), 1e-9f);
        for (var i = 0; i < sound.Length; i++) sound[i] += gain * x[i];
    }

    /// <summary>Brings what is there so far to an average strength.</summary>
    public void Level(float strength)
    {
        var gain = strength / MathF.Max(Strength(sound), 1e-9f);
        foreach (ref var s in sound.AsSpan()) s *= gain;
    }

    /// <summary>A tone that dies away, as of a drop or a struck thing.</summary>
    /// <param name="at">In samples.</param>
    /// <param name="decay">Seconds in which it loses most of its strength.</param>
    /// <param name="rise">By how much the pitch rises in a second.</param>
    public void Ring(double at, float pitch, float decay, float strength, float rise = 0)
    {
        var i = (int)at % sound.Length;
        var left = (int)(7 * decay * rate) + 2;
        var fall = MathF.Exp(-1 / (decay * rate));
        var turn = MathF.Tau * MathF.Min(pitch, 0.44f * rate) / rate;
        if (rise != 0)
        {
            var phase = 0f;
            for (var n = 0; n < left; n++)
            {
                sound[i] += strength * MathF.Sin(phase);
                phase += turn * (1 + rise * n / rate);
                strength *= fall;
                if (++i == sound.Length) i = 0;
            }
            return;
        }
        // A steady tone is a pointer that turns and shrinks.
        var (y, x) = (0f, strength);
        var (sin, cos) = MathF.SinCos(turn);
        (sin, cos) = (sin * fall, cos * fall);
        for (var n = 0; n < left; n++)
        {
            sound[i] += y;
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
            if (++i == sound.Length) i = 0;
        }
    }

    /// <summary>Outdoors nothing is ever silent: far air, and a blurred echo from walls and trees.</summary>
    public void Outdoors(float echo, float air)
    {
        var strength = Strength(sound);
        var wet = Echo(1.1f, 0.7f, 35);
        for (var i = 0; i < sound.Length; i++) sound[i] += echo * wet[i];
        Add(Low(High(Noise(), 90, 0.5f), 900, 0.4f), air * strength);
    }

    /// <summary>The sound as a room or a yard gives it back.</summary>
    public float[] Echo(float seconds, float damping, float delay)
    {
        // Walls that moved would not be back in their places when the loop ends.
        var room = new FdnReverbEffect { DecaySeconds = seconds, Damping = damping, PreDelayMs = delay, Mix = 1, ModulationDepthMs = 0 };
        room.Configure(WaveFormat.CreateIeeeFloatWaveFormat(rate, 2));
        var both = new float[2 * sound.Length];
        for (var round = 0; round < 2; round++)
        {
            for (var i = 0; i < sound.Length; i++) both[2 * i] = both[2 * i + 1] = sound[i];
            room.Process(both);
        }
        var wet = new float[sound.Length];
        for (var i = 0; i < wet.Length; i++) wet[i] = both[2 * i];
        return wet;
    }

    /// <summary>Brings the loop to its loudness.</summary>
    public void Finish(float loudness)
    {
        for (var pass = 0; pass < 2; pass++) Scale(MathF.Pow(10, (loudness - Loudness.Of(sound, rate)) / 20));
    }

    /// <summary>Lets what is heard come from here and there: the place moves on while it is quiet.</summary>
    public void Scatter(float[] right)
    {
        var place = Curve(1, 5);
        for (var i = 0; i < sound.Length; i++)
        {
            // Neither ear ever hears less than half of the other.
            var (r, l) = MathF.SinCos(MathF.PI * (0.15f + 0.2f * place.At((float)i / sound.Length)));
            right[i] = MathF.Sqrt(2) * r * sound[i];
            sound[i] *= MathF.Sqrt(2) * l;
        }
    }

    /// <summary>Makes all louder or softer, and rounds off the few peaks that stand out.</summary>
    public void Scale(float gain)
    {
        const float Straight = 0.51f, Bent = 0.34f;
        foreach (ref var s in sound.AsSpan())
        {
            s *= gain;
            var over = MathF.Abs(s) - Straight;
            if (over > 0) s = MathF.CopySign(Straight + Bent * MathF.Tanh(over / Bent), s);
        }
    }

    public static float Strength(float[] x)
    {
        var sum = 0.0;
        foreach (var s in x) sum += s * s;
        return (float)Math.Sqrt(sum / x.Length);
    }

    static float[] Round(float[] x, BiQuadFilter filter)
    {
        filter.Transform(x, new float[x.Length]);
        filter.Transform(x, x);
        return x;
    }
}
