namespace Reedhaven;

// Somebody's work at the corners of the streets
public static partial class SnowlandExtras
{
    /// <summary>Which scene stands in a frame, and the stream that decides its details.</summary>
    readonly record struct Corner(int Kind, uint Stream);

    /// <summary>How far a scene reaches to its sides, and before and behind its middle, which lies a little behind its place.</summary>
    const float PadWide = 0.5f, PadDeep = 0.35f, PadBack = 0.026f;

    const int HideBoat = 16, WashTub = 15;

    public static void StreetScenes(World w, IslandTerrain t, DetailPlan plan)
    {
        var used = new HashSet<int>();
        var kinds = new Dictionary<int, int>();
        var area = w.area;
        for (var z = area.YMin + 2; z < area.YMax - 2; z++)
            for (var x = area.XMin + 2; x < area.XMax - 2; x++) TryScene(w, t, plan, used, kinds, x, z);
    }

    /// <summary>Adds a scene at a cell, if there is room for one.</summary>
    /// <param name="used">The cells of scenes, and those from which they were found.</param>
    /// <param name="kinds">Which scene stands on a cell.</param>
    static void TryScene(World w, IslandTerrain t, DetailPlan plan, HashSet<int> used, Dictionary<int, int> kinds, int x, int z)
    {
        var path = w.F(x, z) == Feature.Path;
        if (w.G(x, z) != Ground.Land || !path && w.F(x, z) != Feature.None || plan.cells.Contains(x + Grid.N * z)) return;
        var chance = Grid.Hash(x, z, 907);
        if (chance > (path ? 0.8f : 0.75f) || !Roomy(w, used, x, z, path)) return;

        // Where it stands, and where it looks: back to its path, or to the nearest street or door
        var r = new Noise.Rng(chance + 0.13f);
        if (FindFront(w, plan.cells, x, z, path, (int)(chance * 997)) is not { } way) return;
        var aside = (r.Next() - 0.5f) * (path ? 0.14f : 0.12f);
        var spot = new Vector3(Grid.CellX(x) + aside * way.z, 0, Grid.CellZ(z) - aside * way.x) + (path ? 0.69f : -0.1f) * new Vector3(way.x, 0, way.z);
        var front = path ? new Vector3(-way.x, 0, -way.z) : new Vector3(way.x, 0, way.z);
        var ground = t.HeightAt(spot.X, spot.Z);

        var place = CornerHabitat(w, x, z);
        var water = Vector3.Zero;
        var launch = place == CornerPlace.Shore && LaunchStrip(w, plan.cells, spot, out water);
        var kind = Unlike(kinds, x, z, CornerKinds[(int)place], PickCorner(place, Grid.Hash(x, z, 911)), launch);
        if (kind == HideBoat) front = water;

        // Walls of fuel and kennels turn their backs to a house
        if (kind is 2 or 6 && !path && w.F(x + way.x, z + way.z) == Feature.House)
        {
            if (AwayFrom(w, plan.cells, x, z, front) is not { } away) return;
            front = away;
        }

        if (!LevelPad(w, t, plan.cells, spot, front, ground, kind is 0 or 6 or 7 ? 0.012f : 0.018f, out spot.Y)) return;
        var cell = Grid.Cell(spot.X) + Grid.N * Grid.Cell(spot.Z);
        if (!used.Add(cell)) return;
        used.Add(x + Grid.N * z);
        kinds[cell] = kind;
        plan.Add(BuildCorner, Matrix4x4.TRS(spot, Rotation.Look(front), Vector3.One), chance, new Corner(kind, r.s));
    }

    static void BuildCorner(HouseParts P, Matrix4x4 F, Houses.Rand _, Corner corner)
    {
        P.StreetStopAt(corner.Kind, F.Translation, F.Vector(Vector3.UnitZ));
        ClearPad(P, F);
        StreetScene(P, F, corner.Kind, new Noise.Rng { s = corner.Stream });
    }

