using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

/// <summary>Facts about the machine.</summary>
public static class Device
{
    public static string Model => RuntimeInformation.ProcessArchitecture.ToString();
    public static string System => RuntimeInformation.OSDescription;
    public static long MemoryMiB => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// <summary>Set by the renderer once it knows the driver; "none" in headless runs.</summary>
    public static string GraphicsApi { get; set; } = "none";
    public static string GraphicsName { get; set; } = "none";
}
