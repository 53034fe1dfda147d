using static Reedhaven.HighlandFestivals;

namespace Reedhaven;

/// <summary>A picture as high as a house that hangs from a rack of timber. It is unrolled from the top, and rolled up again before it goes.</summary>
sealed class WovenPicture(SceneObject under, Material paint, Material? glow)
{
    /// <summary>Seconds for which it stands, and in which it unrolls.</summary>
    const float Stands = 95, Unrolls = 3.2f;

    const float Width = 1.65f, Drop = 1.49f, Bar = 1.75f;

    /// <summary>Its stitches across and down.</summary>
    const int Columns = 66, Rows = 68;

    const int Homespun = 5;

    /// <summary>Of the dowel at its lower edge, and of all its cloth wound around it.</summary>
    const float Dowel = 0.026f, FullRoll = 0.078f;

    readonly SetPiece rack = new(under, "Shoton timber rack", paint), flames = new(under, "Picture lamp flames", glow, ShadowCasting.Off);
    SetPiece? cloth, roll;
    float age;

    public bool Shown => rack.Shown;

    /// <summary>The two lamps at its feet, as the island's lamps are listed.</summary>
    public readonly Vector4[] Lamps = new Vector4[2];

    /// <summary>Sets the rack up, with the picture still on its roll.</summary>
    public void Raise(Vector3 at, Quaternion turn, IslandTerrain ground)
    {
        Place(at, turn, ground);
        if (cloth is null)
        {
            cloth = new SetPiece(rack.Object, "Shoton woven figure", paint);
            roll = new SetPiece(rack.Object, "Lower dowel", paint);
            cloth.Show(Weaving(), Homespun);
            var dowel = new GeoBuilder();
            dowel.Rod(Matrix4x4.Identity, new(-0.8415f, 0, 0), new(0.8415f, 0, 0), Dowel, Wine, Geo.Cyl16Closed);
            roll.Show(dowel);
            cloth.Object.LocalPosition = new Vector3(0, Bar, 0);
        }
        age = 0;
        Unroll(0);
    }

    /// <summary>Puts the rack somewhere; its posts and lamps reach down to the ground.</summary>
    public void Place(Vector3 at, Quaternion turn, IslandTerrain ground)
    {
        GeoBuilder timber = new(), fire = new();
        for (var s = -1; s <= 1; s += 2)
        {
            timber.Rod(Matrix4x4.Identity, Foot(0.925f * s, 0), new(0.925f * s, 1.88f, 0), 0.032f, CedarWood, Geo.Cyl16Closed);
            timber.Rod(Matrix4x4.Identity, Foot(0.925f * s, -0.26f), new(0.925f * s, 0.9625f, 0), 0.022f, CedarWood, Geo.Cyl16Closed);
            timber.Rod(Matrix4x4.Identity, new(0.925f * s, 1.725f, 0), new(0.925f * s, 1.773f, 0), 0.039f, Ochre, Geo.Cyl16Closed);

            // A lamp on a stone that stands out of the rock. Its light climbs the cloth.
            var stone = Foot(0.52f * s, 0.42f);
            var top = stone with { Y = Below(stone, ground.RockTopAt) + 0.1f };
            timber.Rod(Matrix4x4.Identity, stone, top, 0.055f, Ink, Geo.Cyl16Closed);
            ButterLamp.Add(timber, fire, Matrix4x4.TRS(top, Quaternion.Identity, new Vector3(3)));
            Lamps[(s + 1) / 2] = new Vector4(at + Vector3.Transform(top with { Y = 1 }, turn), 0.62f);
        }
        timber.Rod(Matrix4x4.Identity, new(-0.995f, Bar, 0), new(0.995f, Bar, 0), 0.033f, CedarWood, Geo.Cyl16Closed);
        foreach (var (piece, shape) in new[] { (rack, timber), (flames, fire) })
        {
            piece.Show(shape);
            (piece.Object.Position, piece.Object.Rotation) = (at, turn);
        }

        Vector3 Foot(float x, float z) => new(x, Below(new Vector3(x, 0, z), ground.HeightAt) - 0.015f, z);

        float Below(Vector3 foot, Func<float, float, float> height)
        {
            var place = at + Vector3.Transform(foot with { Y = 0 }, turn);
            return height(place.X, place.Z) - at.Y;
        }
    }

    /// <summary>False when its time is over.</summary>
    public bool Step(float dt)
    {
        var before = age;
        age += dt;
        if (before < Unrolls || age > Stands - Unrolls) Unroll(Noise.Smooth(Maths.Clamp01(MathF.Min(age, Stands - age) / Unrolls)));
        return age <= Stands;
    }

