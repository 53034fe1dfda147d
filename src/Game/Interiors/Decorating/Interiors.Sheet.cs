using System.Globalization;
using System.Text;

namespace Reedhaven;

// What the player changed in a house stands in its sheet, in slots that begin "in:". Rooms and furniture are made anew
// from their streams at every opening, and the changes are laid over them.
public sealed partial class Interiors
{
    const string Moved = "in:x/", Painted = "in:c/", Added = "in:p/";

    /// <summary>Numbers are stored to four places; a place that was good must not become bad by it.</summary>
    const float Rounding = 0.0004f;

    /// <summary>So many pieces of the player's are read. Sheets also come from friends, and nobody sets up more by hand.</summary>
    const int MostPlaced = 300;

    readonly Dictionary<string, string> overrides = [];
    readonly Dictionary<string, int> colours = [];
    readonly List<(string n, string value)> placedSlots = [];

    /// <summary>The house was put to another use since; then its own furniture is another, and what was done to the old one sleeps.</summary>
    bool staleUse;

    string UseKey => $"{house.Recipe}/{HouseTrade}";

    /// <summary>How often the house's own furniture was arranged anew.</summary>
    int Reroll => spec.Pick("in:reroll", 0);

    /// <summary>Names a room by its place in the house, which outlives rebuilding.</summary>
    public static string RoomKey(Room r) => $"{r.block}.{r.level}.{r.bay0}{(r.strip ? "s" : "")}";

    /// <summary>Whether the player has changed anything in the room of that name, or put something there.</summary>
    bool IsChanged(string room)
    {
        for (var i = 0; i < spec.slots.Count; i++)
            if (spec.slots[i].StartsWith("in:", StringComparison.Ordinal) && (spec.slots[i].Contains(room) || spec.values[i].Contains(room))) return true;
        return false;
    }

    public Room? RoomByKey(string key)
    {
        foreach (var r in rooms)
            if (RoomKey(r) == key) return r;
        return null;
    }

    string RoomKeyOf(int room) => RoomKey(rooms[room]);

    static string PlacedSlot(Item it) => Added + it.name[1..];
    static string SlotOf(Item it) => it.placed ? PlacedSlot(it) : Moved + it.name;

    static string F(float v)
    {
        var text = v.ToString("0.####", CultureInfo.InvariantCulture);
        return text == "-0" ? "0" : text;
    }

    static bool P(string s, out float v) => float.TryParse(s, NumberStyles.Float, CultureInfo.InvariantCulture, out v) && float.IsFinite(v);
    static bool P(string s, out int v) => int.TryParse(s, NumberStyles.Integer, CultureInfo.InvariantCulture, out v);

    /// <summary>Belongs to a piece that the furnishing made.</summary>
    static bool OfOwnPiece(string slot) =>
        (slot.StartsWith(Moved, StringComparison.Ordinal) || slot.StartsWith(Painted, StringComparison.Ordinal)) && slot.Contains('#');

    void ReadSheet()
    {
        overrides.Clear();
        colours.Clear();
        placedSlots.Clear();
        staleUse = spec.Get("in:use") is { } use && use != UseKey;
        for (var i = 0; i < spec.slots.Count; i++)
        {
            var (slot, value) = (spec.slots[i], spec.values[i]);
            if (staleUse && OfOwnPiece(slot)) continue;
            if (slot.StartsWith(Moved, StringComparison.Ordinal)) overrides[slot[Moved.Length..]] = value;
            else if (slot.StartsWith(Added, StringComparison.Ordinal))
            {
                if (placedSlots.Count < MostPlaced) placedSlots.Add((slot[Added.Length..], value));
            }
            else if (slot.StartsWith(Painted, StringComparison.Ordinal) && P(value, out int finish))
                colours[slot[Painted.Length..]] = Math.Clamp(finish, 0, Finishes.Length - 1);
        }
    }

    /// <summary>Lays the player's changes over a piece of the house's own furniture.</summary>
    void Override(Item it)
    {
        it.colour = colours.GetValueOrDefault(it.name, it.colour);
        if (!overrides.TryGetValue(it.name, out var value)) return;
        if (value == "d")
        {
            it.deleted = true;
            return;
        }
        var f = value.Split(' ');
        if (value != "b" && (f.Length < 5 || f[0] != "m")) return;
        if (value != "b" && RoomByKey(f[1]) is { } r) SetPlace(it, r, f, 2);
        else it.boxed = true;
    }

    /// <summary>Reads a place. A piece that can no longer be there goes into the box, from where the player may take it.</summary>
    void SetPlace(Item it, Room r, string[] f, int k)
    {
        it.room = r.id;
        it.boxed = !(it.hung ? SetOnWall(it, r, f, k) : SetOnFloor(it, r, f, k));
    }

