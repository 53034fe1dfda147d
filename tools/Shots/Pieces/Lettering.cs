/*
 * Hangs the slices of each set in rows on one plaster wall, from the top down, and shows each set
 * as a mesh with its own material. The lettering must be prepared before the materials are loaded.
 * One Decals gathers all the quads, and the mesh of a set is taken once its slices are in.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>Every slice of the five decal atlases, hung by the game's own placer, so that mirrored writing would show.</summary>
public sealed class Lettering : Shot
{
    static readonly (DecalSet Set, int Slices, float Width, float Height, int PerRow)[] sets =
    [
        (DecalSet.Sign,     20, 0.8f,  0.3f,  5),
        (DecalSet.VSign,    12, 0.21f, 0.57f, 12),
        (DecalSet.Banner,   12, 0.3f,  0.45f, 12),
        (DecalSet.WallChar, 6,  1.36f, 0.34f, 3),
        (DecalSet.Lattice,  8,  0.46f, 0.46f, 8),
    ];

    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(0, 1.84f, -7.7f), new Vector3(0, 1.84f, 0)) { FieldOfView = 30, Width = 1600, Height = 1280 },
        new(new Vector3(-0.5f, 2.2f, -1.3f), new Vector3(-0.7f, 2.1f, 0)),
    ];

    public override void Build()
    {
        Workbench.Open();
        Workbench.Prepare("Lettering/");
        var decals = new Decals();
        // Towards the sun
        var wall = Matrix4x4.Rotate(Rotation.Euler(0, 180, 0));
        var y = 3.75f;
        foreach (var (set, slices, width, height, perRow) in sets)
        {
            for (var i = 0; i < slices; i++)
            {
                // y is the lower edge of the current row. The first signs go from 3.75 down to
                // 3.39 and are centred at 3.54.
                if (i % perRow == 0) y -= height + 0.06f;
                // Runs from plus to minus, because the wall is turned by 180 degrees: the first
                // sign, at 1.72 here, ends up at -1.72, on the viewer's left.
                var x = ((perRow - 1) / 2f - i % perRow) * (width + 0.06f);
                decals.Quad(set, wall, new Vector3(x, y + height / 2, 0.01f), width, height, i,
                    set == DecalSet.Lattice ? Geo.Hex("#6b4630") : Colours.White,
                    set == DecalSet.Lattice ? new Vector2(2) : default);
            }
            Show(set.ToString(), decals.sets[(int)set].ToMesh(set.ToString()), Resources.Load<Material>("Materials/Decals/" + set)!);
        }
        // Its front face lies at 0.01 and the quads at -0.01, so the plaster does not cover them.
        var plaster = Show("Wall", Primitives.Cube, Of("Plaster"));
        plaster.Material!.Set("_Color", Geo.Hex("#e9e3d4"));
        (plaster.Object.Position, plaster.Object.LocalScale) = (new Vector3(0, 1.75f, 0.06f), new Vector3(8, 5, 0.1f));
    }
}
