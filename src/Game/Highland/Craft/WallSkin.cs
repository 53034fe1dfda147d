namespace Reedhaven;

/// <summary>
/// A block whose four walls lean inwards as they rise, and the places on them. Face 0 looks along +z, 1 along +x, 2 along −z and 3 along −x.
/// Along a face x runs from its middle, and y is the height in the frame of the building.
/// </summary>
/// <param name="w">Width of the foot along x.</param>
/// <param name="d">Depth of the foot along z.</param>
/// <param name="taper">The share by which the block is smaller at its top.</param>
public readonly record struct WallSkin(Matrix4x4 F, float cx, float cz, float w, float d, float y0, float h, float taper)
{
    public float h { get; init; } = h > 0 ? h : throw new ArgumentOutOfRangeException(nameof(h), h, "A wall needs a height");

    public float Top => y0 + h;
    public float Span(int face) => face % 2 == 0 ? w : d;

    /// <summary>How far a face stands from the middle of the block at its foot.</summary>
    public float Half0(int face) => (face % 2 == 0 ? d : w) / 2;

    /// <summary>The same at a height.</summary>
    public float Surf(int face, float y) => Half0(face) * (1 - taper * Maths.Clamp01((y - y0) / h));

    /// <summary>How far a face leans back, in degrees: never above 0.</summary>
    public float Tilt(int face) => -MathF.Atan(Half0(face) * taper / h) / Maths.Radians;

    /// <summary>Stands upright in the middle of the block and looks out through the face.</summary>
    public Matrix4x4 Face(int face) => F * Geo.Frame(cx, 0, cz, face * MathF.PI / 2);

    /// <summary>A place on the leaning wall: y runs up the slope, z out of it.</summary>
    public Matrix4x4 At(int face, float x, float y, float proud) =>
        Face(face) * Geo.Mat(x, y, Surf(face, y) + proud, 1, 1, 1, 0, Tilt(face) * Maths.Radians);

    /// <summary>Lays a box on the leaning wall, out of which it stands by proud.</summary>
    public void Piece(GeoBuilder g, int face, float x, float y, float sw, float sh, float proud, Color c) =>
        g.Box(Face(face) * Geo.Mat(x, y, Surf(face, y) + proud / 2, sw, sh, proud, 0, Tilt(face) * Maths.Radians), c);
}
