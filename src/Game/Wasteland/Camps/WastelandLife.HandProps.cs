namespace Reedhaven;

// What the player has placed by hand changes how the town lives: walls hold the lost up until they fall, drums burn, sirens call.
public sealed partial class WastelandLife
{
    /// <summary>How many blows fell a wall.</summary>
    public const int Holds = 9;

    sealed class Wall
    {
        public Footing Footing;
        public float Height;
        public int Blows;

        /// <summary>What lies on the ground in its place, and how high the middle of its foot is above that.</summary>
        public SceneObject? Fallen;
        public float Lift;

        public bool Down => Blows >= Holds;
    }

    readonly record struct DrumFire(SceneObject Flames, Light Glow, float Seed);

    static readonly List<MeshRenderer> shownParts = [];

    readonly Dictionary<SceneObject, Wall> walls = [];
    readonly Dictionary<SceneObject, DrumFire> lit = [];
    readonly List<HandProp> handProps = [];
    readonly HashSet<SceneObject> seenProps = [], burningProps = [];
    readonly HashSet<int> closedCells = [];
    readonly List<int> wallCells = [];
    readonly List<Vector3> fires = [];
    readonly List<Footing> standing = [];

    BuildLab? lab;
    WastelandOutpost? outposts;
    double nextScan, nextLureCall;
    bool handed;

    /// <summary>How many walls stood and how many drums burned when it was last looked.</summary>
    public static (int Walls, int Fires) HandCounts() => live is { } life ? (life.standing.Count, life.fires.Count) : default;

    /// <summary>A drum that the player has put out is dark; one that belongs to the street always burns.</summary>
    internal static bool Burns(in HandProp p) => IsDrum(p.Id) && (!p.Free || p.Lit);

    void Sense()
    {
        nextScan = Clock.SceneTime + 0.5;
        if (!lab.Alive()) lab = Scene.First<BuildLab>();
        if (lab is null) return;
        handProps.Clear();
        seenProps.Clear();
        burningProps.Clear();
        closedCells.Clear();
        wallCells.Clear();
        fires.Clear();
        standing.Clear();

        foreach (var (id, c, go, cells, free, on, y) in lab.HandProps())
        {
            var size = lab.catalog?.Find(id) is { } e ? e.size * e.scale : Vector3.Zero;
            var prop = new HandProp(id, c, go, cells, free, on, Footing.Of(go, c, size));
            handProps.Add(prop);
            seenProps.Add(go);
            if (IsLure(id) && Clock.SceneTime >= nextLureCall)
            {
                nextLureCall = Clock.SceneTime + 2.2;
                WastelandZombies.FlareAlert(OnGround(new Vector3(c.X, 0, c.Y)));
            }
            // Whoever comes walks through below what hangs in the air.
            if (IsWall(id) && !(free && y > 0.05f)) Bar(prop, size.Y * go.WorldScale.Y);
            else if (Burns(prop)) Kindle(prop);
        }

        foreach (var (go, wall) in walls)
        {
            if (seenProps.Contains(go)) continue;
            wall.Fallen?.Destroy();
            walls.Remove(go);
        }
        foreach (var (go, fire) in lit)
        {
            if (burningProps.Contains(go)) continue;
            WastelandDressing.PutOut(fire.Flames);
            fire.Flames.Destroy();
            lit.Remove(go);
        }
        // Most towns have nothing of the kind.
        if (handProps.Count > 0 || handed) WastelandZombies.SetHand(wallCells, fires, standing);
        handed = handProps.Count > 0;
        // Nobody looks for a place while the player still carries the fire.
        if (!lab.hand.Busy) outposts!.Sync(handProps);
    }

    void Bar(in HandProp prop, float height)
    {
        if (!walls.TryGetValue(prop.Piece, out var wall)) walls.Add(prop.Piece, wall = new Wall());
        (wall.Footing, wall.Height) = (prop.Footing, height);
        if (wall.Down)
        {
            // The lab may have made the piece anew, or moved it.
            prop.Piece.Active = false;
            wall.Fallen?.Position = new Vector3(prop.At.X, prop.Piece.Position.Y + wall.Lift, prop.At.Y);
            return;
        }
        foreach (var k in prop.Cells) Close(k);
        // A thin wall fills no cell, but nobody walks through it.
        var steps = (int)(4 * prop.Footing.Half.X);
        for (var n = -steps; n <= steps; n++)
        {
            var at = prop.At + n / 4f * prop.Footing.Along;
            Close(Grid.CellOnMap(at.X) + Grid.N * Grid.CellOnMap(at.Y));
        }
        standing.Add(prop.Footing);

        void Close(int k)
        {
            if (closedCells.Add(k)) wallCells.Add(k);
        }
    }

