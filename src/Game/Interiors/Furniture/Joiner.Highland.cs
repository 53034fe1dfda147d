/*
 * Builds the highland pieces out of simple solids, each measured from a point c, with y counted
 * upwards from it; only the tapestry is laid out along a wall by the directions it is given. A
 * public method names its piece with Label, then adds boxes, lathed profiles and rods through the
 * helpers, of which LowFrame and Cushion serve several pieces. Larger pieces keep the result of
 * Occ in the shared field self while their parts are added and set it back to 0 at the end, so an
 * early return would leave it set for the next piece. Lamp and shrine both end in ButterFlame,
 * which reads curRoom and adds to the shared list lamps, so the room must be current before they
 * are called.
 */
namespace Reedhaven;

using static Interiors;

// What stands in highland houses: low and painted, with rugs and felt to sit and sleep on
public sealed partial class Joiner
{
    static readonly Color butterTea = Geo.Hex("#976947"), hearthStone = Geo.Hex("#655e55");

    /// <summary>A soft board in a piece's own measures.</summary>
    void Timber(Vector3 c, float x0, float y0, float z0, float x1, float y1, float z1, Color col) => SW(c, x0, y0, z0, x1, y1, z1, col, 0.0004f);

    /// <summary>A rug or mattress with a band of wool around it.</summary>
    void Cushion(Vector3 c, float w, float d, float h, Color cloth)
    {
        // The bounds are shares of h, and each layer starts where the last ends, so the wool band
        // keeps its proportion in any thickness. For the bed's 0.017 the cloth reaches 0.0041, the
        // wool 0.0061, and cloth again the top.
        Layer(0, 0.24f, cloth, 0.0005f);
        Layer(0.24f, 0.36f, YakWool, 0.0006f);
        Layer(0.36f, 1, cloth, 0.0015f);

        void Layer(float from, float to, Color colour, float round) =>
            Soft(c + new Vector3(-w / 2, from * h, -d / 2), c + new Vector3(w / 2, to * h, d / 2), colour, Kind.Paint, round);
    }

    /// <summary>A low platform on four legs with painted aprons, under beds and tables.</summary>
    void LowFrame(Vector3 c, float w, float d, float h)
    {
        // The slab takes the upper 0.008 of h and the legs stop beneath it. The aprons reach
        // another 0.012 down, so h must stay above 0.02 or they sink below the floor.
        var under = h - 0.008f;
        foreach (var side in Sides)
            foreach (var end in Sides)
            {
                // Set in from the edge by more than half a leg's thickness, so the slab overhangs
                // the legs on every side.
                float x = side * (w / 2 - 0.009f), z = end * (d / 2 - 0.008f);
                Timber(c, x - 0.0045f, 0, z - 0.0045f, x + 0.0045f, under, z + 0.0045f, Cedar);
                // The painted foot is 0.0007 wider than the leg all round; at equal width the two
                // faces would coincide and flicker.
                Timber(c, x - 0.0052f, 0.002f, z - 0.0052f, x + 0.0052f, 0.005f, z + 0.0052f, Oxblood);
            }
        SW(c, -w / 2, under, -d / 2, w / 2, h, d / 2, Cedar, 0.001f);
        foreach (var end in Sides)
        {
            // Aprons run only along the two long sides. Their ends stop inside the legs, which
            // hides the joints, and their faces lie 0.0015 behind the legs' faces. The yellow line
            // is 0.0005 thicker each way to show on the red.
            float z = end * (d / 2 - 0.007f), x = w / 2 - 0.01f;
            Timber(c, -x, under - 0.012f, z - 0.002f, x, under, z + 0.002f, Oxblood);
            Timber(c, -x, under - 0.003f, z - 0.0025f, x, under - 0.0015f, z + 0.0025f, Saffron);
        }
    }

