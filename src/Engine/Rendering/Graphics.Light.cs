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
        v.Set("_SunTowards", sun is null ? Vector4.UnitY : new Vector4(-sun.Object.Forward, c.IsMirror || !Quality.Shadows ? 0 : sun.ShadowStrength));
        SetDaylight(v, sun is null ? default : Colours.ToLinear(sun.Colour) * sun.Intensity);
        v.Set("_FogColour", Colours.ToLinear(Lighting.FogColour).WithAlpha(Lighting.FogDensity));
        v.Set("_Probe", Lighting.Probe);
        var cube = Lighting.Reflection is { IsDestroyed: false, Kind: TextureKind.Cube } held ? held : null;
        v.Set("_SkyCubeStrength", cube is null ? 0 : Lighting.ReflectionIntensity);
        ShaderGlobals.Set("_SkyCube", cube);

        var count = 0;
        for (var k = 0; k < Light.All.Count; k++)
        {
            var l = Light.All[k];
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

    static void SetDaylight(ValueTable v, Vector4 sun)
    {
        // A wall in full sun at noon receives this much, and shows the colour it was painted with.
        var white = Vector4.One / new Vector4(2.14f, 2.01f, 1.61f, 1);
        sun *= white;
        Vector4 sky = Colours.ToLinear(Lighting.Sky) * white, equator = Colours.ToLinear(Lighting.Equator) * white;
        var above = Lighting.Probe[0].W == 0 ? sky : Colours.ToLinear(Lighting.Probe[0] + Lighting.Probe[1] - Lighting.Probe[6] - Lighting.Probe[8]) * white;
        v.Set("_White", white);
        v.Set("_SunColour", sun);
        v.Set("_AmbientSky", sky);
        v.Set("_AmbientEquator", equator);
        v.Set("_AmbientGround", Colours.ToLinear(Lighting.Ground) * white);
        v.Set("_Bounce", above * 0.38f + sun * 0.05f);

        // Eyes take the colour of the hour for white, up to a point. At night they open, and then see all things blue.
        var full = sun + equator * 0.75f;
        var bright = Colours.Brightness(full);
        var dark = 1 - Maths.Clamp01((bright - 0.08f) / 0.25f);
        var seen = Vector4.Lerp(full, bright * Vector4.Lerp(Vector4.One, new Vector4(0.54f, 1, 1.6f, 1), dark), 0.4f + 0.3f * dark);
        // Lightning is brighter than noon, and dazzles.
        var opened = MathF.Pow(Math.Clamp(bright, 0.5f, 1), -0.4f) * MathF.Min(1, 1.2f / bright);
        // They open for a golden sun too; what it does not reach is blue.
        var gold = Lighting.GoldenSun;
        seen = Vector4.Lerp(seen, bright * new Vector4(1.32f, 0.95f, 0.54f, 1), gold);
        if (gold > 0) opened = Maths.Lerp(opened, 0.92f / bright, gold);
        var gloom = Lighting.Gloom;
        opened *= 1 + 1.3f * gloom * dark;
        var shade = Vector4.Lerp(new Vector4(0.90f, 0.98f, 1.16f, 0.55f), new Vector4(0.74f, 0.98f, 1.42f, 0.9f), MathF.Max(gloom, dark));
        v.Set("_Shade", Vector4.Lerp(shade, new Vector4(0.52f, 0.70f, 1.06f, 0.95f), gold));
        // The moon is as strong as it takes to tell land, trees and mountains apart, and leaves something to be seen in its shade.
        v.Set("_Sunlit", (seen * opened * (1 + 1.2f * dark)).WithAlpha(opened * (1 + 1.6f * dark * (1 - gloom))));
    }

    /// <summary>The sun's view of what the camera sees, up to the distance where shadows end.</summary>
    static void DrawShadows(Camera c)
    {
        var size = Math.Clamp(Quality.ShadowMapSize, 64, Gpu.MaxTextureSize);
        var fresh = shadowMap is null || shadowMap.Width != size;
        var map = Fit(ref shadowMap, size, size, null, true, 1);
        if (fresh)
        {
            CompareDepths(map);
            Clear(map.Framebuffer, size, size, default);
        }
        ShaderInputs.ShadowMap = map.Depth;
        if (!Quality.Shadows || Light.Sun is not { ShadowStrength: > 0 } sun) return;

        var reach = FitToView(c, sun, size);
        var v = ShaderInputs.View;
        v.Set("_ViewProjection", sunView.ViewProjection);
        // From −1..1 to 0..1 across; depth is 0..1 already.
        var half = new Matrix4x4(new Vector4(0.5f, 0, 0, 0), new Vector4(0, 0.5f, 0, 0), Vector4.UnitZ, new Vector4(0.5f, 0.5f, 0, 1));
        v.Set("_ShadowMatrix", half * sunView.ViewProjection);
        v.Set("_ShadowRange", new Vector4(1f / size, reach / size, Quality.ShadowDistance, 1 / MathF.Max(Quality.ShadowDistance * 0.1f, 0.1f)));

        DrawList.Collect(sunView, ShaderPass.Shadow);
        DeviceState.Target(map.Framebuffer, size, size);
        DeviceState.Depth(true, true);
        DeviceState.Blend(null);
        DeviceState.Coverage(false);
        DeviceState.Bias(-2.5f);
        Gpu.Gl.Clear(ClearBufferMask.DepthBufferBit);
        DrawList.DrawSolid(ShaderPass.Shadow, false);
        DeviceState.Bias(0);
    }

    /// <summary>Lays the sun's square view around what the camera can see of the scene; returns its edge in the world.</summary>
    static float FitToView(Camera c, Light sun, int size)
    {
        var towards = -sun.Object.Forward;
        var turn = Rotation.Look(-towards, MathF.Abs(towards.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY);
        var toSun = Matrix4x4.Rotate(Quaternion.Inverse(turn));

        // The frustum between near plane and shadow distance, cut to the heights where anything stands.
        var toEye = c.WorldToView.Inverse();
        float up = MathF.Tan(c.FieldOfView * Maths.Radians / 2), across = up * c.Aspect;
        Span<Vector3> corners = stackalloc Vector3[8];
        for (var i = 0; i < 8; i++)
        {
            var z = i < 4 ? c.Near : MathF.Min(Quality.ShadowDistance, c.Far);
            corners[i] = toEye.Point(new Vector3((i & 1) == 0 ? -across * z : across * z, (i & 2) == 0 ? -up * z : up * z, z));
        }
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        var (lowest, highest) = DrawList.Heights;
        for (var a = 0; a < 8; a++)
            for (var b = a; b < 8; b++)
            {
                // Corners themselves, and edges, which join corners that differ in one bit.
                if (a != b && !int.IsPow2(a ^ b)) continue;
                var (from, to) = corners[a].Y <= corners[b].Y ? (corners[a], corners[b]) : (corners[b], corners[a]);
                if (to.Y < lowest || from.Y > highest) continue;
                var rise = to.Y - from.Y;
                Include(rise <= 0 ? from : Vector3.Lerp(from, to, Maths.Clamp01((lowest - from.Y) / rise)));
                Include(rise <= 0 ? to : Vector3.Lerp(from, to, Maths.Clamp01((highest - from.Y) / rise)));
            }
        if (min.X > max.X) Include(toEye.Translation);

        void Include(Vector3 p)
        {
            var q = toSun.Point(p);
            (min, max) = (Vector3.Min(min, q), Vector3.Max(max, q));
        }

        // Sizes in steps and places in whole texels, or the edges of shadows crawl while the camera moves.
        var radius = MathF.Max(MathF.Max(max.X - min.X, max.Y - min.Y) / 2, 0.5f);
        radius = MathF.Pow(2, MathF.Ceiling(MathF.Log2(radius * 1.02f) * 4) / 4);
        var texel = 2 * radius / size;
        var x = MathF.Floor((min.X + max.X) / 2 / texel) * texel;
        var y = MathF.Floor((min.Y + max.Y) / 2 / texel) * texel;

        // Things towards the sun throw their shadows in from outside.
        const float Outside = 60;
        float near = min.Z - Outside, depth = max.Z - near + 1;
        var flat = new Matrix4x4(
            new Vector4(1 / radius, 0, 0, 0), new Vector4(0, 1 / radius, 0, 0), new Vector4(0, 0, -1 / depth, 0),
            new Vector4(-x / radius, -y / radius, 1 + near / depth, 1));
        sunView.SetPlanes(flat * toSun);
        ShaderInputs.View.Set("_View", toSun);
        sunView.Eye = toEye.Translation;
        sunView.Forward = -towards;
        sunView.Layers = c.Layers;
        sunView.Magnification = 0.5f / up;
        sunView.Height = c.PixelHeight;
        c.LayerDistance.CopyTo(sunView.LayerDistance, 0);
        return 2 * radius;
    }
}
