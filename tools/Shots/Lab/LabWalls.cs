/*
 * Shows walls, fences and houses that follow a line of points in map coordinates. Build describes
 * each as a LabWallSpec; Free shifts an outline to its place and closes it, and Wall finds the
 * height it stands on, has it built through Stand and moves its caption. Paint adds a hill to the
 * base meadow, so some lines have to follow changing ground. In each closed spec the last point
 * repeats the first.
 */
namespace Reedhaven.Shots.Lab;

using Town = Reedhaven.Houses;

/// <summary>Walls and fences drawn by hand, on level ground and over a hill, with every gate, and houses of any outline.</summary>
public sealed class LabWalls : LabShot
{
    static readonly Vector2 hill = new(5, 5);

    protected override Vector2 Neighbour => new(-8, -4);

    protected override void Paint(World w)
    {
        base.Paint(w);
        Shape(w, SculptMode.Hill, 4, 0.1f, 5, hill);
    }

    public override void Build()
    {
        base.Build();

        // Walls
        Wall("直墙、门、月洞门", new() { seed = 6151, pts = [new(-5, -3.5f), new(-0.2f, -3.5f)], gates = [(1, 0.24f), (3.4f, 0.6f)] });
        Wall("折墙", new() { seed = 12302, pts = [new(0.6f, -3.5f), new(2, -3.5f), new(2, -2.5f), new(2.8f, -1.9f), new(4, -2.3f), new(4.2f, -3.3f), new(3.2f, -2.9f)] });
        Wall("篱笆", new() { seed = 3, height = 0.2f, pts = [new(5, -3.5f), new(6.4f, -3.5f), new(7.3f, -2.8f)], gates = [(0.7f, 0.24f)] });
        Wall("上色", new() { seed = 9, height = 0.5f, tint = Colours.Parse("#c98f6a"), pts = [new(5, -2), new(6.6f, -2)], gates = [(0.8f, 0.3f)] });

        // Over a hill
        Wall("翻山墙", new() { seed = 18453, pts = [hill + new Vector2(-4.5f, -0.6f), hill + new Vector2(-1, -0.8f), hill + new Vector2(1.5f, 0), hill + new Vector2(4.5f, -0.4f)], gates = [(2, 0.24f)] });
        Wall("山上篱笆", new() { seed = 4, height = 0.2f, pts = [hill + new Vector2(-4, -2), hill + new Vector2(0, -2.4f), hill + new Vector2(3.6f, -1.8f)] });

        // Houses
        List<Vector2> circle = [.. Enumerable.Range(0, 25).Select(static n => Turned(n * MathF.Tau / 24) * 0.9f)];
        // The circle has 25 points at steps of 15 degrees, the last back on the first, and is
        // centred on its place. Outlines that begin at (0, 0) have a corner there instead.
        Free("圆屋", new(-5.6f, 0.4f), 4, circle, (1.4f, 0.24f));
        Free("曲尺屋", new(-4, -0.6f), 5, [new(0, 0), new(2, 0), new(2, 0.8f), new(0.8f, 0.8f), new(0.8f, 2), new(0, 2), new(0, 0)], (1, 0.24f));
        // Gates are measured along the outline: 4.5 passes the first side of about 3.01 and the
        // second of 0.7, and so falls on the third, the back.
        Free("长屋", new(-1.4f, -0.4f), 7, [new(0, 0), new(3, 0.2f), new(3, 0.9f), new(0, 0.7f), new(0, 0)], (1.5f, 0.24f), (4.5f, 0.3f));
        Free("歪屋", new(-5, 3.6f), 6, [new(-0.9f, -0.3f), new(-0.3f, -0.8f), new(0.6f, -0.6f), new(1.1f, 0), new(0.7f, 0.7f), new(-0.1f, 0.5f), new(-0.7f, 0.8f), new(-0.9f, -0.3f)]);
        Free("回字屋", new(-3, 2.6f), 8, [new(0, 0), new(2.4f, 0), new(2.4f, 2), new(1.7f, 2), new(1.7f, 0.7f), new(0.7f, 0.7f), new(0.7f, 2), new(0, 2), new(0, 0)], (1.2f, 0.24f));
        // Closed but without a roof, so Wall builds its body and skips FreeRoofParts.
        Wall("院子", new() { seed = 11, height = 0.4f, closed = true, roof = false, gates = [(0.8f, 0.24f)], pts = [new(7, 0), new(8.5f, 0), new(8.5f, 1.2f), new(7, 1.2f), new(7, 0)] });
        Free("坡上屋", new(3.4f, 5.4f), 10, [new(0, 0), new(1.5f, 0), new(1.5f, 0.9f), new(0, 0.9f), new(0, 0)], (0.8f, 0.24f));

        static Vector2 Turned(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
    }

    /// <summary>
    /// ConvertAll makes a new list, so the outline passed in keeps its own coordinates. Without
    /// gates the house has no opening of its own.
    /// </summary>
    void Free(string name, Vector2 at, int seed, List<Vector2> outline, params (float, float)[] gates) =>
        Wall(name, new() { seed = seed, height = 0.57f, closed = true, pts = outline.ConvertAll(p => p + at), gates = [.. gates] });

    /// <summary>As the lab does it, a house stands on the highest ground below it.</summary>
    void Wall(string name, LabWallSpec w)
    {
        // An open line takes its foot from its first point and may rise or fall from there. The
        // empty list is no valid input: Max and the index both throw.
        var foot = w.closed ? w.pts.Max(Ground) : Ground(w.pts[0]);
        w.ground = p => Ground(p) - foot;
        // Stand puts the object at the ground of the origin plus the lift, so subtracting
        // Ground(default) leaves it exactly at foot. With foot 0.5 and 0.1 at the origin, the lift
        // is 0.4. The points need no shift, as the object stands at x and z 0. The ground function
        // must be set before this call, which builds at once.
        Stand(name, default, 0, foot - Ground(default), P =>
        {
            if (!w.closed) Town.LabWallParts(P, w);
            else
            {
                Town.FreeHouseParts(P, w);
                if (w.roof) Town.FreeRoofParts(P, w);
            }
        });
        var front = w.pts.MinBy(static p => p.Y);
        // Replaces the caption that Stand has just added, so the name must not be empty. The text
        // goes 0.3 before the frontmost point; for the courtyard, x is 38 / 5 = 7.6, since the
        // repeated corner counts twice.
        captions[^1] = (new Vector3(w.pts.Average(static p => p.X), Ground(front), front.Y - 0.3f), name);

        float Ground(Vector2 p) => Island.Terrain.HeightAt(p.X, p.Y);
    }

    public override IReadOnlyList<Look> Looks =>
    [
        Front(0, 0, 17, 0, 0.75f),
        Front(-3, -3.5f, 4.4f),
        Front(2.4f, -2.9f, 3.6f),
        Front(6.2f, -2.9f, 3.2f),
        Front(5, 4.5f, 7, 0.2f, 1.05f),
        Front(-4.4f, 0.4f, 4.2f, 0.2f, 0.8f),
        Front(0, 0.2f, 3.6f, 0.3f, 0.8f),
        Front(-3.2f, 3.5f, 5, 0.3f, 0.7f),
        Front(-3, -3.5f, 3, hour: 20),
        Front(4, 5.6f, 3.6f, 0.5f),
        Front(-3, 0, 8, MathF.PI, 0.9f),
        Front(7.7f, 0.6f, 3, 0.2f, 0.8f),
        new Look(new Vector3(-3.6f, 0.62f, -4.6f), new Vector3(-1.4f, 0.6f, -3.3f)) { FieldOfView = 55 },
        new Look(new Vector3(-3.6f, 0.62f, -1.7f), new Vector3(-3, 0.65f, -0.6f)) { FieldOfView = 60 },
        new Look(new Vector3(5, 0.6f, -4.3f), new Vector3(6, 0.45f, -3.2f)) { FieldOfView = 55 },
    ];
}
