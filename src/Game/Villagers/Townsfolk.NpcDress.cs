/*
 * Gives a library body its colours, headgear and load. Dyes draws a family by weight, keeps it in
 * identity and returns a colour and cover for each material; BuildNpc calls it first, because the
 * umbrella made later is coloured from the same identity. Dress then picks headgear from role and
 * body, models it with the crown of the head as origin, adds a shoulder pole for carriers and
 * hangs it all on the person as one part. Chance comes from R() and Pick, so an added draw shifts
 * the ones after it.
 */
namespace Reedhaven;

// What makes two people with the same body different: the colours of their family, hats, and what they carry.
public sealed partial class Townsfolk
{
    /// <summary>How a family dresses.</summary>
    /// <param name="weight">How many such families there are beside the others.</param>
    /// <param name="keep">How often somebody wears the colours that the body came with.</param>
    /// <param name="strength">How much of those shows no longer otherwise.</param>
    sealed record Identity(string name, float weight, float keep, float strength, Color[] cloth, Color[] umbrellas);

    /// <summary>
    /// The weights are relative and need not sum to 1. They come to 10.9 here, so a weight of 3
    /// means about 28% of people and 0.4 under 4%; a new row thins out all the others.
    /// </summary>
    static readonly Identity[] Identities =
    [
        new("渔家", 3, 0.2f, 0.7f, Geo.Hexes("#2f4b72", "#3d5f8a", "#4d6474", "#6b86a6", "#8fa6b8"), Geo.Hexes("#c8b48a", "#8a6a4c")),
        new("书香", 1.5f, 0.3f, 0.6f, Geo.Hexes("#dfe6ea", "#c9d2d4", "#6c7a86", "#8a6a4c", "#5f7a7a"), Geo.Hexes("#e8dcc0", "#3f6a8f")),
        new("商户", 1.5f, 0.4f, 0.55f, Geo.Hexes("#3a3836", "#2c3646", "#5a4a3c", "#7a5236", "#4a2e2a"), Geo.Hexes("#c9503a", "#2c3646")),
        new("农家", 3, 0.25f, 0.65f, Geo.Hexes("#d8cfb8", "#a07a52", "#6e7a4a", "#8a8a7a", "#b39a62", "#5a4a3c"), Geo.Hexes("#c8b48a", "#6b8f5e")),
        new("姑娘", 1.5f, 0.2f, 0.7f, Geo.Hexes("#c8a9b3", "#e3c3c0", "#9fb8a6", "#8fb3c9", "#e6c08f", "#7d5a6e"), Geo.Hexes("#d9a441", "#e89aac", "#6b8f5e", "#c9503a")),
        new("喜事", 0.4f, 0.1f, 0.75f, Geo.Hexes("#a4473a", "#b83a2c", "#c9a24a", "#d9b64a", "#7a2a24"), Geo.Hexes("#c9503a", "#d9a441")),
    ];

    /// <summary>Bareheaded bodies that may get a cap.</summary>
    static readonly HashSet<string> Bare =
    [
        "MotionProps/12/12", "MotionProps/13/13", "MotionProps/10/10", "MotionProps/11/11", "MotionProps/8/8", "MotionProps/28/28",
        "MotionProps/15/15", "MotionProps/2/2_", "MotionProps/9/9_a", "MotionProps/21/21_1", "MotionProps/9/9_b",
    ];

    const float HatSize = 0.9f;

    static readonly Color Cord = Geo.Hex("#4a3a2a");

    /// <summary>Of whoever was dressed last.</summary>
    Identity? identity;

    Identity PickIdentity()
    {
        // Walks down the weights until the drawn share is used up. A draw of 0.5 gives 5.45, which
        // leaves 2.45, then 0.95, then -0.55, so the third family is taken.
        var left = Identities.Sum(static i => i.weight) * R();
        foreach (var i in Identities)
            if ((left -= i.weight) <= 0) return i;
        // Catches a draw near 1 where rounding leaves a little over after the last weight.
        return Identities[0];
    }

