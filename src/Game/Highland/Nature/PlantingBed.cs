namespace Reedhaven;

/// <summary>How deep each plant of a clump must sink, and how it must lean, to stand on the ground where a player has set it.</summary>
public sealed class PlantingBed
{
    readonly float[] dy = new float[6];
    readonly Vector3[] normal = new Vector3[6];

    /// <summary>Where the plants of a clump grow, in its own units: six poppies in a spiral, or a rheum and a young one.</summary>
    public static Vector3 PlantOffset(bool poppy, int i)
    {
        if (!poppy) return i == 0 ? new Vector3(-0.2f, 0, 0) : new Vector3(0.39f, 0, 0.15f);
        return Geo.Around(2.4f * i) * new Vector3(0.19f + 0.13f * (i % 2), 0, 0.22f + 0.04f * (i % 2));
    }

    /// <summary>Measures the ground under a clump.</summary>
    /// <param name="foot">Where the clump stands, with the height of its frame.</param>
    /// <param name="yaw">How far it is turned, in degrees.</param>
    public static PlantingBed Read(IslandTerrain ground, bool poppy, Vector3 foot, float yaw, float size)
    {
        var bed = new PlantingBed();
        var turn = Rotation.Euler(0, yaw, 0);
        for (var i = 0; i < (poppy ? 6 : 2); i++)
        {
            var at = foot + Vector3.Transform(PlantOffset(poppy, i) * size, turn);
            var sink = poppy ? 0.006f : i == 0 ? 0.02f : 0.0116f;
            bed.dy[i] = ground.MeshHeightAt(at.X, at.Z) - foot.Y - sink * size - 0.00045f;
            bed.normal[i] = Vector3.Transform(ground.MeshNormalAt(at.X, at.Z, 0.038f * size), Quaternion.Conjugate(turn));
        }
        return bed;
    }

    /// <summary>Sets a plant on its ground.</summary>
    /// <param name="upright">For what stands up; it is moved there.</param>
    /// <param name="foliage">For the leaves that lie on the ground.</param>
    public void Seat(int i, ref Matrix4x4 upright, out Matrix4x4 foliage)
    {
        upright = Matrix4x4.Translate(new Vector3(0, dy[i], 0)) * upright;
        foliage = Lie(upright, normal[i]);
    }

    /// <summary>The same place and size, leaning with the ground.</summary>
    internal static Matrix4x4 Lie(in Matrix4x4 upright, Vector3 normal) =>
        Matrix4x4.Translate(upright.Translation) * Matrix4x4.Rotate(Rotation.FromTo(Vector3.UnitY, normal)) * Matrix4x4.Translate(-upright.Translation) * upright;
}
