namespace Reedhaven;

/// <summary>How a piece that leads over water meets its banks, in the piece's own units; the way runs along z.</summary>
/// <param name="Reach">Distance from the middle at which a bank is measured.</param>
/// <param name="Width">Width of the steps.</param>
/// <param name="Deck">Height of the way where the steps begin.</param>
/// <param name="From">Distance from the middle at which they begin.</param>
/// <param name="Run">Their length together.</param>
/// <param name="Both">There are steps at −z too, not only at +z.</param>
public sealed record Abutments(float Reach, float Width, float Deck, float From, float Run, bool Both = true);
