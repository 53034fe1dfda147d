namespace Reedhaven;

/// <summary>Finds the openings of houses from what lies around them. Nothing of it is stored.</summary>
public static class LabDoors
{
    /// <summary>A floor that is higher than this is reached by stairs.</summary>
    const float Raised = 0.04f;

    /// <summary>Points of a path that lie further apart along a wall lead to different doors.</summary>
    const float Gap = 0.12f;

    /// <summary>Fewer paved squares before a wall are no way to it.</summary>
    const int Fewest = 3;

    /// <summary>From the end of a wall to the middle of a door.</summary>
    const float Corner = 0.14f;

    /// <summary>How far around a house its doors depend on paths.</summary>
    public static float Reach(LabHouseSpec s) => new Vector2(s.Lf, s.Polygon ? s.Lf : s.Wf).Length() / 2 + Houses.StairRun(s.elev) + 0.3f;

    /// <summary>Writes doors, stairs and passages into the design of a house.</summary>
    public static void Find(BuildLab lab, BuildLab.LabHouse h)
    {
        var s = h.spec;
        s.doors.Clear();
        s.stairs.Clear();
        s.passages.Clear();
        for (var side = 0; side < s.Faces; side++) AlongPaths(lab, h, side);

        // A walkway ends at a door
        foreach (var link in lab.houses.Links)
        {
            if (link.first != h && link.second != h) continue;
            var end = link.first == h ? link.from : link.to;
            var (side, t) = WallAt(s, LabHouses.Turned(new Vector2(end.X, end.Z) - h.c, -h.yaw));
            if (!s.doors.Exists(d => d.side == side && MathF.Abs(d.t - t) < 0.2f)) s.doors.Add((side, t, 0.2f));
        }

        // Doors that face each other make a way through
        if (s.Polygon || s.Pavilion || s.elev > Raised) return;
        foreach (var front in s.doors.Where(static d => d.side == 0))
            foreach (var back in s.doors.Where(static d => d.side == 1))
            {
                if (MathF.Abs(front.t + back.t) >= 0.3f) continue;
                var middle = (front.t - back.t) / 2;
                var room = s.Lf / 2 - LabHouseSpec.PassageW / 2 - 0.06f;
                if (!s.passages.Exists(p => MathF.Abs(p - middle) < 0.2f)) s.passages.Add(Inside(middle, room));
            }
    }

    /// <summary>Opens doors in one wall where paths arrive, and before a raised house where they reach the foot of its stairs.</summary>
    static void AlongPaths(BuildLab lab, BuildLab.LabHouse h, int side)
    {
        var s = h.spec;
        var raised = s.elev > Raised;
        var foot = s.HalfDepth(side) + (raised ? Houses.StairRun(s.elev) : 0);
        var (near, far) = raised ? (foot - 0.1f, foot + 0.18f) : (foot - 0.02f, foot + 0.16f);
        var length = s.Len(side);
        var turn = h.yaw + s.FaceYaw(side);

        var found = new List<float>();
        var before = h.c + LabHouses.Turned(new Vector2(0, (near + far) / 2), turn);
        foreach (var (i, j) in lab.paths.Around(before, length / 2 + far - near))
        {
            var at = LabHouses.Turned(PathGrid.Centre(i, j) - h.c, -turn);
            if (at.Y > near && at.Y < far && MathF.Abs(at.X) < length / 2 - 0.06f) found.Add(at.X);
        }
        if (found.Count < Fewest) return;
        found.Sort();
        for (int first = 0, n = 1; n <= found.Count; n++)
        {
            if (n < found.Count && found[n] - found[n - 1] < Gap) continue;
            if (n - first >= Fewest) Open((found[first] + found[n - 1]) / 2, raised ? 0.2f : found[n - 1] - found[first] + BuildLab.PathCell);
            first = n;
        }
        if (lab.Main) AlongStreets();

        void Open(float t, float width)
        {
            var place = Inside(t, length / 2 - Corner);
            s.doors.Add((side, place, width));
            if (raised) s.stairs.Add((side, place));
        }

        void AlongStreets()
        {
            float? begun = null;
            var last = 0f;
            for (var g = 0.06f - length / 2; g <= length / 2 + 0.015f; g += 0.075f)
            {
                if (g <= length / 2 - 0.06f && lab.Classify(h.c + LabHouses.Turned(new Vector2(g, foot + 0.08f), turn)) == 1)
                {
                    begun ??= g;
                    last = g;
                }
                else if (begun is { } from)
                {
                    var place = Inside((from + last) / 2, length / 2 - Corner);
                    if (!s.doors.Exists(d => d.side == side && MathF.Abs(d.t - place) < 0.3f)) Open(place, 0.22f);
                    begun = null;
                }
            }
        }
    }

