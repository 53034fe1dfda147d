namespace Reedhaven.Game.Tests;

/// <summary>What players of the highland set down themselves.</summary>
public sealed class HighlandPieceTests
{
    public static TheoryData<string> Built => [.. SnowlandExtras.Pieces.Where(static piece => piece.Build is not null).Select(static piece => piece.Id)];

    /// <summary>Pieces find their place and their cells by the size that the list states, and drums turn about their axles.</summary>
    [Theory]
    [MemberData(nameof(Built))]
    public void APieceIsAsLargeAsItsRowSaysAndFacesOutwards(string id)
    {
        var (piece, P) = (Array.Find(SnowlandExtras.Pieces, piece => piece.Id == id)!, Sketch.FurnishedBucket());
        // Animals live beside the piece, as in the lab.
        P.collectHerd = true;
        Assert.True(SnowlandExtras.Build(P, Matrix4x4.Identity, id));
        if (piece.Ends is { } ends) SnowlandExtras.Landings(P, Matrix4x4.Identity, ends, default);
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var g in P.Builders)
            foreach (var p in g.pos.Span) (low, high) = (Vector3.Min(low, p), Vector3.Max(high, p));
        var part = (high - low with { Y = 0 }) / piece.Size;
        Assert.True(MathF.Max(part.X, MathF.Max(part.Y, part.Z)) is > 0.75f and < 1.15f, $"{id} fills {part} of its box");
        // Large buildings stand in the ground, for hills are never level.
        var deepest = id.StartsWith("snow.extra.", StringComparison.Ordinal) ? -2.7f : -0.16f;
        Assert.True(piece.Ends is not null || low.Y > deepest, $"{id} begins at {low.Y}");

        // Somewhere else, and mirrored: faces look where their normals do, and drums hang on their axles.
        var there = Sketch.FurnishedBucket();
        there.collectHerd = true;
        SnowlandExtras.Build(there, Geo.Frame(3, 1, 5, 0.7f) * Matrix4x4.Scale(new Vector3(-1, 1, 1)), id);
        Assert.Equal(P.drums.Select(static drum => drum.radius), there.drums.Select(static drum => drum.radius), static (a, b) => a > 0 && MathF.Abs(a - b) < 1e-4f);
        // Petals and bracts are folded where they begin, and their thin edges share the corners of both faces.
        var folded = 0;
        foreach (var (frame, g) in P.Builders.Select(static g => ("plain", g)).Concat(there.Builders.Select(static g => ("mirrored", g))))
            for (var t = 0; t + 2 < g.idx.Count; t += 3)
            {
                int i = g.idx[t], j = g.idx[t + 1], k = g.idx[t + 2];
                var n = Vector3.Cross(g.pos[j] - g.pos[i], g.pos[k] - g.pos[i]);
                if (n.LengthSquared() < 1e-15f) continue;
                var faces = Vector3.Dot(Vector3.Normalize(n), g.nor[i] + g.nor[j] + g.nor[k]) > -0.1f;
                if (!faces && SnowlandExtras.IsAlpinePlant(id)) folded++;
                else Assert.True(faces, $"{id}, {frame}: {g.tag} turns away at {g.pos[i]}");
            }
        Assert.InRange(folded, 0, P.Builders.Sum(static g => g.idx.Count) / 3 / 10);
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

    /// <summary>A walk of 2.8 units leads over a brook to a bank that rises or falls, or slopes across it.</summary>
    [Theory]
    [InlineData("timber-walk", 0, 0, true)]
    [InlineData("timber-walk", 0.3f, 0, true)]
    [InlineData("timber-walk", 0.5f, 0, false)]
    [InlineData("timber-walk", -0.3f, 0, false)]
    [InlineData("timber-walk", 0.2f, 0.3f, false)]
    [InlineData("mill", 0, 0, false)]
    public void AWalkWantsLevelBanksInItsReach(string id, float rise, float slope, bool stands)
    {
        const int Wide = 14;
        var land = new string('.', Wide);
        var w = Sketch.Of([.. Enumerable.Repeat(land, 6), new string('~', Wide), .. Enumerable.Repeat(land, 6)]);
        // The ground has four points along each cell.
        for (var z = 4 * (Sketch.J + 7); z < 4 * (Sketch.J + 13); z++)
            for (var x = 0; x < Grid.V; x++) w.height[x + Grid.V * z] += rise + slope * (x / 4f - Sketch.I - 7.5f);
        Vector2 middle = new(Sketch.I - 48 + 7.5f, Sketch.J - 48 + 6.5f);
        Assert.Equal(stands, SnowlandExtras.LandingHeights(w, Sketch.Terrain(w), "snow.item." + id, middle, 0, 1, Grid.LandH, out var banks));
        if (stands) Assert.Equal(new Vector2(0, rise), banks, static (a, b) => Vector2.Distance(a, b) < 0.06f);
    }

    /// <summary>A stream of three cells whose far bank is higher, along either axis.</summary>
    [Theory]
    [InlineData("suspensionbridge")]
    [InlineData("logbridge")]
    [InlineData("stonebridge")]
    [InlineData("waterpavilion")]
    [InlineData("coraclepier")]
    public void ACrossingStepsDownToBothBanksWhereverItLeads(string id)
    {
        const int Wide = 15, Near = 6, Far = 9;
        const float Rise = 0.15f;
        var piece = Array.Find(SnowlandExtras.Pieces, piece => piece.Id == "snow.extra." + id)!;
        for (var yaw = 0; yaw <= 90; yaw += 90)
        {
            var w = Sketch.Of([.. Enumerable.Range(0, Wide).Select(z => string.Concat(Enumerable.Range(0, Wide).Select(x => (yaw == 0 ? z : x) is >= Near and < Far ? '~' : '.')))]);
            for (var z = 0; z < Grid.V; z++)
                for (var x = 0; x < Grid.V; x++)
                    if ((yaw == 0 ? z - 4 * Sketch.J : x - 4 * Sketch.I) >= 4 * Far) w.height[x + Grid.V * z] += Rise;

            // Those with one bank stand in the water before it.
            float across = Sketch.I - 48 + Wide / 2f, along = Sketch.J - 48 + (piece.Ends!.Both ? (Near + Far) / 2f : Far - 1);
            var middle = yaw == 0 ? new Vector2(across, along) : new Vector2(along, across);
            Assert.True(SnowlandExtras.LandingHeights(w, Sketch.Terrain(w), piece.Id, middle, yaw, piece.Scale, Grid.LandH, out var banks));

            var P = Sketch.Bucket();
            var scale = piece.Scale;
            SnowlandExtras.Landings(P, Geo.Mat(middle.X, Grid.LandH, middle.Y, scale, scale, scale, yaw * Maths.Radians), piece.Ends, banks);
            var (near, far) = (float.MaxValue, float.MaxValue);
            foreach (var p in P.stone!.pos.Span)
                if ((yaw == 0 ? p.Z : p.X) > along) far = MathF.Min(far, p.Y);
                else near = MathF.Min(near, p.Y);
            // The lowest stones lie 0.15 of the piece's units in the ground.
            Assert.Equal(Grid.LandH + Rise - 0.15f * scale, far, 0.05f);
            if (piece.Ends.Both) Assert.Equal(Grid.LandH - 0.15f * scale, near, 0.05f);
            else Assert.Equal(float.MaxValue, near);
        }
    }
}
