namespace Reedhaven;

/// <summary>The free pieces on one plot of ground. While nothing about them changes they are drawn together, as a few joined meshes.</summary>
sealed class RestingPieces(SceneObject lab, Vector3 centre)
{
    /// <summary>Side of a plot. The smaller it is, the less has to be joined again after a change.</summary>
    public const int Size = 2;

    /// <summary>Seconds for which nothing may have changed.</summary>
    const float Rest = 0.8f;

    readonly List<BuildLab.LabProp> here = [];
    readonly List<MeshRenderer> hidden = [];
    readonly List<SceneObject> joined = [];
    int now, before, joinedAs;
    double since;

    /// <summary>How many pieces are drawn together.</summary>
    public int Joined { get; private set; }

    /// <summary>Names all that may be joined, anew in each frame.</summary>
    public void Add(BuildLab.LabProp p)
    {
        here.Add(p);
        now = HashCode.Combine(now, p.key, p.go!.LocalPosition, p.go.LocalRotation, p.scale);
    }

    /// <summary>Draws them one by one as soon as anything has changed, and together after a rest; true when they were joined just now.</summary>
    public bool Follow(BuildCatalog catalog, bool mayJoin)
    {
        var joins = false;
        if (now != before)
        {
            (before, since) = (now, Clock.UnscaledTime);
            if (now != joinedAs) Separate();
        }
        else if (joins = mayJoin && now != joinedAs && Clock.UnscaledTime - since >= Rest) Join(catalog);
        here.Clear();
        now = 0;
        return joins;
    }

    void Join(BuildCatalog catalog)
    {
        joinedAs = now;
        var pieces = new List<WastelandBatch.Piece>();
        foreach (var p in here)
        {
            if (catalog.Find(p.id) is not { } e || LabPieces.HasRoof(e) || !WastelandBatch.Mergeable(e)) continue;
            pieces.Add(new(e, p.copy!.Position, p.copy.Rotation, e.scale * p.scale, dusty: false, same: true));
            p.copy.GetAll(hidden);
        }
        foreach (var r in hidden) r.ForcedOff = true;
        WastelandBatch.Join(lab, centre, pieces, joined);
        Joined = pieces.Count;
    }

    public void Separate()
    {
        foreach (var r in hidden)
            if (r.Alive()) r.ForcedOff = false;
        hidden.Clear();
        WastelandBatch.Clear(joined);
        (joinedAs, Joined) = (0, 0);
    }
}
