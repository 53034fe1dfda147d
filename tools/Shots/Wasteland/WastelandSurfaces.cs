using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>
/// What ruins are made of: of each surface a corner of wall with a roof, a panel and a post, in columns. From the front: new,
/// old, burnt and painted over.
/// </summary>
public sealed class WastelandSurfaces : Shot
{
    const float Across = 1.15f, Down = 1.3f;

    static readonly (string Name, Skin Skin)[] surfaces =
    [
        ("漆", Ruined.Painted("#7d9a94")), ("铁", Ruined.Iron()), ("混凝土", Ruined.Concrete()), ("灰泥", Ruined.Plaster("#d0b08c")),
        ("砖", Ruined.Brick()), ("木", Ruined.Wood()), ("板墙", Ruined.Boards("#b9c0ae")), ("波纹铁", Ruined.Sheet()),
        ("玻璃", Ruined.Glass), ("布", Ruined.Soft("#78795a")), ("油毡", Ruined.Felt()), ("灯", Ruined.Lamp("#e4d9b8")),
    ];

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            var middle = new Vector3(0, 0.1f, 1.5f * Down);
            var looks = new List<Look>();
            foreach (var hour in (ReadOnlySpan<float>)[10, 16, 21])
                looks.Add(new Look(middle + new Vector3(0, 8.6f, -9.7f), middle) { Hour = hour, Width = 1920, Height = 1080 });
            // Of each pair of columns, the old row from a walker's distance
            for (var i = 0; i < 12; i += 2)
            {
                var pair = Place(i, 1) + new Vector3(Across / 2, 0.22f, 0);
                looks.Add(new Look(pair + new Vector3(0, 0.16f, -1.5f), pair) { Hour = 16 });
            }
            return looks;
        }
    }

    public override void Before(Look look) => RuinSheet.Air(look.Hour);

    static Vector3 Place(int column, int row) => new((column - 5.5f) * Across, 0, row * Down);

    public override void Build()
    {
        Floor("#C8AE86");
        var material = Res.Load<BuildCatalog>("WastelandCatalog")!.Find("apoc.motel")!.prefab!.Get<MeshRenderer>()!.Material!;
        var own = new PropertyBlock();
        for (var i = 0; i < surfaces.Length; i++)
        {
            var mesh = Sample(surfaces[i].Name, surfaces[i].Skin);
            for (var row = 0; row < 4; row++)
            {
                own.Clear();
                if (row == 1) own.Set("_Age", 0.8f);
                if (row == 2) own.Set("_Burn", 0.6f);
                if (row == 3) own.Set("_Paint", Colours.Parse("#8e4a3c"));
                if (row == 3) own.Set("_Paint2", Colours.Parse("#8e4a3c") * 0.82f);
                var r = Show(surfaces[i].Name, mesh, material);
                (r.Object.Position, r.Object.LocalScale, r.Object.LocalRotation) = (Place(i, row), new Vector3(0.155f), Rotation.Euler(0, -25, 0));
                r.Override(own);
            }
        }
        RuinSheet.Person(Place(0, 0) - new Vector3(0.65f, 0, 0));
        RuinSheet.Person(Place(6, 1) + new Vector3(Across / 2, 0, 0.1f));
    }

    static Mesh Sample(string name, Skin skin)
    {
        var s = new Sculpture(name) { Skin = skin };
        // Two walls that meet, and a roof over them
        if (skin.Ages == Ageing.Wood)
            for (var i = 0; i < 16; i++) s.Block((i - 7.5f) * 0.25f, 0, 0, 0.24f, 2.8f - s.Chance(0, 0.12f), 0.3f);
        else s.Box(0, 1.4f, 0, 4, 2.8f, 0.3f, Faces.Bottom);
        s.Box(1.85f, 1.4f, 1.4f, 0.3f, 2.8f, 2.8f, Faces.Bottom);
        using (s.At(0, 3.1f, 1.2f, new(-14, 0, 0))) s.Box(0, 0, 0, 4.6f, 0.12f, 3.6f);
        // A panel that leans on the wall, as large as the door of a car
        using (s.At(-0.9f, 0.02f, -0.75f, new(14, 0, 0))) s.Block(0, 0, 0, 1.1f, 1, 0.06f, Faces.None, 0.03f);
        s.Rod(new(-2.5f, 0, -0.6f), new(-2.5f, 2.6f, -0.6f), 0.11f, 12, true);
        return s.Finish(name);
    }
}