    bool SetOnWall(Item it, Room r, string[] f, int k)
    {
        if (!P(f[k], out int wall) || !P(f[k + 1], out float along) || !P(f[k + 2], out float yc)) return false;
        wall &= 3;
        var t = Along(r, wall).lo + along;
        // The piece keeps its own height unless the stored one is good, or it could never be hung again.
        if (!InSpan(r, it, wall, t, yc, Rounding) || !WallSolid(r, wall)) return false;
        (it.wall, it.t, it.yc) = (wall, t, yc);
        return true;
    }

    bool SetOnFloor(Item it, Room r, string[] f, int k)
    {
        if (!P(f[k], out float x) || !P(f[k + 1], out float z) || !P(f[k + 2], out int q)) return false;
        it.q = q & 3;
        it.c = new Vector3(r.lo.X + x, r.lo.Y, r.lo.Z + z);
        if (!it.small) return InRoom(r, it.Foot, Rounding);
        if (!CanSit(it, r, it.c, it.q, out var top, Rounding)) return false;
        it.c.Y = r.lo.Y + top;
        return true;
    }

    /// <summary>The player's own pieces; small ones last, for they stand on others.</summary>
    void BuildPlaced()
    {
        foreach (var small in (ReadOnlySpan<bool>)[false, true])
            foreach (var (n, value) in placedSlots)
            {
                var f = value.Split(' ');
                if (CatOf(f[0]) is not { } cat || cat.small != small) continue;
                var it = FromCat(cat, "p" + n);
                it.colour = colours.GetValueOrDefault(it.name, -1);
                if (f.Length >= 5 && RoomByKey(f[1]) is { } r) SetPlace(it, r, f, 2);
                else it.boxed = true;
                it.boxed |= items.Exists(o => o.placed && Crowds(it, o));
                items.Add(it);
                if (it.Gone) NameOnly(it);
                else BuildItem(it);
            }
    }

    /// <summary>Whether two pieces claim the same place. Small ones found theirs free already.</summary>
    static bool Crowds(Item it, Item o)
    {
        if (it.Gone || o.Gone || it.room != o.room || it.small || o.small || it.hung != o.hung || it.ceiling != o.ceiling) return false;
        if (!it.hung) return Over(Grow(it.Foot, -Rounding), o.Foot);
        return it.wall == o.wall && MathF.Abs(it.t - o.t) < (it.w + o.w) / 2 - Rounding && MathF.Abs(it.yc - o.yc) < (it.band + o.band) / 2 - Rounding;
    }

    static string PlaceOf(Item it, Room r, Vector3 c, int q)
    {
        var place = $"{RoomKey(r)} {F(c.X - r.lo.X)} {F(c.Z - r.lo.Z)} {q & 3}";
        return it.small ? $"{place} {F(c.Y - r.lo.Y)}" : place;
    }

    static string WallPlaceOf(Room r, int wall, float t, float yc) => $"{RoomKey(r)} {wall} {F(t - Along(r, wall).lo)} {F(yc)}";

    /// <summary>One change by the player, which is one step to undo. The house builds itself anew when the frame is over.</summary>
    void Commit(Action<HouseSpec> change)
    {
        var highland = HighlandKit;
        island.World.EditInterior(house.key, sheet =>
        {
            if (staleUse) ForgetOwnPieces(sheet);
            if (highland) sheet.Set("in:kit", HighlandPieces);
            sheet.Set("in:use", UseKey);
            change(sheet);
        });
    }

    static void ForgetOwnPieces(HouseSpec sheet)
    {
        for (var i = sheet.slots.Count - 1; i >= 0; i--)
            if (OfOwnPiece(sheet.slots[i])) sheet.Clear(sheet.slots[i]);
    }

    /// <summary>All pieces and finishes as text, to compare one arrangement with another.</summary>
    public string Snapshot()
    {
        var text = new StringBuilder();
        foreach (var it in items)
        {
            text.Append(it.name).Append(' ').Append(it.label);
            if (it.deleted) text.Append(" d");
            else if (it.boxed) text.Append(" b");
            else text.Append(' ').Append(it.hung ? WallPlaceOf(rooms[it.room], it.wall, it.t, it.yc) : PlaceOf(it, rooms[it.room], it.c, it.q));
            if (it.colour >= 0) text.Append(" c").Append(it.colour);
            text.Append('\n');
        }
        for (var i = 0; i < spec.slots.Count; i++)
            if (spec.slots[i] is var s && (s.StartsWith("in:floor/", StringComparison.Ordinal) || s.StartsWith("in:wall/", StringComparison.Ordinal) || s.StartsWith("in:part/", StringComparison.Ordinal)))
                text.Append(s).Append('=').Append(spec.values[i]).Append('\n');
        return text.ToString();
    }
}
