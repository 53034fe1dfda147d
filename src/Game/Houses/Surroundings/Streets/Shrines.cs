/*
 * Places up to a few sacred buildings beside path junctions and builds them. Shrines scans for
 * path cells with at least three path neighbours and offers the land cells around each to
 * TryShrine until one is taken. TryShrine weighs chance, spacing and flower beds, lets the sheet
 * decide, marks the ground as occupied and plans either Temple or WaysideShrine. Temple then
 * assembles its walls, front, roof and forecourt, with TempleOpening, IncenseBurner and
 * TempleBanner for the finer portions.
 */
namespace Reedhaven;

// Shrines and little temples on open land where paths meet.
public static partial class Houses
{
    /// <summary>
    /// Limits the generated suggestion only; what Pick returns decides, and it may differ.
    /// </summary>
    const int MostShrines = 3;

    /// <summary>The sheet's number for the temple; any other is the kit's shrine.</summary>
    const int LittleTemple = 1;

    static void Shrines(World w, IslandTerrain t, DetailPlan plan)
    {
        // WaysideShrine needs this part; without it no temples are planned either.
        if (!plan.Has(KitPart.Shrine)) return;
        var sheet = w.House("shrines");
        var shrines = new List<Vector2>();
        (int, int)[] around = [.. diagonals, .. Sides];
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                if (!LandPath(w, i, j)) continue;
                var ways = 0;
                foreach (var (x, z) in Sides)
                    if (w.F(i + x, j + z) == Feature.Path) ways++;
                // Fewer than three ways is an end, a bend or a straight stretch, not a junction.
                if (ways < 3) continue;
                // Diagonal cells come first in the list, so a corner between two paths is
                // preferred to a cell straight beside the junction. One success ends the search
                // for this junction.
                foreach (var (x, z) in around)
                    if (TryShrine(i + x, j + z, x, z)) break;
            }

