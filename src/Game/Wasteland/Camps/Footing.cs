namespace Reedhaven;

/// <summary>The ground that a placed piece covers.</summary>
/// <param name="Along">The direction of its longer side.</param>
/// <param name="Half">Half its length and half its width.</param>
public readonly record struct Footing(Vector2 At, Vector2 Along, Vector2 Half)
{
    /// <param name="size">Of the piece when it is not scaled.</param>
    public static Footing Of(SceneObject piece, Vector2 at, Vector3 size)
    {
        var half = size * piece.WorldScale / 2;
        var along = half.X > half.Z ? piece.Right : piece.Forward;
        return new(at, new Vector2(along.X, along.Z), new Vector2(MathF.Max(half.X, half.Z), MathF.Min(half.X, half.Z)));
    }

    /// <summary>How far a point is from it; 0 on it.</summary>
    public float To(Vector3 p)
    {
        var off = new Vector2(p.X, p.Z) - At;
        var beyond = Vector2.Abs(new Vector2(Vector2.Dot(off, Along), off.X * Along.Y - off.Y * Along.X)) - Half;
        return Vector2.Max(beyond, Vector2.Zero).Length();
    }

    /// <summary>Moves a point that is too near away over the nearer side.</summary>
    public Vector3 Clear(Vector3 p, float room)
    {
        var across = new Vector2(Along.Y, -Along.X);
        var off = new Vector2(p.X, p.Z) - At;
        var (x, y, reach) = (Vector2.Dot(off, Along), Vector2.Dot(off, across), Half + new Vector2(room));
        if (reach.X - MathF.Abs(x) < reach.Y - MathF.Abs(y)) x = MathF.CopySign(reach.X, x);
        else y = MathF.CopySign(reach.Y, y);
        var at = At + x * Along + y * across;
        return new Vector3(at.X, p.Y, at.Y);
    }
}
