namespace Reedhaven;

/// <summary>
/// The one camera of every world. Input and other components only move its goals; each frame the view is eased
/// towards them within the limits of the place.
/// </summary>
public sealed partial class IslandCamera : Component
{
    /// <summary>From this angle on the view rises above its target, so that one looks up at houses from nearby.</summary>
    const float LookUpFrom = 1.1f;

    /// <summary>How far the eye stays off the ground, or it would end up inside mountains.</summary>
    const float LeastAir = 1.2f;

    /// <summary>The greatest distance from which the island is seen.</summary>
    const float Farthest = 72;

    /// <summary>How far from the land the player may move the view.</summary>
    const float Offshore = 4;

    public Vector3 target = new(1, 0, 0);
    public float distance = 34, polar = 0.92f, azimuth = 0.7f;

    /// <summary>Someone else owns the one-finger drag.</summary>
    public static bool Hold { get; set; }

    BuildLab? lab;
    Brush? brush;
    Camera lens = null!;
    float focus, tilt, baseFov;
    Vector3 goalTarget;
    float goalDist, goalPolar, goalAz;
    int idA = -1, idB = -1, idOne = -1, followed = -9;
    Vector2 lastA, lastB, lastOne;
    bool mouseOnUI;
    (World?, int) landOf;
    (Vector2 Least, Vector2 Most) land;

    bool Looking => brush is { tool: Tool.Look };
    internal static bool Indoors => Interiors.Current is { view: Interiors.View.Inside };
    static bool RoofLifted => Interiors.Current is { view: Interiors.View.Open };
    bool CloseUp => lab is { CloseUp: true };
    /// <summary>From the height that the view turns about to what it looks at from close by.</summary>
    float Lift => CloseUp ? lab!.FocusY(target) - goalTarget.Y : 0;
    float MinDist => Indoors ? 0.04f : CloseUp ? 0.45f : RoofLifted ? 1.6f : 4;
    static float MaxDist => Indoors ? 0.42f : Farthest;
    static float MinPolar => Indoors ? 0.8f : 0.3f;
    static float MaxPolar => Indoors ? 1.55f : Island.Kind.LowestView;

    /// <summary>The view is still on its way.</summary>
    public bool Settling => Running && (Vector3.DistanceSquared(target, goalTarget) > 0.0001f || MathF.Abs(distance - goalDist) > 0.01f);

    public override void OnCreate()
    {
        lens = Object.Get<Camera>() ?? Object.Add<Camera>();
        TakeGoals();
    }

    public override void OnStart()
    {
        brush = Scene.First<Brush>();
        distance = MathF.Min(distance, Farthest);
        TakeGoals();
        Apply();
    }

    public override void OnDisable() => ExitWalk();

    void TakeGoals() => (goalTarget, goalDist, goalPolar, goalAz) = (target, distance, polar, azimuth);

    /// <summary>Puts the view somewhere at once.</summary>
    public void Set(Vector3 t, float dist, float pol, float az)
    {
        (target, distance, polar, azimuth) = (t, dist, pol, az);
        TakeGoals();
        lab ??= Scene.First<BuildLab>();
        focus = Lift;
        Apply();
    }

    /// <summary>Moves the view there, turning the short way.</summary>
    public void GlideTo(Vector3 t, float dist, float pol, float az)
    {
        (goalTarget, goalDist, goalPolar) = (t, dist, pol);
        goalAz += Maths.DeltaAngle(goalAz * Maths.Degrees, az * Maths.Degrees) * Maths.Radians;
    }

