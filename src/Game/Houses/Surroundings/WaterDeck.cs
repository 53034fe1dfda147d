namespace Reedhaven;

/// <summary>Something that stands over the water and that boats keep clear of: a circle, within which a deck also knows its outline.</summary>
/// <param name="along">Direction of the deck's length, zero for a mere circle.</param>
/// <param name="half">Half its length and half its depth.</param>
public readonly record struct WaterDeck(Vector3 at, float radius, Vector2 along = default, Vector2 half = default)
{
    public static implicit operator WaterDeck((Vector3 at, float radius) circle) => new(circle.at, circle.radius);

    /// <summary>A deck in a frame, its middle z away and as large as given.</summary>
    public static WaterDeck In(in Matrix4x4 T, float z, float radius, float length, float depth)
    {
        var x = T.Vector(Vector3.UnitX);
        return new WaterDeck(T.Point(new Vector3(0, 0, z)), radius, Maths.Normalise(new Vector2(x.X, x.Z)), new Vector2(length, depth) / 2);
    }

    /// <summary>How far a point lies outside of the outline, 0 within it.</summary>
    public float Distance(Vector2 p)
    {
        var off = p - new Vector2(at.X, at.Z);
        if (along == default) return MathF.Max(0, off.Length() - radius);
        var within = new Vector2(MathF.Abs(Vector2.Dot(off, along)), MathF.Abs(off.X * along.Y - off.Y * along.X));
        return Vector2.Max(within - half, Vector2.Zero).Length();
    }
}
