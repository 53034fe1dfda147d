/*
 * Mirrors main-memory textures on the device and keeps the copies current on demand. Of is the way
 * in: it creates storage on first use, uploads when the texture's version has moved on, and sets
 * filter and wrap when they differ from those last applied. Each copy hangs on its texture's Gpu
 * field and is also listed in all under a weak reference. Sweep uses that list to free copies
 * whose texture was collected or destroyed, a few per call, and FreeAll empties it at once.
 */
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>A texture on the device, kept like the one in main memory.</summary>
sealed unsafe class GpuTexture
{
    static readonly List<(WeakReference<Texture> Texture, GpuTexture Held)> all = [];
    /// <summary>
    /// Index last visited by Sweep, kept between calls so that the next one goes on from there.
    /// </summary>
    static int looked;

    public uint Id;
    /// <summary>
    /// Negative until the first upload, which tells Upload to send everything and ignore any dirty
    /// rectangle.
    /// </summary>
    int version = -1;
    (TextureFilter, TextureWrap, int) look;

    /// <summary>The device's name for the texture, with its pixels brought up to date.</summary>
    public static uint Of(Texture t)
    {
        var held = t.Gpu as GpuTexture;
        if (held is null)
        {
            t.Gpu = held = new GpuTexture();
            all.Add((new WeakReference<Texture>(t), held));
            held.Create(t);
        }
        if (held.version != t.Version) held.Upload(t);
        if (held.look != (t.Filter, t.Wrap, t.Anisotropy)) held.SetLook(t);
        return held.Id;
    }

    /// <summary>Looks at some of the textures and frees those that have ended.</summary>
    public static void Sweep()
    {
        // Visits at most 32 entries, so with 100 textures and nothing to free a full round takes
        // four calls. The count is tested again each time because removals may empty the list, and
        // the modulo below would then divide by zero.
        for (var n = Math.Min(all.Count, 32); n > 0 && all.Count > 0; n--)
        {
            // The modulo also brings the index back into range after the list has shrunk or been
            // cleared.
            looked = (looked + 1) % all.Count;
            var (reference, held) = all[looked];
            if (reference.TryGetTarget(out var texture) && !texture.IsDestroyed) continue;
            DeviceState.Forget();
            Gpu.Gl.DeleteTexture(held.Id);
            if (texture is not null) texture.Gpu = null;
            // Fills the gap with the last entry instead of shifting the list; its order carries no
            // meaning. An entry moved here is looked at in a later round.
            all[looked] = all[^1];
            all.RemoveAt(all.Count - 1);
        }
    }

    public static void FreeAll()
    {
        foreach (var (reference, held) in all)
        {
            Gpu.Gl.DeleteTexture(held.Id);
            if (reference.TryGetTarget(out var texture)) texture.Gpu = null;
        }
        all.Clear();
    }

    public static TextureTarget Target(TextureKind kind) => kind switch
    {
        TextureKind.Array => TextureTarget.Texture2DArray,
        TextureKind.Volume => TextureTarget.Texture3D,
        TextureKind.Cube => TextureTarget.TextureCubeMap,
        _ => TextureTarget.Texture2D,
    };

    /// <summary>
    /// The sized format is used to allocate storage, the other two describe the pixels in main
    /// memory. A format without an arm of its own is treated as one float channel, so a new one has
    /// to be added here.
    /// </summary>
    public static (SizedInternalFormat Sized, PixelFormat Format, PixelType Type) Format(TextureFormat f) => f switch
    {
        TextureFormat.R8 => (SizedInternalFormat.R8, PixelFormat.Red, PixelType.UnsignedByte),
        TextureFormat.Rgba8 => (SizedInternalFormat.Rgba8, PixelFormat.Rgba, PixelType.UnsignedByte),
        TextureFormat.Rgba8Srgb => (SizedInternalFormat.Srgb8Alpha8, PixelFormat.Rgba, PixelType.UnsignedByte),
        TextureFormat.Rg32F => (SizedInternalFormat.RG32f, PixelFormat.RG, PixelType.Float),
        TextureFormat.Rgba16F => (SizedInternalFormat.Rgba16f, PixelFormat.Rgba, PixelType.HalfFloat),
        _ => (SizedInternalFormat.R32f, PixelFormat.Red, PixelType.Float),
    };

    /// <summary>
    /// Counts levels down to a single pixel: 256 by 64 gives 1 + 8 = 9, and 300 by 300 also gives 9
    /// because the logarithm is cut to 8.
    /// </summary>
    static int Levels(Texture t) =>
        t.GenerateMips ? 1 + (int)Math.Log2(Math.Max(t.Width, t.Height)) : t.Mips;

