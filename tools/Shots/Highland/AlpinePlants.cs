/*
 * Builds two plants of the snowland catalogue, one to a row, and looks at them from four yaws a
 * quarter turn apart. The vertex count of each goes to the console as it is built.
 */
namespace Reedhaven.Shots;

/// <summary>Blue poppies and rheum from four sides.</summary>
public sealed class AlpinePlants : KitSheet
{
    protected override float RowWidth => 0.9f;

    public override IReadOnlyList<Look> Looks => [.. new[] { 0, 90, 180, 270 }.SelectMany(yaw => RowByRowFrom(16, yaw, 11))];

    protected override void Fill()
    {
        foreach (var id in new[] { "snow.study.poppy", "snow.study.rheum" })
        {
            // An id that is missing from the catalogue gives null here and fails at piece.Name.
            var piece = Array.Find(SnowlandExtras.Pieces, p => p.Id == id)!;
            Stand(piece.Name, (P, F) =>
            {
                SnowlandExtras.Build(P, F * Matrix4x4.Scale(new Vector3(piece.Scale)), id);
                Console.WriteLine($"{piece.Name}: {P.Vertices} vertices");
            });
            Row();
        }
    }
}
