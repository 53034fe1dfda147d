namespace Reedhaven;

// Roofs on columns, and the piers below them
public static partial class SnowlandExtras
{
    /// <summary>Stacked brackets that carry a beam.</summary>
    /// <param name="topPos">The beam's underside.</param>
    public static void AddTibetanBracket(HouseParts P, Matrix4x4 F, Vector3 topPos, float yawDeg, float s)
    {
    }

    /// <summary>A flat roof of timber over a gate or walk.</summary>
    /// <param name="beam">The height of its beams' underside.</param>
    /// <param name="whiteTop">With a frieze, a coping and snow.</param>
    public static void CourtCanopy(HouseParts p, Matrix4x4 f, float x, float z, float w, float d, float beam, bool whiteTop)
    {
    }

    /// <summary>A pier of dressed stones in courses.</summary>
    public static void DockStone(HouseParts p, Matrix4x4 f, float x, float z, float w, float d, float bottom, float top, int courses)
    {
    }
}
