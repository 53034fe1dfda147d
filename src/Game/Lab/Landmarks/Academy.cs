/*
 * Builds the academy from boxes, shared shapes and kit pieces, added to the material groups of P.
 * ExtraAcademy picks the tints once and passes them on, so gate, hall and court walls match. It
 * lays the court, whose paving ends at height 0.26, and the gate, hall, table, rock and tree stand
 * on that level. The court walls close three sides and AcademyGate closes the front; LectureHall
 * works in a frame of its own, moved back by 0.38. Heights are plain numbers that build on one
 * another, so a change low down has to be carried upwards.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A walled court behind a round gate, with a lecture hall of two storeys.</summary>
    public static void ExtraAcademy(HouseParts P, Matrix4x4 T, Rand r)
    {
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        var wall = Geo.Vary(Wall, r.N(), 0.02f);
        var lacquer = Geo.Vary(RedShutter, r.N(), 0.04f);
        var stone = Geo.Vary(Stone, r.N(), 0.04f);

        // Court
        P.stone.Box(T, 0, -0.02f, 0, 2.86f, 0.16f, 2.46f, stone * 0.9f);
        StoneBlock(P, T, 0, 0.11f, 0, 2.74f, 0.22f, 2.34f, stone);
        P.paving.Box(T, 0, 0.24f, 0, 2.8f, 0.04f, 2.4f, stone * 0.96f);
        // The steps climb inwards, with tops at 0.0675, 0.1325 and 0.1975, and the last rise leads
        // to the paving at 0.26. They are 0.1 deep but set 0.07 apart, so each tucks under the
        // next.
        for (var i = 0; i < 3; i++) P.stone.Box(T, 0, 0.035f + 0.065f * i, 1.35f - 0.07f * i, 0.72f, 0.065f, 0.1f, stone);
        // The lengths are twice the offsets of the walls they meet: 2.1996 is 2 × 1.0998, and
        // 2.5756 below is 2 × 1.2878. The centre lines thus join at the back corners.
        for (var side = -1; side <= 1; side += 2) CourtWall(T * Geo.Frame(1.2878f * side, 0, 0, MathF.PI / 2), 2.1996f, 2.2464f);
        CourtWall(T * Geo.Frame(0, 0, -1.0998f, 0), 2.5756f, 2.6304f);

        AcademyGate(P, T, roof, wall, lacquer, stone);
        // The podium is 1.24 deep, so its back edge lies at -1.0, just clear of the back wall's
        // inner face at about -1.05.
        LectureHall(P, T * Geo.Frame(0, 0, -0.38f, 0), roof, wall, lacquer, stone, r);

        // A table under the tree, with a sheet of paper on it
        const float small = 0.72f;
        P.stone.Add(DrumTable, T * Geo.Mat(0.58f, 0.26f, 0.44f, small, small, small), stone);
        // The sheet's height is given outright, while the table is scaled from its foot by small;
        // a new scale needs a new height here.
        P.paint.Box(T, 0.58f, 0.615f, 0.44f, 0.14f, 0.012f, 0.18f, Geo.Hex("#efe7d2"));
        for (var side = -1; side <= 1; side += 2) P.stone.Add(DrumStool, T * Geo.Mat(0.58f + 0.28f * side, 0.26f, 0.44f, small, small, small), stone * 0.94f);
        P.kit.Put(KitPart.Taihu, T, new Vector3(-0.96f, 0.26f, 0.62f), 25, new Vector3(0.54f));
        // It needs a variable of its own because PlantCurvedTree takes it by ref.
        var tree = r.Fork();
        PlantCurvedTree(P, T, new Vector3(-0.74f, 0.26f, 0.4f), 0.62f, 0.036f, Geo.Hex("#3a2f2b"), Trees.Peach, ref tree, 0.5f, 1.24f, blossoms: true);

        void CourtWall(in Matrix4x4 F, float length, float tiles)
        {
            P.stone.Box(F, 0, 0.33f, 0, length, 0.14f, 0.13f, stone * 0.9f);
            // The plaster runs from 0.26 to 1, where the tiles begin. The footing is 0.03 thicker,
            // so it shows on both sides.
            P.plaster.Box(F, 0, 0.63f, 0, length, 0.74f, 0.1f, wall);
            WallTileTop(P, F * Geo.Frame(0, 1, 0, 0), tiles, 0.11f);
        }
    }

    static void AcademyGate(HouseParts P, in Matrix4x4 T, Color roof, Color wall, Color lacquer, Color stone)
    {
        // The walls and the roof follow this value, but plaque, brackets and lanterns have their
        // own depths: 1.123 is the line plus half of the gate's 0.14. Move them together.
        const float line = 1.053f;
        PutMoonGate(P, T * Geo.Frame(0, 0.26f, line, 0), 1.06f, 0.92f, 0.14f, wall, stone * 0.86f);
        PlasterWallWithLeakWindow(P, T, -1.2878f, -0.52f, 0.26f, 1, line, 0.11f, 0.34f, 0.34f, 2, wall, true);
        PlasterWallWithLeakWindow(P, T, 0.52f, 1.2878f, 0.26f, 1, line, 0.11f, 0.34f, 0.34f, 5, wall, true);
        GiltPlaque(P, T, 0, 1.12f, 1.148f, 0.4f, 0.11f, "白鹿书院");
        DougongRow(P, T, -0.48f, 0.48f, 1.19f, 1.123f, lacquer, 7);
        HipRoof(P, T * Geo.Frame(0, 0, line, 0), 1.12f, 0.42f, 1.21f, 0.34f, 0.18f, 0.24f, 0.12f, 1, roof, DefaultStyle);
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(0.44f * side, 1.14f, 1.233f), 0.05f);
    }

    /// <summary>The hall about its own middle, on a podium in the court.</summary>
    static void LectureHall(HouseParts P, in Matrix4x4 T, Color roof, Color wall, Color lacquer, Color stone, Rand r)
    {
        // Posts stand here, about 0.03 before the plaster face at 0.46, which leaves room for door
        // and windows to be set against the wall.
        const float front = 0.4896f;
        StoneBlock(P, T, 0, 0.35f, 0, 2, 0.18f, 1.24f, stone);
        CarvedPodiumPanels(P, T, 1.84f, 0.35f, 0.1008f, 0.625f, 4, r);
        PlankDeck(P, T, 0, 0.448f, 0, 1.82f, 1.06f, 14, r);
        P.plaster.Box(T, 0, 0.83f, 0, 1.68f, 0.78f, 0.92f, wall);

        ReadOnlySpan<float> posts = [-0.8544f, -0.3204f, 0.3204f, 0.8544f];
        Posts(P, T, posts, [-front, front], 0.44f, 0.78f, 0.026f, Lintel, true, r);
        // Four posts make three bays, so bay + 1 stays in range.
        for (var bay = 0; bay < 3; bay++) CarvedFascia(P, T, posts[bay], posts[bay + 1], 1.22f, front, Lintel, 0.86f);
        DougongRow(P, T, posts[0], posts[3], 1.228f, front, lacquer, 13);
        // A kit door is used if there is one, and otherwise a drawn one. The two have different
        // origins and scales, so each branch keeps its own numbers; the windows below do the same.
        if (P.kit[KitPart.Door] is not null) P.kit.Put(KitPart.Door, T, new Vector3(0, 0.45f, 0.5016f), 0, new Vector3(0.2439f, 0.2409f, 0.13f));
        else PutWindow(P, T, "d11", 0, 0.45f, 0.4996f, 0.5f, 0.624f, true);
        for (var side = -1; side <= 1; side += 2)
        {
            // The middle of an outer bay: half of 0.3204 + 0.8544.
            var x = 0.5874f * side;
            if (P.kit[KitPart.Window] is not null) P.kit.Put(KitPart.Window, T, new Vector3(x, 0.5804f, 0.5016f), 0, new Vector3(0.225f, 0.2045f, 0.12f));
            else PutWindow(P, T, "w14", x, 0.596f, 0.4996f, 0.34f, 0.3744f, true);
        }
        GiltPlaque(P, T, 0, 1.184f, 0.5336f, 0.4f, 0.11f, "格物致知");
        // The last two sizes, 1.3172 by 0.6936, are those of the upper storey's wall, which the
        // skirt closes against. Change both together.
        SkirtRoofTo(P, T, 1.78f, 1.02f, 1.244f, 0.38f, 0.24f, 0.15f, 1.3172f, 0.6936f, roof, DefaultStyle);

        // Upper storey
        P.plaster.Box(T, 0, 1.514f, 0, 1.3172f, 0.4f, 0.6936f, wall);
        for (var k = -1; k <= 1; k++)
            if (P.kit[KitPart.Window] is not null) P.kit.Put(KitPart.Window, T, new Vector3(0.38f * k, 1.404f, 0.3588f), 0, new Vector3(0.1875f, 0.1165f, 0.1f));
            else PutWindow(P, T, "w12", 0.36f * k, 1.414f, 0.3568f, 0.28f, 0.22f, true);
        // The depth is half of the upper wall's 0.6936, so the brackets sit on its front face,
        // just above its top at 1.714.
        DougongRow(P, T, -0.6408f, 0.6408f, 1.72f, 0.3468f, lacquer, 9);
        HipRoof(P, T, 1.3528f, 0.714f, 1.736f, 0.52f, 0.22f, 0.3916f, 0.16f, 1, roof, DefaultStyle);
        Finial(P, T, new Vector3(0, 2.274f, 0), 0.26f);
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(0.8188f * side, 1.194f, 0.5712f), 0.056f);
    }
}
