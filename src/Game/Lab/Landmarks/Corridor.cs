/*
 * Builds a roofed walk from the ground up: stone base, planks, two rows of posts, then the wall,
 * fascia and lanterns bay by bay, and last the brackets and the roof. The front stands at z =
 * +line and the wall at -line. Both take their bays from one list of post positions, so moving a
 * post moves the wall panels, benches and lanterns with it.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A covered walk of three bays, open to the garden in front; behind it a wall with lattice windows.</summary>
    public static void ExtraCorridor(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float line = 0.3872f;
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        var wall = Geo.Vary(Wall, r.N(), 0.02f);
        var lacquer = Geo.Vary(RedShutter, r.N(), 0.04f);
        var stone = Geo.Vary(Stone, r.N(), 0.04f);
        StoneBlock(P, T, 0, 0.02f, 0, 2.82f, 0.24f, 1.02f, stone * 0.92f);
        P.paving.Box(T, 0, 0.155f, 0, 2.74f, 0.03f, 0.94f, stone);
        PlankDeck(P, T, 0, 0.178f, 0.02f, 2.68f, 0.82f, 18, r);
        P.stone.Box(T, 0, 0.25f, -line, 2.68f, 0.16f, 0.13f, stone * 0.88f);

        ReadOnlySpan<float> posts = [-1.2328f, -0.4154f, 0.4154f, 1.2328f];
        foreach (var x in posts)
        {
            Post(P, T, new Vector3(x, 0.17f, line), 0.86f, 0.028f, lacquer, true, r);
            Post(P, T, new Vector3(x, 0.17f, -0.3672f), 0.86f, 0.024f, Lintel, false, r);
        }
        // Closes the wall beyond the outer posts: each piece spans 1.2261 to 1.3467, so it
        // overlaps the panel that ends at 1.2328.
        for (var side = -1; side <= 1; side += 2) P.plaster.Box(T, 1.2864f * side, 0.6f, -line, 0.1206f, 0.86f, 0.1f, wall);
        for (var bay = 0; bay < 3; bay++)
        {
            var (from, to) = (posts[bay], posts[bay + 1]);
            PlasterWallWithLeakWindow(P, T, from, to, 0.32f, 1.03f, -line, 0.1f, 0.42f, 0.4f, 3 * bay, wall, false);
            CarvedFascia(P, T, from, to, 1.03f, line, lacquer, 0.9f);
            // The middle bay stays without a bench, as the way in.
            if (bay != 1) PutMeirenkao(P, T, from + 0.03f, to - 0.03f, 0.18f, 0.3672f, 180, 0.13f);
            Lantern(P, T, new Vector3((from + to) / 2, 0.96f, 0.3472f), 0.056f);
        }
        DougongRow(P, T, posts[0], posts[3], 1.038f, line, lacquer, 17);
        // The half turn puts the same row on the wall side; the range still fits because the posts
        // lie symmetric about 0.
        DougongRow(P, T * Geo.Frame(0, 0, 0, MathF.PI), posts[0], posts[3], 1.038f, line, lacquer, 17);
        HipRoof(P, T, 2.72f, 0.92f, 1.055f, 0.46f, 0.24f, 0.9648f, 0.16f, 1, roof, OpenRoof);
        for (var side = -1; side <= 1; side += 2) PutPlanter(P, T, new Vector3(1.1256f * side, 0, 0.5672f), 0, 0.13f);
    }
}
