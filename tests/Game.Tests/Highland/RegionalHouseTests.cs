/*
 * Builds regional houses, ridge towers and single rooms and probes them with straight lines. Hits
 * is the base of it all: it returns where a line meets the triangles of a HouseParts, and Heights
 * uses it for an upright line. With these the tests ask whether lamps rest on something, whether
 * doorways and openings are free, and whether two faces share a plane. Houses supplies all kinds
 * on one plot, built one at a time as the loops ask for them.
 */
namespace Reedhaven.Game.Tests;

public class RegionalHouseTests
{
    /// <summary>
    /// Moved, turned by a quarter and scaled differently along each axis, so a builder that forgets
    /// part of its frame puts things in the wrong place.
    /// </summary>
    static readonly Matrix4x4 plot = Geo.Mat(3, 0.4f, -2, 0.58f, 0.54f, 0.73f, MathF.PI / 2);

    /// <summary>Every house with its name: all kinds and towers in three variants.</summary>
    static IEnumerable<(string name, HouseParts parts, Vector3 sill, Vector3 coping)> Houses()
    {
        foreach (var variant in (int[])[0, 1, 2])
        {
            foreach (var kind in Enum.GetValues<RegionalHome>())
            {
                var P = Sketch.Bucket();
                SnowlandExtras.RegionalHouse(P, plot, kind, variant, true, true, 1, 0.5f, new Noise.Rng(0.3f), out _, out _, out var sill, out var coping);
                yield return ($"{kind} {variant}", P, sill, coping);
            }
            // Towers come from another method, whose slit and parapet take the places of sill and
            // coping, so the lamp tests treat them like the houses.
            var T = Sketch.Bucket();
            SnowlandExtras.RidgeHome(T, plot, variant, 0.5f, out _, out var slit, out var parapet);
            yield return ($"tower {variant}", T, slit, parapet);
        }
    }

    [Fact]
    public void ButterLampsRestOnEveryHouseAndAreBuriedInNone()
    {
        foreach (var (name, P, sill, coping) in Houses())
            foreach (var (where, at) in new[] { ("sill", sill), ("roof", coping) })
            {
                // The line rises from 0 to 5, so only surfaces between these heights are found.
                var heights = Heights(P, at).ToArray();
                Assert.True(heights.Any(y => MathF.Abs(y - at.Y) < 0.003f), $"{name}: the lamp on its {where} floats; there are {string.Join(" ", heights.Select(y => y - at.Y))}");
                // For a lamp at height 1 there must be a surface within 0.003 of it, and none
                // between 1.003 and 1.035, where the lamp itself would be.
                Assert.False(heights.Any(y => y > at.Y + 0.003f && y < at.Y + 0.035f), $"{name}: the lamp on its {where} is buried");
            }
    }

    [Fact]
    public void OpenDoorsHaveALampAndNothingInTheirWay()
    {
        foreach (var (name, P, _, _) in Houses())
        {
            Assert.True(P.kit.lamps.Count > 0, name);
            Assert.Equal(P.kit.lamps.Count, P.kit.lampCells.Count);
            // Only the first lamp is followed. The line begins at the lamp itself, and a face at
            // its very start counts as an obstacle too.
            var lamp = new Vector3(P.kit.lamps[0].X, P.kit.lamps[0].Y, P.kit.lamps[0].Z);
            // Into the house, at the height of somebody's chest
            var inwards = plot.Vector(-Vector3.UnitZ);
            Assert.Empty(Hits(P, lamp, 0.25f * inwards).Select(t => $"{name}: something at {t}"));
        }
    }

