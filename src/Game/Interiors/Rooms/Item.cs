namespace Reedhaven;

public sealed partial class Interiors
{
    /// <summary>One piece of furniture in the open house, whether the house or the player put it there.</summary>
    public sealed class Item
    {
        public string name = "", id = "", label = "";
        public bool placed, hung, wallBacked, deleted, boxed, small, ceiling;

        /// <summary>Where it is now, and where the furnishing put it.</summary>
        public int room, home;
        public Vector3 c, c0;
        public int q, q0;

        /// <summary>Its footprint before it is turned, and its height.</summary>
        public float w, d, h;
        public Action<Joiner, Vector3>? build;

        /// <summary>Of a hung piece: the wall, the place along it, the middle of its band above the floor, and the band's height.</summary>
        public int wall;
        public float t, yc, band;
        public Action<Joiner, Vector3, Vector3, Vector3>? draw;

        /// <summary>The player's finish; −1 for the piece's own.</summary>
        public int colour = -1;

        /// <summary>Its part of the vertices, triangles and boxes, and their bounds.</summary>
        public int v0, v1, i0, i1, b0, b1;
        public Vector3 lo, hi;

        public bool Gone => deleted || boxed;
        public Rect Foot => FootAt(q, c);

        public Rect FootAt(int q, Vector3 p)
        {
            var (x, z) = q % 2 == 0 ? (w, d) : (d, w);
            return new Rect(p.X - x / 2, p.Z - z / 2, x, z);
        }
    }
}
