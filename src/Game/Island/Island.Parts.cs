using System.Collections;
using System.Diagnostics;

namespace Reedhaven;

// The mesh parts: one for each material, copied for each chunk of rows and trees.
public sealed partial class Island
{
    MeshRenderer wood = null!, stones = null!, rocks = null!, plaster = null!, roofs = null!, roofFields = null!, eaves = null!, lattices = null!;
    MeshRenderer paving = null!, timbers = null!, paint = null!, boats = null!, boatPaint = null!, boatLanterns = null!, glow = null!;
    MeshRenderer waterPlants = null!, inkLotus = null!, streams = null!, goodsPart = null!, leaves = null!, shells = null!;
    readonly MeshRenderer[] kitParts = new MeshRenderer[21];
    readonly MeshRenderer[] shopGoodsParts = new MeshRenderer[3], shutterParts = new MeshRenderer[3];
    readonly MeshRenderer?[] decalParts = new MeshRenderer?[5];

    /// <summary>Where the numbers of chunks begin, after those of the rows of houses. Bridges come last, as there may be any number of them.</summary>
    const int DetailChunks = 200, TreeChunks = 1000, PlantChunks = 2000, QuayChunks = 3000, LaneChunks = 4000, BluffChunks = 5000, RockChunks = 6000, BridgeChunks = 7000;

    readonly Dictionary<(MeshRenderer, int), MeshRenderer> chunkFilters = [];
    readonly Dictionary<(Texture, Texture?), MeshRenderer> texFilters = [], plantFilters = [];
    (int World, int Ground) streamsFor = (-1, -1);

    /// <summary>The content hash last swapped into each part, and the meshes that are still held in main memory.</summary>
    static readonly Dictionary<MeshRenderer, UInt128> swapped = [];
    static readonly List<Mesh> fresh = [];

    /// <summary>A mesh for a part of the island, the hash of its content where that is known, and whether it belongs to the recent ones.</summary>
    readonly record struct Made(MeshRenderer Part, Mesh? Mesh, UInt128? Hash, bool Recent = false);

    /// <summary>
    /// Meshes of edited chunks, the latest last. Their copies stay in main memory, since the next stroke mostly falls near
    /// the last ones and leaves most of a chunk as it is.
    /// </summary>
    readonly List<Mesh> recent = [];

    /// <summary>So many vertices stay in memory: those of about eight busy chunks, or 20 MB.</summary>
    const int MostRecent = 500_000;

    /// <summary>Meshes of finished chunks, shown together once the whole town is through.</summary>
    readonly List<Made> waiting = [];

    static Material? eaveMaterial, latticeMaterial;
    static Material? EaveMaterial => eaveMaterial.Alive() ? eaveMaterial : eaveMaterial = Res.Load<Material>("Materials/EaveTiles");
    static Material? LatticeMaterial => latticeMaterial.Alive() ? latticeMaterial : latticeMaterial = Res.Load<Material>("Materials/Lattice");

