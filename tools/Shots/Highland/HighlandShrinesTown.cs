/*
 * Paints two rows of pavilions, one of each kind per row: the first on open land with a path in
 * front, the second set into a row of houses along a street. The kind is not part of the painting
 * but is written to the "pavilions" sheet of each cell. Looks then frames the kinds two at a time,
 * alone and among houses, at 10 and at 20, which makes twelve pictures.
 */
using System.Globalization;

namespace Reedhaven.Shots;

/// <summary>The six pavilions of the highland, each alone and between houses, by day and at night.</summary>
public sealed class HighlandShrinesTown : IslandShot
{
    /// <summary>
    /// Measured in cells: the kinds stand at columns 36, 40, 44, 48, 52 and 56, in row 40 alone and
    /// in row 47 beside the street.
    /// </summary>
    const int Kinds = 6, First = 36, Apart = 4, Alone = 40, Street = 48;

    protected override WorldTheme Theme => WorldTheme.Snowland;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Path, First - 3, Street, Kinds * Apart + 3, 1);
        Fill(w, Tool.Path, First - 3, Alone + 1, Kinds * Apart + 3, 1);
        Fill(w, Tool.House, First - 3, Street - 1, Kinds * Apart + 3, 1);
        for (var k = 0; k < Kinds; k++)
        {
            var i = First + Apart * k;
            Place(i, Alone);
            // The houses are painted already, so this one cell is emptied and made land again
            // before its pavilion goes in, while its neighbours stay houses.
            Fill(w, Tool.Erase, i, Street - 1, 1, 1);
            Fill(w, Tool.Land, i, Street - 1, 1, 1);
            Place(i, Street - 1);

            void Place(int i, int j)
            {
                Fill(w, Tool.Pavilion, i, j, 1, 1);
                // Key and value are formatted without regard to the machine's language, so a
                // decimal comma can't creep into the key.
                w.EditHouse("pavilions", sheet => sheet.Set(Invariant($"{Grid.Seed(i)}.{Grid.Seed(j)}"), Invariant($"{k}")));
            }
        }
        w.BakeHeights();

        static string Invariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
    }

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            var looks = new List<Look>();
            // Each n looks from midway between two kinds, at columns 38, 46 and 54. The step of 2
            // * Apart is in cells but is added to a world coordinate, so it relies on cells one
            // unit wide.
            for (var n = 0; n < 3; n++)
            {
                // From the street, where their fronts look
                var x = Grid.CellX(First + Apart / 2) + 2 * Apart * n;
                var alone = new Look(new Vector3(x, 1.9f, Grid.CellZ(Alone) + 5.6f), new Vector3(x, 0.85f, Grid.CellZ(Alone)));
                var among = new Look(new Vector3(x, 1.7f, Grid.CellZ(Street) + 4.2f), new Vector3(x, 0.8f, Grid.CellZ(Street) - 1));
                foreach (var look in (ReadOnlySpan<Look>)[alone, among])
                    looks.AddRange([look with { Hour = 10 }, look with { Hour = 20 }]);
            }
            return looks;
        }
    }
}
