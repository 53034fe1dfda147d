using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

static partial class Graphics
{
    /// <summary>How far from the eye small things throw shadows.</summary>
    const float FineDistance = 9;

    static readonly ViewVolume sunView = new(), fineSunView = new() { Fine = true };
    static GpuTarget? shadowMap, fineShadowMap;

    /// <summary>The sun's view of what the camera sees, up to the distance where shadows end, and a finer one of what is small and near.</summary>
    static void DrawShadows(Camera c)
    {
        var size = Math.Clamp(Quality.ShadowMapSize, 64, Gpu.MaxTextureSize);
        ShaderInputs.ShadowMap = Map(ref shadowMap, size).Depth;
        ShaderInputs.FineShadowMap = Map(ref fineShadowMap, Quality.FineShadows ? size : 1).Depth;
        ShaderInputs.View.Set("_FineShadowRange", default(Vector4));
        if (!Quality.Shadows || Light.Sun is not { ShadowStrength: > 0 } sun) return;

        DrawFromSun(shadowMap!, sunView, FitToView(c, sun, size), Quality.ShadowDistance, 0.1f, "_ShadowMatrix", "_ShadowRange");
        // From high above nothing is near.
        var above = c.WorldToView.Inverse().Translation.Y - DrawList.Heights.Highest;
        if (Quality.FineShadows && above < FineDistance) DrawFromSun(fineShadowMap!, fineSunView, FitToNear(c, sun, size), FineDistance, 0.3f, "_FineShadowMatrix", "_FineShadowRange");
    }

    static GpuTarget Map(ref GpuTarget? held, int size)
    {
        var fresh = held is null || held.Width != size;
        var map = Fit(ref held, size, size, null, true, 1);
        if (!fresh) return map;
        CompareDepths(map);
        Clear(map.Framebuffer, size, size, default);
        return map;
    }

    /// <param name="width">Of the view, in the world.</param>
    /// <param name="rim">The share of the distance in which shadows fade.</param>
    static void DrawFromSun(GpuTarget map, ViewVolume from, float width, float distance, float rim, string matrix, string range)
    {
        var v = ShaderInputs.View;
        v.Set("_ViewProjection", from.ViewProjection);
        // From −1..1 to 0..1 across; depth is 0..1 already.
        var half = new Matrix4x4(new Vector4(0.5f, 0, 0, 0), new Vector4(0, 0.5f, 0, 0), Vector4.UnitZ, new Vector4(0.5f, 0.5f, 0, 1));
        v.Set(matrix, half * from.ViewProjection);
        v.Set(range, new Vector4(1f / map.Width, width / map.Width, distance, 1 / MathF.Max(distance * rim, 0.1f)));

        DrawList.Collect(from, ShaderPass.Shadow);
        DeviceState.Target(map.Framebuffer, map.Width, map.Height);
        DeviceState.Depth(test: true, write: true);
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
        var toSun = ToSun(sun);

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

        // In steps, or the edges of shadows would crawl while the camera moves.
        var radius = MathF.Max(MathF.Max(max.X - min.X, max.Y - min.Y) / 2, 0.5f);
        radius = MathF.Pow(2, MathF.Ceiling(MathF.Log2(radius * 1.02f) * 4) / 4);
        return Lay(sunView, c, toSun, (min + max) / 2, radius, min.Z, max.Z, size);
    }

    /// <summary>Lays the fine view around all that is near and in the picture. However the camera turns, it stays as large.</summary>
    static float FitToNear(Camera c, Light sun, int size)
    {
        var up = MathF.Tan(c.FieldOfView * Maths.Radians / 2);
        // The smallest ball around a cone with a round end
        var angle = MathF.Atan(up * MathF.Sqrt(1 + c.Aspect * c.Aspect));
        var (sin, cos) = MathF.SinCos(angle);
        var (middle, radius) = angle < MathF.PI / 4 ? (0.5f / cos, 0.5f / cos) : (cos, sin);
        var toSun = ToSun(sun);
        var centre = toSun.Point(c.WorldToView.Inverse().Point(new Vector3(0, 0, middle * FineDistance)));
        radius *= 1.02f * FineDistance;
        return Lay(fineSunView, c, toSun, centre, radius, centre.Z - radius, centre.Z + radius, size);
    }

    static Matrix4x4 ToSun(Light sun)
    {
        var forward = sun.Object.Forward;
        return Matrix4x4.Rotate(Quaternion.Inverse(Rotation.Look(forward, MathF.Abs(forward.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY)));
    }

    /// <summary>Lays a square view from the sun around a place, which moves in whole texels; returns its edge in the world.</summary>
    static float Lay(ViewVolume view, Camera c, in Matrix4x4 toSun, Vector3 centre, float radius, float nearest, float farthest, int size)
    {
        var texel = view.Texel = 2 * radius / size;
        var x = MathF.Floor(centre.X / texel) * texel;
        var y = MathF.Floor(centre.Y / texel) * texel;

        // Things towards the sun throw their shadows in from outside.
        const float Outside = 60;
        float near = nearest - Outside, depth = farthest - near + 1;
        var flat = new Matrix4x4(
            new Vector4(1 / radius, 0, 0, 0), new Vector4(0, 1 / radius, 0, 0), new Vector4(0, 0, -1 / depth, 0),
            new Vector4(-x / radius, -y / radius, 1 + near / depth, 1));
        view.SetPlanes(flat * toSun);
        ShaderInputs.View.Set("_View", toSun);
        view.Eye = c.WorldToView.Inverse().Translation;
        view.Forward = Light.Sun!.Object.Forward;
        view.Layers = c.Layers;
        view.Magnification = 0.5f / MathF.Tan(c.FieldOfView * Maths.Radians / 2);
        view.Height = c.PixelHeight;
        c.LayerDistance.CopyTo(view.LayerDistance, 0);
        return 2 * radius;
    }
}
