namespace Reedhaven;

/// <summary>Where a herd animal stands: coats 0 to 3 are yaks, 4 a ram, 5 a ewe, 6 a standing and 7 a lying mastiff.</summary>
public readonly record struct HerdSeat(int coat, Matrix4x4 frame, Matrix4x4 yard)
{
    public HighlandSpecies Species => coat < 4 ? HighlandSpecies.Yak : coat < 6 ? HighlandSpecies.Sheep : HighlandSpecies.Mastiff;
    public Vector3 Position => frame.Translation;
}
