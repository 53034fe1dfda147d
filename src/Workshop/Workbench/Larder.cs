using System.Buffers.Binary;
using System.IO.Hashing;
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
        if (kind != typeof(Texture) && kind != typeof(Mesh)) throw new NotSupportedException($"only textures and meshes can be kept, not a {kind.Name}");
        if (shelf.Value is not { } folder) return make();
        var file = Path.Combine(folder, path.Replace('/', '.'));
        if (Read(file, kind) is { } kept) return kept;
        var made = make();
        // Only plain meshes have a form on the shelf; the few others are made at each start.
        if (made is not Mesh { SubMeshes.Count: > 1 } and not Mesh { BlendShapes.Count: > 0 }) Write(file, made);
        return made;
    }

    static string? Open()
    {
        try
        {
            var folder = Path.Combine(Files.CacheFolder, "Art-" + Build());
            Directory.CreateDirectory(folder);
            Directory.SetLastWriteTimeUtc(folder, DateTime.UtcNow);
            ClearOldShelves();
            return folder;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Once($"[Workshop] no cache folder, slow pieces are made at each start: {e.Message}");
            return null;
        }
    }

    /// <summary>Versions of the game may take turns or run side by side, so a few shelves stay, and all that are in use.</summary>
    static void ClearOldShelves()
    {
        try
        {
            foreach (var old in Directory.GetDirectories(Files.CacheFolder, "Art-*").OrderByDescending(Directory.GetLastWriteTimeUtc).Skip(4))
                if (Directory.GetLastWriteTimeUtc(old) < DateTime.UtcNow.AddHours(-1)) Directory.Delete(old, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Another program that starts at the same moment clears the same shelves.
            Log.Once($"[Workshop] old art stays in the cache for now: {e.Message}");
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

    static object? Read(string file, Type kind)
    {
        if (!File.Exists(file)) return null;
        try
        {
            var content = File.ReadAllBytes(file);
            if (Unseal(content).IsEmpty) throw new InvalidDataException("its sum is wrong");
            using var from = new BinaryReader(new MemoryStream(content, SealBytes, content.Length - SealBytes));
            return kind == typeof(Mesh) ? ReadMesh(from) : ReadTexture(from);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Once($"[Workshop] the cached \"{Path.GetFileName(file)}\" is unreadable and made anew: {e.Message}");
            return null;
        }
    }

    static void Write(string file, object piece)
    {
        var content = new MemoryStream();
        using var to = new BinaryWriter(content);
        to.Write(stackalloc byte[SealBytes]);
        if (piece is Mesh m) Write(to, m);
        else Write(to, (Texture)piece);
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

    [StructLayout(LayoutKind.Sequential)]
    readonly record struct TextureHead(int Width, int Height, int Layers, int Mips, TextureFormat Format, TextureKind Kind,
        TextureFilter Filter, TextureWrap Wrap, int Anisotropy, int GenerateMips);

    static void Write(BinaryWriter to, Texture t)
    {
        to.Write(t.Name);
        to.Write(MemoryMarshal.AsBytes([new TextureHead(t.Width, t.Height, t.Layers, t.Mips, t.Format, t.Kind, t.Filter, t.Wrap, t.Anisotropy, t.GenerateMips ? 1 : 0)]));
        for (var m = 0; m < t.Mips; m++) to.Write(t.Pixels<byte>(m));
    }

    static Texture ReadTexture(BinaryReader from)
    {
        var name = from.ReadString();
        var h = Read<TextureHead>(from);
        var texture = new Texture(name, h.Width, h.Height, h.Format, h.Kind, h.Layers, h.Mips)
        {
            Filter = h.Filter, Wrap = h.Wrap, Anisotropy = h.Anisotropy, GenerateMips = h.GenerateMips != 0,
        };
        for (var m = 0; m < h.Mips; m++) from.BaseStream.ReadExactly(texture.Pixels<byte>(m));
        texture.Apply();
        return texture;
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly record struct MeshHead(int Vertices, int Indices, int Elements, int Bones, int Levels, Bounds Bounds);

    static void Write(BinaryWriter to, Mesh m)
    {
        var triangles = m.IndexCount == 0 ? [] : m.Triangles();
        var levels = m.SubMeshes is [{ Levels: { } all }] ? all.Length : 1;
        to.Write(m.Name);
        to.Write(MemoryMarshal.AsBytes([new MeshHead(m.VertexCount, triangles.Length, m.Layout.Elements.Length, m.BindPoses.Length, levels, m.Bounds)]));
        to.Write(MemoryMarshal.AsBytes(m.Layout.Elements));
        for (var s = 0; s < m.Layout.Streams; s++) to.Write(m.Stream<byte>(s));
        to.Write(MemoryMarshal.AsBytes(triangles.AsSpan()));
        to.Write(MemoryMarshal.AsBytes(m.BindPoses.AsSpan()));
    }

    static Mesh ReadMesh(BinaryReader from)
    {
        var mesh = new Mesh(from.ReadString());
        var h = Read<MeshHead>(from);
        var elements = new VertexElement[h.Elements];
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(elements.AsSpan()));
        mesh.Allocate(h.Vertices, VertexLayout.Of(elements));
        for (var s = 0; s < mesh.Layout.Streams; s++) from.BaseStream.ReadExactly(mesh.Stream<byte>(s));
        var triangles = new int[h.Indices];
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(triangles.AsSpan()));
        mesh.SetIndices(triangles);
        if (h.Levels > 1) mesh.AddCoarseLevel();
        mesh.Bounds = h.Bounds;
        mesh.BindPoses = new Matrix4x4[h.Bones];
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(mesh.BindPoses.AsSpan()));
        return mesh;
    }

    static T Read<T>(BinaryReader from) where T : unmanaged
    {
        T value = default;
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(new Span<T>(ref value)));
        return value;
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
