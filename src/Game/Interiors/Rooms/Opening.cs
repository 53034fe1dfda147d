namespace Reedhaven;

public sealed partial class Interiors
{
    /// <summary>What fills an opening.</summary>
    public enum OK { Door, LatticeDoor, Lattice, Window, Small, LongWindow, Open, Counter, Arch, Planks, Doorway }

    /// <summary>One opening in the wall of a room.</summary>
    public sealed class Opening
    {
        /// <summary>0 is the front, 1 the back, 2 left, 3 right.</summary>
        public int wall;

        /// <summary>From where to where along the wall, and from which height to which, in the house's frame.</summary>
        public float a0, a1, y0, y1;
        public OK kind;
        public bool curtain;

        public float Mid => (a0 + a1) / 2;
    }
}
