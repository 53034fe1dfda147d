namespace Reedhaven;

// What happens by itself every few minutes. Each event is a sequence that owns what it makes, and takes it along however it ends.
public sealed partial class WastelandLife
{
    /// <summary>Where the wind blows to.</summary>
    public static readonly Vector3 WindDir = new(0.8485587f, 0, 0.5291013f);

    public static readonly IReadOnlyList<string> Events = ["SandWall", "Convoy", "Drop", "Crash", "Lightning"];

    static WastelandLife? live;

    double nextEvent;

    /// <summary>Nothing happens by itself.</summary>
    public static bool Quiet { get; set; }

    /// <summary>A wall of sand is crossing the land.</summary>
    public static bool SandWallOn { get; private set; }

    /// <summary>How brightly a bolt or a blast lights everything right now, 0 to 1.</summary>
    public static float Flash { get; private set; }

    public override void OnEnable()
    {
        live = this;
        nextEvent = Clock.Time + 70;
    }

    public override void OnDisable()
    {
        StopSequences();
        if (live != this) return;
        live = null;
        Flash = 0;
    }

    public override void OnAfterFrame() => Flash = MathF.Max(0, Flash - 7 * Clock.Step);

    /// <summary>Lays the flash over the light of the hour.</summary>
    internal static void Brighten(Light? sun)
    {
        if (Flash <= 0.001f) return;
        sun?.Intensity *= 1 + 1.2f * Flash;
        ShaderGlobals.Set("_ApocExposure", ShaderGlobals.Vector("_ApocExposure") * (1 + 0.6f * Flash));
    }

    /// <summary>Lets an event begin now; false where there is none of that name.</summary>
    public static bool Trigger(string name)
    {
        if (live?.root is not { } root) return false;
        var steps = name switch
        {
            "SandWall" => live.SandWall(root),
            "Convoy" => live.Convoy(root),
            "Drop" => live.Drop(root),
            "Crash" => live.Crash(root),
            "Lightning" => live.Lightning(root),
            _ => null,
        };
        if (steps is null) return false;
        live.Run(steps);
        return true;
    }

    void Next()
    {
        nextEvent = Clock.Time + (Quiet ? 30 : Chance.Range(130f, 300f));
        if (Quiet || Weather.Current is Weather.Kind.Rain or Weather.Kind.Storm or Weather.Kind.Sandstorm) return;
        Trigger(Pick(WastelandLook.Blood > 0.5f, Chance.Value));
    }

    /// <param name="r">From 0 to 1.</param>
    static string Pick(bool night, float r) => night
        ? r switch { < 0.4f => "Lightning", < 0.65f => "Crash", < 0.85f => "Convoy", _ => "Drop" }
        : r switch { < 0.3f => "Drop", < 0.6f => "Convoy", < 0.8f => "SandWall", < 0.9f => "Crash", _ => "Lightning" };

    static Vector3 Focus() => Scene.MainCamera?.Object.Get<IslandCamera>()?.target ?? Vector3.Zero;

    /// <summary>The middle of the town; on bare land the place that the player looks at.</summary>
    static Vector2 Middle => WastelandTown.Lots.Count > 0 ? WastelandTown.Middle : new Vector2(Focus().X, Focus().Z);

    static bool OnRoad(Vector3 p) => WastelandRoads.IsRoad(Grid.Cell(p.X), Grid.Cell(p.Z));

    Vector3 OnGround(Vector3 p) => p with { Y = Ground(p.X, p.Z) };

    /// <summary>Whether a house of the town stands within half a size of a point.</summary>
    internal static bool Blocked(Vector3 p, float size)
    {
        foreach (var lot in WastelandTown.Lots)
            if (MathF.Abs(lot.at.X - p.X) < 0.5f * (lot.size.X + size) && MathF.Abs(lot.at.Z - p.Z) < 0.5f * (lot.size.Z + size)) return true;
        return false;
    }

    /// <summary>The same, and whether anything does that the player has placed.</summary>
    bool Built(Vector3 p, float size)
    {
        foreach (var prop in handProps)
            if (prop.Footing.To(p) < size / 2) return true;
        return Blocked(p, size);
    }

    /// <summary>Tells from now on whether the player has taken a place away from what comes down there: dug, raised, paved or built on it.</summary>
    internal static Func<bool> Watch(Vector3 at, float size)
    {
        if (live is not { } life) return static () => false;
        var (built, paved, level) = (life.Built(at, size), OnRoad(at), Level());
        return () => MathF.Abs(Level() - level) > 0.1f || !paved && OnRoad(at) || !built && life.Built(at, size);

        float Level()
        {
            var sum = 0f;
            for (var corner = 0; corner < 4; corner++) sum += life.Ground(at.X + size * (corner % 2 - 0.5f), at.Z + size * (corner / 2 - 0.5f));
            return sum / 4;
        }
    }

    /// <summary>A free place on land near the one that the player looks at.</summary>
    Vector3 OpenSpot(bool offRoad = false)
    {
        var focus = Focus();
        for (var i = 0; i < 60; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * Chance.Value);
            var p = focus + new Vector3(cos, 0, sin) * (1 + Chance.Value * (2 + 0.2f * i));
            if (island!.Terrain.HeightAt(p.X, p.Z) > 0.05f && !Built(p, 1.2f) && !(offRoad && OnRoad(p))) return OnGround(p);
        }
        return OnGround(focus);
    }

    /// <summary>A piece of the catalogue with its longer side along z.</summary>
    internal static SceneObject? Model(string id, SceneObject parent, float scale = 1)
    {
        if (WastelandTown.PieceOf(id) is not { prefab: { } prefab } e) return null;
        var holder = new SceneObject(id, parent);
        var shown = prefab.Clone(holder);
        var turn = Rotation.Euler(0, e.size.X > e.size.Z ? 90 : 0, 0);
        scale *= e.scale;
        (shown.LocalPosition, shown.LocalRotation, shown.LocalScale) = (-Vector3.Transform(scale * e.centre, turn), turn, new Vector3(scale));
        return holder;
    }

    /// <summary>Dust or smoke that whatever moves leaves behind.</summary>
    static ParticleSystem Dust(SceneObject parent, Color colour, float size, float rate, float life) => new SceneObject("Dust trail", parent).Add<ParticleSystem>(s =>
    {
        (s.Material, s.MaxParticles, s.MaxScreenShare) = (Res.Paint("Precip", ("_Flake", 4)), 200, 1);
        (s.Colour, s.Size, s.Rate, s.Lifetime) = (colour, size, rate, life);
        (s.BallRadius, s.Speed, s.Gravity, s.Growth) = (0.05f, 0.15f, -0.01f, (0.5f, 2.2f));
        (s.Turn, s.Spin, s.Drift) = (new Between(0, MathF.Tau), new Between(-0.2f, 0.2f), 0.12f * WindDir);
        s.Fading = new Gradient([(0, Colours.White)], [(0, 0), (0.12f, 1), (1, 0)]);
    });

    internal static Light Lamp(string name, SceneObject parent, Vector3 at, Color colour, float range) => new SceneObject(name, parent) { Position = at }.Add<Light>(l =>
        (l.Kind, l.Colour, l.Range, l.Intensity) = (LightKind.Point, colour, range, 0));
}
