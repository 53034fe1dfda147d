/*
 * Builds stone outdoor pieces, from a mooring post to a small shrine, by adding simple shapes to
 * the Sculpture that is handed in. A method sets Skin and then adds shapes; the skin holds until
 * it is set again, so moving a line past such a change recolours that part. Shapes made inside a
 * using of At or Turned are placed in that local frame, which ends with the block. The methods
 * share no state, and two of them pass work on: the well to Vessels for its pail, Taihu to
 * Boulders.
 */
namespace Reedhaven.Workshop;

/// <summary>What the mason makes: steps, posts, troughs, gates and garden stones.</summary>
static class Stonework
{
    /// <summary>A mooring post with a worn groove where the ropes run.</summary>
    [Piece("Kit/Bollard")]
    static void Bollard(Sculpture s)
    {
        s.Skin = Skin.Granite;
        s.Block(0, 0, 0, 0.52f, 0.1f, 0.52f);
        // The profile gives radius and height from the foot up. It starts at 0.08, inside the
        // block that ends at 0.1, so no gap shows. The waist between 0.42 and 0.5 is the groove,
        // and the rope hoops must be centred within those heights.
        s.Turn(10, true, (0.17f, 0.08f), (0.16f, 0.36f), (0.125f, 0.42f), (0.125f, 0.5f), (0.185f, 0.57f), (0.19f, 0.66f), (0.13f, 0.74f), (0.001f, 0.77f));
        s.Skin = Skin.Rope("#a8926a");
        s.Hoop(0.135f, 0.44f, 0.026f, 10, 4);
        s.Hoop(0.14f, 0.485f, 0.024f, 10, 4);
    }

    /// <summary>A flight down to the water between two cheeks; the back stands against the quay.</summary>
    [Piece("Kit/Steps")]
    static void Steps(Sculpture s)
    {
        const int count = 8;
        const float rise = 0.3f, tread = 0.3f;
        s.Skin = Skin.Granite with { Variety = 0.1f };
        for (var i = 0; i < count; i++)
        {
            // Each step is a slab that reaches back under the next.
            var z = (i + 0.5f) * tread;
            // The first slab has its centre at 7.5 × 0.3 = 2.25 and its top at 2.4; the last ends
            // at 0.3. The extra 0.02 of depth makes neighbours overlap, so no slit opens between
            // them.
            s.Box(0, (count - i - 0.5f) * rise, z, 2.2f, rise, tread + 0.02f, Faces.Back | Faces.Bottom | Faces.Ends, 0.03f);
        }
        // One block of a cheek spans two treads, so the 4 is half of count and must change with
        // it. Its top lies 0.12 above the higher of its two steps: for i = 1 that is 6 × 0.3 +
        // 0.12 = 1.92, beside a step at 1.8.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            for (var i = 0; i < 4; i++)
                s.Box(side * 1.2f, (count - 2 * i) * rise / 2 + 0.06f, (i + 0.5f) * 2 * tread, 0.24f, (count - 2 * i) * rise + 0.12f, 2 * tread, Faces.Back | Faces.Bottom, 0.03f);
    }

    /// <summary>A stone trough for a shrub, open at the top.</summary>
    [Piece("Kit/Planter")]
    static void Planter(Sculpture s)
    {
        s.Skin = Skin.Stone("#a6a293");
        foreach (var x in (ReadOnlySpan<float>)[-0.34f, 0.34f])
            foreach (var z in (ReadOnlySpan<float>)[-0.34f, 0.34f])
                s.Block(x, 0, z, 0.2f, 0.14f, 0.2f);
        // Four slabs that lean outwards, a rim, and the earth within
        for (var k = 0; k < 4; k++)
            using (s.Turned(90 * k))
            {
                // Half the width equals the distance from the middle, 0.4 at the foot and 0.48 at
                // the top, so the four turned slabs meet at the corners. Changing one without the
                // other opens them.
                s.Panel(new(-0.4f, 0.12f, 0.4f), new(0.4f, 0.12f, 0.4f), new(0.48f, 0.98f, 0.48f), new(-0.48f, 0.98f, 0.48f), new(0, -0.1f, 1));
                s.Box(0, 1.02f, 0.46f, 1.04f, 0.13f, 0.1f, Faces.Bottom, 0.03f);
                s.Box(0, 0.55f, 0.445f, 0.5f, 0.4f, 0.05f, Faces.Back, 0.03f);
            }
        s.Skin = Skin.Straw("#4c3a28");
        // The slabs stand about 0.478 from the middle at this height, so the earth just fits, and
        // the rim, which reaches in to 0.41, covers its edge.
        s.Panel(new(-0.475f, 0.96f, -0.475f), new(0.475f, 0.96f, -0.475f), new(0.475f, 0.96f, 0.475f), new(-0.475f, 0.96f, 0.475f), Vector3.UnitY);
    }

