namespace Reedhaven;

/// <summary>How closely painted houses stand.</summary>
public enum StreetDensity { Compact, Balanced, Spacious, Original }
