namespace Reedhaven.Engine;

/// <summary>What one pass looks at: the six planes of its frustum, and how far each layer reaches.</summary>
sealed class ViewVolume
{
    public readonly Vector4[] Planes = new Vector4[6];
    public readonly float[] LayerDistance = new float[32];
    public Matrix4x4 ViewProjection;
    public Vector3 Eye, Forward;
    public uint Layers = uint.MaxValue;

    /// <summary>Shows what keeps off the rain instead of what throws shadows.</summary>
    public bool OnlyShelter { get; init; }

    /// <summary>Shows the small things, whose shadows are seen only close to the eye.</summary>
    public bool Fine { get; init; }

    /// <summary>Share of the picture's height that a thing of size 1 fills at distance 1.</summary>
    public float Magnification = 1;

    /// <summary>Of the picture, in pixels.</summary>
    public int Height;

    /// <summary>How much of the world one texel covers wherever a thing stands; 0 where that depends on the distance.</summary>
    public float Texel;

    public void SetPlanes(in Matrix4x4 m)
    {
        ViewProjection = m;
        PlanesOf(m, Planes);
    }

    /// <summary>Takes the planes from a matrix whose depth runs from 1 (near) to 0 (far).</summary>
    public static void PlanesOf(in Matrix4x4 m, Span<Vector4> planes)
    {
        var t = m.Transposed();
        planes[0] = t.W + t.X;
        planes[1] = t.W - t.X;
        planes[2] = t.W + t.Y;
        planes[3] = t.W - t.Y;
        planes[4] = t.W - t.Z;
        planes[5] = t.Z;
    }
}
