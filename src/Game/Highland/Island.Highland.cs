namespace Reedhaven;

// The steps of the build that only the highland has.
public sealed partial class Island
{
    internal void RaiseRanges()
    {
        SnowlandRelief.Range(World, Terrain, emb, town.stone, Bridged);
    }
}