    void Kindle(in HandProp drum)
    {
        burningProps.Add(drum.Piece);
        fires.Add(OnGround(new Vector3(drum.At.X, 0, drum.At.Y)));
        if (lit.ContainsKey(drum.Piece)) return;
        var seed = Random.Shared.NextSingle();
        var at = drum.Piece.Position;
        var flames = new SceneObject("Drum fire", root) { Position = at };
        WastelandDressing.FireAt(flames, at + new Vector3(0, 0.12f, 0), 0.13f, 0.24f, seed, isSmoke: false);
        WastelandDressing.FireAt(flames, at + new Vector3(0, 0.28f, 0), 0.14f, 1.1f, seed, isSmoke: true);
        lit.Add(drum.Piece, new DrumFire(flames, Lamp("Campfire", flames, at + new Vector3(0, 0.32f, 0), new Color(1, 0.62f, 0.28f, 1), 2.6f), 20 * seed));
    }

    void Burn(float time)
    {
        if (lit.Count == 0) return;
        var night = WastelandOutpost.Night;
        foreach (var (drum, fire) in lit)
        {
            if (!drum.Alive()) continue;
            // It stays in its drum, wherever that is carried and however large it is made.
            (fire.Flames.Position, fire.Flames.LocalScale) = (drum.Position, drum.WorldScale);
            fire.Glow.Intensity = (0.86f + 0.14f * Perlin.At(6.5f * time, fire.Seed)) * (1.1f + 2.7f * night);
        }
    }

    /// <summary>What lies on the ground in place of a wall that has fallen.</summary>
    internal static SceneObject? FallenOf(SceneObject? piece) => piece is not null ? live?.walls.GetValueOrDefault(piece)?.Fallen : null;

    /// <summary>A blow at a place hits the wall that stands nearest to it.</summary>
    public static void Struck(Vector3 at)
    {
        if (live is not { } life) return;
        (SceneObject? piece, Wall? hit) = (null, null);
        var nearest = 1f;
        foreach (var (go, wall) in life.walls)
            if (!wall.Down && go.Alive() && Vector2.DistanceSquared(wall.Footing.At, new Vector2(at.X, at.Z)) is var d && d < nearest) (piece, hit, nearest) = (go, wall, d);
        if (hit is null) return;
        hit.Blows++;
        if (hit.Down) life.Run(life.FallOver(piece!, hit));
    }

    /// <summary>Tips a wall over its foot, slowly at first; what is too broad for that sinks in. The piece itself stays in the lab, unseen.</summary>
    IEnumerator<Wait?> FallOver(SceneObject piece, Wall wall)
    {
        // As worn and as painted as it stood
        var fallen = wall.Fallen = piece.Clone(root);
        (fallen.Name, fallen.Position, fallen.Rotation, fallen.LocalScale) = ("Fallen wall", piece.Position, piece.Rotation, piece.WorldScale);
        // It may have been drawn together with others.
        shownParts.Clear();
        fallen.GetAll(shownParts);
        foreach (var part in shownParts) part.ForcedOff = false;
        piece.Active = false;
        // The lost learn of it at once.
        nextScan = 0;
        BuildSfx.Play("stone", 1, 0.5f, 0.2f);

        var (footing, turn, foot, size) = (wall.Footing, piece.Rotation, piece.Position, piece.WorldScale);
        var broad = 2 * footing.Half.Y > 1.4f * wall.Height;
        var alongX = Vector2.Dot(footing.Along, new Vector2(piece.Right.X, piece.Right.Z)) > 0.5f;
        for (var t = 0f; fallen.Alive(); t += Clock.Step / 0.45f)
        {
            var share = MathF.Min(1, t * t);
            var angle = (broad ? 4 : 86) * share;
            if (broad) fallen.LocalScale = size * new Vector3(1, 1 - 0.6f * share, 1);
            fallen.Rotation = turn * (alongX ? Rotation.Euler(angle, 0, 0) : Rotation.Euler(0, 0, angle));
            // Half of its thickness would sink into the ground.
            wall.Lift = footing.Half.Y * MathF.Sin(angle * Maths.Radians);
            fallen.Position = fallen.Position with { Y = foot.Y + wall.Lift };
            if (t >= 1) yield break;
            yield return Wait.NextFrame;
        }
    }
}
