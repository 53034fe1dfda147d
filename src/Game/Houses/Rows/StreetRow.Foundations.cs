namespace Reedhaven;

public static partial class Houses
{
    // A row stands as high as its highest cell. Where the ground falls away, stone carries its houses and the strip before them.
    public sealed partial class StreetRow
    {
        /// <summary>How far a pavement reaches into the street, and how far under a covered walk.</summary>
        const float PavementReach = 0.29f, WalkReach = 1.02f;

        void CarryHouse(HouseParts P, in Matrix4x4 T, Unit u, Facade? facade)
        {
            var lowest = baseY;
            foreach (var k in HouseCells(u)) lowest = MathF.Min(lowest, LevelOf(w, k % Grid.N, k / Grid.N));
            var r = u.spec.Slot("foundation");
            if (baseY - lowest > 0.01f) Masonry(P, T, u.s0, u.s1, -Setback - (u.depth - Margins) - 0.015f, -Setback + 0.02f, lowest, baseY + 0.01f, r);
            if (u.face == Face.Water) return;

            // Tables, jars and posts before a street front stand on a pavement, wall feet before a plain one on the ground
            var edge = 0f;
            if (u.face == Face.Street)
            {
                var reach = u.gallery ? WalkReach : PavementReach;
                var ground = LowestBefore(u, reach);
                if (baseY - ground <= 0.015f) return;
                Masonry(P, T, u.s0, u.s1, -Setback, reach, ground, baseY, r);
                edge = reach;
            }

            var bays = facade?.ground.Length ?? 1;
            var door = u.s0 + u.Length * ((facade?.door ?? 0) + 0.5f) / bays;
            StepsDown(P, T, door, edge, baseY, z => GroundAt(door, z), r);
        }

        /// <summary>The ground under a point of the row's frame.</summary>
        float GroundAt(float x, float z)
        {
            var p = frame.Point(new Vector3(x, 0, z));
            var (i, j) = (Grid.CellOnMap(p.X), Grid.CellOnMap(p.Z));
            // Whatever is built at the water's edge lies level on its quay
            foreach (var (dx, dz) in Sides)
                if (w.F(i, j) != Feature.None && w.G(i + dx, j + dz) == Ground.Water) return LevelOf(w, i, j);
            return w.HeightAt(p.X, p.Z);
        }

        float LowestBefore(Unit u, float reach)
        {
            var lowest = baseY;
            for (var x = u.s0; x < u.s1 + 0.2f; x += 0.25f)
                for (var z = 0.05f; z <= reach; z += 0.12f) lowest = MathF.Min(lowest, GroundAt(MathF.Min(x, u.s1), z));
            return lowest;
        }
    }
}
