/*
 * Puts together the objects of a playable world, from sun and camera to land and toolbar, and
 * returns its island. Build works from top to bottom because later components are handed earlier
 * ones: the clock goes to birds, sound and toolbar, the island to sound and brush, the brush to
 * the toolbar. Furnish is separate so that the lab can equip its island in the same way.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Desktop;

/// <summary>Builds the scene of a world: its light, its camera and the island with all that it is made of.</summary>
public static class IslandScene
{
    public static Island Build(WorldTheme theme = WorldTheme.WaterTown) => Build(WorldKind.Of(theme));

    public static Island Build(WorldKind kind)
    {
        // Static, so the kind holds for the whole program until another scene is built.
        Island.Kind = kind;
        new SceneObject("Sun").Add<Light>();
        new SceneObject("Look").Add<Volume>(v => v.SharedProfile = new PictureProfile { Bloom = new Bloom(), Colours = new ColourAdjustments() });
        var eye = new SceneObject("Camera");
        eye.Add<Camera>();
        eye.Add<IslandCamera>(c => (c.target, c.distance, c.polar, c.azimuth) = kind.FirstView);

        var land = new SceneObject("Island");
        // Rain and snow are painted from the same name; only _Flake = 1 sets the snow apart.
        land.Add<Weather>(w => (w.rainMaterial, w.snowMaterial) = (Of("Precip"), Of("Precip", ("_Flake", 1))));
        var clock = land.Add<DayNight>();
        // Before the island, for they look at its roofs while it is created.
        if (kind.HasRoofBirds) land.Add<Birds>(b => (b.dayNight, b.material) = (clock, Of("Creature")));
        var island = land.Add<Island>(Furnish);
        // Also static, and set before the field is added: 0.35 when graphics run in software,
        // otherwise 1.
        GrassField.Share = Graphics.InSoftware ? 0.35f : 1;
        land.Add<GrassField>(g => g.material = Of("Grass"));
        land.Add<SkyDome>(s => s.material = Of("Sky"));
        land.Add<PlanarReflection>();
        land.Add<WetStreets>();
        land.Add<AmbientAudio>(a => (a.island, a.dayNight) = (island, clock));
        land.Add<Music>();
        // What lives only in some worlds is added by the world itself.
        kind.Populate(island, clock);
        var brush = land.Add<Brush>(b => (b.island, b.outlineMaterial) = (island, Of("Outline")));

        var panels = new SceneObject("Interface");
        panels.Add<Document>();
        panels.Add<Toolbar>(t => (t.brush, t.dayNight) = (brush, clock));
        return island;
    }

    /// <summary>Gives an island all its materials and ready-made pieces.</summary>
    public static void Furnish(Island i)
    {
        i.groundMaterial = Of("Ground");
        i.waterMaterial = Of("Water");
        i.woodMaterial = Of("Wood");
        i.foliageMaterial = Of("Foliage");
        i.stoneMaterial = Of("Stone");
        i.plasterMaterial = Of("Plaster");
        i.roofMaterial = Of("Roof");
        i.roofFieldMaterial = Of("RoofField");
        i.timberMaterial = Of("Timber");
        i.pavingMaterial = Of("Paving");
        i.glowMaterial = Of("WindowGlow");
        i.streamMaterial = Of("Stream");
        i.shellMaterial = Of("ShellTree");
        i.lotusMaterial = Res.Load<Material>("Materials/Lotus");

        var kit = Res.Load<Material>("Materials/Kit");
        i.goodsMaterial = kit;
        i.kitMeshes = Workbench.Meshes<KitPart>("Kit");
        // Each mesh gets its own copy of the material, so the lantern's glow below does not spread
        // to other parts or to the goods, which keep the shared one. Without a kit material the
        // entries are null.
        i.kitMaterials = [.. i.kitMeshes.Select(_ => kit is null ? null : new Material(kit))];
        // Indexed by the enum's value, so the meshes must come in the order of KitPart.
        i.kitMaterials[(int)KitPart.Lantern]?.Set("_Emissive", 0.6f);
        i.goodsMeshes = Workbench.Meshes<Good>("Goods");
        // The member names of DecalSet are also the file names; Count only marks the end and has
        // no material.
        i.decalMaterials = [.. Enum.GetNames<DecalSet>().Where(n => n != "Count").Select(n => Res.Load<Material>("Materials/Decals/" + n))];
        i.wallKitMeshes = Workbench.Meshes("Walls");
        i.rockMeshes = Workbench.Meshes("Rocks");
        // Garden pieces follow the timber ones: after 5 timber meshes, the first garden mesh has
        // index 5.
        i.asiaMeshes = [.. Workbench.Meshes("Timber"), .. Workbench.Meshes("Garden")];
        i.shellTrees = Workbench.Meshes("Trees");
    }

    static Material Of(string name, params ReadOnlySpan<(string Name, float Value)> properties) => Res.Paint(name, properties);
}
