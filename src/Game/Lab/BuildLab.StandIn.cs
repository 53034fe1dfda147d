namespace Reedhaven;

/// <summary>The building lab: nothing can be designed yet.</summary>
public partial class BuildLab : Component
{
    public int pathVersion;
    public void WalkCells(Dictionary<int, Vector3> spots) { }
    public bool CloseUp => false;
    public float FloorY(Vector3 at) => 0;
    public float FocusY(Vector3 target) => 0;
    public List<int>? WalkwayAnchor(int cell) => null;
    public void CollectWalkWalls(Action<Matrix4x4, Vector3> add) { }
    public void Undo() { }
    public void Redo() { }
}
