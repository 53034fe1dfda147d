namespace Reedhaven;

/// <summary>The list of all pieces that the building lab can place.</summary>
public sealed partial class BuildCatalog
{
    public List<Entry> entries = [];

    /// <summary>One placeable piece.</summary>
    public sealed partial class Entry
    {
        public string id = "";

        /// <summary>The size of its box in its own units, and the factor to the town's.</summary>
        public Vector3 size;
        public float scale = 1;

        /// <summary>The way its front looks, in degrees about y.</summary>
        public float front;
    }
}
