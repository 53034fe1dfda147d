namespace Reedhaven;

// The plan: wings, storeys and rooms that follow the bays of the front. Each build makes it anew from the record of the
// house and the streams of its sheet.
public sealed partial class Interiors
{
    /// <summary>Length of the front, depth, and width of one bay.</summary>
    public float L, D, bw;
    public int bays;

    public List<Block> blocks = [];

    /// <summary>Front wing first, then from the ground up, then from left to right; the strip room closes its storey.</summary>
    public List<Room> rooms = [];

    /// <summary>Storeys of the tallest wing.</summary>
    public int levelCount;

    /// <summary>The top of a storey's floor, and the underside of its ceiling where another storey lies above.</summary>
    public static float FloorY(int k) => k * FloorH + Plinth + 0.004f;
    public static float CeilY(int k) => (k + 1) * FloorH + Plinth - 0.024f;

    public float BayMid(int k) => lines is null ? (k + 0.5f) * bw - L / 2 : (lines[0][0][k] + lines[0][0][k + 1]) / 2;

    /// <summary>The bay of the front door, on the ground floor and above it.</summary>
    int DoorBay(int lv)
    {
        var bay = house.facade!.door;
        if (lines is not null && house.body!.storeys[0].holes.Find(static h => h.wall == 0 && h.Door) is { to: not 0 } door)
            bay = Array.FindLastIndex(lines[0][0], x => x < (door.from + door.to) / 2);
        return Math.Clamp(bay, 0, Bays(blocks[0], lv) - 1);
    }

    public int RoomLevel(int k) => rooms[k].level;

    public void Plan()
    {
        lines = house.body is { } body ? [body.storeys.ConvertAll(Divide), body.wing.ConvertAll(static s => Divide(s, 1))] : null;
        (L, D) = Size();
        bays = lines is null ? house.facade!.ground.Length : lines[0][0].Length - 1;
        bw = L / bays;
        rooms = [];
        blocks = [FrontWing()];
        if (house.courts == 2 && house.backDepth > 0.25f) blocks.Add(BackWing());
        if (house.body?.wing.Count > 0) blocks.Add(BuiltBlock(1, house.body.wing));
        levelCount = blocks.Max(static b => b.levels);

        foreach (var b in blocks)
            for (var lv = 0; lv < b.levels; lv++) AssignRooms(b, lv);
        for (var i = 0; i < rooms.Count; i++) rooms[i].id = i;

        foreach (var b in blocks) Openings(b);
        foreach (var b in blocks) Partitions(b);
        foreach (var b in blocks) Stairs(b);
        foreach (var r in rooms)
            if (TooNarrowBesideItsWell(r)) r.kind = RK.Store;
        foreach (var r in rooms) Clearances(r);
    }

    Block FrontWing()
    {
        if (house.body is { } body) return BuiltBlock(0, body.storeys);

        float z0 = D / 2 - house.frontDepth, z1 = D / 2 - house.porch;
        var slope = house.roofForm switch
        {
            Houses.RoofForm.Across => L * house.pitch,
            Houses.RoofForm.LeanTo => (z1 - z0) * house.pitch * 0.6f,
            _ => (z1 - z0) * house.pitch,
        };
        var levels = house.Recipe == Houses.Recipe.Hall ? 1 : house.floors;
        return new Block(0, levels, house.roofForm, z0, z1, house.wallTop, 0.05f + slope);
    }

    Block BuiltBlock(int index, List<Houses.Storey> storeys)
    {
        var ground = storeys[0].walls;
        var b = new Block(index, storeys.Count, house.roofForm, ground.Y, ground.Bottom, storeys.Count * FloorH + Plinth, 0.05f + ground.Height * house.pitch);
        return UnderTerrace(b) ? b with { top = b.top - 0.062f } : b;
    }

    /// <summary>Whether the house is higher than this wing, whose roof is a deck of boards then.</summary>
    bool UnderTerrace(Block b) => house.body is { } body && b.levels < body.storeys.Count;

    Block BackWing()
    {
        float z0 = -D / 2, z1 = D / 2 - house.frontDepth - house.wellDepth;
        return new Block(1, 2, Houses.RoofForm.Along, z0, z1, house.backTop, (z1 - z0) * house.pitch + 0.05f);
    }

    /// <summary>No bed would fit beside the hole through which one arrives; another room has one.</summary>
    bool TooNarrowBesideItsWell(Room r) =>
        r.hasWell && r.kind is RK.Bedroom or RK.Study or RK.Guest or RK.Sitting
        && r.W - r.well.Width - 0.04f < 0.33f
        && rooms.Exists(o => o != r && o.block == r.block && o.level == r.level && o.kind is RK.Bedroom or RK.Guest);

    /// <summary>The room that one enters when a storey is shown: the largest, but rather in front, and rather no kitchen.</summary>
    public int MainRoom(int lv)
    {
        var (best, most) = (0, -1f);
        foreach (var r in rooms)
        {
            if (r.level != lv) continue;
            var score = r.W * r.Dp * (r.block == 0 ? 1.2f : 1) * (r.kind is RK.Kitchen or RK.Store or RK.Attic ? 0.5f : 1);
            if (score > most) (best, most) = (r.id, score);
        }
        return best;
    }
}
