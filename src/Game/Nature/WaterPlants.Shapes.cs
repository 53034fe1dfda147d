/*
 * Models water plants around a point p by adding simple parts to the builder g. Lotus, Lily,
 * Duckweed and Reeds choose number, place and colour from the stream r, then call small makers:
 * Stalk, Disc and Petal place ready shapes, Leaf shapes a Fan, which appends the vertices itself,
 * and Blade keeps one shared mesh. Given an ink builder, Lotus puts picture cards there in place
 * of modelled leaves and flowers, while the leaf stalks still go into g.
 */
namespace Reedhaven;

// The plants themselves. Each draws from the stream of its cell, in a fixed order.
public static partial class WaterPlants
{
    static readonly Color LotusLeaf = Geo.Hex("#3b6430"), LotusLeafLight = Geo.Hex("#5a8442"), LotusStem = Geo.Hex("#5d7a3a");
    static readonly Color LotusPink = Geo.Hex("#f2a0bc"), LotusWhite = Geo.Hex("#fbe9ef"), Pod = Geo.Hex("#a7b45a");
    static readonly Color LilyPad = Geo.Hex("#34582c"), LilyPadRed = Geo.Hex("#6b5a3a"), LilyHeart = Geo.Hex("#f0c040");
    static readonly Color ReedLeaf = Geo.Hex("#6b8a3c"), ReedLeafDry = Geo.Hex("#9a9a52"), CattailHead = Geo.Hex("#5e3b24");
    static readonly Color Duck = Geo.Hex("#7fae3e"), DuckLight = Geo.Hex("#a3c75a");
    /// <summary>
    /// Lily and Reeds choose an entry by a formula that yields 0 to 2, so both this list and Irises
    /// must keep at least three.
    /// </summary>
    static readonly Color[] LilyFlowers = [Geo.Hex("#fbf7ef"), Geo.Hex("#f4b8cc"), Geo.Hex("#f2dc6c")];
    static readonly Color[] Irises = [Geo.Hex("#6a58b8"), Geo.Hex("#7d6ad0"), Geo.Hex("#e7c241")];

    /// <summary>Leaves on the water and above it, and now and then a flower.</summary>
    static void Lotus(GeoBuilder g, GeoBuilder? ink, Vector3 p, ref Noise.Rng r)
    {
        // The count is drawn once, as the loop starts, and then runs down: one to three leaves.
        for (var n = 1 + (int)(3 * r.Next()); n > 0; n--)
        {
            var x = p.X + (r.Next() - 0.5f) * 0.15f;
            var z = p.Z + (r.Next() - 0.5f) * 0.15f;
            var floats = r.Next() < 0.35f;
            var height = floats ? 0.006f : 0.04f + 0.16f * r.Next();
            var radius = 0.05f + 0.05f * r.Next();
            var foot = new Vector3(x, p.Y, z);
            if (!floats)
            {
                var leanX = (r.Next() - 0.5f) * 10;
                var leanZ = (r.Next() - 0.5f) * 10;
                // The leaf is set straight above the foot, not at the stalk's end. A lean of 5
                // degrees in x or z moves that end by less than 0.02 at the greatest height, 0.2,
                // while the smallest leaf has a radius of 0.05, so the two still meet.
                Stalk(g, foot, Rotation.Euler(leanX, 0, leanZ), 0.004f, height, LotusStem);
            }
            if (ink is not null)
            {
                // This way takes six draws per leaf and the modelled way below takes four, so one
                // stream gives different later leaves with and without ink.
                var cell = InkLeaf(floats, ref r);
                InkCard(ink, cell, foot + new Vector3(0, height + 0.004f, 0), 2.6f * radius, ref r);
                continue;
            }
            var yaw = 6 * r.Next();
            var light = 0.5f * r.Next();
            var colour = Geo.Vary(Geo.Mix(LotusLeaf, LotusLeafLight, light), r.Next(), 0.1f);
            var (cup, wave) = floats ? (0.004f, 0.002f) : (0.02f, 0.008f);
            Leaf(g, foot + new Vector3(0, height, 0), radius, cup, wave, 0, yaw, colour, LotusLeafLight, ref r);
        }
        if (r.Next() >= 0.45f) return;
        var dx = r.Next();
        var dz = r.Next();
        var length = 0.17f + 0.1f * r.Next();
        var root = new Vector3(p.X + (dx - 0.5f) * 0.1f, p.Y, p.Z + (dz - 0.5f) * 0.1f);
        if (ink is not null)
        {
            InkFlower(ink, root, length, ref r);
            return;
        }
        Stalk(g, root, Quaternion.Identity, 0.004f, length, LotusStem);
        LotusFlower(g, root + new Vector3(0, length, 0), ref r);
    }

