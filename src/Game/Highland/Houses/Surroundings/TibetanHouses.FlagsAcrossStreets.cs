/*
 * Strings flags over path cells that have a house on both sides. The scan finds the cell and the
 * direction across, tests the ground under both poles, and hands the builder FlagLine to the plan
 * with the first foot as its frame and the step to the second as its data. The set plan.cells is
 * shared with other planners: cells found in it are passed over, and a cell used here is added.
 */
namespace Reedhaven;

// Prayer flags between poles on both sides of a narrow street
static partial class TibetanHouses
{
    static void FlagsAcrossStreets(World w, IslandTerrain t, DetailPlan plan)
    {
        for (var z = w.area.YMin + 2; z < w.area.YMax - 2; z++)
            for (var x = w.area.XMin + 2; x < w.area.XMax - 2; x++)
            {
                // StreetPieces draws the same hash with 823 and sets lamps above 0.72, so a cell
                // with flags, below 0.45, cannot be a lamp's cell.
                if (w.F(x, z) != Feature.Path || w.G(x, z) != Ground.Land || plan.cells.Contains(x + Grid.N * z) || Grid.Hash(x, z, 823) >= 0.45f) continue;
                Vector3 across;
                if (w.F(x - 1, z) == Feature.House && w.F(x + 1, z) == Feature.House) across = Vector3.UnitX;
                else if (w.F(x, z - 1) == Feature.House && w.F(x, z + 1) == Feature.House) across = Vector3.UnitZ;
                else continue;

                var middle = new Vector3(Grid.CellX(x), 0, Grid.CellZ(z)) + 0.23f * Vector3.Cross(across, Vector3.UnitY);
                Vector3 a = middle - 0.36f * across, b = middle + 0.36f * across;
                // Foot writes the ground height into a and b, so it must run on both before their
                // heights are compared and before b - a is taken.
                if (!Foot(ref a) || !Foot(ref b) || MathF.Abs(a.Y - b.Y) > 0.08f) continue;
                plan.Add(FlagLine, Matrix4x4.Translate(a), 0, b - a);
                plan.cells.Add(x + Grid.N * z);
            }

        // Dry and level enough for a pole
        bool Foot(ref Vector3 q)
        {
            q.Y = t.HeightAt(q.X, q.Z);
            if (q.Y < 0.315f) return false;
            foreach (var dx in BothSides)
                foreach (var dz in BothSides)
                    if (MathF.Abs(t.HeightAt(q.X + 0.032f * dx, q.Z + 0.032f * dz) - q.Y) > 0.012f) return false;
            return true;
        }
    }

    static void FlagLine(HouseParts P, Matrix4x4 T, Houses.Rand r, Vector3 across)
    {
        // The line's ends and the gilt rings share this height, 0.034 below the pole's top at
        // 0.503 + 0.473 = 0.976.
        const float High = 0.942f;
        Pole(T);
        Pole(T * Matrix4x4.Translate(across));
        AddPrayerFlagLine(P.paint, T, new(0, High, 0), across + new Vector3(0, High, 0), 0.09f, 0.82f);

        void Pole(in Matrix4x4 foot)
        {
            P.stone.Box(foot, 0, 0.027f, 0, 0.062f, 0.058f, 0.062f, StoneWarm);
            P.timber.Add(Geo.Cyl10, foot * Geo.Mat(0, 0.503f, 0, 0.018f, 0.946f, 0.018f), TimberCedar);
            P.paint.Add(Geo.Cyl10Closed, foot * Geo.Mat(0, High, 0, 0.024f, 0.026f, 0.024f), GoldBright);
        }
    }
}
