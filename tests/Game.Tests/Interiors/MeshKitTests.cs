/*
 * Tests the shapes that a Joiner adds to its mesh and its list of boxes: the grain they get,
 * whether their surfaces close, and what a turn does to them. xUnit makes a new instance of the
 * class for each test, so each starts with an empty kit. Within a test the shapes pile up in the
 * same buffers, which is why the count is noted before a shape is made and used as the start of
 * what is examined.
 */
namespace Reedhaven.Game.Tests;

/// <summary>More than a hundred pieces of furniture are made of these few shapes.</summary>
public class MeshKitTests
{
    readonly Joiner kit = new() { softBoxes = true };

    [Fact]
    public void BoxesHaveTheEdgesAndTheGrainOfTheirSize()
    {
        (Vector3 Size, int Vertices, Interiors.Kind Grain)[] cases =
        [
            (new(0.1f, 0.02f, 0.02f), 24, Interiors.Kind.WoodX),
            (new(0.1f, 0.1f, 0.1f), 24, Interiors.Kind.WoodX),
            (new(0.01f, 0.02f, 0.02f), 24, Interiors.Kind.WoodY),
            (new(0.01f, 0.02f, 0.09f), 24, Interiors.Kind.WoodZ),
            (new(0.1f, 0.002f, 0.02f), 0, Interiors.Kind.WoodX),
        ];
        // The grain follows the longest side, and on a tie the earlier of X, Y and Z wins: 0.01 by
        // 0.02 by 0.02 gives WoodY. Six faces with four vertices each make 24; a 0 in the table
        // leaves the count unchecked.
        foreach (var (size, vertices, grain) in cases)
        {
            var first = kit.g.Count;
            kit.Wood(default, size, Interiors.Frame);
            if (vertices > 0) Assert.Equal(vertices, kit.g.Count - first);
            Assert.Equal((int)grain, kit.g.aux[first].X);
        }
    }

    /// <summary>A shape turned inside out would be a hole in the room.</summary>
    [Fact]
    public void EveryShapeIsClosedAndFacesOutwards()
    {
        (string Name, Action Make)[] shapes =
        [
            ("soft box", () => kit.Soft(new(-0.05f), new(0.05f), Color.One, Interiors.Kind.Paint, 0.004f)),
            ("lathe", () => kit.Lathe(default, Joiner.Smooth([(0.02f, 0), (0.05f, 0.05f), (0.03f, 0.1f)], 4), Color.One, 12, Interiors.Kind.Paint, squash: 0.6f)),
            ("rod", () => kit.Rod(new(0.1f, 0, 0), new(0, 0.1f, 0.3f), 0.01f, Color.One, Interiors.Kind.Paint)),
            ("sweep", () => kit.Sweep(Joiner.Curve(default, new(0, 0.1f, 0), new(0.1f, 0.1f, 0.05f), new(0.1f, 0, 0.1f), 6), 0.01f, 0.006f, Color.One, Interiors.Kind.Paint)),
            ("round sweep", () => kit.Sweep([default, new(0, 0.2f, 0)], 0.01f, 0.01f, Color.One, Interiors.Kind.Paint, round: true)),
            ("strip", () => kit.Strip(default, Vector3.UnitX, Vector3.UnitY, [0, 0.1f, 0.2f], [0.03f, 0.05f, 0.03f], [0, 0.01f, 0], 0.01f, Color.One, Interiors.Kind.WoodX)),
        ];
        foreach (var (name, make) in shapes)
        {
            var (vertices, indices) = (kit.g.Count, kit.g.idx.Count);
            make();
            // The volume that the triangles enclose is positive and does not depend on where one measures from.
            float here = Volume(indices, default), there = Volume(indices, new Vector3(3, -2, 5));
            Assert.True(here > 0, $"{name}: {here}");
            // A volume of 0.001 may differ by 0.000021 through rounding. A gap or a reversed
            // triangle generally makes the sum shift with the origin by far more.
            Assert.True(MathF.Abs(here - there) < 0.02f * here + 1e-6f, $"{name}: {here} and {there}");
        }
    }

    [Fact]
    public void AQuarterTurnBringsTheFrontToTheRight()
    {
        var bar = kit.g.Count;
        kit.Wood(new(0.9f, 0, -0.01f), new(1.1f, 0.02f, 0.01f), Interiors.Frame);
        kit.curRoom = 5;
        Assert.Equal(1, kit.Occ(new(0.9f, 0, -0.01f), new(1.1f, 0.02f, 0.01f), 3));
        // 23 is 5 * 4 + 3, the room together with the last argument of Occ, so curRoom has to be
        // set before the box is made.
        Assert.Equal(23, kit.boxC[0].W);
        kit.Turn(bar, 0, default, 1);
        Assert.Equal((int)Interiors.Kind.WoodZ, kit.g.aux[bar].X);
        // The centre moves from (1, 0.01, 0) to (0, 0.01, -1): right goes to the back, and so +Z
        // comes to the right. W is no coordinate and stays as it was.
        Assert.Equal(new Vector4(0, 0.01f, -1, 23), kit.boxC[0]);
        // The half sizes along X and Z change places and stay positive.
        Assert.Equal(new Vector4(0.01f, 0.01f, 0.1f, 0), kit.boxH[0], (a, b) => (a - b).Length() < 1e-6f);
    }

    /// <summary>
    /// Each triangle spans a tetrahedron with the origin, whose signed volume is a · (b × c) / 6.
    /// In a closed shape the parts outside it cancel, wherever the origin lies.
    /// </summary>
    float Volume(int from, Vector3 origin)
    {
        var sum = 0.0;
        var idx = kit.g.idx;
        for (var i = from; i < idx.Count; i += 3)
            sum += Vector3.Dot(kit.g.pos[idx[i]] - origin, Vector3.Cross(kit.g.pos[idx[i + 1]] - origin, kit.g.pos[idx[i + 2]] - origin)) / 6.0;
        return (float)sum;
    }
}
