namespace Reedhaven.Engine;

/// <summary>The properties whose changes can take time.</summary>
public enum Eased { Opacity, Scale, Translate, BackgroundColor }
