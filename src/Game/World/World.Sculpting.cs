namespace Reedhaven;

// Shaping the ground
public sealed partial class World
{
    public const float MountainMax = 16;
    public const float StepsMax = 2.4f;
    public const float StepH = 0.38f;

    /// <summary>As far up and down as saves and share codes reach. Ice and gravel grow with every stroke and would pass it.</summary>
    const float Highest = 65;

    // Fixed by the first call of a stroke that needs them, so that one drag builds one coherent shape
    float cliffTop = float.NaN;
    float mountainFoot = float.NaN;
    Vector2 depositAxis;

    /// <summary>The stroke has moved the ground under something built, which must be built again.</summary>
    bool housesMoved;

    /// <summary>
    /// Shapes the ground along a segment of the brush's way. The amount is the blend towards the finished shape, 0 to 1.
    /// </summary>
    public void Sculpt(Vector2 a, Vector2 b, float r, SculptMode mode, float amount)
    {
        var deposit = mode is SculptMode.Moraine or SculptMode.Fan;
        if (deposit && !snowland) return;
        FixReferences(a, b, mode);
        var reach = mode == SculptMode.Summit ? SummitFootprint(r, mountainFoot) : r;

        var way = new Segment(a, b);
        var margin = reach * Ragged;
        var (minX, maxX) = (MathF.Min(a.X, b.X) - margin, MathF.Max(a.X, b.X) + margin);
        var (minZ, maxZ) = (MathF.Min(a.Y, b.Y) - margin, MathF.Max(a.Y, b.Y) + margin);
        var x0 = Math.Max(Maths.Floor((minX + 48) * Grid.Sub), area.XMin * Grid.Sub);
        var z0 = Math.Max(Maths.Floor((minZ + 48) * Grid.Sub), area.YMin * Grid.Sub);
        var x1 = Math.Min(Maths.Ceil((maxX + 48) * Grid.Sub), area.XMax * Grid.Sub);
        var z1 = Math.Min(Maths.Ceil((maxZ + 48) * Grid.Sub), area.YMax * Grid.Sub);

        var shape = new Shape(this, mode, r, reach);
        var changed = false;
        for (var vj = z0; vj <= z1; vj++)
            for (var vi = x0; vi <= x1; vi++)
            {
                var (u, v) = (vi / 4f, vj / 4f);
                var (x, z) = (u - 48, v - 48);
                var offset = way.Offset(x, z);
                var distance = offset.Length() / (reach * Wobble(x, z));
                if (distance >= 1.2f) continue;
                var border = MathF.Min(MathF.Min(u, v), MathF.Min(Grid.N - u, Grid.N - v));
                var fade = Maths.SmoothStep(2.5f, 4, border);
                if (fade <= 0) continue;

                var at = vi + Grid.V * vj;
                var now = height[at];
                var blend = amount;
                float target;
                if (deposit)
                {
                    var rise = Deposit(mode, offset, depositAxis, reach, new Vector2(x, z));
                    if (rise < 0.0001f) continue;
                    // Measured from the ground before the stroke, or each frame would pile more on top
                    target = (hStroke != null && hStroke.TryGetValue(at, out var old) ? old : now) + reach * rise;
                }
                else if (!shape.Target(x, z, distance, now, out target, ref blend)) continue;

                var goal = now + (target - now) * fade;
                var moves = shape.Direction switch
                {
                    > 0 => goal > now,
                    < 0 => goal < now,
                    _ => MathF.Abs(goal - now) >= 0.0001f,
                };
                if (!moves) continue;
                RecordHeight(at);
                height[at] = MathF.Min(now + blend * (goal - now), Highest);
                changed = true;
            }

        if (changed)
        {
            MarkDirty(x0, z0, x1, z1);
            var (i0, i1) = (Maths.Floor(minX + 48) - 1, Maths.Ceil(maxX + 48) + 1);
            var (j0, j1) = (Maths.Floor(minZ + 48) - 1, Maths.Ceil(maxZ + 48) + 1);
            SyncGround(i0, j0, i1, j1);
            if (mode == SculptMode.Steps) MarkFields(a, b, reach);
            NoteMovedBuildings(i0, j0, i1, j1);
            Version++;
        }
        if (deposit || mode is SculptMode.Glacier or SculptMode.Spring) MarkHighlandSurface(a, b, reach, mode);
    }

