/*
 * Builds an opera stage from boxes, posts and trim, which it adds to the parts in P within the
 * frame T. The front faces +z: the backdrop stands at negative z, the name board and two lanterns
 * at positive z. The work goes from base and floor through posts and beams to the roof. Heights
 * are fixed numbers that rest on one another, so raising the floor, whose top is 0.39, means
 * moving posts, doors and all above them too.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>An opera stage, open to the front, with two doors in its backdrop and stairs at both ends.</summary>
    public static void ExtraStage(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float half = 0.747f, deep = 0.5192f;
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        P.stone.Box(T, 0, 0.05f, 0, 1.84f, 0.1f, 1.36f, Geo.Vary(Stone * 0.9f, r.N(), 0.04f));
        StoneBlock(P, T, 0, 0.22f, 0, 1.74f, 0.26f, 1.26f, Geo.Vary(Stone, r.N(), 0.05f));
        BoardFloor(P, T, 0, 0.375f, 0, 1.66f, 0.03f, 1.18f, Geo.Vary(Plank, r.N(), 0.05f));
        // Step j = 0 is the highest and touches the stage, at 0.045 + 0.082 * 3 = 0.291; j = 3 is
        // the lowest and farthest out, at 0.045.
        for (var side = -1; side <= 1; side += 2)
            for (var j = 0; j < 4; j++) P.stone.Box(T, side * (0.92f + 0.065f * j), 0.045f + 0.082f * (3 - j), -0.18f, 0.09f, 0.085f, 0.34f, Stone);

        // Posts, beams and railings
        Posts(P, T, [-half, half], [-deep, deep], 0.39f, 0.92f, 0.032f, ExtraLacquer, true, r);
        Posts(P, T, [-0.2656f, 0.2656f], [-deep], 0.39f, 0.92f, 0.028f, ExtraLacquer, true, r);
        for (var side = -1; side <= 1; side += 2) P.timber.Box(T, 0, 1.275f, deep * side, 1.5604f, 0.065f, 0.055f, Lintel);
        var across = T * Geo.Frame(0, 0, 0, MathF.PI / 2);
        for (var side = -1; side <= 1; side += 2)
        {
            P.timber.Box(T, half * side, 1.275f, 0, 0.055f, 0.065f, 1.0856f, Lintel);
            Rail(P, across, -0.4956f, 0.4956f, 0.4f, half * side, 0, 0.12f);
        }

        // Backdrop
        P.plaster.Box(T, 0, 0.8316f, -0.4956f, 1.4608f, 0.8648f, 0.08f, Geo.Vary(Wall, r.N(), 0.03f));
        P.timber.Box(T, 0, 0.55f, -0.4956f, 1.4774f, 0.3f, 0.095f, Timber);
        for (var side = -1; side <= 1; side += 2) PutWindow(P, T, "d14", 0.46f * side, 0.39f, -0.4516f, 0.3f, 0.6624f, false);
        // Half a turn makes z count towards the back, so 0.5396 lies just outside the wall's rear
        // face at 0.4956 + 0.04 = 0.5356.
        PutWindow(P, T * Geo.Frame(0, 0, 0, MathF.PI), "w12", 0, 0.77f, 0.5396f, 0.62f, 0.34f, false);

        P.paint.Box(T, 0, 1.2f, 0.5428f, 0.56f, 0.16f, 0.035f, ExtraLacquer);
        GiltPlaque(P, T, 0, 1.2f, 0.5664f, 0.46f, 0.1f, "听雨戏台");
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(0.5312f * side, 1.25f, deep), 0.065f);
        HipRoof(P, T, 1.5604f, 1.0856f, 1.29f, 0.62f, 0.3f, 0.36f, 0.24f, 1, roof, OpenRoof);
        // Lanterns hang 0.1 inside the corners of the eaves: 1.5604 / 2 + 0.3 - 0.1 = 0.9802 and
        // 1.0856 / 2 + 0.3 - 0.1 = 0.7428. A new roof size or overhang must be carried over here.
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2) Lantern(P, T, new Vector3(0.9802f * x, 1.28f, 0.7428f * z), 0.055f);
    }
}
