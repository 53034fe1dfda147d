namespace Reedhaven;

/// <summary>What a tap meets on its way.</summary>
static class Sight
{
    /// <summary>How far along a ray it meets a box that lies in a frame of its own.</summary>
    public static float? Distance(in Ray ray, in Matrix4x4 frame, in Matrix4x4 inverse, in Bounds box)
    {
        var own = new Ray(inverse.Point(ray.Origin), Maths.Normalise(inverse.Vector(ray.Direction)));
        return box.Hit(own) is { } d ? Vector3.Dot(frame.Point(own.At(d)) - ray.Origin, ray.Direction) : null;
    }

    /// <summary>Whether a house stands nearer than a thing, with its body a little smaller than the house by these shares of its size.</summary>
    public static bool Blocked(Island island, in Ray ray, float before, Vector3 body)
    {
        foreach (var house in island.Placed)
        {
            if (house.type != Houses.PlacedType.House) continue;
            var walls = new Bounds(new Vector3(0, body.Y * house.size.Y, 0), body * house.size);
            if (Distance(ray, house.frame, house.frame.Inverse(), walls) < before) return true;
        }
        return false;
    }
}
