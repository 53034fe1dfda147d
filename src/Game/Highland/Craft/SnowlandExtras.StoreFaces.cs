namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>Loose triangles, coloured as they are added: some faces, their tint, the next faces.</summary>
    public sealed class StoreFaces
    {
        public readonly TriList faces = new();
        public readonly GrowList<Color> colors = new();

        /// <summary>Colours all that was added since the last tint.</summary>
        public void Tint(Color color) => colors.Append(faces.pos.Count - colors.Count).Fill(color);

        /// <summary>A mesh of its own, to be placed many times. Builders heed its colours if its name ends with ".baked".</summary>
        public Mesh Bake(string name)
        {
            RequireTints();
            var mesh = Mesh.Make(name, faces.pos.Span, faces.Normals(), [], faces.idx.Span);
            mesh.Set<Color>(VertexAttribute.Colour, colors.Span);
            return mesh;
        }

        /// <summary>Adds all faces to a builder.</summary>
        public void Emit(GeoBuilder dst, in Matrix4x4 f)
        {
            if (faces.pos.Count == 0) return;
            RequireTints();
            var first = dst.Count;
            dst.AddTris(faces, f, Colours.White);
            colors.Span.CopyTo(dst.col.From(first));
        }

        void RequireTints()
        {
            if (colors.Count != faces.pos.Count) throw new InvalidOperationException("Untinted store geometry");
        }
    }
}
