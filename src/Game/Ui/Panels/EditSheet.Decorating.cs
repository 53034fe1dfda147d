/*
 * Fills the sheet for furnishing the open house. FillDecor shows the actions for a chosen piece,
 * or else one of five tabs, each built from the Interiors it is handed. Presses on pieces, cards
 * and choices pass through Now, which drops them once the sheet is out of date, and Try shows a
 * toast when a change reports failure. Switching tab or group only alters the kept Drawer and
 * renders again.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

// Furniture, floors, walls and partitions of the open house. Each press is one change of its sheet, after which the rooms are
// built anew and this is filled again.
public sealed partial class EditSheet
{
    /// <summary>
    /// The order must match the cases in FillDecor, which switches on the index; the last tab falls
    /// to the default.
    /// </summary>
    static readonly string[] decorTabs = ["家具", "墙地", "隔断", "收纳箱", "整理"];

    /// <summary>
    /// Only the partitions list an undoing value, "none". Leaving a thing as built is not listed,
    /// because Choices adds that chip itself and passes null.
    /// </summary>
    static readonly (string Label, string Value)[]
        floors = [("方砖", "tiles"), ("青砖", "bricks"), ("木地板", "wood"), ("三合土", "earth")],
        roomWalls = [("板壁", "boards"), ("半墙板", "half")],
        ceilings = [("木平顶", "boards"), ("粉平顶", "plaster"), ("井口天花", "coffer")],
        partitions = [("格扇", "lattice"), ("落地罩", "frame"), ("拆掉", "none")];

    /// <summary>What the player looked at last; it outlasts the house.</summary>
    sealed class Drawer
    {
        /// <summary>
        /// Indices into decorTabs and Interiors.Groups; both begin at 0, the first entry.
        /// </summary>
        public int Tab, Group;
    }

    void FillDecor(Interiors rooms)
    {
        // A chosen piece takes the place of the tabs. One that is Gone counts as not chosen, so
        // the tabs come back.
        if (rooms.selected is { Gone: false } chosen)
        {
            FillPiece(rooms, chosen);
            return;
        }
        var open = Kept<Drawer>();
        Segments(Content, decorTabs, open.Tab, tab =>
        {
            // Goes round Now, since it changes nothing in the house; Render then fills the sheet
            // for the new tab.
            open.Tab = tab;
            Render();
        });
        var here = Interiors.LevelName(rooms.level) + rooms.RoomName;
        switch (open.Tab)
        {
            case 0: FillCatalogue(rooms, here, open); break;
            case 1: FillFinishes(rooms, here); break;
            case 2: FillPartitions(rooms, here); break;
            case 3: FillStore(rooms, here); break;
            default: FillTidying(rooms); break;
        }
    }

    /// <summary>What can be done with the chosen piece.</summary>
    void FillPiece(Interiors rooms, Interiors.Item it)
    {
        var name = Content.Add(Text(it.label, FontM, Ink, bold: true));
        (name.TextAlign, name.MarginTop, name.MarginBottom) = (TextAlign.MiddleLeft, 4, 8);
        var grid = Grid(Content);
        // A hung piece gets no tile for turning; for others Rotate may return false, and Try then
        // shows the reason.
        if (!it.hung) Do("refresh", "转向", () => Try(rooms.Rotate(it), "这里转不开，先挪一挪"));
        if (it.id != "") Do("copy", "复制", () => Try(rooms.Copy(it), "这间屋里放不下了"));
        Do("tools.hide", "收起来", () =>
        {
            rooms.PutAway(it);
            Hud.ShowUndo(it.label + "收进了收纳箱", rooms.island.World);
        });
        Do("trash", "删除", () =>
        {
            rooms.Delete(it);
            Hud.ShowUndo("已删除" + it.label, rooms.island.World);
        }, Alert, onRelease: true);
        Do("check", "好了", () => rooms.Select(null));

        if (!it.small)
        {
            var colours = LabelRow(Content, "颜色");
            // Any negative colour means the original one, so the finishes can count from 0.
            Chip(colours, "原色", it.colour < 0, () => rooms.SetColour(it, -1));
            // The number written is the index in FinishNames. Leaving out 3 where red is not
            // allowed does not shift the finishes after it.
            foreach (var (n, finish) in Interiors.FinishNames.Index())
                if (n != 3 || Interiors.RedAllowed(it)) Chip(colours, finish, it.colour == n, () => rooms.SetColour(it, n));
        }
        Hint(it.hung ? "按住拖动，沿着墙挪到别处" : it.small ? "按住拖动，放到条几、箱子或柜顶上" : "按住拖动挪到别处，靠墙的东西会贴着墙");

        // Passes each action through Now and names the tile after its icon, as in "piece-copy".
        void Do(string icon, string label, Action click, Color? tone = null, bool onRelease = false) =>
            Tile(grid, ContentW, 5, icon, label, false, () => Now(rooms, click), tone, onRelease).Name = "piece-" + icon;
        // Hides the Chip of Widgets within this method.
        void Chip(Element row, string label, bool on, Action click) => TextChip(row, label, on, () => Now(rooms, click));
    }

    void FillCatalogue(Interiors rooms, string here, Drawer open)
    {
        var groups = Grid(Content);
        foreach (var (n, group) in Interiors.Groups.Index())
            TextChip(groups, group, n == open.Group, () =>
            {
                open.Group = n;
                Render();
            });
        var cards = Cards();
        // Groups are matched by name, so a piece whose group is not in Interiors.Groups appears
        // under no chip.
        foreach (var piece in rooms.Catalog)
            if (piece.group == Interiors.Groups[open.Group])
                PieceCard(cards, piece.id, piece.label, () => Now(rooms, () => Try(rooms.Add(piece.id), $"{here}放不下{piece.label}了")));
        Hint(Interiors.Groups[open.Group] == "摆件" ? "摆件放在条几、箱子和顶箱柜的面上；屋里没有这些，先放一件" : $"点一件放进{here}；点屋里的家具选中，按住拖动挪位置");
    }

    void FillFinishes(Interiors rooms, string here)
    {
        // Held for the handlers below, so that a press changes the room the sheet was filled for.
        var r = rooms.room;
        var name = Content.Add(Text(here, FontS, Ink, bold: true));
        (name.TextAlign, name.MarginTop) = (TextAlign.MiddleLeft, 4);
        // Floors are offered only on level 0; walls and ceilings on each level.
        if (rooms.RoomLevel(r) == 0) Choices(rooms, "地面", "原样", floors, rooms.FloorOf(r), v => rooms.SetFloor(r, v));
        Choices(rooms, "墙面", "粉墙", roomWalls, rooms.WallOf(r), v => rooms.SetWall(r, v));
        Choices(rooms, "顶面", "露梁", ceilings, rooms.CeilOf(r), v => rooms.SetCeil(r, v));
        if (rooms.RoomsOnLevel > 1) Hint(rooms.view == Interiors.View.Open ? "点一下另一间屋的地面，换成那间" : "换房间：点上面的「下一间」");
    }

    void FillPartitions(Interiors rooms, string here)
    {
        var all = rooms.PartitionsOf(rooms.room);
        foreach (var (key, label) in all) Choices(rooms, label, "板壁", partitions, rooms.PartitionOf(key), v => rooms.SetPartition(key, v));
        Hint(all.Count == 0 ? here + "没有和别的屋子相隔的隔断" : "拆掉以后两间连成一间，屋里的家具都还在");
    }

    /// <summary>One choice of several, of which the first is to leave it as it was built.</summary>
    void Choices(Interiors rooms, string name, string none, (string Label, string Value)[] choices, string? now, Action<string?> set)
    {
        var row = LabelRow(Content, name);
        // Null stands for "as built" both ways: it marks this chip when read and is what the press
        // sets.
        TextChip(row, none, now is null, () => Now(rooms, () => set(null)));
        foreach (var (label, value) in choices) TextChip(row, label, now == value, () => Now(rooms, () => set(value)));
    }

    void FillStore(Interiors rooms, string here)
    {
        var boxed = rooms.Boxed;
        if (boxed.Count == 0)
        {
            Hint("收纳箱是空的。收起来的家具放在这里，以后还能拿出来");
            return;
        }
        var cards = Cards();
        foreach (var it in boxed)
            PieceCard(cards, rooms.ThumbOf(it), it.label, () => Now(rooms, () => Try(rooms.TakeOut(it), $"{here}放不下{it.label}了")));
        Hint("点一件，拿出来放进" + here);
    }

    void FillTidying(Interiors rooms)
    {
        // Neither tile asks beforehand; each shows an undo once it has acted.
        var grid = Grid(Content);
        Tile(grid, ContentW, 4, "build.reroll", "重新布置", false, () =>
        {
            rooms.Rearrange();
            Hud.ShowUndo("按用途重新布置了", rooms.island.World);
        }, onRelease: true).Name = "decor-rearrange";
        Tile(grid, ContentW, 4, "tools.hide", "全部收起", false, () =>
        {
            rooms.ClearAll();
            Hud.ShowUndo("家具全部收进了收纳箱", rooms.island.World);
        }, onRelease: true).Name = "decor-clear";
        Hint("重新布置：屋里原有的家具重新摆一遍，你自己放进来的不动");
    }

    Element Cards()
    {
        var cards = Grid(Content);
        cards.MarginTop = 6;
        return cards;
    }

    /// <summary>A piece of furniture with its picture, or with its first character where there is none.</summary>
    void PieceCard(Element grid, string? picture, string label, Action click)
    {
        // Five cards in a row above 520, otherwise four. Rounding down keeps their sum within
        // ContentW: 530 gives five of 106, and 450 gives four of 112.
        var width = MathF.Floor(ContentW / (ContentW > 520 ? 5 : 4));
        var card = grid.Add(new Element { Name = "furniture-" + picture, Width = width, AlignItems = Align.Center, MarginBottom = 10 });
        var frame = card.Add(new Element { Width = width - 10, Height = width - 10, Radius = 14, Clips = true, BackgroundColor = Well, Pickable = false, AlignItems = Align.Center, Justify = Justify.Center });
        // Stands in until the picture arrives, and stays if there is none. The length is checked
        // because cutting one character from an empty label would throw.
        if (label.Length > 0) frame.Add(Text(label[..1], FontT, InkSoft));
        if (picture is not null)
            Resources.Later<Texture>("UI/Furniture/" + picture, shown =>
            {
                // Without a texture the frame keeps its character; it is cleared only when there
                // is something to show.
                if (shown is null) return;
                frame.Clear();
                (frame.BackgroundImage, frame.ImageFit) = (shown, ImageFit.Cover);
            });
        card.Add(Text(label, FontS, Ink)).MarginTop = 4;
        Press(card, click);
    }

    void Hint(string s) => Content.Add(Para(s, FontS, InkSoft)).MarginTop = 6;

    void Try(bool done, string otherwise)
    {
        // The change has already been tried when this runs, as the argument is evaluated first;
        // only the outcome is reported here.
        if (!done) Hud.ShowToast(otherwise);
    }

    /// <summary>After a change the sheet shows for a moment what is gone already; presses on that do nothing.</summary>
    void Now(Interiors rooms, Action click)
    {
        // Both must hold: the house is still the open one, and its version is the one the sheet
        // was drawn from. If a first press takes the version from 7 to 8, a second press on the
        // same drawing is dropped until the sheet is filled again.
        if (rooms == Interiors.Current && rooms.uiVersion == drawn.Version) click();
    }
}
