namespace Reedhaven;

// How the boat finds its way to where the player points.
public sealed partial class BoatPilot
{
    /// <summary>From its middle to just behind the bow.</summary>
    const float Bow = 0.4f;

    /// <summary>Turns that are tried to get past an obstacle, in radians.</summary>
    static readonly float[] bankTurns = [0.48f, 0.95f, 1.42f];

    /// <summary>In the world, x and z.</summary>
    Vector2 pos;
    Vector2? target;

    /// <summary>In radians, 0 looks along z.</summary>
    float heading;
    float speed, boost, sway, wake;

    /// <summary>The press that steers began on the world.</summary>
    bool dragging;

    static Vector2 Way(float heading)
    {
        var (sin, cos) = MathF.SinCos(heading);
        return new Vector2(sin, cos);
    }

    static float Bearing(Vector2 way) => way.LengthSquared() > 0.01f ? MathF.Atan2(way.X, way.Y) : 0;

    /// <summary>Whether the boat floats freely at a point.</summary>
    bool Navigable(Vector2 p)
    {
        if (Island.Snowland && traffic is not null) return traffic.LakeRoom(p.X, p.Y, 0.43f);
        var (i, j) = (Grid.Cell(p.X), Grid.Cell(p.Y));
        return island!.World.Inside(i, j) && island.World.G(i, j) == Ground.Water && island.Terrain.LandDistanceAt(p.X, p.Y) > 0.2f && traffic?.Closed(p) != true;
    }

    /// <summary>Whether there is room for the whole boat.</summary>
    bool Fits(Vector2 p, float heading)
    {
        if (!Navigable(p)) return false;
        if (Island.Snowland) return true;
        var bow = p + Bow * Way(heading);
        return island!.Terrain.HeightAt(bow.X, bow.Y) < 0 && traffic?.Closed(bow) != true;
    }

    /// <summary>The navigable place nearest to the middle of the view; in canals rather than at sea.</summary>
    Vector2? FindStart()
    {
        var middle = view is { } v ? new Vector2(v.target.X, v.target.Z) : default;
        (Vector2? best, var nearest) = (null, float.MaxValue);
        foreach (var k in InnerWater())
        {
            var p = Lane(k);
            var distance = Vector2.DistanceSquared(p, middle);
            if (!Island.Snowland && island!.Terrain.openness[k] > 0.8f) distance += 1e6f;
            if (distance >= nearest || !Navigable(p) || Island.Snowland && traffic?.AwayFromFerries(p) == false) continue;
            (best, nearest) = (p, distance);
        }
        return best;
    }

