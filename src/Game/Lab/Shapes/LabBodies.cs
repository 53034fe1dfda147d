namespace Reedhaven;

// The body of a house built by hand: plinth, core, and each side with its openings. Origin at the middle of the floor, front along +z.
public static partial class Houses
{
    /// <summary>What one sees through an opening.</summary>
    static readonly Color DarkCore = new(0.05f, 0.045f, 0.04f, 1);

    /// <summary>Half of what a passage takes out of plinth and core.</summary>
    const float PassageGap = 0.17f;

    /// <summary>Everything of a house but its roof and what carries or adorns it.</summary>
    public static void LabBody(HouseParts P, LabHouseSpec h)
    {
        P.kit.woodTint = LabKitWood(h);
        Foundation(P, h);
        if (h.Pavilion)
        {
            LabPavilion(P, h);
            return;
        }
        var r = LabSheet(h).Slot("walls");
        LabFoot(P, h, r);
        var plaster = Geo.Vary(Wall, r.N(), 0.03f);
        Core(P, h, r);
        if (!h.roof) Attic(P, h);
        for (var side = 0; side < h.Faces; side++) LabSide(P, h, side, plaster);
        if (h.Polygon && h.Floors > 1) Girdle(P, h, r);
        Recolour(P.plaster, Wall, h.wallTint);
        Recolour(P.timber, Plank, h.woodTint);
    }

    /// <summary>Only a gable closes the walls above; other roofs lie flatter at the eave, and walls of full height would come through.</summary>
    static float WallTop(LabHouseSpec h) => h.Gabled ? h.H : h.H - 0.035f;

    /// <summary>Stone on the ground, timber on stilts.</summary>
    static void LabFoot(HouseParts P, LabHouseSpec h, Rand r)
    {
        var raised = h.elev > 0.01f;
        if (h.Polygon)
        {
            if (raised) Prism(P.timber, h.poly, h.Circum + 0.02f, 0, LabPlinth, Geo.Vary(Plank, r.N(), 0.06f));
            else Prism(P.stone, h.poly, h.Circum + 0.03f, 0, LabPlinth, Geo.Vary(Stone, r.N(), 0.12f));
        }
        else if (raised) P.timber.Box(Geo.Mat(0, LabPlinth / 2, 0, h.Lf + 0.04f, LabPlinth, h.Wf + 0.04f), Geo.Vary(Plank, r.N(), 0.06f));
        else
            foreach (var (a, b) in Spans(-(h.Lf + 0.03f) / 2, (h.Lf + 0.03f) / 2, h))
                P.stone.Box(Geo.Mat((a + b) / 2, LabPlinth / 2, 0.015f, b - a, LabPlinth, h.Wf + 0.05f), Geo.Vary(Stone, r.N(), 0.12f));
    }

    /// <summary>Stone below the plinth where the ground falls away, and steps down from the doors.</summary>
    static void Foundation(HouseParts P, LabHouseSpec h)
    {
        var lowest = -MathF.Max(MathF.Max(h.drop.X, h.drop.Y), MathF.Max(h.drop.Z, h.drop.W));
        if (h.elev > 0.01f || lowest > -0.01f) return;
        var r = LabSheet(h).Slot("foundation");
        const float out2 = 0.02f, top = 0.01f;
        var bottom = lowest - 0.04f;
        var core = Geo.Vary(PlinthStone, r.N(), 0.06f);
        if (h.Polygon) Prism(P.stone, h.poly, h.Circum, bottom, top, core);
        else P.stone.Box(Geo.Mat(0, (bottom + top) / 2, 0, h.Lf, top - bottom, h.Wf), core);
        for (var side = 0; side < h.Faces; side++)
        {
            var S = SideFrame(h, side);
            float half = h.Len(side) / 2 + (h.Polygon ? 0 : out2), fz = h.HalfDepth(side);
            Courses(P, S, -half, half, fz + out2 - StoneThick / 2, bottom, top, r);
            foreach (var (s, x, _) in h.doors)
            {
                if (s != side || h.IsPassage(side, x)) continue;
                // What the stone before the door stands on
                var ground = GroundBefore(0);
                if (ground > -0.01f) continue;
                P.stone.Box(S * Geo.Mat(x, ground / 2 - 0.02f, fz + 0.09f, 0.36f, 0.04f - ground, 0.13f), Geo.Vary(Stone, r.N(), 0.08f));
                StepsDown(P, S, x, fz + 0.155f, 0, GroundBefore, r);

                float GroundBefore(float z)
                {
                    var p = S.Point(new Vector3(x, 0, fz));
                    return h.GroundAt(p.X, p.Z);
                }
            }
        }
    }

