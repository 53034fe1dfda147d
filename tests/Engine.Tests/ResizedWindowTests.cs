/*
 * Compares the pixels that X11 holds for a window opened at one size with those of a window
 * resized to it. Show opens or resizes the window and draws a few frames, OnScreen copies its
 * pixels through Xlib, and Close ends graphics and window so that the second half starts afresh.
 * Both halves share the scene made in the constructor, a camera with a plain background. The
 * comparison applies only under SDL's x11 driver.
 */
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Reedhaven.Engine.Tests;

/// <summary>What stands on the screen, not what the game believes to have drawn: only the system knows the window's own picture.</summary>
public sealed unsafe partial class ResizedWindowTests : IDisposable
{
    const int ZPixmap = 2;

    Window? window;

    public ResizedWindowTests()
    {
        Scene.Clear();
        Overlay.Quads.Clear();
        // Without smoothing or post-processing the two pictures can be compared pixel by pixel.
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.Background, camera.AntiAliasing, camera.PostProcessing) = (Colours.Parse("#AEDCEA"), false, false);
    }

    public void Dispose()
    {
        Close();
        Scene.Clear();
        Overlay.Quads.Clear();
        (Input.Keyboard, Input.Mouse, App.Paused) = (null, null, false);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XGetImage(nint display, nint drawable, int x, int y, uint width, uint height, nuint planes, int format);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XGetPixel(nint image, int x, int y);

    [LibraryImport("libX11.so.6")]
    private static partial int XDestroyImage(nint image);

    /// <summary>Opens a window and draws until the picture has followed its size.</summary>
    void Show(int width, int height)
    {
        if (window is null)
        {
            window = new Window("Test", width, height);
            Graphics.Start(Window.GetProcAddress);
        }
        var handle = SDL_GetWindows()![0];
        SDL_SetWindowSize(handle, width, height);
        // Only what lies on the screen can be read from it.
        SDL_SetWindowPosition(handle, 0, 0);
        // Waits for the requested size and position to be applied, since the window system handles
        // them asynchronously.
        SDL_SyncWindow(handle);
        // Several frames, because the new size arrives through ReadEvents and the marks are placed
        // anew from it each time.
        for (var frame = 0; frame < 3; frame++)
        {
            window.ReadEvents();
            // A mark in each corner tells a picture that is cut off or out of place.
            Overlay.Quads.Clear();
            foreach (var (x, y) in new[] { (0, 0), (window.Width - 20, 0), (0, window.Height - 20), (window.Width - 20, window.Height - 20) })
                Overlay.Quads.Add(new OverlayQuad(null, new Vector4(x, y, 20, 20)) { Tint = Colours.Parse("#A43A2B") });
            Graphics.Draw();
            Graphics.Show();
            window.Present();
        }
    }

    void Close()
    {
        if (window is null) return;
        // Graphics go before the window they draw into; the null afterwards makes Show open a new
        // one.
        Graphics.Stop();
        window.Dispose();
        window = null;
    }

    uint[] OnScreen()
    {
        var properties = SDL_GetWindowProperties(SDL_GetWindows()![0]);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        var drawable = SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        // The mask asks for the lower 24 bits, the colour planes. The image belongs to the caller
        // and has to be destroyed after reading.
        var image = XGetImage(display, (nint)drawable, 0, 0, (uint)window!.Width, (uint)window.Height, 0xFFFFFF, ZPixmap);
        var pixels = new uint[window.Width * window.Height];
        // Row by row from the top left: the remainder is the column, the quotient the row.
        for (var i = 0; i < pixels.Length; i++) pixels[i] = (uint)XGetPixel(image, i % window.Width, i / window.Width);
        XDestroyImage(image);
        return pixels;
    }

    [Fact]
    public void AResizedWindowShowsWhatOneOfThatSizeShows()
    {
        Show(500, 400);
        if (SDL_GetCurrentVideoDriver() != "x11") return;
        var opened = OnScreen();
        // Compares a corner mark with the middle, 100000 + 250 being column 250 of row 200, so two
        // blank pictures cannot pass as equal.
        Assert.NotEqual(opened[0], opened[opened.Length / 2 + 250]);
        Close();

        // The new window first draws at the small size, so anything kept from it would show after
        // growing.
        Show(320, 240);
        Show(500, 400);
        Assert.Equal(opened, OnScreen());
    }
}
