using System.Globalization;
using System.Runtime.CompilerServices;

namespace Reedhaven;

// Where the bridges are. Nobody paints one: it stands wherever painted path lies on water.
public static partial class Bridges
{
    /// <summary>The sheet that keeps the kinds and seeds of all bridges.</summary>
    public const string Key = "bridges";

    /// <summary>The longest jetty, in cells.</summary>
    public const int JettyLimit = 4;

    /// <summary>Half the width of every covered bridge.</summary>
    public const float CoveredHalfWidth = 0.256f;

    /// <summary>What the game knows about the bridges of a world as long as it is open.</summary>
    public sealed class Book
    {
        /// <summary>The kind that newly drawn bridges take: −1 as it comes, 0 a stone arch, 1 a covered bridge.</summary>
        public int NewType = -1;

        /// <summary>A kind was written into the sheet without a change of the world's version.</summary>
        public bool Stamped;

        /// <summary>The crossings of the building lab's paths; the lab refills the list.</summary>
        public readonly List<Plan> Free = [];

        // Bridges that stood at the last planning. Only a new one takes the brush's kind, and what came back through
        // the history is not new.
        internal HashSet<string> known = [], seen = [];
        internal int? revision;
    }

    static readonly ConditionalWeakTable<World, Book> books = [];

    public static Book Of(World w) => books.GetOrCreateValue(w);

    /// <summary>Told of a jetty that is too long before it is cut.</summary>
    public delegate void Clipped(int i, int j, int di, int dj, int S, int rows);

    /// <summary>All bridges of the painting. New ones take the kind that the brush has chosen.</summary>
    public static List<Plan> PlanAll(World w)
    {
        var book = Of(w);
        book.seen.Clear();
        var plans = PlanGrid(w, remember: true, null);
        (book.known, book.seen) = (book.seen, book.known);
        book.revision = w.HistoryRevision;
        return plans;
    }

    /// <summary>The same bridges for somebody who only looks.</summary>
    public static List<Plan> Preview(World w) => PlanGrid(w, remember: false, null);

    /// <summary>Whether a jetty was cut short that holds a cell of the last stroke.</summary>
    public static bool ClippedByStroke(World w, ICollection<int> painted)
    {
        var any = false;
        PlanGrid(w, remember: false, (i, j, di, dj, S, rows) =>
        {
            for (var r = 0; r < rows; r++)
                for (var s = 0; s < S; s++) any |= painted.Contains(i + s * di + r * dj + Grid.N * (j + s * dj + r * di));
        });
        return any;
    }

    /// <summary>Finds the bridges. The wasteland builds none, so nobody shall walk on any there.</summary>
    public static List<Plan> PlanGrid(World w, bool remember, Clipped? clipped) =>
        w.desert ? [] : new Planner(w, remember, clipped).Plans();

    /// <summary>A crossing of the building lab: S long from a point in a direction.</summary>
    public static Plan FreePlan(World w, Vector2 start, Vector2 dir, int S, float width, string slot, int seedI, int seedJ)
    {
        var plan = new Plan { slot = slot, i = seedI, j = seedJ, S = Math.Max(S, 1), rows = 1, free = true, highland = w.snowland };
        SetType(w, plan, slot, landsBoth: true, CoveredByRule(w, slot, seedI, seedJ, width < 0.8f, S), remember: true);
        plan.hw = plan.covered ? CoveredHalfWidth
            : plan.Stepped ? Maths.Clamp(width / 2 + 0.04f, 0.28f, 1.1f)
            : Maths.Clamp(width / 2 + 0.02f, 0.14f, 1.1f);
        var way = Maths.Normalise(dir);
        Place(plan, Matrix4x4.TRS(new Vector3(start.X, 0, start.Y), Rotation.EulerRadians(0, -MathF.Atan2(way.Y, way.X), 0), Vector3.One));
        SetVariant(w, plan);
        return plan;
    }

    /// <summary>Settles the kind of a bridge: the player's choice, or what fits its length and its banks.</summary>
    public static void SetType(World w, Plan b, string slot, bool landsBoth, bool coveredByRule, bool remember)
    {
        var chosen = w.houses.GetValueOrDefault(Key)?.Get(slot + "/type");
        if (!b.free && landsBoth)
        {
            var book = Of(w);
            var fresh = w.HistoryRevision == book.revision && !book.known.Contains(slot);
            var kind = book.NewType.ToString(CultureInfo.InvariantCulture);
            if (fresh && book.NewType is 0 or 1 && chosen != kind)
            {
                chosen = kind;
                if (remember)
                {
                    w.House(Key).Set(slot + "/type", kind);
                    book.Stamped = true;
                }
            }
            if (remember) book.seen.Add(slot);
        }
        chosen = chosen is "0" or "1" or "2" or "3" ? chosen
            : !landsBoth ? "3"
            : b.S > (w.snowland ? 9 : 5) ? "2"
            : coveredByRule ? "1" : "0";
        (b.covered, b.flat, b.jetty) = (chosen == "1", chosen == "2", chosen == "3");
    }

    /// <summary>Short narrow bridges are covered until they are drawn anew; then chance decides.</summary>
    public static bool CoveredByRule(World w, string slot, int i, int j, bool single, int S)
    {
        var n = Reseeds(w, slot);
        return n == 0 ? single && S > 2 : single && S > 1 && Noise.Hash(i + 131 * n, j, 63) < 0.5f;
    }

    /// <summary>How often a bridge was drawn anew.</summary>
    public static int Reseeds(World w, string slot) => w.houses.GetValueOrDefault(Key)?.Pick(slot + "/seed", 0) ?? 0;

    /// <summary>The two numbers from which everything about a bridge is drawn.</summary>
    static (int a, int c) Seeds(World w, Plan b)
    {
        var (a, c) = b.free ? (b.i, b.j) : (Grid.Seed(b.i), Grid.Seed(b.j));
        return (a + 131 * Reseeds(w, b.slot), c);
    }

    /// <summary>Chooses how a covered bridge is built.</summary>
    static void SetVariant(World w, Plan b)
    {
        if (!b.covered) return;
        var (a, c) = Seeds(w, b);
        var v = Noise.Hash(a, c, 61);
        var generated = v < 0.4f ? 1 : v < 0.65f ? 2 : 0;
        var chosen = w.houses.GetValueOrDefault(Key)?.Pick(b.slot, generated) ?? generated;
        b.variant = chosen <= 0 ? Variant.Stone : chosen == 2 ? Variant.Bench : Variant.Timber;
    }

    /// <summary>The frame of a span that begins at a cell, moved across to the middle of its rows.</summary>
    public static Matrix4x4 Frame(int i, int j, int di, int dj, float across)
    {
        var at = new Vector3(Grid.CellX(i) - di * 0.5f + (di == 0 ? across : 0), 0, Grid.CellZ(j) - dj * 0.5f + (di == 1 ? across : 0));
        return Matrix4x4.TRS(at, Rotation.Euler(0, di == 1 ? 0 : -90, 0), Vector3.One);
    }

    static void Place(Plan b, in Matrix4x4 frame) => (b.F, b.inv) = (frame, frame.Inverse());

    static float FlatHalfWidth(int rows) => (rows * 0.8f - 0.3f) / 2;
}
