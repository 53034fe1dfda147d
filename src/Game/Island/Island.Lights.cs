using System.IO.Hashing;
using System.Runtime.InteropServices;

namespace Reedhaven;

// Lit windows, shop hours, lamps, and the values that shaders read of the whole island.
public sealed partial class Island
{
    readonly List<Vector4> lampsAll = [];
    readonly List<int> lampCellsAll = [];
    readonly List<Vector4> fixedLamps = [], shownLamps = [];
    List<Vector4> handLamps = [];
    readonly Vector4[] movingLamps = new Vector4[8];

    // The kept lamps by the square of ground they hang over: the last one there, and for each the one before it.
    readonly Dictionary<int, int> lampsAt = [];
    readonly List<int> lampsNext = [];

    static readonly LampMap lampMap = new();
    int movingCount, festivalCount;
    Vector4[] festivalLights = [];

    readonly byte[] litBytes = new byte[Grid.N * Grid.N];
    Texture? litCells;
    float lightsAt = -1;
    int lightsKey;
    DayNight? dayNightRef;

    void MakeLitCells()
    {
        litCells = new Texture("LitCells", Grid.N, Grid.N, TextureFormat.R8) { Filter = TextureFilter.Point };
        ShaderGlobals.Set("_LitCells", litCells);
        lightsAt = -1;
    }

    void RelightNow()
    {
        lightsAt = -1;
        lightsKey = 0;
        UpdateLights();
    }

    void UpdateLights()
    {
        if (litCells is null || World is null) return;
        if (!dayNightRef.Alive()) dayNightRef = Object.Get<DayNight>() ?? Scene.First<DayNight>();
        var hour = dayNightRef?.hour ?? 13;
        if (App.IsPlaying && lightsAt >= 0 && Clock.Time - lightsAt < 0.5) return;
        lightsAt = App.IsPlaying ? (float)Clock.Time : 0;
        UpdateShops(hour);

        for (var k = 0; k < litBytes.Length; k++)
        {
            var lit = Townsfolk.Residents.Contains(k) ? Townsfolk.LitHomes.Contains(k) : LitAt(k % Grid.N, k / Grid.N, hour);
            litBytes[k] = lit ? (byte)255 : (byte)0;
        }
        foreach (var house in Placed)
            if (house.facade is { } front && Trades(front, house.cells[0], hour))
                foreach (var k in house.cells) litBytes[k] = 255;
        var key = (int)XxHash3.HashToUInt64(litBytes);
        if (key == lightsKey) return;
        lightsKey = key;
        litBytes.CopyTo(litCells.Pixels<byte>());
        litCells.Apply();

        var shining = new List<Vector4>();
        for (var i = 0; i < lampsAll.Count; i++)
            if (lampCellsAll[i] < 0 || litBytes[lampCellsAll[i]] != 0) shining.Add(lampsAll[i]);
        shining.AddRange(handLamps);
        SetLamps(shining);
    }

    /// <summary>The lamps of what the player built by hand, which burn whenever it is dark.</summary>
    public void SetHandLamps(List<Vector4> lamps)
    {
        if (lamps.Count + handLamps.Count == 0) return;
        handLamps = lamps;
        RelightNow();
    }

    /// <summary>When a home without villagers has light: most evenings, and some early mornings.</summary>
    static bool LitAt(int x, int y, float hour) => hour switch
    {
        >= 17.4f and < 23.4f => Grid.Hash(x, y, 271) < 0.7f && hour >= 17.4f + 1.6f * Grid.Hash(x, y, 272) && hour < 20.4f + 3 * Grid.Hash(x, y, 273),
        >= 5.2f and < 6.4f => Grid.Hash(x, y, 271) < 0.22f,
        _ => false,
    };

    /// <summary>Whether a shop or an inn has light in the evening. After they have closed, shops still count the day's money.</summary>
    static bool Trades(Houses.Facade front, int cell, float hour)
    {
        if (Houses.ShopGroup(front) is not (>= 0 and var group)) return false;
        var closes = MathF.Max(Houses.ShopHours[group].close, 21.3f + Grid.Hash(cell % Grid.N, cell / Grid.N, 274));
        return hour >= 17.2f + 0.8f * Grid.Hash(cell % Grid.N, cell / Grid.N, 275) && hour < closes;
    }

