namespace Reedhaven;

/// <summary>Where the hand points: a point of the screen in pixels from the bottom left, and what lies behind it.</summary>
public readonly record struct LabPointer(BuildLab Lab, Camera Camera, Vector2 Screen, bool Shift)
{
    public Ray Ray => Camera.RayThrough(Screen);

    /// <summary>The ground, never below that of painted land.</summary>
    public Vector2? Ground => Lab.Pick(Camera, Screen);

    /// <summary>A painted building is seen there, before the ground and all that is built by hand.</summary>
    public bool OnTown => Lab.Brush?.BuildingAt(Screen) is var (_, away) && !(Lab.Distance(Ray) < away + 0.1f);

    /// <summary>Degrees by which something at a point looks at whoever places it, in quarter turns.</summary>
    public float Facing(Vector2 q)
    {
        var eye = Camera.Object.Position;
        return LabHouses.QuarterTurn(eye.X - q.X, eye.Z - q.Y);
    }

    /// <summary>The height at which it points on an upright plane through a point, facing the eye.</summary>
    public float? HeightAt(Vector3 through)
    {
        var towards = Camera.Object.Forward with { Y = 0 };
        if (towards.LengthSquared() < 0.0001f) towards = Vector3.UnitZ;
        return Ray.Hit(through, Vector3.Normalize(towards)) is { } t ? Ray.At(t).Y : null;
    }
}
