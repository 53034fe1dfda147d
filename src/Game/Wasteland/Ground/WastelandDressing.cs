/*
 * Dresses the built town: Build empties what the last town left, hands the things one by one to
 * Dress, and then draws the fires and smoke that have gathered. Dress lays stains and notes lamps,
 * wrecks, junk and small pieces; what burns first goes into the private lists fires and smokes,
 * which become billboards at the end of Build. burnsLeft limits how many things burn and is set
 * before the first one is dressed. Chance comes from hashes of a thing's place, so it draws the
 * same numbers in every Build. FireAt and PutOut work apart from this, on single objects.
 */
namespace Reedhaven;

/// <summary>
/// What the pieces of the ruined town leave around them: shadows at their foot, oil, soot, old stains and paper; up to four
/// fires with their smoke; and the lamps that still burn.
/// </summary>
public static partial class WastelandDressing
{
    /// <summary>A piece of the town as it stands, with its height and its longer side.</summary>
    public readonly record struct Thing(string id, Vector3 at, float yaw, float height, float length, bool burning);

    const int MaxLamps = 24, MostBurning = 4;

    public static List<Vector3> Lamps { get; } = [];
    /// <summary>
    /// Filled at the end of Build with one entry for each flame, so a burning drum counts twice
    /// here. Columns of smoke and the fires of FireAt are not entered.
    /// </summary>
    public static List<Vector3> Fires { get; } = [];
    public static List<Vector3> BloodSpots { get; } = [];

    // What one has to walk around or can hide behind
    public static List<(Vector3 at, Vector3 forward, float length)> Wrecks { get; } = [];
    public static List<(Vector3 at, Vector3 forward, float length)> Junk { get; } = [];
    public static List<(Vector3 at, float radius)> Small { get; } = [];

    readonly record struct Burning(Vector3 At, float Width, float Height, float Seed);

    static readonly List<Burning> fires = [], smokes = [];
    static int burnsLeft;
    static MeshRenderer? flames, smoke;

    /// <summary>The ground with the roads on it, on which everything stands.</summary>
    public static float GroundY(IslandTerrain t, float x, float z)
    {
        // Cell i begins at i - 48, so x + 48 - i is the place within the cell: x = 2.25 lies in
        // cell 50, 0.25 across. The road's lift is added only where a road reaches the cell.
        int i = Grid.Cell(x), j = Grid.Cell(z);
        return t.HeightAt(x, z) + (WastelandRoads.Reaches(i, j) ? WastelandRoads.LiftAt(i, j, x + 48 - i, z + 48 - j) : 0);
    }

    /// <summary>
    /// Every call takes one off the budget, even a refused one, so callers put it last behind
    /// &amp;&amp;: only a thing that would otherwise burn spends anything. From 4, four calls say
    /// yes and the fifth finds 0.
    /// </summary>
    static bool Burns() => burnsLeft-- > 0;

    /// <summary>
    /// Names are matched whole, except for the sedans and trucks, where the beginning is enough.
    /// The medical truck begins differently and therefore needs its own entry.
    /// </summary>
    static bool IsWreck(string id) => id is
        "apoc.sedan" or "apoc.pickup-truck" or "apoc.police-car" or "apoc.cargo-van" or "apoc.overturned-suv" or "apoc.school-bus" or
        "td.TD_Suv" or "td.TD_Compact" or "td.TD_Tram" or "td.TD_Trolleybus" or "td.TD_Armored_Car" or "td.TD_Fuel_Tanker" or
        "td.TD_Armored_Carrier" or "td.TD_Medical_Truck_Broken"
        || id.StartsWith("td.TD_Sedan", StringComparison.Ordinal) || id.StartsWith("td.TD_Truck", StringComparison.Ordinal);

    static bool IsLamp(string id) =>
        (id.Contains("street-lamp") || id.Contains("Street_Lamp") || id.Contains("flood-light") || id.Contains("floodlight") || id.Contains("Block_Lamp")) && !id.Contains("fallen");

    static bool IsRubbish(string id) =>
        id.Contains("dumpster") || id.Contains("trash") || id.Contains("litter-bin") || id.Contains("wheelie-bin") || id.Contains("Rubbish") || id.Contains("junk-pile");

