namespace Reedhaven;

/// <summary>The building lab: nothing can be designed yet.</summary>
public partial class BuildLab : Component
{
    public int pathVersion;
    /// <summary>Ridges and roofs of the houses built by hand, and how often they were built.</summary>
    public static List<(Vector3 from, Vector3 to)> HandRidges { get; } = [];
    public static List<MeshRenderer> HandRoofs { get; } = [];
    public static int HandVersion => 0;
    public void WalkCells(Dictionary<int, Vector3> spots) { }
    public bool CloseUp => false;
    public float FloorY(Vector3 at) => 0;
    public float FocusY(Vector3 target) => 0;
    public List<int>? WalkwayAnchor(int cell) => null;
    public void CollectWalkWalls(Action<Matrix4x4, Vector3> add) { }
    public void Undo() { }
    public void Redo() { }
}
