namespace Reedhaven.Shots;

/// <summary>
/// A scene that shows one thing from its good and its bad side. Each subclass is found by itself and is called by its
/// class name: <c>TownBlocks</c> is drawn by <c>./shot town-blocks</c>.
/// </summary>
public abstract class Shot
{
    /// <summary>Fills the empty scene.</summary>
    public abstract void Build();

    /// <summary>One picture each. The first is NAME.png, the next NAME-2.png.</summary>
    public virtual IReadOnlyList<Look> Looks => [new Look(new Vector3(4, 4, -9), Vector3.Zero)];

    /// <summary>What a look needs beyond its own numbers.</summary>
    public virtual void Before(Look look) { }

    /// <summary>Frames that pass before the picture is taken.</summary>
    public virtual int Frames => 1;

    /// <summary>Words to write over the picture, where each thing stands in the world.</summary>
    public virtual IEnumerable<(Vector3 At, string Text)> Captions => [];
}
