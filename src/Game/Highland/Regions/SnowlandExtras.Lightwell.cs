using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Houses turned inward: galleries around a paved court, with a gate to the street
public static partial class SnowlandExtras
{
    static void InwardHouse(
        HouseParts p, Matrix4x4 f, int v, bool left, bool right, int laneFace, float age, Noise.Rng r, List<HousedRoom> rooms,
        out int floors, out float top, out Vector3 sill, out Vector3 coping)
    {
        var home = new InwardHome(p, f, v, age, r);
        for (var i = 0; i < home.floors; i++) home.Range(i, left, right, laneFace, rooms);
        home.Wing(home.side < 0 ? left : right, rooms);
        home.Stairs();
        home.Eave();
        home.Court();
        if (v == 2) home.RoomOverGate();

        floors = home.floors;
        top = home.RoofLine + CapRim;
        (sill, coping) = (f.Point(home.BackSill()), f.Point(home.CourtRim));
        float x = home.RoomAt(floors - 1).x, z = -0.74f;
        p.ridges.Add((f.Point(new Vector3(x - 0.497f, top, z)), f.Point(new Vector3(x + 0.497f, top, z))));
    }

    /// <summary>
    /// The house while it is built. Its main range of two or three storeys stands across the back of the plot, a lower wing along one side of
    /// the court, and the stairs along the other.
    /// </summary>
    sealed partial class InwardHome
    {
        /// <summary>The height of a storey, and of the floor of the first.</summary>
        const float Storey = 0.77f, Ground = 0.055f;

        /// <summary>The main range: its middle along z, and its depth.</summary>
        const float RangeZ = -0.603f, RangeDepth = 0.576f;

        /// <summary>How far plinths reach into ground that slopes.</summary>
        const float Deep = 0.82f;

        readonly HouseParts p;
        readonly Matrix4x4 f;
        readonly int variant;
        readonly float age;
        readonly Noise.Rng r;
        readonly Color wash;

        /// <summary>Where the wing stands: 1 at +x, −1 at −x.</summary>
        public readonly int side;
        public readonly int floors;

        /// <summary>Where the gallery before the wing and the wing itself end towards the street.</summary>
        readonly float galleryEnd, wingEnd;

        /// <summary>Doors to the court and the passage to a lane keep their shape in the world, however long the plot is.</summary>
        readonly float doorWidth, passageWidth;

        public InwardHome(HouseParts p, in Matrix4x4 f, int variant, float age, Noise.Rng r)
        {
            (this.p, this.f, this.variant, this.age, this.r) = (p, f, variant, age, r);
            (side, floors) = variant == 1 ? (-1, 3) : (1, 2);
            (galleryEnd, wingEnd) = variant switch { 0 => (0.61f, 0.61f), 1 => (0.767f, 0.767f), _ => (0.555f, 0.534f) };
            var stretch = f.AxisLengths;
            doorWidth = Maths.Clamp(0.2916f * stretch.Y / stretch.X, 0.235f, 0.52f);
            passageWidth = MathF.Min(0.28105f * stretch.Y / stretch.Z, 0.31104f);
            wash = Worn(WhiteWall);
        }

        static float FloorOf(int storey) => Ground + Storey * storey;

        /// <summary>The height at which the walls of the main range end.</summary>
        public float RoofLine => FloorOf(floors);

        /// <summary>The room of a storey of the main range: its middle and its width.</summary>
        public (float x, float width) RoomAt(int storey) => (variant, storey) switch
        {
            (1, 2) => (0.112f, 1.41f),
            (2, > 0) => (0.127f, 1.451f),
            _ => (0, 1.73f),
        };

        /// <summary>On the roof's edge above the court.</summary>
        public Vector3 CourtRim => new(RoomAt(floors - 1).x, RoofLine + CapRim, RangeZ + RangeDepth / 2);

        Color Worn(Color c) => Aged(c, age);

