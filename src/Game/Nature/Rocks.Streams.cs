/*
 * Walks along a stream's path and adds at most one boulder per point to the shared list, more
 * often and larger ones below a fall.
 */
namespace Reedhaven;

// Streams run between the stones that they have washed free.
public static partial class Rocks
{
    static void PlanStream(World w, IslandTerrain t, List<Vector3> path, List<Rock> rocks)
    {
        // Below a fall lie the largest.
        var fallen = 0f;
        for (var k = 2; k < path.Count - 2; k++)
        {
            var steep = (path[k - 2].Y - path[k + 2].Y) / (4 * Streams.Step);
            // Updated before any point is skipped, so the effect fades evenly downstream: ten
            // points below a fall about 0.48 of it is left.
            fallen = steep > 1.2f ? 1 : fallen * 0.93f;
            if (steep > 0.9f || w.F(Grid.Cell(path[k].X), Grid.Cell(path[k].Z)) is not (Feature.None or Feature.Tree)) continue;

            // Seeded by the place, to 1/64 of a unit, so an unchanged path gets the same stones
            // again.
            var r = new Noise.Rng(Noise.Hash(Maths.Round(64 * path[k].X), Maths.Round(64 * path[k].Z), 226) + 0.0001f);
            if (r.Next() > 0.45f + 0.4f * fallen) continue;
            var way = Maths.Normalise(path[k + 2] - path[k - 2]);
            var side = r.Next() < 0.5f ? -1 : 1;
            var half = Streams.HalfWidth((float)k / path.Count) * (1 + 0.8f * fallen);
            // Some stand in the water, most beside it.
            var away = side * half * (0.55f + 0.9f * r.Next());
            float x = path[k].X - away * way.Z, z = path[k].Z + away * way.X;
            var size = 0.05f + 0.11f * r.Next() * r.Next() + 0.16f * fallen * r.Next();
            var colour = Geo.Mix(Grey, Ochre, 0.4f * r.Next()) * (0.75f + 0.25f * r.Next());
            // Pick fails on an empty list; Plan returns earlier when there are no boulders.
            var mesh = Pick(boulder, ref r);
            rocks.Add(Place(mesh, new Vector3(x, t.HeightAt(x, z), z), new Stand(size, 360 * r.Next(), colour, 0.4f, false, 0.3f), ref r));
        }
    }
}
