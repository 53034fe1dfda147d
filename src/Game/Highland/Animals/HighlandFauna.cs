namespace Reedhaven;

/// <summary>
/// The animals of the highland: one of each kind that is free to go where it likes, and all that live in yards.
/// Where the free ones settle, how everybody moves, and what they make of people is in the other parts.
/// </summary>
public sealed partial class HighlandFauna : Component
{
    /// <summary>How long a startle lasts.</summary>
    const float Startled = 1.25f;

    /// <summary>A whole number of turns for every multiple of the phase that a pose uses, so that nothing jumps when it starts over.</summary>
    const float PhaseEnd = 20 * MathF.PI;

    sealed class Animal
    {
        public required HighlandSpecies kind;
        public required HighlandSkin skin;
        public required SceneObject root;
        public required SkinnedMeshRenderer poseRenderer;

        /// <summary>The body, then neck, legs and tail; an eagle has wings, tail and head.</summary>
        public required SceneObject[] joints;

        public Vector3 home, target, startleAway;
        /// <summary>Seconds until it decides anew, and until it has calmed down.</summary>
        public float rest, alert;
        public float phase, orbit;
        /// <summary>Where the viewer and the herder are, in degrees from straight ahead.</summary>
        public float listenYaw, cueYaw;
        public DriveBeat drive;
        public float guideLook, guideTime, guidedLength;
        public int choice;
        public bool walking, sheepPosed;
        public int sheepSide = 1;
        public float upright;
        /// <summary>How far the ground below it has risen since it settled.</summary>
        public float lifted;
        /// <summary>How far it has fallen into its gait, and how far it has raised its head, from 0 to 1.</summary>
        public float stride, heed;

        public bool Shown => root.Alive() && root.ActiveWithParents;
        public Vector3 At => root.Position;
    }

    readonly Animal?[] wild = new Animal?[7];
    Island island = null!;
    World? map;
    int seen = -1, settling = 7;

    /// <summary>What all animals are painted with.</summary>
    Material? material;

    public override void OnCreate()
    {
        island = Object.Get<Island>()!;
        material = Res.Paint("Creature");
        // The world is still behind its veil. Later somebody would see the frame in which an animal is made.
        for (var kind = HighlandSpecies.Crane; kind < HighlandSpecies.Yak; kind++) SkinOf(kind, 0);
        for (var coat = 0; coat < 7; coat++) SkinOf(HighlandSpecies.Yak, coat);
        HighlandWildCalls.Prepare();
    }

    public override void OnFrame()
    {
        if (island.World is not { } w) return;
        var dt = MathF.Min(Clock.Step, 0.1f);
        SettleAll(w);
        StepYards(dt);
        foreach (var a in wild)
            if (a is { Shown: true }) Step(a, dt);
    }

    /// <summary>Coats that could not be made; wild kinds are counted down from −1.</summary>
    static readonly HashSet<int> unmade = [];

    /// <summary>The skin of a wild kind or of a herd's coat; null when it cannot be made, which is said once.</summary>
    static HighlandSkin? SkinOf(HighlandSpecies kind, int coat)
    {
        var isWild = kind < HighlandSpecies.Yak;
        var key = isWild ? -1 - (int)kind : coat;
        if (unmade.Contains(key)) return null;
        try
        {
            return isWild ? SnowlandExtras.WildSkin(kind) : SnowlandExtras.HerdSkin(coat);
        }
        catch (Exception e)
        {
            unmade.Add(key);
            Log.Exception(e);
            return null;
        }
    }

    Animal? Make(string name, HighlandSpecies kind, int coat)
    {
        if (SkinOf(kind, coat) is not { } skin) return null;
        var root = new SceneObject(name, Object);
        var joints = skin.Attach(root, material);
        return new Animal { kind = kind, skin = skin, root = root, joints = joints, poseRenderer = root.Get<SkinnedMeshRenderer>()! };
    }
}
