namespace Reedhaven;

// Shaping the ground
public sealed partial class World
{
    public const float MountainMax = 16;
    public const float StepsMax = 2.4f;
    public const float StepH = 0.38f;

    // Fixed by the first call of a stroke that needs them, so that one drag builds one coherent shape
    float cliffTop = float.NaN;
    float mountainFoot = float.NaN;
    Vector2 depositAxis;

    /// <summary>The stroke has reached something built, which must be built again on the new ground.</summary>
    bool housesMoved;

    /// <summary>Shapes the ground along a segment of the brush's way; amount is the blend towards the shape, 0 to 1.</summary>
    public void Sculpt(Vector2 a, Vector2 b, float r, SculptMode mode, float amount)
    {
        if (float.IsNaN(mountainFoot)) mountainFoot = MathF.Max(HeightAt(a.X, a.Y), Grid.LandH);
        if (depositAxis == default) depositAxis = new Vector2(0.32f, 0.948f);
        if (!housesMoved) Version++;
    }

    /// <summary>How far a summit reaches beyond the brush that raises it.</summary>
    public static float SummitFootprint(float radius, float baseHeight) =>
        radius * 1.4f + MathF.Min(MathF.Max(baseHeight - Grid.LandH, 0) * 0.88f, 8);

    /// <summary>The raggedness of the brush's edge as a factor of its radius.</summary>
    public static float Wobble(float x, float z) => 0.85f + 0.3f * Noise.Value2(0.7f * x + 11.3f, 0.7f * z - 4.1f, 13);

    /// <summary>Adds to the heights of single vertices.</summary>
    public void AddHeights(Dictionary<int, float> delta)
    {
    }
}
