/*
 * Makes the lantern at the bow and the floating ones, sets them out and gathers them.
 * BuildLanterns runs while the boat is built and has to come before AddLantern, which needs the
 * lotus mesh. Begin then asks for three lanterns, and Collect, called in each frame of a ride
 * outside the highland, asks for a new one whenever the boat reaches one.
 */
namespace Reedhaven;

// The lotus lanterns that a ride collects, and the one at the bow.
public sealed partial class BoatPilot
{
    readonly List<SceneObject> lanterns = [];
    /// <summary>
    /// Shared by all floating lanterns. It is also in meshes, so End destroys it and the next ride
    /// builds its own.
    /// </summary>
    Mesh? lotus;

    /// <summary>Bright paper by day; at night there is a flame behind it.</summary>
    static Material Paper => field ??= Res.Paint("Creature");

    static Color Lit(string colour) => Geo.Hex(colour).WithAlpha(SkyLanterns.Paper);

    void BuildLanterns()
    {
        var glow = new CreatureMesh();
        glow.Ellipsoid(default, new Vector3(0.021f), Lit("#ffd684"), seg: 12, rings: 8);
        Show("BowLanternGlow", boat!, Keep(glow.ToMesh("PilotBowLantern")), Paper, shadow: false).LocalPosition = new Vector3(0, 0.14f, 0.44f);

        var m = new CreatureMesh();
        m.Loft([new(0, 0.11f, 0.11f, 0), new(0.012f, 0.12f, 0.12f, 0)], Geo.Hex("#4e7844"), 14, 0.1f);
        for (var petal = 0; petal < 6; petal++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 3 * petal);
            m.Ellipsoid(new Vector3(0.045f * cos, 0.032f, 0.045f * sin), new Vector3(0.032f, 0.022f, 0.042f), Lit("#f5c258"), seg: 6, rings: 4);
        }
        m.Ellipsoid(new Vector3(0, 0.046f, 0), new Vector3(0.032f), Lit("#fff2be"), seg: 8, rings: 5);
        lotus = Keep(m.ToMesh("CanalLotusBuoy"));
    }

    /// <summary>Sets a lantern on the water somewhere near, where the boat can get to.</summary>
    void AddLantern()
    {
        List<int> free = [];
        var reached = new HashSet<int>();
        // Spreads from the boat's cell through navigable neighbours, so a lantern never lands on
        // water that is cut off from the boat.
        var open = new Queue<int>([Grid.Cell(pos.X) + Grid.N * Grid.Cell(pos.Y)]);
        while (open.TryDequeue(out var k))
        {
            var p = Lane(k);
            var distance = Vector2.Distance(p, pos);
            // The first cell is let through untested, because the boat is in it even if its lane
            // point is too near a bank. Cells that fail stay in reached and pass nothing on to
            // their neighbours.
            if (distance > 11 || !reached.Add(k) || reached.Count > 1 && !Navigable(p)) continue;
            if (distance >= 2.2f && island!.Terrain.openness[k] <= 0.78f && !lanterns.Exists(l => Vector2.Distance(new Vector2(l.Position.X, l.Position.Z), p) < 2.2f)) free.Add(k);
            foreach (var (dx, dz) in Embankment.Sides)
                if (island!.World.Inside(k % Grid.N + dx, k / Grid.N + dz)) open.Enqueue(k + dx + Grid.N * dz);
        }
        // With no free cell nothing is added, so a ride can have fewer than three lanterns.
        if (free.Count == 0) return;
        var at = Lane(free[Chance.Range(0, free.Count)]);
        var lantern = Show("CanalBuoy", Object, lotus!, Paper, shadow: false);
        (lantern.LocalPosition, lantern.LocalScale) = (new Vector3(at.X, 0.008f, at.Y), new Vector3(1.15f));
        lanterns.Add(lantern);
    }

    void Collect(float dt)
    {
        // Counts down because a gathered lantern is removed and its successor appended: neither
        // shifts the ones still to be checked.
        for (var n = lanterns.Count - 1; n >= 0; n--)
        {
            var lantern = lanterns[n];
            var at = lantern.LocalPosition;
            lantern.LocalPosition = at with { Y = 0.012f + 0.01f * MathF.Sin(2.6f * (float)Clock.Time + 2 * n) };
            lantern.LocalRotation *= Rotation.Euler(0, 32 * dt, 0);
            if (Vector2.Distance(new Vector2(at.X, at.Z), pos) >= 0.46f) continue;

            (collected, boost) = (collected + 1, 1.6f);
            WaterTownPlay.SpawnRipple(at, 0.1f, 0.95f, 1.25f, new Color(1, 0.88f, 0.45f, 0.72f));
            BuildSfx.Play("wish", 0.65f, 0.55f, 0.3f);
            Haptics.Medium();
            lanterns.RemoveAt(n);
            lantern.Destroy();
            AddLantern();
        }
    }
}