    /// <summary>
    /// The pairs are radius and height: up the outside, over the lip at 0.0062 and down inside to
    /// 0.0048, where the top colour lies as the tea.
    /// </summary>
    void TeaCup(Vector3 c) =>
        Lathe(c, [(0.004f, 0), (0.0045f, 0.0012f), (0.0073f, 0.0052f), (0.0073f, 0.0062f), (0.0061f, 0.0062f), (0.0057f, 0.0048f)], YakWool, 12, top: butterTea);

    /// <summary>A brass cup of butter with its flame. More than so many lamps give no light.</summary>
    void ButterFlame(Vector3 c)
    {
        Lathe(c, [(0.006f, 0), (0.007f, 0.0015f), (0.0037f, 0.0033f), (0.0028f, 0.007f), (0.0054f, 0.009f), (0.012f, 0.014f), (0.0125f, 0.016f), (0.011f, 0.016f), (0.009f, 0.014f)],
            Brass, 16, top: Saffron);
        // Starts at 0.014, the height at which the cup's profile ends inside its lip, so the flame
        // stands on the butter. Change both together.
        Lathe(c + Up * 0.014f, [(0.0012f, 0), (0.002f, 0.0025f), (0.0016f, 0.0058f), (0.0001f, 0.0095f)], Flame, 8, Kind.Flame);
        // Lamps that other pieces have added count towards MaxLamp too, so the order of building
        // decides which flames give light. The flame itself is drawn either way. The light sits
        // just under its tip, at 0.0235.
        if (lamps.Count < MaxLamp) lamps.Add((c + Up * 0.023f, curRoom, 0.43f));
    }

    public void HighBed(Vector3 c)
    {
        Label("卡垫床");
        MarkMain();
        // The box is a little smaller than the bed: half of the frame's width is 0.145, and the
        // mattress ends at 0.065.
        self = Occ(c, 0.144f, 0, 0.064f, 0.062f, 2);
        LowFrame(c, 0.29f, 0.128f, 0.048f);
        // Smaller than the frame, so about 0.004 of wood shows all round. Its top, 0.048 + 0.017 =
        // 0.065, is the height at which the folded rug begins.
        Cushion(c + Up * 0.048f, 0.282f, 0.119f, 0.017f, Indigo);

        // A folded rug at the foot, a bolster at the head
        Cushion(c + new Vector3(0.081f, 0.065f, 0), 0.066f, 0.114f, 0.005f, Oxblood);
        // The rug's top is at 0.07; the stripes begin slightly below it and end 0.001 above, so
        // that no gap or shared face shows.
        for (var i = 0; i < 4; i++) BR(c, 0.059f + 0.014f * i, 0.0697f, -0.055f, 0.062f + 0.014f * i, 0.071f, 0.055f, i % 2 == 0 ? Saffron : YakWool);
        // With a radius of 0.0095 around 0.073 the bolster reaches down to 0.0635, pressed a
        // little into the mattress.
        Rod(c + new Vector3(-0.11f, 0.073f, -0.05f), c + new Vector3(-0.11f, 0.073f, 0.05f), 0.0095f, YakWool, Kind.Paint, 12, Oxblood);
        self = 0;
    }

