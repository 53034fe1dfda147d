namespace Reedhaven;

// Free pieces of the wasteland: the sand is darker at their feet, and those at rest are drawn together
public sealed partial class LabPieces
{
    /// <summary>The pieces that are drawn together, among the sets of the ruined town.</summary>
    const string RestingSet = "hand-built";

    /// <summary>Seconds for which nothing may have changed.</summary>
    const float Rest = 0.8f;

    int feetOf, restingOf, joinedOf;
    double restingSince;
    SceneObject? feet, joined;
    readonly List<MeshRenderer> hidden = [], found = [];
    readonly GeoBuilder shade = new("Free feet");

    /// <summary>How many pieces are drawn together now.</summary>
    public int Joined { get; private set; }

    static bool OnGround(BuildLab.LabProp p) => p is { Alive: true, free: true, y: < 0.05f, go: not null };

    /// <summary>Lays a soft shadow under everything that stands on the ground.</summary>
    void ShadeFeet()
    {
        var now = 17;
        foreach (var p in built)
            if (OnGround(p)) now = HashCode.Combine(now, p.id, p.go!.LocalPosition, p.yaw, p.scale);
        if (now == feetOf) return;
        feetOf = now;

        if (feet is null)
        {
            if (Res.NewMaterial("WastelandGlow", "Wasteland/Glow") is not { } dark) return;
            dark.Set("_Mode", 0);
            dark.Set("_Color", new Color(0.05f, 0.035f, 0.022f, 0.75f));
            dark.Queue = 2460;
            feet = new SceneObject("Free feet", Lab.Object);
            feet.Add<MeshRenderer>(r => (r.Material, r.Shadows) = (dark, ShadowCasting.Off));
        }
        foreach (var p in built)
            if (OnGround(p)) ShadeFoot(p);
        var shown = feet.Get<MeshRenderer>()!;
        shown.Mesh?.Destroy();
        shown.Mesh = shade.Empty ? null : shade.ToMesh("Free feet");
        shade.Clear();
    }

    /// <summary>As long and as deep as the piece, and a little more, over whatever ground there is.</summary>
    void ShadeFoot(BuildLab.LabProp p)
    {
        const int Steps = 4;
        var size = FreeSize(p);
        var half = 0.68f * new Vector2(size.X, size.Z) + new Vector2(0.03f);
        var first = shade.Count;
        for (var j = 0; j <= Steps; j++)
            for (var i = 0; i <= Steps; i++)
            {
                var uv = new Vector2(i, j) / Steps;
                var at = p.c + LabHouses.Turned((2 * uv - Vector2.One) * half, p.yaw);
                shade.Corner(new Vector3(at.X, Lab.GroundAt(at) + 0.004f, at.Y), Vector3.UnitY, Colours.White, uv);
            }
        shade.Net(first, Steps + 1, Vector3.UnitY);
    }

    /// <summary>Joins what has not changed for a while into a few meshes, and parts it again as soon as anything does.</summary>
    void JoinResting()
    {
        var now = 17;
        foreach (var p in built)
            if (p is { Alive: true, free: true, copy: not null })
                now = HashCode.Combine(now, p.key, p.go!.LocalPosition, p.go.LocalRotation, p.scale, p == sel, group.Contains(p));
        if (now != restingOf)
        {
            (restingOf, restingSince) = (now, Clock.UnscaledTime);
            if (now != joinedOf) Separate();
            return;
        }
        // The town joins its own pieces in the same way, over several frames.
        if (now == joinedOf || Lab.hand.Busy || Clock.UnscaledTime - restingSince < Rest || !Lab.island.UpToDate) return;
        joinedOf = now;

        var pieces = new List<WastelandBatch.Piece>();
        foreach (var p in built)
        {
            if (!MayJoin(p) || Catalogue?.Find(p.id) is not { } e || HasRoof(e) || !WastelandBatch.Mergeable(e)) continue;
            pieces.Add(new(e, p.copy!.Position, p.copy.Rotation, e.scale * p.scale, dusty: false, same: true));
            found.Clear();
            p.copy.GetAll(found);
            hidden.AddRange(found);
        }
        foreach (var r in hidden) r.ForcedOff = true;
        Joined = pieces.Count;
        joined ??= new SceneObject("Free merged", Lab.Object);
        joined.Active = true;
        WastelandBatch.Set(joined, RestingSet, pieces);
    }

    /// <summary>What the player works on stays by itself, and so does what he has painted or let rust.</summary>
    bool MayJoin(BuildLab.LabProp p) =>
        p is { Alive: true, free: true, copy: not null, paint.A: <= 0 } && p != sel && !InGroup(p) && Array.TrueForAll(p.look, float.IsNaN);

    /// <summary>Lets every piece be drawn by itself again. The joined meshes are kept, for most of them will be right the next time.</summary>
    public void Separate()
    {
        foreach (var r in hidden)
            if (r.Alive()) r.ForcedOff = false;
        hidden.Clear();
        (joinedOf, Joined) = (0, 0);
        if (joined.Alive()) joined.Active = false;
    }
}
