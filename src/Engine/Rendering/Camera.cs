namespace Reedhaven.Engine;

/// <summary>Looks along its object's +z.</summary>
public sealed class Camera : Component
{
    /// <summary>Draws the window.</summary>
    public bool IsMain { get; set; } = true;

    /// <summary>Draws what the water mirrors: plainly, without shadows and effects.</summary>
    public bool IsMirror { get; set; }

    /// <summary>How far a mirror camera draws everything out in the end, as a share of the picture's width and height.</summary>
    public Vector2 Smear { get; set; }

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
    public bool AntiAliasing { get; set; } = true;

    public int PixelWidth => Target?.Width ?? App.ScreenWidth;
    public int PixelHeight => Target?.Height ?? App.ScreenHeight;

    /// <summary>Runs before each camera draws, mirror cameras included.</summary>
    public static event Action<Camera>? BeforeRender;
    internal static void Announce(Camera c) => BeforeRender?.Invoke(c);

    /// <summary>Draws once in this frame, before the main camera, whether the camera runs or not.</summary>
    public void Render() => Graphics.Request(this);

    /// <summary>From the world to the eye's frame; null follows the object. May mirror.</summary>
    public Matrix4x4? OwnView { get; set; }
    public Matrix4x4 WorldToView => OwnView ?? Matrix4x4.TRS(Object.Position, Object.Rotation, Vector3.One).Inverse();

    /// <summary>From the eye's frame to the picture, with depth 1 at the near plane and 0 at the far one; null follows the fields.</summary>
    public Matrix4x4? OwnProjection { get; set; }
    public Matrix4x4 Projection
    {
        get
        {
            if (OwnProjection is { } own) return own;
            var up = 1 / MathF.Tan(FieldOfView * Maths.Radians / 2);
            float far = MathF.Max(Far, Near * 1.001f), slope = Near / (far - Near);
            return new Matrix4x4(new Vector4(up / Aspect, 0, 0, 0), new Vector4(0, up, 0, 0), new Vector4(0, 0, -slope, 1), new Vector4(0, 0, slope * far, 0));
        }
    }

    /// <summary>A projection whose near plane is any plane of the eye's frame; what lies on its negative side is cut off.</summary>
    public static Matrix4x4 WithNearPlane(in Matrix4x4 projection, Vector4 plane)
    {
        var rows = projection.Transposed();
        // The far corner opposite the plane keeps its depth of 0.
        var corner = projection.Inverse() * new Vector4(MathF.Sign(plane.X), MathF.Sign(plane.Y), 0, 1);
        var scale = Vector4.Dot(rows.W, corner) / Vector4.Dot(plane, corner);
        rows.Z = rows.W - plane * scale;
        return rows.Transposed();
    }

    /// <summary>The six planes of the view; a point inside has a positive product with each.</summary>
    public void Planes(Span<Vector4> six) => ViewVolume.PlanesOf(Projection * WorldToView, six);

    /// <summary>The ray through a point of the picture, in pixels from the bottom left.</summary>
    public Ray RayThrough(Vector2 pixel)
    {
        var up = MathF.Tan(FieldOfView * Maths.Radians / 2);
        var x = (2 * pixel.X / PixelWidth - 1) * up * Aspect;
        var y = (2 * pixel.Y / PixelHeight - 1) * up;
        return new Ray(Object.Position, Vector3.Normalize(Vector3.Transform(new Vector3(x, y, 1), Object.Rotation)));
    }

    /// <summary>The ray through a point given in parts of the picture, (0, 0) bottom left to (1, 1).</summary>
    public Ray RayThroughPart(Vector2 part) => RayThrough(part * new Vector2(PixelWidth, PixelHeight));

    /// <summary>Pixels from the bottom left; z is the depth along the view, 0 or less behind the eye.</summary>
    public Vector3 ToScreen(Vector3 world) => OnScreen(WorldToView.Point(world));

    /// <summary>The same for a point in the eye's own frame, for whoever asks about many.</summary>
    public Vector3 OnScreen(Vector3 v)
    {
        var up = MathF.Tan(FieldOfView * Maths.Radians / 2) * MathF.Abs(v.Z);
        if (up == 0) up = 1e-6f;
        return new Vector3((v.X / (up * Aspect) + 1) / 2 * PixelWidth, (v.Y / up + 1) / 2 * PixelHeight, v.Z);
    }

    /// <summary>Parts of the picture instead of pixels.</summary>
    public Vector3 ToPart(Vector3 world) => ToScreen(world) / new Vector3(PixelWidth, PixelHeight, 1);
}
