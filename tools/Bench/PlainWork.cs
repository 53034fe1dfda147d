namespace Reedhaven.Bench;

/// <summary>The common yardstick: arithmetic over a few megabytes, about 10 ms on a desktop computer of 2024.</summary>
sealed class PlainWork
{
    readonly float[] numbers = new float[1 << 20];

    public void Run()
    {
        for (var pass = 1; pass <= 2; pass++)
            for (var i = 1; i < numbers.Length; i++)
                numbers[i] = numbers[i - 1] * 0.5f + (i ^ pass);
    }
}
