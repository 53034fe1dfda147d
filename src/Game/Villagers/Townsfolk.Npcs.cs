/*
 * Picks, builds and animates people whose bodies are ready-made meshes, one per frame of movement.
 * Lib opens the library on first use, and HasNpcs tells whether it holds a walker listed in Cast,
 * which PickWalker relies on. BuildNpc loads the chosen entry, sets up root, body, hat, umbrella
 * and lantern on the person, or falls back to BuildFigure. AnimateNpc then moves and turns the
 * root and swaps the body's mesh, so it may run only for people whom BuildNpc gave a library body.
 */
namespace Reedhaven;

// Bodies without bones, from the library. They serve where the scene brings no models with bones; a few only stand about.
public sealed partial class Townsfolk
{
    /// <summary>
    /// Any on a body means that it suits every role; Any as a wish, as for a child, means that
    /// every body will do.
    /// </summary>
    public enum Sex { Woman, Man, Any }

    /// <summary>The bodies that may be used, and whether they wear a hat already.</summary>
    static readonly Dictionary<string, (Sex Sex, bool OwnHat)> Cast = new()
    {
        ["MotionProps/3/3"] = (Sex.Woman, false), ["MotionProps/14/14"] = (Sex.Woman, false), ["MotionProps/14/14_2"] = (Sex.Woman, false),
        ["MotionProps/19/19"] = (Sex.Woman, false), ["MotionProps/12/12"] = (Sex.Man, false), ["MotionProps/13/13"] = (Sex.Man, false),
        ["MotionProps/17/17"] = (Sex.Man, true), ["MotionProps/1/1"] = (Sex.Woman, false), ["MotionProps/18/18"] = (Sex.Any, false),
        ["MotionProps/23/23/23"] = (Sex.Woman, false), ["MotionProps/10/10"] = (Sex.Man, false), ["MotionProps/11/11"] = (Sex.Man, false),
        ["MotionProps/8/8"] = (Sex.Man, false), ["MotionProps/28/28"] = (Sex.Man, false), ["MotionProps/15/15"] = (Sex.Man, false),
        ["MotionProps/2/2_"] = (Sex.Man, false), ["MotionProps/9/9_a"] = (Sex.Man, false), ["MotionProps/21/21_1"] = (Sex.Man, false),
        ["MotionProps/9/9_b"] = (Sex.Any, false),
    };

    /// <summary>Those that were made looking aside, and by how many degrees they have to turn.</summary>
    static readonly Dictionary<string, float> Facings = new() { ["MotionProps/17/17"] = -90 };

    /// <summary>What the scene may supply; else the game's own shader draws them.</summary>
    public Shader? npcShader;

    NpcLibrary? lib;

    /// <summary>How many people have each body.</summary>
    readonly Dictionary<string, int> used = [];

    /// <summary>
    /// A missing shader leaves lib null, so the next access tries again. Once the library is there,
    /// a change of npcShader has no effect here.
    /// </summary>
    public NpcLibrary? Lib => lib ??= (npcShader ?? Shader.Find("Reedhaven/NpcLit")) is { } shader ? NpcLibrary.Get(shader) : null;

    public bool HasNpcs => Lib?.walkers.Exists(static e => Cast.ContainsKey(e.name)) == true;

