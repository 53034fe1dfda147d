namespace Reedhaven;

// The steps of the build that only the highland has.
public sealed partial class Island
{
    readonly SnowlandStreetBufferHints streetBuffers = new();

    internal void RaiseRanges()
    {
        town.collectHerd = App.IsPlaying;
        SnowlandRelief.Range(World, Terrain, emb, town.stone, Bridged);
    }

    internal void BuildHighlandDetails()
    {
        streetBuffers.Begin(town, World);
        Houses.BuildTownDetails(World, Terrain, town);
        streetBuffers.End(town, World);
    }
}
