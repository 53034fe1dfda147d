namespace Reedhaven;

public sealed partial class Interiors
{
    /// <summary>One room of the plan, in the house's own frame.</summary>
    public sealed class Room
    {
        public int id, block, level, bay0, bay1;
        public RK kind;

        /// <summary>The inner faces of its walls, the top of its floor, the underside of its ceiling.</summary>
        public Vector3 lo, hi;

        /// <summary>The narrow room behind the main rooms of a storey.</summary>
        public bool strip;

        /// <summary>It has the piece that makes it what it is.</summary>
        public bool main;

        /// <summary>Running numbers of pieces on the floor and on the walls, and of all pieces.</summary>
        public int puts, hangs, count;

        public readonly List<Opening> openings = [];

        /// <summary>Parts of the floor that furniture keeps free; those that posts take; those under windows, with the height allowed.</summary>
        public readonly List<Rect> clear = [], posts = [];
        public readonly List<(Rect at, float height)> lowClear = [];

        /// <summary>What stands on the floor with its height, and what hangs on the walls: wall, from, to, lower and upper edge.</summary>
        public readonly List<(Rect at, float height)> used = [];
        public readonly List<(int wall, float from, float to, float low, float high)> hung = [];

        /// <summary>The flight that leaves upwards, and the hole through which one arrives.</summary>
        public Rect stair, well;
        public bool hasStair, hasWell;

        public float W => hi.X - lo.X;
        public float Dp => hi.Z - lo.Z;
        public Vector3 Mid => (lo + hi) / 2;
    }
}
