/*
 * Keeps one renderer for each square's rock, made when its first mesh arrives.
 */
namespace Reedhaven;

// Rock over steep ground
public sealed partial class Island
{
    readonly Dictionary<int, MeshRenderer> crags = [];

    void ShowRock(int square, Mesh? mesh)
    {
        if (!crags.TryGetValue(square, out var part))
        {
            if (mesh is null) return;
            crags[square] = part = Show("Ground Crag " + square, groundMaterial, ShadowCasting.On, reflected: true);
        }
        // The mesh handed in earlier is destroyed here, so callers must not keep using it.
        part.Mesh?.Destroy();
        part.Mesh = mesh;
        if (mesh is not null) fresh.Add(mesh);
    }
}
