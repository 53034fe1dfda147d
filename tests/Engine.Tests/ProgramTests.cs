/*
 * Calls the desktop program's Main with different command lines and compares the exit code it
 * returns.
 */
namespace Reedhaven.Engine.Tests;

public class ProgramTests
{
    [Theory]
    [InlineData(2, "-freshIsland", "-wrong")]
    [InlineData(2, "-updateTest")]
    [InlineData(0, "--help")]
    public void TheCommandLineIsAnsweredBeforeAnythingOpens(int code, params string[] args) =>
        Assert.Equal(code, Desktop.Program.Main(args));
}
