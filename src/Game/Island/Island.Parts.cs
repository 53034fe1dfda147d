using System.Collections;
using System.Diagnostics;

namespace Reedhaven;

// The mesh parts: one for each material, copied for each chunk.
public sealed partial class Island
{
    /// <summary>One part for each row of <see cref="Fabric.All"/>.</summary>
    readonly MeshRenderer[] parts = new MeshRenderer[Fabric.All.Length];

    MeshRenderer wood = null!, leaves = null!, shells = null!, waterPlants = null!, inkLotus = null!, streams = null!;
    MeshRenderer boats = null!, boatPaint = null!, boatLanterns = null!;
    readonly MeshRenderer[] shopGoodsParts = new MeshRenderer[3], shutterParts = new MeshRenderer[3];

    readonly Dictionary<(Texture, Texture?), MeshRenderer> texFilters = [], plantFilters = [];
    (int World, int Ground) streamsFor = (-1, -1);

    /// <summary>The content hash last swapped into each part, and the meshes that are still held in main memory.</summary>
    static readonly Dictionary<MeshRenderer, UInt128> swapped = [];
    static readonly List<Mesh> fresh = [];

    /// <summary>A mesh for a part of the island, the hash of its content where that is known, and whether it belongs to the recent ones.</summary>
    readonly record struct Made(MeshRenderer Part, Mesh? Mesh, UInt128? Hash, bool Recent = false, (Built, int) Chunk = default);

    /// <summary>
    /// Meshes of edited chunks, the latest last. Their copies stay in main memory, since the next stroke mostly falls near
    /// the last ones and leaves most of a chunk as it is.
    /// </summary>
    readonly List<Mesh> recent = [];

    /// <summary>So many vertices stay in memory: those of about eight busy chunks, or 20 MB.</summary>
    const int MostRecent = 500_000;

    void MakeParts()
    {
        var wl = kind.ShowsSmallThings;
        for (var i = 0; i < kitMaterials.Length; i++)
            if (kitMaterials[i] is { } own && Kit.Wooden((KitPart)i) && own.Has("_VertexTint")) own.Set("_VertexTint", 1);
        for (var n = 0; n < parts.Length; n++)
        {
            var (name, _, of, shadows, reflected, _) = Fabric.All[n];
            parts[n] = Show(name, of(this), Thrown(shadows), Here(reflected));
            // Small things end where nobody could tell them apart
            if (!wl && name.Contains("Goods")) parts[n].Object.Layer = Small;
        }
        if (!wl && Scene.MainCamera is { } camera) camera.LayerDistance[Small] = SmallFar;
        leaves = Part("Foliage");
        for (var g = 0; g < 3; g++) (shopGoodsParts[g], shutterParts[g]) = (Part("Shop Goods " + g), Part("Shop Shutters " + g));

        var bark = woodMaterial;
        if (!wl && woodMaterial is not null)
        {
            bark = new Material(woodMaterial) { Name = "Bark" };
            bark.Set("_Bark", 1);
        }
        //                       name                    material                         shadows                       reflected
        wood         = Show("Tree Wood",            bark,                            ShadowCasting.On,             true);
        boats        = Show("Moored Boats",         timberMaterial ?? woodMaterial,  Thrown(Seen.Near),            true);
        boatPaint    = Show("Moored Boat Paint",    woodMaterial,                    Thrown(Seen.Near),            true);
        boatLanterns = Show("Moored Boat Lanterns", Res.Paint("Creature"),           ShadowCasting.Off,            true);
        waterPlants  = Show("Water Plants",         woodMaterial,                    Thrown(Seen.WithSmallThings), wl);
        inkLotus     = Show("Ink Lotus",            lotusMaterial ?? woodMaterial,   ShadowCasting.Off,            true);
        streams      = Show("Streams",              streamMaterial ?? woodMaterial,  ShadowCasting.Off,            true);

        KeepLeafTexture();
        shells = Show("Shell Trees", shellMaterial, ShadowCasting.On, true);
        var palette = new Vector4[24];
        for (var p = 0; p < Trees.ShellPalettes.Length; p++)
            for (var k = 0; k < 3; k++) palette[3 * p + k] = Trees.ShellPalettes[p][k];
        ShaderGlobals.Set("_ShellPalette", palette);

        bool Here(Seen where) => where == Seen.Always || where != Seen.Never && wl;
        ShadowCasting Thrown(Seen where) => Here(where) ? ShadowCasting.On : where == Seen.Near ? ShadowCasting.Near : ShadowCasting.Off;
        MeshRenderer Part(string name) => Array.Find(parts, p => p.Object.Name == name)!;
    }

    /// <summary>Leaves always have their texture, also after it was lost with another scene.</summary>
    void KeepLeafTexture()
    {
        if (Bare(foliageMaterial)) foliageMaterial!.MainTexture = LeafTexture.Make(814);
        if (Bare(shellMaterial)) shellMaterial!.MainTexture = foliageMaterial?.MainTexture ?? LeafTexture.Make(814);

        static bool Bare(Material? m) => m is not null && (!m.MainTexture.Alive() || m.MainTexture == Texture.White);
    }

    /// <summary>A new part of the island, without a mesh yet.</summary>
    MeshRenderer Show(string name, Material? m, ShadowCasting shadows, bool reflected)
    {
        var o = new SceneObject(name, Object);
        if (!reflected) o.Layer = NotReflected;
        var part = o.Add<MeshRenderer>();
        part.Material = m;
        part.Shadows = shadows;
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

    /// <summary>Gives birds and walkers their surfaces, and then back the main memory that these were read from.</summary>
    IEnumerator LetGoOfCopies()
    {
        if (App.IsPlaying)
        {
            // First, for somebody asks for it in the next frame
            Surface.Take();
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
        return texFilters[(texture, normal)] = Show("Kit " + texture.Name, BuildLab.TexMat(texture, normal), ShadowCasting.On, true);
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
        streams.Mesh = Streams.Build(World, Terrain, streams.Mesh, Spray);
    }

    static void ClearMesh(MeshRenderer part)
    {
        MeshesShown++;
        part.Mesh?.Destroy();
        part.Mesh = null;
        swapped.Remove(part);
    }
}
