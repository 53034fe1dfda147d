namespace Reedhaven.Shots;

/// <summary>
/// A scene that shows one thing from its good and its bad side. Each subclass is found by itself and is called by its
/// class name: <c>WetStreet</c> is drawn by <c>./shot wet-street</c>.
/// </summary>
public abstract class Shot
{
    /// <summary>Fills the empty scene.</summary>
    public abstract void Build();

    /// <summary>One picture each. The first is NAME.png, the next NAME-2.png.</summary>
    public virtual IReadOnlyList<Look> Looks => [new Look(new Vector3(4, 4, -9), Vector3.Zero)];

    /// <summary>What a look needs beyond its own numbers.</summary>
    public virtual void Before(Look look) { }

    /// <summary>Right before the picture is taken, for what would be over by then.</summary>
    public virtual void Moment(Look look) { }

    /// <summary>Frames that pass before the picture is taken.</summary>
    public virtual int Frames => 1;

    /// <summary>Words to write over the picture, where each thing stands in the world.</summary>
    public virtual IEnumerable<(Vector3 At, string Text)> Captions => captions;
    protected readonly List<(Vector3 At, string Text)> captions = [];

    /// <summary>A material of its own with one of the game's shaders.</summary>
    internal static Material Of(string shader, Texture? picture = null)
    {
        var m = new Material(Shader.Find("Reedhaven/" + shader)!);
        if (picture is not null) m.MainTexture = picture;
        return m;
    }

    protected static MeshRenderer Show(string name, Mesh mesh, Material material)
    {
        var shown = new SceneObject(name).Add<MeshRenderer>();
        (shown.Mesh, shown.Material) = (mesh, material);
        return shown;
    }

    /// <summary>A wide floor in one colour, its top at height 0.</summary>
    protected static MeshRenderer Floor(string colour)
    {
        var floor = Show("Ground", Primitives.Cube, Of("VertexColorLit"));
        floor.Material!.Set("_Color", Geo.Hex(colour));
        (floor.Object.LocalPosition, floor.Object.LocalScale) = (new Vector3(0, -0.01f, 0), new Vector3(200, 0.02f, 200));
        return floor;
    }
}
