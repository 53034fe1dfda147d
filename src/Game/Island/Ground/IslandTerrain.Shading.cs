/*
 * Turns the shape and surroundings of each ground vertex into its colour, surface layers and plant
 * cover. ShadeVertex reads heights, distance fields and openness, blends them with noise and cell
 * data from World, and writes col, layerA, layerB, fieldPx and floraPx at one index, so its inputs
 * must be ready before it runs. ColourAt and SandAt then sample col and layerA between vertices.
 * ShapePrint and LookPrint hash heights, or colour and sand, around chosen cells, so equal prints
 * stand for unchanged ground there. The small helpers at the end blend yes-or-no cell facts into
 * smooth weights.
 */
using System.IO.Hashing;
using System.Runtime.InteropServices;

namespace Reedhaven;

// What one vertex of the ground looks like and what grows there.
public sealed partial class IslandTerrain
{
    static readonly Color GrassA = Hex("#5f8c40"), GrassB = Hex("#82ab52"), GrassDark = Hex("#557f3e");
    static readonly Color GrassYellow = Hex("#b7c25e"), GrassDry = Hex("#b9b361");
    static readonly Color Sand = Hex("#e2d1a0"), SandWet = Hex("#b8ab7a");
    static readonly Color BedShallow = Hex("#9fae7c"), BedDeep = Hex("#3f7268");
    static readonly Color PathCol = Hex("#877b66"), Yard = Hex("#a8a08d");
    static readonly Color Understory = Hex("#466b30"), Dirt = Hex("#9a8466"), Litter = Hex("#6f6a3c");
    static readonly Color Shade = Hex("#3c5c2c");
    /// <summary>
    /// Static fields are set in textual order, so this must stay below GrassA, GrassDry and
    /// Understory; placed above them it would mix default colours. The same holds for Palette
    /// further down.
    /// </summary>
    static readonly Color Ledge = Geo.Mix(Geo.Mix(GrassA, GrassDry, 0.6f), Understory, 0.7f);
    static readonly Color PaddyA = Hex("#6f9e3c"), PaddyB = Hex("#93bb4e"), PaddyRipe = Hex("#c2b45a");
    static readonly Color BankEarth = Hex("#86704f"), Earth = Hex("#8f7d63"), WetBank = Hex("#3f6230");
    static readonly Color CliffRock = Hex("#7d7a70"), CliffDark = Hex("#5c5a52");
    static readonly Color DScrub = Hex("#9f8a6a"), DScrubDark = Hex("#8b7659");
    static readonly Color SnowBaseA = Hex("#edf3f9"), SnowBaseB = Hex("#dce7f3");
    static readonly Color SnowDrift = Hex("#c2d3e6"), SnowFrostEarth = Hex("#b9b4a4");

    /// <summary>Sand, wet sand, shallow and deep bed, path, yard, rock, dark rock.</summary>
    public static readonly Color[] Palette = [Sand, SandWet, BedShallow, BedDeep, PathCol, Yard, CliffRock, CliffDark];

    public static float Smoothstep(float a, float b, float x) => Maths.SmoothStep(a, b, x);
    public static Color Hex(string h) => Geo.Hex(h);

    /// <summary>Texture coordinates of what else has the looks of the ground: rock, turf that is neither rock nor field however it lies, and a field.</summary>
    internal static readonly Vector2 AllRock = new(0, 1), Sods = new(0, -0.01f), Tilled = new(-1, -0.01f);

    /// <summary>The colour of the land at a point, under sand and rock.</summary>
    internal Color ColourAt(float x, float z)
    {
        // Splits the coordinate into a vertex index and the fraction towards the next vertex. The
        // blend also reads the next column and row, so the index must stay below the last vertex.
        // The fourth component of the result is the light that ShadeVertex stored, not opacity.
        Grid.Vertex(x, out var i, out var f);
        Grid.Vertex(z, out var j, out var g);
        var at = i + V * j;
        return Vector4.Lerp(Vector4.Lerp(col[at], col[at + 1], f), Vector4.Lerp(col[at + V], col[at + V + 1], f), g);
    }

