namespace Reedhaven;
public sealed class GpuBench : Component { public static void Begin() { } }
