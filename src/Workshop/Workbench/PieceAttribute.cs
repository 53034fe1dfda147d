namespace Reedhaven.Workshop;

/// <summary>
/// Marks a method that makes one piece of art. The path is the one under which the game asks for it.
/// A method that takes a <see cref="Sculpture"/> makes a mesh; any other returns what it made.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PieceAttribute(string path) : Attribute
{
    public string Path => path;

    /// <summary>Name of the finished mesh where the game looks it up by name; ".baked" keeps the sculpted colours.</summary>
    public string? Name { get; init; }

    /// <summary>Slow to make: kept in the user's cache folder until the code changes, as all meshes are.</summary>
    public bool Keep { get; init; }
}
