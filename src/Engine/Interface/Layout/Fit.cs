/*
 * Tells whether a Room sets no limit, an upper limit or an exact size.
 */
namespace Reedhaven.Engine;

enum Fit : byte { Free, AtMost, Exactly }
