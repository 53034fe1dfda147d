namespace Reedhaven;

public static partial class Houses
{
    /// <summary>One bay of a ground floor front. Sheets store the member names.</summary>
    public enum GBay { Window, SmallWindow, Door, BoardDoor, Planks, Lattice, Counter, Open, Arch, MoonGate, Blank, Grille }

    /// <summary>One bay of an upper floor front. Sheets store the member names.</summary>
    public enum UBay { Window, SmallWindow, Lattice, Propped, Shutters, Blank = 5, Open }

    /// <summary>What runs along the front between the ground floor and the upper floor. Sheets store the member names.</summary>
    public enum Band { Flush, PentEave, Balcony, Veranda, Terrace }

    /// <summary>The kinds of an upper floor that is designed as a whole, as sheets number them.</summary>
    public static class WholeFront
    {
        public const int BayByBay = -1, Plants = 0, LatticeBand = 1, Shutters = 2, DryingPole = 3, Gallery = 4, Imported = 5;
    }

    /// <summary>The front of a house as it will be drawn: made once by its recipe, then only read.</summary>
    public sealed class Facade
    {
        public Recipe recipe;

        /// <summary>Storeys clad in vertical boards.</summary>
        public bool timberGround, timberUpper;

        /// <summary>The windows glow every night, whoever is at home.</summary>
        public bool lit;

        /// <summary>An outside stair climbs to the upper floor.</summary>
        public bool stair;

        /// <summary>A carved sign board may hang above the ground floor.</summary>
        public bool sign;

        /// <summary>Two courses of rubble line the foot of the front.</summary>
        public bool rubble;

        public Band band;

        /// <summary>How far the ground lies below the floor of a house on stilts.</summary>
        public float below;
        public bool Raised => below > 0.01f;

        /// <summary>The tiles of small roofs before the front.</summary>
        public RoofStyle roof = DefaultStyle;

        /// <summary>Its windows lie so high that nobody sees their frames from near.</summary>
        public bool high;

        /// <summary>The bays from left to right; both floors have the same number.</summary>
        public GBay[] ground = [];
        public UBay[] upper = [];

        /// <summary>One of the <see cref="WholeFront"/> numbers.</summary>
        public int upperWhole = WholeFront.BayByBay;

        /// <summary>The bay of the door.</summary>
        public int door;

        public Trade trade;
        public bool lightSign;

        /// <summary>The lattice pattern 0 to 7 of all leaves, or −1: each leaf chooses.</summary>
        public int lattice = -1;
    }
}
