using Reedhaven.Workshop;

namespace Reedhaven.Bench;

/// <summary>All art that the first start makes, made anew on all cores; the slowest pieces stand behind it. Ruins are made when somebody goes there.</summary>
public sealed class Workshop : Measurement
{
    public override void Prepare() => Workbench.Open();

    static readonly Piece[] pieces = [.. Workbench.Pieces.Where(p => !p.Path.StartsWith("Wasteland", StringComparison.Ordinal))];

    public override void Run() => Parallel.ForEach(pieces, piece => piece.Make(anew: true));

    public override string Note => $"{pieces.Length} pieces; slowest: " +
        string.Join(", ", pieces.OrderByDescending(p => p.Milliseconds).Take(10).Select(p => $"{p.Path} {p.Milliseconds:0}"));
}
