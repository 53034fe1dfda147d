namespace Reedhaven.Workshop;

/// <summary>
/// All cars, vans, buses and lorries are one thing with other measures: a shell drawn over a row of ribs,
/// a cabin on it, wheels below. Places along the car count from its middle to the front.
/// </summary>
static class Cars
{
    // Their makers look ahead, all others to −z.
    public static IEnumerable<(string Id, Action<Sculpture> Make)> All => ahead.Select(car => (car.Id, (Action<Sculpture>)(s => { using (s.Turned(180)) car.Make(s); })));

    static readonly (string Id, Action<Sculpture> Make)[] ahead =
    [
        ("apoc.sedan",                      s => Make(s, new(4.7f, 1.9f, 1.45f, "#7d8b8f"))),
        ("td.TD_Compact",                   s => Make(s, new(3.8f, 1.7f, 1.55f, "#8e4a3c") { Cabin = new(0.8f, 0.35f, -1.35f, -1.75f), Axles = new(1.2f, -1.2f), Boot = 0.96f })),
        ("sub.suburban-classic-car",        s => Make(s, new(5.2f, 1.95f, 1.42f, "#6f8f86") { Bonnet = 0.92f, Boot = 0.9f, Cabin = new(0.75f, 0.3f, -0.85f, -1.3f), Axles = new(1.6f, -1.5f), Wheel = 0.35f })),
        ("td.TD_Suv",                       s => Make(s, new(4.8f, 2, 1.85f, "#5d6b4f") { Sill = 0.42f, Belt = 1.12f, Bonnet = 1.08f, Boot = 1.12f, Cabin = new(0.9f, 0.5f, -2.0f, -2.3f), Wheel = 0.4f, Windows = 3, Narrow = 0.85f })),
        ("apoc.pickup-truck",               Pickup),
        ("apoc.cargo-van",                  s => Make(s, new(5.6f, 2.1f, 2.5f, "#b8b2a3") { Sill = 0.4f, Belt = 1.3f, Bonnet = 1.1f, Boot = 1.3f, Cabin = new(2.1f, 1.3f, -2.68f, -2.76f), Wheel = 0.38f, Axles = new(1.85f, -1.6f), Windows = 3, Narrow = 0.9f })),
        ("sci.sci-fi-vehicles-siege-sedan", s => Make(s, new(5.1f, 2.1f, 1.6f, "#3f4d5c") { Armour = true, Wheel = 0.4f, Sill = 0.4f, Belt = 1.05f, Bonnet = 1, Boot = 1.02f })),
        ("td.TD_Trolleybus",                Bus),
        ("td.TD_Truck_01",                  Truck),
    ];

    /// <summary>Heights and places of a car, from the ground and from its middle.</summary>
    public readonly record struct Car(float Length, float Width, float Height, string Paint)
    {
        public float Sill { get; init; } = 0.3f;
        public float Belt { get; init; } = 0.95f;
        public float Bonnet { get; init; } = 0.88f;
        public float Boot { get; init; } = 0.92f;

        /// <summary>Foot and head of windscreen and rear window, along the car.</summary>
        public Vector4 Cabin { get; init; } = new(0.85f, 0.25f, -0.95f, -1.55f);
        public float Wheel { get; init; } = 0.32f;
        public Vector2 Axles { get; init; } = new(1.42f, -1.35f);
        public float Narrow { get; init; } = 0.80f;
        public int Windows { get; init; } = 2;
        public bool Armour { get; init; }
    }

