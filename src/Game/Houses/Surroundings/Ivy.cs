namespace Reedhaven;

public static partial class Houses
{
    static readonly Color[] IvyLeaves =
        Array.ConvertAll<Color, Color>([new(0.2f, 0.36f, 0.14f, 1), new(0.27f, 0.44f, 0.17f, 1), new(0.17f, 0.3f, 0.13f, 1), new(0.33f, 0.47f, 0.2f, 1)], Colours.ToLinear);

    /// <summary>Strands of ivy from a root up a wall of height H; side is the wall's horizontal direction.</summary>
    /// <param name="spread">How far the strands wander to either side.</param>
    /// <param name="from">Where the wall ends on either side of the root.</param>
    public static void GrowIvy(
        HouseParts P, Matrix4x4 T, Vector3 root, Vector3 normal, Vector3 side, float H, float spread, Rand r,
        float from = float.NegativeInfinity, float to = float.PositiveInfinity)
    {
        const float step = 0.03f;
        var facing = Maths.Normalise(T.Vector(normal));
        var yaw = MathF.Atan2(facing.X, facing.Z);
        var strands = (int)(4 * r.N()) + 3;
        for (var i = 0; i < strands; i++)
        {
            var pos = root + side * ((r.N() - 0.5f) * spread * 0.4f);
            var dir = Maths.Normalise(Vector3.UnitY + side * ((r.N() - 0.5f) * 1.6f));
            var steps = (int)((0.45f + 0.5f * r.N()) * H / step);
            for (var j = 0; j < steps; j++)
            {
                dir = Maths.Normalise(dir + new Vector3(0, 0.15f, 0) + side * ((r.N() - 0.5f) * 0.7f));
                dir = Maths.Normalise(dir - normal * Vector3.Dot(dir, normal));
                pos += step * dir;
                var aside = Vector3.Dot(side, pos - root);
                if (MathF.Abs(aside) > spread) dir -= side * (0.5f * MathF.Sign(aside));
                pos += side * (Maths.Clamp(aside, from, to) - aside);

                // Fewer leaves towards the tip
                if (r.N() > 0.75f * (1 - 0.6f * j / steps)) continue;
                var away = 0.004f + 0.01f * r.N();
                var shift = (r.N() - 0.5f) * 0.04f;
                var size = 0.035f + 0.03f * r.N();
                var pitch = (r.N() - 0.5f) * 0.6f;
                var leaf = Of(r, IvyLeaves);
                P.leaves.Card(T.Point(pos + normal * away + side * shift), size, size, yaw, pitch, facing, Geo.Vary(leaf, r.N(), 0.15f), 0.01f);
            }
        }
    }
}
