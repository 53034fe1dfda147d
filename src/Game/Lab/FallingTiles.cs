namespace Reedhaven;

/// <summary>The tiles of a new roof, which drop into place row by row from the eaves up.</summary>
public sealed class FallingTiles
{
    /// <summary>Until all lie still, and how deep each falls.</summary>
    public const float Seconds = 1.1f, Depth = 0.22f;

    readonly List<(Mesh Mesh, Vector3[] Still)> meshes = [];
    readonly Vector3 low = new(float.PositiveInfinity), high = new(float.NegativeInfinity);

    FallingTiles(SceneObject roof)
    {
        foreach (var part in roof.Children)
        {
            if (part.Get<MeshRenderer>()?.Mesh is not { Readable: true } mesh) continue;
            var tiles = mesh.Get<Vector3>(VertexAttribute.Position);
            meshes.Add((mesh, tiles));
            // The bounds of a mesh are wider than its tiles, which would then fall nearly all at once.
            foreach (var v in tiles) (low, high) = (Vector3.Min(low, v), Vector3.Max(high, v));
        }
    }

    /// <summary>Shows a roof so many seconds into the fall. What holds its tiles is made when the fall begins and dropped when it ends.</summary>
    public static void Pose(ref FallingTiles? falling, SceneObject roof, float t)
    {
        if (t >= Seconds && falling is null) return;
        falling ??= new FallingTiles(roof);
        falling.Pose(t);
        if (t >= Seconds) falling = null;
    }

    void Pose(float t)
    {
        var size = Vector3.Max(high - low, new Vector3(1e-6f));
        foreach (var (mesh, rest) in meshes)
        {
            var tiles = mesh.Channel<Vector3>(VertexAttribute.Position);
            for (var i = 0; i < rest.Length; i++)
            {
                var v = rest[i];
                if (t < Seconds)
                {
                    float row = MathF.Floor(8 * Maths.Clamp01((v.Y - low.Y) / size.Y)), column = MathF.Floor(10 * Maths.Clamp01((v.X - low.X) / size.X));
                    var u = (t - row * 0.0625f - column * 0.018f) / 0.32f;
                    if (u < 1) v.Y += u < 0 ? Depth : Depth * (1 - Bounce(u));
                }
                tiles[i] = v;
            }
            mesh.Touch();
        }
    }

    static float Bounce(float t) => t switch
    {
        < 1 / 2.75f   => 7.5625f * t * t,
        < 2 / 2.75f   => 7.5625f * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
        _             => 7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f,
    };
}
