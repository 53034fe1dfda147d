namespace Reedhaven;

/// <summary>Small plants of one kind all over the meadows, placed afresh for each camera.</summary>
public abstract class MeadowField : Component
{
    public Material? material;

    private protected abstract MeadowDrawer Drawer { get; }

    public long Triangles { get; private set; }
    public long BufferBytes => Drawer.BufferBytes;
    public void TrimBuffers() => Drawer.TrimBuffers();

    public override void OnEnable() => Camera.BeforeRender += Draw;
    public override void OnDisable()
    {
        Camera.BeforeRender -= Draw;
        Drawer.Release();
    }

    public void Draw(Camera camera) => Triangles = material.Alive() && !camera.IsMirror ? DrawPlants(camera, material) : 0;

    /// <summary>Draws what the camera sees and returns the number of triangles.</summary>
    protected abstract long DrawPlants(Camera camera, Material material);
}
