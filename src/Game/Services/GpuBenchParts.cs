/*
 * Gathers renderers, interface documents and picture settings from the open scene and turns them
 * into labelled pairs of actions, one that changes the picture and one that puts it back. The
 * constructor reads the present state into locals and the closures in Steps write those values
 * back, so build the object before anything has been switched. Nothing changes until an action is
 * called. Scene objects can vanish between gathering and use, so the helpers that touch them check
 * first that they are alive.
 */
namespace Reedhaven;

/// <summary>The parts of the open scene that the benchmark can take away, and how each is put back as it was.</summary>
sealed class GpuBenchParts
{
    /// <summary>
    /// The step with this label multiplies the render scale by 0.7071 on both sides, which leaves
    /// 0.7071 × 0.7071, about 0.5, of the pixels.
    /// </summary>
    public const string HalfThePixels = "一半像素";

    readonly List<MeshRenderer> water, trees, houses, ground, life = [], particles = [];
    readonly List<Document> documents = [];

    public GpuBenchParts()
    {
        var island = Scene.First<Island>();
        water = Parts(island, "Water", "WaterPlants", "InkLotus");
        trees = Parts(island, "Tree", "Foliage", "Plants");
        houses = Parts(island, "House", "Kit", "Shop", "Goods", "Chunk", "Embankments", "Paving");
        ground = Parts(island, "Ground", "Embankments");
        AddAll<SkinnedMeshRenderer>(life);
        AddAll<ParticleSystem>(particles);
        Scene.All(documents);

        Component? grass = Scene.First<GrassField>(), flowers = Scene.First<FlowerField>();
        var reflection = Scene.First<PlanarReflection>();
        var mask = reflection?.reflectLayers ?? 0;
        var camera = Scene.MainCamera;
        var (post, smooth) = (camera?.PostProcessing ?? false, camera?.AntiAliasing ?? false);
        var (scale, shadowSize, upscaling, msaa, shadows) = (Quality.RenderScale, Quality.ShadowMapSize, Quality.Upscaling, Quality.Msaa, Quality.Shadows);
        var (occlusion, bloom) = (Quality.AmbientOcclusion, Quality.Bloom);
        // Both saved lists run parallel to houses: entry i belongs to houses[i], so each house
        // gets back its own shadow mode and layer. The order of houses must not change afterwards.
        var houseShadows = houses.ConvertAll(static r => r.Shadows);
        var houseLayers = houses.ConvertAll(static r => r.Object.Layer);

        // Off is not always a removal: the last three steps exchange the upscaler or add MSAA and
        // FXAA. Embankments are in both houses and ground, so On of either shows them even while
        // the other is still off.
        Steps =
        [
            ("阴影只画不读", Global("_BenchNoShadowSample", 1), Global("_BenchNoShadowSample", 0)),
            ("草花不读阴影", Global("_BenchNoMeadowShadow", 1), Global("_BenchNoMeadowShadow", 0)),
            ("阴影贴图 1024", () => Quality.ShadowMapSize = 1024, () => Quality.ShadowMapSize = shadowSize),
            ("阴影", () => Quality.Shadows = false, () => Quality.Shadows = shadows),
            (HalfThePixels, () => Quality.RenderScale = scale * 0.7071f, () => Quality.RenderScale = scale),
            ("草花", () => Enable(false, grass, flowers), () => Enable(true, grass, flowers)),
            ("水面", () => Show(water, false), () => Show(water, true)),
            ("水中倒影", () => Enable(false, reflection), () => Enable(true, reflection)),
            ("水面接触泡沫", Global("_BenchNoContact", 1), Global("_BenchNoContact", 0)),
            ("树", () => Show(trees, false), () => Show(trees, true)),
            ("房子", () => Show(houses, false), () => Show(houses, true)),
            ("房子的阴影", () => EachHouse((r, _) => r.Shadows = ShadowCasting.Off), () => EachHouse((r, i) => r.Shadows = houseShadows[i])),
            ("倒影里的房子", () => Reflect(mask & ~(1u << Island.NotReflected), _ => Island.NotReflected), () => Reflect(mask, i => houseLayers[i])),
            ("地面", () => Show(ground, false), () => Show(ground, true)),
            ("村民动物", () => Show(life, false), () => Show(life, true)),
            ("天气粒子", () => Show(particles, false), () => Show(particles, true)),
            ("渲染特性", () => (Quality.AmbientOcclusion, Quality.Bloom) = (false, false), () => (Quality.AmbientOcclusion, Quality.Bloom) = (occlusion, bloom)),
            ("后处理", () => WithCamera(c => c.PostProcessing = false), () => WithCamera(c => c.PostProcessing = post)),
            ("界面", () => ShowInterface(false), () => ShowInterface(true)),
            ("FSR 超分换成线性", () => Quality.Upscaling = Upscaling.Linear, () => Quality.Upscaling = upscaling),
            ("开 MSAA 4x", () => Quality.Msaa = 4, () => Quality.Msaa = msaa),
            ("开 FXAA", () => WithCamera(c => c.AntiAliasing = true), () => WithCamera(c => c.AntiAliasing = smooth)),
        ];
        Summary = $"screen {App.ScreenWidth}x{App.ScreenHeight} scale {scale:0.00} features {(occlusion ? 1 : 0) + (bloom ? 1 : 0)} water {water.Count} trees {trees.Count} "
            + $"houses {houses.Count} skinned {life.Count} particles {particles.Count} thermal {FramePacer.ThermalName}";

        // Both halves are needed: the houses move to the layer NotReflected, and the mask loses
        // that layer's bit, so the reflection passes them over. If the bit were 3, a mask of
        // 0b1111 would become 0b0111.
        void Reflect(uint layers, Func<int, int> layer)
        {
            if (reflection.Alive()) reflection.reflectLayers = layers;
            EachHouse((r, i) => r.Object.Layer = layer(i));
        }

        void WithCamera(Action<Camera> change)
        {
            if (camera.Alive()) change(camera);
        }
    }