    public void HighChest(Vector3 c)
    {
        Label("彩门藏柜");
        MarkMain();
        self = Occ(c, 0.071f, 0, 0.148f, 0.03f, 2);
        Timber(c, -0.066f, 0, -0.027f, 0.066f, 0.011f, 0.026f, Cedar);
        Timber(c, -0.071f, 0.01f, -0.029f, 0.071f, 0.146f, 0.024f, Oxblood);
        Timber(c, -0.073f, 0.145f, -0.031f, 0.073f, 0.153f, 0.031f, Cedar);

        // Two painted doors, with their knobs where they meet
        foreach (var side in Sides)
        {
            // Each door is 0.058 wide around this middle, which leaves a gap of 0.008 between the
            // two. Depth is built in steps: the door starts just inside the chest's front at
            // 0.024, and rails and stiles start on the door's face at 0.0254.
            var x = side * 0.033f;
            Timber(c, x - 0.029f, 0.022f, 0.0235f, x + 0.029f, 0.129f, 0.0254f, Cedar);
            foreach (var y in ChestRails) Timber(c, x - 0.028f, y, 0.0254f, x + 0.028f, y + 0.0035f, 0.028f, Saffron);
            foreach (var edge in Sides)
            {
                var stile = x + edge * 0.025f;
                Timber(c, stile - 0.0014f, 0.027f, 0.0254f, stile + 0.0014f, 0.128f, 0.028f, Oxblood);
            }
            Disc(c + new Vector3(x, 0.083f, 0.0255f), Forward, 0.012f, 0.0014f, Saffron);
            Disc(c + new Vector3(x, 0.083f, 0.027f), Forward, 0.008f, 0.0012f, Jade);
            // Placed by side and not by x, so each knob sits on the stile nearest the other door,
            // starting at the stile's face.
            Disc(c + new Vector3(side * 0.011f, 0.073f, 0.028f), Forward, 0.0026f, 0.0018f, Brass);
        }
        self = 0;
    }

    /// <summary>Where one sits on the floor to drink tea.</summary>
    public void HighTable(Vector3 c)
    {
        // Tray is the height of the tray's upper face, on which the cups stand; the tray itself
        // starts at Top.
        const float Top = 0.063f, Tray = 0.0658f;
        Label("藏式矮茶桌");
        MarkMain();
        self = Occ(c, 0.075f, 0, Top, 0.04f, 2);
        LowFrame(c, 0.153f, 0.081f, Top);
        Soft(c + new Vector3(-0.044f, Top, -0.02f), c + new Vector3(0.042f, Tray, 0.016f), Jade, Kind.Paint, 0.0008f);
        TeaCup(c + new Vector3(-0.023f, Tray, -0.002f));
        TeaCup(c + new Vector3(0.018f, Tray, -0.002f));
        self = 0;
    }

    /// <summary>A low table with bound scriptures, or with a painter's pots and brushes.</summary>
    public void HighWorktop(Vector3 c, bool scripture)
    {
        const float Top = 0.063f;
        Label(scripture ? "夹板经书案" : "矿彩画案");
        MarkMain();
        self = Occ(c, 0.076f, 0, Top, 0.04f, 2);
        LowFrame(c, 0.153f, 0.081f, Top);
        // A bound book is 0.012 high, so the second rests on the upper board of the first. It is
        // shifted along both axes to make the pile look laid by hand.
        if (scripture)
            for (var i = 0; i < 2; i++) Scripture(c + new Vector3(-0.018f + 0.018f * i, Top + 0.012f * i, 0.001f + 0.006f * i));
        else Paints(c + Up * Top);
        self = 0;
    }

    /// <summary>Loose leaves between two boards, tied twice.</summary>
    void Scripture(Vector3 c)
    {
        // The leaves are a little narrower than the boards, so the boards stand out around them.
        Timber(c, -0.045f, 0, -0.014f, 0.045f, 0.0022f, 0.014f, Cedar);
        BR(c, -0.043f, 0.0022f, -0.013f, 0.043f, 0.0094f, 0.013f, YakWool);
        Timber(c, -0.045f, 0.0094f, -0.014f, 0.045f, 0.012f, 0.014f, Oxblood);
        foreach (var x in BookTies)
        {
            // A tie is two strips, one over the upper board and one down the front. Both start at
            // x and are equally wide, so they meet at the front edge as one ribbon.
            BR(c, x, 0.0119f, -0.0144f, x + 0.004f, 0.013f, 0.0144f, Saffron);
            BR(c, x, 0.001f, 0.014f, x + 0.004f, 0.012f, 0.0146f, Saffron);
        }
    }

