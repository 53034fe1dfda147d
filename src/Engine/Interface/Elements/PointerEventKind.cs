/*
 * Tells apart what a pointer can do to an element.
 */
namespace Reedhaven.Engine;

public enum PointerEventKind { Down, Move, Up, Leave, Cancel }
