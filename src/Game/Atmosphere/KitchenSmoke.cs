/*
 * Emits puffs into three particle systems, each made when first needed: ps for chimneys and
 * stalls, vapour for springs, incense for burners. Callers hand in the places through the Set
 * methods; OnFrame then steams the springs and has Cook and FeedGuests roll for each chimney and
 * stall. Look holds Cook to about what MaxPuffs allows, by limiting it to the cooking chimneys
 * nearest to what the player watches. Incense works outside OnFrame, one puff a call.
 */
namespace Reedhaven;

/// <summary>Smoke over the chimneys at meal times and over food stalls all day, steam of hot springs, and incense.</summary>
public sealed class KitchenSmoke : Component
{
    const int MaxPuffs = 1500;

    /// <summary>Puffs that a cooking chimney has in the air: three a second, for some six seconds.</summary>
    const float PuffsEach = 3 * 5.75f;

    /// <summary>From when to when the town cooks.</summary>
    static readonly (float From, float To)[] meals = [(6.5f, 8), (11, 12.5f), (17, 18.5f)];

    /// <summary>
    /// Puffs a second of one stall in dry air; Townsfolk.Liveliness is the index, so it has to lie
    /// between 0 and 2.
    /// </summary>
    static readonly float[] stallRates = [0.7f, 1.35f, 2.1f];

    /// <summary>A chimney with its late start, as a share, and the hours it smokes for.</summary>
    readonly record struct Chimney(Vector3 Top, float Phase, float Hours)
    {
        public bool Cooks(float hour, (float From, float To) meal)
        {
            // With Phase 0.6 the fire for the meal of 6.5 to 8 starts at 6.5 + 0.6 * 1.5 * 0.5 =
            // 6.95; with 1.2 Hours it would last to 8.15, but the meal's end cuts it at 8.
            var start = meal.From + Phase * (meal.To - meal.From) * 0.5f;
            return start <= hour && hour < MathF.Min(meal.To, start + Hours);
        }
    }

    /// <summary>
    /// Without it the hour counts as 13: no meal is on, so chimneys rest while stalls smoke.
    /// </summary>
    public DayNight? dayNight;

    /// <summary>What puffs are painted with; soft discs when missing.</summary>
    public Material? material;

    /// <summary>
    /// Town and hand are kept apart so that either can be replaced alone; chimneys is rebuilt from
    /// both.
    /// </summary>
    readonly List<Vector3> town = [], hand = [], stalls = [], springs = [];
    readonly List<Chimney> chimneys = [];
    readonly List<float> distances = [];
    ParticleSystem? ps, incense, vapour;
    Material? puffMaterial;
    float steamTime;
    int nextVent;

    // When more chimneys cook than there are puffs for, only those up to here from what the player looks at.
    Vector3 watched;
    /// <summary>
    /// Squared, like the distances it is compared with.
    /// </summary>
    float reach;
    /// <summary>
    /// Clock time of the last measurement; below zero, Look measures at its next call.
    /// </summary>
    double reachedAt = -1;

    /// <summary>The chimneys of the town.</summary>
    public void Set(IEnumerable<Vector3> tops) => Replace(town, tops);

    /// <summary>The chimneys of houses that the player built by hand.</summary>
    public void SetExtra(IEnumerable<Vector3> tops) => Replace(hand, tops);

    public void SetStalls(IEnumerable<Vector3>? spots)
    {
        stalls.Clear();
        if (spots is not null) stalls.AddRange(spots);
    }

    /// <summary>
    /// Copies the places, so a caller must set them again after a change. The reach is dropped
    /// because it was measured for the old chimneys.
    /// </summary>
    void Replace(List<Vector3> list, IEnumerable<Vector3> tops)
    {
        list.Clear();
        list.AddRange(tops);
        chimneys.Clear();
        reachedAt = -1;
        foreach (var p in town) chimneys.Add(At(p));
        foreach (var p in hand) chimneys.Add(At(p));

        // Phase and Hours come from the place alone, so the other chimneys keep their times when a
        // house is added. A hash of 0.5 gives a Phase of 0.3 and 0.9 Hours.
        static Chimney At(Vector3 p) => new(p,
            0.6f * Noise.Hash(Maths.Round(13 * p.X), Maths.Round(13 * p.Z), 611),
            0.6f + 0.6f * Noise.Hash(Maths.Round(7 * p.X), Maths.Round(7 * p.Z), 612));
    }