    /// <summary>A body for a role, rather one that few others have.</summary>
    NpcLibrary.Entry PickWalker(Role role)
    {
        var want = role switch { Role.Woman or Role.Washer or Role.FlowerGirl => Sex.Woman, Role.Child => Sex.Any, _ => Sex.Man };
        // At least one walker must be in Cast, or the draw below has nothing to index.
        var all = Lib!.walkers.FindAll(static e => Cast.ContainsKey(e.name));
        var fitting = want == Sex.Any ? all : all.FindAll(e => Cast[e.name].Sex is var sex && (sex == want || sex == Sex.Any));
        if (fitting.Count == 0) fitting = all;
        NpcLibrary.Entry? best = null;
        var lowest = float.PositiveInfinity;
        for (var n = 0; n < 6; n++)
        {
            var e = fitting[rng.Next(fitting.Count)];
            // Lowest score of six random tries wins. An unused heavy body scores 3 to 3.5 and a
            // light one worn by two people 2 to 2.5, so the light one is taken. The random half
            // point is less than one wearer, so between equally heavy bodies it only settles ties.
            var score = used.GetValueOrDefault(e.key) + (e.heavy ? 3 : 0) + 0.5f * R();
            if (score >= lowest) continue;
            (best, lowest) = (e, score);
        }
        used[best!.key] = used.GetValueOrDefault(best.key) + 1;
        return best;
    }

    /// <summary>Gives somebody a body of the library, or one of jointed pieces when it cannot be read.</summary>
    void BuildNpc(Person p, NpcLibrary.Entry e)
    {
        // An unreadable body leads to a jointed figure, which needs a height; an H of 0 means that
        // none was chosen yet.
        if (Lib?.Load(e) is not { } ty)
        {
            if (p.H == 0) p.H = p.role == Role.Child ? 0.66f : 1;
            BuildFigure(p);
            return;
        }
        if (Facings.TryGetValue(e.name, out var aside)) ty.turn = Rotation.Euler(0, aside, 0);
        // Height varies from 0.9 to 1.08, and width by another 6% either way. Both go on the root,
        // so hat, umbrella and lantern scale along.
        var h = 0.9f + 0.18f * R();
        var w = h * (0.94f + 0.12f * R()) * Scale;
        var root = p.root = new SceneObject("Person " + p.role, Object) { LocalScale = new Vector3(w, Scale * h, w) };
        (p.npc, p.H) = (ty, 1);
        // Lowered by footY so that the feet rest at the root's origin, which AnimateNpc puts on
        // the ground.
        var body = new SceneObject("Body", root) { LocalPosition = new Vector3(0, -ty.footY, 0), LocalRotation = ty.turn };
        p.body = body.Add<MeshRenderer>();
        (p.body.Mesh, p.body.Materials) = (ty.Frame(FirstFrame(ty)), ty.materials);
        p.dyes = Dyes(e);
        // Bodies that do not walk, or have hardly any speed of their own, keep the speed the
        // person already had.
        if (ty.Walk && e.speed > 0.05f) p.speed = Math.Clamp(e.speed * Scale * (0.9f + 0.2f * R()), 0.08f, 0.35f);
        p.hat = false;
        Dress(p, e, ty, root);

        // Keeps umbrella and lantern from hanging too low on a short body: a height of 1.2 counts
        // as 1.4, which puts the umbrella at 1.58.
        var top = MathF.Max(e.height, 1.4f);
        p.umb = Part(root, "Umbrella", Umbrella(Pick(identity?.umbrellas ?? Umbrellas), 0.62f, new(0.06f, -0.42f * top, 0.12f)), new(0.08f, top + 0.18f, 0.08f));
        Grow(p.umb, Vector3.Zero);
        if (p.lanternCarrier)
        {
            p.lamp = Part(root, "Lantern", NpcLantern(), new(-0.28f, 0.48f * top, 0.12f));
            Grow(p.lamp, Vector3.Zero);
        }
        // Comes last, so that the parts added above are among the renderers.
        root.GetAll(p.rends);
    }

    static int FirstFrame(NpcLibrary.Type ty) => ty.Walk ? ty.standFrame : 0;

