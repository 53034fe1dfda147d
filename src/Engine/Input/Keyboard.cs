namespace Reedhaven.Engine;

/// <summary>The keys as the game sees them: all at rest while a text field has the keyboard.</summary>
public sealed class Keyboard
{
    readonly bool[] held = new bool[128], pressed = new bool[128];
    readonly (bool Control, bool Shift)[] with = new (bool, bool)[128];

    public bool Held(Key key) => held[(int)key] && !Input.Typing;
    public bool Pressed(Key key) => pressed[(int)key] && !Input.Typing;

    /// <summary>Pressed while Control was down. By the end of a slow frame both may have risen again.</summary>
    public bool PressedWithControl(Key key) => Pressed(key) && with[(int)key].Control;

    /// <summary>Whether Shift was down when the key was last pressed.</summary>
    public bool HadShift(Key key) => with[(int)key].Shift;

    /// <summary>Whether the key is down, also while a text field has the keyboard.</summary>
    internal bool IsDown(Key key) => held[(int)key];

    /// <summary>Forgets what happened in the frame before.</summary>
    public void NextFrame() => Array.Clear(pressed);

    public void Press(Key key)
    {
        if (held[(int)key]) return;
        held[(int)key] = pressed[(int)key] = true;
        with[(int)key] = (held[(int)Key.Control], held[(int)Key.Shift]);
    }

    public void Release(Key key) => held[(int)key] = false;

    /// <summary>A press that the interface has used does not reach the game.</summary>
    internal void Take(Key key) => pressed[(int)key] = false;

    internal void ReleaseAll()
    {
        for (var k = 0; k < held.Length; k++) Release((Key)k);
    }
}
