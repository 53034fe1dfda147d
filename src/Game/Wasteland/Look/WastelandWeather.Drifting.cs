/*
 * Keeps three particle systems, sand, dust and ash, in boxes around the place in view. Blow runs
 * after each change of Dust, from OnFrame and Settle; it makes the systems when they are missing,
 * then has Drive place each box and set its rate, drift and whether it plays. Sand and dust grow
 * with Dust, while ash fades as it rises.
 */
namespace Reedhaven;

// Grains that streak along the wind, clouds of dust that pass, and fine ash: all around the place that the eye looks at.
public sealed partial class WastelandWeather
{
    const int MostGrains = 3500, MostClouds = 400;

    ParticleSystem? grains, clouds, flakes;

    void Blow()
    {
        if (Scene.MainCamera is not { } camera) return;
        // The three are made together, so the grains stand for all.
        if (!grains.Alive())
        {
            grains = Make("Sand", Weather.Instance?.rainMaterial, 0, new Color(0.96f, 0.76f, 0.5f, 0.4f), 0.02f);
            (grains.Lifetime, grains.Size, grains.StretchByVelocity, grains.StretchByLength) = (1.4f, new Between(0.006f, 0.012f), 0.009f, 1);
            // Wherever the eye goes it blows already. From afar nobody counts the grains.
            (grains.Endless, grains.MaxParticles) = (true, MostGrains);
            clouds = Make("Dust", Weather.Instance?.snowMaterial, 4, new Color(0.86f, 0.74f, 0.58f, 0.3f), 0.35f);
            clouds.MaxParticles = MostClouds;
            (clouds.Lifetime, clouds.NoiseStrength) = (7, new Vector3(0.6f));
            // Some are thick with earth, others are lit by the sun.
            Color dark = new(0.42f, 0.29f, 0.18f, 1), pale = new(0.98f, 0.87f, 0.69f, 1);
            clouds.RandomColour = new Gradient([(0, dark), (0.4f, dark), (0.6f, pale), (1, pale)], [(0, 0.5f), (1, 0.4f)]);
            // Clouds fade in and out over 30 percent of their life, about two seconds, so that
            // none pops up or vanishes.
            clouds.Fading = new Gradient([(0, Colours.White)], [(0, 0), (0.3f, 1), (0.7f, 1), (1, 0)]);
            flakes = Make("Ash", Weather.Instance?.snowMaterial, 6, new Color(0.72f, 0.7f, 0.66f, 0.75f), 0.008f);
            flakes.Endless = true;
            (flakes.Lifetime, flakes.Size, flakes.NoiseStrength) = (10, new Between(0.022f, 0.05f), new Vector3(0.25f));
        }

        var eye = camera.Object;
        var (distance, centre) = eye.Get<IslandCamera>() is { } orbit ? (orbit.distance, orbit.target) : (20, eye.Position + 10 * eye.Forward);
        // A quarter of the way back to the eye, so that the box also fills the air in front of it.
        centre += 0.25f * (eye.Position - centre);
        // A distance of 20 gives 18; from about 44 on it stays at 40.
        var size = Maths.Clamp(0.9f * distance, 6, 40);
        // From afar only large ones can be told apart.
        clouds!.Size = new Between(0.6f + 0.06f * size, 1.4f + 0.16f * size);
        var gust = 0.75f + 0.5f * Perlin.At((float)(0.25 * Clock.Time), 0.3f);
        // Starts just above a Dust of 0.06 and is full near 0.76. At 0.5 and size 18 the amount is
        // 0.63, squared about 0.4, which makes some 3200 grains a second.
        Drive(grains, centre, size, Maths.Clamp01(1.4f * (Dust - 0.05f)), 450 * size, WastelandLife.WindDir * ((6 * Dust + 4) * gust) + new Vector3(0, 0.2f, 0), 0.9f);
        Drive(clouds, centre, 1.3f * size, Maths.Clamp01(1.3f * Dust), 8 * size, WastelandLife.WindDir * ((3 * Dust + 1.5f) * gust), 1);
        // Ash ends once Dust passes 0.43. The division cancels the factor 0.3, so flakes sink at
        // 0.25 whatever the wind.
        Drive(flakes!, centre, size, ash ? Maths.Clamp01(0.45f - Dust) : 0, 30 * size, 0.3f * WastelandLife.WindDir with { Y = -0.25f / 0.3f }, 0.6f);
    }

    /// <summary>Feeds a box around a place; the lower it lies, the flatter it is.</summary>
    static void Drive(ParticleSystem system, Vector3 centre, float size, float amount, float mostEachSecond, Vector3 drift, float low)
    {
        var high = (0.6f - 0.4f * low) * size;
        // The position is the middle of the box, so half its height is added to its bottom.
        system.Object.Position = centre with { Y = centre.Y - 0.15f * size * low + high / 2 };
        (system.Box, system.Drift, system.Rate) = (new Vector3(size, high, size), drift, amount * amount * mostEachSecond);
        // Play and Stop are called only when the state has to change, not in every frame.
        if (amount > 0.02f == system.IsPlaying) return;
        if (system.IsPlaying) system.Stop();
        else system.Play();
    }

    ParticleSystem Make(string name, Material? like, int flake, Color colour, float largest)
    {
        // A copy, since setting _Flake on the weather's own material would change its rain or snow
        // too.
        var material = like is null ? Res.Paint("Precip") : new Material(like) { Name = name };
        material.Set("_Flake", flake);
        // Nothing plays by itself; Drive starts a system once its amount is large enough.
        return new SceneObject("Wasteland " + name, Object).Add<ParticleSystem>(s =>
        {
            (s.Material, s.MaxParticles, s.PlayOnStart, s.Colour, s.MaxScreenShare) = (material, 2000, false, colour, largest);
            (s.Turn, s.NoiseFrequency, s.NoiseScroll) = (new Between(0, MathF.Tau), 0.4f, 0.2f);
        });
    }
}
