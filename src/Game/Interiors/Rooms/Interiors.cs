using System.Diagnostics;

namespace Reedhaven;

/// <summary>
/// The inside of one house, seen with its roof lifted or from within a room. It is never stored: each build plans, walls and
/// furnishes it again from the streams of the house's sheet, and lays the player's own changes over it.
/// </summary>
public sealed partial class Interiors : Component
{
    public enum View { None, Open, Inside }

    /// <summary>The house that is open now, if any.</summary>
    public static Interiors? Current { get; private set; }

    public View view;
    public Houses.Placed house = null!;

    /// <summary>The storey that the lifted roof lays open, and the room that the player is in.</summary>
    public int level, room;

    public Island island = null!;

    /// <summary>Holds the mesh; its children are in the house's own frame, too.</summary>
    public SceneObject? root;
    public Mesh? mesh;
    public Material? material;

    /// <summary>All vertices of the last build, from which a dragged piece is taken.</summary>
    public GeoBuilder? geo;

    public HouseSpec spec = new();

    /// <summary>Makes the rooms and all that stands in them.</summary>
    public readonly Joiner joiner = new();

    /// <summary>The stream of the furnishing; each piece has its own.</summary>
    public Houses.Rand rnd = new(1);

    public float buildMs;

    /// <summary>How many pieces the furnishing has put, and how many of them carry a lamp.</summary>
    public int pieces, lampPieces;

    public Item? selected;

    /// <summary>The piece to choose when the next build has brought it.</summary>
    public string? pendingSelect;

    /// <summary>Grows when what the decoration sheet shows has changed.</summary>
    public int uiVersion;

    int builtInterior = -1;

    public static bool CanOpen(Houses.Placed? p) =>
        p is { type: Houses.PlacedType.House, facade: not null, floors: >= 1 and <= 3 } && p.Recipe != Houses.Recipe.Tower;

    /// <summary>Opens a house in place of any other, or shows the open one in another way.</summary>
    public static Interiors? Open(Island island, Houses.Placed p, View v)
    {
        if (!CanOpen(p)) return null;
        if (Current is { } other && other.house != p) other.Close();
        if (Current is not { } it)
        {
            Current = it = island.Object.Add<Interiors>();
            (it.island, it.house) = (island, p);
            it.Build();
            it.room = it.MainRoom(0);
        }
        it.view = v;
        if (v == View.Inside) it.level = it.RoomLevel(it.room);
        it.Apply();
        return it;
    }

    public void Close()
    {
        view = View.None;
        ClearGlobals();
        LeaveLens();
        DropPress();
        Clear();
        joiner.g.Release();
        if (Current == this) Current = null;
        Destroy();
    }

    public override void OnDestroy()
    {
        if (Current != this) return;
        Current = null;
        ClearGlobals();
        DropPress();
        Clear();
        joiner.g.Release();
    }

    void Clear()
    {
        Drop(ref picked);
        root?.Destroy();
        mesh?.Destroy();
        material?.Destroy();
        geo = null;
    }

    /// <summary>The town was built anew and has another record of the house: goes on there, in the same room.</summary>
    public void Follow(Houses.Placed p)
    {
        if (!CanOpen(p))
        {
            Close();
            return;
        }
        house = p;
        Rebuild();
    }

    public void Build()
    {
        var started = Stopwatch.GetTimestamp();
        // Storage that is already there costs a fifth of new one.
        joiner.TakeBack(default);
        ForgetLight();
        items.Clear();
        pieces = 0;
        spec = island.World.House(house.key);
        builtInterior = island.World.InteriorVersion;
        ReadSheet();
        rnd = spec.Slot("in/rooms");
        Plan();
        Shell();
        Furnish();

        var name = "Interior " + house.key;
        mesh = joiner.g.ToMesh(name);
        geo = joiner.g;
        buildMs = (float)Stopwatch.GetElapsedTime(started).TotalMilliseconds;
        root = new SceneObject(name) { Position = Place.Translation, Rotation = Rotation.Of(Place) };
        material = Res.NewMaterial("Interior/Interior", "Reedhaven/Interior");
        root.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Shadows, r.ReceiveShadows) = (mesh, material, ShadowCasting.Off, false));
        SetStatic();
        Log.Info($"[Interior] {house.key} {house.Recipe} {house.FrontBays} bays, {levelCount} storeys, {blocks.Count} blocks: {rooms.Count} rooms ({string.Join(' ', rooms.Select(NameOf))}), "
            + $"{pieces} pieces, {mesh.VertexCount} vertices, {Triangles} triangles, {winA.Count} windows, {joiner.boxC.Count} boxes, {joiner.lamps.Count} lamps, {holes.Count} holes, {buildMs:0} ms; heaviest: {Heaviest(6)}");

        static string NameOf(Room r) => r.level + RoomNames[(int)r.kind];
    }

    /// <summary>Builds again after a change of the sheet. Storey, room and choice stay.</summary>
    public void Rebuild()
    {
        var name = pendingSelect ?? selected?.name;
        var at = rooms.Count > 0 ? RoomKey(rooms[Shown]) : null;
        pendingSelect = null;
        DropPress();
        Clear();
        Build();
        level = Math.Clamp(level, 0, levelCount - 1);
        room = at is not null && RoomByKey(at) is { } same ? same.id : MainRoom(level);
        selected = name is null ? null : items.Find(i => i.name == name && !i.Gone);
        uiVersion++;
        DrawSelection();
        Apply();
    }

    public override void OnAfterFrame()
    {
        if (island is null) return;
        if (island.World.InteriorVersion != builtInterior) Rebuild();
        Apply();
    }

    public int Pieces => pieces;
    public int Triangles => mesh?.IndexCount / 3 ?? 0;

    /// <summary>The pieces with the most triangles.</summary>
    public string Heaviest(int n)
    {
        var here = items.Where(static i => !i.Gone).OrderByDescending(Size).ToList();
        return string.Join(", ", here.Take(n).Select(static i => $"{i.label} {Size(i)}").Prepend($"pieces {here.Sum(Size)} tris"));

        static int Size(Item i) => (i.i1 - i.i0) / 3;
    }
}
