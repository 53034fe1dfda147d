/*
 * Runs supply drops in the desert from the call to their removal. Call finds a free cell, hangs a
 * crate and a parachute above it and adds the drop to a list. Tick then ages each drop: Sink
 * places it by its age until it lands, after which it alerts the zombies again and again until it
 * falls silent, is taken or grows too old. Tick has to run once a frame, since age grows by
 * Clock.Step on each call. The parachutes share one mesh, which lives until Dispose.
 */
namespace Reedhaven;

/// <summary>Crates that sink from the sky under a parachute and draw the lost with their smoke; at most two at a time.</summary>
public sealed class Airdrops : IDisposable
{
    const int Most = 2;
    /// <summary>
    /// Fall, Calls and Life are all measured from the call, not from the landing: a crate lands at
    /// 4.4, alerts until 44 and is gone at 48, so its last 4 are silent.
    /// </summary>
    const float Height = 7.2f, Fall = 4.4f, Calls = 44, Life = 48;

    sealed class Airdrop
    {
        public required SceneObject root;
        public SceneObject? chute;
        public Vector3 target;
        /// <summary>
        /// Both count from the call of this drop; nextCall is an age, not a time of the game clock.
        /// </summary>
        public float age, nextCall;
        public bool landed;
        public required Func<bool> taken;
    }

    readonly List<Airdrop> airdrops = [];
    Mesh? chuteMesh;

