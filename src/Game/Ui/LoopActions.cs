using System.Globalization;

namespace Reedhaven;

/// <summary>
/// What the player has grown or drawn again inside the last loop. Each deed is an ordinary undo step; taking back ends
/// where somebody else has changed the world since.
/// </summary>
public sealed class LoopActions
{
    static readonly string[] endKinds = ["Mahou", "Guanyin", "Gable"];

    readonly List<World.Stroke> steps = [];

    /// <summary>The cells on which things are grown, and what grows there.</summary>
    public List<int> Cells { get; } = [];
    public Tool Grown { get; private set; }

    /// <summary>A line for tests and logs: what the last loop did.</summary>
    public string Did { get; set; } = "";

    public void Begin()
    {
        Cells.Clear();
        steps.Clear();
    }

    /// <summary>Nobody has changed the world since, so that all of it can be taken back.</summary>
    public bool Newest(World w) => steps.Count == 0 || w.NewestStep == steps[^1];

    public void Grow(World w, Tool tool)
    {
        Grown = tool;
        w.BeginStroke();
        if (tool is Tool.Water or Tool.Land)
            foreach (var k in Cells)
            {
                var c = new Vector2(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N));
                w.Sculpt(c, c, 1.35f, tool == Tool.Land ? SculptMode.Land : SculptMode.Water, 1);
            }
        else if (tool == Tool.House && Cells.Count > 40)
        {
            // A whole quarter gets a rim of trees.
            var all = new HashSet<int>(Cells);
            var inner = Cells.FindAll(k => all.Contains(k - 1) && all.Contains(k + 1) && all.Contains(k - Grid.N) && all.Contains(k + Grid.N));
            all.ExceptWith(inner);
            w.Apply(Tool.House, inner, StreetDensity.Original, CellBiome.Default);
            w.Apply(Tool.Tree, Cells.FindAll(all.Contains), StreetDensity.Original, CellBiome.Default);
        }
        else w.Apply(tool, Cells, StreetDensity.Original, CellBiome.Default);
        if (w.EndStroke()) steps.Add(w.NewestStep!);
    }

    /// <summary>Builds in the lab, and notes the step that comes of it.</summary>
    public bool Build(BuildLab lab, Func<bool> change)
    {
        var before = lab.island.World.NewestStep;
        var done = change();
        lab.Finish();
        if (lab.island.World.NewestStep is { } step && step != before) steps.Add(step);
        return done;
    }

    public void TakeBack(World w)
    {
        for (; steps.Count > 0 && Newest(w); steps.RemoveAt(steps.Count - 1)) w.Undo();
        steps.Clear();
    }

    /// <summary>Draws what has grown on the cells another way.</summary>
    public void DrawGrownAgain(World w, List<Houses.Placed> placed)
    {
        var set = new HashSet<int>(Cells);
        var before = w.NewestStep;
        DrawAgain(w, ItemsOf(placed.FindAll(p => p.cells.Exists(set.Contains)), Cells.FindAll(k => w.feature[k] == (byte)Feature.Tree)));
        if (w.NewestStep is { } step && step != before) steps.Add(step);
    }

    public static void DrawAgain(World w, Dictionary<string, List<string?>> items) => w.Reseed(items, joinLast: false);

    /// <summary>The sheets and slots of buildings and trees; a house has a sheet of its own.</summary>
    public static Dictionary<string, List<string?>> ItemsOf(List<Houses.Placed> things, List<int> trees)
    {
        var items = new Dictionary<string, List<string?>>();
        foreach (var p in things)
        {
            if (!items.TryGetValue(p.key, out var slots)) items[p.key] = slots = [];
            if (!slots.Contains(p.Drawn)) slots.Add(p.Drawn);
        }
        if (trees.Count > 0) items["cells"] = [.. trees.Select(static k => "t" + Grid.CellSlot(k))];
        return items;
    }

    /// <summary>Draws some parts of one building another way and leaves the rest.</summary>
    public static void DrawPartAgain(World w, string key, List<string>? parts, string slot) => w.EditHouse(key, s =>
    {
        if (parts is null)
        {
            Raise(s, slot + "/seed");
            return;
        }
        foreach (var part in parts)
        {
            var v = Raise(s, "salt/" + part);
            if (part == "roof")
            {
                s.Set("roof/form", Text(v % 3));
                s.Set("roof/tiles", Text(v % 3));
                s.Set("roof/ridge", Text((v + 1) % 3));
            }
            else if (part.StartsWith("end/", StringComparison.Ordinal)) s.Set(part, endKinds[v % 3]);
        }
    });

    static int Raise(HouseSpec s, string slot)
    {
        var v = s.Pick(slot, 0) + 1;
        s.Set(slot, Text(v));
        return v;
    }

    static string Text(int v) => v.ToString(CultureInfo.InvariantCulture);
}
