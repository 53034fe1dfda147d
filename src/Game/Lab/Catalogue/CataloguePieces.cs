namespace Reedhaven;

/// <summary>Pieces of the catalogue, in the colours of the town.</summary>
public static partial class Houses
{
    /// <summary>Names of the whole houses that may also stand in a street row.</summary>
    public static readonly string[] HanokHouses =
    [
        "SM_Hanok_A", "SM_Sanga01", "SM_Sanga03", "SM_Sm_LeftStore", "SM_Sm_LeftStore_NoDoor", "SM_Sm_RightStore", "SM_HanOkSangGa_000",
    ];

    /// <summary>The mesh detail of all pieces while it is not negative, for copies that are seen from afar.</summary>
    public static int LodOverride { get; set; } = -1;

    /// <summary>Builds a piece of the catalogue on the origin.</summary>
    /// <param name="wood">A negative one leaves a whole house the woodwork with which it came.</param>
    public static void LabPiece(HouseParts P, BuildCatalog.Entry e, float scale, int wood)
    {
        if (!e.wooden || wood < 0)
        {
            LabPieceAt(P, Matrix4x4.Identity, e, scale, wood);
            return;
        }
        var (timber, lattice, tint) = (P.timber.Count, P.lattice.Count, Look.Woods[Math.Min(wood, Look.Woods.Length - 1)]);
        P.kit.woodTint = tint;
        LabPieceAt(P, Matrix4x4.Identity, e, scale, wood);
        foreach (ref var c in P.timber.col.From(timber)) c *= tint;
        foreach (ref var c in P.lattice.col.From(lattice)) c *= tint;
    }

    /// <summary>Builds a piece of the catalogue in a frame.</summary>
    /// <param name="r">Decides its shades. Without one they depend on the piece alone, so that they stay while a player makes it larger.</param>
    public static void LabPieceAt(HouseParts P, Matrix4x4 T, BuildCatalog.Entry e, float scale, int wood, Rand? r = null)
    {
        var s = e.scale * scale;
        r ??= new Rand(HouseSpec.Frac(HouseSpec.Hash(e.id, HouseSpec.Basis)));
        if (e.build is { } build) build(P, T * Geo.Mat(0, 0, 0, s, s, s), r);
        else if (e.kitPart >= 0) P.kit.Put((KitPart)e.kitPart, T, -s * e.centre, 0, new Vector3(s));
        else
            foreach (var part in e.parts)
            {
                if (part.mesh is not { } mesh) continue;
                var at = s * (part.offset - e.centre);
                var place = T * Geo.Mat(at.X, at.Y, at.Z, s, s, s);
                if (part.sub < 0) AddWhole(P, part, mesh, place, r);
                else
                {
                    var colour = part.albedo is not null ? PaletteTint(part, wood) : part.plain.W > 0 ? part.plain : Stone;
                    var to = part.albedo is { } picture ? P.Textured(picture, part.normal) : P.stone;
                    to.AddSub(mesh, part.sub, place, colour, part.tile, LodOverride >= 0 ? LodOverride : part.lod);
                }
            }
    }

    /// <summary>A whole mesh in the material of its kind.</summary>
    static void AddWhole(HouseParts P, BuildCatalog.Part part, Mesh mesh, in Matrix4x4 place, Rand r)
    {
        if (part.albedo is { } picture)
        {
            P.Textured(picture, part.normal).Add(mesh, place, Colours.White);
            return;
        }
        var baked = mesh.Name.EndsWith(".baked", StringComparison.Ordinal);
        var (to, colour, variety) = part.kind switch
        {
            BuildCatalog.PartKind.Roof    => (P.roof, RoofTile, 0.05f),
            BuildCatalog.PartKind.Planks  => (P.timber, Plank, 0.06f),
            BuildCatalog.PartKind.Wood    => (P.timber, PavilionWood, 0.06f),
            BuildCatalog.PartKind.Ridge   => (P.roof, RoofDark, 0),
            BuildCatalog.PartKind.Stone   => (P.stone, Stone, 0.08f),
            BuildCatalog.PartKind.Plaster => (P.plaster, Wall, 0.03f),
            _                             => (P.timber, Lintel, 0),
        };
        if (baked) (colour, variety) = (Colours.White, 0.04f);
        to.Add(mesh, place, variety > 0 ? Geo.Vary(colour, r.N(), variety) : colour);
    }

    /// <summary>The town's colour of a material; none for what keeps its own.</summary>
    public static Color? IslandColour(BuildCatalog.Stuff s, int wood) => s switch
    {
        BuildCatalog.Stuff.Plaster => Wall,
        BuildCatalog.Stuff.Tile => Roof,
        BuildCatalog.Stuff.Wood => Plank * Look.Woods[Maths.Clamp(wood, 0, Look.Woods.Length - 1)],
        BuildCatalog.Stuff.Stone => Stone,
        _ => null,
    };

    /// <summary>What brings a picture to the town's colour and leaves it its own light and dark.</summary>
    public static Color PaletteTint(BuildCatalog.Part p, int wood)
    {
        if (IslandColour(p.stuff, wood) is not { } target) return p.tint;
        if (p.stuff == BuildCatalog.Stuff.Stone) target *= Colours.Brightness(p.mean) / Colours.Brightness(Stone);
        var ratio = new Vector3(target.X, target.Y, target.Z) / Vector3.Max(new Vector3(p.mean.X, p.mean.Y, p.mean.Z), new Vector3(0.005f));
        var (least, most) = (MathF.Min(ratio.X, MathF.Min(ratio.Y, ratio.Z)), MathF.Max(ratio.X, MathF.Max(ratio.Y, ratio.Z)));
        if (most > 3) ratio *= 3 / most;
        else if (least < 0.25f) ratio *= 0.25f / least;
        ratio = Vector3.One + (ratio - Vector3.One) * 0.85f;
        return new Color(ratio.X * p.tint.X, ratio.Y * p.tint.Y, ratio.Z * p.tint.Z, 1);
    }
}
