using static Reedhaven.TibetanHouses;

namespace Reedhaven.Shots;

/// <summary>Windows, doors and what hangs out of an upper storey.</summary>
public sealed class HighlandKitOpenings : KitSheet
{
    static readonly Noise.Rng chance = new(0.4f);

    protected override void Fill()
    {
        Window("Window", 0.06f);
        Window("bold, lit", 0.06f, bold: true, lit: true);
        Window("xiangbu", 0.06f, cloth: true);
        Window("flowers, lit", 0.06f, lit: true, flowers: true);
        Row();
        Window("on a thin wall", -0.022f, lit: true);
        Window("bold, xiangbu, flowers", -0.035f, bold: true, cloth: true, flowers: true);
        Window("flat", 0, lit: true, cloth: true);
        Row();
    }

    /// <summary>A window in a wall that is cut open for it, or on a thin one.</summary>
    void Window(string name, float reveal, bool bold = false, bool cloth = false, bool lit = false, bool flowers = false) => Stand(name, (P, F) =>
    {
        const float w = 0.13f, h = 0.16f, y = 0.17f;
        var wall = new WallSkin(F, 0, 0, 0.34f, 0.5f, 0, 0.34f, 0.08f);
        if (reveal > 0) SnowlandExtras.FaceSlab(P.plaster, wall, 0, 0.08f, [new(-0.43f * w, 0.43f * w, y - 0.43f * h, y + 0.43f * h)], Aged(WhiteWall, 0.5f));
        else AddBatteredBox(P.plaster, F, new(0, wall.h / 2, 0), new(wall.w, wall.h, wall.d), wall.taper, Aged(WhiteWall, 0.5f));
        AddTibetanWindow(P, wall.At(0, 0, y, 0), default, w, h, bold, cloth, lit, flowers, 0.5f, chance, reveal);
    });
}
