/*
 * Names where text sits in its box; unset fields mean UpperLeft.
 */
namespace Reedhaven.Engine;

public enum TextAlign { UpperLeft, MiddleLeft, MiddleCenter, MiddleRight }
