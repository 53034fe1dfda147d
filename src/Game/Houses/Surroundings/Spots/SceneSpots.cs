/*
 * Chooses where villagers play chess, tell stories, rest and fly kites. FindSceneSpots first
 * collects candidate cells, those beside a street and those one free cell further off, and sorts
 * them by hash into a scattered but repeatable order. Take then goes through a list for each scene
 * and keeps the first sites that fit. All scenes share the list of spots, so one placed earlier
 * takes room from those after it, and reordering the calls changes the result.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>What villagers do together beside the streets.</summary>
    public enum Scene { Chess, Story, Rest, Kite }

    /// <summary>A free cell with a street beside it, or behind one more free cell.</summary>
    readonly record struct Site(float hash, int i, int j, int dx, int dz);

    static List<(Scene kind, Vector2 at, int k, int dx, int dz)> FindSceneSpots(World w)
    {
        var stalls = StallSpots(w);
        List<Site> street = [], meadow = [];
        // Stays two cells off the rim because the meadow test looks two cells away.
        for (var j = 2; j <= Grid.N - 3; j++)
            for (var i = 2; i <= Grid.N - 3; i++)
            {
                if (!FreeLand(w, i, j)) continue;
                var beside = false;
                foreach (var (x, z) in Sides)
                {
                    if (!LandPath(w, i + x, j + z)) continue;
                    beside = true;
                    street.Add(new Site(Grid.Hash(i, j, 271 + 3 * x + z), i, j, x, z));
                }
                if (beside) continue;
                foreach (var (x, z) in Sides)
                    if (FreeLand(w, i + x, j + z) && LandPath(w, i + 2 * x, j + 2 * z))
                        meadow.Add(new Site(Grid.Hash(i, j, 281 + 3 * x + z), i, j, x, z));
            }
        street.Sort(static (a, b) => a.hash.CompareTo(b.hash));
        meadow.Sort(static (a, b) => a.hash.CompareTo(b.hash));

        var spots = new List<(Scene kind, Vector2 at, int k, int dx, int dz)>();
        // A story needs free cells on both sides along the street; for a street at (0, 1) these
        // are i + 1 and i - 1.
        Take(Scene.Story, 2, street, -0.05f, 6, s => FreeLand(w, s.i + s.dz, s.j + s.dx) && FreeLand(w, s.i - s.dz, s.j - s.dx));
        Take(Scene.Rest, 3, street, 0.18f, 6, s => TreeNear(s.i, s.j));
        Take(Scene.Chess, 3, street, 0.22f, 6, static _ => true);
        var annexes = AnnexSpots(w).Select(static a => (a.i, a.j)).ToHashSet();
        Take(Scene.Kite, 3, meadow, 0, 8, s => !annexes.Contains((s.i, s.j)));
        return spots;

        void Take(Scene kind, int most, List<Site> sites, float inset, float apart, Predicate<Site> fits)
        {
            // The street is one cell further than the site, or two for kites: from (10, 7) with
            // the way (1, 0), k is the cell (11, 7) or (12, 7).
            var away = kind == Scene.Kite ? 2 : 1;
            foreach (var s in sites)
            {
                if (most == 0) return;
                var at = Centre(s.i, s.j) + inset * new Vector2(s.dx, s.dz);
                if (!fits(s) || !HasRoom(at, apart) || !Level(at)) continue;
                spots.Add((kind, at, s.i + away * s.dx + Grid.N * (s.j + away * s.dz), s.dx, s.dz));
                most--;
            }
        }

        // Measures with the spacing of the scene being placed, whatever the others were placed
        // with: kites keep 8 from all earlier scenes. Stalls keep 2 away, 4 when squared.
        bool HasRoom(Vector2 at, float apart)
        {
            foreach (var other in spots)
                if (Vector2.DistanceSquared(other.at, at) < apart * apart) return false;
            foreach (var stall in stalls)
                if (Vector2.DistanceSquared(stall.at, at) < 4) return false;
            return true;
        }

        // Nobody sets a table or a stool on a slope.
        bool Level(Vector2 at)
        {
            float least = float.MaxValue, most = float.MinValue;
            // Samples a grid of three by three points 0.4 apart; n % 3 gives the column and n / 3
            // the row.
            for (var n = 0; n < 9; n++)
            {
                var h = w.HeightAt(at.X + 0.4f * (n % 3 - 1), at.Y + 0.4f * (n / 3 - 1));
                (least, most) = (MathF.Min(least, h), MathF.Max(most, h));
            }
            return most - least < 0.14f;
        }

        bool TreeNear(int i, int j)
        {
            for (var z = -1; z <= 1; z++)
                for (var x = -1; x <= 1; x++)
                    if (w.F(i + x, j + z) == Feature.Tree) return true;
            return false;
        }
    }
}
