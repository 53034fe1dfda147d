/*
 * Lays out houses in rows on the meadow, each with some values of its spec changed and a caption
 * that says which. Build takes a fresh spec from Design or Round, sets the values the house is
 * there to show, and hands it to House, which adds 180 degrees to the yaw, builds the parts at
 * once and stands them on the terrain. No value set for one house reaches the next, as each starts
 * from a new spec. Looks aims at the same positions by number, so a house that moves needs its
 * views moved too.
 */
namespace Reedhaven.Shots.Lab;

using Town = Reedhaven.Houses;

/// <summary>Houses that can be built by hand: every plan, roof, end wall and use.</summary>
public sealed class LabHouses : LabShot
{
    protected override Vector2 Neighbour => new(-8, -4);

    /// <summary>
    /// Seeds are spread by a factor, so 1 and 2 become 7919 and 15838. The roof flag has to be
    /// true, since LabShot.House leaves the roof out without it. With windows false the caller
    /// fills the window list or shows the walls without any.
    /// </summary>
    static LabHouseSpec Design(int seed, float length, float depth, bool windows = true)
    {
        var h = new LabHouseSpec { seed = seed * 7919, roof = true, Lf = length, Wf = depth };
        if (windows) h.DefaultWindows();
        return h;
    }

    /// <summary>
    /// One measure goes into both Lf and Wf, so the plan is as deep as it is long. Unlike Design it
    /// adds the door itself, and callers must not add the same one again. Round(8, 8, 1.7f, 1.02f)
    /// gives eight sides and raises H from 0.62 to 1.02.
    /// </summary>
    static LabHouseSpec Round(int seed, int sides, float across, float height = 0.62f)
    {
        var h = new LabHouseSpec { seed = seed * 7919, roof = true, Lf = across, Wf = across, poly = sides, H = height, ridge = 0 };
        h.DefaultWindows();
        h.doors.Add((0, 0, 0.24f));
        return h;
    }

