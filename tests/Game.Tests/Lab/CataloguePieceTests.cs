/*
 * Builds pieces of the catalogue into fresh buckets, without a scene, and measures or hashes the
 * geometry that comes out. Shelves fills a new catalogue from both sources for each test, so no
 * test sees another's entries. The size test holds the geometry against the stated size, the hash
 * tests show whether order or the chosen wood changes a piece, and the last two look at how the
 * shelves are filled.
 */
namespace Reedhaven.Game.Tests;

/// <summary>What players take from the shelves of the water town.</summary>
public sealed class CataloguePieceTests
{
    static BuildCatalog Shelves()
    {
        var catalogue = new BuildCatalog();
        JiangnanExtras.Register(catalogue);
        Houses.AddPieces(catalogue, Reedhaven.Workshop.Workbench.Meshes<KitPart>("Kit"));
        return catalogue;
    }

    /// <summary>Pieces find their place, their cells and their neighbours by the size that the catalogue states.</summary>
    [Fact]
    public void EveryPieceIsAsLargeAsItsEntrySays()
    {
        var catalogue = Shelves();
        Assert.Equal(catalogue.entries.Count, catalogue.entries.DistinctBy(static e => e.id).Count());
        foreach (var e in catalogue.entries)
        {
            var P = Sketch.FurnishedBucket();
            Houses.LabPiece(P, e, 1, 0);
            // Starts inside out, so that the first vertex sets both corners.
            var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            // Leaves are left out of the measure, so foliage may reach beyond the stated size.
            foreach (var g in P.Builders)
                if (g != P.leaves)
                    foreach (var p in g.pos.Span) (low, high) = (Vector3.Min(low, p), Vector3.Max(high, p));
            // Compares the longer horizontal sides, whichever axis they lie on. An entry stated as
            // 2 wide passes between 1.5 and 3.
            var (wide, stated) = (MathF.Max(high.X - low.X, high.Z - low.Z), e.size * e.scale);
            Assert.True(wide / MathF.Max(stated.X, stated.Z) is > 0.75f and < 1.5f, $"{e.id} is {wide} wide");
            Assert.True(high.Y / stated.Y is > 0.75f and < 1.25f, $"{e.id} is {high.Y} high");
            // Pieces that span may begin above or below the ground; the others must start within
            // 0.16 of it.
            Assert.True(e.spans || MathF.Abs(low.Y) < 0.16f, $"{e.id} begins at {low.Y}");
        }
    }

    [Fact]
    public void APieceIsTheSameWhateverWasBuiltBefore()
    {
        var pieces = Shelves().entries;
        var first = pieces.ConvertAll(Print);
        // Prints from the last piece to the first, then turns the results round to match. Anything
        // left over from an earlier piece would give different hashes in the two runs.
        var last = Enumerable.Reverse(pieces).Select(Print).Reverse();
        Assert.Equal(first, last);

        static string Print(BuildCatalog.Entry e)
        {
            var P = Sketch.FurnishedBucket();
            Houses.LabPiece(P, e, 1, 0);
            return e.id + " " + string.Join(' ', P.Builders.Select(static g => g.ContentHash()));
        }
    }

    /// <summary>Houses that nobody has painted must not change.</summary>
    [Fact]
    public void AWholeHouseHasItsOwnWoodUntilAnotherIsChosen()
    {
        foreach (var e in Houses.Hanoks)
        {
            var own = Print(P => Houses.LabPieceAt(P, Matrix4x4.Identity, e, 1, 0));
            // Passing -1 for the wood must give the same house as the plain build, and 5 a
            // different one.
            Assert.Equal(own, Print(P => Houses.LabPiece(P, e, 1, -1)));
            Assert.NotEqual(own, Print(P => Houses.LabPiece(P, e, 1, 5)));
        }

        static string Print(Action<HouseParts> build)
        {
            var P = Sketch.FurnishedBucket();
            build(P);
            return string.Join(' ', P.Builders.Select(static g => g.ContentHash()));
        }
    }

    /// <summary>Parts are sorted onto shelves by their names alone.</summary>
    [Fact]
    public void EveryShelfOfPartsHoldsSomething()
    {
        var lab = new BuildLab { catalog = Shelves() };
        // Shelf 0 is not examined; the others need at least two parts each.
        Assert.DoesNotContain(Enumerable.Range(1, LabPieces.partShelves.Length - 1), shelf => lab.pieces.Parts(shelf).Count < 2);
    }

    [Fact]
    public void TheFirstShelfIsComplete()
    {
        var catalogue = Shelves();
        Assert.DoesNotContain(LabPieces.FeaturedWaterIds, id => catalogue.Find(id) is null);
    }
}
