/*
 * Builds a gate of two towers with round bastions, a vaulted passage between them, and a gatehouse
 * with a red hall and two pavilions on top. Block returns a WallSkin for each mass, and the
 * masonry, windows, cornice and merlons that follow are laid on that skin, so a block has to come
 * before its dressing. Upper parts read Top, y0 or the centre of a lower skin where they can; the
 * gatehouse and the red hall have fixed heights and must be moved by hand. Merlons and StuddedDoor
 * are public and take their sizes from the caller.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A city gate between two towers
public static partial class SnowlandExtras
{
    static void BuildCityGate(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        const float Age = 0.5f, Coping = 0.05f;
        foreach (var side in BothSides)
        {
            // Tower
            var tower = Block(P, F, 1.4f * side, 0, 1.58f, 2.3f, -0.34f, 2.38f, 0.09f, WhiteWall, Age, true);
            Masonry(P, tower, WhiteWall, 0.85f, Age, r, 15, 0.45f, true);
            WindowGrid(P, tower, 15, [1.2f, 1.62f], 0.055f, 0.13f, 0.5f, Age, r, 0.28f, null, xiangbuLastRow: false, lit: false);
            Cornice(P, tower, Age, r, medallions: false, grand: false);
            Merlons(P, tower, Age, 0.2f, Coping);

            // Bastion with its arrow slits
            var x = 2.02f * side;
            AddBatteredPolygon(P.plaster, F, new(x, -0.34f, 1.08f), 0.4f, 0.31f, 2.66f, 10, Geo.Mix(WhiteWall, Rubble, 0.12f), 18);
            AddBatteredPolygon(P.plaster, F, new(x, 2.3f, 1.08f), 0.34f, 0.35f, 0.12f, 10, Maroon, 18);
            AddBatteredPolygon(P.plaster, F, new(x, 2.42f, 1.08f), 0.36f, 0.36f, 0.04f, 10, SnowCap, 18);
            for (var k = 0; k < 3; k++)
            {
                // Just before the edge that the bastion has here
                var y = 0.55f + 0.62f * k;
                // The bastion narrows from 0.4 to 0.31 over its height of 2.66, so the radius is
                // worked out for each slit: about 0.370 at y = 0.55 and 0.328 at y = 1.79. Half
                // the box's depth comes off and 0.003 goes on, so its front just shows.
                P.stone.Box(F, x, y, 1.08f + 0.4f - 0.09f * (y + 0.34f) / 2.66f + 0.003f - 0.015f, 0.045f, 0.13f, 0.03f, TrimBlack);
            }
            AddRoofFinial(P, F, new(x, 2.44f, 1.08f), true, r);
            AddGuardianSnowLion(P, F, new(0.86f * side, 0, 1.32f), 1.15f);
            AddBrocadeBannerMast(P, F, new(1.9f * side, 0, 1.72f), 2.55f);
        }

        Footing(P, F, 0, 0.36f, 4.84f, 3.06f, -0.01f, r);
        Passage(P, F, Age);

        // Gatehouse over the passage
        P.stone.Box(F, 0, 2.01f, 0, 1.6f, 0.1f, 2.29f, StoneWarm);
        var house = Block(P, F, 0, 0, 3.8f, 1.96f, 2.04f, 0.86f, 0.05f, WhiteWall, Age, true);
        Masonry(P, house, WhiteWall, 0.3f, Age, r, 15, 0.3f, true);
        WindowGrid(P, house, 15, [2.34f, 2.66f], 0.085f, 0.13f, 0.34f, Age, r, 0.26f, null, xiangbuLastRow: true, lit: true);
        Cornice(P, house, Age, r, medallions: true, grand: true);
        Merlons(P, house, Age, 0.22f, Coping);

        // Red hall under its golden roof
        var hall = Block(P, F, 0, -0.1f, 1.56f, 1.22f, 2.94f, 0.82f, 0.06f, RedWall, Age, true);
        WindowGrid(P, hall, 15, [hall.y0 + 0.4f], 0.095f, 0.15f, 0.36f, Age, r, 0.22f, null, xiangbuLastRow: true, lit: true);
        Cornice(P, hall, Age, r, medallions: true, grand: true);
        AddTibetanBracketRow(P, F, -0.6f, 0.6f, hall.Top - 0.05f, 0.58f, 7, 1);
        AddTibetanGildedRoof(P, F, new(0, hall.Top, -0.1f), 1.92f, 1.5f, 0.46f, false);

        // A small pavilion on each front corner
        foreach (var side in BothSides)
        {
            // The pavilion stands on the gatehouse's top, and its own roof reads its place back
            // from the skin, so the two stay together when the block is moved.
            var pavilion = Block(P, F, 1.52f * side, 0.38f, 0.48f, 0.48f, house.Top, 0.34f, 0.04f, RedWall, Age, false);
            WindowGrid(P, pavilion, 15, [pavilion.y0 + 0.19f], 0.07f, 0.11f, 1, Age, r, 0.1f, null, xiangbuLastRow: false, lit: true);
            AddTibetanGildedRoof(P, F, new(pavilion.cx, pavilion.Top, pavilion.cz), 0.72f, 0.72f, 0.24f, true);
        }
    }

    /// <summary>A vaulted way through the gate, with its doors open.</summary>
    static void Passage(HouseParts P, in Matrix4x4 F, float age)
    {
        const int Stones = 15;
        const float Inner = 0.6f, Outer = 0.74f, Spring = 0.74f, Top = 2;
        P.stone.Box(F, 0, 0.005f, 0, 1.2f, 0.02f, 2.28f, StoneLight);

        // The vault, whose outlines run along x after a quarter turn, and the wall above it
        var A = F * Geo.Frame(0, 0, 0, MathF.PI / 2);
        for (var k = 0; k < Stones; k++)
        {
            Vector2 a = Arch(k, Outer), b = Arch(k + 1, Outer);
            // The middle stone of the 15 stands out by 0.024 at both ends. The shades come from k
            // in turns of three, with no random draw.
            var (half, c) = k == Stones / 2 ? (1.199f, StoneLight) : (1.175f, Geo.Mix(StoneDark, StoneLight, 0.35f + 0.22f * (k % 3)));
            VaultStone(P.stone, A, -half, half, c, Arch(k, Inner), Arch(k + 1, Inner), b, a);
            // Fills from the back of the vault, whose crown is at 1.48, up to the flat height Top.
            // The wall is set back 0.045 behind the stones, so the ring stands out.
            VaultStone(P.plaster, A, -1.13f, 1.13f, Aged(WhiteWall, age), a, b, b with { Y = Top }, a with { Y = Top });
        }
        // These side walls carry the vault: they end at 0.74, which is Spring, and their inner
        // faces lie at 0.6, which is Inner. Change them together.
        foreach (var side in BothSides) P.stone.Box(F, 0.66f * side, 0.37f, 0, 0.12f, 0.74f, 2.34f, TibetanHouses.PlinthStone);

        foreach (var z in BothSides)
        {
            foreach (var x in BothSides) AddHangingLantern(P, F, new(0.34f * x, 1.24f, 1.08f * z));
            TibetanHouses.Glow(P, F, new(0, 0.8f, 1.15f * z), 1);
        }
        StuddedDoor(P, F, new(0, 0, 0.82f), 1.2f, 1.16f, open: true);

        static Vector2 Arch(int k, float radius)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.PI / Stones);
            return new Vector2(cos * radius, sin * radius + Spring);
        }
    }

    /// <summary>A parapet along the top of a block, with at least three merlons to each side.</summary>
    /// <param name="step">The least distance from one to the next.</param>
    /// <param name="raised">How high the coping is on which they stand.</param>
    public static void Merlons(HouseParts P, WallSkin s, float age, float step, float raised = 0)
    {
        for (var face = 0; face < 4; face++)
        {
            var along = s.Span(face) * (1 - s.taper);
            // Rounding down keeps the pitch at step or more: a length of 1.438 with a step of 0.2
            // gives 7 merlons 0.205 apart. The minimum of three wins on a short wall, where the
            // pitch may fall below step, as 0.5 gives 0.167.
            var count = Math.Max(3, Maths.Floor(along / step));
            // Merlons are 0.06 deep, so 0.035 inwards leaves their outer face 0.005 behind the
            // wall's surface at the top.
            float pitch = along / count, z = s.Surf(face, s.Top) - 0.035f;
            for (var j = 0; j < count; j++)
            {
                // Centres the row on the face for odd and even counts; with 7 it runs from -3 to 3
                // pitches.
                var x = pitch * (j + 0.5f - count / 2f);
                // The foot stays on Top whatever raised is, because the box grows by raised and
                // its middle rises by half of that. The cap in the next call starts where this box
                // ends.
                P.plaster.Box(s.Face(face), x, s.Top + 0.055f + raised / 2, z, 0.58f * pitch, 0.11f + raised, 0.06f, Aged(WhiteWall, age));
                P.plaster.Box(s.Face(face), x, s.Top + 0.118f + raised, z, 0.62f * pitch, 0.016f, 0.07f, Maroon);
            }
        }
    }

    /// <summary>Two leaves with iron straps and gilt studs.</summary>
    /// <param name="p">The middle of its foot.</param>
    /// <param name="w">The width of both leaves.</param>
    public static void StuddedDoor(HouseParts P, Matrix4x4 F, Vector3 p, float w, float h, bool open)
    {
        foreach (var side in BothSides)
        {
            // The leaf is drawn about its own middle. Closed, that is a quarter of the width from
            // the centre line; open, it lies at the edge of the doorway and the leaf turns 75
            // degrees about it, so with w = 1.2 it spans x from about 0.52 to 0.68.
            var leaf = F * (open
                ? Geo.Frame(p.X + side * w / 2, p.Y, p.Z + 0.12f, 75 * side * Maths.Radians)
                : Geo.Frame(p.X + side * w / 4, p.Y, p.Z, 0));
            P.timber.Box(leaf, 0, h / 2, 0, w / 2 - 0.008f, h, 0.03f, Geo.Hex("#3b2a20"));
            for (var k = 0; k < 3; k++)
            {
                var y = (0.2f + 0.3f * k) * h;
                P.stone.Box(leaf, 0, y, 0.018f, w / 2 - 0.012f, 0.026f, 0.01f, Geo.Hex("#1e1a18"));
                for (var j = 0; j < 4; j++) P.roof.Box(leaf, (0.126f * j - 0.19f) * w, y, 0.026f, 0.02f, 0.02f, 0.012f, Geo.Hex("#b0894a"));
            }
            // The sign puts the boss near the edge where the leaves meet: on a closed door of
            // width 1.2 it is 0.06 from the centre line.
            Boss(P.roof, leaf, -0.2f * w * side, h / 2, 0.028f, 0.04f, 0.012f, CopperWarm);
        }
    }
}
