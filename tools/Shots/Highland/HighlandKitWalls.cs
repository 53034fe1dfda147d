namespace Reedhaven.Shots;

/// <summary>Walls and their stones, beams, snow, and what is made of them.</summary>
public sealed class HighlandKitWalls : KitSheet
{
    protected override void Fill()
    {
        OnWall("AddCornerQuoins", 0.5f, 0.5f, (P, s) => TibetanHouses.AddCornerQuoins(P.stone, s.F, s.cx, s.cz, s.y0, s.h, s.w, s.d, s.taper, frontOnly: true));
        Stand("AddStoneCourses", (P, F) => TibetanHouses.AddStoneCourses(P.stone, F, 0, 0, 0, 0.5f, 0.4f, 0.5f, 0.1f, TibetanHouses.StoneWall, new(0.4f), 0.07f));
    }
}
