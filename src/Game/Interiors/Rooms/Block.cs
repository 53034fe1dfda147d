namespace Reedhaven;

public sealed partial class Interiors
{
    /// <summary>One wing of the house: the front one, or the back one behind the courtyard.</summary>
    /// <param name="form">One of the <see cref="Houses.RoofForm"/> numbers.</param>
    /// <param name="z0">Its back edge.</param>
    /// <param name="z1">Its front edge.</param>
    /// <param name="top">Where the walls of its highest storey end.</param>
    /// <param name="rise">How far the ridge stands above them.</param>
    public readonly record struct Block(int index, int levels, int form, float z0, float z1, float top, float rise);
}
