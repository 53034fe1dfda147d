namespace Reedhaven;

public sealed partial class BuildLab
{
    /// <summary>The tools of the lab.</summary>
    public enum Mode { House, Path, Erase, Window, Ivy, Bed, Wall, Place, Decor, Plant, Terrain, Loop }

    /// <summary>What a drag changes.</summary>
    public enum Drag
    {
        None, Loop, NewHouse, Move, Corner, Turn, Height, Rise, Ridge, Elev, Paint, Wall, Prop,
        TerrainDraw, TerrainMove, WallTop, FreePitch, RidgeHeight, RidgeSlope, Tilt,
    }

    /// <summary>A point by which something chosen is pulled.</summary>
    public readonly record struct Handle(Drag kind, int corner, Vector3 world, string label);

    /// <summary>A bridge between two raised houses, from wall to wall.</summary>
    public readonly record struct Link(LabHouse first, LabHouse second, Vector3 from, Vector3 to);

    /// <summary>What everything has that stands in the lab.</summary>
    public abstract class LabThing
    {
        /// <summary>The cells of the map that belong to it.</summary>
        public List<int> cells = [];

        // Scene times; −1 where it has not happened
        public float born, dying = -1, heard = -1;

        public SceneObject? go;

        public bool Alive => dying < 0;

        /// <summary>What looks random about it follows from this.</summary>
        public abstract int Seed { get; set; }
    }

    /// <summary>A house: its design, its place and what is shown of it.</summary>
    public sealed class LabHouse : LabThing
    {
        public LabHouseSpec spec = new();
        public override int Seed { get => spec.seed; set => spec.seed = value; }

        /// <summary>Centre in x and z, and degrees about the vertical.</summary>
        public Vector2 c;
        public float yaw;

        public float roofBorn = -1;

        public SceneObject? body, roof, stilts, ivy;
        public KeyHash? placeKey, bodyKey, roofKey, stiltKey, ivyKey;

        /// <summary>Ivy and decorations change shape while they grow.</summary>
        public bool ivyGrowing;

        /// <summary>How its tiles fall into place, while they do.</summary>
        public FallingTiles? falling;
    }

    /// <summary>A wall, a fence, or a house that grew on a closed line.</summary>
    public sealed class LabWall : LabThing
    {
        public LabWallSpec spec = new();
        public override int Seed { get => spec.seed; set => spec.seed = value; }

        /// <summary>The part of its length that is there.</summary>
        public float grown = 1;
        public float roofBorn = -1;

        /// <summary>Height at which it stands, and a key of the ground along it.</summary>
        public float foot;
        public KeyHash groundKey;

        public SceneObject? body, roof;
        public KeyHash? gateKey, key, roofKey;
        public FallingTiles? falling;
    }

    /// <summary>A piece of the catalogue.</summary>
    public sealed class LabProp : LabThing
    {
        public string id = "";

        public Vector2 c;
        public float scale = 1;

        /// <summary>Degrees about the vertical, less than a whole turn however often it was turned.</summary>
        public float yaw { get; set => field = Maths.Repeat(value, 360); }

        /// <summary>Height above the ground on which it stands.</summary>
        public float y;

        /// <summary>Placed without a grid, tilted as one likes; a lamp among these may be switched off.</summary>
        public bool free, lit;
        public float pitch, roll;

        /// <summary>A post under a slanting joint: its place in x and z, its width in y, 0 for none; and its height.</summary>
        public Vector3 pier;
        public float pierH;

        public override int Seed { get; set; }

        /// <summary>The colour of its wood; −1 follows from the seed.</summary>
        public int wood = -1;

        /// <summary>How weathered it is, NaN where it is as it came, and its paint; an alpha of 0 keeps the first.</summary>
        public float[] look = PieceLook.Unset();
        public Color paint;

        public SceneObject? body;
        public KeyHash? key;

        /// <summary>What it shows where all pieces of its kind are equal.</summary>
        public SceneObject? copy;

        /// <summary>The heights of both banks under a crossing, none where it finds none, and where it stood when they were measured.</summary>
        public Vector2? banks;
        public (int Map, bool Built, Vector2 C, float Yaw, float Scale, float Y) banksOf;

        /// <summary>What reaches from it down to the ground, and the heights for which that was built.</summary>
        public SceneObject? steps;
        public Vector2? stepsTo;
    }

    /// <summary>A hill along a line.</summary>
    public sealed class LabRidge : LabThing
    {
        public List<Vector2> pts = [];

        /// <summary>Above the land, and how far it reaches to each side.</summary>
        public float height = 0.45f, width = 0.9f;

        /// <summary>By how much it has raised each vertex of the ground, and how high that was before any ridge.</summary>
        public Dictionary<int, (float Add, float Was)> applied = [];

        public override int Seed { get; set; }
    }
}