    /// <summary>How far a brush can reach beyond its radius.</summary>
    const float Ragged = 1.2f * 1.15f;

    /// <summary>
    /// Makes room for all that a brush shapes on its way. A mountain that the edge cuts off would be drawn out into a
    /// straight slab when the edge moves next.
    /// </summary>
    public void GrowAround(Vector2 a, Vector2 b, float r, SculptMode mode)
    {
        if (mode == SculptMode.Summit) r = SummitFootprint(r, float.IsNaN(mountainFoot) ? HeightAt(a.X, a.Y) : mountainFoot);
        GrowToward(a.X, a.Y, Ragged * r);
        GrowToward(b.X, b.Y, Ragged * r);
    }

    void FixReferences(Vector2 a, Vector2 b, SculptMode mode)
    {
        if (mode is SculptMode.Mountain or SculptMode.Summit or SculptMode.Glacier && float.IsNaN(mountainFoot))
            mountainFoot = MathF.Max(HeightAt(a.X, a.Y), Grid.LandH);

        if (mode == SculptMode.Cliff && float.IsNaN(cliffTop))
            cliffTop = MathF.Min(MathF.Max(HeightAt(a.X, a.Y), Grid.LandH) + Grid.CliffH, 3.05f);

        if (mode is SculptMode.Moraine or SculptMode.Fan && depositAxis.LengthSquared() < 1e-10f)
        {
            // Down the slope, else along the stroke
            var downhill = new Vector2(
                HeightAt(a.X - 0.6f, a.Y) - HeightAt(a.X + 0.6f, a.Y),
                HeightAt(a.X, a.Y - 0.6f) - HeightAt(a.X, a.Y + 0.6f));
            depositAxis = downhill.LengthSquared() > 0.0004f ? Maths.Normalise(downhill)
                : (b - a).LengthSquared() > 0.01f ? Maths.Normalise(b - a)
                : new Vector2(0.32f, 0.948f);
        }
    }

    void NoteMovedBuildings(int i0, int j0, int i1, int j1)
    {
        if (housesMoved) return;
        for (var j = Math.Max(j0, 0); j <= Math.Min(j1, Grid.N - 1); j++)
            for (var i = Math.Max(i0, 0); i <= Math.Min(i1, Grid.N - 1); i++)
            {
                if (F(i, j) is Feature.None or Feature.Tree) continue;
                housesMoved = true;
                StructureVersion++;
                return;
            }
    }

    /// <summary>How far a summit reaches beyond the brush that raises it.</summary>
    public static float SummitFootprint(float radius, float baseHeight) =>
        radius * 1.4f + MathF.Min(MathF.Max(baseHeight - Grid.LandH, 0) * 0.88f, 8);

    /// <summary>The raggedness of the brush's edge as a factor of its radius.</summary>
    public static float Wobble(float x, float z) => 0.85f + 0.3f * Noise.Value2(0.7f * x + 11.3f, 0.7f * z - 4.1f, 13);

    /// <summary>Adds to the heights of single vertices.</summary>
    public void AddHeights(Dictionary<int, float> delta)
    {
        if (delta.Count == 0) return;
        var (x0, z0, x1, z1) = (Grid.V, Grid.V, 0, 0);
        foreach (var (v, rise) in delta)
        {
            RecordHeight(v);
            height[v] = Maths.Clamp(height[v] + rise, -Highest, Highest);
            var (x, z) = (v % Grid.V, v / Grid.V);
            (x0, x1) = (Math.Min(x0, x), Math.Max(x1, x));
            (z0, z1) = (Math.Min(z0, z), Math.Max(z1, z));
        }
        MarkDirty(x0, z0, x1, z1);
        SyncGround(x0 / Grid.Sub - 1, z0 / Grid.Sub - 1, x1 / Grid.Sub + 1, z1 / Grid.Sub + 1);
        Version++;
    }

