/*
 * Makes leaves, petals, bracts, spines and stem sheaths out of triangles. Lamina samples a Blade
 * on a net of points, writes the net once as upper and once as lower face into p.paint with
 * colours from Tone, and closes the rim if the sheet has thickness. For a poppy's leaf it then
 * calls Prickles, which sets copies of one shared spine on points of the same net. NodeSheath
 * works apart from these and adds its quads to a batch that the caller passes in.
 */
namespace Reedhaven;

// The sheets of which alpine plants are made
public static partial class SnowlandExtras
{
    /// <summary>Adds one sheet with an upper and a lower face. Leaves of poppies have prickles; petals and bracts are a little thick and move in the wind.</summary>
    public static void Lamina(HouseParts p, in Matrix4x4 f, Vector3 start, Vector3 finish, float width, float arch, float curl, Color top, Color back,
        HerbBlade kind, float wave, float turn)
    {
        var blade = new Blade(start, finish, width, arch, curl, kind, wave, turn);
        // Rows run from start to finish, columns across. The number of columns is odd, so that the
        // middle one lies at v = 0, where Prickles sets its middle row.
        var (rows, cols) = kind switch { HerbBlade.BasalPoppy => (13, 7), HerbBlade.BasalRheum => (9, 13), HerbBlade.Petal => (8, 9), _ => (9, 9) };
        // Thickness follows the width up to a cap: a petal 0.02 wide gets 0.00096, one 0.03 wide
        // stops at 0.0011. Leaves get 0 and therefore no rim.
        var thick = kind switch { HerbBlade.Petal => MathF.Min(0.048f * width, 0.0011f), HerbBlade.Bract => MathF.Min(0.048f * width, 0.0021f), _ => 0 };

        Span<Vector3> net = stackalloc Vector3[rows * cols], normals = stackalloc Vector3[rows * cols];
        for (var k = 0; k < net.Length; k++) net[k] = blade.Point(U(k), V(k));
        for (var k = 0; k < net.Length; k++)
        {
            var (i, j) = (k / cols, k % cols);
            // The difference between the neighbours on both sides; on the border of the net the
            // point itself takes the place of the missing one.
            var along = Maths.Normalise(net[Math.Min(i + 1, rows - 1) * cols + j] - net[(Math.Max(i, 1) - 1) * cols + j]);
            var across = Maths.Normalise(net[i * cols + Math.Min(j + 1, cols - 1)] - net[i * cols + Math.Max(j, 1) - 1]);
            var n = Vector3.Cross(along, across);
            // Where the net shrinks to a point the cross product vanishes and could not be
            // normalised, so the blade's own direction serves.
            normals[k] = n.Length() > 1e-7f ? Vector3.Normalize(n) : blade.Up;
        }

        var g = p.paint;
        // Noted before anything is added: Edge counts corners from sheet, and the turning at the
        // end begins at triangles.
        var (sheet, triangles) = (g.Count, g.idx.Count);
        for (var side = 0; side < 2; side++)
        {
            var first = g.Count;
            for (var k = 0; k < net.Length; k++)
            {
                var (u, v, n) = (U(k), V(k), normals[k]);
                var face = side == 0 ? top : back;
                // The upper face takes on some of the back's colour across its width, from none at
                // v = -1 to 18 percent at v = 1. On the lower face both colours are the same and
                // nothing changes.
                var colour = Tone(kind, blade.Sweep, face + (back - face) * (0.09f * (v + 1)), u, v, side == 0);
                // The lower face is set back along the normal, by the full thickness at the base
                // and 55 percent of it at the tip.
                var at = side == 0 ? net[k] : net[k] - n * (thick * (1 - 0.45f * u));
                g.Corner(f.Point(at), Maths.Normalise(f.Vector(side == 0 ? n : -n)), colour, new Vector2(u, (v + 1) / 2), Flutter(u, v));
            }
            for (var i = 0; i + 1 < rows; i++)
                for (var j = 1; j < cols; j++)
                {
                    int a = first + i * cols + j - 1, b = a + cols, c = b + 1, e = a + 1;
                    // The lower face takes the same corners in the opposite order, so that it
                    // faces the other way.
                    if (side == 0) g.idx.AddRange([a, b, c, a, c, e]);
                    else g.idx.AddRange([a, c, b, a, e, c]);
                }
        }

        if (thick > 0)
        {
            // The edges run round the sheet in one direction: along column 0 to the tip, across
            // the last row, back along the last column and across row 0. That keeps the whole rim
            // facing outwards.
            for (var i = 1; i < rows; i++)
            {
                Edge(cols * (i - 1), cols * i);
                Edge((i + 1) * cols - 1, i * cols - 1);
            }
            for (int j = 1, last = cols * (rows - 1); j < cols; j++)
            {
                Edge(j, j - 1);
                Edge(last + j - 1, last + j);
            }
        }
        // A mirroring frame reverses the winding of the triangles. This comes before Prickles, so
        // that only the sheet's own are turned.
        if (f.Determinant3() < 0) Mesh.TurnOver(g.idx.Span[triangles..]);
        if (kind == HerbBlade.BasalPoppy) Prickles(g, f, blade, width, net, rows, cols);

        // The inner division is meant to be whole, as it gives the row. With 9 rows and 9 columns,
        // k = 20 is row 2 and column 2, so u = 0.25 and v = -0.5.
        float U(int k) => (float)(k / cols) / (rows - 1);
        float V(int k) => 2f * (k % cols) / (cols - 1) - 1;

        // How easily a place moves, and the code by which petals and bracts are known
        Vector2 Flutter(float u, float v) => kind switch
        {
            HerbBlade.Petal => new Vector2(0.35f * (1 - 0.18f * Blade.Rib(v)) * (0.18f + 0.82f * u), -97),
            HerbBlade.Bract => new Vector2(0.47f * (1 - 0.18f * Blade.Rib(v)) * (0.18f + 0.82f * u), -98),
            _ => default,
        };

        // Joins an edge of the upper face with the same edge of the lower one
        void Edge(int a, int b)
        {
            // The lower face was written straight after the upper one, so the matching corner lies
            // a whole net further on. The rim reuses both and adds no corners.
            var below = rows * cols;
            g.idx.AddRange([sheet + b, sheet + a, sheet + a + below, sheet + b, sheet + a + below, sheet + b + below]);
        }
    }

