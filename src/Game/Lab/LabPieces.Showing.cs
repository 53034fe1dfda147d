/*
 * Brings the scene objects of placed pieces in line with their records, and reports the pieces to
 * the ground mask and to a key of their state. Show first calls Refresh, which builds only what
 * has changed, and then sets place and turn on the outer object, so that most pieces can be
 * dragged without new meshes. Refresh takes one of three ways: a cloned model, a cast shared by
 * pieces that look alike, or meshes of the piece's own. Two marks on the piece tell whether work
 * is due: key for its look, stepsTo for its steps or terrace.
 */
namespace Reedhaven;

// Objects, meshes and growth
public sealed partial class LabPieces
{
    public override void Animate(float now)
    {
        FreeLens();
        // Pieces that died since the last call must not stay in the chosen group.
        group.RemoveWhere(static p => !p.Alive);
        base.Animate(now);
        if (!Lab.Main || !Island.Desert) return;
        ShadeFeet();
        FollowResting();
    }

    protected override void Show(BuildLab.LabProp p, float now)
    {
        // Comes first, for it creates the object and the body that the next lines rely on.
        Refresh(p);
        (p.go!.LocalPosition, p.go.LocalRotation) = (PropFoot(p), PropTurn(p));
        // Copies are not built to the piece's scale, so their object carries it. Meshes of a
        // piece's own have the scale built in and would be enlarged twice.
        if (p.copy is not null) p.go.LocalScale = new Vector3(p.scale);
        LabGrowth.Raise(p.body!, LabGrowth.Risen(p.born, now));
    }

    protected override bool Fall(BuildLab.LabProp p, float now)
    {
        var gone = base.Fall(p, now);
        // Multiplies the scale that the base call leaves behind, and so has to follow it.
        if (p.copy is not null) p.go!.LocalScale *= p.scale;
        return gone;
    }

    protected override void Clear(BuildLab.LabProp p)
    {
        // Its meshes belong to all copies.
        if (p.copy is not null) Lab.moulds.Remove(p.copy);
        base.Clear(p);
    }

    protected override void Sound(BuildLab.LabProp p)
    {
        if (Catalogue?.Find(p.id) is not { } e) return;
        // The order of the cases counts: a plant that glows still sounds like a plant, while a
        // glowing thing of any later group sounds like a lantern.
        var name = e.group switch
        {
            "花木" => "plant",
            _ when BuildCatalog.Glows(e) => "lantern",
            "桥" or "门墙" or "地面" => "stone",
            "房屋" or "院落" or "亭塔" => "wall",
            _ => "wood",
        };
        var size = PropSize(p);
        BuildSfx.Play(name, MathF.Max(size.X * size.Y, 0.05f), 1, 0.06f);
    }

    /// <summary>Builds a piece anew when anything about it has changed.</summary>
    void Refresh(BuildLab.LabProp p)
    {
        if (p.go is null)
        {
            p.go = new SceneObject("Lab Piece " + p.id, Lab.Object);
            p.body = new SceneObject("Body", p.go);
        }
        var entry = Catalogue?.Find(p.id);
        if (entry is { HasPrefab: true, prefab: { } model } ruin)
        {
            ShowModel(p, ruin, model);
            return;
        }
        if (entry is { alike: true } kind)
        {
            p.copy ??= Lab.moulds.Cast(kind, p.body!);
            if (IsCrossing(p)) BuildSteps(p, kind);
            return;
        }
        // Stands before the test of the key, because moving a piece can change the drop beneath it
        // while its key stays the same.
        if (HasTerrace(p) || IsPart(p)) BuildTerrace(p);
        var key = BuildLab.KeyBuilder.Start();
        key.Add(p.id);
        key.Add(p.scale, 1000);
        key.Add(p.wood);
        key.Add(p.Seed);
        key.Add(p.pier, 1000);
        key.Add(p.pierH, 1000);
        key.Add(p.paint);
        foreach (var knob in p.look) key.Add(knob, 10000);
        // An alpine plant near the ground is shaped to the soil under it, so its key also holds
        // the terrain's version, its place and its turn. Other keys leave these out.
        var planted = SnowlandExtras.IsAlpinePlant(p.id) && Lift(p) < 0.05f;
        if (planted)
        {
            key.Add(Lab.island.Terrain.Version);
            key.Add(p.c, 1000);
            key.Add(p.yaw, 100);
        }
        if (key.Build() is var now && now == p.key) return;
        p.key = now;

        var P = LabMeshes.NewParts(Lab.island);
        if (planted && entry is { } herb)
        {
            var size = herb.scale * p.scale;
            SnowlandExtras.BuildPlantedStudy(P, p.id, size, PlantingBed.Read(Lab.island.Terrain, p.id == "snow.study.poppy", PropFoot(p), p.yaw, size));
        }
        else if (entry is { } e)
        {
            // A wooden entry gets the stored wood as it is, which may be −1 where none was chosen;
            // for others Wood settles that case.
            Houses.LabPiece(P, e, p.scale, e.wooden ? p.wood : Wood(p));
            if (Houses.Hanoks.Contains(e)) Houses.PieceIvy(P, e, p.scale, p.Seed);
        }
        // Y of the pier is its width, not a height; SnapProp sets it to zero where no post is
        // needed.
        if (p.pier.Y > 0) Pier(P, p.pier, p.pierH);
        LabMeshes.Fill(Lab.island, p.body!, P);
    }

