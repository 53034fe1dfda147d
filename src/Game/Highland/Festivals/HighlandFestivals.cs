namespace Reedhaven;

/// <summary>
/// The highland's festivals, held where the player taps: papers thrown into the wind, a woven picture that unrolls on a slope,
/// and a table for the new year. Butter lamps are in the other part.
/// </summary>
public sealed partial class HighlandFestivals : Component
{
    internal static readonly Color
        CedarWood = Geo.Hex("#814a32"), Wine = Geo.Hex("#912f2a"), Ochre = Geo.Hex("#d69a38"), Lapis = Geo.Hex("#304d68"),
        Pine = Geo.Hex("#3c7066"), Linen = Geo.Hex("#ecdbb3"), Ink = Geo.Hex("#392e32");

    /// <summary>The five colours of prayer papers.</summary>
    internal static readonly Color[] Papers = [Lapis, Linen, Wine, Pine, Ochre];

    /// <summary>Where something stands, and which way it looks.</summary>
    readonly record struct Site(Vector3 At, Quaternion Turn);

    Island island = null!;
    Material paint = null!;
    WovenPicture picture = null!;
    NewYearTable table = null!;
    WindOfferings offerings = null!;

    Site pictureSite, tableSite;

    /// <summary>The map in which the festivals are held, and what of it was last looked at.</summary>
    World? source;
    (int Painting, int Ground) seen;

    /// <summary>The festivals of an island; none outside the highland.</summary>
    public static HighlandFestivals? Of(Island? island) => Island.Snowland && island.Alive() ? island.Object.Get<HighlandFestivals>() : null;

    public bool ShowingThangka => picture.Shown;
    public bool ShowingChema => table.Shown;
    public bool WindInFlight => offerings.Flying;

    public override void OnCreate()
    {
        island = Object.Get<Island>()!;
        paint = Res.Paint("Creature");
        picture = new WovenPicture(Object, paint, island.glowMaterial);
        table = new NewYearTable(Object, paint);
        offerings = new WindOfferings(Object, paint);
    }

    /// <summary>Holds a festival at a point of the ground: 0 papers in the wind, 1 the woven picture, 2 the table.</summary>
    /// <param name="message">What the player is told, also when it cannot be held there.</param>
    public bool Celebrate(int kind, Vector3 tap, Camera? cam, out string message)
    {
        message = "点岛上的空地";
        if (kind is < 0 or > 2 || !cam.Alive() || !island.Alive()) return false;
        source = island.World;
        if (kind == 0)
        {
            if (!IsDry(tap, mustBeEmpty: false)) return false;
            // From afar they would be specks.
            var scale = Maths.Clamp(Vector3.Distance(tap, cam.Object.Position) / 8, 1, 3.5f);
            offerings.Toss(tap with { Y = Ground(tap) + 0.44f * scale }, scale, barley: false);
            message = "风马乘风而起";
            return true;
        }

        var towards = (cam.Object.Position - tap) with { Y = 0 };
        var turn = Rotation.Look(towards.LengthSquared() < 0.001f ? -Vector3.UnitZ : Maths.Normalise(towards));
        if (FindSite(tap, turn, cam.Object.Position, hillside: kind == 1) is not { } site)
        {
            message = kind == 1 ? "请在没有房树遮挡的山坡展佛" : "切玛供桌需要一块平坦的空地";
            return false;
        }
        seen = Looked;
        if (kind == 1)
        {
            pictureSite = site;
            picture.Raise(site.At, site.Turn, island.Terrain);
            PublishLamps();
            message = "雪顿节，锦幔徐徐展开";
            return true;
        }
        tableSite = site;
        table.Set(site.At, site.Turn);
        message = "切玛供桌摆好了，再点供桌拜年";
        return true;
    }

    /// <summary>A tap on the table, from which a pinch of barley is thrown into the air.</summary>
    public bool GreetAt(Camera? cam, Vector2 pixel)
    {
        if (!ShowingChema || !cam.Alive()) return false;
        var on = cam.ToScreen(tableSite.At + new Vector3(0, 0.23f, 0));
        var reach = Maths.Clamp(0.045f * cam.PixelHeight, 20, 50);
        if (on.Z <= 0 || Vector2.DistanceSquared(new Vector2(on.X, on.Y), pixel) > reach * reach) return false;
        offerings.Toss(tableSite.At + new Vector3(0, 0.28f, 0), 1, barley: true);
        table.Greet();
        return true;
    }

