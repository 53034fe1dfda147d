namespace Reedhaven;

/// <summary>The ground that things stand on.</summary>
public sealed class IslandTerrain
{
    public float HeightAt(float x, float z) => World.Active?.HeightAt(x, z) ?? Grid.LandH;
}