    /// <summary>The value, or the nearest one that is no further from the middle than there is room.</summary>
    static float Inside(float t, float room) => room > 0 ? Math.Clamp(t, -room, room) : 0;

    /// <summary>The wall nearest to a point in the frame of a rectangular house, and the place along it.</summary>
    public static (int side, float t) WallAt(LabHouseSpec s, Vector2 at) =>
        MathF.Abs(at.Y) / s.Wf > MathF.Abs(at.X) / s.Lf
            ? at.Y > 0 ? (0, at.X) : (1, -at.X)
            : at.X > 0 ? (2, -at.Y) : (3, at.Y);

    /// <summary>The bridges between raised houses that stand close and straight.</summary>
    public static List<BuildLab.Link> Links(BuildLab lab)
    {
        var links = new List<BuildLab.Link>();
        var raised = lab.houses.Standing.Where(static h => h.spec is { Polygon: false, Pavilion: false, elev: >= 0.1f }).ToArray();
        for (var n = 0; n < raised.Length; n++)
            for (var m = n + 1; m < raised.Length; m++)
                if (Between(lab, raised[n], raised[m]) is { } link) links.Add(link);
        return links;
    }

    static BuildLab.Link? Between(BuildLab lab, BuildLab.LabHouse a, BuildLab.LabHouse b)
    {
        if ((b.c - a.c).Length() > (a.spec.Lf + a.spec.Wf + b.spec.Lf + b.spec.Wf) / 2 + 1) return null;
        float floorA = lab.houses.HouseY(a) + a.spec.elev, floorB = lab.houses.HouseY(b) + b.spec.elev;
        if (MathF.Abs(floorA - floorB) > 0.16f) return null;
        if (MathF.Abs(Maths.DeltaAngle(a.yaw, b.yaw)) % 90 > 3) return null;

        // It leaves through the wall that faces the other house, and arrives in the same way.
        var (there, back) = (LabHouses.Turned(b.c - a.c, -a.yaw), LabHouses.Turned(a.c - b.c, -b.yaw));
        var byEnd = ByEnd(a.spec, there);
        var (away, aside) = byEnd ? (there.X, there.Y) : (there.Y, there.X);
        var wallA = (byEnd ? a.spec.Lf : a.spec.Wf) / 2;
        var gap = MathF.Abs(away) - wallA - (ByEnd(b.spec, back) ? b.spec.Lf : b.spec.Wf) / 2;
        if (gap is < 0.06f or > 0.95f || MathF.Abs(aside) > 0.25f) return null;

        var way = away < 0 ? -1 : 1;
        return new BuildLab.Link(a, b, End(wallA, floorA), End(wallA + gap, floorB));

        Vector3 End(float far, float floor)
        {
            var p = a.c + LabHouses.Turned(byEnd ? new Vector2(way * far, aside / 2) : new Vector2(aside / 2, way * far), a.yaw);
            return new Vector3(p.X, floor + 0.08f, p.Y);
        }

        static bool ByEnd(LabHouseSpec s, Vector2 to) => MathF.Abs(to.X) / (s.Lf / 2 + 0.01f) > MathF.Abs(to.Y) / (s.Wf / 2 + 0.01f);
    }

