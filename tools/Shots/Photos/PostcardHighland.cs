namespace Reedhaven.Shots;

/// <summary>The same in the highland, whose postcards have a woven edge.</summary>
public sealed class PostcardHighland : Postcard
{
    protected override WorldTheme Theme => WorldTheme.Snowland;
}
