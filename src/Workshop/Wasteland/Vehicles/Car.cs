namespace Reedhaven.Workshop;

/// <summary>
/// The measures of a car and what time has left of it. Places along it count from its middle to the front, heights from the
/// ground on which it would stand with four full tyres.
/// </summary>
sealed record Car(float Length, float Width, float Height, string Paint)
{
    public float Sill { get; init; } = 0.27f;

    /// <summary>The lower edge of the windows, and the ends of bonnet and boot.</summary>
    public float Belt { get; init; } = 0.93f;
    public float Nose { get; init; } = 0.80f;
    public float Tail { get; init; } = 0.86f;

    /// <summary>Foot and head of the windscreen, head and foot of the rear window.</summary>
    public Vector4 Cabin { get; init; } = new(0.85f, 0.22f, -0.95f, -1.50f);

    /// <summary>The roof's width, as a share of the car's.</summary>
    public float Narrow { get; init; } = 0.78f;
    public float Wheel { get; init; } = 0.32f;
    public Vector2 Axles { get; init; } = new(1.42f, -1.35f);
    public int Windows { get; init; } = 2;

    /// <summary>An open bed behind the cabin instead of a boot.</summary>
    public bool Bed { get; init; }

    /// <summary>Only the cabin of a lorry, without bumper and lamps behind.</summary>
    public bool Cab { get; init; }

    /// <summary>Front left, front right, rear left, rear right: o full, f flat, r a bare rim, b gone and put on bricks, . sunk on its hub.</summary>
    public string Wheels { get; init; } = "oooo";

    /// <summary>Windscreen, rear window, then the left side from the front and the right side: # whole, x broken, . gone, = sheet metal, + a board.</summary>
    public string Panes { get; init; } = "######";

    /// <summary>How far bonnet and boot stand open, in degrees; what is no number has been taken away.</summary>
    public float Bonnet { get; init; }
    public float Boot { get; init; }

    /// <summary>The same for the front doors.</summary>
    public float LeftDoor { get; init; }
    public float RightDoor { get; init; }

    /// <summary>The left front wing of another car.</summary>
    public string? Wing { get; init; }

    /// <summary>The roof, where it has a colour of its own.</summary>
    public string? Roof { get; init; }

    public float Half => Length / 2;

    /// <summary>How much lower a wheel lets its corner sink.</summary>
    public float Sinks(int wheel) => Wheels[wheel] switch { 'f' => 0.22f * Wheel, 'r' => 0.36f * Wheel, '.' => 0.62f * Wheel, _ => 0 };

    /// <summary>The upper edge of the body at a place along it.</summary>
    public float Top(float z)
    {
        var top = z > Cabin.X ? Maths.Lerp(Belt, Nose, Maths.SmoothStep(Cabin.X, Half, z) * 0.6f + 0.4f * Maths.InverseLerp(Cabin.X, Half, z))
            : z < Cabin.W ? Maths.Lerp(Belt, Tail, Maths.InverseLerp(Cabin.W, -Half, z)) : Belt;
        return top - 0.07f * MathF.Pow(1 - Near(z), 2);
    }

    /// <summary>A point of the outer skin: from the sill, or the wheel arch, up to the shoulder.</summary>
    public Vector3 Skin(float side, float up, float z)
    {
        var foot = Sill;
        foreach (var axle in (ReadOnlySpan<float>)[Axles.X, Axles.Y])
        {
            var d = MathF.Abs(z - axle) / (1.24f * Wheel);
            if (d < 1) foot = MathF.Max(foot, Wheel * (1 + 1.20f * MathF.Sqrt(1 - d * d)));
        }
        // In a little at the sill, widest at the door handles, rolled in at the shoulder
        var wide = 0.95f + 0.05f * MathF.Sin(MathF.Min(1, up / 0.62f) * MathF.PI / 2) - 0.10f * MathF.Pow(MathF.Max(0, up - 0.62f) / 0.38f, 2);
        return new(side * Width / 2 * wide * (0.89f + 0.11f * MathF.Sqrt(Near(z))), Maths.Lerp(foot, Top(z), up), z);
    }

    /// <summary>Where posts and panes of a side stand: from the belt up to the roof.</summary>
    public Vector3 Window(float side, float up, float z) => new(side * Width / 2 * Maths.Lerp(0.88f, Narrow, up), Maths.Lerp(Belt - 0.02f, Height - 0.04f, up), z);

    /// <summary>1 but close to the ends, where the body grows round.</summary>
    float Near(float z) => MathF.Min(1, MathF.Max(0, (Half - MathF.Abs(z)) / 0.34f));
}
