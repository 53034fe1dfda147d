/*
 * Lines up animals in tables along x and makes one picture of each table. Build creates the
 * creatures, scales them and hands them to Table row by row; Table places them, adds a Look and
 * moves left on for the next table. The list behind Looks is therefore empty until Build has run,
 * and the order of the Table calls is the order of the pictures.
 */
namespace Reedhaven.Shots;

/// <summary>Every animal in each coat and pose, at the size it has in the town, with a person beside the first of them.</summary>
public sealed class Animals : Shot
{
    readonly List<Look> looks = [];
    SceneObject stage = null!;
    float left;

    public override int Frames => 20;
    public override IReadOnlyList<Look> Looks => looks;

    public override void Build()
    {
        Floor("#B9B09A");
        stage = new SceneObject("Animals");
        var land = stage.Add<Reedhaven.Animals>(a => a.material = Of("Creature"));
        // Without an island they stand where they are put.
        var rows = land.Lineup();
        Table(rows[..5], 0.17f);
        Table(rows[5..11], 0.2f);
        Table([.. rows[11..]], 0.24f);

        var birds = stage.Add<WaterBirds>(b => b.material = Of("Creature"));
        Table([.. Enum.GetValues<WaterBirds.Kind>().Chunk(5).Select(kinds => kinds.Select(k => Water(birds, k)).ToList())], 0.3f);
        // Each kind gives two birds, one for each value of the flag, and two kinds share a row, so
        // a full row holds four.
        Table([.. Enum.GetValues<Birds.Kind>().Select(k => new List<SceneObject> { Sized(Birds.Make(k, false), 0.08f), Sized(Birds.Make(k, true), 0.08f) }).Chunk(2).Select(r => r.SelectMany(static x => x).ToList())], 0.15f);

        var fish = new List<List<SceneObject>> { new(), new(), new() };
        var gold = Res.Load<Material>("Materials/Goldfish")!;
        for (var i = 0; i < 7; i++)
        {
            fish[0].Add(Sized(Koi.MakeMesh(i, 3.7f * i), 0.2f));
            fish[1].Add(Sized(Koi.CardMesh(i), 0.13f, gold));
        }
        fish[2].Add(Sized(Butterflies.ButterflyMesh(Geo.Hex("#e88a2c"), Geo.Hex("#2a2420")), 0.1f));
        fish[2].Add(Sized(Butterflies.ButterflyMesh(Geo.Hex("#6f8fd8"), Geo.Hex("#2a3350")), 0.1f));
        fish[2].Add(Sized(Butterflies.DragonflyMesh("#c8402c"), 0.1f));
        Table(fish, 0.22f, pitch: 62);
    }

    SceneObject Water(WaterBirds birds, WaterBirds.Kind k)
    {
        var bird = new SceneObject(k.ToString(), stage) { LocalScale = new Vector3(k is WaterBirds.Kind.Duckling ? 0.075f : k is WaterBirds.Kind.Swan ? 0.26f : 0.17f) };
        // Body and head are separate meshes. Both hang below the bird, which carries the scale, so
        // the offset of the head is in unscaled units.
        var (body, head) = birds.Make(k);
        foreach (var (mesh, at) in (ReadOnlySpan<(Mesh, Vector3)>)[(body, default), (head, WaterBirds.HeadAt(k))])
        {
            var part = new SceneObject(mesh.Name, bird) { LocalPosition = at }.Add<MeshRenderer>();
            (part.Mesh, part.Material) = (mesh, Of("Creature"));
        }
        return bird;
    }

    SceneObject Sized(Mesh mesh, float size, Material? material = null)
    {
        var shown = Show(mesh.Name, mesh, material ?? Of("Creature"));
        shown.Object.LocalScale = new Vector3(size);
        return shown.Object;
    }

    /// <summary>Sets rows up on the ground, turned half to the eye, with a picture of their own.</summary>
    void Table(IReadOnlyList<List<SceneObject>> rows, float gap, float pitch = 30)
    {
        float wide = rows.Max(r => r.Count) * gap, deep = (rows.Count - 1) * gap;
        for (var j = 0; j < rows.Count; j++)
            for (var i = 0; i < rows[j].Count; i++)
            {
                var o = rows[j][i];
                o.Position = new Vector3(left + (i + 0.5f) * gap, pitch > 50 ? 0.02f : 0, j * gap);
                o.Rotation = Rotation.Euler(0, 125 + 9 * (i + j), 0);
            }
        // People beside the first row of the first table
        if (looks.Count == 0)
        {
            // Must come before looks.Add below, since the empty list is what marks the first
            // table. The added width makes room for the people in the picture.
            new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature")).Lineup(new Vector3(left + 1.8f + wide, 0, 0), 5);
            wide += 0.3f;
        }
        var middle = new Vector3(left + wide / 2, 0.05f, deep / 2);
        // Takes the larger need of width and of depth as seen at this pitch, then adds half the
        // depth because the distance counts from the middle. The fish are 1.54 wide and 0.44 deep:
        // 1.85 against 1.06, so the eye stands 2.07 away.
        var far = MathF.Max(wide * 1.2f, deep * MathF.Sin(pitch * Maths.Radians) * 2.2f + 0.2f) + deep / 2;
        looks.Add(new Look(middle + Vector3.Transform(-Vector3.UnitZ, Rotation.Euler(pitch, 0, 0)) * far, middle) { FieldOfView = 30 });
        // The 8 between tables keeps the next one well away from this one.
        left += wide + 8;
    }
}
