namespace Reedhaven;

/// <summary>Short pulses that a hand can feel, at most one every few frames however many ask.</summary>
public static class Haptics
{
    const double Gap = 0.04;

    static double last = -1;

    public static void Tap() => Play(0);
    public static void Light() => Play(1);
    public static void Medium() => Play(2);

    static void Play(int kind)
    {
        if (Clock.UnscaledTime - last < Gap) return;
        last = Clock.UnscaledTime;
        RhDevice.Haptic(kind);
    }
}