    /// <summary>What it is called, how it is taken away and how it comes back.</summary>
    public (string Label, Action Off, Action On)[] Steps { get; }
    public string Summary { get; }

    static Action Global(string name, float value) => () => ShaderGlobals.Set(name, value);

    void EachHouse(Action<MeshRenderer, int> change)
    {
        // Dead houses are skipped without closing the gap, so i still fits the saved lists.
        for (var i = 0; i < houses.Count; i++)
            if (houses[i].Alive()) change(houses[i], i);
    }

    void ShowInterface(bool on)
    {
        foreach (var d in documents)
            if (d.Alive()) d.Root.Displayed = on;
    }

    static void Enable(bool on, params Component?[] components)
    {
        foreach (var c in components)
            if (c.Alive()) c.Enabled = on;
    }

    static void Show(List<MeshRenderer> renderers, bool on)
    {
        foreach (var r in renderers)
            if (r.Alive()) r.Enabled = on;
    }

    static void AddAll<T>(List<MeshRenderer> into) where T : MeshRenderer
    {
        // A list of a derived type cannot stand in for a list of MeshRenderer, so the finds go
        // into a list of their own and are then copied over as their base type.
        var found = new List<T>();
        Scene.All(found);
        into.AddRange(found);
    }

    /// <summary>The island's renderers whose names begin with one of these words.</summary>
    static List<MeshRenderer> Parts(Island? island, params string[] names)
    {
        // Only renderers that run now are taken, so Show with true does not reveal one that was
        // already off. Names match by case-sensitive prefix: "Tree" takes "Tree_2" but not
        // "OldTree". Children are searched even when their parent does not match. Without a living
        // island the list stays empty.
        var found = new List<MeshRenderer>();
        if (island.Alive()) Collect(island.Object);
        return found;

        void Collect(SceneObject o)
        {
            if (o.Get<MeshRenderer>() is { Running: true } r && Array.Exists(names, n => o.Name.StartsWith(n, StringComparison.Ordinal))) found.Add(r);
            foreach (var child in o.Children) Collect(child);
        }
    }
}
