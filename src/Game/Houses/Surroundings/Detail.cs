namespace Reedhaven;

/// <summary>
/// One thing between the houses. It is chosen with the whole town in view and built with the chunk on which it stands; then
/// again only when one of these values has changed. So whatever its builder reads must be among them.
/// </summary>
/// <param name="ground">Tells any change of the ground around it.</param>
public abstract record Detail(Matrix4x4 frame, float seed, int ground)
{
    public abstract void Build(HouseParts P);
}

public sealed record PlainDetail(Action<HouseParts, Matrix4x4, Houses.Rand> build, Matrix4x4 frame, float seed, int ground)
    : Detail(frame, seed, ground)
{
    public override void Build(HouseParts P) => build(P, frame, new Houses.Rand(seed));
}

public sealed record Detail<T>(Action<HouseParts, Matrix4x4, Houses.Rand, T> build, Matrix4x4 frame, float seed, int ground, T choice)
    : Detail(frame, seed, ground)
{
    public override void Build(HouseParts P) => build(P, frame, new Houses.Rand(seed), choice);
}
