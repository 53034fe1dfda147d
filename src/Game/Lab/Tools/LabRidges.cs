using System.Runtime.InteropServices;

namespace Reedhaven;

/// <summary>
/// Hills that follow a drawn line. Each remembers how far it has raised every point of the ground, so that it can be moved
/// and taken away again; heights and text change in one step of the world's history.
/// </summary>
public sealed partial class LabRidges(BuildLab lab) : LabTopic(lab)
{
    /// <summary>More than anybody draws, and points of one line.</summary>
    const int Most = 400, MostPoints = 1000;

    /// <summary>Smaller changes are none.</summary>
    const float Least = 0.0005f;

    public readonly List<BuildLab.LabRidge> ridges = [];

    /// <summary>The chosen one.</summary>
    public BuildLab.LabRidge? sel;

    /// <summary>The open stroke of the world is ours.</summary>
    bool terrainStroke;

    public override BuildLab.LabThing? Chosen => Lab.mode == BuildLab.Mode.Terrain ? sel : null;

    public override void Unpick() => sel = null;

    static float Reach(BuildLab.LabRidge r) => MathF.Max(0.1f, MathF.Max(r.width, r.height * 1.1f));

    static float DistanceTo(BuildLab.LabRidge r, Vector2 p)
    {
        var least = Vector2.Distance(r.pts[0], p);
        for (var n = 1; n < r.pts.Count; n++) least = MathF.Min(least, LabWallSpec.Distance(p, r.pts[n - 1], r.pts[n]));
        return least;
    }

    /// <summary>How high a ridge wants the ground to be above the land, at a distance from its line.</summary>
    static float Shape(BuildLab.LabRidge r, float far) => r.height * 0.5f * (1 + MathF.Cos(MathF.PI * far / Reach(r)));

    /// <summary>The nearest ridge that is closer to a point than the reach.</summary>
    public BuildLab.LabRidge? PickRidge(Vector2 p, float reach)
    {
        BuildLab.LabRidge? found = null;
        foreach (var r in ridges)
            if (DistanceTo(r, p) is var far && far < reach) (found, reach) = (r, far);
        return found;
    }

    /// <summary>Takes back what a ridge has raised, and raises the ground to its shape of now.</summary>
    public void Reapply(BuildLab.LabRidge r, bool remove = false)
    {
        var w = Lab.island.World;
        if (!w.Stroking)
        {
            w.BeginStroke();
            terrainStroke = true;
        }
        // The map grows towards it as it does towards a brush.
        if (!remove)
            foreach (var p in r.pts) w.GrowToward(p.X, p.Y, Reach(r) + 0.1f);

        // What was dug away in the meantime stays away, and nothing sinks below the ground that was there before.
        var heights = new Dictionary<int, float>();
        foreach (var (v, (add, was)) in r.applied) heights[v] = MathF.Min(w.height[v], MathF.Max(w.height[v] - add, was));
        var next = new Dictionary<int, (float Add, float Was)>();
        if (!remove)
            foreach (var (v, far) in VerticesUnder(r))
            {
                var (p, s) = (Place(v % Grid.V, v / Grid.V), Shape(r, far));
                if (s <= 0.001f) continue;
                var border = MathF.Min(MathF.Min(p.X, p.Y) + 48, 48 - MathF.Max(p.X, p.Y));
                s *= Maths.Clamp01((border - 2.5f) / 1.5f);
                if (Lab.Main) s *= Kept(p);
                var ground = heights.GetValueOrDefault(v, w.height[v]);
                var add = s + Grid.LandH - ground;
                if (s <= 0 || add <= Least) continue;
                next[v] = (add, Before(v, ground));
                heights[v] = ground + add;
            }
        r.applied = next;

        var delta = new Dictionary<int, float>();
        foreach (var (v, h) in heights)
            if (MathF.Abs(h - w.height[v]) >= Least) delta[v] = h - w.height[v];
        w.AddHeights(delta);
        Lab.history.Changed();
    }

    /// <summary>The height of a point before any ridge raised it.</summary>
    float Before(int v, float ground)
    {
        foreach (var r in ridges)
            if (r.applied.TryGetValue(v, out var there)) return MathF.Min(there.Was, ground);
        return ground;
    }

