/*
 * Phases of a Touch; None, the default, also marks an empty Pending.
 */
namespace Reedhaven.Engine;

public enum TouchPhase { None, Began, Moved, Still, Ended, Cancelled }
