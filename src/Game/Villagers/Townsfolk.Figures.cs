namespace Reedhaven;

// A body of jointed pieces, each a mesh of its own, that the animation turns against each other.
public sealed partial class Townsfolk
{
    /// <summary>How broad a body is: girth, depth, shoulders and chest.</summary>
    readonly record struct Frame(float w, float d, float sw, float cw)
    {
        public static Frame Of(float build, bool woman) => new(
            build, 1 + 0.7f * (build - 1),
            (1 + 0.6f * (build - 1)) * (woman ? 0.155f : 0.18f),
            woman ? 0.16f : 0.17f);
    }

    /// <summary>One ring of a turned shape: height, half widths across and front to back, and how far in front it lies.</summary>
    static Vector4 Ring(float y, float rx, float rz, float zc) => new(y, rx, rz, zc);

    void BuildFigure(Person p)
    {
        var o = Dress(p.role, out p.woman);
        p.hat = o.hatKind == HatKind.Bamboo;
        p.longCloth = o.gown || o.longSkirt;
        var skin = Fade(Pick(Skins));
        var f = Frame.Of(p.build, p.woman);
        p.root = new SceneObject("Person " + p.role, Object) { LocalScale = new Vector3(Scale * p.H) };
        p.pelvis = Part(p.root, "Pelvis", Hips(o, f), new(0, 0.9f, 0));
        p.spine = Part(p.pelvis, "Spine", Torso(p, o, skin, f), new(0, 0.12f, 0));
        Head(p, o, skin);
        Limbs(p, o, skin, f);
        Props(p);
        p.root.GetAll(p.rends);
    }

    /// <summary>Things that look alike for many people. Their meshes stay when the people go.</summary>
    static readonly Dictionary<(string Name, Color Colour), Mesh> common = [];

    /// <summary>A piece of which there are only as many kinds as colours; everybody has the same mesh.</summary>
    SceneObject Common(SceneObject parent, string name, Func<Color, CreatureMesh> make, Vector3 at, Color colour = default)
    {
        if (!common.TryGetValue((name, colour), out var mesh)) common[(name, colour)] = mesh = Finish(make(colour), name);
        var o = new SceneObject(name, parent) { LocalPosition = at };
        Draw(o, mesh);
        return o;
    }

    static CreatureMesh Hips(Outfit o, Frame f)
    {
        var m = new CreatureMesh();
        var (w, d, _, _) = f;
        if (o.gown)
            m.Loft([Ring(-0.82f, 0.23f * w, 0.2f * d, 0.02f), Ring(-0.5f, 0.2f * w, 0.16f * d, 0.01f),
                Ring(-0.15f, 0.17f * w, 0.125f * d, 0), Ring(0.08f, 0.135f * w, 0.095f * d, 0)], o.lower, 16, 0.25f);
        else if (o.skirt)
        {
            m.Loft([Ring(-0.1f, 0.155f * w, 0.11f * d, 0), Ring(0, 0.14f * w, 0.1f * d, 0)], o.legs, 14, 0.15f);
            var hem = o.longSkirt ? -0.78f : -0.42f;
            var edge = o.piping ? o.trim : o.lower;
            m.Pattern = Pleats;
            m.Loft([Ring(hem, 0.25f * w, 0.2f * d, 0.02f), Ring(hem + 0.03f, 0.248f * w, 0.198f * d, 0.02f), Ring(hem + 0.03f, 0.248f * w, 0.198f * d, 0.02f),
                Ring(-0.15f, 0.185f * w, 0.135f * d, 0), Ring(-0.02f, 0.16f * w, 0.115f * d, 0)], [edge, edge, o.lower, o.lower, o.lower], 18, 0.25f);
            m.Pattern = Plain;
        }
        // Flat in front, so that the jacket closes over it when the back is bent
        else m.Loft([Ring(-0.12f, 0.155f * w, 0.085f * d, 0), Ring(0, 0.14f * w, 0.08f * d, 0)], o.legs, 14, 0.15f);

        if (!o.apron) return m;
        m.Pattern = o.apronPat;
        m.Loft([Ring(-0.4f, 0.17f * w, 0.04f, 0.17f * d), Ring(0.05f, 0.14f * w, 0.03f, 0.125f * d)], o.apronC, 10, 0.1f);
        m.Pattern = Plain;
        return m;
    }

    CreatureMesh Torso(Person p, Outfit o, Color skin, Frame f)
    {
        var m = new CreatureMesh();
        var (w, d, sw, _) = f;
        Jacket(m, o, f);
        ReadOnlySpan<Vector4> magua =
        [
            Ring(-0.1f, 0.205f * w, 0.15f * d, 0), Ring(0.05f, 0.185f * w, 0.138f * d, 0), Ring(0.27f, (sw + 0.035f) * w, 0.13f * d, 0),
            Ring(0.34f, sw + 0.015f, 0.112f, 0), Ring(0.38f, 0.085f, 0.075f, 0),
        ];
        if (o.magua) m.Loft(magua, Fade(Ink), 16, 0.1f);

        // Shoulders, collar and neck
        for (var s = -1; s <= 1; s += 2)
            m.Ellipsoid(new(s * (w * sw - 0.025f), 0.29f, 0), new(0.055f, 0.045f, 0.055f), o.vest ? skin : o.magua ? Ink : o.yoke);
        m.Tube(new(0, 0.36f, 0), new(0, 0.42f, 0), 0.06f, 0.055f, o.vest ? o.top : o.trim, seg: 12);
        if (o.sideFasten && !o.magua) SidePlacket(m, o, f);
        else if (!o.vest && !o.gown) CentrePlacket(m, o, f);
        if (o.magua)
            for (var i = 0; i < 4; i++) m.Ellipsoid(new(0, 0.3f - 0.1f * i, At(magua, 0.3f - 0.1f * i).Z), new(0.016f, 0.008f, 0.008f), Brass, seg: 6, rings: 4);
        m.Tube(new(0, 0.38f, 0), new(0, 0.5f, 0), 0.042f, 0.04f, skin);

        if (p.role != Role.Fisher) return m;
        // A cape of straw
        m.Pattern = Woven;
        m.Loft([Ring(-0.3f, 0.27f * w, 0.21f, -0.02f), Ring(0.05f, 0.22f * w, 0.17f, -0.01f), Ring(0.3f, 0.2f * w, 0.14f, 0), Ring(0.4f, 0.09f, 0.08f, 0)],
            StrawDark, 16, 0.2f);
        m.Pattern = Plain;
        return m;
    }

