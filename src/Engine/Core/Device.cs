using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

/// <summary>Facts about the machine, for logs and for choices that depend on its strength.</summary>
public static class Device
{
    const string ModelFile = "/sys/devices/virtual/dmi/id/product_name";

    public static string Model { get; } = File.Exists(ModelFile) ? File.ReadAllText(ModelFile).Trim() : $"{RuntimeInformation.OSArchitecture} computer";
    public static string System => RuntimeInformation.OSDescription;
    public static long MemoryMiB => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// <summary>What the player's system speaks, such as "zh-TW"; empty when unknown.</summary>
    public static string Language { get; set; } = "";

    /// <summary>Whether the player can touch the picture.</summary>
    public static bool HasTouchscreen { get; set; }

    /// <summary>Set by the renderer once it knows the driver; "none" in headless runs.</summary>
    public static string GraphicsApi { get; set; } = "none";
    public static string GraphicsName { get; set; } = "none";
}
