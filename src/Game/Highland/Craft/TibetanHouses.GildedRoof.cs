/*
 * Builds a hipped roof from two grids of points, the sheet and its soffit, in which row 0 is the
 * eaves and the last row the ridge, and each row runs once round the four sides. Ring fills both
 * grids first, since the panels, edge, ribs, hips and corner hooks all read their places from
 * them. Strip turns one column into a panel, FoldedGold lays ribs on larger roofs, and LotusVase
 * crowns the ridge or point. The largest grids are kept per thread and overwritten by the next
 * such roof, so nothing may hold on to them after the call.
 */
namespace Reedhaven;

// The gilt roofs that crown temples, gates and lanterns
static partial class TibetanHouses
{
    /// <summary>Rings of the sheet from the eaves to the ridge, and points on each side of one.</summary>
    const int Rings = 10, HalfRings = 5, FewRings = 3, Side = 11, Around = 4 * Side;

    /// <summary>The sheet and its soffit, made anew by each roof.</summary>
    [ThreadStatic] static Vector3[,]? roofTops, roofUnders;

    /// <summary>A hipped roof of folded gold, its corners swept up and out, over a dark soffit.</summary>
    /// <param name="baseCentre">The middle of the eaves.</param>
    /// <param name="squareSpire">It rises to a point instead of a ridge.</param>
    public static void AddTibetanGildedRoof(HouseParts P, in Matrix4x4 F, Vector3 baseCentre, float width, float depth, float height, bool squareSpire)
    {
        // The middle of the eaves becomes the origin, which lets a point's own x and z serve as
        // its outward direction below.
        var R = F * Matrix4x4.Translate(baseCentre);
        float least = MathF.Min(width, depth), over = 0.115f * least, w = width - 2 * over, d = depth - 2 * over, lift = 0.19f * least;
        // Half the ridge's length, along x. Width 2 and depth 1 give w = 1.77 and d = 0.77, so
        // 0.608; a roof deeper than wide can fall to the least, 0.03.
        var ridge = squareSpire ? 0.015f : MathF.Max(0.03f, w / 2 - 0.36f * d);
        // Those of lamps and small shrines are as fine as they are small
        var small = least <= 0.36f;
        var fine = MathF.Min(1, 2 * least);
        var rings = small ? FewRings : least <= 0.8f ? HalfRings : Rings;
        // Only the full size is reused. Old values do no harm, because Ring writes every point
        // before one is read.
        var top = rings < Rings ? new Vector3[rings, Around] : roofTops ??= new Vector3[Rings, Around];
        var under = rings < Rings ? new Vector3[rings, Around] : roofUnders ??= new Vector3[Rings, Around];
        for (var r = 0; r < rings; r++)
        {
            Ring(top, r, 0);
            Ring(under, r, -0.032f);
        }

        // Sheet, soffit and the edge between them
        TriList light = new(), dark = new(), soffit = new(), edge = new();
        for (var j = 0; j < Around; j++)
        {
            var next = (j + 1) % Around;
            // Around is even, so light and dark panels still alternate where the last meets the
            // first.
            Strip(j % 2 == 0 ? light : dark, top, j, 1);
            Strip(soffit, under, j, -1);
            // The sum of two neighbouring eaves points, laid flat, points away from the middle and
            // tells the quad which way to face.
            edge.Quad(top[0, j], top[0, next], under[0, next], under[0, j], (top[0, j] + top[0, next]) with { Y = 0 });
        }
        P.roofField.AddTris(light, R, Gold);
        P.roofField.AddTris(dark, R, Geo.Mix(Gold, BronzeDark, 0.08f));
        P.timber.AddTris(soffit, R, TimberDark);
        P.roof.AddTris(edge, R, BronzeDark);
        if (!small) FoldedGold(P, R, top, Maths.Clamp(least, 0.42f, 1.2f));

        // Hips that end in hooked corners, each with a bell
        for (var corner = 0; corner < Around; corner += Side)
        {
            for (var r = 0; r < rings - 1; r++)
            {
                Vector3 up = new(0, 0.015f * fine, 0), a = top[r, corner], b = top[r + 1, corner];
                // Pieces no longer than 0.001 are left out, as Rib needs a direction between its
                // ends.
                if ((b - a).LengthSquared() > 1e-6f) Rib(R, a + up, b + up, 0.017f, 0.008f);
            }
            var tip = top[0, corner];
            var outwards = Maths.Normalise(tip with { Y = 0 });
            // The first piece rises 0.024 over 0.025 outwards, the second 0.044 over 0.017, so the
            // corner curls up more steeply towards its end.
            Vector3 bend = tip + fine * (0.025f * outwards + new Vector3(0, 0.024f, 0)), hook = tip + fine * (0.042f * outwards + new Vector3(0, 0.068f, 0));
            Rib(R, tip, bend, 0.015f, 0.006f);
            Rib(R, bend, hook, 0.01f, 0.004f);
            P.roof.Add(Geo.Cyl10, R * Geo.Mat(tip.X, tip.Y - 0.036f * fine, tip.Z, 0.013f * fine, 0.022f * fine, 0.013f * fine), Brass);
            if (least > 0.85f)
            {
                // Rows 1 and 2 exist here: a least side above 0.85 has all ten rings.
                Vector3 below = top[1, corner], above = top[2, corner];
                RidgeLion(P, R, Vector3.Lerp(below, above, 0.35f) + new Vector3(0, 0.029f, 0), below - above, 1.12f);
            }
        }

        // Crown
        if (squareSpire && small) P.roof.Add(TreasureVaseMesh, R * Geo.Mat(0, height, 0, 0.05f * fine, 0.15f * fine, 0.05f * fine), GoldBright);
        else if (squareSpire) LotusVase(P, R, new(0, height + 0.006f, 0), 0.92f);
        else
        {
            // Ridge is half a length, hence the doubling; the extra 0.06 lets the beam stand out
            // 0.03 beyond each end.
            P.roof.Box(R * Geo.Mat(0, height + 0.018f, 0, 2 * ridge + 0.06f, 0.032f, 0.052f), BronzeDark);
            P.roof.Add(Geo.Cyl10, R * Geo.Mat(0, height + 0.04f, 0, 0.024f, 2 * ridge + 0.09f, 0.024f, 0, 0, MathF.PI / 2), BronzeDark);
            for (var s = -1; s <= 1; s += 2) LotusVase(P, R, new(s * (ridge + 0.012f), height + 0.042f, 0), 0.52f);
            LotusVase(P, R, new(0, height + 0.048f, 0), 0.95f);
        }

        // Brackets under the eaves, front and back
        if (small) return;
        // At least three, so the division by brackets - 1 below is never by zero. A width of 1
        // gives 6, spaced 0.16 apart from -0.4 to 0.4.
        var brackets = Maths.Clamp(Maths.Round(width / 0.17f), 3, 10);
        for (var i = 0; i < brackets; i++)
            for (var s = -1; s <= 1; s += 2)
            {
                float x = 0.8f * width * i / (brackets - 1) - 0.4f * width, z = 0.4f * depth;
                P.timber.Box(R * Geo.Mat(x, -0.026f, z * s, 0.026f, 0.024f, 0.044f), TimberDark);
                P.timber.Box(R * Geo.Mat(x, -0.01f, (z + 0.01f) * s, 0.038f, 0.014f, 0.054f), TimberRed);
            }

        void Ring(Vector3[,] grid, int r, float dy)
        {
            // t runs from 0 at the eaves to 1 at the ridge. The sweep of the corners fades with
            // open, a quarter of it being left halfway, so the ridge stays level.
            float t = r / (rings - 1f), open = (1 - t) * (1 - t);
            // The power keeps the roof shallow at the eaves and steep above: halfway in, it has
            // reached only 0.225 of its height. At t = 1 hz is 0, and the ring closes to a line
            // along x.
            float hx = (1 - t) * (w / 2 + over) + ridge * t, hz = (1 - t) * (d / 2 + over), y = height * MathF.Pow(t, 2.15f) + dy;
            ReadOnlySpan<Vector2> corners = [new(hx, hz), new(-hx, hz), new(-hx, -hz), new(hx, -hz)];
            for (var j = 0; j < Around; j++)
            {
                // u stops at 10/11, since the corner that ends a side is the first point of the
                // next one.
                var u = j % Side / (float)Side;
                // This is 1 at a corner, 0.55 one point further on and almost 0 in the middle, so
                // only the ends of a side are swept out and up.
                var bulge = MathF.Pow(MathF.Abs(2 * u - 1), 3);
                var p = Vector2.Lerp(corners[j / Side], corners[(j / Side + 1) % 4], u) * (1 + 0.055f * open * bulge);
                grid[r, j] = new Vector3(p.X, y + lift * open * bulge, p.Y);
            }
        }

        void Rib(in Matrix4x4 R, Vector3 a, Vector3 b, float radius, float longer)
        {
            // Each end goes half of longer too far, so that neighbouring rods overlap and leave no
            // gap at a bend.
            var over = Maths.Normalise(b - a) * (longer / 2);
            P.roof.Rod(R, a - over, b + over, radius * fine, BronzeDark);
        }
    }

