namespace Reedhaven;

/// <summary>One mesh of a festival on an object of its own, which comes and goes.</summary>
sealed class SetPiece(SceneObject under, string name, Material? material, ShadowCasting shadows = ShadowCasting.On)
{
    MeshRenderer? view;

    public SceneObject Object => View.Object;
    public bool Shown => view is { Object.Active: true };

    public MeshRenderer View => view ??= new SceneObject(name, under) { Active = false }.Add<MeshRenderer>(r => (r.Material, r.Shadows) = (material, shadows));

    /// <summary>Takes the shape of what was built; nothing is shown of an empty builder.</summary>
    /// <param name="cloth">The paint's number of a pattern of cloth, which it reads where others have their texture; 0 for none.</param>
    public void Show(GeoBuilder shape, int cloth = 0)
    {
        shape.uv.Span.Fill(new Vector2(cloth, 0));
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
