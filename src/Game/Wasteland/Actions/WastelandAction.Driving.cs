namespace Reedhaven;

// The police car, from getting in to getting out
public sealed partial class WastelandAction
{
    /// <summary>How far from straight down the view looks at a drive, and where a house would hide the car.</summary>
    const float DriveTilt = 0.5f, SteepTilt = 0.3f;

    /// <summary>How fast it changes between the two.</summary>
    const float Tilting = 0.6f;

    static readonly Vector2 usualStart = new(0, -3.5f);

    IslandCamera? camCtrl;
    SceneObject? carRoot;
    MeshRenderer? strobeRedR, strobeBlueR;
    Light? strobeLight;
    bool driving;
    int ramKills;

    /// <summary>How the view was tilted before the drive, and since when it has been free of houses.</summary>
    float tiltBefore, viewFree;
    float tilt;

    public static bool Driving => instance is { driving: true };

    /// <summary>How many of the lost this drive has knocked over.</summary>
    public static int RamKills => instance?.ramKills ?? 0;

    /// <summary>Where the car is on the map during a drive.</summary>
    public static Vector2? Place => instance is { driving: true } action ? action.carPos : null;

    /// <summary>Gets into the car, at a point or where it usually waits; false when there is no room for it anywhere.</summary>
    public static bool StartDrivingAt(Vector3? near = null) => Ready() is { } action && action.StartDriving(near);

    public static void StopDrivingCar() => instance?.StopDriving();

    /// <summary>Sounds the siren, which draws the lost.</summary>
    public static void Siren()
    {
        if (instance is { carRoot: { } car }) WastelandZombies.Alert(car.Position, 24, 10);
        BuildSfx.Play("siren", 0.9f, 0.6f, 0.35f);
        Haptics.Light();
    }

    bool StartDriving(Vector3? near)
    {
        var again = driving;
        if (!again) tiltBefore = Scene.MainCamera?.Object.Get<IslandCamera>()?.polar ?? DriveTilt;
        StopDriving(forGood: false);
        EnsureAssets();
        camCtrl = Scene.MainCamera?.Object.Get<IslandCamera>();
        var model = Model("apoc_police-car") ?? Model("apoc_cargo-van");
        // Nothing gives way any more as it did to the last car.
        room = new CarRoom();
        room.Survey(island!);
        var wanted = near is { } p ? new Vector2(p.X, p.Z) : usualStart;
        if (model is null || room.Nearest(wanted, 0) is not { } start)
        {
            if (again) GiveViewBack();
            if (model is not null) Toolbar.Notice(Loc.T("没有停得下警车的空地，先画一片沙地吧"));
            return false;
        }

        (driving, ramKills, carPos, carSpeed, dustTimer, carDragging) = (true, 0, start, 0.6f, 0, false);
        carHeading = OpenWay(start);
        carTarget = start + 3.2f * Way(carHeading);
        (hasCarTarget, outOfReach, restTime) = (true, null, 0);
        BuildCar(model);
        Pose(0);
        IslandCamera.Hold = true;
        if (camCtrl is not null)
        {
            camCtrl.ExitWalk();
            camCtrl.ExitBoatRide();
            camCtrl.GlideTo(new Vector3(carPos.X, 0, carPos.Y), MathF.Min(camCtrl.distance, 11), MathF.Min(tiltBefore, DriveTilt), camCtrl.azimuth);
        }
        (tilt, viewFree) = (MathF.Min(tiltBefore, DriveTilt), 0);
        Toolbar.SetPlayHudHidden(true);
        BuildSfx.Play("lantern", 0.7f, 0.4f, 0.3f);
        Haptics.Medium();
        return true;

        static SceneObject? Model(string path) => Res.Load<PrefabHolder>("WastelandParts/" + path)?.prefab;
    }

    void BuildCar(SceneObject model)
    {
        carRoot = new SceneObject("PlayerPoliceCar", root);
        var body = model.Clone();
        body.Attach(carRoot, keepWorldPose: false);
        // Pieces look to −z, the car drives to +z.
        (body.LocalPosition, body.LocalRotation, body.LocalScale) = (default, Rotation.Euler(0, 180, 0), new Vector3(WastelandBatch.Metre));

        strobeRedR = Strobe("StrobeRed", -0.058f);
        strobeBlueR = Strobe("StrobeBlue", 0.058f);
        var lamps = new SceneObject("Headlights", carRoot) { LocalPosition = new Vector3(0, 0.15f, 0.44f), LocalRotation = Rotation.Euler(10, 0, 0) };
        lamps.Add<Light>(static l => (l.Kind, l.Colour, l.SpotAngle, l.Range, l.Intensity) = (LightKind.Spot, new Color(1, 0.96f, 0.84f, 1), 56, 7.5f, 16));
        strobeLight = WastelandLife.Lamp("Strobe light", carRoot, default, default, 5);
        strobeLight.Object.LocalPosition = new Vector3(0, 0.42f, -0.1f);

        MeshRenderer Strobe(string name, float x)
        {
            var r = WastelandLife.Show(name, carRoot, quad, glowMat);
            (r.Object.LocalPosition, r.Object.LocalScale) = (new Vector3(x, 0.27f, -0.1f), new Vector3(0.18f));
            return r;
        }
    }

