namespace Reedhaven.Bench.Town;

/// <summary>One frame of 150 people with bones and clothes, all in sight: what they decide, how they move, where each bone is.</summary>
public sealed class People : Villagers
{
    readonly List<MotionPlayer> bodies = [];
    readonly List<SkinnedMeshRenderer> skins = [];
    readonly Vector4[] rows = new Vector4[3 * 64];

    public override string Note => $"{bodies.Count} of {base.Note}";

    public override void Prepare()
    {
        base.Prepare();
        // Nobody looks, so everybody could be seen.
        var cameras = new List<Camera>();
        Scene.All(cameras);
        foreach (var camera in cameras) camera.Enabled = false;
        Sight.Refresh();
        // Cats live below the same object.
        foreach (var o in Town.Object.Children)
            if (o.Name.StartsWith("Person ", StringComparison.Ordinal)) o.GetAll(bodies);
        if (bodies.Count > 150) bodies.RemoveRange(150, bodies.Count - 150);
        foreach (var body in bodies)
        {
            var own = new List<SkinnedMeshRenderer>();
            body.Object.GetAll(own);
            skins.Add(own[^1]);
        }
        if (bodies.Count == 0) throw new InvalidOperationException("Nobody has bones.");
    }

    public override void Run()
    {
        Town.OnFrame();
        foreach (var body in bodies) body.OnAnimate();
        foreach (var skin in skins) skin.WritePose(skin.Mesh!, rows.AsSpan(0, 3 * skin.Bones.Length));
    }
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