    void MakeParts()
    {
        var wl = kind.ShowsSmallThings;
        var bark = woodMaterial;
        if (!wl && woodMaterial is not null)
        {
            bark = new Material(woodMaterial) { Name = "Bark" };
            bark.Set("_Bark", 1);
        }
        //                      name                 material                                            shadows reflected
        wood        = Show("Tree Wood",          bark,                                               true,  true);
        stones      = Show("Embankments",        stoneMaterial ?? woodMaterial,                      wl,    true);
        quays       = Show("Quays",              stones.Material,                                    wl,    true);
        bluffs      = Show("Bluffs",             groundMaterial,                                     wl,    true);
        terraces    = Show("Terraces",           stones.Material,                                    wl,    true);
        terraceTurf = Show("Ground Terraces",    groundMaterial,                                     wl,    true);
        rocks       = Show("Rocks",              stones.Material,                                    wl,    true);
        plaster     = Show("House Plaster",      plasterMaterial ?? woodMaterial,                    true,  true);
        roofs       = Show("House Roofs",        roofMaterial ?? woodMaterial,                       wl,    true);
        paving      = Show("Paving",             pavingMaterial ?? stoneMaterial ?? woodMaterial,    wl,    wl);
        roofFields  = Show("House Roof Fields",  roofFieldMaterial ?? roofMaterial ?? woodMaterial,  true,  true);
        eaves       = Show("House Eaves",        EaveMaterial,                                       false, true);
        lattices    = Show("House Lattices",     LatticeMaterial,                                    false, true);
        timbers     = Show("House Timber",       timberMaterial ?? woodMaterial,                     wl,    true);
        paint       = Show("House Paint",        woodMaterial,                                       wl,    true);
        boats       = Show("Moored Boats",       timberMaterial ?? woodMaterial,                     wl,    true);
        boatPaint   = Show("Moored Boat Paint",  woodMaterial,                                       wl,    true);
        boatLanterns = Show("Moored Boat Lanterns", Res.Paint("Creature"),                           false, true);
        glow        = Show("Window Glow",        glowMaterial ?? woodMaterial,                       false, true);
        waterPlants = Show("Water Plants",       woodMaterial,                                       wl,    wl);
        inkLotus    = Show("Ink Lotus",          lotusMaterial ?? woodMaterial,                      false, true);
        streams     = Show("Streams",            streamMaterial ?? woodMaterial,                     false, true);

        for (var i = 0; i < kitParts.Length; i++)
        {
            var own = i < kitMaterials.Length ? kitMaterials[i] : null;
            if (own is not null && Kit.Wooden((KitPart)i) && own.Has("_VertexTint")) own.Set("_VertexTint", 1);
            var large = (KitPart)i is KitPart.MoonGate or >= KitPart.Well;
            kitParts[i] = Show("Kit " + (KitPart)i, own ?? woodMaterial, wl || large, wl || large);
        }
        goodsPart = Show("Goods", goodsMaterial ?? woodMaterial, wl, wl);
        for (var i = 0; i < 3; i++)
        {
            shopGoodsParts[i] = Show("Shop Goods " + i, goodsMaterial ?? woodMaterial, wl, wl);
            shutterParts[i] = Show("Shop Shutters " + i, timberMaterial ?? woodMaterial, wl, wl);
        }
        if (!wl)
        {
            goodsPart.Object.Layer = Small;
            foreach (var part in shopGoodsParts) part.Object.Layer = Small;
            if (Scene.MainCamera is { } camera) camera.LayerDistance[Small] = SmallFar;
        }
        for (var i = 0; i < decalParts.Length; i++)
            if (i < decalMaterials.Length && decalMaterials[i] is { } m) decalParts[i] = Show("Decal " + (DecalSet)i, m, wl, wl);

        KeepLeafTexture();
        leaves = Show("Foliage", foliageMaterial, true, true);
        shells = Show("Shell Trees", shellMaterial, true, true);
        var palette = new Vector4[24];
        for (var p = 0; p < Trees.ShellPalettes.Length; p++)
            for (var k = 0; k < 3; k++) palette[3 * p + k] = Trees.ShellPalettes[p][k];
        ShaderGlobals.Set("_ShellPalette", palette);
    }

    /// <summary>Leaves always have their texture, also after it was lost with another scene.</summary>
    void KeepLeafTexture()
    {
        if (Bare(foliageMaterial)) foliageMaterial!.MainTexture = LeafTexture.Make(814);
        if (Bare(shellMaterial)) shellMaterial!.MainTexture = foliageMaterial?.MainTexture ?? LeafTexture.Make(814);

        static bool Bare(Material? m) => m is not null && (!m.MainTexture.Alive() || m.MainTexture == Texture.White);
    }

    /// <summary>A new part of the island, without a mesh yet.</summary>
    MeshRenderer Show(string name, Material? m, bool shadows, bool reflected)
    {
        var o = new SceneObject(name, Object);
        if (!reflected) o.Layer = NotReflected;
        var part = o.Add<MeshRenderer>();
        part.Material = m;
        part.Shadows = shadows ? ShadowCasting.On : ShadowCasting.Off;
        return part;
    }

