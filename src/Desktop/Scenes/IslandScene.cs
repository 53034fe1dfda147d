using Reedhaven.Workshop;

namespace Reedhaven.Desktop;

/// <summary>Builds the scene of a world: its light, its camera and the island with all that it is made of.</summary>
public static class IslandScene
{
    public static Island Build(WorldTheme theme = WorldTheme.WaterTown) => Build(WorldKind.Of(theme));

    public static Island Build(WorldKind kind)
    {
        new SceneObject("Sun").Add<Light>();
        new SceneObject("Look").Add<Volume>(v => v.SharedProfile = new PictureProfile { Bloom = new Bloom(), Colours = new ColourAdjustments() });
        var eye = new SceneObject("Camera");
        eye.Add<Camera>();
        eye.Add<IslandCamera>();

        var land = new SceneObject("Island");
        var clock = land.Add<DayNight>();
        var island = land.Add<Island>(i =>
        {
            i.kind = kind;
            Furnish(i);
        });
        GrassField.Share = Graphics.InSoftware ? 0.35f : 1;
        land.Add<GrassField>(g => g.material = Res.Paint("Grass"));
        land.Add<SkyDome>(s => s.material = Res.Paint("Sky"));
        land.Add<PlanarReflection>(r => r.water = island.waterMaterial);
        // What not every world has is added by the world itself.
        kind.Populate(land);
        var brush = land.Add<Brush>(b => (b.island, b.outlineMaterial) = (island, Res.Paint("Outline")));

        var panels = new SceneObject("Interface");
        panels.Add<Document>();
        panels.Add<Toolbar>(t => (t.brush, t.dayNight) = (brush, clock));
        return island;
    }

    static void Furnish(Island i)
    {
        i.groundMaterial = Res.Paint("Ground");
        i.waterMaterial = Res.Paint("Water");
        i.woodMaterial = Res.Paint("Wood");
        i.foliageMaterial = Res.Paint("Foliage");
        i.stoneMaterial = Res.Paint("Stone");
        i.plasterMaterial = Res.Paint("Plaster");
        i.roofMaterial = Res.Paint("Roof");
        i.roofFieldMaterial = Res.Paint("RoofField");
        i.timberMaterial = Res.Paint("Timber");
        i.pavingMaterial = Res.Paint("Paving");
        i.glowMaterial = Res.Paint("WindowGlow");
        i.streamMaterial = Res.Paint("Stream");
        i.shellMaterial = Res.Paint("ShellTree");

        var kit = Res.Load<Material>("Materials/Kit");
        i.goodsMaterial = kit;
        i.kitMeshes = Workbench.Meshes<KitPart>("Kit");
        i.kitMaterials = [.. i.kitMeshes.Select(_ => kit is null ? null : new Material(kit))];
        i.goodsMeshes = Workbench.Meshes<Good>("Goods");
        i.decalMaterials = [.. Enum.GetNames<DecalSet>().Where(n => n != "Count").Select(n => Res.Load<Material>("Materials/Decals/" + n))];
        i.rockMeshes = Workbench.Meshes("Rocks");
        i.shellTrees = Workbench.Meshes("Trees");
    }
}
