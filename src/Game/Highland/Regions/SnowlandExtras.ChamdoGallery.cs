namespace Reedhaven;

// Houses whose upper storey opens to a gallery
public static partial class SnowlandExtras
{
    /// <summary>Where the upper room and its gallery stand on the plot, x across and z towards the street.</summary>
    public readonly record struct ChamdoPlan
    {
        /// <summary>The storey below: its middle and width, its back and front.</summary>
        public readonly float Centre, Width, Back, Front;

        /// <summary>The upper room, at the left end of the house.</summary>
        public readonly float RoomWidth, RoomCentre, RoomFront;

        /// <summary>How far the deck and the gallery reach.</summary>
        public readonly float Edge;
        public readonly int Variant;

        public ChamdoPlan(float x, float w, float z, float rear, int variant)
        {
            (Centre, Width, Front, Back, Variant) = (x, w, z, rear, variant);
            RoomWidth = variant == 1 ? 0.7f * w : w;
            RoomCentre = Left + RoomWidth / 2;
            RoomFront = z - variant switch { 0 => 0.385f, 1 => 0.345f, _ => 0.173f };
            Edge = z + (variant == 2 ? 0.394f : 0.056f);
        }

        public float Left => Centre - Width / 2;
        public float Right => Centre + Width / 2;
    }

    /// <summary>The floor of the upper storey and its gallery.</summary>
    /// <param name="y">The height of its top.</param>
    static void ChamdoDeck(HouseParts p, in Matrix4x4 f, in ChamdoPlan s, float y, float age)
    {
    }

    /// <summary>The gallery in front of the upper room, with its roof.</summary>
    /// <param name="foot">The floor of the ground storey, which is fh high.</param>
    static void ChamdoGallery(HouseParts p, in Matrix4x4 f, in ChamdoPlan s, float foot, float fh, float age)
    {
    }
}