    static void LotusFlower(GeoBuilder g, Vector3 top, ref Noise.Rng r)
    {
        // A quarter of the flowers are a bare pod and return before any petal is drawn.
        if (r.Next() < 0.25f)
        {
            Disc(g, top + new Vector3(0, 0.01f, 0), 0.018f, 0.02f, Pod);
            return;
        }
        var open = r.Next() < 0.6f;
        Petals(6, 0.035f, open ? 45 : 15, ref r);
        Petals(5, 0.03f, open ? 22 : 8, ref r);
        Disc(g, top + new Vector3(0, 0.012f, 0), 0.009f, 0.008f, Pod);

        // The stream is a parameter of its own because a local function cannot capture a ref
        // parameter.
        void Petals(int n, float length, float tilt, ref Noise.Rng r)
        {
            for (var k = 0; k < n; k++)
            {
                // The right-hand tilt acts first and leans the petal from upright towards x; the
                // turn about y then spreads the petals. Six of them stand 60 degrees apart, each
                // up to 20 further on.
                var turn = Rotation.Euler(0, 360f * k / n + 20 * r.Next(), 0) * Rotation.Euler(0, 0, -tilt);
                var colour = Geo.Mix(LotusWhite, LotusPink, 0.5f + 0.5f * r.Next());
                Petal(g, top, turn, new Vector3(0.004f, length, 0.022f), new Vector3(0.004f, length / 2, 0), colour);
            }
        }
    }

    /// <summary>Pads with a slit, and now and then a flower between them.</summary>
    static void Lily(GeoBuilder g, Vector3 p, ref Noise.Rng r)
    {
        for (var n = 2 + (int)(4 * r.Next()); n > 0; n--)
        {
            var x = p.X + (r.Next() - 0.5f) * 0.2f;
            var z = p.Z + (r.Next() - 0.5f) * 0.2f;
            var radius = 0.025f + 0.025f * r.Next();
            var yaw = 6 * r.Next();
            var red = 0.4f * r.Next();
            var colour = Geo.Vary(Geo.Mix(LilyPad, LilyPadRed, red), r.Next(), 0.12f);
            // The notch of 0.5 radians leaves a slit of about 29 degrees, and with no cup the pad
            // lies flat but for a slight ripple.
            Leaf(g, new Vector3(x, p.Y + 0.003f, z), radius, 0, 0.0008f, 0.5f, yaw, colour, LilyPad, ref r);
        }
        if (r.Next() >= 0.4f) return;
        var dx = r.Next();
        var dz = r.Next();
        var flower = LilyFlowers[(int)(3 * r.Next()) % 3];
        var heart = new Vector3(p.X + (dx - 0.5f) * 0.1f, p.Y + 0.008f, p.Z + (dz - 0.5f) * 0.1f);
        for (var k = 0; k < 8; k++)
        {
            var turn = Rotation.Euler(0, 45 * k + 10 * r.Next(), 0) * Rotation.Euler(0, 0, -60);
            Petal(g, heart, turn, new Vector3(0.003f, 0.018f, 0.008f), new Vector3(0, 0.009f, 0), flower);
        }
        Disc(g, heart + new Vector3(0, 0.004f, 0), 0.005f, 0.004f, LilyHeart);
    }

    static void Duckweed(GeoBuilder g, Vector3 p, ref Noise.Rng r)
    {
        for (var n = 30 + (int)(25 * r.Next()); n > 0; n--)
        {
            var around = MathF.Tau * r.Next();
            // The square root spreads the plants evenly over the disc, where a plain draw would
            // crowd the middle. A draw of 0.25 gives 0.08, half the radius, and the quarter of
            // draws below it fill the quarter of the area inside.
            var away = 0.16f * MathF.Sqrt(r.Next());
            var size = 0.012f + 0.01f * r.Next();
            var colour = Geo.Mix(Duck, DuckLight, r.Next());
            var (sin, cos) = MathF.SinCos(around);
            // Six pieces make a hexagon. At 0.002 above p it lies below lily pads at 0.003 and
            // floating lotus leaves at 0.006, so overlapping plants do not share a plane.
            Fan(g, new Vector3(p.X + cos * away, p.Y + 0.002f, p.Z + sin * away), 6, colour, colour, a => (size * MathF.Cos(a), 0, size * MathF.Sin(a)), 0, MathF.Tau);
        }
    }

