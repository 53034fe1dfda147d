/*
 * Times hiding the whole sample interface and showing it again, with an update after each, so that
 * the second update finds all of it newly shown.
 */
namespace Reedhaven.Bench;

/// <summary>Draws a whole interface at 1920 × 1080, as when it appears.</summary>
public sealed class InterfaceDraw : Measurement
{
    readonly SampleInterface sample = new();

    public override void Prepare() => sample.Build();

    public override void Run()
    {
        sample.Panel.Root.Displayed = false;
        Interface.Update();
        sample.Panel.Root.Displayed = true;
        Interface.Update();
    }

    public override string Note => $"{Interface.PixelsDrawn / 1e6:0.00} million pixels";
}