    /// <summary>A white wall with a round door, a dark reveal and a tiled top.</summary>
    [Piece("Kit/MoonGate")]
    static void MoonGate(Sculpture s)
    {
        const float half = 2.01f, top = 2.94f, thick = 0.19f, radius = 1.06f, centre = 1.16f;
        s.Skin = Skin.Plaster("#efe9da");
        foreach (var face in (ReadOnlySpan<float>)[1, -1])
        {
            // Above and below the round opening, then the two plain sides.
            s.Surface(14, 1, (u, v) => Cut(u, v, 1, face), map: (u, v) => new(0.25f + 0.5f * u, 0.8f + 0.2f * v));
            s.Surface(14, 1, (u, v) => Cut(u, 1 - v, -1, face), map: (u, v) => new(0.25f + 0.5f * u, 0.1f * v));
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                s.Panel(new(side * radius, 0, face * thick), new(side * half, 0, face * thick), new(side * half, top, face * thick), new(side * radius, top, face * thick), new(0, 0, face));
        }
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            s.Panel(new(side * half, 0, -thick), new(side * half, 0, thick), new(side * half, top, thick), new(side * half, top, -thick), new(side, 0, 0));
        s.Panel(new(-half, top, -thick), new(half, top, -thick), new(half, top, thick), new(-half, top, thick), Vector3.UnitY);
        // The ring of grey brick stands proud of the plaster.
        s.Skin = Skin.Stone("#7f817c");
        // Radius and z, from the front face through the opening to the back. The long middle
        // stretch lines the opening at 1.04, inside the cut of 1.06, and so hides the plaster's
        // edge. The ends stay unjoined, since that stretch would lie within the wall.
        var profile = new (float R, float Z)[] { (radius + 0.13f, thick), (radius + 0.12f, thick + 0.06f), (radius - 0.02f, thick + 0.06f), (radius - 0.02f, -thick - 0.06f), (radius + 0.12f, -thick - 0.06f), (radius + 0.13f, -thick) };
        for (var j = 0; j + 1 < profile.Length; j++)
        {
            var (a, b) = (profile[j], profile[j + 1]);
            s.Surface(24, 1, (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * u);
                var r = Maths.Lerp(a.R, b.R, v);
                // The outer edge would reach 1.16 - 1.19 = -0.03, so heights are held at 0 to keep
                // the ring out of the ground.
                return new Vector3(sin * r, MathF.Max(centre + cos * r, 0), Maths.Lerp(a.Z, b.Z, v));
            });
        }
        s.Skin = Skin.Granite;
        s.Block(0, 0, 0, 1.3f, 0.1f, 0.6f);

