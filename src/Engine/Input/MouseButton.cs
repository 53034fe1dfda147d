/*
 * The numeric values index Mouse's three-slot arrays, so they must stay within 0 to 2.
 */
namespace Reedhaven.Engine;

public enum MouseButton { Left, Right, Middle }
