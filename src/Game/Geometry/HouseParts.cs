namespace Reedhaven;

/// <summary>What building generators write into: one builder for each material, and the points other parts of the scene ask for.</summary>
public sealed partial class HouseParts
{
    /// <summary>Where somebody stops at a stall or street scene, and which way they look.</summary>
    public readonly record struct StreetStop(int model, Vector3 at, Vector3 front);

    // Lists that may be null are made by their first writer; to readers null is empty.

    /// <summary>Quarter-cell ground tiles on which no street plants grow.</summary>
    public HashSet<int>? workPadTiles;
    public List<StreetStop>? builtStreetStops;

    public GeoBuilder plaster = new("plaster");
    public GeoBuilder roof = new("roof");
    public GeoBuilder timber = new("timber");
    public GeoBuilder paint = new("paint");
    public GeoBuilder roofField = new();
    public GeoBuilder eaves = new("eaves");
    public GeoBuilder lattice = new("lattice");
    public GeoBuilder paving = new();

    // Whoever makes the bucket sets these two and the kit; generators rely on them.
    public GeoBuilder stone = null!;
    public GeoBuilder leaves = null!;

    /// <summary>Decks and nets over the water, which boats keep clear of.</summary>
    public List<WaterDeck> decks = [];
    /// <summary>Roof ridges, where birds perch.</summary>
    public List<(Vector3 a, Vector3 b)> ridges = [];
    /// <summary>Chimney tops, where smoke rises.</summary>
    public List<Vector3> chimneys = [];
    /// <summary>Crowns of the trees in yards, from which leaves fall.</summary>
    public List<(Vector3 at, float radius, Color colour)> crowns = [];
    /// <summary>Names of the set pieces that stand, and where.</summary>
    public List<(string kind, Vector3 at, Vector3 dir)> showcase = [];
    public List<Vector3>? incense;

    /// <summary>Herd animals are noted as seats for living ones instead of being built.</summary>
    public bool collectHerd;
    public List<HerdSeat>? herd;
    public List<PrayerDrum>? drums;
    public List<Vector3>? yakBells;

    public List<Houses.Placed> placed = [];

    public Kit kit = null!;
    public Goods? goods;
    public Decals decals = new();

    // Shown while the shops of a group are open, and while they are closed.
    public GeoBuilder[] shopGoods = [new(), new(), new()];
    public GeoBuilder[] shutters = [new(), new(), new()];

    /// <summary>Pieces with a texture of their own, by texture and normal map.</summary>
    public Dictionary<(Texture texture, Texture? normal), GeoBuilder> textured = [];

    public void StreetStopAt(int model, Vector3 at, Vector3 front) => (builtStreetStops ??= []).Add(new StreetStop(model, at, front));

    /// <summary>Notes a herd animal; false when the caller is to build one that stands still.</summary>
    public bool SeatAnimal(int coat, in Matrix4x4 frame, in Matrix4x4 yard)
    {
        if (!collectHerd) return false;
        (herd ??= []).Add(new HerdSeat(coat, frame, yard));
        return true;
    }

    public void SangVent(Vector3 p) => (incense ??= []).Add(p);

    public GeoBuilder Textured(Texture t, Texture? normal)
    {
        if (!textured.TryGetValue((t, normal), out var g)) textured[(t, normal)] = g = new GeoBuilder();
        return g;
    }

    /// <summary>All builders of the bucket but those of <see cref="textured"/>.</summary>
    public IEnumerable<GeoBuilder> Builders
    {
        get
        {
            GeoBuilder?[] all =
            [
                plaster, roof, timber, paint, roofField, eaves, lattice, paving, stone, leaves,
                kit?.glow, .. kit?.parts ?? [], goods?.g, .. shopGoods, .. shutters, .. decals?.sets ?? [],
            ];
            return all.OfType<GeoBuilder>();
        }
    }

    /// <summary>Lets go of all vertices once their meshes are made; the lists of points stay.</summary>
    public void ReleaseGeometry(bool keepLeaves)
    {
        foreach (var g in Builders)
            if (g != leaves || !keepLeaves) g.Release();
        foreach (var g in textured.Values) g.Release();
        textured.Clear();
    }

    /// <summary>Writes from now on into the builders and lists of another bucket.</summary>
    public void Use(HouseParts to)
    {
        (plaster, roof, timber, paint, roofField) = (to.plaster, to.roof, to.timber, to.paint, to.roofField);
        (eaves, lattice, paving, stone, leaves) = (to.eaves, to.lattice, to.paving, to.stone, to.leaves);
        (decks, ridges, chimneys, placed) = (to.decks, to.ridges, to.chimneys, to.placed);
        (kit, goods, decals, shopGoods, shutters, textured) = (to.kit, to.goods, to.decals, to.shopGoods, to.shutters, to.textured);
    }
}
