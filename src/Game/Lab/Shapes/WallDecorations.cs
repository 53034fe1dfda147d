/*
 * Builds what hangs on a house's walls, and the goods standing at their feet, into the builders of
 * a HouseParts. LabDecorParts is the way in: it turns the age of each decoration into a size, and
 * Decorate places the piece in the frame of its side and hands it to the method that draws its
 * kind. WallGoods runs last and reads the doors and troughs to keep clear of them. Random choices
 * come from streams seeded by the house or the decoration, so the order in which numbers are drawn
 * is part of the result.
 */
namespace Reedhaven;

// What players hang on the walls of their houses, and the goods that gather at their feet.
public static partial class Houses
{
    /// <summary>The kinds as the lab numbers them.</summary>
    enum Decoration { Lantern, Trough, Chimney, Signboard, Blind, Chime, Couplets, Banner, LanternString, Lattice, BirdCage, Awning }

    /// <summary>Everything that hangs on the walls; true while any of it grows.</summary>
    public static bool LabDecorParts(HouseParts P, LabHouseSpec h, float now)
    {
        // A pavilion leaves before the goods too, so it gets neither and never reports growth.
        if (h.Pavilion) return false;
        var growing = false;
        foreach (var d in h.decor)
        {
            // A side that the house does not have is skipped before its age counts, so it cannot
            // keep the result true.
            if (d.side < 0 || d.side >= h.Faces) continue;
            // Growth lasts 0.45 and slows towards its end: halfway, at 0.225, age is 0.5 and the
            // size already 1 - 0.125 = 0.875. The floor of 0.05 keeps the scale above zero at
            // birth, and at age 1 the size is exactly 1, which LabChimney relies on.
            var age = Maths.Clamp01((now - d.born) / 0.45f);
            growing |= age < 1;
            Decorate(P, h, d, MathF.Max(1 - MathF.Pow(1 - age, 3), 0.05f));
        }
        // Goods stand at full size from the start and have no part in the result.
        WallGoods(P, h);
        return growing;
    }

    /// <summary>A stream from a seed of any size; streams only tell apart what lies between 0 and 1.</summary>
    static Rand SmallSeed(float seed) => new(seed - MathF.Floor(seed));

