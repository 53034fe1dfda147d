/*
 * Turns one garden item into geometry, written into the part buffers of a HouseParts. LabGarden
 * calls Add for a plant that is sprouting and again when its plot becomes one mesh, so an item has
 * to come out alike both times. Add picks a maker by kind: kit meshes, the shared rock and tree
 * builders, or the flowers, banana and wisteria made here. One generator is handed on by ref, so
 * the order of the draws is part of each plant's form.
 */
namespace Reedhaven;

/// <summary>Builds single plants, stones and fences of a garden at their full size.</summary>
public static partial class GardenPlants
{
    /// <summary>Petals of small flowers.</summary>
    public static readonly Color[] Blooms = Geo.Hexes("#f4efe2", "#f2c14e", "#e86a8a", "#f6eef0");

    static readonly Color
        bananaStem = Geo.Hex("#6d8c4a"), bananaLeaf = Geo.Hex("#4e7c38"),
        wisteriaFrame = Geo.Hex("#6b4932"), wisteriaLeaf = Geo.Hex("#4d7a3c");

    static readonly Color[] wisteriaFlowers = Geo.Hexes("#9c7cc4", "#b79ad8", "#7e5ea8");

    /// <summary>
    /// Builds at full size and takes no notice of item.born: growth is a scale that LabGarden puts
    /// on the sprout.
    /// </summary>
    public static void Add(HouseParts P, in LabGarden.Item item)
    {
        var (p, size, yaw) = (item.p, item.size, item.yaw);
        // Seeded from the item alone, so the sprout and the later plot mesh draw the same numbers.
        var r = new Noise.Rng(item.seed + 0.0001f);
        // In snow land Alpine goes first, and when it returns true nothing below is built.
        if (Island.Snowland && Alpine(P, item, ref r)) return;
        switch (item.kind)
        {
            // Must stand before the plain TallRock case, which serves when the kit has no such
            // mesh. The scale brings the mesh to 0.85 of the wanted height: at size 1 a mesh 1.7
            // high is scaled by 0.5. The lower bound keeps a flat mesh from dividing by zero.
            case LabGarden.Kind.TallRock when P.kit[KitPart.Taihu] is { } rock:
                P.kit.Put(KitPart.Taihu, Matrix4x4.Identity, p - new Vector3(0, 0.01f, 0), yaw, new Vector3(0.85f * size / MathF.Max(rock.Bounds.Size.Y, 0.01f)));
                break;
            case LabGarden.Kind.TallRock: Rocks.LabRock(P.stone, p, Rocks.Kind.Tall, size, yaw, ref r); break;
            case LabGarden.Kind.LowRock: Rocks.LabRock(P.stone, p, Rocks.Kind.Low, size, yaw, ref r); break;
            case LabGarden.Kind.Edge: Rocks.LabRock(P.stone, p, Rocks.Kind.Flat, size, yaw, ref r); break;
            case LabGarden.Kind.Bamboo: Trees.LabBamboo(P.paint, P.leaves, p, size, ref r); break;
            case LabGarden.Kind.Shrub:
                // PutAt tells whether it placed the kit plant; if not, a built shrub takes its
                // place.
                if (!Shrubs.PutAt(P, item.seed < 0.7f ? "Bush_Common_Flowers" : "Bush_Common", p, 1.1f * size, yaw)) Trees.LabShrub(P.leaves, p, size, ref r);
                break;
            case LabGarden.Kind.Flowers:
                if (!Shrubs.PutAt(P, item.seed < 0.5f ? "Flower_3_Group" : "Flower_4_Group", p, 2.2f * size, yaw)) Flowers(P, p, size, ref r);
                break;
            case LabGarden.Kind.Banana: Banana(P, p, size, yaw, ref r); break;
            case LabGarden.Kind.Plum: Trees.LabPlum(P.paint, P.leaves, p, size, ref r); break;
            case LabGarden.Kind.Wisteria: Wisteria(P, p, size, yaw, ref r); break;
            case LabGarden.Kind.Rail: GardenFences.Enclosure(P, p, item.q, item.fence, Colours.ToLinear(item.col), item.seed); break;
        }
    }

    static void Flowers(HouseParts P, Vector3 p, float size, ref Noise.Rng r)
    {
        for (var i = 0; i < 5; i++)
        {
            // Drawn into locals one by one, which fixes what each number decides; another order
            // would reshape all flowers.
            var x = r.Next();
            var y = r.Next();
            var z = r.Next();
            var roll = r.Next();
            // The spread follows size, but each petal stays 0.022 wide.
            P.leaves.Billboard(p + size * new Vector3(x - 0.5f, 0.4f * y + 0.3f, z - 0.5f), 0.022f, 0.022f, roll, Vector3.UnitY, Noise.Pick(Blooms, r.Next()), 0, 0);
        }
    }

