namespace Reedhaven.Shots;

/// <summary>One of the lost for each thing that they do, as one meets them in the ruined town.</summary>
public sealed class LostNear : Wasteland
{
    public override IReadOnlyList<Look> Looks =>
    [
        .. WastelandZombies.Everybody.Where(static z => z.Here).DistinctBy(static z => z.act).OrderBy(static z => z.act).Select(static z =>
        {
            // Who is busy with something is seen over his shoulder.
            var (sin, cos) = MathF.SinCos((z.yaw + (z.act is WastelandZombies.Do.Push or WastelandZombies.Do.Bang or WastelandZombies.Do.Rummage ? 125 : -40)) * Maths.Radians);
            return new Look(z.At + new Vector3(0.62f * sin, 0.26f, 0.62f * cos), z.At + new Vector3(0, 0.12f, 0)) { FieldOfView = 45, Hour = 15, Width = 900, Height = 700 };
        }),
    ];

    protected override void Paint(World w)
    {
        base.Paint(w);
        w.BeginStroke();
        Fill(w, Tool.Water, 30, 62, 12, 8);
        w.EndStroke();
    }

    public override void Before(Look look) { }
}
