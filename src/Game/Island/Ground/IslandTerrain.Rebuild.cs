using System.Collections;
using System.Runtime.InteropServices;

namespace Reedhaven;

// Heights, change detection and upload.
public sealed partial class IslandTerrain
{
    /// <summary>Rows that one parallel step works through before it looks at the clock.</summary>
    const int RowsAtOnce = 24;

    /// <summary>Brings the ground up to date in one go.</summary>
    public void Rebuild(World w, byte[] emb)
    {
        var steps = RebuildSteps(w, emb, null);
        while (steps.MoveNext()) { }
    }

    /// <summary>Brings the ground up to date, pausing whenever <paramref name="over"/> says that the frame is full.</summary>
    public IEnumerator RebuildSteps(World w, byte[] emb, Func<bool>? over)
    {
        endsInSea = !w.desert && !w.snowland;
        var area = w.area;
        int hx0 = 0, hx1 = Last, hz0 = 0, hz1 = Last;
        var all = rebuiltArea != area;
        if (all || !w.ground.AsSpan().SequenceEqual(seenGround))
        {
            w.ComputeOpenness(openness);
            w.ground.CopyTo(seenGround, 0);
        }
        if (all)
        {
            if (trimmed != area) Trim(area);
            shaded = false;
        }
        else
        {
            (hx0, hx1) = (Math.Max(4 * area.XMin - 2, 0), Math.Min(4 * area.XMax + 2, Last));
            (hz0, hz1) = (Math.Max(4 * area.YMin - 2, 0), Math.Min(4 * area.YMax + 2, Last));
        }

        FindMoved(w, emb, all);
        // Should this rebuild be given up on its way, the next one finds all heights anew.
        rebuiltArea = nowhere;
        int x0 = Math.Max(hx0, movedFrom), x1 = Math.Min(hx1, movedTo);
        for (var z = hz0; z <= hz1; z += RowsAtOnce)
        {
            var end = Math.Min(z + RowsAtOnce - 1, hz1);
            if (Array.IndexOf(movedRows, true, z, end - z + 1) >= 0)
                Rows(z, end, x1 - x0, row =>
                {
                    if (!movedRows[row]) return;
                    for (var x = x0; x <= x1; x++) Height(w, emb, x, row);
                    float rowLow = float.PositiveInfinity, rowHigh = float.NegativeInfinity;
                    foreach (var h in heights.AsSpan(hx0 + V * row, hx1 - hx0 + 1))
                    {
                        if (h < rowLow) rowLow = h;
                        if (h > rowHigh) rowHigh = h;
                    }
                    (rowLowest[row], rowHighest[row]) = (rowLow, rowHigh);
                });
            if (over is not null && over()) yield return null;
        }
        rebuiltArea = area;
        // The range is published when it is complete: the ground is on screen while this runs.
        lowest = rowLowest[hz0..(hz1 + 1)].Min();
        highest = rowHighest[hz0..(hz1 + 1)].Max();

        Fields(w);

        ShaderGlobals.Set("_MountainRock", Res.Load<Texture>("MountainRock"));

        var dirty = FindChanges(w, hx0, hz0, hx1, hz1);
        if (dirty.X1 < 0) yield break;

        for (var z = dirty.Z0; z <= dirty.Z1; z += RowsAtOnce)
        {
            Rows(z, Math.Min(z + RowsAtOnce - 1, dirty.Z1), dirty.X1 - dirty.X0, row =>
            {
                for (var x = dirty.X0; x <= dirty.X1; x++)
                {
                    ref var waiting = ref reshade[x + V * row];
                    if (!waiting) continue;
                    waiting = false;
                    ShadeVertex(w, x, row);
                }
            });
            if (over is not null && over()) yield return null;
        }
        if (w.snowland) CutAlongShore(dirty);
        Upload(w, emb, dirty.X0, dirty.Z0, dirty.X1, dirty.Z1, flowers: true);
    }

    /// <summary>The map has grown beyond what is drawn.</summary>
    public bool Outgrown(World w) => trimmed != w.area && trimmed.Width > 0;

