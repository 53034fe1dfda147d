/*
 * Holds the labelled choices for houses, pavilions, towers, walls, bridges and windows as static
 * tables. Those for houses are nested: a tab has rows, and a row has a name, its slots and its
 * choices. The others are flat lists. Values are strings even where they hold numbers or booleans,
 * so the compiler does not catch a misspelt one.
 */
namespace Reedhaven;

// What can be chosen for each kind of building. The values are written into the building's sheet.
public sealed partial class EditSheet
{
    /// <summary>
    /// A row can name several slots, as 山墙 does with end/left and end/right.
    /// </summary>
    sealed record Row(string Name, string[] Slots, (string Label, string Value)[] Choices);

    /// <summary>
    /// A choice's place in its row is not its value: 乌镇格子窗 stands second but has the value 5, and
    /// 按开间 stands first with -1. Choices can be reordered for display as long as each keeps its own
    /// value.
    /// </summary>
    static readonly (string Tab, Row[] Rows)[] houseTabs =
    [
        ("外观",
        [
            new("风格", ["hanok"], [("江南", "False"), ("院落", "True")]),
            new("用途", ["recipe"],
            [
                ("民居", "Home"), ("铺子", "Shop"), ("酒楼", "Restaurant"), ("楼阁", "Tower"), ("客栈", "Inn"), ("茶馆", "TeaHouse"), ("作坊", "Workshop"),
                ("染坊", "Dyehouse"), ("药堂", "Apothecary"), ("书斋", "Study"), ("水阁人家", "CanalHouse"), ("门楼", "Gatehouse"),
            ]),
            new("层数", ["floors"], [("一层", "1"), ("两层", "2"), ("三层", "3")]),
        ]),
        ("屋顶",
        [
            new("屋顶", ["roof/form"], [("顺街硬山", "0"), ("山墙朝街", "1"), ("歇山", "2"), ("一落水", "3")]),
            new("山墙", ["end/left", "end/right"], [("马头墙", "Mahou"), ("观音兜", "Guanyin"), ("硬山", "Gable")]),
            new("瓦",   ["roof/tiles"], [("小青瓦", "0"), ("筒瓦", "1"), ("蝴蝶瓦", "2")]),
            new("屋脊", ["roof/ridge"], [("甘蔗脊", "0"), ("雌毛脊", "1"), ("纹头脊", "2")]),
        ]),
        ("门面",
        [
            new("二层", ["front/upperWhole"], [("按开间", "-1"), ("乌镇格子窗", "5"), ("格子长窗", "1"), ("支摘窗", "2"), ("粉墙小窗", "3"), ("凹廊", "4")]),
            new("木色", ["wood"], [("栗壳", "0"), ("赭红", "1"), ("浅褐", "2"), ("灰褐", "3"), ("本色", "4"), ("朱红", "5")]),
            new("灯笼", ["lanterns"], [("挂", "True"), ("不挂", "False")]),
            new("招幌", ["banner"], [("挂", "True"), ("不挂", "False")]),
        ]),
        ("生意",
        [
            new("生意", ["trade"],
            [
                ("无", "None"), ("茶叶", "Tea"), ("酒", "Wine"), ("面", "Noodle"), ("布", "Cloth"), ("药", "Medicine"), ("酱", "Sauce"),
                ("客栈", "Inn"), ("当铺", "Pawn"), ("米", "Rice"), ("茶馆", "TeaHouse"),
            ]),
        ]),
    ];

    static readonly (string, string)[]
        pavilions = [("方亭", "0"), ("六角亭", "1"), ("半亭", "2")],
        towers = [("楼阁", "0"), ("塔", "1"), ("琉璃宝塔", "2")],
        walls = [("实墙", "Solid"), ("漏窗", "Window"), ("院门", "Gate"), ("月洞门", "MoonGate"), ("竹篱", "Fence")],
        bridges = [("石拱桥", "0"), ("廊桥", "1"), ("平桥", "2"), ("栈桥", "3")],
        coveredBridges = [("石廊桥", "0"), ("木廊桥", "1"), ("半围合", "2")];

    /// <summary>
    /// Labels only, without a value beside them, so just the text or its index tells one from
    /// another.
    /// </summary>
    static readonly string[] windows = ["空窗", "空窗二", "花窗", "花窗二"], frames = ["黑框", "白框"];
}
