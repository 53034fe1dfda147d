/*
 * Checks that windows, doors and shop fronts cover the holes cut for them. Each case pairs a hole
 * with a builder, which runs plain and mirrored, with and without a kit. The triangles are brought
 * back into the opening's own coordinates, and Covers asks for a grid of points whether one of
 * them lies before it. Only x and y matter, as for somebody looking straight at the wall.
 */
namespace Reedhaven.Game.Tests;

public class OpeningTests
{
    /// <summary>
    /// The holes and the builders both use this size, so they always speak of the same opening.
    /// </summary>
    const float W = 0.2f, H = 0.3f;

    public static TheoryData<string, Vector4, Action<HouseParts, Matrix4x4>> Openings => new()
    {
        { "window", Window, (P, F) => TibetanHouses.AddTibetanWindow(P, F, default, W, H, false, false, lit: true, false, 0.5f, new(0.3f), 0.06f) },
        { "window on a thin wall", Window, (P, F) => TibetanHouses.AddTibetanWindow(P, F, default, W, H, true, true, false, true, 0.5f, new(0.3f), -0.035f) },
        { "door", Door, (P, F) => TibetanHouses.AddTibetanDoor(P, F, default, W, H, false, false, true, 0.5f, new(0.3f), 0.06f, 0.05f, 0.1f) },
        { "door with an arch", Door, (P, F) => TibetanHouses.AddTibetanDoor(P, F, default, W, H, false, true, true, 0.5f, new(0.3f), 0.06f, 0, -1) },
        { "shop", Door, (P, F) => TibetanHouses.AddTibetanDoor(P, F, default, W, H, true, true, false, 0.5f, new(0.3f), 0, 0, 0) },
    };

    /// <summary>
    /// Holes are given as left, right, bottom and top. A window is centred on its origin, here from
    /// -0.086 to 0.086 across and -0.129 to 0.129 in height, while a door stands on it.
    /// </summary>
    static Vector4 Window => new(-0.43f * W, 0.43f * W, -0.43f * H, 0.43f * H);
    static Vector4 Door => new(-TibetanHouses.DoorHalf * W, TibetanHouses.DoorHalf * W, 0, TibetanHouses.DoorHead * H);

    /// <summary>Walls are cut open for them; whoever looks straight at the wall must not see through it, nor its cut edge.</summary>
    [Theory]
    [MemberData(nameof(Openings))]
    public void AnOpeningFillsTheHoleThatItsWallIsCutFor(string name, Vector4 hole, Action<HouseParts, Matrix4x4> build)
    {
        foreach (var mirror in (int[])[1, -1])
            foreach (var kit in (Kit?[])[new Kit(null), null])
            {
                var P = new HouseParts { stone = new(), leaves = new(), kit = kit! };
                var F = Geo.Mat(3, 1, -2, mirror, 1, 1, 0.7f);
                build(P, F);
                var back = F.Inverse();
                // Without a kit there is no glow to count, so the other builders must close the
                // hole by themselves.
                GeoBuilder[] all = [P.stone, P.timber, P.plaster, P.paint, P.roof, .. kit is null ? [] : new[] { kit.glow }];
                var faces = all.SelectMany(g => Enumerable.Range(0, g.idx.Count / 3).Select(t => (back.Point(g.pos[g.idx[3 * t]]), back.Point(g.pos[g.idx[3 * t + 1]]), back.Point(g.pos[g.idx[3 * t + 2]])))).ToArray();
                for (var i = 0; i <= 20; i++)
                    for (var j = 0; j <= 20; j++)
                    {
                        // The 21 by 21 points reach 0.001 beyond the hole at the left, right and
                        // top, which catches a gap along the cut edge. At the bottom they begin
                        // 0.001 above it.
                        var p = new Vector2(Maths.Lerp(hole.X - 0.001f, hole.Y + 0.001f, i / 20f), Maths.Lerp(hole.Z + 0.001f, hole.W + 0.001f, j / 20f));
                        Assert.True(faces.Any(f => Covers(f, p, mirror)), $"{name} {mirror}: open at {p}");
                    }
            }
    }

    /// <summary>Whether a triangle that is seen from +z lies before a point.</summary>
    static bool Covers((Vector3 a, Vector3 b, Vector3 c) f, Vector2 p, int mirror)
    {
        // A point on an edge counts as covered, so no seam opens between neighbours. The area
        // shuts out triangles that face away or have shrunk to a line. For (0,0), (1,0), (0,1) and
        // the point (0.25, 0.25) the sides give 0.25, 0.5 and 0.25.
        return Side(f.a, f.b) >= 0 && Side(f.b, f.c) >= 0 && Side(f.c, f.a) >= 0 && Area() > 1e-9f;

        // Positive if the point lies to the left of the way from a to b. Mirroring turns the
        // winding round, and the factor of -1 turns the sign back.
        float Side(Vector3 a, Vector3 b) => mirror * ((b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X));
        float Area() => mirror * ((f.b.X - f.a.X) * (f.c.Y - f.a.Y) - (f.b.Y - f.a.Y) * (f.c.X - f.a.X));
    }
}