    /// <summary>Shows the upper rows of the picture, and the rest as a roll that grows thinner.</summary>
    void Unroll(float share)
    {
        var rows = (int)MathF.Ceiling(Rows * share);
        cloth!.View.IndexLimit = rows * Columns * 12;
        var radius = MathF.Sqrt(Maths.Lerp(FullRoll * FullRoll, Dowel * Dowel, share));
        roll!.Object.LocalScale = new Vector3(1, radius / Dowel, radius / Dowel);
        roll.Object.LocalPosition = new Vector3(0, Bar - Drop * share, Sag(share) + radius);
    }

    public void Hide()
    {
        rack.Hide();
        flames.Hide();
    }

    public void Destroy()
    {
        foreach (var piece in (ReadOnlySpan<SetPiece?>)[rack, flames, cloth, roll]) piece?.Destroy();
    }

    /// <summary>How far the cloth hangs forward, in parts of the way down.</summary>
    static float Sag(float v) => 0.046f * v * v + 0.028f;

    /// <summary>A quad for the front and the back of each stitch, row by row from the top.</summary>
    static GeoBuilder Weaving()
    {
        var g = new GeoBuilder();
        g.Reserve(8 * Columns * Rows, 12 * Columns * Rows);
        for (var i = 0; i < Rows; i++)
            for (var j = 0; j < Columns; j++)
            {
                float left = (float)j / Columns - 0.5f, right = (j + 1f) / Columns - 0.5f, upper = (float)i / Rows, lower = (i + 1f) / Rows;
                Vector3 a = Knot(left, upper), b = Knot(right, upper), c = Knot(right, lower), d = Knot(left, lower);
                // No two skeins of wool are dyed alike.
                var dye = Geo.Vary(Weave((left + right) / 2, (upper + lower) / 2), Noise.Hash(i, j, 60), 0.07f);
                g.Face(a, b, c, d, Vector3.UnitZ, dye);
                g.Face(a, b, c, d, -Vector3.UnitZ, dye * 0.8f);
            }

        // Threads are counted around a body and along it, so the sheet is wound around one.
        for (var v = 0; v < g.Count; v++)
        {
            var (sin, cos) = MathF.SinCos(g.pos[v].X / Width * 6.2f);
            g.bb[v] = new Vector3(0.1f * sin, 0.46f * g.pos[v].Y, 0.1f * cos);
        }
        return g;

        static Vector3 Knot(float u, float v) => new(Width * u, -Drop * v, Sag(v) + 0.026f * MathF.Cos(23.5f * u) * MathF.Sin(2.1f * v));
    }

    /// <summary>The colour of a stitch, at a place across the picture from −0.5 to 0.5 and down it from 0 to 1.</summary>
    internal static Color Weave(float x, float y)
    {
        var side = MathF.Abs(x);

        // Borders, from the outside inwards
        if (y is > 0.957f or < 0.036f || side > 0.472f) return Wine;
        if (y is > 0.933f or < 0.05f || side > 0.454f) return Ochre;
        if (y is > 0.87f or < 0.1f || side > 0.402f) return (Maths.Floor(38 * y) + Maths.Floor(40 * (x + 0.55f))) % 9 == 0 ? Ochre : Lapis;
        if (y is > 0.852f or < 0.116f || side > 0.389f) return Linen;

        // The seat, with a fringe
        if (side < 0.24f && y is > 0.74f and < 0.8f && 6 * (y - 0.74f) + MathF.Abs(MathF.Sin(46 * (x + 0.25f))) > 0.6f) return Wine;
        if (Within(0.704f, 0.247f, 0.064f)) return Ochre;

        // Knees, hands, the robe over one shoulder, face and hair
        if (Within(0.651f, 0.226f, 0.079f)) return Wine;
        if (Within(0.598f, 0.078f, 0.026f)) return Linen;
        if (y is > 0.405f and < 0.642f && side < 0.32f * (y - 0.405f) + 0.075f) return x > 0.66f * (y - 0.48f) - 0.01f ? Ochre : Wine;
        if (Within(0.38f, 0.063f, 0.077f)) return Ochre;
        if (Within(0.321f, 0.065f, 0.049f) || Within(0.278f, 0.025f, 0.029f)) return Ink;

        // Light around the head and the body
        if (Within(0.361f, 0.145f, 0.16f)) return Linen;
        return Within(0.49f, 0.253f, 0.285f) ? Pine : Lapis;

        bool Within(float middle, float wide, float high) => x / wide * (x / wide) + (y - middle) / high * ((y - middle) / high) < 1;
    }
}
