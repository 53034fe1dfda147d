namespace Reedhaven.Engine.Tests;

public class MathsTests
{
    [Fact]
    public void EulerTurnsZThenXThenY()
    {
        var right = Vector3.Transform(Vector3.UnitZ, Rotation.Euler(0, 90, 0));
        Assert.True(Maths.Same(Vector3.UnitX, right));
        var mixed = Vector3.Transform(Vector3.UnitX, Rotation.Euler(90, 90, 90));
        Assert.True(Maths.Same(Vector3.UnitX, mixed), $"{mixed}");
    }
}