    /// <summary>How sandy the ground is, from 0 to 1.</summary>
    internal float SandAt(float x, float z)
    {
        // Same bilinear lookup as ColourAt, but over the X of layerA, where ShadeVertex keeps
        // sand. Y holds rock, or glacier as a negative number, and is left out.
        Grid.Vertex(x, out var i, out var f);
        Grid.Vertex(z, out var j, out var g);
        var at = i + V * j;
        return Noise.Blend(layerA[at].X, layerA[at + 1].X, layerA[at + V].X, layerA[at + V + 1].X, f, g);
    }

    /// <summary>A number that changes with the shape of the ground around some cells.</summary>
    /// <param name="beside">So many cells on every side count too.</param>
    /// <param name="inland">Dry land farther away than this does not count.</param>
    internal long ShapePrint(List<(int i, int j)> cells, int beside, int inland)
    {
        // One flag for each cell, not each vertex; Print widens a flagged cell to all its
        // vertices.
        var near = new bool[Grid.N * Grid.N];
        Mark(near, cells, beside);
        if (inland < beside)
        {
            // Keeps just the marked cells whose middle vertex lies below zero, which is under
            // water. The next Mark puts back the nearby cells whatever their height. With beside 5
            // and inland 2, a dry cell 4 away is dropped while a wet one there still counts.
            for (var k = 0; k < near.Length; k++) near[k] = near[k] && HeightAtGrid(Grid.Sub * (k % Grid.N) + 2, Grid.Sub * (k / Grid.N) + 2) < 0;
            Mark(near, cells, inland);
        }
        return Print(near, heights, 1);
    }

    /// <summary>A number that changes with the colour and the sand of the ground around some cells.</summary>
    internal long LookPrint(List<(int i, int j)> cells, int beside)
    {
        // The hash of the colours seeds the hash of layerA, so a change in either alters the
        // result. Light counts too, being the fourth component of col, and so does rock in layerA.
        // Path and yard in layerB and the plant arrays are not covered.
        var near = new bool[Grid.N * Grid.N];
        Mark(near, cells, beside);
        return Print(near, layerA, Print(near, col, 1));
    }

    /// <summary>
    /// Flags a square of cells around each given one, cut off at the grid's edges: column 0 with
    /// reach 2 gives columns 0 to 2. It sets flags and clears none, so calls add up and overlapping
    /// squares do no harm.
    /// </summary>
    static void Mark(bool[] near, List<(int i, int j)> cells, int reach)
    {
        foreach (var (i, j) in cells)
            for (var z = Math.Max(j - reach, 0); z <= Math.Min(j + reach, Grid.N - 1); z++)
                near.AsSpan(Grid.N * z)[Math.Max(i - reach, 0)..(Math.Min(i + reach, Grid.N - 1) + 1)].Fill(true);
    }

    /// <summary>Folds what the marked cells hold into a number.</summary>
    static long Print<T>(bool[] near, T[] all, long print) where T : unmanaged
    {
        // Jumps from one run of flagged cells to the next. With nothing flagged the seed comes
        // back unchanged.
        for (int first = 0, next; (next = near.AsSpan(first).IndexOf(true)) >= 0;)
        {
            first += next;
            // Cells side by side in a row are read together.
            var end = first + 1;
            while (end % Grid.N != 0 && near[end]) end++;
            // A run of c cells spans Sub * c + 1 vertices, because both outer edges belong to it;
            // the loop below takes Sub + 1 rows for the same reason. A change on a shared border
            // thus shows in the print of the cells on either side. The run ends at the row's end,
            // since the vertices after it lie elsewhere. Each row's hash seeds the next, so order
            // matters.
            int from = Grid.Sub * (first % Grid.N) + V * Grid.Sub * (first / Grid.N), count = Grid.Sub * (end - first) + 1;
            for (var z = 0; z <= Grid.Sub; z++, from += V) print = (long)XxHash3.HashToUInt64(MemoryMarshal.AsBytes(all.AsSpan(from, count)), print);
            first = end;
        }
        return print;
    }

