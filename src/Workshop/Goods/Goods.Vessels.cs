/*
 * Builds a pail for other pieces at a given place, its parts scaled from radius and height.
 */
namespace Reedhaven.Workshop;

static partial class Goods
{
    /// <summary>A bucket of staves with two hoops and a handle.</summary>
    internal static void Pail(Sculpture s, float x, float foot, float z, float radius, float height, bool handle = true)
    {
        using var _ = s.At(x, foot, z);
        s.Skin = Skin.PaleWood;
        s.Turn(10, true, (radius * 0.82f, 0), (radius, height), (radius * 0.88f, height), (radius * 0.76f, height * 0.45f));
        s.Disc(radius * 0.78f, height * 0.46f, 8);
        s.Skin = Skin.Iron("#4d4740");
        foreach (var t in (ReadOnlySpan<float>)[0.22f, 0.74f])
        {
            // Follows the slanted wall, plus 4 mm: at t = 0.22 and radius 0.15 the hoop starts at
            // about 0.133.
            var r = radius * Maths.Lerp(0.82f, 1, t) + 0.004f;
            s.Turn(10, (r, height * (t - 0.04f)), (r + 0.003f, height * (t + 0.04f)));
        }
        // Leaving here still closes the placement, but the iron skin stays set.
        if (!handle) return;
        s.Skin = Skin.Bamboo;
        s.Tube([new(-radius, height * 0.9f, 0), new(-radius * 0.8f, height * 1.5f, 0), new(0, height * 1.75f, 0), new(radius * 0.8f, height * 1.5f, 0), new(radius, height * 0.9f, 0)], radius * 0.07f, 4);
    }
}
