namespace Reedhaven;

/// <summary>Paper lanterns that are let go over the water town: they rise, sway, drift with the wind and burn out.</summary>
public static class SkyLanterns
{
    public const int MaxLanterns = 16;

    /// <summary>From this night glow on the candle is what one sees of a lantern.</summary>
    public const float Dusk = 0.35f;

    sealed class Lantern
    {
        public required SceneObject go;
        public required MeshRenderer core;
        public Vector3 pos;
        public float age, life, speed, phase, drift;
        public bool? glowing;
    }

    /// <summary>The oldest first.</summary>
    static readonly List<Lantern> active = new(MaxLanterns);
    static Mesh? shellMesh, frameMesh, coreMesh;
    static Material? paper;

    public static int ActiveCount => active.Count;

    /// <summary>Lets a lantern go above a point; false where none fly.</summary>
    public static bool Launch(Island? island, Vector3 origin)
    {
        if (island is null || !Island.Kind.HasTownDays) return false;
        shellMesh ??= Shell();
        frameMesh ??= Frame();
        coreMesh ??= Core();
        paper ??= Res.Paint("Creature");
        if (active.Count == MaxLanterns) Remove(0);

        var go = new SceneObject("Sky lantern", island.Object);
        Show(go, shellMesh, paper);
        Show(new SceneObject("Frame", go), frameMesh, island.woodMaterial);
        var lantern = new Lantern { go = go, core = Show(new SceneObject("Core", go), coreMesh, paper) };
        lantern.pos = origin + new Vector3(Chance.Range(-0.55f, 0.55f), 0.35f, 0);
        lantern.pos.Z += Chance.Range(-0.55f, 0.55f);
        lantern.life = Chance.Range(24f, 32f);
        lantern.speed = Chance.Range(0.32f, 0.48f);
        lantern.phase = Chance.Range(0, 6.28f);
        lantern.drift = Chance.Range(0.6f, 1.25f);
        Light(lantern, island.glowMaterial);
        Pose(lantern);
        active.Add(lantern);
        Almanac.Unlock("skylantern");
        return true;

        static MeshRenderer Show(SceneObject at, Mesh mesh, Material? material) =>
            at.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Shadows) = (mesh, material, ShadowCasting.Off));
    }

    /// <summary>Moves all lanterns on by a frame.</summary>
    public static void Tick()
    {
        if (active.Count == 0) return;
        var dt = Clock.Step;
        var wind = ShaderGlobals.Vector("_Wind");
        var breeze = new Vector3(0.25f * wind.X + 0.08f, 0, 0.25f * wind.Y + 0.04f);
        for (var i = active.Count - 1; i >= 0; i--)
        {
            var l = active[i];
            l.age += dt;
            // They end with their island too.
            if (!l.go.Alive() || l.age >= l.life)
            {
                Remove(i);
                continue;
            }
            Light(l, l.go.Parent?.Get<Island>()?.glowMaterial);
            var sway = new Vector3(MathF.Sin(1.1f * l.age + l.phase), 0, MathF.Cos(0.9f * l.age + 1.3f * l.phase));
            l.pos += dt * (0.14f * sway + l.drift * breeze + new Vector3(0, l.speed, 0));
            Pose(l);
        }
    }

    /// <summary>Takes all lanterns out of the sky, and with them what they are made of.</summary>
    public static void Clear()
    {
        while (active.Count > 0) Remove(active.Count - 1);
        foreach (var mesh in (ReadOnlySpan<Mesh?>)[shellMesh, frameMesh, coreMesh]) mesh?.Destroy();
        shellMesh = frameMesh = coreMesh = null;
    }

    static void Remove(int i)
    {
        if (active[i].go.Alive()) active[i].go.Destroy();
        active.RemoveAt(i);
    }

    /// <summary>The candle shines at night. The paper is the same by day and at night, so that nothing jumps at dusk.</summary>
    static void Light(Lantern l, Material? glow)
    {
        var night = ShaderGlobals.Float("_NightGlow") >= Dusk;
        if (l.glowing == night) return;
        l.glowing = night;
        l.core.Material = night ? glow ?? paper : paper;
    }

    static void Pose(Lantern l)
    {
        l.go.Position = l.pos;
        l.go.Rotation = Rotation.Euler(5 * MathF.Sin(1.3f * l.age + l.phase), 14 * l.age, 5 * MathF.Cos(1.1f * l.age + l.phase));
        l.go.LocalScale = new Vector3((0.9f + 0.22f * Maths.Clamp01(l.age / 0.6f)) * Maths.Clamp01((l.life - l.age) / 3.5f));
    }

    /// <summary>The alpha of paper with a flame behind it, which shines through at night.</summary>
    public const float Paper = 0.15f;

    const int Panels = 16;

    /// <summary>From the open foot to the crown.</summary>
    static readonly (float Height, float Radius, string Colour)[] profile =
    [
        (0.03f,  0.084f, "#ffeaab"),
        (0.062f, 0.106f, "#ffd984"),
        (0.105f, 0.132f, "#ffc364"),
        (0.155f, 0.152f, "#fba952"),
        (0.21f,  0.166f, "#f49045"),
        (0.262f, 0.168f, "#ec7c3c"),
        (0.306f, 0.156f, "#e36b35"),
        (0.34f,  0.126f, "#da5e30"),
        (0.362f, 0.076f, "#d2542b"),
        (0.372f, 0.026f, "#cc4d27"),
    ];

    /// <summary>Paper panels in turn light and dark, and inside a lining that the candle lights.</summary>
    static Mesh Shell()
    {
        var m = new CreatureMesh();
        Vector2 animation = new(-1, 0);

        // Outside
        for (var ring = 0; ring < profile.Length; ring++)
        {
            var (height, radius, colour) = profile[ring];
            var (below, above) = (profile[Math.Max(ring - 1, 0)], profile[Math.Min(ring + 1, profile.Length - 1)]);
            var slope = -(above.Radius - below.Radius) / MathF.Max(above.Height - below.Height, 0.001f);
            Ring(radius, height, slope, 1, i => Geo.Hex(colour) * (i % 2 == 0 ? 1 : 0.945f));
        }
        Join(0, profile.Length);
        var rim = m.Count - Panels - 1;
        var top = m.V(new Vector3(0, 0.376f, 0), Vector3.UnitY, Geo.Hex("#c94a25").WithAlpha(Paper), animation);
        for (var i = 0; i < Panels; i++) m.idx.AddRange([rim + i, top, rim + i + 1]);

        // Lining
        var lining = m.Count;
        for (var ring = 0; ring < 5; ring++)
        {
            var colour = Geo.Mix(Geo.Hex("#fff3c4"), Geo.Hex("#ffc96e"), 0.25f * ring);
            Ring(profile[ring].Radius - 0.003f, profile[ring].Height, -0.2f, -1, _ => colour);
        }
        Join(lining, 5);
        return m.ToMesh("SkyLanternShell");

        void Ring(float radius, float height, float slope, float side, Func<int, Color> colour)
        {
            for (var i = 0; i <= Panels; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / Panels);
                m.V(new Vector3(radius * cos, height, radius * sin), new Vector3(side * cos, slope, side * sin), colour(i).WithAlpha(Paper), animation);
            }
        }

        void Join(int first, int rings)
        {
            for (var l = first; l < first + (Panels + 1) * (rings - 1); l++)
                if ((l - first) % (Panels + 1) < Panels) m.idx.AddRange([l, l + Panels + 1, l + 1, l + 1, l + Panels + 1, l + Panels + 2]);
        }
    }

    /// <summary>A hoop of bamboo with two bars across it, and the knot at the crown.</summary>
    static Mesh Frame()
    {
        var (bamboo, wire) = (Geo.Hex("#634227"), Geo.Hex("#422d1c"));
        var m = new GeoBuilder();
        for (var i = 0; i < Panels; i++)
        {
            var a = MathF.Tau * (i + 0.5f) / Panels;
            m.Box(Geo.Mat(0.086f * MathF.Cos(a), 0.028f, 0.086f * MathF.Sin(a), 0.01f, 0.012f, 0.03877212f, -a), bamboo);
        }
        m.Box(Geo.Mat(0, 0.028f, 0, 0.16856f, 0.0045f, 0.0045f), wire);
        m.Box(Geo.Mat(0, 0.028f, 0, 0.0045f, 0.0045f, 0.16856f), wire);
        m.Add(Geo.CylClosed, Geo.Mat(0, 0.377f, 0, 0.016f, 0.005f, 0.016f), bamboo);
        return m.ToMesh("SkyLanternFrame");
    }

    static Mesh Core()
    {
        var m = new GeoBuilder();
        m.Add(Geo.CylClosed, Geo.Mat(0, 0.044f, 0, 0.028f, 0.018f, 0.028f), new Color(1, 0.96f, 0.74f, 1));
        m.Add(Geo.Cone, Geo.Mat(0, 0.092f, 0, 0.026f, 0.084f, 0.026f), new Color(1, 0.85f, 0.36f, 1), -1);
        return m.ToMesh("SkyLanternCore");
    }
}