    /// <summary>Two faces in one plane flicker as the camera moves.</summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2)]
    public void NoTwoFacesOfATowersDeckAndStableLieInOnePlane(int variant)
    {
        var P = Sketch.Bucket();
        SnowlandExtras.RidgeHome(P, Matrix4x4.Identity, variant, 0.5f, out _, out _, out _);
        // Makes 80 slices with five lines each and compares the first two faces met. A share of
        // 0.0003 is 0.0006 on the lines of length 2 and 0.0009 on those of length 3. A line
        // through an edge shared by two triangles would meet both at once and look like a fault,
        // so the places have to miss such edges.
        for (var z = -0.1467f; z < 0.9f; z += 0.0131f)
            foreach (var (from, way) in new (Vector3, Vector3)[]
            {
                // Through the door, along the posts, and at the foot from either side
                (new(-0.03f, 1.55f, z), new(0, -2, 0)), (new(0.279f, 1.55f, z), new(0, -2, 0)), (new(-0.861f, 1.55f, z), new(0, -2, 0)),
                (new(-1.5f, 0.311f, z), new(3, 0, 0)), (new(1.5f, 0.311f, z), new(-3, 0, 0)),
            })
                Assert.False(Hits(P, from, way).Order().Take(2).ToArray() is [var first, var second] && second - first < 0.0003f, $"from {from}");
    }

    [Fact]
    public void NoWallStandsInAnOpeningWhateverItIsMadeOf()
    {
        foreach (var fabric in Enum.GetValues<SnowlandExtras.Fabric>())
            for (var face = 0; face < 4; face++)
            {
                var P = Sketch.Bucket();
                const float Floor = 0.12f, High = 0.8f;
                var (w, d) = (1.2f, 0.9f);
                var cut = new SnowlandExtras.RoomCut(face, 0.11f, 0.15f, 0.31f, 0.4f, serving: true);
                SnowlandExtras.InhabitedRoom(P, plot, 0.1f, -0.2f, w, d, Floor, High, fabric, Colours.White, new Noise.Rng(0.3f), [cut]);
                // Must get the same measures and batter as the room above, because the lines start
                // from this skin and would otherwise miss the real wall.
                var skin = new WallSkin(plot, 0.1f, -0.2f, w, d, Floor, High, SnowlandExtras.RoomBatter(fabric));
                for (var i = 0; i <= 6; i++)
                    for (var j = 0; j <= 6; j++)
                    {
                        // A little inside its frame of timber
                        var x = cut.x + (i / 6f - 0.5f) * (cut.w - 0.05f);
                        // Heights in a cut count from the floor, not from the ground. The margin
                        // of 0.01 keeps the lowest and highest lines off the edges of the opening.
                        var y = Floor + cut.sill + 0.01f + j / 6f * (cut.h - 0.02f);
                        // Each line runs 0.17 against the face's z, so whatever fills the opening
                        // in that depth is met.
                        var at = skin.At(face, x, y, 0.05f);
                        Assert.Empty(Hits(P, at.Translation, at.Vector(new Vector3(0, 0, -0.17f))).Select(t => $"{fabric}, face {face}: {x} {y} at {t}"));
                    }
            }
    }

    /// <summary>The heights of all that lies on the upright line through a point.</summary>
    static IEnumerable<float> Heights(HouseParts P, Vector3 at) => Hits(P, at with { Y = 0 }, new Vector3(0, 5, 0)).Select(static t => 5 * t);

    /// <summary>Where a line meets the town, as shares of its length.</summary>
    static IEnumerable<float> Hits(HouseParts P, Vector3 from, Vector3 way)
    {
        foreach (var g in P.Builders)
            for (var i = 0; i < g.idx.Count; i += 3)
            {
                // From here on b and c are the edges that leave corner a, not corners themselves.
                Vector3 a = g.pos[g.idx[i]], b = g.pos[g.idx[i + 1]] - a, c = g.pos[g.idx[i + 2]] - a, across = Vector3.Cross(way, c);
                var det = Vector3.Dot(b, across);
                // The line runs along the triangle's plane or the triangle has no area, so there
                // is no single point to report, and dividing would blow up.
                if (MathF.Abs(det) < 1e-9f) continue;
                var s = from - a;
                var q = Vector3.Cross(s, b);
                float u = Vector3.Dot(s, across) / det, v = Vector3.Dot(way, q) / det, t = Vector3.Dot(c, q) / det;
                // The point lies inside if both shares are not negative and add up to at most 1.
                // The sign of det is not asked, so faces count from behind as well. Results come
                // in the order of the triangles, not along the line.
                if (u >= 0 && v >= 0 && u + v <= 1 && t is >= 0 and <= 1) yield return t;
            }
    }
}
