/*
 * Builds a ruined filling station as a list of named parts, each with a builder, an offset and
 * sometimes a mirror flag. Every builder works around its own origin and only the table brings the
 * pieces together, so Post serves four times and Island twice. The canopy, its posts and the
 * islands share the centre x 4.1, z -3; moving one means moving the others. Canopy, Post and
 * Island set s.Skin before the shapes that are to wear it.
 */
namespace Reedhaven.Workshop;

/// <summary>A shop, and a roof over two islands with pumps.</summary>
static class GasStation
{
    static readonly Skin red = Ruined.Painted("#a24434"), cream = Ruined.Painted("#d9d2bf");

    public static readonly (string Id, Ruins.Part[] Parts)[] All =
    [
        ("apoc.gas-station@fortified",
        [
            new("shop", Shop, new(-6.05f, 0, 4.3f)),
            new("canopy", Canopy, new(4.1f, 0, -3)),
            new("post", Post, new(-0.4f, 0, -5.6f)), new("post", Post, new(8.6f, 0, -5.6f)),
            new("post", Post, new(-0.4f, 0, -0.4f)), new("post", Post, new(8.6f, 0, -0.4f)),
            new("island", Island, new(1.7f, 0, -3)), new("island", Island, new(6.5f, 0, -3), Mirrored: true),
        ]),
    ];

    static void Shop(Sculpture s) => Plans.Make(s, new(3, 2, 3, 3.6f, "WDW")
    {
        Back = "#b#", Left = "#w", Right = "w#", Wall = Ruined.Plaster("#d4c7ae"), Trim = red, Top = Ruined.Felt(), Sign = "#a24434",
    });

    static void Canopy(Sculpture s)
    {
        s.Skin = cream;
        // Spans y 4.725 to 5.475, so the posts, 4.75 high, end just inside it.
        s.Box(0, 5.1f, 0, 12.8f, 0.75f, 9, Faces.None, 0.08f);
        s.Skin = red;
        foreach (var z in (ReadOnlySpan<float>)[-4.52f, 4.52f]) s.Box(0, 5.1f, z, 12.85f, 0.34f, 0.05f, Faces.None, 0);
        // The empty frame of its sign is what one sees from afar.
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[-1.9f, 0, 1.9f]) s.Beam(new(x, 5.4f, -4.1f), new(x, 8.5f, -4.1f), 0.12f, 0.12f);
        foreach (var y in (ReadOnlySpan<float>)[6.4f, 8.46f]) s.Box(0, y, -4.1f, 4.1f, 0.14f, 0.16f);
        s.Skin = red;
        // Fills only one half of the frame: 1.8 wide around x -0.95, between the uprights at -1.9
        // and 0.
        s.Box(-0.95f, 7.43f, -4.12f, 1.8f, 1.9f, 0.06f, Faces.None, 0.01f);
    }

    static void Post(Sculpture s)
    {
        s.Skin = cream;
        s.Block(0, 0, 0, 0.4f, 4.75f, 0.4f);
    }

    static void Island(Sculpture s)
    {
        s.Skin = Ruined.Concrete();
        s.Block(0, 0, 0, 1.2f, 0.18f, 4.4f);
        foreach (var z in (ReadOnlySpan<float>)[-1.2f, 1.2f])
        {
            s.Skin = red;
            s.Block(0, 0.18f, z, 0.62f, 1.75f, 0.5f, Faces.Bottom, 0.05f);
            s.Skin = Ruined.Dark;
            s.Box(0, 1.55f, z - 0.26f, 0.42f, 0.36f, 0.02f, Faces.Front, 0);
            s.Tube([new(0.31f, 1.4f, z), new(0.6f, 0.7f, z), new(0.5f, 0.25f, z - 0.2f), new(0.35f, 1.1f, z - 0.1f)], 0.025f, 4);
        }
    }
}