    /// <summary>Fastened from the collar over the breast and down the right side, with three knots.</summary>
    static void SidePlacket(CreatureMesh m, Outfit o, Frame f)
    {
        var (w, d, _, _) = f;
        ReadOnlySpan<Vector3> way =
        [
            new(-0.02f, 0.37f, 0.07f), new(0.06f, 0.33f, 0.097f * d), new(0.12f * w, 0.26f, 0.103f * d), new(0.15f * w, 0.14f, 0.104f * d),
            new(0.16f * w, o.gown ? -0.12f : 0.02f - o.topLen, 0.13f * d),
        ];
        for (var n = 0; n < 4; n++) m.Tube(way[n], way[n + 1], 0.008f, 0.008f, o.trim, seg: 5);
        for (var n = 1; n < 4; n++) m.Ellipsoid(Vector3.Lerp(way[n], way[n + 1], 0.3f) + new Vector3(0, 0, 0.006f), new(0.011f), o.trim, seg: 6, rings: 4);
    }

    static void CentrePlacket(CreatureMesh m, Outfit o, Frame f)
    {
        m.Tube(new(0, 0.36f, 0.12f * f.d - 0.045f), new(0, 0.02f - o.topLen, 0.12f * f.d + 0.04f), 0.006f, 0.006f, o.trim, seg: 5);
        var cut = CutOf(o, f);
        for (var i = 0; i < 5; i++)
        {
            var ring = At(cut, 0.3f - 0.1f * i);
            m.Ellipsoid(new(0, ring.X, ring.Z * f.d + ring.W), new(0.016f, 0.008f, 0.008f), Color.Lerp(o.trim, Silver, 0.2f), seg: 6, rings: 4);
        }
    }

    /// <summary>The rings of a jacket for somebody of middle girth.</summary>
    static Vector4[] CutOf(Outfit o, Frame f) =>
    [
        .. o.gown ? (Vector4[])[Ring(-0.14f, 0.16f, 0.115f, 0)] : [Ring(-o.topLen, 0.2f, 0.15f, 0.01f), Ring(-0.12f, 0.175f, 0.125f, 0)],
        Ring(0, 0.15f, 0.105f, 0), Ring(0.14f, f.cw, 0.115f, 0.005f), Ring(0.27f, f.sw + 0.01f, 0.105f, 0),
        Ring(0.33f, f.sw - 0.01f, 0.09f, 0), Ring(0.37f, 0.07f, 0.06f, 0),
    ];

    /// <summary>The ring between two others at a height.</summary>
    static Vector4 At(ReadOnlySpan<Vector4> rings, float y)
    {
        var k = 1;
        while (k < rings.Length - 1 && rings[k].X < y) k++;
        return Vector4.Lerp(rings[k - 1], rings[k], Maths.InverseLerp(rings[k - 1].X, rings[k].X, y));
    }

    /// <summary>One turned shape. Where the colour changes there are two rings at one height, so that the edge is sharp.</summary>
    static void Jacket(CreatureMesh m, Outfit o, Frame f)
    {
        var keys = CutOf(o, f);
        var foot = keys[0].X;
        bool piping = o.piping && !o.gown, sash = o.sash && !o.gown, yoke = !IsUnset(o.yoke) && !o.vest;

        List<float> cuts = [.. keys.Select(k => k.X)];
        if (piping) cuts.Add(foot + 0.016f);
        if (sash) cuts.AddRange([-0.045f, 0.035f]);
        if (yoke) cuts.Add(0.2f);
        cuts.Sort();
        for (var n = cuts.Count - 1; n > 0; n--)
            if (cuts[n] - cuts[n - 1] < 1e-4f) cuts.RemoveAt(n);

        List<Vector4> rings = [];
        List<Color> colours = [];
        for (var n = 0; n < cuts.Count; n++)
        {
            var y = cuts[n];
            Color below = ColourAt(y - 0.001f), above = ColourAt(y + 0.001f);
            if (n == 0) Add(y, y, above);
            else if (n == cuts.Count - 1 || Same(below, above)) Add(y, y, below);
            else
            {
                Add(y, y - 0.001f, below);
                Add(y, y + 0.001f, above);
            }
        }
        m.Pattern = o.topPat;
        m.Loft([.. rings], [.. colours], 16, 0.16f);
        m.Pattern = Plain;

        Color ColourAt(float y) =>
            piping && y < foot + 0.016f ? o.trim
            : sash && y is >= -0.045f and < 0.035f ? o.sashC
            : yoke && y >= 0.2f ? o.yoke
            : o.top;

        void Add(float y, float side, Color colour)
        {
            var r = At(keys, y);
            // The sash lies on top of the jacket.
            var bulge = sash && side is >= -0.046f and <= 0.036f ? 0.006f : 0;
            rings.Add(Ring(y, r.Y * f.w + bulge, r.Z * f.d + bulge, r.W));
            colours.Add(colour);
        }
    }
}