    /// <summary>Puts a builder's mesh into a part, unless it shows the same already.</summary>
    static void Swap(MeshRenderer f, GeoBuilder b, string name, bool tangents = false)
    {
        if (Make(f, b, name, tangents) is { } made) Put(made);
    }

    /// <summary>Makes a builder's mesh for a part, unless it shows the same already.</summary>
    /// <param name="edited">Something has changed in most parts, so that comparing them does not pay.</param>
    static Made? Make(MeshRenderer f, GeoBuilder b, string name, bool tangents = false, bool edited = false)
    {
        UInt128? hash = edited || b.HasTaken ? null : b.ContentHash();
        if (Shows(f, b, hash)) return null;
        var from = Stopwatch.GetTimestamp();
        var mesh = b.Empty ? null : b.ToMesh(name);
        if (tangents) mesh?.RecalculateTangents();
        if (Profile && Stopwatch.GetElapsedTime(from).TotalMilliseconds is var ms and > 2)
            Log.Info($"[Profile]   swap {name}: {ms:0.0} ms, {mesh?.VertexCount ?? 0} verts");
        return new Made(f, mesh, hash);
    }

    /// <summary>Grows whenever a part of an island shows another mesh.</summary>
    internal static int MeshesShown { get; private set; }

    static void Put(Made made)
    {
        MeshesShown++;
        if (made.Hash is { } hash) swapped[made.Part] = hash;
        else swapped.Remove(made.Part);
        made.Part.Mesh?.Destroy();
        made.Part.Mesh = made.Mesh;
        if (made is { Recent: false, Mesh.Readable: true }) fresh.Add(made.Mesh);
    }

    static bool Shows(MeshRenderer f, GeoBuilder b, UInt128? hash) =>
        b.Empty ? f.Mesh is null : f.Mesh is not null && (b.IsAllOf(f.Mesh) || swapped.TryGetValue(f, out var old) && old == hash);

    /// <summary>The copy of a part for one chunk; none is made for an empty builder.</summary>
    MeshRenderer? ChunkFilter(MeshRenderer t, int c, bool empty)
    {
        if (chunkFilters.TryGetValue((t, c), out var known) && known.Alive()) return known;
        if (empty) return null;
        var part = Show(t.Object.Name + " " + c, null, shadows: false, reflected: true);
        part.Object.Layer = t.Object.Layer;
        part.Materials = t.Materials;
        part.Shadows = t.Shadows;
        part.ReceiveShadows = t.ReceiveShadows;
        part.Enabled = t.Enabled;
        return chunkFilters[(t, c)] = part;
    }

    /// <summary>
    /// Every part that a bucket of houses fills, with its builder, the name of the mesh, and whether a normal map asks for
    /// tangents. Textures that the bucket no longer has come with an empty builder.
    /// </summary>
    IEnumerable<(MeshRenderer Part, GeoBuilder Builder, string Name, bool Tangents)> PartsOf(HouseParts p)
    {
        yield return (plaster, p.plaster, "HousePlaster", false);
        yield return (roofs, p.roof, "HouseRoofs", false);
        yield return (roofFields, p.roofField, "HouseRoofFields", false);
        yield return (eaves, p.eaves, "HouseEaves", false);
        yield return (lattices, p.lattice, "HouseLattices", false);
        yield return (paving, p.paving, "Paving", false);
        yield return (timbers, p.timber, "HouseTimber", false);
        yield return (paint, p.paint, "HousePaint", false);
        yield return (stones, p.stone, "Stone", false);
        yield return (leaves, p.leaves, "Foliage", false);
        yield return (glow, p.kit.glow, "WindowGlow", false);
        for (var j = 0; j < kitParts.Length; j++) yield return (kitParts[j], p.kit.parts[j], "Kit" + j, false);
        yield return (goodsPart, p.goods!.g, "Goods", false);
        foreach (var (key, part) in texFilters)
            if (!p.textured.ContainsKey(key)) yield return (part, new GeoBuilder(), "Tex", false);
        foreach (var (key, b) in p.textured) yield return (TexFilter(key.texture, key.normal), b, "Tex", key.normal is not null);
        for (var k = 0; k < 3; k++)
        {
            yield return (shopGoodsParts[k], p.shopGoods[k], "ShopGoods" + k, false);
            yield return (shutterParts[k], p.shutters[k], "Shutters" + k, false);
        }
        for (var j = 0; j < decalParts.Length; j++)
            if (decalParts[j] is { } part) yield return (part, p.decals.sets[j], "Decal" + j, false);
    }

