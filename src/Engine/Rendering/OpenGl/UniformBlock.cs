using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>Where the members of a shader's block of values lie. Blocks that are laid out alike are one object.</summary>
sealed class UniformBlock
{
    public readonly record struct Member(string Name, UniformType Type, int Offset, int Count, int Stride);

    static readonly Dictionary<string, UniformBlock> known = [];

    readonly Member[] members;

    UniformBlock(int size, Member[] members) => (Size, this.members) = (size, members);

    public int Size { get; }

    /// <summary>Where the values were written last, and in which frame and state.</summary>
    FramePiece piece;
    (int Frame, int Version, ValueTable? Of) writtenAs;

    /// <summary>Where the values lie in this frame, written first where they changed.</summary>
    public FramePiece Current(ValueTable values, int frame)
    {
        if (writtenAs == (frame, values.Version, values)) return piece;
        piece = FrameMemory.Take(Size, Gpu.UniformAlignment);
        Write(piece.As<byte>(), values);
        writtenAs = (frame, values.Version, values);
        return piece;
    }

    public static UniformBlock Of(int size, List<Member> members)
    {
        var key = size + ":" + string.Join(',', members);
        if (!known.TryGetValue(key, out var held)) known[key] = held = new UniformBlock(size, [.. members]);
        return held;
    }

    public static void ForgetAll() => known.Clear();

    public void Write(Span<byte> to, ValueTable values, Shader? defaults = null)
    {
        to.Clear();
        Span<Vector4> one = [default];
        foreach (ref readonly var m in members.AsSpan())
        {
            scoped var list = values[m.Name];
            if (list.Length == 0)
            {
                if (defaults?.Default(m.Name) is not { } value) continue;
                one[0] = value switch { float f => new Vector4(f, 0, 0, 0), Vector4 v => v, _ => default };
                list = one;
            }
            var at = to[m.Offset..];
            switch (m.Type)
            {
                case UniformType.FloatMat4:
                    list[..Math.Min(list.Length, 4 * m.Count)].CopyTo(MemoryMarshal.Cast<byte, Vector4>(at));
                    break;
                case UniformType.Int or UniformType.UnsignedInt or UniformType.Bool:
                    for (var i = 0; i < m.Count && i < list.Length; i++) MemoryMarshal.Write(at[(i * m.Stride)..], (int)list[i].X);
                    break;
                default:
                    var bytes = 4 * (m.Type switch { UniformType.FloatVec2 => 2, UniformType.FloatVec3 => 3, UniformType.FloatVec4 => 4, _ => 1 });
                    for (var i = 0; i < m.Count && i < list.Length; i++)
                        MemoryMarshal.AsBytes(list.Slice(i, 1))[..bytes].CopyTo(at[(i * m.Stride)..]);
                    break;
            }
        }
    }
}