    /// <summary>A stem and six broad leaves that arch over.</summary>
    static void Banana(HouseParts P, Vector3 p, float size, float yaw, ref Noise.Rng r)
    {
        P.paint.Add(Geo.CylClosed, Geo.Mat(p.X, p.Y + 0.32f * size, p.Z, 0.05f * size, 0.65f * size, 0.05f * size), bananaStem);
        for (var i = 0; i < 6; i++)
        {
            var a = r.Next();
            var b = r.Next();
            var colour = Geo.Vary(bananaLeaf, r.Next(), 0.06f);
            // Leaves stand 60 degrees apart, and a draw of 0.5 leaves a leaf exactly on its step.
            var turn = yaw + 60 * i + 18 * (a - 0.5f);
            Leaf(P.paint, p + new Vector3(0, 0.6f * size, 0), turn, 0.78f * size, 0.24f * size, 62 - 22 * b, colour);
        }
    }

    /// <summary>A long leaf that rises by degrees and hangs down at its end, folded along the middle.</summary>
    static void Leaf(GeoBuilder g, Vector3 from, float yaw, float length, float wide, float rise, Color colour)
    {
        // Six pieces need seven rib points, hence the loops to parts inclusive for ribs and
        // exclusive for faces.
        const int parts = 6;
        var (sin, cos) = MathF.SinCos(yaw * Maths.Radians);
        Vector3 away = new(sin, 0, cos), across = new(cos, 0, -sin);
        Span<Vector3> ribs = stackalloc Vector3[parts + 1];
        var at = from;
        for (var n = 0; n <= parts; n++)
        {
            ribs[n] = at;
            // The slope falls by 110 degrees over the length. With a rise of 62 the six pieces
            // slope by about 62, 44, 25, 7, -11 and -30 degrees, so the leaf climbs for four and
            // then hangs. The angle worked out at the last rib is not used.
            var (up, along) = MathF.SinCos((rise - 110f * n / parts) * Maths.Radians);
            at += length / parts * (along * away + up * Vector3.UnitY);
        }
        for (var n = 0; n < parts; n++)
            for (var side = -1; side <= 1; side += 2)
            {
                // Half gives about 37% of the half width at the foot and 19% at the tip. Its sine
                // stays above zero at both ends, as the fractional power needs.
                Vector3 a = ribs[n] + side * Half(n) * across, b = ribs[n + 1] + side * Half(n + 1) * across;
                var shade = colour * (side < 0 ? 0.86f : 1.04f);
                g.Face(ribs[n], ribs[n + 1], b, a, Vector3.UnitY, shade);
                // The same four corners with the normal turned down and a darker shade make the
                // underside.
                g.Face(ribs[n], ribs[n + 1], b, a, -Vector3.UnitY, shade * 0.8f);
            }

        // Narrow at both ends
        float Half(int n) => wide / 2 * MathF.Pow(MathF.Sin(MathF.PI * (0.06f + 0.92f * n / parts)), 0.6f);
    }

    /// <summary>A small frame of two posts from which flowers hang in bunches.</summary>
    static void Wisteria(HouseParts P, Vector3 p, float size, float yaw, ref Noise.Rng r)
    {
        // Size is the scale of T, so the timber below is measured in shares of size.
        var T = Matrix4x4.TRS(p, Rotation.Euler(0, yaw, 0), new Vector3(size));
        for (var side = -1; side <= 1; side += 2)
        {
            P.timber.Box(T, 0.35f * side, 0.45f, 0, 0.06f, 0.9f, 0.06f, wisteriaFrame);
            P.timber.Box(T, 0, 0.88f, 0.1f * side, 0.92f, 0.05f, 0.04f, wisteriaFrame);
        }
        for (var n = 0; n < 7; n++) P.timber.Box(T, 0.14f * (n - 3), 0.92f, 0, 0.03f, 0.03f, 0.34f, wisteriaFrame);
        for (var i = 0; i < 9; i++)
        {
            var a = r.Next();
            var b = r.Next();
            // Already a point of the world, so what is added to it below must be multiplied by
            // size by hand. Nine bunches run from -0.39 to 0.39 along the frame.
            var top = T.Point(new Vector3(0.78f * (i / 8f - 0.5f), 0.86f, 0.22f * (a - 0.5f)));
            for (var n = 0; n < 3; n++)
            {
                var roll = r.Next();
                P.leaves.Billboard(top + size * new Vector3(0.05f * (n - 1), 0.06f + 0.02f * n, 0.07f * (n - 1)), 0.16f * size, 0.12f * size, roll, Vector3.UnitY, wisteriaLeaf, 0, 0);
            }
            var hang = size * (0.22f * b + 0.2f);
            for (var k = 0; k < 5; k++)
            {
                var roll = r.Next();
                // Five blossoms hang at fifths of the length, narrowing from 0.11 to 0.054 of
                // size, with the three colours in turn.
                P.leaves.Billboard(top - new Vector3(0, hang * (k + 1) / 5, 0), size * (0.11f - 0.014f * k), 0.09f * size, roll, Vector3.UnitY, wisteriaFlowers[k % 3], 0, 0);
            }
        }
    }
}
