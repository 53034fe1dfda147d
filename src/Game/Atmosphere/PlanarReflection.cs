namespace Reedhaven;

/// <summary>Draws the scene mirrored in the water, as seldom as the moving eye allows, and gives the picture to the water.</summary>
public sealed class PlanarReflection : Component
{
    /// <summary>Height of the mirror, just below the water's own.</summary>
    const float Level = -0.004f;

    /// <summary>Layers that the water never shows: small goods, and what is marked so.</summary>
    const uint Hidden = 1u << 28 | 1u << 30;

    /// <summary>As it is now; a world may have replaced it.</summary>
    static Material? Water => Scene.First<Island>()?.waterMaterial;

    /// <summary>Size of the picture as a part of the screen's.</summary>
    public float resolution = 0.35f;
    public uint reflectLayers = uint.MaxValue;

    Camera? mirror;
    RenderTexture? rt;
    Vector3 seenAt;
    Quaternion seenTurn;
    long seenFrame;

    public override void OnAfterFrame()
    {
        if (!Water.Alive() || Scene.First<Island>() is not { Terrain.ShowsWater: true } || Scene.MainCamera is not { } camera) return;
        var (at, turn) = (camera.Object.Position, camera.Object.Rotation);
        if (App.IsPlaying && rt.Alive())
        {
            var moved = Vector3.DistanceSquared(at, seenAt) > 0.00001f || Rotation.Angle(turn, seenTurn) > 0.05f;
            var wait = !moved ? 8 : FramePacer.Painting ? 4 : 2;
            if (Clock.Frame - seenFrame < wait) return;
        }
        (seenAt, seenTurn, seenFrame) = (at, turn, Clock.Frame);
        Render(camera);
    }

    public override void OnDisable()
    {
        rt?.Destroy();
        if (mirror.Alive()) mirror.Object.Destroy();
    }

    public void Render(Camera camera)
    {
        int width = Math.Max(16, (int)(resolution * camera.PixelWidth)), height = Math.Max(16, (int)(resolution * camera.PixelHeight));
        if (!rt.Alive() || rt.Width != width || rt.Height != height)
        {
            rt?.Destroy();
            rt = new RenderTexture("WaterReflection", width, height);
        }
        mirror = Mirror(mirror, camera, rt, Level, Level);
        mirror.Layers &= reflectLayers;
        mirror.Render();
        Water!.Set("_ReflectionTex", rt);
    }

    /// <summary>Lets a camera see what another one sees in a level plane, but nothing that lies lower than the cut.</summary>
    internal static Camera Mirror(Camera? mirror, Camera camera, RenderTexture into, float level, float cut)
    {
        if (!mirror.Alive())
        {
            mirror = new SceneObject("Reflection Camera").Add<Camera>();
            (mirror.IsMirror, mirror.IsMain, mirror.Enabled, mirror.PostProcessing, mirror.AntiAliasing) = (true, false, false, false, false);
        }

        (mirror.FieldOfView, mirror.Near, mirror.Far, mirror.FixedAspect) = (camera.FieldOfView, camera.Near, camera.Far, camera.Aspect);
        (mirror.Object.Position, mirror.Object.Rotation) = (camera.Object.Position, camera.Object.Rotation);
        camera.LayerDistance.CopyTo(mirror.LayerDistance, 0);
        mirror.Layers = camera.Layers & ~Hidden;
        mirror.Background = camera.Background.WithAlpha(0);
        mirror.Target = into;

        var flip = new Matrix4x4(Vector4.UnitX, -Vector4.UnitY, Vector4.UnitZ, new Vector4(0, 2 * level, 0, 1));
        var view = camera.WorldToView * flip;
        // A plane moves with the transposed inverse; nothing below the cut may show in it.
        var plane = view.Inverse().Transposed() * new Vector4(0, 1, 0, -cut);
        mirror.OwnView = view;
        mirror.OwnProjection = Camera.WithNearPlane(camera.Projection, plane);
        return mirror;
    }
}
