using System.Collections;

namespace Reedhaven;

// A bucket that is filled piece by piece takes over what the bucket before it had too.
public sealed partial class HouseParts
{
    /// <summary>What was built, and how full each builder and each list was afterwards.</summary>
    readonly record struct Piece(object? What, GeoBuilder.Mark[] Builders, int[] Lists);

    readonly List<Piece> pieces = [];
    GeoBuilder[]? filled;
    IList[]? lists;

    GeoBuilder[] Filled => filled ??= [.. Builders];

    /// <summary>All that the bucket notes beside its meshes.</summary>
    IList[] Lists => lists ??=
    [
        decks, ridges, chimneys, stoves, crowns, showcase, placed, builtStreetStops, workPadTiles, incense, yakBells, drums, herd,
        kit.lamps, kit.lampCells,
    ];

    /// <summary>Adds a piece: copied where the bucket that stood here before has an equal one, else built.</summary>
    /// <param name="what">Stands for all that the piece is made of.</param>
    public void Fill(object what, HouseParts? before, Action<HouseParts> build)
    {
        if (TakeOver(what, before)) return;
        build(this);
        Close(what);
    }

    /// <summary>Ends a piece that was built in steps.</summary>
    public void Close(object what)
    {
        // Textures of its own are in no builder that is copied from, so such a piece is always built.
        var own = textured.Values.Sum(static g => g.Count);
        pieces.Add(Now(own == ownTextures ? what : null));
        ownTextures = own;
    }

    int ownTextures;

    Piece Now(object? what) => new(what, Array.ConvertAll(Filled, static g => g.End), Array.ConvertAll(Lists, static l => l.Count));

    /// <summary>Runs a generator. If it fails, what it had added so far is taken out again, and the failure is handed back.</summary>
    public Exception? Try(Action<HouseParts> build)
    {
        var before = Now(null);
        try
        {
            build(this);
            return null;
        }
        catch (Exception e)
        {
            for (var b = 0; b < Filled.Length; b++) Filled[b].CutTo(before.Builders[b]);
            for (var l = 0; l < Lists.Length; l++)
                for (var i = Lists[l].Count - 1; i >= before.Lists[l]; i--) Lists[l].RemoveAt(i);
            return e;
        }
    }

    /// <summary>Copies a piece, if the bucket before has it and all its meshes are still held in main memory.</summary>
    public bool TakeOver(object what, HouseParts? before)
    {
        if (before is null || before.pieces.FindIndex(p => what.Equals(p.What)) is not (>= 0 and var n)) return false;
        var to = before.pieces[n];
        var from = n > 0 ? before.pieces[n - 1] : new Piece(null, new GeoBuilder.Mark[to.Builders.Length], new int[to.Lists.Length]);
        for (var b = 0; b < Filled.Length; b++)
            if (from.Builders[b] != to.Builders[b] && before.Filled[b].Shown is not { Readable: true }) return false;

        for (var b = 0; b < Filled.Length; b++)
            if (from.Builders[b] != to.Builders[b]) Filled[b].Take(before.Filled[b].Shown!, from.Builders[b], to.Builders[b]);
        for (var l = 0; l < Lists.Length; l++)
            for (var i = from.Lists[l]; i < to.Lists[l]; i++) Lists[l].Add(before.Lists[l][i]);
        pieces.Add(Now(what));
        return true;
    }
}