    /// <summary>Moves the view to where all points, which lie around a middle, can be seen in a part of the window.</summary>
    /// <param name="least">The distance below which it does not go.</param>
    /// <param name="part">In shares of the window from the lower left.</param>
    public void Frame(ReadOnlySpan<Vector3> points, Vector3 middle, float least, float pol, float az, Rect part)
    {
        var (sinP, cosP) = MathF.SinCos(pol);
        var (sinA, cosA) = MathF.SinCos(az);
        Vector3 towards = new(sinP * sinA, cosP, sinP * cosA), right = new(-cosA, 0, sinA), up = new(-cosP * sinA, sinP, -cosP * cosA);
        var high = MathF.Tan(lens.FieldOfView * Maths.Radians / 2);
        var half = new Vector2(high * lens.Aspect, high);
        var dist = least;
        // It needs fewer steps than this, and never waits for a view that cannot settle.
        for (var step = 0; step < 100; step++)
        {
            Vector2 lo = new(float.MaxValue), hi = new(float.MinValue);
            foreach (var p in points)
            {
                var off = p - middle;
                var seen = new Vector2(Vector3.Dot(off, right), Vector3.Dot(off, up)) / (dist - Vector3.Dot(off, towards)) / half;
                (lo, hi) = (Vector2.Min(lo, seen), Vector2.Max(hi, seen));
            }
            // The picture is two wide and high. The view moves over the ground, so that up and down is a longer way.
            var shift = ((lo + hi) / 2 - (2 * part.Center - Vector2.One)) * half * dist;
            middle += right * shift.X - new Vector3(sinA, 0, cosA) * (shift.Y / cosP);
            if ((hi.X - lo.X > 2 * part.Width || hi.Y - lo.Y > 2 * part.Height) && dist < Farthest) dist *= 1.05f;
            else if (shift.Length() < 0.02f * dist) break;
        }
        GlideTo(middle, dist, pol, az);
    }

    /// <summary>Comes closer when the view is further away.</summary>
    public void ZoomTo(float d) => goalDist = Maths.Clamp(MathF.Min(goalDist, d), MinDist, MaxDist);

    /// <summary>Keeps a boat or a car in the middle; asked in every frame.</summary>
    public void Follow(Vector3 p) => (goalTarget.X, goalTarget.Z, followed) = (p.X, p.Z, Clock.Frame);

    /// <summary>Tilts the view and leaves the rest of it.</summary>
    public void TiltTo(float pol) => goalPolar = pol;

    /// <summary>Zooms so that the ground now under one screen point ends under another.</summary>
    public void Reveal(Vector2 from, Vector2 to, float zoom)
    {
        var s3 = lens.ToScreen(target);
        var s = new Vector2(s3.X, s3.Y);
        var old = goalDist;
        goalDist = MathF.Min(old * zoom, Farthest);
        var moved = s + (to - s) * (goalDist / old);
        if (Ground(from) is { } a && (Ground(moved) ?? Ground(to)) is { } b) goalTarget += a - b;

        Vector3? Ground(Vector2 screen)
        {
            var ray = lens.RayThrough(screen);
            return ray.Hit(new Vector3(0, Grid.LandH, 0), Vector3.UnitY) is { } d ? ray.At(d) : null;
        }
    }

    /// <summary>Orbits by a drag in pixels; in a boat it turns the head.</summary>
    public void Turn(Vector2 delta)
    {
        if (Riding)
        {
            TurnInBoat(delta.X);
            return;
        }
        goalAz += delta.X / App.ScreenWidth * MathF.PI * 1.2f;
        goalPolar = Maths.Clamp(goalPolar + delta.Y / App.ScreenHeight * 1.6f, MinPolar, MaxPolar);
    }

    /// <summary>Moves the view over the ground, but never out of reach of the land.</summary>
    public void Pan(Vector2 screen)
    {
        var from = goalTarget;
        goalTarget += Flat(Object.Forward) * screen.Y + Flat(Object.Right) * screen.X;
        // A view that followed a boat out to sea stays there.
        var (least, most) = LandReach();
        goalTarget.X = Maths.Clamp(goalTarget.X, MathF.Min(from.X, least.X), MathF.Max(from.X, most.X));
        goalTarget.Z = Maths.Clamp(goalTarget.Z, MathF.Min(from.Z, least.Y), MathF.Max(from.Z, most.Y));

        static Vector3 Flat(Vector3 v) => Maths.Normalise(new Vector3(v.X, 0, v.Z));
    }

    /// <summary>The ground in the middle of the window follows the pointer, or two fingers; seen at a slant, it has a longer way to go.</summary>
    void Drag(Vector2 pixels)
    {
        var pixel = 2 * MathF.Tan(lens.FieldOfView * Maths.Radians / 2) * goalDist / App.ScreenHeight;
        Pan(-pixel * new Vector2(pixels.X, pixels.Y / MathF.Max(0.3f, MathF.Cos(polar))));
    }

    static IntRect Area => World.Active?.area ?? Grid.First;

