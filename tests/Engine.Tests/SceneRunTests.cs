/*
 * Puts a scene through random changes for 200 seeds and checks that component hooks come in a
 * valid order. Change alters the scene between frames, and Meddle calls it again from inside the
 * hooks of Witness, so changes nest. Each Witness tracks its own state and reports a hook that
 * does not fit it. After each frame the test also compares these states with what the scene says.
 * Findings gather in the static list faults, and the static random source makes a run depend on
 * its seed.
 */
namespace Reedhaven.Engine.Tests;

/// <summary>
/// Objects come, go, move and switch in any order, also from within each other's hooks. Every component must still live
/// its moments in their order.
/// </summary>
public class SceneRunTests : IDisposable
{
    /// <summary>
    /// Static because the engine creates the witnesses itself when cloning, and their hooks need
    /// the same source.
    /// </summary>
    static Random r = new();
    static int depth;
    static readonly List<string> faults = [];
    static readonly List<Witness> all = [];

    /// <summary>
    /// Has to stay below the list all: static initialisers run in textual order, and each witness
    /// made here adds itself to that list.
    /// </summary>
    static readonly SceneObject model = Model();

    public SceneRunTests()
    {
        // What other tests left for the thread of the frames is said first.
        new FrameLoop().Run(0);
        Log.Written += Hear;
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        Scene.Clear();
    }

    /// <summary>
    /// Whatever is logged during the test counts as a fault, whatever its kind.
    /// </summary>
    static void Hear(string text, string stack, LogKind kind) => faults.Add(text + stack);

    /// <summary>
    /// Two witnesses on one object, one on a child and one on an inactive child, so a clone brings
    /// both running and waiting components.
    /// </summary>
    static SceneObject Model()
    {
        var root = SceneObject.Template("model");
        root.Add<Witness>();
        root.Add<Witness>();
        new SceneObject("hand", root).Add<Witness>();
        new SceneObject("hat", root) { Active = false }.Add<Witness>();
        return root;
    }

    sealed class Witness : Component
    {
        public bool created, on, started, gone;

        public Witness() => all.Add(this);

        /// <summary>
        /// Only records, so the run goes on and several faults can be reported together.
        /// </summary>
        void Check(bool fine, string moment)
        {
            if (!fine) faults.Add($"{moment}: created {created} on {on} started {started} gone {gone}");
        }

        /// <summary>
        /// In each hook that changes a flag, the flag is set before Meddle, because the change made
        /// there may call further hooks on this same witness.
        /// </summary>
        public override void OnCreate() { Check(!created && !gone, "create"); created = true; Meddle(); }
        public override void OnEnable() { Check(created && !on && !gone, "enable"); on = true; Meddle(); }
        public override void OnStart() { Check(on && !started && !gone, "start"); started = true; Meddle(); }
        public override void OnFrame() { Check(on && started && !gone, "frame"); Meddle(); }
        public override void OnAfterFrame() { Check(on && started && !gone, "after frame"); Meddle(); }
        public override void OnDisable() { Check(created && on && !gone, "disable"); on = false; Meddle(); }
        public override void OnDestroy() { Check(created && !on && !gone, "destroy"); gone = true; Meddle(); }
    }

    /// <summary>
    /// Starts at a random root and goes one level deeper with a chance of two in three; null when
    /// the scene is empty.
    /// </summary>
    static SceneObject? Any()
    {
        if (Scene.Roots.Count == 0) return null;
        var o = Scene.Roots[r.Next(Scene.Roots.Count)];
        while (o.Children.Count > 0 && r.Next(3) > 0) o = o.Children[r.Next(o.Children.Count)];
        return o;
    }

    static void Meddle()
    {
        // One hook in four changes something, and at most four such changes can be nested, which
        // keeps the recursion finite.
        if (depth > 3 || r.Next(4) > 0) return;
        depth++;
        Change();
        depth--;
    }

    static void Change()
    {
        var o = Any();
        // From 60 living witnesses on, only cases 0 to 7 can be drawn, which add nothing; below
        // that, half of the cases add components or clones.
        switch (r.Next(all.Count(w => w.Alive()) < 60 ? 16 : 8))
        {
            case 0: o?.Destroy(); break;
            case 1: o?.Get<Witness>()?.Destroy(); break;
            case 2 or 3: if (o is not null) o.Active = !o.Active; break;
            case 4 or 5: if (o?.Get<Witness>() is { } w) w.Enabled = !w.Enabled; break;
            case 6 or 7:
                var to = r.Next(3) == 0 ? null : Any();
                // An object must not come to hang below itself, so nothing happens if it is the
                // new parent or one of its ancestors.
                for (var above = to; above is not null; above = above.Parent) if (above == o) return;
                o?.Attach(to, r.Next(2) == 0);
                break;
            case < 12: (o ?? new SceneObject("new")).Add<Witness>(); break;
            default: model.Clone(r.Next(2) == 0 ? o : null); break;
        }
    }

    [Fact]
    public void EveryComponentLivesItsMomentsInOrder()
    {
        var loop = new FrameLoop();
        for (var seed = 0; seed < 200; seed++)
        {
            r = new Random(seed);
            // Also drops the template's own witnesses, which are not part of the scene and would
            // upset the counts.
            all.Clear();
            for (var n = 0; n < 30; n++)
            {
                for (var c = r.Next(6); c > 0; c--) Change();
                loop.Run(0.1f);
                foreach (var w in all)
                {
                    // A component should run exactly when it lives, is enabled and has only active
                    // objects above it.
                    var meant = w.Alive() && w.Enabled && w.Object.ActiveWithParents;
                    // A witness that was created must be either alive or gone, so equal values
                    // mean that its destroy hook is missing or came too early.
                    if (w.Running != meant || w.on != meant || w.created && w.gone == w.Alive()) faults.Add($"seed {seed}: running {w.Running} on {w.on} meant {meant} gone {w.gone} alive {w.Alive()}");
                }
                var listed = new List<Witness>();
                Scene.All(listed, inactive: true);
                // Listed with the inactive ones, the scene must know as many witnesses as are
                // alive.
                if (listed.Count != all.Count(w => w.Alive())) faults.Add($"seed {seed}: {listed.Count} listed");
                // Ends early with a readable number of faults; the seed in the text allows the
                // same run again.
                if (faults.Count > 5) Assert.Fail(string.Join('\n', faults));
            }
            while (Scene.Roots.Exists(static o => !o.Kept)) Scene.Clear();
        }
        Assert.Empty(faults);
    }
}
