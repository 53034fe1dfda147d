namespace Reedhaven;

// Which storeys and rooms there are, and from where one looks at them
public sealed partial class Interiors
{
    /// <summary>The current room, though the plan may have changed.</summary>
    int Shown => Math.Clamp(room, 0, rooms.Count - 1);

    public int Levels => levelCount;

    public static string LevelName(int k) => k switch { 0 => "一楼", 1 => "二楼", _ => "三楼" };

    public string RoomName => rooms.Count > 0 ? RoomLabel(Shown) : "";
    public string RoomLabel(int k) => (Island.Snowland ? SnowRoomNames : RoomNames)[(int)rooms[k].kind];
    public int RoomsOnLevel => rooms.Count > 0 ? rooms.Count(r => r.level == rooms[Shown].level) : 0;

    public void SetLevel(int k)
    {
        if (levelCount == 0 || rooms.Count == 0) return;
        Select(null);
        level = Math.Clamp(k, 0, levelCount - 1);
        room = rooms[Shown].level == level ? Shown : MainRoom(level);
    }

    /// <summary>Goes to the next room of the same storey, after the last to the first.</summary>
    public void NextRoom()
    {
        if (rooms.Count == 0) return;
        Select(null);
        var (from, here) = (Shown, rooms[Shown].level);
        do from = (from + 1) % rooms.Count;
        while (rooms[from].level != here);
        room = from;
    }

    /// <summary>The highest wall top.</summary>
    public float Top
    {
        get
        {
            var top = 0f;
            foreach (var b in blocks) top = MathF.Max(top, b.top);
            return top;
        }
    }

    /// <summary>What one looks at with the roof lifted.</summary>
    public Vector3 Centre => Place.Point(new Vector3(0, FloorY(level) + 0.15f, blocks.Count > 0 ? (blocks[0].z1 + blocks[^1].z0) / 2 : 0));

    /// <summary>The corners of the footprint, on the floor that is shown.</summary>
    public Vector3[] Corners() => [Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1)];

    Vector3 Corner(int x, int z) => Place.Point(new Vector3(x * L / 2, FloorY(level), z * D / 2));

    /// <summary>What one looks at from inside.</summary>
    public Vector3 InsideTarget
    {
        get
        {
            if (rooms.Count == 0) return Centre;
            var r = rooms[Shown];
            return Place.Point(new Vector3(r.Mid.X, r.lo.Y + 0.17f, r.lo.Z + 0.42f * r.Dp));
        }
    }

    /// <summary>Where the eye stands before the front.</summary>
    public float FrontAzimuth => MathF.Atan2(Place.Z.X, Place.Z.Z);

    /// <summary>From here one looks into a far corner of the current room, and in a wide one along its length.</summary>
    public float InsideAzimuth => rooms.Count == 0 ? FrontAzimuth : FrontAzimuth + MathF.Atan2(rooms[Shown].W / 2, rooms[Shown].Dp);

    /// <summary>Moves a point of the world into the current room.</summary>
    public Vector3 KeepInside(Vector3 world)
    {
        if (rooms.Count == 0) return world;
        var r = rooms[Shown];
        var p = Place.Inverse().Point(world);
        return Place.Point(new Vector3(
            Maths.Clamp(p.X, r.lo.X + 0.025f, r.hi.X - 0.025f),
            Maths.Clamp(p.Y, r.lo.Y + 0.08f, r.hi.Y - 0.06f),
            Maths.Clamp(p.Z, r.lo.Z + 0.025f, r.hi.Z - 0.025f)));
    }
}