    /// <summary>Keeps flagstones and plants off the ground of a scene.</summary>
    static void ClearPad(HouseParts P, Matrix4x4 F)
    {
        const int Tiles = 4 * Grid.N;
        var spot = F.Translation;
        Vector3 right = F.Vector(Vector3.UnitX), front = F.Vector(Vector3.UnitZ);
        int row = Maths.Floor((spot.Z + Grid.N / 2) * 4), column = Maths.Floor((spot.X + Grid.N / 2) * 4);
        for (var a = row - 3; a <= row + 3; a++)
            for (var b = column - 3; b <= column + 3; b++)
            {
                var q = new Vector3((b + 0.5f) / 4 - Grid.N / 2, spot.Y, (a + 0.5f) / 4 - Grid.N / 2) - spot;
                if (MathF.Abs(Vector3.Dot(right, q)) < PadWide && MathF.Abs(Vector3.Dot(front, q) + PadBack) < PadDeep) P.workPadTiles.Add(a * Tiles + b);
            }
    }

    /// <summary>No water, pavilion or other scene beside a cell. Cells off the streets ask all eight neighbours, but may lie at the water.</summary>
    static bool Roomy(World w, HashSet<int> used, int x, int z, bool path)
    {
        for (var b = z - 1; b <= z + 1; b++)
            for (var a = x - 1; a <= x + 1; a++)
            {
                if (path && a != x && b != z) continue;
                var ground = w.G(a, b);
                if (ground != Ground.Land && (path || ground != Ground.Water)) return false;
                if (w.F(a, b) is Feature.Pavilion or Feature.Custom || used.Contains(a + Grid.N * b)) return false;
            }
        return true;
    }

    /// <summary>From a street's cell the way to open ground beside it; from open ground the way to a street, or else to a house.</summary>
    /// <param name="turn">The direction that is tried first.</param>
    static (int x, int z)? FindFront(World w, HashSet<int> occupied, int x, int z, bool path, int turn)
    {
        foreach (var wanted in path ? [Feature.None] : (ReadOnlySpan<Feature>)[Feature.Path, Feature.House])
            for (var l = 0; l < 4; l++)
            {
                var (dx, dz) = StreetDirs[(turn + l) % 4];
                int a = x + dx, b = z + dz;
                if (w.F(a, b) != wanted) continue;
                if (!path || !occupied.Contains(a + Grid.N * b) && w.G(a + dz, b - dx) == Ground.Land && w.G(a - dz, b + dx) == Ground.Land) return (dx, dz);
            }
        return null;
    }

    /// <summary>The kind at a share of a place's list.</summary>
    internal static int PickCorner(CornerPlace place, float sample)
    {
        var kinds = CornerKinds[(int)place];
        return kinds[Math.Clamp((int)(kinds.Length * sample), 0, kinds.Length - 1)];
    }

    /// <summary>The first kind from the pick on that does not stand within three cells; the pick itself where all do.</summary>
    /// <param name="launch">A boat could be put into the water here.</param>
    static int Unlike(Dictionary<int, int> kinds, int x, int z, int[] list, int pick, bool launch)
    {
        var first = Array.IndexOf(list, pick);
        for (var k = 0; k < list.Length; k++)
        {
            var kind = list[(first + k) % list.Length];
            if ((kind != HideBoat || launch) && !Near(kind)) return kind;
        }
        return pick == HideBoat && !launch ? WashTub : pick;

        bool Near(int kind)
        {
            for (var b = -3; b <= 3; b++)
                for (var a = -3; a <= 3; a++)
                    if (a * a + b * b <= 9 && kinds.TryGetValue(x + a + Grid.N * (z + b), out var other) && other == kind) return true;
            return false;
        }
    }

    /// <summary>Straight away from a house, or to one side, wherever the next cell is free.</summary>
    static Vector3? AwayFrom(World w, HashSet<int> occupied, int x, int z, Vector3 front)
    {
        var right = new Vector3(front.Z, 0, -front.X);
        foreach (var way in (ReadOnlySpan<Vector3>)[-front, right, -right])
        {
            int a = x + Maths.Round(way.X), b = z + Maths.Round(way.Z);
            if (w.G(a, b) == Ground.Land && w.F(a, b) is Feature.Path or Feature.None && !occupied.Contains(a + Grid.N * b)) return way;
        }
        return null;
    }

