/*
 * Hangs a sphere mesh under this object and, after each frame, moves it to the main camera; Follow
 * calls Ensure first, so a dome whose material comes late is still built.
 */
namespace Reedhaven;

/// <summary>Keeps a great sphere with the painted sky around the eye.</summary>
public sealed class SkyDome : Component
{
    public Material? material;
    public float radius = 300;

    Mesh? mesh;
    SceneObject? dome;

    public override void OnEnable() => Ensure();
    /// <summary>
    /// The mesh outlives the dome, so Ensure can use it again.
    /// </summary>
    public override void OnDisable() => dome?.Destroy();
    public override void OnAfterFrame() => Follow();

    public void Ensure()
    {
        if (!material.Alive()) return;
        if (!mesh.Alive())
        {
            mesh = Primitives.MakeSphere(24, 16);
            mesh.Name = "Sky Dome";
            // Bounds this wide keep view culling from dropping the sky.
            mesh.Bounds = new Bounds(mesh.Bounds.Centre, new Vector3(50_000));
        }
        if (dome.Alive()) return;
        dome = new SceneObject("Sky Dome", Object);
        var shown = dome.Add<MeshRenderer>();
        (shown.Mesh, shown.Material, shown.Shadows, shown.ReceiveShadows) = (mesh, material, ShadowCasting.Off, false);
    }

    public void Follow()
    {
        Ensure();
        if (!dome.Alive() || Scene.MainCamera is not { } camera) return;
        dome.Position = camera.Object.Position;
        // As a child the dome would otherwise turn with its parent.
        dome.Rotation = Quaternion.Identity;
        dome.LocalScale = new Vector3(2 * radius);
    }
}
