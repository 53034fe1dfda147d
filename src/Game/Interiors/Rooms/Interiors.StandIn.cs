namespace Reedhaven;

// What others build and does not stand yet
public sealed partial class Interiors
{
    public static bool Decorating => Current is { decorating: true, view: not View.None };
    public bool decorating;
    public readonly List<Item> items = [];

    void ReadSheet() { }
    void DropPress() { }
    void DrawSelection() { }
    static string RoomKey(Room r) => $"{r.block}.{r.level}.{r.bay0}{(r.strip ? "s" : "")}";
    Room? RoomByKey(string key) => rooms.Find(r => RoomKey(r) == key);
}
