namespace Reedhaven;

public static partial class Houses
{
    /// <summary>From so many sides on a plan counts as round: its roof has neither hips nor lifted corners.</summary>
    const int RoundFrom = 9;

    /// <summary>A roof over a regular plan of n sides and of circumradius rad, its eave at y0; tTop tells how far up the slopes go.</summary>
    public static void PolyRoof(
        HouseParts P, Matrix4x4 T, int n, float rad, float y0, float rise, float over, float lift, float tTop, Color c, in RoofStyle style)
    {
        const int steps = 9;
        var round = n >= RoundFrom;
        var perSide = round ? 2 : 6;
        var rings = new Vector3[steps + 1][];
        for (var i = 0; i <= steps; i++) rings[i] = Ring((float)i / steps * tTop);

        // The eave reaches as far over a wall's middle as over its corners
        var overhang = 1;
        while (overhang <= steps && 1 - (overhang - 1f) / steps * tTop >= (rad - 0.03f) / (rad + over)) overhang++;
        Slopes(P, T, rings, n, perSide, overhang, c, style);
        EaveRows(P, T, rings, n, perSide, new Rand(n * 0.137f + rad * 0.71f + y0 * 0.29f), style);
        if (!round) Hips(P, T, rings, n, perSide, over, lift, RoofDark);

        Vector3[] Ring(float t)
        {
            float s = 1 - t, radius = s * (rad + over), height = y0 + rise * MathF.Pow(t, 2.2f);
            var ring = new Vector3[n * perSide];
            for (var side = 0; side < n; side++)
                for (var j = 0; j < perSide; j++)
                {
                    var u = (float)j / perSide;
                    var swept = round ? 0 : s * s * MathF.Pow(MathF.Abs(2 * u - 1), 3);
                    var p = Vector3.Lerp(PolyCorner(side - 1, n, radius, 0), PolyCorner(side, n, radius, 0), u) * (1 + 0.05f * swept);
                    ring[side * perSide + j] = p with { Y = height + lift * swept };
                }
            return ring;
        }
    }
}
