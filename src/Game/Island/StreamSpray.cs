namespace Reedhaven;

/// <summary>Droplets and mist where streams fall and where they meet the sea.</summary>
public sealed class StreamSpray : Component
{
    public Material? material;
}