    /// <summary>
    /// Draws the strip that the map has grown by under an open stroke. It looks as the old edge did; exact distances
    /// wait for the next rebuild.
    /// </summary>
    public void ShowGrown(World w, byte[] emb)
    {
        // The old edge itself changes too: it has been drawn as a cliff, and its slopes lean on what lies beyond.
        var (oldX0, oldX1) = (4 * trimmed.XMin + 2, 4 * trimmed.XMax - 2);
        var (oldZ0, oldZ1) = (4 * trimmed.YMin + 2, 4 * trimmed.YMax - 2);
        if (w.desert)
            // Beyond the wasteland's edge the openness is that of the sea.
            for (var k = 0; k < openness.Length; k++)
                if (!trimmed.Contains(k % Grid.N, k / Grid.N)) openness[k] = 0;
        Trim(w.area);
        foreach (var d in (ReadOnlySpan<DistanceField>)[dWater, dLand, dPath, dBuild, dTree, dPave, dYard]) d.RunOn();

        int x0 = 4 * trimmed.XMin, x1 = 4 * trimmed.XMax, z0 = 4 * trimmed.YMin, z1 = 4 * trimmed.YMax;
        EachNew((x, z) => Height(w, emb, x, z));
        EachNew((x, z) => ShadeVertex(w, x, z));
        Upload(w, emb, x0, z0, x1, z1, flowers: true);

        void EachNew(Action<int, int> act) => Rows(z0, z1, x1 - x0, z =>
        {
            var beyond = z < oldZ0 || z > oldZ1;
            for (var x = x0; x <= x1; x++)
            {
                if (!beyond && x == oldX0) x = oldX1 + 1;
                act(x, z);
            }
        });
    }

    /// <summary>Follows an open stroke inside a rectangle of vertices; distances wait for the next rebuild.</summary>
    public void UpdateRegion(World w, byte[] emb, IntRect r)
    {
        int x0 = Math.Clamp(r.XMin - 2, 0, Last), x1 = Math.Clamp(r.XMax + 2, 0, Last);
        int z0 = Math.Clamp(r.YMin - 2, 0, Last), z1 = Math.Clamp(r.YMax + 2, 0, Last);
        for (var z = z0; z <= z1; z++)
            for (var x = x0; x <= x1; x++)
                Height(w, emb, x, z);

        shadeRow++;
        var stride = (x1 - x0 + 1) * (z1 - z0 + 1) <= 2500 ? 1 : 3;
        for (var z = z0; z <= z1; z++)
        {
            var turn = (z + shadeRow) % stride == 0;
            for (var x = x0; x <= x1; x++)
            {
                var v = x + V * z;
                if (turn) ShadeVertex(w, x, z);
                if (heights[v] < lowest) lowest = heights[v];
                if (heights[v] > highest) highest = heights[v];
                // The stroke may be undone before the next rebuild, which must then look here again.
                shadedH[v] = seenHeight[v] = float.NaN;
            }
        }
        Upload(w, emb, x0, z0, x1, z1, flowers: false);
    }

    /// <summary>Marks the rows, and the columns in them, whose heights may differ from the last rebuild's: near changed ground and changed cells.</summary>
    void FindMoved(World w, byte[] emb, bool all)
    {
        Array.Fill(movedRows, all);
        (movedFrom, movedTo) = all ? (0, Last) : (V, -1);
        for (var z = 0; z < V; z++)
        {
            ReadOnlySpan<int> now = Bits(w.height, V * z, V), seen = Bits(seenHeight, V * z, V);
            if (now.SequenceEqual(seen)) continue;
            int first = now.CommonPrefixLength(seen), last = Last;
            while (now[last] == seen[last]) last--;
            // Buildings take the height of their cell's centre, two vertices away at most on either side.
            Moved(first, last, z, z, 4);
        }
        w.height.CopyTo(seenHeight, 0);
        for (var k = 0; k < seenCell.Length; k++)
        {
            var key = w.ground[k] | w.feature[k] << 2 | w.yard[k] << 6 | emb[k] << 14 | w.cellBiome[k] << 16;
            if (key == seenCell[k]) continue;
            seenCell[k] = key;
            // Ridges look at the cells around them; roads of the wasteland level the ground up to two cells away.
            var far = w.desert ? 12 : 4;
            var (i, j) = (Grid.Sub * (k % Grid.N), Grid.Sub * (k / Grid.N));
            Moved(i, i + Grid.Sub, j, j + Grid.Sub, far);
        }

        void Moved(int x0, int x1, int z0, int z1, int around)
        {
            (movedFrom, movedTo) = (Math.Min(movedFrom, x0 - around), Math.Max(movedTo, x1 + around));
            for (var z = Math.Max(z0 - around, 0); z <= Math.Min(z1 + around, Last); z++) movedRows[z] = true;
        }
    }

