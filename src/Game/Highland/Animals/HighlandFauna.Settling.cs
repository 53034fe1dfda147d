/*
 * Finds homes for the free animals in wild, and looks again when the world or its version changes.
 * SettleAll starts a pass by surveying the village and streams, then hands the kinds in enum order
 * to Settle, which leaves an animal be, moves it or hides it. Home supplies the spot: it scans the
 * map, scores cells with Liking and turns down those that fail on ground, way or crowding. The
 * fields seen and settling carry a pass across frames.
 */
namespace Reedhaven;

// Where the free animals live
public sealed partial class HighlandFauna
{
    Vector2 village;
    bool hasVillage;

    /// <summary>Looks for homes after every change, one kind in a frame.</summary>
    void SettleAll(World w)
    {
        // A change in the middle of a pass starts it over at kind 0. Until that happens the loop
        // below takes no further kind, as village and streams would be out of date.
        if ((w != map || w.Version != seen) && island.MaySettle())
        {
            (map, seen, settling) = (w, w.Version, 0);
            SurveyVillage();
            streams = Streams.Paths(w);
            Settle(settling++);
        }
        while (settling < wild.Length && w.Version == seen && island.MaySettle()) Settle(settling++);
    }

    void SurveyVillage()
    {
        var (sum, houses) = (Vector2.Zero, 0);
        foreach (var p in island.Placed)
        {
            if (p.type != Houses.PlacedType.House) continue;
            var at = p.frame.Translation;
            sum += new Vector2(at.X, at.Z);
            houses++;
        }
        // Houses at (2, 0) and (4, 6) give (3, 3). Without houses the zero is no village: Settle
        // asks hasVillage before it seeks a home for a herd kind.
        hasVillage = houses > 0;
        village = hasVillage ? sum / houses : default;
    }

    void Settle(int n)
    {
        var kind = (HighlandSpecies)n;
        var a = wild[n];
        if (a is { drive: not DriveBeat.Rest }) EndDrive(a);

        // A yak, sheep or mastiff roams free only where there are houses and no visible yard holds
        // its kind.
        var belongs = kind < HighlandSpecies.Yak || hasVillage && !HasSeat(kind);
        if (belongs && a is { Shown: true } && kind != HighlandSpecies.Eagle && Stays(a)) return;
        if (!belongs || !Home(kind, out var spot))
        {
            // Hidden, not destroyed, so a later pass can place the same animal again.
            if (a is not null) a.root.Active = false;
            return;
        }

        if (kind == HighlandSpecies.Eagle && a is { Shown: true })
        {
            // It flies there.
            a.target = spot;
            return;
        }
        if (a is null)
        {
            // A brown yak, a ram and a mastiff on its feet
            a = Make("Highland " + kind, kind, kind switch { HighlandSpecies.Yak => 1, HighlandSpecies.Sheep => 4, _ => 6 });
            if (a is null) return;
            wild[n] = a;
            (a.orbit, a.phase) = (0.64f, 0.91f * n);
            if (kind == HighlandSpecies.Yak) a.root.LocalScale = new Vector3(0.72f);
        }
        a.home = a.target = spot;
        a.root.Active = true;
        a.root.Position = spot;
        // Has to be set before GroundFrame, which is given the resulting Forward.
        a.root.Rotation = Rotation.Euler(0, 37 * n + 112, 0);
        a.walking = false;
        a.lifted = 0;
        a.rest = 0.13f * n + 0.35f;
        if (kind == HighlandSpecies.Eagle) Fly(a, 0);
        else a.root.Rotation = GroundFrame(spot, a.root.Forward);
    }

    /// <summary>Whether it can go on living where it is. An edit elsewhere moves nobody.</summary>
    bool Stays(Animal a)
    {
        var at = a.At;
        // GroundAt writes the ground's height into home.Y, so the home follows an edit though the
        // animal stays.
        if (!Stands(a) || !GroundAt(a.kind, at.X, at.Z, out _) || !GroundAt(a.kind, a.home.X, a.home.Z, out a.home.Y)) return false;
        a.lifted = 0;
        a.walking = false;
        a.rest = 0.3f;
        return true;
    }

