using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>
/// Draws the shots named on the command line, or lists the names when there are none. It returns 0
/// when all went well, 1 when a shot failed and 2 for an unknown name.
/// </summary>
public static class Program
{
    public static int Main(string[] args)
    {
        var all = Named.All<Shot>();
        if (args.Length == 0)
        {
            foreach (var (name, _) in all) Console.WriteLine(name);
            return 0;
        }
        // "highland-kit" also draws all its sheets, such as highland-kit-walls.
        args = [.. args.SelectMany(a => all.Exists(s => s.Name == a) ? [a] : all.Where(s => s.Name.StartsWith(a + "-")).Select(s => s.Name).DefaultIfEmpty(a))];
        // A name that matched nothing was kept as it is above, so it turns up here, before any
        // window is opened.
        var unknown = args.Where(a => a != "--all" && all.TrueForAll(s => s.Name != a)).ToList();
        if (unknown.Count > 0)
        {
            Console.Error.WriteLine($"No such shot: {string.Join(", ", unknown)}. There are: {string.Join(", ", all.Select(s => s.Name))}");
            return 2;
        }

        App.Arguments = ["-freshIsland", "-noSave"];
        Files.DataFolder = RhPhotos.Folder = Path.GetFullPath("artifacts/player");
        // Has to exist before graphics start, which look up their functions through it.
        using var window = new Window("Reedhaven shots", 64, 64, hidden: true);
        Graphics.Start(Window.GetProcAddress);
        App.IsBatch = false;
        Workbench.Open();
        var failed = 0;
        foreach (var (name, type) in all)
        {
            // Goes through the known shots, not the arguments, so a name given twice is drawn
            // once.
            if (!args.Contains(name) && !args.Contains("--all")) continue;
            // Creating the shot is inside the try too, so one that fails is counted and the rest
            // still get drawn.
            try { Studio.Take(name, (Shot)Activator.CreateInstance(type)!); }
            catch (Exception e)
            {
                Console.Error.WriteLine($"{name}: {e}");
                failed++;
            }
        }
        Graphics.Stop();
        return failed == 0 ? 0 : 1;
    }
}
