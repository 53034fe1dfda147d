/*
 * Moves vertex attributes and indices between plain arrays and the packed byte streams of the
 * mesh. Writing goes through Set, which allocates when positions come in another number, lets
 * Include rebuild the layout when an attribute is missing or too narrow, and then stores the
 * values straight or through Put. Reading goes through Read, straight or through Take, while
 * Channel hands out the stored floats themselves. Positions must come first, since they give the
 * vertex count that other attributes have to match.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

// Setting and reading a mesh attribute by attribute. Values are vectors of 2 to 4 floats, whatever format lies underneath.
public sealed partial class Mesh
{
    /// <summary>Places of the bones when the mesh was bound to them.</summary>
    public Matrix4x4[] BindPoses { get; set; } = [];

    public List<BlendShape> BlendShapes { get; } = [];

    /// <summary>A mesh of one submesh, its bounds included; without texture coordinates where that list is empty.</summary>
    public static Mesh Make(string name, ReadOnlySpan<Vector3> positions, ReadOnlySpan<Vector3> normals, ReadOnlySpan<Vector2> uv, ReadOnlySpan<int> triangles)
    {
        var mesh = new Mesh(name);
        // Positions go first because they set the vertex count; with normals first, Set would
        // compare their number with 0 and throw.
        mesh.Set(VertexAttribute.Position, positions);
        mesh.Set(VertexAttribute.Normal, normals);
        if (uv.Length > 0) mesh.Set(VertexAttribute.Uv0, uv);
        mesh.SetIndices(triangles);
        mesh.RecalculateBounds();
        return mesh;
    }

    public bool Has(VertexAttribute attribute) => VertexCount > 0 && Layout.IndexOf(attribute) >= 0;

    /// <summary>Writes one attribute of all vertices. Positions of another number start the mesh afresh.</summary>
    public void Set<T>(VertexAttribute attribute, ReadOnlySpan<T> values) where T : unmanaged
    {
        var numbers = Numbers<T>();
        // Another number of positions leaves a layout of positions alone, so normals, colours and
        // the rest are gone and must be set again. With the same number they are kept: 24
        // positions over 24 vertices only rewrite that attribute.
        if (attribute == VertexAttribute.Position && values.Length != VertexCount)
            Allocate(values.Length, VertexLayout.Of(new VertexElement(attribute, VertexFormat.Float32, numbers, 0)));
        if (values.Length != VertexCount)
            throw new ArgumentException($"The mesh \"{Name}\" has {VertexCount} vertices, not {values.Length}");

        var at = Layout.IndexOf(attribute);
        // An attribute is widened but not narrowed here: Vector4 values over three stored numbers
        // rebuild the layout, Vector2 values over three keep it.
        if (at < 0 || Layout.Elements[at].Numbers < numbers)
        {
            Include(attribute, numbers);
            at = Layout.IndexOf(attribute);
        }

        var element = Layout.Elements[at];
        // Only an exact match is written straight. A wider element takes the other way, where its
        // surplus numbers become 0 instead of keeping old values.
        if (element.Format == VertexFormat.Float32 && element.Numbers == numbers)
        {
            var channel = Channel<T>(attribute);
            for (var i = 0; i < values.Length; i++) channel[i] = values[i];
        }
        else
        {
            var stream = streams[element.Stream].AsSpan();
            var stride = Layout.Stride(element.Stream);
            var floats = MemoryMarshal.Cast<T, float>(values);
            // o is the byte where vertex i holds this attribute. Two given numbers into an element
            // of four write x, y, 0, 0.
            for (int i = 0, o = Layout.Offset(at); i < VertexCount; i++, o += stride)
                for (var n = 0; n < element.Numbers; n++)
                    Put(stream[o..], element.Format, n, n < numbers ? floats[i * numbers + n] : 0);
        }
        Touch();
    }

    /// <summary>A copy of one attribute; empty when the vertices lack it.</summary>
    public T[] Get<T>(VertexAttribute attribute) where T : unmanaged
    {
        if (!Has(attribute)) return [];
        var values = new T[VertexCount];
        Read<T>(attribute, values);
        return values;
    }

    /// <summary>Copies one attribute of the first vertices into the span; numbers that the mesh lacks become 0.</summary>
    public void Read<T>(VertexAttribute attribute, Span<T> into) where T : unmanaged
    {
        CheckReadable();
        var numbers = Numbers<T>();
        var at = Layout.IndexOf(attribute);
        if (at < 0) { into.Clear(); return; }
        var element = Layout.Elements[at];
        // Here a wider element will do, unlike in Set, because surplus numbers can be left unread.
        if (element.Format == VertexFormat.Float32 && element.Numbers >= numbers)
        {
            var channel = new Channel<T>(streams[element.Stream], Layout.Offset(at), Layout.Stride(element.Stream), VertexCount);
            for (var i = 0; i < into.Length; i++) into[i] = channel[i];
            return;
        }
        var stream = streams[element.Stream].AsSpan();
        var stride = Layout.Stride(element.Stream);
        var floats = MemoryMarshal.Cast<T, float>(into);
        for (int i = 0, o = Layout.Offset(at); i < into.Length; i++, o += stride)
            for (var n = 0; n < numbers; n++)
                floats[i * numbers + n] = n < element.Numbers ? Take(stream[o..], element.Format, n) : 0;
    }

    /// <summary>One attribute in place, where it lies as floats. Call <see cref="Touch()"/> after writing.</summary>
    public Channel<T> Channel<T>(VertexAttribute attribute) where T : unmanaged
    {
        CheckReadable();
        var at = Layout.IndexOf(attribute);
        // A reference needs real floats underneath, so packed formats are refused; a wider float
        // element is fine, as the stride steps over the surplus.
        if (at < 0 || Layout.Elements[at] is not { Format: VertexFormat.Float32 } element || element.Numbers < Numbers<T>())
            throw new InvalidOperationException($"The mesh \"{Name}\" does not hold {attribute} as {Numbers<T>()} floats");
        return new Channel<T>(streams[element.Stream], Layout.Offset(at), Layout.Stride(element.Stream), VertexCount);
    }

    /// <summary>The vertex numbers of one submesh at one level of detail, three for each triangle.</summary>
    public int[] Triangles(int subMesh = 0, int level = 0)
    {
        var part = subMeshes[subMesh];
        var (start, count) = part.Level(level);
        var list = new int[count];
        ReadIndices(start, list);
        // Stored indices count from the submesh's base vertex; with a base of 100 a stored 5 comes
        // out as 105.
        if (part.BaseVertex != 0)
            for (var i = 0; i < count; i++) list[i] += part.BaseVertex;
        return list;
    }

    /// <summary>Copies indices as they are stored, from a place in the index list.</summary>
    public void ReadIndices(int start, Span<int> into)
    {
        CheckReadable();
        if (WideIndices)
        {
            MemoryMarshal.Cast<byte, int>(indices).Slice(start, into.Length).CopyTo(into);
            return;
        }
        var narrow = MemoryMarshal.Cast<byte, ushort>(indices).Slice(start, into.Length);
        for (var i = 0; i < into.Length; i++) into[i] = narrow[i];
    }

    // Adds or widens an attribute. The order of attributes is fixed, so that meshes with equal attributes share a layout.
    void Include(VertexAttribute attribute, int numbers)
    {
        // Bone indices are whole numbers, so they are stored as UInt16 and get there from float
        // values through Put.
        var format = attribute == VertexAttribute.BoneIndices ? VertexFormat.UInt16 : VertexFormat.Float32;
        var elements = new List<VertexElement>();
        foreach (var e in Layout.Elements)
            if (e.Attribute != attribute) elements.Add(e);
        elements.Add(new VertexElement(attribute, format, numbers, 0));
        elements.Sort((a, b) => (Group(a.Attribute), a.Attribute).CompareTo((Group(b.Attribute), b.Attribute)));
        int stream = -1, group = -1;
        for (var i = 0; i < elements.Count; i++)
        {
            // A new stream begins where the group changes, so absent groups leave no gap:
            // positions and bone indices alone get streams 0 and 1.
            if (Group(elements[i].Attribute) != group) (group, stream) = (Group(elements[i].Attribute), stream + 1);
            elements[i] = elements[i] with { Stream = stream };
        }

        var (before, old) = (Layout, streams);
        // Detached first, because Allocate would otherwise reuse or return arrays that are still
        // to be copied from.
        streams = [];
        Allocate(VertexCount, VertexLayout.Of([.. elements]));
        for (var i = 0; i < Layout.Elements.Length; i++)
        {
            var to = Layout.Elements[i];
            var from = before.IndexOf(to.Attribute);
            // A new or widened attribute is not carried over; its bytes stay undefined until Set,
            // the caller, writes all vertices.
            if (from < 0 || before.Elements[from] is var was && (was.Format, was.Numbers) != (to.Format, to.Numbers)) continue;
            Move(old[before.Elements[from].Stream], before.Offset(from), before.Stride(before.Elements[from].Stream),
                 streams[to.Stream], Layout.Offset(i), Layout.Stride(to.Stream), to.Bytes);
        }
        foreach (var s in old) Return(s);

        // What changes with the pose lies apart from what stays.
        static int Group(VertexAttribute a) => a switch
        {
            VertexAttribute.Position or VertexAttribute.Normal or VertexAttribute.Tangent => 0,
            VertexAttribute.Colour or VertexAttribute.Uv0 => 1,
            _ => 2,
        };
    }

    void Move(byte[] from, int fromOffset, int fromStride, byte[] to, int toOffset, int toStride, int bytes)
    {
        for (var i = 0; i < VertexCount; i++)
            from.AsSpan(fromOffset + i * fromStride, bytes).CopyTo(to.AsSpan(toOffset + i * toStride));
    }

    /// <summary>
    /// Holds for types made of floats alone: Vector3 has 12 bytes, so 3 numbers.
    /// </summary>
    static int Numbers<T>() where T : unmanaged => Unsafe.SizeOf<T>() / sizeof(float);

    /// <summary>
    /// The span starts at the element and n counts numbers, not bytes. A stored SNorm8 of -128
    /// would give about -1.008, hence the lower limit.
    /// </summary>
    static float Take(ReadOnlySpan<byte> at, VertexFormat format, int n) => format switch
    {
        VertexFormat.Float32 => MemoryMarshal.Cast<byte, float>(at)[n],
        VertexFormat.Float16 => (float)MemoryMarshal.Cast<byte, Half>(at)[n],
        VertexFormat.SNorm8 => MathF.Max((sbyte)at[n] / 127f, -1),
        VertexFormat.UNorm8 => at[n] / 255f,
        VertexFormat.UInt8 => at[n],
        _ => MemoryMarshal.Cast<byte, ushort>(at)[n],
    };

    /// <summary>
    /// Values out of range are clamped for the integer formats. In SNorm8, -1 becomes -127, kept as
    /// byte 129, which Take reads as -1 again. The unnormalised integers are cut rather than
    /// rounded, so 3.7 is stored as 3.
    /// </summary>
    static void Put(Span<byte> at, VertexFormat format, int n, float v)
    {
        switch (format)
        {
            case VertexFormat.Float32: MemoryMarshal.Cast<byte, float>(at)[n] = v; break;
            case VertexFormat.Float16: MemoryMarshal.Cast<byte, Half>(at)[n] = (Half)v; break;
            case VertexFormat.SNorm8: at[n] = (byte)(sbyte)Maths.Round(Maths.Clamp(v, -1, 1) * 127); break;
            case VertexFormat.UNorm8: at[n] = (byte)Maths.Round(Maths.Clamp01(v) * 255); break;
            case VertexFormat.UInt8: at[n] = (byte)Maths.Clamp(v, 0, 255); break;
            default: MemoryMarshal.Cast<byte, ushort>(at)[n] = (ushort)Maths.Clamp(v, 0, 65535); break;
        }
    }
}
