namespace Reedhaven.Engine;

/// <summary>Where the children stand along the line.</summary>
public enum Justify { Start, Center, End, SpaceBetween }