    /// <summary>Works on several rows at once, but for a few vertices no other core is woken.</summary>
    static void Rows(int from, int to, int width, Action<int> row)
    {
        const int Few = 2000;
        if ((to - from) * width > Few) Parallel.For(from, to + 1, row);
        else for (var z = from; z <= to; z++) row(z);
    }

    float Height(World w, byte[] emb, int gx, int gz)
    {
        float cu = 0.25f * gx, cv = 0.25f * gz;
        var built = false;
        var top = 0f;
        foreach (var du in Eps)
            foreach (var dv in Eps)
            {
                int i = Maths.Floor(cu + du), j = Maths.Floor(cv + dv);
                if (!w.Inside(i, j) || !Built(w, emb, i + Grid.N * j)) continue;
                var centre = MathF.Max(w.CentreHeight(i, j), Grid.LandH);
                top = built ? MathF.Max(top, centre) : centre;
                built = true;
            }
        var v = gx + V * gz;
        var h = built ? top : w.height[v];
        if (w.desert) h = WastelandRoads.Graded(w, cu, cv, h);
        if (w.snowland && h > 1.75f && !built && OpenMountain(w, emb, gx, gz))
            h += SnowlandRelief.RidgeOffset(cu - 48, cv - 48, h);
        (water[v], land[v]) = (h < 0, h >= 0);
        return heights[v] = h;
    }

    static bool OpenMountain(World w, byte[] emb, int gx, int gz)
    {
        int ci = Math.Min(gx / 4, Grid.N - 1), cj = Math.Min(gz / 4, Grid.N - 1);
        for (var j = cj - 1; j <= cj + 1; j++)
            for (var i = ci - 1; i <= ci + 1; i++)
            {
                if (!w.Inside(i, j)) return false;
                var k = i + Grid.N * j;
                if (w.ground[k] != (byte)Ground.Land || Built(w, emb, k) || w.feature[k] == (byte)Feature.Path) return false;
            }
        return w.BiomeAt(gx / 4, gz / 4) is not (CellBiome.Glacier or CellBiome.Moraine or CellBiome.Fan);
    }

    /// <summary>Draws only the quads of the editable area.</summary>
    void Trim(IntRect a)
    {
        trimmed = a;
        int x0 = Math.Max(4 * a.XMin, 0), x1 = Math.Min(4 * a.XMax, Last);
        int z0 = Math.Max(4 * a.YMin, 0), z1 = Math.Min(4 * a.YMax, Last);
        var idx = new int[Math.Max(0, x1 - x0) * Math.Max(0, z1 - z0) * 6];
        var n = 0;
        for (var z = z0; z < z1; z++)
            for (var x = x0; x < x1; x++)
            {
                int c00 = x + V * z, c10 = c00 + 1, c01 = c00 + V, c11 = c01 + 1;
                idx[n++] = c00;
                idx[n++] = c01;
                idx[n++] = turned[c00] ? c11 : c10;
                idx[n++] = c10;
                idx[n++] = turned[c00] ? c00 : c01;
                idx[n++] = c11;
            }
        mesh.SetIndices(idx, wide: true);
    }

    /// <summary>Cuts quads at the water along it. Otherwise a steep shore without rocks before it would look like a saw.</summary>
    void CutAlongShore(Window within)
    {
        var changed = false;
        for (var z = Math.Max(within.Z0 - 1, 0); z <= Math.Min(within.Z1, Last - 1); z++)
            for (var x = Math.Max(within.X0 - 1, 0); x <= Math.Min(within.X1, Last - 1); x++)
            {
                var v = x + V * z;
                float rising = heights[v + V + 1] - heights[v], falling = heights[v + V] - heights[v + 1];
                var along = heights[v + 1] < 0 != heights[v + V] < 0 && MathF.Abs(rising) < MathF.Abs(falling);
                changed |= along != turned[v];
                turned[v] = along;
            }
        if (changed) Trim(trimmed);
    }

    internal record struct Window(int X0, int Z0, int X1, int Z1);

