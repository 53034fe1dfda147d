namespace Reedhaven;

public sealed partial class BuildLab
{
    /// <summary>All that stands in the lab, as it is stored. Fields and their order are the file format.</summary>
    public sealed class SaveAll
    {
        public List<SaveHouse> houses = [];

        /// <summary>Paved cells: the column in the upper 32 bits, the row in the lower.</summary>
        public long[] path = [];
        public bool gardenOn = true;
        public int seeds;
    }

    /// <summary>A stored house. Fields that end in 1 hold their value plus one, so that a missing one reads as "automatic".</summary>
    public sealed class SaveHouse
    {
        public float cx, cz, yaw, Lf, Wf, H, rise, ridge, elev;
        public bool roof;
        public int seed, kind, walls, ends, tiles, poly, recipe;
        public int upper1, band1, trade1, ridge1, sweep1;
        public int dormers;
        public bool lanterns;
        public Color wallTint, woodTint, roofTint;
        public int[] winSide = [], winFloor = [], ivySide = [], ivySeed = [];
        public int[] cells = [];
        public float[] winT = [], ivyT = [], decorT = [];
        public int[] decorKind = [], decorSide = [];
    }
}
