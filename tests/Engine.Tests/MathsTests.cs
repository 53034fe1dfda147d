/*
 * Checks the vector, rotation, matrix, ray, colour and noise helpers against values worked out by
 * hand or by undoing a conversion and comparing. Near compares vectors within a small distance,
 * and Euler rebuilds a rotation from angles that were read back. The class has no fields, so its
 * tests share nothing and can run in any order.
 */
namespace Reedhaven.Engine.Tests;

public class MathsTests
{
    /// <summary>
    /// One bound on the distance covers all three components, and a NaN fails too, because
    /// comparing it gives false.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 2e-5f, $"expected {expected}, got {actual}");

    [Fact]
    public void EulerTurnsZThenXThenY()
    {
        // +z looks forward: yaw turns it to +x, pitch down, and the roll comes first of all.
        Near(new(1, 0, 0), Vector3.Transform(Vector3.UnitZ, Rotation.Euler(0, 90, 0)));
        Near(new(0, 0, -1), Vector3.Transform(Vector3.UnitX, Rotation.Euler(0, 90, 0)));
        Near(new(0, -1, 0), Vector3.Transform(Vector3.UnitZ, Rotation.Euler(90, 0, 0)));
        // Roll takes +x to +y, pitch takes +y to +z and yaw takes +z to +x. Any other order of the
        // three ends on a different axis.
        Near(new(1, 0, 0), Vector3.Transform(Vector3.UnitX, Rotation.Euler(90, 90, 90)));
        Near(new(0, -1, 0), Vector3.Transform(Vector3.UnitZ, Rotation.Euler(90, 30, 0)));
    }

    /// <summary>
    /// The rotations are compared, not the angles: at a pitch of 90 yaw and roll turn about the
    /// same line, so many triples describe one rotation.
    /// </summary>
    [Theory]
    [InlineData(10, 200, 350)]
    [InlineData(300, 20, 90)]
    [InlineData(0, 359, 0)]
    [InlineData(90, 40, 0)]
    public void EulerAnglesComeBackFromARotation(float x, float y, float z) =>
        Assert.InRange(Rotation.Angle(Rotation.Euler(x, y, z), Euler(Rotation.ToEuler(Rotation.Euler(x, y, z)))), 0, 0.1f);

    static Quaternion Euler(Vector3 v)
    {
        Assert.InRange(v.X, 0, 360);
        return Rotation.Euler(v.X, v.Y, v.Z);
    }

    [Fact]
    public void MatricesActOnColumnsAndChainFromParentToChild()
    {
        var m = Matrix4x4.TRS(new(10, 20, 30), Rotation.Euler(0, 90, 0), new(2, 3, 4));
        Assert.Equal((10, 20, 30), (m.M03, m.M13, m.M23));
        // Scale comes first, then rotation, then translation: (1, 1, 1) becomes (2, 3, 4), the yaw
        // makes it (4, 3, -2), and the offset gives (14, 23, 28).
        Near(new(10 + 4, 20 + 3, 30 - 2), m.Point(Vector3.One));
        Near(new(4, 3, -2), m.Vector(Vector3.One));
        Near(new(2, 3, 4), m.AxisLengths);
        var child = Matrix4x4.Translate(new(1, 0, 0));
        Near(m.Point(new(1, 0, 0)), (m * child).Translation);
        Near(Vector3.One, m.Inverse().Point(m.Point(Vector3.One)));
        // A scale of zero on one axis cannot be undone; the result is the default matrix, not an
        // exception or NaN.
        Assert.Equal(default, Matrix4x4.Scale(new(1, 0, 1)).Inverse());
        Assert.True(Matrix4x4.Scale(new(-1, 1, 1)).Determinant3() < 0);

        // A slope of 45° squeezed to half its height leans the other way than its points.
        Near(new(1, 2, 0), Matrix4x4.Scale(new(1, 0.5f, 1)).NormalMatrix().Vector(new(1, 1, 0)));
    }

