/*
 * Makes a flat, level grid of 48 by 48 squares, centred on its parent, and leaves the look of the
 * clouds to a shader; without that shader no object is created.
 */
namespace Reedhaven;

static partial class SnowlandEnvironment
{
    /// <summary>Lays the clouds around the foot of the highland.</summary>
    public static void BuildCloudSea(SceneObject parent)
    {
        const int squares = 48;
        const float edge = 190, height = 2.05f;
        if (Shader.Find("Reedhaven/CloudSea") is not { } shader) return;

        var at = new Vector3[(squares + 1) * (squares + 1)];
        var up = new Vector3[at.Length];
        up.AsSpan().Fill(Vector3.UnitY);
        var triangles = new List<int>(squares * squares * 6);
        for (var r = 0; r <= squares; r++)
            for (var c = 0; c <= squares; c++)
            {
                var i = (squares + 1) * r + c;
                at[i] = new Vector3(edge * ((float)c / squares - 0.5f), height, edge * ((float)r / squares - 0.5f));
                // Points in the last row and column only close the squares before them and start
                // none. With 49 points to a row, square 0 uses points 0, 49, 1 and 50.
                if (r < squares && c < squares) triangles.AddRange([i, i + squares + 1, i + 1, i + 1, i + squares + 1, i + squares + 2]);
            }

        var sea = new SceneObject("Snowland Cloud Sea", parent) { Layer = 30 }.Add<MeshRenderer>();
        sea.Mesh = Mesh.Make("CloudSeaMesh", at, up, [], [.. triangles]);
        sea.Material = new Material(shader, "CloudSeaMat");
        // The shader gets the same height as the mesh, so both must come from this constant.
        sea.Material.Set("_BaseY", height);
        sea.Material.Set("_Density", 0.8f);
        (sea.Shadows, sea.ReceiveShadows) = (ShadowCasting.Off, false);
    }
}
