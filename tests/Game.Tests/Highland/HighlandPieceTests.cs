using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>What players of the highland set down themselves.</summary>
public sealed class HighlandPieceTests
{
    public static TheoryData<string> Built => [.. SnowlandExtras.Pieces.Where(static piece => piece.Build is not null).Select(static piece => piece.Id)];

    /// <summary>Pieces find their place and their cells by the size that the list states, and drums turn about their axles.</summary>
    [Theory]
    [MemberData(nameof(Built))]
    public void APieceIsAsLargeAsItsRowSaysAndItsDrumsHang(string id)
    {
        var (piece, P) = (Array.Find(SnowlandExtras.Pieces, piece => piece.Id == id)!, Sketch.FurnishedBucket());
        Assert.True(SnowlandExtras.Build(P, Matrix4x4.Identity, id));
        if (piece.Ends is { } ends) SnowlandExtras.Landings(P, Matrix4x4.Identity, ends, default);
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var g in P.Builders)
            foreach (var p in g.pos.Span) (low, high) = (Vector3.Min(low, p), Vector3.Max(high, p));
        var part = (high - low with { Y = 0 }) / piece.Size;
        Assert.True(MathF.Max(part.X, MathF.Max(part.Y, part.Z)) is > 0.75f and < 1.15f, $"{id} fills {part} of its box");
        // Large buildings stand in the ground, for hills are never level.
        var deepest = id.StartsWith("snow.extra.", StringComparison.Ordinal) ? -0.81f : -0.16f;
        Assert.True(piece.Ends is not null || low.Y > deepest, $"{id} begins at {low.Y}");
        Assert.All(P.drums, drum => Assert.True(drum.radius > 0 && drum.high > drum.low));
    }

    /// <summary>No face looks to another side than its light where a piece is turned over.</summary>
    [Theory]
    [MemberData(nameof(Built))]
    public void APieceFacesOutwardsWhenItIsMirrored(string id)
    {
        Assert.Equal(Inwards(1), Inwards(-1));

        int Inwards(float mirror)
        {
            var P = Sketch.FurnishedBucket();
            SnowlandExtras.Build(P, Matrix4x4.Scale(new Vector3(mirror, 1, 1)), id);
            var count = 0;
            foreach (var g in P.Builders.Where(g => g != P.leaves))
                for (var i = 0; i < g.idx.Count; i += 3)
                {
                    int a = g.idx[i], b = g.idx[i + 1], c = g.idx[i + 2];
                    var n = Vector3.Cross(g.pos[b] - g.pos[a], g.pos[c] - g.pos[a]);
                    if (n.LengthSquared() > 1e-14f && Vector3.Dot(Vector3.Normalize(n), g.nor[a] + g.nor[b] + g.nor[c]) < -0.1f) count++;
                }
            return count;
        }
    }

    [Fact]
    public void TheCatalogueHoldsEachPieceOnceAndOnlyInTheHighland()
    {
        var catalogue = new BuildCatalog();
        SnowlandExtras.Register(catalogue);
        Assert.Empty(catalogue.entries);
        (var before, Island.Kind) = (Island.Kind, WorldKind.Highland);
        for (var n = 0; n < 2; n++) SnowlandExtras.Register(catalogue);
        Island.Kind = before;
        Assert.Equal(Built.Count, catalogue.entries.Count);
        Assert.All(catalogue.entries, e => Assert.Contains(e.group, catalogue.GroupNames));
        Assert.False(SnowlandExtras.Build(Sketch.FurnishedBucket(), Matrix4x4.Identity, "snow.item.Mill"));
    }

    /// <summary>Saved worlds hold only ids, so the same piece has to grow from an id in every run of the game.</summary>
    [Theory]
    [InlineData("snow.extra.potala", 1792906736)]
    [InlineData("snow.extra.jokhang", -1282732143)]
    public void IdsHaveTheSameHashInEveryRun(string id, int hash) => Assert.Equal(hash, SnowlandExtras.IdHash(id));
}
