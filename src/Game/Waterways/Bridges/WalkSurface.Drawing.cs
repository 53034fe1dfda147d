namespace Reedhaven;

public sealed partial class WalkSurface
{
    /// <summary>What one part of the island adds to the map. Only those tiles are drawn anew over which its triangles have changed.</summary>
    sealed class Surface
    {
        /// <summary>For each tile the sum of the prints of all triangles over it, and the heights, null where there are none.</summary>
        readonly record struct Drawing(ulong[] Prints, float[]?[] Heights);

        Drawing shown = new(new ulong[Tiles * Tiles], new float[]?[Tiles * Tiles]);
        Task<Drawing>? coming;
        Mesh? taken;

        public float[]? Tile(int k) => shown.Heights[k];

        /// <summary>Begins to draw the part's mesh; false when that was done before.</summary>
        public bool Take(MeshRenderer part)
        {
            if (part.Mesh == taken) return false;
            taken = part.Mesh;
            var mesh = taken is { Readable: true } ? new TakenMesh(taken, part.Object.LocalToWorld) : null;
            var (last, before) = (shown, coming);
            coming = Task.Run(() => Draw(mesh, before?.Result ?? last));
            return true;
        }

        /// <summary>Waits for the drawing, shows it, and marks the tiles in which it differs.</summary>
        public void Finish(bool[] changed)
        {
            var before = shown;
            shown = coming!.Result;
            coming = null;
            for (var k = 0; k < changed.Length; k++) changed[k] |= shown.Heights[k] != before.Heights[k];
        }

        static Drawing Draw(TakenMesh? mesh, Drawing before)
        {
            var now = new Drawing(new ulong[Tiles * Tiles], new float[]?[Tiles * Tiles]);
            if (mesh is null) return now;
            mesh.Place();
            var points = mesh.Points;
            var triangles = mesh.Triangles;
            var places = new GrowList<Corner>();
            var corners = places.Append(points.Length);
            for (var i = 0; i < corners.Length; i++) corners[i] = new Corner(points[i]);
            for (var t = 0; t < triangles.Length; t += 3) Print(now.Prints, corners[triangles[t]], corners[triangles[t + 1]], corners[triangles[t + 2]]);

            var fresh = new float[]?[Tiles * Tiles];
            for (var k = 0; k < fresh.Length; k++)
            {
                if (now.Prints[k] == before.Prints[k]) now.Heights[k] = before.Heights[k];
                else if (now.Prints[k] != 0) Array.Fill(now.Heights[k] = fresh[k] = new float[TileCells * TileCells], float.NaN);
            }
            for (var t = 0; t < triangles.Length; t += 3) DrawTriangle(fresh, corners[triangles[t]], corners[triangles[t + 1]], corners[triangles[t + 2]]);
            places.Release();
            mesh.Dispose();
            return now;
        }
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

    static void Print(ulong[] prints, in Corner a, in Corner b, in Corner c)
    {
        var print = (a.Print ^ b.Print * 3 ^ c.Print * 5) * 0xD6E8FEB86659FD93;
        print ^= print >> 32;
        var (x0, z0, x1, z1) = TilesUnder(a, b, c);
        for (var z = z0; z <= z1; z++)
            for (var x = x0; x <= x1; x++) prints[x + z * Tiles] += print;
    }

    /// <summary>Draws a triangle into those tiles under it that are given; the highest surface wins, and steep ones are walls.</summary>
    static void DrawTriangle(float[]?[] tiles, in Corner a, in Corner b, in Corner c)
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