    void Paints(Vector3 c)
    {
        // The index gives both place and paint: −1 is jade on the left, 0 red in the middle, 1
        // yellow on the right.
        for (var i = -1; i <= 1; i++)
            Lathe(c + new Vector3(0.03f * i, 0, -0.01f), [(0.007f, 0), (0.011f, 0.0018f), (0.0115f, 0.0065f), (0.0092f, 0.0065f), (0.0075f, 0.004f)], YakWool, 12,
                top: i < 0 ? Jade : i == 0 ? Oxblood : Saffron);
        foreach (var z in (ReadOnlySpan<float>)[0.013f, 0.019f])
        {
            // Handle and tip share this point, so they join without a gap. It lies 0.004 further
            // forward than the handle's end, which sets the brushes askew.
            var ferrule = c + new Vector3(0.01f, 0.002f, z + 0.004f);
            Rod(c + new Vector3(-0.048f, 0.002f, z), ferrule, 0.0011f, Cedar, Kind.WoodX, 6);
            Rod(ferrule, c + new Vector3(0.017f, 0.002f, z + 0.0045f), 0.0008f, Iron, Kind.Paint, 6);
        }
    }

    public void HighSeat(Vector3 c)
    {
        Label("条毡坐垫");
        MarkMain();
        // The second cushion starts at this one's thickness, 0.015, and ends at 0.026; the stripes
        // start just below that height.
        Cushion(c, 0.076f, 0.056f, 0.015f, Oxblood);
        Cushion(c + Up * 0.015f, 0.073f, 0.054f, 0.011f, Indigo);
        for (var i = 0; i < 3; i++) BR(c, -0.033f, 0.0258f, -0.019f + 0.006f * i, 0.033f, 0.0269f, -0.017f + 0.006f * i, i == 1 ? Oxblood : Saffron);
    }

    public void HighLamp(Vector3 c)
    {
        Label("铜盏酥油灯");
        Lathe(c, [(0.019f, 0), (0.019f, 0.003f), (0.015f, 0.006f), (0.008f, 0.012f), (0.0055f, 0.049f), (0.009f, 0.055f), (0.015f, 0.058f), (0.015f, 0.06f)], Cedar, 12, Kind.WoodY);
        // The stand is 0.06 high, so the cup rests on its plate; change the profile and this
        // offset together.
        ButterFlame(c + Up * 0.06f);
    }

    /// <summary>A tall tub with a plunger, in which tea and butter become one.</summary>
    public void HighChurn(Vector3 c)
    {
        Label("酥油茶筒");
        Lathe(c, [(0.018f, 0), (0.02f, 0.005f), (0.019f, 0.067f), (0.017f, 0.072f)], Cedar, 14, Kind.WoodY);
        // The hoops lie at 0.007, 0.034 and 0.061, slightly wider than the tub. They have its 14
        // sides, so their facets run parallel to the staves and stand out evenly.
        for (var i = 0; i < 3; i++) Lathe(c + Up * (0.007f + 0.027f * i), [(0.0205f, 0), (0.0202f, 0.0035f)], Brass, 14);
        // Lid, rod and grip are one profile: the radius drops from 0.017 to 0.003 for the rod and
        // widens to 0.007 at its upper end.
        Lathe(c + Up * 0.072f, [(0.017f, 0), (0.017f, 0.002f), (0.003f, 0.003f), (0.003f, 0.034f), (0.007f, 0.036f), (0.007f, 0.039f)], Cedar, 12, Kind.WoodY);
    }

