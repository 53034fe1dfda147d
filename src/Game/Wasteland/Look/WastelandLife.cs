namespace Reedhaven;

/// <summary>Keeps the ruined town going between the player's strokes: what a build left over is put up frame by frame.</summary>
public sealed class WastelandLife : Component
{
    public static void Ensure(SceneObject host)
    {
        if (host.Get<WastelandLife>() is null) host.Add<WastelandLife>();
    }

    // What a piece that the player has placed means to the town, by its name
    public static bool IsWall(string id) => Names(id, "fence", "barrier", "barricade", "sandbag", "hedgehog", "barbed", "concrete_block", "spikestrip", "policecar", "police-car");
    public static bool IsDrum(string id) => Names(id, "barrel", "brazier");
    public static bool IsLure(string id) => Names(id, "siren", "policecar", "police-car", "radio-post");
    public static bool MayStandOnRoad(string id) => IsWall(id) || IsDrum(id) || IsLure(id);

    static bool Names(string id, params ReadOnlySpan<string> words)
    {
        foreach (var word in words)
            if (id.Contains(word, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }

    public override void OnFrame()
    {
        WastelandGroundMap.Poll();
        WastelandTown.Drain();
    }
}
