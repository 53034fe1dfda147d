/*
 * Checks what is strewn between the ruins: loose pieces rest on ground, roof or wall and keep
 * clear of doors, plants keep out of houses, the ground map follows the last stroke, and fires
 * stay few. Each test paints on its own island and rebuilds where it needs the town or the plants.
 * The first test does its geometry through Neighbour, which moves a piece into the space of a
 * building's prefab and casts rays at the prefab's triangles. Those triangles are kept by building
 * id, so many lots of one kind share one list.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>What lies between the ruins: it stands on its ground, stays where it is, and burns only in a few places.</summary>
public sealed class RuinYardTests : IDisposable
{
    readonly Island island = IslandScene.Build(WorldTheme.Wasteland);

    public void Dispose() => Scene.Clear();

    void Paint(Tool tool, int i, int j, int width, int depth) => island.World.Paint(tool, Grid.Rectangle(i, j, width, depth));

    [Fact]
    public void NothingHangsInTheAirAndNothingFarAwayMoves()
    {
        Paint(Tool.Path, 24, 40, 44, 2);
        Paint(Tool.Path, 45, 24, 1, 40);
        Paint(Tool.House, 24, 42, 21, 14);
        Paint(Tool.House, 46, 42, 21, 14);
        Paint(Tool.House, 24, 30, 21, 10);
        island.Rebuild();
        Assert.True(WastelandTown.Lots.Count >= 100, $"only {WastelandTown.Lots.Count} lots");
        var before = WastelandTown.Pieces.ToList();
        var faults = new List<string>();
        foreach (var piece in before)
        {
            var above = piece.at.Y - WastelandDressing.GroundY(island.Terrain, piece.at.X, piece.at.Z);
            // Up to 0.07 above the ground counts as standing on it. Anything higher needs a lot
            // that is near and holds it. Such faults are gathered, so that one run names them all,
            // while a piece sunk by 0.35 or more fails at once.
            if (above >= 0.07f && !WastelandTown.Lots.Exists(l => new Neighbour(l, piece) is { Near: true, Holds: true })) faults.Add($"{piece.id} hangs {above:0.00} above the ground at {piece.at}, and no house holds it");
            Assert.True(above > -0.35f, $"{piece.id} lies {-above:0.00} below the ground at {piece.at}");
            // A door lies deeper than the wall above it.
            if (leaning.Contains(piece.id))
                if (WastelandTown.Lots.Find(l => new Neighbour(l, piece) is { Near: true, AtDoor: true }) is { id: not null } door) faults.Add($"{piece.id} stands across a door of {door.id} at {piece.at}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // Both edits lie outside the streets and blocks above. Afterwards each old piece must be
        // found again with the same key, id, place and yaw; new ones are allowed.
        Paint(Tool.Tree, 70, 70, 3, 3);
        Paint(Tool.House, 74, 20, 2, 2);
        island.Rebuild();
        var after = WastelandTown.Pieces.Select(static p => (p.key, p.id, p.at, p.yaw)).ToHashSet();
        Assert.DoesNotContain(before, p => !after.Contains((p.key, p.id, p.at, p.yaw)));
    }

    // These stand only with their backs to a wall.
    static readonly string[] leaning =
    [
        "ind.industrial-electrical-control-cabinet", "sub.narrow-outdoor-electrical-cabinet", "sub.double-door-utility-cabinet", "ind.industrial-dirty-barrel",
        "ind.industrial-ibc-water-container", "ind.industrial-wooden-crate", "ind.industrial-brick-pallet", "ind.industrial-dirty-transformer-kiosk",
    ];

    /// <summary>A building as a piece beside or on it feels it, in metres.</summary>
    sealed class Neighbour
    {
        static readonly Dictionary<string, List<(Vector3 A, Vector3 B, Vector3 C)>> known = [];

        readonly List<(Vector3 A, Vector3 B, Vector3 C)>? faces;
        readonly Vector3 foot, back;
        readonly Vector3 size;
        readonly float floor;

        /// <summary>
        /// Holds and AtDoor cast rays at faces, so they may be read only where this is true.
        /// </summary>
        public bool Near => faces is not null;

        public Neighbour(WastelandTown.Lot lot, WastelandTown.Want piece)
        {
            // A piece more than 0.15 outside the lot's box leaves faces null, and the costly part
            // below is skipped.
            if (MathF.Abs(lot.at.X - piece.at.X) > lot.size.X / 2 + 0.15f || MathF.Abs(lot.at.Z - piece.at.Z) > lot.size.Z / 2 + 0.15f) return;
            var catalog = Res.Load<BuildCatalog>("WastelandCatalog")!;
            var (house, thing) = (catalog.Find(lot.id)!, catalog.Find(piece.id)!);
            var (turn, scale) = (Rotation.Euler(0, -lot.yaw, 0), house.scale * lot.scale);
            // Undoes the lot's place, yaw and scale in that order, which gives the piece's
            // position in the prefab's own units. With a combined scale of 0.5, a piece 1 away
            // from the lot's position lies 2 away here. The triangles can then be shared by lots
            // of any yaw and size.
            foot = Vector3.Transform(piece.at - lot.at, turn) / scale + house.centre;
            // A piece's back is its -Z side: first turned by its own yaw into the world, then by
            // the lot's yaw back into the prefab.
            back = Vector3.Transform(Vector3.Transform(-Vector3.UnitZ, Rotation.Euler(0, piece.yaw, 0)), turn);
            size = thing.size * (thing.scale * piece.scale / scale);
            floor = house.centre.Y;
            if (!known.TryGetValue(lot.id, out faces)) known[lot.id] = faces = Faces(house.prefab!);
        }

        /// <summary>A roof is below it or a wall behind it, at least under a part of it.</summary>
        public bool Holds
        {
            get
            {
                var side = Vector3.Cross(back, Vector3.UnitY) * (0.45f * size.X);
                // Five places across, reaching 0.45 of the width to either side of the middle;
                // support under one of them is enough.
                for (var across = -1f; across <= 1; across += 0.5f)
                {
                    // The ray starts 0.3 above the foot, so a roof counts from 0.3 above it to 0.1
                    // below it.
                    if (Nearest(new Ray(foot + across * side + new Vector3(0, 0.3f, 0), -Vector3.UnitY)) < 0.4f) return true;
                    // Tries 0.02, 0.26, 0.5, 0.74 and 0.98 of the piece's height, so a low wall or
                    // one with an opening can still be found.
                    for (var up = 0.02f; up < 1; up += 0.24f)
                        if (Nearest(new Ray(foot + across * side + new Vector3(0, up * size.Y, 0), back)) - size.Z / 2 < 0.3f) return true;
                }
                return false;
            }
        }

        /// <summary>The leaf of a door lies a little deeper than the wall above it.</summary>
        public bool AtDoor => Behind(0.3f) is < 0.35f and var leaf && MathF.Abs(leaf - Behind(1.5f)) < 0.05f && leaf - Behind(2.65f) is > 0.06f and < 0.2f;

        /// <summary>
        /// Half the piece's depth is taken off, so the distance runs from its back and not from its
        /// middle.
        /// </summary>
        float Behind(float height) => Nearest(new Ray(foot with { Y = floor + height }, back)) - size.Z / 2;

        float Nearest(Ray ray)
        {
            // Stays infinite when nothing is hit, which fails the comparisons in Holds and AtDoor.
            var nearest = float.PositiveInfinity;
            foreach (var (a, b, c) in faces!)
                if (ray.Hit(a, b, c) is { } distance) nearest = MathF.Min(nearest, distance);
            return nearest;
        }

        static List<(Vector3, Vector3, Vector3)> Faces(SceneObject prefab)
        {
            var faces = new List<(Vector3, Vector3, Vector3)>();
            var renderers = new List<MeshRenderer>();
            prefab.GetAll(renderers);
            foreach (var r in renderers)
            {
                var place = prefab.WorldToLocal * r.Object.LocalToWorld;
                var points = r.Mesh!.Get<Vector3>(VertexAttribute.Position);
                // Each three indices make one triangle, moved from the renderer's space into that
                // of the prefab's root.
                for (var sub = 0; sub < r.Mesh.SubMeshes.Count; sub++)
                    foreach (var corners in r.Mesh.Triangles(sub).Chunk(3)) faces.Add((place.Point(points[corners[0]]), place.Point(points[corners[1]]), place.Point(points[corners[2]])));
            }
            return faces;
        }
    }

    [Fact]
    public void NothingGrowsInHousesAndOnWater()
    {
        Paint(Tool.Tree, 40, 40, 12, 12);
        island.Rebuild();
        Assert.True(WastelandScatter.Cells.Count >= 144);
        Paint(Tool.House, 40, 40, 4, 12);
        Paint(Tool.Water, 48, 40, 4, 12);
        island.Rebuild();
        var drifting = 0;
        foreach (var (k, cell) in WastelandScatter.Cells)
        {
            var (i, j) = (k % Grid.N, k / Grid.N);
            Assert.True(island.World.F(i, j) < Feature.House, $"something grows in the house at {i}, {j}");
            // What drifts lies in the water, and what grows stands above it.
            var wet = island.World.G(i, j) == Ground.Water;
            foreach (var height in cell.Live.Select(static o => o.LocalPosition.Y).Concat(cell.Joined.Select(static p => p.at.Y))) Assert.Equal(wet, height < 0);
            if (wet) drifting++;
        }
        // The water took 4 by 12 cells, 48 in all: something must drift there, but not in each
        // cell.
        Assert.InRange(drifting, 1, 47);
    }

    [Fact]
    public void TheGroundMapOfTheLastStrokeWins()
    {
        island.Rebuild();
        foreach (var i in (int[])[30, 40, 50])
        {
            // Three maps are asked for without waiting in between. One made from an earlier stroke
            // would lack the last house, at columns 50 to 53, and so differ from wanted.
            Paint(Tool.House, i, 45, 4, 4);
            WastelandGroundMap.Build(island.World, island.Terrain);
        }
        var wanted = WastelandGroundMap.Compute(new WastelandGroundMap.Snapshot(island.World, island.Terrain));
        Assert.True(SpinWait.SpinUntil(() =>
        {
            WastelandGroundMap.Poll();
            return ShaderGlobals.Texture("_WlGroundMap") is Texture map && map.Pixels<WastelandGroundMap.Share>().SequenceEqual(wanted);
        }, TimeSpan.FromSeconds(30)));
        // Rubble lies at the walls, and none in the open.
        Assert.True(wanted[At(52, 47)].Rubble > 60);
        Assert.Equal(0, wanted[At(60, 60)].Rubble);

        // The map has four samples to a cell each way, and this picks the second in both
        // directions. Cell 1, 0 gives column 5 of sample row 1.
        static int At(int i, int j) => 4 * i + 1 + 4 * Grid.N * (4 * j + 1);
    }

    [Fact]
    public void OnlyTheFirstFourBurn()
    {
        island.Rebuild();
        // Six to a row and 3 apart, so a fire within 1 of a wreck cannot belong to its neighbour.
        var wrecks = Enumerable.Range(0, 24).Select(n => new WastelandDressing.Thing("apoc.sedan", new Vector3(3 * (n % 6) - 8, 0.35f, 3 * (n / 6) - 6), 20 * n, 0.25f, 0.7f, true)).ToList();
        // Each wreck is built alone first to learn whether it would burn at all. More than four
        // must, or the limit would not be tested; together, the first four of these in list order
        // burn.
        var alone = wrecks.Where(w => Burning([w]).Count == 1).ToList();
        Assert.True(alone.Count > 4);
        Assert.Equal(alone.Take(4), Burning(wrecks));

        List<WastelandDressing.Thing> Burning(List<WastelandDressing.Thing> things)
        {
            WastelandDressing.Build(island.World, island.Terrain, island.Object, things);
            return things.FindAll(static t => WastelandDressing.Fires.Exists(f => Vector3.Distance(f, t.at) < 1));
        }
    }
}
