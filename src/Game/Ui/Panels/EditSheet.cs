using System.Globalization;
using static Reedhaven.ChosenHouse;
using static Reedhaven.Theme;
using static Reedhaven.Widgets;
using Map = Reedhaven.Grid;

namespace Reedhaven;

/// <summary>Changes one building: tap it, and this sheet offers what can be another way about it.</summary>
public sealed partial class EditSheet : SheetPanel
{
    int seenVersion = -1, seenRevision = -1;

    protected override bool Foldable => true;
    protected override float GreatestShare => 0.6f;
    protected internal override bool LeavesUndo => true;

    ChosenHouse Chosen => Kept<ChosenHouse>();
    Island? Island => Brush?.island;
    World? EditWorld => Island?.World;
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
        if (h.cells.Count > 0)
        {
            Do("move", "搬移", () => Begin(Carry.Move));
            Do("copy", "复制", () => Begin(Carry.Copy));
        }
        Do("refresh", "恢复", () => w.EditHouse(h.key, Restore));
        if (h.cells.Count > 0) Tile(grid, ContentW, 5, "trash", "删除", false, () => Delete(h, w), Alert, onRelease: true);

        Segments(Content, Array.ConvertAll(houseTabs, static t => t.Tab), Chosen.Tab, tab =>
        {
            Chosen.Tab = tab;
            Render();
        });
        var mirror = Mirror(h, Island!.Placed, w);
        string[] targets = Chosen.Symmetric && mirror is not null ? [h.key, mirror.key] : [h.key];
        foreach (var row in houseTabs[Chosen.Tab].Rows)
            if (h.Heeds(row.Slots[0])) FillRow(row, h, spec, targets, w);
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
        if (Chosen.Tab == 0 && h.cells.Count > 0 && Island!.Object.Get<BuildLab>() is { } lab) FillAdopting(h, spec, lab);
        if (Chosen.Tab == houseTabs.Length - 1) Content.Add(Para("「随机」交给这栋房子自己定；选了别的就锁定，换一个时不变", FontS, InkSoft)).MarginTop = 6;