    /// <summary>Calls a drop near a point, or to the middle of the view, which says so.</summary>
    public bool Call(Island island, Vector3? nearPos)
    {
        if (!Island.Desert || !island.UpToDate) return false;
        if (airdrops.Count >= Most)
        {
            Toolbar.Notice(Loc.T("空投正在降落中"));
            return false;
        }
        // The given point comes first, then what the camera looks at, then the origin.
        var centre = nearPos ?? Scene.MainCamera?.Object.Get<IslandCamera>()?.target ?? default;
        if (!TryPickAirdropSpot(island.World, centre, out var at))
        {
            Toolbar.Notice(Loc.T("请把镜头对准废土陆地再呼叫空投"));
            return false;
        }
        // The spot comes back with a height of 0, so the ground is looked up here.
        at.Y = WastelandDressing.GroundY(island.Terrain, at.X, at.Z) + 0.02f;
        var root = new SceneObject("Airdrop", island.Object) { Position = at + new Vector3(0, Height, 0) };
        // Without the art the drop still falls, alerts and ends, only with no crate to see.
        if (Res.Load<PrefabHolder>("WastelandParts/apoc_ammo-crate-stack")?.prefab is { } art)
        {
            var crate = art.Clone();
            crate.Attach(root, keepWorldPose: false);
            (crate.Name, crate.LocalPosition, crate.LocalScale) = ("Crate", default, new Vector3(0.36f));
        }
        var chute = new SceneObject("Chute", root);
        chute.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Shadows) = (chuteMesh ??= BuildParachuteMesh(), Res.Paint("Creature"), ShadowCasting.Off));
        // Watches the landing place rather than the root, which is still high above it.
        airdrops.Add(new Airdrop { root = root, chute = chute, target = at, taken = WastelandLife.Watch(at, 0.3f) });
        Haptics.Light();
        if (nearPos is null) Toolbar.Notice(Loc.T("空投补给箱正在降落，丧尸将被吸引过来"));
        return true;
    }

    /// <summary>Free land around a point: rather with land on all sides, and rather near.</summary>
    public static bool TryPickAirdropSpot(World world, Vector3 centre, out Vector3 at)
    {
        int cx = Grid.Cell(centre.X), cz = Grid.Cell(centre.Z);
        // The first pass wants land on all four sides, the second takes any free land. A cell six
        // rings away with land around it therefore wins over a shore cell at the centre.
        for (var pass = 0; pass < 2; pass++)
            for (var r = 0; r <= 6; r++)
                for (var dz = -r; dz <= r; dz++)
                    for (var dx = -r; dx <= r; dx++)
                    {
                        int x = cx + dx, z = cz + dz;
                        // Keeps only the rim of the square, as smaller rings were tried before:
                        // for r = 2 that is 16 of 25 cells.
                        if (Math.Max(Math.Abs(dx), Math.Abs(dz)) != r || !IsLand(x, z) || world.F(x, z) == Feature.House) continue;
                        if (pass == 0 && !(IsLand(x - 1, z) && IsLand(x + 1, z) && IsLand(x, z - 1) && IsLand(x, z + 1))) continue;
                        at = new Vector3(Grid.CellX(x), 0, Grid.CellZ(z));
                        // Other cells give their middle, but the centre cell keeps the wanted
                        // point, moved by up to 0.2 each way.
                        if (r > 0) return true;
                        var u = Chance.Range(-0.2f, 0.2f);
                        var v = Chance.Range(-0.2f, 0.2f);
                        at = new Vector3(centre.X + u, 0, centre.Z + v);
                        return true;
                    }
        // Reached when none of the 169 cells is free, so true here means that the centre is land
        // with a house on it.
        at = centre;
        return IsLand(cx, cz);

        bool IsLand(int i, int j) => world.Inside(i, j) && world.G(i, j) == Ground.Land;
    }

    public void Tick()
    {
        if (airdrops.Count == 0) return;
        if (!Island.Desert)
        {
            Clear();
            return;
        }
        // Backwards, because Remove shifts the later entries down.
        for (var n = airdrops.Count - 1; n >= 0; n--)
        {
            var drop = airdrops[n];
            drop.age += Clock.Step;
            // The && binds first, so taken is asked only after the landing.
            if (!drop.root.Alive() || drop.age >= Life || drop.landed && drop.taken())
            {
                Remove(n);
                continue;
            }
            if (!drop.landed) Sink(drop);
            else if (drop.age < Calls && drop.age >= drop.nextCall)
            {
                WastelandZombies.FlareAlert(drop.target);
                // Counted from the present age, so a long frame leads to one alert and not to
                // several in a row.
                drop.nextCall = drop.age + 1;
            }
        }
    }

    /// <summary>
    /// Works from age alone and adds nothing up, so the path does not depend on the frame rate.
    /// </summary>
    static void Sink(Airdrop drop)
    {
        var b = Maths.Clamp01(drop.age / Fall);
        if (b < 1)
        {
            // Smoothstep makes the start and the end gentle: at b = 0.25, e is 0.156 and the crate
            // hangs 6.075 above its target. The sway s shrinks with 1 - b and is gone at the
            // ground.
            var (e, s) = (b * b * (3 - 2 * b), MathF.Sin(2.2f * drop.age) * (1 - b));
            drop.root.Rotation = Rotation.Euler(8 * s, 12 * drop.age, -10 * s);
            drop.root.Position = drop.target + new Vector3(0.45f * s, Height * (1 - e), 0.32f * (1 - b) * MathF.Cos(1.8f * drop.age));
            return;
        }
        // From here on Tick no longer calls Sink, so the fires are lit once.
        drop.landed = true;
        (drop.root.Position, drop.root.Rotation) = (drop.target, Quaternion.Identity);
        drop.chute?.Destroy();
        WastelandDressing.FireAt(drop.root, drop.target + new Vector3(0, 0.36f, 0), 0.32f, 0.48f, 0.3f, false);
        WastelandDressing.FireAt(drop.root, drop.target + new Vector3(0, 0.5f, 0), 0.48f, 3.4f, 0.2f, true);
        WastelandZombies.FlareAlert(drop.target);
        drop.nextCall = drop.age + 1;
        Haptics.Light();
    }

    void Remove(int n)
    {
        // The root may be gone already; then only the entry is dropped.
        if (airdrops[n].root.Alive())
        {
            WastelandDressing.PutOut(airdrops[n].root);
            airdrops[n].root.Destroy();
        }
        airdrops.RemoveAt(n);
    }

    void Clear()
    {
        for (var n = airdrops.Count - 1; n >= 0; n--) Remove(n);
    }

    public void Dispose()
    {
        // Drops go first, as their parachutes still show the mesh.
        Clear();
        chuteMesh?.Destroy();
    }

    /// <summary>A striped canopy, darker inside, on four lines.</summary>
    public static Mesh BuildParachuteMesh()
    {
        const int Segments = 12;
        // Radius and height of each ring. The last radius is 0, so the top quads close to
        // triangles.
        ReadOnlySpan<Vector2> rings = [new(0.62f, 1.25f), new(0.5704f, 1.4524f), new(0.3844f, 1.6196f), new(0, 1.69f)];
        Color light = Geo.Hex("#c9bea2"), dark = Geo.Hex("#9e9478"), inside = Geo.Hex("#665f4e");
        var m = new CreatureMesh();
        for (var segment = 0; segment < Segments; segment++)
            for (var ring = 0; ring + 1 < rings.Length; ring++)
            {
                Vector3 a = At(rings[ring], segment), b = At(rings[ring], segment + 1), c = At(rings[ring + 1], segment + 1), d = At(rings[ring + 1], segment);
                // Points away from a spot inside the canopy, one normal for the whole quad.
                var n = Maths.Normalise((a + b + c + d) / 4 - new Vector3(0, 1, 0));
                Face(a, b, c, d, n, segment % 2 == 0 ? light : dark);
                // A little lower, so that the two sides do not fight for the same place
                var gap = -0.006f * n;
                // The corners run in reverse, which turns the face inwards to match -n.
                Face(d + gap, c + gap, b + gap, a + gap, -n, inside);
            }
        for (var line = 0; line < 4; line++)
        {
            // Lines stand at 45, 135, 225 and 315 degrees and end at radius 0.5828, just within
            // the rim of 0.62.
            var (sin, cos) = MathF.SinCos((45 + 90 * line) * Maths.Radians);
            m.Tube(new(0.14f * cos, 0.28f, 0.11f * sin), new(0.5828f * cos, 1.27f, 0.5828f * sin), 0.0065f, 0.0065f, Geo.Hex("#2e2b27"));
        }
        return m.ToMesh("AirdropChute");

        static Vector3 At(Vector2 ring, int segment)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * segment / Segments);
            return new Vector3(ring.X * cos, ring.Y, ring.X * sin);
        }

        void Face(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 n, Color colour)
        {
            // Read before the corners are added, as the indices count from it.
            var first = m.Count;
            foreach (var p in (ReadOnlySpan<Vector3>)[a, b, c, d]) m.V(p, n, colour, default);
            m.idx.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
    }
}