    /// <summary>The sheet from the eaves to the ridge between two neighbouring points of each ring, seen from above (1) or below (−1).</summary>
    static void Strip(TriList sheet, Vector3[,] rings, int j, float side)
    {
        // For j = 43 the side starts at 33 and within is 10; the panel's second point is then k =
        // 11, which At wraps round to point 0.
        int corner = j / Side * Side, within = j - corner, count = rings.GetLength(0);
        for (var r = 0; r < count; r++)
            for (var k = within; k < within + 2; k++)
            {
                // Each side is round in itself and ends at the hips with an edge.
                Vector3 along = At(r, Math.Min(k + 1, Side)) - At(r, Math.Max(k - 1, 0)), up = At(Math.Min(r + 1, count - 1), k) - At(Math.Max(r - 1, 0), k);
                // The neighbours are clamped to this side and to the grid, so a hip point gets a
                // different normal from each of its two sides, and the crease stays sharp.
                var normal = Maths.Normalise(Vector3.Cross(along, up));
                // The sign is set by the normal's Y, not by the order of the points; side then
                // turns it down for the soffit.
                sheet.Knot(At(r, k), normal.Y < 0 ? -side * normal : side * normal);
            }
        sheet.Net(count, 2);

        Vector3 At(int r, int k) => rings[r, (corner + k) % Around];
    }