    (Vector2 Least, Vector2 Most) LandReach()
    {
        if (World.Active is not { } world) return (new Vector2(float.MinValue), new Vector2(float.MaxValue));
        if (landOf == (world, world.Version)) return land;
        landOf = (world, world.Version);
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        for (var k = 0; k < world.ground.Length; k++)
        {
            if (world.ground[k] != (byte)Ground.Land) continue;
            var at = new Vector2(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N));
            (least, most) = (Vector2.Min(least, at), Vector2.Max(most, at));
        }
        // In the open sea everything is within reach.
        return land = most.X < least.X ? (most, least) : (least - new Vector2(Offshore), most + new Vector2(Offshore));
    }

    public void Apply()
    {
        var offset = new Vector3(MathF.Sin(polar) * MathF.Sin(azimuth), MathF.Cos(polar), MathF.Sin(polar) * MathF.Cos(azimuth));
        var eye = target + distance * offset + new Vector3(0, focus, 0);
        if (CloseUp) eye.Y = MathF.Max(eye.Y, lab!.FloorY(eye) + 0.04f);
        if (Indoors) eye = Interiors.Current!.KeepInside(eye);
        var look = target + new Vector3(0, distance * MathF.Max(0, polar - LookUpFrom) * 0.3f + focus, 0);
        if (!Indoors && !CloseUp)
        {
            // The whole view rises, or it would end up looking straight down.
            var lift = MathF.Max(0, HighestAround(eye) + LeastAir - eye.Y);
            (eye.Y, look.Y) = (eye.Y + lift, look.Y + lift);
        }
        Object.Position = eye;
        Object.Rotation = Rotation.Look(look - eye);
        if (tilt > 0.01f) Object.Rotation *= Rotation.Euler(tilt, 0, 0);
    }

    /// <summary>The ground below the eye and a step away on each side, so that a nearby slope does not cut the view either.</summary>
    float HighestAround(Vector3 eye)
    {
        if (Land?.Terrain is not { } ground) return 0;
        var along = MathF.Max(ground.HeightAt(eye.X - LeastAir, eye.Z), ground.HeightAt(eye.X + LeastAir, eye.Z));
        var across = MathF.Max(ground.HeightAt(eye.X, eye.Z - LeastAir), ground.HeightAt(eye.X, eye.Z + LeastAir));
        return MathF.Max(ground.HeightAt(eye.X, eye.Z), MathF.Max(along, across));
    }

    public override void OnFrame()
    {
        var dt = Clock.UnscaledStep;
        var eye = Object.Position;
        var turn = Object.Rotation;
        if (walkMode && UpdateWalk(dt)) return;

        if (!Toolbar.Covered)
        {
            Touch();
            ReadMouse();
            ReadKeys(dt);
        }
        Limit();

        var m = Maths.Clamp01(1 - MathF.Exp(-10 * dt));
        focus = Maths.Lerp(focus, Lift, m);
        target = Vector3.Lerp(target, goalTarget, m);
        distance = Maths.Lerp(distance, goalDist, m);
        polar = Maths.Lerp(polar, goalPolar, m);
        azimuth = Maths.Lerp(azimuth, goalAz, m);
        FitLens(m);
        Apply();
        ApplyBoatView(eye, turn, dt);
        if (App.IsPlaying) FitShadows();
    }

    void ReadMouse()
    {
        if (Input.Mouse is not { } mouse) return;
        var d = mouse.Movement;
        if (mouse.Pressed(MouseButton.Left)) mouseOnUI = Toolbar.MousePressOverUI(mouse.Position.X, mouse.Position.Y);
        // Whoever wants the drag says so in the frame of the press.
        if (mouse.Held(MouseButton.Left) && !mouse.Pressed(MouseButton.Left) && (Looking || Indoors) && !Hold && !AnyTouch() && !mouseOnUI) Turn(d);
        if (mouse.Held(MouseButton.Right))
        {
            goalAz += 0.006f * d.X;
            goalPolar = Maths.Clamp(goalPolar + 0.004f * d.Y, MinPolar, MaxPolar);
        }
        if (mouse.Held(MouseButton.Middle)) Drag(d);
        if (MathF.Abs(mouse.Scroll) > 0.01f)
        {
            ExitBoatRide();
            goalDist = Maths.Clamp(goalDist * (mouse.Scroll > 0 ? 0.9f : 1 / 0.9f), MinDist, MaxDist);
        }
    }

    static bool AnyTouch()
    {
        foreach (var t in Input.Touches)
            if (t.InProgress) return true;
        return false;
    }

    void ReadKeys(float dt)
    {
        // A ride would take the view back at once.
        if (Input.Keyboard is not { } keys || Input.Typing || Clock.Frame - followed <= 1) return;
        var way = new Vector2(Axis(keys, Key.D, Key.A), Axis(keys, Key.W, Key.S));
        if (way != Vector2.Zero) Pan(dt * goalDist * 0.6f * Maths.Normalise(way));
    }

    static float Axis(Keyboard keys, Key plus, Key minus) => (keys.Held(plus) ? 1 : 0) - (keys.Held(minus) ? 1 : 0);

    /// <summary>Keeps the goals where the place allows them; the order matters.</summary>
    void Limit()
    {
        if (Indoors) goalPolar = Maths.Clamp(goalPolar, MinPolar, MaxPolar);
        else
        {
            var above = MathF.Acos(MathF.Min(1, (CloseUp ? 0.14f : RoofLifted ? 1.5f : 2.6f) / goalDist));
            goalPolar = MathF.Min(goalPolar, MathF.Min(MaxPolar, above));
        }
        lab ??= Scene.First<BuildLab>();
        goalDist = Maths.Clamp(goalDist, MinDist, MaxDist);
        if (Indoors) goalTarget = Interiors.Current!.KeepInside(goalTarget);
        var a = Area;
        goalTarget.X = Maths.Clamp(goalTarget.X, a.XMin - 44f, a.XMax - 52f);
        goalTarget.Z = Maths.Clamp(goalTarget.Z, a.YMin - 44f, a.YMax - 52f);
    }

    void FitLens(float m)
    {
        if (baseFov <= 0) baseFov = lens.FieldOfView;
        var goal = baseFov;
        if (Indoors)
        {
            // A room wants 50 degrees from side to side, whose half has the tangent 0.466
            var wide = 2 * MathF.Atan(0.46630767f / MathF.Max(lens.Aspect, 0.1f)) * Maths.Degrees;
            if (wide >= baseFov) goal = MathF.Min(wide, 70);
        }
        var off = MathF.Abs(lens.FieldOfView - goal);
        if (off > 0.01f) lens.FieldOfView = off < 0.05f ? goal : Maths.Lerp(lens.FieldOfView, goal, m);
        var down = Toolbar.Tabletop ? MathF.Atan(MathF.Tan(lens.FieldOfView * Maths.Radians / 2) * 0.5f) * Maths.Degrees : 0;
        tilt = Maths.Lerp(tilt, down, m);
    }

    void Touch()
    {
        var count = Toolbar.WorldTouches(out var first, out var second);
        if (count == 1 && (Looking || Indoors) && !Hold)
        {
            if (first!.Id == idOne) Turn(first.Position - lastOne);
            (idOne, lastOne) = (first.Id, first.Position);
        }
        else idOne = -1;

        if (count < 2)
        {
            idA = idB = -1;
            return;
        }
        ExitBoatRide();
        Vector2 a = first!.Position, b = second!.Position;
        if (first.Id == idA && second.Id == idB)
        {
            Drag((a + b) / 2 - (lastA + lastB) / 2);
            float now = Vector2.Distance(a, b), before = Vector2.Distance(lastA, lastB);
            if (now > 1 && before > 1) goalDist = Maths.Clamp(goalDist * before / now, MinDist, MaxDist);
            goalAz += Maths.DeltaAngle(Angle(lastB - lastA), Angle(b - a)) * Maths.Radians;
        }
        (idA, idB, lastA, lastB) = (first.Id, second.Id, a, b);

        static float Angle(Vector2 v) => MathF.Atan2(v.Y, v.X) * Maths.Degrees;
    }

    /// <summary>Shadows reach as far as the ground that can be seen.</summary>
    void FitShadows()
    {
        var a = Area;
        var far = 0f;
        for (var corner = 0; corner < 4; corner++)
        {
            var ray = lens.RayThrough(new Vector2(corner % 2 * lens.PixelWidth, corner / 2 * lens.PixelHeight));
            var hit = ray.At(ray.Hit(Vector3.Zero, Vector3.UnitY) ?? 200);
            hit.X = Maths.Clamp(hit.X, a.XMin - 48f, a.XMax - 48f);
            hit.Z = Maths.Clamp(hit.Z, a.YMin - 48f, a.YMax - 48f);
            hit.Y = 0;
            far = MathF.Max(far, Vector3.Distance(Object.Position, hit));
        }
        var fit = Maths.Clamp(far + 6, 15, 50);
        if (MathF.Abs(Quality.ShadowDistance - fit) > 1.5f) Quality.ShadowDistance = fit;
    }
}
