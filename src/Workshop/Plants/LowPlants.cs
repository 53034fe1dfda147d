/*
 * Grows the nature entries of the build catalogue. Catalogue walks the table of plants, lets each
 * Grow action fill a fresh Herb with cards and discs, and wraps the finished mesh in an entry.
 * Bushes, daisies and cannas have builders here, while the other plants call Herb directly. The
 * meshes share the one picture that PlantPicture draws, and shapes reach it only through a Field.
 */
using Field = Reedhaven.Workshop.PlantPicture.Field;

namespace Reedhaven.Workshop;

/// <summary>Bushes, ferns, grasses and flowers of the town's gardens and banks, in the town's own measure.</summary>
static class LowPlants
{
    // Name, what the player reads, and what grows there
    static readonly (string Name, string Label, Action<Herb> Grow)[] all =
    [
        ("Bush_Common",         "灌木",       h => Bush(h, Field.Bush)),
        ("Bush_Common_Flowers", "花灌木",     h => Bush(h, Field.Blossoms)),
        ("Fern_1",              "蕨",         h => h.Rosette(Field.Frond, 8, 0.115f, 0.050f, 0.10f, 0.75f)),
        ("Plant_7",             "玉簪",       h => h.Rosette(Field.Broad, 9, 0.085f, 0.045f, 0.085f, 0.65f)),
        ("Plant_7_Big",         "大叶玉簪",   h => h.Rosette(Field.Broad, 12, 0.140f, 0.070f, 0.150f, 0.6f)),
        ("Grass_Wispy_Tall",    "芒草",       h => h.Crossed(Field.Wispy, 4, 0.13f, 0.16f, 0.25f)),
        ("Grass_Wispy_Short",   "矮芒草",     h => h.Crossed(Field.Wispy, 4, 0.08f, 0.08f, 0.25f)),
        ("Grass_Common_Tall",   "草丛",       h => h.Crossed(Field.Tuft, 5, 0.12f, 0.13f, 0.3f)),
        ("Clover_1",            "苜蓿",       h => h.Patch(Field.Clover, 0.11f, 0.03f)),
        ("Clover_2",            "开花苜蓿",   h => h.Patch(Field.CloverHeads, 0.12f, 0.04f)),
        ("Flower_3_Group",      "雏菊丛",     h => Daisies(h, 11, 0.10f)),
        ("Flower_3_Single",     "雏菊",       h => Daisies(h, 1, 0.09f)),
        ("Flower_4_Group",      "美人蕉丛",   h => Cannas(h, 6, 0.12f)),
        ("Flower_4_Single",     "美人蕉",     h => Cannas(h, 1, 0.11f)),
    ];

    /// <summary>The list of pieces that can be placed: of nature so far.</summary>
    [Piece("BuildCatalog")]
    static BuildCatalog Catalogue()
    {
        var picture = Resources.Load<Texture>("Textures/Plants");
        var catalogue = new BuildCatalog
        {
            ground = [.. new[] { "Setts", "Tiles", "Rubble", "Earth" }.Select(static p => Resources.Load<Texture>("Textures/Paths/" + p)).OfType<Texture>()],
        };
        foreach (var (name, label, grow) in all)
        {
            // The name seeds the herb's random numbers, so renaming a plant changes its shape as
            // well as its id. Grow must run before Finish, which builds the mesh and the bounds
            // that size is read from.
            var herb = new Herb(name);
            grow(herb);
            var mesh = herb.Finish();
            catalogue.entries.Add(new BuildCatalog.Entry
            {
                id = "nature." + name,
                name = label,
                group = "花木",
                size = mesh.Bounds.Size,
                centre = Vector3.Zero,
                parts = [new BuildCatalog.Part { mesh = mesh, sub = 0, albedo = picture }],
            });
        }
        return catalogue;
    }

    /// <summary>A loose dome of twigs, each turned outwards and bent in towards the top.</summary>
    static void Bush(Herb h, Field twigs)
    {
        // A negative lean points inwards and the bend of -0.25 adds to it: in the top ring the
        // three pieces of a card lean by -0.80, -0.97 and -1.13 radians.
        foreach (var (ring, count, out_, up, lean, size) in ((int, int, float, float, float, float)[])
            [(0, 7, 0.085f, -0.015f, 0.05f, 0.15f), (1, 6, 0.090f, 0.070f, -0.30f, 0.15f), (2, 5, 0.072f, 0.145f, -0.65f, 0.11f), (3, 3, 0.030f, 0.190f, -0.80f, 0.08f)])
            for (var k = 0; k < count; k++)
            {
                // Half a step per ring sets cards over the gaps below; ring 1 with its 6 cards
                // starts 30 degrees on.
                var yaw = (k + 0.5f * ring) * MathF.Tau / count + h.Range(-0.25f, 0.25f);
                var (sin, cos) = MathF.SinCos(yaw);
                var away = out_ * h.Range(0.75f, 1.2f);
                h.Card(new Vector3(sin * away, up, cos * away), yaw, lean, size, size * h.Range(0.75f, 1.15f), twigs, -0.25f);
            }
        // Random card heights leave the top open, so the whole bush, from vertex 0, is scaled to
        // end at 0.26.
        h.Raise(0, 0.26f);
    }

    static void Daisies(Herb h, int count, float height)
    {
        for (var k = 0; k < count; k++)
        {
            var (sin, cos) = MathF.SinCos(2.4f * k);
            // The root keeps the flowers evenly dense as they spiral outwards: number 10 stands
            // 0.074 from the middle. A single one stays on the origin.
            var away = count == 1 ? 0 : 0.023f * MathF.Sqrt(k + 0.3f);
            var foot = new Vector3(sin * away, 0, cos * away);
            // The 0.006 makes room for the tilted head, whose rim rises by 0.017 * sin(0.35),
            // about 0.0058, above its middle.
            var tall = height * (k == 0 ? 1 : h.Range(0.65f, 0.95f)) - 0.006f;
            var yaw = h.Range(0, 6);
            h.Card(foot, yaw, 0.08f, 0.045f, tall, Field.DaisyStem, 0.05f);
            h.Card(foot, yaw + 1.6f, 0.08f, 0.045f, tall, Field.DaisyStem, 0.05f);
            h.Disc(foot + new Vector3(0, tall, 0), 0.017f, yaw, 0.35f, Field.Daisy);
        }
    }

    static void Cannas(Herb h, int count, float height)
    {
        for (var k = 0; k < count; k++)
        {
            var (sin, cos) = MathF.SinCos(2.4f * k);
            var away = count == 1 ? 0 : 0.027f * MathF.Sqrt(k + 0.3f);
            var foot = new Vector3(sin * away, 0, cos * away);
            var tall = height * (k == 0 ? 1 : h.Range(0.75f, 0.97f));
            var yaw = h.Range(0, 6);
            // Three cards 60 degrees apart give the stalk breadth from all round; the leaves below
            // follow at about 120 degrees, turned by 0.5 to stand between them.
            for (var side = 0; side < 3; side++) h.Card(foot, yaw + side * MathF.PI / 3, 0.03f, 0.060f, tall, Field.Canna, 0.04f);
            for (var n = 0; n < 3; n++) h.Card(foot, yaw + 0.5f + n * 2.1f, 0.45f, 0.022f, 0.6f * tall, Field.CannaLeaf, 0.5f);
        }
    }
}
