/*
 * Shapes a hull from three curves over the station u and draws its shell, rails and deck from
 * them. Boats.Build makes one per boat, then calls Planking, RubRails and, on decked boats,
 * PlankedDeck. Ring turns the curves into cross-sections, which Planking joins from stern to bow.
 * Cargo, canopies and oars read the same curves, so a change to one moves them too. Nothing
 * changes after construction, so the drawing methods need no order among themselves.
 */
namespace Reedhaven;

public sealed partial class Boats
{
    /// <summary>The body of a boat, drawn by three lines: its upper edge, its keel and its breadth.</summary>
    public sealed class Hull(Kind kind, float length)
    {
        /// <summary>Pieces from stern to bow.</summary>
        public const int Segments = 18;

        public readonly Kind Kind = kind;
        /// <summary>
        /// W is the full breadth and does not follow the variation in length that Boats.Build
        /// applies, so a longer boat of one kind is also slimmer.
        /// </summary>
        public readonly float L = length, W = kind.Beam;
        readonly float scale = kind.Height;

        /// <summary>How much deeper the planks reach than what stands on them, so that the boat lies in the water.</summary>
        const float Draught = 0.045f;

        /// <summary>The stern is a board instead of a point.</summary>
        readonly bool transom = kind.Sails;

        /// <summary>Where the i-th segment begins.</summary>
        public static float Station(float i) => 2 * i / Segments - 1;

        /// <summary>
        /// The extra rise of a transom stern is not scaled: at scale 1 the edge reaches 0.105 + 0.1
        /// = 0.205 at the stern, but 0.105 at the bow.
        /// </summary>
        public float Sheer(float u) => (0.05f * u * u + 0.055f) * scale + (transom && u < 0 ? -0.1f * u * u * u : 0);

        /// <summary>
        /// Runs from −0.045 amidships to −0.005 at both ends, times the scale. Without the absolute
        /// value the cube would turn negative and sink the stern to −0.085.
        /// </summary>
        public float Keel(float u)
        {
            u = MathF.Abs(u);
            return (0.04f * u * u * u - 0.045f) * scale;
        }