    /// <summary>The dark inside, and the passages that lead through it.</summary>
    static void Core(HouseParts P, LabHouseSpec h, Rand r)
    {
        const float apart = LabWallT2 + 0.003f;
        var top = WallTop(h) - 0.004f;
        if (h.Polygon)
        {
            Prism(P.paint, h.poly, (h.Apothem - apart) / MathF.Cos(MathF.PI / h.poly), LabPlinth, top, DarkCore);
            return;
        }
        foreach (var (a, b) in Spans(apart - h.Lf / 2, h.Lf / 2 - apart, h))
            P.paint.Box(Geo.Mat((a + b) / 2, (LabPlinth + top) / 2, 0, b - a, top - LabPlinth, h.Wf - 2 * apart), DarkCore);
        foreach (var p in h.passages) Passage(P, h, p, r);
    }

    /// <summary>The boards one looks down on until the house has a roof.</summary>
    static void Attic(HouseParts P, LabHouseSpec h)
    {
        var y = WallTop(h) - 0.02f;
        if (h.Polygon)
        {
            Prism(P.timber, h.poly, h.Circum - 0.03f, y, y + 0.02f, PlankLight);
            return;
        }
        float wide = h.Lf - 2 * LabWallT2, deep = h.Wf - 2 * LabWallT2;
        var boards = Math.Max(1, Maths.Round(wide / 0.07f));
        for (var i = 0; i < boards; i++)
        {
            var tone = Geo.Vary(PlankLight, Noise.Hash(i, h.seed & 1023, 97), 0.16f);
            P.timber.Box(Geo.Mat(wide * ((i + 0.5f) / boards - 0.5f), y + 0.01f, 0, wide / boards - 0.004f, 0.02f, deep), tone);
        }
        for (var side = -1; side <= 1; side += 2) P.timber.Box(Geo.Mat(0, y + 0.026f, side * deep * 0.3f, wide, 0.02f, 0.03f), Lintel);
    }

    /// <summary>The stretches from a to b along the front that passages leave standing.</summary>
    static List<(float a, float b)> Spans(float a, float b, LabHouseSpec h)
    {
        var spans = new List<(float, float)>();
        foreach (var p in h.passages.Order())
        {
            if (a < p - PassageGap) spans.Add((a, p - PassageGap));
            a = MathF.Max(a, p + PassageGap);
        }
        if (b > a) spans.Add((a, b));
        return spans;
    }

    /// <summary>A paved way through the house, under boards.</summary>
    static void Passage(HouseParts P, LabHouseSpec h, float px, Rand r)
    {
        float top = PassageTop(h), ceiling = WallTop(h) - 0.004f, deep = h.Wf - 0.01f;
        P.paint.Box(Geo.Mat(px, (top + ceiling) / 2, 0, 2 * PassageGap, ceiling - top, h.Wf - 0.106f), DarkCore);
        for (var side = -1; side <= 1; side += 2)
            P.plaster.Box(Geo.Mat(px + side * 0.166f, top / 2, 0, 0.012f, top, deep - 0.1f), Geo.Vary(Wall, r.N(), 0.03f));
        for (var z = -deep / 2 + 0.03f; z < deep / 2; z += 0.06f)
            P.timber.Box(Geo.Mat(px, top + 0.006f, z, 0.332f, 0.012f, 0.045f), Geo.Vary(Plank, r.N(), 0.08f));
        var paving = new Color(0.78f, 0.77f, 0.73f, 1);
        for (var z = -deep / 2; z < deep / 2 - 0.02f; z += 0.08f)
            for (var side = -1; side <= 1; side += 2)
                P.stone.Box(Geo.Mat(px + side * 0.08f, 0.006f, z + 0.04f, 0.15f, 0.012f, 0.072f), Geo.Vary(paving, r.N(), 0.08f));
    }

    /// <summary>One wall, its cladding and all that is set into it.</summary>
    static void LabSide(HouseParts P, LabHouseSpec h, int side, Color plaster)
    {
        float len = h.Len(side), fz = h.HalfDepth(side), top0 = GroundTop(h), top = WallTop(h);
        var S = SideFrame(h, side);
        var bays = LabHouseSpec.Bays(len);
        var sheet = LabSheet(h, "/" + side);
        var r = sheet.Slot("detail");
        var front = side == 0 && !h.Polygon;
        if (front && h.FullFront)
        {
            LabFullFront(P, S, h, len, fz, plaster, sheet, r);
            return;
        }
        var f = MakeFacade(Recipe.Home, bays, h.Floors, false, sheet);
        (f.trade, f.stair, f.sign, f.upperWhole, f.below) = (Trade.None, false, false, WholeFront.BayByBay, h.elev);
        (f.timberGround, f.timberUpper) = (h.walls == 1, h.walls > 0);
        f.band = !front ? Band.Flush : BandOf(h, f.band);
        if (front) FrontLanterns(P, S, h, f, len, fz);

        // Openings, but none where a neighbour stands
        var openings = LabLayout(h, side, LabDoor(h, side), P.kit[KitPart.MoonGate] is not null);
        var buried = Buried(h, S, len, fz);
        openings.RemoveAll(o => buried.Exists(b => o.Middle > b.from && o.Middle < b.to));
        List<WallHole> holes = [.. buried.Select(b => new WallHole(b.from, b.to, 0.06f, h.H + 0.02f)), .. openings.Select(o => HoleOf(o, top0))];

        // The ends stand between front and back
        var end = len / 2 - (side >= 2 && !h.Polygon ? LabWallT2 : 0);
        Wall2D(P.plaster, S, -end, end, LabPlinth, top, fz - LabWallT2 / 2, LabWallT2, holes, plaster);
        if (f.timberGround) Clad(LabPlinth, MathF.Min(top0, top), fz + 0.006f);
        foreach (var o in openings)
        {
            if (o.passage) ArchStones(P, S, o.Middle, LabHouseSpec.PassageW / 2, o.y1, fz);
            else if (o.g == GBay.Window) LabWindow(P, S, o, fz);
            else GroundBay(P, S, o.g, o.Middle, o.Width, fz, top0, f, r, false);
        }
        if (h.Floors < 2) return;

        P.timber.Box(S * Geo.Mat(0, Upper, 0, len - 0.012f, 0.04f, 2 * fz + 0.035f), Lintel);
        if (f.timberUpper) Clad(Upper + 0.02f, top, fz + 0.008f);
        BuildBand(P, S, f, len, fz, Upper, h.H, bays, r);

        void Clad(float y0, float y1, float z)
        {
            foreach (var (a, b, c, d) in SolidRects(0.005f - len / 2, len / 2 - 0.005f, y0, y1, holes)) Planks(P, S, a, b, c, d, z, r, null);
            CornerPosts(P, S, len, fz, y0, y1);
        }
    }

