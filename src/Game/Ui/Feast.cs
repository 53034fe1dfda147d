namespace Reedhaven;

/// <summary>A festival that a player of the highland can hold: what it is called in the play menu, and where to tap for it.</summary>
public sealed record Feast(PlayAction Action, string Title, string Hint)
{
    public static readonly Feast[] All =
    [
        new(PlayAction.ButterLamp, "供酥油灯", "点窗台或平屋顶的矮墙放灯"),
        new(PlayAction.WindHorse,  "撒风马",   "点一处空地，让纸风马随风飞起"),
        new(PlayAction.Shoton,     "雪顿展佛", "点一面开阔山坡，展开节日大唐卡"),
        new(PlayAction.Losar,      "藏历新年", "点寨边平地摆切玛，再点供桌撒青稞"),
    ];

    public static Feast? Of(PlayAction action) => Array.Find(All, f => f.Action == action);
}