    public override void Build()
    {
        base.Build();

        // Fronts
        var h = Design(1, 1.94f, 0.9f);
        h.doors.Add((0, 0, 0.24f));
        House("平房", new(-4.5f, -3.5f), 0, h);

        h = Design(2, 1.94f, 0.9f);
        (h.H, h.walls, h.lanterns) = (1.02f, 2, true);
        h.doors.Add((0, 0, 0.24f));
        House("楼房、板壁", new(-1.8f, -3.5f), 0, h);

        h = Design(3, 1.94f, 0.9f);
        (h.H, h.recipe, h.trade, h.ends, h.lanterns) = (1.02f, 1, 1, 1, true);
        h.doors.Add((0, 0, 0.24f));
        House("铺子、马头墙", new(0.9f, -3.5f), 0, h);

        h = Design(4, 2.94f, 0.9f);
        (h.ends, h.dormers) = (2, 2);
        h.passages.Add(0.5f);
        // The doors follow the passage at 0.5: side 0 takes 0.5 and side 1 takes -0.5, with the
        // sign turned. If the passage moves, both numbers have to move with it.
        h.doors.AddRange([(0, 0.5f, 0.3f), (1, -0.5f, 0.3f)]);
        House("过道、老虎窗、观音兜", new(4.2f, -3.5f), 0, h);

        h = Design(15, 1.94f, 0.9f);
        (h.H, h.recipe, h.lanterns, h.ridge) = (1.02f, 4, true, 0.6f);
        h.doors.Add((0, 0, 0.24f));
        House("茶馆、庑殿", new(7.4f, -3.5f), 0, h);

        // Plans
        House("六角", new(-4.8f, -0.5f), 0, Round(7, 6, 1.5f));
        House("八角楼", new(-2.4f, -0.5f), 0, Round(8, 8, 1.7f, 1.02f));
        House("圆", new(0, -0.5f), 0, Round(9, 16, 1.4f));

        h = Round(10, 6, 1.2f);
        h.kind = 1;
        House("六角亭", new(2.2f, -0.5f), 0, h);

        h = Design(11, 1.6f, 0.9f, windows: false);
        (h.kind, h.ridge) = (1, 0.5f);
        h.doors.Add((0, 0, 0.24f));
        House("敞轩", new(4.3f, -0.5f), 0, h);

        h = Design(16, 1.6f, 0.9f, windows: false);
        h.kind = 1;
        h.doors.Add((0, 0, 0.24f));
        House("敞轩、悬山", new(6.6f, -0.5f), 0, h);

        // Turned, painted, with windows around the corner
        h = Design(12, 1.94f, 0.9f);
        h.doors.Add((0, 0, 0.24f));
        House("转二十度", new(-4.5f, 2.5f), 20, h);

        h = Design(14, 1.94f, 0.9f);
        (h.wallTint, h.woodTint, h.roofTint) = (Colours.Parse("#b5654a"), Colours.Parse("#2f4a6a"), Colours.Parse("#3f7a5a"));
        h.doors.Add((0, 0, 0.24f));
        House("上色", new(-1.6f, 2.5f), 0, h);

        h = Design(13, 1.94f, 0.9f, windows: false);
        // The list is replaced, not extended, so windows put in earlier would be lost here.
        h.windows = [(0, 0, 0.4f), (0, 0, 0.2f), (0, 0, -0.4f), (2, 0, 0.4f), (2, 0, -0.4f), (3, 0, 0.4f)];
        h.doors.Add((3, 0.3f, 0.24f));
        House("转角窗", new(1.4f, 2.5f), 30, h);

        h = Design(17, 1.3f, 1.1f);
        (h.walls, h.ridge) = (1, 0);
        h.doors.Add((0, 0, 0.24f));
        House("攒尖、板壁", new(4.2f, 2.5f), 0, h);

        h = Design(18, 2.2f, 0.9f);
        (h.H, h.recipe, h.lanterns) = (1.02f, 3, true);
        h.doors.Add((0, 0, 0.24f));
        House("客栈", new(7, 2.5f), 0, h);

        // On stilts, joined by a bridge
        h = Design(5, 1.94f, 0.9f);
        h.elev = 0.35f;
        h.doors.AddRange([(0, 0.3f, 0.2f), (3, 0, 0.24f)]);
        // Repeats the side and place of the first door, (0, 0.3), so that the stairs meet it. The
        // door on side 3 gets no stairs.
        h.stairs.Add((0, 0.3f));
        h.decor.AddRange([Hung(1, 0, -0.3f), Hung(8, 0, 0)]);
        House("高脚", new(-4.5f, -6.5f), 0, h);
        var raised = h;
        // The walkway shares the frame of the house: the same point, the 180 degrees that House
        // adds, and a lift equal to elev. There -0.97 is half of Lf 1.94, and -0.35 undoes the
        // lift. Turned round, it runs from world x -3.53 to -2.73, towards the hexagon at -2.1.
        // The empty name keeps it out of the captions and the printed sizes.
        Stand("", new(-4.5f, -6.5f), 180, 0.35f, P => Town.LabWalkway(P, raised, new(-0.97f, 0.08f, 0), new(-1.77f, 0.08f, 0), -0.35f, -0.35f));
        h = Round(6, 6, 1.5f);
        h.elev = 0.35f;
        h.stairs.Add((0, 0));
        House("高脚六角", new(-2.1f, -6.5f), 0, h);

        // Every use, and ways in for broad paths
        for (var use = 1; use < 13; use++)
        {
            h = Design(40 + use, 1.94f, 0.9f);
            (h.H, h.recipe, h.lanterns) = (use is 5 or 8 ? 0.62f : 1.02f, use, use % 2 == 0);
            h.doors.Add((0, 0, 0.24f));
            // Six to a row: use 1 stands at x -5.6 and use 6 at 7.4, both at z 6, and use 7 begins
            // the second row at x -5.6, z 9.6. The number itself is cast to a Recipe for the
            // caption.
            House(Town.RecipeName((Town.Recipe)use), new((use - 1) % 6 * 2.6f - 5.6f, 6 + (use - 1) / 6 * 3.6f), 0, h);
        }
        h = Design(60, 1.94f, 0.9f);
        h.doors.AddRange([(0, -0.5f, 0.4f), (0, 0.4f, 0.6f)]);
        House("大门", new(10, 6), 0, h);

        // The twelve decorations, and ivy
        h = Design(19, 2.9f, 0.9f, windows: false);
        // Puts each kind in the middle of its sixth of the wall, so kind 0 hangs at -0.417 and
        // kind 5 at 0.417. The second wall subtracts 5.5 instead, which gives kinds 6 to 11 the
        // same six places.
        for (var kind = 0; kind < 6; kind++) h.decor.Add(Hung(kind, 0, (kind + 0.5f) / 6 - 0.5f));
        House("挂件一", new(1.4f, -6.5f), 0, h);
        h = Design(20, 2.9f, 0.9f, windows: false);
        for (var kind = 6; kind < 12; kind++) h.decor.Add(Hung(kind, 0, (kind - 5.5f) / 6 - 0.5f));
        House("挂件二", new(5, -6.5f), 0, h);
        h = Design(21, 1.94f, 0.9f, windows: false);
        h.windows.Add((0, 0, 0.4f));
        h.doors.Add((0, 0, 0.24f));
        // Three plants share side 0 at -0.45, -0.15 and 0.15; the fourth goes to side 3 at 0.45.
        for (var n = 0; n < 4; n++) h.ivy.Add(new LabIvy { side = n == 3 ? 3 : 0, seed = n, t = n * 0.3f - 0.45f });
        House("爬藤", new(8.2f, -6.5f), 0, h);

        static LabDecor Hung(int kind, int side, float t) => new() { kind = kind, side = side, t = t };
    }

