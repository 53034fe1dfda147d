/*
 * Builds four heaps of long goods on a Sculpture: boards, logs, rails and corrugated sheets, found
 * by id through the table. Logs and Rails repeat one helper each, Log and Rail, and then add what
 * holds or litters the heap. Log sets its own skins, whereas Rail takes the one its caller has
 * set. The heights are worked out by hand so that a layer rests on the one below, so a change of
 * thickness means moving what lies above it.
 */
namespace Reedhaven.Workshop;

/// <summary>What is stacked lengthwise: boards, logs, rails and sheets.</summary>
static class LongGoods
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.plank-pile",                 Planks),
        ("ind.industrial-log-bundle",       Logs),
        ("ind.industrial-rail-scrap-pile",  Rails),
        ("apoc.corrugated-sheets",          Sheets),
    ];

    static void Planks(Sculpture s)
    {
        s.Skin = Ruined.Wood("#5f5140");
        foreach (var x in (ReadOnlySpan<float>)[-0.8f, 0.8f]) s.Block(x, 0, 0, 0.08f, 0.07f, 0.8f);
        for (var layer = 0; layer < 3; layer++)
        {
            // Whole-number division: layers 0 and 1 get four boards, layer 2 gets 4 − 1 = 3.
            for (var i = 0; i < 4 - layer / 2; i++)
            {
                // Rot below, grey above; one still has its paint.
                s.Skin = layer == 2 && i == 1 ? Ruined.Painted("#93a58c") : Ruined.Wood(layer switch { 0 => "#6d5b45", 1 => "#877458", _ => "#a59577" });
                // A layer is 0.12 higher than the last: a board of 0.05, a batten of 0.06 and 0.01
                // to spare. Rows 0.19 apart leave 0.02 between boards 0.17 wide. The top three fan
                // out at −5, 0 and 5 degrees.
                using (s.At(s.Chance(-0.09f, 0.09f), 0.1f + 0.12f * layer, -0.28f + 0.19f * i, new(0, layer == 2 ? 5 * (i - 1) : s.Chance(-1, 1), 0)))
                    s.Box(0, 0, 0, s.Chance(1.95f, 2.2f), 0.05f, 0.17f, Faces.None, 0.006f);
            }
            s.Skin = Ruined.Wood("#75634b");
            // Battens lie only where another layer follows, so the top has none.
            if (layer < 2) foreach (var x in (ReadOnlySpan<float>)[-0.7f, 0.65f]) s.Box(x, 0.16f + 0.12f * layer, 0, 0.05f, 0.06f, 0.72f);
        }
        // Two have slid to the ground.
        s.Skin = Ruined.Wood("#a59577");
        s.Beam(new(-0.95f, 0.03f, -0.46f), new(1.05f, 0.3f, -0.36f), 0.16f, 0.045f);
    }

    static void Log(Sculpture s, float x, float y, float z0, float z1, float radius, bool peeled)
    {
        s.Skin = Ruined.Wood(peeled ? "#b39a70" : "#6d5b45");
        s.Tube([new(x, y, z0), new(x, y, z1)], radius, 10);
        // The sign of z decides which way an end faces, so z0 must be negative and z1 positive; a
        // log wholly on one side of zero would have one end facing inwards.
        foreach (var z in (ReadOnlySpan<float>)[z0, z1])
            using (s.At(x, y, z, new(z < 0 ? -90 : 90, 0, 0)))
            {
                s.Skin = Ruined.Wood("#c9ad7c");
                s.Disc(radius * 0.99f, 0.002f, 10);
                s.Skin = Ruined.Wood("#a5865a");
                // A ring of darker wood, 0.002 or more in front of the pale disc so that the two
                // don't share a plane.
                s.Turn(10, (radius * 0.55f, 0.004f), (radius * 0.42f, 0.005f));
            }
    }

    static void Logs(Sculpture s)
    {
        // In the bottom row y equals the radius, which puts those logs on the ground; the others
        // lie in the hollows between.
        foreach (var (x, y, r, peeled) in ((float, float, float, bool)[])[(-0.4f, 0.17f, 0.17f, false), (-0.05f, 0.18f, 0.18f, false), (0.3f, 0.17f, 0.17f, true), (-0.22f, 0.47f, 0.16f, false), (0.12f, 0.48f, 0.17f, true), (-0.05f, 0.77f, 0.16f, true)])
            Log(s, x, y, -1.55f + s.Chance(0, 0.2f), 1.55f - s.Chance(0, 0.2f), r, peeled);
        // One rolled off past the broken stake.
        using (s.At(0, 0, 0, new(0, 3, 0))) Log(s, 0.62f, 0.11f, -1.3f, 1.5f, 0.11f, false);
        s.Skin = Ruined.Wood("#75634b");
        // The stake at x 0.52, z −1 is the broken one, 0.32 high where its fellow has 0.9.
        foreach (var z in (ReadOnlySpan<float>)[-1, 1]) { s.Block(-0.62f, 0, z, 0.08f, 0.98f, 0.08f); s.Block(0.52f, 0, z, 0.08f, z < 0 ? 0.32f : 0.9f, 0.08f); }
        s.Skin = Ruined.Iron("#6a5a4d");
        // The top log reaches 0.77 + 0.16 = 0.93, so the tie crosses it at 0.95.
        s.Tube([new(-0.6f, 0.35f, 0.2f), new(-0.3f, 0.68f, 0.2f), new(-0.05f, 0.95f, 0.22f), new(0.2f, 0.68f, 0.24f), new(0.46f, 0.3f, 0.26f)], 0.022f, 4);
    }

    /// <summary>Head and foot with a web between them.</summary>
    static void Rail(Sculpture s, Vector3 from, Vector3 to)
    {
        s.Beam(from, to, 0.14f, 0.03f);
        // The web runs from 0.01 to 0.13 above the line, and its top and bottom are buried in head
        // and foot. The offsets go straight up, not square to the rail, so this suits rails that
        // lie nearly level.
        s.Beam(from + new Vector3(0, 0.07f, 0), to + new Vector3(0, 0.07f, 0), 0.025f, 0.12f, default, Faces.Top | Faces.Bottom);
        s.Beam(from + new Vector3(0, 0.14f, 0), to + new Vector3(0, 0.14f, 0), 0.075f, 0.045f);
    }

    static void Rails(Sculpture s)
    {
        s.Skin = Ruined.Iron("#7a4a38");
        Rail(s, new(-0.85f, 0.02f, -1.1f), new(-0.3f, 0.02f, 1.1f));
        Rail(s, new(-0.1f, 0.02f, -1.15f), new(0.2f, 0.02f, 1.05f));
        Rail(s, new(0.95f, 0.02f, -0.9f), new(0.45f, 0.02f, 1.12f));
        s.Skin = Ruined.Iron("#8a5a45");
        // The lower rails reach about 0.18, so the crossing ones start from 0.2 to lie on them.
        Rail(s, new(-1.02f, 0.22f, 0.35f), new(1.02f, 0.26f, 0.05f));
        Rail(s, new(-0.9f, 0.2f, -0.65f), new(0.9f, 0.22f, -0.35f));
        // One is bent into a bow over the heap.
        Vector3[] bow = [new(-0.75f, 0.25f, -0.95f), new(-0.3f, 0.5f, -0.45f), new(0.2f, 0.6f, 0.15f), new(0.6f, 0.42f, 0.7f), new(0.8f, 0.2f, 1.05f)];
        // Starts at 1 because a piece joins a point to the one before it: five points give four
        // pieces.
        for (var i = 1; i < bow.Length; i++) s.Beam(bow[i - 1], bow[i], 0.11f, 0.08f);
        s.Skin = Ruined.Iron("#6a5a4d");
        for (var i = 0; i < 3; i++) using (s.At(-0.5f + 0.45f * i, 0.42f, 0.3f - 0.3f * i, new(4, 50 * i, 6))) s.Box(0, 0, 0, 0.4f, 0.03f, 0.12f);
        using (s.At(0.35f, 0.4f, -0.55f, new(14, 0, 8)))
            s.Turn(14, (0.33f, -0.03f), (0.35f, 0), (0.28f, 0.02f), (0.27f, 0.07f), (0.2f, 0.05f), (0.09f, 0.06f), (0.08f, 0.1f), (0.03f, 0.1f), (0.03f, 0));
    }

    static void Sheets(Sculpture s)
    {
        foreach (var (layer, turn, colour) in ((int, float, string)[])[(0, 0, "#8a5a45"), (1, 4, "#8b8f8c"), (2, -5, "#7f97a3"), (3, 8, "#979a94")])
        {
            s.Skin = Ruined.Sheet(colour);
            // Layers are 0.05 apart and the waves 0.044 from trough to crest, so they clear each
            // other. The curl begins where u + v passes 1.2 and reaches 0.2 at the corner u = v =
            // 1; without the Max, squaring would lift the opposite corner too.
            using var _ = s.At(0.03f * layer, 0.03f + 0.05f * layer, 0.02f * layer, new(0, turn, 0));
            // Edges like combs; the top sheet curls up at a corner.
            s.Surface(24, 4, (u, v) => new(2 * (0.5f - u), 0.022f * MathF.Sin(u * MathF.Tau * 8) + (layer == 3 ? 0.2f * MathF.Pow(MathF.Max(0, u + v - 1.2f) / 0.8f, 2) : 0), 1.28f * (v - 0.5f)), true);
        }
        s.Skin = Ruined.Brick();
        using (s.At(0.45f, 0.2f, 0.05f, new(0, 30, 0))) s.Block(0, 0, 0, 0.24f, 0.07f, 0.115f);
    }
}
