namespace Reedhaven;

// Fires and lamps, and the light that they throw on the ground around them
static partial class TibetanHouses
{
    /// <summary>How the glow material knows an open fire, which is seen by day too.</summary>
    internal const float Burning = -0.5f;

    /// <summary>The mouth of a stove in a wall's face: soot, embers and three flames.</summary>
    static void StoveMouth(HouseParts P, in Matrix4x4 F, Vector3 at, float width, float high, float radius)
    {
        var M = F * Matrix4x4.Translate(at - new Vector3(0, high / 2, 0));
        P.stone.Box(M, 0, high / 2, 0, width + 0.044f, high + 0.044f, 0.014f, StoneDark);
        P.stone.Box(M, 0, high / 2, 0, width, high, 0.02f, TrimBlack);
        P.kit?.glow.Box(M, 0, 0.1f * high, 0, 0.9f * width, 0.2f * high, 0.026f, Embers, Burning);
        for (var k = -1; k <= 1; k++) Flicker(P, M, new(0.26f * width * k, 0.14f * high, 0.01f), 0.13f * width, (k == 0 ? 0.78f : 0.5f) * high);
        Glow(P, M, new(0, high / 2, 0.06f), radius);
    }

    /// <summary>One flame on its wick.</summary>
    internal static void Flicker(HouseParts P, in Matrix4x4 T, Vector3 wick, float wide, float high) =>
        P.kit?.glow.Add(GiltPetal, T * Geo.Mat(wick.X, wick.Y, wick.Z, wide, high, MathF.Min(wide, 0.008f)), Flame, Burning);

    /// <summary>A lantern below a beam.</summary>
    /// <param name="radius">How far its light reaches.</param>
    internal static void HangLantern(HouseParts P, in Matrix4x4 F, Vector3 from, float radius = 0.6f)
    {
        SnowlandExtras.AddHangingLantern(P, F, from);
        Glow(P, F, from - new Vector3(0, 0.094f, 0), radius);
    }

    /// <summary>Light that goes out at no hour.</summary>
    internal static void Glow(HouseParts P, in Matrix4x4 F, Vector3 at, float radius)
    {
        if (P.kit is not { } kit) return;
        kit.lamps.Add(new Vector4(F.Point(at), radius));
        kit.lampCells.Add(-1);
    }
}