    /// <summary>Marks every vertex whose shading may have changed since it was last shaded.</summary>
    Window FindChanges(World w, int hx0, int hz0, int hx1, int hz1)
    {
        var dirty = new Window(V, V, -1, -1);
        if (!shaded) Reshade(ref dirty, 0, 0, Last, Last);
        for (var z = hz0; z <= hz1; z++)
        {
            int from = hx0 + V * z, count = hx1 - hx0 + 1;
            if (!Bits(heights, from, count).SequenceEqual(Bits(shadedH, from, count)))
                for (var x = hx0; x <= hx1; x++)
                {
                    var v = x + V * z;
                    if (heights[v] == shadedH[v]) continue;
                    shadedH[v] = heights[v];
                    Reshade(ref dirty, x - 2, z - 2, x + 2, z + 2);
                }
        }
        foreach (var moved in distancesMoved)
            for (var z = moved.YMin; z < moved.YMax; z++)
                for (var x = moved.XMin; x < moved.XMax; x++)
                {
                    var fields = FieldsHash(x + V * z);
                    if (fields == shadedFields[x + V * z]) continue;
                    shadedFields[x + V * z] = fields;
                    Reshade(ref dirty, x, z, x, z);
                }
        distancesMoved.Clear();
        if (w.snowland) shadedBiome ??= new byte[Grid.N * Grid.N];
        for (var k = 0; k < shadedCell.Length; k++)
        {
            var key = w.ground[k] | w.feature[k] << 2 | w.yard[k] << 6 | BitConverter.SingleToInt32Bits(openness[k]) << 9;
            var biome = w.snowland && shadedBiome![k] != w.cellBiome[k];
            if (key == shadedCell[k] && !biome) continue;
            shadedCell[k] = key;
            if (w.snowland) shadedBiome![k] = w.cellBiome[k];
            int i = k % Grid.N, j = k / Grid.N;
            Reshade(ref dirty, 4 * i - 4, 4 * j - 4, 4 * i + 8, 4 * j + 8);
        }
        shaded = true;
        return dirty;
    }

    static ReadOnlySpan<int> Bits(float[] a, int from, int count) =>
        MemoryMarshal.Cast<float, int>(a.AsSpan(from, count));

    void Reshade(ref Window dirty, int x0, int z0, int x1, int z1)
    {
        (x0, z0) = (Math.Max(x0, 0), Math.Max(z0, 0));
        (x1, z1) = (Math.Min(x1, Last), Math.Min(z1, Last));
        for (var z = z0; z <= z1; z++) reshade.AsSpan(x0 + V * z, x1 - x0 + 1).Fill(true);
        dirty = new Window(Math.Min(dirty.X0, x0), Math.Min(dirty.Z0, z0), Math.Max(dirty.X1, x1), Math.Max(dirty.Z1, z1));
    }

    int FieldsHash(int v)
    {
        unchecked
        {
            var h = Bits(dWater);
            h = 31 * h + Bits(dLand);
            h = 31 * h + Bits(dPath);
            h = 31 * h + Bits(dBuild);
            h = 31 * h + Bits(dTree);
            h = 31 * h + Bits(dPave);
            return 31 * h + Bits(dYard);
        }

        int Bits(DistanceField d) => BitConverter.SingleToInt32Bits(d[v]);
    }

    void Upload(World w, byte[] emb, int x0, int z0, int x1, int z1, bool flowers)
    {
        var solid = mesh.Stream<PosNormal>(0);
        var surface = mesh.Stream<Surface>(1);
        var height = heightTex.Pixels<Vector2>();
        var field = fieldTex.Pixels<Half4>();
        var flora = floraTex.Pixels<Half4>();
        var rock = FindRock(w, x0, z0, x1, z1);
        // Whether the ground hides under rock depends on the vertices beside it.
        (x0, x1) = (Math.Max(x0 - 1, 0), Math.Min(x1 + 1, Last));
        (z0, z1) = (Math.Max(z0 - 1, 0), Math.Min(z1 + 1, Last));
        for (var z = z0; z <= z1; z++)
            for (var x = x0; x <= x1; x++)
            {
                var v = x + V * z;
                var foot = QuayFoot(w, emb, x, z);
                // Land that is painted to the very edge ends in a cliff.
                var y = endsInSea && AtEdge(x, z) ? MathF.Min(heights[v], -1) : DrawnHeight(x, z);
                solid[v] = new PosNormal(new Vector3(x * 0.25f - 48 + foot.X, y, z * 0.25f - 48 + foot.Y), Normal(x, z));
                surface[v] = Surface.From(Mossy(v, y), new Vector4(layerA[v], layerB[v].X, layerB[v].Y));
                height[v] = new Vector2(heights[v], dLand[v]);
                field[v] = Half4.From(fieldPx[v]);
                if (flowers) flora[v] = Half4.From(floraPx[v]);
                if (rocky[v] > 0.3f) ClearStems(field, flora, v, flowers);
            }
        if (plantPadVerts is not null)
            foreach (var v in plantPadVerts)
            {
                int x = v % V, z = v / V;
                if (x >= x0 && x <= x1 && z >= z0 && z <= z1) ClearStems(field, flora, v, flowers);
            }

        mesh.Touch(V * z0, V * (z1 - z0 + 1));
        mesh.Bounds = new Bounds(new Vector3(0, (highest + lowest) / 2, 0), new Vector3(48, (highest - lowest) / 2, 48));
        heightTex.Apply(x0, z0, x1 - x0 + 1, z1 - z0 + 1);
        fieldTex.Apply(x0, z0, x1 - x0 + 1, z1 - z0 + 1);
        if (flowers) floraTex.Apply(x0, z0, x1 - x0 + 1, z1 - z0 + 1);
        if (ShowRock is not null) crags.Update(rock, ShowRock);
        ShowsWater = endsInSea || IsWet(w);
        Version++;
    }

