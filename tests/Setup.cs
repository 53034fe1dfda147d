using System.Runtime.CompilerServices;

// Scene, clocks and preferences are one for the whole program, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

static class Setup
{
    /// <summary>Tests have a data folder of their own and never see the player's, nor the worlds that other tests painted.</summary>
    [ModuleInitializer]
    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("reedhaven-tests-").FullName;
        Files.DataFolder = folder;
        App.Arguments = ["-freshIsland"];
        Reedhaven.Workshop.Workbench.Open();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
    }
}
