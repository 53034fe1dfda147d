namespace Reedhaven;

/// <summary>
/// Where something throws shadows or is seen in the water: in every world, only in those that show small things, or nowhere.
/// Shadows can also be seen everywhere, but in the other worlds only close to the eye.
/// </summary>
public enum Seen { Never, WithSmallThings, Near, Always }

/// <summary>
/// What the town is made of: the name of the island's part, the builder that gathers it in each bucket, and the material.
/// Birds and walkers read some of its meshes before these leave the main memory.
/// </summary>
public sealed record Fabric(string Name, Func<HouseParts, GeoBuilder?> In, Func<Island, Material?> Of, Seen Shadows, Seen Reflected, bool Read = false)
{
    const Seen No = Seen.Never, Small = Seen.WithSmallThings, Near = Seen.Near, Yes = Seen.Always;

    public static readonly Fabric[] All =
    [
        //   name                 builder              material                                                     shadows reflected
        new("House Plaster",      p => p.plaster,      i => i.plasterMaterial ?? i.woodMaterial,                     Yes,   Yes),
        new("House Roofs",        p => p.roof,         i => i.roofMaterial ?? i.woodMaterial,                        Small, Yes, Read: true),
        new("House Timber",       p => p.timber,       i => i.timberMaterial ?? i.woodMaterial,                      Near,  Yes),
        new("House Paint",        p => p.paint,        i => i.woodMaterial,                                          Near,  Yes),
        new("House Roof Fields",  p => p.roofField,    i => i.roofFieldMaterial ?? i.roofMaterial ?? i.woodMaterial, Yes,   Yes, Read: true),
        new("House Eaves",        p => p.eaves,        _ => Res.Load<Material>("Materials/EaveTiles"),               No,    Yes),
        new("House Lattices",     p => p.lattice,      _ => Res.Load<Material>("Materials/Lattice"),                 No,    Yes),
        new("Paving",             p => p.paving,       i => i.pavingMaterial ?? i.stoneMaterial ?? i.woodMaterial,   Small, Small, Read: true),
        new("Embankments",        p => p.stone,        i => i.stoneMaterial ?? i.woodMaterial,                       Near,  Yes, Read: true),
        new("Ground Edges",       p => p.earth,        i => i.groundMaterial,                                        Small, Yes, Read: true),
        new("Foliage",            p => p.leaves,       i => i.foliageMaterial,                                       Yes,   Yes),
        new("Window Glow",        p => p.kit?.glow,    i => i.glowMaterial ?? i.woodMaterial,                        No,    Yes),
        .. Enumerable.Range(0, (int)KitPart.Count).Select(static n =>
        {
            var large = (KitPart)n is KitPart.MoonGate or >= KitPart.Well;
            var shadows = large ? Yes : (KitPart)n is KitPart.Window or KitPart.Door or KitPart.Lantern ? Small : Near;
            return new Fabric("Kit " + (KitPart)n, p => p.kit?.parts[n], i => i.kitMaterials.ElementAtOrDefault(n) ?? i.woodMaterial, shadows, large ? Yes : Small);
        }),
        new("Goods",              p => p.goods?.g,     i => i.goodsMaterial ?? i.woodMaterial,                       Near,  Small),
        .. Enumerable.Range(0, 3).Select(static n => new Fabric("Shop Goods " + n, p => p.shopGoods[n], i => i.goodsMaterial ?? i.woodMaterial, Near, Small)),
        .. Enumerable.Range(0, 3).Select(static n => new Fabric("Shop Shutters " + n, p => p.shutters[n], i => i.timberMaterial ?? i.woodMaterial, Near, Small)),
        .. Enumerable.Range(0, (int)DecalSet.Count).Select(static n => new Fabric("Decal " + (DecalSet)n, p => p.decals.sets[n], i => i.decalMaterials.ElementAtOrDefault(n), Small, Small)),
    ];
}
