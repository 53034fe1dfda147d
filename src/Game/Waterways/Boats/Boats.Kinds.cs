namespace Reedhaven;

public sealed partial class Boats
{
    /// <summary>Builds what stands on the hull of a boat.</summary>
    public delegate void Fitting(Boats b, in Matrix4x4 T, Hull hull, ref Noise.Rng r, bool underway);

    /// <summary>Builds a boat that has no hull of planks.</summary>
    public delegate void Body(Boats b, in Matrix4x4 T, Noise.Rng r, bool underway, bool livePaddle);

    /// <summary>One kind of boat. A new one is a row here and the method that builds it.</summary>
    public sealed class Kind
    {
        static readonly List<Kind> all = [];

        // Length, beam, and how far from the middle of a quay's cell it lies. Then how often it is seen, moored and under way
        // on canals: up to which draw it is taken, from where the next lower one ends; 0 is never.
        public static readonly Kind
            Wupeng   = new("Wupeng",   1.05f, 0.22f, 0.73f, 0.5f,  0.4f)  { Black = true, Fit = static (b, in T, hull, ref r, _) => b.MatCanopies(T, hull, ref r) },
            Sculling = new("Sculling", 1.15f, 0.26f, 0.75f, 0.84f, 0.62f) { Fit = static (b, in T, hull, ref r, _) => b.ScullingCanopy(T, hull, ref r) },
            Market   = new("Market",   0.95f, 0.22f, 0.73f, 0.68f, 0.8f)  { Fit = static (b, in T, hull, ref r, _) => b.Load(T, hull, ref r) },
            Sail     = new("Sail",     1.75f, 0.44f, 0.73f, 0,     0)     { Height = 1.6f, Decked = true, Sails = true, Fit = static (b, in T, hull, ref r, underway) => b.Junk(T, hull, r, underway) },
            Pleasure = new("Pleasure", 1.45f, 0.36f, 0.8f,  1,     1)     { Height = 1.2f, Decked = true, Grand = true, Fit = static (b, in T, hull, ref r, _) => b.PleasureCabin(T, hull, r) },
            Raft     = new("Raft",     0.9f,  0.2f,  0.72f, 0.92f, 0.9f)  { Whole = static (b, in T, r, underway, _) => b.Raft(T, r, underway) },
            Coracle  = new("Coracle",  0.62f, 0.46f, 0.85f, 0,     0)     { Whole = static (b, in T, r, underway, livePaddle) => b.Coracle(T, r, underway, livePaddle) };

        public static IReadOnlyList<Kind> All => all;

        public readonly string Name;
        public readonly float Length, Beam, Aside;
        readonly float moored, underWay;

        /// <summary>Height of the hull; 1 is that of a rowing boat.</summary>
        public float Height { get; init; } = 1;

        /// <summary>It has a planked deck instead of a floor.</summary>
        public bool Decked { get; init; }

        /// <summary>Pitched hull, and mats under which the oar is kept.</summary>
        public bool Black { get; init; }

        /// <summary>It keeps to the open water, has a board for a stern, and its crew on deck.</summary>
        public bool Sails { get; init; }

        /// <summary>Gilt, and mostly lacquered. It never lies at steps and keeps away from narrow water and low bridges.</summary>
        public bool Grand { get; init; }

        /// <summary>One of the two says how it is built.</summary>
        public Fitting? Fit { get; init; }
        public Body? Whole { get; init; }

        Kind(string name, float length, float beam, float aside, float moored, float underWay)
        {
            (Name, Length, Beam, Aside, this.moored, this.underWay) = (name, length, beam, aside, moored, underWay);
            all.Add(this);
        }

        public override string ToString() => Name;

        public static Kind AtQuay(float draw) => Drawn(draw, static k => k.moored);
        public static Kind OnCanal(float draw) => Drawn(draw, static k => k.underWay);

        static Kind Drawn(float draw, Func<Kind, float> upTo) =>
            all.Where(k => upTo(k) > MathF.Min(draw, 0.99999f)).MinBy(upTo)!;
    }
}
