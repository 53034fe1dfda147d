namespace Reedhaven;

/// <summary>
/// What a tap, a long press or a swipe on the world means while the hand is empty: it goes to the first thing under it that
/// answers, and at last to the toy in hand.
/// </summary>
public sealed class LookTaps : HudPanel
{
    /// <summary>Seconds within which a press is a tap or a swipe, and after which it is a long one.</summary>
    const double TapTime = 0.35, SwipeTime = 0.75, LongPress = 0.45;

    /// <summary>Parts of the screen's height: a tap moves less than the first, a swipe more than the second.</summary>
    const float TapMove = 0.025f, SwipeMove = 0.032f;

    /// <summary>From this part of the screen's height on there is sky.</summary>
    const float Sky = 0.79f;

    bool pressed, overUI, spoiled, holds;
    double downAt;
    int downFrame;
    Vector2 down, last;

    Island? Land => Brush?.island;

    public override void Update()
    {
        if (!Listens)
        {
            Release();
            pressed = false;
            return;
        }
        var now = Clock.UnscaledTime;
        var touches = Toolbar.WorldTouches(out var touch, out _);
        var mouse = Input.Mouse;
        if (touches > 1)
        {
            (pressed, spoiled) = (true, true);
            Release();
        }
        else if (touch is not null || mouse is not null && (mouse.Held(MouseButton.Left) || mouse.Pressed(MouseButton.Left)))
        {
            last = touch?.Position ?? mouse!.Position;
            if (!pressed) Begin(last, touch is null && Toolbar.MousePressOverUI(last.X, last.Y));
            else if (holds && Sweeps) AimLights(2.2f);
            else if (!overUI && !spoiled && now - downAt >= LongPress && Moved <= TapMove && SkyFirework(down)) spoiled = true;
        }
        else if (pressed)
        {
            pressed = false;
            var (held, time) = (holds, now - downAt);
            Release();
            if (overUI || spoiled || held && Sweeps) return;
            if (held && time < SwipeTime && Moved > SwipeMove) Swipe(Vector2.Distance(down, last) / (float)Math.Max(time, 0.05));
            // Where frames take long, a tap may begin and end within one.
            else if ((time < TapTime || Clock.Frame <= downFrame + 1) && Moved <= TapMove) Tap(down);
        }
    }

    bool Listens => Brush is { tool: Tool.Look } && !Toolbar.Covered && !BoatPilot.Active && !WastelandAction.Driving && !Hud.Panel<LookControls>().Only && !Kept<Ride>().SceneryOnly;

    /// <summary>How far the press has gone, in parts of the screen's height.</summary>
    float Moved => Vector2.Distance(down, last) / App.ScreenHeight;

    void Begin(Vector2 at, bool onControl)
    {
        (pressed, spoiled, overUI) = (true, false, onControl);
        (down, downAt, downFrame) = (at, Clock.UnscaledTime, Clock.Frame);
        if (!onControl && Sweeps)
        {
            IslandCamera.Hold = holds = true;
            AimLights(2.5f);
            return;
        }
        if (onControl || Kept<Pastime>().Action != PlayAction.SkipStone || Brush!.Pick(at) is not { } p || !IsWater(p)) return;
        // A stone is thrown with the whole arm, and the view stays where it is.
        IslandCamera.Hold = holds = true;
    }

    /// <summary>The searchlights follow the finger, and the view stays where it is.</summary>
    bool Sweeps => Kept<Pastime>().Action == PlayAction.Searchlight && WastelandOutpost.HasSearchlights;

    void AimLights(float seconds)
    {
        if (Brush!.Pick(last) is { } p) WastelandOutpost.AimSearchlights(p, seconds);
    }

    void Release()
    {
        if (holds) IslandCamera.Hold = holds = false;
    }

    bool IsWater(Vector3 p) => PlaySpots.IsWater(Land!.World, p);

