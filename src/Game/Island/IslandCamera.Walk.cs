/*
 * Lets the camera move through the town as a walker, either in place of a villager or as nobody.
 * Entering takes a snapshot of bridges and walls with Prepare, finds a place to stand with Settle,
 * and only then switches over in BeginWalk. While walkMode is set, OnFrame hands the frame to
 * UpdateWalk, which reads the input, moves feet through StepWalk and eases the lens after them.
 * WalkFloor decides for all of them where one can stand and how high. The snapshot holds for one
 * state of the island, so a change of world, version or placed buildings ends the walk through
 * ExitWalk.
 */
namespace Reedhaven;

// Walking through the town at eye height.
public sealed partial class IslandCamera
{
    /// <summary>A box that no walker enters.</summary>
    readonly record struct Wall(Matrix4x4 inverse, Vector3 half);

    /// <summary>
    /// The villager whose place is taken, hidden during the walk and shown again by ExitWalk; null
    /// on a free walk.
    /// </summary>
    SceneObject? walkModel;
    bool walkMode, walkFree;
    /// <summary>
    /// The true place of the walker, on the floor. Floor and wall tests go by it, while the camera
    /// only trails behind.
    /// </summary>
    Vector3 feet;
    float walkYaw, walkPitch, savedNear, savedFov;
    /// <summary>
    /// Stamps of the island taken by Prepare; UpdateWalk compares them in each frame, because spans
    /// and walls are not refreshed during a walk.
    /// </summary>
    int walkRevision, walkVersion;
    World? walkWorld;
    readonly List<Bridges.Plan> spans = [];
    /// <summary>
    /// Walls by cell, with the key i + Grid.N * j. A wall is listed in each cell that its bounds
    /// touch, so a test needs to look at one cell only.
    /// </summary>
    readonly Dictionary<int, List<Wall>> walls = [];
    Vector2 mouseOrigin;
    bool mouseWalk;

    public bool Walking => walkMode;

    /// <summary>Where the walker is sent: x right, y ahead, at most 1 long.</summary>
    public Vector2 WalkStick { get; private set; }

    /// <summary>Screen point at which the stick is held.</summary>
    public Vector2? StickOrigin { get; private set; }

    Island? Land => brush?.island;
    static float WalkSpeed => Island.Kind.WalkSpeed;
    static float StepHeight => Island.Kind.StepHeight;
    static float EyeHeight => Island.Kind.EyeHeight;
    static float WalkFov => Island.Kind.WalkFov;

    /// <summary>Walks as one of the villagers.</summary>
    public bool EnterWalk(Townsfolk? folk, Townsfolk.Person? person)
    {
        if (!Looking || !folk.Alive() || Land is not { UpToDate: true } island || walkMode) return false;
        if (folk.WalkModel(person) is not { Active: true } model) return false;
        feet = Townsfolk.PersonPos(person);
        Prepare(island);
        // Looks up to 8 × 0.16 = 1.28 units around the villager. The model is hidden only after
        // this, so a refusal leaves the villager in view.
        if (!Settle(new Vector2(feet.X, feet.Z), 8, 0.16f, _ => 16)) return false;
        walkModel = model;
        walkYaw = Rotation.ToEuler(model.Rotation).Y;
        walkPitch = 0;
        model.Active = false;
        BeginWalk(free: false);
        return true;
    }

