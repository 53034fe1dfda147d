namespace Reedhaven;

/// <summary>
/// The design of a house built by hand. A rectangle has four sides: 0 the front, 1 the back, 2 and 3 the ends; a round plan
/// has one for each of its faces.
/// </summary>
public sealed class LabHouseSpec
{
    /// <summary>Width of a passage through the house.</summary>
    public const float PassageW = 0.32f;

    /// <summary>Length and depth; for a round plan the length is its diameter.</summary>
    public float Lf = 1.3f, Wf = 0.85f;

    /// <summary>Height of the walls, of the roof above them, and of the floor above the ground.</summary>
    public float H = 0.62f, rise = 0.42f, elev;

    /// <summary>Length of the ridge as a part of the house's: 1 is a gable roof, 0 a pyramid.</summary>
    public float ridge = 1;

    public bool roof, lanterns;

    // Choices, as the tables of the lab number them; −1 leaves one to the builder
    public int seed, kind, walls, ends, tiles, recipe, dormers;
    public int upper = -1, band = -1, trade = -1, ridgeStyle = -1, sweep = -1;

    /// <summary>Number of faces of a round plan, 0 for a rectangle.</summary>
    public int poly;

    /// <summary>An alpha of 0 keeps the builder's colour.</summary>
    public Color wallTint, woodTint, roofTint;

    // Places along a side run from −0.5 to 0.5
    public List<(int side, int floor, float t)> windows = [];
    public List<LabIvy> ivy = [];
    public List<LabDecor> decor = [];

    // Found from what stands around it and never stored; places along a side in units from its middle
    public List<(int side, float t, float w)> doors = [];
    public List<(int side, float t)> stairs = [];
    public List<float> passages = [];
    public List<(Vector2 offset, float yaw, Vector2 half)> others = [];
    public bool joinLeft, joinRight;

    /// <summary>How far the ground lies below the foot of the walls, at the corners (−x, +z), (+x, +z), (+x, −z) and (−x, −z).</summary>
    public Vector4 drop;

    /// <summary>Takes over what was found around the same house before it was designed anew.</summary>
    public void TakeSurroundings(LabHouseSpec from)
    {
        (doors, stairs, passages, others) = (from.doors, from.stairs, from.passages, from.others);
        (joinLeft, joinRight, drop) = (from.joinLeft, from.joinRight, from.drop);
    }

    public bool Polygon => poly > 0;
    public bool Pavilion => kind == 1;
    public bool Gabled => !Polygon && ridge > 0.97f;

    /// <summary>The front is built like one in a street.</summary>
    public bool FullFront => !Polygon && (recipe != 0 || upper >= 0);
    public int Sweep => sweep >= 0 ? sweep : (int)(MathF.Abs(seed * 0.618034f) % 1 * 3);
    public int Faces => poly >= 1 ? poly : 4;
    public int Floors => !Pavilion && H > 0.793f ? 2 : 1;
    public float Circum => Lf / 2;
    public float Apothem => Polygon ? MathF.Cos(MathF.PI / poly) * Lf / 2 : Wf / 2;

    /// <summary>Degrees from the front to the way a side looks.</summary>
    public float FaceYaw(int side) => Polygon ? side * 360f / poly : side switch { 0 => 0, 1 => 180, 2 => 90, _ => -90 };

    /// <summary>From the centre to a side.</summary>
    public float HalfDepth(int side) => Polygon ? Apothem : side < 2 ? Wf / 2 : Lf / 2;
    public float Len(int side) => Polygon ? MathF.Sin(MathF.PI / poly) * Lf : side < 2 ? Lf : Wf;

    /// <summary>Height of the ground below a point of the plan, seen from the foot of the walls: 0 or less.</summary>
    public float GroundAt(float x, float z)
    {
        var (u, v) = (Maths.Clamp01(x / Lf + 0.5f), Maths.Clamp01(z / (Polygon ? Lf : Wf) + 0.5f));
        return -Maths.Lerp(Maths.Lerp(drop.W, drop.Z, u), Maths.Lerp(drop.X, drop.Y, u), v);
    }

    public static int Bays(float len) => Math.Max(1, Maths.Round(len / 0.42f));

    public bool IsPassage(int side, float x) =>
        side <= 1 && !Polygon && passages.Exists(p => MathF.Abs((side == 0 ? x : -x) - p) < 0.2f);

    /// <summary>The windows of a new house; the middle of the front stays free for the door.</summary>
    public void DefaultWindows()
    {
        windows.Clear();
        if (Polygon)
        {
            var step = poly > 11 ? 4 : 1;
            for (var face = step; face < poly; face += step) windows.Add((face, 0, 0));
            windows.Add((0, 1, 0));
            for (var face = 2 * step; face < poly; face += 2 * step) windows.Add((face, 1, 0));
            return;
        }
        var n = Bays(Lf);
        for (var i = 0; i < n; i++)
        {
            var t = (i + 0.5f) / n - 0.5f;
            if (n < 3 || i != n / 2) windows.Add((0, 0, t));
            if (i % 2 == 0) windows.Add((0, 1, t));
        }
        windows.Add((1, 0, 0));
        windows.Add((1, 1, 0));
    }

    /// <summary>Opens a window in a bay, or closes the one that is there.</summary>
    public void ToggleWindow(int side, int floor, float t)
    {
        var n = Bays(Len(side));
        var bay = BayOf(t);
        var open = windows.FindIndex(w => w.side == side && w.floor == floor && BayOf(w.t) == bay);
        if (open >= 0) windows.RemoveAt(open);
        else windows.Add((side, floor, (bay + 0.5f) / n - 0.5f));

        int BayOf(float at) => Math.Clamp(Maths.Floor((at + 0.5f) * n), 0, n - 1);
    }
}
