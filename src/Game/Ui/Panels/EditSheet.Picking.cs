using static Reedhaven.ChosenHouse;
using Map = Reedhaven.Grid;

namespace Reedhaven;

// From the tap on a building to its outline, and to its new place
public sealed partial class EditSheet
{
    public override void Picked(Vector2 screen)
    {
        if (Brush is not { tool: Tool.Edit } brush || Scene.MainCamera is not { } camera || Island is not { } island) return;
        if (Chosen.Carrying != Carry.No)
        {
            Place(brush, island, screen);
            return;
        }
        Hud.Panel<LassoBar>().Hide();
        var ray = camera.RayThrough(screen);
        // What a hill hides cannot be tapped.
        var nearest = brush.Pick(screen) is { } ground ? Vector3.Distance(ray.Origin, ground) + 0.3f : float.MaxValue;
        string? id = null;
        foreach (var p in island.Placed)
            if (Loops.EnterBox(p, ray, out _, out var t) && t < nearest) (id, nearest) = (NameOf(p), t);
        Choose(id);
    }

    /// <summary>Opens the sheet of a building; null closes it.</summary>
    public void Choose(string? id)
    {
        Chosen.Id = id;
        Fold(false);
        Display(id is not null);
        Render();
    }

    /// <summary>Carries the chosen house to a point of the ground, with all that was chosen for it.</summary>
    void Place(Brush brush, Island island, Vector2 screen)
    {
        if (!island.UpToDate) return;
        var (w, mode) = (island.World, Chosen.Carrying);
        Chosen.Carrying = Carry.No;
        if (Selected is { } h && brush.Pick(screen) is { } hit && TargetOf(h, hit, w, mode == Carry.Move) is { } target && !Build(h, target, w, mode)) Chosen.Carrying = mode;
        Render();
    }

    /// <summary>The shifted cells in the order of the house's own; null where it cannot stand.</summary>
    static List<int>? TargetOf(Houses.Placed h, Vector3 hit, World w, bool moves)
    {
        var c = h.frame.Translation;
        int di = Map.Cell(hit.X) - Map.Cell(c.X), dj = Map.Cell(hit.Z) - Map.Cell(c.Z);
        if (di == 0 && dj == 0) return null;
        var target = new List<int>(h.cells.Count);
        foreach (var k in h.cells)
        {
            int i = k % Map.N + di, j = k / Map.N + dj;
            if (!w.Inside(i, j) || w.G(i, j) != Ground.Land) return null;
            if (w.F(i, j) is not (Feature.None or Feature.Tree) && !(moves && h.cells.Contains(i + Map.N * j))) return null;
            target.Add(i + Map.N * j);
        }
        return target;
    }

    /// <summary>False when no house comes to stand there; then nothing has changed.</summary>
    bool Build(Houses.Placed h, List<int> target, World w, Carry mode)
    {
        var sheet = w.House(h.key);
        if (h is HighlandLot { likeness: var like })
        {
            // Its place has made it what it is, so it must be told elsewhere
            (sheet = new HouseSpec { slots = [.. sheet.slots], values = [.. sheet.values] }).Set(Likeness.Key, like.ToString());
        }
        var (slots, values, reroll) = (sheet.slots.ToArray(), sheet.values.ToArray(), sheet.reroll);
        var spacing = h.cells.ConvertAll(w.SpacingAt);

        w.BeginStroke();
        if (mode == Carry.Move) w.Apply(Tool.Erase, h.cells.FindAll(k => !target.Contains(k)), StreetDensity.Original, CellBiome.Default);
        w.Apply(Tool.Erase, target, StreetDensity.Original, CellBiome.Default);
        for (var n = 0; n < target.Count; n++) w.Apply(Tool.House, [target[n]], spacing[n], CellBiome.Default);

        var cottages = new List<string>();
        if (Houses.PlacementKey(w, [.. target], cottages) is not { } key)
        {
            w.CancelStroke();
            return false;
        }
        if (w.EndStroke())
            w.EditHouses(cottages.Count > 0 ? [key, "cottages"] : [key], s =>
            {
                if (s.key == key) (s.slots, s.values, s.reroll) = ([.. slots], [.. values], reroll);
                else foreach (var slot in cottages) s.Set(slot, "False");
            }, joinLast: true);
        Chosen.Id = key;
        return true;
    }

    public override void Update()
    {
        var editing = Brush is { tool: Tool.Edit };
        if (!editing && Chosen.Id is not null) Leave();
        if (Chosen.Id is null && Chosen.Rooms is not null) CloseRooms();
        if (Island is not { UpToDate: true } island)
        {
            Chosen.Outline(null, null);
            return;
        }
        var h = Selected;
        if (island.World.Version != seenVersion || island.PlacedRevision != seenRevision)
        {
            (seenVersion, seenRevision) = (island.World.Version, island.PlacedRevision);
            // What was chosen may be gone.
            if (Chosen.Id is not null && h is null) Leave();
            else if (h is not null) Render();
        }
        KeepRooms(h);
        if (Chosen.Rooms is { } rooms && drawn != (rooms, rooms.uiVersion)) Render();
        // A window that changes its size makes all panels anew.
        if (h is not null && !Open && Hud.OpenSheet is null) Display(true);
        Chosen.Outline(Interiors.Current is null ? h : null, Brush?.outlineMaterial);
    }
}
