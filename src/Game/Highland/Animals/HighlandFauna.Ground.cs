namespace Reedhaven;

// On what ground they stand and walk
public sealed partial class HighlandFauna
{
    /// <summary>Whether an animal may stand at a point, and the height of the ground there in any case.</summary>
    bool GroundAt(HighlandSpecies kind, float x, float z, out float y)
    {
        var (w, terrain) = (island.World, island.Terrain);
        y = terrain.HeightAt(x, z);
        var herd = kind >= HighlandSpecies.Yak;
        if (y < 0.045f || herd && y > 1.9f || kind == HighlandSpecies.Bharal && y < 1.35f || kind == HighlandSpecies.Marmot && y > 2.3f) return false;

        var (slope, span) = kind switch
        {
            HighlandSpecies.Crane => (0.048f, 0.18f),
            HighlandSpecies.Bharal => (0.092f, 0.22f),
            HighlandSpecies.Yak => (0.048f, 0.37f),
            _ => (0.048f, 0.15f),
        };
        for (var corner = 0; corner < 4; corner++)
        {
            float cx = x + (corner % 2 == 0 ? -span : span), cz = z + (corner < 2 ? -span : span);
            if (!IsFree(w, Grid.Cell(cx), Grid.Cell(cz)) || MathF.Abs(terrain.HeightAt(cx, cz) - y) > slope) return false;
        }

        int i = Grid.Cell(x), j = Grid.Cell(z);
        for (var n = 0; herd && n < 9; n++)
            if (!IsFree(w, i + n % 3 - 1, j + n / 3 - 1)) return false;
        return (kind != HighlandSpecies.Crane || IsShore(w, i, j)) && !InStream(x, z) && !InScene(x, z, span);
    }

    /// <summary>The streams as they ran when the animals last settled.</summary>
    List<List<Vector3>> streams = [];

    bool InStream(float x, float z)
    {
        // Their points are close enough together to look at every third.
        const float Wide = 0.3f;
        foreach (var path in streams)
            for (var n = 0; n < path.Count; n += 3)
                if (MathF.Abs(path[n].X - x) < Wide && MathF.Abs(path[n].Z - z) < Wide) return true;
        return false;
    }

    /// <summary>Whether an animal would stand in a loom, a well or whatever else is at work there.</summary>
    bool InScene(float x, float z, float span)
    {
        const float Wide = 0.25f;
        if (island.BuiltStreetStops is not { } stops) return false;
        foreach (var stop in stops)
            if (MathF.Abs(stop.at.X - x) < Wide + span && MathF.Abs(stop.at.Z - z) < Wide + span) return true;
        return false;
    }

    static bool IsFree(World w, int i, int j) => w.Editable(i, j) && w.G(i, j) == Ground.Land && w.F(i, j) == Feature.None;

    static bool IsShore(World w, int i, int j)
    {
        for (var dj = -2; dj <= 2; dj++)
            for (var di = -2; di <= 2; di++)
                if (di * di + dj * dj <= 5 && w.Inside(i + di, j + dj) && w.G(i + di, j + dj) == Ground.Water) return true;
        return false;
    }

    /// <summary>Whether an animal can walk straight from one point to another, without a step that is too high for it.</summary>
    bool Segment(HighlandSpecies kind, Vector3 start, Vector3 end)
    {
        var n = Math.Max(1, Maths.Ceil(Vector3.Distance(start, end) / 0.14f));
        var before = start.Y;
        for (var k = 1; k <= n; k++)
        {
            var p = Vector3.Lerp(start, end, k / (float)n);
            if (!GroundAt(kind, p.X, p.Z, out var y) || MathF.Abs(y - before) > 0.09f) return false;
            before = y;
        }
        return true;
    }

    /// <summary>Upright on the slope, looking along a heading.</summary>
    Quaternion GroundFrame(Vector3 at, Vector3 heading)
    {
        const float Reach = 0.09f;
        var t = island.Terrain;
        var up = Maths.Normalise(new Vector3(
            t.HeightAt(at.X - Reach, at.Z) - t.HeightAt(at.X + Reach, at.Z),
            2 * Reach,
            t.HeightAt(at.X, at.Z - Reach) - t.HeightAt(at.X, at.Z + Reach)));
        return Rotation.Look(heading - up * Vector3.Dot(heading, up), up);
    }
}
