namespace Reedhaven.Workshop;

/// <summary>What the player chooses furniture by. The pieces are those of the rooms, drawn without a graphics device, since the only open house is on the screen.</summary>
static class FurniturePictures
{
    const int Size = 176;

    /// <summary>One for each piece of any world's catalogue, by its id.</summary>
    public static IEnumerable<(string Path, Func<Texture> Make)> All() =>
        Interiors.HighlandCatalog().Concat(Interiors.CatalogFor(Trade.None)).Select(c => ("UI/Furniture/" + c.id, (Func<Texture>)(() => Draw(c))));

    static Texture Draw(Interiors.Cat piece)
    {
        // What hangs is seen nearly from the front, and throws no shadow on the ground.
        var portrait = new Portrait(Size, piece.hung ? Rotation.Euler(6, 168, 0) : piece.ceiling ? Rotation.Euler(4, 200, 0) : Rotation.Euler(22, 212, 0));
        return portrait.Take(Joiner.Alone(piece), shadow: !piece.hung && !piece.ceiling, piece.id);
    }
}
