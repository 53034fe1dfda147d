namespace Reedhaven;

// Boxes and rolls without the sides that nobody sees. A street has tens of thousands of them.
public static partial class Houses
{
    static Mesh? face, stile, rod, pier, leafStile, leafRail, plate, rafterEnd, halfRoll, halfRollClosed, leanRoll, postFoot, roundTop, fieldstone, roundel, cane;

    /// <summary>Lists that a builder fills and adds at once, one for what faces up and one for what faces down.</summary>
    static readonly TriList scratch = new(), scratchBelow = new();

    /// <summary>The front of a box.</summary>
    static Mesh FrontFace => face ??= Geo.BoxWithout("Face", n => n.Z < 0.5f);

    /// <summary>A board or post standing against a wall, its ends covered.</summary>
    static Mesh Stile => stile ??= Geo.BoxWithout("Stile", n => n.Z < -0.5f || MathF.Abs(n.Y) > 0.5f);

    /// <summary>A rail along x whose ends meet others.</summary>
    static Mesh Rod => rod ??= Geo.BoxWithout("Rod", n => MathF.Abs(n.X) > 0.5f);

    /// <summary>A square pillar, its foot in the ground and its head covered.</summary>
    static Mesh Pier => pier ??= Geo.BoxWithout("Pier", n => MathF.Abs(n.Y) > 0.5f);

    /// <summary>A side of a leaf's frame, with the edge that looks at its opening: to the right, or up. Turned over by a negative size.</summary>
    static Mesh LeafStile => leafStile ??= Geo.BoxWithout("Leaf stile", n => n.Z < -0.5f || MathF.Abs(n.Y) > 0.5f || n.X < -0.5f);
    static Mesh LeafRail => leafRail ??= Geo.BoxWithout("Leaf rail", n => n.Z < -0.5f || MathF.Abs(n.X) > 0.5f || n.Y < -0.5f);

    /// <summary>A thin plate between a floor and a ceiling. Its sides share their corners: too small and dark for edges to show.</summary>
    static Mesh Plate => plate ??= MeshOf("Plate",
        [new(-0.5f, -0.5f, -0.5f), new(-0.5f, 0.5f, -0.5f), new(0.5f, -0.5f, -0.5f), new(0.5f, 0.5f, -0.5f), new(0.5f, -0.5f, 0.5f), new(0.5f, 0.5f, 0.5f), new(-0.5f, -0.5f, 0.5f), new(-0.5f, 0.5f, 0.5f)],
        [.. new[] { new Vector3(-1, 0, -1), new(1, 0, -1), new(1, 0, 1), new(-1, 0, 1) }.SelectMany(n => Enumerable.Repeat(Vector3.Normalize(n), 2))],
        [.. Enumerable.Range(0, 4).SelectMany(k => new[] { 2 * k, 2 * k + 1, (2 * k + 3) % 8, 2 * k, (2 * k + 3) % 8, (2 * k + 2) % 8 })]);

    /// <summary>A rafter under a roof; its outer end, at +z, is seen, but in a shade where it needs no edges.</summary>
    static Mesh RafterEnd => rafterEnd ??= MeshOf("Rafter",
        [
            new(-0.5f, 0.5f, -0.5f), new(-0.5f, 0.5f, 0.5f), new(-0.5f, -0.5f, -0.5f), new(-0.5f, -0.5f, 0.5f),
            new(0.5f, -0.5f, -0.5f), new(0.5f, -0.5f, 0.5f), new(0.5f, 0.5f, -0.5f), new(0.5f, 0.5f, 0.5f),
        ],
        [
            -Vector3.UnitX, -Vector3.UnitX, Vector3.Normalize(new(-1, -0.5f, 0)), Vector3.Normalize(new(-1, -0.5f, 0)),
            Vector3.Normalize(new(1, -0.5f, 0)), Vector3.Normalize(new(1, -0.5f, 0)), Vector3.UnitX, Vector3.UnitX,
        ],
        [0, 2, 1, 1, 2, 3, 2, 4, 3, 3, 4, 5, 4, 6, 5, 5, 6, 7, 3, 5, 7, 3, 7, 1]);