    /// <summary>Pieces of the ruined world are models with a look of their own.</summary>
    static void ShowModel(BuildLab.LabProp p, BuildCatalog.Entry e, SceneObject model)
    {
        // Scale is not part of this key, since Show puts it on the outer object.
        var key = BuildLab.KeyBuilder.Start();
        key.Add(p.id);
        key.Add(p.paint);
        foreach (var knob in p.look) key.Add(knob, 10000);
        if (key.Build() is var now && now == p.key) return;
        p.key = now;
        if (p.copy is null)
        {
            // The offset is scaled like the model, so that its centre meets the body's origin: at
            // scale 0.5 a centre at x = 2 lies at 1, and is moved by −1.
            p.copy = model.Clone(p.body);
            (p.copy.LocalScale, p.copy.LocalPosition) = (new Vector3(e.scale), -e.scale * e.centre);
        }
        PieceLook.Apply(p.copy, p.look, p.paint);
        if (HasRoof(e)) WastelandTown.RoofTone(p.copy, new Vector3(p.c.X, 0, p.c.Y), e);
    }

    /// <summary>Houses of the ruined world, whose roofs differ.</summary>
    internal static bool HasRoof(BuildCatalog.Entry e) => e.group is "建筑" or "棚屋" or "住宅" or "厂房" or "苏式建筑";

    /// <summary>The steps of a crossing reach down to its banks, wherever it is dragged.</summary>
    void BuildSteps(BuildLab.LabProp p, BuildCatalog.Entry e)
    {
        // Without a bank, as may happen in the middle of a drag, the steps are built for heights
        // of zero.
        var banks = Banks(p) ?? Vector2.Zero;
        if (banks == p.stepsTo) return;
        p.stepsTo = banks;
        p.steps ??= new SceneObject("Steps", p.body);
        LabMeshes.Build(Lab.island, p.steps, (e, banks), static (P, of) => SnowlandExtras.Landings(P, Matrix4x4.Scale(new Vector3(of.e.scale)), of.e.ends!, of.banks));
    }

    /// <summary>
    /// Builds the stonework between a level floor and the lowest ground under it, and again only
    /// when the drop or the scale changes.
    /// </summary>
    void BuildTerrace(BuildLab.LabProp p)
    {
        // Parts stand on the ground under their middle or on each other.
        var foot = PropFoot(p).Y;
        // Small hollows are filled by grass, and the ground moves in small steps while a hill grows.
        var drop = p.free || p.y > 0 ? 0 : 0.02f * Maths.Floor((foot - GroundUnder(p).X) / 0.02f);
        // A floor at 1.07 over ground at 1.00 drops 0.07, which is rounded down to 0.06. A drop of
        // 0.02 gets no stone, as it fails the test for 0.03 below.
        var to = new Vector2(drop, p.scale);
        if (to == p.stepsTo) return;
        p.stepsTo = to;
        // Hangs on the outer object and not on the body, which Show raises as the piece grows.
        p.steps ??= new SceneObject("Terrace", p.go);
        LabMeshes.Build(Lab.island, p.steps, (size: PropSize(p), drop, p.Seed), static (P, of) => { if (of.drop > 0.03f) Houses.LabTerrace(P, of.size, of.drop, of.Seed); });
    }

    /// <summary>The post that closes a slanting joint.</summary>
    static void Pier(HouseParts P, Vector3 at, float height)
    {
        // Each box is given by its middle and its size: the plaster reaches from 0 to the height,
        // and the cap lies on it, 0.02 thick and 0.01 wider on each side.
        var w = at.Y;
        P.stone.Box(Geo.Mat(at.X, 0.012f, at.Z, w + 0.012f, 0.024f, w + 0.012f), new Color(0.5f, 0.5f, 0.47f, 1));
        P.plaster.Box(Geo.Mat(at.X, height / 2, at.Z, w, height, w), new Color(0.86f, 0.85f, 0.81f, 1));
        P.roof.Box(Geo.Mat(at.X, height + 0.01f, at.Z, w + 0.02f, 0.02f, w + 0.02f), new Color(0.16f, 0.16f, 0.15f, 1));
    }

    /// <summary>
    /// A chosen wood wins. Otherwise the seed decides, so that the piece keeps its wood through
    /// rebuilding and loading: a hash of 0.6 gives wood 1.
    /// </summary>
    static int Wood(BuildLab.LabProp p) => p.wood >= 0 ? p.wood : Noise.Hash(p.Seed, 7, 811) switch { < 0.55f => 0, < 0.7f => 1, < 0.85f => 2, _ => 3 };

    public override void Mark(LabMask mask)
    {
        foreach (var p in Standing)
        {
            var group = Catalogue?.Find(p.id)?.group;
            if (group is null or "花木" or "院落外景" or "院落室内" || Lift(p) >= 0.05f) continue;
            var half = PropSize(p) / 2;
            // Grass stands around small things and between them, but lower.
            if (group == "小品") mask.Mark(p.c, p.yaw, half + new Vector2(0.1f), 180);
            else mask.Mark(p.c, p.yaw, half, 255);
        }
    }

    public override void AddLifeKey(ref BuildLab.KeyBuilder key)
    {
        foreach (var p in built)
        {
            if (!p.Alive) continue;
            // Place, turn and height are added here because p.key mostly stands for the look
            // alone.
            key.Add(p.c, 1000);
            key.Add(p.yaw, 100);
            key.Add(p.y, 1000);
            key.Add(p.key);
        }
    }
}
