using Reedhaven.Workshop;

namespace Reedhaven.Desktop;

/// <summary>Builds the scene of a world: its light, its camera and the island with all that it is made of.</summary>
public static class IslandScene
{
    public static Island Build(WorldTheme theme = WorldTheme.WaterTown)
    {
        new SceneObject("Sun").Add<Light>();
        new SceneObject("Look").Add<Volume>(v => v.SharedProfile = new PictureProfile { Bloom = new Bloom(), Colours = new ColourAdjustments() });
        var eye = new SceneObject("Camera");
        eye.Add<Camera>();
        eye.Add<IslandCamera>();

        var land = new SceneObject("Island");
        land.Add<Weather>(w => (w.rainMaterial, w.snowMaterial) = (Of("Precip"), Of("Precip", ("_Flake", 1))));
        var clock = land.Add<DayNight>();
        var island = land.Add<Island>(i =>
        {
            i.wasteland = theme == WorldTheme.Wasteland;
            i.snowland = theme == WorldTheme.Snowland;
            Furnish(i);
        });
        GrassField.Share = Graphics.InSoftware ? 0.35f : 1;
        land.Add<GrassField>(g => g.material = Of("Grass"));
        land.Add<FlowerField>(f => f.material = Of("Flowers"));
        land.Add<SkyDome>(s => s.material = Of("Sky"));
        land.Add<PlanarReflection>();
        land.Add<KitchenSmoke>(s => s.dayNight = clock);
        land.Add<StreamSpray>(s => s.material = Of("Precip", ("_Flake", 1)));
        if (theme == WorldTheme.WaterTown) land.Add<Townsfolk>(t => (t.island, t.dayNight, t.material) = (island, clock, Of("Creature")));
        var brush = land.Add<Brush>(b => (b.island, b.outlineMaterial) = (island, Of("Outline")));

        var panels = new SceneObject("Interface");
        panels.Add<Document>();
        panels.Add<Toolbar>(t => (t.brush, t.dayNight) = (brush, clock));
        return island;
    }

    static void Furnish(Island i)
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

        var kit = Res.Load<Material>("Materials/Kit");
        i.goodsMaterial = kit;
        i.kitMeshes = Workbench.Meshes<KitPart>("Kit");
        i.kitMaterials = [.. i.kitMeshes.Select(_ => kit is null ? null : new Material(kit))];
        i.goodsMeshes = Workbench.Meshes<Good>("Goods");
        i.decalMaterials = [.. Enum.GetNames<DecalSet>().Where(n => n != "Count").Select(n => Res.Load<Material>("Materials/Decals/" + n))];
        i.rockMeshes = Workbench.Meshes("Rocks");
        i.shellTrees = Workbench.Meshes("Trees");
    }

    static Material Of(string name, params (string Name, float Value)[] properties)
    {
        var m = new Material(Shader.Find("Reedhaven/" + name)!);
        foreach (var (property, value) in properties) m.Set(property, value);
        return m;
    }
}
