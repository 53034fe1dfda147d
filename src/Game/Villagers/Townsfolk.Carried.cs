/*
 * Builds what a person carries out of simple solids and hangs it on their root or on a joint, so
 * that it moves with the body. Props chooses by role and needs the joints to exist already; the
 * other methods each shape a mesh, measured from the point where it is held or attached. Shapes
 * that draw on R() or Pick while they are built go to Part as finished meshes, while those that
 * come out alike for a given colour go to Common as a builder. Umbrella, lamp, rod and wheels are
 * kept in fields of their own because AnimateFigure moves them later.
 */
namespace Reedhaven;

// What people carry: an umbrella each, lanterns, and the things of their trade.
public sealed partial class Townsfolk
{
    void Props(Person p)
    {
        // Starts at scale zero and so inactive. OpenUmbrella grows it, and while it is active sets
        // its place anew from the right hand.
        p.umb = Common(p.root!, "Umbrella", Umbrella, new(0.1f, 1.98f, 0.15f), Pick(Umbrellas));
        Grow(p.umb, Vector3.Zero);
        if (p.lanternCarrier)
        {
            p.lamp = Common(p.elL, "Lantern", LanternOf, new(0, -0.29f, 0.02f), p.role == Role.Watchman ? Geo.Hex("#f0e2b8") : Lantern);
            Grow(p.lamp, Vector3.Zero);
        }
        // A role without a case here has only the umbrella and, for a lantern carrier, the lamp.
        switch (p.role)
        {
            case Role.Woman:
                if (R() < 0.3f) p.extra = Part(p.elR, "Basket", Basket(), new(0, -0.08f, -0.22f));
                break;
            case Role.Scholar:
                p.extra = Part(p.elR, "Fan", Fan(), new(0, -0.3f, 0.03f));
                // Narrows the leaf to 0.15 of its width, from about 0.31 to 0.05.
                p.extra.LocalScale = new Vector3(0.15f, 1, 1);
                break;
            case Role.Elder: p.extra = Common(p.elR, "Cane", _ => Cane(), new(0, -0.3f, 0.02f)); break;
            case Role.Peddler: p.extra = Part(p.root!, "Pole", Pole(p.role), default); break;
            case Role.WaterCarrier: p.extra = Common(p.root!, "Pole", _ => Pole(Role.WaterCarrier), default); break;
            case Role.Porter: Cart(p); break;
            // Hung from the root by its lower end, about which AnimateFigure tilts it: 62 degrees
            // for a fisher idle at the water, otherwise 8.
            case Role.Fisher: p.rod = Common(p.root!, "Rod", _ => Rod(), new(0.24f, 0.85f, 0.15f)); break;
            case Role.Washer: p.extra = Part(p.pelvis, "Tub", Tub(), new(-0.27f, 0.08f, 0.04f)); break;
            case Role.FlowerGirl: p.extra = Part(p.elL, "Tray", Tray(), new(0, -0.2f, 0.085f)); break;
            case Role.BirdKeeper: p.extra = Part(p.elR, "Cage", Cage(), new(0, -0.3f, 0.02f)); break;
            case Role.Watchman: p.extra = Common(p.elR, "Gong", _ => Gong(), new(0, -0.3f, 0.02f)); break;
        }
    }

    /// <summary>What has shrunk to nothing is not drawn.</summary>
    static void Grow(SceneObject o, Vector3 scale)
    {
        o.LocalScale = scale;
        // Only X decides, so a scale that is to hide something must bring X to zero. OpenUmbrella
        // reads Active to skip the rest of its work.
        o.Active = scale.X > 0;
    }

    /// <summary>
    /// The grip has to agree with OpenUmbrella, which lays the point (0.08, -0.74, 0.195), about
    /// nine tenths of the way down this shaft, into the hand.
    /// </summary>
    static CreatureMesh Umbrella(Color canopy) => Umbrella(canopy, 0.6f, new(0.09f, -0.83f, 0.22f));

