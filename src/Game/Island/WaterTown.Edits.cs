/*
 * Describes as plain data what the edit sheet offers for each kind of placed building. A tab holds
 * rows, and a row joins a label and one or more keys to choices, each a pair of shown label and
 * text value. Edits only picks the static table for a type, so all buildings of a type share the
 * same tabs.
 */
using static Reedhaven.Houses;

namespace Reedhaven;

// What can be chosen for the buildings of the water town
public sealed partial class WaterTown
{
    /// <summary>
    /// The value of a choice counts, not its place in the row: the upper front lists -1, 5, 1, 2,
    /// 3, 4. Recipe values are the enum's member names, so renaming a member changes the value too.
    /// The gable row has two keys, so one choice covers both ends.
    /// </summary>
    static readonly EditTab[] house =
    [
        new("外观",
        [
            new("风格", ["hanok"], [("江南", "False"), ("院落", "True")]),
            new("用途", ["recipe"],
            [
                .. ((Recipe[])[Recipe.Home, Recipe.Shop, Recipe.Restaurant, Recipe.Tower, Recipe.Inn, Recipe.TeaHouse, Recipe.Workshop, Recipe.Dyehouse, Recipe.Apothecary, Recipe.Study, Recipe.CanalHouse, Recipe.Gatehouse])
                    .Select(static use => (RecipeName(use), use.ToString())),
            ]),
            new("层数", ["floors"], [("一层", "1"), ("两层", "2"), ("三层", "3")]),
        ]),
        new("屋顶",
        [
            new("屋顶", ["roof/form"], [("顺街硬山", "0"), ("山墙朝街", "1"), ("歇山", "2"), ("一落水", "3")]),
            new("山墙", ["end/left", "end/right"], [("马头墙", "Mahou"), ("观音兜", "Guanyin"), ("硬山", "Gable")]),
            new("瓦",   ["roof/tiles"], [("小青瓦", "0"), ("筒瓦", "1"), ("蝴蝶瓦", "2")]),
            new("屋脊", ["roof/ridge"], [("甘蔗脊", "0"), ("雌毛脊", "1"), ("纹头脊", "2")]),
        ]),
        new("门面",
        [
            new("二层", ["front/upperWhole"], [("按开间", "-1"), ("乌镇格子窗", "5"), ("格子长窗", "1"), ("支摘窗", "2"), ("粉墙小窗", "3"), ("凹廊", "4")]),
            new("木色", ["wood"], [("栗壳", "0"), ("赭红", "1"), ("浅褐", "2"), ("灰褐", "3"), ("本色", "4"), ("朱红", "5")]),
            new("灯笼", ["lanterns"], [("挂", "True"), ("不挂", "False")]),
            new("招幌", ["banner"], [("挂", "True"), ("不挂", "False")]),
        ]),
        new("生意",
        [
            new("生意", ["trade"],
            [
                ("无", "None"), ("茶叶", "Tea"), ("酒", "Wine"), ("面", "Noodle"), ("布", "Cloth"), ("药", "Medicine"), ("酱", "Sauce"),
                ("客栈", "Inn"), ("当铺", "Pawn"), ("米", "Rice"), ("茶馆", "TeaHouse"),
            ]),
        ], "「随机」交给这栋房子自己定；选了别的就锁定，换一个时不变"),
    ];

    /// <summary>
    /// Must stay above the tables below: static fields are set in the order of the text, and
    /// coveredBridge and openBridge would otherwise take in a null row.
    /// </summary>
    static readonly EditRow bridge = new("桥型", ["/type"], [(Called.StoneArch, "0"), (Called.CoveredBridge, "1"), (Called.FlatBridge, "2"), (Called.Jetty, "3")]);

    /// <summary>
    /// Both lattice rows share one key, and Place is the weight of each one's digit: shape 2 with
    /// the white frame 1 is 2 × 2 + 1 = 5. Four shapes and two frames fill 0 to 7.
    /// </summary>
    static readonly EditTab[]
        pavilion = [new("", [new("样式", [""], [("方亭", "0"), ("六角亭", "1"), ("半亭", "2")])])],
        tower = [new("", [new("样式", [""], [("楼阁", "0"), ("塔", "1"), ("琉璃宝塔", "2")])])],
        wall =
        [
            new("",
            [
                new("样式", [""], [("实墙", "Solid"), ("漏窗", "Window"), ("院门", "Gate"), ("月洞门", "MoonGate"), ("竹篱", "Fence")]),
                // One number holds both: the window's shape above, the colour of its frame in the lowest bit.
                new("窗形", ["/lattice"], [("空窗", "0"), ("空窗二", "1"), ("花窗", "2"), ("花窗二", "3")], Place: 2),
                new("窗框", ["/lattice"], [("黑框", "0"), ("白框", "1")], Place: 1),
            ]),
        ],
        coveredBridge = [new("", [bridge, new("样式", [""], [("石廊桥", "0"), ("木廊桥", "1"), ("半围合", "2")])])],
        openBridge = [new("", [bridge], "跨过两岸的长桥是平桥，伸进水里不靠岸的是栈桥；石拱桥的拱数和台阶由宽度和跨度决定")];

    /// <summary>
    /// Every type not named here gets the open bridge's tab, so a new kind of building needs its
    /// own arm.
    /// </summary>
    public override EditTab[] Edits(PlacedType type) => type switch
    {
        PlacedType.House => house,
        PlacedType.Pavilion => pavilion,
        PlacedType.Tower => tower,
        PlacedType.Wall => wall,
        PlacedType.CoveredBridge => coveredBridge,
        _ => openBridge,
    };
}
