namespace Reedhaven;

/// <summary>Boulders on open shores, scholar's rocks in quiet corners and beside pavilions, and small stones in the fields.</summary>
public static partial class Rocks
{
    public enum Kind { Boulder, Tall, Low, Flat }

    /// <summary>Scholar's rocks keep this distance from each other.</summary>
    const float Apart = 4;

    static readonly Color Taihu = Geo.Hex("#97a19f"), TaihuDark = Geo.Hex("#626e6d"), Grey = Geo.Hex("#8c877c");
    static readonly Color Ochre = Geo.Hex("#9c8661"), Moss = Geo.Hex("#6c7c40"), Wet = Geo.Hex("#4c514b");

    static readonly List<Mesh> boulder = [], tall = [], low = [], flat = [];

    /// <summary>All rocks that the scene has, sorted by their names.</summary>
    public static Mesh[] Meshes
    {
        get;
        set
        {
            field = value;
            Sort();
        }
    } = [];

    /// <summary>How a rock stands and what covers it.</summary>
    /// <param name="Size">Its height, or its largest measure.</param>
    /// <param name="Sink">The share of its height that is buried.</param>
    public readonly record struct Stand(float Size, float Yaw, Color Colour, float Moss, bool ByHeight, float Sink, bool AboveWater = false);

    /// <summary>One rock in its place. Equal ones look the same, so that a list of them tells whether any must be built again.</summary>
    /// <param name="Shade">How its colour varies, from 0 to 1.</param>
    /// <param name="Age">How long it has lain in the weather, from 0 to 1.</param>
    public readonly record struct Rock(Mesh Mesh, Vector3 At, Stand Stand, float TiltX, float TiltZ, float Shade, float Age);

    static void Sort()
    {
        foreach (var list in (List<Mesh>[])[boulder, tall, low, flat]) list.Clear();
        foreach (var m in Meshes)
        {
            if (!m.Alive()) continue;
            var name = GoodsLean.Base(m);
            var list = name switch
            {
                "SM_Rock_010" or "SM_Rock_016" or "SM_Rock_018" => tall,
                "SM_Rock_017" or "SM_Rock_019" => low,
                _ => name.StartsWith("Boulder", StringComparison.Ordinal) ? boulder : flat,
            };
            list.Add(GoodsLean.Lean(m)!);
        }
    }

    /// <summary>Chooses the rocks of all open ground and of broken coasts.</summary>
    /// <param name="bridged">Where a bridge lands or passes nothing may lie.</param>
    public static void Plan(World w, IslandTerrain t, byte[] emb, List<(int i, int j)> coast, List<Rock> rocks, Func<Vector3, bool> bridged)
    {
        if (boulder.Count + tall.Count + low.Count == 0) return;
        var sites = new List<Vector2>();
        for (var j = 1; j < Grid.N - 1; j++)
            for (var i = 1; i < Grid.N - 1; i++)
            {
                if (w.G(i, j) != Ground.Land || w.F(i, j) != Feature.None || bridged(new Vector3(Grid.CellX(i), 0, Grid.CellZ(j)))) continue;
                new Site(w, t, rocks, i, j).Plan(emb, sites);
            }
        if (boulder.Count == 0) return;
        PlanCoast(t, coast, rocks);
        PlanScree(w, t, rocks, bridged);
        foreach (var path in Streams.Paths(w)) PlanStream(w, t, path, rocks);
    }

