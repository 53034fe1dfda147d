/*
 * Builds a tea house whose closed room stands back on its floor, leaving a veranda towards +z. The
 * room has its own frame, 0.06 behind the middle of T: walls, side windows and rear window use it,
 * while door, front windows, posts and tea table are measured from T. Moving the room therefore
 * means correcting the front openings by hand.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A tea house of one room with a veranda, where a pot stands ready.</summary>
    public static void ExtraTeahouse(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float veranda = 0.6192f;
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        StoneBlock(P, T, 0, 0.07f, 0.1f, 1.68f, 0.14f, 1.4f, Geo.Vary(Stone, r.N(), 0.05f));
        BoardFloor(P, T, 0, 0.155f, 0.12f, 1.6f, 0.03f, 1.32f, Geo.Vary(Plank, r.N(), 0.05f));
        var room = T * Geo.Frame(0, 0, -0.06f, 0);
        P.plaster.Box(room, 0, 0.56f, 0, 1.3984f, 0.78f, 0.8528f, Geo.Vary(Wall, r.N(), 0.03f));
        P.timber.Box(room, 0, 0.31f, 0, 1.4288f, 0.28f, 0.8736f, Geo.Vary(Timber, r.N(), 0.05f));

        // Veranda, open before the door
        ReadOnlySpan<float> posts = [-0.6992f, -0.2432f, 0.2432f, 0.6992f];
        // Four posts make three bays. Rails close only the outer two, and the middle one, 0.4864
        // wide, stays open before the door of 0.42.
        Posts(P, T, posts, [veranda], 0.17f, 0.78f, 0.025f, Lintel, true, r);
        Rail(P, T, posts[0], posts[1], 0.18f, veranda, 0, 0.11f);
        Rail(P, T, posts[2], posts[3], 0.18f, veranda, 0, 0.11f);

        // Measured from T, the wall's front is at -0.06 + 0.8528 / 2 = 0.3664, and the door stands
        // 0.008 before it.
        PutWindow(P, T, "d11", 0, 0.17f, 0.3744f, 0.42f, 0.6396f, true);
        for (var side = -1; side <= 1; side += 2)
        {
            PutWindow(P, T, "w14", 0.46f * side, 0.41f, 0.3744f, 0.34f, 0.38f, true);
            PutWindow(P, room * Geo.Frame(0, 0, 0, side * MathF.PI / 2), "w12", 0, 0.41f, 0.7144f, 0.48f, 0.34f, true);
        }
        PutWindow(P, room * Geo.Frame(0, 0, 0, MathF.PI), "w12", 0, 0.43f, 0.4344f, 0.64f, 0.36f, true);

        // One roof covers room and veranda: set 0.08 forward and 1.28 deep, it spans -0.56 to 0.72
        // even without its overhang.
        HipRoof(P, T * Geo.Frame(0, 0, 0.08f, 0), 1.4592f, 1.28f, 0.93f, 0.54f, 0.26f, 0.32f, 0.2f, 1, roof, DefaultStyle);
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(0.34f * side, 0.9f, 0.5992f), 0.058f);

        // Tea table
        const float x = 0.42f, z = 0.4792f;
        P.timber.Box(T, x, 0.35f, z, 0.28f, 0.025f, 0.2f, Plank);
        // The halves of leg pick the corner: leg / 2 chooses the side in x and leg % 2 the one in
        // z. Leg 2 gives +0.1 and -0.07.
        for (var leg = 0; leg < 4; leg++) P.timber.Box(T, x + (leg / 2 * 2 - 1) * 0.1f, 0.26f, z + (leg % 2 * 2 - 1) * 0.07f, 0.022f, 0.18f, 0.022f, Lintel);
        P.paint.Add(Teapot, T * Geo.Frame(x, 0.36f, z, 0), ExtraCeladon);

        // The flag that says so
        P.timber.Add(Geo.Cyl16Closed, T * Geo.Mat(-0.76f, 0.71f, 0.6392f, 0.016f, 1.08f, 0.016f), ExtraBamboo);
        P.timber.Add(Geo.Cyl16Closed, T * Geo.Mat(-0.9f, 1.19f, 0.6392f, 0.012f, 0.3f, 0.012f, 0, 0, MathF.PI / 2), ExtraBamboo);
        P.decals.TwoSided(DecalSet.Banner, T, new Vector3(-0.92f, 0.99f, 0.6392f), 0.24f, 0.36f, Decals.Banner(Trade.TeaHouse, 0.1f), Colours.White, 0.004f, cloth: true);
    }
}
