using Reedhaven.Workshop;

namespace Reedhaven.Bench;

/// <summary>All art of the game, made anew on all cores as at the first start; the slowest pieces stand behind it.</summary>
public sealed class Workshop : Measurement
{
    public override void Prepare() => Workbench.Open();

    public override void Run() => Parallel.ForEach(Workbench.Pieces, piece => piece.Make(anew: true));

    public override string Note => $"{Workbench.Pieces.Count} pieces; slowest: " +
        string.Join(", ", Workbench.Pieces.OrderByDescending(p => p.Milliseconds).Take(10).Select(p => $"{p.Path} {p.Milliseconds:0}"));
}
