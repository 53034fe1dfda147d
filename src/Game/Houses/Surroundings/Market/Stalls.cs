/*
 * Decides where market stalls stand and what they sell, and builds them. Stalls walks the spots
 * beside the streets, scores the wares for each, lets the sheet overrule the choice and hands the
 * plan the method Stall with a frame, a seed and the ware and kind. Stall then settles the kind,
 * falls back where goods are lacking, and calls the one StallBuilder method that fits. Choices
 * depend on the stalls placed before, so the order of the spots matters.
 */
namespace Reedhaven;

// Market stalls beside the streets: no two near each other sell the same.
public static partial class Houses
{
    /// <summary>What a stall sells. Sheets store the member names.</summary>
    public enum Ware
    {
        /// <summary>
        /// The scoring in Stalls runs from Fish up to Count, so Fish must stay first and Count
        /// last. A new ware needs a case in StallBuilder.Item, while KindsFor covers it with its
        /// last arm.
        /// </summary>
        Fish, Produce, Crockery, Wine, Snack, Dried, SugarArt, Wonton, Tea, Lanterns,
        BambooWare, Cloth, Flowers, Cages, Sandals, Cakes, Tofu, Fans, Parasols, Herbs,
        Count,
    }

    /// <summary>What it is sold from. Sheets store the member names.</summary>
    public enum StallKind { Market, Parasol, Mat, Cart, Awning, Canopy, Count }

    /// <summary>The kinds of stall that suit a ware, the usual one first.</summary>
    public static StallKind[] KindsFor(Ware ware) => ware switch
    {
        Ware.Wine => [StallKind.Market, StallKind.Cart, StallKind.Awning],
        Ware.Snack or Ware.Wonton or Ware.Tea => [StallKind.Parasol, StallKind.Canopy, StallKind.Cart],
        Ware.SugarArt => [StallKind.Parasol, StallKind.Cart],
        Ware.Lanterns or Ware.Cloth => [StallKind.Market, StallKind.Awning],
        Ware.BambooWare or Ware.Sandals or Ware.Parasols => [StallKind.Mat, StallKind.Market],
        Ware.Flowers => [StallKind.Mat, StallKind.Cart, StallKind.Parasol],
        Ware.Cages or Ware.Fans => [StallKind.Market, StallKind.Mat],
        Ware.Cakes or Ware.Tofu => [StallKind.Market, StallKind.Cart, StallKind.Parasol],
        _ => [StallKind.Market, StallKind.Mat, StallKind.Awning, StallKind.Canopy, StallKind.Cart],
    };

    static void Stalls(World w, IslandTerrain t, DetailPlan plan)
    {
        // Without the stall model no stall is placed, not even of the kinds that do not use it.
        if (!plan.Has(Good.Stall)) return;
        var sheet = w.House("stalls");
        var standing = new List<(Vector2 at, Ware ware)>();
        // Built only when the first stall before a raised house asks for it, because it takes a
        // survey of the rows.
        Dictionary<(int, int, int), float>? pavements = null;
        Span<int> sold = stackalloc int[(int)Ware.Count];
        foreach (var (at, i, j, dx, dz) in StallSpots(w))
        {
            if (plan.Occupied(at, 0.6f)) continue;
            // A spot is claimed at once, so that later spots and whatever is planned afterwards
            // keep clear of it.
            plan.occupied.Add(at);

            // The seed comes from the spot's numbers alone, so the draws at a spot do not depend
            // on the other stalls.
            var r = new Rand(Grid.Hash(i, j, 257));
            var ware = Ware.Fish;
            var least = float.MaxValue;
            for (var k = Ware.Fish; k < Ware.Count; k++)
            {
                // The lowest score wins. Each stall already selling a ware adds 10, and one within
                // 8 units adds 100 once, so a ware sold twice far away (20) beats one sold once
                // nearby (110). This is a penalty and not a ban.
                var score = r.N() + 10 * sold[(int)k];
                foreach (var other in standing)
                    if (other.ware == k && Vector2.DistanceSquared(other.at, at) < 64)
                    {
                        score += 100;
                        break;
                    }
                if (score < least) (ware, least) = (k, score);
            }
            var slot = CellName(i, j);
            // The scored ware is the fallback for a slot without an entry, and Count or anything
            // above it is turned down. Counting comes after this, so later spots see what is
            // really sold.
            if (sheet.Pick(slot + "/ware", ware) is < Ware.Count and var asked) ware = asked;
            sold[(int)ware]++;
            standing.Add((at, ware));
            // The offset dx, dz leads from the spot to the house behind it, so the front is turned
            // the other way. For spots with j from OnPath upwards, the remainder by OnPath gives
            // back the row of the cell.
            var frame = Facing(t, at, -dx, -dz);
            // Before a house that stands higher than its street it stands on the pavement
            if (j >= OnPath && IsTerraceCell(w, i + dx, j % OnPath + dz) && LevelOf(w, i + dx, j % OnPath + dz) - frame.W.Y is > 0.01f or < -0.01f)
                frame.W.Y = MathF.Max(frame.W.Y, (pavements ??= Pavements(w, t)).GetValueOrDefault((i + dx + Grid.N * (j % OnPath + dz), -dx, -dz)));
            // Count as the fallback kind tells Stall that the sheet asks for none.
            plan.Add(Stall, frame, sheet.SlotSeed(slot), (ware, sheet.Pick(slot + "/kind", StallKind.Count)));
        }
    }

