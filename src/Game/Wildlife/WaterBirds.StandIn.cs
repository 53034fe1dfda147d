namespace Reedhaven;

/// <summary>Ducks, geese and egrets: none yet.</summary>
public class WaterBirds : Component;
