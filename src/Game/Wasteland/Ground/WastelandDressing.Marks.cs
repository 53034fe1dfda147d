/*
 * Scatters stains and paper over roads and shores, and builds the meshes for them and for cards
 * that face the eye. Streets, Shores and Papers draw places and looks from hashes, so the same map
 * gives the same marks, and GroundCover can leave unchanged chunks alone. LayMarks later turns the
 * gathered marks into one mesh per chunk. All meshes are built in the same four static lists:
 * Corner and Square fill them, Take makes the mesh and empties them. One mesh must therefore be
 * taken before the next is begun.
 */
using System.Collections;
using System.Runtime.InteropServices;

namespace Reedhaven;

// Stains that follow the ground, sheets of paper, and the cards of flames and smoke.
public static partial class WastelandDressing
{
    /// <summary>
    /// The order counts: the number goes to the shader and sets the height of the layer in
    /// LayStain, so Mud lies 0.0025 above the ground and Blood, as 2, 0.0033.
    /// </summary>
    public enum Kind { Mud, Oil, Blood, Scorch, Toxic, Paper, Glow, Foot }

    /// <summary>A stain or a sheet of paper.</summary>
    /// <param name="R">Half its side.</param>
    /// <param name="Param">What the kind makes of it, 0 to 1.</param>
    /// <param name="Yaw">In degrees; below 0 the seed decides.</param>
    internal readonly record struct Mark(Kind Kind, Vector3 At, float R, float Seed, float Param = 0, float Yaw = -1);

    /// <summary>
    /// A Mark hashes by its values, so a build that lists equal marks over equal ground gets the
    /// same print and keeps its mesh.
    /// </summary>
    internal static readonly GroundCover<Mark> marks = new("Wasteland Stains");
    static Material? stained;

    // One entry for each vertex of the mesh at hand
    static readonly List<Vector3> pos = [];
    static readonly List<Vector2> uv = [];
    static readonly List<Vector4> data = [];
    static readonly List<int> idx = [];

    /// <summary>
    /// The height of the place is not used for the mesh, since LayStain takes it from the ground at
    /// each corner.
    /// </summary>
    static void Stain(Kind kind, Vector3 c, float r, float seed, float param, float yaw = -1)
    {
        if (kind == Kind.Blood) BloodSpots.Add(c);
        Add(new Mark(kind, c, r, seed, param, yaw));
    }

    /// <summary>
    /// The 0.06 only widens the ground that the print watches, to about 0.085; LaySheet has sizes
    /// of its own, whose corners reach at most 0.063 from the middle.
    /// </summary>
    static void Sheet(Vector3 p, float seed) => Add(new Mark(Kind.Paper, p, 0.06f, seed));

    // Its corners lie farthest from its middle.
    static void Add(Mark mark) => marks.Add(mark.At, mark, WastelandRoads.PrintAround(mark.At, 1.42f * mark.R));

    /// <summary>Lays out what the last build has gathered; gives way where a frame is full.</summary>
    public static IEnumerator LayMarks(IslandTerrain t, SceneObject root)
    {
        // Made at the call, as this method is no iterator itself; the meshes come only while the
        // returned enumerator is stepped.
        stained ??= new Material(Shader.Find("Wasteland/Dress")!, "Wasteland Stains");
        return marks.Show(root, its =>
        {
            // Runs through one whole chunk without a pause, so the shared lists are empty again
            // before Show can give way.
            foreach (var mark in its)
            {
                if (mark.Kind == Kind.Paper) LaySheet(t, mark.At, mark.Seed);
                else LayStain(t, mark);
            }
            return Take("Wasteland Stains");
        }, static r => (r.Material, r.Shadows) = (stained, ShadowCasting.Off));
    }