    void UpdateShops(float h)
    {
        if (shopGoodsParts[0] is null) return;
        for (var g = 0; g < 3; g++)
        {
            var (from, to) = Houses.ShopHours[g];
            var open = from <= h && h < to;
            shopGoodsParts[g].Enabled = open;
            shutterParts[g].Enabled = !open;
            for (var c = 0; c < RowGate.Count; c++)
            {
                if (ChunkPart(shopGoodsParts[g], Built.Rows, c, true) is { } goods) goods.Enabled = open;
                if (ChunkPart(shutterParts[g], Built.Rows, c, true) is { } shutters) shutters.Enabled = !open;
            }
        }
    }

    /// <summary>Keeps all lamps but those closer than 0.3 to a larger one.</summary>
    void SetLamps(List<Vector4> all)
    {
        const float apart = 0.3f;
        fixedLamps.Clear();
        lampsAt.Clear();
        lampsNext.Clear();
        // There are thousands of lamps, but few sizes
        var sizes = new SortedSet<float>();
        foreach (var lamp in all) sizes.Add(-lamp.W);
        foreach (var size in sizes)
            foreach (var lamp in all)
            {
                if (lamp.W != -size) continue;
                var (i, j) = (Maths.Floor(lamp.X / apart), Maths.Floor(lamp.Z / apart));
                if (Near(lamp, i, j)) continue;
                var square = i + 1024 * j;
                lampsNext.Add(lampsAt.TryGetValue(square, out var before) ? before : -1);
                lampsAt[square] = fixedLamps.Count;
                fixedLamps.Add(lamp);
            }
        PublishLamps();

        // Only the squares around a lamp can hold one that is too near
        bool Near(Vector4 lamp, int i, int j)
        {
            for (var b = j - 1; b <= j + 1; b++)
                for (var a = i - 1; a <= i + 1; a++)
                    for (var n = lampsAt.GetValueOrDefault(a + 1024 * b, -1); n >= 0; n = lampsNext[n])
                    {
                        var d = lamp - fixedLamps[n];
                        // The map adds up what hangs one above the other, so the storeys of a tower count as nearer
                        d.Y *= 0.35f;
                        if (d.X * d.X + d.Y * d.Y + d.Z * d.Z < apart * apart) return true;
                    }
            return false;
        }
    }

    /// <summary>The lamps that move: river lanterns, or flares in the wasteland.</summary>
    public void SetLanternLights(Vector4[] positions, int count)
    {
        if (count == 0 && movingCount == 0) return;
        movingCount = Math.Min(count, movingLamps.Length);
        Array.Copy(positions, movingLamps, movingCount);
        PublishLamps();
    }

    public void SetFestivalLights(Vector4[] lights, int count)
    {
        (festivalLights, festivalCount) = (lights, count);
        PublishLamps();
    }

    void PublishLamps()
    {
        shownLamps.Clear();
        shownLamps.AddRange(fixedLamps);
        shownLamps.AddRange(festivalLights.AsSpan(0, festivalCount));
        shownLamps.AddRange(movingLamps.AsSpan(0, movingCount));
        lampMap.World = World;
        lampMap.Show(CollectionsMarshal.AsSpan(shownLamps));
    }

    void PublishGlobals()
    {
        ShaderGlobals.Set("_IslandHeight", Terrain.heightTex);
        ShaderGlobals.Set("_IslandField", Terrain.fieldTex);
        ShaderGlobals.Set("_IslandFlora", Terrain.floraTex);
        ShaderGlobals.Set("_IslandMap", new Vector4(Grid.N, Grid.N / 2, 0, Grid.LandH));
        SetAreaGlobal();
        ShaderGlobals.Set("_Paper", Colours.ToLinear(paper).WithAlpha(1));
    }

    /// <summary>Without an island nothing that is drawn stands on its ground.</summary>
    static void ForgetGround()
    {
        foreach (var map in (ReadOnlySpan<string>)["_IslandHeight", "_IslandField", "_IslandFlora"]) ShaderGlobals.Set(map, (Texture?)null);
    }

    void SetAreaGlobal()
    {
        var a = World.area;
        ShaderGlobals.Set("_IslandArea", new Vector4(a.XMin - 48, a.YMin - 48, a.XMax - 48, a.YMax - 48));
    }
}
