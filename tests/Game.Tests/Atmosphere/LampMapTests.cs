/*
 * Reads back the texture that LampMap.Show leaves in the shader global _LampLight, to check
 * partial updates and the shade of houses. The global holds the light of the map shown last, so
 * each reading has to come before the next Show.
 */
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
        // Lamps 20 and 21 go, and one comes far outside the old rows.
        Vector4[] changed = [.. lamps[..20], .. lamps[22..], new Vector4(20, 1, 20, 1)];
        map.Show(changed);
        var after = Light();
        new LampMap().Show(changed);
        Assert.Equal(Light(), after);
        // Without this, a map that ignored the change could pass.
        Assert.NotEqual(before, after);

        static ulong[] Light() => ((Texture)ShaderGlobals.Texture("_LampLight")!).Pixels<ulong>().ToArray();
    }

    /// <summary>A lamp before a house lights its front and the street, but not what lies behind.</summary>
    [Fact]
    public void NoLightFallsThroughHouses()
    {
        var world = new World();
        world.Apply(Tool.Land, Grid.Rectangle(40, 40, 16, 16), StreetDensity.Original, CellBiome.Default);
        world.Apply(Tool.House, Grid.Rectangle(44, 48, 8, 1), StreetDensity.Original, CellBiome.Default);
        new LampMap { World = world }.Show([new Vector4(0.5f, 0.3f, -0.18f, 0.7f)]);
        Assert.True(At(-0.7f) > 0.1f && At(0.1f) > 0.1f);
        Assert.Equal(0, At(1.3f));

        static float At(float z)
        {
            var map = (Texture)ShaderGlobals.Texture("_LampLight")!;
            // Four pixels to a unit, four halves to a pixel: z = -0.7 gives row 189, and the
            // column is 194.
            return (float)map.Pixels<Half>()[4 * ((int)((z + 48) * 4) * map.Width + (int)(48.5f * 4))];
        }
    }
}
