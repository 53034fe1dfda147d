/*
 * Adds natural things around a building to builders that the caller owns: crags, trees and single
 * boulders, along with a flagstone mesh for reuse. The crag and the cypress are worked out in
 * local units and carried through F as they are written, while yard trees and boulders are handed
 * on to shared helpers. Shapes vary by draws from r, so adding, dropping or moving a draw changes
 * whatever is drawn after it. The flagstone takes no draws; it is built on first use and kept in a
 * static field.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Rocks and trees that belong to a building
public static partial class SnowlandExtras
{
    /// <summary>A rock of stacked rings, open below where it stands on the ground.</summary>
    /// <param name="sides">Two thirds of the points of a ring.</param>
    /// <param name="tiers">Half the number of its bands.</param>
    /// <param name="taperAmt">The share by which it narrows towards its top.</param>
    public static void AddSculptedCrag(
        GeoBuilder stone, GeoBuilder plaster, Matrix4x4 F, Vector3 baseCenter, float rx, float rz, float height, int sides, int tiers, Color col, Noise.Rng r,
        bool snowTop, float taperAmt)
    {
        // With 8 sides and 3 tiers this gives 12 points to a ring and 6 bands, hence 7 rings. At
        // least one tier is needed, for the height of a ring is found by dividing by rows.
        int n = Maths.Round(1.5f * sides), rows = 2 * tiers;
        var corners = new (float angle, float reach)[n];
        // Angle and reach are drawn once per corner and used by all rings, so ridges and hollows
        // run up the whole rock instead of changing from ring to ring.
        for (var k = 0; k < n; k++)
        {
            var aside = 0.14f * (r.Next() - 0.5f);
            corners[k] = (MathF.Tau * k / n + aside, 0.86f + 0.22f * r.Next());
        }

        var rings = new Vector3[rows + 1, n];
        for (var j = 0; j <= rows; j++)
        {
            var up = (float)j / rows;
            // A taper of 0.3 leaves 0.7^0.85, about 0.74 of the width, at the top. Above 1 the
            // base turns negative there and the power is not a number.
            var narrow = MathF.Pow(1 - up * taperAmt, 0.85f);
            if (j > 0 && j < rows) narrow *= 1 + 0.03f * MathF.Sin(1.3f * j);
            var middle = baseCenter + new Vector3(0.06f * rx * MathF.Sin(2.1f * up), up * height, 0.05f * rz * MathF.Cos(1.9f * up));
            for (var k = 0; k < n; k++)
            {
                var (angle, reach) = corners[k];
                var wave = 1 + 0.02f * MathF.Sin(3 * MathF.PI * up + 1.3f * k);
                var broken = 1 + 0.1f * (r.Next() - 0.5f);
                // At most 0.15 of the space between rings, up or down. Two neighbours can thus
                // close in to 0.7 of it but never cross, which would fold the faces over.
                var lift = (r.Next() - 0.5f) * 0.3f * height / rows;
                var out_ = wave * narrow * reach * broken;
                rings[j, k] = middle + new Vector3(MathF.Cos(angle) * rx * out_, lift, MathF.Sin(angle) * rz * out_);
            }
        }

        // Each face has one of four tones. Half of its colour and slant it shares with its neighbours, like worn rock.
        ReadOnlySpan<Color> tones = [Geo.Mix(col, StoneDark, 0.2f), col, Geo.Mix(col, StoneLight, 0.14f), Geo.Mix(col, StoneLight, 0.28f)];
        var faces = new (Vector3 normal, Color tone)[rows, n];
        // Sums for each ring point over the faces that meet there: four on the inner rings, two on
        // the first and the last. They must be complete before any corner is written, hence the
        // separate pass below.
        var shared = new (Vector3 normal, Color tone, int faces)[rows + 1, n];
        for (var i = 0; i < rows; i++)
            for (var k = 0; k < n; k++)
            {
                var next = (k + 1) % n;
                // The four points seldom lie in one plane, so the normal comes from the two
                // diagonals. Taken in this order, their cross product points outwards.
                var normal = Maths.Normalise(Vector3.Cross(rings[i + 1, next] - rings[i, k], rings[i, next] - rings[i + 1, k]));
                // Both bands of a tier share i / 2. For i = 2 and k = 1 the sum is 8 plus a draw
                // of 0 to 2, which picks one of the first three tones.
                var tone = tones[(i / 2 + 7 * k + Maths.Floor(3 * r.Next())) % 4];
                faces[i, k] = (normal, tone);
                foreach (var (j, q) in (ReadOnlySpan<(int, int)>)[(i, k), (i, next), (i + 1, k), (i + 1, next)])
                    shared[j, q] = (shared[j, q].normal + normal, shared[j, q].tone + tone, shared[j, q].faces + 1);
            }
        var rock = new StoreFaces();
        for (var i = 0; i < rows; i++)
            for (var k = 0; k < n; k++)
            {
                var next = (k + 1) % n;
                Corner(i, k, i, k);
                Corner(i, k, i + 1, k);
                Corner(i, k, i + 1, next);
                Corner(i, k, i, next);
                // Each face has four corners of its own, since colour and normal differ from face
                // to face. The indices count on these being the last four added, in order around
                // the face.
                var v = rock.faces.pos.Count - 4;
                rock.faces.idx.AddRange([v, v + 1, v + 2, v, v + 2, v + 3]);
            }
        rock.Emit(stone, F);

        // One that juts out of another rock is seen from below.
        if (baseCenter.Y > 0)
            for (var k = 0; k < n; k++) stone.Face(F.Point(baseCenter), F.Point(rings[0, k]), F.Point(rings[0, (k + 1) % n]), F.Vector(-Vector3.UnitY), col);

        // Top, with snow that ends at its edge
        var apex = new Vector3(0, 0.06f * height, 0);
        // Adds the mean of the top ring to the small rise above, so the peak sits over the middle
        // of the ring even where the rock leans.
        for (var k = 0; k < n; k++) apex += rings[rows, k] / n;
        for (var k = 0; k < n; k++) stone.Face(F.Point(apex), F.Point(rings[rows, k]), F.Point(rings[rows, (k + 1) % n]), F.Vector(Vector3.UnitY), col);
        if (!snowTop) return;
        var first = plaster.Count;
        // Four rings from near the rim to the peak. Each repeats its first point at k = n to close
        // the seam, which is why the net is n + 1 wide; first marks where they start in a builder
        // that may already hold other shapes.
        foreach (var (reach, deep) in (ReadOnlySpan<(float, float)>)[(0.98f, 0), (0.9f, 0.02f), (0.6f, 0.032f), (0, 0.032f)])
            for (var k = 0; k <= n; k++)
                plaster.Corner(F.Point(Vector3.Lerp(apex, rings[rows, k % n], reach) + new Vector3(0, deep, 0)), default, SnowCap, default);
        plaster.Net(first, n + 1, F.Vector(Vector3.UnitY));

        void Corner(int i, int k, int ring, int point)
        {
            var ((normal, tone), around) = (faces[i, k], shared[ring, point]);
            // The face's own normal outweighs the shared one by 1.5 to 1, so edges stay visible;
            // the tones mix evenly.
            rock.faces.Knot(rings[ring, point], Maths.Normalise(1.5f * normal + Maths.Normalise(around.normal)));
            rock.colors.Add(Geo.Mix(tone, around.tone / around.faces, 0.5f));
        }
    }

    /// <summary>A slender cypress with a red cloth about its foot.</summary>
    public static void PlantSacredCypress(HouseParts P, Matrix4x4 F, Vector3 localBase, float height, float rad, Noise.Rng r)
    {
        var T = F * Matrix4x4.Translate(localBase);
        // Scale of the frame, for the lengths given to the root flare, needles and foliage, whose
        // places have already gone through T.
        var size = F.AxisLengths.X;
        var lean = MathF.Tau * r.Next();
        Trees.RootFlare(P.timber, T.Translation, size * rad, TimberDark);
        // Each piece starts about as thick as the last one ended: 1 to 0.77 of rad, then 0.769 to
        // 0.539, down to 0.077 at the tip.
        for (var i = 0; i < 4; i++)
            SnowlandRelief.Twig(P.timber, T.Point(Trunk(i / 4f)), T.Point(Trunk((i + 1) / 4f)), (1 - 0.231f * i) * rad, (0.77f - 0.231f * i) * rad, TimberDark);

        for (var tier = 0; tier < 6; tier++)
        {
            var root = Trunk(0.24f + 0.1f * tier);
            // Boughs shorten as they climb. On a tree 4 high the lowest tier leaves the trunk at
            // 0.96 and reaches 0.464, the highest at 2.96 and 0.214.
            var reach = (0.116f - 0.0125f * tier) * height;
            for (var j = 0; j < 5; j++)
            {
                // 1.2566 is a fifth of a turn in radians, so five boughs go all the way round,
                // each off by less than 0.2.
                var way = Geo.Around(lean + 2.4f * tier + 1.2566f * j + 0.39f * (r.Next() - 0.5f));
                var length = reach * (0.85f + 0.15f * r.Next());
                var rise = 0.23f + 0.042f * r.Next();

                // The bare wood stops short of the needles and well below their tip.
                Vector3 stub = root + 0.78f * length * way + new Vector3(0, 0.043f * height, 0), tip = root + length * way + new Vector3(0, rise * height, 0);
                SnowlandRelief.Twig(P.timber, T.Point(root), T.Point(stub), 0.22f * rad, 0.12f * rad, TimberDark);
                SnowlandBotany.NeedleBough(P.timber, T.Point(root), T.Point(tip), size * length * 0.45f, false);
            }
        }

        // Dense foliage around the trunk, and the cloth
        Trees.Shrub(P.leaves, T.Point(Trunk(0.6f)), size * 0.115f * height, size * 0.44f * height, 190, CypressLeaves, r, T.Translation.Y);
        // Slightly wider than the trunk so that it shows. Its height and place are in units of the
        // frame and do not grow with the tree.
        P.paint.Add(Geo.Cyl16, T * Geo.Mat(0, 0.089f, 0, 1.05f * rad, 0.042f, 1.05f * rad), CrimsonDeep);

        Vector3 Trunk(float t)
        {
            // The offset grows with the square of t, so the trunk leaves the ground upright and
            // bends to 0.026 of its height at the top.
            var aside = 0.026f * height * t * t;
            return new Vector3(MathF.Sin(lean) * aside, height * t, MathF.Cos(lean) * aside);
        }
    }

    /// <summary>A juniper for a yard.</summary>
    public static void Juniper(HouseParts P, in Matrix4x4 F, Vector3 p, float s, Noise.Rng r) => SnowlandBotany.YardTree(P, F, p, s, r, false);

    /// <summary>A poplar for a yard.</summary>
    public static void Poplar(HouseParts P, in Matrix4x4 F, Vector3 p, float h, Noise.Rng r) => SnowlandBotany.YardTree(P, F, p, h, r, true);

    /// <summary>One rock of the shores. It stands upright, however its place is turned.</summary>
    public static void Boulder(HouseParts P, in Matrix4x4 F, Vector3 p, float size, Noise.Rng r, bool flat)
    {
        // Flat wins over size, which is compared before the frame scales it: 0.25 is still low,
        // 0.3 a boulder.
        var kind = flat ? Rocks.Kind.Flat : size <= 0.25f ? Rocks.Kind.Low : Rocks.Kind.Boulder;
        var chance = r;
        var yaw = 360 * chance.Next();
        // Only the place and scale of F are used, and a scale under 0.1 counts as 0.1.
        Rocks.LabRock(P.stone, F.Point(p), kind, size * MathF.Max(F.AxisLengths.X, 0.1f), yaw, ref r);
    }

    /// <summary>
    /// Shared by all callers of Shale, and built again once it is no longer alive.
    /// </summary>
    static Mesh? courtShale;

    /// <summary>A flagstone with broken edges, of size 1 about its middle.</summary>
    public static Mesh Shale()
    {
        if (courtShale.Alive()) return courtShale;
        ReadOnlySpan<Vector2> ring =
        [
            new(-0.5f, -0.32f), new(-0.31f, -0.5f), new(0.37f, -0.48f), new(0.5f, -0.29f),
            new(0.49f, 0.29f), new(0.34f, 0.48f), new(-0.37f, 0.5f), new(-0.49f, 0.34f),
        ];
        var g = new GeoBuilder();
        for (var i = 0; i < ring.Length; i++)
        {
            Vector2 a = ring[i], b = ring[(i + 1) % ring.Length];
            // The side swells from 0.94 at the bottom to full size at 0.23, then draws in to 0.94
            // at the top, where the flat faces meet it.
            Band(a, b, -0.5f, 0.94f, 0.23f, 1);
            Band(a, b, 0.23f, 1, 0.5f, 0.94f);
            // The flat faces are fans from point 0. The edges 0 and 7 touch that point and would
            // give triangles without area.
            if (i is 0 or 7) continue;
            foreach (var side in BothSides)
                g.Face(V(ring[0], 0.5f * side, 0.94f), V(a, 0.5f * side, 0.94f), V(b, 0.5f * side, 0.94f), side * Vector3.UnitY, Colours.White);
        }
        return courtShale = Mesh.Make("Cleft flagstone", g.pos.Span, g.nor.Span, [], g.idx.Span);

        // The outline surrounds the origin, so a + b points outwards from the middle of the edge.
        void Band(Vector2 a, Vector2 b, float y0, float s0, float y1, float s1) =>
            g.Face(V(a, y0, s0), V(b, y0, s0), V(b, y1, s1), V(a, y1, s1), V(a + b, 0, 1), Colours.White);

        static Vector3 V(Vector2 p, float y, float scale) => new(p.X * scale, y, p.Y * scale);
    }
}
