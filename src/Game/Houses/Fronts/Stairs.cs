namespace Reedhaven;

// Stairs that climb along a front to its upper floor.
public static partial class Houses
{
    /// <summary>How far from the end of a front its stair begins, and how far it reaches.</summary>
    const float StairEnd = 0.08f, StairReach = 0.42f;

    /// <summary>Where it arrives, as far from the middle of the front.</summary>
    static float StairHead(float Lf) => Lf / 2 - StairEnd - StairReach;

    /// <summary>Whether a front has an outside stair; only a balcony gives it somewhere to arrive.</summary>
    static bool HasOutsideStair(Facade f, float Lf) => f.stair && f.band == Band.Balcony && Lf > 0.85f;

    /// <summary>−1 or 1 for a door left or right of the middle, 0 in it.</summary>
    static int DoorSide(Facade f) => Math.Sign(2 * f.door + 1 - f.ground.Length);

    /// <summary>The end of the front from which its stair climbs, away from the door.</summary>
    static int StairSide(Facade f) => DoorSide(f) > 0 ? -1 : 1;

    /// <summary>A stair before the balcony, up to the gap in its rail.</summary>
    public static void OutsideStair(HouseParts P, Matrix4x4 T, Facade f, float Lf, float fz, float upper, Rand r)
    {
        // The door has decided the side, but what follows counts on the draw
        r.N();
        if (HasOutsideStair(f, Lf)) StairAt(P, T, Lf, fz + 0.24f, upper, StairSide(f), r);
        else for (var n = 0; n < 8; n++) r.N();
    }

    /// <summary>A straight stair along the front, from the end on the side of dir (+1 right, −1 left) up towards the middle.</summary>
    public static void StairAt(HouseParts P, Matrix4x4 T, float Lf, float z, float upper, int dir, Rand r)
    {
        float foot = dir * (Lf / 2 - StairEnd), head = foot - StairReach * dir;
        for (var i = 0; i < 7; i++)
        {
            var t = (i + 0.5f) / 7;
            P.timber.Box(T * Geo.Mat(foot - StairReach * dir * t, upper * t, z, 0.07f, 0.012f, 0.1f), Geo.Vary(Plank, r.N(), 0.08f));
        }

        float middle = (foot + head) / 2, length = MathF.Sqrt(StairReach * StairReach + upper * upper), climb = MathF.Atan2(upper, -StairReach * dir);
        for (var side = -1; side <= 1; side += 2)
            P.timber.Box(T * Geo.Mat(middle, upper / 2, z + side * 0.05f, length, 0.03f, 0.012f, 0, 0, climb), Lintel);

        // Hand rail
        var rail = r.N() < 0.25f ? RedShutter : Lintel;
        P.paint.Box(T * Geo.Mat(middle, upper / 2 + 0.12f, z + 0.05f, length, 0.012f, 0.012f, 0, 0, climb), rail);
        for (var k = 0; k < 5; k++)
            P.paint.Box(T * Geo.Mat(foot + (head - foot) * k / 4, 0.06f + upper * k / 4, z + 0.05f, 0.01f, 0.12f, 0.01f), rail);
    }
}
