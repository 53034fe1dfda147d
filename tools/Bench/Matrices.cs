namespace Reedhaven.Bench;

/// <summary>A million points moved by a matrix.</summary>
public sealed class Matrices : Measurement
{
    Vector3 sum;

    public override void Run()
    {
        var m = Matrix4x4.TRS(new Vector3(1, 2, 3), Rotation.Euler(10, 20, 30), Vector3.One);
        for (var i = 0; i < 1_000_000; i++) sum += m.Point(new Vector3(i, 1, 2));
    }
}
