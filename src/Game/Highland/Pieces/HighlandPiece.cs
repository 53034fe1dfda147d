namespace Reedhaven;

/// <summary>Something that players of the highland set down themselves.</summary>
/// <param name="Size">The box it fills, in its own units.</param>
/// <param name="Scale">Its size in the world.</param>
/// <param name="Build">Builds it with its foot on the origin and its front towards +z. Nobody can choose a piece without a builder.</param>
/// <param name="Ends">How it meets the banks, where it leads over water. The steps are built apart, so a builder leaves them out.</param>
/// <param name="Gate">It can stand over a road.</param>
public sealed record HighlandPiece(
    string Id, string Name, string Group, Vector3 Size, float Scale, Action<HouseParts, Matrix4x4, Noise.Rng>? Build = null, Abutments? Ends = null, bool Gate = false);
