/*
 * Scatters flakes around the downhill side of a boulder already added to the builder. TalusPocket
 * spreads ten rays over that side, lets ContactRim measure how far the boulder reaches along each
 * where it meets the ground, and then tries random spots beyond that outline until enough flakes
 * lie or the attempts run out. The flakes go into the same builder, so the outline has to be
 * measured before the first is added.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Flakes that broke off a boulder lie around its lower side.
public static partial class SnowlandExtras
{
    /// <param name="first">Where the boulder's triangles begin.</param>
    /// <param name="parent">The boulder's colour.</param>
    static void TalusPocket(GeoBuilder stone, in DepositBed bed, int first, Vector3 at, Vector3 up, float size, Color parent, Noise.Rng rng)
    {
        // The ground's normal tilts downhill, so its level part gives the direction; on nearly
        // flat ground a random one stands in.
        var downhill = up.X * up.X + up.Z * up.Z > 0.001f ? MathF.Atan2(up.Z, up.X) : 6.28f * rng.Next();
        downhill += 1.2f * (rng.Next() - 0.5f);
        var spread = 1.97f + 1.24f * rng.Next();
        Span<Vector2> rays = stackalloc Vector2[10];
        for (var k = 0; k < rays.Length; k++)
        {
            var (sin, cos) = MathF.SinCos(downhill + spread * (k / 9f - 0.5f));
            rays[k] = new Vector2(cos, sin);
        }
        Span<float> rim = stackalloc float[10];
        // ContactRim only raises these distances, so they must start at zero.
        rim.Clear();
        var middle = new Vector2(at.X, at.Z) + ContactRim(stone, first, at, up, rays, rim);

        var count = 10 + (int)(22 * Maths.Clamp01((size - 0.076f) / 0.094f) + 7 * rng.Next());
        Span<(Vector2 at, float size)> placed = stackalloc (Vector2, float)[count];
        var laid = 0;
        // The limit on attempts ends the search where rocks or water leave too little room.
        for (var attempt = 0; attempt < 3 * count && laid < count; attempt++)
        {
            var v = rng.Next();
            var u = rng.Next();
            // Nine sectors lie between ten rays: v 0.5 gives ray 4 and between 0.5. The cap at 8
            // keeps ray + 1 inside the arrays.
            var ray = Math.Min((int)(9 * v), 8);
            var between = Maths.Clamp01(9 * v - ray);
            var R = Maths.Lerp(rim[ray], rim[ray + 1], between);
            // A distance near zero means that no outline was found along these rays.
            if (R < 0.1f * size) continue;
            // Sizes go by flakes laid, not by attempts, so the three largest find their room first
            // and the chips fill in around them.
            var part = laid < 3 ? 0.27f + 0.16f * rng.Next() : laid < 10 ? 0.14f + 0.13f * rng.Next() : 0.045f + 0.091f * rng.Next();
            var Q = part * size * (1 - 0.19f * u * u);
            // Squaring u gathers the flakes close to the boulder. With u 0 one lies 0.05 of the
            // size off the rim, plus 0.44 of its own.
            var away = (u * u * ((0.55f + 0.62f * v) * 1.55f * MathF.Sin((0.09f + 0.83f * v) * MathF.PI) + 0.26f) + 0.05f) * size + R + 0.44f * Q;
            var spot = middle + away * Vector2.Normalize(Vector2.Lerp(rays[ray], rays[ray + 1], between));
            if (Taken(placed[..laid], spot, Q, 0.7f) || !bed.Clear(spot.X, spot.Y, 1.76f * Q)) continue;
            var ground = bed.At(spot.X, spot.Y);
            if (ground.Y < 0.012f) continue;

            var large = laid < 4;
            var n = bed.Normal(spot.X, spot.Y);
            var yaw = downhill * (180 / MathF.PI) + (rng.Next() - 0.5f) * (large ? 61 : 235);
            var lean = 3 + 22 * rng.Next();
            var lie = Rotation.FromTo(Vector3.UnitY, n) * Rotation.Euler(lean, -yaw, 17 * rng.Next() - 8);
            var colour = Geo.Mix(parent, StoneLight, 0.56f * Maths.Clamp01(0.11f + 0.71f * rng.Next()));
            var wide = Q * (0.9f + 0.28f * rng.Next());
            var deep = Q * (0.62f + 0.21f * rng.Next());
            stone.Add(Spall(laid % 3), Matrix4x4.TRS(ground - 0.034f * Q * n, lie, new Vector3(wide, Q * (large ? 0.81f : 0.68f), deep)), colour);
            placed[laid++] = (spot, Q);
        }
    }

    /// <summary>The outline in which a stone stands in the ground: its middle, and how far it reaches along some rays from there.</summary>
    public static Vector2 ContactRim(GeoBuilder stones, int first, Vector3 origin, Vector3 up, ReadOnlySpan<Vector2> rays, Span<float> distances)
    {
        // More than enough for any boulder; a stone of more faces just has a coarser outline
        Span<Vector2> cuts = stackalloc Vector2[216];
        var count = 0;
        var middle = Vector2.Zero;
        for (var i = first; i + 2 < stones.idx.Count && count + 2 <= cuts.Length; i += 3)
        {
            var found = 0;
            for (var side = 0; side < 3 && found < 2; side++)
            {
                Vector3 a = stones.pos[stones.idx[i + side]] - origin, b = stones.pos[stones.idx[i + (side + 1) % 3]] - origin;
                float ha = Vector3.Dot(a, up), hb = Vector3.Dot(b, up);
                // A triangle that crosses the plane has just two such edges, and their ends differ
                // in sign, so the division below cannot be by zero. Heights of 0.3 and -0.1 put
                // the cut at 0.75 of the edge.
                if (ha < 0 == hb < 0) continue;
                var cut = Vector3.Lerp(a, b, ha / (ha - hb));
                cuts[count + found++] = new Vector2(cut.X, cut.Z);
            }
            if (found < 2) continue;
            middle += cuts[count] + cuts[count + 1];
            count += 2;
        }
        // A stone that does not touch the plane leaves the distances as they were.
        if (count == 0) return Vector2.Zero;

        middle /= count;
        for (var i = 0; i < count; i += 2)
        {
            Vector2 from = cuts[i] - middle, along = cuts[i + 1] - cuts[i];
            for (var k = 0; k < rays.Length; k++)
            {
                var across = Cross(rays[k], along);
                if (MathF.Abs(across) < 1e-8f) continue;
                // Solves middle + t * ray = start + s * along for both unknowns. The hit counts
                // when it lies ahead on the ray and within the piece of outline, and the furthest
                // one wins, so hollows are bridged.
                var (t, s) = (Cross(from, along) / across, Cross(from, rays[k]) / across);
                if (t >= 0 && s is >= 0 and <= 1) distances[k] = MathF.Max(distances[k], t);
            }
        }
        return middle;

        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    }
}
