namespace Reedhaven.Shots;

/// <summary>Boulders, scholar's rocks and slabs, in the stone of the shores.</summary>
public sealed class Rocks() : PieceSheet("Rocks", name => name[0] == 'S' && name[1] == 'M' ? 0.42f : 0.3f)
{
    readonly Material stone = Of("Stone");

    protected override Material MaterialFor(string name) => stone;
}
