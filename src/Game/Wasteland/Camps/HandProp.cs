namespace Reedhaven;

/// <summary>A piece that the player has placed in the wasteland.</summary>
/// <param name="Free">It was placed without a grid; only such a piece can be put out.</param>
readonly record struct HandProp(string Id, Vector2 At, SceneObject Piece, List<int> Cells, bool Free, bool Lit, Footing Footing);
