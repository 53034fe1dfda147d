namespace Reedhaven;

public sealed partial class BuildLab
{
    /// <summary>All that stands in the lab, as it is stored. Fields and their order are the file format.</summary>
    public sealed class SaveAll
    {
        public List<SaveHouse> houses = [];
        public List<SaveWall> walls = [];

        /// <summary>Paved cells: the column in the upper 32 bits, the row in the lower.</summary>
        public long[] path = [];
        public List<SaveBed> beds = [];
        public List<SaveProp> props = [];
        public List<SavePlant> plants = [];
        public List<SaveRidge> ridges = [];

        /// <summary>The paving of each paved cell.</summary>
        public int[] pathStyle = [];

        /// <summary>The look of all flower beds that have none of their own.</summary>
        public int defFence;
        public Color defColour;
        public bool gardenOn = true;
        public int seeds;

        /// <summary>Nothing stands, whatever is set for the next thing.</summary>
        public bool IsEmpty() => houses.Count + walls.Count + path.Length + props.Count + plants.Count + ridges.Count == 0;
    }

    /// <summary>A flower bed with a look of its own, by its middle.</summary>
    public sealed class SaveBed
    {
        public float x, z;
        public int fence;
        public Color colour;
        public int seed;
    }

    /// <summary>A hill along a line: which vertices of the ground it has raised, by how much, and how high they were before.</summary>
    public sealed class SaveRidge
    {
        public float[] xs = [], zs = [];
        public float height, width;
        public int[] at = [];
        public float[] add = [], was = [];
    }

    /// <summary>A plant that was painted by hand.</summary>
    public sealed class SavePlant
    {
        public float x, z, seed;
        public int kind;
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

    /// <summary>A stored wall.</summary>
    public sealed class SaveWall
    {
        public float[] xs = [], zs = [];
        public float height;
        public Color tint;
        public int seed;
        public bool closed, noRoof;
        public int[] cells = [], noWindow = [];
        public float pitch;
    }

    /// <summary>A stored piece. Its look holds −1 for what has not been changed.</summary>
    public sealed class SaveProp
    {
        public string id = "";
        public bool free, lit;
        public float pitch, roll, x, z, yaw, scale, y, pierH;
        public Vector3 pier;
        public int seed, wood1;
        public int[] cells = [];
        public float[] look = [];
        public Color paint;
    }
}
