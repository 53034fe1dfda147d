namespace Reedhaven;

/// <summary>Finds where paths go through a wall.</summary>
public static class LabGates
{
    /// <summary>Distance between the points at which a wall is tried.</summary>
    const float Step = 0.03f;

    /// <summary>A gate spans so many of them; what is wider runs along the wall instead of through it.</summary>
    const int Fewest = 3, Most = 26;

    /// <param name="paved">Whether a path lies at a point.</param>
    /// <param name="moons">There are round gates for broad paths.</param>
    public static List<(float s, float width)> Find(LabWallSpec w, Func<Vector2, bool> paved, bool moons)
    {
        var gates = new List<(float s, float width)>();
        var length = w.Length;
        if (length < 0.3f) return gates;
        var (run, along) = (0, new LabWallSpec.Walk(w.pts));
        for (var n = 0; n * Step <= length + Step; n++)
        {
            if (n * Step <= length && paved(along.At(n * Step).at))
            {
                run++;
                continue;
            }
            if (run is >= Fewest and <= Most) Add((n - run + n - 1) * Step / 2, run * Step);
            run = 0;
        }
        return gates;

        void Add(float centre, float width)
        {
            var moon = moons && LabWallSpec.IsMoon(width);
            var span = LabWallSpec.GateSpan(width, moon);
            if (length <= span + 0.1f) return;
            centre = Math.Clamp(centre, span / 2 + 0.04f, length - span / 2 - 0.04f);
            if (!gates.Exists(g => MathF.Abs(g.s - centre) < (LabWallSpec.GateSpan(g.width, moon) + span) / 2)) gates.Add((centre, width));
        }
    }
}
