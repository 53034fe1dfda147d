namespace Reedhaven.Workshop;

/// <summary>Flat plates over ribs: bodies of sheet iron that nobody has pressed into curves.</summary>
static class Hull
{
    /// <summary>Half a cross-section at a place along the body: foot, waist and deck, each with its height and half width.</summary>
    public readonly record struct Rib(float Z, float Foot, float FootWide, float Waist, float WaistWide, float Deck, float DeckWide);

    public static void Plate(Sculpture s, params ReadOnlySpan<Rib> ribs)
    {
        for (var i = 1; i < ribs.Length; i++)
        {
            var (a, b) = (ribs[i - 1], ribs[i]);
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
            {
                Flat(s, Foot(a, side), Foot(b, side), Waist(b, side), Waist(a, side), new(side, -0.1f, 0));
                Flat(s, Waist(a, side), Waist(b, side), Deck(b, side), Deck(a, side), new(side, 0.3f, 0));
            }
            Flat(s, Deck(a, 1), Deck(b, 1), Deck(b, -1), Deck(a, -1), Vector3.UnitY);
        }
        foreach (var (rib, way) in ((Rib, float)[])[(ribs[0], ribs[0].Z - ribs[1].Z), (ribs[^1], ribs[^1].Z - ribs[^2].Z)])
        {
            Flat(s, Foot(rib, 1), Foot(rib, -1), Waist(rib, -1), Waist(rib, 1), new(0, 0, way));
            Flat(s, Waist(rib, 1), Waist(rib, -1), Deck(rib, -1), Deck(rib, 1), new(0, 0, way));
        }

        static Vector3 Foot(Rib r, float side) => new(side * r.FootWide, r.Foot, r.Z);
        static Vector3 Waist(Rib r, float side) => new(side * r.WaistWide, r.Waist, r.Z);
        static Vector3 Deck(Rib r, float side) => new(side * r.DeckWide, r.Deck, r.Z);
    }

    /// <summary>A flat plate whose slope follows from its corners; a rough direction says on which side one stands.</summary>
    public static void Flat(Sculpture s, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 towards, bool bothSides = false)
    {
        var normal = Vector3.Cross(c - a, d - b);
        if (normal.LengthSquared() < 1e-8f) return;
        if (Vector3.Dot(normal, towards) < 0) normal = -normal;
        s.Panel(a, b, c, d, normal);
        if (bothSides) s.Panel(a, b, c, d, -normal);
    }
}
