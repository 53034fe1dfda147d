namespace Reedhaven;

// Boxes and rolls without the sides that nobody sees. A street has tens of thousands of them.
public static partial class Houses
{
    static Mesh? face, stile, rail, plate, batten, rafterEnd, halfRoll, halfRollClosed, postFoot, roundTop;

    /// <summary>Lists that a builder fills and adds at once, one for what faces up and one for what faces down.</summary>
    static readonly TriList scratch = new(), scratchBelow = new();

    /// <summary>The front of a box.</summary>
    static Mesh FrontFace => face ??= Geo.BoxWithout("Face", n => n.Z < 0.5f);

    /// <summary>A board or post standing against a wall, its ends covered.</summary>
    static Mesh Stile => stile ??= Geo.BoxWithout("Stile", n => n.Z < -0.5f || MathF.Abs(n.Y) > 0.5f);

    /// <summary>A bar lying against a wall between two posts.</summary>
    static Mesh CrossRail => rail ??= Geo.BoxWithout("Rail", n => n.Z < -0.5f || MathF.Abs(n.X) > 0.5f);

    /// <summary>A thin plate between a floor and a ceiling. Its sides share their corners: too small and dark for edges to show.</summary>
    static Mesh Plate => plate ??= MeshOf("Plate",
        [new(-0.5f, -0.5f, -0.5f), new(-0.5f, 0.5f, -0.5f), new(0.5f, -0.5f, -0.5f), new(0.5f, 0.5f, -0.5f), new(0.5f, -0.5f, 0.5f), new(0.5f, 0.5f, 0.5f), new(-0.5f, -0.5f, 0.5f), new(-0.5f, 0.5f, 0.5f)],
        [.. new[] { new Vector3(-1, 0, -1), new(1, 0, -1), new(1, 0, 1), new(-1, 0, 1) }.SelectMany(n => Enumerable.Repeat(Vector3.Normalize(n), 2))],
        [.. Enumerable.Range(0, 4).SelectMany(k => new[] { 2 * k, 2 * k + 1, (2 * k + 3) % 8, 2 * k, (2 * k + 3) % 8, (2 * k + 2) % 8 })]);

    /// <summary>A board along z, its ends covered by the next ones.</summary>
    static Mesh Batten => batten ??= Geo.BoxWithout("Batten", n => MathF.Abs(n.Z) > 0.5f);

    /// <summary>A rafter under a roof; its outer end, at +z, is seen.</summary>
    static Mesh RafterEnd => rafterEnd ??= MeshOf("Rafter",
        [
            new(-0.5f, 0.5f, -0.5f), new(-0.5f, 0.5f, 0.5f), new(-0.5f, -0.5f, -0.5f), new(-0.5f, -0.5f, 0.5f),
            new(0.5f, -0.5f, -0.5f), new(0.5f, -0.5f, 0.5f), new(0.5f, 0.5f, -0.5f), new(0.5f, 0.5f, 0.5f),
            new(-0.5f, -0.5f, 0.5f), new(0.5f, -0.5f, 0.5f), new(0.5f, 0.5f, 0.5f), new(-0.5f, 0.5f, 0.5f),
        ],
        [
            -Vector3.UnitX, -Vector3.UnitX, Vector3.Normalize(new(-1, -0.5f, 0)), Vector3.Normalize(new(-1, -0.5f, 0)),
            Vector3.Normalize(new(1, -0.5f, 0)), Vector3.Normalize(new(1, -0.5f, 0)), Vector3.UnitX, Vector3.UnitX,
            Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ,
        ],
        [0, 2, 1, 1, 2, 3, 2, 4, 3, 3, 4, 5, 4, 6, 5, 5, 6, 7, 8, 9, 10, 8, 10, 11]);

    /// <summary>A round top, flat or heaped, seen from above.</summary>
    static Mesh RoundTop
    {
        get
        {
            if (roundTop is not null) return roundTop;
            const int sides = 14;
            var (pos, nor, idx) = (new List<Vector3> { Vector3.UnitY }, new List<Vector3> { Vector3.UnitY }, new List<int>());
            for (var k = 0; k < sides; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * k / sides);
                pos.Add(new Vector3(cos, 0, sin));
                nor.Add(Vector3.Normalize(new Vector3(cos, 1, sin)));
                idx.AddRange([0, 1 + (k + 1) % sides, 1 + k]);
            }
            return roundTop = MeshOf("Top", pos, nor, idx);
        }
    }

    /// <summary>The upper half of a tile roll along y, bulging towards +z, and the same with its upper end closed.</summary>
    static Mesh HalfRoll => halfRoll ??= MakeHalfRoll(false);
    static Mesh HalfRollClosed => halfRollClosed ??= MakeHalfRoll(true);

    /// <summary>The drum under a post, without what foot and shaft cover.</summary>
    static Mesh PostFoot => postFoot ??= Lathe("Foot", [new(0.92f, 0), new(1.07f, 0.42f), new(0.8f, 1)], 10);

    static Mesh MakeHalfRoll(bool closed)
    {
        // A little more than a half, so that no light falls in below
        const int sides = 3;
        const float from = -0.2f, sweep = MathF.PI + 0.4f;
        var (pos, nor, idx) = (new List<Vector3>(), new List<Vector3>(), new List<int>());
        for (var i = 0; i <= sides; i++)
        {
            var (sin, cos) = MathF.SinCos(from + sweep * i / sides);
            var n = new Vector3(cos, 0, sin);
            // Corners stand out, so that the flats between them lie where the round would
            pos.AddRange([new Vector3(1.1f * cos, -0.5f, 1.1f * sin), new Vector3(1.1f * cos, 0.5f, 1.1f * sin)]);
            nor.AddRange([n, n]);
        }
        for (var k = 0; k < sides; k++) idx.AddRange([2 * k, 2 * k + 1, 2 * k + 2, 2 * k + 1, 2 * k + 3, 2 * k + 2]);
        if (closed)
        {
            var first = pos.Count;
            for (var i = 0; i <= sides; i++)
            {
                pos.Add(pos[2 * i + 1]);
                nor.Add(Vector3.UnitY);
            }
            for (var k = 1; k < sides; k++) idx.AddRange([first, first + k + 1, first + k]);
        }
        return MeshOf(closed ? "Closed roll" : "Roll", pos, nor, idx);
    }

    /// <summary>Lays a half roll from a to b on a roof that faces up.</summary>
    static Matrix4x4 Laid(Vector3 a, Vector3 b, Vector3 up, float width, float depth, float longer)
    {
        var way = b - a;
        var along = Maths.Normalise(way);
        var across = Maths.Normalise(Vector3.Cross(along, up));
        var out2 = Vector3.Cross(across, along);
        return new Matrix4x4(
            new Vector4(across * width, 0), new Vector4(along * (way.Length() + longer), 0), new Vector4(out2 * depth, 0), new Vector4((a + b) / 2, 1));
    }
}
