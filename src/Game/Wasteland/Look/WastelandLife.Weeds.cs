/*
 * Keeps a fixed set of tumbleweeds that are used again and again. MakeWeeds runs once at the start
 * and gives them all one mesh and one material. Roll then runs in every frame and moves each weed
 * between two states: hidden while Wait runs down, or rolling with the wind until it has gone far
 * enough or the ground falls below 0, when it is hidden and waits anew.
 */
namespace Reedhaven;

// Tumbleweeds: balls of dry stems that the wind rolls through the town.
public sealed partial class WastelandLife
{
    const int WeedCount = 6;

    sealed class Weed
    {
        public required SceneObject Body;
        /// <summary>
        /// Rolled is the path since the last start, not a time; Phase shifts noise and hops so that
        /// the weeds do not move alike.
        /// </summary>
        public float Size, Rolled, Wait, Phase;
        public Vector3 At;
    }

    readonly List<Weed> weeds = [];

    /// <summary>
    /// Needs root, which OnStart makes first. The weeds start hidden with waits of up to 20
    /// seconds, so they do not all set out together.
    /// </summary>
    void MakeWeeds()
    {
        const float Metre = WastelandBatch.Metre;
        var tan = Res.Paint("VertexColorLit", ("_Cull", 0));
        tan.Set("_Color", new Color(0.4f, 0.3f, 0.17f, 1));
        var mesh = WeedMesh();
        for (var i = 0; i < WeedCount; i++)
        {
            var shown = Show("Tumbleweed", mesh, tan);
            (shown.Shadows, shown.ReceiveShadows, shown.Object.Active) = (ShadowCasting.TwoSided, true, false);
            weeds.Add(new Weed { Body = shown.Object, Wait = 20 * Random.Shared.NextSingle(), Phase = 9 * Random.Shared.NextSingle(), Size = (0.8f + 0.6f * Random.Shared.NextSingle()) * Metre * 2.4f });
        }
    }

    static Mesh WeedMesh()
    {
        // The fixed seed gives the same ball each time; one more draw anywhere below would change
        // all the stems after it.
        var random = new Random(5);
        var points = new List<Vector3>();
        var triangles = new List<int>();

        // Curled stems
        for (var loop = 0; loop < 58; loop++)
        {
            var a = Way();
            // n and m are at right angles to a and to each other, so they span the plane in which
            // the stem curls.
            var n = Maths.Normalise(Vector3.Cross(a, Way()));
            var m = Vector3.Cross(a, n);
            var radius = 0.3f + 0.2f * random.NextSingle();
            var start = 6.28f * random.NextSingle();
            var sweep = 2.5f + 3.8f * random.NextSingle();
            var wobble = 0.03f + 0.05f * random.NextSingle();
            var phase = 6.28f * random.NextSingle();
            var before = Vector3.Zero;
            for (var j = 0; j <= 12; j++)
            {
                var angle = start + sweep * j / 12;
                var at = (n * MathF.Cos(angle) + m * MathF.Sin(angle)) * (radius + wobble * MathF.Sin(phase + 3 * angle)) + a * (wobble * MathF.Cos(phase + 2 * angle));
                if (j > 0) Stem(before, at, 0.0075f);
                before = at;
            }
        }

        // Twigs that stand out
        for (var spike = 0; spike < 40; spike++)
        {
            var p = Way();
            var foot = p * (0.34f + 0.1f * random.NextSingle());
            var tip = Maths.Normalise(p + 0.35f * Way());
            Stem(foot, tip * (0.5f + 0.09f * random.NextSingle()), 0.006f);
        }
        return Folds("Tumbleweed", points.ToArray(), triangles.ToArray());

        Vector3 Way()
        {
            var x = random.NextSingle() - 0.5f;
            var y = random.NextSingle() - 0.5f;
            return Maths.Normalise(new Vector3(x, y, random.NextSingle() - 0.5f));
        }

        void Stem(Vector3 a, Vector3 b, float half)
        {
            // The middle of the stem, seen from the centre of the ball, is along a + b. The cross
            // product is thus at right angles to both stem and radius, and the strip lies flat on
            // the ball with its broad side outwards.
            var side = Maths.Normalise(Vector3.Cross(b - a, a + b)) * half;
            var n = points.Count;
            points.AddRange([a - side, a + side, b - side, b + side]);
            triangles.AddRange([n, n + 2, n + 1, n + 1, n + 2, n + 3]);
        }
    }

    void Roll(float time)
    {
        var dust = WastelandWeather.Dust;
        var aside = new Vector3(-WindDir.Z, 0, WindDir.X);
        foreach (var weed in weeds)
        {
            if (!weed.Body.Active)
            {
                // Full dust makes the wait run four times as fast: 20 seconds pass in 5.
                weed.Wait -= Clock.Step * (1 + 3 * dust);
                if (weed.Wait > 0) continue;
                weed.Rolled = 0;
                weed.At = new Vector3(Middle.X, 0, Middle.Y) - 17 * WindDir + aside * (28 * Random.Shared.NextSingle() - 14);
                (weed.Body.LocalScale, weed.Body.Active) = (new Vector3(weed.Size), true);
            }
            // Already the distance for this frame, not a speed by the second, so it must not be
            // multiplied by the step again.
            var speed = Clock.Step * (0.55f + 0.25f * Perlin.At(0.3f * time, weed.Phase) + 1.2f * dust);
            var step = speed * (WindDir + aside * (Perlin.At(0.15f * time, weed.Phase + 5) - 0.5f));
            // Houses turn it aside: it slips along the wall.
            if (Blocked(weed.At + step, weed.Size)) step = speed * (Blocked(weed.At + speed * aside, weed.Size) ? -aside : aside);
            weed.At += step;
            var length = step.Length();
            weed.Rolled += length;
            var (x, z) = (weed.At.X, weed.At.Z);
            // The hops follow the path and not the clock, so a slow weed hops slowly: one for each
            // 2.1 of way.
            weed.Body.Position = new Vector3(x, Ground(x, z) + 0.48f * weed.Size + 0.09f * MathF.Abs(MathF.Sin(1.5f * weed.Rolled + weed.Phase)), z);
            // The angle is path over radius: 0.1 on a radius of 0.2 turns it by 0.5, or 28.6
            // degrees. The axis stays across the wind even while the weed slips along a wall.
            weed.Body.Rotation = Rotation.AxisAngle(new Vector3(WindDir.Z, 0, -WindDir.X), length / MathF.Max(0.48f * weed.Size, 0.01f) * Maths.Degrees) * weed.Body.Rotation;
            // It started 17 before the middle, so 34 takes it about as far beyond.
            if (weed.Rolled <= 34 && island!.Terrain.HeightAt(x, z) >= 0) continue;
            weed.Body.Active = false;
            weed.Wait = 8 + 30 * Random.Shared.NextSingle();
        }
    }
}
