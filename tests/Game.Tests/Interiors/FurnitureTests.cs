/*
 * Builds furniture pieces one at a time, outside any house, and checks their name, their footprint
 * and that they come out alike on any storey. Pieces lists what to build, partly from the
 * catalogues and partly by direct calls to the Joiner. Built makes each piece twice, on a low and
 * on a high floor, in a fresh Joiner each time, and Raised compares the two results. Faults are
 * gathered over the whole list and reported together.
 */
using System.Numerics;

namespace Reedhaven.Game.Tests;

/// <summary>Every piece of furniture, built alone.</summary>
public class FurnitureTests
{
    /// <summary>A piece with the footprint that is kept free for it; 0 for what hangs.</summary>
    readonly record struct Piece(string Label, float W, float D, Action<Joiner, Vector3> Build);

    /// <summary>
    /// Catalogue pieces bring their own name and size, but the others repeat them by hand. A width
    /// passed to the Joiner must agree with the footprint beside it, as 0.38 does for the hall
    /// group.
    /// </summary>
    static IEnumerable<Piece> Pieces =>
    [
        .. Interiors.HighlandCatalog().Concat(Interiors.CatalogFor(Trade.None)).Select(cat => new Piece(cat.label, cat.w, cat.d, (joiner, at) => Place(joiner, cat, at))),
        new("供桌和八仙桌", 0.38f, 0.27f, (joiner, at) => joiner.HallGroup(at, 0.38f, 2, true)),
        new("神龛", 0.4f, 0.28f, (joiner, at) => joiner.Shrine(at, 0.4f, joiner.rnd, 0)),
        new("桌凳", 0.2f, 0.17f, (joiner, at) => joiner.TableAndStool(at, joiner.rnd, 0)),
        new("条几", 0.18f, 0.05f, (joiner, at) => joiner.SideTable(at, joiner.rnd, 0, false)),
        .. Enum.GetValues<Trade>().Select(trade => new Piece("货架", 0.192f, 0.064f, (joiner, at) => joiner.GoodsShelf(at, joiner.rnd, trade))),
        .. Enum.GetValues<Trade>().Select(trade => new Piece("柜台", 0.25f, 0.16f, (joiner, at) => joiner.Counter(at, 0.25f, joiner.rnd, trade))),
    ];

    /// <summary>
    /// What hangs is placed by the middle of its band: with h 0.2 and band 0.1 it goes 0.25 above
    /// the floor.
    /// </summary>
    static void Place(Joiner joiner, Interiors.Cat cat, Vector3 at)
    {
        if (cat.hung) cat.draw!(joiner, at + new Vector3(0, cat.h + cat.band / 2, 0), Vector3.UnitZ, -Vector3.UnitX);
        else cat.build!(joiner, at);
    }

    [Fact]
    public void EveryPieceKeepsItsFootprintItsNameAndItsFloor()
    {
        List<string> wrong = [];
        foreach (var piece in Pieces)
        {
            // The floors lie 0.46 apart, the step that Raised expects, so the two must change
            // together.
            Joiner below = Built(piece, floor: 0.084f), above = Built(piece, floor: 0.544f);
            Check(below.curLabel == piece.Label, $"is called {below.curLabel}");
            Check(below.self == 0, "leaves its box to the next piece");

            // Boxes that stand on the floor decide what finds room beside them.
            for (var i = 0; i < below.boxC.Count && piece.D > 0; i++)
            {
                // The low bits of W are flags, and the one worth 2 picks the boxes that count
                // here: 23 has it, 21 has not.
                if (((int)below.boxC[i].W & 2) == 0) continue;
                // The piece is built around x = z = 0, so a centre at -0.05 with a half size of
                // 0.04 reaches 0.09, within the 0.102 allowed to a piece 0.2 wide.
                var reach = Vector3.Abs(below.boxC[i].AsVector3()) + below.boxH[i].AsVector3();
                Check(reach.X < piece.W / 2 + 0.002f && reach.Z < piece.D / 2 + 0.002f, $"reaches {reach.X:0.0000} and {reach.Z:0.0000} out of {piece.W / 2} and {piece.D / 2}");
            }

            Check(Raised(below.g.pos.Span, above.g.pos.Span), "is another piece upstairs");
            Check(Raised([.. below.boxC.Select(b => b.AsVector3())], [.. above.boxC.Select(b => b.AsVector3())]), "has other boxes upstairs");
            Check(Raised([.. below.lamps.Select(l => l.at)], [.. above.lamps.Select(l => l.at)]), "has another lamp upstairs");

            void Check(bool right, string what)
            {
                if (!right) wrong.Add($"{piece.Label} {what}");
            }
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    static Joiner Built(Piece piece, float floor)
    {
        var joiner = new Joiner { y0 = floor, y1 = floor + 0.436f, softBoxes = true };
        piece.Build(joiner, new Vector3(0, floor, 0));
        return joiner;
    }

    /// <summary>
    /// Points must match one by one in the order they were made. Two empty lists agree, as for a
    /// piece without lamps, and the squared limit of 1e-10 means a distance of 0.00001.
    /// </summary>
    static bool Raised(ReadOnlySpan<Vector3> below, ReadOnlySpan<Vector3> above)
    {
        if (below.Length != above.Length) return false;
        for (var i = 0; i < below.Length; i++)
            if (Vector3.DistanceSquared(below[i] + new Vector3(0, 0.46f, 0), above[i]) > 1e-10f) return false;
        return true;
    }
}
