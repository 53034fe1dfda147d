namespace Reedhaven;

// A house on a line that was drawn freely and closes: of any outline. Positions are those of the map, heights count from its floor.
public static partial class Houses
{
    /// <summary>Its walls with gates and windows, and its floor. Without a roof it is a walled court.</summary>
    public static void FreeHouseParts(HouseParts P, LabWallSpec w)
    {
        var outline = Outline(w);
        if (outline.Count < 3) return;
        var sheet = FreeSheet(w);
        var r = sheet.Slot("walls");
        var stones = sheet.Slot("foundation");
        var plaster = Geo.Vary(Wall, r.N(), 0.02f);

        // A roof lies flat at its eaves, and walls of full height would come through
        var top = w.roof ? w.height - 0.035f : w.height;
        // Wall without a window since the last one
        var blank = float.MaxValue;
        for (var i = 0; i < outline.Count; i++)
        {
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Count];
            var length = Vector2.Distance(a, b);
            if (length < 0.01f) continue;
            var S = OnLine((a + b) / 2, a - b);
            var gates = GatesOn(w, (a + b) / 2, (a - b) / length, length);
            var windows = WindowsOn(w, i, length, gates, blank);
            blank = windows.Count > 0 ? length / 2 : blank + length;

            var holes = gates.ConvertAll(gate => GateHole(w, gate));
            foreach (var hole in holes) FreeGate(P, S, hole, r);
            foreach (var u in windows) holes.Add(FreeWindow(P, S, w, u));

            var (from, to) = (-length / 2 - 0.03f, length / 2 + 0.03f);
            Carry(P, S, w, a, b, gates, stones);
            Wall2D(P.stone, S, from, to, 0, Plinth, 0, 0.08f, holes.FindAll(static hole => hole.v0 < Plinth), Geo.Vary(Stone, r.N(), 0.06f));
            Wall2D(P.plaster, S, from, to, Plinth, top, 0, FreeWallT, holes, plaster);
            if (!w.roof)
            {
                Cope(P, S * Move(0, w.height, 0), length + 0.05f, 0.09f, false);
                continue;
            }
            // Eave beam, and a dark inside as seen through the openings
            P.timber.Add(Rod, S * Geo.Mat(0, top - 0.015f, FreeWallT / 2, to - from, 0.03f, 0.02f), Lintel);
            Wall2D(P.paint, S, from, to, 0, top, -FreeWallT / 2 - 0.011f, -0.002f, holes, DarkCore, FrontFace);
        }

        var floor = scratch.Clear();
        foreach (var (a, b, c) in Triangulate(outline)) floor.Tri(OnFloor(a), OnFloor(b), OnFloor(c), Vector3.UnitY);
        if (w.roof) P.paint.AddTris(floor, Matrix4x4.Identity, DarkCore);
        else P.stone.AddTris(floor, Matrix4x4.Identity, Geo.Vary(YardStone, stones.N(), 0.05f));
        Recolour(P.plaster, Wall, w.tint);

