/*
 * Checks the range limits and the spread of Chance by replacing its shared Dice: a rigged Random
 * that throws only extremes shows which ends a range includes, and a seeded one makes the
 * statistics repeatable. Dice is static, so Dispose puts Random.Shared back after each test.
 */
namespace Reedhaven.Engine.Tests;

public class ChanceTests : IDisposable
{
    public void Dispose() => Chance.Dice = Random.Shared;

    /// <summary>Always the lowest or always the highest throw.</summary>
    sealed class Loaded(bool high) : Random
    {
        public override int Next(int end) => high ? end - 1 : 0;
        public override int Next(int from, int to) => high ? to - 1 : from;
    }

    [Theory]
    [InlineData(false, 0, -2, 3)]
    [InlineData(true, 1, 5, 6)]
    public void RangesOfFloatsIncludeBothEndsAndThoseOfWholeNumbersOnlyTheFirst(bool high, float value, float ofFloats, int ofWholes)
    {
        Chance.Dice = new Loaded(high);
        Assert.Equal((value, ofFloats, ofWholes), (Chance.Value, Chance.Range(-2f, 5f), Chance.Range(3, 7)));
        Assert.Equal(4, Chance.Range(4, 4));
    }

    [Fact]
    public void PointsFillTheSphereEvenly()
    {
        Chance.Dice = new Random(1);
        Vector3 sum = default, inner = default;
        var inside = 0;
        for (var i = 0; i < 20_000; i++)
        {
            var on = Chance.OnSphere;
            Assert.Equal(1, on.Length(), 1e-5f);
            sum += on;
            var within = Chance.InSphere;
            inner += within;
            if (within.Length() < 0.5f) inside++;
        }
        Assert.True((sum / 20_000).Length() < 0.02f && (inner / 20_000).Length() < 0.02f);
        // A ball of half the radius holds 0.5³ = 0.125 of the volume, about 2,500 of the 20,000
        // points. Spreading the radius evenly would put half of them there.
        Assert.InRange(inside / 20_000f, 0.115f, 0.135f);
    }
}