    /// <summary>What runs between the floors: the player's choice, where the house is tall enough for it.</summary>
    static Band BandOf(LabHouseSpec h, Band chosen)
    {
        if (h.band >= 0) chosen = (Band)h.band;
        return h.Floors == 1 && chosen is Band.Balcony or Band.Veranda ? Band.Flush : chosen;
    }

    /// <summary>One window, or a row of panes in a common frame that may turn the corner.</summary>
    static void LabWindow(HouseParts P, in Matrix4x4 S, LabOpening o, float fz)
    {
        if (o.Single)
        {
            var s = WindowScale(o.Width, o.y1 - o.y0);
            P.kit.Put(KitPart.Window, S, new Vector3(o.Middle, o.y0, fz + 0.14f * s - 0.012f), 0, new Vector3(s));
            return;
        }

        // Panes
        var F = S;
        var left = o.openA ? o.x0 + 0.05f : o.Middle - (o.Width - 0.1f) / 2;
        var right = o.openB ? o.x1 - 0.05f : o.Middle + (o.Width - 0.1f) / 2;
        var height = MathF.Min(o.y1 - o.y0, 0.3f);
        var panes = Math.Max(o.bays > 1 ? 2 : 1, Maths.Round((right - left) / 0.16f));
        var pane = (right - left) / panes;
        for (var i = 0; i < panes; i++)
            P.kit.Put(KitPart.Window, S, new Vector3(left + pane * (i + 0.5f), o.y0, fz + 0.012f), 0, new Vector3(pane / 1.6f, height / 2.06f, 0.1f));

        // Head and sill, deeper where they meet those of the next side; that one has the post at its right end
        var turns = o.openA || o.openB;
        float from = o.openA ? o.x0 : left - 0.025f, to = o.openB ? o.x1 : right + 0.025f;
        P.timber.Box(S * Geo.Mat((from + to) / 2, o.y0 + height + 0.012f, fz + (turns ? 0.01f : 0.02f), to - from, 0.026f, turns ? 0.05f : 0.03f), Lintel);
        P.timber.Box(S * Geo.Mat((from + to) / 2, o.y0 - 0.006f, fz + (turns ? 0.01f : 0.025f), to - from, 0.018f, turns ? 0.07f : 0.04f), Lintel);
        if (!o.openA) Jamb(left + 0.003f);
        if (!o.openB) Jamb(right - 0.003f);
        if (o.openB) P.timber.Box(S * Geo.Mat(o.x1 - 0.025f, o.y0 + height / 2, fz - 0.025f, 0.054f, height + 0.03f, 0.054f), Lintel);

        void Jamb(float x) => P.timber.Box(F * Geo.Mat(x, o.y0 + height / 2, fz + 0.014f, 0.034f, height, 0.03f), Lintel);
    }

    /// <summary>The floor beam of a house with a round plan, and the small roof all around it.</summary>
    static void Girdle(HouseParts P, LabHouseSpec h, Rand r)
    {
        for (var side = 0; side < h.Faces; side++)
            P.timber.Box(SideFrame(h, side) * Geo.Mat(0, Upper, h.Apothem - 0.025f, h.Len(side) + 0.01f, 0.04f, 0.085f), Lintel);
        const float over = 0.24f;
        var t = over / (h.Circum + over);
        PolyRoof(P, Matrix4x4.Identity, h.poly, h.Circum, Upper + 0.02f, 0.11f / MathF.Pow(t, 2.2f), over, h.poly < 9 ? 0.05f : 0, t, Geo.Vary(Roof, r.N(), 0.04f), DefaultStyle);
    }
}
