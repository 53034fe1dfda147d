namespace Reedhaven;

public sealed partial class Interiors
{
    /// <summary>One row of the furniture catalogue.</summary>
    public sealed class Cat
    {
        public string id = "", label = "", group = "";

        /// <summary>Width and depth of the piece before it is turned, and its height; of a hung piece the lower edge of its band on the wall.</summary>
        public float w, d, h;

        /// <summary>How high the band of a hung piece is.</summary>
        public float band;

        public bool hung, wallBacked, small, ceiling;

        /// <summary>Builds the piece at a point of the floor.</summary>
        public Action<Joiner, Vector3>? build;

        /// <summary>Builds a hung piece: the point on the wall, the way into the room, and the way to the right.</summary>
        public Action<Joiner, Vector3, Vector3, Vector3>? draw;

        /// <summary>A top on which small pieces may stand: its height, and half its width and depth; on some pieces only where the player placed them.</summary>
        public float top, sw, sd;
        public bool placedOnly;
    }
}
