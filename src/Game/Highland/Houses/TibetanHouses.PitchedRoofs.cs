namespace Reedhaven;

// Roofs with two slopes: shingles below poles and stones, and slates between crossed boards. Their ridge runs along x.
static partial class TibetanHouses
{
    /// <summary>Lays the shingles of one slope, and snow on them.</summary>
    /// <param name="T">In the middle of the roof's foot.</param>
    /// <param name="rw">The roof's length along its ridge.</param>
    /// <param name="halfD">From the ridge to the eaves.</param>
    /// <param name="sz">The side of z to which the slope falls.</param>
    /// <param name="a">Shingles have this colour or b.</param>
    /// <param name="snow">Receives the snow; none lies without it.</param>
    public static void Shingles(
        GeoBuilder g, Matrix4x4 T, float rw, float halfD, float rise, float slopeLen, float pitchDeg, int courses, int sz, Color a, Color b,
        float age, Noise.Rng r, GeoBuilder? snow)
    {
        // A little flatter than the roof, so that each course lies on the one below
        var tilt = Matrix4x4.Rotate(Rotation.Euler((pitchDeg - 5) * sz, 0, 0));
        var count = Math.Max(Maths.Round(rw / 0.13f), 4);
        var wide = rw / count;
        var length = slopeLen / courses + 0.036f;
        var alpha = age > 0 ? Maths.Clamp(age, 0.2f, 0.98f) : 1;
        var white = 0;
        for (var i = 0; i < courses; i++)
        {
            var t = (i + 0.5f) / courses;
            var z = (0.95f * halfD + (0.04f - 0.95f * halfD) * t) * sz;
            var y = (rise - 0.002f) * t + 0.022f;
            for (var j = -1; j <= count; j++)
            {
                var left = (i % 2 == 1 ? wide / 2 : 0) - rw / 2 + j * wide;
                float x0 = MathF.Max(left, -rw / 2), x1 = MathF.Min(left + wide, rw / 2);
                if (x1 - x0 < 0.02f) continue;
                var longer = 0.92f + 0.12f * r.Next();
                var colour = r.Next() < 0.5f ? a : b;
                colour = Geo.Vary(colour, r.Next(), 0.09f) with { W = alpha };
                g.Box(T * Matrix4x4.Translate(new Vector3((x0 + x1) / 2, y, z)) * tilt * Matrix4x4.Scale(new Vector3(x1 - x0 - 0.008f, 0.024f, length * longer)), colour);
            }
            if (snow is null || r.Next() >= 0.3f + 0.6f * t) continue;

            // Two more draws once placed the snow of this course alone, and every shingle after them depends on it.
            white++;
            r.Next();
            r.Next();
        }
        if (snow is null) return;

        // Snow thaws from the eaves upwards: one drift hangs from the ridge, and tongues of it reach further down.
        var slope = T * Geo.Mat(0, rise, 0, 1, 1, 1, sz > 0 ? 0 : MathF.PI) * Matrix4x4.Rotate(Rotation.Euler(pitchDeg, 0, 0));
        var low = slopeLen * (0.22f + 0.5f * white / courses);
        var tongues = new (float X, float Half, float Reach)[Maths.Clamp(Maths.Round(rw / 0.3f), 3, 6)];
        var longest = 0f;
        for (var i = 0; i < tongues.Length; i++)
        {
            var broad = rw / tongues.Length * (0.8f + 0.7f * r.Next());
            var x = rw * ((i + 0.2f + 0.6f * r.Next()) / tongues.Length - 0.5f);
            var reach = MathF.Min((0.06f + 0.3f * r.Next()) * slopeLen, 0.95f * slopeLen - low);
            tongues[i] = (x, broad / 2, reach);
            longest = MathF.Max(longest, reach);
        }
        // Its upper rim lies below the ridge beam.
        var depth = low + longest + 0.05f;
        SnowBed(snow, slope, new Vector3(0, 0.035f, depth / 2 - 0.05f), rw - 0.03f, depth, 0.05f, round: 0.05f, Thawed);

        float Thawed(float x)
        {
            var reach = 0f;
            foreach (var t in tongues) reach = MathF.Max(reach, t.Reach * (1 - (x - t.X) * (x - t.X) / (t.Half * t.Half)));
            return longest - reach;
        }
    }

