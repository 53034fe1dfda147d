using System.Reflection;

namespace Reedhaven.Game.Tests;

public class PaletteTests
{
    // A table that reads the palette in its own initialiser may run before it and would stay black for ever
    [Fact]
    public void NoColourOfTheTownIsMissing()
    {
        foreach (var field in typeof(Houses).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (field.GetValue(null) is not (Vector4 or Vector4[])) continue;
            var colours = field.GetValue(null) as Vector4[] ?? [(Vector4)field.GetValue(null)!];
            Assert.All(colours, c => Assert.True(c != default, field.Name));
        }
    }
}
