namespace Reedhaven;

// Villagers with bones under real clothes. They take the place of the jointed figures where the scene brings their models.
public sealed partial class Townsfolk
{
    /// <summary>How large the models are shown: they are taller than the figures, their crowns at 1.7 above the feet.</summary>
    const float ModelScale = 0.136f;

    /// <summary>From this share of the picture's height on, the body of full detail is shown.</summary>
    const float LodFull = 0.085f;

    // What the scene supplies: both models, coarser ones of the same build, and how they move
    public SceneObject? villagerMale, villagerFemale, villagerMaleLod, villagerFemaleLod;
    public MotionClip[]? villagerController;
    public Material? villagerMaterial;

    /// <summary>The scene's people are those whose models the game ships. They come when these are made.</summary>
    public bool clothed;

    static readonly string[] motions = ["Walk", "WalkFormal", "Jog", "Idle", "Talk", "Sit", "Crouch", "Bow"];

    // Shaping all that can be worn takes seconds. It is done once for all worlds, while the first town is built.
    static Task? making;

    static void StartModels() => making ??= Task.Run(static () =>
    {
        Parallel.ForEach(["Man", "Woman", "ManLight", "WomanLight"], static m => Res.Load<SceneObject>("People/" + m));
        NpcLibrary.ReadAhead();
    });

    /// <summary>Takes the models that the game ships.</summary>
    public void TakeModels()
    {
        villagerMale = Res.Load<SceneObject>("People/Man");
        villagerFemale = Res.Load<SceneObject>("People/Woman");
        villagerMaleLod = Res.Load<SceneObject>("People/ManLight");
        villagerFemaleLod = Res.Load<SceneObject>("People/WomanLight");
        villagerController = [.. motions.Select(static m => Res.Load<MotionClip>("People/" + m)).OfType<MotionClip>()];
        villagerMaterial = Res.Paint("Villager");
    }

    public bool HasVillagers =>
        villagerMaterial.Alive() && villagerController is not null && Model.Of(villagerMale)?.Body is not null && Model.Of(villagerFemale)?.Body is not null;

    /// <summary>What is made of a model once: everything that could be worn, and the bones with nothing but the body on them.</summary>
    sealed class Model
    {
        static readonly Dictionary<SceneObject, Model> known = [];

        public readonly SkinnedMeshRenderer[] Pieces;
        public readonly SceneObject? Body;

        /// <summary>Where what the hands hold lies.</summary>
        public readonly VillagerIK.WorkPalm? Left, Right;

        Model(SceneObject template)
        {
            var all = new List<SkinnedMeshRenderer>();
            template.GetAll(all);
            Pieces = [.. all];
            // A copy of seventy pieces for each villager, only to throw them away, would cost more than all the rest.
            Body = template.Clone(SceneObject.Template("Villagers"));
            all.Clear();
            Body.GetAll(all);
            var body = all.Find(static r => r.Object.Name == "Body");
            foreach (var piece in all)
                if (piece != body) piece.Object.Destroy();
            if (body is null) Body = null;
            if (Body?.Get<Humanoid>() is not { } human) return;
            (Left, Right) = (new VillagerIK.WorkPalm(human, right: false), new VillagerIK.WorkPalm(human, right: true));
        }

        public static Model? Of(SceneObject? template)
        {
            if (!template.Alive()) return null;
            return known.TryGetValue(template, out var model) ? model : known[template] = new Model(template);
        }

        /// <summary>The pieces of some names, in the model's order.</summary>
        public SkinnedMeshRenderer[] Choose(IEnumerable<string> names)
        {
            var worn = new HashSet<string>(names);
            return Array.FindAll(Pieces, p => worn.Contains(p.Object.Name));
        }
    }