    /// <summary>Gives a tap to whoever answers it first.</summary>
    void Tap(Vector2 screen)
    {
        if (Scene.MainCamera is not { } camera || Land is not { World: { } w } land) return;
        if (Island.Desert)
        {
            if (!WastelandAction.HandleTap(screen, camera) && WastelandOutpost.TapAt(screen, camera) is { } line) Toolbar.Notice(Loc.T(line));
            return;
        }
        // Whoever is tapped next, the boat of the last tap is no longer meant.
        Kept<Ride>().Boat = null;
        if (FestivalTap(land, camera, screen)) return;
        if (Island.Snowland && Kept<Pastime>().Action == PlayAction.None
            && (land.Object.Get<SnowlandMotion>()?.TapDrum(Brush, camera, screen) == true || land.Object.Get<HighlandFauna>()?.Respond(Brush, camera, screen) == true)) return;
        var traffic = land.Object.Get<BoatTraffic>();
        if (Island.Snowland && TakeBoat(near: true)) return;
        if (Hud.Panel<LostThings>().Tap(screen, camera) || Hud.Panel<ResidentCard>().Tap(screen, camera) || !Island.Snowland && TakeBoat(near: false)) return;
        if (land.Object.Get<Animals>()?.Respond(camera, screen) == true || land.Object.Get<WaterBirds>()?.Respond(camera, screen) == true || SkyFirework(screen)) return;
        if (Brush!.Pick(screen) is not { } p) return;
        if (land.Object.Get<Butterflies>()?.AttractFireflies(p, 6) == true)
        {
            BuildSfx.Play("lantern", 0.55f, 0.35f, 0.2f);
            Haptics.Light();
            return;
        }
        switch (Kept<Pastime>().Action)
        {
            case PlayAction.SkipStone when IsWater(p):
                var ahead = camera.Object.Forward with { Y = 0 };
                WaterTownPlay.SkipStone(land, p, ahead.LengthSquared() < 0.01f ? Vector3.UnitZ : Maths.Normalise(ahead), 0.72f, out _);
                break;
            case PlayAction.TeasePet when PlaySpots.IsFree(w, p):
                WaterTownPlay.TeaseLand(land, p);
                break;
            case PlayAction.FeedFish when PlaySpots.IsOpen(w, p):
                Feed(p);
                break;
        }

        // A coracle is so low that the bank may stand before it.
        bool TakeBoat(bool near)
        {
            var ray = camera.RayThrough(screen);
            var boat = traffic?.PickPassenger(ray, Island.Snowland);
            if (near && boat is not null && Brush!.Pick(screen) is { } ground && Vector3.Dot(boat.Position - ground, ray.Direction) > 0.34f) boat = null;
            Kept<Ride>().Boat = boat;
            if (boat is not null) Hud.Panel<ResidentCard>().Close();
            return boat is not null;
        }
    }

    /// <summary>A tap while a festival of the highland is in hand is for that alone.</summary>
    bool FestivalTap(Island land, Camera camera, Vector2 screen)
    {
        var action = Kept<Pastime>().Action;
        if (Feast.Of(action) is null || HighlandFestivals.Of(land) is not { } festivals) return false;
        var message = "新年吉祥，献上一撮青稞";
        var held = action == PlayAction.Losar && festivals.GreetAt(camera, screen);
        if (!held && action == PlayAction.ButterLamp) held = festivals.TapLamp(camera, screen, out message);
        else if (!held)
        {
            message = "点岛上的空地";
            held = Brush!.Pick(screen) is { } point && festivals.Celebrate(action - PlayAction.WindHorse, point, camera, out message);
        }
        if (held) Haptics.Light();
        Hud.ShowToast(Loc.T(message));
        return true;
    }

    public void Feed(Vector3 p)
    {
        Land!.Object.Get<Koi>()?.Attract(p, 6);
        if (WaterTownPlay.TossWaterFeed(Land, p, out var notice) && !string.IsNullOrEmpty(notice)) Hud.ShowToast(notice);
    }

    bool SkyFirework(Vector2 screen)
    {
        if (!Island.Kind.HasTownDays || screen.Y < Sky * App.ScreenHeight || Hud.dayNight is not { } day || !Fireworks.Night(day.hour) || Scene.MainCamera is not { } camera) return false;
        var p = Brush!.Pick(screen) ?? camera.RayThrough(screen).At(12);
        p.Y = MathF.Max(Land!.Terrain.HeightAt(p.X, p.Z), 0) + 0.35f;
        return Fireworks.LaunchAt(p);
    }

    /// <summary>Throws a stone along the way of the hand.</summary>
    void Swipe(float pixelsPerSecond)
    {
        if (Kept<Pastime>().Action != PlayAction.SkipStone || Brush!.Pick(down) is not { } from || Brush.Pick(last) is not { } to || !IsWater(from)) return;
        var speed = Maths.Clamp01((pixelsPerSecond / App.ScreenHeight - 0.25f) / 1.4f);
        WaterTownPlay.SkipStone(Land, from, to - from, speed, out _);
    }
}
