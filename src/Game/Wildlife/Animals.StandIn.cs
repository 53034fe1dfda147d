namespace Reedhaven;

/// <summary>Cats, dogs, hens and buffalo: none yet.</summary>
public class Animals : Component;
