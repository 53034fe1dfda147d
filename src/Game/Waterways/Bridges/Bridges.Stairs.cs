namespace Reedhaven;

// Steps in lanes that climb from one cell to the next.
public static partial class Bridges
{
    /// <summary>One flight of steps: its foot, the way up, its length and its width.</summary>
    public readonly record struct Flight(Vector2 foot, Vector2 dir, float run, float width)
    {
        // Where no other stone is laid around it.
        public const float EntryAllowance = 0.18f, ExitAllowance = 0.05f, SideAllowance = 0.16f;

        public bool Covers(float x, float z) => Holds(x, z, EntryAllowance, ExitAllowance, SideAllowance);

        /// <summary>Whether a point lies under the steps themselves.</summary>
        public bool Under(float x, float z) => Holds(x, z, 0, 0, 0.05f);

        public bool Near(float x, float z) => Holds(x, z, 1.2f, 1.2f, 1.2f);

        bool Holds(float x, float z, float before, float after, float beside)
        {
            var off = new Vector2(x, z) - foot;
            var along = Vector2.Dot(off, dir);
            var across = off.X * dir.Y - off.Y * dir.X;
            return -before < along && along < run + after && MathF.Abs(across) < width / 2 + beside;
        }
    }

    const float StairWidth = 0.56f;
    static readonly Color StairStone = Geo.Hex("#9a978e");

    /// <summary>Lays steps wherever a lane climbs noticeably from cell to cell.</summary>
    public static List<Flight> StreetStairs(World w, IslandTerrain t, GeoBuilder g)
    {
        var stairs = new Stairs(w, t, g);
        var area = w.area;
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
                foreach (var (dx, dz) in Embankment.Sides) stairs.Climb(i, j, dx, dz);
        return stairs.Laid;
    }

    sealed class Stairs(World w, IslandTerrain t, GeoBuilder g)
    {
        /// <summary>Heights are read at so many places from one cell to the next.</summary>
        const int Reads = 24;

        /// <summary>A gentler climb than this, from cell to cell, is walked without steps.</summary>
        const float Least = 0.1f;

        /// <summary>How much a stair rises over its length, where there is room, and how high its steps are.</summary>
        const float Slope = 0.58f, Riser = 0.04f;

        /// <summary>A longer tread than this is left to the paving.</summary>
        const float Landing = 0.3f;

        /// <summary>No hill or cliff is higher than this.</summary>
        const float Hills = 3.4f;

        /// <summary>So high a step may stand out of a mountainside. What is steeper across covers its other end.</summary>
        const float Wall = 0.28f;

        /// <summary>So far from its foot a stair makes sure to reach the ground.</summary>
        const int Near = Reads * 3 / 2;

        public readonly List<Flight> Laid = [];
        readonly List<float> line = [], ground = [];
        readonly List<bool> mountain = [];
        bool[]? mountains;

        bool Lane(int i, int j) => w.Inside(i, j) && w.F(i, j) == Feature.Path && w.G(i, j) == Ground.Land;

        bool Climbs(int i, int j, int dx, int dz) =>
            Lane(i, j) && Lane(i + dx, j + dz) && Centre(i + dx, j + dz) - Centre(i, j) >= Least;

        float Centre(int i, int j) => t.HeightAt(Grid.CellX(i), Grid.CellZ(j));

        float Land(int i, int j) => MathF.Max(Centre(i, j), Grid.LandH);

        /// <summary>Whether a cell lies on a mountainside that is steeper than a stair.</summary>
        bool OnMountain(int i, int j)
        {
            if (!(mountains ??= Mountains())[i + Grid.N * j]) return false;
            for (var n = -2; n <= 0; n++)
                if (Steep(Land(i + n, j), Land(i + n + 2, j)) || Steep(Land(i, j + n), Land(i, j + n + 2))) return true;
            return false;

            static bool Steep(float a, float b) => MathF.Abs(a - b) > 2 * Slope;
        }

        /// <summary>The cells from which the ground climbs without a rest to where no hill reaches.</summary>
        bool[] Mountains()
        {
            var found = new bool[World.Cells];
            var open = new Stack<(int i, int j)>();
            for (var k = 0; k < found.Length; k++)
                if (Land(k % Grid.N, k / Grid.N) > Hills) Add(k % Grid.N, k / Grid.N);
            while (open.TryPop(out var top))
                foreach (var (dx, dz) in Embankment.Sides)
                {
                    var (i, j) = (top.i + dx, top.j + dz);
                    if (w.Inside(i, j) && !found[i + Grid.N * j] && Land(top.i, top.j) - Land(i, j) >= Least) Add(i, j);
                }
            return found;

            void Add(int i, int j)
            {
                found[i + Grid.N * j] = true;
                open.Push((i, j));
            }
        }