        /// <summary>
        /// A transom stern keeps 58% of the breadth; pointed ends narrow to 0.012. The inner Max
        /// keeps a station beyond ±1 from raising a negative number to a broken power, which gives
        /// NaN.
        /// </summary>
        public float Half(float u) => transom && u < 0
            ? W / 2 * (1 - 0.42f * MathF.Pow(-u, 2.4f))
            : MathF.Max(0.012f, W / 2 * MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(u), 2.2f)), 0.6f));

        /// <summary>Where cargo and feet stand.</summary>
        public float Floor => Keel(0) + 0.035f;

        /// <summary>Seven points across a station: edge, waterline and bilge of one side, the keel, and back up the other.</summary>
        Vector3[] Ring(float u, float wide, float lower, float draught = 0)
        {
            // The edge drops by all of lower and the keel by half of it; draught deepens the keel
            // and bilge only.
            float x = u * L / 2, h = wide * Half(u), k = Keel(u) - lower / 2 - draught * scale, edge = Sheer(u) - lower;
            return
            [
                new(x, edge, h), new(x, 0.01f, 0.95f * h), new(x, 0.7f * k, 0.62f * h), new(x, k, 0),
                new(x, 0.7f * k, -0.62f * h), new(x, 0.01f, -0.95f * h), new(x, edge, -h),
            ];
        }

        public void Planking(GeoBuilder g, in Matrix4x4 T, Color varnish, Color dark)
        {
            TriList bottom = new(), band = new(), inside = new();
            for (var i = 0; i < Segments; i++)
            {
                float u0 = Station(i), u1 = Station(i + 1);
                // The inner skin is narrower, slightly lower at the edge and has no draught, so
                // its bottom stays above the outer one.
                Vector3[] a = Ring(u0, 1, 0, Draught), b = Ring(u1, 1, 0, Draught), ia = Ring(u0, 0.9f, 0.004f), ib = Ring(u1, 0.9f, 0.004f);
                for (var j = 0; j < 6; j++)
                {
                    var middle = (a[j] + a[j + 1] + b[j] + b[j + 1]) / 4;
                    // Points away from a line at height 0.02 along the middle of the boat; the
                    // inner skin takes the reverse.
                    var outward = new Vector3(0, middle.Y - 0.02f, middle.Z);
                    (j is 0 or 5 ? band : bottom).Quad(a[j], b[j], b[j + 1], a[j + 1], outward);
                    inside.Quad(ia[j], ib[j], ib[j + 1], ia[j + 1], -outward);
                }
                // Closes the gap between the two skins along both upper edges, points 0 and 6 of a
                // ring.
                foreach (var edge in (ReadOnlySpan<int>)[0, 6]) inside.Quad(a[edge], b[edge], ib[edge], ia[edge], Vector3.UnitY);
            }
            if (transom)
            {
                var stern = Ring(-1, 1, 0, Draught);
                var middle = Vector3.Zero;
                // A fan around the average of the seven points fills the stern; the modulo joins
                // the last point to the first across the top.
                foreach (var p in stern) middle += p / stern.Length;
                for (var j = 0; j < stern.Length; j++) band.Tri(middle, stern[j], stern[(j + 1) % stern.Length], -Vector3.UnitX);
            }
            g.AddTris(bottom, T, Kind.Black ? Black : varnish);
            g.AddTris(band, T, Kind.Black ? BlackBand : dark);
            g.AddTris(inside, T, Inside);
        }

        /// <summary>The rails along both sides that take the knocks.</summary>
        public void RubRails(GeoBuilder g, GeoBuilder P, in Matrix4x4 T, Color dark)
        {
            var high = Kind.Decked ? 0.62f : 0.7f;
            for (var i = 1; i < Segments - 1; i++)
                for (var s = -1; s <= 1; s += 2)
                {
                    Vector3 a = At(Station(i), s), b = At(Station(i + 1), s);
                    Line(g, T, a, b, 0.012f, Kind.Black ? MatRim : dark);
                    if (!Kind.Grand) continue;
                    var above = new Vector3(0, 0.018f, 0);
                    Line(P, T, a + above, b + above, 0.005f, Gilt);
                }

            // The height is a share of the way from the waterline at 0.01 to just below the edge,
            // so the rail follows the sheer.
            Vector3 At(float u, int s) => new(u * L / 2, high * (Sheer(u) - 0.01f) + 0.01f, s * Half(u));
        }

        /// <summary>Seven rows of planks, their joints shifted from row to row.</summary>
        public void PlankedDeck(GeoBuilder g, in Matrix4x4 T)
        {
            var joints = new List<float>();
            for (var row = 0; row < 7; row++)
            {
                joints.Clear();
                joints.Add(1.5f);
                // Row 0 gets joints at 1.5, 2.5, 6.5, 10.5, 14.5 and 16.5, thus five planks; row 4
                // repeats it. Stopping before 16 keeps the last joint clear of the end.
                for (var q = Maths.Mod(-row, 4) + 2.5f; q < 16; q += 4) joints.Add(q);
                joints.Add(16.5f);
                for (var j = 0; j + 1 < joints.Count; j++)
                {
                    Vector3 a = At(joints[j], row), b = At(joints[j + 1], row), way = b - a;
                    // The rows share 92% of the breadth at the plank's middle, less 0.003 for the
                    // seam.
                    var wide = 1.84f * Half(Station((joints[j] + joints[j + 1]) / 2)) / 7 - 0.003f;
                    g.Box(T * Matrix4x4.TRS((a + b) / 2, Rotation.FromTo(Vector3.UnitX, way), new Vector3(way.Length() - 0.003f, 0.008f, wide)),
                        Geo.Vary(Deck, Noise.Hash(row, j, 701), 0.18f));
                }
            }

            Vector3 At(float q, int row)
            {
                var u = Station(q);
                return new Vector3(u * L / 2, Sheer(u) - 0.016f, ((row + 0.5f) / 7 - 0.5f) * 1.84f * Half(u));
            }
        }
    }
}