    /// <summary>Walks as nobody, from where the view rests or from a given point.</summary>
    public bool EnterFreeWalk(Vector2? near)
    {
        if (Land is not { UpToDate: true } island || walkMode) return false;
        // A walk lasts only while the Look tool is chosen; with another one UpdateWalk would end
        // it in its first frame.
        if (!Looking) brush!.SetTool(Tool.Look);
        feet = new Vector3(0, Grid.LandH, 0);
        Prepare(island);
        var start = near ?? new Vector2(target.X, target.Z);
        // Best on a street nearby, and rather on open ground than behind the posts of a gallery.
        var found = Settle(start, 12, 0.5f, Directions, p => IsPaved(p) && HasRoom(p))
            || Settle(start, 28, 0.5f, Directions, HasRoom)
            || Settle(start, 28, 0.5f, Directions);
        if (!found) return false;
        walkModel = null;
        var way = target - Object.Position;
        // A yaw of 0 looks along +Z, hence X before Z in Atan2. When the eye is almost straight
        // above the target there is no direction to take, and the azimuth serves instead. It
        // points from the target to the eye, so the view goes the opposite way: 0.7 radians are
        // about 40 degrees and give 220.
        walkYaw = new Vector2(way.X, way.Z).Length() > 0.1f
            ? MathF.Atan2(way.X, way.Z) * Maths.Degrees
            : Maths.Repeat(azimuth * Maths.Degrees + 180, 360);
        walkYaw = OpenWay(walkYaw);
        walkPitch = -4;
        BeginWalk(free: true);
        return true;

        static int Directions(int ring) => ring < 5 ? 16 : 24;
    }

    /// <summary>
    /// Must run before Settle, since WalkFloor reads the world, the spans and the walls gathered
    /// here.
    /// </summary>
    void Prepare(Island island)
    {
        (walkWorld, walkRevision, walkVersion) = (island.World, island.PlacedRevision, island.World.Version);
        spans.Clear();
        if (!Island.Desert)
        {
            spans.AddRange(Bridges.Preview(island.World));
            spans.AddRange(Bridges.Of(island.World).Free);
        }
        walls.Clear();
        foreach (var p in island.Placed)
            if (p.type is Houses.PlacedType.House or Houses.PlacedType.Ruin or Houses.PlacedType.Tower or Houses.PlacedType.Wall) CacheWall(p.frame, p.size);
        island.Object.Get<BuildLab>()?.CollectWalkWalls(CacheWall);
    }

    /// <summary>
    /// Keeps the lens values for ExitWalk before changing them. Both ways in refuse while a walk is
    /// on, so the walk's own values are never saved over them.
    /// </summary>
    void BeginWalk(bool free)
    {
        (savedNear, savedFov) = (lens.Near, lens.FieldOfView);
        lens.Near = MathF.Min(savedNear, 0.025f);
        (ride, returning) = (null, false);
        (walkMode, walkFree) = (true, free);
    }

    /// <summary>Finds the nearest point with ground underfoot that also suits, ring by ring.</summary>
    bool Settle(Vector2 start, int rings, float step, Func<int, int> directions, Predicate<Vector3>? suits = null)
    {
        // The start itself is tried first, then ring i at a radius of i steps. Feet move only on
        // success, so a failed search leaves them as they were for the next, less choosy one.
        if (Stand(start)) return true;
        for (var i = 1; i <= rings; i++)
        {
            var count = directions(i);
            for (var j = 0; j < count; j++)
            {
                var a = 2 * MathF.PI * j / count;
                if (Stand(start + step * i * new Vector2(MathF.Cos(a), MathF.Sin(a)))) return true;
            }
        }
        return false;

        bool Stand(Vector2 p)
        {
            if (!WalkFloor(new Vector3(p.X, feet.Y, p.Y), out var y)) return false;
            var place = new Vector3(p.X, y, p.Y);
            if (suits is not null && !suits(place)) return false;
            feet = place;
            return true;
        }
    }

    bool IsPaved(Vector3 place) => walkWorld!.F(Grid.Cell(place.X), Grid.Cell(place.Z)) == Feature.Path;

    /// <summary>There is floor all around.</summary>
    bool HasRoom(Vector3 place)
    {
        for (var a = 0f; a < 2 * MathF.PI; a += MathF.PI / 4)
            if (!WalkFloor(place + 0.45f * new Vector3(MathF.Cos(a), 0, MathF.Sin(a)), out _)) return false;
        return true;
    }

