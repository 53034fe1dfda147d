using System.Buffers;

namespace Reedhaven;

/// <summary>
/// The built surfaces that feet stand on. Paving and quays lie a little above the ground, so their triangles are drawn into
/// maps of heights. When the island shows another mesh, another core draws those tiles anew over which its triangles have changed.
/// </summary>
public static class WalkSurface
{
    /// <summary>Edge of a cell of the map.</summary>
    const float Cell = 0.1f;

    /// <summary>What stands higher above the ground is not walked on, but for stairs before a cliff.</summary>
    const float Reach = 0.15f, StairReach = 2;

    const int Cells = 960, TileCells = 30, Tiles = Cells / TileCells;

    /// <summary>The island's parts that are walked on.</summary>
    static readonly Part[] parts = [new("Paving"), new("Embankments")];

    /// <summary>The surfaces of one part of the island.</summary>
    sealed class Part(string name)
    {
        public readonly string Name = name;
        public MeshRenderer? Filter;

        /// <summary>NaN where there is no surface; null until it was first drawn.</summary>
        public float[]? Heights;

        /// <summary>For each tile the sum of the prints of all triangles over it.</summary>
        ulong[] prints = new ulong[Tiles * Tiles];

        Task<(ulong[] Prints, float[]?[] Tiles)>? drawing;
        Mesh? taken;

        /// <summary>Begins to draw the mesh that the part shows, unless that has been done. Nobody reads the mesh afterwards.</summary>
        public void Take()
        {
            var mesh = Filter?.Mesh;
            if (mesh == taken && (Heights is not null || drawing is not null)) return;
            TakeOver();
            taken = mesh;
            var (surface, before) = (mesh is { Readable: true } ? new TakenMesh(mesh, Filter!.Object.LocalToWorld) : null, prints);
            drawing = Task.Run(() => Draw(surface, before));
        }

        /// <summary>Puts the tiles that were drawn in their places; false when there are none.</summary>
        public bool TakeOver()
        {
            if (drawing is null) return false;
            (prints, var tiles) = drawing.Result;
            drawing = null;
            if (Heights is null) Array.Fill(Heights = new float[Cells * Cells], float.NaN);
            for (var k = 0; k < tiles.Length; k++)
                for (var z = 0; tiles[k] is { } tile && z < TileCells; z++)
                    tile.AsSpan(z * TileCells, TileCells).CopyTo(Heights.AsSpan((k / Tiles * TileCells + z) * Cells + k % Tiles * TileCells));
            return true;
        }
    }

    static readonly bool[] stairs = new bool[Cells * Cells];

    static Island? owner;

    /// <summary>The height to stand at, where the ground itself lies at the given one.</summary>
    public static float At(Island island, float x, float z, float ground)
    {
        var k = Find(island, x, z);
        if (k < 0) return ground;
        var h = Top(k);
        return h >= ground && h <= ground + (stairs[k] ? StairReach : Reach) ? h : ground;
    }

    /// <summary>Whether paving or a quay lies over the water at a point.</summary>
    public static bool CoversWater(Island island, float x, float z) => Find(island, x, z) is >= 0 and var k && Top(k) > -0.015f;

    /// <summary>The highest surface over a cell, or NaN.</summary>
    static float Top(int k)
    {
        var top = float.NaN;
        foreach (var part in parts)
            if (part.Heights![k] is var h && !(h <= top) && !float.IsNaN(h)) top = h;
        return top;
    }

    /// <summary>The cell of the up-to-date map at a point, −1 beside it.</summary>
    static int Find(Island island, float x, float z)
    {
        // A rebuild changes the parts one by one and has them drawn itself at its end.
        if (parts[^1].Heights is null || island.UpToDate) Take(island);
        TakeOver();
        int ix = Index(x), iz = Index(z);
        return (uint)ix < Cells && (uint)iz < Cells ? ix + iz * Cells : -1;
    }

    static int Index(float x) => HeightRaster.Index(x, Cell);
    static float Centre(int i) => HeightRaster.Centre(i, Cell);

    /// <summary>Begins to draw what has changed; it is taken over when somebody next asks for a height.</summary>
    public static void Take(Island island)
    {
        // Asked for with every step that somebody takes, so nothing may be made for it.
        foreach (var part in parts)
        {
            if (owner != island || !part.Filter.Alive()) part.Filter = Filter(island, part.Name);
            part.Take();
        }
        owner = island;
    }

    /// <summary>The island's part of a name, or null.</summary>
    static MeshRenderer? Filter(Island island, string name)
    {
        foreach (var child in island.Object.Children)
            if (child.Name == name) return child.Get<MeshRenderer>();
        return null;
    }

