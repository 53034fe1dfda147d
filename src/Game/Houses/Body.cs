namespace Reedhaven;

public static partial class Houses
{
    /// <summary>
    /// The rooms of a house as one sees them from outside, where they do not simply fill its plot. All places are in its own frame, heights
    /// above the floor of their storey.
    /// </summary>
    public sealed class Body
    {
        /// <summary>In the middle of the ground storey, or of that and the wing, with the ground floor where <see cref="Interiors.FloorY"/> has it.</summary>
        public required Matrix4x4 frame;

        /// <summary>From the ground up.</summary>
        public required List<Storey> storeys;

        /// <summary>The storeys of a lower wing beside its court, if it has one.</summary>
        public List<Storey> wing = [];

        /// <summary>How far from the middle the house is cut open: to the left, to the back, to the right, to the front.</summary>
        public Vector4 reach;
    }

    /// <param name="walls">Their outer faces, x along the front and y out of it.</param>
    public readonly record struct Storey(Rect walls, List<Hole> holes);

    /// <summary>An opening in an outer wall.</summary>
    /// <param name="wall">0 is the front, 1 the back, 2 left, 3 right.</param>
    /// <param name="from">Where it begins along the wall; to is its other end.</param>
    /// <param name="window">Glazed; through all others one looks into the house.</param>
    public readonly record struct Hole(int wall, float from, float to, float foot, float head, bool window)
    {
        /// <summary>One that is known by the face of a leaning wall and by its place from the middle of that.</summary>
        public static Hole OnFace(in Rect walls, int face, float x, float width, float foot, float head, bool window)
        {
            var middle = face switch
            {
                0 => walls.Center.X + x,
                1 => walls.Center.Y - x,
                2 => walls.Center.X - x,
                _ => walls.Center.Y + x,
            };
            var wall = face switch { 0 => 0, 1 => 3, 2 => 1, _ => 2 };
            return new Hole(wall, middle - width / 2, middle + width / 2, foot, head, window);
        }

        /// <summary>It reaches down to the floor.</summary>
        public bool Door => !window && foot < 0.03f;
    }
}
