/*
 * Lists the models strewn over the wasteland, as plain data without any logic. Dry ground and the
 * surroundings of water have a table each, with rows of the same form, and what drifts on water
 * has a bare list of names. A model may stand in both tables with different numbers:
 * td.TD_Birch_02 has 0.14 of 28.4 in items, about one in two hundred, but 0.8 of 11.75 in oasis,
 * about one in fifteen.
 */
namespace Reedhaven;

// What grows and lies where: the catalogue's name, how often, and how large at least and at most
public static partial class WastelandScatter
{
    /// <summary>
    /// The weights are shares of their sum and not chances by themselves: they add up to 28.4, so
    /// the tall dry grass with 2.6 stands for about 9 in 100. A new row therefore makes all others
    /// a little rarer, and no other number has to be adjusted. In every row the least size is not
    /// above the most. The fab rocks have far smaller sizes than the rest, 0.08 to 0.35, so a size
    /// cannot be carried over from one model to another.
    /// </summary>
    static readonly (string Id, float Weight, float Least, float Most)[] items =
    [
        ("apoc.dead-tree",           1.2f,  0.8f,  1.15f),
        ("apoc.dead-tree-small",     1.6f,  0.8f,  1.2f),
        ("apoc.young-tree",          0.5f,  0.8f,  1.1f),
        ("apoc.stump",               0.6f,  0.9f,  1.2f),
        ("apoc.fallen-log",          0.5f,  0.9f,  1.1f),
        ("apoc.surface-roots",       0.4f,  0.9f,  1.2f),
        ("apoc.bush-mixed",          2,     0.8f,  1.2f),
        ("apoc.bush-leafy",          0.8f,  0.8f,  1.1f),
        ("apoc.grass-dry-tall",      2.6f,  0.8f,  1.3f),
        ("apoc.grass-dry-small",     2.6f,  0.8f,  1.3f),
        ("apoc.tyre-single",         0.35f, 0.9f,  1.1f),
        ("apoc.tyres-pair",          0.25f, 0.9f,  1.1f),
        ("apoc.bricks-scatter",      0.35f, 0.9f,  1.2f),
        ("apoc.rubble-mound-low",    0.25f, 0.8f,  1.1f),
        ("apoc.barrel-red",          0.2f,  0.9f,  1.1f),
        ("fab.SM_Cactus",            1.4f,  0.8f,  1.3f),
        ("fab.SM_DryBush_02",        1.2f,  0.8f,  1.2f),
        ("fab.SM_DryBush_01_Short",  1,     0.8f,  1.2f),
        ("fab.SM_WildGrass_L_01",    1.4f,  0.8f,  1.2f),
        ("fab.SM_WildGrass_M_01",    1.2f,  0.8f,  1.2f),
        ("fab.SM_DryGrass_01_1",     1,     0.8f,  1.2f),
        ("fab.SM_Rock_04",           0.5f,  0.12f, 0.3f),
        ("fab.SM_Rock_06",           0.5f,  0.15f, 0.35f),
        ("fab.SM_Rock_02",           0.3f,  0.08f, 0.18f),
        ("fab.SM_Barrel",            0.15f, 0.9f,  1.1f),
        ("fab.SM_Wheel",             0.15f, 0.9f,  1.1f),
        ("fab.SM_Rubbish_01",        0.15f, 0.9f,  1.1f),
        ("td.TD_Stone_04",           0.4f,  0.7f,  1.2f),
        ("td.TD_Stone_05",           0.4f,  0.7f,  1.2f),
        ("td.TD_Stone_06",           0.4f,  0.7f,  1.2f),
        ("td.TD_Stone_07",           0.4f,  0.7f,  1.2f),
        ("td.TD_Stone_01",           0.12f, 0.7f,  1),
        ("td.TD_Bomb_Crater_01",     0.15f, 0.8f,  1.2f),
        ("td.TD_Trash_05",           0.12f, 0.9f,  1.1f),
        ("td.TD_Aspen_01",           0.28f, 0.8f,  1.1f),
        ("td.TD_Aspen_03",           0.32f, 0.8f,  1.1f),
        ("td.TD_Birch_03",           0.32f, 0.8f,  1.1f),
        ("td.TD_Birch_04",           0.22f, 0.8f,  1.1f),
        ("td.TD_Birch_02",           0.14f, 0.8f,  1),
        ("td.TD_Pine_01",            0.14f, 0.8f,  1),
        ("td.TD_Spruce_01",          0.14f, 0.8f,  1),
        ("td.TD_Bushes_01",          0.5f,  0.8f,  1.2f),
        ("td.TD_Bushes_02",          0.5f,  0.8f,  1.2f),
        ("td.TD_Bushes_03",          0.4f,  0.8f,  1.2f),
        ("td.TD_Fern_01",            0.3f,  0.8f,  1.2f),
    ];

    /// <summary>Around water there is an oasis.</summary>
    static readonly (string Id, float Weight, float Least, float Most)[] oasis =
    [
        ("td.TD_Birch_01",           0.5f,  0.75f, 1.05f),
        ("td.TD_Birch_02",           0.8f,  0.8f,  1.1f),
        ("td.TD_Birch_04",           1,     0.8f,  1.1f),
        ("td.TD_Aspen_01",           1,     0.8f,  1.1f),
        ("td.TD_Aspen_02",           0.5f,  0.75f, 1),
        ("td.TD_Bushes_01",          1.6f,  0.8f,  1.3f),
        ("td.TD_Bushes_02",          1.6f,  0.8f,  1.3f),
        ("td.TD_Bushes_03",          1.2f,  0.8f,  1.3f),
        ("td.TD_Fern_01",            1.4f,  0.9f,  1.4f),
        ("td.TD_Fern_02",            1.2f,  0.9f,  1.4f),
        ("td.TD_Stone_05",           0.3f,  0.7f,  1.1f),
        ("td.TD_Stone_07",           0.3f,  0.7f,  1.1f),
        ("apoc.trash-bags",          0.2f,  0.8f,  1.1f),
        ("apoc.tyre-single",         0.15f, 0.9f,  1.1f),
    ];

    /// <summary>
    /// There are no weights here, so a name is made more frequent by repeating it: in an even draw
    /// trash bags and single tyres come up 2 times in 11 each, the others once. The repeated
    /// entries are therefore not to be tidied away. Sizes are not given either.
    /// </summary>
    static readonly string[] afloat =
    [
        "apoc.trash-bags", "apoc.trash-bags", "apoc.tyre-single", "apoc.tyre-single", "fab.SM_Wheel", "fab.SM_Barrel",
        "apoc.barrel-red", "city.wooden-pallet", "city.worn-cardboard-box", "td.TD_Trash_01", "td.TD_Trash_05",
    ];
}
