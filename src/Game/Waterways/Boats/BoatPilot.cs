namespace Reedhaven;

/// <summary>
/// The boat that the player steers by touching the water: a covered boat that collects floating lanterns in the water town, a
/// coracle on the lakes of the highland. It lives as long as the program and rests between rides.
/// </summary>
public sealed partial class BoatPilot : Component
{
    /// <summary>Builders make boats along x, this one looks along z.</summary>
    const float Yaw = -90;

    static BoatPilot? instance;

    Island? island;
    BoatTraffic? traffic;
    IslandCamera? view;

    /// <summary>How the view was tilted before the ride.</summary>
    float ashore;

    SceneObject? boat, oar;
    readonly List<Mesh> meshes = [];
    int collected;

    /// <summary>Run once when the first scene stands.</summary>
    public static void Boot()
    {
        if (instance is null && App.IsPlaying) new SceneObject("BoatPilot") { Kept = true }.Add<BoatPilot>();
    }

    public override void OnCreate() => instance = this;
    public override void OnDisable() => End();
    public override void OnDestroy() => instance = null;

    public static bool Active => instance is { boat: not null };

    /// <summary>Where the boat is on the map during a ride.</summary>
    public static Vector2? Place => instance is { boat: not null } pilot ? pilot.pos : null;

    /// <summary>How many lanterns this ride has collected.</summary>
    public static int Collected => instance?.collected ?? 0;

    /// <summary>Begins a ride, where asked if there is room, else near the middle of the view. False when no water is wide enough.</summary>
    public static bool StartAt(Island? isl, Vector3? waterPoint = null) =>
        instance is { } pilot && !Island.Desert && isl.Alive() && isl is { World: not null, Terrain: not null } && pilot.Begin(isl, waterPoint);

    public static void Stop() => instance?.End();

    bool Begin(Island isl, Vector3? near)
    {
        var changesBoats = boat is not null;
        End();
        (island, traffic, view) = (isl, isl.Object.Get<BoatTraffic>(), Scene.MainCamera?.Object.Get<IslandCamera>());
        var wanted = near is { } p ? new Vector2(p.X, p.Z) : default;
        if ((near is not null && Navigable(wanted) ? wanted : FindStart()) is not { } start)
        {
            Toolbar.Notice(Loc.T(Island.Snowland ? "需要一片能浮起皮筏的开阔湖面" : "岛上还没有足够宽阔的水道可以划船，先挖条小河吧"));
            Forget();
            return false;
        }

        (pos, target, heading, speed, boost, collected) = (start, null, 0, 0.12f, 0, 0);
        BuildBoat();
        if (!Island.Snowland)
        {
            for (var n = 0; n < 3; n++) AddLantern();
            if (lanterns.Count > 0) SteerTo(lanterns[0].Position);
            if (target is { } first) heading = Bearing(first - pos);
        }
        Sway(0);
        IslandCamera.Hold = true;
        view?.ExitWalk();
        if (view is not null)
        {
            if (!changesBoats) ashore = view.polar;
            // Steep enough to see the water between houses
            view.GlideTo(new Vector3(pos.X, 0, pos.Y), MathF.Min(view.distance, 10.5f), MathF.Min(ashore, 0.5f), view.azimuth);
        }
        Toolbar.SetPlayHudHidden(true);
        BuildSfx.Play("water", 0.55f, 0.5f, 0.25f);
        Haptics.Medium();
        return true;
    }

    void End()
    {
        if (boat is null) return;
        boat.Destroy();
        foreach (var lantern in lanterns) lantern.Destroy();
        foreach (var mesh in meshes) mesh.Destroy();
        (boat, oar, dragging) = (null, null, false);
        lanterns.Clear();
        meshes.Clear();
        IslandCamera.Hold = false;
        if (view.Alive()) view.GlideTo(view.target, view.distance, ashore, view.azimuth);
        Toolbar.SetPlayHudHidden(false);
        Forget();
    }

    /// <summary>A world that was left must not stay in memory.</summary>
    void Forget() => (island, traffic, view) = (null, null, null);

    void BuildBoat()
    {
        GeoBuilder hull = new(), paint = new();
        var highland = Island.Snowland;
        new Boats(hull, paint).Build(Matrix4x4.Rotate(Rotation.Euler(0, Yaw, 0)), highland ? Boats.Kind.Coracle : Boats.Kind.Wupeng, new Noise.Rng(0.42f), underway: true, livePaddle: highland);

        boat = new SceneObject(highland ? "PilotCoracle" : "PilotWupengBoat", Object);
        Show("Hull", boat, Keep(hull.ToMesh("PilotBoatHull")), island!.timberMaterial ?? island.woodMaterial);
        Show("Canopy", boat, Keep(paint.ToMesh("PilotBoatPaint")), island.woodMaterial);
        hull.Release();
        paint.Release();
        if (highland) oar = Boats.MountPaddle(boat, island.woodMaterial, Yaw);
        else BuildLanterns();
    }

    Mesh Keep(Mesh mesh)
    {
        meshes.Add(mesh);
        return mesh;
    }

    static SceneObject Show(string name, SceneObject parent, Mesh mesh, Material? material, bool shadow = true)
    {
        var o = new SceneObject(name, parent);
        o.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Shadows) = (mesh, material, shadow ? ShadowCasting.On : ShadowCasting.Off));
        return o;
    }
}
