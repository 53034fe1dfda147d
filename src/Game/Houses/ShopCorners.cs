namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The openings that counters and open bays cut into the front wall.</summary>
    public static List<WallHole> ShopCorners(Facade f, float Lf, float top0)
    {
        var holes = new List<WallHole>();
        var bay = Lf / f.ground.Length;
        for (var i = 0; i < f.ground.Length; i++)
        {
            if (f.ground[i] is not (GBay.Counter or GBay.Open) || bay < 0.2f) continue;
            var x = bay * (i + 0.5f) - Lf / 2;
            holes.Add(new WallHole(x - bay / 2 + 0.02f, x + bay / 2 - 0.02f, 0.079f, HeadOf(top0)));
        }
        return holes;
    }
}
