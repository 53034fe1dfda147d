namespace Reedhaven.Engine;

/// <summary>How an element lines its children up.</summary>
public enum Direction { Column, Row }
