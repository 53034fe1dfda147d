/*
 * Turns samples into pictures, level figures and WAV files. Draw puts a panel together from
 * Picture, the loudness figures and the octave levels that Octaves takes from Levels. Picture and
 * Levels both cut the sound into windows, pass them through Transform and read the strength of
 * each frequency with Power. Nothing is kept between calls but the constant window curve.
 */
using NAudio.Dsp;
using NAudio.Wave;

namespace Reedhaven.Shots;

/// <summary>Makes sounds visible: time to the right, pitch upwards from 50 Hz to 16 kHz, brightness for loudness.</summary>
static class Spectrogram
{
    /// <summary>
    /// Order is the base-2 logarithm of Window, 2^11 = 2048, as the transform needs it; the two
    /// must change together.
    /// </summary>
    const int Window = 2048, Order = 11;
    const float Lowest = 50, Highest = 16000;

    /// <summary>
    /// Rises from 0 at the window's edge to 1 at sample 1024 and falls again, so that the cut ends
    /// don't smear over the spectrum.
    /// </summary>
    static readonly float[] bell = [.. Enumerable.Range(0, Window).Select(static i => 0.5f - 0.5f * MathF.Cos(MathF.Tau * i / Window))];

    /// <summary>Draws one sound with its name and figures into a part of the sheet.</summary>
    public static void Draw(Sheet sheet, string name, float[] sound, int rate, string more, float x, float y, int width, int height)
    {
        sheet.Picture(Picture(sound, rate, width - 34, height - 46), x + 34, y + 34, width - 34, height - 46);
        var figures = $"{(float)sound.Length / rate:0.0} s  {Workshop.Loudness.Of(sound, rate):0.0} LUFS  peak {20 * MathF.Log10(Workshop.Loudness.Peak(sound) + 1e-6f):0.0} dB  {more}";
        sheet.Text($"{name}  {figures}", x + 34, y + 14, width - 34, 12, Colours.Black);
        sheet.Text(Octaves(sound, rate), x + 34, y + 29, width - 34, 11, new Color(0.35f, 0.3f, 0.28f, 1));
        foreach (var pitch in (int[])[100, 1000, 10000])
        {
            // The same logarithmic scale as Bin in Picture: 100 Hz lies 0.12 of the way up, 1000
            // Hz 0.52 and 10000 Hz 0.92. Change both together, or the labels leave their pitches.
            var up = MathF.Log(pitch / Lowest) / MathF.Log(Highest / Lowest);
            sheet.Text(pitch < 1000 ? $"{pitch}" : $"{pitch / 1000}k", x + 4, y + 38 + (1 - up) * (height - 46), 30, 11, Colours.Black);
        }
    }

    /// <summary>The mean level of each octave in decibels, from 63 Hz up.</summary>
    public static float[] Levels(float[] sound, int rate)
    {
        var sums = new double[8];
        var spectrum = new Complex[Window];
        var windows = 0;
        // Windows overlap by half: 5000 samples give starts at 0, 1024 and 2048. A sound shorter
        // than one window still gets one, filled up with zeros, so the division below never meets
        // zero windows.
        for (var from = 0; from + Window <= sound.Length || windows == 0; from += Window / 2, windows++)
        {
            Transform(sound, from, spectrum);
            // Bin 0 is the constant part of the sound, and its logarithm would be minus infinity.
            for (var b = 1; b < Window / 2; b++)
            {
                // Rounds to the nearest octave above 63 Hz: 1000 Hz lies 3.99 octaves up and goes
                // into sums[4].
                var octave = (int)MathF.Round(MathF.Log2((float)b * rate / Window / 63));
                if (octave is >= 0 and < 8) sums[octave] += Power(spectrum[b]);
            }
        }
        return Array.ConvertAll(sums, s => (float)(10 * Math.Log10(s / windows + 1e-12)));
    }

    /// <summary>
    /// Writes left and right in turn, so right must be at least as long as left. Slashes in the
    /// name become dots, which keeps the files in one folder.
    /// </summary>
    public static void Save(string name, float[] left, float[] right, int rate)
    {
        var file = Path.Combine("artifacts", "sounds", name.Replace('/', '.') + ".wav");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var writer = new WaveFileWriter(file, new WaveFormat(rate, 16, 2));
        for (var i = 0; i < left.Length; i++)
        {
            writer.WriteSample(left[i]);
            writer.WriteSample(right[i]);
        }
    }

    static string Octaves(float[] sound, int rate) => "63 Hz " + string.Join("  ", Levels(sound, rate).Select(static l => $"{l:0}")) + "  8 kHz";

    static Texture Picture(float[] sound, int rate, int width, int height)
    {
        var picture = new Texture("Spectrogram", width, height, TextureFormat.Rgba8Srgb);
        var pixels = picture.Pixels<byte>();
        var spectrum = new Complex[Window];
        for (var x = 0; x < width; x++)
        {
            // Spreads the window starts evenly over the sound. The product is taken as long
            // because column 1000 of a sound with 3 million samples already exceeds an int.
            Transform(sound, (int)((long)x * Math.Max(0, sound.Length - Window) / width), spectrum);
            for (var y = 0; y < height; y++)
            {
                // Low rows often share a bin, so each takes at least one; high rows span several
                // and show the loudest, which keeps a thin tone visible. Bins from half the window
                // up are skipped, and such rows stay black.
                int from = Bin(y), to = Math.Max(from + 1, Bin(y + 1));
                var loudest = 0f;
                for (var b = from; b < to && b < Window / 2; b++) loudest = MathF.Max(loudest, Power(spectrum[b]));
                // Maps -105 dB to 0 and -30 dB to 1.
                Heat(Maths.Clamp01((10 * MathF.Log10(loudest + 1e-14f) + 105) / 75), pixels.Slice(4 * (y * width + x), 4));
            }
        }
        picture.Apply();
        return picture;

        int Bin(int y) => (int)(Lowest * MathF.Pow(Highest / Lowest, (float)y / height) * Window / rate);
    }

    static void Transform(float[] sound, int from, Complex[] spectrum)
    {
        for (var i = 0; i < Window; i++) spectrum[i] = new Complex { X = from + i < sound.Length ? sound[from + i] * bell[i] : 0 };
        FastFourierTransform.FFT(true, Order, spectrum);
    }

    static float Power(Complex c) => c.X * c.X + c.Y * c.Y;

    /// <summary>
    /// Black at 0, purple at 0.5 (about 153, 25, 140), pale yellow at 1. Blue rises from the start,
    /// red from 0.125 and green from 0.44.
    /// </summary>
    static void Heat(float t, Span<byte> pixel)
    {
        pixel[0] = (byte)(255 * Maths.Clamp01(1.6f * t - 0.2f));
        pixel[1] = (byte)(255 * Maths.Clamp01(1.8f * t - 0.8f));
        pixel[2] = (byte)(255 * Maths.Clamp01(t < 0.45f ? 1.6f * t : 1.1f - 1.1f * t + 4 * MathF.Max(0, t - 0.8f)));
        pixel[3] = 255;
    }
}