    /// <param name="grown">Its size, 1 for full.</param>
    static void Decorate(HouseParts P, LabHouseSpec h, LabDecor d, float grown)
    {
        var F = SideFrame(h, d.side);
        // Along a wall 0 is its middle. A decoration's t is a share of the wall's length, so x
        // moves with the wall when that is drawn longer.
        float len = h.Len(d.side), x = len * d.t, fz = h.HalfDepth(d.side);
        var r = SmallSeed(d.t * 13.7f + d.side * 0.31f + d.kind);
        // The number is cast straight to the enum, so the order of its names decides what a stored
        // number draws. A number without a case draws nothing.
        switch ((Decoration)d.kind)
        {
            case Decoration.Lantern:
                Lantern(P, Hung(0.03f), new Vector3(0, 0, 0.08f), 0.065f);
                Cord(x, 0.03f, 0.08f);
                break;
            case Decoration.Trough:
                // On a raised house the trough stays at floor height and rests on a bracket;
                // otherwise it goes down to the ground, which may differ from the floor.
                var foot = h.elev > 0.01f ? 0 : GroundBelow(h, F, x, fz);
                if (h.elev > 0.01f) Bracket(P, At(0), 0.16f, 0.1f);
                if (P.kit[KitPart.Planter] is not null) P.kit.Put(KitPart.Planter, At(foot), new Vector3(0, 0, 0.05f), r.N() * 90, new Vector3(0.1f));
                Potted(P, At(foot), new Vector3(0, 0.11f, 0.05f), 0.06f * grown, 0.065f * grown, 30, 0.05f, r);
                break;
            case Decoration.Chimney:
                // LabChimney finds the height of its foot from z alone, so other roofs than these
                // get no chimney.
                if (h is { roof: true, Polygon: false, ridge: >= 0.97f }) LabChimney(P, h, d.side, x, grown, r);
                break;
            case Decoration.Signboard:
                // The width is 0.4 of the wall up to 0.28: a wall of 0.5 gets 0.2, and from 0.7 on
                // it stays at 0.28.
                Signboard(P, At(h.Floors > 1 ? 0.485f : h.H - 0.1f), h, MathF.Min(len * 0.4f, 0.28f), d.side == 0 && h.FullFront ? 0.045f : 0.016f, r);
                break;
            case Decoration.Blind:
                Blind(P, Hung(0.14f), MathF.Min(len * 0.36f, 0.24f));
                break;
            case Decoration.Chime:
                Chime(P, Hung(0.04f) * Move(0, 0, 0.085f));
                Cord(x, 0.04f, 0.085f);
                break;
            case Decoration.Couplets:
                SpringCouplets(P, At(0.3008f), MathF.Min(len * 0.25f, 0.16f));
                break;
            case Decoration.Banner:
                var pick = r.N();
                var slice = Decals.Banner((Trade)Math.Max(h.trade, 0), pick);
                // A negative slice means that the trade gave none; the same draw then picks one of
                // twelve, and the remainder keeps a draw of 1 from reaching 12.
                HangBanner(P, Hung(0.08f), 0, 0, 0, slice < 0 ? (int)(pick * 12) % 12 : slice);
                break;
            case Decoration.LanternString:
                var apart = MathF.Min(len * 0.45f, 0.32f) * 0.48f;
                LanternsOnString(P, Hung(0.035f) * Move(0, 0, 0.08f), apart);
                // The cords must meet the rope's ends, which LanternsOnString puts at 1.3 times
                // apart and 0.005 above its origin: 0.035 - 0.005 gives the 0.03 here. At scales
                // the rope, so the reach is multiplied by grown as well.
                for (var end = -1; end <= 1; end += 2) Cord(x + end * apart * 1.3f * grown, 0.03f, 0.08f);
                break;
            case Decoration.Lattice:
                BlindWindow(P, At(0.3376f), (int)(r.N() * 8) % 8);
                break;
            case Decoration.BirdCage:
                BirdCage(P, Hung(0.03f) * Move(0, 0, 0.09f));
                Cord(x, 0.03f, 0.09f);
                break;
            case Decoration.Awning:
                SmallAwning(P, Hung(0.16f), MathF.Min(len * 0.5f, 0.36f));
                break;
        }

        // Everything grows from the point by which it is fixed
        Matrix4x4 At(float y) => F * Geo.Mat(x, y, fz, grown, grown, grown);

        Matrix4x4 Hung(float below) => At(h.H - below);

        // Works in the unscaled frame of the side, unlike At, so it multiplies before by grown
        // itself: at half size a lantern 0.08 out hangs 0.04 out, and so does its cord. A caller
        // must scale any offset within at.
        void Cord(float at, float below, float before) =>
            HangFrom(P, F, new Vector3(at, h.H - below, fz + before * grown), fz, Soffit(h, d.side, at, before * grown));
    }

    static Matrix4x4 Move(float x, float y, float z) => Matrix4x4.Translate(new Vector3(x, y, z));

    /// <summary>The ground at the foot of a wall, seen from the floor.</summary>
    static float GroundBelow(LabHouseSpec h, in Matrix4x4 F, float x, float fz)
    {
        var p = F.Point(new Vector3(x, 0, fz));
        // Taking off elev moves the zero to the floor: ground at 0.1 under a floor at 0.4 gives
        // -0.3.
        return h.GroundAt(p.X, p.Z) - h.elev;
    }

    /// <summary>A board on two arms, its top at height 0.</summary>
    static void Bracket(HouseParts P, in Matrix4x4 T, float wide, float deep)
    {
        P.timber.Box(T * Geo.Mat(0, -0.008f, deep / 2, wide, 0.016f, deep), Plank);
        // The arms end at -0.014, just inside the board, whose underside is at -0.016, so no gap
        // shows.
        for (var side = -1; side <= 1; side += 2)
            P.timber.Beam(T, new Vector3(side * 0.4f * wide, -0.07f, 0.004f), new Vector3(side * 0.4f * wide, -0.014f, 0.8f * deep), 0.012f, 0.012f, Lintel);
    }

    /// <summary>A kitchen chimney on the slope behind a side.</summary>
    static void LabChimney(HouseParts P, LabHouseSpec h, int side, float along, float grown, Rand r)
    {
        // The stack is built in the house's own frame, not a side's. Side 1 looks the other way,
        // so along changes its sign; at the two ends along is ignored and the stack stands 0.12
        // inside the wall.
        var (x, z) = side switch
        {
            0 => (along, 0.2f * h.Wf),
            1 => (-along, -0.2f * h.Wf),
            2 => (h.Lf / 2 - 0.12f, 0.06f),
            _ => (0.12f - h.Lf / 2, 0.06f),
        };
        var style = LabRoofStyle(h);
        // The share of the slope runs from 0 at the middle line to 1 at the eave. The foot is sunk
        // 0.06 below the slope so that the stack rises out of the roof.
        var foot = h.H + SlopeHeight(MathF.Abs(z) / (h.Wf / 2 + 0.19f + style.eave), LabRise(h), style) - 0.06f;
        // Only the top moves while it grows, from the foot up to 0.08 above the full height of the
        // roof.
        var top = foot + grown * (h.H + LabRise(h) + 0.08f - foot);
        ChimneyStack(P, Matrix4x4.Identity, x, z, foot, top, Geo.Vary(Wall, r.N(), 0.04f), RoofDark);
        // Listed only once fully grown, so the point does not lie on a top that still moves.
        if (grown == 1) P.chimneys.Add(new Vector3(x, top + 0.05f, z));
    }

