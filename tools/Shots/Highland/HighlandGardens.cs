namespace Reedhaven.Shots;

/// <summary>The same beds and paths in the highland, among boulders, juniper and flowers of the high meadows.</summary>
public sealed class HighlandGardens : Lab.LabGardens
{
    protected override WorldTheme Theme => WorldTheme.Snowland;
}
