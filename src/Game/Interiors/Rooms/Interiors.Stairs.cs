/*
 * Builds the stairs and the rails around the holes they lead up through. StairFlight sets treads
 * between two sloping stringers and adds a handrail; WellRail fences the hole on the storey above.
 * Both are called by the shell once the walls stand, with places that the plan has fixed.
 */
namespace Reedhaven;

public sealed partial class Interiors
{
    /// <summary>A straight flight of open treads from its foot to the back, with a rail on its free side.</summary>
    void StairFlight(float x0, float x1, float zBack, float zFoot, float yFrom, float yTo, bool againstLeft)
    {
        // The flight's own shading box is held in self while stringers and treads are made, and
        // self must be 0 again before other pieces follow.
        joiner.self = joiner.Occ(new(x0, yFrom + 0.02f, zBack), new(x1, yTo, zFoot), 2);
        var way = new Vector3(0, yTo - yFrom, zBack - zFoot);
        Stringer(x0 + 0.004f);
        Stringer(x1 - 0.004f);
        // Eleven treads divide the height into twelve steps, as the upper floor is the last: a
        // climb of 0.456 gives steps of 0.038.
        for (var i = 1; i < 12; i++)
        {
            var t = i / 12f;
            float y = yFrom + way.Y * t, z = zFoot + way.Z * t;
            joiner.Wood(new(x0 + 0.007f, y - 0.006f, z - 0.016f), new(x1 - 0.007f, y, z + 0.008f), Board);
        }
        joiner.self = 0;

        // The rail stands just outside the flight, on the side away from the wall.
        var x = againstLeft ? x1 + 0.002f : x0 - 0.002f;
        var newel = new Vector3(x, yFrom + 0.14f, zFoot + 0.01f);
        joiner.Rod(newel, new(x, yTo + 0.12f, zBack + 0.02f), 0.0028f, Frame, Kind.WoodZ, 8);
        joiner.Rod(newel with { Y = yFrom }, newel, 0.0035f, Frame, Kind.WoodY, 8);

        void Stringer(float at)
        {
            var first = joiner.g.Count;
            var middle = new Vector3(at, (yFrom + yTo) / 2 + 0.004f, (zBack + zFoot) / 2);
            joiner.g.Box(Matrix4x4.TRS(middle, Rotation.Look(way, Up), new(0.006f, 0.022f, way.Length())), Frame);
            joiner.Tag(first, Kind.WoodY);
        }
    }

    /// <summary>Rails before the hole through which one arrives, and beside it where no wall is.</summary>
    void WellRail(Room r)
    {
        var (w, y) = (r.well, r.lo.Y);
        var front = w.Bottom + 0.004f;
        Rail(new(w.X, y, front), new(w.Right, y, front));
        // A hole against one side wall gets its second rail on the opposite side; the small margin
        // allows for rounding.
        if (w.X <= r.lo.X + 0.001f) Beside(w.Right + 0.004f);
        else if (w.Right >= r.hi.X - 0.001f) Beside(w.X - 0.004f);

        // The side rail starts 0.06 before the back edge and meets the front rail at the corner.
        void Beside(float x) => Rail(new(x, y, w.Y + 0.06f), new(x, y, front));

        void Rail(Vector3 a, Vector3 b)
        {
            var high = Up * 0.15f;
            joiner.Rod(a + high, b + high, 0.0035f, Frame, Kind.WoodX, 8);
            joiner.Rod(a + high / 2, b + high / 2, 0.0022f, Frame, Kind.WoodX, 6);
            // Posts about every 0.045 with at least two gaps: a rail of 0.36 has nine posts, the
            // two at its ends thicker.
            var n = Math.Max(2, Maths.Round(Vector3.Distance(a, b) / 0.045f));
            for (var i = 0; i <= n; i++)
            {
                var foot = a + (b - a) * ((float)i / n);
                joiner.Rod(foot, foot + high, i == 0 || i == n ? 0.005f : 0.0022f, Frame, Kind.WoodY, 6);
            }
        }
    }
}
