/*
 * Makes and caches the skins of wild animals, and draws single feathers. WildSkin picks a builder
 * by species, lets it draw into a fresh WildlifeSculpt, and stores the finished skin in wildSkins
 * under the number of the species. A stored skin whose mesh is no longer alive is built anew.
 */
namespace Reedhaven;

public static partial class SnowlandExtras
{
    static readonly HighlandSkin?[] wildSkins = new HighlandSkin?[4];

    /// <summary>What a crane, eagle, bharal or marmot looks like and where it bends; made when first asked for.</summary>
    public static HighlandSkin WildSkin(HighlandSpecies species)
    {
        // The cast turns a negative value into a huge one, so one comparison checks both bounds.
        if ((uint)species >= (uint)wildSkins.Length) throw new ArgumentOutOfRangeException(nameof(species));
        if (wildSkins[(int)species] is { } known && known.mesh.Alive()) return known;

        var s = new WildlifeSculpt();
        switch (species)
        {
            case HighlandSpecies.Crane: BlackNeck(s); break;
            case HighlandSpecies.Eagle: GoldenEagle(s); break;
            case HighlandSpecies.Bharal: RockRam(s); break;
            default: Burrower(s); break;
        }
        var skin = s.Finish(species.ToString());
        if (species == HighlandSpecies.Marmot) BuildSentinel(skin);
        return wildSkins[(int)species] = skin;
    }

    /// <summary>A tapering feather that arches a little.</summary>
    static void Feather(AnimalSculpt m, Color dye, Vector3 root, Vector3 end, float width, float thick, float sweep)
    {
        var axis = Maths.Normalise(Vector3.Cross(Vector3.UnitY, end - root));
        // A vertical feather is parallel to Y and its cross product vanishes, so X serves as its
        // sideways direction.
        if (axis.LengthSquared() < 0.1f) axis = Vector3.UnitX;
        m.Sweep(dye, 6, axis, false,
            At(0, 0.12f, 0.34f), At(0.23f, 0.65f, 0.87f), At(0.55f, 1, 1), At(0.8f, 0.86f, 0.73f), At(0.94f, 0.46f, 0.36f), At(1, 0.05f, 0.08f));

        Section At(float u, float w, float h)
        {
            var arch = MathF.Sin(MathF.PI * u);
            return new(root + u * (end - root) + axis * (sweep * arch) + Vector3.UnitY * (0.38f * thick * arch), width * w, thick * h);
        }
    }
}