    /// <summary>How high each house cell of a row stands, with the direction of its front.</summary>
    static Dictionary<(int k, int dx, int dz), float> Pavements(World w, IslandTerrain t)
    {
        var heights = new Dictionary<(int, int, int), float>();
        var gate = new RowGate();
        // The gate has to be in survey mode before SurveyRows runs; Reported is read afterwards.
        gate.BeginSurvey();
        SurveyRows(w, t, gate);
        foreach (var (cells, front, _) in gate.Reported)
        {
            // A row has one pavement, so its highest cell sets the height for all its cells. The
            // front is part of the key, which lets a cell in two rows with different fronts keep a
            // height for each.
            var top = cells.Max(cell => LevelOf(w, cell.i, cell.j));
            foreach (var (i, j) in cells) heights[(i + Grid.N * j, Dirs[front].x, Dirs[front].z)] = top;
        }
        return heights;
    }

    /// <summary>One stall, its front to +z. Kind Count leaves the kind to chance.</summary>
    public static void Stall(HouseParts P, Matrix4x4 T, Rand r, (Ware ware, StallKind kind) what)
    {
        if (P.goods is not { } goods) return;
        var ware = what.ware;
        var kinds = KindsFor(ware);
        // Drawn even if the sheet names a kind, so that setting one does not shift the draws that
        // follow.
        var kind = r.N() < 0.55f ? kinds[0] : Of(r, kinds);
        if (what.kind < StallKind.Count) kind = what.kind;
        // This check comes after the sheet's kind, so a kind asked for there also falls back to
        // the market booth when its model is missing.
        if (kind == StallKind.Awning && !goods.Has(Good.Awning) || kind == StallKind.Canopy && !goods.Has(Good.Canopy)) kind = StallKind.Market;
        if (ware == Ware.Dried && !goods.Has(Good.CaseDried)) ware = Ware.Fish;

        var stall = new StallBuilder(P, goods, T, r, ware);
        switch (kind)
        {
            case StallKind.Market: stall.Booth(); break;
            case StallKind.Parasol: stall.UnderParasol(); break;
            case StallKind.Mat: stall.OnMat(); break;
            case StallKind.Cart: stall.OnCart(); break;
            case StallKind.Awning: stall.UnderAwning(); break;
            default: stall.UnderCanopy(); break;
        }
    }

    /// <summary>A paper parasol on its pole, or one for sale.</summary>
    public static void Umbrella(HouseParts P, Matrix4x4 T, Vector3 foot, float radius, float height, Color col, Rand r)
    {
        P.timber.Add(Geo.Cyl, T * Geo.Mat(foot.X, foot.Y + height / 2, foot.Z, 0.007f, height, 0.007f), Pole);
        // The rim drops by 0.32 of the radius, so large and small parasols slope alike: radius 0.3
        // and height 0.46 put it at 0.364. The cone stands on the rim and ends at the full height.
        var rim = height - 0.32f * radius;
        P.paint.Add(Geo.Cone, T * Geo.Mat(foot.X, foot.Y + rim, foot.Z, radius, height - rim, radius), Geo.Vary(col, r.N(), 0.05f));
        var head = foot + new Vector3(0, height - 0.006f, 0);
        for (var k = 0; k < 12; k++)
        {
            // Twelve ribs, one every 30 degrees, run from just below the tip to just below the
            // rim, so that they lie under the paper.
            var (sin, cos) = MathF.SinCos(MathF.Tau * k / 12);
            P.timber.Add(Geo.Cyl, T * Geo.Along(head, foot + new Vector3(radius * cos, rim - 0.004f, radius * sin), 0.003f, 0.003f), Lintel);
        }
    }
}
