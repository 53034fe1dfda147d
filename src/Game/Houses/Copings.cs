namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The tiled coping of a wall top, along the frame's x; false when the wall kit has no pieces for it.</summary>
    public static bool TileCoping(HouseParts P, Matrix4x4 F, float len, float width, bool caps) => false;
}
