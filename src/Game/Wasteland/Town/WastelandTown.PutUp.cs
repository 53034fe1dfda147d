using System.Collections;
using System.Diagnostics;
using System.Globalization;

namespace Reedhaven;

// From the list of wanted pieces to what stands in the scene
public static partial class WastelandTown
{
    /// <summary>What makes two wants the same piece: everything to a hundredth, and its look.</summary>
    readonly record struct Standing(string Id, int X, int Y, int Z, int Yaw, int Scale, (float, float, float, float, float) Look)
    {
        public static Standing Of(Want want) => new(want.id, Hundredths(want.at.X), Hundredths(want.at.Y), Hundredths(want.at.Z),
            Maths.Round(want.yaw), Hundredths(want.scale), want.look is { } l ? (l[0], l[1], l[2], l[3], l[4]) : default);

        static int Hundredths(float v) => Maths.Round(100 * v);
    }

    /// <summary>Milliseconds of a frame for pieces that a build has left over.</summary>
    const double DrainMs = 12;

    /// <summary>Sand on what has lain about for years.</summary>
    internal const float DustOnRubbish = 0.32f;

    static readonly Vector4[] RoofTones =
    [
        new(0.50f, 0.48f, 0.47f, 1), new(0.68f, 0.68f, 0.69f, 1), new(0.85f, 0.60f, 0.46f, 1),
        new(0.86f, 0.80f, 0.70f, 1), new(0.58f, 0.53f, 0.48f, 1), new(1.00f, 0.96f, 0.90f, 1),
    ];

    static readonly Dictionary<Standing, SceneObject> live = [];
    static readonly Queue<(Want Want, Standing Key)> waiting = [];
    static readonly HashSet<Standing> keep = [];

    /// <summary>Meshes that have no copy in main memory any more.</summary>
    static readonly HashSet<Mesh> letGo = [];

    static readonly PropertyBlock weathered = new();
    static readonly List<MeshRenderer> renderers = [];
    static readonly Lazy<Dictionary<string, float>> wallLum = new(MeasureWalls);

    /// <summary>Pieces that are still to be put up.</summary>
    public static int Waiting => waiting.Count;

    static IEnumerator PutUpAll()
    {
        keep.Clear();
        pieces.Clear();
        waiting.Clear();
        for (var making = BuildCatalog.Prepare(wants.Select(static want => PieceOf(want.id)).OfType<BuildCatalog.Entry>()); making.MoveNext();) yield return null;
        foreach (var want in wants)
        {
            if (PieceOf(want.id) is not { prefab: not null } e) continue;
            if (want.key.Length == 0 && want.look is null && WastelandBatch.Mergeable(e))
            {
                var (at, turn, s) = PlaceOf(want, e);
                pieces.Add(new WastelandBatch.Piece(e, at, turn, s, Dusty(want.id)));
                continue;
            }
            var key = Standing.Of(want);
            keep.Add(key);
            if (live.TryGetValue(key, out var there) && there.Alive()) continue;
            if (Island.Slices && Island.OverBudget())
            {
                if (!Island.Veiled)
                {
                    waiting.Enqueue((want, key));
                    continue;
                }
                yield return null;
            }
            PutUp(want, e, key);
        }
        foreach (var (key, o) in live)
        {
            if (keep.Contains(key)) continue;
            if (o.Alive()) o.Destroy();
            live.Remove(key);
        }
        if (Island.OverBudget()) yield return null;
        for (var joining = WastelandBatch.SetSteps(root, "town", pieces); joining.MoveNext();) yield return null;
    }

    /// <summary>Where the model's pivot lies, so that its middle stands where the want says. Flat things lie just above the ground.</summary>
    static (Vector3 At, Quaternion Turn, float Scale) PlaceOf(Want want, BuildCatalog.Entry e)
    {
        var s = e.scale * want.scale;
        var turn = Rotation.Euler(0, want.yaw, 0);
        var at = want.at - Vector3.Transform(s * e.centre, turn);
        if (e.size.Y < 0.01f) at.Y += 0.004f;
        return (at, turn, s);
    }

