using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>White mist over the whole window with the game's seal in it, while a world is left or another one is still being built.</summary>
public sealed class Veil : IDisposable
{
    /// <summary>Side of the seal, and where its middle stands, from the top of the window.</summary>
    const float Seal = 120, SealAt = 0.42f;

    readonly Element seal;
    readonly Element? words;
    RenderTexture? mask;
    Material? mist;

    public Veil(string title = "", string sub = "", int titleSize = 0, int subSize = 0)
    {
        Cover = new Element { Name = "rh-cover", Absolute = true, Left = 0, Top = 0, Right = 0, Bottom = 0, BackgroundColor = Colours.White };
        Cover.PointerDown += e => { if (Cover.Pickable) e.StopPropagation(); };
        seal = Cover.Add(new Element { Absolute = true, Width = Seal, Height = Seal, Pickable = false, BackgroundImage = Resources.Load<Texture>("UI/start-logo") });
        if (title.Length == 0) return;
        words = Cover.Add(new Element { Absolute = true, Left = 0, Right = 0, AlignItems = Align.Center, Pickable = false });
        words.Add(Text(title, titleSize, Theme.InkOnWhite, bold: true));
        words.Add(Text(sub, subSize, Theme.InkSoftOnWhite)).MarginTop = 8;
    }

    public Element Cover { get; }

    /// <summary>Hangs the veil over everything in a window of this size.</summary>
    public void Hang(Element root, float width, float height)
    {
        root.Add(Cover);
        (seal.Left, seal.Top) = ((width - Seal) / 2, SealAt * height - Seal / 2);
        if (words is not null) words.Top = SealAt * height + Seal / 2 + 16;
    }

    /// <summary>Draws the veil as far open as it is at a moment between 0, all closed, and 1, all gone.</summary>
    public void Open(float t, int width, int height)
    {
        // Half as fine as the window; nobody sees that in mist.
        (width, height) = (Math.Max(2, width / 2), Math.Max(2, height / 2));
        if (mask is null || (mask.Width, mask.Height) != (width, height))
        {
            mask?.Destroy();
            mask = new RenderTexture("Veil", width, height, TextureFormat.Rgba8, depth: false);
            (Cover.BackgroundImage, Cover.ImageFit, Cover.BackgroundColor) = (mask, ImageFit.Cover, default);
        }
        mist ??= new Material(Shader.Find("RevealMask")!);
        mist.Set("_Size", new Vector4(width, height, 0, 0));
        mist.Set("_Centre", new Vector4(0.5f, SealAt, 0, 0));
        mist.Set("_T", t);
        mist.Set("_Swirl", 1);
        mist.Set("_Edge", 0.3f);
        Graphics.Paint(mask, mist);
        seal.Opacity = 1 - Maths.Clamp01(t / 0.08f);
        // Towards the end presses reach the island.
        if (t > 0.8f) (Cover.Name, Cover.Pickable) = ("", false);
    }

    public void Dispose()
    {
        Cover.Remove();
        mask?.Destroy();
        mist?.Destroy();
    }
}