    /// <summary>Whether a scene's ground is free land and even enough; y is its height.</summary>
    static bool LevelPad(World w, IslandTerrain t, HashSet<int> occupied, Vector3 spot, Vector3 front, float ground, float slope, out float y)
    {
        var right = new Vector3(front.Z, 0, -front.X);
        float low = ground, high = ground;
        y = ground;
        for (var a = -1; a <= 1; a++)
            for (var b = -1; b <= 1; b++)
            {
                var p = spot + 0.334f * a * right + (0.177f * b - PadBack) * front;
                var (i, j) = (Grid.Cell(p.X), Grid.Cell(p.Z));
                if (!w.Inside(i, j) || w.G(i, j) != Ground.Land || occupied.Contains(i + Grid.N * j)) return false;
                var h = t.HeightAt(p.X, p.Z);
                (low, high) = (MathF.Min(low, h), MathF.Max(high, h));
            }
        y = (low + high) / 2;
        return high - low <= slope;
    }

    /// <summary>What lies around a cell.</summary>
    internal static CornerPlace CornerHabitat(World w, int i, int j)
    {
        bool water = false, higher = false;
        int houses = 0, paths = 0;
        var height = w.CentreHeight(i, j);
        for (var dz = -3; dz <= 3; dz++)
            for (var dx = -3; dx <= 3; dx++)
            {
                var far = Math.Abs(dx) + Math.Abs(dz);
                int a = i + dx, b = j + dz;
                if (far is < 1 or > 3 || !w.Inside(a, b)) continue;
                if (w.BiomeAt(a, b) == CellBiome.Labrang || far <= 2 && w.F(a, b) == Feature.Pavilion) return CornerPlace.Temple;
                water |= w.G(a, b) == Ground.Water;
                higher |= w.CentreHeight(a, b) > height + 0.48f;
                if (far > 1) continue;
                if (w.F(a, b) == Feature.House) houses++;
                else if (w.F(a, b) == Feature.Path) paths++;
            }
        if (water) return CornerPlace.Shore;
        if (higher) return CornerPlace.Foothill;
        if (paths >= 2 && Path(0, 0) && (Path(-1, 0) || Path(1, 0)) && (Path(0, -1) || Path(0, 1))) return CornerPlace.Junction;
        return houses > 0 ? CornerPlace.Door : CornerPlace.Yard;

        bool Path(int dx, int dz) => w.F(i + dx, j + dz) == Feature.Path;
    }

    /// <summary>Whether a boat can be pushed from a spot into the water, over open ground that falls gently; and which way.</summary>
    static bool LaunchStrip(World w, HashSet<int> occupied, Vector3 spot, out Vector3 towardWater)
    {
        towardWater = Vector3.Zero;
        var nearest = int.MaxValue;
        foreach (var (dx, dz) in StreetDirs)
        {
            var h = w.HeightAt(spot.X, spot.Z);
            for (var step = 1; step <= 9; step++)
            {
                float x = spot.X + 0.2f * step * dx, z = spot.Z + 0.2f * step * dz, next = w.HeightAt(x, z);
                if (next > h + 0.15f || next < h - 0.38f) break;
                h = next;
                if (Across(x, z, dx, dz) is not { } wet) break;
                if (wet < 3) continue;
                if (h <= 0.385f && step < nearest) (nearest, towardWater) = (step, new Vector3(dx, 0, dz));
                break;
            }
        }
        return towardWater != Vector3.Zero;

        // How many of three points across the strip are water; null when something is in the way
        int? Across(float x, float z, int dx, int dz)
        {
            var wet = 0;
            for (var k = -1; k <= 1; k++)
            {
                var (a, b) = (Grid.Cell(x + 0.17f * k * dz), Grid.Cell(z - 0.17f * k * dx));
                if (!w.Inside(a, b) || occupied.Contains(a + Grid.N * b) || w.F(a, b) is not (Feature.Path or Feature.None)) return null;
                if (w.G(a, b) == Ground.Water && w.F(a, b) == Feature.None) wet++;
                else if (w.G(a, b) != Ground.Land) return null;
            }
            return wet;
        }
    }
}
