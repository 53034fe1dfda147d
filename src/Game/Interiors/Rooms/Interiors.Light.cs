using System.Runtime.InteropServices;

namespace Reedhaven;

// What the shaders are told of the open house: how it is cut open, its windows, lamps and pieces that shade. It is drawn
// as one mesh without lights of the scene.
public sealed partial class Interiors
{
    /// <summary>More than these are not drawn by the shader.</summary>
    const int MaxWin = 16, MaxBox = 96, MaxRoom = 24, MaxHole = 8;
    public const int MaxLamp = 24;

    /// <summary>With less window for its floor a room burns its lamps by day.</summary>
    const float DimRatio = 0.12f;

    /// <summary>How far above the floor the house is cut, and the wall towards the eye.</summary>
    const float CutAbove = 0.36f, LowCutAbove = 0.12f;

    /// <summary>The same for houses with a body: below the joists that lie on low walls, or slivers of them would stay.</summary>
    const float BodyCutAbove = 0.34f;

    /// <summary>Openings that let in light: centre and way; half width, half height, room and lattice.</summary>
    public readonly List<Vector4> winA = [], winB = [];

    /// <summary>Rooms that have a lamp.</summary>
    readonly HashSet<int> lampRooms = [];

    /// <summary>Passages cut through the walls of the house outside.</summary>
    readonly List<(Vector3 lo, Vector3 hi)> holes = [];

    /// <summary>Bounds of each room. In w the first of the sent boxes that stands in it, and the one after the last.</summary>
    readonly Vector4[] roomLo = new Vector4[MaxRoom], roomHi = new Vector4[MaxRoom];

    // Filled anew in each frame
    readonly Vector4[] lampSent = new Vector4[MaxLamp], lampRoomSent = new Vector4[MaxLamp], bounce = new Vector4[MaxRoom];
    readonly Vector4[] holeLo = new Vector4[MaxHole], holeHi = new Vector4[MaxHole];

    /// <summary>Of the town's walls, while one is cut through, the backs are drawn too.</summary>
    readonly List<Material> cutThrough = [];

    /// <summary>The storey whose furniture was sent first.</summary>
    int sentLevel;

    Camera? cam;
    DayNight? dayNight;

    /// <summary>The nearest distance that the camera showed before it came into the house; −1 outside.</summary>
    float keepNear = -1;

    /// <param name="way">The wall in which it is, as openings number them; above those it looks up.</param>
    public void AddWindow(Vector3 c, float hw, float hh, int rm, int lattice, int way)
    {
        winA.Add(new Vector4(c, way));
        winB.Add(new Vector4(hw, hh, rm, lattice));
    }

    /// <summary>A copy of exactly n entries, cut or filled up with zeros.</summary>
    public static List<Vector4> Pad(List<Vector4> l, int n)
    {
        var padded = l.GetRange(0, Math.Min(n, l.Count));
        while (padded.Count < n) padded.Add(default);
        return padded;
    }

    void ForgetLight()
    {
        winA.Clear();
        winB.Clear();
        lampRooms.Clear();
        holes.Clear();
        lampPieces = 0;
    }

    /// <summary>Sends what stays as it is until the next build.</summary>
    void SetStatic()
    {
        if (joiner.boxC.Count > MaxBox) Log.Warning($"[Interior] {joiner.boxC.Count} boxes, only {MaxBox} shade");
        ShaderGlobals.Set("_InSoot", joiner.soot);
        SendRooms();
        for (var i = 0; i < MaxHole; i++) (holeLo[i], holeHi[i]) = i < holes.Count ? (new Vector4(holes[i].lo, 0), new Vector4(holes[i].hi, 0)) : default;
    }

    /// <summary>Sends the windows. Should these be too many, those of the shown storey come first.</summary>
    void SendWindows()
    {
        var (places, sizes) = (winA, winB);
        if (winA.Count > MaxWin)
        {
            var order = Enumerable.Range(0, winA.Count).OrderBy(i => rooms[(int)winB[i].Z].level != level).ToList();
            (places, sizes) = (order.ConvertAll(i => winA[i]), order.ConvertAll(i => winB[i]));
        }
        ShaderGlobals.Set("_InWinA", CollectionsMarshal.AsSpan(Pad(places, MaxWin)));
        ShaderGlobals.Set("_InWinB", CollectionsMarshal.AsSpan(Pad(sizes, MaxWin)));
        ShaderGlobals.Set("_InWinN", Math.Min(winA.Count, MaxWin));
    }