    /// <summary>
    /// Hangs below its origin, so turning the part swings it from the handle.
    /// </summary>
    static CreatureMesh NpcLantern()
    {
        var m = new CreatureMesh();
        m.Tube(new(0, 0.05f, 0), new(0, -0.1f, 0), 0.002f, 0.002f, Ink, seg: 3);
        m.Ellipsoid(new(0, -0.2f, 0), new(0.075f, 0.1f, 0.075f), Lantern.WithAlpha(SkyLanterns.Paper), seg: 10, rings: 6);
        m.Tube(new(0, -0.1f, 0), new(0, -0.115f, 0), 0.05f, 0.05f, Ink);
        m.Tube(new(0, -0.29f, 0), new(0, -0.305f, 0), 0.05f, 0.05f, Ink);
        return m;
    }

    void AnimateNpc(Person p, float dt, bool umbrella, bool lantern, bool storm)
    {
        var (root, ty) = (p.root!, p.npc!);
        var turn = Maths.DeltaAngle(p.yaw, p.targetYaw);
        // Turns at 240 degrees a second and snaps when the rest is less than one step, which
        // prevents swinging past the target. At a dt of 0.02 a step is 4.8 degrees.
        p.yaw = MathF.Abs(turn) < 240 * dt ? p.targetYaw : p.yaw + 240 * dt * MathF.Sign(turn);
        var way = (p.pos - p.lastPos) with { Y = 0 };
        var moved = way.Length();
        p.lastPos = p.pos;
        root.LocalPosition = p.pos with { Y = GroundY(p.pos) };
        root.LocalRotation = Rotation.Euler(0, p.yaw, 0);

        int frame, count = ty.frames.Length;
        if (ty.Walk)
        {
            // Gait fades over 0.2 seconds. The lower bound on dt avoids a division by zero in a
            // paused frame.
            p.gait = Maths.MoveTowards(p.gait, moved / MathF.Max(dt, 0.0001f) > 0.02f ? 1 : 0, 5 * dt);
            // Counts strides by the distance covered, not by time, so the feet keep pace with the
            // ground at any speed.
            p.animT += moved / MathF.Max(Scale * ty.e.stride, 0.01f);
            // The walk shows until gait falls to 0.3, about 0.14 seconds after a stop. Min guards
            // against rounding up to count.
            frame = p.gait > 0.3f ? Math.Min((int)(Maths.Repeat(p.animT, 1) * count), count - 1) : ty.standFrame;
        }
        else
        {
            // For these bodies animT counts frames, not strides.
            p.animT += ty.e.fps * dt;
            frame = (int)Maths.Repeat(MathF.Floor(p.animT), count);
        }
        if (p.body!.Mesh != ty.frames[frame]) p.body.Mesh = ty.Frame(frame);
        p.head?.LocalPosition = ty.Crown(frame);

        var swing = p.gait * MathF.Sin(MathF.Tau * p.animT);
        p.umbrella = Maths.MoveTowards(p.umbrella, umbrella ? 1 : 0, 1.6f * dt);
        var open = Maths.SmoothStep(0, 1, p.umbrella);
        // Width opens from nothing but height from a quarter: half open gives 0.5 wide and 0.625
        // high. Fully closed, it shrinks to zero.
        Grow(p.umb!, open > 0.001f ? new Vector3(open, 0.25f + 0.75f * open, open) : Vector3.Zero);
        if (p.umb!.Active) p.umb.LocalRotation = Rotation.Euler(2 * swing, 0, 0) * Tugged(p, storm);
        if (p.lamp is { } lamp)
        {
            // The lantern's scale is its own memory of how far it has grown; it takes a second to
            // reach full size.
            Grow(lamp, new Vector3(Maths.MoveTowards(lamp.LocalScale.X, lantern ? 1 : 0, dt)));
            lamp.LocalRotation = Rotation.Euler(8 * swing, 0, 0);
        }
        Show(p);
    }

    /// <summary>Each part of the body has a dye of its own.</summary>
    void ShowDyes(Person p)
    {
        // The index is the material slot, as Dyes laid it out.
        for (var i = 0; i < p.dyes.Length; i++)
        {
            mpb!.Set("_Recolor", p.dyes[i]);
            p.body!.Override(i, mpb);
        }
    }
}