    static void LayStain(IslandTerrain t, in Mark mark)
    {
        // A grid of 25 corners, each set on the ground by itself, lets the stain bend over slopes
        // where a single square would cut through them.
        const int Squares = 4, Side = Squares + 1;
        var (kind, c, r, seed, param, yaw) = mark;
        // Without a yaw, a seed of 0.25 turns the stain by 90 degrees.
        var (sin, cos) = MathF.SinCos((yaw < 0 ? 360 * seed : yaw) * Maths.Radians);
        var first = pos.Count;
        for (var a = 0; a < Side; a++)
            for (var b = 0; b < Side; b++)
            {
                float u = b / (float)Squares, v = a / (float)Squares, dx = (2 * u - 1) * r, dz = (2 * v - 1) * r;
                float x = c.X + cos * dx + sin * dz, z = c.Z - sin * dx + cos * dz;
                // Each kind lies on a thin layer of its own.
                Corner(new Vector3(x, GroundY(t, x, z) + 0.0025f + 0.0004f * (int)kind, z), new Vector2(u, v), new Vector4((int)kind, seed, param, 0));
            }
        // The last row and column begin no square. With a = 1 and b = 2 the square starts at
        // corner 7 and takes 7, 8, 12 and 13.
        for (var a = 0; a < Squares; a++)
            for (var b = 0; b < Squares; b++) Square(first + Side * a + b, Side);
    }

    /// <summary>A sheet with a crease in the middle; a third of them is folded.</summary>
    static void LaySheet(IslandTerrain t, Vector3 p, float seed)
    {
        // Stays 0 for a flat sheet; a folded one gets 0.5 or more, which goes to the shader as the
        // last number of each corner.
        float a = Hash(seed, 1), b = Hash(seed, 2), fold = Hash(seed, 3) < 0.35f ? Hash(seed, 4) + 0.5f : 0;
        var (sin, cos) = MathF.SinCos(720 * seed * Maths.Radians);
        float wide = (0.8f + 0.4f * a) * 0.062f, deep = (0.8f + 0.4f * b) * 0.085f;
        var first = pos.Count;
        // Two rows of three corners; the middle one of each row is lifted by 0.009 instead of
        // 0.003, which makes the crease.
        for (var row = 0; row < 2; row++)
            for (var half = 0; half < 3; half++)
            {
                float dx = wide * (half / 2f - 0.5f), dz = deep * (row - 0.5f), x = p.X + cos * dx + sin * dz, z = p.Z - sin * dx + cos * dz;
                Corner(new Vector3(x, GroundY(t, x, z) + (half == 1 ? 0.009f : 0.003f), z), new Vector2(half / 2f, row), new Vector4((int)Kind.Paper, seed, Hash(seed, 5), fold));
            }
        // Both halves share corners 1 and 4, those on the crease.
        Square(first, 3);
        Square(first + 1, 3);
    }

