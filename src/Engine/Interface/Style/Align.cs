namespace Reedhaven.Engine;

/// <summary>Where the children stand across the line. Auto takes what the parent says.</summary>
public enum Align { Auto, Start, Center, End, Stretch }
