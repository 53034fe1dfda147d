/*
 * Keeps each house's scene objects in step with its spec, and gives marks, walk walls and roof
 * data to other systems. Animate compares a hash of the whole layout and, when it differs, renews
 * Links and what each house knows of its surroundings before the base class animates. Show then
 * runs Refresh, whose steps each hash what their mesh depends on and rebuild it only when that
 * hash changes. The order matters: openings are found first because the body's key holds them, and
 * the body's key in turn goes into that of ivy and decorations.
 */
namespace Reedhaven;

// Objects, meshes and growth
public sealed partial class LabHouses
{
    /// <summary>Bridges between raised houses.</summary>
    public List<BuildLab.Link> Links { get; private set; } = [];

    /// <summary>Changes when any house moves, or the ground or the town around them.</summary>
    BuildLab.KeyHash layout;

    public override void Animate(float now)
    {
        if (Layout() is var places && places != layout)
        {
            layout = places;
            Links = LabDoors.Links(Lab);
            foreach (var h in Standing) LookAround(h);
        }
        // Links and surroundings must be new by now, since the keys made while showing a house
        // read them.
        base.Animate(now);
    }

    BuildLab.KeyHash Layout()
    {
        var key = BuildLab.KeyBuilder.Start();
        key.Add(Lab.island.Terrain.Version);
        key.Add(Lab.island.PlacedRevision);
        foreach (var h in built)
        {
            // A house that is no longer alive drops out of the key, so its removal counts as a
            // change even while it is still in the list.
            if (!h.Alive) continue;
            key.Add(h.c, 1000);
            key.Add(h.yaw, 10);
            key.Add(new Vector2(h.spec.Lf, h.spec.Wf), 1000);
            key.Add(h.spec.elev, 100);
            key.Add(h.spec.poly);
            key.Add(h.spec.kind);
        }
        return key.Build();
    }

    /// <summary>Notes the ground under a house and the houses beside it.</summary>
    void LookAround(BuildLab.LabHouse h)
    {
        var s = h.spec;
        var foot = HouseY(h);
        // Corners run round the house from (-1, 1) to (-1, -1). Each value is the foot's height
        // less the terrain's: a foot at 0 over a bed at -0.6 gives 0.6. The height of the stilts
        // is not in it.
        s.drop = new Vector4(Drop(-1, 1), Drop(1, 1), Drop(1, -1), Drop(-1, -1));
        (s.joinLeft, s.joinRight) = (LabDoors.Touches(Lab, h, -1), LabDoors.Touches(Lab, h, 1));
        s.others = [];
        foreach (var o in built)
        {
            var (t, away) = (o.spec, o.c - h.c);
            // Half of length plus width is at least half a rectangle's diagonal, so rectangles
            // farther apart than both sums cannot touch. Two houses of 2 by 1 are compared up to a
            // distance of 3.
            if (o == h || !o.Alive || t.Pavilion || away.Length() > (s.Wf + s.Lf + t.Lf + t.Wf) * 0.5f) continue;
            var half = t.Polygon ? new Vector2(t.Apothem) : new Vector2(t.Lf, t.Wf) / 2;
            // Stored as this house sees it: the offset turned into its frame, the yaw relative to
            // its own. The box is 0.05 smaller on every side, so it ends short of a wall that both
            // houses share.
            s.others.Add((Turned(away, -h.yaw), o.yaw - h.yaw, half - new Vector2(0.05f)));
        }

        // Over water, posts stand on its bed
        float Drop(int x, int z)
        {
            var p = Corner(h, x, z);
            return foot - Lab.island.Terrain.HeightAt(p.X, p.Y);
        }
    }

    /// <summary>
    /// Takes x and z from -1 to 1 across the house, where 0 is the middle. With a length of 2 and a
    /// width of 1, (1, -1) gives (1, -0.5) before turning. A polygon measures Lf both ways.
    /// </summary>
    static Vector2 Corner(BuildLab.LabHouse h, float x, float z) =>
        h.c + Turned(new Vector2(x * h.spec.Lf, z * (h.spec.Polygon ? h.spec.Lf : h.spec.Wf)) / 2, h.yaw);

    /// <summary>The highest ground under a house, on which it stands.</summary>
    public float HouseY(BuildLab.LabHouse h)
    {
        // Starting from 0 keeps a house over deep ground from sinking below that level. Nine
        // points are sampled: corners, middles of the edges and the centre.
        var top = 0f;
        for (var z = -1; z <= 1; z++)
            for (var x = -1; x <= 1; x++) top = MathF.Max(top, Lab.GroundAt(Corner(h, x, z)));
        return top;
    }