    /// <summary>Irises with their flowers, or reeds with cattails.</summary>
    static void Reeds(GeoBuilder g, Vector3 p, ref Noise.Rng r)
    {
        var irises = r.Next() < 0.4f;
        var many = r.Next();
        // Both kinds use the same draw: 0.5 gives 8 iris blades or 12 reed blades.
        var blades = irises ? 6 + (int)(4 * many) : 9 + (int)(6 * many);
        for (; blades > 0; blades--)
        {
            var length = irises ? 0.07f + 0.05f * r.Next() : 0.12f + 0.09f * r.Next();
            var root = Root(0.07f, ref r);
            var x = (r.Next() - 0.5f) * 30;
            var yaw = 360 * r.Next();
            var turn = Rotation.Euler(x, yaw, (r.Next() - 0.5f) * 30);
            var dry = 0.4f * r.Next();
            var colour = Geo.Vary(Geo.Mix(ReedLeaf, ReedLeafDry, dry), r.Next(), 0.08f);
            // The mesh is flat with width and height 1, so the x and y scales are the blade's real
            // width and length, and z changes nothing.
            g.Add(Blade, Matrix4x4.TRS(root, turn, new Vector3(irises ? 0.007f : 0.005f, length, 1)), colour);
        }
        if (irises) Flowers(ref r);
        else Cattails(ref r);

        Vector3 Root(float spread, ref Noise.Rng r)
        {
            var x = p.X + (r.Next() - 0.5f) * spread;
            return new Vector3(x, p.Y, p.Z + (r.Next() - 0.5f) * spread);
        }

        void Flowers(ref Noise.Rng r)
        {
            // Drawn once, so the flowers of one clump share a colour.
            var colour = Irises[(int)(r.Next() * 3) % 3];
            for (var n = 1 + (int)(2 * r.Next()); n > 0; n--)
            {
                var x = p.X + (r.Next() - 0.5f) * 0.05f;
                var y = p.Y + 0.09f + 0.03f * r.Next();
                var tip = new Vector3(x, y, p.Z + (r.Next() - 0.5f) * 0.05f);
                g.Add(Geo.Cyl, Matrix4x4.TRS((p + tip) / 2, Quaternion.Identity, new Vector3(0.002f, tip.Y - p.Y, 0.002f)), ReedLeaf);
                for (var k = 0; k < 3; k++)
                {
                    var turn = Rotation.Euler(0, 120 * k + 15 * r.Next(), 0) * Rotation.Euler(0, 0, -70);
                    Petal(g, tip, turn, new Vector3(0.003f, 0.016f, 0.009f), new Vector3(0, 0.007f, 0), colour);
                }
            }
        }

        void Cattails(ref Noise.Rng r)
        {
            for (var n = 2 + (int)(3 * r.Next()); n > 0; n--)
            {
                var height = 0.17f + 0.07f * r.Next();
                var root = Root(0.05f, ref r);
                var x = (r.Next() - 0.5f) * 10;
                var turn = Rotation.Euler(x, 0, (r.Next() - 0.5f) * 10);
                Stalk(g, root, turn, 0.0025f, height, ReedLeaf);
                // The offset is turned with the stalk, so the head leans along with it. Its middle
                // is 0.02 below the stalk's end and half its height is 0.014, which leaves 0.006
                // of stalk showing above.
                g.Add(Geo.Cyl10Closed, Matrix4x4.TRS(root + Vector3.Transform(new Vector3(0, height - 0.02f, 0), turn), turn, new Vector3(0.008f, 0.028f, 0.008f)), CattailHead);
            }
        }
    }

    /// <summary>
    /// The cylinder is placed by its middle, so half the height is turned along with it; that keeps
    /// the foot fixed at any lean.
    /// </summary>
    static void Stalk(GeoBuilder g, Vector3 foot, Quaternion turn, float radius, float height, Color colour) =>
        g.Add(Geo.Cyl, Matrix4x4.TRS(foot + Vector3.Transform(new Vector3(0, height / 2, 0), turn), turn, new Vector3(radius, height, radius)), colour);

