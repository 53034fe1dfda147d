/*
 * Checks the rules of scene objects and components: destruction, queries, activity, poses, clones
 * and changes made from hooks. The tests work on the static scene directly and run no frame loop,
 * so each effect they check has to be there as soon as the call returns. Dispose empties the scene
 * after each test. Base and Derived are plain components for queries and copying, while Meddler
 * runs a given action when it is switched on or off.
 */
namespace Reedhaven.Engine.Tests;

public class SceneTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    interface IMarked;
    class Base : Component;
    /// <summary>
    /// Holds a plain value, an object and a component, in properties as well as a field, so that
    /// cloning has each of them to carry over.
    /// </summary>
    sealed class Derived : Base, IMarked { public int Size { get; set; } public SceneObject? Aim { get; set; } public Base? twin; }

    [Fact]
    public void TheDestroyedAreMissingAtOnceAndEverywhere()
    {
        var root = new SceneObject("root");
        var child = new SceneObject("child", root);
        var c = child.Add<Derived>();
        // The dictionary keeps the reference, which must count as dead although the object is
        // still in memory.
        var kept = new Dictionary<EngineObject, int> { [c] = 1 };

        root.Destroy();

        Assert.False(root.Alive() || child.Alive() || c.Alive());
        Assert.False(kept.Keys.Single().Alive());
        Assert.Null(Scene.First<Base>(inactive: true));
        Assert.Null(Scene.Find("child"));
        // Alive may be asked of null and then answers false.
        Assert.False(((Component?)null).Alive());
    }

    [Fact]
    public void QueriesFindBaseTypesAndInterfacesInOrderOfCreation()
    {
        var a = new SceneObject("a").Add<Derived>();
        var hidden = new SceneObject("hidden") { Active = false }.Add<Base>();
        var b = new SceneObject("b").Add<Base>();
        var found = new List<Base>();

        Scene.All(found);
        Assert.Equal([a, b], found);
        // The list is refilled, not extended: a and b from the first query do not appear twice.
        Scene.All(found, inactive: true);
        Assert.Equal([a, hidden, b], found);
        Assert.Same(a, Scene.First<IMarked>());
        a.Enabled = false;
        Assert.Null(Scene.First<IMarked>());
    }

    [Fact]
    public void ActivityFollowsAllParents()
    {
        var root = new SceneObject("root");
        var middle = new SceneObject("middle", root) { Active = false };
        var leaf = new SceneObject("leaf", middle);
        var c = leaf.Add<Base>();
        // Active is the object's own switch and stays true under an inactive parent;
        // ActiveWithParents takes in the whole chain.
        Assert.True(leaf.Active);
        Assert.False(leaf.ActiveWithParents || c.Running);
        middle.Active = true;
        Assert.True(leaf.ActiveWithParents && c.Running);
        root.Active = false;
        Assert.False(leaf.ActiveWithParents || c.Running);
        // Leaving the inactive root is enough to make the component run, without touching a
        // switch.
        leaf.Attach(null, keepWorldPose: false);
        Assert.True(c.Running);
    }

    [Fact]
    public void PosesChainFromParentToChild()
    {
        var parent = new SceneObject("parent") { LocalPosition = new(10, 0, 0), LocalRotation = Rotation.Euler(0, 90, 0), LocalScale = new(2, 2, 2) };
        var child = new SceneObject("child", parent) { LocalPosition = new(0, 0, 1) };
        // Scale first, then rotation, then position: (0, 0, 1) becomes (0, 0, 2), a quarter turn
        // makes it (2, 0, 0), and adding 10 gives 12.
        Near(new(12, 0, 0), child.Position);
        var version = child.PoseVersion;
        parent.LocalPosition = new(0, 5, 0);
        // Only the parent was moved, yet the child's version must change, or a pose remembered
        // under it would be stale.
        Assert.NotEqual(version, child.PoseVersion);
        Near(new(2, 5, 0), child.Position);

        child.Attach(null, keepWorldPose: true);
        Near(new(2, 5, 0), child.Position);
        Near(new(2, 2, 2), child.LocalScale);
        Near(Vector3.UnitX, child.Forward);
        child.Attach(parent, keepWorldPose: false);
        // The local values stay and are read in the parent's frame: (2, 5, 0) doubles to (4, 10,
        // 0), turns to (0, 10, -4) and moves up by 5.
        Near(new(0, 15, -4), child.Position);

        child.Position = new(1, 2, 3);
        Near(new(1, 2, 3), child.Position);
        parent.LocalScale = new(2, 0, 2);
        Assert.Equal(0, child.WorldScale.Y);
        // With a scale of 0 the parent's pose cannot be inverted, and setting a world position
        // must still give no NaN.
        child.Position = new(1, 2, 3);
        Assert.False(float.IsNaN(child.Position.X));
    }

    [Fact]
    public void ACloneIsAWholeOwnTreeInTheScene()
    {
        var template = SceneObject.Template("model");
        var bone = new SceneObject("bone", template) { LocalPosition = new(0, 1, 0), Active = false };
        var original = template.Add<Derived>();
        (original.Size, original.Aim, original.twin) = (3, bone, bone.Add<Base>());
        template.Add<LodGroup>().SetLevels((0, [bone.Add<MeshRenderer>()]));
        // A template is outside the scene, so no query finds it, not even with the inactive ones.
        Assert.Null(Scene.First<Derived>(inactive: true));
        Assert.Null(Scene.Find("model"));

        var clone = template.Clone();

        var copy = Scene.First<Derived>();
        Assert.NotNull(copy);
        Assert.Same(clone, copy.Object);
        Assert.Equal(3, copy.Size);
        // References inside the tree must point to the matching parts of the clone and not back
        // into the template.
        Assert.Same(clone.Children[0], copy.Aim);
        Assert.Same(copy.Aim!.Get<Base>(), copy.twin);
        // The link from the renderer back to its group has to lead to the clone's group as well.
        Assert.Same(clone.Get<LodGroup>(), copy.Aim.Get<MeshRenderer>()!.Levels);
        Assert.False(copy.Aim!.Active || copy.Aim.ActiveWithParents);
        Near(new(0, 1, 0), copy.Aim.Position);
    }

    /// <summary>Does something to its object whenever it is switched on or off.</summary>
    sealed class Meddler : Component
    {
        public Action<Meddler>? enabled, disabled;
        public override void OnEnable() => enabled?.Invoke(this);
        public override void OnDisable() => disabled?.Invoke(this);
    }

    [Fact]
    public void HooksMayDestroyAndAddWhatStandsBesideThem()
    {
        var o = new SceneObject("o") { Active = false };
        var first = o.Add<Meddler>();
        var last = o.Add<Base>();
        // Set while the object is inactive, so the hook has not run yet. It removes its own
        // component and adds a child while the object is still being switched on.
        first.enabled = m =>
        {
            m.Destroy();
            new SceneObject("child", m.Object).Add<Derived>();
        };
        o.Active = true;
        Assert.True(last.Running && !first.Alive());
        Assert.True(o.Find("child")!.Get<Derived>()!.Running);

        var second = o.Add<Meddler>();
        // Destroying the component switches it off first, and that hook destroys the whole object
        // while the component's own destruction is under way.
        second.disabled = static m => m.Object.Destroy();
        second.Destroy();
        Assert.False(o.Alive() || last.Alive() || second.Alive());
        Assert.Empty(Scene.Roots);

        // A part of a clone is complete before the next one awakes, and awakes once.
        var template = SceneObject.Template("model");
        var enabled = 0;
        // The action works on the component passed to it, so the copy carried into the clone
        // changes the clone. The inner one is given through the callback of Add, to be in place
        // before the new component is enabled.
        template.Add<Meddler>().enabled = m => m.Object.Children[0].Add<Meddler>(added => added.enabled = _ => enabled++);
        _ = new SceneObject("child", template);
        template.Clone();
        Assert.Equal(1, enabled);
    }

    /// <summary>
    /// Positions pass through rotations in floating point, so a distance below 0.00001 counts as
    /// equal.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-5f, $"expected {expected}, got {actual}");
}
