/*
 * Feeds three particle systems: rain and snow around a point near what the eye looks at, and
 * petals or leaves that hang on the camera. Precipitation makes the first two once their materials
 * are there, works out the place and size, and hands them to Drive; Foreground looks after the
 * third. Both end in Feed, which starts or stops a system by its amount. OnFrame eases rain, snow
 * and wind before it calls Precipitation, so the rates belong to the same frame.
 */
namespace Reedhaven;

// What falls around the place that the eye looks at, and what drifts by right before it.
public sealed partial class Weather
{
    /// <summary>Where the wind blows to on the whole, in radians; it swings a little about it.</summary>
    const float WindAngle = 0.55f;

    /// <summary>Which shape a particle takes in the shader.</summary>
    const string FlakeId = "_Flake";
    const int Leaf = 2, Streak = 3;

    static readonly Color[] petalCols = Palette("#ffd9e4", "#ffeef2", "#fffaf8", "#ffc2d4");
    static readonly Color[] leafCols = Palette("#ffd060", "#ffb04a", "#f2843e", "#e8b45a", "#ffe08a");

    public Material? rainMaterial, snowMaterial;

    ParticleSystem? rainPS, snowPS, driftPS;
    Season? driftFor;

    void Precipitation()
    {
        if (!App.IsPlaying || Scene.MainCamera is not { } camera) return;
        if (!rainPS.Alive() && rainMaterial is not null) rainPS = MakeSystem("Rain", rainMaterial, streaks: true);
        if (!snowPS.Alive() && snowMaterial is not null) snowPS = MakeSystem("Snow", snowMaterial, streaks: false);

        var eye = camera.Object;
        // An orbiting camera at distance 20 gives a size of 18, the same as a free eye, whose
        // centre lies 10 ahead of it.
        var (size, centre) = eye.Get<IslandCamera>() is { Enabled: true } orbit ? (0.9f * orbit.distance, orbit.target) : (18, eye.Position + 10 * eye.Forward);
        size = Maths.Clamp(size, 6, 40);
        centre = Vector3.Lerp(centre, eye.Position, 0.2f);

        var (sin, cos) = MathF.SinCos(WindAngle);
        var along = new Vector3(cos, 0, sin) * wind;
        // A drop is two pixels wide at most, however close it falls.
        if (rainPS is not null) rainPS.MaxScreenShare = 2f / Math.Max(1, camera.PixelHeight);
        // The "with" binds before the product, so the 1.2 cancels out: rain falls at 9 whatever
        // the wind, which only pushes it sideways.
        Drive(rainPS, centre, size, rain, 450 * size, 1.2f * along with { Y = -9 / 1.2f });
        Drive(snowPS, centre, size, snow, 250 * size, 0.7f * along with { Y = (-0.9f - 0.6f * snow) / 0.7f });
        Foreground(camera);
    }

    ParticleSystem MakeSystem(string name, Material material, bool streaks)
    {
        return new SceneObject(name, Object).Add<ParticleSystem>(s =>
        {
            (s.Material, s.MaxParticles, s.PlayOnStart, s.Endless) = (material, 30_000, false, true);
            if (streaks)
            {
                (s.Lifetime, s.Size, s.Colour) = (1.6f, new Between(0.012f, 0.02f), new Color(0.85f, 0.9f, 0.95f, 0.45f));
                (s.StretchByVelocity, s.StretchByLength) = (0.035f, 1);
                // Streaks skip the noise below and fall straight.
                return;
            }
            (s.Lifetime, s.Size, s.Colour, s.MaxScreenShare) = (9, new Between(0.018f, 0.04f), new Color(1, 1, 1, 0.9f), 0.012f);
            (s.NoiseStrength, s.NoiseFrequency, s.NoiseScroll) = (new Vector3(0.35f), 0.6f, 0.3f);
        });
    }

