/*
 * Times the packing of the demo town's JSON, which Prepare writes beforehand; the last code is
 * kept for its length in the note.
 */
namespace Reedhaven.Bench;

/// <summary>A world packed into a share code.</summary>
public sealed class WorldEncode : WorldMeasurement
{
    string text = "", code = "";

    public override void Prepare()
    {
        base.Prepare();
        text = world.ToJson();
    }

    public override void Run() => code = IslandShare.Encode(text, "", false)!;

    public override string Note => $"{code.Length} characters";
}
