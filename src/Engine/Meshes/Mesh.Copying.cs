/*
 * Copies vertex streams and indices as bytes into storage of the new mesh, while the bind pose
 * array and the blend shape objects stay shared with the source.
 */
namespace Reedhaven.Engine;

// A mesh of its own with the same content
public sealed partial class Mesh
{
    public Mesh Copy(string name)
    {
        CheckReadable();
        var copy = new Mesh(name) { Bounds = Bounds, BindPoses = BindPoses, WideIndices = WideIndices, IndexCount = IndexCount };
        copy.Allocate(VertexCount, Layout);
        for (var s = 0; s < Layout.Streams; s++) Stream<byte>(s).CopyTo(copy.Stream<byte>(s));
        copy.indices = Room(copy.indices, IndexBytes.Length);
        IndexBytes.CopyTo(copy.indices);
        copy.subMeshes.AddRange(subMeshes);
        copy.BlendShapes.AddRange(BlendShapes);
        // Raised by hand, because the indices were written without SetIndices.
        copy.IndexVersion++;
        copy.Touch();
        return copy;
    }
}
