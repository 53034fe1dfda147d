namespace Reedhaven;

/// <summary>What building generators write into: one builder for each material, and the points other parts of the scene ask for.</summary>
public sealed partial class HouseParts
{
    /// <summary>Where somebody stops at a stall or street scene, and which way they look.</summary>
    public readonly record struct StreetStop(int model, Vector3 at, Vector3 front);

    public GeoBuilder plaster = new("plaster");
    public GeoBuilder roof = new("roof");
    public GeoBuilder timber = new("timber");
    public GeoBuilder paint = new("paint");
    public GeoBuilder roofField = new();
    public GeoBuilder eaves = new("eaves");
    public GeoBuilder lattice = new("lattice");
    public GeoBuilder paving = new();
    /// <summary>Broken edges of the ground itself.</summary>
    public GeoBuilder earth = new();

    // Whoever makes the bucket sets these two and the kit; generators rely on them.
    public GeoBuilder stone = null!;
    public GeoBuilder leaves = null!;

    // What the bucket notes beside its meshes. Each list is named once more in Lists.

    /// <summary>Decks and nets over the water, which boats keep clear of.</summary>
    public readonly List<WaterDeck> decks = [];
    /// <summary>Roof ridges, where birds perch.</summary>
    public readonly List<(Vector3 a, Vector3 b)> ridges = [];
    /// <summary>Chimney tops, where smoke rises.</summary>
    public readonly List<Vector3> chimneys = [];
    /// <summary>Pots on the stoves of market stalls.</summary>
    public readonly List<Vector3> stoves = [];
    /// <summary>Crowns of the trees in yards, from which leaves fall.</summary>
    public readonly List<(Vector3 at, float radius, Color colour)> crowns = [];
    /// <summary>Names of the set pieces that stand, and where.</summary>
    public readonly List<(string kind, Vector3 at, Vector3 dir)> showcase = [];
    public readonly List<Houses.Placed> placed = [];
    public readonly List<StreetStop> builtStreetStops = [];
    /// <summary>Quarter-cell tiles where somebody works: no flagstones lie there, and no street plants grow.</summary>
    public readonly List<int> workPadTiles = [];
    public readonly List<Vector3> incense = [], yakBells = [];
    public readonly List<PrayerDrum> drums = [];
    public readonly List<HerdSeat> herd = [];

    /// <summary>Herd animals are noted as seats for living ones instead of being built.</summary>
    public bool collectHerd;

    public Kit kit = null!;
    public Goods? goods;
    public Decals decals = new();

    // Shown while the shops of a group are open, and while they are closed.
    public GeoBuilder[] shopGoods = [new(), new(), new()];
    public GeoBuilder[] shutters = [new(), new(), new()];

    /// <summary>Pieces with a texture of their own, by texture and normal map.</summary>
    public Dictionary<(Texture texture, Texture? normal), GeoBuilder> textured = [];

    public void StreetStopAt(int model, Vector3 at, Vector3 front) => builtStreetStops.Add(new StreetStop(model, at, front));
    public void SangVent(Vector3 p) => incense.Add(p);

    /// <summary>Notes a herd animal; false when the caller is to build one that stands still.</summary>
    public bool SeatAnimal(int coat, in Matrix4x4 frame, in Matrix4x4 yard)
    {
        if (collectHerd) herd.Add(new HerdSeat(coat, frame, yard));
        return collectHerd;
    }

    public GeoBuilder Textured(Texture t, Texture? normal)
    {
        if (!textured.TryGetValue((t, normal), out var g)) textured[(t, normal)] = g = new GeoBuilder();
        return g;
    }

    /// <summary>All builders of the bucket but those of <see cref="textured"/>.</summary>
    public IEnumerable<GeoBuilder> Builders => Fabric.All.Select(f => f.In(this)).OfType<GeoBuilder>();
    public int Vertices => Builders.Sum(static g => g.Count);

    /// <summary>Lets go of all vertices once their meshes are made; the lists of points stay.</summary>
    public void ReleaseGeometry(bool keepLeaves)
    {
        foreach (var g in Builders)
            if (g != leaves || !keepLeaves) g.Release();
        foreach (var g in textured.Values) g.Release();
        textured.Clear();
    }
}
