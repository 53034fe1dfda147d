namespace Reedhaven;

/// <summary>One way in which a tool paints: what it is called, what is said of it when it is chosen, and the brush's switch for it.</summary>
public sealed record BrushMode(string Label, string Held, Action<Brush, bool> Set, Func<Brush, bool> IsSet)
{
    // The first of each stands for a brush without any switch on.
    public static readonly BrushMode[] Digging =
    [
        new("挖水", "挖水：拖动挖出河道水面", static (_, _) => { }, static _ => true),
        new("压平", "压平：拖动把起伏地面抹平", static (b, on) => b.alt = on, static b => b.alt),
    ];

    public static readonly BrushMode[] Shaping =
    [
        new("平地", "平地：拖动填海造陆", static (_, _) => { }, static _ => true),
        new("画山", "画山：笔越大山越高", static (b, on) => b.alt = on, static b => b.alt),
        new("台地", "台地：堆出带悬崖的高台", static (b, on) => b.cliff = on, static b => b.cliff),
        new("梯田", "梯田：在山坡上画出一级级水田", static (b, on) => b.terraces = on, static b => b.terraces),
    ];

    /// <summary>A kind that new bridges take.</summary>
    public static BrushMode Bridge(string label, string held, int type) =>
        new(label, held, (b, on) => { if (on) Bridges.Of(b.World).NewType = type; }, b => Bridges.Of(b.World).NewType == type);

    public static BrushMode Wood(string label, string held, int biome) =>
        new(label, held, (b, on) => { if (on) b.treeBiome = (CellBiome)biome; }, b => b.treeBiome == (CellBiome)biome);

    /// <summary>Houses and pavilions are two tools behind one button.</summary>
    public static BrushMode[] Buildings(string house, string houseHeld, string pavilion, string pavilionHeld) =>
    [
        new(house, houseHeld, static (b, on) => { if (on) b.SetTool(Tool.House); }, static b => b.tool == Tool.House),
        new(pavilion, pavilionHeld, static (b, on) => { if (on) b.SetTool(Tool.Pavilion); }, static b => b.tool == Tool.Pavilion),
    ];
}
