using System.Globalization;

namespace Reedhaven;

// What the player does to rooms and furniture. Every operation changes the sheet once and is one step to undo; the pieces
// themselves change when the house has built itself anew, so a piece held across an edit is of yesterday.
public sealed partial class Interiors
{
    public bool decorating;

    public void Select(Item? it)
    {
        if (selected == it) return;
        selected = it;
        uiVersion++;
        DrawSelection();
    }

    public void Move(Item it, int room, Vector3 c, int q) => Move(it, rooms[room], c, q);

    public void Move(Item it, Room r, Vector3 c, int q)
    {
        var (from, carried) = (rooms[it.room], Carried(it));
        Commit(sheet =>
        {
            SetSlot(sheet, it, PlaceOf(it, r, c, q));
            foreach (var p in carried)
            {
                var at = c + Quarter(p.c - it.c, Maths.Mod(q - it.q, 4));
                at.Y = r.lo.Y + p.c.Y - from.lo.Y;
                SetSlot(sheet, p, PlaceOf(p, r, at, p.q + q - it.q));
            }
        });
    }

    public void MoveOnWall(Item it, int room, int wall, float t, float yc) => Commit(sheet => SetSlot(sheet, it, WallPlaceOf(rooms[room], wall, t, yc)));

    static void SetSlot(HouseSpec sheet, Item it, string place) => sheet.Set(SlotOf(it), $"{(it.placed ? it.id : "m")} {place}");
    static void Box(HouseSpec sheet, Item it) => sheet.Set(SlotOf(it), it.placed ? it.id + " b" : "b");

    /// <summary>Turns a piece by a quarter; it may step aside a little to make room.</summary>
    public bool Rotate(Item it)
    {
        if (it.hung || it.Gone) return false;
        var q = it.q + 1 & 3;
        for (var away = 0f; away <= 0.06f; away += 0.01f)
            for (var i = 0; i < (away == 0 ? 1 : 8); i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
                var c = it.c + new Vector3(away * cos, 0, away * sin);
                if (!CanStand(it, it.room, c, q)) continue;
                Move(it, it.room, c, q);
                return true;
            }
        return false;
    }

    /// <summary>What stood on the piece goes into the box.</summary>
    public void Delete(Item it)
    {
        var carried = Carried(it);
        Commit(sheet =>
        {
            if (it.placed)
            {
                sheet.Clear(PlacedSlot(it));
                sheet.Clear(Painted + it.name);
            }
            else sheet.Set(Moved + it.name, "d");
            foreach (var p in carried) Box(sheet, p);
        });
        if (selected == it) selected = null;
    }

    public void PutAway(Item it)
    {
        var carried = Carried(it);
        Commit(sheet =>
        {
            Box(sheet, it);
            foreach (var p in carried) Box(sheet, p);
        });
        if (selected == it) selected = null;
    }

    /// <summary>Brings a piece out of the box into the room that is shown.</summary>
    public bool TakeOut(Item it)
    {
        if (PlaceIn(it, rooms[room], null) is not { } place) return false;
        Commit(sheet => SetSlot(sheet, it, place));
        pendingSelect = it.name;
        return true;
    }

    string? PlaceIn(Item it, Room r, Vector2? near, int? turn = null)
    {
        if (!FindSpot(it, r, near, out var c, out var q, out var wall, out var t)) return null;
        if (it.hung) return WallPlaceOf(r, wall, t, it.yc);
        return PlaceOf(it, r, c, turn is { } wished && CanStand(it, r, c, wished) ? wished : q);
    }

    public bool Add(string id, Vector3? near = null)
    {
        if (CatOf(id) is not { } cat) return false;
        var it = FromCat(cat, "p" + NextNumber());
        return AddPiece(it, PlaceIn(it, rooms[room], near is { } p ? new Vector2(p.X, p.Z) : null), -1);
    }

