namespace Reedhaven;

public static partial class Bridges
{
    /// <summary>How a covered bridge is built: of stone, of timber with rails, or with a bench and a half wall.</summary>
    public enum Variant { Stone, Timber, Bench }

    /// <summary>
    /// One bridge, planned from the painted paths over water. In its frame x runs along the span from 0 to S, y is the
    /// height in the world and z lies across, 0 in the middle.
    /// </summary>
    public sealed class Plan
    {
        /// <summary>The first cell and the axis of the span. A crossing of the building lab has two seeds in place of the cell.</summary>
        public int i, j, di, dj;

        /// <summary>Cells along the span, and path rows side by side.</summary>
        public int S, rows;

        /// <summary>The kind; a bridge that is none of these is a stone arch.</summary>
        public bool covered, flat, jetty;

        public Variant variant;

        /// <summary>Its name in the sheet of bridges.</summary>
        public string slot = "";

        /// <summary>A jetty whose bank lies at the far end.</summary>
        public bool fromEnd;

        /// <summary>Ends of a flat bridge that lie in the water, where another one goes on.</summary>
        public bool openStart, openEnd;

        /// <summary>
        /// Where a flat bridge has neither kerb nor parapet: cells along its span, and −1 or 1 for the side. True where another
        /// one lies beside it there, and not only before its end.
        /// </summary>
        public readonly Dictionary<(int Cell, int Side), bool> joined = [];

        /// <summary>It belongs to a path of the building lab and to no cells.</summary>
        public bool free;

        /// <summary>It stands in the highland, where other bridges are built.</summary>
        public bool highland;

        /// <summary>Half the width that the path gives it.</summary>
        public float hw;

        public Matrix4x4 F, inv;

        /// <summary>The frame of a jetty, whose landing stage lies in the water, from whichever bank it comes.</summary>
        public Matrix4x4 FromBank => fromEnd ? F * Geo.Frame(S, 0, 0, MathF.PI) : F;

        /// <summary>Walkers need stairs to cross it.</summary>
        public bool Stepped => !covered && !flat && !jetty;

        /// <summary>Half the width of the deck that is built, which may be less than the path is wide.</summary>
        public float Deck => highland ? TibetanBridges.HalfWidth(this) : jetty ? MathF.Min(hw, 0.3f) : covered && variant != Variant.Stone ? 0.194f : hw;

        /// <summary>How far from the middle the deck ends beside a point: where another one lies there, both meet.</summary>
        public float Edge(float x, float z) => joined.GetValueOrDefault((Math.Clamp(Maths.Floor(x), 0, S - 1), z < 0 ? -1 : 1)) ? rows * 0.5f : Deck;

        /// <summary>How far its foot reaches onto the banks, where nothing else is laid.</summary>
        public float FootReach => highland ? TibetanBridges.FootReach(this) : covered ? 0.32f : Stepped ? 1.35f : 0.12f;
        public float FootWidth => highland ? Deck + 0.2f : hw + (covered ? 0.05f : 0.2f);

        /// <summary>Whether a flat bridge has no ground below it after so many cells.</summary>
        public bool InWater(int cells) => cells == 0 ? openStart : cells < S || openEnd;

        public bool Foot(Vector3 p)
        {
            var at = inv.Point(p);
            return -FootReach < at.X && at.X < S + FootReach && MathF.Abs(at.Z) < FootWidth;
        }

        /// <summary>Whether one stands on it at a point.</summary>
        public bool Covers(Vector3 p)
        {
            var at = inv.Point(p);
            var beyond = flat || jetty ? 0.02f : highland ? FootReach : 0.7f;
            return -beyond < at.X && at.X < S + beyond && MathF.Abs(at.Z) < Edge(at.X, at.Z) + 0.015f;
        }

        /// <summary>The cells that it spans, row by row.</summary>
        public IEnumerable<int> Cells()
        {
            for (var r = 0; !free && r < rows; r++)
                for (var s = 0; s < S; s++) yield return Cell(s, r);
        }

        /// <summary>The cells on both banks onto which a stone arch goes on with its own paving.</summary>
        public IEnumerable<int> PavedBanks()
        {
            if (!Stepped || highland || free) yield break;
            for (var r = 0; r < rows; r++)
                foreach (var s in (int[])[-2, -1, S, S + 1])
                {
                    var (x, z) = (i + s * di + r * dj, j + r * di + s * dj);
                    if (x is >= 0 and < Grid.N && z is >= 0 and < Grid.N) yield return x + Grid.N * z;
                }
        }

        /// <summary>The cell that lies so far along the span, in one of its rows or beside them.</summary>
        public int Cell(int along, int row) => i + along * di + row * dj + Grid.N * (j + row * di + along * dj);
    }
}
