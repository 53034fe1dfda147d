namespace Reedhaven;

/// <summary>The list of all pieces that the building lab can place.</summary>
public sealed partial class BuildCatalog
{
    public List<Entry> entries = [];
    Dictionary<string, Entry>? byId;

    /// <summary>The piece of that name, or none.</summary>
    public Entry? Find(string id) => (byId ??= entries.ToDictionary(e => e.id)).GetValueOrDefault(id);

    /// <summary>One surface of a piece: a submesh with its picture, or with a plain colour.</summary>
    public sealed class Part
    {
        public Mesh? mesh;
        public int sub;
        public Texture? albedo;
        public Color plain = Colours.White;
    }

    /// <summary>One placeable piece.</summary>
    public sealed partial class Entry
    {
        public string id = "";

        /// <summary>The size of its box in its own units, and the factor to the town's.</summary>
        public Vector3 size;
        public float scale = 1;

        /// <summary>The point by which it is placed, in its own units.</summary>
        public Vector3 centre;
        public List<Part> parts = [];

        /// <summary>The way its front looks, in degrees about y.</summary>
        public float front;
    }
}
