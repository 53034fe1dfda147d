using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>
/// Below the wishes: what the town has to tell now. That is a short answer to what the player did, a villager who wants to say
/// thanks, a letter, or something that happens. A press turns to it.
/// </summary>
public sealed class EventPill : HudPanel
{
    enum Face { Nothing, Word, Thanks, Letter, Event }

    /// <summary>A villager who says thanks stays beside the building when it is no farther off.</summary>
    const float Beside = 6;

    /// <summary>What is being said, by the time for which the pill could be read.</summary>
    sealed class Voice
    {
        public string Word = "";
        public double Until, NextTick;
    }

    Element pill = null!;
    Label words = null!;
    Face face;
    (Face, int? Row, Letters.Letter? Newest, string Word) shown;
    Func<int, bool> can = null!;

    Voice Said => Kept<Voice>();
    Thanks Thanks => Kept<Thanks>();
    static double Now => Toolbar.SeenTime;
    Townsfolk? Folk => Brush?.island.Object.Get<Townsfolk>();
    IslandCamera? View => Kept<Ride>().Camera;
    float Hour => Hud.dayNight?.hour ?? 12;

    /// <summary>The last word is over, so that the next one may follow.</summary>
    public bool MaySpeak => Now >= Said.Until;

    /// <summary>Nothing is being said, offered or waited for.</summary>
    public bool Silent => MaySpeak && Events.Current is null && Thanks.Waiting(Now) is null;

    public override void Build()
    {
        pill = Hud.MainLayer.Add(Box(Direction.Row));
        (pill.Name, pill.Pickable, pill.Absolute, pill.Displayed) = ("event", true, true, false);
        (pill.Left, pill.Height, pill.Radius, pill.BackgroundColor) = (Margin + (Portrait ? 4 : 0), 36, 18, AccentTint);
        (pill.Padding, pill.MaxWidth) = (new Sides(12, 0, 14, 0), MathF.Min(SafeW - 2 * Margin, Phone ? 320 : 440));
        Lip(pill, PaperEdge, 3);
        pill.Add(Icon("wish", 18, Accent));
        words = pill.Add(Text("", FontS, AccentInk));
        (words.MarginLeft, words.Shrink, words.Ellipsis) = (6, 1, true);
        Press(pill, TurnTo);
        can = Can;
    }

    /// <summary>Says something for some seconds, in place of what was said before.</summary>
    public void Say(string text, double seconds = 5) => (Said.Word, Said.Until) = (text, Now + seconds);

    public override void Update()
    {
        if (Brush?.island is not { } island) return;
        var live = !Island.Desert && Folk is not null && Hud.PillsSeen && Brush.tool != Tool.Custom && !FramePacer.Painting && island.UpToDate;
        if (live && Island.Kind.HasTownDays && Now >= Said.NextTick)
        {
            Said.NextTick = Now + 1;
            if (Kept<WishWatch>().Census is { houses: >= Wishes.StartHouses }) Events.Tick(Now, Hour, can);
            else Events.End(Now);
        }
        face = live ? Next() : Face.Nothing;
        pill.Displayed = face != Face.Nothing;
        if (!pill.Displayed) return;
        pill.Top = Margin + CapH + 8 + (Hud.Panel<WishPill>().Shown ? 44 : 0);
        (Face, int? Row, Letters.Letter? Newest, string) now = (face, face == Face.Thanks ? Thanks.Waiting(Now) : Events.Current, Letters.Kept is [.., var last] ? last : null, Said.Word);
        if (now == shown) return;
        shown = now;
        words.Text = face switch
        {
            Face.Word => Said.Word,
            Face.Thanks => Wishes.Kinds[now.Row!.Value].who + "想当面谢谢你",
            Face.Letter => "有一封" + now.Newest!.from + "的信",
            _ => Events.Kinds[now.Row!.Value].news,
        };
    }

    Face Next()
    {
        if (!MaySpeak) return Face.Word;
        if (Thanks.Waiting(Now) is not null && !Hud.Panel<WishPill>().HasNews) return Face.Thanks;
        if (!Island.Kind.HasTownDays) return Face.Nothing;
        // The card holds one thing at a time.
        if (Letters.Unread && Letters.Active && !Hud.Panel<AskCard>().Asks) return Face.Letter;
        return Events.Current is null ? Face.Nothing : Face.Event;
    }

    /// <summary>Whether an event has what it takes.</summary>
    bool Can(int k)
    {
        var kind = Events.Kinds[k];
        return kind.what switch
        {
            Events.What.Choice => !Hud.Panel<AskCard>().Asks,
            Events.What.Weather => Weather.Instance is { Passing: false } && Weather.Rain < 0.02f && Weather.Snowfall < 0.02f && Weather.FogAmount < 0.1f,
            Events.What.Person => Folk?.SomeoneOfRole(kind.role) is not null,
            _ => true,
        };
    }

    void TurnTo()
    {
        switch (face)
        {
            case Face.Thanks: TakeThanks(); break;
            case Face.Letter: Hud.Panel<AskCard>().OpenLetter(); break;
            case Face.Event when Events.Take(Now) is { } k: Play(Events.Kinds[k], k); break;
            default: return;
        }
        Hud.Panel<WishSheet>().Render();
        Update();
    }

    void Play(Events.Kind kind, int k)
    {
        switch (kind.what)
        {
            case Events.What.Person when Folk?.SomeoneOfRole(kind.role) is { } who:
                LayDownTool();
                Hud.Panel<ResidentCard>().Meet(who, kind.line, follow: true);
                Look(Townsfolk.PersonPos(who), 11);
                break;
            case Events.What.Weather:
                Weather.Instance?.Pass(kind.weather, Events.WeatherSeconds);
                Say(kind.weather == Weather.Kind.Fog ? "雾起来了，过一会儿就散" : "阵雨来了，过一会儿就停");
                break;
            case Events.What.Fireworks:
                Celebrate();
                Say("烟花放起来了，抬头看");
                break;
            case Events.What.Choice:
                Hud.CloseSheets();
                Hud.Panel<AskCard>().Ask(k);
                break;
        }
    }

    void TakeThanks()
    {
        if (Thanks.Waiting(Now) is not { } k) return;
        Thanks.Done();
        var (ask, who) = (Wishes.Kinds[k].ask, Wishes.Kinds[k].who);
        var place = Thanks.Place ?? View?.target ?? default;
        var villager = Folk?.NearestTo(place);
        LayDownTool();
        if (villager is null) Look(place, 14);
        else
        {
            var there = Townsfolk.PersonPos(villager);
            var near = Thanks.Place is not null && Vector3.Distance(there, place) <= Beside;
            Hud.Panel<ResidentCard>().Meet(villager, ask + "有了，多谢你！", who, follow: !near);
            Look(near ? place : there, 12);
        }
        Haptics.Medium();
    }

    public void LayDownTool()
    {
        if (Brush!.tool != Tool.Look) Brush.SetTool(Tool.Look);
        Hud.CloseSheets();
    }

    public void Look(Vector3 at, float distance)
    {
        View?.Follow(at);
        View?.ZoomTo(distance);
    }

    /// <summary>Rockets for a wedding or a play: four pairs and a last volley.</summary>
    public void Celebrate()
    {
        Hud.Run(Volleys());

        static IEnumerator<Wait?> Volleys()
        {
            foreach (var rockets in (int[])[2, 2, 2, 2, 4])
            {
                Fireworks.LaunchNow(rockets);
                yield return Wait.RealSeconds(1.4);
            }
        }
    }
}
