/*
 * Builds bays of fence, walls and gates from pipes, wire nets, concrete and sheet metal, as shapes
 * added to a Sculpture. The actions in All draw one bay each, centred on x = 0 and standing on y =
 * 0; Pipe and Net serve the wire fences, and Framed draws a panel either whole or broken. Skin
 * holds until it is set again, and Net sets its own. Damage comes from tilted At scopes or from a
 * bend given to Net, and a scope has to end before parts that stay straight are drawn.
 */
namespace Reedhaven.Workshop;

/// <summary>Bays of fences and walls: long in x, thin in z, and seen from both sides.</summary>
static class Fences
{
    /// <summary>
    /// The bend of the first entry only lowers the right half: 2u - 1 is clamped to 0 on the left.
    /// At u = 0.75 the head sags by the full 0.34, and at the middle and right posts it stays up.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("city.chain-link-fence",         s => Chain(s, [-1.63f, 0, 1.63f], static (u, v) => new(0, -0.34f * v * MathF.Sin(MathF.PI * Math.Clamp(2 * u - 1, 0, 1)), -0.04f * v), bag: true)),
        ("city.chain-link-single-gate",   Gate),
        ("city.damaged-chain-link-fence", Torn),
        ("city.precast-concrete-fence",   Precast),
        ("td.TD_Fence_A_4m_01",           s => Framed(s, false)),
        ("td.TD_Fence_A_4m_02",           Bars),
        ("td.TD_Fence_A_4m_03",           s => { using (s.At(0, 0, 0, new(5, 0, 0))) Framed(s, true); s.Skin = Ruined.Concrete("#b0a897"); foreach (var x in (ReadOnlySpan<float>)[0.2f, 0.62f, 0.95f]) using (s.At(x, 0.06f, -0.1f, new(s.Chance(0, 60), s.Chance(0, 90), 20))) s.Box(0, 0, 0, 0.24f, 0.09f, 0.16f); }),
        ("td.TD_Concrete_Wall_10m",       LongWall),
        ("td.TD_Gates_01",                Gates),
    ];

    static void Pipe(Sculpture s, Vector3 from, Vector3 to, float radius = 0.03f) => s.Rod(from, to, radius, 5, true);

    /// <summary>Wire diamonds as coarse as can still be seen; they follow a bend that is given in shares of the net.</summary>
    static void Net(Sculpture s, float x0, float x1, float foot, float head, Func<float, float, Vector3>? bend = null)
    {
        // Horizontal distance between wires of one direction; a smaller cell adds tubes in
        // proportion.
        const float cell = 0.3f;
        s.Skin = Ruined.Iron("#8f8c85");
        float wide = x1 - x0, high = head - foot;
        // Each wire climbs one unit sideways per unit of height, and a is where it would cross the
        // foot. Starting at -high includes wires that enter through the left edge. The head must
        // lie above the foot, as high is a divisor.
        for (var a = -high; a < wide; a += cell)
            for (var way = 0; way < 2; way++)
            {
                // Cuts the wire to the part between the left and right edges. With high = 1.93 and
                // a = -1.63, t0 is 0.845, so only the top corner is drawn. Scraps under 0.05 are
                // dropped, among them the first wire, where t0 = t1 = 1.
                float t0 = MathF.Max(0, -a / high), t1 = MathF.Min(1, (wide - a) / high);
                if (t1 - t0 < 0.05f) continue;
                // The bend is only sampled at both ends and the middle, so a tighter curve than
                // that needs more points.
                s.Tube([At(t0), At((t0 + t1) / 2), At(t1)], 0.009f, 3);

                Vector3 At(float t)
                {
                    var u = (a + t * high) / wide;
                    // Mirroring u before the bend is applied gives both directions the same bend
                    // at the same place, and the wires still cross as diamonds.
                    if (way == 1) u = 1 - u;
                    return new Vector3(x0 + wide * u, foot + high * t, 0) + (bend?.Invoke(u, t) ?? default);
                }
            }
    }

    static void Chain(Sculpture s, float[] posts, Func<float, float, Vector3>? bend, bool bag)
    {
        s.Skin = Ruined.Iron("#8f8c85");
        foreach (var x in posts) Pipe(s, new(x, 0, 0.02f), new(x, 2.08f, 0.02f), 0.033f);
        // The rail always spans 1.63 to either side, whatever the posts are, so the outer posts
        // have to stand there.
        Pipe(s, new(-1.63f, 2.04f, 0.02f), new(1.63f, 2.04f, 0.02f), 0.024f);
        Net(s, -1.62f, 1.62f, 0.06f, 1.99f, bend);
        if (!bag) return;
        s.Skin = Ruined.Plastic("#d3cdbb");
        s.Surface(4, 4, static (u, v) => new(0.7f + 0.24f * (u - 0.5f) + 0.05f * MathF.Sin(v * 7), 1.35f - 0.35f * v, -0.03f - 0.05f * MathF.Sin(u * 3) * MathF.Sin(v * 3)), true);
    }

    static void Gate(Sculpture s)
    {
        s.Skin = Ruined.Iron("#8f8c85");
        foreach (var x in (ReadOnlySpan<float>)[-1.63f, -0.55f, 0.55f, 1.63f]) Pipe(s, new(x, 0, 0.02f), new(x, 2.08f, 0.02f), 0.036f);
        // The fixed bays end at 0.55 on either side and leave the middle to the leaf.
        foreach (var x in (ReadOnlySpan<float>)[-1.09f, 1.09f])
        {
            s.Skin = Ruined.Iron("#8f8c85");
            Pipe(s, new(x - 0.54f, 2.03f, 0.02f), new(x + 0.54f, 2.03f, 0.02f), 0.022f);
            Net(s, x - 0.53f, x + 0.53f, 0.06f, 2);
        }
        // Its free corner stands on the ground.
        using (s.At(-0.5f, 0.02f, -0.02f, new(0, -3, -3.5f)))
        {
            // The leaf is drawn from its hinge at the origin. The roll of -3.5 degrees lowers the
            // far end by 0.98 * sin 3.5 = 0.06, so the lower pipe comes to 0.02 + 0.07 - 0.06 =
            // 0.03, about its own radius above the ground.
            s.Skin = Ruined.Painted("#6f7a60");
            foreach (var x in (ReadOnlySpan<float>)[0.02f, 0.98f]) Pipe(s, new(x, 0.06f, 0), new(x, 1.95f, 0), 0.025f);
            foreach (var y in (ReadOnlySpan<float>)[0.07f, 1.94f]) Pipe(s, new(0.02f, y, 0), new(0.98f, y, 0), 0.025f);
            Pipe(s, new(0.02f, 0.07f, 0), new(0.98f, 1.94f, 0), 0.02f);
            Net(s, 0.04f, 0.96f, 0.08f, 1.93f);
        }
        s.Skin = Ruined.Iron("#6a5a4d");
        s.Tube([new(0.5f, 1.1f, 0), new(0.58f, 1.0f, -0.05f), new(0.6f, 0.85f, -0.04f), new(0.52f, 1.02f, 0.05f)], 0.016f, 4);
        s.Box(0.6f, 0.8f, -0.05f, 0.08f, 0.1f, 0.035f);
    }

    static void Torn(Sculpture s)
    {
        s.Skin = Ruined.Iron("#8f8c85");
        Pipe(s, new(-1.63f, 0, 0), new(-1.63f, 1.98f, 0), 0.033f);
        Pipe(s, new(1.63f, 0, 0), new(1.6f, 1.95f, 0), 0.033f);
        Pipe(s, new(-0.05f, 0, 0), new(0.12f, 1.92f, 0.08f), 0.033f);
        // The rail dips to 1.6 near the leaning middle post and meets the outer posts near their
        // heads.
        s.Tube([new(-1.63f, 1.93f, 0), new(-0.5f, 1.9f, 0), new(0.15f, 1.6f, -0.06f), new(1.6f, 1.92f, 0)], 0.024f, 5);
        Net(s, 0.45f, 1.6f, 0.05f, 1.88f);
        // Cut from its post and rolled up towards the next
        s.Skin = Ruined.Iron("#8f8c85");
        for (var i = 0; i < 4; i++)
        {
            var y = 0.25f + 0.42f * i;
            s.Tube([new(0.5f, y, 0), new(0.36f, y, -0.13f), new(0.22f, y + 0.02f, -0.02f), new(0.32f, y, 0.1f), new(0.42f, y, 0.02f)], 0.011f, 3);
        }
        s.Tube([new(0.33f, 0.05f, -0.13f), new(0.3f, 0.95f, -0.1f), new(0.34f, 1.7f, -0.12f)], 0.012f, 3);
        // The product u * v is 0 along the left post and along the foot, so the net stays fixed
        // there. It grows to 1 at the upper right corner, which falls by 0.75 and swings back by
        // 0.35.
        Net(s, -1.6f, -0.7f, 0.04f, 1.86f, static (u, v) => new(-0.35f * u * v, -0.75f * u * v, -0.12f * u * v));
        using (s.At(-0.45f, 0, 0)) Scrub.Tuft(s, 10, 0.5f, 0.22f, "#b8a26a");
    }

    static void Precast(Sculpture s)
    {
        for (var i = 0; i < 4; i++)
        {
            // The top board has slipped out at one end and stands on its corner.
            using var _ = s.At(0, 0.25f + 0.48f * i, 0, new(0, 0, i == 3 ? -3.5f : 0));
            // The scope above ends with each pass of the loop, so the tilt of the top board does
            // not reach the posts drawn afterwards.
            s.Skin = Ruined.Concrete(i % 2 == 0 ? "#b0a897" : "#a89f8c");
            s.Box(0, 0, 0, 3.16f, 0.46f, 0.07f, Faces.None, 0.015f);
            s.Skin = Ruined.Concrete("#958c7b");
            for (var k = 0; k < 5; k++)
                foreach (var z in (ReadOnlySpan<float>)[-0.037f, 0.037f])
                    using (s.At(-1.2f + 0.6f * k, 0, z, new(0, 0, 45))) s.Box(0, 0, 0, 0.2f, 0.2f, 0.012f, z < 0 ? Faces.Front : Faces.Back, 0.004f);
        }
        s.Skin = Ruined.Concrete("#a39a88");
        foreach (var x in (ReadOnlySpan<float>)[-1, 1]) s.Block(x * 1.62f, 0, 0, 0.14f, 2.05f, 0.17f);
    }

    /// <summary>A panel with three sunken fields between feet like cups.</summary>
    static void Framed(Sculpture s, bool bitten)
    {
        s.Skin = Ruined.Concrete("#b5ad9b");
        // The panel is 0.06 thick and the ribs and rails 0.13, which sinks the fields by 0.035 on
        // both faces.
        if (!bitten) s.Box(0, 1.1f, 0, 3.9f, 1.9f, 0.06f, Faces.None, 0.01f);
        else
        {
            // The two remaining parts end at x = -0.225 and 1.32. The flat pieces between them
            // form the broken edge: where two meet, the y1 of one must equal the y0 of the next,
            // or the edge jumps.
            s.Box(-1.1f, 1.1f, 0, 1.75f, 1.8f, 0.06f, Faces.None, 0.01f);
            s.Box(1.62f, 1.1f, 0, 0.6f, 1.8f, 0.06f, Faces.None, 0.01f);
            // The broken edge, and the net of bars in it
            foreach (var (x0, x1, y0, y1) in ((float, float, float, float)[])[(-0.23f, 0.2f, 1.55f, 1.1f), (0.2f, 0.75f, 1.1f, 0.82f), (0.75f, 1.1f, 0.82f, 1.2f), (1.1f, 1.33f, 1.2f, 1.7f)])
                Hull.Flat(s, new(x0, 0.2f, 0), new(x1, 0.2f, 0), new(x1, y1, 0), new(x0, y0, 0), -Vector3.UnitZ, true);
            s.Skin = Ruined.Iron("#6a4a3a");
            foreach (var x in (ReadOnlySpan<float>)[0, 0.3f, 0.6f, 0.9f])
                s.Tube([new(x, 0.8f, 0), new(x + 0.03f, 1.45f, 0.03f), new(x + 0.1f, 1.75f - 0.2f * x, 0.12f)], 0.013f, 3);
            s.Tube([new(-0.2f, 1.42f, 0), new(0.5f, 1.36f, 0.04f), new(1.32f, 1.45f, 0)], 0.013f, 3);
            // The ribs, rails and feet below belong to both forms, so the skin has to return to
            // concrete after the bars.
            s.Skin = Ruined.Concrete("#b5ad9b");
        }
        // Four ribs bound three fields. Rib 2, at x = 0.634, stands in the bite and is cut to end
        // at 0.9, close to the broken edge there.
        for (var i = 0; i < 4; i++) s.Box(-1.9f + 1.267f * i, bitten && i == 2 ? 0.55f : 1.15f, 0, 0.16f, bitten && i == 2 ? 0.7f : 2, 0.13f, Faces.None, 0.02f);
        s.Box(0, 0.22f, 0, 3.9f, 0.2f, 0.13f, Faces.None, 0.02f);
        if (!bitten) s.Box(0, 2.08f, 0, 3.9f, 0.18f, 0.13f, Faces.None, 0.02f);
        else
        {
            s.Box(-1.35f, 1.9f, 0, 1.2f, 0.18f, 0.13f, Faces.None, 0.03f);
            s.Box(1.75f, 1.9f, 0, 0.42f, 0.18f, 0.13f, Faces.None, 0.03f);
        }
        foreach (var x in (ReadOnlySpan<float>)[-1.7f, 1.7f]) s.Block(x, 0, 0, 0.5f, 0.2f, bitten ? 0.26f : 0.2f, Faces.Bottom, 0.04f);
        s.Skin = Ruined.Iron("#6a4a3a");
        if (!bitten)
            foreach (var x in (ReadOnlySpan<float>)[-1.2f, 1.2f])
                s.Tube([new(x - 0.06f, 2.16f, 0), new(x - 0.04f, 2.25f, 0), new(x + 0.04f, 2.25f, 0), new(x + 0.06f, 2.16f, 0)], 0.014f, 4);
    }

    static void Bars(Sculpture s)
    {
        s.Skin = Ruined.Concrete("#aaa18f");
        foreach (var x in (ReadOnlySpan<float>)[-1.92f, 1.92f]) s.Block(x, 0, 0, 0.16f, 1.95f, 0.18f, Faces.Bottom, 0.02f);
        s.Box(0, 0.28f, 0, 3.7f, 0.2f, 0.14f, Faces.None, 0.02f);
        // The arch is eight straight beams; neighbours share an end because both take it from Arch
        // at the same share.
        for (var i = 0; i < 8; i++) { float a = i / 8f, b = (i + 1) / 8f; s.Beam(new(-1.86f + 3.72f * a, Arch(a), 0), new(-1.86f + 3.72f * b, Arch(b), 0), 0.14f, 0.16f); }
        for (var i = 0; i < 13; i++)
        {
            // The share turns the bar's x into a place on the arch: (x + 1.86) / 3.72 is about (i
            // + 0.9) / 13.8. Change the spacing and these numbers must follow. Taking off 0.06
            // ends the bar inside the beam, so its top face can be left out.
            var (x, top) = (-1.62f + 0.27f * i, Arch((i + 0.9f) / 13.8f) - 0.06f);
            // Bars 7 to 9 are broken to stubs, with bent iron on 7 and 9 only. Iron goes first and
            // concrete is set again for the stub and the bars that follow.
            if (i is 7 or 8 or 9)
            {
                s.Skin = Ruined.Iron("#6a4a3a");
                if (i != 8) s.Tube([new(x, 0.35f, 0), new(x + 0.02f, 0.8f, -0.05f), new(x + 0.14f, 1.2f, -0.1f)], 0.014f, 4);
                s.Skin = Ruined.Concrete("#aaa18f");
                s.Block(x, 0.36f, 0, 0.1f, 0.16f, 0.1f);
            }
            else s.Box(x, (0.37f + top) / 2, 0, 0.1f, top - 0.37f, 0.1f, Faces.Top | Faces.Bottom, 0.015f);
        }

        // The height runs from 1.82 at both ends to 2.12 in the middle, for t from 0 to 1.
        static float Arch(float t) => 1.82f + 0.3f * MathF.Sin(t * MathF.PI);
    }

    static void LongWall(Sculpture s)
    {
        for (var i = 0; i < 5; i++)
        {
            s.Skin = Ruined.Concrete(i % 2 == 0 ? "#aba392" : "#b3aa97");
            using var _ = s.At(-4 + 2 * i, 0, i == 3 ? -0.08f : 0, new(0, 0, i == 3 ? 0.8f : 0));
            // Slabs of 1.98 at a pitch of 2 leave joints of 0.02. Slab 3, centred on x = 2, is the
            // one set forward and tilted.
            s.Block(0, 0, 0, 1.98f, 2.5f, 0.16f, Faces.Bottom, 0.02f);
            s.Skin = Ruined.Dark;
            s.Box(0.5f, 0.12f, -0.081f, 0.3f, 0.12f, 0.01f, Faces.Front, 0);
        }
        // Slanted arms with three wires; they hang where a slab has moved.
        s.Skin = Ruined.Iron("#6d6259");
        for (var i = 0; i < 6; i++) s.Beam(new(-4.95f + 1.98f * i, 2.42f, 0), new(-4.95f + 1.98f * i, 2.95f, -0.18f), 0.05f, 0.05f);
        for (var k = 0; k < 3; k++)
        {
            // The wires follow the slant of the arms: an arm goes from z = 0 at 2.42 to -0.18 at
            // 2.95, so at 2.6 it stands at -0.06, the depth of the first wire.
            float y = 2.6f + 0.15f * k, z = -0.06f - 0.05f * k;
            s.Tube([new(-4.95f, y, z), new(0.95f, y - 0.02f, z), new(1.9f, y - 0.3f - 0.2f * k, z - 0.02f), new(2.95f, y, z), new(4.95f, y, z)], 0.014f, 3);
        }
        // The number is centred on slab 1, at x = -4 + 2 = -2, and 0.005 in front of its face.
        Letters.Write(s, "04", -2, 1.35f, -0.085f, 1.0f, "#8f8a7c");
    }

    static void Gates(Sculpture s)
    {
        s.Skin = Ruined.Iron("#6d6259");
        foreach (var x in (ReadOnlySpan<float>)[-2.4f, 2.4f]) s.Block(x, 0, 0, 0.16f, 2.95f, 0.18f);
        s.Skin = Ruined.Wood("#7a6a50");
        s.Box(0, 2.95f, 0, 4.96f, 0.36f, 0.08f, Faces.None, 0.015f);
        Letters.Write(s, "第三营", -0.3f, 2.95f, -0.045f, 0.32f, "#cbbf9f");
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The left wing is off its upper hinge.
            using var _ = s.At(side * 2.3f, side < 0 ? 0.06f : 0.1f, 0, new(0, side < 0 ? 5 : 0, side < 0 ? -2 : 0));
            // Inside the scope the hinge is at 0 and -side points to the middle of the gateway, so
            // one set of numbers draws both wings as mirror images.
            for (var i = 0; i < 3; i++)
            {
                // The right wing starts one colour later, so its last sheet reaches the default
                // colour, which the left wing never uses.
                s.Skin = Ruined.Sheet((i + (side > 0 ? 1 : 0)) switch { 0 => "#6f7a60", 1 => "#8b8f8c", 2 => "#8a5a45", _ => "#5f7f83" });
                s.Box(-side * (0.38f + 0.74f * i), 1.25f, 0, 0.73f, 2.3f, 0.025f, Faces.None, 0);
            }
            s.Skin = Ruined.Iron("#5e5148");
            foreach (var y in (ReadOnlySpan<float>)[0.12f, 1.3f, 2.38f]) s.Box(-side * 1.12f, y, 0.03f, 2.2f, 0.07f, 0.05f);
            foreach (var x in (ReadOnlySpan<float>)[0.03f, 2.2f]) s.Box(-side * x, 1.25f, 0.03f, 0.07f, 2.3f, 0.05f);
            s.Beam(new(-side * 0.1f, 0.2f, 0.05f), new(-side * 2.1f, 2.3f, 0.05f), 0.04f, 0.06f);
            // Half of the round plate in the middle
            s.Skin = Ruined.Painted("#a33a2c");
            // The straight edge of each half lies along the wing's free edge, 2.24 from the hinge,
            // and the curve points back to the hinge. The tilt of -90 stands the flat fan upright.
            using (s.At(-side * 2.24f, 1.5f, -0.02f, new(-90, 0, 0)))
                s.Surface(6, 1, (u, v) => new(side * 0.42f * v * MathF.Sin(MathF.PI * u), 0, 0.42f * v * MathF.Cos(MathF.PI * u)), true);
        }
        // A small door in the right wing
        s.Skin = Ruined.Painted("#5f6b52");
        // The door is drawn to the left of the origin, from -0.7 to 0, so it turns about its right
        // edge, and -14 degrees swing the free edge out to the front. It is placed in the
        // gateway's own measures, as the wing scopes have ended.
        using (s.At(1.75f, 0.22f, -0.03f, new(0, -14, 0))) s.Block(-0.35f, 0, 0, 0.7f, 1.75f, 0.03f);
    }
}
