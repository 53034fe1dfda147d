/*
 * Checks UpdateCheck.Newer: parts compare as numbers, a missing part equals zero, and surrounding
 * blanks do not matter.
 */
namespace Reedhaven.Game.Tests;

public sealed class UpdateCheckTests
{
    [Theory]
    [InlineData("1.10", "1.9", true)]
    [InlineData("1.2.1", "1.2", true)]
    [InlineData("1.2.0", "1.2", false)]
    [InlineData("1.2b", "1.2", false)]
    [InlineData(" 2 ", "1.9.9", true)]
    public void VersionsAreComparedNumberByNumber(string a, string b, bool newer) => Assert.Equal(newer, UpdateCheck.Newer(a, b));
}
