namespace Reedhaven.Engine;

/// <summary>Whether something may be seen in this frame, worked out before the picture is drawn.</summary>
static class Sight
{
    static readonly List<Camera> cameras = [];
    static readonly Vector4[] planes = new Vector4[6 * 8];
    static int views, frame = -1;

    /// <summary>Shadows and reflections reach into the picture from beside it.</summary>
    const float Margin = 1.5f;

    /// <summary>Cameras may have moved since.</summary>
    public static void Refresh() => frame = -1;

    /// <summary>True where no camera looks, as in a run without pictures.</summary>
    public static bool Reaches(in Bounds bounds)
    {
        if (frame != Clock.Frame) Look();
        if (views == 0) return true;
        var radius = bounds.Half.Length() + Margin;
        for (var v = 0; v < views; v++)
            if (Inside(v, bounds.Centre, radius)) return true;
        return false;
    }

    static bool Inside(int view, Vector3 centre, float radius)
    {
        foreach (var p in planes.AsSpan(6 * view, 6))
            if (Vector3.Dot(new Vector3(p.X, p.Y, p.Z), centre) + p.W < -radius * new Vector3(p.X, p.Y, p.Z).Length()) return false;
        return true;
    }

    static void Look()
    {
        frame = Clock.Frame;
        cameras.Clear();
        Scene.All(cameras);
        views = 0;
        foreach (var c in cameras)
            if (views < 8) c.Planes(planes.AsSpan(6 * views++, 6));
    }
}
