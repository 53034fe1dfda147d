namespace Reedhaven;

/// <summary>
/// The lotus lanterns that the player sets on the water. A first tap sets one down, a second says where it drifts to, and one
/// that drifts can be led another way once. In a race three of them start side by side.
/// </summary>
public sealed class LanternGame : IDisposable
{
    public const int Limit = 8;

    /// <summary>The meshes are larger than a villager; on the water a lantern is as wide as a tray.</summary>
    const float Size = 0.4f;

    /// <summary>How far the light of one reaches, and how high above the water it stands.</summary>
    const float Light = 0.5f, LightHeight = 0.22f;

    /// <summary>Seconds in which one goes out that makes room for another, and one that has arrived.</summary>
    const float Retires = 0.35f, Arrives = 0.7f;

    static readonly string[] racers = ["朱红灯", "鎏金灯", "青瓷灯"];
    static readonly float[] lanes = [-0.3f, 0, 0.3f];

    static readonly string[] fortunes =
        ["岁岁平安", "风调雨顺", "桥下有鱼", "长乐未央", "花好月圆", "灯火可亲", "顺水顺心", "春和景明", "清风入怀", "好梦常在"];

    /// <summary>A line of blessing for whoever lets a lantern go.</summary>
    public static string Fortune => fortunes[Chance.Range(0, fortunes.Length)];

    sealed class Lantern
    {
        public required SceneObject view;
        public required MeshRenderer petals, flame;
        public required int start;

        /// <summary>0 outside a race.</summary>
        public int race;
        public string name = "";
        public float speed = 1.65f, lateral, wave;

        public List<int> route = [];
        public Dictionary<int, string> openings = [];
        public readonly HashSet<string> passed = [];
        public bool guided, arrived;

        /// <summary>In cells along the route.</summary>
        public float distance;

        /// <summary>Since when the view that it has taken over goes out elsewhere.</summary>
        public double? retiring;
        public double finished;
    }

    /// <summary>The oldest first.</summary>
    readonly List<Lantern> lanterns = [];
    readonly Vector4[] lights = new Vector4[Limit];
    readonly PropertyBlock fade = new();
    Lantern? choosing;
    Mesh? lotus, candle;
    Material? paper;
    int version, races, wonRace;

    public Island? Island { get; set; }
    public DayNight? Day { get; set; }

    /// <summary>The next pair of taps starts a race.</summary>
    public bool Race { get; set; }

    /// <summary>What there is to say to the player now.</summary>
    public string Message { get; set; } = "";

    public int Count => lanterns.Count;

    /// <summary>A tap on the water, the land, or past the island.</summary>
    public void Tap(Vector3 point)
    {
        if (Island is not { World: { } world } || !Island.Kind.HasTownDays) return;
        var (i, j) = (Grid.Cell(point.X), Grid.Cell(point.Z));
        if (!world.Inside(i, j) || world.G(i, j) != Ground.Water || world.F(i, j) == Feature.Path) Message = "请点开阔的水面";
        else if (Island.UpToDate) Choose(i + Grid.N * j);
        else Message = "等河道建好再放灯";
    }

    /// <summary>Sets a lantern down in a cell of water, or says where the one in hand goes.</summary>
    public void Choose(int cell)
    {
        if (choosing is { } lantern) Send(lantern, cell);
        else if (lanterns.Find(l => l is { route.Count: > 0, arrived: false, guided: false, retiring: null } && RiverLantern.Cell(l.view.Position) == cell) is { } drifting)
        {
            choosing = drifting;
            Message = "点一次水面引灯绕行穿桥";
        }
        else SetDown(cell);
    }

    void SetDown(int cell)
    {
        Lantern lantern;
        if (lanterns.Count == Limit)
        {
            // The oldest goes out where it is, and appears anew here.
            var oldest = lanterns[0];
            lanterns.RemoveAt(0);
            lantern = new Lantern { view = oldest.view, petals = oldest.petals, flame = oldest.flame, start = cell, retiring = Clock.SceneTime };
        }
        else lantern = Make(cell);
        lanterns.Add(lantern);
        choosing = lantern;
        version = Island!.World.Version;
        Message = Loc.T("点另一处水面作终点，试着穿桥") + " · " + Loc.T(Fortune);
    }

    void Send(Lantern lantern, int cell)
    {
        var (world, town) = (Island!.World, Island.Placed);
        var drifts = lantern.route.Count > 0;
        var ahead = drifts ? Math.Clamp((int)MathF.Ceiling(lantern.distance), 0, lantern.route.Count - 1) : 0;
        if (RiverLantern.Route(world, drifts ? lantern.route[ahead] : lantern.start, cell, town, out var openings) is not { } there)
        {
            Message = "水路不通，换一个落点";
            return;
        }
        if (drifts)
        {
            if (RiverLantern.Route(world, cell, lantern.route[^1], town, out _) is not { } onwards)
            {
                Message = "换一处水面引灯";
                return;
            }
            // Both parts begin in a cell that the way already holds.
            lantern.route = [.. lantern.route[..(ahead + 1)], .. there[1..], .. onwards[1..]];
            lantern.guided = true;
            Message = "灯已转向，看看能穿过几座桥";
        }
        else
        {
            lantern.route = there;
            if (Race) StartRace(lantern, openings);
            Message = Race ? "三灯齐发！看谁先穿过桥洞抵达终点" : "点水面再放一盏，点漂流的灯可引路";
        }
        lantern.openings = openings;
        choosing = null;
    }

