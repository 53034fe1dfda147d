namespace Reedhaven.Engine;

/// <summary>How a change runs through its time: a cubic curve from (0, 0) to (1, 1) with two handles.</summary>
public readonly record struct Curve(float X1, float Y1, float X2, float Y2)
{
    public static readonly Curve Linear = new(0, 0, 1, 1);
    public static readonly Curve Ease = new(0.25f, 0.1f, 0.25f, 1);
    public static readonly Curve EaseOut = new(0, 0, 0.58f, 1);

    /// <summary>The share of the way covered after a share of the time.</summary>
    public float At(float time)
    {
        if (time <= 0) return 0;
        if (time >= 1) return 1;
        float low = 0, high = 1;
        for (var i = 0; i < 20; i++)
        {
            var middle = (low + high) / 2;
            if (Bezier(X1, X2, middle) < time) low = middle; else high = middle;
        }
        return Bezier(Y1, Y2, (low + high) / 2);
    }

    static float Bezier(float a, float b, float t)
    {
        var u = 1 - t;
        return 3 * u * u * t * a + 3 * u * t * t * b + t * t * t;
    }
}
