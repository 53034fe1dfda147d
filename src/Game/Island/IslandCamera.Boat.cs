namespace Reedhaven;

// Riding in a boat that goes its own way.
public sealed partial class IslandCamera
{
    SceneObject? ride;

    /// <summary>The view is still on its way back from a boat or a walk.</summary>
    bool returning;

    float rideYaw, rideHeight;
    double lastTurn;

    /// <summary>How near the lens could see before the ride; 0 without one.</summary>
    float nearBefore;

    public bool Riding => ride is not null;

    static BoatSeat Seat => Island.Kind.BoatSeat;

    /// <summary>Sits down in a boat that goes its own way.</summary>
    public void RideBoat(SceneObject? boat)
    {
        if (!boat.Alive()) return;
        if (nearBefore == 0) nearBefore = lens.Near;
        lens.Near = MathF.Min(nearBefore, Seat.Near);
        ride = boat;
        rideYaw = 0;
        returning = false;
        rideHeight = Seat.Eye;
    }

    public void ExitBoatRide()
    {
        if (!Riding) return;
        if (nearBefore > 0 && lens.Alive()) lens.Near = nearBefore;
        nearBefore = 0;
        ride = null;
        returning = true;
    }

    void TurnInBoat(float dx)
    {
        if (dx == 0) return;
        rideYaw = Maths.Clamp(rideYaw + dx * 95 / App.ScreenWidth, -42, 42);
        lastTurn = Clock.UnscaledTime;
    }

    /// <summary>Replaces the orbit view by the view from the boat, or blends back to it.</summary>
    void ApplyBoatView(Vector3 previousEye, Quaternion previousRotation, float dt)
    {
        if (Riding && (!ride.Alive() || !Looking || Indoors)) ExitBoatRide();
        if (!Riding && !returning) return;
        Vector3 goal = Object.Position;
        var turn = Object.Rotation;
        if (ride is not null)
        {
            var right = ride.Right;
            var h = Maths.Normalise(new Vector3(right.X, 0, right.Z));
            goal = ride.Position + Seat.Along * h + Seat.Across * ride.Forward;
            var wanted = UnderDeck(goal) || UnderDeck(goal + 0.48f * h) ? 0.12f : Seat.Eye;
            rideHeight = Maths.MoveTowards(rideHeight, wanted, dt);
            goal.Y = rideHeight;
            if (Clock.UnscaledTime - lastTurn > 0.12) rideYaw *= MathF.Exp(-3.5f * dt);
            turn = Rotation.Euler(0, rideYaw, 0) * Rotation.Look(h + new Vector3(0, Seat.Look, 0));
        }
        var k = 1 - MathF.Exp(-6 * dt);
        Object.Position = Vector3.Lerp(previousEye, goal, Maths.Clamp01(k));
        Object.Rotation = Rotation.Slerp(previousRotation, turn, k);
        if (returning && Vector3.Distance(Object.Position, goal) < 0.01f && Rotation.Angle(Object.Rotation, turn) < 0.1f) returning = false;
    }

    bool UnderDeck(Vector3 p)
    {
        if (Land?.World is not { } w) return false;
        int i = Grid.Cell(p.X), j = Grid.Cell(p.Z);
        return w.Inside(i, j) && w.G(i, j) == Ground.Water && w.F(i, j) == Feature.Path;
    }
}
