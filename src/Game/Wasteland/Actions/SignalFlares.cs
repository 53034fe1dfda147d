/*
 * Runs thrown flares from toss to burnout. TossFlare checks the ground and adds a Flare to the
 * list; Tick then moves it along its arc, lights it on landing, calls the lost from its spot and
 * passes the burning ones to the island as lights. TossFlare also stores the island with its
 * revision and version, and Tick clears the flares once these differ or another tool is held. Tube
 * mesh and hiss are made on first use, shared by the flares and freed in Dispose.
 */
namespace Reedhaven;

/// <summary>Up to three red flares that the player has thrown: they burn for a while and draw the lost.</summary>
public sealed class SignalFlares : IDisposable
{
    const int Most = 3;
    /// <summary>
    /// Life counts from the throw and includes the flight, so a flare burns on the ground for 25.45
    /// - 0.45 = 25 seconds.
    /// </summary>
    const float Flight = 0.45f, Life = 25.45f;

    sealed class Flare
    {
        public required SceneObject view;
        public Vector3 from, to;
        /// <summary>
        /// Both are in seconds since the throw. As nextCall starts at 0, the first call goes out on
        /// landing.
        /// </summary>
        public float age, nextCall;
        public bool burning;
    }

    readonly List<Flare> flares = [];
    /// <summary>
    /// Reused each tick. It cannot overflow, because TossFlare refuses a flare beyond Most.
    /// </summary>
    readonly Vector4[] flareLights = new Vector4[Most];
    Mesh? flareTube;
    Clip? flareHiss;
    Island? island;
    (int Revision, int Version) town;