    /// <summary>Hot springs steam where warm water lies open.</summary>
    public void SetSprings(World world)
    {
        springs.Clear();
        var a = world.area;
        for (var j = a.YMin; j < a.YMax; j++)
            for (var i = a.XMin; i < a.XMax; i++)
                if (world.BiomeAt(i, j) == CellBiome.Thermal && world.G(i, j) == Ground.Water && world.F(i, j) == Feature.None)
                    springs.Add(new Vector3(Grid.CellX(i), 0.018f, Grid.CellZ(j)));
        // Steam does nothing without springs, so the vapour still in the air is taken away here.
        if (springs.Count == 0 && vapour.Alive()) vapour.Clear();
    }

    public override void OnFrame()
    {
        // Comes before the return below, as there may be springs where there are neither chimneys
        // nor stalls.
        Steam();
        if (chimneys.Count == 0 && stalls.Count == 0) return;
        // Cook and FeedGuests use ps without a check and rely on this line.
        if (!ps.Alive()) ps = CreatePuffs("Kitchen Smoke", MaxPuffs);
        var hour = dayNight?.hour ?? 13;
        var wind = ShaderGlobals.Vector("_Wind") * (0.05f + 0.06f * Weather.WindStrength);
        var drift = new Vector3(wind.X, 0, wind.Y);
        var dry = 1 - 0.7f * Weather.Rain;

        Cook(hour, drift, dry);
        if (hour is >= 7 and < 20.5f) FeedGuests(drift, dry);
    }

    void Cook(float hour, Vector3 drift, float dry)
    {
        // In dry air 1500 / 17.25 gives 86 chimneys; with Rain at 1 each puffs at 0.3 of the rate,
        // and 289 fit.
        Look(hour, (int)(MaxPuffs / (PuffsEach * dry)));
        // Scaled by the step, so that the rate hardly depends on the frames: 0.02 seconds give
        // 0.06, which is three puffs a second.
        var chance = 3 * Clock.Step * dry;
        foreach (var c in chimneys)
        {
            if (Vector3.DistanceSquared(c.Top, watched) > reach) continue;
            foreach (var meal in meals)
            {
                if (!c.Cooks(hour, meal)) continue;
                // One roll a chimney is enough, since the meals do not overlap.
                if (Chance.Value > chance) break;
                var x = Chance.Range(-0.008f, 0.008f);
                var z = Chance.Range(-0.008f, 0.008f);
                var rise = Chance.Range(0.06f, 0.1f);
                ps!.Emit(new Birth(c.Top + new Vector3(x, 0, z)) { Velocity = drift with { Y = rise }, Size = Chance.Range(0.07f, 0.12f) });
                break;
            }
        }
    }

    /// <summary>Finds out twice a second how far the puffs reach.</summary>
    void Look(float hour, int most)
    {
        // In between, Cook goes on with the old watched and reach, even if the camera moves.
        if (reachedAt >= 0 && Clock.Time - reachedAt < 0.5) return;
        reachedAt = Clock.Time;
        watched = Scene.MainCamera is not { } camera ? default : camera.Object.Get<IslandCamera>()?.target ?? camera.Object.Position;
        distances.Clear();
        // Chimneys that are cold now take no share of the puffs.
        foreach (var c in chimneys)
            if (Array.Exists(meals, m => c.Cooks(hour, m))) distances.Add(Vector3.DistanceSquared(c.Top, watched));
        reach = float.MaxValue;
        if (distances.Count <= most) return;
        distances.Sort();
        // Of 86 allowed, index 85 is the farthest that may smoke. Cook lets equal distances pass,
        // so ties can add a few.
        reach = distances[most - 1];
    }

    void FeedGuests(Vector3 drift, float dry)
    {
        // At Liveliness 1 in dry air a step of 0.02 gives each stall 0.02 * 1.35 = 0.027.
        var chance = Clock.Step * dry * stallRates[Townsfolk.Liveliness];
        foreach (var spot in stalls)
        {
            if (Chance.Value > chance) continue;
            var x = Chance.Range(-0.03f, 0.03f);
            var z = Chance.Range(-0.03f, 0.03f);
            var rise = Chance.Range(0.045f, 0.075f);
            var size = Chance.Range(0.045f, 0.075f);
            ps!.Emit(new Birth(spot + new Vector3(x, 0, z)) { Velocity = drift / 2 + Vector3.UnitY * rise, Size = size, Lifetime = Chance.Range(1.8f, 2.8f) });
        }
    }

