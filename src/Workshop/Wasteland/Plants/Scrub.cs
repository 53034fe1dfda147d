namespace Reedhaven.Workshop;

/// <summary>Plants that have dried.</summary>
static class Scrub
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.dead-tree",       s => Branch(s, default, new(0.06f, 1, 0), 2.2f, 0.2f, 5)),
        ("apoc.dead-tree-small", s => Branch(s, default, new(-0.1f, 1, 0.05f), 1.25f, 0.11f, 4)),
        ("apoc.grass-dry-tall",  s => Tuft(s, 26, 0.75f, 0.5f, "#b8a26a")),
        ("apoc.grass-dry-small", s => Tuft(s, 18, 0.35f, 0.5f, "#ad9a66")),
        ("apoc.bush-mixed",      Bush),
        ("fab.SM_Cactus",        Cactus),
    ];

    static void Branch(Sculpture s, Vector3 from, Vector3 way, float length, float radius, int left)
    {
        s.Skin = Ruined.Wood("#8d8069");
        way = Maths.Normalise(way);
        var bend = new Vector3(s.Chance(-0.25f, 0.25f), s.Chance(-0.05f, 0.15f), s.Chance(-0.25f, 0.25f));
        Vector3 mid = from + way * length * 0.5f + bend * length * 0.15f, end = from + Maths.Normalise(way + bend) * length;
        s.Tube([from, mid, end], radius, left > 3 ? 7 : left > 1 ? 4 : 3, t => Maths.Lerp(1, left > 1 ? 0.62f : 0.15f, t));
        if (left <= 1) return;
        var n = left > 3 ? 3 : 2;
        for (var i = 0; i < n; i++)
        {
            var a = i * MathF.Tau / n + s.Chance(-0.6f, 0.6f);
            var out_ = new Vector3(MathF.Cos(a), s.Chance(0.05f, 0.5f), MathF.Sin(a));
            Branch(s, Vector3.Lerp(mid, end, i == 0 ? 1 : s.Chance(0.3f, 1)), way + bend * 0.5f + out_ * s.Chance(0.55f, 0.95f), length * s.Chance(0.6f, 0.78f), radius * 0.6f, left - 1);
        }
    }

    public static void Tuft(Sculpture s, int blades, float height, float spread, string colour)
    {
        for (var i = 0; i < blades; i++)
        {
            s.Skin = new Skin(Area.Straw, colour) { Variety = 0.25f, Ages = Ageing.Felt };
            var a = s.Chance(0, 6.28f);
            float r = spread * MathF.Sqrt(s.Chance()) * 0.5f, h = height * s.Chance(0.6f, 1), lean = s.Chance(0.1f, 0.5f), w = s.Chance(0.012f, 0.022f);
            var (sn, cs) = MathF.SinCos(a);
            s.Surface(1, 2, (u, v) => new(cs * (r + lean * h * v * v) - sn * w * (1 - v) * (2 * u - 1), h * v * (1 - 0.25f * lean * v), sn * (r + lean * h * v * v) + cs * w * (1 - v) * (2 * u - 1)), true);
        }
    }

    static void Bush(Sculpture s)
    {
        for (var i = 0; i < 7; i++) Branch(s, new(s.Chance(-0.15f, 0.15f), 0, s.Chance(-0.15f, 0.15f)), new(s.Chance(-1, 1), 1, s.Chance(-1, 1)), 0.5f, 0.025f, 3);
        Tuft(s, 14, 0.7f, 0.9f, "#8f8a5a");
    }

    static void Cactus(Sculpture s)
    {
        s.Skin = new Skin(Area.Plain, "#667a52") { Variety = 0.05f, Ages = Ageing.Felt };
        Arm([new(0, 0, 0), new(0.03f, 1, 0), new(0, 2.2f, 0.02f)], 0.17f);
        Arm([new(0.1f, 0.9f, 0), new(0.42f, 0.95f, 0), new(0.5f, 1.2f, 0), new(0.5f, 1.75f, 0)], 0.11f);
        Arm([new(0, 1.2f, -0.1f), new(-0.06f, 1.25f, -0.38f), new(-0.08f, 1.45f, -0.46f), new(-0.08f, 1.8f, -0.46f)], 0.1f);
        void Arm(Vector3[] line, float r) => s.Tube([.. line, line[^1] + new Vector3(0, 0.8f * r, 0)], r, 9, t => t > 0.999f ? 0.3f : 1);
    }
}
