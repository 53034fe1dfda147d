using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

static partial class Graphics
{
    const int NearLights = 16;

    static readonly ViewVolume sunView = new();
    static readonly Vector4[] places = new Vector4[NearLights], colours = new Vector4[NearLights], aims = new Vector4[NearLights];
    static readonly float[] distances = new float[NearLights];
    static GpuTarget? shadowMap;

    static void SetLight(Camera c, Vector3 eye)
    {
        var v = ShaderInputs.View;
        var sun = Light.Sun;
        v.Set("_SunTowards", sun is null ? Vector4.UnitY : new Vector4(-sun.Object.Forward, c.IsMirror ? 0 : sun.ShadowStrength));
        v.Set("_SunColour", sun is null ? default : Colours.ToLinear(sun.Colour) * sun.Intensity);
        v.Set("_AmbientSky", Colours.ToLinear(Lighting.Sky));
        v.Set("_AmbientEquator", Colours.ToLinear(Lighting.Equator));
        v.Set("_AmbientGround", Colours.ToLinear(Lighting.Ground));
        v.Set("_FogColour", Colours.ToLinear(Lighting.FogColour).WithAlpha(Lighting.FogDensity));
        v.Set("_Probe", Lighting.Probe);

        var count = 0;
        foreach (var l in Light.All)
        {
            if (l.Kind == LightKind.Sun || l.Intensity <= 0) continue;
            var at = l.Object.Position;
            var distance = Vector3.Distance(at, eye) - l.Range;
            // The nearest ones, sorted in as they come.
            if (count == NearLights && distance >= distances[count - 1]) continue;
            if (count < NearLights) count++;
            var i = count - 1;
            for (; i > 0 && distances[i - 1] > distance; i--)
                (distances[i], places[i], colours[i], aims[i]) = (distances[i - 1], places[i - 1], colours[i - 1], aims[i - 1]);
            var spot = l.Kind == LightKind.Spot;
            var edge = MathF.Cos(l.SpotAngle / 2 * Maths.Radians);
            distances[i] = distance;
            places[i] = new Vector4(at, 1 / MathF.Max(l.Range, 0.01f));
            colours[i] = (Colours.ToLinear(l.Colour) * l.Intensity).WithAlpha(spot ? edge : -1);
            aims[i] = new Vector4(l.Object.Forward, 1 / MathF.Max(1 - edge, 0.001f));
        }
        v.Set("_LightPlace", places);
        v.Set("_LightColour", colours);
        v.Set("_LightAim", aims);
        v.Set("_LightCount", count);
    }

    /// <summary>The sun's view of what the camera sees, up to the distance where shadows end.</summary>
    static void DrawShadows(Camera c)
    {
        var size = Math.Clamp(Quality.ShadowMapSize, 64, Gpu.MaxTextureSize);
        var fresh = shadowMap is null || shadowMap.Width != size;
        var map = Fit(ref shadowMap, size, size, null, true, 1);
        if (fresh)
        {
            Gpu.Gl.TextureParameter(map.Depth, TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
            Gpu.Gl.TextureParameter(map.Depth, TextureParameterName.TextureCompareFunc, (int)DepthFunction.Gequal);
        }
        ShaderInputs.ShadowMap = map.Depth;
        if (Light.Sun is not { ShadowStrength: > 0 } sun) return;

        var reach = FitToView(c, sun, size);
        var v = ShaderInputs.View;
        v.Set("_ViewProjection", sunView.ViewProjection);
        // From −1..1 to 0..1 across; depth is 0..1 already.
        var half = new Matrix4x4(new Vector4(0.5f, 0, 0, 0), new Vector4(0, 0.5f, 0, 0), Vector4.UnitZ, new Vector4(0.5f, 0.5f, 0, 1));
        v.Set("_ShadowMatrix", half * sunView.ViewProjection);
        v.Set("_ShadowRange", new Vector4(1f / size, reach / size, Quality.ShadowDistance, 1 / MathF.Max(Quality.ShadowDistance * 0.1f, 0.1f)));

        DrawList.Collect(sunView, ShaderPass.Shadow);
        Gpu.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, map.Framebuffer);
        Gpu.Gl.Viewport(0, 0, (uint)size, (uint)size);
        DeviceState.Depth(true, true);
        DeviceState.Blend(null);
        DeviceState.Coverage(false);
        DeviceState.Bias(-1.5f);
        Gpu.Gl.Clear(ClearBufferMask.DepthBufferBit);
        DrawList.DrawSolid(ShaderPass.Shadow, false);
        DeviceState.Bias(0);
    }

    /// <summary>Lays the sun's square view around the visible part of the frustum; returns its edge in the world.</summary>
    static float FitToView(Camera c, Light sun, int size)
    {
        var towards = -sun.Object.Forward;
        var toEye = c.WorldToView.Inverse();
        float up = MathF.Tan(c.FieldOfView * Maths.Radians / 2), across = up * c.Aspect;
        float far = MathF.Min(Quality.ShadowDistance, c.Far);

        // The smallest ball around near and far corners does not change its size when the camera turns.
        var wide = up * up + across * across;
        var middle = MathF.Min(far, (far + c.Near) * (1 + wide) / 2);
        var radius = MathF.Sqrt((far - middle) * (far - middle) + far * far * wide);
        var centre = toEye.Point(new Vector3(0, 0, middle));

        var turn = Rotation.Look(-towards, MathF.Abs(towards.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY);
        var toSun = Matrix4x4.Rotate(Quaternion.Inverse(turn));
        var at = toSun.Point(centre);
        // Whole texels only, or the edges of shadows crawl while the camera moves.
        var texel = 2 * radius / size;
        at.X = MathF.Floor(at.X / texel) * texel;
        at.Y = MathF.Floor(at.Y / texel) * texel;

        const float Above = 60;
        float near = at.Z - radius - Above, depth = 2 * radius + Above;
        var flat = new Matrix4x4(
            new Vector4(1 / radius, 0, 0, 0), new Vector4(0, 1 / radius, 0, 0), new Vector4(0, 0, -1 / depth, 0),
            new Vector4(-at.X / radius, -at.Y / radius, 1 + near / depth, 1));
        sunView.SetPlanes(flat * toSun);
        sunView.Eye = c.Object.Position;
        sunView.Forward = -towards;
        sunView.Layers = c.Layers;
        c.LayerDistance.CopyTo(sunView.LayerDistance, 0);
        return 2 * radius;
    }
}
