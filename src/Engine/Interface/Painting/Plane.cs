using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>
/// One sheet of drawn pixels. The planes of a panel lie over each other; what moves has a plane of its own, so that
/// moving, fading and scaling it draws nothing anew.
/// </summary>
sealed class Plane
{
    const int MostDirt = 12, Step = 64;

    readonly List<PixelRect> dirt = [];

    /// <summary>What the texture covers, in the plane's own pixels.</summary>
    public PixelRect Held { get; private set; }
    public Texture? Texture { get; private set; }

    /// <summary>What the elements on it cover in this round.</summary>
    public PixelRect Content;

    /// <summary>Where that lies in the window.</summary>
    public PixelRect OnScreen;

    /// <summary>How the plane is laid over the picture, when it is a layer.</summary>
    public OverlayQuad Quad;
    public bool IsLayer;
    public Element? Owner;
    public int Round;

    public bool IsDirty => dirt.Count > 0;

    /// <summary>Says that a rectangle must be drawn anew.</summary>
    public void Soil(PixelRect area)
    {
        if (area.IsEmpty) return;
        for (var i = 0; i < dirt.Count; i++)
        {
            var both = dirt[i].Union(area);
            if (both.Area > (dirt[i].Area + area.Area) * 5 / 4 && dirt.Count < MostDirt) continue;
            dirt.RemoveAt(i);
            Soil(both);
            return;
        }
        dirt.Add(area);
    }

    /// <summary>Makes sure that the texture covers a rectangle. A new texture is drawn from scratch.</summary>
    public void Reserve(PixelRect area)
    {
        if (area.IsEmpty || Texture is not null && Held.Holds(area)) return;
        if (Texture is not null) area = area.Union(Held with { Right = Math.Min(Held.Right, area.Right), Bottom = Math.Min(Held.Bottom, area.Bottom) });
        Texture?.Destroy();
        int width = (area.Width + Step - 1) / Step * Step, height = (area.Height + Step - 1) / Step * Step;
        Held = new PixelRect(area.Left, area.Top, area.Left + width, area.Top + height);
        Texture = new Texture("Interface", width, height, TextureFormat.Rgba8);
        dirt.Clear();
        dirt.Add(Held);
    }

    /// <summary>Draws what is dirty and returns the number of pixels drawn.</summary>
    public unsafe long Repaint(Canvas canvas, Action<PixelRect> draw)
    {
        if (Texture is null) { dirt.Clear(); return 0; }
        var drawn = 0L;
        fixed (byte* pixels = Texture.Pixels<byte>())
        {
            using var surface = SKSurface.Create(new SKImageInfo(Texture.Width, Texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)pixels, Texture.Width * 4);
            var target = canvas.Target = surface.Canvas;
            target.Translate(-Held.Left, -Held.Top);
            foreach (var patch in dirt)
            {
                var area = patch.Shared(Held);
                if (area.IsEmpty) continue;
                target.Save();
                target.ClipRect(Canvas.Skia(area));
                target.Clear(SKColors.Transparent);
                draw(area);
                target.Restore();
                Texture.Apply(area.Left - Held.Left, area.Top - Held.Top, area.Width, area.Height);
                drawn += area.Area;
            }
        }
        dirt.Clear();
        return drawn;
    }

    public void Free()
    {
        Texture?.Destroy();
        Texture = null;
        Held = default;
        dirt.Clear();
    }
}
