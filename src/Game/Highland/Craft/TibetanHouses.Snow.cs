namespace Reedhaven;

// Snow that lies on roofs, walls and sills
static partial class TibetanHouses
{
    /// <summary>Snow on a level place: ragged at its rim, deeper on one side, another one in each place.</summary>
    /// <param name="at">The middle of what it lies on.</param>
    /// <param name="high">Its depth where it is deepest.</param>
    public static void SnowBed(GeoBuilder g, in Matrix4x4 F, Vector3 at, float width, float depth, float high)
    {
    }
}
