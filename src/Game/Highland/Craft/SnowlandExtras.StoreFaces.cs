namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>Loose triangles, coloured as they are added: some faces, their tint, the next faces.</summary>
    public sealed class StoreFaces
    {
        public readonly TriList faces = new();
        public readonly GrowList<Color> colors = new();

        /// <summary>Colours all that was added since the last tint.</summary>
        public void Tint(Color color)
        {
        }

        /// <summary>A mesh of its own, to be placed many times.</summary>
        public Mesh Bake(string name) => new(name);

        /// <summary>Adds all faces to a builder.</summary>
        public void Emit(GeoBuilder dst, in Matrix4x4 f)
        {
        }
    }
}
