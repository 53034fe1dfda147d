/*
 * Kills one seeded game eight times; an exception from Killer fails the test.
 */
using Reedhaven.Bench;

namespace Reedhaven.Game.Tests;

public class KillTests
{
    [Fact]
    public void AKilledGameFindsItsWorldAgain()
    {
        using var killer = new Killer(seed: 100);
        for (var n = 0; n < 8; n++) killer.Kill();
    }
}