        void Timber(float x, float y, float z, float w, float h, float d, Color c) => p.timber.Box(f, x, y, z, w, h, d, Worn(c));

        /// <summary>One storey of the main range, with its door to the court or gallery.</summary>
        public void Range(int storey, bool left, bool right, int laneFace, List<HousedRoom> rooms)
        {
            var (x, width) = RoomAt(storey);
            float floor = FloorOf(storey), door = side * 0.04f - x;

            List<RoomCut> cuts = [new(0, door, 0, doorWidth, 0.54f, walk: true)];
            foreach (var end in BothSides)
            {
                var window = end * 0.32f * width;
                if (MathF.Abs(window + x - side * 0.04f) > (doorWidth + 0.258f) / 2 + 0.039f) cuts.Add(new(0, window, 0.309f, 0.245f, 0.245f));
            }
            foreach (var face in (ReadOnlySpan<int>)[1, 3])
                if (face == 1 ? right : left)
                    cuts.Add(storey == 0 && laneFace == face ? new(face, 0, 0, passageWidth, 0.511f, walk: true) : new(face, 0, 0.33f, 0.205f, 0.21f));
            cuts.Add(new(2, 0, 0.335f, 0.27f, 0.235f));
            InhabitedRoom(p, f, x, RangeZ, width, RangeDepth, floor, Storey, Fabric.Wash, wash, r, [.. cuts]);
            rooms.Add(new(x, RangeZ, width, RangeDepth, floor, [.. cuts]));

            var skin = new WallSkin(f, x, RangeZ, width, RangeDepth, floor, Storey, RoomBatter(Fabric.Wash));
            if (storey == 0)
            {
                AddBatteredBox(p.stone, f, new(x, (Ground - Deep) / 2, RangeZ), new(width + 0.014f, Ground + Deep, 0.59f), 0.02f, TibetanHouses.PlinthStone);
                if (laneFace >= 0) Passage(skin, laneFace);
            }
            Door(skin.At(0, door, floor + 0.27f, 0), storey == 0 ? side : -side);
            if (storey == 0) BehindDoor(p, f * Matrix4x4.Translate(new Vector3(door + x, floor, RangeZ + RangeDepth / 2)), doorWidth, Storey, RangeDepth);
            Timber(x, floor - 0.017f, -0.582f, width - 0.076f, 0.034f, 0.538f, TimberCedar);
            if (storey == floors - 1) HabitatCap(p, f, x, RangeZ, width, RangeDepth, RoofLine, snow: true);
            if (storey == 0) return;
            Gallery(floor, first: storey == 1);
            Terrace(floor, RoomAt(storey - 1), (x, width));
        }

        /// <summary>Where a storey is narrower than the one below, its gallery goes on to the back of the house.</summary>
        void Terrace(float floor, (float x, float width) below, (float x, float width) room)
        {
            float outer = below.x - below.width / 2, inner = room.x - room.width / 2, back = RangeZ - RangeDepth / 2;
            if (inner - outer < 0.05f) return;
            Floor(outer - 0.02f, inner + 0.05f, back - 0.02f, -0.313f, floor, alongZ: false);
            Rail(outer + 0.015f, back + 0.015f, outer + 0.015f, -0.049f, floor);
            Rail(outer + 0.015f, back + 0.015f, inner, back + 0.015f, floor);
        }

        /// <summary>The way to a lane beside the house.</summary>
        void Passage(in WallSkin skin, int face)
        {
            var F = skin.Face(face);
            var wall = skin.Surf(face, Ground + 0.18f);
            p.stone.Box(F, 0, Ground - 0.016f, wall + 0.037f, passageWidth + 0.058f, 0.058f, 0.168f, TibetanHouses.PlinthStone);
            p.timber.Box(F, 0, Ground + 0.552f, wall + 0.002f, passageWidth + 0.115f, 0.051f, 0.121f, TimberRed);
        }

