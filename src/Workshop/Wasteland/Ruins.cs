using System.Globalization;
using Maker = System.Action<Reedhaven.Workshop.Sculpture>;

namespace Reedhaven.Workshop;

/// <summary>
/// Everything that stands in the ruined world. To add a piece, write a line into the table (Ruins.Table.cs) and one into
/// the list of its maker: <c>("apoc.barrel-red", s => Drum(s, "#9a3f2f"))</c>. Nothing else has to be told; a new maker's
/// list is named once in <see cref="Families"/>.
/// </summary>
/// <remarks>
/// Makers work in metres, put the foot at 0 and turn the good side to −z. The piece is then turned as the table says and moved
/// until the middle of its box lies over the pivot; all but buildings and vehicles are stretched to the size they have there, so
/// draw them nearly as large. Surfaces come from <see cref="Ruined"/>: the shader draws bricks, boards and rust by itself.
/// Damage is the maker's work: lean with <see cref="Sculpture.At"/>, press in with <see cref="Sculpture.Dent"/>, and leave out
/// what has gone. A model that should keep several parts names them in <see cref="Assemblies"/> instead.
/// <c>./shot wasteland-things</c> shows what came out.
/// </remarks>
static partial class Ruins
{
    static IEnumerable<(string Id, Maker Make)> Families =>
    [
        .. Shops.All,
        .. Homes.All,
        .. Shacks.All,
        .. Blocks.All,
        .. Civic.All,
        .. Works.All,
        .. Towers.All,
        .. Cars.All,
        .. Tyres.All,
        .. CarParts.All,
        .. Drums.All,
        .. Crates.All,
        .. Cartons.All,
        .. Supplies.All,
        .. Sandbags.All,
        .. Cabinets.All,
        .. Bins.All,
        .. Heaps.All,
        .. LongGoods.All,
        .. Household.All,
        .. Plates.All,
        .. Fences.All,
        .. Barriers.All,
        .. Lamps.All,
        .. Poles.All,
        .. RoadSigns.All,
        .. Pavements.All,
        .. RoofThings.All,
        .. Camps.All,
        .. Lookouts.All,
        .. Scrub.All,
        .. RuinedTrees.All,
        .. Stones.All,
    ];

    static IEnumerable<(string Id, Part[] Parts)> Assemblies => [.. Stations.All];

    /// <summary>One of the parts of a large model. Parts of one name have one mesh; a mirrored one is turned over in x.</summary>
    public readonly record struct Part(string Name, Maker Make, Vector3 At = default, float Yaw = 0, bool Mirrored = false)
    {
        public Vector3 Scale => new(Mirrored ? -1 : 1, 1, 1);
        public Matrix4x4 Place => Matrix4x4.TRS(At, Rotation.Euler(0, Yaw, 0), Scale);
    }

    static readonly Lazy<Dictionary<string, Maker>> makers = new(() => Families.ToDictionary(f => f.Id, f => f.Make));
    static readonly Lazy<Dictionary<string, Part[]>> assemblies = new(() => Assemblies.ToDictionary(a => a.Id, a => a.Parts));

    /// <summary>
    /// The mesh of each piece under "Wasteland/" and its id, and the object to be cloned under "WastelandParts/" and its path.
    /// They are only named here: a town on the water never makes one.
    /// </summary>
    public static IEnumerable<Piece> Pieces()
    {
        foreach (var row in Rows)
        {
            yield return new Piece("Wasteland/" + row.Id, typeof(Mesh), true, () => Whole(row));
            yield return new Piece("WastelandParts/" + row.Path, typeof(PrefabHolder), false, () => new PrefabHolder { prefab = Model(row) });
        }
    }

    [Piece("WastelandCatalog")]
    static BuildCatalog Catalogue() => new()
    {
        groups = ["建筑", "棚屋", "住宅", "厂房", "苏式建筑", "营地", "设施", "围挡", "车辆", "街具", "杂物", "植物", "岩石"],
        entries = [.. Rows.Select(static row => new BuildCatalog.Entry
        {
            id = row.Id,
            name = row.Label,
            group = row.Shelf,
            size = row.Size,
            scale = Metre,
            front = row.Front - 180,
            prefabPath = row.Path,
        })],
    };

