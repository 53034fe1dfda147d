namespace Reedhaven;

/// <summary>Keeps the ruined town going between the player's strokes: what a build left over is put up frame by frame.</summary>
public sealed partial class WastelandLife : Component
{
    public static void Ensure(SceneObject host)
    {
        if (host.Get<WastelandLife>() is null) host.Add<WastelandLife>();
    }

    // What a piece that the player has placed means to the town, by its name
    public static bool IsWall(string id) => Names(id, "fence", "barrier", "barricade", "sandbag", "hedgehog", "barbed", "concrete_block", "concrete_wall", "spikestrip", "policecar", "police-car");
    public static bool IsDrum(string id) => Names(id, "barrel", "brazier");
    public static bool IsLure(string id) => Names(id, "siren", "policecar", "police-car", "radio-post");
    public static bool MayStandOnRoad(string id) => IsWall(id) || IsDrum(id) || IsLure(id);

    /// <summary>Whether an id contains one of some words.</summary>
    internal static bool Names(string id, params ReadOnlySpan<string> words)
    {
        foreach (var word in words)
            if (id.Contains(word, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }

    Island? island;
    SceneObject? root;
    int townRevision = -1;

    float Ground(float x, float z) => WastelandDressing.GroundY(island!.Terrain, x, z);

    public override void OnStart()
    {
        island = Scene.First<Island>();
        root = new SceneObject("Wasteland Life", Object);
        MakeBirds();
        MakeWeeds();
        outposts = Object.Add<WastelandOutpost>();
        // Painting them takes a quarter of a second, for which the first shop would hold up the picture.
        Task.Run(static () => Res.Load<Texture>(SignTexture));
    }

    public override void OnFrame()
    {
        WastelandGroundMap.Poll();
        WastelandTown.Drain();
        if (island?.Terrain is null || root is null) return;
        if (townRevision != island.PlacedRevision)
        {
            townRevision = island.PlacedRevision;
            Lights();
            PerchCrows();
        }
        var time = (float)(Clock.Time % 3600);
        NightLights(time);
        Circle(time);
        Crows(time);
        Roll(time);
        FillCraters();
        if (Clock.SceneTime >= nextScan) Sense();
        Burn(time);
        if (Clock.Time > nextEvent && App.IsPlaying) Next();
    }

    /// <summary>Whatever of this name lives now, blanks apart.</summary>
    public static SceneObject? FindLive(string name)
    {
        return live?.root is { } root ? Search(root) : null;

        SceneObject? Search(SceneObject o)
        {
            if (!o.Active) return null;
            if (o.Name.Replace(" ", "") == name) return o;
            foreach (var child in o.Children)
                if (Search(child) is { } found) return found;
            return null;
        }
    }

    MeshRenderer Show(string name, Mesh mesh, Material? material) => Show(name, root, mesh, material);

    /// <summary>A thing that shines or glides by itself: no shadow falls from it or on it.</summary>
    internal static MeshRenderer Show(string name, SceneObject? parent, Mesh? mesh, Material? material) => new SceneObject(name, parent).Add<MeshRenderer>(r =>
        (r.Mesh, r.Material, r.Shadows, r.ReceiveShadows) = (mesh, material, ShadowCasting.Off, false));

    internal static Material Glow(int mode)
    {
        var m = Res.NewMaterial("WastelandGlow", "Wasteland/Glow")!;
        m.Set("_Mode", mode);
        return m;
    }
}