    void StopDriving() => StopDriving(forGood: true);

    void StopDriving(bool forGood)
    {
        if (!driving) return;
        driving = carDragging = hasCarTarget = false;
        carRoot?.Destroy();
        (carRoot, strobeRedR, strobeBlueR, strobeLight) = (null, null, null, null);
        if (forGood) GiveViewBack();
    }

    void GiveViewBack()
    {
        IslandCamera.Hold = false;
        if (camCtrl.Alive()) camCtrl.TiltTo(tiltBefore);
        camCtrl = null;
        Toolbar.SetPlayHudHidden(false);
    }

    void Drive(float dt, Quaternion facing)
    {
        if (!driving || carRoot is null) return;
        IslandCamera.Hold = true;
        room.Survey(island!);
        // The player may have painted a lake under the wheels
        if (!room.Fits(carPos, carHeading) && !room.Settle(ref carPos, carHeading))
        {
            if (room.Nearest(carPos, carHeading) is not { } free)
            {
                StopDriving();
                return;
            }
            (carPos, hasCarTarget) = (free, false);
        }
        if (Scene.MainCamera is { } camera) Listen(camera);
        if (hasCarTarget) restTime += dt;
        Move(dt);
        if (Vector2.Distance(carPos, restPos) > 0.15f) (restPos, restTime) = (carPos, 0);
        room.Loosen(restTime > 0.5f, carPos, carHeading, dt);
        Pose(dt);
        if (camCtrl.Alive()) Watch(camCtrl, dt);
        Flash(facing);
        Dust(dt);
        Ram();
    }

    /// <summary>Follows the car, and looks down between the houses while one hides it.</summary>
    void Watch(IslandCamera view, float dt)
    {
        view.Follow(new Vector3(carPos.X, 0, carPos.Y));
        var (sinA, cosA) = MathF.SinCos(view.azimuth);
        var hidden = false;
        // No wall of the town is higher than this above the road, seen from the usual tilt
        for (var far = 0.3f; far < 1.1f && !hidden; far += 0.2f) hidden = room.IsBuilt(carPos + far * new Vector2(sinA, cosA));
        viewFree = hidden ? 0 : viewFree + dt;
        if (viewFree is > 0 and < 0.8f) return;
        tilt = Maths.MoveTowards(tilt, MathF.Min(tiltBefore, hidden ? SteepTilt : DriveTilt), Tilting * dt);
        view.TiltTo(tilt);
    }

    void Flash(Quaternion facing)
    {
        var red = Clock.Time * 5.2 % 1 < 0.5;
        var (r, b) = red ? (2.4f, 0.08f) : (0.08f, 2.4f);
        strobeRedR!.Object.Rotation = strobeBlueR!.Object.Rotation = facing;
        // Covered more than once, the colours would wash out to white.
        Tint(strobeRedR, new Color(r, 0.18f * r, 0.14f * r, MathF.Min(1, r)));
        Tint(strobeBlueR, new Color(0.2f * b, 0.56f * b, b, MathF.Min(1, b)));
        // Walls along the street are lit in turn.
        (strobeLight!.Colour, strobeLight.Intensity) = (red ? new Color(1, 0.12f, 0.08f, 1) : new Color(0.1f, 0.35f, 1, 1), 0.6f + 2.6f * WastelandLook.Blood);
    }

    void Dust(float dt)
    {
        dustTimer -= dt * (2.6f * carSpeed + 0.4f);
        if (carSpeed <= 0.35f || dustTimer > 0) return;
        (effectsDirty, dustTimer) = (true, 0.13f);
        var f = Way(carHeading);
        var behind = carRoot!.Position + new Vector3(-0.42f * f.X, 0.0252f, -0.42f * f.Y);
        var r1 = Chance.Value;
        var r2 = Chance.Value;
        Throw(0, behind, new Vector3((r1 - 0.5f) * 0.3f - 0.35f * f.X, 0.38f, (r2 - 0.5f) * 0.3f - 0.35f * f.Y), 0.65f, 0.28f, Airborne(0.418f, 0.341f, 0.242f, 0.3f), smoke: true);
    }

    void Ram()
    {
        if (carSpeed <= 0.45f) return;
        var f = Way(carHeading);
        var hit = WastelandZombies.Blast(carRoot!.Position + 0.25f * new Vector3(f.X, 0, f.Y), 0.72f, 1.65f);
        if (hit < 1) return;
        ramKills += hit;
        BuildSfx.Play("earth", 0.55f, 0.45f, 0.25f);
        Haptics.Medium();
    }
}