    /// <summary>
    /// Does nothing without a walk, so OnDisable may call it at any time. Setting returning lets
    /// ApplyBoatView ease the view back to the orbit.
    /// </summary>
    public void ExitWalk()
    {
        if (!walkMode) return;
        if (walkModel.Alive()) walkModel.Active = true;
        if (lens.Alive()) (lens.Near, lens.FieldOfView) = (savedNear, savedFov);
        walkMode = walkFree = false;
        walkModel = null;
        returning = true;
        StickOrigin = null;
        WalkStick = Vector2.Zero;
        // Touches are not followed during a walk. Forgetting their ids makes the next touch start
        // afresh instead of turning the view by the distance from an old position.
        idA = idB = idOne = -1;
    }

    /// <summary>
    /// Stores a box, which may be turned, under the cells around its footprint. The margin of 0.04
    /// is a little more than the 0.035 of InWall, so that a point just outside the box still finds
    /// it from a neighbouring cell.
    /// </summary>
    void CacheWall(Matrix4x4 frame, Vector3 size)
    {
        var wall = new Wall(frame.Inverse(), size / 2);
        float hx = size.X / 2 + 0.04f, hz = size.Z / 2 + 0.04f;
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (var corner = 0; corner < 4; corner++)
        {
            var p = frame.Point(new Vector3(corner % 2 == 0 ? -hx : hx, 0, corner < 2 ? -hz : hz));
            min = Vector3.Min(min, p);
            max = Vector3.Max(max, p);
        }
        for (var j = Grid.CellOnMap(min.Z); j <= Grid.CellOnMap(max.Z); j++)
            for (var i = Grid.CellOnMap(min.X); i <= Grid.CellOnMap(max.X); i++)
            {
                var k = i + Grid.N * j;
                if (!walls.TryGetValue(k, out var list)) walls[k] = list = [];
                list.Add(wall);
            }
    }

    /// <summary>The surface a walker stands on at a point, if there is one.</summary>
    bool WalkFloor(Vector3 at, out float y)
    {
        // Callers use the height only when the answer is true; this merely fills it for the
        // refusals below.
        y = feet.Y;
        var w = walkWorld!;
        int i = Grid.Cell(at.X), j = Grid.Cell(at.Z), k = i + Grid.N * j;
        if (!w.Editable(i, j) || w.cottage[k] != 0) return false;
        if (InWall(at, k)) return false;
        // Decks come before the ground, because the cell below may be water, which the land test
        // further down refuses. Walls were tested earlier and so bar the way on decks too.
        foreach (var span in spans)
            if (OnBridge(span, at))
            {
                y = Bridges.DeckHeight(span, at);
                return true;
            }
        if (lab?.paths.Floor(at) is { } path)
        {
            y = path;
            return true;
        }
        var terrain = Land!.Terrain;
        foreach (var route in Walkways.Routes(w))
            if (OnWalkway(route, at))
            {
                y = Walkways.Deck(route, terrain);
                return true;
            }
        if (w.G(i, j) != Ground.Land) return false;
        var ground = terrain.HeightAt(at.X, at.Z);
        if (Island.Desert)
        {
            // Hollows in the wasteland do not take the walker lower than 0.05 below the land
            // height.
            y = MathF.Max(ground, Grid.LandH - 0.05f);
            return true;
        }
        if (w.F(i, j) == Feature.Custom || ground < 0.014f) return false;
        y = Land.Surface.At(at.X, at.Z, ground);
        return true;
    }

    bool InWall(Vector3 at, int cell)
    {
        if (!walls.TryGetValue(cell, out var near)) return false;
        foreach (var wall in near)
        {
            var p = wall.inverse.Point(at);
            // Tested in the box's own frame, so turned walls need no special case. Height is left
            // out: a wall bars the way at every level.
            if (MathF.Abs(p.X) < wall.half.X + 0.035f && MathF.Abs(p.Z) < wall.half.Z + 0.035f) return true;
        }
        return false;
    }

