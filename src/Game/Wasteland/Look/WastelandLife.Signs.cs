/*
 * Chooses, builds and flickers the shop signs. For each lot whose id SignKind knows, Lights calls
 * MakeSign, which puts the wooden parts into the caller's list of boards, to be merged into one
 * mesh, and adds the glowing plate with its light to signs. NightLights then calls Flicker for
 * each entry. Signs of one kind share a mesh that is kept through rebuilds, but each has its own
 * material, since Flicker colours them one by one.
 */
namespace Reedhaven;

// Neon over the shops that still have power: tubes that buzz, a part that is dead, a word that blinks.
public sealed partial class WastelandLife
{
    /// <summary>What a sign needs: its tubes, the light it throws into the street, and when it flickers.</summary>
    readonly record struct Sign(Material Tubes, Light Light, int Kind, float Seed);

    /// <summary>Words in the id of a building, and the three gases of its sign: word, frame, what stands beside.</summary>
    static readonly (string[] Names, Color Word, Color Frame, Color Beside)[] signKinds =
    [
        (["gas-station"],                   new(3, 0.5f, 0.2f, 1),      new(0.2f, 1.6f, 2, 1),    new(3, 1.8f, 0.3f, 1)),
        (["motel"],                         new(2.8f, 0.25f, 1.6f, 1),  new(0.3f, 1.8f, 2, 1),    new(3, 1.7f, 0.3f, 1)),
        (["diner"],                         new(3, 0.35f, 0.9f, 1),     new(0.25f, 2, 1.9f, 1),   new(3, 1.6f, 0.4f, 1)),
        (["-bar", ".bar"],                  new(2.6f, 0.3f, 2.2f, 1),   new(0.5f, 0.6f, 3, 1),    new(0.3f, 2.4f, 1.6f, 1)),
        (["pharmacy"],                      new(0.4f, 2.6f, 1.2f, 1),   new(0.3f, 1.4f, 2.4f, 1), new(0.4f, 2.8f, 0.9f, 1)),
        (["grocery"],                       new(3, 0.4f, 0.25f, 1),     new(0.3f, 1.2f, 3, 1),    new(3, 2, 0.4f, 1)),
        (["auto-repair", "garage-workshop"],new(3, 1.5f, 0.25f, 1),     new(3, 0.35f, 0.2f, 1),   new(0.3f, 1.9f, 2.4f, 1)),
        (["fast-food", "restaurant"],       new(3, 0.6f, 0.2f, 1),      new(3, 1.8f, 0.3f, 1),    new(3, 0.4f, 1, 1)),
    ];

    const string SignTexture = "Neon/NeonSigns";

    /// <summary>
    /// Where the tubes end when night is 0: they stay visible as dark grey glass and do not turn
    /// black.
    /// </summary>
    static readonly Color deadTube = new(0.07f, 0.07f, 0.075f, 1);

    readonly List<Sign> signs = [];
    bool signsLit;
    readonly Mesh?[] signMeshes = new Mesh?[signKinds.Length];

    /// <summary>Which sign a building carries, or -1.</summary>
    public static int SignKind(string id)
    {
        // The first kind that matches wins, so an id with both motel and diner is a motel. The
        // word .bar counts only at the end, which keeps .barrel out.
        for (var kind = 0; kind < signKinds.Length; kind++)
            foreach (var name in signKinds[kind].Names)
                if (name == ".bar" ? id.EndsWith(name, StringComparison.Ordinal) : id.Contains(name, StringComparison.Ordinal)) return kind;
        return -1;
    }