    /// <summary>The middle of the floor.</summary>
    Vector3 Foot(BuildLab.LabHouse h) => new(h.c.X, HouseY(h) + h.spec.elev, h.c.Y);

    /// <summary>
    /// Leads from the house's own coordinates, with the origin at the middle of the floor, to those
    /// of the lab. It must agree with the position and rotation set in Show, because walkway meshes
    /// are built through its inverse.
    /// </summary>
    public Matrix4x4 Frame(BuildLab.LabHouse h) => Matrix4x4.TRS(Foot(h), Rotation.Euler(0, h.yaw, 0), Vector3.One);

    protected override void Show(BuildLab.LabHouse h, float now)
    {
        // Has to come first: it creates the objects that the lines below use without a null check.
        Refresh(h, now);
        (h.go!.LocalPosition, h.go.LocalRotation) = (Foot(h), Rotation.Euler(0, h.yaw, 0));

        var risen = LabGrowth.Risen(h.born, now);
        LabGrowth.Raise(h.body!, risen);
        LabGrowth.Raise(h.ivy!, risen);
        h.roof!.Active = h.spec.roof && risen >= 1;
        // A negative roofBorn means that there is no fall to play, so the roof just stands there.
        if (!h.roof.Active || h.roofBorn < 0) return;

        // The roof waits until the walls are up.
        var fallen = now - MathF.Max(h.roofBorn, h.born + LabGrowth.Rising);
        // A loaded roof has the same birth as its house and so starts falling once the walls have
        // risen; one added later counts from roofBorn.
        if (fallen is > 0 and < FallingTiles.Seconds) BuildSfx.Play("tiles", h.spec.Lf * h.spec.Wf, 0.7f, 0.3f);
        FallingTiles.Pose(ref h.falling, h.roof, fallen);
    }

    protected override void Sound(BuildLab.LabHouse h) => BuildSfx.Play("wall", h.spec.Lf * h.spec.Wf, 1, 0.06f);

    /// <summary>Builds what the design has changed, and no more.</summary>
    void Refresh(BuildLab.LabHouse h, float now)
    {
        if (h.go is null)
        {
            h.go = new SceneObject("Lab House " + h.spec.seed, Lab.Object);
            (h.body, h.roof, h.stilts, h.ivy) = (new("Body", h.go), new("Roof", h.go), new("Stilts", h.go), new("Ivy", h.go));
        }
        // Finding doors can change s.doors, which BuildBody hashes next. Done later, the body
        // would be built with the old ones.
        FindOpenings(h, now);
        var style = StyleOf(h.spec);
        var body = BuildBody(h, style);
        BuildRoof(h, style.Build());
        HangOnWalls(h, body, now);
        BuildStilts(h, style.Build());
    }

    /// <summary>Looks for doors again where a path, a bridge or the house itself has moved.</summary>
    void FindOpenings(BuildLab.LabHouse h, float now)
    {
        var (s, key) = (h.spec, BuildLab.KeyBuilder.Start());
        key.Add(h.c, 1000);
        key.Add(h.yaw, 10);
        key.Add(new Vector2(s.Lf, s.Wf), 1000);
        key.Add(s.elev, 100);
        key.Add(s.poly);
        key.Add(s.kind);
        key.Add(Lab.paths.VersionAround(h.c, LabDoors.Reach(s)));
        key.Add(Lab.island.World.StructureVersion);
        // A bridge that arrives here matters as much as one that sets out, hence both.
        AddLinks(ref key, h, both: true);
        if (key.Build() is var place && place == h.placeKey) return;
        h.placeKey = place;
        // Counted before the search, so that only a gain in doors is heard. A door that merely
        // moves is silent, and so is a house in its first second.
        var doors = s.doors.Count;
        LabDoors.Find(Lab, h);
        if (s.doors.Count > doors && now - h.born > 1) BuildSfx.Play("door", 1, 1, 0.06f);
    }

    /// <summary>What all parts of a house share.</summary>
    static BuildLab.KeyBuilder StyleOf(LabHouseSpec s)
    {
        var key = BuildLab.KeyBuilder.Start();
        key.Add(new Vector2(s.Lf, s.Wf), 1000);
        foreach (var choice in (ReadOnlySpan<int>)[s.seed, s.poly, s.kind, s.walls, s.ends, s.tiles, s.recipe, s.upper, s.band, s.trade, s.ridgeStyle, s.sweep, s.dormers])
            key.Add(choice);
        foreach (var yes in (ReadOnlySpan<bool>)[s.lanterns, s.joinLeft, s.joinRight]) key.Add(yes);
        foreach (var tint in (ReadOnlySpan<Color>)[s.wallTint, s.woodTint, s.roofTint]) key.Add(tint);
        // Neighbours are part of the style, so a house is rebuilt when one beside it moves, though
        // its own design is unchanged.
        foreach (var (offset, yaw, half) in s.others)
        {
            key.Add(offset, 100);
            key.Add(yaw, 1);
            key.Add(half, 100);
        }
        return key;
    }