    /// <summary>Where boats pass a cell of water.</summary>
    Vector2 Lane(int k) => !Island.Snowland && traffic?.Lane(k) is { } lane ? lane : new Vector2(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N));

    /// <summary>All water that is not at the edge of the map.</summary>
    IEnumerable<int> InnerWater()
    {
        var area = island!.World.area;
        for (var j = area.YMin + 2; j < area.YMax - 2; j++)
            for (var i = area.XMin + 2; i < area.XMax - 2; i++)
                if (island!.World.G(i, j) == Ground.Water) yield return i + Grid.N * j;
    }

    /// <summary>Sends the boat towards a point; in the highland only to places on the lake.</summary>
    public static void SteerTo(Vector3 point)
    {
        if (instance is not { boat: not null } pilot) return;
        var p = new Vector2(point.X, point.Z);
        if (!Island.Snowland || pilot.Navigable(p)) pilot.target = p;
    }

    /// <summary>Rings the bell: a burst of speed, and all birds fly up.</summary>
    public static void Ring()
    {
        if (instance is not { boat: not null } pilot) return;
        pilot.boost = 1.8f;
        BuildSfx.Play("lantern", 0.75f, 0.55f, 0.25f);
        Haptics.Light();
        var at = new Vector3(pilot.pos.X, 0, pilot.pos.Y);
        WaterTownPlay.SpawnRipple(at, 0.1f, 0.85f, 1.1f, new Color(1, 0.94f, 0.72f, 0.65f));
        Birds.Startle(at, 5);
    }

    public override void OnFrame()
    {
        if (boat is null || !App.IsPlaying) return;
        // The world may have gone, or the water under the keel
        if (Island.Desert || !island.Alive() || island.World is null || !Navigable(pos))
        {
            End();
            return;
        }
        IslandCamera.Hold = true;
        if (Scene.MainCamera is { } camera) Listen(camera);
        var dt = MathF.Min(Clock.Step, 0.08f);
        Move(dt);
        Sway(dt);
        if (!Island.Snowland) Collect(dt);
        view?.Follow(new Vector3(pos.X, 0.1f, pos.Y));
    }

    void Listen(Camera camera)
    {
        var touches = Toolbar.WorldTouches(out var touch, out _);
        if (touches == 1) Point(touch!.Position, begins: !dragging);
        else if (touches == 0 && Input.Mouse is { } mouse && mouse.Held(MouseButton.Left))
        {
            var begins = mouse.Pressed(MouseButton.Left) && !Toolbar.MousePressOverUI(mouse.Position.X, mouse.Position.Y);
            if (begins || dragging) Point(mouse.Position, begins);
        }
        else dragging = false;

        void Point(Vector2 screen, bool begins)
        {
            dragging = true;
            var ray = camera.RayThrough(screen);
            if (MathF.Abs(ray.Direction.Y) <= 0.01f || ray.Hit(Vector3.Zero, Vector3.UnitY) is not { } distance || distance is <= 0.2f or >= 80) return;
            var p = ray.At(distance);
            SteerTo(p);
            if (begins && Navigable(new Vector2(p.X, p.Z))) WaterTownPlay.SpawnRipple(p, 0.05f, 0.36f, 0.75f, new Color(0.95f, 0.98f, 1, 0.42f));
        }
    }

    void Move(float dt)
    {
        boost = MathF.Max(boost - dt, 0);
        var (wanted, turn) = (0.06f, 0f);
        if (target is { } t)
        {
            var distance = Vector2.Distance(t, pos);
            if (distance <= 0.22f) target = null;
            else
            {
                turn = Maths.DeltaAngle(heading * Maths.Degrees, Bearing(t - pos) * Maths.Degrees) * Maths.Radians;
                heading += turn * (1 - MathF.Exp(-dt * (4.3f * MathF.Abs(turn) / MathF.PI + 5.2f)));
                wanted = (0.78f * Maths.Clamp01(MathF.Cos(0.7f * turn)) + 0.22f) * ((boost > 0 ? 1.25f : 0.66f) * Maths.Clamp01(0.5f * distance) + 0.3f);
            }
        }
        speed += (wanted - speed) * (1 - MathF.Exp(-4.2f * dt));

        var stern = pos - 0.26f * Way(heading);
        var next = pos + dt * speed * Way(heading);
        if (Fits(next, heading)) pos = next;
        else if (!SlideAlong(turn < 0 ? -1 : 1, dt)) (target, speed) = (null, 0.35f * speed);

        wake -= dt * (2.2f * speed + 0.6f);
        if (speed <= 0.18f || wake > 0) return;
        wake = 0.22f;
        WaterTownPlay.SpawnRipple(new Vector3(stern.X, 0, stern.Y), 0.08f, 0.45f + 0.2f * speed, 1.15f, new Color(0.94f, 0.98f, 1, 0.44f));
    }

    /// <summary>Gets past a bank or another boat, first on the side to which the boat turns anyway.</summary>
    bool SlideAlong(int side, float dt)
    {
        for (var n = 0; n < 2; n++, side = -side)
            foreach (var bank in bankTurns)
            {
                var turned = heading + side * bank;
                var next = pos + 0.78f * dt * speed * Way(turned);
                if (!Fits(next, turned)) continue;
                pos = next;
                heading += side * bank * Maths.Clamp01(4.5f * dt);
                return true;
            }
        return false;
    }

    void Sway(float dt)
    {
        sway += dt * (4.2f * speed + 2.2f);
        Boats.PosePaddle(oar, Yaw, sway, Maths.Clamp01(2 * speed));
        boat!.LocalPosition = new Vector3(pos.X, 0.008f * MathF.Sin(0.9f * sway), pos.Y);
        boat.LocalRotation = Rotation.Euler(1.2f * MathF.Cos(0.7f * sway) - 3.2f * speed, heading * Maths.Degrees, (2.5f + 3.2f * speed) * MathF.Sin(sway));
    }
}
