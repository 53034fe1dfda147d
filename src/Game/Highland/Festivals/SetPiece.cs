namespace Reedhaven;

/// <summary>One mesh of a festival on an object of its own, which comes and goes.</summary>
sealed class SetPiece(SceneObject under, string name, Material? material, ShadowCasting shadows = ShadowCasting.On)
{
    MeshRenderer? view;

    public SceneObject Object => View.Object;
    public bool Shown => view is { Object.Active: true };

    public MeshRenderer View => view ??= new SceneObject(name, under) { Active = false }.Add<MeshRenderer>(r => (r.Material, r.Shadows) = (material, shadows));

    /// <summary>Takes the shape of what was built; nothing is shown of an empty builder.</summary>
    public void Show(GeoBuilder shape)
    {
        // The paint reads patterns of cloth where others have their texture.
        shape.uv.Span.Clear();
        View.Mesh?.Destroy();
        View.Mesh = shape.Empty ? null : shape.ToMesh(name);
        Object.Active = !shape.Empty;
    }

    public void Hide()
    {
        if (view is not null) view.Object.Active = false;
    }

    /// <summary>The object goes with the one it hangs below; its mesh would stay.</summary>
    public void Destroy() => view?.Mesh?.Destroy();
}
