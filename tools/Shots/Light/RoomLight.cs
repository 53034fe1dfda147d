/*
 * Builds a small room as one mesh and describes the same room to the interior shader through
 * global values. Wall adds a box to the mesh only; Piece adds a box and also enters it in boxes
 * and halves, which Build uploads once all pieces are in. The walls, the room's corners and the
 * windows are written down separately, so moving one means moving the others. Before runs apart
 * from Build and switches the lamp by the hour of the look.
 */
namespace Reedhaven.Shots;

/// <summary>One furnished room, opened towards the eye: sun through its windows by day, lamps at night.</summary>
public sealed class RoomLight : Shot
{
    const int WoodX = 1, WoodY = 2, Plaster = 4, Tiles = 5, LatticeSquares = 8, Silk = 13;

    /// <summary>
    /// Build adds to these and nothing empties them, so a second Build on the same object would
    /// double the room.
    /// </summary>
    readonly GeoBuilder g = new();
    readonly List<Vector4> boxes = [], halves = [];

    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(-0.9f, 1.5f, -1.7f), new Vector3(0, 0.12f, 0.05f)) { FieldOfView = 32, Hour = 10 },
        new(new Vector3(0.35f, 0.27f, -0.42f), new Vector3(-0.3f, 0.16f, 0.5f)) { FieldOfView = 60, Hour = 10 },
        new(new Vector3(0.35f, 0.27f, -0.42f), new Vector3(-0.3f, 0.16f, 0.5f)) { FieldOfView = 60, Hour = 21 },
    ];

    public override void Build()
    {
        Wall(new(0, -0.01f, 0), new(1.4f, 0.02f, 1.1f), "#9a8c78", Tiles);
        Wall(new(0, 0.24f, 0.56f), new(1.4f, 0.5f, 0.02f), "#efe9dc", Plaster);
        Wall(new(-0.71f, 0.24f, 0), new(0.02f, 0.5f, 1.1f), "#efe9dc", Plaster);
        Wall(new(0.71f, 0.24f, 0), new(0.02f, 0.5f, 1.1f), "#efe9dc", Plaster);
        for (var i = 0; i < 4; i++) Wall(new(-0.66f + 0.44f * i, 0.25f, 0.54f), new(0.03f, 0.5f, 0.03f), "#6a3d28", WoodY);

        Piece(1, new(-0.25f, 0.115f, 0.1f), new(0.34f, 0.014f, 0.2f), "#7c4a2e", WoodX);
        // The legs end at 0.108, exactly the underside of the table top. They go through Wall, so
        // they are not in the box list.
        foreach (var (x, z) in new[] { (-0.4f, 0.02f), (-0.1f, 0.02f), (-0.4f, 0.18f), (-0.1f, 0.18f) })
            Wall(new(x, 0.054f, z), new(0.014f, 0.108f, 0.014f), "#7c4a2e", WoodY);
        Piece(2, new(0.48f, 0.17f, 0.44f), new(0.3f, 0.34f, 0.13f), "#8a5434", WoodY);
        Piece(3, new(-0.5f, 0.045f, -0.2f), new(0.09f, 0.09f, 0.09f), "#7c4a2e", WoodX);
        Piece(2, new(-0.22f, 0.15f, 0.1f), new(0.05f, 0.055f, 0.05f), "#d9cfae", Silk);
        Wall(new(0.1f, 0.2f, 0.4f), new(0.36f, 0.4f, 0.004f), "#5d3524", LatticeSquares);

        Show("Room", g.ToMesh("Room"), Of("Interior"));

        ShaderGlobals.Set("_CutW2L", Matrix4x4.Identity);
        // The corners are the inner faces of the walls: the side wall at 0.71 is 0.02 thick, which
        // leaves 0.7.
        ShaderGlobals.Set("_InRoomLo", [new(-0.7f, 0, -0.55f, 0)]);
        ShaderGlobals.Set("_InRoomHi", [new(0.7f, 0.5f, 0.55f, 0)]);
        ShaderGlobals.Set("_InRoomN", 1);
        // The windows lie in the open front at z = -0.55, where the mesh has no wall; they exist
        // only in these values.
        ShaderGlobals.Set("_InWinA", [new(-0.3f, 0.25f, -0.55f, 1), new(0.3f, 0.25f, -0.55f, 1)]);
        ShaderGlobals.Set("_InWinB", [new(0.16f, 0.15f, 0, 2), new(0.16f, 0.15f, 0, 2)]);
        ShaderGlobals.Set("_InWinN", 2);
        ShaderGlobals.Set("_InBoxC", boxes.ToArray());
        ShaderGlobals.Set("_InBoxH", halves.ToArray());
        // Must be read after the last Piece; here it is 4.
        ShaderGlobals.Set("_InBoxN", boxes.Count);
        ShaderGlobals.Set("_InBounce", [new(0.12f, 0, 0, 0)]);
        ShaderGlobals.Set("_InLight", new Vector4(1.55f, 0.42f, 1, 3));
    }

    /// <summary>
    /// The lamp sits inside the silk box on the table. By day the entry is all zeros, so the array
    /// keeps its length of one.
    /// </summary>
    public override void Before(Look look) =>
        ShaderGlobals.Set("_InLamp", [look.Hour > 18 ? new Vector4(-0.22f, 0.17f, 0.1f, 1) : default]);

    void Wall(Vector3 at, Vector3 size, string colour, int kind, int own = 0)
    {
        var from = g.Count;
        g.Box(Matrix4x4.TRS(at, Quaternion.Identity, size), Geo.Hex(colour));
        // Marks only the vertices this box has added, as the builder is shared by the whole room.
        for (var i = from; i < g.Count; i++) g.aux[i] = new Vector2(kind, own);
    }

    void Piece(int flags, Vector3 at, Vector3 size, string colour, int kind)
    {
        boxes.Add(new Vector4(at, flags));
        halves.Add(new Vector4(size / 2, 0));
        // The count is read after the box was added, so numbers start at 1: the table top is 1 and
        // the silk box 4. Plain walls keep 0, which stands for no entry.
        Wall(at, size, colour, kind, boxes.Count);
    }
}