    /// <summary>A colour for each part of a body, and how much it covers; faces and hands keep theirs.</summary>
    Vector4[] Dyes(NpcLibrary.Entry e)
    {
        // Set before the early return below, since the umbrella needs a family even when the body
        // keeps its own colours.
        identity = PickIdentity();
        var dyes = new Vector4[Math.Max(1, e.materials.Length)];
        // The array is still all zero here, and a dye with zero alpha covers nothing. With a keep
        // of 0.2 about one person in five leaves this way.
        if (identity.keep > R()) return dyes;
        for (var i = 0; i < dyes.Length; i++)
        {
            var part = i < e.matnames.Length ? e.matnames[i].ToLowerInvariant() : "";
            // Skipped parts stay at zero and use up no draws. A material beyond the end of
            // matnames has no name to match, so it is dyed like cloth.
            if (part.Contains("face") || part.Contains("head") || part.Contains("hand") || part.StartsWith("2_", StringComparison.Ordinal) || part.StartsWith("3_", StringComparison.Ordinal)) continue;
            var cloth = Pick(identity.cloth);
            cloth = Geo.Vary(cloth, R(), 0.1f);
            // Alpha is the cover. The factor runs from 0.8 to 1.1, so a strength of 0.7 gives 0.56
            // to 0.77, and even the strongest family, at 0.75, stays below 1.
            dyes[i] = cloth.WithAlpha(identity.strength * (0.8f + 0.3f * R()));
        }
        return dyes;
    }

    enum Headgear { None, Straw, Skull, Felt, Scarf }

    /// <summary>
    /// One draw decides by role; the roles and ranges without an arm fall through to Otherwise,
    /// which goes by the body alone. A body with its own hat is not in Bare, so it ends with None.
    /// </summary>
    Headgear HeadgearOf(Role role, NpcLibrary.Entry e, bool ownHat)
    {
        var a = R();
        var outdoors = e.name == "MotionProps/12/12" && role != Role.Fisher ? Headgear.Felt : Headgear.Straw;
        if (ownHat) return Otherwise();
        // The arms share one draw and are tried from the top, so limits add up: a Man gets a skull
        // cap below 0.35 and the outdoor hat from there to 0.43, which is 8%.
        return role switch
        {
            Role.Woman when a < 0.3f => Headgear.Scarf,
            Role.Man when a < 0.35f => Headgear.Skull,
            Role.Man when a < 0.43f => outdoors,
            Role.Scholar when a < 0.6f => Headgear.Felt,
            Role.Elder or Role.BirdKeeper when a < 0.4f => Headgear.Felt,
            Role.Elder or Role.BirdKeeper when a < 0.65f => Headgear.Skull,
            Role.Peddler => a < 0.65f ? outdoors : Headgear.Skull,
            Role.Porter or Role.WaterCarrier => a < 0.45f ? outdoors : Headgear.Skull,
            Role.Fisher => outdoors,
            Role.Washer when a < 0.75f => Headgear.Scarf,
            Role.Watchman => Headgear.Skull,
            _ => Otherwise(),
        };

        Headgear Otherwise() => !Bare.Contains(e.name) ? Headgear.None : R() < 0.45f ? Headgear.Skull : Headgear.Felt;
    }

    /// <summary>A hat, and the pole of who carries one.</summary>
    void Dress(Person p, NpcLibrary.Entry e, NpcLibrary.Type ty, SceneObject root)
    {
        var ownHat = Cast.TryGetValue(e.name, out var cast) && cast.OwnHat;
        var hat = HeadgearOf(p.role, e, ownHat);
        // Straw hats and hats that belong to the body count here; caps and scarves do not.
        p.hat = hat == Headgear.Straw || ownHat;
        var m = new CreatureMesh();
        switch (hat)
        {
            case Headgear.Straw: StrawHat(m); break;
            case Headgear.Skull: SkullCap(m); break;
            case Headgear.Felt: FeltCap(m); break;
            case Headgear.Scarf: Headscarf(m); break;
        }
        // Hats were cut for larger heads than our people have.
        for (var v = 0; v < m.Count; v++) m.pos[v] *= HatSize;
        // Added after the shrinking loop, so the pole keeps its full size. The last argument puts
        // the loads 0.42 above the feet, measured from the crown: with feet at 0 and head at 1.5
        // it is -1.08.
        if (p.role is Role.Porter or Role.WaterCarrier) ShoulderPole(m, p.role, ty.footY - ty.head[0].Y + 0.42f);
        // Without hat or pole p.head is left alone, and AnimateNpc skips a null head.
        if (m.Empty) m.Release();
        else p.head = Part(root, "Head", m, ty.Crown(FirstFrame(ty)));
    }

    static void StrawHat(CreatureMesh m)
    {
        m.Pattern = Woven;
        m.Cone(new(0, -0.07f, 0), 0.3f, 0.17f, Straw, StrawDark, 18, 0.015f);
        m.Tube(new(0, 0.095f, 0), new(0, 0.125f, 0), 0.014f, 0.005f, StrawDark);
        for (var s = -1; s <= 1; s += 2) m.Tube(new(0.095f * s, -0.07f, 0.01f), new(0.045f * s, -0.25f, 0.06f), 0.003f, 0.003f, Cord);
        // Pattern stays set on the mesh until changed, and a pole may follow in the same mesh, so
        // it has to go back to Plain.
        m.Pattern = Plain;
    }

