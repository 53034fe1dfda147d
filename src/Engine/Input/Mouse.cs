/*
 * Holds mouse state in arrays indexed by MouseButton; NextFrame clears the edges, movement and
 * wheel, while position and held buttons last.
 */
namespace Reedhaven.Engine;

public sealed class Mouse
{
    readonly bool[] held = new bool[3], pressed = new bool[3], released = new bool[3];

    public Vector2 Position { get; set; }
    public Vector2 Movement { get; set; }

    /// <summary>Wheel steps of this frame, up is positive; 0 when the interface took them.</summary>
    public float Scroll { get; set; }

    public bool Held(MouseButton b) => held[(int)b];
    public bool Pressed(MouseButton b) => pressed[(int)b];
    public bool Released(MouseButton b) => released[(int)b];

    public void NextFrame() { Array.Clear(pressed); Array.Clear(released); Movement = default; Scroll = 0; }
    public void Press(MouseButton b) { pressed[(int)b] = true; held[(int)b] = true; }
    /// <summary>
    /// A press and release between two NextFrame calls leave both edges set, though Held is already
    /// false.
    /// </summary>
    public void Release(MouseButton b) { released[(int)b] = true; held[(int)b] = false; }
}