    /// <summary>A kettle on its tripod above the embers. The fire glows but lights no room.</summary>
    public void HighHearth(Vector3 c)
    {
        Label("石围火塘");
        MarkMain();
        // The profile climbs the outside and comes down again inside to 0.005, which leaves a pit
        // for the embers.
        Lathe(c, [(0.049f, 0), (0.052f, 0.006f), (0.05f, 0.021f), (0.045f, 0.024f), (0.037f, 0.021f), (0.036f, 0.005f)], hearthStone, 12, Kind.Plaster, Iron, 0.88f);
        Lathe(c + Up * 0.006f, [(0.032f, 0), (0.031f, 0.003f)], Iron, 12);
        var apex = c + Up * 0.097f;
        for (var i = 0; i < 3; i++)
        {
            // Thirds of a turn, so a leg and an ember share each direction. The legs start at
            // 0.018, inside the stone ring, which hides their feet; the embers start at 0.009, on
            // top of the iron bed.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            Rod(c + new Vector3(0.044f * cos, 0.018f, 0.037f * sin), apex, 0.0017f, Iron, Kind.Paint, 8);
            Lathe(c + new Vector3(0.014f * cos, 0.009f, 0.011f * sin), [(0.004f, 0), (0.005f, 0.003f), (0.002f, 0.007f)], Oxblood, 7, Kind.Flame, Saffron);
        }

        // The kettle hangs by its bail
        var kettle = c + Up * 0.026f;
        Lathe(kettle, [(0.011f, 0), (0.023f, 0.006f), (0.026f, 0.021f), (0.021f, 0.027f), (0.019f, 0.029f), (0.023f, 0.03f), (0.023f, 0.032f)], Iron, 16, top: Copper);
        // The bail springs from the kettle's shoulder, radius 0.021 at height 0.027, and closes
        // here, 0.079 above c. The last rod spans the 0.018 left to the apex, so a kettle hung
        // higher needs a higher tripod.
        var bail = kettle + Up * 0.053f;
        foreach (var side in Sides) Rod(kettle + new Vector3(side * 0.021f, 0.027f, 0), bail, 0.0015f, Iron, Kind.Paint, 8);
        Rod(bail, apex, 0.0014f, Iron, Kind.Paint, 8);
    }

    public void HighShrine(Vector3 c)
    {
        Label("木雕佛龛");
        MarkMain();
        self = Occ(c, 0.069f, 0, 0.16f, 0.029f, 2);
        Timber(c, -0.068f, 0, -0.028f, 0.068f, 0.044f, 0.028f, Oxblood);
        Timber(c, -0.063f, 0.044f, -0.026f, 0.063f, 0.145f, -0.018f, Indigo);
        foreach (var side in Sides)
        {
            var x = side * 0.061f;
            // The posts run 0.005 into the cornice, which starts at 0.144, so no gap opens above
            // them.
            Timber(c, x - 0.005f, 0.044f, -0.022f, x + 0.005f, 0.149f, 0.018f, Cedar);
            Timber(c, x - 0.007f, 0.133f, -0.024f, x + 0.007f, 0.144f, 0.021f, Saffron);
        }
        Timber(c, -0.07f, 0.144f, -0.028f, 0.07f, 0.153f, 0.026f, Oxblood);
        Timber(c, -0.072f, 0.153f, -0.03f, 0.072f, 0.158f, 0.028f, Saffron);

        // The figure, and a lamp before it
        (float, float)[] figure =
        [
            (0.019f, 0), (0.019f, 0.006f), (0.015f, 0.007f), (0.015f, 0.014f), (0.01f, 0.016f), (0.015f, 0.025f),
            (0.013f, 0.034f), (0.008f, 0.039f), (0.008f, 0.044f), (0.003f, 0.056f), (0.006f, 0.058f), (0.001f, 0.064f),
        ];
        Lathe(c + new Vector3(0, 0.044f, -0.005f), figure, YakWool, 12, top: Saffron);
        // Stands on the base at 0.044, far enough to the side to clear both the figure and the
        // post.
        ButterFlame(c + new Vector3(-0.036f, 0.044f, 0.01f));
        self = 0;
    }