    /// <summary>The measures that both roofs share.</summary>
    readonly record struct Slopes(Matrix4x4 R, float w, float d, float rise, float eaves, float overSide)
    {
        public float Half => d / 2 + eaves;
        public float Pitch => MathF.Atan2(rise, Half) / Maths.Radians;
        public float Length => MathF.Sqrt(rise * rise + Half * Half);
        public float W => w + 2 * overSide;
        public Matrix4x4 Tilt(int sz) => Matrix4x4.Rotate(Rotation.Euler(Pitch * sz, 0, 0));

        /// <summary>A board along the middle of a slope.</summary>
        public void Board(GeoBuilder g, float x, float y, int sz, float wide, float thick, float length, Color c) =>
            g.Box(R * Matrix4x4.Translate(new Vector3(x, y, Half * sz / 2)) * Tilt(sz) * Matrix4x4.Scale(new Vector3(wide, thick, length)), c);

        /// <summary>The walls below the ridge.</summary>
        public void Gables(GeoBuilder g, Color c)
        {
            foreach (var side in BothSides)
            {
                var x = 0.49f * w * side;
                foreach (var towards in BothSides)
                    g.Face(R.Point(new(x, 0, -0.49f * d)), R.Point(new(x, 0, 0.49f * d)), R.Point(new(x, rise - 0.01f, 0)), R.Vector(new(towards, 0, 0)), c);
            }
        }
    }

    /// <summary>A shingle roof that poles and stones hold down.</summary>
    /// <param name="baseCenter">The middle of the walls' top.</param>
    /// <param name="overSide">How far it reaches over the gables.</param>
    public static void AddPitchedKhamRoof(
        HouseParts P, Matrix4x4 F, Vector3 baseCenter, float w, float d, float rise, float age, Noise.Rng r, bool snowDust, float overSide)
    {
        const float Along = MathF.PI / 2;
        var S = new Slopes(F * Matrix4x4.Translate(baseCenter), w, d, rise, 0.12f, overSide);
        var (R, W, half, pitch) = (S.R, S.W, S.Half, S.Pitch);
        Color red = Aged(TimberRed, age), dark = Aged(TimberDark, age);

        // Gables, each with a vent
        S.Gables(P.timber, Aged(TimberCedar, age));
        foreach (var s in BothSides)
        {
            P.stone.Box(R, 0.49f * w * s + 0.008f * s, 0.44f * rise, 0, 0.014f, 0.068f, 0.082f, TrimBlack);
            P.timber.Box(R, 0.49f * w * s + 0.013f * s, 0.44f * rise, 0, 0.01f, 0.064f, 0.01f, red);
        }

        foreach (var sz in BothSides)
        {
            // Deck, shingles, and the ends of the rafters
            S.Board(P.timber, 0, rise / 2 - 0.018f, sz, W, 0.022f, S.Length, dark);
            Shingles(P.timber, R, W, half, rise, S.Length, pitch, Maths.Clamp(Maths.Round(S.Length / 0.11f), 4, 8), sz, ShingleMid, ShingleDark, age, r, snowDust ? P.plaster : null);
            var rafters = Maths.Clamp(Maths.Round(W / 0.11f), 6, 18);
            for (var k = 0; k < rafters; k++)
                P.timber.Add(Geo.Cyl10Closed, R * Geo.Mat(0.92f * W * k / (rafters - 1) - 0.46f * W, -0.008f, (half - 0.04f) * sz, 0.015f, 0.16f, 0.015f, 0, (pitch * sz + 90) * Maths.Radians), dark);

            // Poles with stones on them
            foreach (var f in poles)
            {
                // The upper one lies deep in the snow
                float y = (rise - 0.002f) * f + (snowDust && f > 0.5f ? 0.012f : 0.044f), z = (0.94f * half + (0.04f - 0.94f * half) * f) * sz;
                P.timber.Add(Geo.Cyl10Closed, R * Geo.Mat(0, y, z, 0.015f, W - 0.08f, 0.015f, 0, 0, Along), Aged(ShingleLight, age));
                var stones = Maths.Clamp(Maths.Round(W / 0.24f), 3, 9);
                for (var k = 0; k < stones; k++)
                {
                    var x = 0.84f * W * k / (stones - 1) - 0.42f * W + (r.Next() - 0.5f) * 0.04f;
                    var turn = Rotation.Euler(0.6f * pitch * sz, r.Next() * 180, 0);
                    P.stone.Add(SnowlandExtras.ManiCobbleMesh, R * Matrix4x4.TRS(new Vector3(x, y + 0.005f, z), turn, new Vector3(0.052f, 0.036f, 0.044f)), k % 2 == 0 ? StoneLight : StoneWarm);
                }
            }
        }

        // Ridge
        P.timber.Add(Geo.Cyl16Closed, R * Geo.Mat(0, rise + 0.036f, 0, 0.03f, W + 0.16f, 0.03f, 0, 0, Along), red);
        P.roof.Box(R, 0, rise + 0.062f, 0, W + 0.06f, 0.018f, 0.052f, BronzeDark);
        P.roof.Add(TreasureVaseMesh, R * Geo.Mat(0, rise + 0.072f, 0, 0.028f, 0.075f, 0.028f), GoldBright);

        // Boards along the gables
        foreach (var g in BothSides)
        {
            var x = g * (W / 2 + 0.015f);
            foreach (var sz in BothSides)
            {
                S.Board(P.timber, x, rise / 2 + 0.01f, sz, 0.026f, 0.052f, S.Length + 0.03f, red);
                P.timber.Add(Geo.Cyl10Closed, R * Geo.Mat(x + 0.025f * g, 0.52f * rise, 0.48f * half * sz, 0.02f, 0.1f, 0.02f, 0, 0, Along), dark);
            }
            P.timber.Box(R, x + 0.01f * g, rise - 0.05f, 0, 0.024f, 0.13f, 0.042f, red);
            P.roof.Box(R, x + 0.02f * g, rise - 0.06f, 0, 0.012f, 0.048f, 0.022f, GoldBright);
        }
    }

