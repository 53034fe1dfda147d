namespace Reedhaven.Workshop;

// Hats and headcloths
sealed partial class Wardrobe
{
    /// <summary>A surface turned about an upright axis; the profile lists radius and height.</summary>
    static Surface Turned(Vector2[] profile, float back = 0, float deep = 1.06f) => (turn, t) =>
    {
        var i = Math.Clamp((int)t, 0, profile.Length - 2);
        var p = Vector2.Lerp(profile[i], profile[i + 1], t - i);
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector3(p.X * sin, p.Y, back + p.X * deep * cos);
    };

    void Turn(Shape s, int around, Vector2[] profile, float back = -0.004f, float deep = 1.06f)
    {
        s.Held = "Head";
        s.Rings(Turned(profile, back, deep), [.. Enumerable.Range(0, profile.Length).Select(i => (float)i)], around);
    }

    void HatBamboo(Shape s)
    {
        // A wide cone with a lining, so that one does not see through it from below
        Turn(s, 28, [new(0.300f, 1.602f), new(0.305f, 1.608f), new(0.200f, 1.672f), new(0.105f, 1.735f), new(0.030f, 1.787f), new(0.012f, 1.800f), new(0.001f, 1.802f)], -0.004f, 1);
        Turn(s, 28, [new(0.001f, 1.772f), new(0.100f, 1.715f), new(0.300f, 1.602f)], -0.004f, 1);
        s.Solid(m =>
        {
            foreach (var x in (ReadOnlySpan<float>)[-1, 1]) m.Tube(new(0.108f * x, 1.66f, 0.01f), new(0.040f * x, 1.435f, 0.055f), 0.0028f, 0.0028f, default, default, 4);
        });
    }

    void HatSun(Shape s)
    {
        Turn(s, 28, [new(0.250f, 1.622f), new(0.254f, 1.628f), new(0.180f, 1.645f), new(0.119f, 1.652f), new(0.116f, 1.690f), new(0.103f, 1.728f), new(0.070f, 1.745f), new(0.001f, 1.750f)]);
        Turn(s, 28, [new(0.108f, 1.640f), new(0.180f, 1.635f), new(0.250f, 1.622f)]);
    }

    void HatSkull(Shape s)
    {
        Turn(s, 20, [new(0.108f, 1.610f), new(0.1135f, 1.611f), new(0.1135f, 1.630f), new(0.108f, 1.662f), new(0.088f, 1.695f), new(0.052f, 1.716f), new(0.001f, 1.722f)]);
        Ball(s, new(0, 1.730f, -0.004f), new(0.013f), 8);
    }

    void HatFelt(Shape s) =>
        Turn(s, 22, [new(0.106f, 1.618f), new(0.128f, 1.606f), new(0.135f, 1.618f), new(0.133f, 1.648f), new(0.120f, 1.652f), new(0.112f, 1.682f), new(0.088f, 1.712f), new(0.050f, 1.728f), new(0.001f, 1.732f)]);

    void Scarf(Shape s)
    {
        // A cloth over all the hair, tied at the nape
        s.Held = "Head";
        s.Rings(Hair(0.019f), s.Light ? [0, 0.08f, 0.3f, 0.6f, 1] : [0, 0.04f, 0.1f, 0.2f, 0.35f, 0.55f, 0.78f, 1], 26);
        Ball(s, new(0, 1.56f, -0.085f), new(0.085f, 0.075f, 0.055f), 14);
    }

    void ScarfKnot(Shape s)
    {
        Ball(s, new(0, 1.500f, -0.128f), new(0.026f, 0.018f, 0.018f), 10);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
            s.Rings((turn, t) =>
            {
                var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
                var wide = 0.010f + 0.016f * t;
                return new Vector3(x * (0.008f + 0.030f * t) + wide * sin, 1.497f - 0.085f * t, -0.132f - 0.012f * t - 0.004f * cos);
            }, s.Steps(0, 1, 3), 8);
    }

    void TigerHat(Shape s)
    {
        Turn(s, 22, [new(0.110f, 1.585f), new(0.1165f, 1.587f), new(0.119f, 1.630f), new(0.111f, 1.672f), new(0.088f, 1.706f), new(0.050f, 1.725f), new(0.001f, 1.730f)]);
        var ear = s.Count;
        Ball(s, new(0.078f, 1.722f, 0.020f), new(0.030f, 0.034f, 0.014f), 10);
        s.Mirror(ear);
    }

    void TigerHatTrim(Shape s)
    {
        // The band, the inner ears, eyes, nose and whiskers
        Turn(s, 22, [new(0.1175f, 1.586f), new(0.122f, 1.594f), new(0.1195f, 1.604f)]);
        var half = s.Count;
        Ball(s, new(0.078f, 1.722f, 0.031f), new(0.018f, 0.022f, 0.006f), 8);
        Ball(s, new(0.038f, 1.652f, 0.107f), new(0.013f, 0.013f, 0.008f), 8);
        s.Solid(m => m.Tube(new(0.020f, 1.622f, 0.124f), new(0.052f, 1.630f, 0.116f), 0.003f, 0.002f, default, default, 4));
        s.Mirror(half);
        Ball(s, new(0, 1.632f, 0.122f), new(0.012f, 0.009f, 0.007f), 8);
    }
}
