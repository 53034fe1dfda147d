namespace Reedhaven;

public static partial class Houses
{
    /// <summary>How the end of a roof is closed: open gable, stepped horse-head wall, a wall shared with the neighbour, arched wall.</summary>
    public enum End { Gable, Mahou, Shared, Guanyin }

    /// <summary>One end of a roof, and how far the roof runs past the end wall; negative values pull it in.</summary>
    public readonly record struct RoofEnds(float over, End kind);

    /// <summary>The forms of a whole roof, as looks and sheets number them.</summary>
    public static class RoofForm
    {
        /// <summary>A gable roof whose ridge runs along the street, or towards it.</summary>
        public const int Along = 0, Across = 1;

        public const int Hip = 2, LeanTo = 3;
    }

    /// <summary>The taste of one tiled roof.</summary>
    public struct RoofStyle
    {
        /// <summary>Exponent of the slope: the larger, the steeper at the ridge and the flatter at the eave.</summary>
        public float curve;

        /// <summary>Extra sweep of the eave, 0 to 0.06 on houses.</summary>
        public float eave;

        /// <summary>Weathering, 0 to 1; weeds grow on old ridges.</summary>
        public float age;

        /// <summary>0 a round roll, 1 a crest of tile plates, 2 a crest with drums at its ends.</summary>
        public int ridge;

        /// <summary>Steps of a horse-head wall; 0 lets the depth of the roof decide.</summary>
        public int steps;

        /// <summary>Tile kind: 0 ordinary, 1 large and light, 2 fine.</summary>
        public int tiles;

        /// <summary>An ornament in the middle of the ridge.</summary>
        public bool flower;

        /// <summary>The slopes round over the top instead of meeting in a ridge.</summary>
        public bool rolled;

        /// <summary>Built of fewer pieces, for roofs high up that nobody sees from near.</summary>
        public bool lean;

        /// <summary>Tiles, hips and horns share the colour of the slopes.</summary>
        public bool glazed;

        /// <summary>No walls close it from below, so that one looks up at its underside.</summary>
        public bool open;
    }

    public static RoofStyle DefaultStyle => new() { curve = 1.45f, ridge = 1 };

    /// <summary>The default roof where one looks up into it.</summary>
    static RoofStyle OpenRoof => DefaultStyle with { open = true };

    /// <summary>Radii of a tile roll across and through the slope, and the distance between two.</summary>
    static (float width, float depth, float spacing) TileMeasure(int tiles) => tiles switch
    {
        1 => (0.024f, 0.018f, 0.1f),
        2 => (0.013f, 0.008f, 0.05f),
        _ => (0.016f, 0.011f, 0.075f),
    };

    static Color ColourOfTiles(int tiles) => tiles == 1 ? RoofTile : RoofTileDark;
}
