namespace Reedhaven;

// Stone that carries a house where the ground falls away below it.
public static partial class Houses
{
    const float StepHeight = 0.075f;

    /// <summary>How far single stones stand out of what they face.</summary>
    const float StoneThick = 0.03f;

    /// <summary>A block of stone with courses of single stones on its front and back.</summary>
    static void Masonry(HouseParts P, in Matrix4x4 T, float x0, float x1, float z0, float z1, float bottom, float top, Rand r)
    {
        bottom -= 0.04f;
        P.stone.Box(T * Geo.Mat((x0 + x1) / 2, (bottom + top) / 2, (z0 + z1) / 2, x1 - x0, top - bottom, z1 - z0 - StoneThick), Geo.Vary(PlinthStone, r.N(), 0.06f));
        Courses(P, T, x0, x1, z0 + StoneThick / 2, bottom, top, r);
        Courses(P, T, x0, x1, z1 - StoneThick / 2, bottom, top, r);
    }

    /// <summary>A terrace of single stones around a core, from the level of the origin down to the ground.</summary>
    public static void LabTerrace(HouseParts P, Vector2 size, float drop, int seed)
    {
        var r = new Rand(Noise.Hash(seed, 5, 733));
        var bottom = -drop - 0.04f;
        P.stone.Box(Geo.Mat(0, bottom / 2, 0, size.X - StoneThick, -bottom, size.Y - StoneThick), Geo.Vary(PlinthStone, r.N(), 0.06f));
        for (var side = 0; side < 4; side++)
        {
            var (wide, deep) = side % 2 == 0 ? (size.X, size.Y) : (size.Y, size.X);
            Courses(P, Geo.Frame(0, 0, 0, side * MathF.PI / 2), -wide / 2, wide / 2, (deep - StoneThick) / 2, bottom, 0, r);
        }
    }

    /// <summary>Courses of single stones along x, their middle at z.</summary>
    static void Courses(HouseParts P, in Matrix4x4 T, float x0, float x1, float z, float bottom, float top, Rand r)
    {
        var courses = Math.Max(1, Maths.Round((top - bottom) / 0.11f));
        var tall = (top - bottom) / courses;
        for (var course = 0; course < courses; course++)
            for (var x = x0; x < x1 - 0.001f;)
            {
                // No sliver is left at the end
                var length = 0.18f + 0.16f * r.N();
                if (x1 - x - length < 0.1f) length = x1 - x;
                P.stone.Box(T * Geo.Mat(x + length / 2, bottom + tall * (course + 0.5f), z, length - 0.006f, tall - 0.005f, StoneThick), Geo.Vary(Stone, r.N(), 0.14f));
                x += length;
            }
    }

    /// <summary>Stairs from a door down to the ground, where that is more than one step below.</summary>
    /// <param name="edge">Where the level before the door ends.</param>
    /// <param name="ground">The height of the ground so far before the door.</param>
    static void StepsDown(HouseParts P, Matrix4x4 T, float x, float edge, float from, Func<float, float> ground, Rand r)
    {
        var drop = from - ground(edge + 0.1f);
        var count = Math.Min((int)(drop / StepHeight), 6);
        for (var n = 1; n <= count; n++) Step(n);
        // A last one, level with what they lead to, or they would seem to end below it
        if (count > 0) Step(0);

        void Step(int down)
        {
            var top = from - drop * down / (count + 1);
            var z = edge + 0.07f * (down + 0.5f);
            var foot = ground(z) - 0.03f;
            if (top > foot) P.stone.Box(T * Geo.Mat(x, (top + foot) / 2, z, 0.34f, top - foot, 0.07f), Geo.Vary(Stone, r.N(), 0.1f));
        }
    }
}
