namespace Reedhaven;

/// <summary>Pieces whose copies are all equal are built once, in the size that their entry names. Every copy shows the same meshes.</summary>
public sealed class LabMoulds(BuildLab lab)
{
    /// <summary>A finished piece, and what it notes beside its meshes.</summary>
    sealed record Mould(SceneObject Model, HouseParts Notes);

    readonly Dictionary<string, Mould> moulds = [];

    /// <summary>Pieces on their way.</summary>
    readonly Dictionary<string, Task<HouseParts>> begun = [];

    /// <summary>Begins to build a piece on another thread, so that placing it takes no time: a palace takes longer than a frame.</summary>
    public void Prepare(BuildCatalog.Entry e)
    {
        if (!e.alike || moulds.ContainsKey(e.id) || begun.ContainsKey(e.id)) return;
        var P = LabMeshes.NewParts(lab.island);
        P.collectHerd = lab.Object.Get<HighlandFauna>() is not null;
        begun[e.id] = Task.Run(() =>
        {
            Houses.LabPiece(P, e, 1, 0);
            return P;
        });
    }

    /// <summary>Puts a copy of a piece under an object, with its living animals, turning drums, smoke and bells.</summary>
    public SceneObject Cast(BuildCatalog.Entry e, SceneObject under)
    {
        if (!moulds.TryGetValue(e.id, out var mould)) moulds[e.id] = mould = Make(e);
        var copy = mould.Model.Clone(under);
        Animate(copy, mould.Notes);
        return copy;
    }

    /// <summary>Takes a copy away with all that moved on it.</summary>
    public void Remove(SceneObject copy)
    {
        Animate(copy, null);
        copy.Destroy();
    }

    Mould Make(BuildCatalog.Entry e)
    {
        Prepare(e);
        begun.Remove(e.id, out var task);
        var P = task!.GetAwaiter().GetResult();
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
