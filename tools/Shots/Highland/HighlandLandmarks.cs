namespace Reedhaven.Shots;

/// <summary>The large buildings of the highland's catalogue.</summary>
public sealed class HighlandLandmarks() : HighlandPieces("potala", "jokhang", "cliffmonastery");
