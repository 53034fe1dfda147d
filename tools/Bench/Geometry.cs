namespace Reedhaven.Bench;

/// <summary>Fills a builder of the size of a busy street, beside copying as many bytes.</summary>
public abstract class GeometryAppend : Measurement
{
    protected const int Vertices = 50_000;

    protected readonly GeoBuilder g = new();
    protected readonly Matrix4x4[] places = new Matrix4x4[256];
    protected long bytes;
    long allocated;
    int appends;

    protected abstract void Append(in Matrix4x4 place);

    public override void Prepare()
    {
        var r = new Noise.Rng(0.3f);
        for (var i = 0; i < places.Length; i++)
            places[i] = Geo.Mat(90 * r.Next(), r.Next(), 90 * r.Next(), 0.2f + r.Next(), 0.2f + r.Next(), 0.2f + r.Next(), 6 * r.Next(), 0, i % 3);
    }

    public override void Run()
    {
        g.Clear();
        appends = 0;
        var before = GC.GetAllocatedBytesForCurrentThread();
        while (g.Count < Vertices) Append(places[appends++ & 255]);
        allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        bytes = Size(g);
    }

    protected static long Size(GeoBuilder b) => 68L * b.Count + 4L * b.idx.Count;

    public override void Yardstick() => from.AsSpan(0, (int)bytes).CopyTo(to.AsSpan(apart));

    static readonly byte[] from = GC.AllocateArray<byte>(16 << 20, pinned: true), to = GC.AllocateArray<byte>(16 << 20, pinned: true);

    // Between addresses that end alike a copy takes three times as long.
    static readonly int apart = (int)(Address(from) - Address(to) + 2048 & 4095);

    static long Address(byte[] array) => System.Runtime.InteropServices.Marshal.UnsafeAddrOfPinnedArrayElement(array, 0);

    public override string Note => $"{appends:N0} appends, {bytes / 1e6:0.0} MB, {allocated} bytes allocated";
}

public sealed class GeometryBoxes : GeometryAppend
{
    protected override void Append(in Matrix4x4 place) => g.Box(place, Colours.White);
}

/// <summary>The same with a new builder each time, as every rebuilt chunk has them.</summary>
public sealed class GeometryNewBuilder : GeometryAppend
{
    protected override void Append(in Matrix4x4 place) { }

    public override void Run()
    {
        var fresh = new GeoBuilder();
        for (var i = 0; fresh.Count < Vertices; i++) fresh.Box(places[i & 255], Colours.White);
        bytes = Size(fresh);
        fresh.Release();
    }

    public override string Note => "";
}

/// <summary>The lantern stands for the smooth, textured pieces of the kit.</summary>
public sealed class GeometryKit : GeometryAppend
{
    protected override void Append(in Matrix4x4 place) => g.Add(Kit.LeanLantern, place, Colours.White);
}

public sealed class GeometrySubMeshes : GeometryAppend
{
    protected override void Append(in Matrix4x4 place) => g.AddSub(Kit.LeanLantern, 0, place, Colours.White);
}

/// <summary>Lists of 24 triangles, as a cut wall or a hull has them.</summary>
public sealed class GeometryTriangles : GeometryAppend
{
    readonly TriList list = new();

    public override void Prepare()
    {
        list.PrismX(-1, 1, new(0, 0), new(2, 0), new(2, 1), new(1.5f, 2), new(1, 2.5f), new(0.5f, 2), new(0, 1));
        base.Prepare();
    }

    protected override void Append(in Matrix4x4 place) => g.AddTris(list, place, Colours.White);
}

/// <summary>Work on a full builder.</summary>
public abstract class GeometryFull : GeometryAppend
{
    protected override void Append(in Matrix4x4 place) => g.Box(place, Colours.White, 1);

    public override void Prepare()
    {
        base.Prepare();
        base.Run();
    }

    public override string Note => $"{g.Count:N0} vertices";
}

/// <summary>Turns a full builder into a mesh, beside copying as many bytes as the builder holds.</summary>
public sealed class GeometryMesh : GeometryFull
{
    public override void Run() => g.ToMesh("Bench").UploadAndFree();
}

/// <summary>Compares a full builder with what a part shows, as every swap of a mesh does.</summary>
public sealed class GeometryHash : GeometryFull
{
    public override void Run() => g.ContentHash();
}
