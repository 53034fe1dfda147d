/*
 * Lays out three groups on one floor: a row of stains in front, a row of worn cars behind it, and
 * a fire with smoke at the right end. Stains and fire are single quads whose settings travel in
 * the second uv channel, made by the private Show. The cars share one prefab and differ by a
 * property block each. Captions are added beside stains and cars as they are placed.
 */
namespace Reedhaven.Shots;

/// <summary>The wasteland's own materials: stains on the ground, fire, smoke, and a thing under each kind of wear; by day and by night.</summary>
public sealed class Ruins : Shot
{
    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(0, 4.2f, -6.4f), new Vector3(0, 0.6f, 0)) { Hour = 15 },
        new(new Vector3(0, 4.2f, -6.4f), new Vector3(0, 0.6f, 0)) { Hour = 22 },
    ];

    public override void Build()
    {
        Floor("#B09A78");

        string[] stains = ["泥", "油", "血", "焦痕", "毒液", "纸", "余烬", "落脚"];
        // The index is both the caption and the kind given to the shader, so the order of the
        // names is fixed.
        for (var kind = 0; kind < stains.Length; kind++)
        {
            var half = kind == 5 ? 0.2f : 0.4f;
            // Lifted by 0.003, so that the stain doesn't flicker against the floor.
            var at = new Vector3(kind * 0.92f - 3.2f, 0.003f, -1.8f);
            Show("Wasteland/Dress", [at + new Vector3(-half, 0, -half), at + new Vector3(half, 0, -half), at + new Vector3(-half, 0, half), at + new Vector3(half, 0, half)],
                [new(0, 0), new(1, 0), new(0, 1), new(1, 1)], new Vector4(kind, 0.137f + kind * 0.31f % 1, 1, kind == 5 ? 0.7f : 0));
            captions.Add((at - new Vector3(0, 0, 0.5f), stains[kind]));
        }

        Standing(new Vector3(3.2f, 0, -0.2f), 0.5f, 0.9f, 0.3f, 0, smoke: false);
        // Nine puffs share place and seed and differ only in the last value, which runs from 0 to
        // 8/9 in even steps.
        for (var i = 0; i < 9; i++) Standing(new Vector3(3.2f, 0.7f, -0.2f), 0.8f, 3, 0.41f, i / 9f, smoke: true);

        var sedan = Res.Load<BuildCatalog>("WastelandCatalog")!.Find("apoc.sedan")!;
        (string Text, string Value, float Much)[] wears = [("新", "_Dust", 0), ("锈", "_Rust", 0.8f), ("脏", "_Dirt", 1), ("磨", "_EdgeWear", 1), ("洞", "_Holes", 1), ("焦", "_Burn", 0.7f), ("灰", "_Dust", 0.8f)];
        for (var i = 0; i < wears.Length; i++)
        {
            var car = sedan.prefab!.Clone();
            (car.LocalPosition, car.LocalScale, car.LocalRotation) = (new Vector3(i * 0.95f - 3.7f, 0, 0.4f), new Vector3(0.155f), Rotation.Euler(0, 25, 0));
            // A block for each car leaves the material they share untouched. The new car sets
            // _Dust to 0, so it goes through the same code.
            var own = new PropertyBlock();
            own.Set(wears[i].Value, wears[i].Much);
            car.Get<MeshRenderer>()!.Override(own);
            captions.Add((car.Position - new Vector3(0, 0, 0.5f), wears[i].Text));
        }
    }

    /// <summary>
    /// All four corners are the same point; the quad gets its size only in the shader, from the uv
    /// and the width and height in data.
    /// </summary>
    static void Standing(Vector3 at, float width, float height, float seed, float place, bool smoke) =>
        Show("Wasteland/Fire", [at, at, at, at], [new(-0.5f, 0), new(0.5f, 0), new(-0.5f, 1), new(0.5f, 1)], new Vector4(width, height, seed, place)).Set("_Smoke", smoke ? 1 : 0);

    static Material Show(string shader, Vector3[] at, Vector2[] uv, Vector4 data)
    {
        var mesh = Mesh.Make(shader, at, [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY], uv, [0, 2, 1, 1, 2, 3]);
        mesh.Set<Vector4>(VertexAttribute.Uv1, [data, data, data, data]);
        // Wide bounds are needed because a standing quad has no extent of its own and could be
        // culled.
        mesh.Bounds = new Bounds(at[0], new Vector3(4));
        return Show(shader, mesh, new Material(Shader.Find(shader)!)).Material!;
    }
}