    /// <summary>Makes cells land or water as their centre lies. A cell that drowns keeps only a path.</summary>
    public void SyncGround(int i0, int j0, int i1, int j1)
    {
        // What lies beyond the area gets its ground when the area reaches it.
        for (var j = Math.Max(j0, area.YMin); j <= Math.Min(j1, area.YMax - 1); j++)
            for (var i = Math.Max(i0, area.XMin); i <= Math.Min(i1, area.XMax - 1); i++)
            {
                var k = i + Grid.N * j;
                var now = CentreHeight(i, j) > 0.04f ? Ground.Land : Ground.Water;
                if (now == (Ground)ground[k]) continue;
                RecordCell(k);
                if (snowland && cellBiome[k] > (byte)CellBiome.Lotus)
                {
                    RecordBiome(k);
                    cellBiome[k] = (byte)CellBiome.Default;
                }
                ground[k] = (byte)now;
                if (now == Ground.Water && feature[k] != (byte)Feature.Path) feature[k] = (byte)Feature.None;
                StructureVersion++;
            }
    }

    /// <summary>Lays terraced fields on the steps of a slope.</summary>
    public void MarkFields(Vector2 a, Vector2 b, float r)
    {
        var way = new Segment(a, b);
        var (i0, i1) = Range(a.X, b.X, r, Math.Max(2, area.XMin), Math.Min(Grid.N - 3, area.XMax - 1));
        var (j0, j1) = Range(a.Y, b.Y, r, Math.Max(2, area.YMin), Math.Min(Grid.N - 3, area.YMax - 1));
        for (var j = j0; j <= j1; j++)
            for (var i = i0; i <= i1; i++)
            {
                var k = i + Grid.N * j;
                if (ground[k] != (byte)Ground.Land || feature[k] != (byte)Feature.None) continue;
                if (way.Offset(Grid.CellX(i), Grid.CellZ(j)).Length() > 0.8f * r) continue;
                if (CentreHeight(i, j) < Grid.LandH + 0.19f) continue;
                RecordCell(k);
                SetFeature(k, Feature.Field);
                StructureVersion++;
            }
    }

    /// <summary>Gives the cells under a highland brush the surface that it brings.</summary>
    public void MarkHighlandSurface(Vector2 a, Vector2 b, float r, SculptMode mode)
    {
        if (!snowland) return;
        var biome = mode switch
        {
            SculptMode.Spring => CellBiome.Thermal,
            SculptMode.Moraine => CellBiome.Moraine,
            SculptMode.Fan => CellBiome.Fan,
            _ => CellBiome.Glacier,
        };
        var under = mode == SculptMode.Spring ? Ground.Water : Ground.Land;
        var way = new Segment(a, b);
        var (i0, i1) = Range(a.X, b.X, 1.2f * r, area.XMin + 2, area.XMax - 2);
        var (j0, j1) = Range(a.Y, b.Y, 1.2f * r, area.YMin + 2, area.YMax - 2);
        var changed = false;
        for (var j = j0; j < j1; j++)
            for (var i = i0; i < i1; i++)
            {
                var k = i + Grid.N * j;
                if (feature[k] != (byte)Feature.None || ground[k] != (byte)under || cellBiome[k] == (byte)biome) continue;
                var (x, z) = (Grid.CellX(i), Grid.CellZ(j));
                var offset = way.Offset(x, z);
                var covered = mode is SculptMode.Moraine or SculptMode.Fan
                    ? Deposit(mode, offset, depositAxis, r, new Vector2(x, z)) >= 0.008f
                    : offset.Length() <= 0.81f * r * Wobble(x, z);
                if (!covered) continue;
                SetBiome(k, biome);
                changed = true;
            }
        if (changed) Changed();
    }

    /// <summary>The cells that a brush of some radius can reach along one axis.</summary>
    static (int From, int To) Range(float a, float b, float r, int min, int max) => (
        Math.Max(Maths.Floor(MathF.Min(a, b) - r) + 48, min),
        Math.Min(Maths.Ceil(MathF.Max(a, b) + r) + 48, max));

    /// <summary>The way of the brush since the last frame.</summary>
    readonly struct Segment(Vector2 a, Vector2 b)
    {
        readonly Vector2 along = b - a;
        readonly float lengthSquared = MathF.Max((b - a).LengthSquared(), 1e-6f);

        /// <summary>From the nearest point of the way to a point of the world.</summary>
        public Vector2 Offset(float x, float z)
        {
            var to = new Vector2(x - a.X, z - a.Y);
            var t = Maths.Clamp01((to.X * along.X + to.Y * along.Y) / lengthSquared);
            return new Vector2(to.X - along.X * t, to.Y - along.Y * t);
        }
    }
}
