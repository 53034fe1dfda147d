namespace Reedhaven.Shots.Town;

using Town = Reedhaven.Houses;

/// <summary>Streets of single houses, each dressed by hand and with its name, seen from across the street.</summary>
public abstract class NamedHouses(int length) : IslandShot
{
    protected const int Streets = 4;

    readonly int left = 32 - length / 2;
    Vector3 shown;

    // Only those of the street before the camera
    public override IEnumerable<(Vector3 At, string Text)> Captions => captions.Where(c => MathF.Abs(c.At.Z - shown.Z) < 2);

    public override void Before(Look look) => shown = look.Target;

    /// <summary>Fills in a house's sheet and returns its name.</summary>
    protected abstract string Dress(HouseSpec spec, int street, int number);

    /// <summary>Both halves of every street.</summary>
    protected IEnumerable<Look> Halves(float height, Vector3 back, Func<int, int, float> hour) =>
        from street in Enumerable.Range(0, Streets)
        from half in Enumerable.Range(0, 2)
        let at = new Vector3(left - 48 + (half + 0.5f) * length / 2f, height, 30 - 48 + 8 * street)
        select new Look(at + back, at) { Hour = hour(street, half), Width = 1600, Height = 800 };

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        var number = 0;
        for (var street = 0; street < Streets; street++)
        {
            var j = 30 + 8 * street;
            Fill(w, Tool.House, left, j, length, 1);
            Fill(w, Tool.Path, left, j - 1, length, 1);
            var cells = Enumerable.Range(1, length).Select(n => (left + length - n, j)).ToList();
            foreach (var house in new Town.StreetRow(w, cells, 1, new bool[Grid.N * Grid.N]).units)
            {
                house.spec.Set("landmark", "False");
                house.spec.Set("porch", "False");
                var x = left - 48 + length - (house.s0 + house.s1) / 2;
                captions.Add((new Vector3(x, Grid.LandH, Grid.CellZ(j) - 1), Dress(house.spec, street, number++)));
            }
        }
        w.BakeHeights();
    }
}
