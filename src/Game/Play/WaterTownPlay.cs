namespace Reedhaven;

/// <summary>
/// Small things to do at the water: stones that hop, feed for fish and birds, a lure for cats. It lives as long as the
/// program, and everything it shows comes from fixed pools.
/// </summary>
public sealed partial class WaterTownPlay : Component
{
    const string BestSkipsKey = "rh.play.best_skips";

    static WaterTownPlay? instance;

    int bestSkips;

    /// <summary>Run once when the first scene stands.</summary>
    public static void Boot()
    {
        if (instance is null && App.IsPlaying) new SceneObject("WaterTownPlay") { Kept = true }.Add<WaterTownPlay>();
    }

    public override void OnCreate() => (instance, bestSkips) = (this, Preferences.Int(BestSkipsKey));
    public override void OnDisable() => Dismantle();
    public override void OnDestroy() => instance = null;

    /// <summary>The most hops a stone has made, in any world.</summary>
    public static int BestSkips => instance?.bestSkips ?? Preferences.Int(BestSkipsKey);

    /// <summary>Throws a stone over the water. The strength goes from 0 to 1.</summary>
    public static bool SkipStone(Island? isl, Vector3 start, Vector3 dir, float speed01, out string? notice)
    {
        notice = null;
        return Ready(isl) is { } play && play.Throw(start, dir, speed01);
    }

    /// <summary>Throws feed on the water; koi and water birds come.</summary>
    public static bool TossWaterFeed(Island? isl, Vector3 at, out string? notice)
    {
        notice = null;
        if (Ready(isl) is not { } play) return false;
        var birds = play.Feed(at);
        if (birds > 0) notice = Loc.F("撒了一把鱼食，{0} 只水鸟与锦鲤闻声游了过来", birds);
        return true;
    }

    /// <summary>A spot of light on land that cats run to, and grain for hens; false when nobody comes.</summary>
    public static bool TeaseLand(Island? isl, Vector3 at) => Ready(isl) is { } play && play.Tease(at);

    /// <summary>A ring that widens on the water.</summary>
    public static void SpawnRipple(Vector3 pos, float startR, float endR, float life, Color color)
    {
        if (instance is null || Island.Desert) return;
        instance.Assemble();
        instance.Ripples(pos, startR, endR, life, color);
    }

    public static Material? CreateRippleMaterial() => Res.NewMaterial("FX/SoftRipple", "Reedhaven/SoftRipple");

    static WaterTownPlay? Ready(Island? isl)
    {
        if (instance is not { } play || Island.Desert || !isl.Alive() || isl.World is null) return null;
        play.Assemble();
        return play;
    }

    bool IsWater(float x, float z)
    {
        if (World.Active is not { } w) return false;
        var (i, j) = (Grid.Cell(x), Grid.Cell(z));
        return w.Inside(i, j) && w.G(i, j) == Ground.Water;
    }

    void Ripples(Vector3 at, float from, float to, float life, Color colour)
    {
        var r = ripples[0];
        foreach (var other in ripples)
        {
            if (!other.active)
            {
                r = other;
                break;
            }
            if (other.age > r.age) r = other;
        }
        (r.startR, r.endR, r.color) = (from, to, colour);
        r.Appear(new Vector3(at.X, 0.018f, at.Z), life);
        r.tr.LocalScale = new Vector3(from, 1, from);
    }

    /// <summary>Drops that jump up; with all of them in the air the splash stays small.</summary>
    void Splash(Vector3 at, int count, float speed)
    {
        foreach (var d in droplets)
        {
            if (d.active) continue;
            if (count-- == 0) return;
            d.Appear(new Vector3(at.X, 0.02f, at.Z), 0.34f + 0.18f * Chance.Value);
            d.scale = 0.7f + 0.6f * Chance.Value;
            var (sin, cos) = MathF.SinCos(MathF.Tau * Chance.Value);
            var across = (0.35f + 0.55f * Chance.Value) * speed;
            d.v = new Vector3(across * cos, (0.85f + 0.65f * Chance.Value) * speed, across * sin);
        }
    }

