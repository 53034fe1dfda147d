namespace Reedhaven;

// Objects, meshes and growth
public sealed partial class LabHouses
{
    public override void Animate(float now)
    {
        for (var n = built.Count - 1; n >= 0; n--)
        {
            var h = built[n];
            if (!h.Alive)
            {
                if (!LabGrowth.Sink(h.go, h.dying, now)) continue;
                LabMeshes.Destroy(h.go);
                built.RemoveAt(n);
                continue;
            }
            Refresh(h);
            (h.go!.LocalPosition, h.go.LocalRotation) = (Foot(h), Rotation.Euler(0, h.yaw, 0));
            var risen = LabGrowth.Risen(h.born, now);
            LabGrowth.Raise(h.body!, risen);
            h.roof!.Active = h.spec.roof && risen >= 1;
            if (h.born <= h.heard || now - h.born >= 0.4f) continue;
            h.heard = h.born;
            BuildSfx.Play("wall", h.spec.Lf * h.spec.Wf, 1, 0.06f);
        }
    }

    /// <summary>Builds what the design has changed, and no more.</summary>
    void Refresh(BuildLab.LabHouse h)
    {
        if (h.go is null)
        {
            h.go = new SceneObject("Lab House " + h.spec.seed, Lab.Object);
            (h.body, h.roof) = (new SceneObject("Body", h.go), new SceneObject("Roof", h.go));
        }

        var (s, key) = (h.spec, BuildLab.KeyBuilder.Start());
        key.Add(new Vector2(s.Lf, s.Wf), 1000);
        key.Add(s.H, 1000);
        foreach (var choice in (ReadOnlySpan<int>)[s.poly, s.kind, s.walls, s.ends, s.tiles, s.recipe, s.upper, s.band, s.trade, s.ridgeStyle, s.sweep, s.dormers])
            key.Add(choice);
        foreach (var yes in (ReadOnlySpan<bool>)[s.lanterns, s.joinLeft, s.joinRight]) key.Add(yes);
        foreach (var tint in (ReadOnlySpan<Color>)[s.wallTint, s.woodTint, s.roofTint]) key.Add(tint);
        var style = key.Build();

        key.Add(s.elev > 0.01f);
        key.Add(s.Gabled);
        foreach (var (side, floor, t) in s.windows)
        {
            key.Add(side);
            key.Add(floor);
            key.Add(t, 1000);
        }
        if (key.Build() is var body && body != h.bodyKey)
        {
            h.bodyKey = body;
            Build(h.body!, Houses.LabBody);
        }

        key = BuildLab.KeyBuilder.Start();
        key.Add(s.roof);
        if (s.roof)
        {
            key.Add(style);
            key.Add(s.rise, 1000);
            key.Add(s.ridge, 100);
        }
        if (key.Build() is var roof && roof != h.roofKey)
        {
            h.roofKey = roof;
            Build(h.roof!, s.roof ? Houses.LabRoof : static (_, _) => { }, keepRead: true);
        }

        void Build(SceneObject part, Action<HouseParts, LabHouseSpec> build, bool keepRead = false)
        {
            var P = LabMeshes.NewParts(Lab.island);
            build(P, s);
            LabMeshes.Fill(Lab.island, part, P, keepRead);
        }
    }

    public override void Mark(LabMask mask)
    {
        foreach (var h in Standing) mask.Mark(h.c, h.yaw, new Vector2(h.spec.Lf / 2 + 0.02f, h.spec.Wf / 2 + 0.02f), 255);
    }

    /// <summary>The middle of the floor.</summary>
    Vector3 Foot(BuildLab.LabHouse h) => new(h.c.X, Lab.GroundAt(h.c) + h.spec.elev, h.c.Y);

    Matrix4x4 Frame(BuildLab.LabHouse h) => Matrix4x4.TRS(Foot(h), Rotation.Euler(0, h.yaw, 0), Vector3.One);

    public override void AddLifeKey(ref BuildLab.KeyBuilder key)
    {
        foreach (var h in built)
        {
            if (!h.Alive || !h.spec.roof) continue;
            key.Add(h.c, 1000);
            key.Add(h.yaw, 100);
            key.Add(h.roofKey);
        }
    }

    public override void AddLife(List<MeshRenderer> roofs, List<(Vector3 from, Vector3 to)> ridges)
    {
        foreach (var h in Standing)
        {
            if (!h.spec.roof || h.roof is null) continue;
            foreach (var part in h.roof.Children)
                if (part.Get<MeshRenderer>() is { } roof) roofs.Add(roof);
            if (h.spec.poly > 0) continue;
            var (frame, top, half) = (Frame(h), h.spec.H + h.spec.rise, h.spec.Lf * MathF.Max(h.spec.ridge, 0.04f) / 2);
            ridges.Add((frame.Point(new Vector3(-half, top, 0)), frame.Point(new Vector3(half, top, 0))));
        }
    }
}
