using System.Reflection;
using System.Text.RegularExpressions;

namespace Reedhaven;

/// <summary>What a tool can do: each class of one kind, under a name made from the class name. <c>WetStreet</c> is wet-street.</summary>
static partial class Named
{
    public static List<(string Name, Type Type)> All<T>() =>
    [
        .. Assembly.GetExecutingAssembly().GetTypes()
            .Where(t => t.IsSubclassOf(typeof(T)) && !t.IsAbstract)
            .Select(t => (WordStart().Replace(t.Name, "-$0").ToLowerInvariant(), t))
            .OrderBy(found => found.Item1, StringComparer.Ordinal),
    ];

    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex WordStart();
}
