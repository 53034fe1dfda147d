/*
 * Builds one wall as a mesh: a stone footing, a grid of panels on both faces, a low ridge and
 * closed ends. The outer corners come from At, which depends on nothing but panel, level and side,
 * so neighbouring faces meet without cracks although the surface is uneven. Rough derives that
 * unevenness from the run's end points, not from a random generator, so equal input gives an equal
 * wall.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Walls of rammed earth
public static partial class SnowlandExtras
{
    /// <summary>One straight run of a court's wall, from a to b on the ground (x, z). It is wavy as earth is, each run in its own way.</summary>
    static void EarthRun(HouseParts p, in Matrix4x4 f, Vector2 a, Vector2 b, float h, float thick, float age)
    {
        const int Levels = 5;
        var way = b - a;
        var length = way.Length();
        // A shorter run has no usable direction for Rotation.Look, and past this check n is at
        // least 1, so the divisions by n and length hold.
        if (length < 0.012f) return;

        // x runs along the wall from its middle, z across it
        var m = f * Matrix4x4.TRS(new Vector3((a.X + b.X) / 2, 0, (a.Y + b.Y) / 2), Rotation.Look(new Vector3(-way.Y, 0, way.X)), Vector3.One);
        var n = Maths.Ceil(length / 0.265f);
        Color earth = Aged(EarthOchre, age), pit = Aged(Geo.Mix(EarthOchre, TimberDark, 0.35f), age);

        // Footing, and a course of stones on it
        p.stone.Box(m, 0, -0.266f, 0, length, 0.788f, 0.99f * thick, Aged(TibetanHouses.PlinthStone, age));
        for (var i = 0; i < n; i++)
        {
            // The bottom of a stone stays at -0.055 whatever taller is, while its top moves
            // between 0.096 and 0.118, below the footing's top at 0.128.
            float taller = 0.011f * MathF.Sin(2.15f * i + 1.2f + 4 * a.X), wider = 0.017f * MathF.Abs(MathF.Sin(3.13f * i + a.Y));
            AddBatteredBox(
                p.stone, m, new((i + 0.5f) * length / n - length / 2, (taller + 0.052f) / 2, 0), new(length / n - 0.005f, taller + 0.162f, thick + 0.009f + wider),
                0.046f, Aged(i % 3 == 1 ? StoneWarm : TibetanHouses.PlinthStone, age));
        }

        for (var i = 0; i < n; i++)
        {
            foreach (var side in BothSides)
                for (var k = 0; k < Levels; k++)
                {
                    var tone = Aged(Geo.Mix(EarthOchre, StoneWarm, (Rough((i + 0.5f) * length / n, k + 0.31f) + 1) * 0.058f + 0.048f), age);
                    // Holes alternate between even panels at level 1 and odd ones at level 3. The
                    // side plays no part, so they lie opposite each other on the two faces.
                    var hole = length > 0.39f && (k == 1 && i % 2 == 0 || k == 3 && i % 2 == 1);
                    Panel(i, k, side, hole, tone);
                }

            // Ridge, closed at both ends of the run
            foreach (var side in BothSides) Quad(At(i, Levels, side), At(i + 1, Levels, side), Ridge(i + 1), Ridge(i), Vector3.UnitY, earth);
            if (i == 0) p.plaster.Face(At(0, Levels, -1), Ridge(0), At(0, Levels, 1), m.Vector(-Vector3.UnitX), earth);
            if (i == n - 1) p.plaster.Face(At(n, Levels, -1), Ridge(n), At(n, Levels, 1), m.Vector(Vector3.UnitX), earth);
        }
        foreach (var end in (ReadOnlySpan<int>)[0, n])
            for (var k = 0; k < Levels; k++)
                Quad(At(end, k, -1), At(end, k, 1), At(end, k + 1, 1), At(end, k + 1, -1), end == 0 ? -Vector3.UnitX : Vector3.UnitX, earth);

        float Rough(float u, float y) => MathF.Sin(1.6f * y + 4.7f * u + 3.2f * a.X) * MathF.Cos(2.75f * u + 4.5f * b.Y - 0.93f * y);

        // A point of the wall between two panels, at one of its levels
        Vector3 At(int k, int level, int side)
        {
            float u = length * k / n - length / 2, c = (float)level / Levels;
            // Level 0 gets no bump: it stays at 0.12, sunk 0.008 into the footing, so no gap opens
            // there.
            var bump = level == 0 ? 0 : (level == Levels ? 0.012f : 0.022f) * Rough(u, c);
            // Half the thickness shrinks from 0.5 of thick at the foot to 0.375 at the top, give
            // or take 0.009.
            return m.Point(new Vector3(u, (h - 0.12f) * c + 0.12f + bump, side * ((0.5f - 0.125f * c) * thick + 0.009f * Rough(u, 0.35f * side + 7 * c + 2.3f))));
        }

        Vector3 Ridge(int k) => (At(k, Levels, -1) + At(k, Levels, 1)) / 2 + m.Vector(new Vector3(0, 0.021f + 0.009f * Rough(k, 1), 0));

        // One panel, with the hole that a beam of the formwork left
        void Panel(int i, int k, int side, bool hole, Color tone)
        {
            Vector3 a0 = At(i, k, side), b0 = At(i + 1, k, side), a1 = At(i, k + 1, side), b1 = At(i + 1, k + 1, side), outwards = new(0, 0, side);
            if (!hole)
            {
                Quad(a0, b0, b1, a1, outwards, tone);
                return;
            }
            // hu and hv are half sizes as shares of the panel. With h = 0.628 a panel is about 0.1
            // high and hv is 0.14, so about 0.014 on the wall. This needs h above 0.128.
            float u = 0.41f + 0.1f * Rough(i, k), v = 0.54f + 0.06f * Rough(k, i), hu = MathF.Min(0.027f * n / length, 0.14f), hv = 0.07f / (h - 0.128f);
            Vector3 c0 = On(u - hu, v - 0.82f * hv), c1 = On(u + 0.9f * hu, v - hv), c2 = On(u + hu, v + 0.87f * hv), c3 = On(u - 0.83f * hu, v + hv);
            Quad(a0, b0, c1, c0, outwards, tone);
            Quad(b0, b1, c2, c1, outwards, tone);
            Quad(b1, a1, c3, c2, outwards, tone);
            Quad(a1, a0, c0, c3, outwards, tone);
            var deep = m.Vector(new Vector3(0, 0, -0.023f * side));
            Quad(c0, c1, c1 + deep, c0 + deep, Vector3.UnitY, tone);
            Quad(c3, c2, c2 + deep, c3 + deep, -Vector3.UnitY, tone);
            Quad(c0, c3, c3 + deep, c0 + deep, Vector3.UnitX, tone);
            Quad(c1, c2, c2 + deep, c1 + deep, -Vector3.UnitX, tone);
            Quad(c0 + deep, c1 + deep, c2 + deep, c3 + deep, outwards, pit);

            // Blends the panel's four corners, so the hole follows its uneven surface, and the
            // clamps keep it within the panel.
            Vector3 On(float u, float v) =>
                Vector3.Lerp(Vector3.Lerp(a0, b0, Maths.Clamp01(u)), Vector3.Lerp(a1, b1, Maths.Clamp01(u)), Maths.Clamp01(v));
        }

        // The points have already gone through m, but the facing has not. Corners run opposite
        // ways round on the two sides, so each call says where its face looks.
        void Quad(Vector3 q, Vector3 r, Vector3 s, Vector3 t, Vector3 facing, Color c) => p.plaster.Face(q, r, s, t, m.Vector(facing), c);
    }
}
