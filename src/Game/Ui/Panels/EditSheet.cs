/*
 * Fills the sheet of the chosen building and turns presses into edits of the world. Fill looks the
 * building up anew and sends houses to FillHouse, which shows either the carrying mode, the open
 * rooms or the ordinary choices, and the rest to FillOther. Edits are written to house sheets in
 * the World; Update notices the new version and renders again, so those handlers need not.
 * Handlers that change only the state in Chosen call Render themselves.
 */
using static Reedhaven.ChosenHouse;
using static Reedhaven.Theme;
using static Reedhaven.Widgets;
using Map = Reedhaven.Grid;

namespace Reedhaven;

/// <summary>Changes one building: tap it, and this sheet offers what can be another way about it.</summary>
public sealed partial class EditSheet : SheetPanel
{
    /// <summary>
    /// Update holds these against the world's version and the placed revision; when either differs
    /// it renders again, or leaves if the chosen building is gone.
    /// </summary>
    int seenVersion = -1, seenRevision = -1;

    /// <summary>The chosen house has been carried, and stands there as soon as the town has followed.</summary>
    bool arriving;

    protected override bool Foldable => true;
    protected override float GreatestShare => 0.6f;
    protected internal override bool LeavesUndo => true;

    /// <summary>
    /// Kept outside the panel's own fields, so that the choice outlasts a panel made anew and
    /// Update can open its sheet again.
    /// </summary>
    ChosenHouse Chosen => Kept<ChosenHouse>();
    Island? Island => Brush?.island;
    World? EditWorld => Island?.World;
    /// <summary>
    /// Looked up at each read; null when nothing is chosen or the building is gone, so callers test
    /// it first.
    /// </summary>
    Houses.Placed? Selected => Chosen.In(Island);

    protected override object? Subject =>
        (Chosen.Id, Chosen.Carrying, Selected is { } h && RoomsOf(h) is { } rooms ? (rooms.view, rooms.decorating, rooms.selected?.name) : default);

    protected override void Fill()
    {
        if (Selected is not { } h || EditWorld is not { } w) return;
        (Title.Text, Sub.Text) = (h.kind, "");
        GuideNote(h);
        if (h.type == Houses.PlacedType.House) FillHouse(h, w);
        else FillOther(h, w);
    }

    void FillHouse(Houses.Placed h, World w)
    {
        var spec = w.House(h.key);
        // Without counted bays the width decides, one bay for each 0.56: a width of 2.8 gives 5,
        // and a width of 0.2 rounds to 0 and is raised to 1.
        Sub.Text = Loc.F("{0} 开间{1}", h.FrontBays > 0 ? h.FrontBays : Math.Max(1, Maths.Round(h.size.X / 0.56f)), spec.Edited ? "，已改" : "");
        if (Chosen.Carrying != Carry.No)
        {
            FillCarrying();
            return;
        }
        if (RoomsOf(h) is { } rooms)
        {
            FillRooms(h, rooms);
            return;
        }
        if (Interiors.CanOpen(h)) FillDoors(h);
        var grid = Grid(Content);
        Do("build.reroll", "换一个", () => w.EditHouse(h.key, static s => s.reroll++));
        // Carrying and deleting work on the cells of a house; with none, Carried would have no
        // spacing to take over.
        if (h.cells.Count > 0)
        {
            Do("move", "搬移", () => Begin(Carry.Move));
            Do("copy", "复制", () => Begin(Carry.Copy));
        }
        Do("refresh", "恢复", () => w.EditHouse(h.key, Restore));
        if (h.cells.Count > 0) Tile(grid, ContentW, 5, "trash", "删除", false, () => Delete(h, w), Alert, onRelease: true).Name = "edit-trash";

        var mirror = Mirror(h, Island!.Placed, w);
        // With symmetry on and a facing wing found, each choice goes to both sheets; otherwise to
        // this house alone. The switch is shown only on the first tab, but the setting holds on
        // the others too.
        FillChoices(h, w, Chosen.Symmetric && mirror is not null ? [h.key, mirror.key] : [h.key]);
        if (Chosen.Tab == 0 && mirror is not null)
        {
            var line = Spread(Content, 44);
            line.Add(Text("对称修改，对面的厢房一起改", FontS, Ink));
            line.Add(Switch(Chosen.Symmetric, () =>
            {
                Chosen.Symmetric = !Chosen.Symmetric;
                Render();
            }));
        }
        if (Chosen.Tab == 0 && h.cells.Count > 0 && Lab is { } lab) FillAdopting(h, spec, lab);

        void Do(string icon, string name, Action click) => Tile(grid, ContentW, 5, icon, name, false, click).Name = "edit-" + icon;
    }