    /// <summary>How bright the walls of each building are under the dirt of years: id and number a line.</summary>
    [Piece("WastelandWallLum")]
    static string WallBrightness() => string.Join('\n', Rows.Where(static row => row.IsBuilding).AsParallel().AsOrdered().Select(row =>
    {
        var s = new Sculpture(row.Id);
        if (makers.Value.TryGetValue(row.Id, out var make)) make(s);
        else
            foreach (var part in assemblies.Value[row.Id]) part.Make(s);
        return string.Create(CultureInfo.InvariantCulture, $"{row.Id}\t{0.55f * s.WallBrightness():0.000}");
    }));

    /// <summary>How long a metre is in the ruined world.</summary>
    const float Metre = 0.155f;

    static Mesh Whole(Row row) =>
        assemblies.Value.TryGetValue(row.Id, out var parts) ? Mesh.Combine(row.Id + ".baked", [.. parts.Select(p => new MeshPart(Shape(row, p), 0, p.Place))])
        : makers.Value.TryGetValue(row.Id, out var make) ? Sculpt(row.Id, s =>
        {
            if (row.IsBuilding) (s.Rays, s.Reach) = (8, 6);
            using (s.Turned(row.Front)) make(s);
            s.Centre(row.Fits);
        })
        : throw new KeyNotFoundException("no maker names it");

    static Mesh Shape(Row row, Part part)
    {
        var name = $"{row.Id}/{part.Name}";
        return (Mesh)Larder.Keep("Wasteland/" + name, typeof(Mesh), () => Sculpt(name, s =>
        {
            (s.Rays, s.Reach) = (8, 6);
            part.Make(s);
        }));
    }

    static Mesh Sculpt(string name, Maker make)
    {
        var s = new Sculpture(name);
        make(s);
        return s.Finish(name + ".baked");
    }

    static SceneObject Model(Row row)
    {
        var model = SceneObject.Template(row.Id);
        var material = materials.Value[row.Family];
        if (!assemblies.Value.TryGetValue(row.Id, out var parts)) Show(model, Resources.Load<Mesh>("Wasteland/" + row.Id)!);
        else
            foreach (var part in parts)
                Show(new SceneObject(part.Name, model) { LocalPosition = part.At, LocalRotation = Rotation.Euler(0, part.Yaw, 0), LocalScale = part.Scale }, Shape(row, part));
        return model;

        void Show(SceneObject at, Mesh mesh) => at.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (mesh, material));
    }

    /// <summary>A block of concrete as large as the unit, foot at 0: stretched to what a building on a slope stands on.</summary>
    [Piece("WastelandParts/foundation")]
    static PrefabHolder Foundation()
    {
        var model = SceneObject.Template("foundation");
        var mesh = Sculpt("foundation", static s =>
        {
            s.Skin = Ruined.Concrete("#9c9484");
            s.Block(0, 0, 0, 1, 1, 1, bevel: 0);
        });
        model.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (mesh, materials.Value["-"]));
        return new PrefabHolder { prefab = model };
    }

    [Piece("WastelandRoad")]
    static Material Road() => new(Shader.Find("Wasteland/Road")!, "Wasteland Road");

    static readonly Lazy<Dictionary<string, Material>> materials = new(MixMaterials);

    /// <summary>One material for all, and a copy of it for each family of things that age in their own way.</summary>
    static Dictionary<string, Material> MixMaterials() => Rows.Select(row => row.Family).Distinct().ToDictionary(family => family, family =>
    {
        var m = new Material(Shader.Find("Wasteland/Art")!, "Ruined " + family.ToLowerInvariant()) { MainTexture = Resources.Load<Texture>("Textures/Kit") };
        m.Set("_VertexTint", 1);
        if (family != "-") m.Keyword("_FAM_" + family, true);
        return m;
    });
}
