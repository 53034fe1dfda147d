namespace Reedhaven.Engine;

public enum LightKind { Sun, Point, Spot }

/// <summary>A light that shines along its object's +z. Only the sun casts shadows.</summary>
public sealed class Light : Component
{
    static readonly List<Light> all = [];

    /// <summary>The lights that shine now, in the order they were lit.</summary>
    public static IReadOnlyList<Light> All => all;

    public LightKind Kind { get; set; } = LightKind.Sun;

    /// <summary>As seen in a colour picker; the renderer converts it.</summary>
    public Color Colour { get; set; } = Colours.White;
    public float Intensity { get; set; } = 1;
    public float ShadowStrength { get; set; } = 1;
    public float Range { get; set; } = 10;

    /// <summary>Full opening of a spot in degrees.</summary>
    public float SpotAngle { get; set; } = 40;

    /// <summary>The light whose shadows are drawn: the brightest sun.</summary>
    public static Light? Sun
    {
        get
        {
            Light? found = null;
            foreach (var l in all)
                if (l.Kind == LightKind.Sun && (found is null || l.Intensity > found.Intensity)) found = l;
            return found;
        }
    }

    public override void OnEnable() => all.Add(this);
    public override void OnDisable() => all.Remove(this);
}
