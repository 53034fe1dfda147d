using NAudio.Dsp;
using NAudio.Effects;
using NAudio.Wave;

namespace Reedhaven.Workshop;

/// <summary>A piece of music written down, and the room in which it is played.</summary>
sealed class Score
{
    /// <summary>How the wooden body of a zither answers its strings: pitch, sharpness, strength.</summary>
    static readonly (float Pitch, float Sharpness, float Strength)[] body =
    [
        (98, 9, 0.9f), (196, 12, 1), (285, 14, 0.7f), (410, 16, 0.8f), (560, 16, 0.5f), (745, 18, 0.5f), (1020, 14, 0.35f), (1480, 10, 0.3f), (2300, 6, 0.25f),
    ];

    readonly record struct Note(float Second, bool OnWood, float Strength, Func<int, float[]> Sound);

    readonly List<Note> notes = [];

    /// <summary>A note of a string instrument; the sound is made for a rate when it is played.</summary>
    public void Pluck(float second, float strength, Func<int, float[]> sound) => notes.Add(new Note(second, true, strength, sound));

    /// <summary>A note that needs no body.</summary>
    public void Blow(float second, float strength, Func<int, float[]> sound) => notes.Add(new Note(second, false, strength, sound));

    /// <summary>Plays from the beginning to the end, so that one can listen before it is finished.</summary>
    public void Play(Recording r, float gain, float room)
    {
        notes.Sort(static (a, b) => a.Second.CompareTo(b.Second));
        var wood = Array.ConvertAll(body, b => BiQuadFilter.BandPassFilterConstantPeakGain(r.Rate, b.Pitch, b.Sharpness));
        var hall = new FdnReverbEffect { DecaySeconds = 2, Damping = 0.45f, PreDelayMs = 12, Mix = room };
        hall.Configure(WaveFormat.CreateIeeeFloatWaveFormat(r.Rate, 2));
        var ceiling = new LimiterEffect { CeilingDb = -1, ReleaseMs = 120, TruePeak = false };
        ceiling.Configure(WaveFormat.CreateIeeeFloatWaveFormat(r.Rate, 2));
        var both = new float[r.Rate];
        var next = 0;
        for (var from = 0; from < r.Left.Length; from += both.Length / 2)
        {
            var to = Math.Min(from + both.Length / 2, r.Left.Length);
            // Until they are mixed, the left side holds the strings and the right one the winds.
            for (; next < notes.Count && notes[next].Second * r.Rate < to; next++) Write(notes[next], r);
            var part = both.AsSpan(0, 2 * (to - from));
            for (var i = from; i < to; i++)
            {
                var strings = 0.35f * r.Left[i];
                for (var k = 0; k < wood.Length; k++) strings += body[k].Strength * wood[k].Transform(r.Left[i]);
                part[2 * (i - from)] = gain * (1.1f * strings + 0.85f * r.Right[i]);
                part[2 * (i - from) + 1] = gain * (0.9f * strings + 1.15f * r.Right[i]);
            }
            hall.Process(part);
            ceiling.Process(part);
            for (var i = from; i < to; i++) (r.Left[i], r.Right[i]) = (part[2 * (i - from)], part[2 * (i - from) + 1]);
            r.Ready = to;
        }
    }

    static void Write(Note note, Recording r)
    {
        var sound = note.Sound(r.Rate);
        var start = (int)(note.Second * r.Rate);
        var into = (note.OnWood ? r.Left : r.Right).AsSpan(start);
        for (var i = 0; i < Math.Min(sound.Length, into.Length); i++) into[i] += note.Strength * sound[i];
    }
}
