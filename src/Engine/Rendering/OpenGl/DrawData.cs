using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

/// <summary>One entry of the shaders' <c>Draws</c>.</summary>
[StructLayout(LayoutKind.Sequential)]
struct DrawData
{
    public Matrix4x4 Model;

    /// <summary>_Fade, _Anim.x, _Anim.z, 1 when shadows fall on it.</summary>
    public Vector4 FadeAnim;
    public Vector4 Colour;
    public Vector4 Recolour;

    /// <summary>Where the long overrides and the bones begin in <c>Arrays</c>.</summary>
    public uint Overrides, Bones, BoneCount;
    public uint OverridesLength;
}

/// <summary>One command of an indirect draw, as the device reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
record struct DrawCommand(uint Count, uint Instances, uint FirstIndex, int BaseVertex, uint BaseInstance);