    /// <summary>Makes a chunk's meshes and lets go of its builders, which are several times larger. Nothing of it is shown yet.</summary>
    /// <param name="edited">It stood before, and few others are built with it.</param>
    IEnumerator UploadFinishedChunk(int chunk, HouseParts part, bool edited = false)
    {
        foreach (var (whole, b, name, tangents) in PartsOf(part))
        {
            if (ChunkFilter(whole, chunk, b.Empty) is not { } own) continue;
            b.Shown = own.Mesh;
            if (Make(own, b, name + "." + chunk, tangents, edited) is not { } made) continue;
            b.Shown = made.Mesh;
            // What takes the place of a recent mesh is one too, also when all is built anew.
            made = made with { Recent = edited || own.Mesh is { Readable: true } };
            waiting.Add(made);
            // Birds and walkers still read these.
            var read = whole == stones || whole == paving || whole == roofs || whole == roofFields;
            if (App.IsPlaying && made.Mesh is { } mesh)
            {
                if (made.Recent) recent.Add(mesh);
                if (made.Recent || read) mesh.Upload();
                else mesh.UploadAndFree();
            }
            if (OverBudget()) yield return null;
        }
        part.ReleaseGeometry(keepLeaves: false);
    }

    void ShowFinishedChunks()
    {
        foreach (var made in waiting) Put(made);
        waiting.Clear();
        ClearFallenBridges();
    }

    /// <summary>Forgets the chunks of a build that did not get to its end.</summary>
    void DropFinishedChunks()
    {
        if (waiting.Count == 0) return;
        foreach (var made in waiting) made.Mesh?.Destroy();
        waiting.Clear();
        ForgetBridges();
        stonework.Clear();
    }

    /// <summary>Gives birds and walkers their surfaces, and then back the main memory that these were read from.</summary>
    IEnumerator LetGoOfCopies()
    {
        if (App.IsPlaying)
        {
            // First, for somebody asks for it in the next frame
            WalkSurface.Take(this);
            Mark("  surfaces");
            if (Scene.First<Birds>() is { } birds)
                for (var roofs = birds.TakeIslandRoofsSteps(OverBudget); roofs.MoveNext();) yield return null;
            Mark("  roofs for birds");
            for (var i = 0; i < fresh.Count; i++)
            {
                if (!fresh[i].Alive() || !fresh[i].Readable) continue;
                fresh[i].UploadAndFree();
                if (PastBudget) yield return null;
            }
            ForgetOldCopies();
        }
        fresh.Clear();
    }

    void ForgetOldCopies()
    {
        recent.RemoveAll(static m => !m.Readable);
        var vertices = 0;
        for (var n = recent.Count - 1; n >= 0; n--)
            if ((vertices += recent[n].VertexCount) > MostRecent) recent[n].UploadAndFree();
    }

    MeshRenderer TexFilter(Texture texture, Texture? normal)
    {
        if (texFilters.TryGetValue((texture, normal), out var part) && part.Alive()) return part;
        return texFilters[(texture, normal)] = Show("Kit " + texture.Name, BuildLab.TexMat(texture, normal), true, true);
    }

    internal IEnumerator BuildGreens()
    {
        for (var trees = BuildTrees(); trees.MoveNext();) yield return null;
        Mark("  tree models");
        BuildShrubs();
        Mark("  plants");
    }

    void BuildStreams()
    {
        if (Desert || streamsFor == (World.Version, Terrain.Version)) return;
        streamsFor = (World.Version, Terrain.Version);
        streams.Mesh = Streams.Build(World, Terrain, streams.Mesh);
    }

    static void ClearMesh(MeshRenderer part)
    {
        MeshesShown++;
        part.Mesh?.Destroy();
        part.Mesh = null;
        swapped.Remove(part);
    }
}
