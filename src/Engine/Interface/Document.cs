namespace Reedhaven.Engine;

/// <summary>A tree of elements over the whole window, as part of a scene object.</summary>
public sealed class Document : Component
{
    readonly Panel panel = new();

    public Element Root => panel.Root;

    public PanelSettings Settings { get => panel.Settings; set => panel.Settings = value; }

    public override void OnEnable() => Interface.Open(panel);
    public override void OnDisable() => Interface.Close(panel);
}
