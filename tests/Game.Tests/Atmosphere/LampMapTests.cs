namespace Reedhaven.Game.Tests;

public class LampMapTests
{
    /// <summary>Where lamps come and go, only the squares around them are drawn anew.</summary>
    [Fact]
    public void TheLightOfChangedLampsIsThatOfAMapMadeAnew()
    {
        Vector4[] lamps = [.. Enumerable.Range(0, 60).Select(n => new Vector4(n % 10 * 2 - 9, 1, n / 10 * 2 - 5, 0.5f + n % 3 * 0.2f))];
        var map = new LampMap();
        map.Show(lamps);
        var before = Light();
        Vector4[] changed = [.. lamps[..20], .. lamps[22..], new Vector4(20, 1, 20, 1)];
        map.Show(changed);
        var after = Light();
        new LampMap().Show(changed);
        Assert.Equal(Light(), after);
        Assert.NotEqual(before, after);

        static ulong[] Light() => ((Texture)ShaderGlobals.Texture("_LampLight")!).Pixels<ulong>().ToArray();
    }
}
