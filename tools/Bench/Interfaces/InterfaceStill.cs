/*
 * Times a thousand rounds of dispatch and update over the sample interface, and counts the bytes
 * and pixels they cost. Prepare builds the sample and updates it three times, so that its first
 * drawing stays out of the figures.
 */
namespace Reedhaven.Bench;

/// <summary>A thousand frames of an interface in which nothing changes, though 100 elements are styled again with equal values.</summary>
public sealed class InterfaceStill : Measurement
{
    const int Frames = 1000;

    readonly SampleInterface sample = new();
    long bytes, pixels;

    public override void Prepare()
    {
        sample.Build();
        for (var i = 0; i < 3; i++) Interface.Update();
    }

    public override void Run()
    {
        pixels = 0;
        bytes = SampleInterface.Bytes(() =>
        {
            for (var frame = 0; frame < Frames; frame++)
            {
                // Frames 0, 15, 30 and so on to 990 restyle, 67 in a pass.
                if (frame % 15 == 0) Restyle();
                Interface.Dispatch();
                Interface.Update();
                pixels += Interface.PixelsDrawn;
            }
        }) / Frames;
    }

    void Restyle()
    {
        for (var i = 0; i < 100; i++)
        {
            // These repeat the values that Build gave the buttons; if one differs there, this
            // becomes a real change.
            var b = sample.Buttons[i];
            (b.BackgroundColor, b.BorderWidth, b.BorderColor) = (Colours.Parse("#F7F2E6"), new Sides(0, 0, 0, 3), Colours.Parse("#D5C9AE"));
            (b.Width, b.Displayed, b.Opacity, b.Scale, b.Radius) = (60, true, 1, Vector2.One, 30);
        }
    }

    public override string Note => $"for {Frames} frames; bytes per frame: {bytes}, pixels drawn: {pixels}";
}
