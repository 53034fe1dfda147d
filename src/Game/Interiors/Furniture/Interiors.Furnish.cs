namespace Reedhaven;

// Every room gets what its kind needs, then small things if it stayed empty, then its light.
public sealed partial class Interiors
{
    public void Furnish()
    {
        (joiner.trade, catalog) = (HouseTrade, null);
        var highland = HighlandKit;
        for (var lv = 0; lv < levelCount; lv++)
            for (var b = 0; b < blocks.Count; b++)
                foreach (var r in rooms)
                    if (r.level != lv || r.block != b) continue;
                    else if (highland) FurnishHighland(r);
                    else Furnish(r);
        BuildPlaced();
    }

    void Furnish(Room r)
    {
        var stream = $"in/room/{r.block}/{r.level}/{r.bay0}/{(int)r.kind}";
        rnd = spec.Slot(Reroll >= 1 ? $"{stream}/r{Reroll}" : stream);
        if (r.hasStair && r.Dp > 0.3f) UnderStair(r);
        switch (r.kind)
        {
            case RK.Hall: FurnishHall(r, false); break;
            case RK.BackHall: FurnishHall(r, true); break;
            case RK.Kitchen: FurnishKitchen(r); break;
            case RK.Living: FurnishLiving(r); break;
            case RK.Bedroom: FurnishBedroom(r); break;
            case RK.Guest: FurnishGuest(r); break;
            case RK.Study: FurnishStudy(r); break;
            case RK.Sitting: FurnishSitting(r); break;
            case RK.Store or RK.Attic: FurnishStore(r); break;
            case RK.Entry: FurnishEntry(r); break;
            case RK.GateRoom: FurnishGate(r); break;
            case RK.Ancestral: FurnishAncestral(r); break;
            case RK.Shop: FurnishShop(r); break;
            case RK.TeaRoom: FurnishTeaRoom(r); break;
            case RK.Dining: FurnishDining(r); break;
            case RK.Private: FurnishPrivate(r); break;
            case RK.Lobby: FurnishLobby(r); break;
            case RK.Workshop: FurnishWorkshop(r); break;
            case RK.WaterRoom: FurnishWater(r); break;
        }
        Fill(r);
        RoomLamp(r);
    }

    /// <summary>A piece of the catalogue against a wall.</summary>
    bool Against(Room r, string id, int[] walls, Pref pref)
    {
        var c = CatOf(id)!;
        return TryWall(r, c.w, c.d, c.h, walls, pref, c.build!);
    }

    /// <summary>A piece of the catalogue that stands free.</summary>
    bool Amid(Room r, string id, Pref pref, Vector2? near = null)
    {
        var c = CatOf(id)!;
        return TryFree(r, c.w, c.d, c.h, 0, pref, c.build!, near);
    }

    /// <summary>
    /// For a room in which its main piece found no place. It is asked for at once, while there is still room; whether the
    /// player took the main piece away must make no difference, so this goes by the places, never by what stands there.
    /// </summary>
    bool TableInstead(Room r) =>
        TryWall(r, 0.2f, 0.17f, 0.13f, AnyWall, Pref.Centre, (j, c) => j.TableAndStool(c, j.rnd, r.id)) ||
        TryFree(r, 0.2f, 0.17f, 0.13f, 0, Pref.Centre, (j, c) => j.TableAndStool(c, j.rnd, r.id)) ||
        TryWall(r, 0.16f, 0.085f, 0.13f, AnyWall, Pref.Centre, OnlyTable);

    static void OnlyTable(Joiner j, Vector3 c)
    {
        j.MarkMain();
        j.WorkTable(c.X, c.Z, j.rnd, j.curRoom);
    }

    /// <summary>Small things for a room with next to nothing in it.</summary>
    void Fill(Room r)
    {
        for (var n = 0; n < 12 && Bare(); n++)
        {
            var v = N();
            if (v < 0.25f) Against(r, "stool", AnyWall, Pref.Any);
            else if (v < 0.45f) Against(r, "crates", AnyWall, Pref.End);
            else if (v < 0.7f) Against(r, "plant_stand", AnyWall, Pref.Any);
            else Against(r, "pickle_jar", AnyWall, Pref.End);
            if (n >= 6 && Bare()) Amid(r, v < 0.5f ? "basket" : "low_stool", Pref.Any);
        }

        bool Bare() => r.count + (r.hasWell ? 1 : 0) <= 2;
    }

    /// <summary>As many lamps as the picture can hold: first under the ceilings, then on the floor, then on the walls.</summary>
    void RoomLamp(Room r)
    {
        var lanterned = r.kind is RK.Hall or RK.Shop or RK.TeaRoom or RK.Dining or RK.Private or RK.Lobby or RK.Entry or RK.Ancestral or RK.Sitting or RK.BackHall;
        var count = !lanterned ? 0 : r.W > 0.62f ? 2 : 1;
        for (var i = 0; i < count && lampPieces < MaxLamp; i++)
        {
            var x = count == 1 ? r.Mid.X : r.lo.X + (i == 0 ? 0.3f : 0.7f) * r.W;
            var at = new Vector2(x, r.lo.Z + 0.55f * r.Dp);
            if (r.hasStair && r.stair.Contains(at)) at.X = r.stair.X > r.Mid.X ? r.lo.X + 0.35f * r.W : r.hi.X - 0.35f * r.W;
            if (!r.hasWell || !r.well.Contains(at)) PutCeiling(r, at, (j, c) => j.HangLantern(c, r.id));
        }
        if (lampPieces < MaxLamp && (lanterned || r.kind is RK.Bedroom or RK.Study or RK.Guest)) Against(r, "floor_lamp", AnyWall, Pref.End);
        if (lampPieces < MaxLamp && !lampRooms.Contains(r.id)) Hang(r, AnyWall, 0.03f, 0.24f, 0.3f, Pref.Any, (j, p, n, _) => j.WallLamp(p, n, r.id));
    }
}
