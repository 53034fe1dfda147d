namespace Reedhaven.Engine;

/// <summary>Everything that takes much memory and has not ended: for censuses and leak hunts.</summary>
public static class LiveObjects
{
    static readonly List<WeakReference<EngineObject>> all = [];
    static int sweepAt = 1024;

    /// <summary>Fills the list with what lives now, in order of birth.</summary>
    public static void List<T>(List<T> into) where T : EngineObject
    {
        into.Clear();
        lock (all)
            foreach (var reference in all)
                if (reference.TryGetTarget(out var o) && o is T { IsDestroyed: false } found) into.Add(found);
    }

    /// <summary>Bytes of everything together.</summary>
    public static long TotalBytes
    {
        get
        {
            long sum = 0;
            lock (all)
                foreach (var reference in all)
                    if (reference.TryGetTarget(out var o) && !o.IsDestroyed) sum += BytesOf(o);
            return sum;
        }
    }

    /// <summary>Bytes that an object takes on the device, or would take.</summary>
    public static long BytesOf(EngineObject o) => o switch
    {
        Mesh m => MeshBytes(m),
        Texture t => TextureBytes(t.Width, t.Height, t.Layers, t.PixelBytes, t.GenerateMips || t.Mips > 1),
        RenderTexture t => TextureBytes(t.Width, t.Height, 1, t.Format == TextureFormat.Rgba16F ? 8 : 4, false) + (t.Depth ? t.Width * t.Height * 4L : 0),
        GraphicsBuffer b => b.Bytes,
        _ => 0,
    };

    internal static void Add(EngineObject o)
    {
        lock (all)
        {
            if (all.Count >= sweepAt)
            {
                all.RemoveAll(static r => !r.TryGetTarget(out var o) || o.IsDestroyed);
                sweepAt = Math.Max(1024, all.Count * 2);
            }
            all.Add(new WeakReference<EngineObject>(o));
        }
    }

    static long MeshBytes(Mesh m)
    {
        var stride = 0;
        for (var s = 0; s < m.Layout.Streams; s++) stride += m.Layout.Stride(s);
        return (long)m.VertexCount * stride + m.IndexCount * 4L;
    }

    static long TextureBytes(int width, int height, int layers, int pixel, bool mips) =>
        (long)width * height * layers * pixel * (mips ? 4 : 3) / 3;
}
