namespace Reedhaven;

public static partial class Houses
{
    // A row stands as high as its highest cell. Where the ground falls away, stone carries its houses and the strip before them.
    public sealed partial class StreetRow
    {
        /// <summary>How far a pavement reaches into the street, how far under a covered walk, and the height of a step.</summary>
        const float PavementReach = 0.29f, WalkReach = 1.02f, StepHeight = 0.075f;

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
            Steps(P, T, door, edge, r);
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

        /// <summary>Stairs from a door down to the ground, where that is more than one step below.</summary>
        void Steps(HouseParts P, in Matrix4x4 T, float x, float edge, Rand r)
        {
            var drop = baseY - GroundAt(x, edge + 0.1f);
            var count = Math.Min((int)(drop / StepHeight), 6);
            for (var n = 1; n <= count; n++)
            {
                var top = baseY - drop * n / (count + 1);
                var z = edge + 0.07f * (n - 0.5f);
                var foot = GroundAt(x, z) - 0.03f;
                if (top > foot) P.stone.Box(T * Geo.Mat(x, (top + foot) / 2, z, 0.34f, top - foot, 0.07f), Geo.Vary(Stone, r.N(), 0.1f));
            }
        }

        /// <summary>A block of stone with courses of single stones on the sides that are seen.</summary>
        static void Masonry(HouseParts P, in Matrix4x4 T, float x0, float x1, float z0, float z1, float bottom, float top, Rand r)
        {
            const float thick = 0.03f;
            bottom -= 0.04f;
            P.stone.Box(T * Geo.Mat((x0 + x1) / 2, (bottom + top) / 2, (z0 + z1) / 2, x1 - x0, top - bottom, z1 - z0 - thick), Geo.Vary(PlinthStone, r.N(), 0.06f));
            var courses = Math.Max(1, Maths.Round((top - bottom) / 0.11f));
            var tall = (top - bottom) / courses;
            for (var side = -1; side <= 1; side += 2)
                for (var course = 0; course < courses; course++)
                    for (var x = x0; x < x1 - 0.001f;)
                    {
                        // No sliver is left at the end
                        var length = 0.18f + 0.16f * r.N();
                        if (x1 - x - length < 0.1f) length = x1 - x;
                        var z = side < 0 ? z0 : z1;
                        P.stone.Box(T * Geo.Mat(x + length / 2, bottom + tall * (course + 0.5f), z - side * thick / 2, length - 0.006f, tall - 0.005f, thick), Geo.Vary(Stone, r.N(), 0.14f));
                        x += length;
                    }
        }
    }
}
