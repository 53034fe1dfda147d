/*
 * Stamps syllables into a GeoBuilder and measures the vertices, then counts the wheels of prayer
 * wheel rows. Size, place and reading direction are judged from the geometry alone, without
 * drawing it.
 */
namespace Reedhaven.Game.Tests;

public class InscriptionTests
{
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(-1), InlineData(7)]
    public void ASyllableFillsItsFieldAsFarAsItsShapeAllows(int group)
    {
        var g = new GeoBuilder();
        SnowlandInscription.Stamp(g, Matrix4x4.Identity, group, 0.2f, 0.1f, 0.01f, Colours.White);
        Vector3 min = g.pos[0], max = min;
        foreach (var p in g.pos) (min, max) = (Vector3.Min(min, p), Vector3.Max(max, p));
        // The sum of both corners is twice the centre, so the middle must lie at z = 0.005, half
        // the depth of 0.01.
        Assert.Equal(0, Vector3.Distance(min + max, new(0, 0, 0.01f)), 1e-4f);
        Assert.Equal(0.1f, max.Y - min.Y, 1e-4f);
        Assert.InRange(max.X - min.X, 0.02f, 0.2f);
        Assert.InRange(g.Count, 100, 1600);
    }

    [Fact]
    public void LettersAreNotInMirrorWriting()
    {
        // The foot of "ni" hangs down on the reader's left, which is +x on a face.
        var g = new GeoBuilder();
        SnowlandInscription.Stamp(g, Matrix4x4.Identity, 2, 1, 1, 0.01f, Colours.White);
        SnowlandInscription.OnDrum(g, Matrix4x4.Translate(new(0, -10, 0)), 2, 1, Colours.White);
        // The stamp on the drum was made 10 lower in the same builder, so a cut at -5 parts the
        // two. Each must have its lowest vertex on the side of +x.
        foreach (var part in (IEnumerable<Vector3>[])[g.pos.Span.ToArray().Where(p => p.Y > -5), g.pos.Span.ToArray().Where(p => p.Y < -5)])
            Assert.True(part.MinBy(p => p.Y).X > 0.05f);
    }

    [Theory]
    [InlineData(0.1f, 1), InlineData(0.3f, 3), InlineData(1, 8)]
    public void EachWheelOfARowTurnsByItself(float width, int wheels)
    {
        var P = new HouseParts { stone = new() };
        TibetanHouses.AddPrayerWheelRow(P, Geo.Frame(3, 0, 1, 0.4f), 0, 0, 0, width);
        Assert.Equal(wheels, P.drums.Count);
        // Wheels that shared an X value here would fall together in Distinct and make the count
        // too small.
        Assert.Equal(wheels, P.roof.aux.Span.ToArray().Where(a => a.Y == -91).Select(a => a.X).Distinct().Count());
    }
}
