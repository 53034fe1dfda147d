using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Reedhaven.Engine;

/// <summary>The program's window with its OpenGL 4.5 context.</summary>
public sealed unsafe partial class Window : IDisposable
{
    /// <summary>About the height of what systems put above a window.</summary>
    const int TitleBar = 40;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;

    /// <summary>Opens a window of a size in the display's own units.</summary>
    public Window(string title, int width, int height, bool hidden = false)
    {
        // A finger is a finger and no mouse, or it would paint twice.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // Task bars group windows by this name and would else call the game "dotnet".
        SDL_SetAppMetadata("Reedhaven", App.Version, "reedhaven");
        Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO), "Reedhaven found no screen for its window");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 4);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 5);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (hidden) flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        // A window whose title bar lay above a small screen could not be moved.
        SDL_Rect free;
        if (!hidden && SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free) && (free.w < width || free.h < height + TitleBar))
        {
            (width, height) = (Math.Min(width, free.w), Math.Min(height, free.h - TitleBar));
            flags |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        }
        window = SDL_CreateWindow(title, width, height, flags);
        Check(window != null, "The window could not be opened");
        context = SDL_GL_CreateContext(window);
        if (context == null)
        {
            var problem = SDL_GetError();
            SDL_DestroyWindow(window);
            throw new PlatformNotSupportedException($"Reedhaven needs a graphics driver with OpenGL 4.5, which this one does not offer: {problem}");
        }
        Measure();
        Device.Language = SystemLanguage();
        Device.HasTouchscreen = FindsTouchscreen();
        Input.ReadClipboard = static () => SDL_GetClipboardText() ?? "";
        Input.WriteClipboard = static text => SDL_SetClipboardText(text);
        App.VerticalSyncChanged = static on => SDL_GL_SetSwapInterval(on ? 1 : 0);
    }

    /// <summary>Size of the picture in pixels.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Pixels per unit of the display's own scale.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Shows what was drawn into framebuffer 0.</summary>
    public void Present() => SDL_GL_SwapWindow(window);

    /// <summary>The picture by which task bars show the window.</summary>
    public void SetIcon(Texture picture)
    {
        using var bitmap = Images.ToBitmap(picture);
        var surface = SDL_CreateSurfaceFrom(bitmap.Width, bitmap.Height, SDL_PIXELFORMAT_RGBA32, bitmap.GetPixels(), bitmap.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Tells why the program ends, also to those who started it without a terminal.</summary>
    public static void ShowProblem(string title, string text)
    {
        Console.Error.WriteLine(text);
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
    }

    /// <summary>Address of an OpenGL function. It is never null, so look features up by version and extension.</summary>
    public static nint GetProcAddress(string name) => SDL_GL_GetProcAddress(name);

    /// <summary>Takes over size and scale, which the system may change at any time.</summary>
    void Measure()
    {
        int w, h;
        SDL_GetWindowSizeInPixels(window, &w, &h);
        (Width, Height, Scale) = (w, h, SDL_GetWindowDisplayScale(window));
        if (Scale <= 0) Scale = 1;
        (App.ScreenWidth, App.ScreenHeight, App.DisplayScale) = (Width, Height, Scale);
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        App.RefreshRate = mode == null ? 0 : mode->refresh_rate;
    }

    static bool FindsTouchscreen()
    {
        int count;
        var all = SDL_GetTouchDevices(&count);
        var found = false;
        for (var i = 0; i < count && all != null; i++) found |= SDL_GetTouchDeviceType(all[i]) == SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT;
        SDL_free(all);
        return found;
    }

    static string SystemLanguage()
    {
        int count;
        var all = SDL_GetPreferredLocales(&count);
        if (all == null) return "";
        var language = count == 0 ? "" : Marshal.PtrToStringUTF8((nint)all[0]->language) ?? "";
        if (count > 0 && all[0]->country != null) language += "-" + Marshal.PtrToStringUTF8((nint)all[0]->country);
        SDL_free(all);
        return language;
    }

    public void Dispose()
    {
        Input.ReadClipboard = null;
        Input.WriteClipboard = null;
        App.VerticalSyncChanged = null;
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    static void Check(bool fine, string problem)
    {
        if (!fine) throw new PlatformNotSupportedException($"{problem}: {SDL_GetError()}");
    }
}
