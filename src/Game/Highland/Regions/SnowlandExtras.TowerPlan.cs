namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>
    /// Where the walls of a tower and their openings are. There are three of them: square, star-shaped, and with cut corners. Face k runs from
    /// point k of the ring to the next; face 0 has the door and looks towards the street.
    /// </summary>
    readonly struct TowerPlan(int variant)
    {
        /// <summary>A doorway or a slit, as shares of its face, and whether its foot or its head lies on the course that was asked for.</summary>
        public readonly record struct Opening(float Middle, float Half, bool Foot, bool Head);

        /// <summary>How deep walls and parapets are, as a share of the plan.</summary>
        public const float Thick = 0.18f, ParapetThick = 0.13f;

        const int DoorCourses = 4;

        public readonly int variant = variant;
        public readonly Vector2[] ring = TowerRing[variant];

        /// <summary>The height of the roof.</summary>
        public readonly float high = variant switch { 0 => 2.57f, 1 => 3.29f, _ => 3.94f };
        public readonly int courses = 4 * variant + 20;

        /// <summary>How many courses lie below the door.</summary>
        public readonly int below = variant switch { 0 => 5, 1 => 7, _ => 10 };

        public float Course => high / courses;
        public float Entry => below * Course;
        public float Parapet => variant == 1 ? 0.105f : 0.087f;

        /// <summary>A point of a face, from its left end (0) to its right (1). Walls lean inwards above the ground.</summary>
        /// <param name="inset">From the face towards the middle of the tower (1).</param>
        public Vector3 At(int face, float u, float y, float inset)
        {
            Vector2 a = ring[face], b = ring[(face + 1) % ring.Length], q = a + (b - a) * u;
            var s = (1 - inset) * (1 - 0.17f * Maths.Clamp01(y / high));
            return new Vector3(q.X * 0.84f * s - 0.042f, y, q.Y * 0.44f * s - 0.48f);
        }

        /// <summary>What a course of a face leaves open.</summary>
        public Opening? OpeningAt(int face, int course)
        {
            if (Middle(face, course) is not { } middle) return null;
            var door = Door(face, course);
            var half = variant switch { 0 => door ? 0.17f : 0.105f, 1 => door ? 0.4f : 0.16f, _ => door ? 0.27f : 0.105f };
            return new Opening(middle, half, Middle(face, course - 1) is null, Middle(face, course + 1) is null);
        }

        bool Door(int face, int course) => face == 0 && course >= below && course < below + DoorCourses;

        float? Middle(int face, int course)
        {
            if (Door(face, course)) return 0.5f;
            // Slits two courses high, every six courses, now left and now right
            var step = course + (face == 0 ? -2 : -(3 * face % 5) - 1);
            var slits = face == 0 ? course > below + DoorCourses : variant != 1 || face % 3 == 1;
            if (!slits || step % 6 is not (0 or 1) || course <= 1 || course + 1 >= courses) return null;
            return (face + step / 6) % 2 != 0 ? 0.59f : 0.39f;
        }
    }
}
