namespace Reedhaven.Engine;

/// <summary>A property takes this many seconds to reach a new value.</summary>
public readonly record struct Transition(Eased Property, float Seconds, Curve Curve);
