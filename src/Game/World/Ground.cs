namespace Reedhaven;

/// <summary>What a cell is made of.</summary>
public enum Ground : byte { Water, Land }