    /// <summary>The direction nearest to the wanted one that leads along the street, or elsewhere has no wall right before the eye.</summary>
    float OpenWay(float yaw)
    {
        const float Enough = 3, Step = 0.2f;
        // A street without houses is no more to look at than the land around.
        var street = IsPaved(feet) && Land!.Placed.Exists(static p => p.type is Houses.PlacedType.House or Houses.PlacedType.Ruin);
        // Tries the wanted yaw, then +30, -30, +60, -60 and so on up to +180, which covers the
        // circle in 12 tries. It stops at the first way that is open for 3 units; failing that,
        // the longest wins, and of equals the one tried first.
        var (best, longest) = (yaw, 0f);
        for (var n = 0; n < 12 && longest < Enough; n++)
        {
            // To one side and the other, farther each time
            var turned = yaw + 30 * (n % 2 == 0 ? -n / 2 : (n + 1) / 2);
            var way = Vector3.Transform(Vector3.UnitZ, Rotation.Euler(0, turned, 0));
            var d = Step;
            while (d < Enough && IsOpen(feet + d * way)) d += Step;
            if (d > longest) (best, longest) = (turned, d);
        }
        return Maths.Repeat(best, 360);

        bool IsOpen(Vector3 at) => street ? IsPaved(at) && WalkFloor(at, out _)
            : !InWall(at, Grid.CellOnMap(at.X) + Grid.N * Grid.CellOnMap(at.Z)) && Land!.Terrain.HeightAt(at.X, at.Z) < feet.Y + EyeHeight;
    }

    static bool OnBridge(Bridges.Plan span, Vector3 at)
    {
        if (!span.Covers(at)) return false;
        var p = span.inv.Point(at);
        var (from, to) = Bridges.Reach(span);
        var edge = span.Edge(p.X, p.Z);
        // Across the span, the limit lies 0.01 outside the edge where that is wider than the deck,
        // and 0.018 inside it elsewhere.
        return from < p.X && p.X < to && MathF.Abs(p.Z) < (edge > span.Deck ? edge + 0.01f : edge - 0.018f);
    }

    static bool OnWalkway(Walkways.Route route, Vector3 at)
    {
        var cells = route.cells;
        var first = Walkways.Centre(cells[0]);
        // A lake route begins with a platform about one cell wide, which the narrow strips below
        // would not cover.
        if (route.Lake && MathF.Abs(at.X - first.X) <= 0.51f && MathF.Abs(at.Z - first.Z) <= 0.51f) return true;
        for (var n = 0; n + 1 < cells.Count; n++)
        {
            Vector3 a = Walkways.Centre(cells[n]), way = Walkways.Centre(cells[n + 1]) - a, off = at - a;
            var along = Vector3.Dot(off, way);
            var across = MathF.Abs(off.X * way.Z - off.Z * way.X);
            // Along runs from 0 at one centre to 1 at the next. The strips overlap by 0.12 at
            // inner joints, so that bends have no gap, and reach 0.48 beyond the outer ends of a
            // route that is not on a lake. A route of one cell has no strip at all.
            var from = n == 0 && !route.Lake ? -0.48f : -0.12f;
            var to = n + 2 == cells.Count && !route.Lake ? 1.48f : 1.12f;
            if (along >= from && along <= to && across <= 0.16f) return true;
        }
        return false;
    }

    bool StepWalk(Vector3 step)
    {
        // The limit holds for steps up and down alike, and a refused step leaves the feet where
        // they are.
        if (!WalkFloor(feet + step, out var y) || MathF.Abs(y - feet.Y) > StepHeight) return false;
        feet = new Vector3(feet.X + step.X, y, feet.Z + step.Z);
        return true;
    }