        void Do(string icon, string name, Action click) => Tile(grid, ContentW, 5, icon, name, false, click).Name = "edit-" + icon;
    }

    /// <summary>The house leaves the town's rows, and the player builds on it.</summary>
    void FillAdopting(Houses.Placed h, HouseSpec spec, BuildLab lab)
    {
        var line = Text("单独建造，把它变成自建的房子", FontS, AccentInk);
        (line.Name, line.Height, line.Pickable) = ("edit-adopt", 40, true);
        Press(line, () =>
        {
            Leave();
            Brush!.SetTool(Tool.Custom);
            lab.Adopt(h, spec);
        });
        Content.Add(line);
    }

    void FillRow(Row row, Houses.Placed h, HouseSpec spec, string[] targets, World w)
    {
        var grid = LabelRow(Content, row.Name);
        var now = spec.Get(row.Slots[0]);
        TextChip(grid, "随机", now is null, () => Change(s => Array.ForEach(row.Slots, s.Clear)));
        foreach (var (label, value) in row.Choices)
        {
            var chip = TextChip(grid, label, now == value, () =>
            {
                // A new use furnishes the rooms anew; what the player had put there is kept.
                var furnished = row.Slots[0] is "recipe" or "trade" && now != value
                    && Array.Exists(targets, key => w.House(key).slots.Exists(static s => s.StartsWith("in:", StringComparison.Ordinal) && s != "in:use"));
                Change(s => Array.ForEach(row.Slots, slot => s.Set(slot, value)));
                if (furnished) Hud.ShowUndo($"屋里按{label}重新布置了；你放进来的家具都在，没地方放的进了收纳箱", w);
            });
            chip.Name = $"choice-{row.Slots[0]}-{value}";
            // A trade may be called like a use, and changes nothing for the wish.
            if (row.Slots[0] == "recipe") GuideChoice(h, chip, label, now == value);
            if (!h.Heeds(row.Slots[0], value)) (chip.Opacity, chip.Pickable) = (0.35f, false);
        }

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

    void Begin(Carry carry)
    {
        Chosen.Carrying = carry;
        Render();
    }

    /// <summary>Pavilions, towers, yard walls and bridges, which share a sheet with their like.</summary>
    void FillOther(Houses.Placed h, World w)
    {
        var sheet = w.House(h.key);
        var tiles = Grid(Content);
        Tile(tiles, ContentW, 5, "refresh", "恢复", false, () => w.EditHouse(h.key, s =>
        {
            foreach (var end in (ReadOnlySpan<string>)["", "/lattice", "/type", "/seed"]) s.Clear(h.slot + end);
        }));
        if (h.type != Houses.PlacedType.Wall && h.cells.Count > 0) Tile(tiles, ContentW, 5, "trash", "删除", false, () => Delete(h, w), Alert, onRelease: true);

        switch (h.type)
        {
            case Houses.PlacedType.Pavilion: Line("样式", h.slot, pavilions); break;
            case Houses.PlacedType.Tower: Line("样式", h.slot, towers); break;
            case Houses.PlacedType.Wall:
                Line("样式", h.slot, walls);
                FillLattice();
                break;
            case Houses.PlacedType.CoveredBridge:
                Line("桥型", h.slot + "/type", bridges);
                Line("样式", h.slot, coveredBridges);
                break;
            default:
                Line("桥型", h.slot + "/type", bridges);
                Content.Add(Para("跨过两岸的长桥是平桥，伸进水里不靠岸的是栈桥；石拱桥的拱数和台阶由宽度和跨度决定", FontS, InkSoft)).MarginTop = 6;
                break;
        }

        void Line(string name, string slot, (string Label, string Value)[] choices)
        {
            var grid = LabelRow(Content, name);
            var now = sheet.Get(slot);
            TextChip(grid, "随机", now is null, () => w.EditHouse(h.key, s => s.Clear(slot)));
            foreach (var (label, value) in choices)
                GuideChoice(h, TextChip(grid, label, now == value, () => w.EditHouse(h.key, s => s.Set(slot, value))), label, now == value);
        }

        // One number holds both: the window's shape above, the colour of its frame in the lowest bit.
        void FillLattice()
        {
            var slot = h.slot + "/lattice";
            var code = sheet.Pick(slot, -1);
            Half("窗形", windows, code < 0 ? -1 : code / 2, n => 2 * n + (code < 0 ? 0 : code & 1));
            Half("窗框", frames, code < 0 ? -1 : code & 1, n => (code < 0 ? 0 : code & ~1) + n);

            void Half(string name, string[] names, int on, Func<int, int> with)
            {
                var grid = LabelRow(Content, name);
                TextChip(grid, "随机", on < 0, () => w.EditHouse(h.key, s => s.Clear(slot)));
                foreach (var (n, label) in names.Index())
                    TextChip(grid, label, on == n, () => w.EditHouse(h.key, s => s.Set(slot, with(n).ToString(CultureInfo.InvariantCulture))));
            }
        }
    }

    /// <summary>Back to what the town made by itself; the rooms stay as they are.</summary>
    static void Restore(HouseSpec s)
    {
        for (var n = s.slots.Count - 1; n >= 0; n--)
            if (!s.slots[n].StartsWith("in:", StringComparison.Ordinal)) s.Clear(s.slots[n]);
        s.reroll = 0;
    }

    void Delete(Houses.Placed h, World w)
    {
        w.BeginStroke();
        w.Apply(Tool.Erase, h.cells, StreetDensity.Original, CellBiome.Default);
        var done = w.EndStroke();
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
        if (!Yard(c + d * (h.size.Z / 2 + 0.5f))) return null;
        Houses.Placed? best = null;
        var least = float.MaxValue;
        foreach (var q in all)
        {
            if (q == h || q.type != Houses.PlacedType.House || Vector3.Dot(d, Ahead(q)) > -0.9f || !Yard(q.frame.Translation + Ahead(q) * (q.size.Z / 2 + 0.5f))) continue;
            var way = q.frame.Translation - c;
            var ahead = Vector3.Dot(d, way);
            var aside = (way - d * ahead).Length();
            if (ahead is <= 0 or > 8 || aside > 0.9f || 0.01f * ahead + aside >= least) continue;
            (best, least) = (q, 0.01f * ahead + aside);
        }
        return best;

        static Vector3 Ahead(Houses.Placed p) => Maths.Normalise(p.frame.Vector(Vector3.UnitZ));
        bool Yard(Vector3 p) => w.Yard(Map.Cell(p.X), Map.Cell(p.Z)) == 1;
    }
}
