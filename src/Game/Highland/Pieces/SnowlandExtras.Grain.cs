namespace Reedhaven;

// Barley
public static partial class SnowlandExtras
{
    /// <summary>An ear of grain that stands on its frame.</summary>
    public static void Ear(HouseParts p, Matrix4x4 frame, float length, Color husk) => p.paint.Add(EarMesh, frame * Matrix4x4.Scale(new Vector3(1, length, 1)), husk);
}
