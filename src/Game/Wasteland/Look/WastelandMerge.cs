namespace Reedhaven;

/// <summary>
/// Lets every copy of a model that consists of many parts be drawn as a few meshes, which all copies share. Each vertex
/// still knows where it was in its own part, since that is what rust and boards go by.
/// </summary>
public static class WastelandMerge
{
    /// <summary>Fewer parts than this, or fewer draws saved, are not worth it.</summary>
    public const int FewestParts = 6;

    /// <summary>Says of each model why it was joined or not.</summary>
    public static bool Log { get; set; }

    static readonly Dictionary<string, List<(Mesh Mesh, Material Material)>?> made = [];
    static readonly Dictionary<Material, Material> marked = [];

    /// <summary>For a copy that has just been put in its place.</summary>
    public static void Apply(SceneObject go, BuildCatalog.Entry e)
    {
        if (e.prefab is not { } model) return;
        if (!made.TryGetValue(e.id, out var meshes)) made[e.id] = meshes = Make(model);
        if (meshes is null) return;

        var own = Active(go, []);
        var shadows = own.Count > 0 ? own[0].Shadows : ShadowCasting.On;
        foreach (var r in own) r.Enabled = false;
        foreach (var (mesh, material) in meshes)
        {
            var r = new SceneObject("Merged", go) { Layer = go.Layer }.Add<MeshRenderer>();
            (r.Mesh, r.Material, r.Shadows) = (mesh, material, shadows);
        }
    }

    /// <summary>The model as a few meshes, or null where its parts had better stay.</summary>
    public static List<(Mesh Mesh, Material Material)>? Make(SceneObject model)
    {
        var framed = new Dictionary<Mesh, Mesh>();
        var all = new List<Component>();
        model.GetAll(all);
        if (all.Exists(static c => c is SkinnedMeshRenderer or ParticleSystem or LodGroup)) return No("skinned, particles or LOD");
        var renderers = Active(model, []);
        if (renderers.Count < FewestParts) return No($"{renderers.Count} renderers");

        var groups = new List<(Material Material, VertexLayout Layout, List<MeshPart> Parts)>();
        var draws = 0;
        foreach (var r in renderers)
        {
            if (!r.Enabled || !r.Mesh.Alive()) continue;
            if (!r.Mesh.Readable) return No("unreadable " + r.Mesh.Name);
            if (r.Shadows != renderers[0].Shadows) return No("shadows differ");
            if (Array.Find(r.Materials, static m => m.Alive() && !m.Has("_MergedParts")) is { } other) return No("material without part frames " + other.Name);
            if (!framed.TryGetValue(r.Mesh, out var mesh)) framed[r.Mesh] = mesh = Framed(r.Mesh);
            for (var sub = 0; sub < Math.Min(mesh.SubMeshes.Count, r.Materials.Length); sub++)
            {
                if (r.Materials[sub] is not { IsDestroyed: false } material) continue;
                var group = groups.FindIndex(g => g.Material == material && g.Layout == mesh.Layout);
                if (group < 0)
                {
                    group = groups.Count;
                    groups.Add((material, mesh.Layout, []));
                }
                groups[group].Parts.Add(new MeshPart(mesh, sub, model.WorldToLocal * r.Object.LocalToWorld));
                draws++;
            }
        }
        if (draws - groups.Count < FewestParts) return No($"{draws} draws in {groups.Count} groups");
        var merged = groups.ConvertAll(g => (Mesh.Combine($"{model.Name} merged {g.Material.Name}", [.. g.Parts]), Marked(g.Material)));
        Finish($"{draws} draws -> {merged.Count}");
        return merged;

        List<(Mesh, Material)>? No(string why)
        {
            Finish(why);
            return null;
        }
        void Finish(string verdict)
        {
            foreach (var copy in framed.Values) copy.Destroy();
            if (Log) Engine.Log.Info($"[Merge] {model.Name}: {verdict}");
        }
    }

    /// <summary>A copy whose vertices know their place and direction in the part.</summary>
    static Mesh Framed(Mesh m)
    {
        var copy = m.Copy(m.Name);
        copy.Set<Vector4>(VertexAttribute.Uv4, m.Get<Vector4>(VertexAttribute.Position));
        if (m.Has(VertexAttribute.Normal)) copy.Set<Vector4>(VertexAttribute.Uv5, Array.ConvertAll(m.Get<Vector3>(VertexAttribute.Normal), static n => new Vector4(n, 0)));
        return copy;
    }

    static Material Marked(Material m)
    {
        if (marked.TryGetValue(m, out var known) && known.Alive()) return known;
        var copy = new Material(m) { Name = m.Name + " (merged)" };
        copy.Set("_MergedParts", 1);
        return marked[m] = copy;
    }

    /// <summary>The renderers that nothing between them and the top hides; a template itself is never shown.</summary>
    static List<MeshRenderer> Active(SceneObject at, List<MeshRenderer> into)
    {
        if (at.Get<MeshRenderer>() is { } r) into.Add(r);
        foreach (var child in at.Children)
            if (child.Active) Active(child, into);
        return into;
    }
}