    /// <summary>Paints veins, edges and blushes over the colour of a face.</summary>
    static Color Tone(HerbBlade kind, float sweep, Color c, float u, float v, bool upper)
    {
        // belly is 0 at base and tip and 1 half way, so what it scales fades out at both ends.
        var (belly, aside) = (MathF.Sin(MathF.PI * u), MathF.Abs(v));
        switch (kind)
        {
            case HerbBlade.BasalRheum:
                return Geo.Mix(c, upper ? FoliageRib : FoliageBack, Blade.Rib(v) * belly * (0.19f - 0.09f * u));
            case HerbBlade.BasalPoppy:
                var middle = MathF.Exp(-25 * v * v) * (0.84f - 0.47f * u);
                var vein = MathF.Pow(MathF.Max(0, Blade.Ripple(u, v)), 4);
                // The factor 1 - middle gives the side veins only what the midrib leaves, so that
                // both together do not overshoot the rib's colour.
                return Geo.Mix(Geo.Mix(c, FoliageRib, middle + belly * 0.43f * vein * (1 - middle)), HullGold, 0.2f * aside * u * u);
            case HerbBlade.Petal:
                var streak = MathF.Cos(u + sweep + 5.1f * v);
                return Geo.Mix(Geo.Mix(c, CorollaBase, 0.45f * (1 - u) * (1 - u)), CorollaEdge, u * u * (0.23f * streak * streak + 0.25f));
            default:
                var s = Noise.Smooth(Maths.Clamp01(u / 0.42f));
                // The shade at the base is strongest at the middle line, 0.55, and is gone at 42
                // percent of the length.
                c = Geo.Mix(c, SheathShade, (1 - s) * (1 - 0.28f * aside) * 0.55f);
                c = Geo.Mix(c, SheathPink, 0.43f * u * aside + 0.16f * MathF.Max(0, 2 * (u - 0.64f)));
                c = Geo.Mix(c, SheathShade, 0.26f * MathF.Exp(-16 * v * v) * belly);
                return upper ? c : Geo.Mix(c, SheathLining, 0.28f * belly);
        }
    }

    /// <summary>Spines along both edges and the middle of a poppy's leaf.</summary>
    static void Prickles(GeoBuilder g, in Matrix4x4 f, in Blade blade, float width, ReadOnlySpan<Vector3> net, int rows, int cols)
    {
        // With 13 rows this gives spines at rows 3, 5, 7, 9 and 11 of either edge; the loop below
        // adds rows 3, 6 and 9 of the middle.
        for (var s = -1; s <= 1; s += 2)
            for (var i = 3; i < rows - 1; i += 2)
            {
                var way = 0.69f * s * blade.Across + 0.39f * blade.Radial + new Vector3(0, 0.2f + 0.09f * (i % 3), 0);
                HerbPrickle(g, f, net[i * cols + (s < 0 ? 0 : cols - 1)], 0.36f * width * way, 0.044f * width, YoungBristle);
            }
        for (var i = 3; i < rows - 2; i += 3)
            HerbPrickle(g, f, net[i * cols + cols / 2], 0.31f * width * (0.67f * blade.Radial + 0.62f * Vector3.UnitY), 0.035f * width, GoldBristle);
    }

