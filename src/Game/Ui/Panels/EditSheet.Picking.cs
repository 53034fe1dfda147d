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
        var ground = brush.Pick(screen);
        var nearest = ground is { } seen ? Vector3.Distance(ray.Origin, seen) + 0.3f : float.MaxValue;
        Houses.Placed? tapped = null;
        foreach (var p in island.Placed)
            if (Loops.EnterBox(p, ray, out _, out var t) && t < nearest) (tapped, nearest) = (p, t);
        // What was built by hand has its card in the lab.
        var own = Lab?.Distance(ray) < nearest;
        if (!own && island.kind.Tapped(brush, ray)) return;
        if (tapped is not null) Chosen.At = tapped.frame.Translation;
        Choose(own || tapped is null ? null : NameOf(tapped));
        if (own) Hud.ShowToast(Loc.T("这是自己盖的，到自建（B）里改"));
        else if (tapped is null && ground is { } foot && CottageAt(island.World, ray.Direction, foot) is { } cell)
            Hud.ShowToast(Loc.T("这间小屋是自己长出来的，换成街屋就能修改"), () => TakeCottage(island.World, cell), "换成街屋");
    }

    /// <summary>The cottage that a ray passes on its way to the ground. Cottages have no sheet of their own.</summary>
    static int? CottageAt(World w, Vector3 ray, Vector3 ground)
    {
        const float High = 0.7f, Step = 0.1f;
        if (ray.Y > -0.05f) return null;
        for (var up = High; up >= 0; up -= Step)
        {
            var p = ground + ray * (up / ray.Y);
            var (i, j) = (Map.Cell(p.X), Map.Cell(p.Z));
            if (w.Inside(i, j) && w.cottage[i + Map.N * j] != 0) return i + Map.N * j;
        }
        return null;
    }

    /// <summary>Has a street house built in place of a cottage, and chooses it.</summary>
    void TakeCottage(World w, int cell)
    {
        var cottages = new List<string>();
        if (Houses.PlacementKey(w, [cell], cottages) is not { } key || cottages.Count == 0) return;
        w.EditHouse("cottages", s =>
        {
            foreach (var slot in cottages) s.Set(slot, "False");
        });
        Chosen.Id = key;
    }

    /// <summary>Opens the sheet of a building; null closes it.</summary>
    public void Choose(string? id)
    {
        Chosen.Id = id;
        Fold(false);
        Display(id is not null);
        Render();
        ClearTheView();
    }

    /// <summary>Moves the view when the sheet covers a part of the chosen building.</summary>
    void ClearTheView()
    {
        if (Selected is not { } h || Scene.MainCamera is not { } lens || Kept<Ride>().Camera is not { } view) return;
        var free = Beside();
        var corners = new Vector3[8];
        var covered = false;
        for (var n = 0; n < corners.Length; n++)
        {
            var p = corners[n] = h.frame.Point(new Vector3(((n & 1) - 0.5f) * h.size.X, n < 4 ? 0 : h.size.Y, ((n >> 1 & 1) - 0.5f) * h.size.Z));
            var seen = lens.ToScreen(p) / new Vector3(App.ScreenWidth, App.ScreenHeight, 1);
            covered |= Portrait ? seen.Y < free.Y : seen.X > free.X + free.Width;
        }
        if (covered) view.Frame(corners, h.frame.Translation, view.distance, view.polar, view.azimuth, free);
    }

    /// <summary>Carries the chosen house to a point of the ground, with all that was chosen for it.</summary>
    void Place(Brush brush, Island island, Vector2 screen)
    {
        if (!island.UpToDate) return;
        var (w, mode) = (island.World, Chosen.Carrying);
        Chosen.Carrying = Carry.No;
        if (Selected is { } h && brush.Pick(screen) is { } hit && w.Inside(Map.Cell(hit.X), Map.Cell(hit.Z)) && !InItsPlace(h, hit))
        {
            if (!Carried(h, hit, w, mode))
            {
                Chosen.Carrying = mode;
                Hud.ShowToast(Loc.T("这里放不下，换一块空地试试"));
            }
        }
        Render();
    }

    static bool InItsPlace(Houses.Placed h, Vector3 hit) =>
        Map.Cell(hit.X) == Map.Cell(h.frame.Translation.X) && Map.Cell(hit.Z) == Map.Cell(h.frame.Translation.Z);

    static bool Free(World w, int i, int j, List<int> left) =>
        w.Inside(i, j) && w.G(i, j) == Ground.Land && (w.F(i, j) is Feature.None or Feature.Tree || left.Contains(i + Map.N * j));

    /// <summary>Gives a house a plot of its own, on which it looks as before. False when there is no room; then nothing has changed.</summary>
    bool Carried(Houses.Placed h, Vector3 hit, World w, Carry mode)
    {
        var (old, left) = mode == Carry.Move ? Houses.Cleared(w, [h], Island!.Placed) : ([], []);
        if (Houses.Lot.Find(w, Map.Cell(hit.X) + Map.N * Map.Cell(hit.Z), h, k => Free(w, k % Map.N, k / Map.N, old)) is not { } lot) return false;
        var sheet = h.SheetToCarry(w.House(h.key));
        var target = lot.Cells();
        var spacing = h.cells.ConvertAll(w.SpacingAt);
        w.BeginStroke();
        w.Apply(Tool.Erase, old.Except(target).Concat(target), StreetDensity.Original, CellBiome.Default);
        for (var n = 0; n < target.Count; n++) w.Apply(Tool.House, [target[n]], spacing[Math.Min(n, spacing.Count - 1)], CellBiome.Default);
        var cottages = new List<string>();
        Houses.FindYards(w, [.. target], cottages);
        if (w.EndStroke())
            w.EditHouses([Houses.Lot.Sheet, "cottages", .. left, lot.Key], s =>
            {
                if (s.key == lot.Key) (s.slots, s.values, s.reroll) = (sheet.slots, sheet.values, sheet.reroll);
                else if (s.key == Houses.Lot.Sheet)
                {
                    Houses.Lot.Clear(s, old);
                    lot.Enter(s);
                }
                else if (s.key == h.key) (s.slots, s.values, s.reroll) = ([], [], 0);
                else foreach (var slot in cottages) s.Set(slot, "False");
            }, joinLast: true);
        Chosen.Id = lot.Key;
        arriving = true;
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
            if (arriving) ClearTheView();
            arriving = false;
        }
        KeepRooms(h);
        if (Chosen.Rooms is { } rooms && drawn != (rooms, rooms.uiVersion)) Render();
        // A window that changes its size makes all panels anew.
        if (h is not null && !Open && Hud.OpenSheet is null) Display(true);
        Chosen.Outline(Interiors.Current is null ? h : null, Brush?.outlineMaterial);
    }
}
