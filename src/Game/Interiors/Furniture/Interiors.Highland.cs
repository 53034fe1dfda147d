namespace Reedhaven;

// Highland houses have furniture of their own. Nothing here is left to chance: a room decides what stands where.
public sealed partial class Interiors
{
    /// <summary>Says in a sheet that its changes belong to highland pieces.</summary>
    const string HighlandPieces = "highland.1";

    /// <summary>Whether the house has highland furniture. One whose town pieces were moved before there was any keeps those.</summary>
    public bool HighlandKit => Island.Snowland && (spec.Get("in:kit") == HighlandPieces || !spec.slots.Exists(OfOwnPiece));

    /// <summary>What only the highland has.</summary>
    public static List<Cat> HighlandCatalog()
    {
        return
        [
            // id, label, group, width, depth, height, stands against a wall
            Floor("sn_bed", "卡垫床", "床柜", 0.298f, 0.133f, 0.083f, true, (j, p) => j.HighBed(p)),
            Floor("sn_chest", "彩门藏柜", "床柜", 0.148f, 0.064f, 0.155f, true, (j, p) => j.HighChest(p)),
            Floor("sn_table", "藏式矮茶桌", "桌案", 0.157f, 0.085f, 0.08f, false, (j, p) => j.HighTable(p)),
            Floor("sn_books", "夹板经书案", "桌案", 0.157f, 0.085f, 0.098f, true, (j, p) => j.HighWorktop(p, true)),
            Floor("sn_paints", "矿彩画案", "桌案", 0.157f, 0.085f, 0.09f, true, (j, p) => j.HighWorktop(p, false)),
            Floor("sn_hearth", "石围火塘", "器物", 0.115f, 0.105f, 0.105f, false, (j, p) => j.HighHearth(p)),
            Floor("sn_lamp", "铜盏酥油灯", "灯具", 0.04f, 0.04f, 0.086f, false, (j, p) => j.HighLamp(p)),
            Floor("sn_shrine", "木雕佛龛", "床柜", 0.146f, 0.066f, 0.173f, true, (j, p) => j.HighShrine(p)),
            Floor("sn_seat", "条毡坐垫", "坐具", 0.078f, 0.058f, 0.029f, false, (j, p) => j.HighSeat(p)),
            Floor("sn_churn", "酥油茶筒", "器物", 0.05f, 0.048f, 0.113f, false, (j, p) => j.HighChurn(p)),
            new Cat { id = "sn_tapestry", label = "织锦唐卡", group = "挂件", w = 0.151f, h = 0.125f, band = 0.177f, hung = true, draw = (j, p, n, right) => j.HighTapestry(p, n, right) },
        ];

        static Cat Floor(string id, string label, string group, float w, float d, float h, bool wallBacked, Action<Joiner, Vector3> build) =>
            new() { id = id, label = label, group = group, w = w, d = d, h = h, wallBacked = wallBacked, build = build };
    }

    void FurnishHighland(Room r)
    {
        switch (r.kind)
        {
            case RK.Kitchen:
                Amid("sn_hearth");
                Against("sn_churn");
                Against("sn_chest");
                break;

            case RK.Bedroom or RK.Guest or RK.Living:
                Against("sn_bed");
                Against("sn_chest");
                Amid("sn_table");
                break;

            case RK.Store or RK.Shop or RK.Lobby or RK.Attic:
                Against("sn_chest");
                Amid("sn_table");
                Against("sn_churn");
                break;

            case RK.TeaRoom or RK.Dining or RK.Private or RK.WaterRoom or RK.Sitting:
                Amid("sn_table");
                SeatsAtTheTable(r);
                Against("sn_churn");
                break;

            case RK.Entry or RK.GateRoom:
                Against("sn_seat");
                Against("sn_churn");
                break;

            case RK.Hall or RK.Ancestral or RK.BackHall:
                Against("sn_shrine");
                Amid("sn_table");
                break;

            case RK.Study:
                Against("sn_shrine");
                Against("sn_books");
                break;

            case RK.Workshop when house.kind == "唐卡画坊":
                Against("sn_paints");
                Against("sn_chest");
                break;

            case RK.Workshop:
                Amid("sn_table");
                Against("sn_chest");
                break;
        }
        if (r.kind is RK.Hall or RK.Study or RK.Ancestral or RK.BackHall or RK.Workshop or RK.TeaRoom or RK.Dining or RK.Guest) Against("sn_tapestry");
        // The flame of a shrine is too small for a study.
        if (lampPieces < MaxLamp && (r.kind == RK.Study || !lampRooms.Contains(r.id)) && !Against("sn_lamp")) Amid("sn_lamp");

        if (r.count <= 2) Against("sn_seat");
        if (r.count <= 2) Against("sn_churn");
        if (r.count <= 2) Against("sn_tapestry");

        // Low things leave a large room bare. These come last, since pieces are known by their numbers.
        const float Bare = 0.15f;
        for (var round = 0; round < 2 && r.W * r.Dp > Bare * (r.count + r.hangs); round++)
        {
            Against("sn_seat");
            Against("sn_churn");
            Against("sn_tapestry");
        }
        // In a hall one sits down in the middle.
        if (r.W * r.Dp > 0.5f && !items.Exists(it => it.home == r.id && it.id == "sn_table") && Amid("sn_table")) SeatsAtTheTable(r);

        bool Against(string id) => PlaceHighland(r, CatOf(id)!, amid: false);
        bool Amid(string id) => PlaceHighland(r, CatOf(id)!, amid: true);
    }

    /// <summary>Stands a piece in the middle of the room if it can, else at a wall.</summary>
    bool PlaceHighland(Room r, Cat c, bool amid)
    {
        if (c.hung) return Hang(r, AnyWall, c.w, c.h, c.h + c.band, Pref.Centre, c.draw!);
        if (c.h > r.hi.Y - r.lo.Y - 0.01f) return false;
        return amid && TryFree(r, c.w, c.d, c.h, 0, Pref.Centre, c.build!) || TryWall(r, c.w, c.d, c.h, AnyWall, Pref.Centre, c.build!);
    }

    /// <summary>Two seats, before and behind the low table.</summary>
    void SeatsAtTheTable(Room r)
    {
        var seat = CatOf("sn_seat")!;
        if (items.FindLast(it => it.home == r.id && it.id == "sn_table") is not { } table)
        {
            PlaceHighland(r, seat, amid: true);
            return;
        }
        var away = table.q0 % 2 == 0 ? Vector2.UnitY : Vector2.UnitX;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            TryFree(r, seat.w, seat.d, seat.h, table.q0, Pref.Centre, seat.build!, new Vector2(table.c0.X, table.c0.Z) + 0.084f * side * away);
    }
}
