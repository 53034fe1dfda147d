namespace Reedhaven;

// Free pieces of the wasteland: the sand is darker at their feet, and those at rest are drawn together
public sealed partial class LabPieces
{
    int feetOf;
    SceneObject? feet;
    readonly List<MeshRenderer> found = [];
    readonly Dictionary<(int X, int Z), RestingPieces> plots = [];
    readonly GeoBuilder shade = new("Free feet");

    /// <summary>How many pieces are drawn together now.</summary>
    public int Joined => plots.Values.Sum(static plot => plot.Joined);

    bool OnGround(BuildLab.LabProp p) => p is { Alive: true, free: true, go: not null } && p.go.LocalPosition.Y - Lab.GroundAt(p.c) < 0.05f;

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
        var size = FreeSize(p);
        var half = 0.68f * new Vector2(size.X, size.Z) + new Vector2(0.03f);
        // As fine as the ground
        var steps = Math.Clamp((int)(2 * Grid.Sub * MathF.Max(half.X, half.Y)) + 1, 1, 12);
        var first = shade.Count;
        for (var j = 0; j <= steps; j++)
            for (var i = 0; i <= steps; i++)
            {
                var uv = new Vector2(i, j) / steps;
                var at = p.c + LabHouses.Turned((2 * uv - Vector2.One) * half, p.yaw);
                shade.Corner(new Vector3(at.X, Lab.GroundAt(at) + 0.004f, at.Y), Vector3.UnitY, Colours.White, uv);
            }
        shade.Net(first, steps + 1, Vector3.UnitY);
    }

    /// <summary>Joins what has not changed for a while, one plot in a frame, and parts it again as soon as anything does.</summary>
    void FollowResting()
    {
        foreach (var p in built)
        {
            if (!MayJoin(p)) continue;
            var at = (X: Maths.Floor(p.c.X / RestingPieces.Size), Z: Maths.Floor(p.c.Y / RestingPieces.Size));
            if (!plots.TryGetValue(at, out var plot))
                plots[at] = plot = new(Lab.Object, new Vector3((at.X + 0.5f) * RestingPieces.Size, Grid.LandH, (at.Z + 0.5f) * RestingPieces.Size));
            plot.Add(p);
        }
        var mayJoin = !Lab.hand.Busy;
        foreach (var plot in plots.Values) mayJoin &= !plot.Follow(Catalogue!, mayJoin);
    }

    /// <summary>What the player works on stays by itself, and so does what he has painted or let rust, and a wall that the lost have felled.</summary>
    bool MayJoin(BuildLab.LabProp p) =>
        p is { Alive: true, free: true, copy: not null, paint.A: <= 0, go.Active: true } && p != sel && !InGroup(p) && Array.TrueForAll(p.look, float.IsNaN);

    /// <summary>Lets every piece be drawn by itself again.</summary>
    public void Separate()
    {
        foreach (var plot in plots.Values) plot.Separate();
    }
}
