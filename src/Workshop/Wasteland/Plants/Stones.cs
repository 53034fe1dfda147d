namespace Reedhaven.Workshop;

/// <summary>Rocks with broken faces and layers.</summary>
static class Stones
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("td.TD_Stone_04", s => Rock(s, 5, new(0.9f, 0.5f, 0.75f), 0.17f)),
        ("fab.SM_Rock_04", s => Rock(s, 17, new(4.5f, 3, 4), 0.6f)),
        // On the horizon
        ("fab.SM_Rock_01", s => Rock(s, 23, new(21, 10, 15), 1.6f)),
        ("fab.SM_Rock_03", s => Rock(s, 31, new(25, 8, 17), 1.6f)),
        ("fab.SM_Rock_05", s => Rock(s, 37, new(18, 13, 14), 1.6f)),
        ("fab.SM_Mountain_01", s => Rock(s, 43, new(450, 100, 210), 14)),
        ("fab.SM_Mountain_02", s => Rock(s, 47, new(380, 120, 230), 14)),
    ];

    static void Rock(Sculpture s, int seed, Vector3 half, float cell)
    {
        s.Skin = Ruined.Concrete("#a08a6c");
        var faces = new Vector4[17];
        for (var i = 0; i < faces.Length; i++)
        {
            var y = 1 - 2 * (i + 0.5f) / faces.Length;
            var a = i * 2.399963f + 1.4f * Noise.Hash(i, seed, 1);
            var n = Maths.Normalise(new Vector3(MathF.Cos(a) * MathF.Sqrt(1 - y * y), y * 0.6f, MathF.Sin(a) * MathF.Sqrt(1 - y * y)));
            faces[i] = new Vector4(n, 0.55f + 0.33f * Noise.Hash(i, seed, 3));
        }
        s.Carve(new(-half.X, 0, -half.Z), new(half.X, 2 * half.Y, half.Z), cell, p =>
        {
            var q = new Vector3(p.X, p.Y - half.Y * 0.55f, p.Z) / half;
            var d = q.Length() - 1;
            foreach (var f in faces) d = MathF.Max(d, Vector3.Dot(q, new(f.X, f.Y, f.Z)) - f.W);
            // Layers of sandstone
            d += 0.03f * MathF.Sin(p.Y / half.Y * 16 + 3 * Sculpture.Rough(p / half.X, seed));
            return MathF.Max(d * half.Y, -p.Y);
        });
    }
}