    /// <summary>Sends the rooms, each with its boxes. Should these be too many, some of another storey than the shown one are missing.</summary>
    void SendRooms()
    {
        sentLevel = level;
        SendWindows();
        Array.Clear(roomLo);
        Array.Clear(roomHi);
        Span<Vector4> middles = stackalloc Vector4[MaxBox], halves = stackalloc Vector4[MaxBox];
        middles.Clear();
        halves.Clear();
        var sent = 0;
        foreach (var r in rooms.Take(MaxRoom).OrderBy(r => r.level != level))
        {
            var b = blocks[r.block];
            // The highest rooms reach up into the roof.
            var top = r.level == b.levels - 1 ? b.top + 0.78f * b.rise : r.hi.Y;
            roomLo[r.id] = new Vector4(r.lo, sent);
            for (var i = 0; i < joiner.boxC.Count && sent < MaxBox; i++)
                // A piece does not shade itself: it knows its boxes by their numbers.
                if ((int)joiner.boxC[i].W / 4 == r.id) (middles[sent], halves[sent++]) = (joiner.boxC[i], joiner.boxH[i] with { W = i + 1 });
            roomHi[r.id] = new Vector4(r.hi with { Y = top }, sent);
        }
        ShaderGlobals.Set("_InBoxC", middles);
        ShaderGlobals.Set("_InBoxH", halves);
        ShaderGlobals.Set("_InRoomLo", roomLo);
        ShaderGlobals.Set("_InRoomHi", roomHi);
        ShaderGlobals.Set("_InRoomN", Math.Min(rooms.Count, MaxRoom));
    }

    /// <summary>Sends what depends on the eye, the hour and the weather.</summary>
    void Apply()
    {
        if (house is null || blocks.Count == 0) return;
        if (level != sentLevel) SendRooms();
        cam = Scene.MainCamera;
        var intoHouse = Place.Inverse();
        ShaderGlobals.Set("_CutW2L", intoHouse);
        var eye = cam is null ? new Vector3(0, 5, 5) : intoHouse.Point(cam.Object.Position);
        var within = view == View.Inside || MathF.Abs(eye.X) < L / 2 && eye.Z < blocks[0].z1 && eye.Z > blocks[^1].z0 && eye.Y < Top;

        ApplyCut(intoHouse, eye, within);
        ShowSections(view == View.Open);
        FitLens(within);
        ApplyLamps();
        ApplyBounce(intoHouse);
        ShaderGlobals.Set("_InLight", new Vector4(within ? 1.55f : 1.25f, 0.42f, 1, (float)Clock.RealTime));
    }

    void ApplyCut(in Matrix4x4 intoHouse, Vector3 eye, bool within)
    {
        Block first = blocks[0], last = blocks[^1];
        Outline ground = Walls(first, 0), shown = Walls(first, Math.Min(level, first.levels - 1));
        var cut = FloorY(level) + (house.body is null ? CutAbove : BodyCutAbove);
        if (view == View.Open)
        {
            // Of the walls that look towards the eye little more is left than their foot.
            var body = house.body is not null;
            float backWall = body ? shown.Back : last.z0, before = MathF.Max(0.32f, house.canopy);
            var side = eye.Z > shown.Front - 0.05f ? 1 : eye.Z < backWall + 0.05f ? -1 : 0;
            var (wall, low) = side > 0 ? (shown.Front, D / 2 + before) : (-backWall, D / 2 + 0.12f);
            var reach = house.body?.reach ?? new Vector4(house.overLeft + L / 2, D / 2 + 0.12f, house.overRight + L / 2, D / 2 + before);
            // What stands farther out in a yard stays whole, but not a narrow wing.
            if (body) low = side < 0 ? wall + 0.12f : house.body!.wing.Count > 0 ? reach.W : MathF.Min(reach.W, wall + 0.2f);
            ShaderGlobals.Set("_CutBox", new Vector4(reach.Z - 0.003f, cut, reach.W, 1));
            ShaderGlobals.Set("_CutLeft", reach.X - 0.003f);
            ShaderGlobals.Set("_CutBack", reach.Y);
            ShaderGlobals.Set("_CutLow", new Vector4(side, wall - Wall - 0.03f, low, FloorY(level) + LowCutAbove));
        }
        else ShaderGlobals.Set("_CutBox", Vector4.Zero);

        // It does not rain on the beds of an open house either.
        ShaderGlobals.Set("_InHouse", within ? new Vector4(L / 2, Top + 0.4f, D / 2, 1) : view == View.Open ? new Vector4(L / 2, cut, D / 2, 1) : default);
        // What is left of the house's own walls lies within those of the rooms
        var cover = house.body is null ? 0.031f : 0.026f;
        var (a, b) = (Hollow(ground, first), blocks.Count > 1 ? Hollow(Walls(blocks[1], 0), blocks[1]) : default);
        const float Ground = 0.074f;
        var (aside, floor, wing) = (0f, Ground, Vector4.Zero);
        if (house.body?.wing.Count > 0)
        {
            (b, wing) = (default, b);
            if (UnderTerrace(blocks[1])) wing.W = blocks[1].top - 0.012f;
            ShaderGlobals.Set("_CutWingAt", house.body.wing[0].walls.Center.X);
        }
        if (house.body is not null && level > 0)
        {
            // The shown storey has walls of its own. What lies on the roof around it stays, and so do walls under its overhang
            a.W = floor = FloorY(1) - 0.002f;
            b = Hollow(shown, first);
            aside = (shown.Left + shown.Right) / 2;
        }
        ShaderGlobals.Set("_CutAside", aside);
        ShaderGlobals.Set("_CutFloorB", floor);
        ShaderGlobals.Set("_CutRoomA", a);
        ShaderGlobals.Set("_CutRoomB", b);
        ShaderGlobals.Set("_CutWing", wing);
        AmbientOcclusion.Rooms = (intoHouse, a, b);
        ShaderGlobals.Set("_CutRoomFloor", Ground);
        ShaderGlobals.Set("_CutHoleLo", holeLo);
        ShaderGlobals.Set("_CutHoleHi", holeHi);
        ShaderGlobals.Set("_CutHoleN", Math.Min(holes.Count, MaxHole));

        Vector4 Hollow(in Outline w, Block b) =>
            new((w.Right - w.Left) / 2 - cover, w.Back + cover, w.Front - cover, view == View.Inside ? Top + 0.4f : b.top - 0.012f);
    }

