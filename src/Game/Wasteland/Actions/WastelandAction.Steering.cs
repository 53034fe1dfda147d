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

    /// <summary>What it could not get nearer to. While the finger rests there, the car does too.</summary>
    Vector2? outOfReach;

    /// <summary>In radians, 0 looks along z.</summary>
    float carHeading;
    float carSpeed, dustTimer;

    /// <summary>Where it has not got away from, and for how many seconds it was sent elsewhere.</summary>
    Vector2 restPos;
    float restTime;

    /// <summary>The side on which it last got past something: 1 is to the right.</summary>
    float detour = 1;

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
        else if (carDragging) (carDragging, outOfReach) = (false, null);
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
        if (instance is not { driving: true } action) return;
        var target = new Vector2(point.X, point.Z);
        if (action.outOfReach is { } there && Vector2.Distance(there, target) < 0.3f) return;
        (action.carTarget, action.hasCarTarget, action.outOfReach) = (target, true, null);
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
                var bearing = FreeBearing(MathF.Atan2(d.X, d.Y), MathF.Min(distance, 0.5f));
                turn = Maths.DeltaAngle(carHeading * Maths.Degrees, bearing * Maths.Degrees) * Maths.Radians;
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
        if (room.Fits(next, carHeading)) carPos = next;
        else if (!SlideAlong(turn, dt))
        {
            carSpeed *= 0.25f;
            if (!hasCarTarget || MathF.Abs(turn) > MathF.PI / 2) return;
            (hasCarTarget, outOfReach) = (false, carTarget);
            restTime += 0.3f;
        }
    }

    /// <summary>The bearing nearest to one at which the way is free for a distance; the same when none leads nearer to its end.</summary>
    float FreeBearing(float bearing, float distance)
    {
        if (IsFree(bearing)) return bearing;
        for (var off = 0.2f; off < 1.5f; off += 0.2f)
        {
            // Nearly across, a short look would take the gap before a wall for a way.
            if (off > 1) distance = 1.2f;
            foreach (var side in (ReadOnlySpan<float>)[detour, -detour])
            {
                if (!IsFree(bearing + side * off)) continue;
                detour = side;
                // As close along the wall as it can, or the car would waver between two bearings.
                var (near, far) = (off - 0.2f, off);
                for (var n = 0; n < 4; n++)
                {
                    var middle = (near + far) / 2;
                    if (IsFree(bearing + side * middle)) far = middle;
                    else near = middle;
                }
                return bearing + side * far;
            }
        }
        return bearing;

        bool IsFree(float b)
        {
            for (var n = 1; n <= 3; n++)
                if (!room.Fits(carPos + n * distance / 3 * Way(b), b)) return false;
            return true;
        }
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

    /// <summary>Gets past something that stands close before the car, first on the side on which it did so last.</summary>
    bool SlideAlong(float turn, float dt)
    {
        foreach (var step in sideSteps)
            foreach (var side in (ReadOnlySpan<float>)[detour, -detour])
            {
                var next = carPos + 0.75f * dt * carSpeed * Way(carHeading + side * step);
                if (!room.Fits(next, carHeading) || MathF.Cos(side * step - turn) < 0.3f && !IsOpenBeside(side, turn)) continue;
                (carPos, detour) = (next, side);
                Turn(side * step * Maths.Clamp01(5 * dt), dt);
                return true;
            }
        return false;
    }

    /// <summary>Whether a few steps to a side lead past something, nearer to the target.</summary>
    bool IsOpenBeside(float side, float turn)
    {
        var (ahead, aside) = (0.3f * Way(carHeading), Way(carHeading + side * MathF.PI / 2));
        var (sin, cos) = MathF.SinCos(turn);
        for (var d = 0.1f; d < 0.65f; d += 0.1f)
        {
            if (!room.Fits(carPos + d * aside, carHeading)) return false;
            if (0.3f * cos + d * side * sin > 0.25f && room.Fits(carPos + d * aside + ahead, carHeading)) return true;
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
