namespace Reedhaven;

/// <summary>What Escape closes: the first of these that is open, and nothing else.</summary>
public enum BackStep { Letter, Card, Sheet, Replay, Room, Look, Walk }