    /// <summary>Puddles are smaller than a cell. Those that smoothing leaves along the rim of dry land do not count.</summary>
    bool IsWet(World w)
    {
        var a = w.area;
        for (var j = a.YMin; j < a.YMax; j++)
            if (w.ground.AsSpan(a.XMin + Grid.N * j, a.Width).Contains((byte)Ground.Water)) return true;
        for (var z = Grid.Sub * (a.YMin + 1); z <= Grid.Sub * (a.YMax - 1); z++)
            foreach (var h in heights.AsSpan(V * z + Grid.Sub * (a.XMin + 1), Grid.Sub * (a.Width - 2) + 1))
                if (h < 0) return true;
        return false;
    }

    bool AtEdge(int x, int z) =>
        x == 4 * trimmed.XMin || x == 4 * trimmed.XMax || z == 4 * trimmed.YMin || z == 4 * trimmed.YMax;

    /// <summary>How far a point of the bed is drawn towards the quay beside it, so that the ground stays behind the quay's stones.</summary>
    Vector2 QuayFoot(World w, byte[] emb, int x, int z)
    {
        const float Pull = 0.19f;
        if (heights[x + V * z] >= 0) return default;
        var way = new Vector2(Quay(x + 1, z) - Quay(x - 1, z), Quay(x, z + 1) - Quay(x, z - 1));
        // Off an outer corner the quay is only diagonally near.
        if (way == default) way = new Vector2(
            Quay(x + 1, z + 1) + Quay(x + 1, z - 1) - Quay(x - 1, z + 1) - Quay(x - 1, z - 1),
            Quay(x + 1, z + 1) + Quay(x - 1, z + 1) - Quay(x + 1, z - 1) - Quay(x - 1, z - 1));
        return Pull * Vector2.Clamp(way, -Vector2.One, Vector2.One);

        int Quay(int gx, int gz)
        {
            var v = Math.Clamp(gx, 0, Last) + V * Math.Clamp(gz, 0, Last);
            return heights[v] > 0.3f && (dPave[v] == 0 || dYard[v] == 0) && Walled(v) ? 1 : 0;
        }

        // Built land has walls only on those sides of its cells that have water beside them.
        bool Walled(int v)
        {
            float u = 0.25f * (v % V), t = 0.25f * (v / V);
            foreach (var dz in Eps)
                foreach (var dx in Eps)
                {
                    int i = Maths.Floor(u + dx), j = Maths.Floor(t + dz);
                    if (Embankment.Walled(w, emb, i, j, Maths.Floor(u - dx) - i, 0) || Embankment.Walled(w, emb, i, j, 0, Maths.Floor(t - dz) - j)) return true;
                }
            return false;
        }
    }

    /// <summary>The normal of the six triangles that meet in a vertex.</summary>
    Vector3 Normal(int x, int z)
    {
        float west = HeightAtGrid(x - 1, z), east = HeightAtGrid(x + 1, z);
        float south = HeightAtGrid(x, z - 1), north = HeightAtGrid(x, z + 1);
        float southEast = HeightAtGrid(x + 1, z - 1), northWest = HeightAtGrid(x - 1, z + 1);
        var nx = 2 * (west - east) + (south - southEast) + (northWest - north);
        var nz = 2 * (south - north) + (west - northWest) + (southEast - east);
        return Maths.Normalise(new Vector3(nx, 1.5f, nz));
    }
}