    /// <summary>The house leaves the town's rows, and the player builds on it.</summary>
    void FillAdopting(Houses.Placed h, HouseSpec spec, BuildLab lab)
    {
        var line = Text("单独建造，把它变成自建的房子", FontS, AccentInk);
        (line.Name, line.Height, line.Pickable) = ("edit-adopt", 40, true);
        Press(line, () =>
        {
            // Lets go before the tool changes; the house and its sheet are still held by this
            // handler for Adopt.
            Leave();
            Brush!.SetTool(Tool.Custom);
            lab.Adopt(h, spec);
        });
        Content.Add(line);
    }

    /// <summary>What the open world lets one choose for this kind of building.</summary>
    void FillChoices(Houses.Placed h, World w, string[] targets)
    {
        var tabs = Island!.kind.Edits(h.type);
        if (tabs.Length == 0) return;
        if (tabs.Length > 1)
            Segments(Content, Array.ConvertAll(tabs, static t => t.Name), Chosen.Tab, tab =>
            {
                Chosen.Tab = tab;
                Render();
            });
        // The tab may be left from a building with more of them: tab 2 of two tabs opens index 1.
        // The empty case has returned above, or the index would be -1.
        var open = tabs[Math.Min(Chosen.Tab, tabs.Length - 1)];
        foreach (var row in open.Rows)
            if (h.Heeds(row.Slots[0])) FillRow(row, h, targets, w);
        if (open.Note.Length > 0) Content.Add(Para(open.Note, FontS, InkSoft)).MarginTop = 6;
    }

    void FillRow(EditRow row, Houses.Placed h, string[] targets, World w)
    {
        var grid = LabelRow(Content, row.Name);
        // Null means that nothing was picked, which lights the random chip. Only this house is
        // read, even when a press also writes to its mirror.
        var now = row.Chosen(w.House(h.key), h.slot);
        TextChip(grid, "随机", now is null, () => Change(s => row.Clear(s, h.slot)));
        foreach (var (label, value) in row.Choices)
        {
            var chip = TextChip(grid, label, now == value, () =>
            {
                // A new use furnishes the rooms anew; what the player had put there is kept.
                var furnished = row.Slots[0] is "recipe" or "trade" && now != value
                    && Array.Exists(targets, key => w.House(key).slots.Exists(static s => s.StartsWith("in:", StringComparison.Ordinal) && s != "in:use"));
                // The sheets are searched for the player's furniture before this changes them; a
                // lone "in:use" does not count and brings no message.
                Change(s => row.Choose(s, h.slot, value));
                if (furnished) Hud.ShowUndo($"屋里按{label}重新布置了；你放进来的家具都在，没地方放的进了收纳箱", w);
            });
            chip.Name = $"choice-{row.Slots[0]}-{value}";
            // A trade may be called like a use, and changes nothing for the wish.
            if (row.Slots[0] != "trade") GuideChoice(h, chip, label, now == value);
            // A value the building cannot heed stays in the row, but faint and out of reach.
            if (!h.Heeds(row.Slots[0], value)) (chip.Opacity, chip.Pickable) = (0.35f, false);
        }

        // One call covers all targets, so mirrored wings change together. It is not joined to the
        // last edit, unlike in Carried, where the edit belongs to the stroke just ended.
        void Change(Action<HouseSpec> change) => w.EditHouses(targets, change, joinLast: false);
    }

    void FillCarrying()
    {
        var move = Chosen.Carrying == Carry.Move;
        Content.Add(Para(move ? "点一下空地，把房子搬过去" : "点一下空地，在那里复制一栋", FontS, Ink)).MarginBottom = 8;
        var grid = Grid(Content);
        TextChip(grid, "搬移", move, () => Begin(Carry.Move));
        TextChip(grid, "复制", !move, () => Begin(Carry.Copy));
        TextChip(grid, "取消", false, () => Begin(Carry.No));
    }

