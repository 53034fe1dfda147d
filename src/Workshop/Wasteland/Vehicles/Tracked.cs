/*
 * Builds two armoured cars and a bulldozer into a Sculpture, offered through a table of ids and
 * builders. Scout and Carrier start from a hull of ribs that Hull.Plate joins, and add wheels,
 * Hatch lids and fittings at positions read off those ribs, so a changed rib means checking what
 * sits on it. Bulldozer is set together from blocks, and its local function Round lays the plates
 * of the right track along a closed path.
 */
namespace Reedhaven.Workshop;

/// <summary>What was built for rough ground: two armoured cars and a bulldozer. All look ahead, to +z.</summary>
static class Tracked
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("td.TD_Armored_Car",     Scout),
        ("td.TD_Armored_Carrier", Carrier),
        ("td.TD_Bulldozer",       Bulldozer),
    ];

    static void Hatch(Sculpture s, float x, float y, float z, float radius, float open, string paint)
    {
        s.Skin = Ruined.Dark;
        using (s.At(x, y + 0.01f, z)) s.Disc(radius, 0, 10);
        s.Skin = Ruined.Painted(paint);
        // The lid turns about its rear edge: the outer At sets the hinge at z - radius, the inner
        // one moves forward to the lid's middle. With radius 0.3 and 85 degrees, that middle rises
        // by 0.3 * sin 85, about 0.3. An open of 0 leaves the lid flat over the dark disc.
        using (s.At(x, y + 0.02f, z - radius, new(-open, 0, 0)))
        using (s.At(0, 0, radius))
        {
            s.Turn(10, (radius * 1.08f, 0), (radius * 1.08f, 0.05f), (radius * 0.9f, 0.08f), (0.001f, 0.09f));
            // The underside can be seen once the lid is raised, so a closed one goes without.
            if (open > 0) s.Disc(radius * 1.08f, 0, 10, false);
        }
        s.Skin = Ruined.Iron();
        // The handle uses the hinge's frame without the inner shift, hence its z of radius; its
        // angle must match the lid's.
        using (s.At(x, y + 0.02f, z - radius, new(-open, 0, 0)))
            s.Tube([new(-0.09f, 0.08f, radius), new(-0.08f, 0.14f, radius), new(0.08f, 0.14f, radius), new(0.09f, 0.08f, radius)], 0.015f, 4);
    }

    static void Scout(Sculpture s)
    {
        const string paint = "#66705a";
        s.Skin = Ruined.Painted(paint);
        Hull.Plate(s, new(-2.75f, 0.75f, 0.7f, 1.1f, 0.8f, 1.45f, 0.65f), new(-2.4f, 0.55f, 0.75f, 1.25f, 1.08f, 1.75f, 0.8f),
            new(0.9f, 0.5f, 0.75f, 1.25f, 1.1f, 1.85f, 0.82f), new(1.7f, 0.52f, 0.75f, 1.2f, 1.05f, 1.4f, 0.85f), new(2.75f, 0.8f, 0.65f, 1.0f, 0.8f, 1.1f, 0.72f));
        foreach (var x in (ReadOnlySpan<float>)[1, -1])
            foreach (var z in (ReadOnlySpan<float>)[1.65f, -1.65f])
            {
                Tyres.Wheel(s, x * 1.06f, z, 0.55f, wide: 0.32f);
                s.Skin = Ruined.Painted(paint);
                s.Tube([new(x * 1.08f, 0.85f, z - 0.68f), new(x * 1.08f, 1.17f, z - 0.42f), new(x * 1.08f, 1.22f, z + 0.42f), new(x * 1.08f, 0.85f, z + 0.7f)], 0.1f, 4);
            }
        // A dome with slits
        using (s.At(0, 1.78f, -0.5f)) s.Turn(10, (0.72f, 0), (0.68f, 0.35f), (0.5f, 0.5f), (0.001f, 0.56f));
        s.Skin = Ruined.Dark;
        // Five slits fan out from -72 to 72 degrees about straight ahead. The step of 36 is 360 /
        // 10, one side of the ten-sided dome.
        for (var i = 0; i < 5; i++) using (s.At(0, 1.98f, -0.5f, new(0, i * 36 - 72, 0))) s.Box(0, 0, 0.69f, 0.24f, 0.07f, 0.03f, Faces.Back, 0);
        foreach (var x in (ReadOnlySpan<float>)[-0.38f, 0.38f]) using (s.At(x, 1.64f, 1.32f, new(-29, 0, 0))) s.Box(0, 0, 0, 0.42f, 0.03f, 0.2f, Faces.Bottom, 0);
        Hatch(s, 0.1f, 2.3f, -0.5f, 0.28f, 22, paint);
        using (s.At(1.1f, 1.25f, 0.1f, new(0, 0, -70))) Tyres.Tyre(s, 0.42f, 0.22f);
        s.Skin = Ruined.Lamp("#d8d2bd");
        foreach (var x in (ReadOnlySpan<float>)[-0.62f, 0.62f]) using (s.At(x, 1.18f, 2.45f, new(90, 0, 0))) s.Turn(8, (0.1f, -0.1f), (0.12f, 0.04f), (0.001f, 0.06f));
        s.Skin = Ruined.Soft("#9a8a62");
        s.Tube([new(-0.5f, 1.02f, 2.8f), new(-0.7f, 0.75f, 2.85f), new(0, 0.62f, 2.87f), new(0.6f, 0.8f, 2.85f), new(0.45f, 1.02f, 2.8f)], 0.035f, 5);
        Letters.Write(s, "17", -1.04f, 1.5f, -1.3f, 0.42f, "#cbbf9f", 90);
    }

    static void Carrier(Sculpture s)
    {
        const string paint = "#5f6b52";
        s.Skin = Ruined.Painted(paint);
        Hull.Plate(s, new(-3, 0.6f, 0.95f, 1.2f, 1.2f, 1.95f, 0.95f), new(1.1f, 0.55f, 0.95f, 1.2f, 1.28f, 2.0f, 0.95f),
            new(2.2f, 0.55f, 0.9f, 1.2f, 1.2f, 1.55f, 1), new(3.3f, 1.05f, 0.75f, 1.2f, 0.85f, 1.28f, 0.82f));
        for (var i = 0; i < 4; i++)
            foreach (var x in (ReadOnlySpan<float>)[1, -1])
                if (i != 2 || x > 0) Tyres.Wheel(s, x * 1.2f, 2.0f - 1.35f * i, 0.52f, flat: i == 1 && x < 0, wide: 0.3f);
        // Wave board, hatches, boxes on the deck
        s.Skin = Ruined.Painted("#6f7a60");
        using (s.At(0, 1.42f, 2.72f, new(17, 0, 0))) s.Box(0, 0.05f, 0, 1.8f, 0.05f, 0.75f);
        Hatch(s, -0.45f, 2.0f, 0.6f, 0.3f, 85, paint);
        Hatch(s, 0.45f, 2.0f, 0.6f, 0.3f, 0, paint);
        using (s.At(0.1f, 1.98f, -0.55f)) s.Turn(10, (0.62f, 0), (0.5f, 0.34f), (0.001f, 0.4f));
        s.Skin = Ruined.Wood("#6f6a4a");
        s.Block(0.55f, 1.98f, -1.7f, 0.6f, 0.28f, 0.9f);
        s.Skin = Ruined.Soft("#8a8560");
        s.Rod(new(-0.75f, 2.1f, -2.4f), new(-0.7f, 2.1f, -1.2f), 0.13f, 8, true);
        // Two doors stand out behind, an empty bench in the dark
        s.Skin = Ruined.Dark;
        // Plate has closed the rear at z = -3; this dark sheet reaches just behind it and passes
        // for the opening.
        s.Box(0, 1.3f, -3.01f, 1.3f, 1.1f, 0.04f, Faces.Front, 0);
        s.Skin = Ruined.Painted(paint);
        // The doors hinge at their front edge and reach 0.6 backwards; the sign of side swings
        // both of them 9 degrees outwards.
        foreach (var side in (ReadOnlySpan<float>)[1, -1]) using (s.At(side * 0.68f, 0.78f, -3.03f, new(0, side * -9, side * 3))) s.Block(0, 0, -0.3f, 0.06f, 1.08f, 0.6f);
        using (s.At(-0.45f, 1.95f, 0.6f)) Scrub.Tuft(s, 8, 0.3f, 0.35f, "#b8a26a");
        Letters.Write(s, "308", 1.1f, 1.55f, 0.2f, 0.4f, "#cbbf9f", -90);
        s.Skin = Ruined.Lamp("#d8d2bd");
        foreach (var x in (ReadOnlySpan<float>)[-0.75f, 0.75f]) using (s.At(x, 1.6f, 2.3f, new(80, 0, 0))) s.Turn(8, (0.1f, -0.15f), (0.12f, 0.05f), (0.001f, 0.07f));
    }

    static void Bulldozer(Sculpture s)
    {
        const string paint = "#b08a4a";
        foreach (var x in (ReadOnlySpan<float>)[1, -1])
        {
            // The left track has come off and lies behind.
            s.Skin = Ruined.Iron("#5b524a");
            for (var i = 0; i < 26; i++)
            {
                // The left side skips Round. Its plates lie in a row from z = -1.55 back to -2.91,
                // by turns 0.04 and 0.07 high.
                if (x < 0)
                {
                    if (i < 17)
                        using (s.At(-1.0f + 0.05f * i, 0.04f + 0.03f * (i & 1), -1.55f - 0.17f * (i % 9), new(s.Chance(-4, 4), 8, 0)))
                            if (i < 9) s.Box(-0.1f, 0, 0, 0.5f, 0.05f, 0.14f, Faces.Bottom, 0);
                    continue;
                }
                // i / 26 stays below 1, where the path would meet its start again. Plates come 7.6
                // / 26 = 0.29 apart and are 0.27 long, which leaves a narrow slit.
                var (z, y, turn) = Round(i / 26f);
                using (s.At(x, y, z, new(turn, 0, 0))) s.Box(0, 0, 0, 0.5f, 0.05f, 0.27f, Faces.Bottom, 0.01f);
            }
            foreach (var (z, r) in ((float, float)[])[(1.2f, 0.34f), (-1.3f, 0.38f), (0.6f, 0.17f), (0.1f, 0.17f), (-0.4f, 0.17f), (-0.8f, 0.17f)])
            {
                s.Skin = Ruined.Iron("#6d6259");
                // The radius tells wheels from rollers: the two large ones have their axle at
                // 0.45, the small ones at 0.25, which keeps them just above the track on the
                // ground.
                using (s.At(x, r > 0.3f ? 0.45f : 0.25f, z, new(0, 0, 90))) { s.Turn(10, (r, -0.16f), (r, 0.16f)); s.Disc(r, 0.16f, 10); s.Disc(r, -0.16f, 10, false); }
            }
            s.Skin = Ruined.Painted(paint);
            s.Box(x, 0.5f, -0.05f, 0.26f, 0.22f, 2.3f);
            s.Beam(new(x * 1.3f, 0.45f, -0.3f), new(x * 1.3f, 0.45f, 2.5f), 0.16f, 0.2f);
            s.Skin = Ruined.Iron("#b5b0a4");
            s.Rod(new(x * 0.55f, 1.4f, 1.1f), new(x * 0.75f, 0.75f, 2.4f), 0.05f, 7);
        }
        s.Skin = Ruined.Painted(paint);
        s.Block(0, 0.5f, 0.85f, 1.05f, 1.15f, 1.6f, Faces.Bottom, 0.06f);
        s.Block(0, 0.5f, -0.9f, 1.4f, 0.75f, 1.8f, Faces.Bottom, 0.04f);
        s.Skin = Ruined.Dark;
        for (var i = 0; i < 5; i++) s.Box(0, 0.85f + 0.15f * i, 1.66f, 0.85f, 0.08f, 0.03f, Faces.Back, 0);
        s.Skin = Ruined.Iron("#6a4a3a");
        s.Rod(new(0.3f, 1.6f, 1.0f), new(0.32f, 2.25f, 1.0f), 0.05f, 7, true);
        // Cabin without glass, its seat on a spring
        s.Skin = Ruined.Painted(paint).Darker(0.1f);
        foreach (var x in (ReadOnlySpan<float>)[0.62f, -0.62f]) foreach (var z in (ReadOnlySpan<float>)[0, -1.5f]) s.Beam(new(x, 1.2f, z), new(x * 0.95f, 2.75f, z), 0.08f, 0.08f);
        using (s.At(0, 2.8f, -0.75f, new(2, 0, 3))) s.Box(0, 0, 0, 1.5f, 0.09f, 1.8f, Faces.None, 0.03f);
        s.Skin = Ruined.Soft("#6f5040");
        s.Block(0, 1.4f, -0.9f, 0.5f, 0.12f, 0.5f, Faces.None, 0.04f);
        using (s.At(0, 1.52f, -1.12f, new(-10, 0, 0))) s.Block(0, 0, 0, 0.5f, 0.5f, 0.1f, Faces.None, 0.04f);
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[-0.3f, -0.2f, 0.35f]) s.Rod(new(x, 1.25f, -0.35f), new(x + 0.04f, 1.85f, -0.25f), 0.016f, 4);
        // Blade, sunk into its own heap
        s.Skin = Ruined.Painted("#a07c42");
        // The square makes a hollow blade: z is 0.26 at the foot and at the top and 0 halfway up,
        // so both edges reach forward.
        using (s.At(0, 0, 2.5f, new(0, 0, 1.5f))) s.Surface(1, 6, (u, v) => new(1.55f * (1 - 2 * u), 0.02f + 1.1f * v, 0.26f * MathF.Pow(2 * v - 1, 2)), true);
        foreach (var x in (ReadOnlySpan<float>)[-1.55f, 1.55f]) s.Box(x, 0.55f, 2.55f, 0.05f, 1.1f, 0.4f);
        using (s.At(0.1f, 0, 2.85f)) Heaps.Mound(s, 1.3f, 0.42f, 0.32f, "#8b7350");

        static (float Z, float Y, float Turn) Round(float t)
        {
            // Along the ground, around the rear wheel, back above with some slack, around the front one
            const float run = 2.5f, turn = 1.3f, all = 2 * (run + turn);
            // run is the way between the axles, from 1.2 to -1.3. turn stands for a half circle of
            // radius 0.42, whose true length is 1.32. For i = 10, d is 2.92, which is 0.42 into
            // the rear curve and gives z = -1.66, y = 0.24 and a turn of 239 degrees.
            var d = t * all;
            if (d < run) return (1.2f - d, 0.04f, 180);
            // Each test first takes off the length of the stretch before it, so the order of these
            // lines matters. Neighbouring stretches end and begin at the same point.
            if ((d -= run) < turn) { var a = d / turn * MathF.PI; return (-1.3f - 0.42f * MathF.Sin(a), 0.46f - 0.42f * MathF.Cos(a), 180 + a / Maths.Radians); }
            // The way back sags by up to 0.09 halfway and is level with the wheels' tops, 0.88, at
            // both ends.
            if ((d -= turn) < run) return (-1.3f + d, 0.88f - 0.09f * MathF.Sin(d / run * MathF.PI), 0);
            { var a = (d - run) / turn * MathF.PI; return (1.2f + 0.42f * MathF.Sin(a), 0.46f + 0.42f * MathF.Cos(a), a / Maths.Radians); }
        }
    }
}
