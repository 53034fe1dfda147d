namespace Reedhaven.Workshop;

/// <summary>A slow change from 0 to 1 that fits its loop: a sum of whole waves.</summary>
sealed class Curve
{
    const int Points = 8192;

    readonly float[] values = new float[Points + 1];

    /// <param name="slow">Waves per loop of the slowest part, and of the fastest.</param>
    public Curve(Random dice, int slow, int fast)
    {
        var sum = 0f;
        for (var n = slow; n <= fast; n++)
        {
            var height = 1 / MathF.Sqrt(n);
            var phase = dice.NextSingle() * MathF.Tau;
            sum += height * height;
            for (var i = 0; i <= Points; i++) values[i] += height * MathF.Sin(MathF.Tau * n * i / Points + phase);
        }
        var usual = MathF.Sqrt(sum / 2);
        foreach (ref var v in values.AsSpan()) v = 1 / (1 + MathF.Exp(-1.6f * v / usual));
    }

    /// <param name="t">Share of the loop, 0 to 1.</param>
    public float At(float t)
    {
        var x = t * Points;
        var i = Math.Min((int)x, Points - 1);
        return values[i] + (values[i + 1] - values[i]) * (x - i);
    }
}
