using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

static partial class Graphics
{
    const int HeightsSize = 2048;

    /// <summary>Nothing that keeps off the rain stands lower or higher.</summary>
    const float Lowest = -2, Highest = 62;

    static readonly ViewVolume above = new() { OnlyShelter = true };
    static GpuTarget? heights;
    static Vector4? heightsWanted;

    /// <summary>
    /// Draws a map, once in the next frame, of how high all that stands still reaches. Shaders read from it what lies under the
    /// open sky: <c>_Heights</c> compares depths, which run from 0 at −2 to 1 at 62, and <c>_HeightsArea</c> says where it lies.
    /// </summary>
    /// <param name="area">The corner with the smallest x and z, and the one with the greatest.</param>
    public static void DrawHeights(Vector4 area) => heightsWanted = area;

    static void DrawHeights()
    {
        if (heights is null || heightsWanted is not null)
        {
            var size = Math.Min(heightsWanted is null ? 1 : HeightsSize, Gpu.MaxTextureSize);
            var fresh = heights?.Width != size;
            Fit(ref heights, size, size, null, true, 1);
            if (fresh) CompareDepths(heights!);
            Clear(heights!.Framebuffer, size, size, default);
        }
        ShaderInputs.Heights = heights!.Depth;
        if (heightsWanted is not { } area) return;
        heightsWanted = null;

        float width = area.Z - area.X, depth = area.W - area.Y;
        // Seen from above with x to the right and z up the picture; what is higher is nearer.
        above.SetPlanes(new Matrix4x4(
            new Vector4(2 / width, 0, 0, 0), new Vector4(0, 0, 1 / (Highest - Lowest), 0), new Vector4(0, 2 / depth, 0, 0),
            new Vector4(-(area.X + area.Z) / width, -(area.Y + area.W) / depth, -Lowest / (Highest - Lowest), 1)));
        above.Eye = new Vector3((area.X + area.Z) / 2, Highest, (area.Y + area.W) / 2);
        above.Forward = -Vector3.UnitY;
        ShaderInputs.View.Set("_ViewProjection", above.ViewProjection);
        ShaderInputs.View.Set("_Eye", new Vector4(above.Eye, 1));
        DrawList.Collect(above, ShaderPass.Shadow);
        DeviceState.Target(heights.Framebuffer, heights.Width, heights.Height);
        DeviceState.Depth(test: true, write: true);
        DeviceState.Blend(null);
        DeviceState.Coverage(false);
        DeviceState.Bias(0);
        DrawList.DrawSolid(ShaderPass.Shadow, false);
        ShaderGlobals.Set("_HeightsArea", new Vector4(area.X, area.Y, 1 / width, 1 / depth));
    }

    static void CompareDepths(GpuTarget map)
    {
        Gpu.Gl.TextureParameter(map.Depth, TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
        Gpu.Gl.TextureParameter(map.Depth, TextureParameterName.TextureCompareFunc, (int)DepthFunction.Gequal);
    }
}
