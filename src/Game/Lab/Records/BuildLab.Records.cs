namespace Reedhaven;

public sealed partial class BuildLab
{
    /// <summary>The tools of the lab.</summary>
    public enum Mode { House, Path, Erase, Window, Ivy, Bed, Wall, Place, Decor, Plant, Terrain, Loop }

    /// <summary>What a drag changes.</summary>
    public enum Drag
    {
        None, Loop, NewHouse, Move, Corner, Turn, Height, Rise, Ridge, Elev, Paint, Wall, Prop,
        TerrainDraw, TerrainMove, WallTop, FreePitch, RidgeHeight, RidgeSlope,
    }

    /// <summary>A point by which something chosen is pulled.</summary>
    public readonly record struct Handle(Drag kind, int corner, Vector3 world, string label);

    /// <summary>A house that stands in the lab: its design, its place and what is shown of it.</summary>
    public sealed class LabHouse
    {
        public LabHouseSpec spec = new();

        /// <summary>Centre in x and z, and degrees about the vertical.</summary>
        public Vector2 c;
        public float yaw;

        /// <summary>The cells of the map that belong to it.</summary>
        public List<int> cells = [];

        // Scene times; −1 where it has not happened
        public float born, roofBorn = -1, dying = -1, heard = -1;

        public SceneObject? go, body, roof;
        public KeyHash? bodyKey, roofKey;

        public bool Alive => dying < 0;
    }
}
