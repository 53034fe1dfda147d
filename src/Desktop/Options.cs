/*
 * Checks the command line against one table, which also supplies the help text, before anything
 * else starts. Answer hands Main an exit code to return at once, or null to go on.
 */
namespace Reedhaven.Desktop;

/// <summary>The command line. The parts of the game read their own switches from <see cref="App.Arguments"/>.</summary>
static class Options
{
    /// <summary>
    /// A switch without a row here is refused at the start. A non-empty Value means that one more
    /// argument must follow.
    /// </summary>
    static readonly (string Name, string Value, string Text)[] all =
    [
        ("-freshIsland",   "",        "start with a new world and leave all saves alone"),
        ("-noSave",        "",        "open the saves but write nothing"),
        ("-lab",           "",        "the building lab on its own ground; nothing is kept"),
        ("-phoneUI",       "",        "lay the interface out as on a phone"),
        ("-fullVillagers", "",        "draw all villagers in full detail"),
        ("-updateTest",    "ADDRESS", "ask another address for updates"),
        ("-adaptTest",     "",        "lower the picture quality when frames take too long"),
        ("-memCensus",     "",        "write down what takes up memory"),
        ("-gpuBench",      "",        "measure the graphics and write the figures down"),
        ("--gpu-bench",    "",        "the same"),
        ("--help",         "",        "show this text"),
    ];

    /// <summary>Answers a call for help or a mistake; the exit code then, null when the game may start.</summary>
    public static int? Answer(string[] args)
    {
        // Help wins wherever it stands, even beside an unknown option.
        if (args.Contains("--help"))
        {
            Console.WriteLine("Usage: ./play [OPTION]...");
            foreach (var (name, value, text) in all) Console.WriteLine($"  {$"{name} {value}",-22} {text}");
            return 0;
        }
        for (var i = 0; i < args.Length; i++)
        {
            // Without an exact match, case included, Find returns the default tuple, whose Name is
            // null.
            var option = Array.Find(all, o => o.Name == args[i]);
            if (option.Name is null) return Refuse($"Unknown option {args[i]}");
            // The increment also steps over the value, so it is not looked up as an option. With
            // -updateTest alone, i goes from 0 to 1, which is the length, and the start is
            // refused.
            if (option.Value.Length > 0 && ++i == args.Length) return Refuse($"{option.Name} wants an {option.Value.ToLowerInvariant()} behind it");
        }
        return null;
    }

    static int Refuse(string problem)
    {
        Console.Error.WriteLine($"{problem}; --help lists the options");
        return 2;
    }
}
