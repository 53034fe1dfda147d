/*
 * Dresses five people by lists of piece names and colours and stands them in a row, with a second
 * row of the Light models behind. Build calls Stand for each person and starts the Idle clip on
 * the player that it returns. Stand clones the model, keeps and colours the pieces that are
 * listed, removes the other skinned ones and adds the clips; Worn prepares the mesh of each piece
 * kept.
 */
namespace Reedhaven.Shots;

/// <summary>People in plain dress, for judging bodies, faces and cloth: near, nearer, and as seen down a street.</summary>
public sealed class Bodies : Shot
{
    public override int Frames => 2;

    public override void Build()
    {
        Floor("#B9B09A");
        var place = 0;
        foreach (var (model, wear) in new[]
        {
            ("Man", "Jacket:#3d5f8a JacketHem:#26262a JacketCuffs:#26262a JacketFrontPlacket:#26262a JacketButtons:#26262a Collar:#26262a Trousers:#2c3646 Shoes:#26262a Soles:#e8e2d4 Ears:#ddb18c HairCap:#1e1a18 HairTopknot:#1e1a18"),
            ("Woman", "Jacket:#c8a9b3 JacketHem:#7d5a6e JacketCuffs:#7d5a6e JacketSidePlacket:#7d5a6e JacketButtons:#7d5a6e Collar:#7d5a6e LongSkirt:#2f4b72 LongSkirtHem:#22344f Shoes:#26262a Soles:#e8e2d4 Ears:#ddb18c HairCap:#1e1a18 HairBun:#1e1a18 HairPin:#b9c4c4"),
            ("Man", "GownTop:#8fa7ae GownSkirt:#8fa7ae GownCuffs:#dfe6e4 Collar:#5a6a70 Shoes:#26262a Soles:#e8e2d4 Ears:#ddb18c HairCap:#1e1a18 HatSkull:#26262a"),
            ("Woman", "JacketRolled:#7fa9b8 JacketRolledSidePlacket:#2f4b72 JacketRolledButtons:#2f4b72 JacketRolledHem:#2f4b72 Collar:#2f4b72 WorkSkirt:#2f4b72 WorkSkirtHem:#1c2c45 Trousers:#26262a Apron:#3d5f8a Sash:#b8473a Shoes:#26262a Soles:#e8e2d4 Scarf:#3d5f8a ScarfKnot:#3d5f8a"),
            ("Man", "Vest:#e9e2d0 Underlayer:#a8a294 TrousersRolled:#2c3646 Sandals:#b08d57 Sash:#26262a Ears:#ddb18c HairCap:#1e1a18 HatBamboo:#c8b07a"),
        })
        {
            // The five places run from -0.5 to 0.5 in x, and the yaw goes through 166, 180 and 194
            // degrees, so that neighbours are seen from different sides.
            foreach (var (light, z) in new[] { ("", 0f), ("Light", 0.5f) })
                Stand(model + light, wear, new Vector3(0.25f * place - 0.5f, 0, z), 180 + 14 * (place % 3 - 1)).Play("Idle", 0.2f * place);
            place++;
        }
    }

    static readonly Material cloth = Of("Villager");
    static readonly string[] clips = ["Walk", "WalkFormal", "Jog", "Idle", "Talk", "Sit", "Crouch"];

    /// <summary>One person as large as in the town, in pieces of one colour each.</summary>
    internal static MotionPlayer Stand(string model, string wear, Vector3 at, float yaw)
    {
        // The space at the end lets wear follow directly. A piece named twice, here or in wear,
        // makes ToDictionary throw.
        const string Face = "Body:#ddb18c Eyes:#1c1816 Eyebrows:#4a3a30 Cheeks:#d99a80 EyeGlints:#f4f0e8 Mouth:#a8604f Nose:#e0b08a ";
        var person = Resources.Load<SceneObject>("People/" + model)!.Clone();
        (person.LocalPosition, person.LocalRotation, person.LocalScale) = (at, Rotation.Euler(0, yaw, 0), new Vector3(0.136f));
        var colours = (Face + wear).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(w => w.Split(':')).ToDictionary(w => w[0], w => w[1]);
        // Goes through a copy of the children, because pieces are destroyed on the way. Children
        // without a skinned renderer are left as they are.
        foreach (var skin in person.Children.ToArray())
        {
            if (skin.Get<SkinnedMeshRenderer>() is not { } r) continue;
            // Remove both finds the colour and ticks the name off, so whatever is left after the
            // loop has no piece in the model and ends in the exception below.
            if (!colours.Remove(skin.Name, out var colour))
            {
                skin.Destroy();
                continue;
            }
            // Always 96 entries: skin, the colour of this piece, and 94 zeros. It goes into a
            // property block, as the material is shared by all the people.
            Vector4[] palette = [Geo.Hex("#ddb18c"), Geo.Hex(colour), .. new Vector4[94]];
            var block = new PropertyBlock();
            block.Set("_Palette", palette);
            block.Set("_Fade", 1f);
            r.Material = cloth;
            // Trims are known by the end of their name, as in JacketHem. The lift is in units of
            // the model: at a scale of 0.136, 0.005 becomes about 0.0007 in the scene.
            r.Mesh = Worn(r.Mesh!, !trims.Any(skin.Name.EndsWith) ? 0 : model.EndsWith("Light") ? 0.011f : 0.005f);
            r.LocalBounds = new Bounds(new Vector3(0, 0, 0), new Vector3(1.1f));
            r.Override(block);
        }
        if (colours.Count > 0) throw new InvalidOperationException("No such pieces: " + string.Join(", ", colours.Keys));
        var player = person.Add<MotionPlayer>();
        foreach (var clip in clips) player.Add(Resources.Load<MotionClip>("People/" + clip)!);
        return player;
    }

    static readonly string[] trims = ["Yoke", "Hem", "Placket", "Buttons", "Cuffs", "Collar", "Sash"];

    /// <summary>A piece in the second colour of its palette; trims are cut from the very cloth that they lie on and lifted off it.</summary>
    static Mesh Worn(Mesh piece, float lift)
    {
        // Works on a copy, so that the mesh of the loaded model keeps its own vertices. With a
        // lift of 0 the copy is still needed for Uv2, whose 1 picks the second palette entry.
        var worn = piece.Copy(piece.Name);
        Vector3[] at = piece.Get<Vector3>(VertexAttribute.Position), normals = piece.Get<Vector3>(VertexAttribute.Normal);
        for (var i = 0; i < at.Length; i++) at[i] += normals[i] * lift;
        worn.Set<Vector3>(VertexAttribute.Position, at);
        worn.Set<Vector2>(VertexAttribute.Uv2, Enumerable.Repeat(Vector2.UnitX, at.Length).ToArray());
        return worn;
    }

    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(0, 0.24f, -1.15f), new Vector3(0, 0.125f, 0)) { FieldOfView = 40 },
        new(new Vector3(-0.36f, 0.225f, -0.42f), new Vector3(-0.37f, 0.2f, 0)) { FieldOfView = 30 },
        new(new Vector3(0, 0.8f, -4.8f), new Vector3(0, 0.1f, 0.2f)) { FieldOfView = 20 },
    ];
}
