namespace Reedhaven;

// Round openings are cut out of walls in steps. Frames of stone, as deep as the wall, make them round.
public static partial class Houses
{
    /// <summary>How far the stones reach into the opening and over the wall.</summary>
    const float FrameInwards = 0.012f, FrameOutwards = 0.026f;

    /// <summary>Jambs and an arch around a way through a wall.</summary>
    /// <param name="half">Half the width of the opening.</param>
    /// <param name="fz">The wall's face.</param>
    static void ArchStones(HouseParts P, in Matrix4x4 S, float x, float half, float top, float fz)
    {
        const float proud = 0.02f, deep = LabWallT2 + 0.024f;
        float spring = top - half, z = fz + proud - deep / 2;
        for (var side = -1; side <= 1; side += 2)
        {
            var jamb = Geo.Mat(x + side * (half + (FrameOutwards - FrameInwards) / 2), spring / 2, z, FrameOutwards + FrameInwards, spring, deep);
            P.stone.Box(S * jamb, Geo.Vary(Stone, Noise.Hash(side, 1, 63), 0.08f));
        }
        StoneRing(P, S * Geo.Frame(x, spring, z, 0), half, deep, 9, MathF.PI);
    }

    /// <summary>Wedges around the origin, from the right over the top.</summary>
    static void StoneRing(HouseParts P, in Matrix4x4 T, float radius, float deep, int wedges, float sweep)
    {
        for (var k = 0; k < wedges; k++)
        {
            float from = sweep * (k + 0.03f) / wedges, to = sweep * (k + 0.97f) / wedges;
            Vector3 a = On(from, radius - FrameInwards), b = On(to, radius - FrameInwards), c = On(to, radius + FrameOutwards), d = On(from, radius + FrameOutwards);
            Vector3 back = new(0, 0, -deep), outward = a + b with { Z = 0 };
            var wedge = scratch.Clear();
            wedge.Quad(a, b, c, d, Vector3.UnitZ);
            wedge.Quad(a + back, b + back, c + back, d + back, -Vector3.UnitZ);
            wedge.Quad(a, b, b + back, a + back, -outward);
            wedge.Quad(d, c, c + back, d + back, outward);
            P.stone.AddTris(wedge, T, Geo.Vary(Stone, Noise.Hash(k, wedges, 63), 0.1f));
        }

        Vector3 On(float angle, float away)
        {
            var (sin, cos) = MathF.SinCos(angle);
            return new Vector3(away * cos, away * sin, deep / 2);
        }
    }
}
