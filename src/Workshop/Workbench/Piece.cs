using System.Diagnostics;

namespace Reedhaven.Workshop;

/// <summary>One thing the workshop can make, and how long it took when it was made.</summary>
public sealed class Piece(string path, Type kind, bool keep, Func<object> make)
{
    public string Path => path;

    /// <summary>What comes out: a mesh, a texture, an icon.</summary>
    public Type Kind => kind;

    /// <summary>Milliseconds of the last making; 0 when it has not been asked for.</summary>
    public double Milliseconds { get; private set; }

    public object Make() => Make(anew: false);

    /// <summary>Makes the piece; anew also where the cache holds it.</summary>
    public object Make(bool anew)
    {
        var start = Stopwatch.GetTimestamp();
        var made = keep && !anew ? Larder.Keep(path, kind, make) : make();
        Milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        return made;
    }
}