    public static void Make(Sculpture s, Car c)
    {
        var (l, w) = (c.Length / 2, c.Width / 2);
        // Ribs stand close where the wheels cut into the shell.
        List<float> ribs = [-l, -l + 0.06f, -l + 0.3f, c.Cabin.W, c.Cabin.X, 0.1f, l - 0.35f, l - 0.08f, l];
        foreach (var axle in (ReadOnlySpan<float>)[c.Axles.X, c.Axles.Y])
            foreach (var a in (ReadOnlySpan<float>)[-1.28f, -1.27f, -0.95f, -0.5f, 0, 0.5f, 0.95f, 1.27f, 1.28f]) ribs.Add(axle + a * c.Wheel);
        ribs.RemoveAll(z => z < -l || z > l);
        ribs.Sort();
        for (var i = ribs.Count - 1; i > 0; i--) if (ribs[i] - ribs[i - 1] < 0.002f) ribs.RemoveAt(i);

        s.Skin = Ruined.Painted(c.Paint);
        const int across = 10;
        s.Surface(across, ribs.Count - 1, (u, v) =>
        {
            var k = v * (ribs.Count - 1);
            var i = Math.Clamp((int)k, 0, ribs.Count - 2);
            var z = Maths.Lerp(ribs[i], ribs[i + 1], k - i);
            return Shell(1 - u, z);
        });
        // Nose and tail
        foreach (var end in (ReadOnlySpan<float>)[1, -1])
        {
            var z = end * (l - 0.005f);
            s.Panel(Shell(0, z), Shell(1, z), Shell(0.7f, z), Shell(0.3f, z), new(0, 0, end));
        }

        Vector3 Shell(float u, float z)
        {
            var arch = c.Sill;
            foreach (var axle in (ReadOnlySpan<float>)[c.Axles.X, c.Axles.Y])
            {
                var d = MathF.Abs(z - axle) / (1.275f * c.Wheel);
                if (d < 1) arch = MathF.Max(arch, c.Wheel * (1 + 1.22f * MathF.Sqrt(1 - d * d)));
            }
            var top = z > c.Cabin.X ? Maths.Lerp(c.Belt, c.Bonnet, Maths.SmoothStep(c.Cabin.X, l, z)) : z < c.Cabin.W ? Maths.Lerp(c.Belt, c.Boot, Maths.SmoothStep(c.Cabin.W, -l, z)) : c.Belt;
            var near = MathF.Min(1, (l - MathF.Abs(z)) / 0.3f);
            top -= 0.10f * (1 - near) * (1 - near);
            var wide = w * (0.94f + 0.06f * MathF.Sqrt(MathF.Max(near, 0)));
            // From the left sill up, over the top and down again
            var t = MathF.Abs(2 * u - 1);
            var side = u < 0.5f ? -1 : 1;
            var (x, y) = t > 0.8f ? (1f, Maths.Lerp(0.45f, 0, (t - 0.8f) / 0.2f)) : t > 0.6f ? (Maths.Lerp(0.97f, 1, (t - 0.6f) / 0.2f), Maths.Lerp(0.86f, 0.45f, (t - 0.6f) / 0.2f))
                : t > 0.4f ? (Maths.Lerp(0.88f, 0.97f, (t - 0.4f) / 0.2f), Maths.Lerp(0.985f, 0.86f, (t - 0.4f) / 0.2f)) : (t / 0.4f * 0.88f, 1 + 0.015f * (1 - t / 0.4f));
            return new(side * x * wide, Maths.Lerp(arch, top, y), z);
        }

        Cabin(s, c, w);
        Trim(s, c, l, w);
        foreach (var axle in (ReadOnlySpan<float>)[c.Axles.X, c.Axles.Y])
            foreach (var side in (ReadOnlySpan<float>)[1, -1]) Tyres.Wheel(s, side * (w - 0.11f), axle, c.Wheel, s.Chance() < 0.3f);
        // Underneath it is dark.
        s.Skin = Ruined.Dark;
        s.Box(0, c.Sill + 0.12f, 0, c.Width - 0.34f, 0.2f, c.Length - 0.3f, Faces.Top, 0);
    }

