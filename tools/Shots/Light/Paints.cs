namespace Reedhaven.Shots;

/// <summary>One material of each kind, as the game's scenes have them.</summary>
static class Paints
{
    public static readonly Material
        Plaster = Shot.Of("Plaster"), Roof = Shot.Of("Roof"), RoofField = Shot.Of("RoofField"),
        Timber = Shot.Of("Timber"), Paint = Shot.Of("Paint"), Stone = Shot.Of("Stone"), Paving = Shot.Of("Paving"), Wood = Shot.Of("Wood"),
        Glow = Shot.Of("WindowGlow"), Foliage = Shot.Of("Foliage"), Plain = Shot.Of("VertexColorLit");
}