    public bool Copy(Item it)
    {
        if (it.Gone || CatOf(it.id) is not { } cat) return false;
        var twin = FromCat(cat, "p" + NextNumber());
        twin.yc = it.hung ? it.yc : twin.yc;
        var near = it.hung ? WallPoint(rooms[it.room], it.wall, it.t, it.yc).p : it.c;
        return AddPiece(twin, PlaceIn(twin, rooms[it.room], new Vector2(near.X, near.Z), it.wallBacked ? null : it.q), it.colour);
    }

    /// <summary>The stored number may be lost, but no piece may be written over.</summary>
    int NextNumber()
    {
        var n = Math.Max(spec.Pick("in:n", 0), 0);
        while (spec.Has(Number(n))) n++;
        return n;

        static string Number(int n) => Added + n.ToString(CultureInfo.InvariantCulture);
    }

    bool AddPiece(Item it, string? place, int finish)
    {
        if (place is null || placedSlots.Count >= MostPlaced) return false;
        var next = NextNumber() + 1;
        Commit(sheet =>
        {
            SetSlot(sheet, it, place);
            if (finish >= 0) sheet.Set(Painted + it.name, finish.ToString(CultureInfo.InvariantCulture));
            sheet.Set("in:n", next.ToString(CultureInfo.InvariantCulture));
        });
        pendingSelect = it.name;
        return true;
    }

    /// <summary>Gives a piece one of the finishes, or its own with −1.</summary>
    public void SetColour(Item it, int finish) => SetOrClear(Painted + it.name, finish < 0 ? null : finish.ToString(CultureInfo.InvariantCulture));

    void SetOrClear(string slot, string? value) => Commit(sheet =>
    {
        if (value is null) sheet.Clear(slot);
        else sheet.Set(slot, value);
    });

    // Null is what the house itself has.
    public string? FloorOf(int room) => spec.Get("in:floor/" + RoomKeyOf(room));
    public string? WallOf(int room) => spec.Get("in:wall/" + RoomKeyOf(room));
    public string? CeilOf(int room) => spec.Get("in:ceil/" + RoomKeyOf(room));
    public string? PartitionOf(string key) => spec.Get("in:part/" + key);
    public void SetFloor(int room, string? value) => SetOrClear("in:floor/" + RoomKeyOf(room), value);
    public void SetWall(int room, string? value) => SetOrClear("in:wall/" + RoomKeyOf(room), value);
    public void SetCeil(int room, string? value) => SetOrClear("in:ceil/" + RoomKeyOf(room), value);
    public void SetPartition(string key, string? value) => SetOrClear("in:part/" + key, value);

    /// <summary>The partitions around a room, with where they are as seen from it.</summary>
    public List<(string key, string label)> PartitionsOf(int room)
    {
        var r = rooms[room];
        var found = new List<(string, string)>();
        if (r.strip) Find(0, "和前面之间");
        else
        {
            Find(2, "左边");
            Find(3, "右边");
            Find(1, "和后面之间");
        }
        return found;

        void Find(int wall, string label)
        {
            if (PartitionKey(r, wall) is { } key) found.Add((key, label));
        }
    }

    /// <summary>Other furniture of the house's own, in other places. What the player added stays.</summary>
    public void Rearrange()
    {
        Commit(sheet =>
        {
            sheet.Set("in:reroll", (sheet.Pick("in:reroll", 0) + 1).ToString(CultureInfo.InvariantCulture));
            ForgetOwnPieces(sheet);
        });
        selected = null;
    }

    /// <summary>Puts everything in a room, or in the whole house with −1, into the box.</summary>
    public void ClearAll(int onlyRoom = -1)
    {
        Commit(sheet =>
        {
            foreach (var it in items)
                if (!it.Gone && (onlyRoom < 0 || it.room == onlyRoom)) Box(sheet, it);
        });
        selected = null;
    }

    public List<Item> Boxed => items.FindAll(it => it.boxed);

    /// <summary>The row of the catalogue whose picture shows a piece.</summary>
    public string? ThumbOf(Item it) => it.id != "" ? it.id : CatByLabel(it.label)?.id;

    /// <summary>Names the piece to which a box belongs.</summary>
    public string BoxOwner(int box) => items.Find(it => !it.Gone && box >= it.b0 && box < it.b1) is { } it ? $"{it.name} {it.label}" : "-";
}