    /// <summary>The name board of the house's trade, or of any.</summary>
    static void Signboard(HouseParts P, in Matrix4x4 T, LabHouseSpec h, float wide, float proud, Rand r)
    {
        var tall = 0.375f * wide;
        var light = r.N() < 0.5f;
        // A trade of 0 or less counts as none, and one of the ten from Tea on is drawn instead.
        var trade = h.trade > 0 ? (Trade)h.trade : Trade.Tea + (int)(r.N() * 10) % 10;
        P.timber.Box(T * Geo.Mat(0, 0, proud, wide + 0.014f, tall + 0.014f, 0.012f), Lintel);
        // The backing board's front lies at proud + 0.006; the sign sits 0.0005 before it so that
        // the two faces do not coincide.
        P.decals.Quad(DecalSet.Sign, T, new Vector3(0, 0, proud + 0.0065f), wide, tall, Decals.Sign(trade, light), Colours.White);
    }

    /// <summary>A bamboo blind, rolled out before the wall.</summary>
    static void Blind(HouseParts P, in Matrix4x4 T, float wide)
    {
        const float tall = 0.17f, z = 0.025f;
        const int slats = 12;
        P.timber.Box(T * Geo.Mat(0, tall / 2, z, wide + 0.02f, 0.014f, 0.016f), Lintel);
        var cane = Geo.Hex("#cbb278");
        // Each slat is 0.002 lower than its share of the height, which leaves a slit between
        // neighbours. The shade hangs on the slat's number alone, so all blinds look alike.
        for (var i = 0; i < slats; i++)
            P.paint.Box(T * Geo.Mat(0, tall * ((i + 0.5f) / slats - 0.5f), z, wide, tall / slats - 0.002f, 0.006f), Geo.Vary(cane, Noise.Hash(i, 5, 71), 0.12f));
        for (var side = -1; side <= 1; side += 2)
            P.paint.Box(T * Geo.Mat(side * 0.34f * wide, 0, z + 0.002f, 0.005f, tall, 0.008f), Geo.Hex("#7a3b2a"));
        P.timber.Box(T * Geo.Mat(0, -tall / 2, z + 0.004f, wide + 0.015f, 0.02f, 0.02f), Geo.Hex("#9c7e4c"));
    }

    static void Chime(HouseParts P, in Matrix4x4 T)
    {
        // T is the point where the cord ends, so the parts hang down from it, the paper strip's
        // lower edge at -0.1475.
        P.timber.Box(T * Geo.Mat(0, -0.025f, 0, 0.004f, 0.05f, 0.004f), Lintel);
        P.paint.Add(Geo.Cone, T * Geo.Mat(0, -0.06f, 0, 0.024f, 0.036f, 0.024f), Geo.Hex("#6a9486"));
        P.paint.Add(Geo.Cyl10, T * Geo.Mat(0, -0.063f, 0, 0.025f, 0.008f, 0.025f), Geo.Hex("#55796d"));
        P.paint.Box(T * Geo.Mat(0, -0.075f, 0, 0.003f, 0.03f, 0.003f), Lintel);
        P.paint.Box(T * Geo.Mat(0, -0.115f, 0, 0.016f, 0.065f, 0.003f), Geo.Hex("#c44536"));
    }