    /// <summary>Feeds what falls around a place; twice the amount is four times as many.</summary>
    static void Drive(ParticleSystem? ps, Vector3 centre, float size, float amount, float maxRate, Vector3 v)
    {
        if (ps is null) return;
        // From so high that each ends on the ground.
        var ground = Scene.First<Island>()?.Terrain?.HeightAt(centre.X, centre.Z) ?? 0;
        // Fall speed times longest life: rain at 9 for 1.6 seconds starts 14.4 above the ground.
        ps.Object.Position = centre with { Y = MathF.Max(ground, 0) - v.Y * ps.Lifetime.To };
        (ps.Box, ps.Drift, ps.Rate) = (new Vector3(size, 0.5f, size), v, amount * amount * maxRate);
        Feed(ps, amount);
    }

    static void Feed(ParticleSystem ps, float amount)
    {
        // Acts only when the state has to change; an amount of exactly 0.02 still counts as
        // nothing.
        if (amount > 0.02f == ps.IsPlaying) return;
        if (ps.IsPlaying) ps.Stop();
        else ps.Play();
    }

    /// <summary>Petals and leaves a little way before the eye.</summary>
    void Foreground(Camera camera)
    {
        if (!driftPS.Alive())
        {
            if (snowMaterial is null) return;
            driftPS = MakeDrift(camera);
            // A new system has no colours yet, so this forces the choice below even within the
            // same season.
            driftFor = null;
        }
        var petals = season == Season.Spring && Petals;
        var shown = !Island.Desert && !Island.Snowland && (petals || season == Season.Autumn && AutumnLeaves);
        if (driftFor != season)
        {
            driftFor = season;
            driftPS.RandomColour = Gradient.Even(season == Season.Spring ? petalCols : leafCols, 0.95f);
        }

        // Rain of 0.3 leaves 0.55 of the drift; from rain 0.67 or snow 0.5 on there is none.
        var amount = shown ? Maths.Clamp01(1 - 1.5f * rain - 2 * snow) : 0;
        // Height of the view 2.1 before the eye, as 4.2 is twice that distance. The box sits at
        // 0.58 of it, just above the upper edge at 0.5, and falling 0.12 of it a second for 14
        // seconds carries a petal past the lower edge.
        var h = 4.2f * MathF.Tan(camera.FieldOfView / 2 * Maths.Radians);
        driftPS.Object.LocalPosition = new Vector3(0, 0.58f * h, 2.1f);
        driftPS.Box = new Vector3(1.2f * h * camera.Aspect, 0.05f, 1.8f);
        driftPS.Drift = new Vector3(0.01f * wind * (float)Math.Cos(0.013 * Clock.Time), -0.12f * h, 0);
        driftPS.Rate = (petals ? 1.4f : 1.1f) * amount;
        // Has to be read before Feed starts the system. A first start is then run ahead by a whole
        // lifetime, so that petals already fill the view instead of all coming in from the top.
        var first = driftPS.Count == 0 && !driftPS.IsPlaying;
        Feed(driftPS, amount);
        if (first && driftPS.IsPlaying) driftPS.Simulate(driftPS.Lifetime.To);
    }

    ParticleSystem MakeDrift(Camera camera)
    {
        var material = new Material(snowMaterial!) { Name = "Drift" };
        material.Set(FlakeId, Leaf);
        // Begins with the settings for snow; what is set below replaces some of them, while the
        // particle limit and the colour stay.
        var s = MakeSystem("Drift", material, streaks: false);
        s.Object.Attach(camera.Object, false);
        s.Object.LocalRotation = Quaternion.Identity;
        (s.InWorld, s.Endless, s.Lifetime, s.Size) = (false, false, 14, new Between(0.02f, 0.032f));
        (s.Turn, s.Spin) = (new Between(0, MathF.Tau), new Between(-0.8f, 0.8f));
        (s.NoiseStrength, s.NoiseFrequency, s.NoiseScroll) = (new Vector3(0.12f, 0.02f, 0.02f), 0.35f, 0.15f);
        (s.MaxScreenShare, s.SortingOffset) = (0.3f, 100);
        return s;
    }

    static Color[] Palette(params string[] hexes) => [.. hexes.Select(Colours.Parse)];
}