    void Steam()
    {
        if (springs.Count == 0) return;
        steamTime += Clock.Step;
        if (steamTime < 0.11f) return;
        // Keeps the remainder for an even rhythm; a long frame still brings one round, not
        // several.
        steamTime %= 0.11f;
        if (!vapour.Alive()) vapour = CreatePuffs("Spring vapour", 96);
        for (var n = Math.Min(6, springs.Count); n > 0; n--)
        {
            // Goes round the springs, at most six a turn: of ten, 1 to 6 steam first, then 7, 8,
            // 9, 0, 1 and 2. The modulo also keeps the index valid when the list has shrunk.
            nextVent = (nextVent + 1) % springs.Count;
            var x = Chance.Range(-0.2f, 0.2f);
            var z = Chance.Range(-0.2f, 0.2f);
            vapour.Emit(new Birth(springs[nextVent] + new Vector3(x, 0, z))
            {
                Velocity = new Vector3(0.035f, 0.18f, 0.024f),
                Size = 0.15f,
                Lifetime = 2.5f,
                Colour = new Color(0.94f, 0.98f, 1, 0.66f),
            });
        }
    }

    /// <summary>One puff at the mouth of a burner; puffs that follow each other fan out evenly.</summary>
    public void Incense(Vector3 mouth, int serial)
    {
        if (!incense.Alive()) incense = CreatePuffs("Snow Incense", 64);
        var wind = 0.018f * ShaderGlobals.Vector("_Wind");
        // Each serial turns the direction by about 137.5 degrees. The mask keeps the angle small,
        // as a float loses the fine part of a large one.
        var (sin, cos) = MathF.SinCos((serial & 4095) * 2.39996f);
        incense.Emit(new Birth(mouth)
        {
            Velocity = new Vector3(0.007f * sin + wind.X, 0.107f + 0.017f * cos, wind.Y),
            Size = 0.088f + 0.013f * sin,
            Lifetime = 3.4f,
            Colour = new Color(0.57f, 0.59f, 0.6f, 0.82f),
            Seed = serial + 1,
        });
    }

    /// <summary>
    /// Cook sets no Lifetime of its own, so its puffs take the one here; its mean of 5.75 seconds
    /// is the figure in PuffsEach, and the two must change together.
    /// </summary>
    ParticleSystem CreatePuffs(string label, int capacity) => new SceneObject(label, Object).Add<ParticleSystem>(s =>
    {
        (s.Material, s.MaxParticles) = (material ?? (puffMaterial ??= MakeMaterial()), capacity);
        (s.Lifetime, s.Size, s.Growth, s.Colour) = (new Between(4.5f, 7), new Between(0.08f, 0.14f), (0.6f, 4.5f), new Color(0.86f, 0.86f, 0.84f, 0.5f));
        s.Fading = new Gradient([(0, new Color(0.9f, 0.9f, 0.88f, 1)), (1, new Color(0.8f, 0.82f, 0.84f, 1))], [(0, 0), (0.1f, 0.85f), (0.55f, 0.45f), (1, 0)]);
        // Warm air goes up ever faster, until its smoke is gone a house's height above the ridge.
        s.Gravity = -0.006f;
        (s.NoiseStrength, s.NoiseFrequency, s.NoiseScroll, s.Spin) = (new Vector3(0.05f), 0.6f, 0.3f, new Between(-0.4f, 0.4f));
    });

    /// <summary>A soft disc with some noise in it.</summary>
    static Material MakeMaterial()
    {
        const int size = 64;
        // The centre, 31.5, falls between pixels, which keeps the disc symmetrical on an even
        // size.
        const float middle = (size - 1) / 2f;
        var puff = new Texture("Puff", size, size, TextureFormat.Rgba8) { Wrap = TextureWrap.Clamp };
        var pixels = puff.Pixels<byte>();
        pixels.Fill(255);
        for (var i = 0; i < size; i++)
            for (var j = 0; j < size; j++)
            {
                var away = new Vector2(j - middle, i - middle).Length() / middle;
                var a = (0.5f + 0.5f * Noise.Value2(0.15f * j, 0.15f * i, 613)) * Maths.Clamp01(1 - away);
                // Only alpha, the fourth byte, is written; the colour stays the white of the fill.
                // Squaring softens the rim, and the 0.5 rounds: an a of 0.5 gives 64.
                pixels[(i * size + j) * 4 + 3] = (byte)(255 * a * a + 0.5f);
            }
        puff.Apply();
        return new Material(Shader.Find("Reedhaven/Smoke")!, "Puff") { MainTexture = puff };
    }

    public override void OnDestroy()
    {
        // The texture goes first because it is reached through the material. A material given from
        // outside is left alone.
        puffMaterial?.MainTexture?.Destroy();
        puffMaterial?.Destroy();
    }
}