        // Gives a point between the half circle (v = 0) and the wall's top or foot (v = 1). At
        // either end of u the cosine is 0, so both halves come to centre height at x = ±radius,
        // where the plain sides begin. face mirrors the sweep, so u runs from left to right for a
        // viewer on either side.
        Vector3 Cut(float u, float v, int up, float face)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * (u - 0.5f) * face);
            return new(sin * radius, Maths.Lerp(centre + up * cos * radius, up > 0 ? top : 0, v), face * thick);
        }
    }

    /// <summary>A round well with a rope-worn rim under its windlass.</summary>
    [Piece("Kit/Well")]
    static void Well(Sculpture s)
    {
        s.Skin = Skin.Granite;
        s.Turn(8, (0.5f, 0), (0.5f, 0.05f), (0.26f, 0.055f));
        // The profile climbs the outside, crosses the rim and goes down inside to 0.12, just below
        // the water at 0.14.
        s.Turn(14, true, (0.27f, 0.05f), (0.25f, 0.33f), (0.285f, 0.36f), (0.285f, 0.4f), (0.205f, 0.41f), (0.19f, 0.12f));
        s.Skin = Skin.Glaze("#22373a");
        s.Disc(0.2f, 0.14f, 10);
        s.Skin = Skin.GreyWood;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            s.Beam(new(side * 0.36f, 0.04f, 0), new(side * 0.33f, 0.86f, 0), 0.05f, 0.05f, Vector3.UnitX);
        s.Rod(new(-0.42f, 0.74f, 0), new(0.42f, 0.74f, 0), 0.03f, 7, true);
        s.Beam(new(0.42f, 0.74f, 0), new(0.44f, 0.6f, 0), 0.025f, 0.025f, Vector3.UnitX);
        s.Skin = Skin.Rope("#b39a6c");
        // The quarter turn lays the coil along the axle, from x = -0.16 to 0.04, so the rope that
        // hangs at x = 0.02 leaves it near its front.
        using (s.At(-0.06f, 0.74f, 0, new Vector3(0, 0, 90))) s.Turn(8, (0.045f, -0.1f), (0.045f, 0.1f));
        s.Rod(new(0.02f, 0.7f, 0.04f), new(0.02f, 0.52f, 0.04f), 0.008f, 4);
        Vessels.Pail(s, 0.02f, 0.41f, 0.04f, 0.09f, 0.12f);
    }

    [Piece("Kit/Taihu")]
    static void Taihu(Sculpture s) => Boulders.Scholar(s, 27, 0.24f, 0.045f);

    /// <summary>A tray landscape: three peaks, moss and a dwarf pine on a plinth.</summary>
    [Piece("Kit/RockGarden")]
    static void RockGarden(Sculpture s)
    {
        s.Skin = Skin.Granite;
        s.Turn(10, (0.5f, 0), (0.48f, 0.1f), (0.44f, 0.1f), (0.43f, 0.07f));
        s.Skin = Skin.Plaster("#6f7c48");
        s.Turn(10, (0.44f, 0.06f), (0.3f, 0.12f), (0.001f, 0.14f));
        s.Skin = Skin.Stone("#a5aaa5");
        // The carved field is negative inside the stone: a cone of radius 0.3 at the foot that
        // narrows by 0.27 per unit of height, roughened by noise. The factor 1.2 flattens it to
        // 0.25 in z, which matches the carved box, and -p.Y cuts the foot level. The peaks start
        // at 0.07 so that the moss covers their feet.
        foreach (var (x, z, size, turn) in ((float, float, float, float)[])[(-0.08f, -0.08f, 0.86f, 20), (0.22f, 0.04f, 0.55f, 130), (-0.2f, 0.2f, 0.36f, 250)])
            using (s.At(x, 0.07f, z, new Vector3(0, turn, 0), size))
                s.Carve(new(-0.3f, 0, -0.25f), new(0.3f, 1.02f, 0.25f), 0.09f, p =>
                    MathF.Max(new Vector2(p.X, p.Z * 1.2f).Length() - 0.27f * (1 - MathF.Max(p.Y, 0)) - 0.03f + 0.1f * Sculpture.Rough(new Vector3(p.X * 7, p.Y * 4, p.Z * 7), 5), -p.Y));
        s.Skin = Skin.Wood("#4f3b2a");
        s.Tube([new(0.16f, 0.1f, 0.24f), new(0.2f, 0.24f, 0.26f), new(0.3f, 0.34f, 0.24f)], 0.022f, 4);
        s.Skin = Skin.Straw("#4f6b3a");
        foreach (var (x, y, z, r) in ((float, float, float, float)[])[(0.32f, 0.35f, 0.24f, 0.13f), (0.18f, 0.27f, 0.3f, 0.09f)])
            using (s.At(x, y, z)) s.Turn(7, (r * 0.7f, -0.01f), (r, 0.02f), (r * 0.6f, 0.06f), (0.001f, 0.075f));
    }

    /// <summary>A roadside house for the earth god: a niche, a tiled roof, incense and red paper.</summary>
    [Piece("Kit/Shrine")]
    static void Shrine(Sculpture s)
    {
        s.Skin = Skin.Granite;
        s.Block(0, 0, 0.02f, 0.9f, 0.1f, 0.72f);
        s.Block(0, 0.1f, 0, 0.78f, 0.09f, 0.56f);
        s.Skin = Skin.Plaster("#a8412f");
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Block(side * 0.29f, 0.19f, -0.02f, 0.1f, 0.42f, 0.44f);
        s.Block(0, 0.19f, -0.2f, 0.5f, 0.42f, 0.08f);
        s.Block(0, 0.55f, 0.14f, 0.5f, 0.08f, 0.08f, Faces.Ends);
        // The god and his lady
        foreach (var (x, hex) in ((float, string)[])[(-0.09f, "#c8963e"), (0.09f, "#b5543a")])
            using (s.At(x, 0.19f, -0.07f))
            {
                s.Skin = Skin.Glaze(hex);
                s.Turn(7, (0.075f, 0), (0.07f, 0.1f), (0.035f, 0.17f));
                s.Skin = Skin.Glaze("#e0c09a");
                s.Turn(6, (0.02f, 0.165f), (0.035f, 0.2f), (0.001f, 0.24f));
            }
        // Incense
        s.Skin = Skin.Iron("#7b6238");
        using (s.At(0, 0.1f, 0.31f)) s.Turn(7, (0.04f, 0), (0.06f, 0.05f), (0.055f, 0.08f), (0.03f, 0.075f));
        s.Skin = Skin.Plain("#b03a2a");
        // The sticks start at 0.17, just below the bowl's lip at 0.175, and fan out from 0.015 to
        // 0.03 apart.
        for (var i = -1; i <= 1; i++) s.Rod(new(i * 0.015f, 0.17f, 0.31f), new(i * 0.03f, 0.28f, 0.31f), 0.004f, 3);
        // The side walls end at z = 0.2; the extra 0.003 keeps the paper clear of their surface.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Written('福', side * 0.29f, 0.42f, 0.203f, 0.09f, diamond: true);
        using (s.At(0, 0.6f, 0))
        {
            s.Skin = Skin.RoofTile;
            s.GableRoof(0.94f, 0.72f, 0, 0.26f, 0.05f, 4, 2);
        }
    }
}
