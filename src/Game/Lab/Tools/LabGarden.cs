using System.Runtime.InteropServices;

namespace Reedhaven;

/// <summary>
/// The garden that grows by itself between paths, walls and houses, and the plants that are painted by hand. What is planned
/// follows from what stands; only the painted plants, the looks of beds and the switch are stored.
/// </summary>
public sealed partial class LabGarden(BuildLab lab) : LabTopic(lab)
{
    /// <summary>More than anybody paints.</summary>
    const int Most = 20_000;

    /// <summary>A look belongs to the bed whose middle is this near.</summary>
    const float SameBed = 0.7f;

    /// <summary>The chosen flower bed.</summary>
    public sealed class ChosenBed : BuildLab.LabThing
    {
        public Vector2 at;
        public override int Seed { get; set; }
    }

    /// <summary>The brushes for plants. The fifth only lowers the grass and the sixth clears it.</summary>
    public static readonly string[] PlantNames = ["花丛", "灌木", "竹", "石", "矮草", "清地", "芭蕉", "红梅", "紫藤"];

    /// <summary>What each brush plants, its least size and how much more it may be, and how far apart.</summary>
    static readonly (Kind? Kind, float Size, float More, float Gap)[] brushes =
    [
        (Kind.Flowers,  0.07f, 0.03f, 0.07f),
        (Kind.Shrub,    0.15f, 0.08f, 0.16f),
        (Kind.Bamboo,   0.3f,  0.15f, 0.25f),
        (Kind.LowRock,  0.1f,  0.08f, 0.2f),
        (null,          0,     0,     0.1f),
        (null,          0,     0,     0.1f),
        (Kind.Banana,   0.34f, 0.14f, 0.3f),
        (Kind.Plum,     0.42f, 0.18f, 0.35f),
        (Kind.Wisteria, 0.45f, 0.15f, 0.55f),
    ];

    static readonly BedLook stone = new(Fence.Stone, Natural(Fence.Stone), 0);

    /// <summary>Gardens grow by themselves, and what was painted shows.</summary>
    public bool gardenOn = true;

    /// <summary>The look of all beds that have none of their own.</summary>
    public BedLook Default = stone;
    public readonly List<(Vector2 c, BedLook look)> Overrides = [];
    public readonly List<Plant> Painted = [];

    /// <summary>What the next press plants, and the look that it gives to a bed, once the player has chosen one.</summary>
    public int plantKind;
    public BedLook? bedBrush;

    ChosenBed? sel;
    Vector2? last;

    public override BuildLab.LabThing? Chosen => Lab.mode == BuildLab.Mode.Bed ? sel : null;

    public override void Unpick() => sel = null;

    /// <summary>Where the chosen bed lies.</summary>
    public Vector2? Middle => sel?.at;

    /// <summary>The look of the bed around a point.</summary>
    public BedLook LookAt(Vector2 c) => LookAt(c, CollectionsMarshal.AsSpan(Overrides), Default);

    static BedLook LookAt(Vector2 c, ReadOnlySpan<(Vector2, BedLook)> looks, BedLook plain)
    {
        var (found, least) = (plain, SameBed);
        foreach (var (at, look) in looks)
            if (Vector2.Distance(at, c) is var far && far < least) (found, least) = (look, far);
        return found;
    }

    public override bool Press(in LabPointer at)
    {
        if (Lab.mode is not (BuildLab.Mode.Bed or BuildLab.Mode.Plant) || at.Ground is not { } q) return false;
        if (Lab.mode == BuildLab.Mode.Bed)
        {
            // To choose one that looks as wanted changes nothing; the next tap lays it out anew.
            if (BedAt(q) is { at: var bed } found && bed != sel?.at && (bedBrush is not { } look || Alike(look, LookAt(bed)))) sel = found;
            else Choose(q);
            return true;
        }
        last = q;
        PaintPlants(q, q, at.Shift);
        return true;
    }

    public override void Hold(in LabPointer at)
    {
        if (at.Ground is not { } q || last is not { } from || q == from) return;
        PaintPlants(from, q, at.Shift);
        BuildSfx.Stroke(at.Shift ? "unbuild" : "plant");
        last = q;
    }

    public override void Release() => last = null;

    /// <summary>Chooses the nearest bed and gives it the look in hand.</summary>
    void Choose(Vector2 q)
    {
        sel = BedAt(q);
        if (sel is not { at: var c }) return;
        PaintBed(bedBrush ?? LookAt(c));
        BuildSfx.Play("plant", 1, 1, 0.06f);
    }

    ChosenBed? BedAt(Vector2 q)
    {
        ChosenBed? found = null;
        var least = float.PositiveInfinity;
        foreach (var bed in Beds)
            if (Vector2.Distance(bed.c, q) is var far && far < bed.radius + 0.35f && far < least) (found, least) = (new ChosenBed { at = bed.c }, far);
        return found;
    }

    /// <summary>Gives the chosen bed a look. One that has it already is laid out in another way.</summary>
    void PaintBed(BedLook look)
    {
        if (sel is not { at: var c }) return;
        var old = LookAt(c);
        Overrides.RemoveAll(o => Vector2.Distance(o.c, c) < SameBed);
        Overrides.Add((c, look with { seed = Alike(look, old) ? old.seed + 1 : 0 }));
        Lab.history.Changed();
    }

