using System.Buffers.Binary;
using System.IO.Hashing;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Reedhaven.Workshop;

/// <summary>
/// Keeps slow pieces in the user's cache folder. The shelf is named after the build of the code that makes them,
/// so that any change of it makes everything anew; shelves of older builds are cleared away.
/// </summary>
static class Larder
{
    static readonly Lazy<string?> shelf = new(Open);

    public static object Keep(string path, Type kind, Func<object> make)
    {
        if (kind != typeof(Texture)) throw new NotSupportedException($"only textures can be kept, not a {kind.Name}");
        if (shelf.Value is not { } folder) return make();
        var file = Path.Combine(folder, path.Replace('/', '.'));
        if (Read(file) is { } kept) return kept;
        var made = (Texture)make();
        Write(file, made);
        return made;
    }

    static string? Open()
    {
        try
        {
            var folder = Path.Combine(Files.CacheFolder, "Art-" + Build());
            Directory.CreateDirectory(folder);
            Directory.SetLastWriteTimeUtc(folder, DateTime.UtcNow);
            // Versions of the game may take turns or run side by side, so a few shelves stay, and all that are in use.
            foreach (var old in Directory.GetDirectories(Files.CacheFolder, "Art-*").OrderByDescending(Directory.GetLastWriteTimeUtc).Skip(4))
                if (Directory.GetLastWriteTimeUtc(old) < DateTime.UtcNow.AddHours(-1)) Directory.Delete(old, true);
            return folder;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Once($"[Workshop] no cache folder, slow pieces are made at each start: {e.Message}");
            return null;
        }
    }

    /// <summary>Changes with the workshop and with the maths and noise that it works with.</summary>
    static string Build()
    {
        Span<byte> sum = stackalloc byte[16], one = stackalloc byte[16];
        foreach (var part in (ReadOnlySpan<Type>)[typeof(Larder), typeof(Noise), typeof(Maths)])
        {
            part.Module.ModuleVersionId.TryWriteBytes(one);
            for (var i = 0; i < 16; i++) sum[i] ^= one[i];
        }
        return Convert.ToHexStringLower(sum[..8]);
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly record struct Header(int Width, int Height, int Layers, int Mips, TextureFormat Format, TextureKind Kind,
        TextureFilter Filter, TextureWrap Wrap, int Anisotropy, int GenerateMips);

    static Texture? Read(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            ReadOnlySpan<byte> content = File.ReadAllBytes(file);
            var rest = Unseal(content);
            if (rest.IsEmpty) throw new InvalidDataException("its sum is wrong");
            var h = MemoryMarshal.Read<Header>(rest);
            rest = rest[Unsafe.SizeOf<Header>()..];
            var texture = new Texture(Path.GetFileName(file), h.Width, h.Height, h.Format, h.Kind, h.Layers, h.Mips)
            {
                Filter = h.Filter, Wrap = h.Wrap, Anisotropy = h.Anisotropy, GenerateMips = h.GenerateMips != 0,
            };
            for (var m = 0; m < h.Mips; m++)
            {
                var pixels = texture.Pixels<byte>(m);
                rest[..pixels.Length].CopyTo(pixels);
                rest = rest[pixels.Length..];
            }
            texture.Apply();
            return texture;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Once($"[Workshop] the cached \"{Path.GetFileName(file)}\" is unreadable and made anew: {e.Message}");
            return null;
        }
    }

    static void Write(string file, Texture t)
    {
        var content = new MemoryStream();
        content.Write(stackalloc byte[SealBytes]);
        content.Write(MemoryMarshal.AsBytes([new Header(t.Width, t.Height, t.Layers, t.Mips, t.Format, t.Kind, t.Filter, t.Wrap, t.Anisotropy, t.GenerateMips ? 1 : 0)]));
        for (var m = 0; m < t.Mips; m++) content.Write(t.Pixels<byte>(m));
        try
        {
            // Another version of the game may have cleared the shelf since, which this makes good.
            Files.Replace(file, Seal(content.GetBuffer().AsSpan(0, (int)content.Length)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Once($"[Workshop] \"{Path.GetFileName(file)}\" could not be kept: {e.Message}");
        }
    }

    // Each file begins with a sum over its rest. After a power cut it may have its full length and hold nothing but zeros.
    const int SealBytes = sizeof(ulong);

    static ReadOnlySpan<byte> Seal(Span<byte> content)
    {
        BinaryPrimitives.WriteUInt64LittleEndian(content, XxHash3.HashToUInt64(content[SealBytes..]));
        return content;
    }

    /// <summary>What lies behind the sum; nothing when it does not fit.</summary>
    static ReadOnlySpan<byte> Unseal(ReadOnlySpan<byte> content) =>
        content.Length > SealBytes && BinaryPrimitives.ReadUInt64LittleEndian(content) == XxHash3.HashToUInt64(content[SealBytes..]) ? content[SealBytes..] : [];
}
