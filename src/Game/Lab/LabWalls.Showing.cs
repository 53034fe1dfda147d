/*
 * Turns wall specs into scene meshes, and derives from them the footprint, the walking barriers
 * and the roof ridges. Show and Fall set w.grown from the clock and call Refresh, which places the
 * wall and rebuilds gates, body and roof when the hash kept on the wall for that stage changes.
 * The body comes from Lengthen while the hand draws, from Begun while the wall grows, and from the
 * full builders in Houses once it stands. AddLifeKey reads the hashes of body and roof, so its
 * result follows what Refresh last built.
 */
namespace Reedhaven;

// Objects, meshes and growth
public sealed partial class LabWalls
{
    /// <summary>Seconds in which a wall runs along its line, and back.</summary>
    const float Running = 0.6f, Shrinking = 0.45f;

    /// <summary>A longer one stands and goes at once, for each step builds all of it again.</summary>
    const float LongestRun = 60;

    /// <summary>It follows the hand.</summary>
    bool IsDrawn(BuildLab.LabWall w) => drag == BuildLab.Drag.Wall && w == sel;

    protected override void Show(BuildLab.LabWall w, float now)
    {
        var drawn = IsDrawn(w);
        var part = drawn || w.spec.Length > LongestRun ? 1 : Maths.Clamp01((now - w.born) / Running);
        // Growth slows towards its end: 0.3 seconds after w.born part is 0.5 and grown is already
        // 0.75.
        w.grown = 1 - (1 - part) * (1 - part);
        Refresh(w, now);
        if (drawn) BuildSfx.Stroke(w.spec.Fence ? "fence" : "wall");
        if (!w.spec.closed || !w.spec.roof || w.grown < 1) return;

        var fallen = now - w.roofBorn;
        if (fallen is > 0 and < FallingTiles.Seconds) BuildSfx.Play("tiles", 1, 0.7f, 0.3f);
        // Refresh has run by now, so w.roof exists, and w.falling was set to null if the roof has
        // just been rebuilt. The fall is timed from roofBorn, not from born.
        FallingTiles.Pose(ref w.falling, w.roof!, fallen);
    }

    protected override void Sound(BuildLab.LabWall w)
    {
        // A wall in the hand is left out because Show plays its stroke sound.
        if (!IsDrawn(w)) BuildSfx.Play(w.spec.Fence ? "fence" : "wall", w.spec.Length * 0.4f, 1, 0.06f);
    }

    protected override bool Fall(BuildLab.LabWall w, float now)
    {
        var part = w.spec.Length > LongestRun ? 1 : Maths.Clamp01((now - w.dying) / Shrinking);
        // The wall sinks slowly at first and then faster: halfway, at 0.225 seconds, grown is
        // still 0.75. True goes back once part reaches 1, which a wall beyond LongestRun does on
        // its first call.
        w.grown = 1 - part * part;
        Refresh(w, now);
        return part >= 1;
    }

    /// <summary>Builds what the design has changed, and no more.</summary>
    void Refresh(BuildLab.LabWall w, float now)
    {
        if (w.go is null)
        {
            w.go = new SceneObject("Lab Wall " + w.spec.seed, Lab.Object);
            (w.body, w.roof) = (new("Body", w.go), new("Roof", w.go));
        }
        var s = w.spec;

        // Gates, and the ground below
        var key = BuildLab.KeyBuilder.Start();
        foreach (var p in s.pts) key.Add(p, 1000);
        // The builder is read here and then added to, so shape covers the points alone, while
        // place also covers paths and terrain.
        var shape = key.Build();
        key.Add(Lab.pathVersion);
        key.Add(Lab.island.Terrain.Version);
        if (key.Build() is var place && place != w.gateKey)
        {
            w.gateKey = place;
            var gates = s.gates.Count;
            s.gates = LabGates.Find(s, Lab.paths.Paved, Lab.island.kitMeshes.ElementAtOrDefault((int)KitPart.MoonGate) is not null);
            // The sound needs a gate more than before and a wall older than a second, so gates
            // found as a wall first appears stay silent.
            if (s.gates.Count > gates && now - w.born > 1) BuildSfx.Play("door", 1, 1, 0.06f);
            // This must come before the body's hash is taken, for it sets the groundKey that goes
            // into it, and the foot used just below.
            StandOn(w);
        }
        w.go.LocalPosition = new Vector3(0, w.foot, 0);

        // Growth is cut into 40 steps so that the mesh is rebuilt per step and not per frame. With
        // grown at 0.75 this gives 30.
        var steps = Maths.Round(40 * Maths.Clamp01(w.grown));
        key = BuildLab.KeyBuilder.Start();
        key.Add(shape);
        key.Add(w.groundKey);
        key.Add(s.height, 1000);
        key.Add(s.tint);
        key.Add(s.seed);
        key.Add(s.closed);
        key.Add(s.roof);
        // Holds what body and roof both depend on. Windows, gates and steps are added after this
        // point, so a change to them rebuilds the body and leaves a finished roof alone.
        var shared = key.Build();

        var drawn = IsDrawn(w);
        key.Add(steps);
        // Letting go of the wall changes this flag and with it the hash, so the body that Lengthen
        // made in parts is then built once more as a whole.
        key.Add(drawn);
        foreach (var bay in s.noWindow) key.Add(bay);
        foreach (var (at, width) in s.gates)
        {
            key.Add(at, 100);
            key.Add(width, 100);
        }
        if (key.Build() is var body && body != w.key)
        {
            w.key = body;
            if (drawn) Lengthen(w);
            else LabMeshes.Build(Lab.island, w.body!, (s, steps), static (P, w) =>
            {
                if (w.steps < 40) Begun(P, w.s, w.steps / 40f);
                else if (w.s.closed) Houses.FreeHouseParts(P, w.s);
                else Houses.LabWallParts(P, w.s);
            });
        }

        // While a wall grows or falls, steps is below 40 and the roof's hash holds nothing but
        // false. The roof is therefore emptied once, through the null spec, and not touched again
        // at each step.
        var covered = s.closed && s.roof && steps == 40;
        key = BuildLab.KeyBuilder.Start();
        key.Add(covered);
        if (covered)
        {
            key.Add(shared);
            key.Add(s.pitch, 100);
        }
        if (key.Build() is var roof && roof != w.roofKey)
        {
            (w.roofKey, w.falling) = (roof, null);
            LabMeshes.Build(Lab.island, w.roof!, covered ? s : null, static (P, s) => { if (s is not null) Houses.FreeRoofParts(P, s); }, keepRead: true);
        }
    }