    /// <summary>
    /// Fills the five output arrays for one vertex. It reads heights up to two vertices away, so
    /// heights around it must be final first, and a changed height calls for shading its neighbours
    /// again.
    /// </summary>
    void ShadeVertex(World w, int gx, int gz)
    {
        var v = gx + V * gz;
        // Four vertices span one cell: cu and cv count in cells, x and z are the same point
        // shifted by 48 for the noise.
        float cu = 0.25f * gx, cv = 0.25f * gz, x = cu - 48, z = cv - 48;
        var h = heights[v];
        bool desert = w.desert, snow = w.snowland, mountain = h > 1.35f && !desert;

        // What lies around the vertex
        var open = OpenAt(cu, cv);
        // The last row and column of vertices lie past the last cell, where gx / 4 equals Grid.N;
        // the Min puts them in the cell before.
        int ci = Math.Min(gx / 4, Grid.N - 1), cj = Math.Min(gz / 4, Grid.N - 1), cell = ci + Grid.N * cj;
        var field = GrassField(w, cu, cv);
        float east = HeightAtGrid(gx + 1, gz) - HeightAtGrid(gx - 1, gz), north = HeightAtGrid(gx, gz + 1) - HeightAtGrid(gx, gz - 1);
        // The neighbours compared are two vertices, or half a cell, apart, so doubling the
        // difference gives rise per cell. A rise of 0.3 between them yields 0.6, where steep
        // begins.
        var slope = 2 * MathF.Sqrt(east * east + north * north);
        float west2 = HeightAtGrid(gx - 2, gz), east2 = HeightAtGrid(gx + 2, gz), south2 = HeightAtGrid(gx, gz - 2), north2 = HeightAtGrid(gx, gz + 2);
        var highest = MathF.Max(MathF.Max(west2, east2), MathF.Max(south2, north2));
        // Noise is centred on zero so that adding it to a distance moves an edge both ways, which
        // keeps edges along paths and water from running parallel to them.
        var fray = 0.3f * (N(2.3f, 81) - 0.5f);
        float toWater = dWater[v], toPath = dPath[v], toBuild = dBuild[v], toTree = dTree[v], toPave = dPave[v], toYard = dYard[v];
        var nearWater = 1 - Smoothstep(0.15f, 1.3f, toWater);
        var nearTree = 1 - Smoothstep(0.7f, 1.9f, toTree);
        var steep = Smoothstep(0.6f, 1.2f, slope);
        var buildNear = 1 - Smoothstep(0.2f, 1.6f, toBuild);
        var pathNear = 1 - Smoothstep(0, 0.55f, toPath + fray);
        var sheltered = 1 - Smoothstep(0.3f, 0.6f, open);
        var exposed = desert ? 1 : Smoothstep(0.38f, 0.62f, open);
        var dry = desert
            ? 1 - 0.55f * Smoothstep(0.62f, 0.85f, N(0.85f, 68))
            : exposed * Smoothstep(0.5f, 0.75f, N(0.8f, 66));
        // The height at which the beach ends wanders between 0.12 and 0.33. Grass and sand both
        // use it, so sand fades out as grass comes in.
        var shoreH = 0.12f + 0.20999998f * Smoothstep(0.25f, 0.7f, N(0.45f, 67));
        var bankWet = exposed * (1 - Smoothstep(0.35f, 1.1f, toWater + fray));
        var far = Smoothstep(2.5f, 6, MathF.Min(toBuild, toPath));

        // Grass
        var density = (0.95f + 0.3f * N(0.18f, 61)) * Smoothstep(0.15f, 0.95f, field + 0.35f * (N(1.7f, 64) - 0.5f)) * (1 - dry) * Smoothstep(0.05f, shoreH, h);
        density *= Smoothstep(0.02f, 0.45f, toPath + fray);
        density *= 1 - 0.4f * nearTree * Smoothstep(0.4f, 0.7f, N(1.1f, 83));
        density *= 1 - 0.6f * steep;
        if (!mountain) density *= 1 - Smoothstep(1.6f, 2.6f, slope);
        density *= 1 - 0.9f * bankWet;

        // Layers
        var sand = MathF.Max(MathF.Max(1 - Smoothstep(0.04f, shoreH - 0.01f, h), 0.95f * dry), 0.9f * bankWet);
        // Steepness alone is not enough: some vertex two steps away must rise above 0.4, so low
        // banks and slopes under water do not turn to rock.
        var rock = Smoothstep(0.9f, 1.9f, slope) * Smoothstep(0.4f, 0.6f, highest);
        if (mountain)
        {
            var m = N(0.9f, 91);
            // Mountains replace the rule above: rock comes from slope or from sheer height, with
            // noise shifting both limits. At m = 0.5 slopes turn to rock between 1.2 and 1.7, and
            // heights between 5 and 8.
            rock = MathF.Max(Smoothstep(0.75f + 0.9f * m, 1.25f + 0.9f * m, slope), Smoothstep(6 - 2 * m, 9 - 2 * m, h));
            density *= (1 - rock) * (1 - Smoothstep(1.2f, 2.8f, h - 0.35f));
        }
        var paddy = desert ? 0 : FieldAt(w, cu, cv, x, z);
        rock *= 1 - 0.9f * paddy;
        density *= 1 - 0.9f * rock;
        var path = 1 - Smoothstep(0.1f, 0.95f, toPave);
        var yard = desert ? 0 : 1 - Smoothstep(0, 0.5f, toYard);
        // Copies, because in snow worlds these channels also carry glacier, moraine and fan as
        // negative numbers, while path and yard keep their plain values for the tests there.
        float layerRock = rock, layerPath = path, layerYard = yard;

        // How tall the grass stands and how lush it is
        var stature = (0.65f + 0.35f * Smoothstep(0.05f, 0.9f, toPath)) * (1 - 0.2f * buildNear) * (1 + 0.5f * sheltered * nearWater)
            * (1 - 0.3f * nearTree) * (1 - 0.4f * steep) * (1 + 0.5f * far * Smoothstep(0.4f, 0.7f, N(0.22f, 85)));
        var tone = Maths.Clamp(0.9f * sheltered * nearWater + 0.5f * nearTree - 0.5f * steep, -1, 1);
        var face = 0f;
        if (paddy > 0)
        {
            var level = (h - Grid.LandH) / World.StepH;
            var phase = Maths.Clamp01(level - MathF.Floor(level));
            // The bank between two terraces: 1 where the height is well between two levels and the
            // ground slopes, 0 on the flat steps. The upper limit of 0.98 keeps a step that lies a
            // hair below its level from counting as bank.
            face = Maths.Clamp01(Smoothstep(0.05f, 0.16f, phase) * (1 - Smoothstep(0.9f, 0.98f, phase)) * Smoothstep(0.15f, 0.4f, slope));
            var crop = 0.92f + 0.08f * N(2.2f, 733);
            var k = Maths.Clamp01(paddy);
            // Moves density towards the crop by the share of paddy; on a full bank the target
            // drops to 0.1.
            density += (crop + (0.1f - crop) * face - density) * k;
            stature = Maths.Lerp(stature, 0.5f + 0.12f * N(0.7f, 734), k);
            tone = Maths.Lerp(tone, 0.85f, k);
        }

        // Flowers of meadow, wet shore, wood and house border
        var quiet = 1 - (1 - Smoothstep(0.6f, 1.2f, MathF.Min(toBuild, toPath))) * Smoothstep(0.3f, 0.6f, nearWater);
        var meadow = MathF.Max(0, (0.5f + 0.5f * far) * Smoothstep(0.58f, 0.72f, N(0.55f, 101)) * (1 - 0.7f * buildNear) * (1 - nearTree)
            * Maths.Clamp01(density) * Smoothstep(0.6f, 1.4f, toPath));
        var wetShore = sheltered * nearWater * quiet * Smoothstep(0.5f, 0.66f, N(0.8f, 105)) * Smoothstep(0.03f, 0.12f, h);
        var woodland = nearTree * Smoothstep(0.55f, 0.68f, N(0.7f, 103)) * Maths.Clamp01(1.5f * density);
        var border = Smoothstep(0.1f, 0.35f, toBuild) * (1 - Smoothstep(0.7f, 1.2f, toBuild)) * Smoothstep(0.35f, 0.55f, N(1.2f, 107)) * Smoothstep(0.3f, 0.6f, toPath);
        var best = MathF.Max(wetShore, MathF.Max(woodland, meadow));
        var flowers = w.yard[cell] == Houses.Courtyard ? 0 : (1 - paddy) * (1 - steep) * MathF.Max(best, border);
        // The strongest kind wins: 1 border, 0.66 wet shore, 0.33 woodland, 0 meadow. The
        // comparisons are strict, so where all are zero the result is 0.
        var kind = border > best ? 1 : wetShore > MathF.Max(woodland, meadow) ? 0.66f : woodland > meadow ? 0.33f : 0;
        var weed = 0f;
        if (h < -0.03f)
            weed = quiet * (1 - buildNear) * sheltered * (1 - Smoothstep(0.12f, 0.32f, -h)) * Smoothstep(0.42f, 0.58f, N(0.5f, 121));

        // Hollows and feet of walls lie in shade
        var light = (1 - 0.34f * (1 - Smoothstep(0, 0.75f, toBuild))) * (1 - 0.12f * (1 - Smoothstep(0, 0.6f, toTree)));

        // The colour of the land itself, and what each kind of world does to its plants
        Color colour;
        if (snow)
        {
            colour = Geo.Mix(SnowBaseA, SnowBaseB, N(0.22f, 17));
            var drift = 0.45f * Smoothstep(0.54f, 0.86f, Noise.Value2(0.55f * x + 0.25f * z, 0.42f * z - 0.18f * x, 19));
            colour = Geo.Mix(colour, SnowDrift, drift);
            colour = Geo.Mix(colour, SnowFrostEarth, 0.14f * nearTree + 0.35f * pathNear);
            var low = 1 - Smoothstep(0.68f, 1.18f, h);
            density = low * (0.12f + 0.34f * Smoothstep(0.46f, 0.78f, Noise.Value2(0.52f * x + 2.3f, 0.52f * z - 1.7f, 74))) * density;
            flowers = (0.25f + 0.75f * nearWater) * low * Maths.Clamp01(1.15f * flowers);
            light = 1 - 0.65f * (1 - light);

            var glacier = Coverage(w, cu, cv, CellBiome.Glacier);
            var moraine = Coverage(w, cu, cv, CellBiome.Moraine);
            var fan = Coverage(w, cu, cv, CellBiome.Fan);
            var deposit = moraine + fan;
            // The threshold also keeps the division below away from zero.
            if (deposit > 0.001f)
            {
                var share = Maths.Clamp01(moraine / deposit);
                var strength = Maths.Clamp01((0.48f + 0.4f * N(2.8f, 418)) * Maths.Clamp01(deposit));
                // Flat ground gives 0.4. Lying 0.125 below the mean of the four neighbours gives
                // 1, and standing about 0.083 above it gives 0.
                var hollow = Maths.Clamp01(((west2 + east2 + south2 + north2) / 4 - h) * 4.8f + 0.4f);
                if (path < 0.01f && moraine > 0.001f) layerPath = -moraine;
                if (yard < 0.01f && fan > 0.001f) layerYard = -fan;
                var cover = Smoothstep(0.18f, 0.88f, deposit);
                density *= 1 - cover;
                flowers *= 1 - cover;
                // The red channel carries hollow here instead of a colour, so readers of col must
                // not take it as red where moraine or fan lies.
                colour = new Color(hollow, Maths.Lerp(colour.Y, 0.43f - 0.01f * share, strength), Maths.Lerp(colour.Z, 0.35f + 0.09f * share, strength), colour.W);
                light = Maths.Lerp(light, 1, strength);
            }
            stature *= 0.68f;
            // Where warm water wells up nothing grows, and no ice either.
            weed = -Coverage(w, cu, cv, CellBiome.Thermal);
            if (glacier > 0)
            {
                layerRock = -glacier;
                density *= 1 - glacier;
                flowers *= 1 - glacier;
            }
        }
        else if (desert)
        {
            colour = Geo.Mix(Geo.Mix(DScrub, DScrubDark, N(1.4f, 69)), Earth, 0.18f * steep);
            colour = Scale(colour, 1 - 0.18f * (1 - Smoothstep(0.1f, 0.8f, toBuild)));
            // Shade at walls has already been worked into the colour on the line above, so light
            // stays at 1 lest it darken twice.
            light = 1;
            flowers = 0;
        }
        else
        {
            // Each mix covers part of those before it, so the order matters. The height mix
            // reaches full weight at 1.65, and above that just the dirt near paths still shows
            // over it.
            colour = Geo.Mix(GrassA, GrassB, N(0.35f, 7));
            var d = N(1.3f, 8);
            if (d > 0.65f) colour = Geo.Mix(colour, GrassDark, (d - 0.65f) * 1.6f);
            colour = Geo.Mix(colour, GrassDry, 0.7f * exposed);
            colour = Geo.Mix(colour, GrassDry, 0.5f * MathF.Max(bankWet, dry));
            colour = Geo.Mix(colour, GrassYellow, 1.5f * MathF.Max(N(0.12f, 9) - 0.55f, 0));
            colour = Geo.Mix(colour, Understory, 0.75f * Maths.Clamp01(density));
            colour = Geo.Mix(colour, WetBank, 0.5f * sheltered * nearWater);
            colour = Geo.Mix(colour, Shade, 0.45f * nearTree);
            colour = Geo.Mix(colour, Litter, 0.6f * nearTree * Smoothstep(0.45f, 0.7f, N(1.6f, 87)));
            colour = Geo.Mix(colour, Earth, 0.7f * steep);
            colour = Geo.Mix(colour, Shade, Smoothstep(1.05f, 1.65f, h));
            colour = Geo.Mix(colour, Dirt, pathNear * (0.25f + 0.25f * N(3.1f, 89)));
        }

        // Paddy terraces: one tint for each level along a diagonal band
        if (paddy > 0)
        {
            var level = (h - Grid.LandH) / World.StepH;
            // Adding 0.3 before rounding down switches the tint at seven tenths of a bank: level
            // 1.69 still has tint 1, 1.7 has tint 2. A step slightly below its level therefore
            // keeps one colour.
            var q = Noise.Value2(3.7f * MathF.Floor(level + 0.3f), 0.15f * x + 0.15f * z, 735);
            var crop = Geo.Mix(Geo.Mix(PaddyA, PaddyB, q), PaddyRipe, 0.7f * Smoothstep(0.72f, 0.95f, q));
            var bank = Geo.Mix(BankEarth, GrassDry, 0.25f * N(3.3f, 736));
            crop = Scale(Geo.Mix(crop, bank, face), 1 - 0.12f * face);
            colour = Geo.Mix(colour, crop, paddy);
        }

        // Tufts in the wasteland: in patches, beside roads and ruins, and reeds along the water
        var dryLand = desert && h >= 0;
        if (dryLand)
        {
            var patch = Smoothstep(0.42f, 0.7f, N(0.3f, 72));
            // Inside a patch the noise needed for a tuft drops from 0.86 to 0.62, so tufts crowd
            // there.
            var bare = 0.86f - 0.24f * patch;
            density = Maths.Clamp01(0.75f * Smoothstep(bare, bare + 0.08f, N(1.7f, 71)) * Smoothstep(0.02f, 0.25f, patch)
                + 0.55f * Smoothstep(0.4f, 0.6f, N(3.1f, 73))
                * (Smoothstep(0, 0.05f, toPave) * (1 - Smoothstep(0.05f, 0.4f, toPave)) + 0.6f * (1 - Smoothstep(0.1f, 0.5f, toBuild))));
            // Clears the paving itself. Reeds come after this and the slope factor and take the
            // larger value, so neither holds them back.
            if (toPave <= 0.001f) density = 0;
            density *= 1 - Smoothstep(1.6f, 2.6f, slope);
            tone = -0.6f;
            var reeds = 1 - Smoothstep(0.5f, 2.6f, toWater + 1.2f * (N(1.3f, 75) - 0.5f));
            if (reeds > 0)
            {
                density = MathF.Max(density, reeds * (0.6f + 0.4f * N(2.3f, 77)));
                tone = 1.6f * Maths.Clamp01(reeds) - 0.6f;
            }
            stature = 1.25f;
            weed = 0;
        }

        var area = trimmed;
        // Vertices on the rim of the trimmed area keep their plants. Beyond it colour and layers
        // remain, but density, weed and flowers go, and with them the negative weed that marks
        // warm water.
        if (gx < 4 * area.XMin || gz < 4 * area.YMin || gx > 4 * area.XMax || gz > 4 * area.YMax) density = weed = flowers = 0;

        col[v] = colour.WithAlpha(light);
        layerA[v] = new Vector2(sand, layerRock);
        layerB[v] = new Vector2(layerPath, layerYard);
        // fieldPx describes the grass and floraPx the flowers and weed. The last component of
        // floraPx slides from the flower kind to Paddy as the paddy share grows.
        fieldPx[v] = new Color(MathF.Min(density, 1), dryLand ? 1 : openness[cell], stature, tone);
        floraPx[v] = new Color(flowers, weed, nearTree, Maths.Lerp(kind, Paddy, paddy));

        float N(float scale, int seed) => Noise.Value2(scale * x, scale * z, seed);
    }