    /// <summary>
    /// The wide view has to stay first, because LabShot.Before shows captions only for Looks[0]. An
    /// aside of MathF.PI makes a full turn with the one in Front, and so shows the backs.
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
    [
        Front(1, -2.5f, 19, 0, 0.9f),
        Front(-5.6f, -3.5f, 5),
        Front(0, -3.5f, 4.6f),
        Front(5.4f, -3.5f, 5),
        Front(-2.6f, -0.5f, 4.6f),
        Front(4.2f, -0.5f, 4.6f),
        Front(-2.4f, 2.5f, 4.6f),
        Front(5, 2.5f, 4.6f),
        Front(0, -3.5f, 7, hour: 20),
        Front(-3, 6, 5, 0, 1.1f),
        Front(4.8f, 6, 5, 0, 1.1f),
        Front(-3, 9.6f, 5, 0, 1.05f),
        Front(4.8f, 9.6f, 5, 0, 1.05f),
        Front(10, 6, 2.6f, 0.1f, 1.2f),
        Front(0, 0, 12, MathF.PI, 1),
        Front(-3.4f, -6.5f, 4.6f),
        Front(1.4f, -6.5f, 3, 0.1f, 1.2f),
        Front(5, -6.5f, 3, 0.1f, 1.2f),
        Front(8.2f, -6.5f, 3, -0.4f),
        Front(3, -6.5f, 6, hour: 20),
        new Look(new Vector3(-3.6f, 0.62f, -5.2f), new Vector3(-1.4f, 0.75f, -3.4f)) { FieldOfView = 55 },
        new Look(new Vector3(1.6f, 0.62f, -5.1f), new Vector3(0.3f, 0.8f, -3.4f)) { FieldOfView = 55, Hour = 19.5f },
        new Look(new Vector3(4, 0.62f, -0.7f), new Vector3(4.8f, 1.02f, -0.2f)) { FieldOfView = 60 },
        new Look(new Vector3(6.2f, 0.62f, -0.8f), new Vector3(7.1f, 1.02f, -0.3f)) { FieldOfView = 60 },
    ];
}