    /// <summary>
    /// The order of things matters: the first that qualify get the fires and the places among the
    /// lamps, and later ones go without.
    /// </summary>
    public static void Build(World w, IslandTerrain t, SceneObject parent, List<Thing> things)
    {
        if (!flames.Alive() || flames.Object.Parent != parent)
        {
            flames = Make(parent, "Wasteland Flames", "Wasteland/Fire");
            smoke = Make(parent, "Wasteland Smoke", "Wasteland/Fire", isSmoke: true);
        }
        Clear();
        marks.Clear();
        burnsLeft = MostBurning;
        Lamps.Clear();
        Fires.Clear();
        BloodSpots.Clear();
        Wrecks.Clear();
        Junk.Clear();
        Small.Clear();
        fires.Clear();
        smokes.Clear();

        foreach (var thing in things) Dress(t, thing);
        Streets(w);
        // Two columns far away, where other towns burn
        for (var f = 0; f < 2; f++)
        {
            // The angles start 3.1 radians apart, nearly opposite each other, and the hashes
            // depend on f alone, so both columns stay where they are from one Build to the next.
            // They join smokes only and have no flame.
            var (sin, cos) = MathF.SinCos(0.7f + 3.1f * f + 0.8f * Noise.Hash(f, 3, 731));
            var distance = 62 + 55 * Noise.Hash(f, 5, 733);
            smokes.Add(new(new Vector3(distance * cos, -0.15f, distance * sin), 6 + 3 * Noise.Hash(f, 7, 735), 22 + 10 * Noise.Hash(f, 9, 737), Noise.Hash(f, 11, 739)));
        }
        Shores(w);

        foreach (var fire in fires)
        {
            Billboard(fire.At, fire.Width, fire.Height, fire.Seed, 0);
            Fires.Add(fire.At);
        }
        // Billboard is not told which renderer it is for, so the flames must be handed over before
        // the first puff of smoke is added.
        Set(flames);
        foreach (var column in smokes) Puffs(column);
        Set(smoke!);
    }

    static void Puffs(Burning column)
    {
        // Slender columns need more puffs to look closed: 6 wide and 22 high gives 11, while 9
        // wide and 22 high gives 7 and is raised to 8. The puffs differ only in their last number,
        // which runs from 0 to just below 1.
        var count = Math.Clamp(Maths.Round(3 * column.Height / column.Width), 8, 20);
        for (var i = 0; i < count; i++) Billboard(column.At, column.Width, column.Height, column.Seed, (float)i / count);
    }

    /// <summary>A fire, or a column of smoke, that belongs to its parent; the place is in the island's space.</summary>
    public static void FireAt(SceneObject parent, Vector3 at, float w, float h, float seed, bool isSmoke)
    {
        if (Scene.First<Island>() is not { } island) return;
        // The holder is first made under the island because the place is given in its space;
        // attaching it afterwards with its world pose kept lets it follow the parent without a
        // jump. PutOut finds it by these two names, so they must change together.
        var holder = Make(island.Object, isSmoke ? "Smoke" : "Fire", "Wasteland/Fire", isSmoke);
        holder.Object.Attach(parent, keepWorldPose: true);
        Clear();
        if (isSmoke) Puffs(new(at, w, h, seed));
        else Billboard(at, w, h, seed, 0);
        Set(holder);
    }

    /// <summary>Takes the fires and columns of smoke off a thing.</summary>
    public static void PutOut(SceneObject parent)
    {
        // Runs backwards, so that a child leaving the list does not shift those still to be looked
        // at.
        for (var n = parent.Children.Count - 1; n >= 0; n--)
        {
            if (parent.Children[n] is not { Name: "Fire" or "Smoke" } fire) continue;
            fire.Get<MeshRenderer>()?.Mesh?.Destroy();
            fire.Destroy();
        }
    }

