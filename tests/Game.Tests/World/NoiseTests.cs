/*
 * Fixes the exact output of the hash and of the random streams, because worlds are generated from
 * them and a changed bit would give other towns.
 */
namespace Reedhaven.Game.Tests;

public class NoiseTests
{
    // Worked out apart from the code, with whole numbers of any size
    [Theory]
    [InlineData(0, 0, 0, 0f)]
    [InlineData(1, 2, 3, 0.5932220220565796f)]
    [InlineData(-5, 7, 823, 0.19784274697303772f)]
    [InlineData(-16, -16, 2, 0.7674587965011597f)]
    public void HashesNeverChange(int i, int j, int k, float expected)
    {
        Assert.Equal(expected, Noise.Hash(i, j, k));
        // On whole coordinates the smooth noise must pass through the hash itself.
        Assert.Equal(expected, Noise.Value2(i, j, k));
    }

    [Fact]
    public void StreamsNeverChangeAndCopiesRepeat()
    {
        var stream = new Noise.Rng(0.3f);
        // Rng is a value: the copy keeps the state it was taken with, however far the first stream
        // moves on.
        var copy = stream;
        Assert.Equal([0.4725390374660492f, 0.15630601346492767f, 0.9528888463973999f], [stream.Next(), stream.Next(), stream.Next()]);
        Assert.Equal(0.4725390374660492f, copy.Next());
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(-0.5f, 1)]
    [InlineData(0.5f, 1u << 31)]
    [InlineData(1, uint.MaxValue)]
    [InlineData(7, uint.MaxValue)]
    public void EverySeedGivesALivingStream(float seed, uint state) => Assert.Equal(state, new Noise.Rng(seed).s);
}
