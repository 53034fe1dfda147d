using System.Collections;

namespace Reedhaven;

// A bucket that is filled piece by piece can take over those pieces that the last one in its place had too.
public sealed partial class HouseParts
{
    /// <summary>What was built, and how full each builder and each list was afterwards.</summary>
    readonly record struct Piece(object What, GeoBuilder.Mark[] Builders, int[] Lists);

    readonly List<Piece> pieces = [];
    GeoBuilder[]? filled;

    GeoBuilder[] Filled => filled ??= [.. Builders];
    IList[] Lists => [decks, ridges, chimneys, crowns, showcase, placed, occupied, kit.lamps, kit.lampCells];

    /// <summary>Adds a piece: a copy where the bucket before this one had an equal piece and its meshes are still at hand, else a new one.</summary>
    public void Fill(object what, HouseParts? before, Action<HouseParts> build)
    {
        var pictures = Pictures;
        if (before is null || !TakeOver(what, before)) build(this);
        // Pieces with textures of their own have no place of their own in them
        pieces.Add(new Piece(pictures == Pictures ? what : pieces, Array.ConvertAll(Filled, static g => g.End), Array.ConvertAll(Lists, static l => l.Count)));
    }

    int Pictures => textured.Count == 0 ? 0 : textured.Values.Sum(static g => g.Count);

    bool TakeOver(object what, HouseParts before)
    {
        var n = before.pieces.FindIndex(p => p.What.Equals(what));
        if (n < 0) return false;
        var to = before.pieces[n];
        var from = n > 0 ? before.pieces[n - 1] : new Piece(what, new GeoBuilder.Mark[to.Builders.Length], new int[to.Lists.Length]);
        for (var b = 0; b < Filled.Length; b++)
            if (from.Builders[b] != to.Builders[b] && before.Filled[b].Shown is not { Readable: true }) return false;

        for (var b = 0; b < Filled.Length; b++)
            if (from.Builders[b] != to.Builders[b]) Filled[b].Take(before.Filled[b].Shown!, from.Builders[b], to.Builders[b]);
        IList[] lists = Lists, old = before.Lists;
        for (var l = 0; l < lists.Length; l++)
            for (var i = from.Lists[l]; i < to.Lists[l]; i++) lists[l].Add(old[l][i]);
        return true;
    }
}