    bool UpdateWalk(float dt)
    {
        if (!walkFree && !walkModel.Alive() || !Looking || Land is not { } island || island.World != walkWorld
            || island.PlacedRevision != walkRevision || island.World.Version != walkVersion)
        {
            ExitWalk();
            return false;
        }
        ReadWalkInput(out var move, out var look);
        WalkStick = move;
        walkYaw = Maths.Repeat(walkYaw + look.X * 190 / App.ScreenWidth, 360);
        walkPitch = Maths.Clamp(walkPitch - look.Y * 100 / App.ScreenHeight, -55, 42);

        // Only the end of a step is tested, so a long frame counts as 0.08 seconds at most, or the
        // walker could leap over a thin wall. Pitch plays no part: looking down does not slow the
        // walk.
        var step = Vector3.Transform(new Vector3(move.X, 0, move.Y), Rotation.Euler(0, walkYaw, 0)) * (MathF.Min(dt, 0.08f) * WalkSpeed);
        if (step != Vector3.Zero && !StepWalk(step))
        {
            // Slide along what is in the way.
            StepWalk(new Vector3(step.X, 0, 0));
            // Starts from wherever the X part left the feet. Along a wall parallel to X, only that
            // part gets through.
            StepWalk(new Vector3(0, 0, step.Z));
        }
        // The share of the way covered in this frame: about 17 percent at 60 frames a second.
        var l = Maths.Clamp01(1 - MathF.Exp(-11 * dt));
        Object.Position = Vector3.Lerp(Object.Position, feet + new Vector3(0, EyeHeight, 0), l);
        Object.Rotation = Rotation.Slerp(Object.Rotation, Rotation.Euler(walkPitch, walkYaw, 0), l);
        lens.FieldOfView = Maths.Lerp(lens.FieldOfView, WalkFov, l);
        return true;
    }

    void ReadWalkInput(out Vector2 move, out Vector2 look)
    {
        StickOrigin = null;
        Vector2 stick = default, turn = default;
        Toolbar.WorldTouches(out var first, out var second);
        if (first is not null) Read(first.StartPosition, first.Position, first.Movement);
        if (second is not null) Read(second.StartPosition, second.Position, second.Movement);
        if (Input.Mouse is { } mouse && first is null)
        {
            if (mouse.Pressed(MouseButton.Left))
            {
                mouseOrigin = mouse.Position;
                mouseWalk = !Toolbar.MousePressOverUI(mouse.Position.X, mouse.Position.Y);
            }
            // A press that began on a button stays without effect until it is released, even when
            // it is dragged off.
            if (!mouse.Held(MouseButton.Left)) mouseWalk = false;
            else if (mouseWalk) Read(mouseOrigin, mouse.Position, mouse.Movement);
        }
        if (Input.Keyboard is { } keys && !Input.Typing)
        {
            stick.X += Axis(keys, Key.D, Key.A) + Axis(keys, Key.Right, Key.Left);
            stick.Y += Axis(keys, Key.W, Key.S) + Axis(keys, Key.Up, Key.Down);
        }
        // Only shortened, never lengthened, so a half-pushed stick walks at half speed and keys
        // together with the stick are no faster than either.
        move = stick.Length() > 1 ? Vector2.Normalize(stick) : stick;
        look = turn;

        // The left half of the screen is the stick, the right half turns the head.
        void Read(Vector2 start, Vector2 now, Vector2 delta)
        {
            // The starting point decides, so a finger keeps its role when it crosses the middle.
            if (start.X >= App.ScreenWidth / 2f)
            {
                turn += delta;
                return;
            }
            StickOrigin = start;
            // Full speed comes at 9.5 percent of the shorter side of the screen: with 1080 pixels
            // that is about 103, and 51 give half.
            var v = (now - start) / (0.095f * Math.Min(App.ScreenWidth, App.ScreenHeight));
            stick = v.Length() > 1 ? Vector2.Normalize(v) : v;
        }
    }
}
