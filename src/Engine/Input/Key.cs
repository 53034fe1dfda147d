/*
 * Numbers the keys; Keyboard uses these values as indices into its 128-slot arrays, so each must
 * stay below 128.
 */
namespace Reedhaven.Engine;

public enum Key
{
    None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    LeftBracket, RightBracket, Left, Right, Up, Down, Control, Shift, Alt,
    Escape, Delete, Backspace, Return, KeypadEnter, Tab, Space, Home, End, F3, F12,
}
