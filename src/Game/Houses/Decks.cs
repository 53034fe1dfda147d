namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A timber deck over the water; returns the height of its planks and the depth of its outer edge.</summary>
    public static (float deckY, float deckZ) Deck(HouseParts P, Matrix4x4 T, float Lf, float Wf, bool upperFloor, Rand r) =>
        (float.NaN, float.NaN);
}
