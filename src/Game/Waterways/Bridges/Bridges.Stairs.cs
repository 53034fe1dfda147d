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

    /// <summary>Lays a flight wherever a lane climbs noticeably between two cells.</summary>
    public static List<Flight> StreetStairs(World w, IslandTerrain t, GeoBuilder g)
    {
        var flights = new List<Flight>();
        var stairs = new Stairs(w, t, g);
        var area = Grid.Area;
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
                if (stairs.Lane(i, j))
                    foreach (var (dx, dz) in Embankment.Sides)
                        if (stairs.Flight(i, j, dx, dz) is { } flight) flights.Add(flight);
        return flights;
    }

    sealed class Stairs(World w, IslandTerrain t, GeoBuilder g)
    {
        /// <summary>Heights are read at so many places between two cell centres.</summary>
        const int Reads = 24;

        /// <summary>A gentler climb than this, from cell to cell, is walked without steps.</summary>
        const float Least = 0.1f;

        readonly float[] h = new float[Reads + 1];

        public bool Lane(int i, int j) => w.Inside(i, j) && w.F(i, j) == Feature.Path && w.G(i, j) == Ground.Land;

        float Centre(int i, int j) => t.HeightAt(Grid.CellX(i), Grid.CellZ(j));

        /// <summary>A flight from a cell up to its neighbour, or none.</summary>
        public Flight? Flight(int i, int j, int dx, int dz)
        {
            if (!Lane(i + dx, j + dz)) return null;
            var rise = Centre(i + dx, j + dz) - Centre(i, j);
            if (rise < Least) return null;

            // Where the slope begins and ends
            var centre = new Vector2(Grid.CellX(i), Grid.CellZ(j));
            var dir = new Vector2(dx, dz);
            for (var n = 0; n <= Reads; n++) h[n] = t.HeightAt(centre.X + dx * n / (float)Reads, centre.Y + dz * n / (float)Reads);
            float h0 = h[0], h1 = h[Reads];
            int begin = 0, end = Reads;
            while (begin < Reads && h[begin + 1] < h0 + 0.02f) begin++;
            while (end > 0 && h[end - 1] > h1 - 0.02f) end--;

            // On one long slope each flight begins where the last one ended
            var street = Lane(i - dx, j - dz);
            var fromBelow = street && h0 - Centre(i - dx, j - dz) >= Least;
            if (fromBelow && begin <= Reads / 4) begin = 0;
            if (end >= Reads * 3 / 4 && Lane(i + 2 * dx, j + 2 * dz) && Centre(i + 2 * dx, j + 2 * dz) - h1 >= Least) end = Reads;

            // No steeper than a stair, unless its foot would stand in the way
            var top = end / (float)Reads;
            var run = MathF.Max((end - begin) / (float)Reads, rise / 0.58f);
            run = MathF.Min(run, top + (street && !fromBelow ? 0.45f : 0));
            var flight = new Flight(centre + (top - run) * dir, dir, run, StairWidth);
            Lay(flight, h0, rise, 7 * Grid.Seed(i), Grid.Seed(j));
            return flight;
        }

        void Lay(Flight f, float h0, float rise, int seedI, int seedJ)
        {
            var count = Math.Max(2, Maths.Ceil(rise / 0.04f));
            var tread = f.run / count;
            var side = new Vector2(-f.dir.Y, f.dir.X);
            var above = 0f;
            for (var l = 0; l < count; l++)
            {
                // A lane may also slope across; then a step lies above its higher edge and reaches below its lower one
                var top = MathF.Max(above, h0 + rise * (l + 1) / count);
                var foot = h0;
                for (var end = 0; end <= 1; end++)
                    for (var across = -1; across <= 1; across++)
                    {
                        var at = f.foot + f.dir * (tread * (l + end)) + side * (across * (f.width / 2 + 0.05f));
                        var ground = t.HeightAt(at.X, at.Y);
                        top = MathF.Max(top, ground + 0.012f);
                        foot = MathF.Min(foot, ground);
                    }
                above = top;
                foot -= 0.04f;

                var middle = f.foot + f.dir * (tread * (l + 0.5f));
                Block(middle, f.width, foot, top, Geo.Vary(StairStone, Noise.Hash(l + seedI, seedJ, 961), 0.06f));
                for (var s = -1; s <= 1; s += 2) Block(middle + side * (s * 0.305f), 0.05f, foot, top + 0.03f, StairStone * 0.85f);
            }

            void Block(Vector2 at, float wide, float foot, float top, Color colour)
            {
                var (x, z) = f.dir.X != 0 ? (tread + 0.002f, wide) : (wide, tread + 0.002f);
                g.Add(Standing, Geo.Mat(at.X, (foot + top) / 2, at.Y, x, top - foot, z), colour, boxUV: true);
            }
        }
    }

    static Mesh? standing;

    /// <summary>A block that stands on something and hides its underside.</summary>
    static Mesh Standing => standing.Alive() ? standing : standing = Geo.BoxWithout("Standing block", n => n.Y < -0.5f);
}
