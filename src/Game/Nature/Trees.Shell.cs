namespace Reedhaven;

// Trees copied from the workshop's sculpted ones.
public static partial class Trees
{
    /// <summary>Places one sculpted tree; false, and no draw taken, when there are none.</summary>
    public static bool ShellTree(Woodland to, in Habit habit, Vector3 p, ref Noise.Rng r, int palette, float height)
    {
        if (to is not { Sculpted: { Length: > 0 } meshes, Shells: { } shells }) return false;
        var (form, shape, towards) = habit;
        var m = Noise.Pick(meshes, r.Next());
        var s = height / MathF.Max(m.Bounds.Max.Y, 0.01f);
        var tilt = (r.Next() - 0.5f) * form.lean * 60 + shape.offset * 12;
        var spin = 360 * r.Next();
        var turn = Rotation.EulerRadians(0, towards, 0) * Rotation.Euler(tilt, spin, 0);
        var wide = shape.width * form.wide * s;
        shells.Add(m, Matrix4x4.TRS(p, turn, new Vector3(wide, shape.height * form.tall * s, wide)), palette);
        return true;
    }
}
