/*
 * Draws garden items in their highland form, choosing the shape by the item's kind and scaling it
 * by the item's size. True tells the caller that the item is drawn; false means that nothing was
 * added and leaves it to the caller.
 */
namespace Reedhaven;

// What gardens are made of in the highland
public static partial class GardenPlants
{
    static readonly Color[]
        cushions = Geo.Hexes("#213c2d", "#456348", "#304f3a"),
        rowan = Geo.Hexes("#852b20", "#c24e30", "#a63a28"),
        larch = Geo.Hexes("#b27f24", "#dfb444", "#c99830"),
        meadow = Geo.Hexes("#cf6c8a", "#9878b8", "#ece7de", "#d8ae42", "#dc8ea6");

    /// <summary>Boulders, cushions of juniper, small poplars and flowers of the high meadows; false for what is the same everywhere.</summary>
    static bool Alpine(HouseParts P, in LabGarden.Item item, ref Noise.Rng r)
    {
        var (p, size) = (item.p, item.size);
        switch (item.kind)
        {
            case LabGarden.Kind.TallRock or LabGarden.Kind.LowRock:
                Rocks.LabRock(P.stone, p, Rocks.Kind.Boulder, 0.8f * size, item.yaw, ref r);
                return true;
            case LabGarden.Kind.Shrub:
                // The choice rests on the item's own seed and takes no draw from r; a seed of 0.8,
                // for instance, gives rowan.
                var leaves = item.seed switch { < 0.72f => cushions, < 0.86f => rowan, _ => larch };
                Trees.Shrub(P.leaves, p + new Vector3(0, 0.3f * size, 0), 0.55f * size, 0.36f * size, 22, leaves, ref r, p.Y);
                return true;
            case LabGarden.Kind.Bamboo:
                SnowlandBotany.YardTree(P, Matrix4x4.Identity, p, 1.3f * size, r, poplar: item.seed < 0.5f);
                return true;
            case LabGarden.Kind.Flowers:
                for (var n = 0; n < 7; n++)
                {
                    // The root spreads flowers evenly over the disc: a draw of 0.25 lands at half
                    // the radius, which encloses a quarter of the area.
                    var away = size * MathF.Sqrt(r.Next());
                    var foot = p + away * Geo.Around(n * 2.4f);
                    var high = 0.05f + 0.05f * r.Next();
                    SnowlandBotany.Blossom(P.paint, foot, high, 2.4f * n, Geo.Vary(Noise.Pick(meadow, r.Next()), r.Next(), 0.08f));
                }
                return true;
            default:
                // No draw was taken from r on this way, so the caller goes on with its sequence
                // untouched.
                return false;
        }
    }
}