    /// <summary>Floors, walls and openings. What hangs on the walls depends on their key.</summary>
    BuildLab.KeyHash BuildBody(BuildLab.LabHouse h, BuildLab.KeyBuilder key)
    {
        var s = h.spec;
        key.Add(s.H, 1000);
        // Only whether the house is raised counts. Going from 0.3 to 0.5 moves the body with its
        // parent and rebuilds the posts, but does not by itself rebuild the walls.
        key.Add(s.elev > 0.01f);
        key.Add(s.Gabled);
        AddDrop(ref key, s);
        // Until it has a roof one looks down on its boards, and lanterns hang from it
        key.Add(s.roof);
        if (s is { lanterns: true, roof: true }) key.Add(s.rise, 1000);
        foreach (var (side, floor, t) in s.windows)
        {
            key.Add(side);
            key.Add(floor);
            key.Add(t, 1000);
        }
        foreach (var (side, t, w) in s.doors)
        {
            key.Add(side);
            key.Add(t, 100);
            key.Add(w, 100);
        }
        foreach (var x in s.passages) key.Add(x, 100);
        var body = key.Build();
        if (body != h.bodyKey)
        {
            h.bodyKey = body;
            LabMeshes.Build(Lab.island, h.body!, s, Houses.LabBody);
        }
        // Returned even if nothing was built, because HangOnWalls mixes it into its own key.
        return body;
    }

    void BuildRoof(BuildLab.LabHouse h, BuildLab.KeyHash style)
    {
        var (s, key) = (h.spec, BuildLab.KeyBuilder.Start());
        key.Add(s.roof);
        // Without a roof the key holds nothing else, so changes to the design cost no rebuild
        // here.
        if (s.roof)
        {
            key.Add(style);
            key.Add(s.H, 1000);
            key.Add(s.rise, 1000);
            key.Add(s.ridge, 100);
        }
        if (key.Build() is var roof && roof == h.roofKey) return;
        (h.roofKey, h.falling) = (roof, null);
        // Also runs when the roof has been taken off; the callback then adds nothing, which leaves
        // no roof in the new mesh.
        LabMeshes.Build(Lab.island, h.roof!, s, static (P, s) => { if (s.roof) Houses.LabRoof(P, s); }, keepRead: true);
    }

    /// <summary>Ivy and decorations.</summary>
    void HangOnWalls(BuildLab.LabHouse h, BuildLab.KeyHash body, float now)
    {
        var (s, key) = (h.spec, BuildLab.KeyBuilder.Start());
        key.Add(body);
        key.Add(s.roof);
        key.Add(s.rise, 1000);
        foreach (var ivy in s.ivy)
        {
            key.Add(ivy.side);
            key.Add(ivy.t, 1000);
            key.Add(ivy.seed);
        }
        foreach (var decor in s.decor)
        {
            key.Add(decor.kind);
            key.Add(decor.side);
            key.Add(decor.t, 1000);
        }
        // Growth depends on time, which the key leaves out, so an unchanged key does not stop the
        // rebuilding until the last build has reported that nothing grows.
        if (key.Build() is var hung && hung == h.ivyKey && !h.ivyGrowing) return;
        h.ivyKey = hung;
        LabMeshes.Build(Lab.island, h.ivy!, (h, now), static (P, of) =>
        {
            var plants = Houses.LabIvyParts(P, of.h.spec, of.now, P.kit[KitPart.MoonGate] is not null);
            // The call stands left of the || on purpose: on the right it would be skipped while
            // plants grow, and the decorations would be missing.
            of.h.ivyGrowing = Houses.LabDecorParts(P, of.h.spec, of.now) || plants;
        });
    }

    /// <summary>The posts, and the bridges that set out from this house.</summary>
    void BuildStilts(BuildLab.LabHouse h, BuildLab.KeyHash style)
    {
        var (s, key) = (h.spec, BuildLab.KeyBuilder.Start());
        key.Add(style);
        key.Add(s.elev, 1000);
        AddDrop(ref key, s);
        foreach (var (side, t) in s.stairs)
        {
            key.Add(side);
            key.Add(t, 100);
        }
        // Only bridges that start here, or both houses would build the same one.
        AddLinks(ref key, h, both: false);
        if (key.Build() is var stilts && stilts == h.stiltKey) return;
        h.stiltKey = stilts;
        LabMeshes.Build(Lab.island, h.stilts!, h, Stilts);
    }

