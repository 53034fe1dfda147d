/*
 * Times the update that follows a new text in the clock label of the sample; the text alternates
 * between two values, so that no pass sets the one already there.
 */
namespace Reedhaven.Bench;

/// <summary>One label of a large interface says something new.</summary>
public sealed class InterfaceLabel : Measurement
{
    readonly SampleInterface sample = new();
    int minute;

    public override void Prepare()
    {
        sample.Build();
        Interface.Update();
    }

    public override void Run()
    {
        sample.Clock.Text = minute++ % 2 == 0 ? "06:31" : "06:32";
        Interface.Update();
    }

    public override string Note => $"drawn {Interface.PixelsDrawn} pixels, the label has {sample.Clock.Bounds.Width * sample.Clock.Bounds.Height:0}";
}