    /// <summary>A round top, flat or heaped, seen from above.</summary>
    static Mesh RoundTop => roundTop ??= MakeRoundTop();

    /// <summary>The upper half of a tile roll along y, bulging towards +z, and the same with its upper end closed.</summary>
    static Mesh HalfRoll => halfRoll ??= MakeHalfRoll("Roll", 3, false);
    static Mesh HalfRollClosed => halfRollClosed ??= MakeHalfRoll("Closed roll", 3, true);

    /// <summary>A roll for roofs high above the street.</summary>
    static Mesh LeanRoll => leanRoll ??= MakeHalfRoll("Lean roll", 2, false);

    /// <summary>The drum under a post, without what foot and shaft cover.</summary>
    static Mesh PostFoot => postFoot ??= Lathe("Foot", [new(0.92f, 0), new(1.07f, 0.42f), new(0.8f, 1)], 8);

    /// <summary>A stone that has lost its edges, of width and height 1 on the ground.</summary>
    static Mesh Fieldstone => fieldstone ??= Lathe("Fieldstone", [new(0.49f, 0), new(0.52f, 0.66f), new(0.34f, 1), new(0, 1.04f)], 8);

    /// <summary>A thick disc about the origin, round enough for the end of a ridge.</summary>
    static Mesh Roundel => roundel ??= Geo.MakeCylinder(8, true);

    /// <summary>A bamboo pole of radius and height 1 about the origin, thicker and darker at its joints.</summary>
    static Mesh Cane => cane ??= MakeCane();

    static Mesh MakeRoundTop()
    {
        const int sides = 14;
        var (pos, nor, idx) = (new List<Vector3> { Vector3.UnitY }, new List<Vector3> { Vector3.UnitY }, new List<int>());
        for (var k = 0; k < sides; k++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * k / sides);
            pos.Add(new Vector3(cos, 0, sin));
            nor.Add(Vector3.Normalize(new Vector3(cos, 1, sin)));
            idx.AddRange([0, 1 + (k + 1) % sides, 1 + k]);
        }
        return MeshOf("Top", pos, nor, idx);
    }

    static Mesh MakeCane()
    {
        const int sides = 6;
        ReadOnlySpan<(float y, float radius, float shade)> rings =
        [
            (-0.5f, 1, 0.5f), (-0.3f, 1.12f, 0.45f), (-0.27f, 0.95f, 0.85f), (-0.04f, 1.12f, 0.5f),
            (-0.01f, 0.95f, 0.95f), (0.22f, 1.12f, 0.5f), (0.25f, 0.95f, 0.95f), (0.5f, 0.95f, 0.7f),
        ];
        var (pos, nor, idx, shades) = (new List<Vector3>(), new List<Vector3>(), new List<int>(), new List<Color>());
        foreach (var (y, radius, shade) in rings)
            for (var i = 0; i <= sides; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
                pos.Add(new Vector3(radius * cos, y, radius * sin));
                nor.Add(new Vector3(cos, 0, sin));
                shades.Add(new Color(shade, shade, shade, 1));
            }
        for (var a = 0; a < pos.Count - sides - 1; a++)
            if (a % (sides + 1) < sides) idx.AddRange([a, a + sides + 1, a + 1, a + 1, a + sides + 1, a + sides + 2]);
        var cane = MeshOf("Cane.baked", pos, nor, idx);
        cane.Set<Color>(VertexAttribute.Colour, shades.ToArray());
        return cane;
    }

    static Mesh MakeHalfRoll(string name, int sides, bool closed)
    {
        // A little more than a half, so that no light falls in below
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
        return MeshOf(name, pos, nor, idx);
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
