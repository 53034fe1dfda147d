/*
 * Lines up a cube, a sphere and a tall block that share one material, so that only shape and light
 * differ between them.
 */
namespace Reedhaven.Shots;

/// <summary>Plain bodies in plain colours: light, shadow and perspective.</summary>
public sealed class Blocks : LineUp
{
    protected override void Fill()
    {
        var material = new Material(Shader.Find("Reedhaven/VertexColorLit")!);
        Piece("方", Primitives.Cube, material);
        Piece("球", Primitives.Sphere, material);
        // Twice the height comes from the object's scale, not from another mesh, so this body also
        // shows shading under uneven scaling.
        var tower = new SceneObject("Tower") { LocalScale = new Vector3(1, 2, 1) };
        var shown = tower.Add<MeshRenderer>();
        (shown.Mesh, shown.Material) = (Primitives.Cube, material);
        Piece("高方", tower);
    }
}
