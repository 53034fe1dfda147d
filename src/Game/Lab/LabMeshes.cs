namespace Reedhaven;

/// <summary>Shows buckets of geometry with the island's materials.</summary>
public static class LabMeshes
{
    public static HouseParts NewParts(Island island) => new()
    {
        stone = new("stone"),
        leaves = new("leaves"),
        kit = new Kit(island.kitMeshes) { forceLit = true },
        goods = new Goods(island.goodsMeshes),
    };

    /// <summary>Builds a part anew. What it is made of is handed over, so that a frame that builds nothing costs no memory.</summary>
    public static void Build<T>(Island island, SceneObject part, T of, Action<HouseParts, T> build, bool keepRead = false)
    {
        var P = NewParts(island);
        build(P, of);
        Fill(island, part, P, keepRead);
    }

    /// <summary>Replaces all meshes under an object by those of a bucket.</summary>
    /// <param name="keepRead">Somebody will still read them, as birds do with roofs.</param>
    public static void Fill(Island island, SceneObject root, HouseParts P, bool keepRead = false)
    {
        Clear(root);
        if (P.kit.lamps.Count + P.chimneys.Count > 0 || root.Get<LabLife.BuiltPoints>() is not null)
        {
            var points = root.Get<LabLife.BuiltPoints>() ?? root.Add<LabLife.BuiltPoints>();
            (points.lamps, points.chimneys) = ([.. P.kit.lamps], [.. P.chimneys]);
        }
        foreach (var fabric in Fabric.All)
            if (fabric.In(P) is { Empty: false } made) Show(made, fabric.Of(island), fabric.Shadows != Seen.Never);
        foreach (var ((texture, normal), made) in P.textured)
            if (!made.Empty) Show(made, BuildLab.TexMat(texture, normal), true);

        void Show(GeoBuilder made, Material? material, bool shadows)
        {
            var part = new SceneObject("m", root).Add<MeshRenderer>();
            (part.Mesh, part.Material, part.Shadows) = (made.ToMesh("lab"), material, shadows ? ShadowCasting.On : ShadowCasting.Off);
            if (!keepRead && Island.Slices) part.Mesh.UploadAndFree();
        }
    }

    static void Clear(SceneObject root)
    {
        for (var n = root.Children.Count - 1; n >= 0; n--) Destroy(root.Children[n]);
    }

    /// <summary>Ends an object with all meshes below it, which belong to nobody else.</summary>
    public static void Destroy(SceneObject? o)
    {
        if (o is null || o.IsDestroyed) return;
        Clear(o);
        o.Get<MeshRenderer>()?.Mesh?.Destroy();
        o.Destroy();
    }
}
