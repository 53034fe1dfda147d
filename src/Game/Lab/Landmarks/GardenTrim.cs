/*
 * Offers the smaller pieces that landmark builders share, each placed in the frame the caller
 * passes in. Plaster walls and moon gates are built from computed geometry, while benches and
 * planters come from the kit and have to cope with a missing piece. The tree helper turns its
 * place and size into world terms before it calls Trees, whereas burner and spire work in a scaled
 * local frame. The moon gate borrows both shared scratch lists, so nothing that clears them may
 * run between its first quad and its AddTris calls.
 */
namespace Reedhaven;

// What stands in the gardens and courts of landmarks: walls with round gates and windows, benches, trees, bronze.
public static partial class Houses
{
    /// <summary>The tiled top of a wall along x.</summary>
    public static void WallTileTop(HouseParts P, in Matrix4x4 F, float len, float thick, bool caps = true)
    {
        len += 0.04f;
        // TileCoping reports whether it laid the tiles. If not, a flat slab with a round ridge
        // stands in, at the same lengthened size.
        if (TileCoping(P, F, len, thick + 0.04f, caps)) return;
        P.roof.Box(F, 0, 0.015f, 0, len, 0.026f, thick + 0.08f, RoofTileDark);
        P.roof.Add(Geo.CylClosed, F * Geo.Mat(0, 0.036f, 0, 0.032f, len, 0.026f, 0, 0, MathF.PI / 2), Coping);
    }

    /// <summary>A white wall about the line z with a lattice window a little above its middle.</summary>
    static void PlasterWallWithLeakWindow(
        HouseParts P, in Matrix4x4 T, float x0, float x1, float y0, float y1, float z, float thick, float winW, float winH, int lattice, Color wall, bool tileTop)
    {
        // The window sits 4 percent of the wall's height above the middle: for a wall from 0.32 to
        // 1.03 that is 0.675 + 0.0284 = 0.7034. The opening has to fit inside the wall.
        float cx = (x0 + x1) / 2, cy = (y0 + y1) / 2 + 0.04f * (y1 - y0);
        Wall2D(P.plaster, T, x0, x1, y0, y1, z, thick, [new(cx - winW / 2, cx + winW / 2, cy - winH / 2, cy + winH / 2)], wall);
        for (var side = -1; side <= 1; side += 2)
        {
            // Each strip lies just inside the opening, its outer edge flush with the hole, and
            // stands 0.009 proud of the plaster on both faces. The lattice below is smaller by two
            // strips, 0.044.
            P.roof.Box(T, cx + side * (winW / 2 - 0.011f), cy, z, 0.022f, winH, thick + 0.018f, Coping);
            P.roof.Box(T, cx, cy + side * (winH / 2 - 0.011f), z, winW, 0.022f, thick + 0.018f, Coping);
        }
        P.decals.TwoSided(DecalSet.Lattice, T, new Vector3(cx, cy, z), winW - 0.044f, winH - 0.044f, lattice, Geo.Hex("#5d5a53"), 0.28f * thick);
        if (tileTop) WallTileTop(P, T * Geo.Frame(cx, y1, z, 0), x1 - x0, thick);
    }

    /// <summary>A wall with a round gate in a ring of stone, standing on the origin.</summary>
    static void PutMoonGate(HouseParts P, in Matrix4x4 T, float wallW, float wallH, float thick, Color wall, Color stone) =>
        MoonGateWallSection(P, T, wallW, wallH, thick, 0.36f * wallH, 0.42f * wallH, wall, stone);

