namespace Reedhaven;

/// <summary>What Escape closes: the first of these that is open, and nothing else. A veil keeps it from all others.</summary>
public enum BackStep { Veil, Tips, Letter, Card, Sheet, Replay, Room, Look, Walk }
