/*
 * Plays the game in a real SDL window by pushing events into SDL's own queue instead of calling
 * the input code. The constructor ties the frame loop to the window's ReadEvents and Present,
 * builds an island and runs two frames. The helpers end in Mouse or Key, which push one event and
 * run one frame, so press, movement and release arrive in separate frames. Input, App and the
 * scene are static, which is why Dispose puts them back for later tests.
 */
using Reedhaven.Desktop;
using SDL;
using static SDL.SDL3;

namespace Reedhaven.Game.Tests;

/// <summary>The whole game in its real window, with the events that a player's hands would make.</summary>
public sealed unsafe class PlayedGameTests : IDisposable
{
    readonly Window window = new("Test", 900, 600);
    readonly FrameLoop loop = Wiring.NewLoop();
    readonly Island island;

    public PlayedGameTests()
    {
        Wiring.RegisterScenes();
        loop.ReadInput = window.ReadEvents;
        loop.Present = window.Present;
        Scene.Clear();
        island = IslandScene.Build();
        Frames(2);
    }

    public void Dispose()
    {
        Scene.Clear();
        window.Dispose();
        (Input.Keyboard, Input.Mouse, Input.Touches, App.Paused) = (null, null, [], false);
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) loop.Run(1 / 60f);
    }

    void Mouse(SDL_EventType type, float x, float y, byte button = 1)
    {
        var e = new SDL_Event { type = (uint)type };
        // SDL_Event is a union, so only the part that belongs to the type may be filled: motion
        // and button overlap in memory.
        if (type == SDL_EventType.SDL_EVENT_MOUSE_MOTION) (e.motion.x, e.motion.y) = (x, y);
        else (e.button.button, e.button.down, e.button.x, e.button.y) = (button, type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, x, y);
        SDL_PushEvent(&e);
        Frames(1);
    }

    void Drag(float x, float y, float toX, float toY, byte button = 1)
    {
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, x, y);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, x, y, button);
        // Ten equal steps that end exactly on the target: from 380 to 560 the pointer moves 18
        // pixels a frame.
        for (var i = 1; i <= 10; i++) Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, x + (toX - x) * i / 10, y + (toY - y) * i / 10);
        Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, toX, toY, button);
    }

    void Press(SDL_Keycode key, SDL_Scancode place, bool control = false)
    {
        // Control goes down before the key and up after it, and each of the four events carries
        // the modifier too.
        if (control) Key(SDL_Keycode.SDLK_LCTRL, SDL_Scancode.SDL_SCANCODE_LCTRL, true);
        Key(key, place, true);
        Key(key, place, false);
        if (control) Key(SDL_Keycode.SDLK_LCTRL, SDL_Scancode.SDL_SCANCODE_LCTRL, false);

        void Key(SDL_Keycode k, SDL_Scancode p, bool down)
        {
            var e = new SDL_Event { type = (uint)(down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP) };
            (e.key.key, e.key.scancode, e.key.down, e.key.mod) = (k, p, down, control ? SDL_Keymod.SDL_KMOD_LCTRL : 0);
            SDL_PushEvent(&e);
            Frames(1);
        }
    }

    [Fact]
    public void APlayerPaintsUndoesAndLooksAround()
    {
        var before = island.World.ToJson();
        var trees = Trees();

        Press(SDL_Keycode.SDLK_3, SDL_Scancode.SDL_SCANCODE_3);
        Drag(380, 420, 560, 430);
        Frames(20);
        Assert.True(Trees() > trees, "the stroke left no trees");
        Assert.True(island.UpToDate);

        // One undo must restore the very same JSON, so the whole drag has to count as a single
        // step.
        Press(SDL_Keycode.SDLK_Z, SDL_Scancode.SDL_SCANCODE_Z, control: true);
        Assert.Equal(before, island.World.ToJson());

        var camera = Scene.First<IslandCamera>()!;
        var azimuth = camera.azimuth;
        Drag(450, 300, 600, 300, button: 3);
        Frames(40);
        Assert.True(MathF.Abs(camera.azimuth - azimuth) > 0.5f, $"{azimuth} → {camera.azimuth}");
        // The right button may turn the camera but must not paint.
        Assert.Equal(before, island.World.ToJson());
    }

    int Trees() => island.World.feature.Count(f => f == (byte)Feature.Tree);
}