    /// <param name="grip">Where the shaft ends, seen from the canopy.</param>
    static CreatureMesh Umbrella(Color canopy, float radius, Vector3 grip)
    {
        var m = new CreatureMesh();
        m.Cone(default, radius, 0.2f, canopy, Geo.Hex("#2e2a26"), 18, 0.04f);
        var rib = Geo.Hex("#3a3028");
        for (var i = 0; i < 18; i++)
        {
            // One rib every 20 degrees, from the peak at 0.2 to a little below the rim; the first
            // ends at (radius, -0.04, 0).
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 18);
            m.Tube(new(0, 0.2f, 0), new(radius * cos, -0.04f, radius * sin), 0.004f, 0.004f, rib, seg: 3);
        }
        m.Tube(new(0, 0.2f, 0), new(0, 0.27f, 0), 0.02f, 0.012f, Wood);
        m.Tube(default, grip, 0.011f, 0.011f, Bamboo, seg: 6);
        return m;
    }

    static CreatureMesh LanternOf(Color paper)
    {
        var m = new CreatureMesh();
        m.Tube(default, new(0, -0.02f, 0.3f), 0.008f, 0.008f, Bamboo, seg: 4);
        m.Tube(new(0, -0.02f, 0.3f), new(0, -0.1f, 0.3f), 0.002f, 0.002f, Ink, seg: 3);
        // The paper reaches from -0.1, where the string ends, down to -0.3, and the two dark rings
        // close it there. All of it hangs 0.3 in front of the hand, at the end of the stick.
        m.Ellipsoid(new(0, -0.2f, 0.3f), new(0.075f, 0.1f, 0.075f), paper.WithAlpha(SkyLanterns.Paper), seg: 10, rings: 6);
        m.Tube(new(0, -0.1f, 0.3f), new(0, -0.115f, 0.3f), 0.05f, 0.05f, Ink);
        m.Tube(new(0, -0.29f, 0.3f), new(0, -0.305f, 0.3f), 0.05f, 0.05f, Ink);
        return m;
    }

    CreatureMesh Basket()
    {
        var m = new CreatureMesh { Pattern = Woven };
        m.Loft([Ring(-0.06f, 0.1f, 0.08f, 0), Ring(0.05f, 0.12f, 0.1f, 0)], Bamboo, 12, 0.15f);
        // A pattern holds for whatever is added after it, so it is set back before the handle.
        m.Pattern = Plain;
        for (var s = -1; s <= 1; s += 2) m.Tube(new(0.1f * s, 0.05f, 0), new(0, 0.2f, 0), 0.006f, 0.006f, Bamboo, seg: 4);
        m.Ellipsoid(new(0, 0.05f, 0), new(0.09f, 0.04f, 0.07f), Geo.Hex(R() < 0.5f ? "#6b9a4a" : "#efe6cf"), seg: 8, rings: 4);
        if (R() < 0.4f) m.Ellipsoid(new(0.03f, 0.07f, 0), new(0.07f, 0.02f, 0.025f), Geo.Hex("#9aa6ae"), seg: 6, rings: 4);
        return m;
    }

    CreatureMesh Fan()
    {
        var m = new CreatureMesh();
        Span<Vector3> leaf = stackalloc Vector3[10];
        for (var i = 0; i < 9; i++)
        {
            // Nine points on an arc of radius 0.2, from -0.9 to 0.9 radians: i = 4 gives angle 0
            // and the point (0, 0.2, 0). They fill indices 1 to 9 and leave index 0 for the pivot.
            var (sin, cos) = MathF.SinCos(1.8f * i / 8 - 0.9f);
            leaf[i + 1] = new Vector3(0.2f * sin, 0.2f * cos, 0);
        }
        m.Flat(leaf, R() < 0.5f ? RiceWhite : Geo.Hex("#e8dcc0"));
        return m;
    }

    static CreatureMesh Cane()
    {
        var m = new CreatureMesh();
        m.Tube(default, new(0, -0.62f, 0.06f), 0.012f, 0.011f, Wood, seg: 6);
        m.Ellipsoid(new(0, 0.01f, 0.02f), new(0.02f, 0.015f, 0.04f), Wood, seg: 6, rings: 4);
        return m;
    }

    /// <summary>A pole over the right shoulder with a load at each end.</summary>
    CreatureMesh Pole(Role role)
    {
        const float x = 0.17f;
        var m = new CreatureMesh();
        m.Tube(new(x, 1.44f, -0.75f), new(x, 1.44f, 0.75f), 0.02f, 0.02f, Bamboo, seg: 6);
        for (var e = -1; e <= 1; e += 2)
        {
            // Four cords run to each load. They end at height 0.62, which is the rim of a load
            // (0.5 + 0.12), and about 0.18 from its middle, just inside the basket's radius of
            // 0.19.
            for (var u = -1; u <= 1; u += 2)
                for (var v = -1; v <= 1; v += 2)
                    m.Tube(new(x, 1.44f, 0.7f * e), new(x + 0.13f * u, 0.62f, 0.7f * e + 0.13f * v), 0.004f, 0.004f, StrawDark, seg: 3);
            // Bucket and basket are shaped around their own middle, and this moves them under the
            // end of the pole.
            m.M = Matrix4x4.Translate(new(x, 0.5f, 0.7f * e));
            if (role == Role.WaterCarrier) Bucket(m);
            else
            {
                m.Pattern = Woven;
                m.Loft([Ring(-0.14f, 0.13f, 0.13f, 0), Ring(0.12f, 0.19f, 0.19f, 0)], Bamboo, 14, 0.2f);
                m.Pattern = Plain;
            }
            // Must come before Goods and before the next cords, since both are given in the pole's
            // own coordinates and would otherwise be moved twice.
            m.M = Matrix4x4.Identity;
            if (role == Role.Peddler) Goods(m, x, 0.7f * e);
        }
        return m;
    }

    static void Bucket(CreatureMesh m)
    {
        m.Loft([Ring(-0.14f, 0.13f, 0.13f, 0), Ring(0.12f, 0.155f, 0.155f, 0)], Wood, 14, 0.25f);
        foreach (var y in (ReadOnlySpan<float>)[-0.09f, 0.07f]) m.Loft([Ring(y, 0.15f, 0.15f, 0), Ring(y + 0.02f, 0.152f, 0.152f, 0)], Ink, 14, 0);
        // The water comes up to 0.11 and so stays under the rim at 0.12.
        m.Ellipsoid(new(0, 0.1f, 0), new(0.14f, 0.01f, 0.14f), Geo.Hex("#7aa6b0"), seg: 10, rings: 3);
    }

    static readonly Color[] Wares = Geo.Hexes("#6b9a4a", "#d98a3a", "#efe6cf", "#9a4a3c", "#c9a23c");
    /// <summary>
    /// White is listed twice and so holds two of the four places that Pick can draw from.
    /// </summary>
    static readonly Color[] Blooms = Geo.Hexes("#f6f2e8", "#f6f2e8", "#efe4c4", "#e8a0b0");

    void Goods(CreatureMesh m, float x, float z)
    {
        for (var n = 0; n < 7; n++)
        {
            var across = R();
            var up = R();
            var along = R();
            var size = R();
            // A draw of 0.5 puts a piece in the middle, and a draw of 0 puts it 0.11 to one side.
            // With heights from 0.61 up they lie at the basket's rim, which is at 0.62.
            m.Ellipsoid(new(x + 0.22f * (across - 0.5f), 0.61f + 0.04f * up, z + 0.22f * (along - 0.5f)), new(0.045f + 0.02f * size), Pick(Wares), seg: 6, rings: 4);
        }
    }

    /// <summary>
    /// The cart lies behind the person, towards negative z, and its shafts rise and close in from
    /// 0.4 to 0.22 on their way forward past the hands' side of the body. The load goes into the
    /// same mesh, so it must be added before Part takes that.
    /// </summary>
    void Cart(Person p)
    {
        var m = new CreatureMesh();
        m.Box(new(0, 0.55f, -1.05f), new(0.95f, 0.06f, 1.3f), Wood);
        for (var s = -1; s <= 1; s += 2) m.Tube(new(0.4f * s, 0.6f, -1.65f), new(0.22f * s, 0.84f, 0.3f), 0.025f, 0.025f, Wood, seg: 6);
        for (var s = -1; s <= 1; s += 2) m.Box(new(0.47f * s, 0.68f, -1.05f), new(0.04f, 0.2f, 1.3f), Wood);
        Load(m);
        p.cart = Part(p.root!, "Cart", m, default);
        // The wheels are objects of their own so that AnimateFigure can roll them. Their axle is
        // 0.33 high, which is their radius, so they touch the ground; the roll there is worked out
        // with the same 0.33.
        for (var s = -1; s <= 1; s += 2)
            p.wheels.Add(Common(p.cart, "Wheel", _ => Wheel(), new(0.55f * s, 0.33f, -1.1f)));
    }

    static CreatureMesh Wheel()
    {
        var m = new CreatureMesh();
        m.Tube(new(-0.03f, 0, 0), new(0.03f, 0, 0), 0.33f, 0.33f, Geo.Hex("#4a3a2c"), seg: 16);
        // The crossed bars are 0.07 thick and the disc 0.06, so they stand out on both sides and
        // let the turning be seen.
        m.Box(default, new(0.07f, 0.6f, 0.05f), Wood);
        m.Box(default, new(0.07f, 0.05f, 0.6f), Wood);
        return m;
    }

    /// <summary>Sacks, jars under red cloth, or logs.</summary>
    void Load(CreatureMesh m)
    {
        // Drawn once for the whole cart, so that kinds do not mix: below 0.4 sacks, below 0.7
        // jars, otherwise logs.
        var c = R();
        for (var i = 0; i < 5; i++)
        {
            // Left and right in turn, each 0.2 further back: i = 3 gives x = 0.21 and z = -1.2.
            float x = i % 2 == 0 ? -0.21f : 0.21f, z = -0.6f - 0.2f * i;
            if (c < 0.4f) m.Ellipsoid(new(x, 0.78f, z), new(0.22f, 0.17f, 0.2f), Geo.Vary(Geo.Hex("#c9b78f"), R(), 0.08f), seg: 10, rings: 6);
            else if (c < 0.7f)
            {
                m.Ellipsoid(new(x, 0.8f, z), new(0.17f, 0.2f, 0.17f), Geo.Hex("#6e4a32"));
                m.Ellipsoid(new(x, 0.98f, z), new(0.09f, 0.04f, 0.09f), KidRed, seg: 8, rings: 4);
            }
            else
                for (var j = -1; j <= 1; j++)
                    m.Tube(new(x + 0.12f * j, 0.78f, z + 0.3f), new(x + 0.12f * j, 0.82f, z - 0.3f), 0.05f, 0.05f, Geo.Hex("#8a6a48"), seg: 6);
        }
    }

    /// <summary>With its line, and the creel at the fisher's other side.</summary>
    static CreatureMesh Rod()
    {
        var m = new CreatureMesh();
        m.Tube(default, new(0, 2.2f, 0), 0.018f, 0.007f, Bamboo, seg: 6);
        m.Tube(new(0, 2.2f, 0), new(0, 0.6f, 0.15f), 0.003f, 0.003f, Geo.Hex("#d8d4c8"), seg: 3);
        // Counted from the rod's foot, which Props puts at x = 0.24, so the creel comes to -0.26
        // on the other side.
        m.M = Matrix4x4.Translate(new(-0.5f, -0.05f, -0.2f));
        m.Pattern = Woven;
        m.Loft([Ring(-0.1f, 0.08f, 0.08f, 0), Ring(0.02f, 0.11f, 0.11f, 0), Ring(0.1f, 0.05f, 0.05f, 0)], Bamboo, 10, 0.2f);
        return m;
    }

    CreatureMesh Tub()
    {
        var m = new CreatureMesh();
        m.Loft([Ring(-0.06f, 0.15f, 0.15f, 0), Ring(0.06f, 0.18f, 0.18f, 0)], Wood, 14, 0.2f);
        m.Loft([Ring(-0.02f, 0.165f, 0.165f, 0), Ring(0, 0.167f, 0.167f, 0)], Ink, 14, 0);
        // The linen swells to 0.1, above the rim at 0.06, so the tub looks full.
        m.Ellipsoid(new(0, 0.06f, 0), new(0.15f, 0.04f, 0.15f), RiceWhite, seg: 10, rings: 4);
        m.Ellipsoid(new(0.04f, 0.08f, 0.03f), new(0.07f, 0.03f, 0.06f), Pick([LakeBlue, Lotus, Indigo2]), seg: 8, rings: 4);
        return m;
    }

    CreatureMesh Tray()
    {
        var m = new CreatureMesh { Pattern = Woven };
        m.Loft([Ring(-0.03f, 0.14f, 0.14f, 0), Ring(0.03f, 0.16f, 0.16f, 0)], Bamboo, 16, 0.2f);
        m.Pattern = Plain;
        for (var n = 0; n < 14; n++)
        {
            var x = 0.22f * (R() - 0.5f);
            var z = 0.22f * (R() - 0.5f);
            m.Ellipsoid(new(x, 0.04f, z), new(0.02f, 0.012f, 0.02f), Pick(Blooms), seg: 6, rings: 3);
            // Every third blossom gets a leaf beside it, which makes five for the 14.
            if (n % 3 == 0) m.Ellipsoid(new(x + 0.02f, 0.035f, z), new(0.02f, 0.006f, 0.01f), Geo.Hex("#5e8a4a"), seg: 5, rings: 3);
        }
        return m;
    }

    CreatureMesh Cage()
    {
        var m = new CreatureMesh();
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 12);
            // Each bar bends here: it leans in slightly from the floor and then closes to the top
            // at -0.03, where the hook begins.
            var shoulder = new Vector3(0.1f * cos, -0.08f, 0.1f * sin);
            m.Tube(new(0.12f * cos, -0.3f, 0.12f * sin), shoulder, 0.003f, 0.003f, Bamboo, seg: 3);
            m.Tube(shoulder, new(0, -0.03f, 0), 0.003f, 0.003f, Bamboo, seg: 3);
        }
        m.Loft([Ring(-0.32f, 0.125f, 0.125f, 0), Ring(-0.29f, 0.125f, 0.125f, 0)], Wood, 14, 0);
        m.Tube(new(0, -0.03f, 0), new(0, 0.03f, 0), 0.006f, 0.006f, Brass, seg: 4);
        m.Ellipsoid(new(0, -0.2f, 0), new(0.025f, 0.025f, 0.04f), R() < 0.5f ? Yellow : Geo.Hex("#6a5a48"), seg: 6, rings: 4);
        // Some cages get a cloth, wider than the bars at 0.135 against 0.12 so that it lies
        // outside them.
        if (R() < 0.35f) m.Ellipsoid(new(0, -0.12f, 0), new(0.135f, 0.14f, 0.135f), Indigo2, seg: 12, rings: 6, cut: -0.6f);
        return m;
    }

    static CreatureMesh Gong()
    {
        var m = new CreatureMesh();
        // A tube only 0.024 long with a radius of 0.11 makes a disc. Its upper edge is at -0.04,
        // just where the cord ends.
        m.Tube(new(-0.012f, -0.15f, 0.06f), new(0.012f, -0.15f, 0.06f), 0.11f, 0.11f, Brass, seg: 16);
        m.Tube(default, new(0, -0.04f, 0.06f), 0.004f, 0.004f, KidRed, seg: 3);
        return m;
    }
}