    /// <summary>An open cell with its own stream.</summary>
    ref struct Site(World w, IslandTerrain t, List<Rock> rocks, int i, int j)
    {
        readonly float x = Grid.CellX(i), z = Grid.CellZ(j);
        Noise.Rng r = new(Grid.Hash(i, j, 211) + 0.0001f);

        public void Plan(byte[] emb, List<Vector2> sites)
        {
            var water = 0;
            bool walled = false, built = false;
            var towards = Vector2.Zero;
            for (var b = -1; b <= 1; b++)
                for (var a = -1; a <= 1; a++)
                {
                    if (w.G(i + a, j + b) == Ground.Water)
                    {
                        water++;
                        towards += new Vector2(a, b);
                    }
                    walled |= w.Inside(i + a, j + b) && emb[i + a + Grid.N * (j + b)] != 0;
                    built |= w.F(i + a, j + b) is Feature.House or Feature.Path or Feature.Pavilion or Feature.Custom;
                }

            if (water > 0 && !walled && !built && boulder.Count > 0 && Noise.Value2(x * 0.3f + 7, z * 0.3f, 213) > 0.6f)
            {
                Shore(Maths.Normalise(towards));
                return;
            }
            var enclosed = water > 0 && t.openness[i + Grid.N * j] < 0.78f || PavilionNear();
            if (!walled && enclosed && tall.Count > 0 && r.Next() < 0.35f && Free(sites))
            {
                sites.Add(new Vector2(x, z));
                // Nobody puts one before a door or on a cliff.
                if (!AtHouse() && !OnCliff()) Scholars();
                return;
            }
            if (water == 0 && !built) Scatter();
        }

        readonly bool AtHouse()
        {
            foreach (var (dx, dz) in Embankment.Sides)
                if (w.F(i + dx, j + dz) == Feature.House) return true;
            return false;
        }

        /// <summary>The ground rises too much for a stone to stand here.</summary>
        readonly bool OnCliff()
        {
            foreach (var (dx, dz) in Embankment.Sides)
                if (t.HeightAt(x + 0.5f * dx, z + 0.5f * dz) > t.HeightAt(x, z) + Rest) return true;
            return false;
        }

        readonly bool PavilionNear()
        {
            for (var b = -2; b <= 2; b++)
                for (var a = -2; a <= 2; a++)
                    if (w.F(i + a, j + b) == Feature.Pavilion) return true;
            return false;
        }

        readonly bool Free(List<Vector2> sites)
        {
            foreach (var s in sites)
                if (Vector2.Distance(s, new Vector2(x, z)) < Apart) return false;
            return true;
        }

        readonly Vector3 On(float px, float pz) => new(px, t.HeightAt(px, pz), pz);

        /// <summary>Where a rock of this width stands on a bank without its lower side hanging in the air.</summary>
        readonly Vector3 OnBank(float px, float pz, float wide)
        {
            var lowest = t.ShoreAt(px, pz);
            for (var n = 0; n < 4; n++) lowest = MathF.Min(lowest, t.ShoreAt(px + wide * ((n & 1) - 0.5f), pz + wide * ((n >> 1) - 0.5f)));
            return new Vector3(px, lowest, pz);
        }

        /// <summary>One to three boulders on the water's side of the cell.</summary>
        void Shore(Vector2 towards)
        {
            for (var n = 1 + (int)(3 * r.Next()); n > 0; n--)
            {
                var a = r.Next();
                var b = r.Next();
                var c = r.Next();
                var d = r.Next();
                var e = r.Next();
                var f = r.Next();
                var mesh = Pick(boulder, ref r);
                var size = 0.14f + 0.32f * e * f;
                var at = OnBank(x + towards.X * (0.35f + 0.35f * a) + (b - 0.5f) * 0.6f, z + towards.Y * (0.35f + 0.35f * c) + (d - 0.5f) * 0.6f, 0.7f * size);
                var yaw = 360 * r.Next();
                var colour = r.Next() < 0.35f ? Ochre : Grey;
                var rock = Place(mesh, at, new Stand(size, yaw, colour, 0.6f, false, 0.3f, AboveWater: true), ref r);
                // On a steep bank it would have rolled into the water.
                var steep = t.ShoreAt(at.X, at.Z) - at.Y >= 0.35f * size;
                if (at.Y < 0 || !steep) rocks.Add(rock);
            }
        }

        /// <summary>A tall rock full of holes with one or two lower ones at its foot.</summary>
        void Scholars()
        {
            var a = r.Next();
            var b = r.Next();
            var c = r.Next();
            var mesh = Pick(tall, ref r);
            var main = OnBank(x + (a - 0.5f) * 0.5f, z + (b - 0.5f) * 0.5f, 0.18f);
            var height = 0.32f + 0.3f * c;
            var yaw = 360 * r.Next();
            rocks.Add(Place(mesh, main, new Stand(height, yaw, Taihu, 0.25f, true, 0.06f), ref r));

            for (var n = 1 + (int)(2 * r.Next()); n > 0; n--)
            {
                var around = MathF.Tau * r.Next();
                var away = 0.22f + 0.15f * r.Next();
                var list = low.Count > 0 && r.Next() < 0.7f ? low : flat.Count > 0 ? flat : tall;
                mesh = Pick(list, ref r);
                var (sin, cos) = MathF.SinCos(around);
                var size = height * (0.3f + 0.25f * r.Next());
                yaw = 360 * r.Next();
                rocks.Add(Place(mesh, OnBank(main.X + cos * away, main.Z + sin * away, 0.12f), new Stand(size, yaw, Taihu, 0.25f, true, 0.15f), ref r));
            }
        }

        void Scatter()
        {
            if (r.Next() >= 0.04f || Noise.Value2(x * 0.2f, z * 0.2f + 5, 217) <= 0.55f) return;
            var list = flat.Count > 0 && r.Next() < 0.5f ? flat : boulder.Count > 0 ? boulder : low;
            if (list.Count == 0) return;
            var a = r.Next();
            var b = r.Next();
            var c = r.Next();
            var mesh = Pick(list, ref r);
            var at = On(x + (a - 0.5f) * 0.8f, z + (b - 0.5f) * 0.8f);
            var yaw = 360 * r.Next();
            var colour = Geo.Mix(Grey, Ochre, 0.5f * r.Next());
            rocks.Add(Place(mesh, at, new Stand(0.07f + 0.1f * c, yaw, colour, 0.5f, false, 0.35f), ref r));
        }
    }