    /// <summary>
    /// Goes round the opening in 24 steps of 15 degrees and, at each, spans the wall from the ring
    /// out to the wall's edge, on both faces. The ring must fit within the wall: a gate 1.24 wide
    /// and high has holeR 0.4464, so with the ring it reaches 0.4944 sideways, less than the 0.62
    /// to the edge.
    /// </summary>
    static void MoonGateWallSection(
        HouseParts P, in Matrix4x4 T, float wallW, float wallH, float thick, float holeR, float holeCenterY, Color wall, Color stone)
    {
        const int steps = 24;
        const float ringWide = 0.048f, proud = 0.014f, sill = 0.02f;
        TriList body = scratch.Clear(), ring = scratchBelow.Clear();
        for (var i = 0; i < steps; i++)
        {
            float from = i * MathF.Tau / steps, to = (i + 1) * MathF.Tau / steps;
            Vector3 out0 = On(from, holeR + ringWide, 0), out1 = On(to, holeR + ringWide, 0), in0 = On(from, holeR, sill), in1 = On(to, holeR, sill);
            for (var face = 1; face >= -1; face -= 2)
            {
                Vector3 front = new(0, 0, face * thick / 2), ringFront = new(0, 0, face * (thick / 2 + proud));
                Vector3 edge0 = RectHit(from), edge1 = RectHit(to);
                body.Quad(out0 + front, edge0 + front, edge1 + front, out1 + front, front);
                // Where the two rays leave by different edges, the corner between them
                var corner = new Vector3(MathF.MaxMagnitude(edge0.X, edge1.X), from < MathF.PI ? wallH : 0, 0);
                // Without this triangle the wall's corners would be cut off. In a 1.24 square wall
                // with its centre at 0.5208, the rays at 45 and 60 degrees end at (0.62, 1.141)
                // and (0.415, 1.24), so the corner filled is (0.62, 1.24).
                if (edge0.X != edge1.X && edge0.Y != edge1.Y) body.Tri(edge0 + front, corner + front, edge1 + front, front);
                ring.Quad(in0 + ringFront, out0 + ringFront, out1 + ringFront, in1 + ringFront, front);
            }
            var deep = new Vector3(0, 0, thick / 2 + proud);
            // The inside of the ring faces the middle of the opening, and the rim in the next line
            // faces away from it.
            ring.Quad(in0 - deep, in0 + deep, in1 + deep, in1 - deep, new Vector3(0, holeCenterY, 0) - (in0 + in1) / 2);
            ring.Quad(out0 - deep, out0 + deep, out1 + deep, out1 - deep, (out0 + out1) / 2 - new Vector3(0, holeCenterY, 0));
        }
        // The loop makes only front and back, so top and both ends are added here. The underside
        // stays open.
        Vector3 a = new(-wallW / 2, 0, -thick / 2), b = a with { X = wallW / 2 }, up = new(0, wallH, 0), across = new(0, 0, thick);
        body.Quad(a + up, b + up, b + up + across, a + up + across, Vector3.UnitY);
        body.Quad(a, a + up, a + up + across, a + across, -Vector3.UnitX);
        body.Quad(b, b + up, b + up + across, b + across, Vector3.UnitX);
        P.plaster.AddTris(body, T, wall);
        P.stone.AddTris(ring, T, stone);

        Vector3 On(float angle, float radius, float lowest)
        {
            var (sin, cos) = MathF.SinCos(angle);
            // Points below the lowest allowed height are lifted to it, which flattens the circle
            // at the foot when it reaches down that far.
            return new Vector3(radius * cos, MathF.Max(lowest, radius * sin + holeCenterY), 0);
        }

        // Where a ray from the middle of the opening leaves the wall
        Vector3 RectHit(float angle)
        {
            var (dy, dx) = MathF.SinCos(angle);
            // A ray almost parallel to an edge would divide by nearly zero. It gets 999 instead,
            // so that the other edge wins the minimum; at angle 0 that leaves wallW / 2.
            var tx = MathF.Abs(dx) > 1e-4f ? wallW / 2 / MathF.Abs(dx) : 999;
            var ty = dy > 1e-4f ? (wallH - holeCenterY) / dy : dy < -1e-4f ? -holeCenterY / dy : 999;
            var t = MathF.Min(tx, ty);
            return new Vector3(t * dx, holeCenterY + t * dy, 0);
        }
    }

    /// <summary>A bench to lean on, stretched from x0 to x1.</summary>
    static void PutMeirenkao(HouseParts P, in Matrix4x4 T, float x0, float x1, float y, float z, float yawDegrees, float scale)
    {
        // Stretches the kit's bench along x until its own width fills x1 - x0, while height and
        // depth follow scale. Without that piece a plain rail takes the same place and scale has
        // no effect.
        if (P.kit[KitPart.Meirenkao] is { } bench)
            P.kit.Put(KitPart.Meirenkao, T, new Vector3((x0 + x1) / 2, y, z), yawDegrees, new Vector3((x1 - x0) / bench.Bounds.Size.X, scale, scale));
        else Rail(P, T, x0, x1, y, z, yawDegrees, 0.11f);
    }

    /// <summary>A stone planter with a shrub.</summary>
    static void PutPlanter(HouseParts P, in Matrix4x4 T, Vector3 at, float yawDegrees, float scale)
    {
        // Without the pot the shrub is left out as well, since it would hang in the air.
        if (P.kit[KitPart.Planter] is null) return;
        P.kit.Put(KitPart.Planter, T, at, yawDegrees, new Vector3(scale));
        // The shrub's seed comes from the local place in hundredths, so a planter keeps its shape
        // at each rebuild, and two at different spots can differ.
        Potted(P, T, at + new Vector3(0, 1.2f * scale, 0), 0.6f * scale, 0.6f * scale, 30, 0.5f * scale, new Rand(Noise.Hash(Maths.Round(100 * at.X), Maths.Round(100 * at.Z), 85)));
    }

