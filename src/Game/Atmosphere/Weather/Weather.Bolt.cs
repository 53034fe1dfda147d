namespace Reedhaven;

// Lightning: a jagged line from the clouds to the ground, with two branches.
public sealed partial class Weather
{
    /// <summary>Farther away nobody would see it strike.</summary>
    const float BoltReach = 90;

    /// <summary>Nearer than this it is thinner, and each of its stretches is jagged in itself.</summary>
    const float BoltNear = 22;

    LineRenderer[] bolts = [];

    /// <summary>A flash with its bolt, and the thunder that follows.</summary>
    public void Strike()
    {
        flash = Lightning = 1;
        Bolt();
        var power = 0.5f + 0.5f * rng.NextSingle();
        var delay = 0.4f + 2.5f * rng.NextSingle();
        AmbientAudio.Thunder(power, delay);
        nextFlash = Clock.Time + 6 + 14 * rng.NextSingle();
    }

    void Bolt()
    {
        if (Scene.MainCamera is not { } camera || rainMaterial is null) return;
        if (bolts.Length == 0 || !bolts[0].Alive()) bolts = MakeBolts();

        var across = 0.15f + 0.7f * R();
        var up = 0.6f + 0.2f * R();
        var ray = camera.RayThroughPart(new Vector2(across, up));
        var way = ray.Direction;
        if (way.Y > -0.02f) way = Vector3.Normalize(way with { Y = -0.02f });
        var foot = ray.Origin + way * MathF.Min(ray.Origin.Y / -way.Y, BoltReach);
        foot.Y = 0;
        var aside = 6 * (R() - 0.5f);
        var height = 45 + 10 * R();
        var top = foot + new Vector3(aside, height, 6 * (R() - 0.5f));

        // One sees only a stretch or two of it then.
        var near = Math.Clamp(BoltNear / Vector3.Distance(ray.Origin, foot), 1, 10);
        var parts = 1 + Maths.Round(5 * (near - 1));
        var side = camera.Object.Right;

        var main = Jag(rng, side, top, foot, 26, 3.2f);
        var width = 0.8f + 0.4f * R();
        Set(bolts[0], main, width);
        foreach (var branch in bolts.AsSpan(1))
        {
            branch.Enabled = false;
            if (R() < 0.35f) continue;
            var from = main[2 + (int)(6 * R())];
            var x = 18 * (R() - 0.5f);
            var fall = 8 + 12 * R();
            var to = from + new Vector3(x, -fall, 18 * (R() - 0.5f));
            Set(branch, Jag(rng, side, from, to, 10, 2.2f), width / 2);
        }

        float R() => rng.NextSingle();

        void Set(LineRenderer line, Vector3[] points, float width)
        {
            List<Vector3> all = [points[0]];
            for (var i = 1; i < points.Length; i++) all.AddRange(Jag(rng, side, points[i - 1], points[i], parts, 3.2f / parts).AsSpan(1));
            line.SetPoints([.. all]);
            (line.Width, line.Enabled) = (width / near, true);
        }
    }

    /// <summary>A jagged line that wanders off to either side and is drawn back.</summary>
    internal static Vector3[] Jag(Random rng, Vector3 side, Vector3 a, Vector3 b, int n, float jitter)
    {
        var points = new Vector3[n + 1];
        var off = 0f;
        points[0] = a;
        for (var i = 1; i < n; i++)
        {
            off = 0.85f * Math.Clamp(off + (rng.NextSingle() - 0.5f) * jitter, -1.4f * jitter, 1.4f * jitter);
            points[i] = Vector3.Lerp(a, b, (float)i / n) + side * off + Vector3.UnitY * ((rng.NextSingle() - 0.5f) * jitter * 0.3f);
        }
        points[n] = b;
        return points;
    }

    internal static Material BoltMaterial() => Res.Paint("Precip", (FlakeId, Streak));

    LineRenderer[] MakeBolts()
    {
        var material = BoltMaterial();
        return [.. Enumerable.Range(0, 3).Select(i => new SceneObject("Bolt" + i, Object).Add<LineRenderer>(line =>
        {
            (line.Material, line.Enabled) = (material, false);
        }))];
    }

    /// <summary>The bolt flickers with the sky and is gone with it; a hidden line waits for the next strike.</summary>
    void ShowBolt(float strobe)
    {
        var colour = Colours.ToLinear(new Color(0.86f, 0.9f, 1, Maths.Clamp01(1.6f * strobe)));
        foreach (var line in bolts)
        {
            if (!line.Enabled) continue;
            if (strobe <= 0.02f) line.Enabled = false;
            else line.StartColour = line.EndColour = colour;
        }
    }
}
