/*
 * Builds one edge of a yard's enclosure from simple shapes added to P, in the local frame T: x
 * along the edge, y up, z through the wall. YardWall chooses the form by WallKind. A bamboo fence
 * is complete in itself, while the other kinds get plaster panels around their opening, then a
 * coping, and for a gate also jambs, leaves and perhaps a roof. LatticeWindow and YardGate are
 * given the same opening measures as the plaster, so the pieces meet.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Half the length of a wall along an edge; it reaches a little beyond, into its neighbours.</summary>
    const float HalfWall = 0.535f;

    /// <summary>One edge of a yard, its face to the outside along +z.</summary>
    public static void YardWall(HouseParts P, Matrix4x4 T, float h, WallKind kind, byte yard, Rand r, int lattice)
    {
        if (kind == WallKind.Fence)
        {
            BambooFence(P, T, h, r);
            return;
        }
        // Drawn once before the switch, so that all panels of this wall share one tint.
        var colour = Geo.Vary(Wall, r.N(), 0.025f);
        switch (kind)
        {
            case WallKind.Window:
                // The opening ends below the coping, also in the low wall of a front plot
                var sill = 0.42f * h;
                // With h = 0.4 the sill is at 0.168 and sill + 0.24 would be 0.408, above the
                // wall; the limit makes it 0.35. The frame below must get the same numbers.
                Opened(0.13f, sill, MathF.Min(sill + 0.24f, h - 0.05f));
                LatticeWindow(P, T, 0.13f, sill, MathF.Min(sill + 0.24f, h - 0.05f), lattice);
                break;
            case WallKind.Gate:
                Opened(0.15f, -0.06f, MathF.Min(h - 0.06f, 0.46f));
                break;
            case WallKind.MoonGate:
                var s = h / 3;
                P.kit.Put(KitPart.MoonGate, T, new Vector3(0, -0.02f, 0), 0, new Vector3(s, 1.02f * s, 1 / 7f));
                // Plaster fills what the gate piece leaves on both sides. With h = 0.6, s is 0.2
                // and the right panel runs from 0.401 to 0.535; on the left the signs flip, and
                // Min and Max put the ends back in rising order.
                for (var side = -1; side <= 1; side += 2)
                {
                    var (inner, outer) = (side * (2.01f * s - 0.001f), side * HalfWall);
                    Panel(MathF.Min(inner, outer), MathF.Max(inner, outer), -0.06f, h);
                }
                break;
            default:
                Panel(-HalfWall, HalfWall, -0.06f, h);
                break;
        }

        // Without a tiled coping a plain slab with a round bar along its top takes its place.
        if (!TileCoping(P, T * Matrix4x4.Translate(new Vector3(0, h, 0)), 1.12f, 0.14f, caps: false))
        {
            P.roof.Box(T * Geo.Mat(0, h + 0.012f, 0, 1.09f, 0.024f, 0.14f), RoofTileDark);
            P.roof.Add(Geo.Cyl, T * Geo.Mat(0, h + 0.03f, 0, 0.03f, 1.09f, 0.022f, 0, 0, MathF.PI / 2), Coping);
        }
        // Half width and top repeat those passed to Opened for this kind; change both together, or
        // the jambs and leaves no longer fit the hole.
        if (kind == WallKind.Gate) YardGate(P, T, h, 0.15f, MathF.Min(h - 0.06f, 0.46f), yard, r);

        void Panel(float x0, float x1, float y0, float y1) =>
            P.plaster.Box(T * Geo.Mat((x0 + x1) / 2, (y0 + y1) / 2, 0, x1 - x0, y1 - y0, 0.08f), colour);

        void Opened(float half, float bottom, float top)
        {
            Panel(-HalfWall, -half, -0.06f, h);
            Panel(half, HalfWall, -0.06f, h);
            // A gate passes -0.06 and gets no panel here, so its way stays open to the ground; a
            // window passes its sill.
            if (bottom > 0) Panel(-half, half, -0.06f, bottom);
            Panel(-half, half, top, h);
        }
    }

    static void LatticeWindow(HouseParts P, in Matrix4x4 T, float half, float bottom, float top, int lattice)
    {
        float middle = (bottom + top) / 2, height = top - bottom;
        // The bars are centred 0.009 inside the opening, half their own width, so their outer
        // faces meet the plaster. At 0.092 deep they stand 0.006 proud of the 0.08 wall on either
        // face.
        for (var side = -1; side <= 1; side += 2)
        {
            P.roof.Box(T * Geo.Mat(side * (half - 0.009f), middle, 0, 0.018f, height, 0.092f), Coping);
            P.roof.Box(T * Geo.Mat(0, middle + side * (height / 2 - 0.009f), 0, 2 * half, 0.018f, 0.092f), Coping);
        }
        P.decals.TwoSided(DecalSet.Lattice, T, new Vector3(0, middle, 0), 2 * half - 0.036f, height - 0.036f, lattice, WallLattice, 0.02f);
    }

    /// <summary>Stone jambs and two open leaves; a courtyard's gate has a roof of its own.</summary>
    /// <param name="half">Half the width of the opening.</param>
    static void YardGate(HouseParts P, in Matrix4x4 T, float h, float half, float top, byte yard, Rand r)
    {
        // The jambs lie outside the opening, their inner faces at half, and so do not narrow it.
        for (var side = -1; side <= 1; side += 2)
            P.stone.Box(T * Geo.Mat(side * (half + 0.012f), top / 2, 0, 0.024f, top, 0.1f), Geo.Vary(Stone, r.N(), 0.06f));
        P.stone.Box(T * Geo.Mat(0, top + 0.012f, 0, 2 * half + 0.07f, 0.024f, 0.1f), Geo.Vary(Stone, r.N(), 0.06f));

        var wide = 50 * Maths.Radians * (yard == Courtyard ? 0.35f : 0.8f);
        for (var side = -1; side <= 1; side += 2)
        {
            // Each leaf has its frame at the hinge, and its box reaches from there towards the
            // middle. The sign of side mirrors both the offset and the swing: 17.5 degrees for a
            // courtyard, 40 otherwise.
            var leaf = T * Geo.Frame(side * half, 0, -0.016f, side * wide);
            P.timber.Box(leaf * Geo.Mat(-side * 0.48f * half, (top - 0.01f) / 2, 0, 0.96f * half, top - 0.01f, 0.016f), Geo.Vary(Door, r.N(), 0.12f));
        }

        if (yard != Courtyard) return;
        var end = new RoofEnds(0.06f, End.Gable);
        GableRoof(P, T, 0.52f, 0.2f, h + 0.02f, r, end, end, true, 0.1f, DefaultStyle with { eave = -0.06f });
    }

    static void BambooFence(HouseParts P, in Matrix4x4 T, float h, Rand r)
    {
        for (var k = 0; k < 5; k++) P.timber.Box(T * Geo.Mat(0.25f * k - 0.5f, (h + 0.04f) / 2, 0, 0.025f, h + 0.04f, 0.025f), FenceTie);
        P.timber.Add(Geo.Cyl, T * Geo.Mat(0, 0.3f * h, 0.016f, 0.012f, 1.02f, 0.012f, 0, 0, MathF.PI / 2), FenceBamboo);
        P.timber.Add(Geo.Cyl, T * Geo.Mat(0, 0.78f * h, 0.016f, 0.012f, 1.02f, 0.012f, 0, 0, MathF.PI / 2), FenceBamboo);
        // About thirty canes, each with its own height between 0.92 and 1.04 of h, which gives the
        // ragged upper edge.
        for (var x = -0.49f; x < 0.5f; x += 0.034f)
        {
            var height = (0.92f + 0.12f * r.N()) * h;
            P.timber.Add(Geo.CylClosed, T * Geo.Mat(x, height / 2, 0, 0.012f, height, 0.012f), Geo.Vary(FenceBamboo, r.N(), 0.12f));
        }
    }
}