    /// <summary>
    /// Built at first use and shared by all plants.
    /// </summary>
    static Mesh? barb, alpineGrain;

    /// <summary>One thin spine.</summary>
    /// <param name="delta">From its root to its tip.</param>
    public static void HerbPrickle(GeoBuilder g, in Matrix4x4 f, Vector3 root, Vector3 delta, float radius, Color c) =>
        g.Add(HerbBarb(), f * Matrix4x4.TRS(root, Rotation.FromTo(Vector3.UnitY, Maths.Normalise(delta)), new Vector3(radius, delta.Length(), radius)), c);

    public static Mesh HerbBarb()
    {
        if (barb.Alive()) return barb;
        var spine = new TriList();
        for (var n = 0; n < 3; n++)
        {
            Vector3 a = Geo.Around(n * MathF.Tau / 3), b = Geo.Around((n + 1) * MathF.Tau / 3);
            // A spine of height 1 with three sides and no base, its tip a little off the axis.
            // HerbPrickle stretches it to length and radius.
            spine.Tri(a, b, new Vector3(0.1f, 1, 0), a + b);
        }
        return barb = Mesh.Make("snow.herb.prickle", spine.pos.Span, spine.Normals(), [], spine.idx.Span);
    }

    /// <summary>A small bead: the heart of a flower, an ovary, an anther.</summary>
    static Mesh AlpineGrain => alpineGrain.Alive() ? alpineGrain
        : alpineGrain = Houses.Lathe("Anther and tepal", [new(0, 0), new(0.9f, 0.2f), new(0.72f, 0.75f), new(0, 1)], 5, omitPoleDegenerates: true);

    /// <summary>A papery sheath around a stem, open along a slit.</summary>
    public static void NodeSheath(StoreFaces batch, Vector3 node, float orientation, float stemR, float height, Color wax)
    {
        const int Segments = 11;
        var faces = batch.faces;
        for (var i = 0; i < Segments; i++)
        {
            // The direction from the stem to the middle of this strip, laid level; it tells the
            // quads which side is out.
            var out_ = (Skin(i, 0, 0) + Skin(i + 1, 0, 0)) / 2 - node;
            out_.Y = 0;
            faces.Quad(Skin(i, 0, 0), Skin(i + 1, 0, 0), Skin(i + 1, 1, 0), Skin(i, 1, 0), out_);
            // The tint must come before the other quads, so that only the outer skin is waxen and
            // the rest gets the lining's colour.
            batch.Tint(wax);
            faces.Quad(Skin(i, 0, 1), Skin(i, 1, 1), Skin(i + 1, 1, 1), Skin(i + 1, 0, 1), -out_);
            faces.Quad(Skin(i, 1, 0), Skin(i + 1, 1, 0), Skin(i + 1, 1, 1), Skin(i, 1, 1), Vector3.UnitY);
            faces.Quad(Skin(i, 0, 0), Skin(i, 0, 1), Skin(i + 1, 0, 1), Skin(i + 1, 0, 0), -Vector3.UnitY);
            // Both edges of the slit
            if (i == 0) faces.Quad(Skin(0, 0, 0), Skin(0, 1, 0), Skin(0, 1, 1), Skin(0, 0, 1), new Vector3(-out_.Z, 0, out_.X));
            // The 11 here is Segments written out and must change with it.
            if (i == Segments - 1) faces.Quad(Skin(11, 0, 0), Skin(11, 0, 1), Skin(11, 1, 1), Skin(11, 1, 0), new Vector3(out_.Z, 0, -out_.X));
            batch.Tint(SheathLining);
        }

        Vector3 Skin(int k, int t, int inner)
        {
            // 0 at both edges of the slit and near 1 opposite. The sine of a rounded pi can fall
            // just below 0, and a broken power of that would be NaN, hence the Max.
            var g = MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * k / Segments)), 1.65f);
            // The sheath covers 6.02 of the 6.28 of a full turn. The offset of 0.13 is half of the
            // gap, so the slit is centred on orientation.
            var (sin, cos) = MathF.SinCos(6.023186f * k / Segments + orientation + 0.13f);
            var r = stemR + 0.0018f + 0.007f * t + 0.004f * t * g - 0.0016f * inner;
            // The foot lies 0.01 below the node all round. The top rises from a fifth of height at
            // the slit to almost the whole of it opposite.
            return node + new Vector3(sin * r, ((0.8f * g + 0.2f) * height + 0.01f) * t - 0.01f, cos * r);
        }
    }
}
