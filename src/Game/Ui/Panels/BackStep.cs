namespace Reedhaven;

/// <summary>What Escape closes: the first of these that is open, and nothing else.</summary>
public enum BackStep { Tips, Letter, Card, Sheet, Replay, Room, Look, Walk }
