/*
 * Builds a seven-storey square pagoda from the ground up. GlazedPagoda lays the terraces, then
 * repeats wall, bays, brackets, roof and lanterns for each storey, with foot carrying the height
 * at which the next one starts. Work that is the same on four sides is written once for the side
 * facing +z and turned with Quarter. The storeys taper together, and the top one gets a whole roof
 * with the spire on it.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Seven red storeys under golden roofs, on two terraces with stairs on all four sides.</summary>
    public static void GlazedPagoda(HouseParts P, Matrix4x4 T, Rand r)
    {
        Shown(P, "宝塔", T);
        PagodaTerraces(P, T, Geo.Vary(Stone, r.N(), 0.05f));
        var wall = Geo.Vary(RedShutter, r.N(), 0.05f);
        var glaze = Geo.Vary(AmberGlaze, r.N(), 0.04f);
        // This is the top of the upper terrace: its box is centred at 0.17 and 0.1 high. A change
        // there must be repeated here.
        var foot = 0.22f;
        for (var storey = 0; storey < 7; storey++)
        {
            // Runs from 0 at the ground floor to 1 at the seventh storey, so the width shrinks
            // from 1.08 to 0.56 and the height from 0.36 to 0.26.
            var up = storey / 6f;
            float width = 1.08f - 0.52f * up, height = 0.36f - 0.1f * up, over = 0.26f - 0.1f * up, rise = 0.3f - 0.08f * up;
            float half = width / 2, top = foot + height;
            if (storey > 0)
            {
                // Upper storeys get a deck reaching 0.1 beyond the wall, with the rail standing on
                // its top at foot + 0.024. The ground floor has the terrace instead.
                var reach = half + 0.1f;
                P.timber.Box(T * Geo.Mat(0, foot + 0.012f, 0, 2 * reach, 0.024f, 2 * reach), Geo.Vary(Timber, r.N(), 0.06f));
                for (var side = 0; side < 4; side++) Rail(P, Quarter(T, side), -reach, reach, foot + 0.024f, reach, 0, 0.085f);
            }
            P.timber.Box(T * Geo.Mat(0, foot + height / 2, 0, width, height, width), wall);
            // The last argument is the foot of the next storey and must match the sum at the end
            // of the loop. For the ground floor that is 0.58 + 0.04 + 0.03, or about 0.65.
            Core(P, T, width, foot, top + 0.13320851f * rise + 0.03f);
            // Only the ground floor's side 0 gets a door, and it has three bays, so the door is in
            // the middle.
            for (var side = 0; side < 4; side++) PagodaWall(P, Quarter(T, side), width, foot, height, storey < 3 ? 3 : 2, storey == 0 && side == 0, r);

            // One bracket for about every 0.09 of width, which gives 12 on the ground floor and 6
            // at the top; the spacing is then evened out over the width.
            var brackets = Math.Max(3, Maths.Round(width / 0.09f));
            for (var side = 0; side < 4; side++)
                for (var k = 0; k < brackets; k++)
                    P.timber.Box(Quarter(T, side) * Geo.Mat(width * (k + 0.5f) / brackets - half, top + 0.012f, half + 0.03f, 0.03f, 0.024f, 0.06f), Geo.Vary(Timber, r.N(), 0.05f));

            // The lower roofs are cut off to leave room for the next storey, and only the last
            // closes to a ridge. The cut at 0.4 belongs with the factor 0.13320851 used for the
            // next foot, so change them together.
            var (ridge, slope) = storey == 6 ? (0.04f, 1f) : (0f, 0.4f);
            HipRoof(P, T, width + 0.04f, width + 0.04f, top + 0.02f, rise, over, ridge, 0.18f, slope, glaze, TowerStyle with { glazed = true });
            var away = half + 0.8f * over;
            // UnderCorner gets the same measures as HipRoof above, to find the underside of that
            // roof at the lanterns. If they differ, the lanterns no longer meet the eaves.
            CornerLanterns(P, T, away, UnderCorner(width + 0.04f, top + 0.02f, rise, over, 0.18f, away), 0.045f, high: storey > 0);
            if (storey == 6) Spire(P, T, top + 0.02f + rise);
            // A roof cut off there ends at this part of its rise
            foot = top + 0.13320851f * rise + 0.03f;
        }
    }

    static void PagodaTerraces(HouseParts P, Matrix4x4 T, Color stone)
    {
        // The lower terrace reaches up to 0.12 and the upper one continues from there to 0.22.
        P.stone.Box(T * Geo.Mat(0, 0.06f, 0, 1.9f, 0.12f, 1.9f), stone * 0.92f);
        P.stone.Box(T * Geo.Mat(0, 0.17f, 0, 1.62f, 0.1f, 1.62f), stone);
        for (var side = 0; side < 4; side++)
        {
            var S = Quarter(T, side);
            // Each step stands on the ground, the last is as high as the upper terrace
            for (var q = 1; q <= 4; q++) P.stone.Box(S * Geo.Mat(0, 0.0275f * q, 1.17f - 0.08f * q, 0.42f, 0.055f * q, 0.08f), stone);

            // A balustrade on either side of the stair
            for (var half = -1; half <= 1; half += 2)
            {
                for (var m = 0; m < 4; m++)
                {
                    // Posts stand at 0.24, 0.42, 0.60 and 0.78 on either side, which leaves the
                    // middle free for the stair, 0.42 wide.
                    var x = half * (0.24f + 0.18f * m);
                    P.stone.Box(S * Geo.Mat(x, 0.27f, 0.79f, 0.035f, 0.1f, 0.035f), stone * 1.04f);
                    P.stone.Add(Geo.Cyl10Closed, S * Geo.Mat(x, 0.33f, 0.79f, 0.02f, 0.02f, 0.02f), stone * 1.04f);
                }
                // The rails are centred between the first and last post, and at 0.56 long they
                // reach 0.01 past both.
                P.stone.Box(S * Geo.Mat(0.51f * half, 0.3f, 0.79f, 0.56f, 0.02f, 0.025f), stone * 1.04f);
                P.stone.Box(S * Geo.Mat(0.51f * half, 0.245f, 0.79f, 0.56f, 0.012f, 0.02f), stone * 0.95f);
            }
        }
    }

    /// <summary>Pillars, a beam with a golden band, and the windows between them; the ground floor has a door.</summary>
    static void PagodaWall(HouseParts P, Matrix4x4 S, float width, float foot, float height, int bays, bool door, Rand r)
    {
        // There is one pillar more than there are bays, as both corners have one.
        float half = width / 2, bay = width / bays, top = foot + height;
        for (var k = 0; k <= bays; k++)
            P.timber.Box(S * Geo.Mat(bay * k - half, foot + height / 2, half + 0.006f, 0.03f, height, 0.02f), Geo.Vary(Timber, r.N(), 0.05f));
        P.timber.Box(S * Geo.Mat(0, top - 0.025f, half + 0.01f, width + 0.02f, 0.04f, 0.024f), Geo.Vary(Timber, r.N(), 0.05f));
        // The beam's face is at half + 0.022 and the band's at half + 0.0245, so the gold shows in
        // front of the wood.
        P.paint.Box(S * Geo.Mat(0, top - 0.025f, half + 0.023f, width - 0.02f, 0.01f, 0.003f), Gold);
        for (var k = 0; k < bays; k++)
        {
            var x = bay * (k + 0.5f) - half;
            // Taking 0.05 off the bay leaves 0.01 free on either side of the opening, as the
            // pillars are 0.03 wide. The door stands on the floor, a window 0.18 of the height
            // above it.
            if (door && k == 1)
                P.kit.Put(KitPart.Door, S, new Vector3(x, foot, half + 0.012f), 0, new Vector3((bay - 0.05f) / 2.05f, height * 0.86f / 2.59f, 0.1f));
            else
                P.kit.Put(KitPart.Window, S, new Vector3(x, foot + 0.18f * height, half + 0.012f), 0, new Vector3((bay - 0.05f) / 1.6f, height * 0.62f / 2.06f, 0.1f));
        }
    }

    /// <summary>The golden spire on the tip of the uppermost roof.</summary>
    static void Spire(HouseParts P, Matrix4x4 T, float y)
    {
        // The drum fills y to y + 0.06, and the rod starts inside it at y + 0.05 and runs up to y
        // + 0.55.
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0, y + 0.03f, 0, 0.08f, 0.06f, 0.08f), Gold * 0.85f);
        P.paint.Add(Geo.Cyl10, T * Geo.Mat(0, y + 0.3f, 0, 0.012f, 0.5f, 0.012f), Gold * 0.8f);
        for (var ring = 0; ring < 6; ring++)
        {
            // The rings shrink from 0.05 to 0.025 and climb from y + 0.12 to y + 0.395, which
            // keeps them below the finial.
            var radius = 0.05f - 0.005f * ring;
            P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0, y + 0.12f + 0.055f * ring, 0, radius, 0.012f, radius), Gold);
        }
        Finial(P, T, new Vector3(0, y + 0.47f, 0), 0.14f);
        // The cap begins at y + 0.61, the finial's position plus its size.
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0, y + 0.63f, 0, 0.022f, 0.04f, 0.022f), Gold);
    }
}