    void BuildVillager(Person p)
    {
        var o = p.snowFolk ? HighlandDress(p.role, out p.woman) : Dress(p.role, out p.woman);
        p.hat = o.hatKind is HatKind.Bamboo or HatKind.Sunhat;
        var skin = Fade(Pick(Skins));

        // Size and girth
        var width = p.role == Role.Child ? 1 : 0.93f + 0.14f * Maths.Clamp01((p.build - 0.86f) / 0.32f);
        var root = p.root = new SceneObject("Person " + p.role, Object) { LocalScale = p.H * ModelScale * new Vector3(width, 1, width) };
        var kind = Model.Of(p.woman ? villagerFemale : villagerMale)!;
        var model = kind.Body!.Clone(root);
        model.Name = "Villager";
        var human = p.human = model.Get<Humanoid>()!;
        var anim = p.anim = model.Add<MotionPlayer>();
        foreach (var clip in villagerController!) anim.Add(clip);
        var ik = p.ik = model.Add<VillagerIK>();
        ik.space = root;
        if (kind is { Left: { } left, Right: { } right }) (ik.leftGrip, ik.rightGrip, ik.leftFrame, ik.rightFrame) = (left.Grip, right.Grip, left.Frame, right.Frame);
        ik.scale = InRoot(human[HumanBone.LeftUpperArm]!).Y / 1.25f;
        if (p.role == Role.Child) human[HumanBone.Head]?.LocalScale = new Vector3(1.12f);
        // Who is broad has no broad head.
        else if (MathF.Abs(width - 1) > 0.005f) human[HumanBone.Head]?.LocalScale = new Vector3(1 / width, 1, 1 / width);

        // Clothes
        var wear = new Wear();
        Face(wear, p.role, p.woman, o, skin);
        if (p.snowFolk) HighlandClothes(wear, p.role, p.woman, o);
        else Clothes(wear, p.role, p.woman, o, skin);
        Merge(p, model, wear);

        // What is held
        p.elL = ForearmFrame(human[HumanBone.LeftLowerArm]!, human[HumanBone.LeftHand]!, root, "ForearmL");
        p.elR = ForearmFrame(human[HumanBone.RightLowerArm]!, human[HumanBone.RightHand]!, root, "ForearmR");
        p.pelvis = new SceneObject("HipsFrame", human[HumanBone.Hips]) { Rotation = root.Rotation };
        if (p.snowFolk) HighlandKit(p);
        else
        {
            Props(p);
            var forearm = Vector3.Distance(InRoot(human[HumanBone.LeftHand]!), InRoot(human[HumanBone.LeftLowerArm]!)) / 0.28f;
            foreach (var prop in (ReadOnlySpan<SceneObject?>)[p.umb, p.lamp, p.extra, p.rod, p.cart])
                if (prop is not null) Fit(prop, prop.Parent == p.elL || prop.Parent == p.elR ? forearm : ik.scale);
            // What hangs from a hand does so from its palm.
            if (p.lamp is not null) Hold(p.lamp, HumanBone.LeftHand, ik.leftGrip);
            if (p.extra is { Name: "Fan" or "Cane" or "Cage" or "Gong" }) Hold(p.extra, HumanBone.RightHand, ik.rightGrip);
            if (p.role is Role.WaterCarrier or Role.Peddler) p.extra!.Parent!.LocalPosition += OnShoulder;
        }
        root.GetAll(p.rends);
        ShowAll(p);

        void Hold(SceneObject thing, HumanBone hand, Vector3 grip) =>
            thing.LocalPosition = thing.Parent!.WorldToLocal.Point(human[hand]!.LocalToWorld.Point(grip));

        Vector3 InRoot(SceneObject bone) => root.WorldToLocal.Point(bone.Position);
    }

    /// <summary>Leaves the body in what is worn, with a coarse copy of it for who stands far away.</summary>
    void Merge(Person p, SceneObject model, Wear wear)
    {
        p.palette = PaletteOf(wear);
        var worn = Model.Of(p.woman ? villagerFemale : villagerMale)!.Choose(wear.Select(static w => w.piece));
        p.outfit = string.Join(',', worn.Select(static w => w.Object.Name));
        var body = p.bodyR = model.Find("Body")!.Get<SkinnedMeshRenderer>()!;
        body.Mesh = null;
        body.Material = villagerMaterial;
        body.RootBone = model;
        body.LocalBounds = new Bounds(new Vector3(0, 0.9f, 0), new Vector3(1.1f));
        body.Shadows = ShadowCasting.On;
        var light = Model.Of(p.woman ? villagerFemaleLod : villagerMaleLod);
        if (light is null)
        {
            p.detailed = true;
            p.sewn = p.fine = SharedMesh(WardrobeKey(p, light: false), worn, "Villager");
        }
        else
        {
            var far = new SceneObject("Villager LOD1", body.Object.Parent) { LocalPosition = body.Object.LocalPosition, LocalRotation = body.Object.LocalRotation, LocalScale = body.Object.LocalScale };
            p.farR = far.Add<SkinnedMeshRenderer>();
            (p.farR.Material, p.farR.RootBone, p.farR.LocalBounds, p.farR.Shadows) = (villagerMaterial, model, body.LocalBounds, ShadowCasting.Off);
            var levels = p.lodGroup = model.Add<LodGroup>();
            (levels.Centre, levels.Size) = (new Vector3(0, 0.9f, 0), 2.2f);
            levels.SetLevels((LodFull, [body]), (0, [p.farR]));
            p.sewn = p.light = SharedMesh(WardrobeKey(p, light: true), light.Choose(wear.Select(static w => w.piece)), "Villager LOD1");
        }
        PutOn(p);
    }

    /// <summary>Shows the clothes as soon as they are ready.</summary>
    static void PutOn(Person p)
    {
        if (p.sewn is not { IsCompleted: true } ready) return;
        p.sewn = null;
        var (mesh, bones) = ready.Result;
        mesh.UploadAndFree();
        Bind(p.bodyR!);
        if (p.farR is { Mesh: null } far) Bind(far);
        p.ik!.fingers = p.detailed;

        void Bind(SkinnedMeshRenderer r)
        {
            r.Bind(p.anim!.Object, bones, p.anim.Object);
            r.Mesh = mesh;
        }
    }

    /// <summary>Scales a thing about the place where it is held.</summary>
    static void Fit(SceneObject thing, float size)
    {
        var fit = new SceneObject(thing.Name + "Fit", thing.Parent) { LocalScale = new Vector3(size) };
        thing.Attach(fit, keepWorldPose: false);
    }

    /// <summary>A frame at the elbow, upright while the arm hangs, as the things that hands hold expect it.</summary>
    static SceneObject ForearmFrame(SceneObject lower, SceneObject hand, SceneObject root, string name)
    {
        var frame = new SceneObject(name, lower) { Rotation = Rotation.Look(root.Forward, Maths.Normalise(lower.Position - hand.Position)) };
        Vector3 whole = root.WorldScale, own = frame.WorldScale;
        frame.LocalScale = whole / own;
        return frame;
    }
}
