namespace Reedhaven;

// Lamps, a wall of carved stones and stalls along the paths, and boulders where a path meets the water
static partial class TibetanHouses
{
    const int MostBoulderGroups = 5;

    /// <summary>The town has one of each. A path's number between two of these chooses what may stand there; a wide one needs room on both sides.</summary>
    static readonly (float from, float to, bool wide, Action<HouseParts, Matrix4x4, Houses.Rand> build)[] streetPieces =
    [
        (0.25f, 0.48f, true,  AddManiWall),
        (0.48f, 0.68f, false, AddCarpetStall),
        (0.68f, 0.86f, false, AddPlazaSangTower),
    ];

    /// <summary>The ground one step before each door of a house. One without rooms has it in the middle.</summary>
    static IEnumerable<Vector2> Steps(HighlandLot h)
    {
        const float Step = 0.2f;
        var steps = h.body is { frame: var frame, storeys: [var (walls, holes), ..] }
            ? holes.Where(static hole => hole is { Door: true, wall: 0 }).Select(hole => frame.Point(new Vector3((hole.from + hole.to) / 2, 0, walls.Bottom + Step)))
            : [h.frame.Point(new Vector3(0, 0, h.size.Z / 2 + Step))];
        return steps.Select(static p => new Vector2(p.X, p.Z));
    }

    static void StreetPieces(World w, IslandTerrain t, DetailPlan plan)
    {
        var placed = new bool[streetPieces.Length];
        var boulders = 0;
        // Where no lamp may stand: before doors, and right beside another one
        List<Vector2> taken = [.. plan.Standing.OfType<HighlandLot>().SelectMany(Steps)];
        for (var z = w.area.YMin + 1; z < w.area.YMax - 1; z++)
            for (var x = w.area.XMin + 1; x < w.area.XMax - 1; x++)
            {
                if (w.G(x, z) != Ground.Land || w.F(x, z) != Feature.Path) continue;
                var h = Grid.Hash(x, z, 823);
                if (h > 0.72f) LampPillar(x, z);
                StreetPiece(x, z, h);
                if (boulders < MostBoulderGroups && h > 0.6f && w.G(x, z - 1) == Ground.Water && w.F(x, z - 1) != Feature.Path)
                {
                    boulders++;
                    plan.Add(AddGlacierBoulders, Standing(x, z, new(0, -0.44f)), (h + 0.13f) % 1, t);
                    Take(x, z);
                    Take(x, z - 1);
                }
            }

        // At the corner of a house where its row ends, or else at the other one. The cell counts as taken even if neither has room
        void LampPillar(int x, int z)
        {
            foreach (var (dx, dz) in Dirs)
            {
                if (w.F(x + dx, z + dz) != Feature.House) continue;
                var side = w.F(x + dx + dz, z + dz + dx) == Feature.House ? -1 : 1;
                if (!Lamp(side)) Lamp(-side);
                Take(x, z);
                return;

                bool Lamp(int side)
                {
                    var at = Standing(x, z, 0.4f * new Vector2(dx, dz) + 0.42f * side * new Vector2(dz, dx));
                    var foot = new Vector2(at.W.X, at.W.Z);
                    if (taken.Exists(p => Vector2.Distance(p, foot) < 0.3f)) return false;
                    taken.Add(foot);
                    at.W.Y = MathF.Max(at.W.Y, LevelOf(w, x, z));
                    plan.Add(AddButterLampPillar, at, 0);
                    return true;
                }
            }
        }

        // Across the street from a house, on open ground at its edge, so that nobody walks into it or finds it before the door
        void StreetPiece(int x, int z, float h)
        {
            var n = Array.FindIndex(streetPieces, p => h >= p.from && h < p.to);
            if (n < 0 || placed[n] || w.F(x, z + 1) != Feature.House || w.G(x, z - 1) != Ground.Land || w.F(x, z - 1) != Feature.None) return;
            if (w.G(x, z - 2) == Ground.Water && w.F(x, z - 2) == Feature.Path) return;
            if (streetPieces[n].wide && !(HasRoom(x - 1, z) && HasRoom(x + 1, z))) return;

            placed[n] = true;
            plan.Add(streetPieces[n].build, Standing(x, z, new(0, -0.5f)), h);
            for (var i = x - 1; i <= x + 1; i++) Take(i, z);
            Take(x, z - 1);
        }

        bool HasRoom(int x, int z) => w.G(x, z) == Ground.Land && w.F(x, z) != Feature.House;
        void Take(int x, int z) => plan.cells.Add(x + Grid.N * z);

        Matrix4x4 Standing(int x, int z, Vector2 aside)
        {
            var (px, pz) = (Grid.CellX(x) + aside.X, Grid.CellZ(z) + aside.Y);
            return Matrix4x4.Translate(new(px, t.HeightAt(px, pz), pz));
        }
    }
}
