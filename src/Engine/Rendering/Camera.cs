namespace Reedhaven.Engine;

/// <summary>Looks along its object's +z.</summary>
public sealed class Camera : Component
{
    /// <summary>Draws the window.</summary>
    public bool IsMain { get; set; } = true;

    /// <summary>Vertical field of view in degrees.</summary>
    public float FieldOfView { get; set; } = 40;
    public float Near { get; set; } = 0.05f;
    public float Far { get; set; } = 1000;

    /// <summary>Width over height; null follows the target.</summary>
    public float? FixedAspect { get; set; }
    public float Aspect => FixedAspect ?? (float)PixelWidth / Math.Max(1, PixelHeight);

    /// <summary>One bit for each layer that is drawn.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    /// <summary>Where each layer ends, measured from the eye; 0 stands for <see cref="Far"/>.</summary>
    public float[] LayerDistance { get; } = new float[32];

    public RenderTexture? Target { get; set; }
    public Color Background { get; set; } = Colours.Black;
    public bool PostProcessing { get; set; } = true;

    public int PixelWidth => Target?.Width ?? App.ScreenWidth;
    public int PixelHeight => Target?.Height ?? App.ScreenHeight;

    /// <summary>Runs before each camera draws, mirror cameras included.</summary>
    public static event Action<Camera>? BeforeRender;
    internal static void Announce(Camera c) => BeforeRender?.Invoke(c);

    public Matrix4x4 WorldToView => Matrix4x4.TRS(Object.Position, Object.Rotation, Vector3.One).Inverse();

    /// <summary>The ray through a point of the picture, in pixels from the bottom left.</summary>
    public Ray RayThrough(Vector2 pixel)
    {
        var up = MathF.Tan(FieldOfView * Maths.Radians / 2);
        var x = (2 * pixel.X / PixelWidth - 1) * up * Aspect;
        var y = (2 * pixel.Y / PixelHeight - 1) * up;
        return new Ray(Object.Position, Vector3.Normalize(Vector3.Transform(new Vector3(x, y, 1), Object.Rotation)));
    }

    /// <summary>Pixels from the bottom left; z is the depth along the view, 0 or less behind the eye.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var v = WorldToView.Point(world);
        var up = MathF.Tan(FieldOfView * Maths.Radians / 2) * MathF.Abs(v.Z);
        if (up == 0) up = 1e-6f;
        return new Vector3((v.X / (up * Aspect) + 1) / 2 * PixelWidth, (v.Y / up + 1) / 2 * PixelHeight, v.Z);
    }
}