    /// <summary>Throws one to a point of the ground, from the side of whoever looks.</summary>
    public bool TossFlare(Island land, Vector3 at)
    {
        int i = Grid.Cell(at.X), j = Grid.Cell(at.Z);
        // The bounds test has to come before G reads the cell.
        if (!Island.Desert || !land.UpToDate || !land.World.Inside(i, j) || land.World.G(i, j) != Ground.Land) return false;
        if (flares.Count >= Most)
        {
            Toolbar.Notice(Loc.T("已有三枚信号弹在燃烧"));
            return false;
        }
        (island, town) = (land, (land.PlacedRevision, land.World.Version));
        var to = new Vector3(at.X, land.Terrain.HeightAt(at.X, at.Z) + 0.025f, at.Z);
        var ahead = Scene.MainCamera is { } camera ? camera.Object.Forward with { Y = 0 } : default;
        // Starts 1.8 behind the target as the camera sees it, and 0.55 up. With no camera, or one
        // looking straight down, the flat direction is almost zero and cannot be normalised, so +z
        // stands in.
        var from = to - 1.8f * (ahead.LengthSquared() < 0.001f ? Vector3.UnitZ : Maths.Normalise(ahead)) + new Vector3(0, 0.55f, 0);
        var view = new SceneObject("Signal flare", land.Object) { Position = from };
        view.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Shadows) = (flareTube ??= Casing(), Res.Paint("Creature"), ShadowCasting.Off));
        flares.Add(new Flare { view = view, from = from, to = to });
        return true;
    }

    /// <summary>A red tube with a dark foot and a pale band.</summary>
    static Mesh Casing()
    {
        var m = new CreatureMesh();
        // Each part is centre height, radius, length and colour. The tube spans 0 to 0.18, and
        // foot and band are slightly wider so that they show outside it. The end rings of radius
        // 0.001 close each part.
        foreach (var (y, radius, length, colour) in ((float, float, float, string)[])[(0.09f, 0.074f, 0.18f, "#b02d1e"), (0.025f, 0.078f, 0.032f, "#413f37"), (0.14f, 0.077f, 0.035f, "#dec590")])
            m.Loft([new(y - length / 2, 0.001f, 0.001f, 0), new(y - length / 2, radius, radius, 0), new(y + length / 2, radius, radius, 0), new(y + length / 2, 0.001f, 0.001f, 0)], Geo.Hex(colour), 12);
        return m.ToMesh("Signal flare casing");
    }

    public void Tick(Tool? tool)
    {
        if (flares.Count == 0) return;
        if (!Island.Desert || tool != Tool.Flare || !island.Alive() || town != (island.PlacedRevision, island.World.Version))
        {
            ClearFlares();
            return;
        }
        var lit = 0;
        // Runs backwards because RemoveFlare shifts the later entries down.
        for (var i = flares.Count - 1; i >= 0; i--)
        {
            var f = flares[i];
            f.age += Clock.Step;
            if (f.age >= Life)
            {
                RemoveFlare(i);
                continue;
            }
            var t = MathF.Min(f.age / Flight, 1);
            // The added arc is zero at both ends and highest halfway: 2.4 * 0.5 * 0.5 = 0.6.
            f.view.Position = Vector3.Lerp(f.from, f.to, t) + new Vector3(0, 2.4f * t * (1 - t), 0);
            // Tumbles from -100 to 13 degrees, so it comes to rest leaning a little.
            f.view.Rotation = Rotation.Euler(0, 0, 113 * t - 100);
            if (t < 1) continue;
            if (!f.burning) Ignite(f, i);
            if (f.age >= f.nextCall)
            {
                WastelandZombies.FlareAlert(f.to);
                f.nextCall = f.age + 1;
            }
            // The strength in W holds at 3.6 until the last second, then falls: with 0.4 seconds
            // left it is 1.44.
            flareLights[lit++] = new Vector4(f.to + new Vector3(0, 0.3f, 0), 3.6f * Maths.Clamp01(Life - f.age));
        }
        // Also runs with lit at 0, which turns the light off in the tick when the last flare burns
        // out.
        island.SetLanternLights(flareLights, lit);
    }

    void Ignite(Flare f, int i)
    {
        f.burning = true;
        var mouth = f.to + new Vector3(0, 0.18f, 0);
        WastelandDressing.FireAt(f.view, mouth, 0.24f, 0.44f, 0.27f * i, false);
        WastelandDressing.FireAt(f.view, mouth, 0.55f, 2.6f, 0.31f * i, true);
        // Must follow FireAt, so that the flames are among the children when they are marked.
        foreach (var child in f.view.Children) child.Get<MeshRenderer>()?.Material?.Set("_Flare", 1);
        // The street is red as far as it is seen.
        WastelandLife.Lamp("Red light", f.view, f.to + new Vector3(0, 0.42f, 0), new Color(1, 0.1f, 0.06f, 1), 4).Intensity = 1 + 5 * WastelandLook.Blood;
        if (BuildSfx.Volume > 0) Sound.PlayAt(flareHiss ??= new Clip("Signal hiss", Hiss(), 16000), f.to, BuildSfx.Volume);
    }

    /// <summary>Noise that begins at once and fades.</summary>
    static float[] Hiss()
    {
        var samples = new float[6400];
        var a = 41u;
        for (var i = 0; i < samples.Length; i++)
        {
            // The multiplication wraps around in 32 bits. The fixed seed gives the same noise each
            // time.
            a = a * 1664525 + 1013904223;
            var t = (float)i / samples.Length;
            // The top 24 bits map to -1 up to just under 1. The volume climbs from zero over the
            // first 1/44 of the clip, about 9 ms of 0.4 seconds, then falls off as a square.
            samples[i] = 0.32f * (1 - t) * (1 - t) * MathF.Min(44 * t, 1) * ((a >> 8) / 8388608f - 1);
        }
        return samples;
    }

    void RemoveFlare(int i)
    {
        WastelandDressing.PutOut(flares[i].view);
        flares[i].view.Destroy();
        flares.RemoveAt(i);
    }

    public void ClearFlares()
    {
        // With no flares there may be no island yet, so nothing below is touched.
        if (flares.Count == 0) return;
        for (var i = flares.Count - 1; i >= 0; i--) RemoveFlare(i);
        WastelandZombies.ClearFlareAlerts();
        if (island.Alive()) island.SetLanternLights(flareLights, 0);
    }

    public void Dispose()
    {
        ClearFlares();
        flareTube?.Destroy();
        flareHiss?.Destroy();
    }
}
