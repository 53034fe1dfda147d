namespace Reedhaven;

/// <summary>Fish in calm water: none yet.</summary>
public class Koi : Component;