    void MakeSign(in WastelandTown.Lot lot, int kind, List<MeshPart> boards)
    {
        // Over the street front, on the roof itself and not on a chimney
        var front = Vector3.Transform(-Vector3.UnitZ, Rotation.Euler(0, 90 * Maths.Round(lot.yaw / 90), 0));
        var depth = 0.5f * (lot.size.X * MathF.Abs(front.X) + lot.size.Z * MathF.Abs(front.Z));
        var roof = lot.size.Y;
        if (WastelandTown.PieceOf(lot.id) is { } e)
        {
            // What is known of the piece can only bring the sign nearer to the middle and lower
            // than the lot's box would.
            var scale = e.scale * lot.scale;
            depth = MathF.Min(depth, 0.5f * scale * e.size.Z);
            if (BuildingSpots.Of(e).Roof is [var spot, ..]) roof = MathF.Min(roof, scale * (spot.Y - e.centre.Y) + 0.1f);
        }
        var at = new Vector3(lot.at.X, lot.at.Y + roof + 0.165f, lot.at.Z) + 0.8f * depth * front;
        var turn = Rotation.Look(front);

        Box(Vector3.Zero, new Vector3(0.49f, 0.26f, 0.024f));
        // The legs reach 0.395 below the sign's middle, which is 0.165 above the roof, so they
        // sink 0.23 into it and leave no gap on an uneven one.
        foreach (var x in (ReadOnlySpan<float>)[-0.1472f, 0.1472f])
        {
            Box(new Vector3(x, -0.245f, -0.02f), new Vector3(0.016f, 0.3f, 0.016f));
            Box(new Vector3(x, -0.195f, -0.09f), new Vector3(0.01f, 0.01f, 0.16f));
        }

        var tubes = Glow(5);
        tubes.MainTexture = Res.Load<Texture>(SignTexture);
        var face = Show("Neon " + kind, signMeshes[kind] ??= SignMesh(kind), tubes);
        (face.Object.Position, face.Object.Rotation, face.Object.LocalScale) = (at, turn, new Vector3(0.46f, 0.23f, 1));
        var light = new SceneObject("Neon Light", face.Object).Add<Light>(l => (l.Kind, l.Range, l.Intensity) = (LightKind.Point, 2.4f, 0));
        light.Object.Position = at + 0.35f * front - new Vector3(0, 0.2f, 0);
        lightObjects.Add(face.Object);
        // The seed comes from the lot's first cell, so the lot must have at least one.
        signs.Add(new Sign(tubes, light, kind, Grid.Hash(lot.cells[0] % Grid.N, lot.cells[0] / Grid.N, 811)));
        // NightLights skips the signs by day, so a new one must be set dark here.
        Flicker(signs[^1], 0, 0);

        void Box(Vector3 local, Vector3 size) =>
            boards.Add(new MeshPart(Primitives.Cube, 0, Matrix4x4.TRS(at + Vector3.Transform(local, turn), turn, size)));
    }

    /// <summary>A thin plate that can be read from both sides.</summary>
    static Mesh SignMesh(int kind)
    {
        // The board is 0.024 thick, so each face stands 0.005 clear of the wood; the scale of 1 in
        // depth that MakeSign sets keeps it so.
        const float Half = 0.017f;
        // The texture has two columns and four rows, counted from the top: kind 5 gets u from 0.5
        // to 1 and v from 0.25 to 0.5. So the order of signKinds must match the picture, and a
        // ninth kind would fall outside it.
        float left = 0.5f * (kind % 2), right = left + 0.5f, top = 1 - 0.25f * (kind / 2), bottom = top - 0.25f;
        ReadOnlySpan<Vector3> points =
        [
            new(0.5f, -0.5f, Half), new(-0.5f, -0.5f, Half), new(0.5f, 0.5f, Half), new(-0.5f, 0.5f, Half),
            new(-0.5f, -0.5f, -Half), new(0.5f, -0.5f, -Half), new(-0.5f, 0.5f, -Half), new(0.5f, 0.5f, -Half),
        ];
        // The left edge of the picture lies at x 0.5 in front and at -0.5 behind, so the word is
        // not mirrored on either face.
        ReadOnlySpan<Vector2> uv = [new(left, bottom), new(right, bottom), new(left, top), new(right, top), new(left, bottom), new(right, bottom), new(left, top), new(right, top)];
        ReadOnlySpan<Vector3> normals = [Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ];
        return Mesh.Make("Neon sign", points, normals, uv, [0, 2, 1, 1, 2, 3, 4, 6, 5, 5, 6, 7]);
    }

    void Flicker(in Sign sign, float night, float time)
    {
        ref readonly var kind = ref signKinds[sign.Kind];
        var s = sign.Seed;
        // The word drops to 0.04 while the noise is low and else hums between 0.64 and 1; the
        // light in the street takes the same factor and dims with it. What stands beside blinks
        // every 2 seconds, bright for 1.44 of them.
        var buzz = Perlin.At(9 * time, 50 * s) < 0.16f ? 0.04f : 0.82f + 0.18f * MathF.Sin(53 * time % MathF.Tau + 40 * s);
        var frame = Perlin.At(2.3f * time, 70 * s) < 0.1f ? 0.1f : 1;
        var beside = Maths.Repeat(0.5f * time + s, 1) < 0.72f ? 1 : 0.06f;
        sign.Tubes.Set("_Color", Vector4.Lerp(deadTube, kind.Word * buzz, night));
        sign.Tubes.Set("_Color2", Vector4.Lerp(deadTube, kind.Frame * frame, night));
        sign.Tubes.Set("_Color3", Vector4.Lerp(deadTube, kind.Beside * beside, night));
        (sign.Light.Colour, sign.Light.Intensity) = (kind.Word / 3, 2 * night * buzz);
    }
}
