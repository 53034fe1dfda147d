namespace Reedhaven.Bench.Town;

/// <summary>
/// One frame of 150 people with bones and clothes, all in sight: what they decide, how they move, and the program's own part
/// of drawing them.
/// </summary>
public sealed class People : Render
{
    readonly List<MotionPlayer> bodies = [];
    Townsfolk town = null!;

    public override string Note => $"{bodies.Count} people, {base.Note}";

    protected override void Build()
    {
        town = Villagers.Open(WorldKind.WaterTown);
        var others = new List<MeshRenderer>();
        Scene.All(others);
        foreach (var o in town.Object.Children)
            if (o.Name.StartsWith("Person ", StringComparison.Ordinal) && bodies.Count < 150)
            {
                o.GetAll(bodies);
                others.RemoveAll(r => IsBelow(r.Object, o));
            }
        foreach (var r in others) r.Enabled = false;
        var eye = Scene.MainCamera!;
        eye.Object.Position = new Vector3(0, 150, 0);
        eye.Object.Rotation = Rotation.Look(-Vector3.UnitY, Vector3.UnitZ);
        (eye.FieldOfView, eye.Far) = (60, 400);

        static bool IsBelow(SceneObject? o, SceneObject top) => o is not null && (o == top || IsBelow(o.Parent, top));
    }

    protected override void Change()
    {
        Sight.Refresh();
        town.OnFrame();
        foreach (var body in bodies) body.OnAnimate();
    }

    public override void Yardstick() => new PlainWork().Run();
}

/// <summary>The clothes of a porter joined with his body, as he is seen from afar.</summary>
public class PeopleLight : Measurement
{
    static readonly string[] worn =
    [
        "Body", "Eyes", "Eyebrows", "Cheeks", "EyeGlints", "Mouth", "Nose", "Ears", "Jacket", "JacketYoke", "JacketCuffs", "JacketHem", "JacketFrontPlacket",
        "JacketButtons", "Collar", "Trousers", "LegWraps", "Sash", "Shoes", "Soles", "HatFelt", "HairCap", "Pouch", "PouchTassel", "PatchElbow", "PatchKnee",
    ];

    SceneObject template = null!;
    Mesh? made;

    protected virtual bool Light => true;

    public override string Note => $"{made!.IndexCount / 3} triangles";

    public override void Prepare() => template = Resources.Load<SceneObject>(Light ? "People/ManLight" : "People/Man")!;

    public override void Run()
    {
        made?.Destroy();
        made = Townsfolk.Join(template, Light, worn);
    }
}

/// <summary>The same, as he is seen from near.</summary>
public sealed class PeopleFull : PeopleLight
{
    protected override bool Light => false;
}
