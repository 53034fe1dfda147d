/*
 * Builds metal drums that differ in paint, band, dents and lid. The entries of All call Drum with
 * their own arguments, and Drum adds the wall, band and filling or lid to the Sculpture first and
 * bends them together at the end. Keep that order, since a dent only reaches vertices that exist
 * already.
 */
namespace Reedhaven.Workshop;

/// <summary>Drums of sheet metal, none of them round any more.</summary>
static class Drums
{
    const float Radius = 0.285f, Height = 0.88f;

    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.barrel-red",             s => Drum(s, "#9a3f2f", open: true)),
        ("fab.SM_Barrel",               s => Drum(s, "#4f6a70", "#b9a24e", dents: 3)),
        ("apoc.toxic-barrel",           s => Drum(s, "#b09a3a", "#2c2b27")),
        ("ind.industrial-dirty-barrel", s => Drum(s, "#5b5a52", dents: 5)),
    ];

    /// <param name="open">Without its lid, and half full of sand.</param>
    public static void Drum(Sculpture s, string paint, string? band = null, int dents = 2, bool open = false)
    {
        const float r = Radius, h = Height, swage = 0.018f;
        var since = s.VertexCount;
        s.Skin = Ruined.Painted(paint);
        // The outline climbs the outside, folds over the rim and comes down inside. In an open
        // drum it goes on to 0.5 h, below the sand at 0.62 h, so no gap shows round the filling.
        s.Turn(14, (r, 0), (r, h * 0.16f), (r, h * 0.31f), (r + swage, h * 0.33f), (r, h * 0.35f), (r, h * 0.5f), (r, h * 0.65f),
            (r + swage, h * 0.67f), (r, h * 0.69f), (r, h * 0.85f), (r * 1.02f, h), (r * 0.94f, h), (r * 0.94f, h * (open ? 0.5f : 0.97f)));
        if (band is not null)
        {
            s.Skin = Ruined.Painted(band);
            s.Turn(14, (r + 0.003f, h * 0.38f), (r + 0.003f, h * 0.5f), (r + 0.003f, h * 0.62f));
        }
        if (open)
        {
            s.Skin = Ruined.Felt("#8d7550");
            s.Disc(r * 0.94f, h * 0.62f, 14);
        }
        else
        {
            s.Skin = Ruined.Painted(paint);
            s.Disc(r * 0.94f, h * 0.97f, 14);
            s.Skin = Ruined.Iron();
            using (s.At(r * 0.55f, h * 0.96f, 0)) s.Turn(6, (0.045f, 0), (0.045f, 0.03f), (0.001f, 0.035f));
        }

        for (var i = 0; i < dents; i++)
        {
            var (sin, cos) = MathF.SinCos(s.Chance(0, MathF.Tau));
            // The dent sits on the wall at a random angle and pushes towards the axis. Counting
            // from since moves the band with the wall, which would otherwise stand clear of it.
            s.Dent(since, new(sin * r, s.Chance(0.15f, 0.95f) * h, cos * r), s.Chance(0.2f, 0.34f), new Vector3(-sin, 0, -cos) * s.Chance(0.03f, 0.085f));
        }
    }
}
