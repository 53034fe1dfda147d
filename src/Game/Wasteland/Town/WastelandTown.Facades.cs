/*
 * Dresses one building with loose pieces: Roof sets up to three on top, Facade hangs things on the
 * walls and stands others at their foot. Both draw candidate points from BuildingSpots in the
 * model's own coordinates, bring them into the world with the building's scale and yaw, and hand
 * each piece to AddPiece. Neither needs the other to run first; the shared list hung serves Facade
 * alone, which empties it for each building.
 */
namespace Reedhaven;

// What stands on roofs, hangs on walls and leans at their foot
public static partial class WastelandTown
{
    static void Roof(Kind kd, Vector3 at, float yaw, Noise.Rng r)
    {
        if (kd.type is "church" or "farmhouse" or "shack" or "gas-station" || r.Next() < 0.35f) return;
        var spots = BuildingSpots.Of(kd.e).Roof;
        if (spots.Length < 4) return;
        var place = Matrix4x4.TRS(at, Rotation.Euler(0, yaw, 0), new Vector3(kd.e.scale * kd.scale));
        var row = r.Next() < 0.3f;
        var count = row ? 3 : (int)(3 * r.Next()) + 1;
        Vector3 from = Spot(ref r), to = Spot(ref r);
        for (var i = 0; i < count; i++)
        {
            var id = row ? "fab.SM_Solar_Panel" : Noise.Pick(roofThings, r.Next());
            // A row stands at 1/6, 1/2 and 5/6 of the line between two drawn spots, so its gaps
            // are equal.
            var spot = row ? Vector3.Lerp(from, to, (i + 0.5f) / count) : Spot(ref r);
            var turn = row ? yaw + 180 : 360 * r.Next();
            // A point between two roof spots may itself lie off the roof, hence the test.
            if (BuildingSpots.Of(kd.e).IsRoof(spot)) AddPiece(id, place.Point(spot - kd.e.centre) - new Vector3(0, 0.003f, 0), turn);
        }

        Vector3 Spot(ref Noise.Rng r)
        {
            var p = Noise.Pick(spots, r.Next());
            var q = Noise.Pick(spots, r.Next());
            return Vector3.Lerp(p, q, Maths.Clamp01(0.3f + 0.4f * r.Next()));
        }
    }

    static void Facade(Kind kd, Vector3 at, float yaw, Noise.Rng r, IslandTerrain t)
    {
        if (kd.type is "shack" or "watchtower" or "suburban-carport" or "industrial-pipe-rack" or "industrial-substation" or "industrial-water-tower" or
            "suburban-screened-porch" or "industrial-cooling-tower" or "industrial-loading-canopy" or "industrial-wind-generator" or
            "industrial-spherical-storage-tank") return;
        var spots = BuildingSpots.Of(kd.e).Walls;
        if (spots.Length == 0) return;

        var (e, turn, s) = (kd.e, Rotation.Euler(0, yaw, 0), kd.e.scale * kd.scale);
        var industrial = kd.type.StartsWith("industrial-", StringComparison.Ordinal);
        hung.Clear();
        // Counts tries, not pieces: 2 by 2 cells and a draw of 0.5 give (int)(0.5 * 4.4) + 2 = 4,
        // and a try without a place is spent.
        for (var tries = (int)(r.Next() * (kd.nx * kd.nz * 0.6f + 2)) + 2; tries > 0; tries--)
        {
            var d = r.Next();
            var atFootNow = d < 0.5f;
            string id;
            float h;
            if (atFootNow)
            {
                id = Noise.Pick(atFoot, r.Next());
                h = 0.4f;
            }
            else
            {
                id = d < 0.62f && industrial
                    ? r.Next() < 0.5f ? "ind.industrial-danger-sign" : "ind.industrial-caution-sign"
                    : Noise.Pick(onWall, r.Next());
                // Model units above e.centre.Y: with a size.Y of 5 a curtain hangs at 2.8, an air
                // conditioner between 2.4 and 3.5.
                h = id.Contains("sign") ? 1.5f
                    : id.Contains("curtain") || id.Contains("valance") ? 0.92f * e.size.Y - 1.8f
                    : Maths.Lerp(2.4f, MathF.Max(e.size.Y - 1.5f, 2.6f), r.Next());
            }
            if (h > e.size.Y - 0.5f) continue;

            (Vector3 Point, Vector3 Out)? found = null;
            for (var pick = 0; pick < 16 && found is null; pick++)
                if (Noise.Pick(spots, r.Next()) is var spot && MathF.Abs(spot.Point.Y - e.centre.Y - h) < 0.9f) found = spot;
            if (found is not var (point, outward) || PieceOf(id) is not { } piece) continue;
            // The width is divided by s to compare it in model units, like point.
            if (atFootNow && BuildingSpots.Of(kd.e).IsDoor(point, outward, piece.size.X * piece.scale / s)) continue;

            var away = Vector3.Transform(outward, turn);
            var p = at + Vector3.Transform((point - e.centre) * s, turn);
            if (atFootNow) p.Y = WastelandDressing.GroundY(t, p.X, p.Z);
            var crowded = false;
            // Pieces keep 0.18 apart in the world, as 0.0324 is 0.18 squared.
            foreach (var other in hung) crowded |= Vector3.DistanceSquared(other, p) < 0.0324f;
            if (crowded) continue;
            hung.Add(p);
            // Half the depth puts the piece's back just off the wall, and its +z looks outward:
            // away along +x gives 90 degrees.
            AddPiece(id, p + away * (piece.size.Z * piece.scale * 0.5f + 0.004f), MathF.Atan2(away.X, away.Z) * Maths.Degrees);
        }
    }

    /// <summary>Where something hangs on the building at hand already, or stands at its foot.</summary>
    static readonly List<Vector3> hung = [];
}