    [Fact]
    public void TurnsBetweenDirectionsAreNeverNaN()
    {
        // Opposite pairs have no unique axis to turn about, ±y is parallel to the usual up
        // direction, and the last two are not of unit length.
        Vector3[] directions = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, new(0, 0, 5), new(1, 2, -3)];
        foreach (var a in directions)
        {
            foreach (var b in directions) Near(Maths.Normalise(b), Vector3.Transform(Maths.Normalise(a), Rotation.FromTo(a, b)));
            Near(Maths.Normalise(a), Vector3.Transform(Vector3.UnitZ, Rotation.Look(a)));
            Assert.Equal(Quaternion.Identity, Rotation.FromTo(a, Vector3.Zero));
        }
        Assert.Equal(Quaternion.Identity, Rotation.Look(Vector3.Zero));
        // Direction and length are blended separately: halfway between lengths 2 and 4 is 3, and 3
        // · √0.5 = √4.5 on each axis.
        Near(new(0, MathF.Sqrt(4.5f), MathF.Sqrt(4.5f)), Rotation.Slerp(new Vector3(0, 2, 0), new Vector3(0, 0, 4), 0.5f));
        Near(Vector3.Transform(Vector3.UnitZ, Rotation.Euler(0, 30, 0)), Vector3.Transform(Vector3.UnitZ, Rotation.Towards(Quaternion.Identity, Rotation.Euler(0, 90, 0), 30)));
    }

    [Fact]
    public void NumbersKeepTheGamesRulesAtTheEdges()
    {
        // Halves go to the even neighbour, so 1.5 and 2.5 both give 2.
        Assert.Equal([0, 2, 2, 4, -2, 0], new[] { 0.5f, 1.5f, 2.5f, 3.5f, -1.5f, -0.5f }.Select(Maths.Round));
        // With the bounds reversed the first one wins, whether the value lies below or above it.
        Assert.Equal((5, 5f, 3), (Maths.Clamp(1, 5, 2), Maths.Clamp(9f, 5, 2), Maths.Clamp(3, 1, 4)));
        // Adding 360 to -1e-9 rounds to 360 in a float, yet the result has to stay below the
        // length.
        Assert.Equal((0f, 350f, 0f), (Maths.Repeat(360, 360), Maths.Repeat(-10, 360), Maths.Repeat(-1e-9f, 360)));
        Assert.Equal((180f, -90f, 20f), (Maths.DeltaAngle(0, 180), Maths.DeltaAngle(0, 270), Maths.DeltaAngle(350, 10)));
        Assert.Equal((0f, 0.5f, 1f), (Maths.SmoothStep(1, 3, 0), Maths.SmoothStep(1, 3, 2), Maths.SmoothStep(1, 3, 9)));
        Assert.Equal((2f, 1.5f), (Maths.MoveTowards(1.8f, 2, 0.5f), Maths.MoveTowards(1, 2, 0.5f)));
        Assert.Equal((Vector3.Zero, 3), (Maths.Normalise(new Vector3(1e-6f, 0, 0)), Maths.Mod(-1, 4)));
    }

    [Fact]
    public void RaysHitWhatLiesBeforeThem()
    {
        var ray = new Ray(new(0, 5, 0), -Vector3.UnitY);
        Assert.Equal((5f, null, null), (ray.Hit(Vector3.Zero, Vector3.UnitY), ray.Hit(new(0, 6, 0), Vector3.UnitY), ray.Hit(Vector3.Zero, Vector3.UnitX)));
        // The second argument of Bounds is half the size: the top lies at y = 1, 4 below the
        // start. A ray that starts inside hits at 0.
        Assert.Equal((4f, 0f, null), (new Bounds(Vector3.Zero, Vector3.One).Hit(ray), new Bounds(new(0, 5, 0), Vector3.One).Hit(ray), new Bounds(new(3, 0, 0), Vector3.One).Hit(ray)));
        Assert.Equal((5f, null), (ray.Hit(new(-1, 0, -1), new(2, 0, -1), new(-1, 0, 2)), ray.Hit(new(1, 0, 1), new(2, 0, 1), new(1, 0, 2))));
    }

    [Fact]
    public void ColoursConvertBothWays()
    {
        var c = Colours.Parse("#A43A2B");
        Assert.True(Vector4.Distance(c, Colours.ToGamma(Colours.ToLinear(c))) < 1e-5f);
        Assert.Equal(0.21404114f, Colours.ToLinear(0.5f), 1e-6f);
        var hsv = Colours.ToHsv(c);
        Assert.True(Vector4.Distance(c, Colours.FromHsv(hsv.X, hsv.Y, hsv.Z)) < 1e-5f);
    }

    [Fact]
    public void NoiseIsSmoothAndStaysInRange()
    {
        float low = 1, high = 0, step = 0;
        for (var i = 0; i < 100_000; i++)
        {
            var (x, y) = (i % 317 * 0.13f - 20, i / 317 * 0.17f - 20);
            var v = Perlin.At(x, y);
            (low, high) = (MathF.Min(low, v), MathF.Max(high, v));
            // A step of 0.001 that changes the value by less than 0.005 rules out jumps at cell
            // borders.
            step = MathF.Max(step, MathF.Abs(v - Perlin.At(x + 0.001f, y)));
        }
        Assert.InRange(low, 0, 0.2f);
        Assert.InRange(high, 0.8f, 1);
        Assert.True(step < 0.005f, $"{step}");
        Assert.Equal(0.5f, Perlin.At(-3, 7));
    }
}
