/*
 * Times the writing of the demo town as JSON and tells how much memory that takes beyond the text
 * itself.
 */
namespace Reedhaven.Bench;

/// <summary>The text of an autosave.</summary>
public sealed class WorldToJson : WorldMeasurement
{
    string text = "";
    long allocated;

    public override void Run()
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        text = world.ToJson();
        allocated = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>
    /// A char takes two bytes, so a text of 1,000 characters has 2,000 bytes subtracted.
    /// </summary>
    public override string Note => $"{text.Length} characters, {allocated - 2 * text.Length} bytes allocated beside them";
}
