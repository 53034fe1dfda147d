namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A knobbed spire standing at a point.</summary>
    public static void Finial(HouseParts P, in Matrix4x4 T, Vector3 at, float h) =>
        P.roof.Add(FinialMesh, T * Geo.Mat(at.X, at.Y, at.Z, 0.6f * h, h, 0.6f * h), RoofDark);

    /// <summary>A round post on a stone or a timber base; its top is always at foot.Y + height.</summary>
    public static void Post(HouseParts P, in Matrix4x4 T, Vector3 foot, float height, float rad, Color wood, bool baseStone, Rand r)
    {
        float y0;
        if (baseStone)
        {
            var c = Geo.Vary(Stone, r.N(), 0.08f);
            P.stone.Box(T * Geo.Mat(foot.X, foot.Y + 0.225f * rad, foot.Z, 3.2f * rad, 0.45f * rad, 3.2f * rad), c);
            P.stone.Add(PostFoot, T * Geo.Mat(foot.X, foot.Y + 0.45f * rad, foot.Z, 1.55f * rad, 1.5f * rad, 1.55f * rad), c);
            y0 = foot.Y + 0.45f * rad + 1.5f * rad - 0.002f;
        }
        else
        {
            P.timber.Add(PostFoot, T * Geo.Mat(foot.X, foot.Y, foot.Z, 1.3f * rad, 0.8f * rad, 1.3f * rad), Lintel);
            y0 = foot.Y + 0.8f * rad - 0.002f;
        }
        P.timber.Add(Geo.Cyl16, T * Geo.Mat(foot.X, (y0 + foot.Y + height) / 2, foot.Z, rad, foot.Y + height - y0, rad), wood);
    }

    /// <summary>A round strut from a up to b, with a bearing block above and a drum below, whose bulge only thick ones show.</summary>
    public static void Strut(HouseParts P, in Matrix4x4 T, Vector3 a, Vector3 b, float rad, Color wood)
    {
        P.timber.Add(Geo.Cyl16, T * Geo.Along(a, b, rad, rad), wood);
        P.timber.Box(T * Geo.Mat(b.X, b.Y - 0.6f * rad, b.Z, 2.6f * rad, 2.4f * rad, 2.6f * rad), wood);
        P.timber.Add(rad < 0.012f ? Disc : Drum, T * Geo.Mat(a.X, a.Y - rad, a.Z, 1.6f * rad, 2 * rad, 1.6f * rad), wood);
    }

    /// <summary>The kit's lantern with its highest point at top.</summary>
    public static void Lantern(HouseParts P, Matrix4x4 T, Vector3 top, float s, bool high = false)
    {
        if (P.kit?[KitPart.Lantern] is not { } mesh) return;
        P.kit.Put(KitPart.Lantern, T, top - new Vector3(0, mesh.Bounds.Max.Y * s, 0), 0, new Vector3(s), high);
    }

    /// <summary>A run of the kit's balustrade, stretched to fill x0 to x1 with whole pieces.</summary>
    public static void Rail(HouseParts P, in Matrix4x4 T, float x0, float x1, float y, float z, float yawDegrees, float s)
    {
        if (P.kit?[KitPart.Balustrade] is not { } mesh) return;
        float piece = mesh.Bounds.Size.X, len = x1 - x0;
        var count = Math.Max(1, Maths.Round(len / (piece * s)));
        for (var i = 0; i < count; i++)
            P.kit.Put(KitPart.Balustrade, T, new Vector3(x0 + len / count * (i + 0.5f), y, z), yawDegrees, new Vector3(len / (piece * count), s, s));
    }

    /// <summary>A light railing to lean on, centred on x 0.</summary>
    public static void LeanRail(HouseParts P, in Matrix4x4 T, float half, float y, float z)
    {
        P.timber.Add(Rod, T * Geo.Mat(0, y + 0.075f, z, 2 * half, 0.012f, 0.014f), Lintel, boxUV: true);
        P.timber.Add(Rod, T * Geo.Mat(0, y + 0.03f, z, 2 * half, 0.008f, 0.01f), Lintel, boxUV: true);
        var count = Math.Max(2, Maths.Round(2 * half / 0.16f));
        for (var i = 0; i <= count; i++)
            P.timber.Add(Plate, T * Geo.Mat(2 * i * half / count - half, y + 0.038f, z, 0.012f, 0.076f, 0.012f), Lintel, boxUV: true);
    }
}
