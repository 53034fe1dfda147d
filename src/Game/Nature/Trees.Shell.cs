namespace Reedhaven;

// Trees copied from the workshop's sculpted ones.
public static partial class Trees
{
    /// <summary>The sculpted trees; null where they are not drawn.</summary>
    public static Mesh[]? ShellMeshes { get; set; }

    /// <summary>Takes the copies of the chunk being planted.</summary>
    public static ShellBuilder? Shell { get; set; }

    /// <summary>Places one sculpted tree; false, and no draw taken, when there are none.</summary>
    public static bool ShellTree(Vector3 p, ref Noise.Rng r, int palette, float height)
    {
        if (ShellMeshes is not { Length: > 0 } meshes || Shell is not { } shell) return false;
        var m = Noise.Pick(meshes, r.Next());
        var s = height / MathF.Max(m.Bounds.Max.Y, 0.01f);
        var tilt = (r.Next() - 0.5f) * form.lean * 60 + shape.offset * 12;
        var spin = 360 * r.Next();
        var turn = Rotation.EulerRadians(0, shiftDir, 0) * Rotation.Euler(tilt, spin, 0);
        var wide = shape.width * form.wide * s;
        shell.Add(m, Matrix4x4.TRS(p, turn, new Vector3(wide, shape.height * form.tall * s, wide)), palette);
        return true;
    }
}
