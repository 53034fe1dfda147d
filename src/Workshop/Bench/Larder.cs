/*
 * Stores finished textures as raw files, so that a later start can load them instead of making
 * them again. Keep asks Read for the file and, when that gives null, calls make and hands the
 * result to Write. Open finds the folder once per process. Input and output errors are logged and
 * cost time but no picture, as make can still supply it.
 */
using System.Runtime.InteropServices;

namespace Reedhaven.Workshop;

/// <summary>
/// Keeps slow pieces in the user's cache folder. The shelf is named after the build of the workshop,
/// so that any change of the code makes everything anew; shelves of older builds are cleared away.
/// </summary>
static class Larder
{
    /// <summary>
    /// A null is remembered too, so after a failure the folder is not tried again in this process.
    /// </summary>
    static readonly Lazy<string?> shelf = new(Open);

    public static object Keep(string path, Type kind, Func<object> make)
    {
        // Checked before the folder, so a wrong kind fails on machines without a cache as well.
        if (kind != typeof(Texture)) throw new NotSupportedException($"only textures can be kept, not a {kind.Name}");
        if (shelf.Value is not { } folder) return make();
        // Slashes become dots to keep the shelf flat: "Textures/Goldfish" is stored as
        // "Textures.Goldfish". Paths that differ in just this would share a file.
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
            var root = Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } cache
                ? Path.Combine(cache, "Reedhaven")
                : OperatingSystem.IsWindows()
                    ? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Reedhaven", "Cache")
                    : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache", "Reedhaven");
            // The module's version id differs between builds with different code, and its first 12
            // hex digits name the shelf.
            var folder = Path.Combine(root, "Art-" + typeof(Larder).Module.ModuleVersionId.ToString("N")[..12]);
            // An existing shelf ends the search here, so old ones are cleared when a build makes
            // its own for the first time.
            if (Directory.Exists(folder)) return folder;
            Directory.CreateDirectory(folder);
            // Two versions of the game may take turns; what nobody touched for a month goes.
            foreach (var old in Directory.GetDirectories(root, "Art-*"))
                if (old != folder && Directory.GetLastWriteTimeUtc(old) < DateTime.UtcNow.AddDays(-30)) Directory.Delete(old, true);
            return folder;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Once($"[Workshop] no cache folder, slow pieces are made at each start: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Written and read as raw memory, which is why the flag for mips is an int and no field may
    /// hold a reference. Changed fields need no version number, since a new build starts a new
    /// shelf.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    readonly record struct Header(int Width, int Height, int Layers, int Mips, TextureFormat Format, TextureKind Kind,
        TextureFilter Filter, TextureWrap Wrap, int Anisotropy, int GenerateMips);

    static Texture? Read(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            using var stream = File.OpenRead(file);
            Span<Header> header = stackalloc Header[1];
            // A file cut short throws EndOfStreamException, an IOException, and so ends in the
            // catch below as a miss.
            stream.ReadExactly(MemoryMarshal.AsBytes(header));
            var h = header[0];
            var texture = new Texture(Path.GetFileName(file), h.Width, h.Height, h.Format, h.Kind, h.Layers, h.Mips)
            {
                Filter = h.Filter, Wrap = h.Wrap, Anisotropy = h.Anisotropy, GenerateMips = h.GenerateMips != 0,
            };
            // The header has already fixed the size of each level, so the levels follow one
            // another without lengths, in the order Write puts them.
            for (var m = 0; m < h.Mips; m++) stream.ReadExactly(texture.Pixels<byte>(m));
            texture.Apply();
            return texture;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or OverflowException or OutOfMemoryException or ArgumentException)
        {
            Log.Once($"[Workshop] the cached \"{Path.GetFileName(file)}\" is unreadable and made anew: {e.Message}");
            return null;
        }
    }

    static void Write(string file, Texture t)
    {
        // The process id keeps two running games from writing to the same draft.
        var draft = $"{file}.{Environment.ProcessId}";
        try
        {
            using (var stream = File.Create(draft))
            {
                Header[] header = [new(t.Width, t.Height, t.Layers, t.Mips, t.Format, t.Kind, t.Filter, t.Wrap, t.Anisotropy, t.GenerateMips ? 1 : 0)];
                stream.Write(MemoryMarshal.AsBytes<Header>(header));
                for (var m = 0; m < t.Mips; m++) stream.Write(t.Pixels<byte>(m));
            }
            // The stream has to be closed before the move. Moving a finished draft into place
            // keeps readers from finding half a file under the final name.
            File.Move(draft, file, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Once($"[Workshop] \"{Path.GetFileName(file)}\" could not be kept: {e.Message}");
        }
    }
}