    static void Dress(IslandTerrain t, in Thing thing)
    {
        var (id, at, yaw, height, length, burning) = thing;
        // Places are rounded to about a hundredth of a unit before hashing. The three numbers are
        // used for several choices below, which therefore hang together: a wreck with r1 under 0.5
        // also passes the test for burning.
        float r1 = Noise.Hash(Maths.Round(97 * at.X), Maths.Round(97 * at.Z), 701), r2 = Noise.Hash(Maths.Round(89 * at.X), Maths.Round(89 * at.Z), 703);
        var r3 = Noise.Hash(Maths.Round(83 * at.X), Maths.Round(83 * at.Z), 705);
        var (sin, cos) = MathF.SinCos(yaw * Maths.Radians);
        Vector3 forward = new(sin, 0, cos), right = new(cos, 0, -sin), up = Vector3.UnitY;

        if (length < 0.9f) Small.Add((at, length / 2));
        // A shadow at the foot is only for what stands on the ground: a piece more than 0.06 above
        // it, on a roof for instance, gets none, nor do flat or very long ones.
        if (height > 0.02f && length < 3 && at.Y < GroundY(t, at.X, at.Z) + 0.06f) Stain(Kind.Foot, at, 0.68f * length + 0.015f, r1, 0);
        if (IsLamp(id) && r1 < 0.8f)
        {
            var head = at + up * MathF.Max(0.9f * height, 0.3f);
            // 4.84 is 2.2 squared: a lamp closer than 2.2 to one already noted is left out, so
            // that the few places are spread over the town.
            if (Lamps.Count < MaxLamps && !Lamps.Exists(other => Vector3.DistanceSquared(other, head) < 4.84f)) Lamps.Add(head);
        }

        if (IsWreck(id))
        {
            Wrecks.Add((at, forward, length));
            Stain(Kind.Oil, at + forward * (length * 0.4f * (r2 - 0.5f)), length * (0.28f + 0.15f * r1), r3, 0);
            if (burning)
            {
                // The scorch mark below is laid whether or not the wreck still burns; only its
                // last number tells the two apart.
                var lit = r1 < 0.6f && Burns();
                Stain(Kind.Scorch, at, 0.75f * length, r2, lit ? 1 : 0);
                if (lit) BurningWreck();
            }
            if (r3 < 0.22f)
            {
                var side = r1 < 0.5f ? 1 : -1;
                Stain(Kind.Blood, at + right * (side * 0.32f * length), length * (0.14f + 0.08f * r2), r1, r2 < 0.5f ? 1 : 0, Maths.Repeat(yaw + 90 + 80 * (r1 - 0.5f), 360));
            }
            Papers(at, 0.9f * length, (int)(3 * r2) + 1, r3);
        }
        else if (id.Contains("toxic-barrel")) Stain(Kind.Toxic, at + right * (length * (r2 - 0.3f)), length * (1.4f + 1.2f * r1), r3, 0);
        else if (id.Contains("Barrel") || id.Contains("barrel-red"))
        {
            // A drum that may not burn, because it stands too high or the budget is spent, falls
            // through to the oil, since its r1 is also under 0.55.
            if (r1 < 0.15f && at.Y < GroundY(t, at.X, at.Z) + 0.1f && Burns()) BurningDrum();
            else if (r1 < 0.55f) Stain(Kind.Oil, at + right * (0.8f * length), length * (1.3f + r2), r3, 0);
        }
        else if (burning && height > 0.5f)
        {
            var lit = r1 < 0.4f && Burns();
            Stain(Kind.Scorch, at, 0.72f * length, r2, lit ? 1 : 0);
            if (lit) BurningHouse();
        }
        else if (IsRubbish(id))
        {
            // A burning piece higher than 0.5 has been taken by the branch above, so it does not
            // get into Junk even if it is rubbish.
            Junk.Add((at, forward, length));
            Papers(at, MathF.Max(1.2f * length, 0.08f), (int)(4 * r2) + 2, r3);
            if (r1 < 0.3f) Stain(Kind.Mud, at + forward * (0.6f * length), length * (0.8f + 0.6f * r2), r3, 0.5f);
        }

        void BurningWreck()
        {
            var n = (int)(3 * r3) + 3;
            for (var i = 0; i < n; i++)
            {
                // Spreads the flames evenly from end to end: with n = 4, along is -0.375, -0.125,
                // 0.125 and 0.375. The hash moves them a little to the side.
                float along = (i + 0.5f) / n - 0.5f, aside = Noise.Hash(i, (int)(1000 * r2), 707) - 0.5f;
                var anchor = at + forward * (0.7f * length * along) + right * (0.15f * length * aside) + up * (height * (0.45f + 0.3f * Noise.Hash(i, (int)(1000 * r3), 709)));
                fires.Add(new(anchor, length * (0.26f + 0.12f * Noise.Hash(i, 3, 711)), length * (0.32f + 0.2f * Noise.Hash(i, 5, 713)), Noise.Hash(i, (int)(1000 * r1), 715)));
            }
            Stain(Kind.Glow, at, MathF.Min(0.8f * length, 0.8f), r2, 1);
            smokes.Add(new(at + up * (0.8f * height), 0.55f + 0.2f * r2, 3.2f + 1.4f * r2, r3));
        }

        void BurningDrum()
        {
            var p = at + up * (0.9f * height);
            fires.Add(new(p, 0.14f, 0.2f, r2));
            fires.Add(new(p + 0.015f * right, 0.1f, 0.15f, r3));
            smokes.Add(new(p + up * 0.1f, 0.2f, 1.1f + 0.6f * r2, r3));
            Stain(Kind.Scorch, at, 0.2f, r2, 1);
            Stain(Kind.Glow, at, 0.36f, r3, 1);
        }

        void BurningHouse()
        {
            var house = WastelandTown.PieceOf(id);
            var n = (int)(3 * r3) + 3;
            for (var i = 0; i < n; i++)
            {
                var (s, c) = MathF.SinCos(MathF.Tau * Noise.Hash(i, (int)(1000 * r2), 721));
                var q = Noise.Hash(i, (int)(1000 * r3), 723);
                var anchor = at + new Vector3(c, 0, s) * (0.42f * length) + up * (height * (0.25f + 0.75f * q));
                if (house is not null) anchor = OnHouse(house, anchor, i);
                fires.Add(new(anchor, 0.17f + 0.08f * q, 0.2f + 0.14f * q, Noise.Hash(i, 11, 725)));
            }
            Stain(Kind.Glow, at, MathF.Min(0.45f * length, 1.1f), r3, 1);
            smokes.Add(new(at + up * height, 1.1f + 0.4f * r2, 6 + 3 * r3, r2));
        }

        // Beside a narrow house flames would hang in the air: they stand on its flat roof, or else come out of a wall
        Vector3 OnHouse(BuildCatalog.Entry house, Vector3 near, int i)
        {
            // Leads from the model's space, measured from its centre, to where the house stands.
            // The scale comes from the height alone: a model 4 high that stands 1 high is shrunk
            // to a quarter.
            var place = Matrix4x4.TRS(at, Rotation.Euler(0, yaw, 0), new Vector3(height / house.size.Y));
            var spots = BuildingSpots.Of(house);
            if (spots.Roof.Length >= 4)
            {
                Vector3 from = Noise.Pick(spots.Roof, Noise.Hash(i, (int)(1000 * r1), 727)), to = Noise.Pick(spots.Roof, Noise.Hash(i, (int)(1000 * r1), 729));
                // Takes a point in the middle part of the line between two roof points. That line
                // may cross a gap, so the point is tested again, and if it is not on the roof the
                // walls are tried.
                var spot = Vector3.Lerp(from, to, 0.3f + 0.4f * Noise.Hash(i, 11, 725));
                if (spots.IsRoof(spot)) return place.Point(spot - house.centre);
            }
            var best = near;
            var least = float.PositiveInfinity;
            foreach (var (point, outward) in spots.Walls)
            {
                // The step of 0.1 away from the wall is taken before scaling, so it shrinks with
                // the house. Without wall points the flame stays at near.
                var p = place.Point(point - house.centre + 0.1f * outward);
                if (Vector3.DistanceSquared(p, near) is var far && far < least) (best, least) = (p, far);
            }
            return best;
        }
    }
}