    void Stilts(HouseParts P, BuildLab.LabHouse h)
    {
        Houses.LabStilts(P, h.spec);
        if (!Links.Exists(l => l.first == h)) return;
        // Bridge ends are given in the lab's coordinates, but the mesh hangs under the house and
        // needs them in the house's own.
        var inverse = Frame(h).Inverse();
        foreach (var link in Links)
            if (link.first == h)
                Houses.LabWalkway(P, h.spec, inverse.Point(link.from), inverse.Point(link.to), Under(link.from), Under(link.to));

        // The terrain's height below a bridge end, measured from this house's floor: a floor at
        // 0.8 over ground at 0.1 gives -0.7.
        float Under(Vector3 p) => inverse.Point(p with { Y = Lab.island.Terrain.HeightAt(p.X, p.Z) }).Y;
    }

    /// <summary>
    /// Body and stilts hash these depths instead of the terrain's version, so digging elsewhere
    /// rebuilds neither.
    /// </summary>
    static void AddDrop(ref BuildLab.KeyBuilder key, LabHouseSpec s)
    {
        key.Add(new Vector2(s.drop.X, s.drop.Y), 200);
        key.Add(new Vector2(s.drop.Z, s.drop.W), 200);
    }

    void AddLinks(ref BuildLab.KeyBuilder key, BuildLab.LabHouse h, bool both)
    {
        foreach (var link in Links)
        {
            if (link.first != h && !(both && link.second == h)) continue;
            key.Add(link.from, 1000);
            key.Add(link.to, 1000);
        }
    }

    public override void Mark(LabMask mask)
    {
        foreach (var h in Standing)
        {
            var half = new Vector2(h.spec.Lf, h.spec.Wf) / 2;
            // A wide, weaker mark and then a narrow, full one: a house of 2 by 1 is marked to 1.42
            // by 0.92 from its centre, then to 1.02 by 0.52.
            mask.Mark(h.c, h.yaw, half + new Vector2(0.42f), 170);
            mask.Mark(h.c, h.yaw, half + new Vector2(0.02f), 255);
        }
    }

    public override bool Growing => base.Growing || built.Exists(static h => h.ivyGrowing);

    /// <summary>Whoever walks passes where doors face each other, and under houses on high posts.</summary>
    public override void AddWalkWalls(Action<Matrix4x4, Vector3> add)
    {
        foreach (var h in Standing)
        {
            var s = h.spec;
            if (s.Pavilion || s.elev > 0.3f) continue;
            var (from, end, depth) = (-s.HalfDepth(2), s.HalfDepth(2), 2 * s.HalfDepth(0));
            // Cuts the house into boxes between its passages. They must be in order, as from only
            // moves forward, and the added infinity closes the last box at end. With no passages a
            // single box covers the whole length.
            foreach (var x in s.passages.Order().Append(float.PositiveInfinity))
            {
                var to = MathF.Min(x - LabHouseSpec.PassageW / 2, end);
                var at = h.c + Turned(new Vector2((from + to) / 2, 0), h.yaw);
                // Where passages overlap or reach the end wall, nothing is left between them and
                // no box is added.
                if (to > from) add(Matrix4x4.TRS(new Vector3(at.X, 0, at.Y), Rotation.Euler(0, h.yaw, 0), Vector3.One), new Vector3(to - from, s.H, depth));
                from = x + LabHouseSpec.PassageW / 2;
            }
        }
    }

    public override void AddLifeKey(ref BuildLab.KeyBuilder key)
    {
        foreach (var h in built)
        {
            if (!h.Alive) continue;
            key.Add(h.c, 1000);
            key.Add(h.yaw, 100);
            key.Add(h.roofKey);
            // This key contains the body's, so it also stands for walls, windows and doors.
            key.Add(h.ivyKey);
        }
    }

    public override void AddLife(LabLife life)
    {
        base.AddLife(life);
        foreach (var h in Standing)
        {
            if (!h.spec.roof || h.roof is null) continue;
            life.AddRoof(h.roof);
            if (h.spec.Polygon) continue;
            // The ridge is a share of the length, but at least 0.04, so a pointed roof still gets
            // a short line: a length of 2 with no ridge gives half = 0.04.
            var (frame, top, half) = (Frame(h), h.spec.H + h.spec.rise, h.spec.Lf * MathF.Max(h.spec.ridge, 0.04f) / 2);
            life.ridges.Add((frame.Point(new Vector3(-half, top, 0)), frame.Point(new Vector3(half, top, 0))));
        }
    }
}