    /// <summary>
    /// While a mode is set, Picked sends the next tap to Place instead of choosing a building.
    /// Place ends the mode, and sets it again when the house finds no room.
    /// </summary>
    void Begin(Carry carry)
    {
        Chosen.Carrying = carry;
        Render();
    }

    /// <summary>Pavilions, towers, yard walls and bridges, which share a sheet with their like.</summary>
    void FillOther(Houses.Placed h, World w)
    {
        var tiles = Grid(Content);
        Tile(tiles, ContentW, 5, "refresh", "恢复", false, () => w.EditHouse(h.key, s =>
        {
            // Clears only the slots that begin with this building's own name, as clearing the
            // whole sheet would also reset the others that share it.
            foreach (var end in (ReadOnlySpan<string>)["", "/lattice", "/type", "/seed"]) s.Clear(h.slot + end);
        }));
        if (h.type != Houses.PlacedType.Wall && h.cells.Count > 0) Tile(tiles, ContentW, 5, "trash", "删除", false, () => Delete(h, w), Alert, onRelease: true);
        FillChoices(h, w, [h.key]);
    }

    /// <summary>Back to what the town made by itself; the rooms stay as they are.</summary>
    static void Restore(HouseSpec s)
    {
        // Runs from the end, so that a slot taken out shifts only those already seen; going
        // forward would skip the one after it.
        for (var n = s.slots.Count - 1; n >= 0; n--)
            if (!s.slots[n].StartsWith("in:", StringComparison.Ordinal)) s.Clear(s.slots[n]);
        s.reroll = 0;
    }

    void Delete(Houses.Placed h, World w)
    {
        // Cells and sheets are gathered while the house still stands. The sheet closes in either
        // case, but undo is offered only when something was removed.
        var (cells, sheets) = Houses.Cleared(w, [h], Island!.Placed);
        var done = w.RemoveHouses(cells, sheets);
        Leave();
        if (done) Hud.ShowUndo("已删除" + h.kind, w);
    }

    /// <summary>Lets go of the building and closes the sheet.</summary>
    public void Leave()
    {
        Chosen.Forget();
        if (Open) Display(false);
    }

    protected internal override void Closed() => Chosen.Forget();

    /// <summary>The wing that faces a house across the yard before it.</summary>
    public static Houses.Placed? Mirror(Houses.Placed h, List<Houses.Placed> all, World w)
    {
        var (d, c) = (Ahead(h), h.frame.Translation);
        // The point half a unit before the front must lie in a yard: for a depth of 2 that is 1.5
        // from the centre.
        if (!Yard(c + d * (h.size.Z / 2 + 0.5f))) return null;
        Houses.Placed? best = null;
        var least = float.MaxValue;
        foreach (var q in all)
        {
            // Passes over the house itself, other building types, wings turned more than about 26
            // degrees from facing it, and those whose own front is not on a yard.
            if (q == h || q.type != Houses.PlacedType.House || Vector3.Dot(d, Ahead(q)) > -0.9f || !Yard(q.frame.Translation + Ahead(q) * (q.size.Z / 2 + 0.5f))) continue;
            var way = q.frame.Translation - c;
            var ahead = Vector3.Dot(d, way);
            var aside = (way - d * ahead).Length();
            // A wing must lie ahead by at most 8 and aside by at most 0.9. Alignment weighs far
            // more than nearness: 0.1 aside at 6 ahead scores 0.16 and beats 0.2 aside at 2 ahead
            // with 0.22. On a tie the first one found stays.
            if (ahead is <= 0 or > 8 || aside > 0.9f || 0.01f * ahead + aside >= least) continue;
            (best, least) = (q, 0.01f * ahead + aside);
        }
        return best;

        static Vector3 Ahead(Houses.Placed p) => Maths.Normalise(p.frame.Vector(Vector3.UnitZ));
        bool Yard(Vector3 p) => w.Yard(Map.Cell(p.X), Map.Cell(p.Z)) == 1;
    }
}