    static void Papers(Vector3 at, float spread, int n, float seed)
    {
        var s = (int)(seed * 9973);
        for (var i = 0; i < n; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * Noise.Hash(i, s, 881));
            // From 0.5 to 1.2 times the spread, so the middle stays free of paper.
            var distance = (0.5f + 0.7f * Noise.Hash(i, s, 883)) * spread;
            Sheet(at + new Vector3(distance * cos, 0, distance * sin), Noise.Hash(i, s, 885));
        }
    }

    /// <summary>
    /// Stretches the seed to a whole number for the noise; a different k gives the same sheet
    /// another number of its own.
    /// </summary>
    static float Hash(float seed, int k) => Noise.Hash(Maths.Round(seed * 100003), k, 891);

    /// <summary>A card that turns towards the eye.</summary>
    /// <param name="place">Of a puff: its place in the column.</param>
    static void Billboard(Vector3 at, float w, float h, float seed, float place)
    {
        var first = pos.Count;
        // All four corners stand at one point and differ only in uv: x is -0.5 or 0.5, and y, by
        // whole division, 0 or 1. The size travels in the data, for the shader to spread them.
        for (var i = 0; i < 4; i++) Corner(at, new Vector2(i % 2 - 0.5f, i / 2), new Vector4(w, h, seed, place));
        Square(first, 2);
    }

    static void Corner(Vector3 p, Vector2 at, Vector4 what)
    {
        pos.Add(p);
        uv.Add(at);
        data.Add(what);
    }

    /// <summary>
    /// The corner after q is its neighbour in the row, and q + perRow the one in the next row. For
    /// 0 and 5 the triangles are 0, 5, 1 and 1, 5, 6, which face the same way.
    /// </summary>
    static void Square(int q, int perRow)
    {
        ReadOnlySpan<int> corners = [q, q + perRow, q + 1, q + 1, q + perRow, q + perRow + 1];
        idx.AddRange(corners);
    }

    static void Clear()
    {
        pos.Clear();
        uv.Clear();
        data.Clear();
        idx.Clear();
    }

    /// <summary>Shows the cards that have been gathered, and begins anew.</summary>
    static void Set(MeshRenderer holder)
    {
        holder.Mesh?.Destroy();
        holder.Mesh = null;
        // With nothing gathered the holder is left without a mesh, so old cards vanish.
        if (pos.Count == 0) return;
        var mesh = Take(holder.Object.Name);
        // Cards reach far beyond the points at which they stand.
        mesh.Bounds = new Bounds(mesh.Bounds.Centre, mesh.Bounds.Half + new Vector3(15, 85, 15));
        if (Island.Slices) mesh.UploadAndFree();
        holder.Mesh = mesh;
    }

    static Mesh Take(string name)
    {
        // Normals point straight up even on slopes and cards.
        var up = new Vector3[pos.Count];
        up.AsSpan().Fill(Vector3.UnitY);
        var mesh = Mesh.Make(name, CollectionsMarshal.AsSpan(pos), up, CollectionsMarshal.AsSpan(uv), CollectionsMarshal.AsSpan(idx));
        mesh.Set<Vector4>(VertexAttribute.Uv1, CollectionsMarshal.AsSpan(data));
        // Must come last, as the spans above look into the lists' own storage.
        Clear();
        return mesh;
    }

    static MeshRenderer Make(SceneObject parent, string name, string shader, bool isSmoke = false)
    {
        // Each holder has its own material, so setting _Smoke on one leaves the others as they
        // are.
        var m = new Material(Shader.Find(shader)!, name);
        if (isSmoke) m.Set("_Smoke", 1);
        var holder = new SceneObject(name, parent).Add<MeshRenderer>();
        (holder.Material, holder.Shadows) = (m, ShadowCasting.Off);
        return holder;
    }

    /// <summary>Paper, mud, oil and old stains on the roads.</summary>
    static void Streets(World w)
    {
        for (var z = w.area.YMin; z < w.area.YMax; z++)
            for (var x = w.area.XMin; x < w.area.XMax; x++)
            {
                if (!WastelandRoads.IsRoad(x, z)) continue;
                float cx = Grid.CellX(x), cz = Grid.CellZ(z);
                int si = Grid.Seed(x), sj = Grid.Seed(z);
                // Cut to a whole number: a hash of 0.7 gives two sheets at a junction and one
                // elsewhere.
                var sheets = (int)((WastelandRoads.AxisOf(x, z) == WastelandRoads.Axis.Junction ? 3 : 1.7f) * Grid.Hash(x, z, 801));
                for (var q = 0; q < sheets; q++)
                {
                    // The remainder keeps the index in range should the hash be exactly 1.
                    var (di, dj) = WastelandRoads.around[(int)(4 * Noise.Hash(7 * si + q, sj, 803)) % 4];
                    var atKerb = !WastelandRoads.IsRoad(x + di, z + dj) && Noise.Hash(si, 5 * sj + q, 805) < 0.7f;
                    float ox = 0.9f * (Noise.Hash(si, 3 * sj + q, 807) - 0.5f), oz = 0.9f * (Noise.Hash(3 * si + q, sj, 809) - 0.5f);
                    // The wind blows it against the kerb.
                    if (atKerb && di != 0) ox = 0.23f * di;
                    else if (atKerb) oz = 0.23f * dj;
                    Sheet(new Vector3(cx + ox, 0, cz + oz), Noise.Hash(si + q, sj, 811));
                }

                // One number decides for the whole cell, so it gets at most one stain: mud below
                // 0.1, blood up to 0.14, oil up to 0.2, else none.
                var g = Grid.Hash(x, z, 821);
                if (g < 0.1f)
                {
                    var (di, dj) = WastelandRoads.around[(int)(4 * Grid.Hash(x, z, 823)) % 4];
                    // Mud needs a side without road; a cell that draws the wrong side stays
                    // without a stain.
                    if (WastelandRoads.IsRoad(x + di, z + dj)) continue;
                    var e = Grid.Hash(x, z, 825) - 0.5f;
                    // Shifted 0.2 towards that side and up to 0.3 along it, since di and dj change
                    // places in the second term.
                    Stain(Kind.Mud, new Vector3(cx + 0.2f * di + 0.6f * e * dj, 0, cz + 0.2f * dj + 0.6f * e * di), 0.1f + 0.1f * Grid.Hash(x, z, 827), Grid.Hash(x, z, 829), 1);
                }
                else if (g < 0.14f)
                    Stain(Kind.Blood, new Vector3(cx + 0.7f * (Grid.Hash(x, z, 831) - 0.5f), 0, cz + 0.7f * (Grid.Hash(x, z, 833) - 0.5f)),
                        0.07f + 0.08f * Grid.Hash(x, z, 835), Grid.Hash(x, z, 837), Grid.Hash(x, z, 839) < 0.5f ? 1 : 0, 360 * Grid.Hash(x, z, 841));
                else if (g < 0.2f)
                    Stain(Kind.Oil, new Vector3(cx + 0.6f * (Grid.Hash(x, z, 843) - 0.5f), 0, cz + 0.6f * (Grid.Hash(x, z, 845) - 0.5f)),
                        0.06f + 0.08f * Grid.Hash(x, z, 847), Grid.Hash(x, z, 849), 0);
            }
    }

    /// <summary>Mud along the water.</summary>
    static void Shores(World w)
    {
        for (var z = w.area.YMin; z < w.area.YMax; z++)
            for (var x = w.area.XMin; x < w.area.XMax; x++)
            {
                if (w.G(x, z) != Ground.Land || w.F(x, z) is Feature.House or Feature.Path) continue;
                // Sums the steps to all water cells around. Water along one whole side gives (3,
                // 0); water on opposite sides cancels out, and the cell is passed over.
                var toWater = Vector2.Zero;
                for (var l = -1; l <= 1; l++)
                    for (var m = -1; m <= 1; m++)
                        if (w.Inside(x + m, z + l) && w.G(x + m, z + l) == Ground.Water) toWater += new Vector2(m, l);
                // The test for zero has to come before Normalize, which would give NaN.
                if (toWater == Vector2.Zero || Grid.Hash(x, z, 861) > 0.3f) continue;
                var way = Vector2.Normalize(toWater);
                int si = Grid.Seed(x), sj = Grid.Seed(z);
                // Two patches, both drawn 0.35 towards the water and scattered by up to 0.3 each
                // way, make the edge uneven.
                for (var q = 0; q < 2; q++)
                    Stain(Kind.Mud,
                        new Vector3(Grid.CellX(x) + 0.35f * way.X + 0.6f * (Noise.Hash(si, 2 * sj + q, 863) - 0.5f), 0, Grid.CellZ(z) + 0.35f * way.Y + 0.6f * (Noise.Hash(2 * si + q, sj, 865) - 0.5f)),
                        0.25f + 0.2f * Grid.Hash(x, z, 867 + q), Noise.Hash(si + q, sj, 869), 0);
            }
    }
}