    /// <summary>Whether two beds look the same, however they are laid out.</summary>
    static bool Alike(BedLook a, BedLook b) => a.fence == b.fence && Maths.Same(a.colour, b.colour);

    void PaintAllBeds(BedLook look)
    {
        Default = look;
        Overrides.Clear();
        Lab.history.Changed();
    }

    /// <summary>Plants along a line, or takes out what was planted there.</summary>
    public void PaintPlants(Vector2 a, Vector2 b, bool erase)
    {
        var gap = brushes[plantKind].Gap;
        var n = Math.Max(1, Maths.Ceil(Vector2.Distance(a, b) / 0.03f));
        var before = Painted.Count;
        for (var i = 0; i <= n; i++)
        {
            var p = Vector2.Lerp(a, b, i / (float)n);
            if (erase)
            {
                Painted.RemoveAll(plant => Vector2.Distance(plant.at, p) < 0.12f);
                continue;
            }
            if (Painted.Count >= Most || !Plantable(p) || Painted.Exists(plant => Vector2.DistanceSquared(plant.at, p) < gap * gap)) continue;
            var r = new Noise.Rng(Noise.Hash(Maths.Round(1000 * p.X), Maths.Round(1000 * p.Y), 407 + Painted.Count) + 0.0001f);
            var seed = r.Next();
            var x = r.Next();
            var z = r.Next();
            Painted.Add(new Plant(p + 0.6f * gap * new Vector2(x - 0.5f, z - 0.5f), plantKind, seed));
        }
        if (Painted.Count != before) Replanted();
    }

    /// <summary>Adds plants; false when there are none, or too many already.</summary>
    public bool Plants(List<Plant> more)
    {
        if (more.Count == 0 || Painted.Count + more.Count > Most) return false;
        Painted.AddRange(more);
        Replanted();
        return true;
    }

    public void PullOut(List<Plant> some)
    {
        if (some.Count == 0) return;
        var gone = some.ToHashSet();
        Painted.RemoveAll(gone.Contains);
        Replanted();
    }

    /// <summary>The same plant in another form.</summary>
    public Plant Replant(in Plant plant)
    {
        var (n, other) = (Painted.IndexOf(plant), plant with { seed = plant.seed * 7.31f % 1 });
        if (n < 0) return plant;
        Painted[n] = other;
        Replanted();
        return other;
    }

    void Replanted()
    {
        changed = true;
        Lab.history.Changed();
    }

    /// <summary>Whether a plant may stand at a point.</summary>
    public bool Plantable(Vector2 p) => Lab.Classify(p) != 2 && !Lab.houses.Cover(p);

    /// <summary>A painted plant, or nothing for brushes that only change the grass, and for as long as a house stands on it.</summary>
    Item? Grown(in Plant plant)
    {
        var (kind, size, more, _) = brushes[plant.kind];
        if (kind is null || Lab.houses.Cover(plant.at)) return null;
        return new Item(kind.Value, On(plant.at), default, size + more * plant.seed, plant.seed * 360, 0, plant.seed, 0, default);
    }

    Vector3 On(Vector2 p) => new(p.X, Lab.GroundAt(p), p.Y);

    // The stored form

    public override void Save(BuildLab.SaveAll all)
    {
        (all.gardenOn, all.defFence, all.defColour) = (gardenOn, (int)Default.fence, Default == stone ? default : Default.colour);
        foreach (var (c, look) in Overrides) all.beds.Add(new BuildLab.SaveBed { x = c.X, z = c.Y, fence = (int)look.fence, colour = look.colour, seed = look.seed });
        foreach (var plant in Painted) all.plants.Add(new BuildLab.SavePlant { x = plant.at.X, z = plant.at.Y, seed = plant.seed, kind = plant.kind });
    }

    public override void Load(BuildLab.SaveAll all, float born)
    {
        var fence = (Fence)all.defFence;
        (gardenOn, Default) = (all.gardenOn, new BedLook(fence, all.defColour.W > 0 ? all.defColour : Natural(fence), 0));
        Overrides.Clear();
        foreach (var bed in all.beds.Take(Most))
            Overrides.Add((new Vector2(bed.x, bed.z), new BedLook((Fence)bed.fence, bed.colour, bed.seed)));
        Painted.Clear();
        foreach (var plant in all.plants.Take(Most))
            Painted.Add(new Plant(new Vector2(plant.x, plant.z), plant.kind, plant.seed));
        (bornAt, changed) = (born, true);
        sel = null;
    }

    /// <summary>Painted plants stand on ground of their own.</summary>
    public override void Mark(LabMask mask)
    {
        foreach (var plant in Painted)
        {
            var radius = plant.kind switch { 0 => 0.13f, 1 or 4 or 5 => 0.2f, 2 => 0.18f, _ => 0.16f };
            mask.Mark(plant.at, radius, plant.kind == 4 ? (byte)175 : (byte)255);
        }
    }
}
