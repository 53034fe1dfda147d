namespace Reedhaven;

// Rock over steep ground, coarser where it is far away.
public sealed partial class Island
{
    /// <summary>From this distance on, in a view as wide as the game's, the coarse rock is as good as the fine one.</summary>
    const float RockFar = 60;

    readonly Dictionary<int, (MeshRenderer Near, MeshRenderer Far, LodGroup Levels)> crags = [];

    void ShowRock(int square, Crag? crag)
    {
        if (!crags.TryGetValue(square, out var part))
        {
            if (crag is null) return;
            crags[square] = part = NewCrag(square);
        }
        Swap(part.Near, crag?.Near);
        Swap(part.Far, crag?.Far);
        if (crag is not null) part.Levels.Centre = crag.Near.Bounds.Centre;

        static void Swap(MeshRenderer part, Mesh? mesh)
        {
            part.Mesh?.Destroy();
            part.Mesh = mesh;
            if (mesh is not null) fresh.Add(mesh);
        }
    }

    (MeshRenderer, MeshRenderer, LodGroup) NewCrag(int square)
    {
        var near = Show("Ground Crag " + square, groundMaterial, shadows: true, reflected: true);
        var far = Show("Ground Crag " + square + " Far", groundMaterial, shadows: true, reflected: true);
        var levels = near.Object.Add<LodGroup>();
        levels.Size = Crags.Cells;
        levels.SetLevels((levels.Size / (0.73f * RockFar), [near]), (0, [far]));
        return (near, far, levels);
    }
}
