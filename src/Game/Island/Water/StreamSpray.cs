/*
 * Throws short-lived particles up from each spot in Island.Spray, whose X, Y and Z give the place
 * and W the strength. OnFrame looks up the island and keeps it, makes the particle system once
 * there is a spot to serve, and calls Splash for each spot. Splash adds small drops and, now and
 * then, one large faint puff of mist.
 */
namespace Reedhaven;

/// <summary>Droplets and mist where streams fall and where they meet the sea.</summary>
public sealed class StreamSpray : Component
{
    /// <summary>Without it nothing sprays.</summary>
    public Material? material;

    ParticleSystem? ps;
    Island? island;

    public override void OnFrame()
    {
        island ??= Object.Get<Island>();
        if (island is not { Spray.Count: > 0 } || material is null) return;
        if (!ps.Alive()) ps = Make(material);
        foreach (var spot in island.Spray) Splash(ps, spot, Maths.Clamp(spot.W, 0.1f, 1.5f));
    }

    ParticleSystem Make(Material m)
    {
        var made = new SceneObject("Stream Spray", Object).Add<ParticleSystem>();
        made.Material = m;
        made.MaxParticles = 3000;
        made.Gravity = 0.16f;
        made.Growth = (0.6f, 1.6f);
        made.Fading = new Gradient([(0, Colours.White), (1, new Color(0.9f, 0.95f, 0.97f, 1))], [(0, 0.9f), (0.5f, 0.6f), (1, 0)]);
        return made;
    }

    static void Splash(ParticleSystem ps, Vector4 spot, float strength)
    {
        var at = new Vector3(spot.X, spot.Y, spot.Z);
        // The random part carries the fraction that flooring would lose: at strength 1 and a step
        // of 0.01 the product is 0.6, so about six calls in ten emit one drop, and the frame rate
        // does not change the average.
        for (var n = (int)MathF.Floor(60 * Clock.Step * strength + Chance.Value); n > 0; n--)
        {
            var q = InDisc();
            ps.Emit(new Birth(at + new Vector3(0.03f * q.X, 0, 0.03f * q.Y))
            {
                Velocity = new Vector3(0.12f * q.X, (0.4f * strength + 0.6f) * Chance.Range(0.12f, 0.28f), 0.12f * q.Y),
                Size = Chance.Range(0.025f, 0.05f),
                Lifetime = Chance.Range(0.4f, 0.8f),
                Colour = Colours.White.WithAlpha(0.9f),
            });
        }
        // At most one puff a call, with a chance of 0.06 at strength 1 and a step of 0.01.
        if (Chance.Value >= 6 * Clock.Step * strength) return;
        ps.Emit(new Birth(at + new Vector3(0, 0.02f, 0))
        {
            Velocity = new Vector3(Chance.Range(-0.03f, 0.03f), Chance.Range(0.02f, 0.05f), Chance.Range(-0.03f, 0.03f)),
            Size = (0.5f * strength + 0.6f) * Chance.Range(0.14f, 0.24f),
            Lifetime = Chance.Range(1.2f, 2),
            Colour = Colours.White.WithAlpha(0.35f),
        });
    }

    static Vector2 InDisc()
    {
        // The square root spreads the points evenly over the disc; the plain value would crowd
        // them at the centre.
        var (sin, cos) = MathF.SinCos(2 * MathF.PI * Chance.Value);
        return new Vector2(cos, sin) * MathF.Sqrt(Chance.Value);
    }
}