    /// <summary>Builds the newest part of a wall that is being drawn; what lies further back stands already.</summary>
    void Lengthen(BuildLab.LabWall w)
    {
        // Points in each part but the last, which has up to twice as many
        const int Points = 32;
        var (s, body, last) = (w.spec, w.body!, w.spec.pts.Count - 1);
        var parts = Math.Max(1, last / Points);
        // A straight wall is drawn anew from its first point.
        while (body.Children.Count > parts) LabMeshes.Destroy(body.Children[^1]);
        // Work starts at the child that was last before, since its end may have moved. Those ahead
        // of it are not rebuilt, so points further back must stay where they are during a stroke.
        for (var n = Math.Max(0, body.Children.Count - 1); n < parts; n++)
        {
            if (n == body.Children.Count) _ = new SceneObject("Part", body);
            // With 101 points last is 100 and parts is 3, which gives 0 to 32, 32 to 64 and 64 to
            // 100. Neighbours share a point, so no gap opens between them.
            var to = n == parts - 1 ? last : (n + 1) * Points;
            LabMeshes.Build(Lab.island, body.Children[n], (s, n, to), static (P, part) => Houses.WallBetween(P, part.s, part.n * Points, part.to));
        }
    }

    /// <summary>The first part of a wall, as far as it has grown.</summary>
    static void Begun(HouseParts P, LabWallSpec whole, float part)
    {
        if (part <= 0.02f || whole.pts.Count < 2) return;
        var end = part * whole.Length;
        // The copy keeps the ground function, so the growing piece follows the same ground as the
        // finished wall.
        var s = new LabWallSpec { height = whole.height, tint = whole.tint, seed = whole.seed, ground = whole.ground };
        var run = 0f;
        s.pts.Add(whole.pts[0]);
        for (var i = 1; i < whole.pts.Count; i++)
        {
            var (a, b) = (whole.pts[i - 1], whole.pts[i]);
            var length = Vector2.Distance(a, b);
            // For segments of 2 and 3 with part 0.5, end is 2.5: the first is taken whole, the
            // second up to a sixth of its length, and the loop stops. The small minimum avoids a
            // division by zero where two points coincide.
            s.pts.Add(Vector2.Lerp(a, b, Maths.Clamp01((end - run) / MathF.Max(length, 0.00001f))));
            if ((run += length) >= end) break;
        }
        // A gate appears once the wall has grown past its far edge; one at 2 with a width of 0.8
        // needs end above 2.4.
        s.gates.AddRange(whole.gates.Where(g => g.s + g.width / 2 < end));
        if (s.Length > 0.02f) Houses.LabWallParts(P, s);
    }