    /// <summary>A small garden tree that leans: towards az, by el from the ground.</summary>
    static void PlantCurvedTree(
        HouseParts P, in Matrix4x4 T, Vector3 localBase, float height, float rad, Color bark, Color[] leaves, ref Noise.Rng r, float az, float el, bool blossoms = false)
    {
        // Trees gets a foot in world space, so the scale of T has to be put into height and radius
        // by hand. The floor of 0.1 keeps a tiny frame from shrinking the tree to nothing.
        var s = MathF.Max(T.AxisLengths.X, 0.1f);
        (height, rad) = (s * height, s * rad);
        var foot = T.Point(localBase);
        Trees.RootFlare(P.timber, foot, rad, bark);
        // The limb has to come first: it returns the tip from which the fork and the crown grow.
        var tip = Trees.Limb(P.timber, foot, height, rad, 0.52f * rad, az, el, ref r, bark, 0.9f, 0.35f);
        Trees.Fork(P.timber, tip, 0.44f * height, 0.5f * rad, ref r, bark);
        var ry = 0.3f * height;
        Trees.Shrub(P.leaves, tip + new Vector3(0, 0.35f * ry, 0), 0.52f * height, ry, 32, leaves, ref r, foot.Y, blossoms ? Geo.Hex("#f2a6be") : null);
    }

    /// <summary>An incense burner on three legs, smouldering.</summary>
    static void DelicateBronzeBurner(HouseParts P, in Matrix4x4 T, Vector3 at, float scale, Color stone)
    {
        var L = T * Geo.Mat(at.X, at.Y, at.Z, scale, scale, scale);
        P.stone.Box(L, 0, 0.025f, 0, 0.16f, 0.05f, 0.16f, stone);
        for (var i = 0; i < 3; i++)
        {
            // The legs stand 120 degrees apart on a circle of 0.04 and reach from 0.045 to 0.095,
            // slightly into the stone, whose top is at 0.05.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            P.paint.Add(Geo.Cyl10, L * Geo.Mat(0.04f * cos, 0.07f, 0.04f * sin, 0.009f, 0.05f, 0.009f), Bronze);
        }
        P.paint.Add(BurnerMesh, L * Geo.Mat(0, 0.088f, 0, 0.058f, 0.085f, 0.058f), Bronze);
        for (var side = -1; side <= 1; side += 2)
        {
            P.paint.Box(L, 0.052f * side, 0.162f, 0, 0.009f, 0.036f, 0.014f, Bronze);
            P.paint.Box(L, 0.052f * side, 0.184f, 0, 0.018f, 0.007f, 0.014f, BronzeLight);
        }
        P.paint.Add(Geo.Cyl16Closed, L * Geo.Mat(0, 0.158f, 0, 0.034f, 0.014f, 0.034f), BronzeLight);
        P.paint.Add(Geo.Cyl16Closed, L * Geo.Mat(0, 0.176f, 0, 0.01f, 0.024f, 0.01f), BronzeLight);
        // The embers go into the kit's glow list instead of the paint that holds the bronze.
        P.kit.glow.Box(L, 0, 0.172f, 0, 0.036f, 0.018f, 0.036f, new Color(1, 0.62f, 0.22f, 1));
        for (var i = 0; i < 3; i++) P.paint.Box(L, 0.012f * (i - 1), 0.186f, 0.01f, 0.003f, 0.055f, 0.003f, Incense);
    }

    /// <summary>A gilt spire of rings.</summary>
    static void GildedSpire(HouseParts P, in Matrix4x4 T, Vector3 at, float scale)
    {
        var L = T * Geo.Mat(at.X, at.Y, at.Z, scale, scale, scale);
        P.paint.Add(Geo.Cyl16Closed, L * Geo.Mat(0, 0.03f, 0, 0.085f, 0.06f, 0.085f), Gold * 0.85f);
        P.paint.Add(Geo.Cyl10, L * Geo.Mat(0, 0.26f, 0, 0.014f, 0.44f, 0.014f), Gold * 0.8f);
        for (var i = 0; i < 5; i++)
        {
            // The rings taper from 0.055 to 0.031 while they climb from 0.11 to 0.318, all on the
            // rod that ends at 0.48.
            var radius = 0.055f - 0.006f * i;
            P.paint.Add(Geo.Cyl16Closed, L * Geo.Mat(0, 0.11f + 0.052f * i, 0, radius, 0.013f, radius), Gold);
        }
        Finial(P, L, new Vector3(0, 0.4f, 0), 0.16f);
        P.paint.Add(Geo.Cyl16Closed, L * Geo.Mat(0, 0.56f, 0, 0.024f, 0.044f, 0.024f), Gold);
    }
}
