/*
 * Checks how imported meshes are fitted to a front and used in a town. Houses.Asia is a static
 * table from names to meshes: the tests fill it with boxes made by Piece, and Dispose empties it
 * after each test, so that later ones build without pieces again.
 */
namespace Reedhaven.Game.Tests;

public sealed class ImportedPartsTests : IDisposable
{
    // Two metres wide about x 0.3 and one high, as a modeller might leave it
    static Mesh Piece(string name)
    {
        var g = new GeoBuilder();
        g.Box(Geo.Mat(0.3f, 0.5f, 0.1f, 2, 1, 0.2f), Colours.White);
        var mesh = g.ToMesh(name);
        // Bounds take a centre and half the size, so a box two wide has 1 here.
        mesh.Bounds = new Bounds(new Vector3(0.3f, 0.5f, 0.1f), new Vector3(1, 0.5f, 0.1f));
        return mesh;
    }

    public void Dispose() => Houses.Asia.Clear();

    [Fact]
    public void APieceIsFittedToItsPlaceOnTheFront()
    {
        Houses.Asia["gate_D"] = Piece("gate_D");
        var P = Sketch.Bucket();
        Houses.V3(P, Matrix4x4.Identity, "gate", 5, 0.08f, 0.7f, 0.4f, 0.3f);
        // A name without a mesh has to add nothing, or the measures below would grow.
        Houses.V3(P, Matrix4x4.Identity, "missing", 0, 0, 0, 1, 1);
        Vector3 min = new(99), max = new(-99);
        foreach (var p in P.timber.pos.Span) (min, max) = (Vector3.Min(min, p), Vector3.Max(max, p));
        // Width goes from 2 to 0.4 and height from 1 to 0.3. Depth follows the width, a fifth of
        // 0.2 being 0.04, so the piece reaches from 0.7 to 0.74, stands on 0.08 and is centred on
        // 5.
        Assert.True(Vector3.Distance(min, new(4.8f, 0.08f, 0.7f)) + Vector3.Distance(max, new(5.2f, 0.38f, 0.74f)) < 1e-4f, $"{min} {max}");
    }

    [Fact]
    public void ATownUsesWhateverPiecesAreThere()
    {
        var w = Sketch.Of("##########", "==========", "##########", "##########", "~~~~~~~~~~", "##########");
        // Built while the table is still empty, to compare with.
        var plain = Sketch.Town(w);
        string[] names =
        [
            "facade4", "d11", "d14", "d15", "d16", "d17", "w11", "w12", "w13", "w14", "w15", "w16", "w17", "w18", "w19", "window", "door",
            "railing", "brace", "stonebase", "ba01", "ba03", "ba04", "ex02", "ex03", "ex06", "ex07", "ex08", "ex09", "ex10", "ex11", "ex12",
            "ex13", "ex14", "ex15", "ex16", "ex17",
        ];
        foreach (var name in names)
            foreach (var part in (string[])["_D", "_L", "_S", "_S.001", "_P", "_M"]) Houses.Asia[name + part] = Piece(name + part);
        var dressed = Sketch.Town(w);
        // Pieces may change how houses look, but not which houses there are or their keys, under
        // which choices are kept.
        Assert.Equal(plain.placed.Select(p => p.key), dressed.placed.Select(p => p.key));
        Assert.Contains(dressed.placed, p => p.FrontBayNames.Contains("Grille"));
        Assert.True(dressed.paint.Count > plain.paint.Count);
    }
}