    static void TakeOver()
    {
        var any = false;
        foreach (var part in parts) any |= part.TakeOver();
        if (!any) return;
        Array.Clear(stairs);
        foreach (var flight in Bridges.Flights) Mark(flight);
    }

    static void Mark(Bridges.Flight flight)
    {
        Vector2 end = flight.foot + flight.dir * flight.run, side = new(flight.width / 2);
        Vector2 min = Vector2.Min(flight.foot, end) - side, max = Vector2.Max(flight.foot, end) + side;
        for (var iz = Math.Max(0, Index(min.Y)); iz <= Math.Min(Cells - 1, Index(max.Y)); iz++)
            for (var ix = Math.Max(0, Index(min.X)); ix <= Math.Min(Cells - 1, Index(max.X)); ix++)
                stairs[ix + iz * Cells] |= flight.Under(Centre(ix), Centre(iz));
    }

    /// <summary>A vertex of a surface, the tile that it lies over, and a number that stands for its place.</summary>
    readonly struct Corner(Vector3 at)
    {
        public readonly Vector3 At = at;
        public readonly int X = Tile(at.X), Z = Tile(at.Z);
        public readonly ulong Print = Bits(at.X) * 0x9E3779B97F4A7C15 + Bits(at.Y) * 0xC2B2AE3D27D4EB4F + Bits(at.Z) * 0x165667B19E3779F9;

        static int Tile(float x) => Math.Clamp(Index(x), 0, Cells - 1) / TileCells;
        static ulong Bits(float x) => BitConverter.SingleToUInt32Bits(x);
    }

    /// <summary>Draws the tiles whose triangles have changed; the others stay null.</summary>
    static (ulong[] Prints, float[]?[] Tiles) Draw(TakenMesh? surface, ulong[] before)
    {
        var (prints, tiles) = (new ulong[Tiles * Tiles], new float[]?[Tiles * Tiles]);
        surface?.Place();
        var points = surface is null ? [] : surface.Points;
        var triangles = surface is null ? [] : surface.Triangles;
        var corners = ArrayPool<Corner>.Shared.Rent(points.Length);
        for (var i = 0; i < points.Length; i++) corners[i] = new Corner(points[i]);
        for (var t = 0; t < triangles.Length; t += 3) Print(prints, corners[triangles[t]], corners[triangles[t + 1]], corners[triangles[t + 2]]);

        for (var k = 0; k < tiles.Length; k++)
            if (prints[k] != before[k]) Array.Fill(tiles[k] = new float[TileCells * TileCells], float.NaN);
        if (!prints.AsSpan().SequenceEqual(before))
            for (var t = 0; t < triangles.Length; t += 3) Draw(tiles, corners[triangles[t]], corners[triangles[t + 1]], corners[triangles[t + 2]]);
        ArrayPool<Corner>.Shared.Return(corners);
        surface?.Dispose();
        return (prints, tiles);
    }

    static void Print(ulong[] prints, in Corner a, in Corner b, in Corner c)
    {
        var print = (a.Print ^ b.Print * 3 ^ c.Print * 5) * 0xD6E8FEB86659FD93;
        print ^= print >> 32;
        var (x0, z0, x1, z1) = TilesUnder(a, b, c);
        for (var z = z0; z <= z1; z++)
            for (var x = x0; x <= x1; x++) prints[x + z * Tiles] += print;
    }

    /// <summary>Draws a triangle into the changed tiles that it lies over; the highest surface wins, and steep ones are walls.</summary>
    static void Draw(float[]?[] tiles, in Corner a, in Corner b, in Corner c)
    {
        var (x0, z0, x1, z1) = TilesUnder(a, b, c);
        for (var z = z0; z <= z1; z++)
            for (var x = x0; x <= x1; x++)
                if (tiles[x + z * Tiles] is { } tile && !Steep(a.At, b.At, c.At))
                    HeightRaster.Draw(tile, new IntRect(x * TileCells, z * TileCells, TileCells, TileCells), Cell, a.At, b.At, c.At);
    }

    static bool Steep(Vector3 a, Vector3 b, Vector3 c)
    {
        var n = Vector3.Cross(b - a, c - a);
        var size = n.Length();
        return size * size < 1e-12f || size <= 1e-5f || MathF.Abs(n.Y) / size < 0.7f;
    }

    static (int X0, int Z0, int X1, int Z1) TilesUnder(in Corner a, in Corner b, in Corner c) =>
        (Math.Min(a.X, Math.Min(b.X, c.X)), Math.Min(a.Z, Math.Min(b.Z, c.Z)), Math.Max(a.X, Math.Max(b.X, c.X)), Math.Max(a.Z, Math.Max(b.Z, c.Z)));
}
