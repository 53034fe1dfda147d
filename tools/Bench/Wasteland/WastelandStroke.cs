using Reedhaven.Bench.Town;

namespace Reedhaven.Bench.Wasteland;

/// <summary>One house goes and comes back in a ruined town of some 600 lots; the yardstick is the same town built from nothing.</summary>
public sealed class WastelandStroke : IslandDemo
{
    protected override WorldKind Kind => WorldKind.Wasteland;

    protected override void Paint(World w) => PaintAll(w, static j => j is < 30 or > 57 ? Tool.Erase : (j % 9) switch { 0 => Tool.Path, _ => Tool.House });

    public override void Yardstick()
    {
        WastelandTown.Forget();
        base.Yardstick();
        while (WastelandTown.Waiting > 0) WastelandTown.Drain();
    }

    public override string Note => $"{WastelandTown.Lots.Count} lots, {WastelandTown.Pieces.Count} pieces; {base.Note}";
}
