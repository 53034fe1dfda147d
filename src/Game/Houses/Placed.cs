namespace Reedhaven;

public static partial class Houses
{
    public enum PlacedType { House, Pavilion, Tower, Wall, CoveredBridge, ArchBridge, Ruin }

    /// <summary>One building that stands: what the interface, the interiors, the villagers and the camera know of it.</summary>
    public class Placed
    {
        /// <summary>The key of its sheet, and the slot in it where one sheet serves a whole family.</summary>
        public string key = "", slot = "";

        /// <summary>What it is and what it is used for, as the player reads it.</summary>
        public string kind = "", use = "";

        public PlacedType type;

        /// <summary>What is drawn anew with it: a slot of its sheet, or null for a whole sheet of its own.</summary>
        public string? Drawn => type is PlacedType.House or PlacedType.Ruin ? null : slot;

        /// <summary>At the centre of the footprint, at its base: +x along the front, +z out of the front.</summary>
        public Matrix4x4 frame = Matrix4x4.Identity;

        /// <summary>Front length, overall height, depth.</summary>
        public Vector3 size;

        public List<int> cells = [];

        /// <summary>What its street row has made of it; null for all that stands in none.</summary>
        public Unit? unit;

        public Facade? facade;

        /// <summary>Where its rooms are, if they do not fill its plot.</summary>
        public Body? body;

        public int floors;
        public float wallTop;

        /// <summary>How far the roof reaches beyond the end walls.</summary>
        public float overLeft, overRight;

        public int courts = 1;

        /// <summary>One of the <see cref="RoofForm"/> numbers.</summary>
        public int roofForm;

        public float porch;

        /// <summary>Depths from the street backwards: front block with its porch, light well, back block.</summary>
        public float frontDepth, wellDepth, backDepth;

        public float backTop;
        public float pitch;
        public bool waterFront;

        /// <summary>How far the roof of a covered walk or deck may reach before its front.</summary>
        public float canopy;

        /// <summary>What of its sheet changes nothing about this very house: a slot, or one value of a slot as "slot=value".</summary>
        public List<string> idle = [];

        public bool Heeds(string slot, string? value = null) => !idle.Contains(slot) && (value is null || !idle.Contains($"{slot}={value}"));

        /// <summary>The sheet with which it looks the same elsewhere.</summary>
        public virtual HouseSpec SheetToCarry(HouseSpec sheet) => Houses.SheetToCarry(sheet, unit);

        public Recipe Recipe => facade?.recipe ?? Recipe.Home;
        public int FrontBays => facade?.ground.Length ?? 0;
        public string FrontBayNames => facade is null ? "" : string.Join(',', facade.ground);
    }
}
