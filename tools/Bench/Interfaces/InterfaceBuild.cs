namespace Reedhaven.Bench;

/// <summary>Builds and lays out a whole interface, as after each change of the window's size. Drawing it is not counted.</summary>
public sealed class InterfaceBuild : Measurement
{
    readonly SampleInterface sample = new();

    public override void Run()
    {
        sample.Build();
        (sample.Panel.Root.Displayed, sample.Panel.Root.Displayed) = (true, false);
        Interface.Update();
    }

    public override string Note => $"{sample.Count} elements";
}
