/*
 * Opens the chosen house so that its rooms can be seen, and steers the view through them. The
 * sheet offers doors while the house is shut and room controls once it is open; both lead to
 * OpenRooms, which sets the view, moves the camera and renders again. Interiors.Current is the
 * open house, while Chosen.Rooms ties it to the choice. Update calls KeepRooms to hold the two
 * together, and renders when the rooms no longer match what was drawn.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

// Lifts the roof off the chosen house, and leads through its rooms
public sealed partial class EditSheet
{
    /// <summary>The open house as the sheet shows it.</summary>
    (Interiors? Rooms, int Version) drawn;

    /// <summary>
    /// Compares keys and not objects, since a rebuilt town can hand out a new Placed for the same
    /// house; KeepRooms then passes the new one on.
    /// </summary>
    static Interiors? RoomsOf(Houses.Placed h) => Interiors.Current is { } rooms && rooms.house.key == h.key ? rooms : null;

    void FillDoors(Houses.Placed h)
    {
        var row = Content.Add(Box(Direction.Row));
        row.MarginBottom = 8;
        Door("home", "进屋", true, Interiors.View.Inside).MarginRight = 8;
        Door("window", "看屋里", false, Interiors.View.Open);

        Element Door(string icon, string name, bool primary, Interiors.View view)
        {
            var ink = primary ? OnAccent : Ink;
            var door = row.Add(Box(Direction.Row));
            (door.Name, door.Pickable, door.Grow, door.Height, door.Justify, door.Radius) = ("rooms-" + icon, true, 1, 42, Justify.Center, 14);
            door.BackgroundColor = primary ? Accent : Well;
            Lip(door, primary ? AccentEdge : PaperEdge, primary ? 2 : 1);
            door.Add(Icon(icon, 20, ink));
            door.Add(Text(name, FontM, ink, bold: true)).MarginLeft = 6;
            Press(door, () => OpenRooms(h, view));
            return door;
        }
    }

    void FillRooms(Houses.Placed h, Interiors rooms)
    {
        // Update compares this pair with the open rooms and renders on a difference, so it must be
        // stored at each fill, or the sheet would be rendered over and over.
        drawn = (rooms, rooms.uiVersion);
        var inside = rooms.view == Interiors.View.Inside;
        var grid = Grid(Content);
        if (inside) Do("chevron", "出门", () => OpenRooms(h, Interiors.View.Open));
        else Do("home", "进屋", () => OpenRooms(h, Interiors.View.Inside));
        if (rooms.Levels > 1)
        {
            // Goes up one storey and wraps at the top: with three levels, 0, 1, 2 lead to 1, 2, 0.
            // The last step is the only one where next is lower, hence the other icon.
            var next = (rooms.level + 1) % rooms.Levels;
            Do(next > rooms.level ? "storey.up" : "storey.down", Interiors.LevelName(next), () =>
            {
                rooms.SetLevel(next);
                OpenRooms(h, rooms.view);
            });
        }
        if (inside && rooms.RoomsOnLevel > 1)
            Do("move", "下一间", () =>
            {
                rooms.NextRoom();
                OpenRooms(h, Interiors.View.Inside);
            });
        Do("build.decor", "装修", () =>
        {
            rooms.decorating = !rooms.decorating;
            rooms.Select(null);
            Render();
        }, rooms.decorating);
        Do("close", "合上", CloseRooms);

        if (rooms.decorating) FillDecor(rooms);
        else
        {
            var storey = Interiors.LevelName(rooms.level);
            var moving = Device.HasTouchscreen ? "手指拖动转头看，两指捏合走近走远" : "按住拖动转头看，滚轮走近走远";
            Content.Add(Para(inside ? $"在{storey}{rooms.RoomName}，{moving}" : $"{storey}的屋顶揭开了，点「进屋」走进去看", FontS, InkSoft)).MarginTop = 2;
        }

        void Do(string icon, string name, Action click, bool on = false) => Tile(grid, ContentW, 5, icon, name, on, click).Name = "rooms-" + icon;
    }

    void OpenRooms(Houses.Placed h, Interiors.View view)
    {
        // The result is stored even when it is null; then neither the camera nor the sheet
        // changes.
        if (Island is not { } island || (Chosen.Rooms = Interiors.Open(island, h, view)) is not { } rooms) return;
        if (Kept<Ride>().Camera is { } camera)
        {
            if (view == Interiors.View.Inside) camera.GlideTo(rooms.InsideTarget, 0.42f, 1.3f, rooms.InsideAzimuth);
            else camera.Frame(rooms.Corners(), rooms.Centre, 2.5f, 0.78f, rooms.FrontAzimuth + 0.35f, Beside());
        }
        Render();
    }

    void CloseRooms()
    {
        if (Interiors.Current is not { } rooms) return;
        // The camera reads the corners and centre while the house is still open, so this comes
        // before Close.
        Kept<Ride>().Camera?.Frame(rooms.Corners(), rooms.Centre, 6, 0.9f, rooms.FrontAzimuth + 0.35f, Beside());
        rooms.Close();
        Render();
    }

    /// <summary>Lets go of the chosen piece first, then of the furniture, and then of the house.</summary>
    public override bool Back(BackStep step)
    {
        if (step == BackStep.Sheet && Open && Interiors.Current is { decorating: true } rooms)
        {
            // Read before Select clears the piece. With a piece in hand the first step back drops
            // it and goes on decorating; the next finds none and ends the decorating.
            rooms.decorating = rooms.selected is { Gone: false };
            rooms.Select(null);
            Render();
            return true;
        }
        if (step != BackStep.Room || Interiors.Current is null) return base.Back(step);
        CloseRooms();
        return true;
    }

    /// <summary>An open house belongs to the chosen one, also when the town around it was built anew.</summary>
    void KeepRooms(Houses.Placed? h)
    {
        // Without a chosen house the camera also draws back; when another one was chosen, the
        // rooms just close and the view is left alone.
        if (Chosen.Rooms is not { } rooms) return;
        if (h is null) CloseRooms();
        else if (h.key != rooms.house.key) rooms.Close();
        else if (h != rooms.house) rooms.Follow(h);
    }
}
