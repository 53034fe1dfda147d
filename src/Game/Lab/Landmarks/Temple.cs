/*
 * Builds a walled temple court in the order in which its parts rest on one another. TemplePodium
 * makes a terrace whose top at 0.3 is the ground for all that stands in the court. TempleWalls
 * leaves a gap in front, and TempleGate fills it on the same line, z 0.9856. TempleHall works in a
 * frame moved 0.34 back but not raised, so its heights still count from the foot of the terrace.
 * The shades are chosen once at the start and handed on, so that the parts match.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A walled temple court: steps, a gate, and a hall under two roofs of amber glaze.</summary>
    public static void ExtraTemple(HouseParts P, Matrix4x4 T, Rand r)
    {
        var roof = Geo.Vary(AmberGlaze, r.N(), 0.04f);
        var wall = Geo.Vary(ExtraTempleWall, r.N(), 0.03f);
        var red = Geo.Vary(RedShutter, r.N(), 0.04f);
        var stone = Geo.Vary(Stone, r.N(), 0.04f);
        TemplePodium(P, T, stone, r);
        TempleWalls(P, T, wall, stone);
        TempleGate(P, T, roof, red, r);

        // In the court
        FlagBanner(P, T, new Vector3(-0.74f, 0.3f, 0.56f), 1.38f, 1, Geo.Hex("#d4962c"), stone);
        // Side 1 on the left and -1 on the right hang both banners inwards, their middles at -0.65
        // and 0.65.
        FlagBanner(P, T, new Vector3(0.74f, 0.3f, 0.56f), 1.38f, -1, Geo.Hex("#c23828"), stone);
        DelicateBronzeBurner(P, T, new Vector3(0, 0.3f, 0.36f), 1.45f, stone);
        for (var side = -1; side <= 1; side += 2) PutPlanter(P, T, new Vector3(0.52f * side, 0.3f, 0.26f), 0, 0.12f);

        TempleHall(P, T * Geo.Frame(0, 0, -0.34f, 0), roof, wall, red, stone, r);
        var tree = r.Fork();
        PlantCurvedTree(P, T, new Vector3(-0.88f, 0.3f, 0.42f), 0.64f, 0.042f, Geo.Hex("#5b4a40"), Trees.Camphor, ref tree, 0.8f, 1.28f);
    }

    /// <summary>
    /// Lays the terrace from the ground to 0.3, with its front steps. The red panels, 0.8 wide
    /// about 0.84, begin at 0.44 on either side, which is where the cheeks of the steps end.
    /// </summary>
    static void TemplePodium(HouseParts P, in Matrix4x4 T, Color stone, Rand r)
    {
        P.stone.Box(T, 0, -0.02f, 0, 2.76f, 0.16f, 2.38f, stone * 0.9f);
        StoneBlock(P, T, 0, 0.13f, 0, 2.62f, 0.26f, 2.24f, stone);
        P.paving.Box(T, 0, 0.28f, 0, 2.68f, 0.04f, 2.3f, stone * 0.96f);
        for (var side = -1; side <= 1; side += 2) CarvedPodiumPanels(P, T * Geo.Frame(0.84f * side, 0, 0, 0), 0.8f, 0.1352f, 0.1404f, 1.126f, 2, r);

        // Steps on both sides of a carved slab
        for (var i = 0; i < 4; i++) P.stone.Box(T, 0, 0.035f + 0.062f * i, 1.36f - 0.07f * i, 0.78f, 0.062f, 0.1f, stone);
        P.stone.Box(T * Geo.Mat(0, 0.15f, 1.24f, 0.24f, 0.045f, 0.36f, 0, 26 * Maths.Radians), stone * 1.05f);
        for (var side = -1; side <= 1; side += 2)
        {
            P.stone.Box(T, 0.41f * side, 0.14f, 1.25f, 0.06f, 0.26f, 0.34f, stone * 0.94f);
            P.stone.Add(LotusNewel, T * Geo.Frame(0.41f * side, 0.27f, 1.39f, 0), stone);
        }
    }

    /// <summary>Four walls around the court, open in front for the gate.</summary>
    static void TempleWalls(HouseParts P, in Matrix4x4 T, Color wall, Color stone)
    {
        // A quarter turn makes Run, which builds along x, go along z instead.
        for (var side = -1; side <= 1; side += 2) Run(T * Geo.Frame(1.2052f * side, 0, -0.02f, MathF.PI / 2), 2.016f, 2.0608f);
        Run(T * Geo.Frame(0, 0, -1.0304f, 0), 2.4104f, 2.4628f);
        // Each piece reaches from 0.43 to 1.21, so an opening of 0.86 stays free for the gate,
        // whose posts stand at 0.38.
        for (var side = -1; side <= 1; side += 2) Run(T * Geo.Frame(0.82f * side, 0, 0.9856f, 0), 0.78f, 0.8f);

        // Takes a whole frame because a local function cannot capture T, an in parameter. The
        // tiles get a length of their own, a little more than the wall's, so that they jut out at
        // the ends.
        void Run(in Matrix4x4 F, float length, float tiles)
        {
            P.stone.Box(F, 0, 0.36f, 0, length, 0.12f, 0.14f, stone * 0.9f);
            P.plaster.Box(F, 0, 0.62f, 0, length, 0.64f, 0.11f, wall);
            WallTileTop(P, F * Geo.Frame(0, 0.94f, 0, 0), tiles, 0.12f);
        }
    }

    /// <summary>
    /// Sets a small roofed gate astride the front wall: posts 0.14 before and behind its line, and
    /// carving only on the outer side. Here front is line + 0.14, written out, so both must change
    /// together.
    /// </summary>
    static void TempleGate(HouseParts P, in Matrix4x4 T, Color roof, Color red, Rand r)
    {
        const float line = 0.9856f, front = 1.1256f;
        Posts(P, T, [-0.38f, 0.38f], [line - 0.14f, line + 0.14f], 0.3f, 0.8f, 0.028f, red, true, r);
        CarvedFascia(P, T, -0.38f, 0.38f, 1.1f, front, red, 0.9f);
        DougongRow(P, T, -0.4f, 0.4f, 1.108f, front, red, 7);
        GiltPlaque(P, T, 0, 1.068f, 1.1656f, 0.34f, 0.105f, "云岭寺");
        HipRoof(P, T * Geo.Frame(0, 0, line, 0), 0.96f, 0.48f, 1.125f, 0.36f, 0.2f, 0.22f, 0.13f, 1, roof, OpenRoof with { glazed = true });
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(0.32f * side, 1.05f, 1.1756f), 0.054f);
    }

    /// <summary>The hall about its own middle, on a platform in the court.</summary>
    static void TempleHall(HouseParts P, in Matrix4x4 T, Color roof, Color wall, Color red, Color stone, Rand r)
    {
        const float front = 0.4992f;
        var glazed = DefaultStyle with { glazed = true };
        // The platform runs from the court's floor at 0.3 to 0.48, the height at which walls and
        // posts begin.
        StoneBlock(P, T, 0, 0.39f, 0, 1.9f, 0.18f, 1.28f, stone);
        CarvedPodiumPanels(P, T, 1.76f, 0.39f, 0.1008f, 0.645f, 4, r);
        PlankDeck(P, T, 0, 0.488f, 0, 1.7f, 1.08f, 14, r);
        P.plaster.Box(T, 0, 0.87f, 0, 1.56f, 0.78f, 0.94f, wall);

        ReadOnlySpan<float> posts = [-0.7968f, -0.3154f, 0.3154f, 0.7968f];
        Posts(P, T, posts, [-front, front], 0.48f, 0.78f, 0.028f, red, true, r);
        for (var bay = 0; bay < 3; bay++) CarvedFascia(P, T, posts[bay], posts[bay + 1], 1.26f, front, red, 0.9f);
        DougongRow(P, T, posts[0], posts[3], 1.268f, front, red, 13);
        // The imported door comes first. Failing that, PutWindow looks for a piece of its own and
        // otherwise builds lattice leaves, so the hall has a door in each case. The windows beside
        // it work the same way.
        if (P.kit[KitPart.Door] is not null) P.kit.Put(KitPart.Door, T, new Vector3(0, 0.49f, 0.5112f), 0, new Vector3(0.25365853f, 0.24092665f, 0.14f));
        else PutWindow(P, T, "d11", 0, 0.49f, 0.5092f, 0.52f, 0.624f, true);
        for (var side = -1; side <= 1; side += 2)
        {
            var x = 0.5561f * side;
            if (P.kit[KitPart.Window] is not null) P.kit.Put(KitPart.Window, T, new Vector3(x, 0.6204f, 0.5112f), 0, new Vector3(0.2125f, 0.204466f, 0.12f));
            else PutWindow(P, T, "w14", x, 0.636f, 0.5092f, 0.32f, 0.3744f, true);
        }
        GiltPlaque(P, T, 0, 1.224f, 0.5432f, 0.42f, 0.115f, "大雄宝殿");
        // The last two sizes are those of the band above, so the slopes end at its walls.
        // SkirtRoofTo gets t = 1 - 0.7072 / 1.52 = 0.535 and a ridge of 0.187 from them; if the
        // band changes, these must too.
        SkirtRoofTo(P, T, 1.66f, 1.04f, 1.285f, 0.42f, 0.24f, 0.16f, 1.1952f, 0.7072f, roof, glazed);

        // Between the roofs a band of light
        P.timber.Box(T, 0, 1.545f, 0, 1.1952f, 0.32f, 0.7072f, red);
        // Taking 1.5 from k centres the four windows: they stand at -0.2775, -0.0925, 0.0925 and
        // 0.2775.
        for (var k = 0; k < 4; k++) PutWindow(P, T, "w12", 0.185f * (k - 1.5f), 1.475f, 0.358f, 0.18f, 0.14f, true);
        DougongRow(P, T, -0.581f, 0.581f, 1.691f, 0.3536f, red, 9);
        HipRoof(P, T, 1.2284f, 0.728f, 1.707f, 0.54f, 0.22f, 0.3652f, 0.16f, 1, roof, glazed);
        // The foot lies slightly below 1.707 + 0.54 = 2.247, the upper roof's start plus its rise,
        // so that the spire grows out of the ridge.
        GildedSpire(P, T, new Vector3(0, 2.225f, 0), 0.72f);
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(0.7636f * side, 1.235f, 0.5824f), 0.06f);
    }
}
