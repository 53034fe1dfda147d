/*
 * Decides what a finished loop means and acts on it at once, then hands the bar a list of further
 * actions. Circled checks the loop and collects its cells, asks ReadLab first when there is a lab,
 * and falls back to Read. Read tries whole buildings, then a part of one building, then trees, and
 * at last open ground or water, where something new grows. A null list means that nothing fitted,
 * and the player is told so.
 */
namespace Reedhaven;

// What a loop holds decides what it does: it draws buildings or trees another way, raises land, or lets a quarter grow
public sealed partial class LassoBar
{
    public override void Circled(List<Vector2> loop)
    {
        // A loop means nothing without a camera and a world, or while a house is being carried.
        if (Scene.MainCamera is not { } camera || EditWorld is not { } w || Kept<ChosenHouse>().Carrying != ChosenHouse.Carry.No) return;
        if (!Loops.IsLoop(loop, out var mid))
        {
            if (Loops.LooksUnclosed(loop)) Say("把圈画完整");
            return;
        }
        Hud.Panel<EditSheet>().Leave();
        // Begin comes before the reading, because Read and ReadLab already record and carry out
        // their first action.
        Actions.Begin();
        List<int> land = [], water = [], trees = [];
        Loops.Cells(w, loop, camera, land, water, trees);
        var acts = (Lab is { } lab ? ReadLab(lab, loop, mid, camera) : null) ?? Read(w, loop, mid, camera, land, water, trees);
        if (acts is not null) Show(loop, acts, camera);
        else Say("这里放不下");
    }

    List<Act>? Read(World w, List<Vector2> loop, Vector2 mid, Camera camera, List<int> land, List<int> water, List<int> trees)
    {
        Vector3 at = default;
        // A building counts as held from 60% coverage on, so a slightly careless loop still takes
        // it whole; only when none is held does the loop count as lying on one.
        var whole = Placed.FindAll(p => Loops.Covered(p, camera, loop) >= 0.6f);
        var under = whole.Count > 0 ? null : Under(loop, mid, camera, out at);
        // Ruins and highland houses have no parts that could be drawn alone.
        if (under is { type: Houses.PlacedType.Ruin } or HighlandLot) whole.Add(under);
        if (whole.Count > 0)
        {
            // Records of buildings do not outlive the next rebuild, so the bar keeps sheets and cells.
            var (cells, houses) = Houses.Cleared(w, whole, Placed);
            Actions.Did = "whole " + whole.Count;
            return Again(w, LoopActions.ItemsOf(whole, trees), cells, houses);
        }
        if (under is { } h)
        {
            var (parts, label) = Loops.PartsOf(h, at, camera, loop);
            // The closure keeps key and slot instead of the record, since the button may be
            // pressed after a rebuild.
            var (key, slot) = (h.key, h.slot);
            Actions.Did = $"part {label} {string.Join(',', parts ?? [])}";
            Say(label);
            void Again() => LoopActions.DrawPartAgain(w, key, parts, slot);
            Again();
            return [new Act("build.reroll", "换一个", Again)];
        }
        // Low cells must be copied to land before they leave trees, or they would be lost. With 3
        // land cells and 5 tree cells, 2 of them low, land becomes 5 and trees 3, so the loop
        // counts as ground.
        land.AddRange(trees.Where(Low));
        trees.RemoveAll(Low);
        if (trees.Count > land.Count + water.Count)
        {
            Actions.Did = "trees " + trees.Count;
            return Again(w, LoopActions.ItemsOf([], trees), [], []);
        }
        // A tie goes to land, and so does an empty loop, which then ends at the count check below
        // with null.
        var onLand = water.Count <= land.Count;
        if (Building && onLand && !Island.Desert) return GrowInLab(Lab!, loop, camera);
        Actions.Cells.AddRange(onLand ? land : water);
        if (Actions.Cells.Count == 0) return null;
        // Water is raised to land; land becomes houses if it has the cells for the smallest
        // quarter, and trees if it is smaller.
        Actions.Grow(w, !onLand ? Tool.Land : land.Count >= Island.Kind.LeastQuarter ? Tool.House : Tool.Tree);
        Actions.Did = onLand ? $"grew {Actions.Grown} {land.Count}" : $"raised {water.Count}";
        return Kinds(w, onLand);

        // Scrub and flowers are open ground, and always look the same.
        bool Low(int k) => Island.Desert || w.snowland && w.BiomeAt(k) == CellBiome.Rice;
    }

    /// <summary>The building on which nearly all of the loop lies.</summary>
    Houses.Placed? Under(List<Vector2> loop, Vector2 mid, Camera camera, out Vector3 at)
    {
        // Boxes may overlap on the screen, so the ray through the middle of the loop picks the one
        // it enters first; 70% of the loop must then lie on that box.
        Houses.Placed? under = null;
        var nearest = float.MaxValue;
        at = default;
        foreach (var p in Placed)
            if (Loops.EnterBox(p, camera.RayThrough(mid), out var local, out var t) && t < nearest) (under, at, nearest) = (p, local, t);
        return under is not null && Loops.ShareOn(loop, p => Loops.EnterBox(under, camera.RayThrough(p), out _, out _)) >= 0.7f ? under : null;
    }

    List<Act> Again(World w, Dictionary<string, List<string?>> items, List<int> erasable, List<string> houses)
    {
        void Again() => LoopActions.DrawAgain(w, items);
        // The loop itself is the first request, so the redraw happens before any button is
        // pressed; the button repeats it.
        Again();
        var acts = new List<Act> { new("build.reroll", "换一个", Again) };
        // Loops that hold only trees pass no cells and therefore get no delete button.
        if (erasable.Count > 0)
            acts.Add(new Act("eraser", "删除", () =>
            {
                var done = w.RemoveHouses(erasable, houses);
                Hide();
                if (done) Hud.ShowUndo("已删除", w);
            }));
        return acts;
    }

    /// <summary>What may grow on the cells instead; only what this world can show.</summary>
    List<Act> Kinds(World w, bool onLand)
    {
        (string Icon, string Name, Tool Tool)[] kinds = onLand
            ? [Coin(Tool.House), ("building-pavilion", "亭阁", Tool.Pavilion), Coin(Tool.Tree), Coin(Tool.Path), Coin(Tool.Water)]
            : [Coin(Tool.Land)];
        var acts = new List<Act>();
        foreach (var (icon, name, tool) in kinds)
            if (Island.Kind.Offers(tool))
                acts.Add(new Act(icon, name, () =>
                {
                    // What grew before is taken back first, so the new kind starts from the ground
                    // as it was; refilling the bar then moves the highlight to it.
                    Actions.TakeBack(w);
                    Actions.Grow(w, tool);
                    Fill(Kinds(w, onLand));
                }, Actions.Grown == tool));
        acts.Add(new Act("build.reroll", "换一个", () => Actions.DrawGrownAgain(w, Placed)));
        acts.Add(new Act("eraser", "删除", () =>
        {
            Actions.TakeBack(w);
            Hide();
        }));
        return acts;

        static (string, string, Tool) Coin(Tool tool) => Array.Find(Island.Kind.Tools, t => t.Tool == tool) is var (_, label, _, icon) ? (icon, label, tool) : default;
    }
}
