namespace Reedhaven.Bench;

/// <summary>The highland that a new player finds: snow, lakes and clouds fill the picture.</summary>
public sealed class RenderHighland : RenderPicture
{
    protected override WorldTheme Theme => WorldTheme.Snowland;
}
