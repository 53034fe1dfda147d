using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestCollectionOrderer("Reedhaven.Game.Tests.AnyOrder", "Reedhaven.Game.Tests")]
[assembly: TestCaseOrderer("Reedhaven.Game.Tests.AnyOrder", "Reedhaven.Game.Tests")]

namespace Reedhaven.Game.Tests;

/// <summary>No test may lean on what another one left. SHUFFLE=7 ./test mixes classes and tests, in the same way whenever the number is the same.</summary>
public sealed class AnyOrder : ITestCollectionOrderer, ITestCaseOrderer
{
    static readonly string? seed = Environment.GetEnvironmentVariable("SHUFFLE");

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> all) => Mixed(all, static c => c.DisplayName);

    public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> all) where T : ITestCase => Mixed(all, static c => c.DisplayName);

    static IEnumerable<T> Mixed<T>(IEnumerable<T> all, Func<T, string> name)
    {
        if (seed is null) return all;
        T[] mixed = [.. all.OrderBy(name, StringComparer.Ordinal)];
        new Random(int.Parse(seed)).Shuffle(mixed);
        return mixed;
    }
}
