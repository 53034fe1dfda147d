using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// What carries large buildings where the ground falls away below them
public static partial class SnowlandExtras
{
    /// <summary>How far down a building reaches. On level ground nobody sees it.</summary>
    const float FootingDepth = 2.2f;

    /// <summary>A retaining wall of large stones, a little wider at its foot.</summary>
    static void Footing(HouseParts P, in Matrix4x4 F, float x, float z, float w, float d, float top, Noise.Rng r)
    {
        const float Taper = 0.06f, Course = 0.27f;
        var wall = new WallSkin(F, x, z, w / (1 - Taper), d / (1 - Taper), top - FootingDepth, FootingDepth, Taper);
        AddBatteredBox(P.stone, F, new(x, top - FootingDepth / 2, z), new(wall.w - 0.02f, FootingDepth, wall.d - 0.02f), Taper, Mortar);
        for (var face = 0; face < 4; face++)
            for (var row = 0; row < 5; row++)
            {
                // From the top down, for the lowest are seldom seen
                var y = top - (row + 0.5f) * Course;
                var end = wall.Surf(face + 1, y);
                var level = wall.At(face, 0, y, -0.03f);
                for (var left = -end; left < end;)
                {
                    var right = left + 0.5f + 0.35f * r.Next();
                    if (end - right < 0.25f) right = end;
                    Stone(P.stone, level, left + 0.004f, right - 0.004f, Course - 0.008f, 0.03f + 0.008f * r.Next(), Geo.Mix(StoneWall, r.Next() < 0.5f ? StoneWarm : StoneDark, 0.5f * r.Next()));
                    left = right;
                }
            }
    }

    /// <summary>A rock under buildings that grow out of one.</summary>
    static void RockFooting(HouseParts P, in Matrix4x4 F, float z, float rx, float rz, Noise.Rng r) =>
        AddSculptedCrag(P.stone, P.plaster, F, new(0, -0.35f - FootingDepth, z), 1.12f * rx, 1.12f * rz, FootingDepth, 12, 4, StoneWarm, r, true, 0.12f);
}
