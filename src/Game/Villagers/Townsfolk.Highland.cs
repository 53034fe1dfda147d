namespace Reedhaven;

// What people of the highland wear: a wrapped robe, cut for the trail, for the monastery or for the village.
public sealed partial class Townsfolk
{
    /// <summary>How the robe of the models becomes one of the highland's.</summary>
    /// <param name="Key">How wardrobes with this robe begin.</param>
    /// <param name="Raise">How far the hem is drawn up, and how much more of it on the right.</param>
    /// <param name="Shows">Below this height one sees what is worn under it.</param>
    sealed record Robe(string Key, float Raise, float Slant, float Shows);

    static readonly Robe
        TrailRobe = new("highland:trail:", 0.238f, 0.085f, 0.295f),
        MonkRobe = new("highland:monk:", 0.045f, 0.028f, 0.118f),
        LongRobe = new("highland:long:", 0.14f, 0.085f, 0.198f);
    static readonly Robe[] Robes = [TrailRobe, MonkRobe, LongRobe];

    static Robe RobeOf(Role role) => role switch
    {
        Role.Man or Role.Child or Role.Porter => TrailRobe,
        Role.Scholar => MonkRobe,
        _ => LongRobe,
    };

    /// <summary>What somebody does up there who would do this in the water town.</summary>
    static Role HighlandRole(Role role) => role switch
    {
        Role.Fisher => Role.Man,
        Role.Washer => Role.WaterCarrier,
        Role.FlowerGirl => Role.Peddler,
        Role.BirdKeeper => Role.Elder,
        Role.Watchman => Role.Porter,
        _ => role,
    };

    Outfit HighlandDress(Role role, out bool woman)
    {
        woman = role is Role.Woman or Role.WaterCarrier || role is Role.Elder or Role.Child && R() < 0.45f;
        return new Outfit
        {
            gown = true,
            hatKind = role is Role.Man or Role.Peddler or Role.Porter ? HatKind.Felt : HatKind.None,
            top = Dye(Geo.Hex(role switch
            {
                Role.Scholar => "#8e302a",
                Role.Elder => "#614b53",
                Role.Child => childCloth[rng.Next(childCloth.Length)],
                Role.Peddler => "#316462",
                Role.Porter => "#5d4b3c",
                Role.WaterCarrier => "#285164",
                _ => "#685245",
            })),
            trim = Geo.Hex(role == Role.Scholar ? "#bc8637" : "#dec69e"),
            hair = role == Role.Elder ? Geo.Hex("#66615a") : Ink,
        };
    }

    static readonly string[] childCloth = ["#b55d36", "#8c4a40", "#4c6a70", "#96713f"];

    /// <summary>Cloth of one colour from another vat, so that two porters are no twins.</summary>
    Color Dye(Color c)
    {
        var r = R();
        var g = R();
        var b = R();
        return c * new Color(0.9f + 0.2f * r, 0.9f + 0.2f * g, 0.9f + 0.2f * b, 1);
    }

    static readonly Color[] sashes = Geo.Hexes("#35506d", "#486c5a", "#a07434");

    static readonly Color Boots = Geo.Hex("#523b31");

    /// <summary>Patterns of the highland's looms.</summary>
    const float Homespun = 5, Striped = 6, Belt = 7, Heavy = 8, Monastic = 10;

    void HighlandClothes(Wear wear, Role role, bool woman, Outfit o)
    {
        var monk = role == Role.Scholar;
        wear.Add("Ears", Geo.Hex("#bc836a"));
        wear.Add("GownTop", o.top, role switch
        {
            Role.Peddler or Role.Porter or Role.WaterCarrier => Heavy,
            Role.Scholar => Monastic,
            _ => Homespun,
        });
        wear.Add("GownSkirt", Geo.Mix(o.top, Ink, 0.12f));
        wear.Add("GownCuffs", o.trim);
        wear.Add("Collar", Geo.Mix(o.top, o.trim, 0.35f));
        var sash = monk ? Geo.Hex("#bf8531") : R() < 1 / 3f ? Pick(sashes) : Geo.Hex("#953e36");
        wear.Add("Sash", sash, Belt);
        // Felt boots, as high as the hem. A white sole would be a hole in the snow.
        wear.Add("Trousers", Boots);
        wear.Add("LegWraps", Boots);
        wear.Add("Shoes", Boots);
        wear.Add("Soles", Geo.Mix(Boots, Ink, 0.5f));
        if (!monk)
        {
            wear.Add("HairCap", o.hair);
            if (woman)
            {
                wear.Add("HairBraid", o.hair);
                wear.Add("BraidTie", Geo.Hex("#996842"));
            }
            if (o.hatKind == HatKind.Felt) wear.Add("HatFelt", Geo.Hex(role == Role.Peddler ? "#634534" : "#8a7360"));
        }
        if (woman && role != Role.Child) wear.Add("Apron", Geo.Hex("#253e49"), Striped);
    }