        /// <summary>Builds the whole climb that begins at a cell, if one does.</summary>
        public void Climb(int i, int j, int dx, int dz)
        {
            if (!Climbs(i, j, dx, dz) || Climbs(i - dx, j - dz, dx, dz)) return;
            var cells = 1;
            while (Climbs(i + cells * dx, j + cells * dz, dx, dz)) cells++;

            // The foot may stand before the slope where the street comes from there
            var dir = new Vector2(dx, dz);
            var before = Lane(i - dx, j - dz) ? 11 : 0;
            var start = new Vector2(Grid.CellX(i), Grid.CellZ(j)) - dir * before / Reads;
            line.Clear();
            for (var n = 0; n <= cells * Reads + before; n++) line.Add(t.HeightAt(start.X + dx * n / (float)Reads, start.Y + dz * n / (float)Reads));

            mountain.Clear();
            for (var n = 0; n <= cells; n++) mountain.Add(OnMountain(i + n * dx, j + n * dz));

            // The stair lies on the ground, and on a slope before each cliff, which on a mountain would be a wall
            var atFoot = 0f;
            for (var n = 1; n < Math.Min(line.Count, Near); n++) atFoot = MathF.Max(atFoot, (line[n] - line[0]) / n);
            ground.Clear();
            ground.AddRange(line);
            for (var n = line.Count - 2; n >= 0; n--)
            {
                if (Mountain(n / (float)Reads)) continue;
                int low = Math.Max(n - Reads, 0), high = Math.Min(n + Reads, line.Count - 1);
                var steep = MathF.Max(Slope / Reads, (ground[high] - ground[low]) / (high - low));
                if (n < Near) steep = MathF.Max(steep, atFoot);
                line[n] = MathF.Max(line[n], line[n + 1] - steep);
            }
            for (var n = 1; n < line.Count; n++) line[n] = MathF.Max(line[n], line[n - 1]);

            // Equal steps, each as deep as the slope is gentle
            var rise = line[^1] - line[0];
            var count = Math.Max(2, Maths.Ceil(rise / Riser));
            float from = Reach(line[0] + 0.005f), foot = from, above = 0;
            for (var l = 0; l < count; l++)
            {
                var height = line[0] + rise * (l + 1) / count;
                var to = Reach(height);
                if (to - from > Landing)
                {
                    Close(from);
                    (foot, above) = (to, 0);
                }
                else above = Step(start + dir * from, dir, to - from, MathF.Max(above, height), Mountain((from + to) / 2), Geo.Vary(StairStone, Noise.Hash(l + 7 * Grid.Seed(i), Grid.Seed(j), 961), 0.06f));
                from = to;
            }
            Close(from);

            bool Mountain(float along) => mountain[Maths.Clamp((int)MathF.Round(along - before / (float)Reads), 0, cells)];

            void Close(float top)
            {
                if (top - foot > 0.02f) Laid.Add(new Flight(start + dir * foot, dir, top - foot, StairWidth));
            }
        }

        /// <summary>How far along the line lies where it reaches a height.</summary>
        float Reach(float height)
        {
            for (var n = 1; n < line.Count; n++)
                if (line[n] >= height) return (n - 1 + Maths.InverseLerp(line[n - 1], line[n], height)) / Reads;
            return (line.Count - 1) / (float)Reads;
        }

        /// <summary>One step between its cheeks. Gives the height that it ended up with.</summary>
        float Step(Vector2 at, Vector2 dir, float tread, float top, bool mountain, Color colour)
        {
            // A lane may also slope across; then the step lies above its higher edge and reaches below its lower one
            var side = new Vector2(-dir.Y, dir.X);
            var foot = top;
            for (var end = 0; end <= 1; end++)
                for (var across = -1; across <= 1; across++)
                {
                    var p = at + dir * (tread * end) + side * (across * 0.33f);
                    var h = t.HeightAt(p.X, p.Y);
                    top = MathF.Max(top, h + 0.012f);
                    foot = MathF.Min(foot, h);
                }
            if (mountain) top = MathF.Min(top, foot + Wall);
            foot -= 0.05f;
            var middle = at + dir * (tread / 2);
            Block(middle, StairWidth, top, colour);
            for (var s = -1; s <= 1; s += 2) Block(middle + side * (s * 0.305f), 0.05f, top + 0.03f, StairStone * 0.85f);
            return top;

            void Block(Vector2 centre, float wide, float height, Color c)
            {
                var (x, z) = dir.X != 0 ? (tread + 0.002f, wide) : (wide, tread + 0.002f);
                g.Add(Standing, Geo.Mat(centre.X, (foot + height) / 2, centre.Y, x, height - foot, z), c, boxUV: true);
            }
        }
    }

    static Mesh? standing;

    /// <summary>A block that stands on something and hides its underside.</summary>
    static Mesh Standing => standing.Alive() ? standing : standing = Geo.BoxWithout("Standing block", n => n.Y < -0.5f);
}
