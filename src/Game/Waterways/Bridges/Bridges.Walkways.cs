namespace Reedhaven;

// Boardwalks and covered galleries, put together from the timber pieces and stone piers.
public static partial class Bridges
{
    /// <summary>Where the sides of a deck stand.</summary>
    const float SideLine = 0.182f;

    /// <summary>Half of the room that a corner takes of the ways into and out of it.</summary>
    const float CornerRoom = 0.22f;

    /// <summary>How far below the top of a deck its piers end.</summary>
    const float PlankDepth = 0.018f;

    /// <summary>A stone column in the water with its head below a deck.</summary>
    static void WaterPier(HouseParts P, Vector3 top, float foot)
    {
        var h = MathF.Max(top.Y - foot, 0.16f);
        P.stone.Add(Geo.Cyl10, Geo.Mat(top.X, top.Y - h / 2, top.Z, 0.06f, h, 0.06f), DeckStone);
        P.stone.Box(Geo.Mat(top.X, top.Y - 0.045f, top.Z, 0.18f, 0.09f, 0.18f), plain.GraniteLight);
    }

    /// <summary>A slab on four piers, for a pavilion. Its frame stands on top.</summary>
    public static void LakePlinth(HouseParts P, Matrix4x4 frame)
    {
        for (var corner = 0; corner < 4; corner++)
            WaterPier(P, frame.Point(new Vector3(corner < 2 ? -0.44f : 0.44f, -0.08f, corner % 2 == 0 ? -0.44f : 0.44f)), -0.6f);
        P.paving.Box(frame * Geo.Mat(0, -0.045f, 0, 1.13f, 0.09f, 1.13f), DeckStone);
    }

    /// <summary>A frame at one cell whose +x leads to another.</summary>
    static Matrix4x4 Towards(int from, int to, float height)
    {
        Vector3 a = Walkways.Centre(from), way = Walkways.Centre(to) - a;
        return Geo.Frame(a.X, height, a.Z, MathF.Atan2(-way.Z, way.X));
    }

    static bool IsCorner(ReadOnlySpan<int> cells, int n) =>
        n > 0 && n < cells.Length - 1 && cells[n] - cells[n - 1] != cells[n + 1] - cells[n];

    /// <summary>Planks between rails, from the pavilion on the first cell to the shore on the last, with a lit landing at each corner.</summary>
    public static void Boardwalk(HouseParts P, int[] cells, bool[] water, float deck)
    {
        for (var b = 1; b < cells.Length; b++)
        {
            var F = Towards(cells[b - 1], cells[b], deck);
            var from = b == 1 ? 0.53f : IsCorner(cells, b - 1) ? CornerRoom : 0;
            var to = IsCorner(cells, b) ? 1 - CornerRoom : 1;
            var half = (to - from) / 2;
            // The rails end at the quay
            var rail = water[b] ? half : (0.5f - from) / 2;
            for (var n = 0; n < 2; n++)
            {
                Put(P, plain, F, "deck", from + (n + 1) * half, 0, 0, half, false, 2);
                if (rail < 0.05f) continue;
                Put(P, plain, F, "rail", from + (n + 1) * rail, 0, -SideLine, rail, false, 2);
                Put(P, plain, F, "rail", from + n * rail, 0, SideLine, rail, true, 2);
            }
            if (water[b - 1]) WaterPier(P, Walkways.Centre(cells[b - 1]) with { Y = deck - PlankDepth }, -0.6f);
            if (IsCorner(cells, b)) Landing(P, Walkways.Centre(cells[b]) with { Y = deck });
        }
    }

    /// <summary>A stone slab in the bend of a boardwalk, with a lantern over two of its corners.</summary>
    static void Landing(HouseParts P, Vector3 at)
    {
        P.paving.Box(Geo.Mat(at.X, at.Y - 0.025f, at.Z, 0.45f, 0.06f, 0.45f), DeckStone);
        for (var s = -1; s <= 1; s += 2)
        {
            var post = at + new Vector3(0.2f * s, 0, 0.2f * s);
            P.stone.Add(Geo.Cyl10Closed, Geo.Mat(post.X, post.Y + 0.12f, post.Z, 0.02f, 0.24f, 0.02f), plain.GraniteLight);
            Houses.Lantern(P, Matrix4x4.Identity, post + new Vector3(0, 0.335f, 0), 0.058f);
        }
    }

    /// <summary>A roofed way between two buildings, with a pavilion at each corner. It stands on land as well as in water.</summary>
    public static void Gallery(HouseParts P, IslandTerrain t, int[] cells, bool[] water, float deck, bool highland)
    {
        for (var i0 = 0; i0 < cells.Length - 1;)
        {
            var i1 = i0 + 1;
            while (i1 < cells.Length - 1 && !IsCorner(cells, i1)) i1++;
            var F = Towards(cells[i0], cells[i1], deck);
            var x0 = i0 == 0 ? -0.48f : 0.27f;
            var x1 = i1 - i0 + (i1 == cells.Length - 1 ? 0.48f : -0.27f);
            var bays = Math.Max(1, Maths.Ceil((x1 - x0) / 0.4f));
            var bay = (x1 - x0) / bays;
            for (var j = 0; j <= bays; j++)
            {
                var x = x0 + j * bay;
                if (!highland) Put(P, plain, F, "posts", x, 0, 0, PieceScale, false, 1);
                if (j == bays) break;

                var middle = x + bay / 2;
                if (water[Maths.Clamp(i0 + Maths.Round(middle), i0, i1)])
                {
                    Put(P, plain, F, "deck", x + bay, 0, 0, bay, false, 2);
                    if (j % 2 == 0) WaterPier(P, F.Point(new Vector3(x, -PlankDepth, 0)), -0.6f);
                }
                else
                {
                    // Solid down to the lowest ground below it
                    var foot = -0.054f;
                    for (var corner = 0; corner < 4; corner++)
                    {
                        var at = F.Point(new Vector3(middle + (corner % 2 - 0.5f) * bay, 0, (corner / 2 - 0.5f) * 0.42f));
                        foot = MathF.Min(foot, t.HeightAt(at.X, at.Z) - deck - 0.03f);
                    }
                    P.paving.Box(F * Geo.Mat(middle, foot / 2, 0, bay - 0.004f, -foot, 0.424f), DeckStone);
                }
                if (highland) continue;
                Put(P, plain, F, "halfwall", x + bay, 0, -SideLine, bay, false, 2);
                Put(P, plain, F, "bench", x, 0, SideLine, bay, true, 2);
            }

            if (highland) TibetanHouses.AddCoveredWay(P, F, x0, x1, bays);
            else TimberRoof(P, F * Geo.Frame((x0 + x1) / 2, 0, 0, 0), x1 - x0, 0.06f, 0, new Houses.Rand(Grid.Hash(cells[i0], cells[i1], 17)));

            if (i1 < cells.Length - 1)
            {
                var corner = Matrix4x4.Translate(Walkways.Centre(cells[i1]) with { Y = deck });
                LakePlinth(P, corner);
                if (highland) TibetanHouses.AddCoveredCorner(P, corner);
                else Houses.WalkwayPavilion(P, corner, 0, Grid.Hash(cells[i1], 5, 17));
            }
            i0 = i1;
        }
    }
}
