/*
 * Builds leaning blocks, plain and mirrored, and checks the triangles of their stones and plaster.
 * Block returns the shape of the wall, and the tests use its Surf, Top and Face to say where the
 * geometry may lie. Mirroring matters because it reverses the winding of triangles, which decides
 * the side they are seen from.
 */
namespace Reedhaven.Game.Tests;

public class MasonryTests
{
    [Theory]
    [InlineData(1), InlineData(-1)]
    public void StonesEndWithTheWallThatLeansAndFaceOutOfIt(float mirror)
    {
        var P = Sketch.Bucket();
        var s = SnowlandExtras.Block(P, Geo.Mat(2, 0.3f, 1, mirror, 1, 1, 0.4f), 0.2f, 0, 1.4f, 1, 0, 1, 0.2f, Colours.White, 0.5f, true);
        // Removes the plaster of the block itself, so that what is checked below comes from
        // Masonry alone.
        P.plaster.Clear();
        SnowlandExtras.Masonry(P, s, Colours.White, 1, 0.5f, new Noise.Rng(0.3f), 1, 1, false);
        var toFace = s.Face(0).Inverse();
        Assert.True(P.stone!.Count > 0 && P.plaster.Count > 0);
        foreach (var g in (GeoBuilder[])[P.stone, P.plaster])
        {
            // In the face's own coordinates z points out of the wall. The limit in x is taken at
            // the height of each vertex, because the wall narrows as it leans.
            foreach (var p in g.pos.ToArray().Select(toFace.Point))
                Assert.True(MathF.Abs(p.X) < s.Surf(1, p.Y) && p.Y < s.Top && p.Z > s.Surf(0, p.Y) - 1e-4f, $"{p}");
            for (var i = 0; i < g.idx.Count; i += 3)
            {
                Vector3 a = g.pos[g.idx[i]], n = Vector3.Cross(g.pos[g.idx[i + 1]] - a, g.pos[g.idx[i + 2]] - a);
                Assert.True(Vector3.Dot(n, s.Face(0).Vector(Vector3.UnitZ)) > 0);
            }
        }
    }

    [Theory]
    [InlineData(1), InlineData(-1)]
    public void ASoftBlockFacesOutwardsAndKeepsItsWalls(float mirror)
    {
        var P = Sketch.Bucket();
        var s = SnowlandExtras.Block(P, Matrix4x4.Scale(new Vector3(mirror, 1, 1)), 0, 0, 1.4f, 1, 0, 1, 0.1f, Colours.White, 0.5f, true);
        var g = P.plaster;
        for (var i = 0; i < g.idx.Count; i += 3)
        {
            Vector3 a = g.pos[g.idx[i]], b = g.pos[g.idx[i + 1]], c = g.pos[g.idx[i + 2]], n = Vector3.Cross(b - a, c - a);
            // The block reaches from 0 to 1 in height, so (0, 0.5, 0) is its middle, and each
            // triangle must look away from it.
            Assert.True(Vector3.Dot(n, (a + b + c) / 3 - new Vector3(0, 0.5f, 0)) > 0, $"{a} {b} {c}");
            Assert.True(Vector3.Dot(n, g.nor[g.idx[i]]) > 0);
        }
        // Softened edges must not shorten the wall: some vertex has to lie on its surface exactly
        // at the foot and at the top.
        foreach (var y in (float[])[0, 1]) Assert.Contains(g.pos.ToArray(), p => MathF.Abs(p.Z - s.Surf(0, y)) < 1e-5f && p.Y == y);
    }
}