    float Ground(Vector3 p) => island.Terrain.HeightAt(p.X, p.Z);

    bool IsDry(Vector3 p, bool mustBeEmpty)
    {
        var (i, j) = (Grid.Cell(p.X), Grid.Cell(p.Z));
        return source!.Editable(i, j) && source.G(i, j) == Reedhaven.Ground.Land && (!mustBeEmpty || source.F(i, j) == Feature.None);
    }

    /// <summary>The nearest place around a tap where a piece can stand. A table is set behind a house only where there is no other.</summary>
    Site? FindSite(Vector3 tap, Quaternion turn, Vector3 eye, bool hillside)
    {
        const int Steps = 4, Behind = 2 * Steps * Steps + 1;
        const float Step = 0.6f;
        Site? found = null;
        var best = int.MaxValue;
        for (var i = -Steps; i <= Steps; i++)
            for (var j = -Steps; j <= Steps; j++)
            {
                var away = i * i + j * j;
                if (away >= best || Stand(tap + new Vector3(Step * j, 0, Step * i), turn, hillside) is not { } site) continue;
                if (!hillside && IsHidden(site, eye)) away += Behind;
                if (away < best) (best, found) = (away, site);
            }
        return found;
    }

    /// <summary>Whether a house stands before either end of a table.</summary>
    bool IsHidden(Site table, Vector3 eye)
    {
        for (var side = -1; side <= 1; side += 2)
        {
            var end = table.At + Vector3.Transform(new Vector3(0.24f * side, 0.15f, 0), table.Turn) - eye;
            if (Sight.Blocked(island, new Ray(eye, Maths.Normalise(end)), end.Length(), new Vector3(0.5f))) return true;
        }
        return false;
    }

    /// <summary>How a piece stands at a point; null where there is no room for it, or the ground is not as it should be.</summary>
    Site? Stand(Vector3 at, Quaternion turn, bool hillside)
    {
        var (wide, deep, uneven) = hillside ? (0.47f, 0.28f, 0.93f) : (0.14f, 0.2f, 0.045f);
        var middle = Ground(at);
        if (hillside && middle < 0.67f) return null;
        var (low, high) = (middle, middle);
        for (var k = -2; k <= 2; k++)
            for (var l = -1; l <= 1; l++)
            {
                var foot = at + Vector3.Transform(new Vector3(wide * k, 0, deep * l), turn);
                if (!IsDry(foot, mustBeEmpty: true)) return null;
                var y = Ground(foot);
                (low, high) = (MathF.Min(low, y), MathF.Max(high, y));
            }
        return high - low > uneven ? null : new Site(at with { Y = hillside ? high : middle }, turn);
    }

    (int, int) Looked => (source!.Version, island.Terrain.Version);

    public override void OnAfterFrame()
    {
        if (island.World is not { } w) return;
        if (ShowingThangka || ShowingChema || WindInFlight) UpdateFestivals(w);
        UpdateLamps(w);
    }

    void UpdateFestivals(World w)
    {
        if (w != source)
        {
            TakeDown();
            table.Hide();
            offerings.Hide();
            return;
        }
        if (seen != Looked) FollowTheGround();
        if (ShowingThangka && !picture.Step(Clock.Step)) TakeDown();
        table.Step(Clock.Step);
        offerings.Step(Clock.Step);
    }

    void TakeDown()
    {
        picture.Hide();
        PublishLamps();
    }

    /// <summary>Pieces move with the ground below them, and go when something else takes their place.</summary>
    void FollowTheGround()
    {
        seen = Looked;
        if (ShowingThangka)
        {
            if (Stand(pictureSite.At, pictureSite.Turn, hillside: true) is not { } site) TakeDown();
            else if (site != pictureSite)
            {
                pictureSite = site;
                picture.Place(site.At, site.Turn, island.Terrain);
                PublishLamps();
            }
        }
        if (!ShowingChema) return;
        if (Stand(tableSite.At, tableSite.Turn, hillside: false) is { } place) table.Move((tableSite = place).At);
        else table.Hide();
    }

    public override void OnDestroy()
    {
        picture.Destroy();
        table.Destroy();
        offerings.Destroy();
        DestroyLamps();
        paint.Destroy();
    }
}