    /// <summary>Whether something stands against an end wall, −1 for the one at −x and 1 for the other.</summary>
    public static bool Touches(BuildLab lab, BuildLab.LabHouse h, int end)
    {
        var s = h.spec;
        if (s.Polygon) return false;
        for (var n = -1; n <= 1; n++)
        {
            var p = h.c + LabHouses.Turned(new Vector2(end * (s.Lf / 2 + 0.1f), n * s.Wf / 3), h.yaw);
            foreach (var o in lab.houses.built)
            {
                if (o == h || !o.Alive) continue;
                var at = Vector2.Abs(LabHouses.Turned(p - o.c, -o.yaw));
                if (at.X < o.spec.Lf / 2 + 0.02f && at.Y < o.spec.Wf / 2 + 0.02f) return true;
            }
            if (!lab.Main) continue;
            foreach (var o in lab.island.Placed)
            {
                var away = new Vector2(o.frame.Translation.X, o.frame.Translation.Z) - p;
                if (o.type > Houses.PlacedType.Tower || away.Length() > (o.size.X + o.size.Z) / 2 + 0.04f) continue;
                var at = o.frame.Inverse().Point(new Vector3(p.X, lab.GroundAt(p), p.Y));
                if (MathF.Abs(at.X) < o.size.X / 2 + 0.02f && MathF.Abs(at.Z) < o.size.Z / 2 + 0.02f) return true;
            }
        }
        return false;
    }

    /// <summary>How many cells of road lie to both sides of a place along x, or along z, and the middle of them.</summary>
    static (int Cells, float Middle) Road(World w, Vector2 at, bool alongX)
    {
        int i = Grid.Cell(at.X), j = Grid.Cell(at.Y), back = 0, on = 0;
        if (!Is(0)) return (0, 0);
        while (Is(back - 1)) back--;
        while (Is(on + 1)) on++;
        return (on - back + 1, (alongX ? Grid.CellX(i) : Grid.CellZ(j)) + (back + on) / 2f);

        bool Is(int k) => w.Inside(alongX ? i + k : i, alongX ? j : j + k) && w.F(alongX ? i + k : i, alongX ? j : j + k) == Feature.Path;
    }

    /// <summary>Moves a gate aside until the road at a place lies in its middle.</summary>
    public static void CentreOnRoad(BuildLab lab, BuildLab.LabProp p, Vector2 at)
    {
        var alongX = MathF.Abs(MathF.Cos(p.yaw * Maths.Radians)) > 0.7f;
        if (Road(lab.island.World, at, alongX) is not { Cells: > 0 } road) return;
        p.c = alongX ? p.c with { X = road.Middle } : p.c with { Y = road.Middle };
    }

    /// <summary>Turns a piece that is a house towards the nearest path, and a gate so that the road below it leads through.</summary>
    public static void FacePath(BuildLab lab, BuildLab.LabProp p)
    {
        if (lab.Main && lab.catalog?.Find(p.id) is { gate: true } && Road(lab.island.World, p.c, true) is { Cells: > 0 } across)
        {
            p.yaw = across.Cells <= Road(lab.island.World, p.c, false).Cells ? 0 : 90;
            return;
        }
        if (lab.catalog?.Find(p.id) is not { group: "院落" or "房屋" or "民居" or "名胜古迹" or "寺塔" } entry) return;
        const float reach = 1.2f;
        var (least, target) = (reach, default(Vector2?));
        foreach (var (i, j) in lab.paths.Around(p.c, reach)) Try(PathGrid.Centre(i, j));
        if (lab.Main)
            for (var j = Grid.Cell(p.c.Y) - 2; j <= Grid.Cell(p.c.Y) + 2; j++)
                for (var i = Grid.Cell(p.c.X) - 2; i <= Grid.Cell(p.c.X) + 2; i++)
                    if (lab.island.World.Inside(i, j) && lab.island.World.F(i, j) == Feature.Path) Try(new Vector2(Grid.CellX(i), Grid.CellZ(j)));
        if (target is not { } path) return;
        var way = path - p.c;
        p.yaw = LabHouses.QuarterTurn(way.X, way.Y) - entry.front;

        void Try(Vector2 at)
        {
            if (Vector2.Distance(at, p.c) is var far && far < least) (least, target) = (far, at);
        }
    }
}