    /// <summary>Drapes the gown as a robe: drawn up at the hem, wide below, folded over slantwise. In the models' space z points up and y ahead.</summary>
    static void CutHighlandCloth(Robe robe, Sewing s)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) NarrowSleeve(s, side);
        foreach (var piece in s.Ranges)
            for (var v = piece.firstVertex; v < piece.endVertex; v++)
            {
                ref var p = ref s.Positions[v];
                ref var uv = ref s.Uvs[v];
                switch (piece.name)
                {
                    case "GownSkirt":
                        var down = Maths.Clamp01((0.89f - p.Z) / 0.75f);
                        p = new Vector3(p.X * (1 + 0.11f * down), p.Y * (1 + 0.23f * down), p.Z + down * (robe.Raise + robe.Slant * Maths.Clamp01(2.5f * p.X + 0.5f)));
                        if (p.Y < 0) p.Y -= 0.045f * down * Maths.Clamp01(p.Y / -0.13f);
                        break;
                    case "GownTop":
                        var ahead = Maths.Clamp01((p.Y - 0.025f) / 0.06f);
                        var n = Maths.Normalise(s.Normals[v]);
                        // One side lies over the other along a line from the throat to the right hip.
                        var edge = Maths.Clamp01(1 - MathF.Abs(p.X + 0.72f * (p.Z - 1.09f)) / 0.052f);
                        p += n * (ahead * ahead * (3 - 2 * ahead) * 0.013f * edge);
                        // A monk wears a shawl over the left shoulder.
                        if (robe == MonkRobe && p.X < -0.035f && p.Z > 1.01f) p += n * 0.018f;
                        uv = new Vector2(p.X, p.Y >= 0 ? p.Z : -p.Z);
                        break;
                    case "Apron":
                        p = new Vector3(0.94f * p.X, p.Y + 0.029f, p.Z);
                        uv = new Vector2(p.X, p.Z);
                        break;
                    case "Sash":
                        p = new Vector3(1.09f * p.X, 1.16f * p.Y, (p.Z - 0.91f) * 1.2f + 0.91f);
                        uv = new Vector2(p.X, p.Z);
                        break;
                }
            }
    }

    /// <summary>The sleeves of a gown are wide enough to hide the hands that work. These close around the wrist.</summary>
    static void NarrowSleeve(Sewing s, int side)
    {
        // The arm goes through the middle of the cuff.
        var (middle, count) = (Vector3.Zero, 0);
        foreach (var piece in s.Ranges)
            for (var v = piece.firstVertex; piece.name == "GownCuffs" && v < piece.endVertex; v++)
                if (s.Positions[v].X * side > 0) (middle, count) = (middle + s.Positions[v], count + 1);
        if (count == 0) return;
        middle /= count;
        var arm = Vector3.Normalize(new Vector3(side, 0, -1));
        foreach (var piece in s.Ranges)
            for (var v = piece.firstVertex; piece.name is "GownCuffs" or "GownTop" && v < piece.endVertex; v++)
            {
                ref var p = ref s.Positions[v];
                var along = Vector3.Dot(p - middle, arm);
                var out_ = p - middle - along * arm;
                if (p.X * side > 0 && along > -0.24f && out_.Length() < 0.16f) p -= 0.36f * Maths.SmoothStep(-0.24f, -0.02f, along) * out_;
            }
    }

    /// <summary>Takes away the legs that the robe hides, so that they do not come through it at a step.</summary>
    static void TrimHighlandUndergarment(Robe robe, Sewing s)
    {
        var list = s.Triangles.Span;
        var kept = 0;
        foreach (var piece in s.Ranges)
            for (var t = piece.firstIndex; t + 2 < piece.endIndex; t += 3)
            {
                float a = s.Positions[list[t]].Z, b = s.Positions[list[t + 1]].Z, c = s.Positions[list[t + 2]].Z;
                float low = MathF.Min(a, MathF.Min(b, c)), high = MathF.Max(a, MathF.Max(b, c));
                if (piece.name is "Trousers" or "LegWraps" ? high > robe.Shows : piece.name == "Body" && low > 0.115f && high < 0.815f) continue;
                (list[kept], list[kept + 1], list[kept + 2]) = (list[t], list[t + 1], list[t + 2]);
                kept += 3;
            }
        s.Triangles.Cut(kept);
    }
}
