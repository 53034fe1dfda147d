using static Reedhaven.TibetanHouses;

namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>
    /// A house of a region while it is built: storeys of rooms from the ground up, then its yard. All measures are those of its plot, which
    /// reaches from −1 to 1 along x and z. Every builder gets the same copy of the random stream.
    /// </summary>
    sealed partial class Dwelling
    {
        /// <summary>The back wall, and the floor of the ground storey.</summary>
        const float Back = -0.8f, Floor = 0.12f;

        readonly HouseParts p;
        readonly Matrix4x4 f;
        readonly RegionalHome kind;

        /// <summary>0 to 2.</summary>
        readonly int variant;
        readonly float age;
        readonly Noise.Rng r;

        /// <summary>How much the world stretches a unit of the plot along each axis.</summary>
        readonly Vector3 stretch;

        // The body: where its front stands, its width, its middle, the height of a storey and of all walls
        readonly float front, width, cx, storey, wallTop;
        public readonly int floors;
        readonly ChamdoPlan plan;

        /// <summary>The paint of its walls and the boards of its upper storeys. No two houses beside each other are quite alike.</summary>
        readonly Color wash, boards;

        // The door, from the middle of the front
        readonly float doorX, doorWidth, doorHeight;

        /// <summary>Where butter lamps can stand in the world: on the sill of the uppermost front window, and on the roof's edge.</summary>
        public Vector3 sill, coping;

        public Dwelling(HouseParts p, in Matrix4x4 f, RegionalHome kind, int variant, float age, Noise.Rng r)
        {
            (this.p, this.f, this.kind, this.variant, this.age, this.r) = (p, f, kind, variant, age, r);
            stretch = f.AxisLengths;

            front = kind switch
            {
                RegionalHome.ChamdoGallery => variant switch { 0 => 0.6f, 1 => 0.52f, _ => 0.23f },
                RegionalHome.TsangGate or RegionalHome.AmdoCourt => 0.02f,
                RegionalHome.NgariAdobe or RegionalHome.WinterFold => 0.12f,
                RegionalHome.ChapelHouse => 0.31f,
                _ => 0.32f,
            };
            if (variant == 2) front -= 0.12f;
            width = variant == 1 ? 1.37f : 1.51f;
            cx = variant switch { 0 => 0, 1 => -0.12f, _ => 0.11f };

            storey = kind switch
            {
                RegionalHome.ChamdoGallery => variant == 2 ? 0.7f : 0.82f,
                _ => Low ? 0.66f : 0.84f,
            };
            floors = kind switch
            {
                RegionalHome.ChamdoGallery => 2,
                RegionalHome.ChapelHouse or RegionalHome.CaravanInn => variant == 0 ? 2 : 3,
                RegionalHome.AmdoCourt when variant == 1 => 1,
                _ => Low || variant == 2 ? 1 : 2,
            };
            wallTop = Floor + storey * floors;
            var spot = 9 * f.Translation;
            var own = Noise.Hash(Maths.Round(spot.X), Maths.Round(spot.Z), 52);
            boards = Geo.Mix(TimberCedar, own < 0.5f ? TimberDark : StoneWarm, MathF.Abs(own - 0.5f) * 0.7f);
            wash = kind switch
            {
                RegionalHome.NgariAdobe or RegionalHome.AmdoCourt => Geo.Mix(EarthOchre, CreamWall, 0.25f * own),
                RegionalHome.WinterFold => Geo.Mix(StoneWarm, EarthOchre, 0.25f * own),
                _ => Geo.Mix(WhiteWall, CreamWall, own),
            };

            doorHeight = 0.71f * storey;
            doorWidth = Fitted(doorHeight, Trades ? 0.71f : 0.51f, stretch.X, 0.46f * width);
            doorX = kind == RegionalHome.DyeHouse
                ? (variant == 2 ? 0.244f : -0.244f) * width
                : variant switch { 0 => 0, 1 => -0.18f, _ => 0.18f } * width;
            if (kind == RegionalHome.ChamdoGallery) plan = new ChamdoPlan(cx, width, front, Back, variant);
        }

        /// <summary>A tea house, inn, forge or dye works.</summary>
        bool Trades => kind >= RegionalHome.Teahouse;

        /// <summary>One low storey with small windows against the wind.</summary>
        bool Low => kind is RegionalHome.NgariAdobe or RegionalHome.WinterFold;

        /// <summary>A roof of earth instead of a parapet.</summary>
        bool Adobe => Low || kind == RegionalHome.AmdoCourt;

        /// <summary>How high the finished roof lies above the walls.</summary>
        float Parapet => Adobe ? 0.148f : 0.2355f;

        /// <summary>The height of its highest part.</summary>
        public float Top => kind switch
        {
            RegionalHome.NgariAdobe => wallTop + Parapet + 0.16f,
            RegionalHome.ChapelHouse => wallTop + 2 * Parapet + 0.51f,
            // The loft over its gate is higher than the house
            RegionalHome.AmdoCourt when variant == 1 => MathF.Max(wallTop + Parapet, 1.479f),
            _ => wallTop + Parapet,
        };

        /// <summary>The width of an opening that keeps its shape in the world, on a face that is stretched by so much along its length.</summary>
        float Fitted(float high, float aspect, float along, float most) => MathF.Min(most, high * aspect * stretch.Y / MathF.Max(along, 0.001f));

        Color Worn(Color c) => Aged(c, age);

        void Box(GeoBuilder g, float x, float y, float z, float w, float h, float d, Color c) => g.Box(f, x, y, z, w, h, d, c);

        /// <summary>A square post from one height to another.</summary>
        void Post(float x, float z, float foot, float head, float thick) =>
            Box(p.timber, x, (foot + head) / 2, z, thick, head - foot, thick, Worn(TimberDark));

        /// <summary>Boards side by side along x.</summary>
        void Deck(float x, float z, float w, float d, float y)
        {
            var n = Math.Max(2, Maths.Ceil(w / 0.15f));
            for (var i = 0; i < n; i++)
                Box(p.timber, x + ((i + 0.5f) / n - 0.5f) * w, y, z, w / n - 0.005f, 0.045f, d, Worn(i % 2 == 0 ? TimberCedar : TimberDark));
        }
    }
}