    /// <summary>Finds the foot of a wall, and the ground along it as seen from there. A house stands on the highest ground below it.</summary>
    void StandOn(BuildLab.LabWall w)
    {
        var s = w.spec;
        if (s.pts.Count == 0) return;
        w.foot = Lab.GroundAt(s.pts[0]);
        var heights = new List<float>();
        for (var i = 1; i < s.pts.Count; i++)
        {
            var (a, b) = (s.pts[i - 1], s.pts[i]);
            // Samples lie at most 0.3 apart: a segment of length 1 gets 4 steps of 0.25. At least
            // one step is taken, so coinciding points still give a sample.
            var n = Math.Max(1, Maths.Ceil(Vector2.Distance(a, b) / 0.3f));
            for (var k = 1; k <= n; k++) heights.Add(Lab.GroundAt(Vector2.Lerp(a, b, k / (float)n)));
        }
        // Max throws on an empty list, so a closed line needs two points or more here.
        if (s.closed) w.foot = MathF.Max(w.foot, heights.Max());
        var (foot, key) = (w.foot, BuildLab.KeyBuilder.Start());
        // Heights are hashed relative to the foot. If all the ground under a wall rises evenly,
        // the object is moved and its mesh is kept.
        foreach (var y in heights) key.Add(y - foot, 200);
        w.groundKey = key.Build();
        // Captures the foot as a local value, so the heights it returns fit an object placed at
        // that foot until the next call of StandOn.
        s.ground = p => Lab.GroundAt(p) - foot;
    }

    public override void Mark(LabMask mask)
    {
        foreach (var w in Standing)
        {
            for (var i = 1; i < w.spec.pts.Count; i++)
            {
                var (a, b) = (w.spec.pts[i - 1], w.spec.pts[i]);
                // The sizes are half extents. The extra 0.04 lets neighbouring strips overlap at a
                // corner.
                mask.Mark((a + b) / 2, Heading(b - a), new Vector2(Vector2.Distance(a, b) / 2 + 0.04f, w.spec.Fence ? 0.02f : 0.06f), 255);
            }
            if (w.spec.closed) mask.Mark(Houses.Outline(w.spec), 255);
        }
    }

    /// <summary>Degrees about the vertical that turn +x into a way on the ground.</summary>
    static float Heading(Vector2 way) => MathF.Atan2(-way.Y, way.X) * Maths.Degrees;

    /// <summary>Whoever walks passes through the gates.</summary>
    public override void AddWalkWalls(Action<Matrix4x4, Vector3> add)
    {
        foreach (var w in Standing)
        {
            var start = 0f;
            for (var i = 1; i < w.spec.pts.Count; i++)
            {
                var length = Vector2.Distance(w.spec.pts[i - 1], w.spec.pts[i]);
                var from = start;
                foreach (var (s, width) in w.spec.gates.OrderBy(static g => g.s))
                {
                    // Gates are measured along the whole line, as start is, and must come in order
                    // because from only moves forward. On a segment from 0 to 5, a gate at 2 of
                    // width 0.8 leaves 0 to 1.6 and 2.4 to 5. Gates outside the segment give empty
                    // stretches, which Stretch drops, and one across a corner shortens both
                    // segments.
                    Stretch(w, from, MathF.Min(s - width / 2, start + length));
                    from = MathF.Max(from, s + width / 2);
                }
                Stretch(w, from, start + length);
                start += length;
            }
        }

        void Stretch(BuildLab.LabWall w, float from, float to)
        {
            if (to - from < 0.01f) return;
            // Both ends are read slightly inside the stretch, so that at a corner neither falls on
            // the neighbouring segment and turns the heading.
            var (a, b) = (w.spec.At(from + 0.001f).at, w.spec.At(to - 0.001f).at);
            var middle = (a + b) / 2;
            add(Matrix4x4.TRS(new Vector3(middle.X, 0, middle.Y), Rotation.Euler(0, Heading(b - a), 0), Vector3.One), new Vector3(to - from, w.spec.height, 0.075f));
        }
    }

    public override void AddLifeKey(ref BuildLab.KeyBuilder key)
    {
        foreach (var w in built)
        {
            if (!w.Alive) continue;
            // Both hashes are written by Refresh, so a rebuilt body or roof also changes this key.
            key.Add(w.key);
            key.Add(w.roofKey);
        }
    }

    public override void AddLife(LabLife life)
    {
        base.AddLife(life);
        foreach (var w in Standing)
        {
            if (!w.spec.closed || !w.spec.roof || w.roof is null) continue;
            life.AddRoof(w.roof);
            var ring = Houses.Outline(w.spec);
            var middle = Mean(ring);
            // The ridge is estimated from the corner furthest from the middle. With that corner 2
            // and 1.5 away, it runs from -0.7, -0.525 to 0.7, 0.525 about the middle, along the
            // diagonal.
            var far = ring.MaxBy(p => Vector2.DistanceSquared(p, middle)) - middle;
            var top = w.foot + w.spec.height + 0.3f;
            var (a, b) = (middle - 0.35f * far, middle + 0.35f * far);
            life.ridges.Add((new Vector3(a.X, top, a.Y), new Vector3(b.X, top, b.Y)));
        }
    }
}
