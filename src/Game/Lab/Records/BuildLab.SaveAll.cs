namespace Reedhaven;

public sealed partial class BuildLab
{
    /// <summary>
    /// All that stands in the lab, as it is stored. Fields and their order are the file format. Each number has bounds, which
    /// nothing that the tools make goes beyond: a text may come from anywhere.
    /// </summary>
    public sealed class SaveAll
    {
        public List<SaveHouse> houses = [];
        public List<SaveWall> walls = [];

        /// <summary>Paved cells: the column in the upper 32 bits, the row in the lower.</summary>
        [Within(-1e18, 1e18)] public long[] path = [];
        public List<SaveBed> beds = [];
        public List<SaveProp> props = [];
        public List<SavePlant> plants = [];
        public List<SaveRidge> ridges = [];

        /// <summary>The paving of each paved cell.</summary>
        [Within(0, 4)] public int[] pathStyle = [];

        /// <summary>The look of all flower beds that have none of their own.</summary>
        [Within(0, 5)] public int defFence;
        [Within(0, 1)] public Color defColour;
        public bool gardenOn = true;
        [Within(1, 1 << 30)] public int seeds = 1;

        /// <summary>Nothing stands, whatever is set for the next thing.</summary>
        public bool IsEmpty() => houses.Count + walls.Count + path.Length + props.Count + plants.Count + ridges.Count == 0;
    }

    /// <summary>From the middle of the map to its rim.</summary>
    const double Rim = Grid.N / 2;

    /// <summary>Cells and vertices that do not exist are left out, so the first beyond the map may stand for all of them.</summary>
    const double NoCell = World.Cells, NoVertex = Grid.V * Grid.V;

    /// <summary>A flower bed with a look of its own, by its middle.</summary>
    public sealed class SaveBed
    {
        [Within(-Rim, Rim)] public float x, z;
        [Within(0, 5)] public int fence;
        [Within(0, 1)] public Color colour;
        [Within(int.MinValue, int.MaxValue)] public int seed;
    }

    /// <summary>A hill along a line: which vertices of the ground it has raised, by how much, and how high they were before.</summary>
    public sealed class SaveRidge
    {
        // It may be pulled over the rim.
        [Within(-4 * Rim, 4 * Rim)] public float[] xs = [], zs = [];
        [Within(0.08, 1.4)] public float height = 0.45f;
        [Within(0.3, 2.6)] public float width = 0.9f;
        [Within(-1, NoVertex)] public int[] at = [];
        [Within(0, 70)] public float[] add = [];
        [Within(-70, 70)] public float[] was = [];
    }

    /// <summary>A plant that was painted by hand.</summary>
    public sealed class SavePlant
    {
        [Within(-Rim - 1, Rim + 1)] public float x, z;
        [Within(0, 1)] public float seed;
        [Within(0, 8)] public int kind;
    }

    /// <summary>A stored house. Fields that end in 1 hold their value plus one, so that a missing one reads as "automatic".</summary>
    public sealed class SaveHouse
    {
        [Within(-Rim, Rim)] public float cx, cz;
        [Within(-360, 360)] public float yaw;
        [Within(0.2, 8)] public float Lf = 1.3f, Wf = 0.85f;
        [Within(0.2, 1.12)] public float H = 0.62f;
        [Within(0.08, 4)] public float rise = 0.42f;
        [Within(0, 1)] public float ridge;
        [Within(0, 1.4)] public float elev;
        public bool roof;
        [Within(int.MinValue, int.MaxValue)] public int seed;

        // Choices, as the tables of the lab number them
        [Within(0, 1)] public int kind;
        [Within(0, 2)] public int walls, ends, tiles;
        [Within(0, 16)] public int poly;
        [Within(0, 12)] public int recipe;
        [Within(0, 6)] public int upper1;
        [Within(0, 5)] public int band1;
        [Within(0, 11)] public int trade1;
        [Within(0, 4)] public int ridge1;
        [Within(0, 3)] public int sweep1;
        [Within(0, 2)] public int dormers;
        public bool lanterns;
        [Within(0, 1)] public Color wallTint, woodTint, roofTint;
        [Within(0, 15)] public int[] winSide = [];
        [Within(0, 1)] public int[] winFloor = [];
        [Within(0, 15)] public int[] ivySide = [];
        [Within(int.MinValue, int.MaxValue)] public int[] ivySeed = [];
        [Within(-1, NoCell)] public int[] cells = [];
        [Within(-0.5, 0.5)] public float[] winT = [], ivyT = [], decorT = [];
        [Within(0, 11)] public int[] decorKind = [];
        [Within(0, 15)] public int[] decorSide = [];
    }

    /// <summary>A stored wall.</summary>
    public sealed class SaveWall
    {
        [Within(-Rim, Rim)] public float[] xs = [], zs = [];
        [Within(0.08, 1.15)] public float height = 0.34f;
        [Within(0, 1)] public Color tint;
        [Within(int.MinValue, int.MaxValue)] public int seed;
        public bool closed, noRoof;
        [Within(-1, NoCell)] public int[] cells = [];
        [Within(0, int.MaxValue)] public int[] noWindow = [];
        [Within(0, 2.2)] public float pitch;
    }

    /// <summary>A stored piece. Its look holds −1 for what has not been changed.</summary>
    public sealed class SaveProp
    {
        public string id = "";
        public bool free, lit;
        [Within(-360, 360)] public float pitch, roll;
        [Within(-Rim, Rim)] public float x, z;

        /// <summary>Older texts hold all turns that it has made.</summary>
        [Within(-1e5, 1e5)] public float yaw;
        [Within(0, 4)] public float scale;

        /// <summary>The tallest pieces of the wasteland carry others, too.</summary>
        [Within(0, 400)] public float y;
        [Within(0, 8)] public float pierH;
        [Within(-8, 8)] public Vector3 pier;
        [Within(int.MinValue, int.MaxValue)] public int seed;
        [Within(0, 6)] public int wood1;
        [Within(-1, NoCell)] public int[] cells = [];
        [Within(-1, 1)] public float[] look = [];
        [Within(0, 1)] public Color paint;
    }
}
