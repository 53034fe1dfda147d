/*
 * Adds one house to builders that the caller owns and may share among many houses; no mesh is made
 * here. Build places walls, ground floor, windows and lanterns, then calls Roof, and everything
 * passes through the frame t. Lit panes and lanterns go into glow, and some of them also add a
 * light position to lamps. The random generator is passed by reference, so one more or one fewer
 * draw changes all that follows, including the next house that uses it.
 */
namespace Reedhaven.Shots;

/// <summary>A town house of boxes and a curved roof: as much as materials and light need to be judged by.</summary>
static class StandInHouse
{
    static readonly Color
        Wall = Geo.Hex("#f1ede3"), Beam = Geo.Hex("#4d3526"), Door = Geo.Hex("#6b3a26"), Slate = Geo.Hex("#4b4a48"),
        Dark = Geo.Hex("#2a2827"), Tile = Geo.Hex("#3f3c3a"), Plinth = Geo.Hex("#8d8a80"), Red = Geo.Hex("#b0402c");

    /// <summary>Stands on its frame's origin and faces its +z.</summary>
    public static void Build(HouseParts p, GeoBuilder glow, List<Vector4> lamps, Matrix4x4 t, float width, float depth, float height, float rise, ref Noise.Rng r)
    {
        // One age from about 0.15 to 0.9 for the house, carried in the alpha of its colours so
        // that its parts wear alike.
        var age = 0.15f + 0.75f * r.Next();
        var wall = Geo.Vary(Wall, r.Next(), 0.05f).WithAlpha(age);
        var wood = Geo.Vary(Beam, r.Next(), 0.35f).WithAlpha(age);
        var slate = Geo.Vary(Slate, r.Next(), 0.2f).WithAlpha(age);
        float w = width / 2, d = depth / 2, front = d + 0.004f;

        p.stone.Box(t * Geo.Mat(0, 0.02f, 0, width + 0.05f, 0.1f, depth + 0.06f), Geo.Vary(Plinth, r.Next(), 0.1f));
        p.plaster.Box(t * Geo.Mat(0, height / 2, 0, width, height, depth), wall);

        // Ground floor: posts with boards or lit panes between them
        var bays = Math.Max(2, (int)(width / 0.3f));
        // Height must be above 0.31, or the panes over the higher sill are left with no height.
        float bay = (width - 0.06f) / bays, low = MathF.Min(0.46f, height - 0.1f);
        var shop = r.Next() < 0.45f;
        // Taking off 0.01 keeps the index below bays even for a draw of 1: with 3 bays it is at
        // most 2.
        var door = (int)(r.Next() * (bays - 0.01f));
        // One post more than there are bays, since both ends need one.
        for (var i = 0; i <= bays; i++)
            p.timber.Box(t * Geo.Mat(-w + 0.03f + i * bay, low / 2 + 0.03f, front, 0.026f, low, 0.03f), wood);
        p.timber.Box(t * Geo.Mat(0, low + 0.04f, front + 0.004f, width - 0.01f, 0.034f, 0.036f), wood);
        for (var i = 0; i < bays; i++)
        {
            var x = -w + 0.03f + (i + 0.5f) * bay;
            if (i == door) p.paint.Box(t * Geo.Mat(x, low / 2 + 0.03f, front, bay - 0.03f, low, 0.012f), Geo.Vary(Door, r.Next(), 0.3f).WithAlpha(age));
            else
            {
                var sill = shop ? 0.08f : 0.19f;
                p.paint.Box(t * Geo.Mat(x, sill / 2 + 0.03f, front, bay - 0.03f, sill, 0.014f), wood);
                Window(x, sill + 0.03f, bay - 0.034f, low - sill - 0.02f, ref r);
            }
        }

        // Upper floor
        if (height > 0.8f)
            for (var i = 0; i < bays; i++)
                if (r.Next() < 0.8f) Window(-w + 0.03f + (i + 0.5f) * bay, height - 0.36f, bay * 0.72f, 0.22f, ref r);

        // A lantern or two by the door
        if (r.Next() < 0.3f)
        {
            var at = t.Point(new Vector3(-w + 0.03f + (door + 0.5f) * bay, low - 0.03f, d + 0.09f));
            // Only the position goes through t; the lantern itself is not turned with the house.
            glow.Add(Primitives.Sphere, Matrix4x4.Translate(at) * Matrix4x4.Scale(new Vector3(0.06f, 0.065f, 0.06f)), Red, -1);
            lamps.Add(new Vector4(at, 0.7f));
        }
        Roof(p, t, width, depth, height, rise, r.Next() < 0.3f, wall, slate, age);

        // The generator is a parameter here too, because a local function can't capture a ref
        // parameter.
        void Window(float x, float y, float wide, float high, ref Noise.Rng r)
        {
            var place = t * Geo.Mat(x, y + high / 2, front - 0.002f, wide, high, 0.008f);
            var at = place.Translation;
            // Numbers the unit square the window stands in, on a grid of 96 by 96 around the
            // origin. At x = 1.5 and z = -2.2 it is 49 + 96 * 45 = 4369. Numbers are unique only
            // while x and z stay between -48 and 48.
            var cell = (int)(at.X + 48) + 96 * (int)(at.Z + 48);
            // Picks one of the first three lamp colours. Adding 1 keeps the number above 0, apart
            // from the -1 of lanterns.
            glow.Box(place, Reedhaven.Kit.Lamp[(int)(r.Next() * 2.99f)], cell + 1);
            // About a quarter of the windows get a light, placed 0.25 in front of the wall.
            if (r.Next() < 0.25f) lamps.Add(new Vector4(t.Point(new Vector3(x, y + high / 2, d + 0.25f)), 0.42f));
            for (var k = 0; k <= 3; k++)
                p.timber.Box(t * Geo.Mat(x + (k / 3f - 0.5f) * wide, y + high / 2, front + 0.005f, 0.009f, high, 0.01f), wood);
            for (var k = 0; k <= 2; k++)
                p.timber.Box(t * Geo.Mat(x, y + k / 2f * high, front + 0.005f, wide, 0.009f, 0.01f), wood);
        }
    }

