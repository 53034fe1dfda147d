namespace Reedhaven;

/// <summary>The colours of the wasteland's picture: unchanged yet.</summary>
public static class WastelandGrade
{
    public static void Apply() { }
}

/// <summary>The light of the wasteland: that of the town yet.</summary>
public static class WastelandLook
{
    /// <summary>How bright all walls are under the dirt.</summary>
    public const float WallAlbedo = 0.15f;

    public static void Ensure(SceneObject host) => WastelandLife.Ensure(host);
}