    static void PutUp(Want want, BuildCatalog.Entry e, Standing key)
    {
        var go = e.prefab!.Clone(root);
        var (at, turn, s) = PlaceOf(want, e);
        (go.LocalPosition, go.LocalRotation, go.LocalScale) = (at, turn, new Vector3(s));
        WastelandMerge.Apply(go, e);
        Settle(go, s * e.size.Y);
        if (want.look is not null) PieceLook.Apply(go, want.look, default);
        if (want.look is not null && want.key.Length > 0) RoofTone(go, want.at, e);
        else WeatherPiece(go, want.id);
        live[key] = go;
    }

    /// <summary>Puts up what the last build had no time for; called in every frame.</summary>
    public static void Drain()
    {
        if (waiting.Count == 0 || !root.Alive()) return;
        var start = Stopwatch.GetTimestamp();
        while (waiting.Count > 0 && Stopwatch.GetElapsedTime(start).TotalMilliseconds < DrainMs)
        {
            var (want, key) = waiting.Dequeue();
            if (live.TryGetValue(key, out var there) && there.Alive() || PieceOf(want.id) is not { prefab: not null } e) continue;
            PutUp(want, e, key);
        }
    }

    /// <summary>Low things throw no shadow, and the lowest are gone from afar.</summary>
    public static void Settle(SceneObject go, float height)
    {
        foreach (var r in RenderersOf(go))
        {
            if (height < WastelandBatch.TinyBelow) r.Object.Layer = WastelandBatch.TinyLayer;
            if (height < WastelandBatch.FlatBelow) r.Shadows = ShadowCasting.Off;
            if (!Island.Slices || r.Mesh is not { Readable: true } mesh || WastelandBatch.UsesMesh(mesh) || !letGo.Add(mesh)) continue;
            mesh.UploadAndFree();
        }
    }

    public static bool Dusty(string id) => id.Contains("trash-bags") || id.Contains("Rubbish") || id.Contains("tyre") || id.Contains("Wheel");

    public static void WeatherPiece(SceneObject go, string id)
    {
        if (!Dusty(id)) return;
        weathered.Clear();
        weathered.Set("_Dust", DustOnRubbish);
        foreach (var r in RenderersOf(go)) r.Override(weathered);
    }

    /// <summary>No two neighbours have the same roof, and all walls come near to one brightness.</summary>
    public static void RoofTone(SceneObject go, Vector3 at, BuildCatalog.Entry e)
    {
        var tone = RoofTones[(int)(Noise.Hash(Maths.Round(7 * at.X), Maths.Round(7 * at.Z), 611) * 6) % 6];
        var gain = WallGain(e.id);
        foreach (var r in RenderersOf(go))
            for (var slot = 0; slot < r.Materials.Length; slot++)
            {
                weathered.Clear();
                if (r.Overrides(slot) is { } own) weathered.CopyFrom(own);
                weathered.Set("_RoofTone", tone);
                weathered.Set("_Apron", new Vector4(e.centre.X, e.centre.Z, e.size.X / 2, e.size.Z / 2));
                weathered.Set("_WallGain", gain);
                r.Override(slot, weathered);
            }
    }

    /// <summary>Learns how bright the walls of all buildings are, so that the first one doesn't have to wait.</summary>
    public static void Begin() => Task.Run(() => wallLum.Value);

    static Dictionary<string, float> MeasureWalls()
    {
        var found = new Dictionary<string, float>();
        foreach (var line in (Res.Load<string>("WastelandWallLum") ?? "").Split('\n'))
            if (line.Split('\t') is [var name, var number] && float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var lum))
                found[name] = lum;
        return found;
    }

    static float WallGain(string id) => wallLum.Value.TryGetValue(id, out var found) ? Maths.Clamp(WastelandLook.WallAlbedo / found, 0.3f, 6) : 1;

    /// <summary>The list is used again by the next call.</summary>
    static List<MeshRenderer> RenderersOf(SceneObject go)
    {
        renderers.Clear();
        go.GetAll(renderers);
        return renderers;
    }
}
