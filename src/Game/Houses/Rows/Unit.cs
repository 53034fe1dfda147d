namespace Reedhaven;

public static partial class Houses
{
    /// <summary>What the front of a house looks onto.</summary>
    public enum Face { Street, Water, Plain }

    /// <summary>One house of a street row while the row is laid out and built. Equal ones are built alike.</summary>
    public sealed record Unit
    {
        /// <summary>The span along the row, in cells from the row's start.</summary>
        public float s0, s1;

        public float Length => s1 - s0;
        public float Middle => (s0 + s1) / 2;

        /// <summary>Shift along the row that opens or closes the gaps to the neighbours.</summary>
        public float streetOffset;

        public StreetDensity spacing = StreetDensity.Original;

        /// <summary>A whole house from the catalogue instead of a built one.</summary>
        public bool hanok;

        public bool landmark;
        public bool porch;

        /// <summary>The side on which a catalogue house or a landmark stands: 1 the next house, −1 the previous one, 0 neither.</summary>
        public int besideHanok;

        /// <summary>How far the water beyond the right end of its deck is free for a stair.</summary>
        public float stairRoom;

        public int floors = 1;

        /// <summary>Cells from front to back, 1 or 2.</summary>
        public int depth = 1;

        public Face face;
        public bool shop, timberUpper, deck, teahouse, gallery;
        public End left, right;

        /// <summary>Another house stands so close to an end wall that nobody sees it.</summary>
        public bool leftHidden, rightHidden;

        /// <summary>What the walls are higher or lower than usual.</summary>
        public float jitter;

        public Look? look;
        public Recipe recipe;

        /// <summary>The number of the cut on the street line with which the house begins.</summary>
        public int cut;

        /// <summary>Faces a large courtyard.</summary>
        public bool grand;

        /// <summary>Its sheet; the row hands it over before anything else asks.</summary>
        public HouseSpec spec = null!;
    }
}
