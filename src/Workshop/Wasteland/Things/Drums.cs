namespace Reedhaven.Workshop;

/// <summary>Round things of sheet metal.</summary>
static class Drums
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.barrel-red",             s => Drum(s, "#9a3f2f")),
        ("fab.SM_Barrel",               s => Drum(s, "#4f6a70", "#b9a24e")),
        ("apoc.toxic-barrel",           s => Drum(s, "#b09a3a", "#2c2b27")),
        ("ind.industrial-dirty-barrel", s => Drum(s, "#5b5a52", null, 0.29f, 0.88f)),
    ];

    public static void Drum(Sculpture s, string paint, string? band = null, float radius = 0.29f, float height = 0.88f, bool lying = false)
    {
        using var _ = lying ? s.In(Matrix4x4.TRS(new(0, radius, -height / 2), Rotation.Euler(90, 0, 0), Vector3.One)) : s.At(0, 0, 0);
        s.Skin = Ruined.Painted(paint);
        float r = radius, h = height;
        s.Turn(14, (r, 0), (r, h * 0.31f), (r * 1.05f, h * 0.33f), (r, h * 0.35f), (r, h * 0.65f), (r * 1.05f, h * 0.67f), (r, h * 0.69f), (r * 1.01f, h), (r * 0.93f, h), (r * 0.93f, h * 0.975f));
        s.Disc(r * 0.93f, h * 0.975f, 14);
        if (lying) s.Disc(r, 0, 14, false);
        if (band != null) { s.Skin = Ruined.Painted(band); s.Turn(14, (r * 1.005f, h * 0.38f), (r * 1.005f, h * 0.62f)); }
        s.Skin = Ruined.Iron();
        using (s.At(r * 0.55f, h * 0.97f, 0)) s.Turn(6, (0.05f, 0), (0.05f, 0.03f), (0.001f, 0.035f));
    }
}