    static void Disc(GeoBuilder g, Vector3 middle, float radius, float height, Color colour) =>
        g.Add(Geo.Cyl10Closed, Matrix4x4.TRS(middle, Quaternion.Identity, new Vector3(radius, height, radius)), colour);

    /// <summary>
    /// The offset to the box's middle is given in the petal's own axes. Half the length there
    /// hinges the petal at its end: a lily petal 0.018 long uses 0.009.
    /// </summary>
    static void Petal(GeoBuilder g, Vector3 at, Quaternion turn, Vector3 size, Vector3 middle, Color colour) =>
        g.Box(Matrix4x4.TRS(at + Vector3.Transform(middle, turn), turn, size), colour);

    /// <summary>A round leaf, its rim lifted and rippled; a notch leaves a wedge of so many radians open.</summary>
    static void Leaf(GeoBuilder g, Vector3 c, float R, float cup, float wave, float notch, float yaw, Color col, Color centre, ref Noise.Rng r)
    {
        var phase = 6 * r.Next();
        // Five ripples, a whole number, let the last rim point meet the first without a step when
        // there is no notch. The notch is taken half from each end: 0.5 at yaw 0 sweeps from 0.25
        // to 6.03.
        Fan(g, c, 14, centre, col, a => (R * MathF.Cos(a), cup + wave * MathF.Sin(5 * a + phase), R * MathF.Sin(a)), yaw + notch / 2, MathF.Tau - notch);
    }

    /// <summary>Triangles about a point that share their corners.</summary>
    static void Fan(GeoBuilder g, Vector3 c, int pieces, Color centre, Color rim, Func<float, (float X, float Y, float Z)> at, float from, float turn)
    {
        // Read before anything is appended: this becomes the index of the centre, from which the
        // triangles count.
        var first = g.Count;
        // A centre and pieces + 1 rim points, so 14 pieces take 16 vertices. On a full circle the
        // last rim point is still a vertex of its own, lying on the first.
        var count = pieces + 2;
        var pos = g.pos.Append(count);
        pos[0] = c;
        for (var k = 0; k <= pieces; k++)
        {
            var (x, y, z) = at(from + turn * k / pieces);
            pos[k + 1] = c + new Vector3(x, y, z);
        }
        // The lists for normals, colours and the rest must grow by the same count as the
        // positions, or later vertices would read another's values.
        g.nor.Append(count).Fill(Vector3.UnitY);
        g.col.Append(count).Fill(rim);
        g.col[first] = centre;
        g.uv.Append(count).Clear();
        g.aux.Append(count).Clear();
        g.bb.Append(count).Clear();
        // The later rim point is named before the earlier one, so the triangle faces up, as its
        // normals do.
        for (var k = 1; k <= pieces; k++) g.idx.AddRange([first, first + k + 1, first + k]);
    }

    /// <summary>
    /// Kept between calls; Blade makes a new one when Alive no longer holds for it.
    /// </summary>
    static Mesh? blade;

    /// <summary>A pointed leaf of height 1 and width 1, standing on the origin, seen from both sides.</summary>
    static Mesh Blade => blade.Alive() ? blade : blade = MakeBlade();

    static Mesh MakeBlade()
    {
        Vector3[] outline = [new(-0.4f, 0, 0), new(0.4f, 0, 0), new(0.5f, 0.5f, 0), new(0, 1, 0), new(-0.5f, 0.5f, 0)];
        int[] faces = [0, 1, 2, 0, 2, 4, 4, 2, 3];
        var up = Maths.Normalise(new Vector3(0, 1, 0.6f));
        // A vertex has one normal, so the five points are stored twice: 0 to 4 face back along z
        // and 5 to 9 forward. Both normals lean mostly upwards, so the two sides are lit much
        // alike from above.
        Vector3[] normals = [.. Enumerable.Repeat(up with { Z = -up.Z }, 5), .. Enumerable.Repeat(up, 5)];
        // The first copy swaps two corners to face the other way, the second adds 5 to reach its
        // own points: 0, 1, 2 becomes 0, 2, 1 and 5, 6, 7.
        int[] both = [.. faces.Chunk(3).SelectMany(f => (int[])[f[0], f[2], f[1], f[0] + 5, f[1] + 5, f[2] + 5])];
        return Mesh.Make("Blade", [.. outline, .. outline], normals, [], both);
    }
}
