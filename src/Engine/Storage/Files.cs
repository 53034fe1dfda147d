namespace Reedhaven.Engine;

/// <summary>The player's own folder and safe ways to write into it.</summary>
public static class Files
{
    /// <summary>Where saves, settings and logs live. Tests and the command line may set another place.</summary>
    public static string DataFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Reedhaven");
}
