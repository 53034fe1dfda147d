namespace Reedhaven;

/// <summary>What paving mirrors when it is wet: the town seen from below, drawn out into long soft smears.</summary>
public sealed class WetStreets : Component
{
    /// <summary>Size of the picture as a part of the screen's; it is soft anyway.</summary>
    const float Resolution = 0.2f;

    /// <summary>Frames between two pictures, while the eye moves and while it rests.</summary>
    const int Moving = 3, Resting = 12;

    /// <summary>How far lights are drawn out.</summary>
    static readonly Vector2 smear = new(0.016f, 0.3f);

    Camera? mirror;
    RenderTexture? rt;
    Matrix4x4 seenFrom;
    Vector3 seenAt;
    int seenFrame;

    public override void OnAfterFrame()
    {
        var wet = ShaderGlobals.Vector("_IslandWeather").X;
        if (wet <= 0 || Scene.MainCamera is not { } camera || Scene.First<Island>()?.Terrain is not { } ground)
        {
            ShaderGlobals.Set("_StreetPlane", Vector4.Zero);
            return;
        }
        var view = camera.WorldToView;
        var jumped = Vector3.Distance(camera.Object.Position, seenAt) > 0.5f;
        if (rt.Alive() && !jumped && Clock.Frame - seenFrame < (Maths.Same(view, seenFrom) ? Resting : Moving)) return;
        (seenFrom, seenAt, seenFrame) = (view, camera.Object.Position, Clock.Frame);

        // Streets lie at many heights; those in the middle of the picture matter.
        var middle = camera.Object.Get<IslandCamera>()?.target ?? camera.Object.Position;
        var level = MathF.Max(ground.HeightAt(middle.X, middle.Z), Grid.LandH) + 0.02f;
        int width = Math.Max(16, (int)(Resolution * camera.PixelWidth)), height = Math.Max(16, (int)(Resolution * camera.PixelHeight));
        if (!rt.Alive() || rt.Width != width || rt.Height != height)
        {
            rt?.Destroy();
            rt = new RenderTexture("StreetReflection", width, height, TextureFormat.Rgba16F);
        }
        mirror = PlanarReflection.Mirror(mirror, camera, rt, level, level + 0.04f);
        mirror.Smear = smear;
        mirror.Render();
        ShaderGlobals.Set("_StreetMirror", rt);
        ShaderGlobals.Set("_StreetPlane", new Vector4(level, 1, 0, 0));
    }

    public override void OnDisable()
    {
        rt?.Destroy();
        if (mirror.Alive()) mirror.Object.Destroy();
        ShaderGlobals.Set("_StreetPlane", Vector4.Zero);
    }
}