    /// <summary>Raised ribs from the eaves almost to the ridge, between the corners.</summary>
    static void FoldedGold(HouseParts p, in Matrix4x4 t, Vector3[,] rings, float scale)
    {
        var lift = new Vector3(0, scale * 0.011f, 0);
        var ribs = new TriList();
        var last = rings.GetLength(0) - 1;
        for (var q = 0; q < Around; q++)
        {
            // Corners are left out because the hips already carry rods there.
            if (q % Side == 0) continue;
            foreach (var side in BothSides)
            {
                // Stopping before the last ring leaves the rib short of the ridge, and keeps i + 1
                // within the grid.
                for (var i = 0; i < last; i++)
                {
                    Vector3 foot = Foot(i, side), crest = rings[i, q] + lift, along = rings[i + 1, q] - rings[i, q];
                    // The cross product changes its sign from one flank to the other, so it is
                    // turned upwards afterwards. Foot and crest share it, which keeps each flank
                    // flat and the crest sharp.
                    var normal = Maths.Normalise(Vector3.Cross(along, crest - foot));
                    if (normal.Y < 0) normal = -normal;
                    ribs.Knot(foot, normal);
                    ribs.Knot(crest, normal);
                }
                ribs.Net(last, 2);
            }
            // The two faces close the rib's open ends. They look opposite ways, so their feet are
            // given in opposite order.
            ribs.Face(rings[0, q] - rings[1, q], Foot(0, 1), rings[0, q] + lift, Foot(0, -1));
            ribs.Face(rings[last, q] - rings[last - 1, q], Foot(last - 1, -1), rings[last - 1, q] + lift, Foot(last - 1, 1));

            Vector3 Foot(int ring, int side)
            {
                var aside = (rings[ring, (q + side + Around) % Around] - rings[ring, q]) * 0.32f;
                var most = scale * 0.012f;
                // At scale 1 a gap of 0.1 to the next point would give 0.032 and is cut to 0.012,
                // while a gap of 0.02 gives 0.0064. Ribs thus narrow where the points draw
                // together, and two neighbours take up at most 0.64 of the gap.
                if (aside.Length() > most) aside = Maths.Normalise(aside) * most;
                // The small rise keeps the foot from lying in the sheet itself, where the two
                // surfaces would flicker.
                return rings[ring, q] + aside + new Vector3(0, 0.001f, 0);
            }
        }
        p.roof.AddTris(ribs, t, Geo.Mix(GoldBright, BronzeDark, 0.1f));
    }

    /// <summary>A gilt vase in a ring of petals, on the ridge.</summary>
    static void LotusVase(HouseParts p, in Matrix4x4 t, Vector3 at, float scale)
    {
        var T = t * Geo.Mat(at.X, at.Y, at.Z, scale, scale, scale);
        p.roof.Add(Geo.CylClosed, T * Geo.Mat(0, 0.01f, 0, 0.057f, 0.02f, 0.057f), BronzeDark);
        p.roof.Add(TreasureVaseMesh, T * Geo.Mat(0, 0.02f, 0, 0.049f, 0.141f, 0.049f), GoldBright);
        for (var i = 0; i < 8; i++)
            p.roof.Add(GiltPetal, T * Geo.Frame(0, 0, 0, i * MathF.PI / 4) * Geo.Mat(0, 0.02f, 0.031f, 0.013f, 0.039f, 0.01f, 0, 22 * Maths.Radians), Gold);
        // The vase reaches from 0.02 to 0.161, so this collar sits at 0.8 of its height, just
        // above the narrow neck of its outline.
        p.roof.Add(Geo.CylClosed, T * Geo.Mat(0, 0.133f, 0, 0.021f, 0.008f, 0.021f), BronzeDark);
    }
}
