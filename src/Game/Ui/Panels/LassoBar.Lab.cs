namespace Reedhaven;

// Loops around what was built by hand, and those that are drawn while building
public sealed partial class LassoBar
{
    /// <summary>Draws what a loop holds of the lab another way, or changes the part of one house on which it lies.</summary>
    List<Act>? ReadLab(BuildLab lab, List<Vector2> loop, Vector2 mid, Camera camera)
    {
        var held = lab.loops.Find(loop, camera);
        if (held.Count > 0)
        {
            Actions.Did = $"built {held.Houses.Count} {held.Walls.Count} {held.Pieces.Count} {held.Plants.Count}";
            var acts = new List<Act>();
            if (lab.loops.Varies(held))
            {
                void Again() => Do(lab, () => lab.loops.DrawAgain(held));
                Again();
                acts.Add(new Act("build.reroll", "换一个", Again));
            }
            acts.Add(new Act("eraser", "删除", () =>
            {
                Do(lab, () => lab.loops.Erase(held));
                Hide();
                Hud.ShowUndo("已删除", lab.island.World);
            }));
            return acts;
        }
        if (lab.loops.OnHouse(loop, mid, camera) is not var (change, part)) return null;
        Actions.Did = "built part " + part;
        Say(part);
        Do(lab, change);
        return [new Act("build.reroll", "换一个", () => Do(lab, change))];
    }

    void Do(BuildLab lab, Action change) => Actions.Build(lab, () =>
    {
        change();
        return true;
    });

    /// <summary>Lets a house, a wall or plants grow in a loop, whichever suits it; the bar offers the others.</summary>
    List<Act>? GrowInLab(BuildLab lab, List<Vector2> loop, Camera camera)
    {
        if (lab.loops.OnGround(loop, out var wet) is not { } ground) return null;
        var eye = camera.Object.Position;
        foreach (var kind in LabLoops.Wanted(ground))
            if (Grow(kind)) return Kinds(kind);
        return null;

        bool Grow(LabLoops.Growth kind)
        {
            Actions.Did = "grew " + kind;
            return Actions.Build(lab, () => lab.loops.Grow(kind, ground, wet, eye));
        }

        List<Act> Kinds(LabLoops.Growth now) =>
        [
            Kind("build.house", "房子", LabLoops.Growth.House, now), Kind("build.wall", "园墙", LabLoops.Growth.Wall, now), Kind("build.plant", "花草", LabLoops.Growth.Plants, now),
            new("build.reroll", "换一个", () => Again(now)),
            new("eraser", "删除", () =>
            {
                Clear();
                Hide();
            }),
        ];

        Act Kind(string icon, string name, LabLoops.Growth kind, LabLoops.Growth now) => new(icon, name, () =>
        {
            Clear();
            if (!Grow(kind)) Say("这里放不下");
            Fill(Kinds(kind));
        }, kind == now);

        // What grew is in the loop; plants are scattered anew.
        void Again(LabLoops.Growth now)
        {
            if (now == LabLoops.Growth.Plants)
            {
                Clear();
                Grow(now);
            }
            else if (lab.loops.Newest(now) is { } held) Do(lab, () => lab.loops.DrawAgain(held));
        }

        void Clear()
        {
            Actions.TakeBack(lab.island.World);
            lab.history.Follow();
        }
    }
}