    static void SkullCap(CreatureMesh m)
    {
        m.Ellipsoid(new(0, -0.07f, -0.006f), new(0.112f, 0.085f, 0.12f), Ink, seg: 14, rings: 6, cut: 0);
        m.Loft([Ring(-0.1f, 0.13f, 0.138f, 0), Ring(-0.045f, 0.138f, 0.147f, 0.014f)], Geo.Hex("#303034"), 18);
    }

    void FeltCap(CreatureMesh m)
    {
        var c = Pick(Felts);
        m.Ellipsoid(new(0, -0.1f, -0.02f), new(0.118f, 0.112f, 0.13f), c, seg: 16, rings: 7, cut: 0);
        m.Ellipsoid(new(0, -0.15f, -0.06f), new(0.106f, 0.085f, 0.088f), c, seg: 12, rings: 6);
        m.Ellipsoid(new(0, -0.11f, -0.14f), new(0.036f, 0.03f, 0.026f), c, seg: 8, rings: 5);
        var ribbon = Color.Lerp(c, Colours.Black, 0.1f);
        // Runs for -1 and 1, which mirrors one ribbon to both sides; negative z is the back of the
        // head.
        for (var s = -1; s <= 1; s += 2) m.Flat([new(0.01f * s, -0.115f, -0.155f), new(0.045f * s, -0.12f, -0.15f), new(0.05f * s, -0.26f, -0.17f)], ribbon);
    }

    static readonly Color[] Felts = Geo.Hexes("#2a2e36", "#3a4656", "#4a3f36", "#2f4b72");

    void Headscarf(CreatureMesh m)
    {
        var c = R() < 0.7f ? Indigo : Indigo2;
        m.Pattern = Blossoms;
        m.Ellipsoid(new(0, -0.105f, -0.02f), new(0.118f, 0.125f, 0.125f), c, seg: 16, rings: 7, cut: 0.05f);
        m.Ellipsoid(new(0, -0.17f, -0.1f), new(0.09f, 0.09f, 0.07f), c, seg: 10, rings: 6);
        // The loose corner of the scarf, a triangle that hangs down behind from the knot.
        m.Flat([new(-0.07f, -0.17f, -0.14f), new(0.07f, -0.17f, -0.14f), new(0, -0.32f, -0.16f)], c);
        m.Pattern = Plain;
    }

    /// <summary>On the right shoulder, with a load before and one behind.</summary>
    /// <param name="g">The middle of the loads, seen from the crown.</param>
    void ShoulderPole(CreatureMesh m, Role role, float g)
    {
        const float x = 0.17f;
        // The ends lie 0.06 lower than the middle, so the pole bends under its load. Five points
        // make four tubes.
        ReadOnlySpan<Vector3> way = [new(x, -0.35f, -0.78f), new(x, -0.3f, -0.312f), new(x, -0.29f, 0), new(x, -0.3f, 0.312f), new(x, -0.35f, 0.78f)];
        for (var n = 0; n < 4; n++) m.Tube(way[n], way[n + 1], 0.017f, 0.017f, Bamboo, seg: 6);
        var water = role == Role.WaterCarrier;
        for (var end = -1; end <= 1; end += 2)
        {
            // Loads hang slightly inside the pole's ends at 0.78, one before and one behind.
            var z = 0.72f * end;
            for (var s = -1; s <= 1; s += 2) m.Tube(new(x, -0.36f, z), new(x + 0.12f * s, g + (water ? 0.3f : 0.26f), z), 0.003f, 0.003f, Cord);
            if (water)
            {
                m.Tube(new(x, g - 0.14f, z), new(x, g + 0.14f, z), 0.13f, 0.15f, Wood, seg: 12);
                m.Tube(new(x, g + 0.12f, z), new(x, g + 0.13f, z), 0.155f, 0.155f, Geo.Hex("#3a2c22"), seg: 12);
                // The water is a thin disc, its top 0.003 below the edge of the bucket, which ends
                // at g + 0.14.
                m.Tube(new(x, g + 0.135f, z), new(x, g + 0.137f, z), 0.14f, 0.14f, Geo.Hex("#4a6a6a"), seg: 12);
                continue;
            }
            m.Pattern = Woven;
            m.Tube(new(x, g - 0.12f, z), new(x, g + 0.12f, z), 0.15f, 0.19f, Straw, seg: 12);
            m.Pattern = Plain;
            // Picked once per basket, so the two ends may carry different goods.
            m.Ellipsoid(new(x, g + 0.12f, z), new(0.17f, 0.07f, 0.17f), Pick(Greens), seg: 10, rings: 5);
        }
    }

    static readonly Color[] Greens = Geo.Hexes("#5f8a3a", "#7aa04a", "#c8783a", "#d8c070");
}
