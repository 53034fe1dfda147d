/*
 * Holds the settings that Finish scales into the tone pass's _Vignette vector.
 */
namespace Reedhaven.Engine;

/// <summary>Darker corners.</summary>
public sealed record Vignette
{
    public bool Active { get; set; } = true;
    public float Intensity { get; set; } = 0.2f;
    public float Smoothness { get; set; } = 0.45f;
}
