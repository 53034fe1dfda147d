/*
 * Types, clicks and pastes into a real TextField on a Stage and compares its value, its events and
 * what the game gets to see of the keys. The constructor focuses a field of 200 × 40 in the corner
 * of the panel and runs a frame, so a test can begin typing at once. Key presses and the text they
 * produce are separate events, as they are from the system, and a test sends whichever it needs.
 * The field's changes are collected in changes.
 */
using static Reedhaven.Engine.InputEventKind;

namespace Reedhaven.Engine.Tests;

public sealed class TextFieldTests : IDisposable
{
    readonly Stage stage = new();
    readonly TextField field;
    readonly List<string> changes = [];

    public TextFieldTests()
    {
        field = stage.Root.Add(new TextField { Absolute = true, Left = 0, Top = 0, Width = 200, Height = 40, FontSize = 20 });
        field.Changed += changes.Add;
        field.Focus();
        stage.Frame();
    }

    public void Dispose() => stage.Dispose();

    static InputEvent Write(string text) => new(Text) { Text = text };

    /// <summary>
    /// Keys are separated by spaces, + joins modifiers to a key and *2 repeats it. With "abc",
    /// Shift+Left*2 selects "bc", Ctrl+X leaves "a", and pasting at Home gives "bca". The family is
    /// several code points joined into one visible character, so one Backspace takes it whole.
    /// </summary>
    [Theory]
    [InlineData("ab cd", "Left*2 Backspace", "abcd")]
    [InlineData("ab cd", "Ctrl+Backspace", "ab ")]
    [InlineData("ab cd", "Home Delete", "b cd")]
    [InlineData("你好🌾", "Backspace", "你好")]
    [InlineData("你好👨‍👩‍👧", "Backspace Backspace", "你")]
    [InlineData("你好 town", "Home Ctrl+Shift+Right Delete", " town")]
    [InlineData("abc", "Shift+Left*2 Ctrl+X Home Ctrl+V", "bca")]
    [InlineData("abc", "Ctrl+A Left Delete", "bc")]
    public void KeysEditWholeCharactersAndWords(string text, string keys, string expected)
    {
        stage.Frame(Write(text));
        foreach (var key in keys.Split(' '))
        {
            var parts = key.Split('*');
            var names = parts[0].Split('+');
            // The last name is the key and those before it are modifiers. A press gets a frame of
            // its own.
            for (var i = 0; i < (parts.Length > 1 ? int.Parse(parts[1]) : 1); i++)
                stage.Frame(Stage.Press(Enum.Parse<Key>(names[^1]), names.Contains("Ctrl"), names.Contains("Shift")));
        }
        Assert.Equal(expected, field.Value);
    }

    [Fact]
    public void ACompositionKeepsTheKeysUntilItsTextIsCommitted()
    {
        var confirmed = 0;
        field.Confirmed += () => confirmed++;
        stage.Frame(Write("水"));
        stage.Frame(new InputEvent(Composition) { Text = "xiang" });
        // While a composition is open these keys belong to the input method: Return must not
        // confirm, Escape must not leave the field and Backspace must not delete "水".
        stage.Frame(Stage.Press(Key.Return), Stage.Press(Key.Escape), Stage.Press(Key.Backspace));
        Assert.Equal((true, "水", 0), (field.HasFocus, field.Value, confirmed));
        // The order within the frame counts: the empty composition ends it, the text is committed,
        // and then Enter reaches the field again.
        stage.Frame(new InputEvent(Composition), Write("乡"), Stage.Press(Key.KeypadEnter));
        Assert.Equal(["水", "水乡"], changes);
        Assert.Equal(1, confirmed);
    }

    [Fact]
    public void TheGameHearsNoKeysWhileTheFieldDoes()
    {
        stage.Frame(Stage.Press(Key.W), Write("w"));
        Assert.False(Input.Keyboard!.Pressed(Key.W) || Input.Keyboard.Held(Key.W));
        // Escape takes the focus from the field, yet the same press must not reach the game, which
        // might open a menu on it.
        stage.Frame(Stage.Press(Key.Escape));
        Assert.False(Input.Typing || Input.Keyboard.Pressed(Key.Escape));

        stage.Click(20, 20);
        Assert.True(Input.Typing);
        // This point lies outside the field, so the click ends the typing and the next key goes to
        // the game.
        stage.Click(300, 200);
        Assert.False(Input.Typing);
        stage.Frame(Stage.Press(Key.D));
        Assert.True(Input.Keyboard.Pressed(Key.D));
    }

    [Fact]
    public void MillionsOfCharactersGoInAndOutAndALimitNeverHalvesOne()
    {
        // Nine UTF-16 units, repeated 400,000 times, make 3.6 million.
        var code = string.Concat(Enumerable.Repeat("QTZ1:水乡🌾", 400_000));
        // The line break at the end must be gone after pasting.
        Input.Clipboard = code + "\r\n";
        stage.Frame(Stage.Press(Key.V, control: true));
        Assert.Equal(code, field.Value);
        stage.Frame(Stage.Press(Key.A, control: true), Stage.Press(Key.C, control: true));
        Assert.Equal(code, Input.Clipboard);

        field.MaxLength = 8;
        // Seven characters and a wheat ear of two units make nine. A plain cut at eight would
        // leave half a surrogate pair, so the whole ear goes. The text from before is still
        // selected and gets replaced.
        Input.Clipboard = "一二三四五六七🌾";
        stage.Frame(Stage.Press(Key.V, control: true));
        Assert.Equal("一二三四五六七", field.Value);
    }

    [Fact]
    public void TheMouseSetsTheCursorAndSelects()
    {
        stage.Frame(Write("一二三 four"));
        // At font size 20 a Chinese character is about 20 wide, so 41 lies just behind the second
        // one.
        stage.Click(41, 20);
        stage.Frame(Write("·"));
        Assert.Equal("一二·三 four", field.Value);
        // The pause keeps the next press from being taken together with the click above.
        stage.Wait(600);
        stage.Frame(Stage.Mouse(MouseDown, 2, 20), Stage.Mouse(MouseMoved, 41, 20), Stage.Mouse(MouseUp, 41, 20));
        stage.Frame(Stage.Press(Key.Delete));
        Assert.Equal("·三 four", field.Value);
    }

    [Fact]
    public void AMistakeInAHandlerCostsNoFurtherKey()
    {
        field.Changed += _ => throw new InvalidOperationException("a mistake of the game");
        // Both texts arrive in one frame, so the second shows that the exception of the first did
        // not end the handling of input.
        stage.Frame(Write("水"), Write("乡"));
        Assert.Equal("水乡", field.Value);
    }
}
