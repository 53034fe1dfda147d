namespace Reedhaven;

/// <summary>Pieces whose copies are all equal are built once, in the size that their entry names. Every copy shows the same meshes.</summary>
public sealed class LabMoulds(BuildLab lab)
{
    /// <summary>A finished piece, and what it notes beside its meshes.</summary>
    sealed record Mould(SceneObject Model, HouseParts Notes);

    readonly Dictionary<string, Mould> moulds = [];

    /// <summary>Puts a copy of a piece under an object, with its living animals, turning drums, smoke and bells.</summary>
    public SceneObject Cast(BuildCatalog.Entry e, SceneObject under)
    {
        var mould = Ready(e);
        var copy = mould.Model.Clone(under);
        Animate(copy, mould.Notes);
        return copy;
    }

    /// <summary>Builds a piece before its first copy is wanted: a palace takes longer than a frame.</summary>
    public void Prepare(BuildCatalog.Entry e) => Ready(e);

    Mould Ready(BuildCatalog.Entry e)
    {
        if (!moulds.TryGetValue(e.id, out var mould)) moulds[e.id] = mould = Make(e);
        return mould;
    }

    /// <summary>Takes a copy away with all that moved on it.</summary>
    public void Remove(SceneObject copy)
    {
        Animate(copy, null);
        copy.Destroy();
    }

    Mould Make(BuildCatalog.Entry e)
    {
        var P = LabMeshes.NewParts(lab.island);
        P.collectHerd = lab.Object.Get<HighlandFauna>() is not null;
        Houses.LabPiece(P, e, 1, 0);
        var model = SceneObject.Template(e.id);
        LabMeshes.Fill(lab.island, model, P);
        P.ReleaseGeometry(keepLeaves: false);
        return new Mould(model, P);
    }

    void Animate(SceneObject copy, HouseParts? notes)
    {
        lab.Object.Get<HighlandFauna>()?.SyncYard(copy, notes?.herd);
        if (lab.Object.Get<SnowlandMotion>() is not { } motion) return;
        motion.ReplaceVents(copy, notes?.incense ?? []);
        motion.ReplaceBells(copy, notes?.yakBells ?? []);
        motion.ForgetDrums(copy);
        if (notes is not null) motion.AddDrums(copy, notes);
    }

    public void Close()
    {
        foreach (var mould in moulds.Values) LabMeshes.Destroy(mould.Model);
        moulds.Clear();
    }
}