    static Color Scale(Color c, float k) => new(c.X * k, c.Y * k, c.Z * k, c.W);

    /// <summary>How far the vertex lies in land where grass may grow.</summary>
    static float GrassField(World w, float u, float v)
    {
        // Blends between cell centres: a vertex at a cell's centre takes that cell alone, one at a
        // corner takes a quarter from each of four.
        Corner(u, v, out var i, out var j, out var fu, out var fv);
        return Noise.Blend(Grows(i, j), Grows(i + 1, j), Grows(i, j + 1), Grows(i + 1, j + 1), fu, fv);

        // Inside comes first because the surrounding cells may lie off the grid at its rim; those
        // count as bare.
        float Grows(int i, int j) =>
            w.Inside(i, j) && w.G(i, j) == Ground.Land && w.Yard(i, j) != Houses.Courtyard && w.F(i, j) is Feature.None or Feature.Tree ? 1 : 0;
    }

    /// <summary>How far the vertex lies in terraced fields, with frayed edges.</summary>
    static float FieldAt(World w, float u, float v, float x, float z)
    {
        Corner(u, v, out var i, out var j, out var fu, out var fv);
        var blend = Noise.Blend(Field(i, j), Field(i + 1, j), Field(i, j + 1), Field(i + 1, j + 1), fu, fv);
        // On a straight field edge the blend is 0.5, which gives about 0.74 before noise; noise
        // then pushes the edge in or out.
        return blend <= 0 ? 0 : Smoothstep(0.3f, 0.6f, blend + 0.25f * (Noise.Value2(1.9f * x, 1.9f * z, 731) - 0.5f));

        float Field(int i, int j) => w.F(i, j) == Feature.Field ? 1 : 0;
    }

    /// <summary>
    /// The plain blended share of one biome, from 0 to 1, without smoothing or noise. ShadeVertex
    /// negates it where it shares a channel.
    /// </summary>
    static float Coverage(World w, float u, float v, CellBiome kind)
    {
        Corner(u, v, out var i, out var j, out var fu, out var fv);
        return Noise.Blend(Is(i, j), Is(i + 1, j), Is(i, j + 1), Is(i + 1, j + 1), fu, fv);

        float Is(int i, int j) => w.BiomeAt(i, j) == kind ? 1 : 0;
    }

    /// <summary>The lower left of the four cells whose centres surround a point, and the way between them.</summary>
    static void Corner(float u, float v, out int i, out int j, out float fu, out float fv)
    {
        (u, v) = (u - 0.5f, v - 0.5f);
        (i, j) = (Maths.Floor(u), Maths.Floor(v));
        (fu, fv) = (u - i, v - j);
    }
}
