namespace Reedhaven.Shots.Town;

using Front = Reedhaven.Houses;

/// <summary>Every bay, upper floor and band of a house front with its name, seen from across the street.</summary>
public sealed class Fronts : IslandShot
{
    const int Left = 25, Long = 14, Streets = 4;

    readonly List<(Vector3 At, string Text)> captions = [];
    Vector3 shown;

    // Only those of the street before the camera
    public override IEnumerable<(Vector3 At, string Text)> Captions => captions.Where(c => MathF.Abs(c.At.Z - shown.Z) < 2);

    public override void Before(Look look) => shown = look.Target;

    protected override void Paint(World w)
    {
        Fill(w, Tool.Erase, 18, 18, 60, 60);
        Fill(w, Tool.Land, 18, 18, 60, 60);
        var doors = Enum.GetValues<Front.GBay>();
        var windows = Enum.GetValues<Front.UBay>();
        var number = 0;
        for (var street = 0; street < Streets; street++)
        {
            var j = 30 + 8 * street;
            Fill(w, Tool.House, Left, j, Long, 1);
            Fill(w, Tool.Path, Left, j - 1, Long, 1);
            foreach (var house in new Front.StreetRow(w, [.. Enumerable.Range(1, Long).Select(n => (Left + Long - n, j))], 1, new bool[Grid.N * Grid.N]).units)
            {
                var (ground, upper, band) = (doors[number % doors.Length], windows[number % windows.Length], (Front.Band)(number % 5));
                var whole = street % 2 == 0 ? -1 : number % 5;
                var spec = house.spec;
                spec.Set("recipe", number % 3 == 0 ? "Home" : number % 3 == 1 ? "Shop" : "TeaHouse");
                spec.Set("landmark", "False");
                spec.Set("porch", "False");
                spec.Set("floors", "2");
                spec.Set("front/band", band.ToString());
                spec.Set("front/upperWhole", whole.ToString());
                spec.Set("front/timberGround", street > 1 ? "True" : "False");
                spec.Set("front/timberUpper", street > 1 ? "True" : "False");
                for (var bay = 0; bay < 6; bay++)
                {
                    spec.Set($"front/bay{bay}/ground", ground.ToString());
                    spec.Set($"front/bay{bay}/upper", upper.ToString());
                }
                var x = Left - 48 + Long - (house.s0 + house.s1) / 2;
                captions.Add((new Vector3(x, Grid.LandH, Grid.CellZ(j) - 0.9f), $"{ground} {band} {(whole < 0 ? upper : whole)}"));
                number++;
            }
        }
        w.BakeHeights();
    }

    public override IReadOnlyList<Look> Looks =>
    [
        .. from street in Enumerable.Range(0, Streets)
           from part in Enumerable.Range(0, 2)
           let at = new Vector3(Left - 48 + (part + 0.5f) * Long / 2f, 0.85f, 30 - 48 + 8 * street)
           select new Look(at + new Vector3(0.8f, 0.1f, -5.4f), at) { Hour = part == 0 ? 13 : 19, Width = 1600, Height = 800 },
    ];
}
