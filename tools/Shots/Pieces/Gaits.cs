/*
 * Freezes eight phases of each clip on three shelves, one per dress, with a group of objects per
 * clip. The groups all stand in the same place, so Before shows just the one that belongs to the
 * look. The hour of the look carries the index of the clip, from 10 upwards.
 */
namespace Reedhaven.Shots;

/// <summary>Eight moments of each motion from the side, in trousers, skirt and gown.</summary>
public sealed class Gaits : Shot
{
    /// <summary>
    /// The position in this list is also the index of the group and, plus 10, the hour of its
    /// picture. Hours must stay within the day if clips are added.
    /// </summary>
    static readonly string[] clips = ["Walk", "WalkFormal", "Jog", "Idle", "Talk", "Sit", "Crouch"];

    static readonly (string Model, string Wear)[] people =
    [
        ("Man", "Jacket:#3d5f8a JacketHem:#26262a JacketCuffs:#26262a JacketFrontPlacket:#26262a JacketButtons:#26262a Collar:#26262a Trousers:#8a7a5c Shoes:#26262a Soles:#e8e2d4 Ears:#ddb18c HairCap:#1e1a18"),
        ("Woman", "Jacket:#c8a9b3 JacketHem:#7d5a6e JacketCuffs:#7d5a6e JacketSidePlacket:#7d5a6e JacketButtons:#7d5a6e Collar:#7d5a6e LongSkirt:#2f4b72 LongSkirtHem:#22344f Shoes:#26262a Soles:#e8e2d4 Ears:#ddb18c HairCap:#1e1a18 HairLowBun:#1e1a18"),
        ("Man", "GownTop:#8fa7ae GownSkirt:#8fa7ae GownCuffs:#dfe6e4 Collar:#5a6a70 Shoes:#26262a Soles:#e8e2d4 Ears:#ddb18c HairCap:#1e1a18 HatSkull:#26262a"),
    ];

    readonly SceneObject[] groups = new SceneObject[clips.Length];

    public override void Build()
    {
        for (var c = 0; c < clips.Length; c++)
        {
            groups[c] = new SceneObject(clips[c]);
            for (var row = 0; row < people.Length; row++)
            {
                // A shelf for each dress
                var height = 0.31f * (people.Length - 1 - row);
                // The shelves stand at 0.62, 0.31 and 0, the first dress on top. Half the
                // thickness is taken off below, so that the feet rest on the upper face.
                var shelf = Show("Shelf", Primitives.Cube, Of("VertexColorLit"));
                shelf.Material!.Set("_Color", Geo.Hex("#B9B09A"));
                shelf.Object.Attach(groups[c], true);
                (shelf.Object.LocalPosition, shelf.Object.LocalScale) = (new Vector3(0, height - 0.004f, 0), new Vector3(2, 0.008f, 0.12f));
                for (var n = 0; n < 8; n++)
                {
                    var body = Bodies.Stand(people[row].Model, people[row].Wear, new Vector3(0.225f * n - 0.79f, height, 0), 90);
                    body.Object.Attach(groups[c], true);
                    // Starts the clip at 0, 1/8 and so on to 7/8 of its course, and the speed of 0
                    // holds it there.
                    body.Play(clips[c], n / 8f);
                    body.Speed = 0;
                }
            }
        }
    }

    public override void Before(Look look)
    {
        // Hour 13 gives 3, which is Idle.
        for (var c = 0; c < clips.Length; c++) groups[c].Active = c == (int)look.Hour - 10;
    }

    // Each at another hour of the day tells the clips apart.
    public override IReadOnlyList<Look> Looks =>
        [.. clips.Select((_, c) => new Look(new Vector3(0, 0.55f, -6.5f), new Vector3(0, 0.44f, 0)) { FieldOfView = 8.6f, Width = 1800, Height = 960, Hour = 10 + c })];
}