    // Where poles lie between the eaves (0) and the ridge (1)
    static readonly float[] poles = [0.32f, 0.68f];

    /// <summary>A roof of slates, its gable boards crossed above the ridge.</summary>
    public static void AddNyingchiGableRoof(HouseParts P, Matrix4x4 F, Vector3 baseCenter, float w, float d, float rise, float age, Noise.Rng r, float overSide)
    {
        var S = new Slopes(F * Matrix4x4.Translate(baseCenter), w, d, rise, 0.11f, overSide);
        var (R, W, half) = (S.R, S.W, S.Half);
        S.Gables(P.timber, Aged(TimberWarm, age));
        foreach (var sz in BothSides)
        {
            S.Board(P.timber, 0, rise / 2 - 0.016f, sz, W, 0.02f, S.Length, Aged(TimberDark, age));
            Shingles(P.stone, R, W, half, rise, S.Length, S.Pitch, Maths.Clamp(Maths.Round(S.Length / 0.1f), 4, 8), sz, SlateRoof, SlateRoofLt, 0, r, P.plaster);
        }
        P.timber.Add(Geo.Cyl16Closed, R * Geo.Mat(0, rise + 0.032f, 0, 0.026f, W + 0.1f, 0.026f, 0, 0, MathF.PI / 2), Aged(TimberDark, age));

        // Crossed boards
        foreach (var g in BothSides)
            foreach (var sz in BothSides)
            {
                var x = g * (W / 2 + 0.016f + 0.004f * sz);
                Vector3 apex = new(x, rise + 0.02f, 0), eave = new(x, 0.01f, half * sz);
                var tip = apex + 0.21f * Vector3.Normalize(new Vector3(0, rise + 0.01f, -half * sz));
                P.timber.Box(R * Matrix4x4.Translate((eave + tip) / 2) * S.Tilt(sz) * Matrix4x4.Scale(new Vector3(0.024f, 0.044f, Vector3.Distance(eave, tip))), Aged(TimberRed, age));
                P.roof.Box(R, tip.X, tip.Y, tip.Z, 0.03f, 0.032f, 0.03f, GoldBright);
            }
    }
}
