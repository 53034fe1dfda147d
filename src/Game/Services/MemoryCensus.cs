namespace Reedhaven;
public sealed class MemoryCensus : Component { public static void Boot() { } }