    /// <summary>Crumbs around a point, in slots that move on with the frames and may still be in use.</summary>
    void Scatter(Vector3 at, int count, float reach, float life, float longer, bool onWater)
    {
        for (var n = 0; n < count; n++)
        {
            var c = crumbs[(Clock.Frame + n) % crumbs.Length];
            var (sin, cos) = MathF.SinCos(MathF.Tau * Chance.Value);
            var away = reach * Chance.Value;
            var p = at + new Vector3(away * cos, 0, away * sin);
            var ground = onWater ? 0 : Scene.First<Island>()?.Terrain?.HeightAt(p.X, p.Z) ?? at.Y;
            c.Appear(p with { Y = ground + 0.012f }, life + longer * Chance.Value);
            (c.phase, c.onWater) = (6.28f * Chance.Value, onWater);
            // The next frame gives it its size.
            c.tr.LocalScale = Vector3.Zero;
        }
    }

    int Feed(Vector3 at)
    {
        Ripples(at, 0.06f, 0.55f, 1.05f, new Color(0.95f, 0.98f, 1, 0.58f));
        Splash(at, 5, 0.65f);
        Scatter(at, 8, 0.28f, 5.5f, 2.5f, onWater: true);
        CallKoi(at);
        var birds = WaterBirds.AttractFeed(at, 6, 8);
        BuildSfx.Play("water", 0.55f, 0.45f, 0.25f);
        Haptics.Light();
        return birds;
    }

    /// <summary>At most six fish come, from as many sides.</summary>
    void CallKoi(Vector3 at)
    {
        var placed = 0;
        for (var n = 0; n < kois.Length && placed < 6; n++)
        {
            var (sin, cos) = MathF.SinCos(1.15f * n + 0.6f * Chance.Value);
            var far = 0.75f + 0.75f * Chance.Value;
            var p = new Vector2(at.X + far * cos, at.Z + far * sin);
            if (!IsWater(p.X, p.Y)) p = new Vector2(at.X + 0.25f * cos, at.Z + 0.25f * sin);
            if (!IsWater(p.X, p.Y)) continue;

            placed++;
            var k = kois[n];
            (k.pos, k.target) = (p, new Vector2(at.X, at.Z));
            k.heading = MathF.Atan2(at.X - p.X, at.Z - p.Y);
            k.speed = 0.42f + 0.24f * Chance.Value;
            k.phase = 10 * Chance.Value;
            k.orbitSign = n % 2 == 0 ? 1 : -1;
            k.Appear(new Vector3(p.X, Koi.Hidden, p.Y), 6.5f + 2.5f * Chance.Value);
            k.tr.LocalScale = new Vector3(0.95f + 0.35f * Chance.Value);
        }
    }

    bool Throw(Vector3 start, Vector3 dir, float speed01)
    {
        var way = new Vector3(dir.X, 0, dir.Z);
        if (way.LengthSquared() < 0.0001f) return false;
        way = Maths.Normalise(way);
        var strength = Maths.Clamp01(speed01);
        var s = Array.Find(stones, static s => !s.active) ?? stones[0];
        s.maxBounces = Maths.Clamp(Maths.Round(3 + 5 * strength) + Chance.Range(0, 2), 3, 9);
        s.v = way * (2.4f + 2 * strength) + new Vector3(0, 0.65f, 0);
        (s.spin, s.bounces) = (0, 0);
        s.Appear(start with { Y = 0.2f }, float.PositiveInfinity);
        BuildSfx.Play("stone", 0.45f, 0.5f, 0.2f);
        Haptics.Light();
        return true;
    }

    bool Tease(Vector3 at)
    {
        lure.Appear(at + new Vector3(0, 0.025f, 0), 2.4f);
        var cats = Animals.CallCats(at, 6.5f, 4);
        var hens = Animals.CallHens(at, 5.5f, 6);
        Scatter(at, 6, 0.22f, 4.5f, 2, onWater: false);
        if (cats + hens == 0) return false;
        BuildSfx.Play("plant", 0.35f, 0.5f, 0.2f);
        Haptics.Light();
        return true;
    }
}