    void StartRace(Lantern first, Dictionary<int, string> openings)
    {
        races++;
        Enter(first, 0);
        for (var n = 1; n < racers.Length; n++)
        {
            if (lanterns.Count >= Limit)
            {
                lanterns[0].view.Destroy();
                lanterns.RemoveAt(0);
            }
            var other = Make(first.start);
            (other.route, other.openings) = ([.. first.route], openings);
            Enter(other, n);
            lanterns.Add(other);
        }

        void Enter(Lantern lantern, int n)
        {
            (lantern.race, lantern.name, lantern.lateral) = (races, racers[n], lanes[n]);
            lantern.speed = Chance.Range(1.48f, 1.85f);
            lantern.wave = Chance.Range(0, 6.28f);
        }
    }

    Lantern Make(int cell)
    {
        lotus ??= RiverLantern.MakeLotus();
        candle ??= RiverLantern.MakeFlame();
        paper ??= Res.Paint("Creature");
        var view = new SceneObject("River lantern") { Position = RiverLantern.Centre(cell), LocalScale = new Vector3(Size) };
        return new Lantern { view = view, petals = Show(view, lotus), flame = Show(new SceneObject("Flame", view), candle), start = cell };

        MeshRenderer Show(SceneObject at, Mesh mesh) =>
            at.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Shadows) = (mesh, paper, ShadowCasting.Off));
    }

    /// <summary>Lets all lanterns drift on by a frame.</summary>
    public void Tick()
    {
        if (lanterns.Count == 0 || !Island.Alive()) return;
        if (Island.World.Version != version)
        {
            End();
            Message = "河道变了，点水面重新放灯";
            return;
        }
        var (lit, time) = (0, Clock.SceneTime);
        var candles = ShaderGlobals.Float("_NightGlow") >= SkyLanterns.Dusk ? Island.glowMaterial : paper;
        for (var n = lanterns.Count - 1; n >= 0; n--)
        {
            var lantern = lanterns[n];
            if (lantern.flame.Material != candles) lantern.flame.Material = candles;
            if (lantern.retiring is { } since)
            {
                var left = 1 - Maths.Clamp01((float)(time - since) / Retires);
                if (left > 0)
                {
                    Fade(lantern, left);
                    Shine(lantern.view.Position, left);
                    continue;
                }
                lantern.retiring = null;
                Fade(lantern, 1);
            }

            var at = lantern.route.Count > 0 ? Drift(lantern) : RiverLantern.Centre(lantern.start);
            var shown = lantern.arrived ? 1 - Maths.Clamp01((float)(time - lantern.finished) / Arrives) : 1;
            if (shown <= 0)
            {
                lantern.view.Destroy();
                lanterns.RemoveAt(n);
                continue;
            }
            if (lantern.arrived) Fade(lantern, shown);
            lantern.view.Rotation = Rotation.Euler(0, (float)(8 * time % 360), 3 * MathF.Sin((float)(2 * time)));
            lantern.view.Position = at + new Vector3(0, Size * 0.018f * MathF.Sin((float)(3 * time)), 0);
            Shine(at, shown);
        }
        Island.SetLanternLights(lights, lit);

        void Shine(Vector3 p, float strength) => lights[lit++] = new Vector4(p.X, p.Y + LightHeight, p.Z, Light * strength);
    }

    void Fade(Lantern lantern, float opacity)
    {
        fade.Set("_Fade", opacity);
        lantern.petals.Override(fade);
        lantern.flame.Override(fade);
    }

    /// <summary>Moves one along its route; where it is then.</summary>
    Vector3 Drift(Lantern lantern)
    {
        var (route, last) = (lantern.route, lantern.route.Count - 1);
        var speed = lantern.speed + (lantern.race > 0 ? 0.22f * MathF.Sin((float)(2.1 * Clock.SceneTime) + lantern.wave) : 0);
        var before = (int)lantern.distance;
        lantern.distance = MathF.Min(lantern.distance + speed * Clock.Step, last);
        var cell = (int)lantern.distance;
        for (var k = before + 1; k <= cell; k++)
            if (lantern.openings.TryGetValue(route[k], out var bridge) && lantern.passed.Add(bridge)) Passed(lantern.passed.Count);

        Vector3 from = RiverLantern.Centre(route[cell]), to = RiverLantern.Centre(route[Math.Min(cell + 1, last)]), way = to - from;
        var at = Vector3.Lerp(from, to, lantern.distance - cell);
        if (way.LengthSquared() > 1e-4f) at += lantern.lateral * Vector3.Cross(Vector3.UnitY, Maths.Normalise(way));
        if (cell == last && !lantern.arrived) Arrive(lantern);
        return at;
    }

    void Passed(int bridges)
    {
        Wishes.LanternCrossed(bridges);
        if (bridges > 1 && Day is { } day && Fireworks.Night(day.hour)) Almanac.Unlock("nightlantern");
    }

    void Arrive(Lantern lantern)
    {
        (lantern.arrived, lantern.finished) = (true, Clock.SceneTime);
        if (choosing == lantern) choosing = null;
        if (lantern.race == 0)
        {
            if (choosing is null) Message = Loc.F("穿过 {0} 座桥 · 本岛最高 {1} 座", lantern.passed.Count, Wishes.LanternBest);
        }
        else if (lantern.race != wonRace)
        {
            wonRace = lantern.race;
            Message = Loc.F("{0}拔得头筹！穿过 {1} 座桥", Loc.T(lantern.name), lantern.passed.Count);
            Almanac.Unlock("race");
        }
        Haptics.Light();
    }

    /// <summary>Takes all lanterns off the water.</summary>
    public void End()
    {
        foreach (var lantern in lanterns)
            if (lantern.view.Alive()) lantern.view.Destroy();
        lanterns.Clear();
        choosing = null;
        if (Island.Alive()) Island.SetLanternLights(lights, 0);
        lotus?.Destroy();
        candle?.Destroy();
        lotus = candle = null;
    }

    public void Dispose() => End();
}
