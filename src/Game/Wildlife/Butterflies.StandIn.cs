namespace Reedhaven;

/// <summary>Butterflies, dragonflies and fireflies: none yet.</summary>
public class Butterflies : Component;