        /// <summary>A panelled leaf, open into the room.</summary>
        /// <param name="hinge">The side on which it hangs.</param>
        void Door(in Matrix4x4 A, int hinge)
        {
            var leaf = doorWidth - 0.038f;
            var L = A * Geo.Frame(hinge * (doorWidth / 2 - 0.012f), 0, -0.103f, -87 * hinge * Maths.Radians) * Matrix4x4.Translate(new Vector3(-hinge * leaf / 2, 0, 0));
            foreach (var end in BothSides) p.timber.Box(L, end * (leaf - 0.032f) / 2, 0, 0, 0.032f, 0.526f, 0.028f, Worn(TimberDark));
            foreach (var y in (ReadOnlySpan<float>)[-0.248f, -0.029f, 0.247f]) p.timber.Box(L, 0, y, 0, leaf - 0.061f, 0.036f, 0.028f, TimberCedar);
            p.timber.Box(L, 0, -0.1375f, -0.003f, leaf - 0.06f, 0.186f, 0.015f, Worn(TimberWarm));
            p.timber.Box(L, 0, 0.11f, -0.003f, leaf - 0.06f, 0.245f, 0.015f, Worn(TimberWarm));

            p.stone.Box(A, 0, -0.264f, -0.051f, doorWidth + 0.028f, 0.024f, 0.114f, TibetanHouses.PlinthStone);
            DoorLamp(p, A);
        }

        /// <summary>The lower wing beside the court, of stone below and of boards above. In the house with three storeys its roof is a terrace.</summary>
        /// <param name="exposed">Nobody builds against its outer wall.</param>
        public void Wing(bool exposed, List<HousedRoom> rooms)
        {
            const float Width = 0.424f, Front = 0.24f;
            float x = side * 0.672f, z = (wingEnd - 0.035f) / 2, depth = wingEnd + 0.035f;
            var (inward, outward) = side < 0 ? (1, 3) : (3, 1);
            AddBatteredBox(p.stone, f, new(x, (Ground - Deep) / 2, z), new(Width + 0.006f, Ground + Deep, depth), 0.017f, TibetanHouses.PlinthStone);

            var storeys = variant == 1 ? 1 : 2;
            for (var i = 0; i < storeys; i++)
            {
                var floor = FloorOf(i);
                List<RoomCut> cuts = [new(inward, side * (Front - z), 0, 0.292f, 0.522f, walk: true)];
                if (exposed) cuts.Add(new(outward, 0, 0.312f, 0.207f, 0.216f));
                if (variant != 2) cuts.Add(new(0, 0, 0.329f, 0.164f, 0.193f));
                InhabitedRoom(p, f, x, z, Width, depth, floor, Storey, i == 0 ? Fabric.Wash : Fabric.Boards, i == 0 ? wash : TimberCedar, r, [.. cuts]);
                rooms.Add(new(x, z, Width, depth, floor, [.. cuts], Wing: true));
                Timber(x, floor - 0.017f, (wingEnd - 0.035f) / 2, 0.408f, 0.034f, wingEnd - 0.001f, TimberCedar);
                Timber(side * 0.469f, floor - 0.015f, Front, 0.115f, 0.034f, 0.309f, TimberDark);
            }

            // Its boards lie on the tops of the walls
            if (variant == 1) Floor(x - 0.219f, x + 0.219f, -0.035f, wingEnd, FloorOf(1) + 0.008f, alongZ: true);
            else HabitatCap(p, f, x, z, Width, depth, FloorOf(2), snow: true);
        }

        /// <summary>A board below the uppermost back window, and where a butter lamp stands on it.</summary>
        public Vector3 BackSill()
        {
            var (x, floor) = (RoomAt(floors - 1).x, FloorOf(floors - 1) - Ground);
            Timber(x, floor + 0.364f, -0.916f, 0.321f, 0.036f, 0.103f, TimberCedar);
            return new Vector3(x, floor + 0.382f, -0.948f);
        }
    }
}