    void ShowSections(bool on)
    {
        if (on == cutThrough.Count > 0) return;
        if (on)
            foreach (var m in (ReadOnlySpan<Material?>)[island.woodMaterial, island.stoneMaterial, island.plasterMaterial, island.roofMaterial, island.roofFieldMaterial,
                island.timberMaterial, island.pavingMaterial, island.goodsMaterial, .. island.kitMaterials])
                if (m?.Float("_Cull") > 0) cutThrough.Add(m);
        foreach (var m in cutThrough) m.Set("_Cull", on ? 0 : 2);
        if (!on) cutThrough.Clear();
    }

    /// <summary>In a house things are near.</summary>
    void FitLens(bool within)
    {
        if (!within) LeaveLens();
        else if (cam is not null)
        {
            if (keepNear < 0) keepNear = cam.Near;
            cam.Near = 0.01f;
        }
    }

    void LeaveLens()
    {
        if (cam.Alive() && keepNear > 0) cam.Near = keepNear;
        keepNear = -1;
    }

    void ApplyLamps()
    {
        if (!dayNight.Alive()) dayNight = Scene.First<DayNight>(inactive: true);
        var hour = dayNight?.hour ?? 13;
        var rain = ShaderGlobals.Vector("_IslandWeather").Z;
        bool dark = hour is < 5.5f or > 17.6f || rain > 0.35f, asleep = hour is < 5.5f or > 22.8f;

        Span<float> light = stackalloc float[MaxRoom];
        light.Clear();
        foreach (var w in winB)
            if ((int)w.Z is >= 0 and < MaxRoom and var k) light[k] += 4 * w.X * w.Y * (w.W > 2.5f ? 1 : 0.7f);

        for (var i = 0; i < MaxLamp; i++)
        {
            (lampSent[i], lampRoomSent[i]) = (default, new Vector4(-1, 0, 0, 0));
            if (i >= joiner.lamps.Count) continue;
            var (at, k, strength) = joiner.lamps[i];
            var share = dark ? asleep ? 0 : 1 : k is >= 0 and < MaxRoom && light[k] / FloorArea(k) < DimRatio ? 0.6f : 0;
            (lampSent[i], lampRoomSent[i]) = (new Vector4(at, share * strength), new Vector4(k, 0, 0, 0));
        }
        ShaderGlobals.Set("_InLamp", lampSent);
        ShaderGlobals.Set("_InLampRoom", lampRoomSent);
    }

    /// <summary>The sun that comes in through the windows and is thrown back by the floor.</summary>
    void ApplyBounce(in Matrix4x4 intoHouse)
    {
        Array.Clear(bounce);
        if (dayNight.Alive() && (dayNight.sun ?? Light.Sun) is { } sun)
        {
            var s = Maths.Normalise(intoHouse.Vector(-sun.Object.Forward));
            for (var i = 0; i < winA.Count; i++)
            {
                var w = winB[i];
                var facing = winA[i].W switch { < 0.5f => s.Z, < 1.5f => -s.Z, < 2.5f => -s.X, < 3.5f => s.X, _ => s.Y };
                if (facing > 0 && (int)w.Z is >= 0 and < MaxRoom and var k && k < rooms.Count)
                    bounce[k].X += (w.W > 2.5f ? 1 : 0.75f) * 4 * w.X * w.Y * facing * 0.55f / FloorArea(k);
            }
        }
        ShaderGlobals.Set("_InBounce", bounce);
    }

    float FloorArea(int k) => MathF.Max((roomHi[k].X - roomLo[k].X) * (roomHi[k].Z - roomLo[k].Z), 0.01f);

    void ClearGlobals()
    {
        ShowSections(false);
        AmbientOcclusion.Rooms = default;
        foreach (var name in (ReadOnlySpan<string>)["_CutBox", "_CutLow", "_InHouse", "_CutRoomA", "_CutRoomB", "_CutWing"]) ShaderGlobals.Set(name, Vector4.Zero);
        ShaderGlobals.Set("_CutHoleN", 0);
    }
}