    static Vector2 Place(int x, int z) => new Vector2(x, z) / Grid.Sub - new Vector2(48);

    /// <summary>The vertices that a ridge reaches, and how far they are from its line. Each stretch looks only around itself.</summary>
    static Dictionary<int, float> VerticesUnder(BuildLab.LabRidge r)
    {
        var (found, reach) = (new Dictionary<int, float>(), Reach(r));
        for (var n = 0; n < r.pts.Count; n++)
        {
            var (a, b) = (r.pts[Math.Max(0, n - 1)], r.pts[n]);
            var (low, high) = ((Vector2.Min(a, b) - new Vector2(reach - 48)) * Grid.Sub, (Vector2.Max(a, b) + new Vector2(reach + 48)) * Grid.Sub);
            for (var z = Math.Max(0, Maths.Ceil(low.Y)); z <= Math.Min(Grid.V - 1, Maths.Floor(high.Y)); z++)
                for (var x = Math.Max(0, Maths.Ceil(low.X)); x <= Math.Min(Grid.V - 1, Maths.Floor(high.X)); x++)
                {
                    if (LabWallSpec.Distance(Place(x, z), a, b) is var far && far >= reach) continue;
                    ref var least = ref CollectionsMarshal.GetValueRefOrAddDefault(found, z * Grid.V + x, out var known);
                    least = known ? MathF.Min(least, far) : far;
                }
        }
        return found;
    }

    /// <summary>How much of a ridge may stand at a point: nothing on painted houses and paths, all of it from half a cell beside them on.</summary>
    float Kept(Vector2 p)
    {
        var (w, least) = (Lab.island.World, 1f);
        for (var j = Grid.Cell(p.Y) - 1; j <= Grid.Cell(p.Y) + 1; j++)
            for (var i = Grid.Cell(p.X) - 1; i <= Grid.Cell(p.X) + 1; i++)
            {
                if (!w.Inside(i, j) || w.F(i, j) is not (Feature.House or Feature.Path or Feature.Pavilion)) continue;
                var beyond = Vector2.Max(Vector2.Abs(p - new Vector2(Grid.CellX(i), Grid.CellZ(j))) - new Vector2(0.5f), Vector2.Zero);
                least = MathF.Min(least, Maths.Clamp01(2 * beyond.Length()));
            }
        return Noise.Smooth(least);
    }

    public void RemoveRidge(BuildLab.LabRidge r)
    {
        Reapply(r, remove: true);
        ridges.Remove(r);
        if (sel == r) sel = null;
        BuildSfx.Play("unbuild", 1, 1, 0.06f);
    }

    /// <summary>Closes the world's stroke that a ridge has opened. What it changed in the text goes with it.</summary>
    public void EndTerrainStroke()
    {
        if (!terrainStroke) return;
        terrainStroke = false;
        Lab.island.World.EndStroke();
    }

    // The stored form

    public override void Save(BuildLab.SaveAll all)
    {
        foreach (var r in ridges)
            all.ridges.Add(new BuildLab.SaveRidge
            {
                xs = [.. r.pts.Select(static p => p.X)], zs = [.. r.pts.Select(static p => p.Y)], height = r.height, width = r.width,
                at = [.. r.applied.Keys], add = [.. r.applied.Values.Select(static a => a.Add)], was = [.. r.applied.Values.Select(static a => a.Was)],
            });
    }

    public override void Load(BuildLab.SaveAll all, float born)
    {
        var chosen = sel is null ? -1 : ridges.IndexOf(sel);
        ridges.Clear();
        foreach (var s in all.ridges.Take(Most))
        {
            var r = new BuildLab.LabRidge { height = s.height, width = s.width };
            r.pts.AddRange(s.xs.Zip(s.zs, static (x, z) => new Vector2(x, z)).Take(MostPoints));
            if (r.pts.Count == 0) continue;
            foreach (var (n, (v, add)) in s.at.Zip(s.add).Index())
                if ((uint)v < Grid.V * Grid.V) r.applied[v] = (add, n < s.was.Length ? s.was[n] : Grid.LandH);
            ridges.Add(r);
        }
        sel = ridges.ElementAtOrDefault(chosen);
    }
}