        bool TryShrine(int i, int j, int dx, int dz)
        {
            if (!OpenLand(w, i, j) || w.Yard(i, j) != 0) return false;
            // Shifted 0.3 from the cell's centre back towards the junction: for the neighbour at
            // (1, 1) by −0.3 on both axes.
            var at = Centre(i, j) - 0.3f * new Vector2(dx, dz);
            var cell = CellName(i, j);
            var stands = Grid.Hash(i, j, 243) < 0.5f && shrines.Count < MostShrines && !Near(shrines, at, 8);
            // A flower bed on the cell turns the suggestion to false, but the sheet is still
            // asked. Beds are compared by the cell key i + Grid.N * j.
            if (!sheet.Pick(cell, stands && !bedSites.Of(w).Exists(bed => bed.k == i + Grid.N * j))) return false;
            shrines.Add(at);
            plan.occupied.Add(at);
            if (sheet.Pick("kind/" + cell, Grid.Hash(i, j, 245) < 0.45f ? LittleTemple : 0) == LittleTemple)
            {
                // The temple stands on the cell's centre, not at the shifted point, so both are
                // marked.
                plan.occupied.Add(Centre(i, j));
                // Temples face along one axis only: from a diagonal cell such as (1, −1) the front
                // looks to (−1, 0). The small shrine is turned straight to the junction instead,
                // diagonals included.
                var (fx, fz) = dx == 0 ? (0, -dz) : (-dx, 0);
                plan.Add(Temple, Facing(t, Centre(i, j), fx, fz), Grid.Hash(i, j, 247));
            }
            else plan.Add(WaysideShrine, On(t, at, MathF.Atan2(-dx, -dz)), 0);
            return true;
        }
    }

    static void WaysideShrine(HouseParts P, Matrix4x4 T, Rand r) => P.kit.Put(KitPart.Shrine, T, Vector3.Zero, 0, new Vector3(0.36f));

    /// <summary>Red walls, a lattice front and a golden roof; a burner and two banners before it.</summary>
    public static void Temple(HouseParts P, Matrix4x4 T, Rand r)
    {
        Shown(P, "小庙", T);
        var stone = Geo.Vary(Stone, r.N(), 0.06f);
        var lacquer = Geo.Vary(RedShutter, r.N(), 0.05f);
        var wall = Geo.Vary(TempleWall, r.N(), 0.05f);

        // Plinth, steps and walls
        P.stone.Box(T * Geo.Mat(0, 0.035f, 0.02f, 0.74f, 0.07f, 0.62f), stone);
        // The plinth is 0.07 high, and the two steps before it rise to two thirds and one third of
        // that.
        P.stone.Box(T * Geo.Mat(0, 0.07f / 3, 0.35f, 0.28f, 0.14f / 3, 0.045f), stone);
        P.stone.Box(T * Geo.Mat(0, 0.035f / 3, 0.39f, 0.28f, 0.07f / 3, 0.045f), stone);
        P.plaster.Box(T * Geo.Mat(0, 0.26f, -0.21f, 0.62f, 0.38f, 0.04f), wall);
        for (var side = -1; side <= 1; side += 2)
        {
            P.plaster.Box(T * Geo.Mat(0.29f * side, 0.26f, -0.02f, 0.04f, 0.38f, 0.38f), wall);
            // Slightly thicker than the wall, 0.046 against 0.04, so that the stone course stands
            // out on both faces.
            P.stone.Box(T * Geo.Mat(0.29f * side, 0.09f, -0.02f, 0.046f, 0.04f, 0.39f), stone * 0.8f);
        }

        // The front: posts, beam, and lattice between them
        ReadOnlySpan<float> posts = [-0.28f, -0.12f, 0.12f, 0.28f];
        foreach (var x in posts) Post(P, T, new Vector3(x, 0.07f, 0.17f), 0.38f, 0.018f, lacquer, true, r);
        P.timber.Box(T * Geo.Mat(0, 0.425f, 0.17f, 0.62f, 0.04f, 0.035f), lacquer);
        P.paint.Box(T * Geo.Mat(0, 0.425f, 0.188f, 0.6f, 0.008f, 0.004f), Gold);
        // Backing for the whole front. Its face is at z 0.126, and TempleOpening lays paper, then
        // lattice, then door seam before it in that order.
        P.timber.Box(T * Geo.Mat(0, 0.24f, 0.12f, 0.56f, 0.34f, 0.012f), lacquer * 0.75f);
        // Four posts make three openings, the middle one the door. The 0.02 at each side leaves
        // room for the posts' radius of 0.018.
        for (var k = 0; k < 3; k++) TempleOpening(P, T, posts[k] + 0.02f, posts[k + 1] - 0.02f, door: k == 1, lacquer);

        // Name board
        P.paint.Box(T * Geo.Mat(0, 0.375f, 0.204f, 0.17f, 0.07f, 0.006f), Gold);
        // Smaller than the gold board behind it by 0.02 each way, which leaves a rim of 0.01.
        P.paint.Box(T * Geo.Mat(0, 0.375f, 0.206f, 0.15f, 0.05f, 0.006f), RoofDark);
        for (var side = -1; side <= 1; side += 2) P.paint.Box(T * Geo.Mat(0.035f * side, 0.375f, 0.209f, 0.03f, 0.036f, 0.003f), Gold);

        var glaze = Geo.Vary(AmberGlaze, r.N(), 0.04f);
        // The with expression makes a changed copy, so DefaultStyle stays as it is for other
        // roofs.
        HipRoof(P, T, 0.64f, 0.48f, 0.455f, 0.22f, 0.09f, 0.14f, 0.08f, 1, glaze, DefaultStyle with { glazed = true });
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0, 0.775f, 0, 0.025f, 0.05f, 0.025f), Gold);
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(0.27f * side, 0.42f, 0.25f), 0.05f);

        IncenseBurner(P, T * Matrix4x4.Translate(new Vector3(0, 0, 0.57f)), stone);
        for (var side = -1; side <= 1; side += 2) TempleBanner(P, T, 0.51f * side, side < 0 ? BannerYellow : Red, stone);
    }

    /// <summary>Paper behind a lattice of small squares; windows have a panel below.</summary>
    static void TempleOpening(HouseParts P, in Matrix4x4 T, float x0, float x1, bool door, Color lacquer)
    {
        const float top = 0.38f;
        // Door: 0.1 to 0.38, so 0.28 high. Window: 0.19 to 0.38, so 0.19 high, with room for the
        // panel below.
        float bottom = door ? 0.1f : 0.19f, middle = (x0 + x1) / 2, width = x1 - x0, height = top - bottom, centre = (top + bottom) / 2;
        P.paint.Box(T * Geo.Mat(middle, centre, 0.128f, width, height, 0.004f), TemplePaper);
        // The door is 0.2 wide, which gives 8 columns and, as the loop includes both ends, 9 bars;
        // a window of 0.12 gives 5 columns. The minimum of 3 keeps a lattice in narrow openings.
        var columns = Math.Max(3, Maths.Round(width / 0.024f));
        for (var k = 0; k <= columns; k++) P.timber.Add(FrontFace, T * Geo.Mat(x0 + width * k / columns, centre, 0.132f, 0.004f, height, 0.004f), lacquer, boxUV: true);
        var rows = Math.Max(3, Maths.Round(height / 0.024f));
        for (var k = 0; k <= rows; k++) P.timber.Add(FrontFace, T * Geo.Mat(middle, bottom + height * k / rows, 0.132f, width, 0.004f, 0.004f), lacquer, boxUV: true);
        // The door gets a seam down its middle, as if it had two leaves; the window's panel fills
        // 0.07 to 0.19, from the plinth up to the paper.
        if (door) P.timber.Box(T * Geo.Mat(middle, centre, 0.134f, 0.004f, height, 0.006f), lacquer * 0.7f);
        else P.timber.Box(T * Geo.Mat(middle, 0.13f, 0.13f, width, 0.12f, 0.008f), lacquer * 0.85f);
    }

    static void IncenseBurner(HouseParts P, in Matrix4x4 T, Color stone)
    {
        P.stone.Box(T * Geo.Mat(0, 0.02f, 0, 0.13f, 0.04f, 0.13f), stone);
        for (var k = 0; k < 3; k++)
        {
            // Three legs, 120 degrees apart, run from the slab's top at 0.04 to 0.08, a little
            // into the bowl that starts lower.
            var (sin, cos) = MathF.SinCos(MathF.Tau * k / 3);
            P.paint.Add(Geo.Cyl10, T * Geo.Mat(0.035f * cos, 0.06f, 0.035f * sin, 0.007f, 0.04f, 0.007f), Bronze);
        }
        P.paint.Add(BurnerMesh, T * Geo.Mat(0, 0.075f, 0, 0.05f, 0.075f, 0.05f), Bronze);
        for (var side = -1; side <= 1; side += 2)
        {
            P.paint.Box(T * Geo.Mat(0.045f * side, 0.14f, 0, 0.008f, 0.03f, 0.012f), Bronze);
            P.paint.Box(T * Geo.Mat(0.045f * side, 0.158f, 0, 0.016f, 0.006f, 0.012f), BronzeLight);
        }
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0, 0.136f, 0, 0.03f, 0.012f, 0.03f), BronzeLight);
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0, 0.15f, 0, 0.008f, 0.02f, 0.008f), BronzeLight);
        // The outer two sticks stand 0.01 farther forward than the middle one, so the three form a
        // triangle.
        for (var k = -1; k <= 1; k++) P.paint.Box(T * Geo.Mat(0.01f * k, 0.15f, k == 0 ? 0 : 0.01f, 0.002f, 0.05f, 0.002f), Incense);
    }

    /// <summary>
    /// The cloth is thin in x and spreads along z, so the banners show their broad faces to the
    /// sides, unlike those of the stage.
    /// </summary>
    static void TempleBanner(HouseParts P, in Matrix4x4 T, float x, Color cloth, Color stone)
    {
        const float z = 0.49f;
        P.stone.Box(T * Geo.Mat(x, 0.03f, z, 0.06f, 0.06f, 0.06f), stone);
        P.timber.Add(Geo.Cyl10Closed, T * Geo.Mat(x, 0.45f, z, 0.009f, 0.9f, 0.009f), Lintel);
        P.timber.Box(T * Geo.Mat(x, 0.86f, z, 0.004f, 0.004f, 0.1f), Lintel);
        P.paint.Box(T * Geo.Mat(x, 0.68f, z, 0.004f, 0.34f, 0.08f), cloth);
        P.paint.Box(T * Geo.Mat(x, 0.85f, z, 0.006f, 0.012f, 0.09f), Gold);
        // Three strips centred on the pole's z of 0.49 form the hem; they reach up to 0.515 and so
        // overlap the cloth, which ends at 0.51.
        for (var q = 0; q < 3; q++) P.paint.Box(T * Geo.Mat(x, 0.505f, 0.463f + 0.027f * q, 0.004f, 0.02f, 0.02f), cloth * 0.85f);
    }
}