    /// <summary>
    /// Builds both slopes from the curve in At, where 0 is the ridge and 1 the eaves, then closes
    /// the gables, edges the eaves and finishes the ridge. With fire walls the slopes end 0.01
    /// inside the house's width, hidden in the walls; otherwise they stand out by 0.06.
    /// </summary>
    static void Roof(HouseParts p, Matrix4x4 t, float width, float depth, float height, float rise, bool fireWalls, Color wall, Color slate, float age)
    {
        float half = depth / 2 + 0.19f, x1 = width / 2 + (fireWalls ? -0.01f : 0.06f), x0 = -x1;
        TriList top = new(), below = new(), gable = new();
        for (var side = -1; side <= 1; side += 2)
            for (var i = 0; i < 10; i++)
            {
                float z = side * half * i / 10, z2 = side * half * (i + 1) / 10, y = At(i / 10f), y2 = At((i + 1) / 10f);
                top.Quad(new(x0, y, z), new(x1, y, z), new(x1, y2, z2), new(x0, y2, z2), Vector3.UnitY);
                below.Quad(new(x0, y - 0.05f, z), new(x1, y - 0.05f, z), new(x1, y2 - 0.05f, z2), new(x0, y2 - 0.05f, z2), -Vector3.UnitY);
                foreach (var x in (ReadOnlySpan<float>)[x0, x1])
                    below.Quad(new(x, y, z), new(x, y - 0.05f, z), new(x, y2 - 0.05f, z2), new(x, y2, z2), new Vector3(x, 0, 0));
                // Strips that start beyond the wall belong to the overhang and have no gable under
                // them.
                if (MathF.Abs(z) > depth / 2) continue;
                // The gable's top stays 0.03 below the roof surface, within its thickness of 0.05,
                // so it closes without poking through.
                foreach (var x in (ReadOnlySpan<float>)[-width / 2 + 0.002f, width / 2 - 0.002f])
                    gable.Quad(new(x, height - 0.01f, z), new(x, height - 0.01f, z2), new(x, MathF.Max(height - 0.01f, y2 - 0.03f), z2), new(x, y - 0.03f, z), new Vector3(x, 0, 0));
            }
        p.roofField.AddTris(top, t, slate);
        p.roof.AddTris(below, t, slate);
        p.plaster.AddTris(gable, t, wall);

        // A roof 1.12 long gives 14 tiles of 0.08; the width is divided evenly, so no tile is cut
        // at the end.
        var tiles = Math.Max(3, (int)((x1 - x0) / 0.075f));
        for (var side = -1; side <= 1; side += 2)
        {
            float z = side * (half + 0.003f), y = At(1) - 0.012f;
            var n = t.Vector(new Vector3(0, 0, side));
            Vector3 a = new(x0, y - 0.018f, z), b = new(x1, y - 0.018f, z), c = new(x1, y + 0.03f, z), e = new(x0, y + 0.03f, z);
            // The eaves builder may already hold other houses, so the triangles count from here.
            var first = p.eaves.Count;
            Vector2 kind = new((x1 - x0) / tiles, 0);
            // The first uv runs from 0 to tiles, one unit for each tile, and the second is the
            // height in plain units; kind carries the width of a tile.
            p.eaves.Corner(t.Point(a), n, Dark.WithAlpha(age), new Vector2(0, -0.018f), kind);
            p.eaves.Corner(t.Point(b), n, Dark.WithAlpha(age), new Vector2(tiles, -0.018f), kind);
            p.eaves.Corner(t.Point(c), n, Dark.WithAlpha(age), new Vector2(tiles, 0.03f), kind);
            p.eaves.Corner(t.Point(e), n, Dark.WithAlpha(age), new Vector2(0, 0.03f), kind);
            p.eaves.Triangle(first, first + 1, first + 2);
            p.eaves.Triangle(first, first + 2, first + 3);
            // The last fifth of each slope has real tile rolls.
            for (var k = 0; k < tiles; k++)
            {
                var x = x0 + (k + 0.5f) * (x1 - x0) / tiles;
                // Both ends are taken from the same curve as the slope, so the rolls lie on it;
                // over this short stretch a straight cylinder is close enough.
                Vector3 from = new(x, At(0.8f), side * half * 0.8f), to = new(x, At(1), side * half);
                p.roof.Add(Geo.Cyl, t * Matrix4x4.TRS((from + to) / 2, Rotation.FromTo(Vector3.UnitY, Vector3.Normalize(to - from)), new Vector3(0.016f, Vector3.Distance(from, to), 0.011f)), Tile.WithAlpha(age));
            }
        }

        var ridge = At(0);
        p.roof.Box(t * Geo.Mat(0, ridge + 0.01f, 0, x1 - x0 + 0.01f, 0.04f, 0.11f), Dark.WithAlpha(age));
        p.roof.Box(t * Geo.Mat(0, ridge + 0.05f, 0, x1 - x0 + 0.04f, 0.045f, 0.05f), Tile.WithAlpha(age));
        for (var side = -1; side <= 1; side += 2)
        {
            if (!fireWalls)
            {
                p.roof.Box(t * Geo.Mat(side * (x1 + 0.03f), ridge + 0.085f, 0, 0.1f, 0.03f, 0.045f, 0, 0, side * 0.5f), Dark.WithAlpha(age));
                continue;
            }
            for (var step = 0; step < 3; step++)
            {
                // Each step is higher and shallower than the last. With depth 1 and rise 0.45 the
                // tops lie 0.29, 0.44 and 0.59 above the wall and the half depths are 0.56, 0.37
                // and 0.19, so the last rises 0.14 over the ridge line.
                float high = height + (step + 1) / 3f * rise + 0.14f, deep = (depth / 2 + 0.06f) * (1 - step / 3f);
                p.plaster.Box(t * Geo.Mat(side * (width / 2 - 0.04f), (height + high) / 2, 0, 0.08f, high - height, 2 * deep), wall);
                p.roof.Box(t * Geo.Mat(side * (width / 2 - 0.04f), high + 0.012f, 0, 0.11f, 0.026f, 2 * deep + 0.05f), Tile.WithAlpha(age));
                p.roof.Box(t * Geo.Mat(side * (width / 2 - 0.04f), high + 0.034f, 0, 0.05f, 0.024f, 2 * deep + 0.03f), Dark.WithAlpha(age));
            }
        }

        // The first term falls from rise at the ridge to 0 at the eaves, steep at first and then
        // flatter; the second lifts the last part by up to 0.07. So At(0) is height + rise and
        // At(1) is height + 0.07. Max is needed because a power of a negative number with this
        // exponent is NaN.
        float At(float s) => height + rise * MathF.Pow(1 - s, 1.45f) + 0.07f * MathF.Pow(MathF.Max(0, s - 0.55f) / 0.45f, 2.5f);
    }
}