    /// <summary>A rock of the wanted kind, or the next best.</summary>
    public static void LabRock(GeoBuilder g, Vector3 at, Kind kind, float size, float yaw, ref Noise.Rng r)
    {
        var wanted = kind switch { Kind.Boulder => boulder, Kind.Tall => tall, Kind.Low => low, _ => flat };
        var list = Array.Find([wanted, low, boulder, tall, flat], l => l.Count > 0);
        if (list is null) return;
        var mesh = Pick(list, ref r);
        Place(mesh, at, new Stand(size, yaw, kind == Kind.Flat ? Grey : Taihu, 0.25f, kind == Kind.Tall, 0.08f), ref r).Build(g);
    }

    static Mesh Pick(List<Mesh> l, ref Noise.Rng r) => l[(int)(r.Next() * l.Count) % l.Count];

    static Rock Place(Mesh m, Vector3 at, in Stand s, ref Noise.Rng r)
    {
        var tiltX = (r.Next() - 0.5f) * 10;
        var tiltZ = (r.Next() - 0.5f) * 10;
        var shade = r.Next();
        return new Rock(m, at, s, tiltX, tiltZ, shade, r.Next());
    }

    /// <summary>Poses a rock on the middle of its underside and paints it.</summary>
    public static void Build(this in Rock rock, GeoBuilder g)
    {
        var (m, at, s) = (rock.Mesh, rock.At, rock.Stand);
        Vector3 c = m.Bounds.Centre, e = m.Bounds.Half;
        var scale = s.Size / (2 * (s.ByHeight ? e.Y : MathF.Max(e.X, MathF.Max(e.Y, e.Z))));
        var height = 2 * e.Y * scale;
        at.Y -= height * s.Sink;
        if (s.AboveWater) at.Y = MathF.Max(at.Y, -0.6f * height);
        var first = g.Count;
        g.Add(m, Matrix4x4.TRS(at, Rotation.Euler(rock.TiltX, s.Yaw, rock.TiltZ), new Vector3(scale)) * Matrix4x4.Translate(new Vector3(-c.X, e.Y - c.Y, -c.Z)), s.Colour);

        var light = Geo.Vary(s.Colour, rock.Shade, 0.08f);
        var dark = Maths.Same(s.Colour, Taihu) ? TaihuDark : light * 0.7f;
        var alpha = 0.45f + 0.45f * rock.Age;
        ReadOnlySpan<Vector3> pos = g.pos.From(first), nor = g.nor.From(first);
        var col = g.col.From(first);
        for (var i = 0; i < col.Length; i++) col[i] = Weathered(light, dark, pos[i], nor[i].Y, s.Moss).WithAlpha(alpha);
    }

    /// <summary>Shaded below, mossy above, wet at the water.</summary>
    static Color Weathered(Color light, Color dark, Vector3 p, float up, float moss)
    {
        var paint = Geo.Mix(dark, light, 0.45f * up + 0.55f);
        if (up > 0.45f && Noise.Value2(9 * p.X, 9 * p.Z + 5 * p.Y, 219) > 1 - moss) paint = Geo.Mix(paint, Moss, 0.65f * Maths.Clamp01((up - 0.45f) / 0.45f));
        return p.Y < 0.015f ? Geo.Mix(paint, Wet, 0.7f) : paint;
    }
}