    static void Cabin(Sculpture s, Car c, float w)
    {
        var v = c.Cabin;
        float foot = c.Belt - 0.02f, head = c.Height, low = w * 0.93f, high = w * c.Narrow;
        Vector3 P(float x, float y, float z) => new(x, y, z);
        Vector3 a = P(low, foot, v.X), b = P(high, head - 0.05f, v.Y), d = P(high, head - 0.05f, v.Z), e = P(low, foot, v.W);
        static Vector3 M(Vector3 p) => p with { X = -p.X };

        s.Skin = Ruined.Glass;
        var front = Maths.Normalise(Vector3.Cross(b - a, Vector3.UnitX));
        s.Panel(a, M(a), M(b), b, front.Y < 0 ? -front : front);
        var back = Maths.Normalise(Vector3.Cross(e - d, Vector3.UnitX));
        s.Panel(e, M(e), M(d), d, back.Y < 0 ? -back : back);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            Vector3 S(Vector3 p) => side > 0 ? p : M(p);
            s.Panel(S(a), S(b), S(d), S(e), new(side, 0.25f, 0));
        }
        // Roof and posts
        s.Skin = Ruined.Painted(c.Paint);
        s.Surface(4, 3, (x, z) =>
        {
            var q = 1 - 2 * x;
            return new(q * (high + 0.03f), head - 0.07f * MathF.Pow(MathF.Abs(q), 3) - 0.03f * MathF.Pow(MathF.Abs(2 * z - 1), 3), Maths.Lerp(v.Z - 0.05f, v.Y + 0.05f, z));
        });
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            Vector3 S(Vector3 p) => side > 0 ? p : M(p);
            Post(S(a), S(b));
            Post(S(e), S(d));
            Post(S(b), S(d));
            for (var i = 1; i < c.Windows; i++)
            {
                var t = (float)i / c.Windows;
                Post(S(Vector3.Lerp(a, e, t)), S(Vector3.Lerp(b, d, t)));
            }
            if (c.Armour)
            {
                s.Skin = Ruined.Sheet("#7b7a74");
                Vector3 m0 = Vector3.Lerp(a, e, 0.1f), m1 = Vector3.Lerp(a, e, 0.9f), n1 = Vector3.Lerp(b, d, 0.9f), n0 = Vector3.Lerp(b, d, 0.1f);
                var off = new Vector3(0.05f, 0, 0);
                s.Panel(S(m0 + off), S(m1 + off), S(Vector3.Lerp(m1, n1, 0.7f) + off), S(Vector3.Lerp(m0, n0, 0.7f) + off), new(side, 0.1f, 0));
                s.Skin = Ruined.Painted(c.Paint);
            }
        }
        void Post(Vector3 from, Vector3 to) => s.Beam(from, to, 0.06f, 0.06f, new(MathF.Sign(from.X), 0.1f, 0), Faces.Ends);
    }

    static void Trim(Sculpture s, Car c, float l, float w)
    {
        foreach (var end in (ReadOnlySpan<float>)[1, -1])
        {
            s.Skin = Ruined.Iron("#8f8d86");
            if (s.Chance() > 0.2f)
                using (s.At(0, c.Sill + 0.17f, end * (l + 0.03f), new(0, 0, s.Chance(-2.5f, 2.5f)))) s.Box(0, 0, 0, c.Width * 0.97f, 0.13f, 0.1f, Faces.None, 0.03f);
            s.Skin = Ruined.Lamp(end > 0 ? "#d8d2bd" : "#8c2b1e");
            var y = (end > 0 ? c.Bonnet : c.Boot) - 0.2f;
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
                s.Box(side * (w - 0.23f), y, end * (l - 0.005f), 0.27f, 0.13f, 0.04f, end > 0 ? Faces.Back : Faces.Front, 0.012f);
            if (end < 0) continue;
            s.Skin = Ruined.Dark;
            s.Box(0, y - 0.01f, l, c.Width * 0.5f, 0.14f, 0.02f, Faces.Back, 0);
        }
        // Seams of the doors, handles, mirrors
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            s.Skin = Ruined.Dark;
            for (var i = 0; i <= c.Windows; i++)
            {
                var z = Maths.Lerp(c.Cabin.X - 0.05f, c.Cabin.W + 0.25f, (float)i / c.Windows);
                s.Box(side * (w * 0.995f), Maths.Lerp(c.Sill, c.Belt, 0.5f), z, 0.012f, (c.Belt - c.Sill) * 0.78f, 0.02f, Faces.None, 0);
                if (i == c.Windows) break;
                s.Skin = Ruined.Iron();
                s.Box(side * (w + 0.005f), c.Belt - 0.16f, z - 0.55f, 0.02f, 0.03f, 0.14f, Faces.None, 0.006f);
                s.Skin = Ruined.Dark;
            }
            if (s.Chance() < 0.7f) s.Box(side * (w + 0.09f), c.Belt + 0.08f, c.Cabin.X - 0.2f, 0.16f, 0.11f, 0.06f, Faces.None, 0.02f);
        }
    }

    static void Pickup(Sculpture s)
    {
        Make(s, new(5.4f, 2.05f, 1.85f, "#a8897c") { Sill = 0.42f, Belt = 1.12f, Bonnet = 1.08f, Boot = 1.08f, Cabin = new(1.0f, 0.55f, -0.35f, -0.5f), Wheel = 0.4f, Windows = 1, Axles = new(1.65f, -1.6f), Narrow = 0.84f });
        s.Skin = Ruined.Dark;
        s.Box(0, 1.09f, -1.65f, 1.6f, 0.04f, 1.9f, Faces.Bottom, 0);
        s.Skin = Ruined.Painted("#a8897c");
        foreach (var side in (ReadOnlySpan<float>)[1, -1]) s.Box(side * 0.93f, 1.2f, -1.65f, 0.14f, 0.24f, 2.06f, Faces.Bottom, 0.03f);
        s.Box(0, 1.2f, -2.6f, 1.9f, 0.24f, 0.1f, Faces.Bottom, 0.03f);
        s.Skin = Ruined.Wood();
        s.Box(0.3f, 1.28f, -1.5f, 0.5f, 0.36f, 0.5f);
    }

    static void Bus(Sculpture s)
    {
        Make(s, new(11.4f, 2.5f, 3.1f, "#a8543f") { Sill = 0.42f, Belt = 1.35f, Bonnet = 1.35f, Boot = 1.35f, Cabin = new(5.6f, 5.35f, -5.35f, -5.6f), Wheel = 0.5f, Axles = new(3.7f, -2.9f), Windows = 8, Narrow = 0.95f });
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[0.3f, -0.3f]) s.Rod(new(x, 3.05f, 0.4f), new(x * 1.8f, 3.45f, -5.4f), 0.03f, 4);
        s.Box(0, 3.16f, 0.9f, 1.2f, 0.2f, 1.8f, Faces.Bottom, 0.05f);
    }

    static void Truck(Sculpture s)
    {
        Make(s, new(7.1f, 2.4f, 2.5f, "#5d6b4f") { Sill = 0.6f, Belt = 1.5f, Bonnet = 1.42f, Boot = 1.0f, Cabin = new(2.2f, 1.95f, 0.95f, 0.8f), Wheel = 0.5f, Axles = new(2.55f, -2.1f), Windows = 1, Narrow = 0.88f });
        s.Skin = Ruined.Wood("#7a6a50");
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            for (var i = 0; i < 3; i++) s.Box(side * 1.17f, 1.35f + i * 0.28f, -1.45f, 0.06f, 0.25f, 4.1f, Faces.None, 0.01f);
        for (var i = 0; i < 3; i++) s.Box(0, 1.35f + i * 0.28f, 0.56f, 2.3f, 0.25f, 0.06f, Faces.None, 0.01f);
        s.Skin = Ruined.Soft("#6f7358");
        s.Surface(6, 5, (u, v) => new((u - 0.5f) * 2.36f * (1 - 0.06f * MathF.Sin(u * MathF.PI)), 2.1f + 0.95f * MathF.Sqrt(MathF.Sin(MathF.Max(u, 0.001f) * MathF.PI * 0.998f + 0.002f)) - 0.06f * MathF.Abs(MathF.Sin(v * 12)), Maths.Lerp(-3.5f, 0.55f, v)), true);
    }
}
