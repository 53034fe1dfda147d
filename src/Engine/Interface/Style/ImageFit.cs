namespace Reedhaven.Engine;

/// <summary>How a background picture fills its box: whole inside it, or over all of it with the rest cut off.</summary>
public enum ImageFit { Fit, Cover, Stretch }
