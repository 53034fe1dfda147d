namespace Reedhaven;

/// <summary>The rock over one square of steep ground, as it looks from near and from far.</summary>
public sealed record Crag(Mesh Near, Mesh Far);