    /// <summary>Red paper at both sides of a door and over it, with a line of characters on each.</summary>
    static void SpringCouplets(HouseParts P, in Matrix4x4 T, float aside)
    {
        Color paper = Geo.Hex("#b82924"), ink = Geo.Hex("#e0b958");
        const float z = 0.015f;
        for (var side = -1; side <= 1; side += 2)
        {
            P.paint.Box(T * Geo.Mat(side * aside, 0, z, 0.032f, 0.24f, 0.004f), paper);
            // The strokes are 0.002 thick and centred 0.003 before the paper's middle, so they
            // stand right on its front face.
            Characters(T * Geo.Frame(side * aside, 0, z + 0.003f, 0), 7, new Vector2(0, -0.032f));
        }
        P.paint.Box(T * Geo.Mat(0, 0.155f, z, 1.9f * aside, 0.034f, 0.004f), paper);
        Characters(T * Geo.Frame(0, 0.155f, z + 0.003f, 0), 4, new Vector2(0.42f * aside, 0));

        // Too small to be read: three strokes each
        void Characters(in Matrix4x4 at, int count, Vector2 step)
        {
            for (var i = 0; i < count; i++)
            {
                // Centres the row on the origin: seven characters lie at -3 to 3 steps, four at
                // -1.5 to 1.5.
                var p = step * (i - (count - 1) / 2f);
                for (var stroke = 0; stroke < 3; stroke++)
                {
                    var shift = Noise.Hash(i, stroke, 73) - 0.5f;
                    P.paint.Box(at * Geo.Mat(p.X + 0.004f * shift, p.Y + 0.007f * (stroke - 1), 0, 0.012f + 0.006f * shift, 0.003f, 0.002f), ink);
                }
                P.paint.Box(at * Geo.Mat(p.X + 0.003f * (Noise.Hash(i, 7, 73) - 0.5f), p.Y, 0, 0.003f, 0.019f, 0.002f), ink);
            }
        }
    }

    /// <summary>Three lanterns on a rope that sags.</summary>
    static void LanternsOnString(HouseParts P, in Matrix4x4 T, float apart)
    {
        ReadOnlySpan<Vector3> rope = [new(-1.3f * apart, 0.005f, 0), new(-apart, 0, 0), new(0, -0.025f, 0), new(apart, 0, 0), new(1.3f * apart, 0.005f, 0)];
        for (var i = 0; i + 1 < rope.Length; i++) P.timber.Beam(T, rope[i], rope[i + 1], 0.004f, 0.004f, Rope);
        // The first and last points are only the rope's ends; the three between them carry
        // lanterns.
        for (var i = 1; i < 4; i++) Lantern(P, T, rope[i], 0.044f);
    }

    /// <summary>A carved window that only adorns the wall.</summary>
    static void BlindWindow(HouseParts P, in Matrix4x4 T, int lattice)
    {
        const float size = 0.18f, bar = 0.02f, z = 0.014f;
        P.paint.Box(T * Geo.Mat(0, 0, 0.003f, size - bar, size - bar, 0.006f), Geo.Hex("#2a2c30"));
        for (var side = -1; side <= 1; side += 2)
        {
            // Bars are centred at 0.08, so their outer edges make up the full size of 0.18 and
            // leave an opening of 0.14, just what the lattice fills.
            P.timber.Box(T * Geo.Mat(side * (size - bar) / 2, 0, z / 2, bar, size, z), Lintel);
            P.timber.Box(T * Geo.Mat(0, side * (size - bar) / 2, z / 2, size, bar, z), Lintel);
        }
        P.decals.Quad(DecalSet.Lattice, T, new Vector3(0, 0, 0.0085f), size - 2 * bar, size - 2 * bar, lattice, LatticeWood);
    }

    static void BirdCage(HouseParts P, in Matrix4x4 T)
    {
        const int bars = 14;
        const float radius = 0.04f, head = -0.04f, floor = -0.125f;
        Color cane = Geo.Hex("#c2a266"), brass = Geo.Hex("#c9a452");
        P.paint.Box(T * Geo.Mat(0, -0.01f, 0, 0.005f, 0.024f, 0.005f), brass);
        for (var k = 0; k < bars; k++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * k / bars);
            var shoulder = new Vector3(radius * cos, head, radius * sin);
            P.paint.Add(Plate, T * Geo.Along(shoulder with { Y = floor }, shoulder, 0.0026f, 0.0026f), cane);
            // The upper rods lean in to a tenth of the radius at -0.018, where they close around
            // the lower end of the brass hook.
            P.paint.Add(Plate, T * Geo.Along(shoulder, new Vector3(0.1f * shoulder.X, -0.018f, 0.1f * shoulder.Z), 0.0026f, 0.0026f), cane);
        }
        P.timber.Add(Geo.Cyl16, T * Geo.Mat(0, head, 0, radius + 0.002f, 0.005f, radius + 0.002f), Lintel);
        P.timber.Add(Geo.Cyl16Closed, T * Geo.Mat(0, floor - 0.006f, 0, radius + 0.004f, 0.014f, radius + 0.004f), Lintel);

