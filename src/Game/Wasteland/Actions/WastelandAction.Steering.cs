namespace Reedhaven;

// How the car finds its way to where the player points
public sealed partial class WastelandAction
{
    /// <summary>Turns that are tried to get past a wall, in radians.</summary>
    static readonly float[] sideSteps = [0.56f, 1.12f, 1.55f];

    /// <summary>Half of the way between the axles, and half of the track.</summary>
    const float Axle = 0.22f, Track = 0.13f;

    CarRoom room = new();

    /// <summary>In the world, x and z.</summary>
    Vector2 carPos, carTarget;

    /// <summary>In radians, 0 looks along z.</summary>
    float carHeading;
    float carSpeed, dustTimer;

    /// <summary>The side on which it is getting past something, and for how long it stays with that.</summary>
    int detour;
    float detourLeft;

    /// <summary>The press that steers began on the world.</summary>
    bool hasCarTarget, carDragging;

    /// <summary>Ahead on the map, for a heading in radians.</summary>
    public static Vector2 Way(float heading)
    {
        var (sin, cos) = MathF.SinCos(heading);
        return new Vector2(sin, cos);
    }

    /// <summary>Along z if the road is free that way, else where there is most room ahead.</summary>
    float OpenWay(Vector2 from)
    {
        var (best, longest) = (0f, 0f);
        for (var n = 0; n < 8 && longest < 3.2f; n++)
        {
            var heading = n * MathF.PI / 4;
            var d = 0f;
            while (d < 3.2f && room.Fits(from + d * Way(heading), heading)) d += 0.2f;
            if (d > longest) (best, longest) = (heading, d);
        }
        return best;
    }

    void Listen(Camera camera)
    {
        var touches = Toolbar.WorldTouches(out var touch, out _);
        if (touches == 1)
        {
            carDragging = true;
            SetCarTarget(camera, touch!.Position);
        }
        else if (touches == 0 && Input.Mouse is { } mouse && mouse.Held(MouseButton.Left))
        {
            carDragging |= mouse.Pressed(MouseButton.Left) && !Toolbar.MousePressOverUI(mouse.Position.X, mouse.Position.Y);
            if (carDragging) SetCarTarget(camera, mouse.Position);
        }
        else carDragging = false;
    }

    /// <summary>Sends the car to the ground under a point of the screen.</summary>
    void SetCarTarget(Camera camera, Vector2 screen)
    {
        if (camera.Object.Get<IslandCamera>() is null) return;
        var p = Scene.First<Brush>()?.Pick(screen);
        if (p is null)
        {
            var ray = camera.RayThrough(screen);
            if (MathF.Abs(ray.Direction.Y) <= 0.01f || ray.Hit(carRoot!.Position, Vector3.UnitY) is not { } distance || distance is <= 0.2f or >= 90) return;
            p = ray.At(distance);
        }
        SteerTo(p.Value);
    }

    /// <summary>Sends the car towards a point.</summary>
    public static void SteerTo(Vector3 point)
    {
        if (instance is { driving: true } action) (action.carTarget, action.hasCarTarget) = (new Vector2(point.X, point.Z), true);
    }

    void Move(float dt)
    {
        var (wanted, turn) = (0f, 0f);
        if (hasCarTarget)
        {
            var d = carTarget - carPos;
            var distance = d.Length();
            if (distance <= 0.3f) hasCarTarget = false;
            else
            {
                turn = Maths.DeltaAngle(carHeading * Maths.Degrees, MathF.Atan2(d.X, d.Y) * Maths.Degrees) * Maths.Radians;
                var turns = Turn(turn * (1 - MathF.Exp(-dt * (6.2f + 4.8f * MathF.Min(1, MathF.Abs(turn) / MathF.PI)))), dt);
                // Where the street is too narrow to turn round, it goes back until there is room.
                if (!turns && MathF.Abs(turn) > MathF.PI / 3 && carPos - 0.7f * dt * Way(carHeading) is var back && room.Fits(back, carHeading))
                {
                    (carPos, carSpeed) = (back, 0.2f);
                    return;
                }
                wanted = (0.25f + 0.75f * Maths.Clamp01(MathF.Cos(0.7f * turn))) * (0.8f + 1.65f * MathF.Min(1, distance / 2.5f));
            }
        }
        carSpeed += (wanted - carSpeed) * (1 - MathF.Exp(-5 * dt));

        var next = carPos + dt * carSpeed * Way(carHeading);
        detourLeft -= dt;
        if (room.Fits(next, carHeading)) carPos = next;
        else if (!SlideAlong(detourLeft > 0 ? detour : turn < 0 ? -1 : 1, dt)) (hasCarTarget, carSpeed) = (false, 0.25f * carSpeed);
    }

    /// <summary>Turns the car; where its ends would touch a wall, it moves away from that, and turns no faster than it can.</summary>
    bool Turn(float by, float dt)
    {
        for (var n = 0; n < 6; n++, by /= 2)
        {
            var at = carPos;
            if (!room.Settle(ref at, carHeading + by) || Vector2.Distance(at, carPos) > 2.4f * dt) continue;
            (carPos, carHeading) = (at, carHeading + by);
            return true;
        }
        return false;
    }

    /// <summary>Gets past a wall or a bank, first on the side to which the car turns anyway.</summary>
    bool SlideAlong(int side, float dt)
    {
        foreach (var step in sideSteps)
            for (var n = 0; n < 2; n++, side = -side)
            {
                var next = carPos + 0.75f * dt * carSpeed * Way(carHeading + side * step);
                if (!room.Fits(next, carHeading)) continue;
                (carPos, detour, detourLeft) = (next, side, 0.8f);
                Turn(side * step * Maths.Clamp01(5 * dt), dt);
                return true;
            }
        return false;
    }

    /// <summary>Stands on all four wheels.</summary>
    void Pose(float dt)
    {
        Vector2 f = Way(carHeading), r = new(f.Y, -f.X);
        float front = GroundY(carPos + Axle * f), rear = GroundY(carPos - Axle * f), right = GroundY(carPos + Track * r), left = GroundY(carPos - Track * r);
        var y = MathF.Max(GroundY(carPos), (front + rear) / 2);
        var turn = Rotation.Euler(Lean(rear - front, 2 * Axle), carHeading * Maths.Degrees, Lean(right - left, 2 * Track));
        // Kerbs and seams of the road are taken softly.
        carRoot!.Position = new Vector3(carPos.X, y, carPos.Y);
        carRoot.Rotation = dt == 0 ? turn : Rotation.Slerp(carRoot.Rotation, turn, 1 - MathF.Exp(-18 * dt));

        static float Lean(float rise, float along) => Maths.Clamp(MathF.Atan2(rise, along) * Maths.Degrees, -40, 40);
    }
}
