/*
 * Runs the measurements whose names begin with one of the arguments, or all of them without
 * arguments, and prints a line for each. One special first argument turns the process into a
 * painting run instead. A word that fits no name ends the program with code 2 before anything is
 * measured.
 */
using System.Diagnostics;
using Reedhaven.Workshop;

namespace Reedhaven.Bench;

public static class Program
{
    public static int Main(string[] args)
    {
        if (args is [Killer.PaintUntilKilled, var folder, var seed]) return PaintingRun.Run(folder, int.Parse(seed));
        var all = Named.All<Measurement>();
        var unknown = args.Where(a => !all.Exists(m => IsMeant(m.Name, a))).ToList();
        if (unknown.Count > 0)
        {
            Console.Error.WriteLine($"No such measurement: {string.Join(", ", unknown)}. There are: {string.Join(", ", all.Select(m => m.Name))}");
            return 2;
        }
        Files.DataFolder = Path.GetFullPath("artifacts/player");
        Workbench.Open();
        foreach (var (name, type) in all)
            if (args.Length == 0 || Array.Exists(args, a => IsMeant(name, a))) Measure(name, (Measurement)Activator.CreateInstance(type)!);
        return 0;

        static bool IsMeant(string name, string word) => name.StartsWith(word, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>
    /// Each time stands beside its ratio to the yardstick. The note is read before Finish, since
    /// many notes look at what Finish takes down.
    /// </summary>
    static void Measure(string name, Measurement m)
    {
        m.Prepare();
        // What is made once is no part of the figures.
        var started = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(started).TotalSeconds < 0.7) { m.Run(); m.Yardstick(); }

        // Both take turns, so that a busy moment of the machine hits both, and neither clears up after the other.
        List<double> times = [], yardsticks = [];
        started = Stopwatch.GetTimestamp();
        // At least five rounds, however slow, and at most 50; in between, three seconds end it,
        // collections included.
        while (times.Count < 5 || times.Count < 50 && Stopwatch.GetElapsedTime(started).TotalSeconds < 3)
        {
            GC.Collect();
            times.Add(Time(m.Run) - m.Idle());
            GC.Collect();
            yardsticks.Add(Time(m.Yardstick));
        }
        Console.WriteLine($"{name,-28} {Median(times),9:0.000} ms   {Median(times) / Median(yardsticks),7:0.00} × yardstick   {m.Note}".TrimEnd());
        m.Finish();
    }

    static double Time(Action run)
    {
        var t = Stopwatch.GetTimestamp();
        run();
        return Stopwatch.GetElapsedTime(t).TotalMilliseconds;
    }

    static double Median(List<double> values)
    {
        // Sorts the list in place. Five values give index 2 twice, six give the mean of indices 2
        // and 3.
        values.Sort();
        return (values[(values.Count - 1) / 2] + values[values.Count / 2]) / 2;
    }
}
