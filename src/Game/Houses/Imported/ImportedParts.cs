namespace Reedhaven;

// Ready-made building meshes that a scene may supply. Nothing depends on them: what is missing is built or left out.
// A piece is a family of meshes with one name; the ending of each says what it is made of, and "_D", the woodwork, must be there.
public static partial class Houses
{
    /// <summary>Ready-made building meshes by name; empty where none are shipped.</summary>
    public static readonly Dictionary<string, Mesh> Asia = new(StringComparer.Ordinal);

    /// <summary>The pieces of yard walls and copings.</summary>
    public static Mesh?[]? WallKit;

    static readonly Dictionary<string, Mesh> wallKit = new(StringComparer.Ordinal);
    static Mesh?[]? wallKitFrom;

    public static Mesh? A(string name) => Asia.GetValueOrDefault(name);

    /// <summary>The imported front pieces are there.</summary>
    public static bool HasV3 => Asia.ContainsKey("facade4_D");

    /// <summary>The imported doors, windows and balconies are there.</summary>
    public static bool HasComplete => Asia.ContainsKey("d11_D");

    /// <summary>A piece of the wall kit by name.</summary>
    public static Mesh? WallPiece(string name)
    {
        if (WallKit is null) return null;
        if (WallKit != wallKitFrom)
        {
            wallKitFrom = WallKit;
            wallKit.Clear();
            foreach (var m in WallKit)
                if (m is not null) wallKit[GoodsLean.Base(m)] = m;
        }
        return wallKit.GetValueOrDefault(name);
    }

    /// <summary>Fits a piece into a box of the front, w wide about cx and h high from y0, with its own back at z.</summary>
    public static void V3(HouseParts P, Matrix4x4 T, string name, float cx, float y0, float z, float w, float h)
    {
        if (A(name + "_D") is not { } wood) return;
        var box = wood.Bounds;
        var wide = w / box.Size.X;
        var M = T * Geo.Mat(cx, y0, z, wide, h / box.Max.Y, wide) * Matrix4x4.Translate(new Vector3(-box.Centre.X, 0, 0));
        Woodwork(P, wood, M, Lintel);
        if (A(name + "_L") is { } lattice) Lattice(P, lattice, M);

        // The shade of its stone depends on the place alone
        int i = Maths.Round(50 * cx), j = Maths.Round(50 * z);
        if (A(name + "_S") is { } stone) P.stone.Add(GoodsLean.Lean(stone)!, M, Geo.Vary(Stone, Noise.Hash(i, j, 281), 0.06f));
        if (A(name + "_S.001") is { } dark) P.stone.Add(GoodsLean.Lean(dark)!, M, Geo.Vary(Stone * 0.86f, Noise.Hash(i, j, 282), 0.06f));
        Extras(P, M, name);
    }

    /// <summary>Woodwork, as a plain frame around a panel where the lattice atlas knows it.</summary>
    public static void Woodwork(HouseParts P, Mesh wood, Matrix4x4 M, Color c)
    {
        if (LatticeAtlas.Get() is { } atlas && atlas.Find(GoodsLean.Base(wood)) is >= 0 and var k && k < atlas.rest.Length && atlas.rest[k] is { } rest)
        {
            P.timber.Add(GoodsLean.Lean(rest)!, M, c);
            Panel(P, atlas, k, M, c);
        }
        else P.timber.Add(GoodsLean.Lean(wood)!, M, c);
    }

    public static void Lattice(HouseParts P, Mesh lattice, Matrix4x4 M)
    {
        if (LatticeAtlas.Get() is { } atlas && atlas.Find(GoodsLean.Base(lattice)) is >= 0 and var k) Panel(P, atlas, k, M, V3Lattice);
        else P.timber.Add(GoodsLean.Lean(lattice)!, M, V3Lattice);
    }

    /// <summary>The picture of a lattice on the front and the back of the box it fills.</summary>
    public static void Panel(HouseParts P, LatticeAtlas atlas, int k, Matrix4x4 M, Color c)
    {
        Vector3 min = atlas.bounds[k].Min, max = atlas.bounds[k].Max;
        var rect = atlas.rects[k];
        var n = Maths.Normalise(M.NormalMatrix().Vector(Vector3.UnitZ));
        Face(max.Z - 0.002f, min.X, max.X, 0, 1, n, 1);
        Face(min.Z + 0.002f, max.X, min.X, 1, 0, -n, -1);

        void Face(float z, float x0, float x1, float u0, float u1, Vector3 normal, float side) => P.lattice.Quad(
            M.Point(new Vector3(x0, min.Y, z)), M.Point(new Vector3(x1, min.Y, z)), M.Point(new Vector3(x1, max.Y, z)), M.Point(new Vector3(x0, max.Y, z)),
            normal, c, Uv(u0, 0), Uv(u1, 0), Uv(u1, 1), Uv(u0, 1), new Vector2(side, 0));

        Vector2 Uv(float u, float v) => new(rect.X + rect.Z * u, rect.Y + rect.W * v);
    }

    /// <summary>Paper, lacquer, metal, glaze and leaves of a piece.</summary>
    public static void Extras(HouseParts P, Matrix4x4 M, string name)
    {
        Add("_P", WindowPaper);
        Add("_R", Lacquer);
        Add("_M", Iron);
        Add("_C", Glaze);
        Add("_G", Leaf);

        void Add(string ending, Color c)
        {
            if (A(name + ending) is { } mesh) P.paint.Add(GoodsLean.Lean(mesh)!, M, c);
        }
    }
}
