/*
 * Makes the single pieces of ware that lie on a stall, from the stall's ware, a position and a
 * scale. Spread calls Item once for a piece, and Item either puts ready-made goods through Any and
 * Put, hands over to Lantern or Umbrella, or builds the piece from simple meshes. Built pieces go
 * mostly through Round and Shape, which set them in the stall's frame T and add them to the
 * geometry builders of P. The y passed down is the surface a piece stands on, and a is the unit
 * its measures are multiples of.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>
    /// Filled by the first read of Blossom and kept for later stalls, so users must scale and
    /// colour it through Shape and leave the mesh itself unchanged.
    /// </summary>
    static Mesh? blossom;

    /// <summary>Five open petals, seen from both sides, radius 1.</summary>
    static Mesh Blossom => blossom ??= MakeBlossom();

    /// <summary>
    /// Each petal is one quad from the centre over two shoulders to the tip, added twice with
    /// opposite side vectors. The shoulders lie 0.42 of a petal step to either side of the tip, so
    /// a petal fills about 60 of its 72 degrees and a gap stays between neighbours.
    /// </summary>
    static Mesh MakeBlossom()
    {
        var t = new TriList();
        for (var k = 0; k < 5; k++)
        {
            Vector3 a = Petal(k - 0.42f, 0.72f, 0.3f), tip = Petal(k, 1, 0.42f), b = Petal(k + 0.42f, 0.72f, 0.3f);
            for (var side = 1; side >= -1; side -= 2) t.Quad(Vector3.Zero, a, tip, b, new Vector3(0, side, 0));
        }
        return MeshOf("Blossom", [.. t.pos.Span], [.. t.Normals()], [.. t.idx.Span]);

        static Vector3 Petal(float k, float reach, float up)
        {
            // Here k counts in fifths of a turn and may be a fraction or negative: -0.42 is about
            // -30 degrees.
            var (sin, cos) = MathF.SinCos(MathF.Tau * k / 5);
            return new Vector3(reach * cos, up, reach * sin);
        }
    }

    sealed partial class StallBuilder
    {
        /// <summary>One piece of what is sold here, standing on y.</summary>
        void Item(float x, float y, float z, float s)
        {
            // Built pieces take their offsets and sizes as multiples of a, so they keep their
            // proportions and their foot on y whatever s is. With s = 1 the unit is 0.055.
            var a = 0.055f * s;
            // There is no default arm, so a new ware without a case here leaves the tables of its
            // stalls bare.
            switch (ware)
            {
                case Ware.Fish: Any(Good.FishTray, Good.FishTray, Good.BucketLow, Good.BasketB); break;
                case Ware.Produce: Any(Good.BasketA, Good.BasketC, Good.TrayBasket, Good.SackFlat); break;
                case Ware.Crockery: Any(Good.ClayJar, Good.Vase, Good.JarTall, Good.Bowls); break;
                case Ware.Wine: Any(Good.JarWine1, Good.JarWine2, Good.JarWine3); break;
                // Bowls take the place of noodles when goods has none.
                case Ware.Snack: Any(Good.Bowls, Good.Teapot, goods.Has(Good.Noodles) ? Good.Noodles : Good.Bowls); break;
                case Ware.Dried: Any(Good.CaseDried, Good.CaseShell, Good.FishTray, Good.CaseDried); break;
                case Ware.Wonton or Ware.Tea: Any(Good.Bowls, Good.Teapot, Good.Bowls); break;
                case Ware.BambooWare: Any(Good.BasketA, Good.BasketB, Good.BasketC, Good.TrayBasket); break;
                case Ware.Herbs: Any(Good.CaseDried, Good.SackFlat, Good.SackFlat2, Good.ClayJar); break;
                case Ware.SugarArt: SugarFigures(x, y, z, a); break;
                case Ware.Lanterns: Lantern(P, T, new Vector3(x, y + 1.6f * a, z), 0.035f * s); break;
                case Ware.Cloth:
                    // b takes the values -0.5 and 0.5, which gives two rolls 1.1 a apart. The tilt
                    // of 90 lays them along z, and a centre at 0.5 a, equal to their radius, rests
                    // them on y.
                    for (var b = -0.5f; b < 1; b++) Round(x + 1.1f * a * b, y + 0.5f * a, z, 0.5f * a, 2.2f * a, Of(r, Cloths), 0, 90);
                    break;
                case Ware.Flowers: BucketOfFlowers(x, y, z, a, s); break;
                case Ware.Cages: Cage(x, y, z, a); break;
                case Ware.Sandals:
                    for (var b = -1; b <= 1; b += 2)
                        Shape(P.paint, Geo.Box, x + 0.3f * a * b, y + 0.05f * a, z, new Vector3(0.45f, 0.1f, 1.1f) * a, Straw, 10 * r.N() - 5);
                    break;
                case Ware.Cakes: TrayOfCakes(x, y, z, a); break;
                case Ware.Tofu:
                    Shape(P.paint, Geo.Box, x, y + 0.08f * a, z, new Vector3(2, 0.16f, 1.4f) * a, Tray);
                    for (var m = 0; m < 4; m++)
                    {
                        // The remainder picks the column and the whole-number half picks the row,
                        // so m = 1 gives (0.5, -0.5). The blocks reach down to 0.15 a, just into
                        // the tray, whose top is at 0.16 a.
                        var (left, back) = (m % 2 - 0.5f, m / 2 - 0.5f);
                        Shape(P.paint, Geo.Box, x + 0.9f * a * left, y + 0.3f * a, z + 0.6f * a * back, new Vector3(0.8f, 0.3f, 0.55f) * a, Tofu);
                    }
                    break;
                case Ware.Fans:
                    for (var b = -0.5f; b < 1; b++) Round(x + 1.2f * a * b, y + 0.7f * a, z, 1.3f * a / 2, 0.04f * a, Of(r, Cloths), 30 * r.N() - 15, 75);
                    break;
                case Ware.Parasols: Umbrella(P, T, new Vector3(x, y, z), 1.6f * a, 2.4f * a, Of(r, Parasol), r); break;
            }

            void Any(params ReadOnlySpan<Good> kinds)
            {
                var kind = Of(r, kinds);
                Put(kind, new Vector3(x, y, z), r.N() * 360, s);
            }
        }

        /// <summary>Sugar painted on sticks, in a post of straw.</summary>
        void SugarFigures(float x, float y, float z, float a)
        {
            // Cylinders are centred on their position, so a post 1.8 a high sits at 0.9 a. The
            // sticks run from 1.4 a to 2.8 a and so begin inside the straw, and the discs centred
            // at 3.1 a overlap their tips.
            Round(x, y + 0.9f * a, z, 0.55f * a, 1.8f * a, Straw);
            for (var k = 0; k < 4; k++)
            {
                var (sin, cos) = MathF.SinCos(1.7f * k + r.N());
                float px = x + 0.4f * a * cos, pz = z + 0.4f * a * sin;
                Shape(P.timber, Geo.Cyl, px, y + 2.1f * a, pz, new Vector3(0.04f, 1.4f, 0.04f) * a, Bamboo);
                Round(px, y + 3.1f * a, pz, 0.5f * a, 0.04f * a, Sugar, 40 * r.N() - 20, 80);
            }
        }

        void BucketOfFlowers(float x, float y, float z, float a, float s)
        {
            Put(Good.BucketLow, new Vector3(x, y, z), r.N() * 360, 0.8f * s);
            for (var m = 0; m < 6; m++)
            {
                // A step of 1.05 radians is about a sixth of a turn, so the six stems go round the
                // bucket once; the draw breaks the even spacing.
                var (sin, cos) = MathF.SinCos(1.05f * m + r.N());
                var away = a * (0.2f + 0.3f * r.N());
                var head = new Vector3(x + away * cos, y + a * (1.6f + 0.6f * r.N()), z + away * sin);
                var colour = Of(r, StallBlooms);
                var turn = 90 * r.N();
                // Three heads to a stem
                for (var k = 0; k < 3; k++)
                {
                    // The heads are about a third of a turn apart, and each is lower and smaller
                    // than the one before: the sizes are 0.19, 0.17 and 0.15 a.
                    var (aside, along) = MathF.SinCos(2.1f * k + m);
                    Shape(P.paint, Blossom, head.X + 0.2f * a * aside, head.Y - 0.12f * a * k, head.Z + 0.2f * a * along, new Vector3((0.19f - 0.02f * k) * a), colour, turn + 40 * k, 20 * cos);
                }
                // This bypasses Shape because Geo.Along supplies the whole matrix from the two
                // ends of the stem.
                P.paint.Add(Geo.Cyl, T * Geo.Along(new Vector3(x, y + 0.4f * a, z), head, 0.025f * a, 0.025f * a), Leaf);
            }
        }

        void Cage(float x, float y, float z, float a)
        {
            Shape(P.timber, Geo.Cyl16Closed, x, y + 0.05f * a, z, new Vector3(0.45f, 0.1f, 0.45f) * a, Bamboo);
            for (var k = 0; k < 8; k++)
            {
                var (sin, cos) = MathF.SinCos(k * MathF.PI / 4);
                Shape(P.timber, Geo.Cyl, x + 0.42f * a * cos, y + 0.8f * a, z + 0.42f * a * sin, new Vector3(0.03f, 1.5f, 0.03f) * a, Bamboo);
            }
            // The cone's base, not its middle, is at its position, so the roof starts at 1.55 a,
            // where the bars end.
            Shape(P.timber, Geo.Cone, x, y + 1.55f * a, z, new Vector3(0.5f, 0.4f, 0.5f) * a, Bamboo);
        }

        void TrayOfCakes(float x, float y, float z, float a)
        {
            Round(x, y + 0.06f * a, z, a, 0.12f * a, Tray);
            for (var m = 0; m < 7; m++)
            {
                var (sin, cos) = MathF.SinCos(0.9f * m);
                // The first cake lies in the middle, the other six around it. Neighbours on the
                // ring are about 0.52 a apart, more than the 0.44 a a cake is wide.
                var away = m == 0 ? 0 : 0.6f * a;
                Round(x + away * cos, y + 0.2f * a, z + away * sin, 0.22f * a, 0.18f * a, Of(r, CakeCols));
            }
        }

        /// <summary>Something round with both ends closed.</summary>
        void Round(float x, float y, float z, float radius, float height, Color c, float yaw = 0, float tilt = 0) =>
            Shape(P.paint, Geo.Cyl16Closed, x, y, z, new Vector3(radius, height, radius), c, yaw, tilt);

        /// <summary>
        /// Yaw and tilt are in degrees. The size acts first, along the mesh's own axes, then
        /// rotation, position and last T. Each call draws once from r for its tint, so adding or
        /// dropping a shape shifts the later draws of the stall.
        /// </summary>
        void Shape(GeoBuilder into, Mesh mesh, float x, float y, float z, Vector3 size, Color c, float yaw = 0, float tilt = 0) =>
            into.Add(mesh, T * Matrix4x4.TRS(new Vector3(x, y, z), Rotation.Euler(tilt, yaw, 0), size), Geo.Vary(c, r.N(), 0.08f), boxUV: mesh == Geo.Box);
    }
}