        static Vector3 OnFloor(Vector2 p) => new(p.X, 0.004f, p.Y);
    }

    static HouseSpec FreeSheet(LabWallSpec w) => new() { key = FormattableString.Invariant($"free{w.seed}") };

    /// <summary>The gates that open in a stretch, by their place along it and their width.</summary>
    /// <param name="along">The way in which places count.</param>
    static List<(float u, float width)> GatesOn(LabWallSpec w, Vector2 middle, Vector2 along, float length)
    {
        var gates = new List<(float, float)>();
        foreach (var (s, width) in w.gates)
        {
            var at = w.At(s).at - middle;
            var u = Vector2.Dot(at, along);
            if (MathF.Abs(Vector2.Cross(at, along)) < 0.03f && MathF.Abs(u) < length / 2 + 0.01f)
                gates.Add((u, Maths.Clamp(width + 0.04f, 0.14f, MathF.Min(length - 0.08f, 0.5f))));
        }
        return gates;
    }

    /// <summary>One window in each bay that has room for it; short stretches have one now and then.</summary>
    static List<float> WindowsOn(LabWallSpec w, int stretch, float length, List<(float u, float width)> gates, float blank)
    {
        var windows = new List<float>();
        if (w.height < 0.38f) return windows;
        var bays = Maths.Floor(length / BayWidth);
        if (bays == 0 && blank >= 0.45f && length >= 0.3f) bays = 1;
        for (var bay = 0; bay < bays; bay++)
        {
            var u = length * ((bay + 0.5f) / bays - 0.5f);
            if (MathF.Abs(u) > length / 2 - 0.12f || w.noWindow.Contains(LabWallSpec.Bay(stretch, bay))) continue;
            if (gates.Exists(gate => MathF.Abs(gate.u - u) < gate.width / 2 + 0.12f) || windows.Exists(other => MathF.Abs(other - u) < 0.195f)) continue;
            windows.Add(u);
        }
        return windows;
    }

    /// <summary>Several gates make a hall of open arches; a single one has a door, if it is narrow enough.</summary>
    static WallHole GateHole(LabWallSpec w, (float u, float width) gate)
    {
        var several = w.gates.Count > 1;
        var top = MathF.Min(w.height - 0.06f, several ? 0.44f : 0.38f);
        return new WallHole(gate.u - gate.width / 2, gate.u + gate.width / 2, -0.01f, top, several || gate.width > 0.3f ? 1 : 0);
    }

    static void FreeGate(HouseParts P, in Matrix4x4 S, WallHole hole, Rand r)
    {
        float x = (hole.u0 + hole.u1) / 2, wide = hole.u1 - hole.u0;
        if (hole.shape == 1)
        {
            ArchStones(P, S, x, wide / 2, hole.v1, FreeWallT / 2);
            return;
        }
        P.timber.Box(S * Geo.Mat(x, hole.v1 + 0.01f, 0.03f, wide + 0.04f, 0.02f, 0.02f), Lintel);

        P.stone.Box(S * Geo.Mat(x, Plinth / 2, 0, wide, Plinth, 0.07f), Stone);
        P.stone.Box(S * Geo.Mat(x, 0.02f, 0.08f, wide + 0.06f, 0.04f, 0.1f), Geo.Vary(Stone, Noise.Hash(Maths.Round(10 * x), 1, 89), 0.1f));

        // Two leaves, one of them ajar
        const int boards = 3;
        float leafWide = wide / 2 - 0.004f, tall = hole.v1 - Plinth;
        for (var side = -1; side <= 1; side += 2)
        {
            var leaf = S * Geo.Frame(x + side * (wide / 2 - 0.002f), Plinth, -0.005f, side > 0 ? -12 * Maths.Radians : 0);
            for (var k = 0; k < boards; k++)
                P.timber.Box(leaf * Geo.Mat(-side * (k + 0.5f) * leafWide / boards, tall / 2, 0, leafWide / boards - 0.002f, tall, 0.012f), Geo.Vary(Plank, r.N(), 0.12f));
            P.timber.Box(leaf * Geo.Mat(-side * leafWide / 2, 0.25f * tall, 0.007f, leafWide, 0.012f, 0.004f), Lintel);
            P.timber.Box(leaf * Geo.Mat(-side * leafWide / 2, 0.75f * tall, 0.007f, leafWide, 0.012f, 0.004f), Lintel);
        }
    }

    static WallHole FreeWindow(HouseParts P, in Matrix4x4 S, LabWallSpec w, float u)
    {
        var s = MathF.Min((w.height - 0.2f) / 2.06f, 0.15f);
        var sill = MathF.Max((w.height - Plinth - 2.06f * s) * 0.45f, 0.06f) + Plinth;
        var hole = new WallHole(u - 0.72f * s, u + 0.72f * s, sill + 0.02f * s, sill + 1.9f * s);
        if (w.roof) P.kit.Put(KitPart.Window, S, new Vector3(u, sill, 0.14f * s + 0.018f), 0, new Vector3(s));
        else LatticeWindow(P, S * Move(u, 0, 0), 0.72f * s, hole.v0, hole.v1, (int)(8 * Noise.Hash(w.seed & 1023, Maths.Round(10 * u), 83)) % 8);
        return hole;
    }

    /// <summary>Stone under a stretch where the ground falls away, and steps down from its gates.</summary>
    static void Carry(HouseParts P, in Matrix4x4 S, LabWallSpec w, Vector2 a, Vector2 b, List<(float u, float width)> gates, Rand r)
    {
        var bottom = GroundAlong(w, a, b).low - 0.04f;
        if (bottom > -0.05f) return;
        var half = Vector2.Distance(a, b) / 2 + 0.04f;
        P.stone.Box(S * Geo.Mat(0, bottom / 2, 0, 2 * half, -bottom, 0.06f), PlinthStone);
        Courses(P, S, -half, half, 0.045f - StoneThick / 2, bottom, 0.01f, r);
        var F = S;
        foreach (var (u, _) in gates)
            StepsDown(P, S, u, 0.05f, 0, z =>
            {
                var p = F.Point(new Vector3(u, 0, z));
                return w.ground(new Vector2(p.X, p.Z));
            }, r);
    }
}