    void Create(Texture t)
    {
        var gl = Gpu.Gl;
        gl.CreateTextures(Target(t.Kind), 1, out Id);
        var format = Format(t.Format).Sized;
        uint levels = (uint)Levels(t), width = (uint)t.Width, height = (uint)t.Height;
        // This storage is immutable, so size, format and level count are fixed from here on. A
        // cube goes through the 2D call, which allocates all six faces.
        if (t.Kind is TextureKind.Array or TextureKind.Volume) gl.TextureStorage3D(Id, levels, format, width, height, (uint)t.Layers);
        else gl.TextureStorage2D(Id, levels, format, width, height);
    }

    void Upload(Texture t)
    {
        var gl = Gpu.Gl;
        var (_, format, type) = Format(t.Format);
        // The dirty rectangle counts only for level 0 and only after a first full upload; the
        // other stored levels are always sent whole.
        var part = version < 0 ? (0, 0, t.Width, t.Height) : t.dirty ?? (0, 0, t.Width, t.Height);
        // Rows are tightly packed. With OpenGL's default alignment of 4, a row of five R8 pixels
        // would be read as eight bytes and the picture would slant.
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        for (var level = 0; level < t.Mips; level++)
        {
            var (x, y, width, height) = level == 0 ? part : (0, 0, Math.Max(1, t.Width >> level), Math.Max(1, t.Height >> level));
            var row = Math.Max(1, t.Width >> level);
            // The row length is that of the whole level, so a narrower rectangle still steps to
            // the right place in the next row.
            gl.PixelStore(PixelStoreParameter.UnpackRowLength, row);
            fixed (byte* pixels = t.Pixels<byte>(level))
            {
                // First pixel of the rectangle: with rows of 256, x = 10, y = 2 and 4 bytes per
                // pixel, it lies (2 * 256 + 10) * 4 = 2088 bytes in.
                var from = pixels + (y * row + x) * t.PixelBytes;
                if (t.Kind == TextureKind.Flat) gl.TextureSubImage2D(Id, level, x, y, (uint)width, (uint)height, format, type, from);
                else
                {
                    gl.PixelStore(PixelStoreParameter.UnpackImageHeight, Math.Max(1, t.Height >> level));
                    // The rectangle is sent for all layers, or for a cube's six faces as layers.
                    // The full image height set above lets the device find where the next layer
                    // begins.
                    gl.TextureSubImage3D(Id, level, x, y, 0, (uint)width, (uint)height, (uint)(t.Kind == TextureKind.Cube ? 6 : t.Layers), format, type, from);
                    gl.PixelStore(PixelStoreParameter.UnpackImageHeight, 0);
                }
            }
        }
        // Pixel store settings belong to the context, so they go back to the default for later
        // uploads.
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        // Has to follow the upload, as the smaller levels are computed from level 0.
        if (t.GenerateMips) gl.GenerateTextureMipmap(Id);
        version = t.Version;
        t.dirty = null;
    }

    void SetLook(Texture t)
    {
        var gl = Gpu.Gl;
        var several = Levels(t) > 1;
        // Mipmap filters are chosen only if there are several levels; Bilinear and Trilinear with
        // one level both end as plain Linear.
        var small = (t.Filter, several) switch
        {
            (TextureFilter.Point, false) => TextureMinFilter.Nearest,
            (TextureFilter.Point, true) => TextureMinFilter.NearestMipmapNearest,
            (TextureFilter.Bilinear, true) => TextureMinFilter.LinearMipmapNearest,
            (TextureFilter.Trilinear, true) => TextureMinFilter.LinearMipmapLinear,
            _ => TextureMinFilter.Linear,
        };
        var large = t.Filter == TextureFilter.Point ? TextureMagFilter.Nearest : TextureMagFilter.Linear;
        var edge = t.Wrap == TextureWrap.Repeat ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge;
        gl.TextureParameter(Id, TextureParameterName.TextureMinFilter, (int)small);
        gl.TextureParameter(Id, TextureParameterName.TextureMagFilter, (int)large);
        gl.TextureParameter(Id, TextureParameterName.TextureWrapS, (int)edge);
        gl.TextureParameter(Id, TextureParameterName.TextureWrapT, (int)edge);
        gl.TextureParameter(Id, TextureParameterName.TextureWrapR, (int)edge);
        // The limit stays 1 where the extension is missing or the driver is software, and the
        // parameter is then not touched. Otherwise a wish for 16 on a device with a limit of 8
        // becomes 8.
        if (Gpu.MaxAnisotropy > 1)
            gl.TextureParameter(Id, (TextureParameterName)GLEnum.TextureMaxAnisotropy, Math.Clamp(t.Anisotropy, 1f, Gpu.MaxAnisotropy));
        look = (t.Filter, t.Wrap, t.Anisotropy);
    }
}