    /// <summary>The best place on the map for a kind; of equal ones the first.</summary>
    bool Home(HighlandSpecies kind, out Vector3 best)
    {
        best = default;
        var (found, top) = (false, float.NegativeInfinity);
        var (w, area) = (island.World, island.World.area);
        for (var j = area.YMin + 1; j < area.YMax - 1; j++)
            for (var i = area.XMin + 1; i < area.XMax - 1; i++)
            {
                if (w.G(i, j) != Ground.Land || w.F(i, j) != Feature.None) continue;
                var luck = Grid.Hash(i, j, (int)kind + 708);
                if (luck < 0.48f) continue;
                var h = w.CentreHeight(i, j);
                if (kind == HighlandSpecies.Eagle && h < 0.5f) continue;
                var p = new Vector2(Grid.CellX(i), Grid.CellZ(j));
                var score = Liking(kind, i, j, p, h) + 0.39f * luck;
                // A cell that fails the checks below leaves top as it was, so one with a lower
                // score can still win.
                if (score <= top) continue;
                if (kind != HighlandSpecies.Eagle && !(GroundAt(kind, p.X, p.Y, out h) && HasWay(kind, new Vector3(p.X, h, p.Y)))) continue;
                var spot = new Vector3(p.X, h, p.Y);
                if (Crowded(kind, spot, spot, 1.2f)) continue;
                (found, top, best) = (true, score, spot);
            }
        if (found && kind == HighlandSpecies.Eagle) best.Y = AboveRidges(best) + 2.05f;
        return found;
    }

    float Liking(HighlandSpecies kind, int i, int j, Vector2 p, float h)
    {
        // Squared distance from the world's origin, which draws the wild kinds inwards. A crane's
        // cell at height 0.89, 10 units out, gets −0.9 − 0.35 = −1.25.
        var middle = p.LengthSquared();
        switch (kind)
        {
            case HighlandSpecies.Crane: return -1.8f * MathF.Abs(h - 0.39f) - 0.0035f * middle;
            case HighlandSpecies.Eagle: return h - 0.002f * middle;
            case HighlandSpecies.Bharal: return MathF.Min(h, 3.1f) - 0.003f * middle;
            case HighlandSpecies.Marmot: return -1.7f * MathF.Abs(h - 0.78f) - 0.0035f * middle;
        }
        var away = Vector2.DistanceSquared(p, village);
        var liking = -0.052f * away - 0.65f * MathF.Abs(h - 0.62f);
        // In this range distance costs less than 9.36 (0.052 × 180), so 16 puts a cell near a lane
        // ahead of those without one, unless its height costs more than about 6.
        return kind == HighlandSpecies.Yak && away < 180 && PastureLane(i, j) ? liking + 16 : liking;
    }

    bool HasWay(HighlandSpecies kind, Vector3 from)
    {
        for (var n = 0; n < compass.Length; n += 2)
            if (Segment(kind, from, from + 0.46f * compass[n])) return true;
        return false;
    }

    /// <summary>The highest ground below an eagle's round.</summary>
    float AboveRidges(Vector3 middle)
    {
        var top = middle.Y;
        for (var k = 0; k < 48; k++)
        {
            // Takes 48 points, 7.5° apart, on an ellipse that reaches 3.6 along x and 2.7 along z.
            var (sin, cos) = MathF.SinCos(k * MathF.PI / 24);
            top = MathF.Max(top, island.Terrain.HeightAt(middle.X + 3.6f * cos, middle.Z + 2.7f * sin));
        }
        return top;
    }

    /// <summary>Whether open ground leads from a cell to a lane among houses, two or three cells away.</summary>
    bool PastureLane(int i, int j)
    {
        var w = island.World;
        for (var dz = -3; dz <= 3; dz++)
            for (var dx = -3; dx <= 3; dx++)
                if (dx * dx + dz * dz is >= 4 and <= 9 && IsLane(i + dx, j + dz) && IsOpen(dx, dz)) return true;
        return false;

        bool IsLane(int x, int z)
        {
            if (!w.Inside(x, z) || w.F(x, z) != Feature.Path) return false;
            var paths = 0;
            foreach (var (dx, dz) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, -1)])
            {
                // One house beside the path is enough; without one it takes at least three path
                // cells around it, as at a fork.
                var f = w.F(x + dx, z + dz);
                if (f == Feature.House) return true;
                if (f == Feature.Path) paths++;
            }
            return paths > 2;
        }

        bool IsOpen(int dx, int dz)
        {
            for (var k = 1; k <= 8; k++)
            {
                // Ninths of the way, rounded to cells: for dx = 3 they fall on 0, 1, 1, 1, 2, 2,
                // 2, 3. The starting cell and the lane are thus tested too.
                int x = i + Maths.Round(k * dx / 9f), z = j + Maths.Round(k * dz / 9f);
                if (w.G(x, z) != Ground.Land || w.F(x, z) is not (Feature.Path or Feature.None)) return false;
            }
            return true;
        }
    }
}
