namespace Reedhaven;

/// <summary>The wasteland's horizon and the skirt around its map: not there yet.</summary>
public static class WastelandGround
{
    public static void Skirt(SceneObject parent, Material? ground) { }
    public static void Reskirt() { }
    public static void Horizon(SceneObject parent) { }
}