        // Its bird on a perch
        P.paint.Box(T * Geo.Mat(0, -0.095f, 0, 2 * radius, 0.003f, 0.003f), Lintel);
        P.paint.Add(Drum, T * Geo.Mat(0, -0.086f, -0.014f, 0.009f, 0.03f, 0.009f, 0, 1.2f), Geo.Hex("#d8b04a"));
    }

    /// <summary>A strip of cloth over a door or window, on two arms.</summary>
    static void SmallAwning(HouseParts P, in Matrix4x4 T, float wide)
    {
        var cloth = Geo.Hex("#4d6978");
        ReadOnlySpan<Vector3> fall = [new(0, 0.037f, 0.006f), new(0, -0.008f, 0.09f), new(0, -0.037f, 0.172f)];
        const int widths = 6;
        for (var i = 0; i < widths; i++)
        {
            var x = wide * ((i + 0.5f) / widths - 0.5f);
            var strip = Geo.Vary(cloth, Noise.Hash(i, 3, 79), 0.1f);
            for (var k = 0; k < 2; k++)
            {
                Vector3 a = fall[k], b = fall[k + 1], m = (a + b) / 2;
                // Each piece is tilted by its drop over its reach, for the first 0.045 over 0.084
                // or about 28 degrees. The extra 0.004 of length closes the fold between the two.
                P.paint.Box(T * Geo.Mat(x, m.Y, m.Z, wide / widths, 0.006f, Vector3.Distance(a, b) + 0.004f, 0, MathF.Atan2(a.Y - b.Y, b.Z - a.Z)), strip);
            }
            P.paint.Box(T * Geo.Mat(x, fall[2].Y - 0.014f, fall[2].Z, wide / widths, 0.032f, 0.004f), strip * 0.9f);
        }
        for (var side = -1; side <= 1; side += 2)
            P.timber.Beam(T, new Vector3(side * 0.44f * wide, -0.11f, 0.002f), new Vector3(side * 0.44f * wide, -0.038f, 0.165f), 0.011f, 0.011f, Lintel);
        P.timber.Box(T * Geo.Mat(0, -0.042f, 0.168f, wide, 0.01f, 0.01f), Lintel);
    }

    /// <summary>
    /// Put draws an index below 7, so that number must change along with this list.
    /// </summary>
    static readonly Good[] wallGoods = [Good.ClayJar, Good.BasketA, Good.Logs, Good.Bucket, Good.JarTall, Good.BasketC, Good.Crate];

    /// <summary>Jars and baskets at the foot of some walls, clear of doors and troughs.</summary>
    static void WallGoods(HouseParts P, LabHouseSpec h)
    {
        var r = SmallSeed(h.seed * 0.0173f + 0.4f);
        for (var side = 0; side < h.Faces; side++)
        {
            if (r.N() > 0.55f) continue;
            var t = (r.N() - 0.5f) * 0.7f;
            float len = h.Len(side), x = t * len, fz = h.HalfDepth(side);
            // The spot must stay 0.1 from the wall's ends. A side given up here draws nothing
            // more, so moving a door can also change the goods on later sides.
            if (MathF.Abs(x) > len / 2 - 0.1f || Taken(side, x, len)) continue;
            var F = SideFrame(h, side);
            var foot = GroundBelow(h, F, x, fz);
            // Nothing is put down in water or far down a slope.
            var within = foot + h.elev > -0.3f;
            Put(x, 0.045f, 0.192f);
            // The second piece stands 0.07 further on, within the 0.1 that was kept free at the
            // wall's end and beside doors.
            if (r.N() < 0.4f) Put(x + 0.07f, 0.04f, 0.1632f);

            void Put(float at, float before, float scale)
            {
                var good = wallGoods[(int)(r.N() * 7) % 7];
                if (P.goods is not { } goods || !goods.Has(good)) return;
                var turn = r.N() * 360;
                // Tested only after the kind and the turn are drawn, so bad ground uses up as many
                // numbers as good and later sides keep their goods.
                if (within) goods.Put(good, F, new Vector3(at, foot, fz + before), turn, scale);
            }
        }

        // A door's t is already a distance from the wall's middle, like x, while a decoration's t
        // must first be multiplied by the length.
        bool Taken(int side, float x, float len) =>
            h.doors.Exists(door => door.side == side && MathF.Abs(door.t - x) < door.w / 2 + 0.1f) ||
            h.decor.Exists(d => d.kind == (int)Decoration.Trough && d.side == side && MathF.Abs(len * d.t - x) < 0.12f);
    }
}
