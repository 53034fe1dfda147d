namespace Reedhaven.Engine;

public enum VertexAttribute { Position, Normal, Colour, Uv0, Uv1, Uv2, Uv3, Uv4, Uv5, Tangent, BoneWeights, BoneIndices }

public enum VertexFormat { Float32, Float16, SNorm8, UNorm8, UInt8, UInt16 }

/// <summary>One attribute of a vertex: its format, how many numbers it has, and the stream it lies in.</summary>
public readonly record struct VertexElement(VertexAttribute Attribute, VertexFormat Format, int Numbers, int Stream)
{
    public int Bytes => Numbers * Format switch { VertexFormat.Float32 => 4, VertexFormat.Float16 or VertexFormat.UInt16 => 2, _ => 1 };
}

/// <summary>How vertices lie in memory. Equal layouts are one object, so pools can be kept by layout.</summary>
public sealed class VertexLayout
{
    static readonly List<VertexLayout> known = [];

    readonly VertexElement[] elements;
    readonly int[] offsets;
    readonly int[] strides;

    VertexLayout(VertexElement[] elements)
    {
        this.elements = elements;
        offsets = new int[elements.Length];
        strides = new int[elements.Max(e => e.Stream) + 1];
        for (var i = 0; i < elements.Length; i++)
        {
            offsets[i] = strides[elements[i].Stream];
            strides[elements[i].Stream] += elements[i].Bytes;
        }
    }

    public ReadOnlySpan<VertexElement> Elements => elements;
    public int Streams => strides.Length;
    public int Stride(int stream) => strides[stream];
    public int Offset(int element) => offsets[element];

    public int IndexOf(VertexAttribute attribute)
    {
        for (var i = 0; i < elements.Length; i++)
            if (elements[i].Attribute == attribute) return i;
        return -1;
    }

    public static VertexLayout Of(params VertexElement[] elements)
    {
        lock (known)
        {
            foreach (var layout in known)
                if (layout.elements.AsSpan().SequenceEqual(elements)) return layout;
            var made = new VertexLayout(elements);
            known.Add(made);
            return made;
        }
    }

    /// <summary>Every mesh of the town's builders: position and normal, then colour and texture coordinates.</summary>
    public static readonly VertexLayout Solid = Of(
        new(VertexAttribute.Position, VertexFormat.Float32, 3, 0),
        new(VertexAttribute.Normal, VertexFormat.Float16, 4, 0),
        new(VertexAttribute.Colour, VertexFormat.Float16, 4, 1),
        new(VertexAttribute.Uv0, VertexFormat.Float32, 2, 1));

    /// <summary><see cref="Solid"/> with the two spare channels of animated and billboard vertices.</summary>
    public static readonly VertexLayout SolidWithExtras = Of(
        new(VertexAttribute.Position, VertexFormat.Float32, 3, 0),
        new(VertexAttribute.Normal, VertexFormat.Float16, 4, 0),
        new(VertexAttribute.Colour, VertexFormat.Float16, 4, 1),
        new(VertexAttribute.Uv0, VertexFormat.Float32, 2, 1),
        new(VertexAttribute.Uv1, VertexFormat.Float32, 2, 2),
        new(VertexAttribute.Uv2, VertexFormat.Float32, 3, 2));
}
