/*
 * Checks layout and mouse handling of the immediate Gui. Draw is hooked to Gui.Drawing and
 * describes the controls anew at each call, keeping the reserved places and the controls' values
 * in fields that the test reads after each frame or click. Because Gui.Scale is 2, mouse positions
 * are twice the coordinates used in Draw.
 */
using static Reedhaven.Engine.InputEventKind;

namespace Reedhaven.Engine.Tests;

public sealed class GuiTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<Rect> places = [];
    bool on, enabled = true;
    float value = 0.5f;
    int clicks;

    public GuiTests() => Gui.Drawing += Draw;

    public void Dispose()
    {
        Gui.Drawing -= Draw;
        stage.Dispose();
    }

    void Draw()
    {
        places.Clear();
        (Gui.Scale, Gui.Enabled) = (2, enabled);
        Gui.BeginArea(new Rect(8, 8, 184, 94));
        Gui.BeginRow();
        on = Gui.Toggle(on, "吸附", 40, 40);
        if (Gui.Button("清空", 30, 40)) clicks++;
        Gui.BeginColumn();
        places.Add(Gui.Reserve(float.NaN, 10));
        value = Gui.Slider(value, 0, 2);
        Gui.EndColumn();
        Gui.EndRow();
        Gui.Space(6);
        places.Add(Gui.Reserve(20, 20));
        Gui.EndArea();
    }

    [Fact]
    public void ControlsLieWhereRowsAndColumnsPutThemAndAnswerTheMouse()
    {
        stage.Frame();
        // Inside the area from (15, 15): 40 + 4 + 30 + 4, and the column takes the rest of 170.
        Assert.Equal([new Rect(93, 15, 92, 10), new Rect(15, 65, 20, 20)], places);

        stage.Click(60, 60);
        Assert.True(on);
        stage.Click(150, 60);
        // Pressed at (75, 30) in Gui units, inside the button, but released at (150, 30) outside
        // it, so clicks stays at 1.
        stage.Frame(Stage.Mouse(MouseDown, 150, 60), Stage.Mouse(MouseMoved, 300, 60), Stage.Mouse(MouseUp, 300, 60));
        Assert.Equal(1, clicks);

        // The track is 92 wide from 93, the thumb 12: its middle stands at 99 for 0 and at 179 for 2.
        stage.Frame(Stage.Mouse(MouseDown, 2 * 139, 2 * 36));
        Assert.Equal(1, value, 0.001f);
        // The thumb's middle goes to 159: (159 − 99) / 80 · 2 = 1.5. The pointer has left the
        // track downwards, and the drag must still hold.
        stage.Frame(Stage.Mouse(MouseMoved, 2 * 159, 290), Stage.Mouse(MouseUp, 2 * 159, 290), Stage.Mouse(MouseMoved, 0, 0));
        Assert.Equal(1.5f, value, 0.001f);

        enabled = false;
        stage.Click(60, 60);
        Assert.True(on);

        // What lies above takes the press.
        enabled = true;
        stage.Root.Add(Stage.Box(0, 0, 100, 100));
        stage.Frame();
        stage.Click(60, 60);
        Assert.True(on);
    }
}
