using System.Buffers;

namespace Reedhaven.Engine;

/// <summary>
/// Large arrays that go round while a scene lasts. The platform's own pool would keep for long what a large town once
/// took, so each scene begins with an empty one, and what the last scene still held goes to the collector.
/// </summary>
static class Storage<T>
{
    sealed record Pool(int Scene, ArrayPool<T> Arrays);

    static volatile Pool? pool;

    public static T[] Rent(int length) => Now.Rent(length);

    public static void Return(T[] array) => Now.Return(array);

    static ArrayPool<T> Now
    {
        get
        {
            var p = pool;
            if (p is null || p.Scene != Scene.Number) pool = p = new Pool(Scene.Number, ArrayPool<T>.Create(1 << 28, 256));
            return p.Arrays;
        }
    }
}