    /// <summary>A painting in a frame of brocade that ripples before the wall.</summary>
    /// <param name="c">The middle on the wall, out of which n leads; right is the way along it.</param>
    public void HighTapestry(Vector3 c, Vector3 n, Vector3 right)
    {
        // Radians for each unit of x: a wave is about 0.047 long, so the cloth shows some two and
        // a half of them.
        const float Ripples = 135;
        Label("织锦唐卡");

        // The borders
        Band(-0.061f, -0.044f, -0.071f, 0.064f, Indigo);
        Band(0.044f, 0.061f, -0.071f, 0.064f, Indigo);
        // The bands share edges and do not overlap. They all lie on the same rippled surface,
        // where overlapping colours would flicker.
        Band(-0.044f, 0.044f, -0.071f, -0.051f, Oxblood);
        Band(-0.044f, 0.044f, 0.05f, 0.064f, Oxblood);
        Band(-0.044f, -0.039f, -0.051f, 0.05f, Saffron);
        Band(0.039f, 0.044f, -0.051f, 0.05f, Saffron);

        // The painting
        const int Columns = 20, Rows = 26;
        // Each cell has one colour, so these counts set how fine the painting looks. They give
        // nearly square cells of 0.0039.
        for (var i = 0; i < Columns; i++)
            for (var j = 0; j < Rows; j++)
            {
                float x0 = Maths.Lerp(-0.039f, 0.039f, (float)i / Columns), x1 = Maths.Lerp(-0.039f, 0.039f, (i + 1f) / Columns);
                float y0 = Maths.Lerp(-0.051f, 0.05f, (float)j / Rows), y1 = Maths.Lerp(-0.051f, 0.05f, (j + 1f) / Rows);
                var x = (x0 + x1) / 2;
                // The slope of the ripple: 0.0014 · 135 = 0.189. It must follow if the depth in At
                // or Ripples changes, or the light no longer fits the folds.
                var normal = Maths.Normalise(n + right * 0.189f * MathF.Sin(Ripples * x));
                // Both coordinates are divided by half the painting's width, so the rings stay
                // round although the painting is taller than wide.
                QuadN(At(x0, y0), At(x1, y0), At(x1, y1), At(x0, y1), normal, Mandala(x / 0.039f, (y0 + y1) / 2 / 0.039f));
            }

        // What it hangs by
        foreach (var y in (ReadOnlySpan<float>)[-0.072f, 0.065f]) Rod(At(-0.072f, y), At(0.072f, y), 0.0029f, Cedar, Kind.WoodX, 10, Brass);
        foreach (var side in Sides) Rod(At(side * 0.066f, 0.067f), At(0, 0.085f), 0.001f, Saffron, Kind.Paint, 6);

        // The distance from the wall runs between 0.0024 and 0.0052, so the cloth never touches
        // it.
        Vector3 At(float x, float y) => c + right * x + Up * y + n * (0.0038f + 0.0014f * MathF.Cos(Ripples * x));

        void Band(float from, float to, float y0, float y1, Color colour)
        {
            // Cut into eight so that even a wide border follows the ripple; a single quad would
            // span the waves flat.
            for (var k = 0; k < 8; k++)
            {
                float x0 = from + (to - from) * k / 8, x1 = from + (to - from) * (k + 1) / 8;
                QuadN(At(x0, y0), At(x1, y0), At(x1, y1), At(x0, y1), n, colour);
            }
        }
    }

    /// <summary>A flower of eight petals within rings. Its outermost ring is 0.85 wide; both coordinates start in its middle.</summary>
    static Color Mandala(float u, float v)
    {
        var away = MathF.Sqrt(u * u + v * v);
        // The petal's edge swings between 0.32 and 0.7. At distance 0.5 a point straight along u
        // lies inside it (0.5 < 0.605, red), while one turned by 22.5° lies outside and falls to
        // jade.
        var petal = 0.51f + 0.19f * MathF.Cos(8 * MathF.Atan2(v, u));
        var diamond = MathF.Abs(u) + MathF.Abs(v);
        // The tests go from the middle outwards and the first match wins, so their order matters.
        if (away < 0.115f) return YakWool;
        if (away < 0.22f) return Saffron;
        if (away < petal - 0.095f) return Oxblood;
        if (away < petal) return YakWool;
        if (away < 0.76f) return Jade;
        if (away < 0.85f) return Saffron;
        // Only points beyond the rings get here. (0, 1.05) lies on the diamond's red line; a
        // corner such as (0.9, 0.9) sums to 1.8 and stays blue.
        return diamond is > 0.98f and < 1.11f ? Oxblood : Indigo;
    }
}
