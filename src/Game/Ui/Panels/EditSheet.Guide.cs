using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

// Leads the player to a building that can become what a villager wishes for
public sealed partial class EditSheet
{
    /// <summary>How many units farther a building seems that is in use for something else, or not by the water when it should be.</summary>
    const float Unfit = 20;

    sealed class Way
    {
        public int? Kind;
        public string? Id;
    }

    /// <summary>Whether a wish is granted by changing a building.</summary>
    public static bool Guides(Wishes.Kind k) =>
        Reedhaven.Island.Kind.Offers(Tool.Edit) && k.how.StartsWith(Wishes.EditHow, StringComparison.Ordinal);

    /// <summary>Opens the nearest building that fits a wish, or says what to do when there is none.</summary>
    public void Guide(int kind)
    {
        if (Brush is not { } brush || Island is not { } island) return;
        var (wish, view) = (Wishes.Kinds[kind], Kept<Ride>().Camera);
        var from = view?.target ?? default;
        var best = island.Placed.Where(p => Fits(p, wish)).MinBy(Distance);
        Hud.CloseSheets();
        if (best is null)
        {
            Hud.Panel<HintBox>().Hold(wish.how, 3);
            return;
        }
        if (brush.tool != Tool.Edit) brush.SetTool(Tool.Edit);
        var way = Kept<Way>();
        (way.Kind, way.Id, Chosen.Tab, Chosen.At) = (kind, ChosenHouse.NameOf(best), 0, best.frame.Translation);
        Choose(way.Id);
        view?.Follow(best.frame.Translation);
        view?.ZoomTo(14);

        float Distance(Houses.Placed p)
        {
            var off = p.frame.Translation - from;
            var far = MathF.Sqrt(off.X * off.X + off.Z * off.Z);
            if (p.type != Houses.PlacedType.House) return far;
            if (Wishes.NameOf(p) != Called.Home) far += Unfit;
            return wish.key == Called.CanalHouse && !p.waterFront ? far + Unfit : far;
        }
    }

    static bool Fits(Houses.Placed p, Wishes.Kind wish) => Wishes.NameOf(p) != wish.key && wish.need switch
    {
        Called.YardWall => p.type == Houses.PlacedType.Wall,
        "bridges" => p.type is Houses.PlacedType.CoveredBridge or Houses.PlacedType.ArchBridge,
        _ => p.type == Houses.PlacedType.House,
    };

    /// <summary>The wish that this building is to grant; choosing another one, or the wish coming true, ends the guide.</summary>
    Wishes.Kind? Guided(Houses.Placed h)
    {
        var way = Kept<Way>();
        if (way.Kind is not { } kind) return null;
        if (way.Id == ChosenHouse.NameOf(h) && Wishes.Open3.Any(w => w.kind == kind)) return Wishes.Kinds[kind];
        (way.Kind, way.Id) = (null, null);
        return null;
    }

    void GuideNote(Houses.Placed h)
    {
        if (Guided(h) is not { } wish) return;
        var note = Content.Add(new Element { Name = "guide", BackgroundColor = AccentTint, Radius = 14, MarginBottom = 10, Shrink = 0 });
        Pad(note, 10, 14);
        note.Add(Para(Loc.T("心愿：") + Loc.T(wish.ask), FontS, AccentInk, bold: true));
        note.Add(Para(wish.how, FontS, Ink)).MarginTop = 2;
    }

    /// <summary>Frames the choice that the wish asks for.</summary>
    void GuideChoice(Houses.Placed h, Element chip, string label, bool on)
    {
        if (!on && Guided(h) is { } wish && label == (wish.key == Called.WindowWall ? "漏窗" : wish.key)) Border(chip, Accent, 2);
    }
}
