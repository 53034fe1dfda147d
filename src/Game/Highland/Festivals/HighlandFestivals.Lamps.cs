using System.Globalization;

namespace Reedhaven;

// Butter lamps on window sills and parapets, which are stored with their house
public sealed partial class HighlandFestivals
{
    const int LampCap = 12;

    /// <summary>What stored lamps are called; the cell in the middle of their house follows.</summary>
    const string SillKey = "festival:butter-sill", RoofKey = "festival:butter-roof";

    /// <summary>The lamps that burn, and after them the two before the woven picture.</summary>
    readonly Vector4[] lights = new Vector4[LampCap + 2];

    SetPiece? bowls, fire;
    (int Placed, int Edits) synced = (-1, -1);

    /// <summary>The lamps that burn now. Those whose house has lost its sill are still stored.</summary>
    public int LampCount { get; private set; }

    /// <summary>Whether any house has a place for a lamp.</summary>
    public bool HasSeats
    {
        get
        {
            foreach (var house in island.Placed)
                if (house is HighlandLot { sill: not null } or HighlandLot { coping: not null }) return true;
            return false;
        }
    }

    /// <summary>Lights the lamp that is nearest to a tap, or takes it away.</summary>
    /// <param name="message">What the player is told, also when nothing happens.</param>
    public bool TapLamp(Camera? cam, Vector2 screen, out string message)
    {
        message = "点窗台或平屋顶的矮墙放灯";
        if (!cam.Alive() || !island.UpToDate || TappedHouse(cam.RayThrough(screen)) is not { } lot) return false;

        var reach = Maths.Clamp(0.13f * Math.Min(cam.PixelWidth, cam.PixelHeight), 24, 110);
        var nearest = reach * reach;
        string? place = null;
        foreach (var (seat, prefix) in (ReadOnlySpan<(Vector3?, string)>)[(lot.sill, SillKey), (lot.coping, RoofKey)])
        {
            if (seat is not { } at || cam.ToScreen(at) is var on && on.Z <= cam.Near) continue;
            var away = Vector2.DistanceSquared(new Vector2(on.X, on.Y), screen);
            if (away <= nearest) (nearest, place) = (away, prefix);
        }
        if (place is null) return false;

        var slot = Slot(place, lot);
        var burns = Burns(lot, place);
        if (!burns && LampCount >= LampCap)
        {
            message = "灯盏已满，点一盏旧灯收起";
            return false;
        }
        island.World.EditInterior(lot.key, sheet =>
        {
            if (burns) sheet.Clear(slot);
            else sheet.Set(slot, "1");
        });
        SyncLamps();
        message = burns ? "收起酥油灯" : place == SillKey ? "窗台的酥油灯亮了" : "屋顶的酥油灯亮了";
        return true;
    }

    HighlandLot? TappedHouse(in Ray ray)
    {
        HighlandLot? hit = null;
        var nearest = float.PositiveInfinity;
        foreach (var house in island.Placed)
        {
            if (house is not HighlandLot lot) continue;
            // Sills and copings stand out a little.
            var body = new Bounds(new Vector3(0, lot.size.Y / 2, 0), (lot.size + new Vector3(0.14f, 0.16f, 0.15f)) / 2);
            if (Sight.Distance(ray, lot.frame, lot.frame.Inverse(), body) is { } far && far < nearest) (nearest, hit) = (far, lot);
        }
        return hit;
    }

    static string Slot(string prefix, HighlandLot lot) => prefix + ":" + lot.anchorCell.ToString(CultureInfo.InvariantCulture);

    bool Burns(HighlandLot lot, string prefix) => island.World.houses.TryGetValue(lot.key, out var sheet) && sheet.Get(Slot(prefix, lot)) == "1";

    void UpdateLamps(World w)
    {
        if (island.UpToDate && synced != (island.PlacedRevision, w.InteriorVersion)) SyncLamps();
    }

    /// <summary>Shows the lamps that are stored, on the houses that stand now.</summary>
    void SyncLamps()
    {
        synced = (island.PlacedRevision, island.World.InteriorVersion);
        GeoBuilder metal = new(), flames = new();
        var count = 0;
        foreach (var house in island.Placed)
        {
            if (house is not HighlandLot lot || !island.World.houses.ContainsKey(lot.key)) continue;
            Emit(lot, lot.sill, SillKey);
            Emit(lot, lot.coping, RoofKey);
        }
        if (count == 0 && LampCount == 0) return;
        LampCount = count;
        (bowls ??= new SetPiece(Object, "Butter lamp metal", paint, ShadowCasting.Off)).Show(metal);
        (fire ??= new SetPiece(Object, "Butter lamp wicks", island.glowMaterial, ShadowCasting.Off)).Show(flames);
        PublishLamps();

        void Emit(HighlandLot lot, Vector3? seat, string prefix)
        {
            if (seat is not { } at || count >= LampCap || !Burns(lot, prefix)) return;
            ButterLamp.Add(metal, flames, Matrix4x4.Translate(at));
            lights[count++] = new Vector4(at + new Vector3(0, 0.039f, 0), 0.46f);
        }
    }

    void PublishLamps()
    {
        var count = LampCount;
        if (ShowingThangka)
            foreach (var lamp in picture.Lamps) lights[count++] = lamp;
        island.SetFestivalLights(lights, count);
    }

    void DestroyLamps()
    {
        bowls?.Destroy();
        fire?.Destroy();
    }
}
