namespace Reedhaven.Engine;

/// <summary>Draws that can go to the device in one call: one material, one vertex pool, one winding.</summary>
sealed class Batch(MaterialState material, VertexPool pool, bool mirrored, bool bothSidesInShadow)
{
    public readonly MaterialState Material = material;
    public readonly VertexPool Pool = pool;

    /// <summary>Placed by matrices that turn left into right, which swaps the front faces.</summary>
    public readonly bool Mirrored = mirrored;
    public readonly bool BothSidesInShadow = bothSidesInShadow;

    public int Number;
    public int Parts;

    // Within one pass.
    public int Count, Next;

    public bool Is(VertexPool pool, bool mirrored, bool bothSidesInShadow) =>
        Pool == pool && Mirrored == mirrored && BothSidesInShadow == bothSidesInShadow;
}
