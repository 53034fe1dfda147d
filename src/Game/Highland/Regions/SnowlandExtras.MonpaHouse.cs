/*
 * Builds one of three small houses into the mesh channels of HouseParts, in plot coordinates that
 * the matrix f turns into world space. MonpaHouse picks the house and makes a MonpaHome, whose
 * methods share its frame, age and random source. Each house method lays its base, calls Room once
 * per storey, then MonpaGable for the roof and MonpaSill for the lamp's board, and returns ridge
 * and lamp still in plot coordinates. Heights and wall edges are repeated as plain numbers in
 * these calls and have to agree.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Small houses of the wet forest valleys under steep roofs: on stilts, of stone, or of wood above stone
public static partial class SnowlandExtras
{
    /// <summary>
    /// Expects v from 0 to 2, which RegionalHouse ensures with its modulo: the switch takes other
    /// values for the third house, while floors counts two storeys only for 2.
    /// </summary>
    static void MonpaHouse(
        HouseParts p, Matrix4x4 f, int v, bool left, bool right, float age, Noise.Rng rng, List<HousedRoom> rooms,
        out int floors, out float top, out Vector3 sill, out Vector3 coping)
    {
        // The cottage (v = 1) gets no window at +x, because its lean-to stands against that wall.
        var home = new MonpaHome(p, f, left, right && v != 1, age, rng, rooms);
        var (ridge, lamp) = v switch { 0 => home.OnStilts(), 1 => home.Cottage(), _ => home.WoodAboveStone() };
        floors = v == 2 ? 2 : 1;
        // This stays in plot units, while sill and coping become world points. On stilts, eaves at
        // 1.27, a rise of 0.36 and 0.122 of ridge give 1.752, so top is 1.772.
        top = ridge.Y + 0.02f;
        (sill, coping) = (f.Point(lamp), f.Point(ridge));
    }

    /// <summary>The three houses. Each gives a place on its ridge, and one for a butter lamp below its front window.</summary>
    /// <param name="left">It has windows at −x; right is the wall at +x.</param>
    sealed class MonpaHome(HouseParts p, Matrix4x4 f, bool left, bool right, float age, Noise.Rng rng, List<HousedRoom> rooms)
    {
        /// <summary>Doors keep their shape in the world, however wide the plot is.</summary>
        readonly float doorWidth = Maths.Clamp(0.32088f * f.AxisLengths.Y / MathF.Max(f.AxisLengths.X, 0.001f), 0.22f, 0.55f);

        Color Worn(Color c) => Aged(c, age);

        /// <summary>
        /// Takes the colour as it is, so callers wrap it in Worn where age should show; Beam does
        /// that itself.
        /// </summary>
        void Timber(float x, float y, float z, float w, float h, float d, Color c) => p.timber.Box(f, x, y, z, w, h, d, c);
        void Beam(Vector3 a, Vector3 b, float w, float d, Color c) => Straight(p.timber, f, a, b, w, d, Worn(c));

        public (Vector3 ridge, Vector3 lamp) OnStilts()
        {
            // Stilts with braces, sills and joists
            ReadOnlySpan<float> rows = [-0.645f, 0.098f, 0.508f];
            foreach (var x in (ReadOnlySpan<float>)[-0.61f, 0.59f])
                foreach (var z in rows)
                {
                    Stilt(x, z, 0.363f, 0.13f);
                    // Braces lean towards the middle of the house, hence the sign: from x = −0.61
                    // up to −0.445, from 0.59 up to 0.425.
                    Beam(new(x, 0.188f, z), new(x + (x < 0 ? 0.165f : -0.165f), 0.407f, z), 0.055f, 0.057f, TimberCedar);
                }
            // These sills span heights 0.33 to 0.434, so the posts, which end at 0.363, are let
            // into them. The joists overlap both sills and planks in the same way, which leaves no
            // gaps.
            foreach (var z in rows) Timber(-0.01f, 0.382f, z, 1.47f, 0.104f, 0.108f, TimberDark);
            foreach (var x in (ReadOnlySpan<float>)[-0.64f, -0.31f, 0.02f, 0.34f, 0.625f]) Timber(x, 0.428f, -0.065f, 0.075f, 0.06f, 1.337f, TimberCedar);

            const float Deck = 0.48f;
            Platform(-0.735f, 0.713f, -0.73f, 0.607f, Deck);
            // The walls end at 0.48 + 0.79 = 1.27, the height at which MonpaGable begins. Their
            // front, −0.2855 + 0.889 / 2 = 0.159, and their back, −0.73, are its last two
            // arguments, so a change here has to be repeated there.
            Room(-0.011f, -0.2855f, 1.408f, 0.889f, Deck, 0.79f, Fabric.Boards, -0.24f, 0.33f);

            // Porch and stair, railings on both sides, and chillies drying in the sun
            Platform(-0.315f, 0.058f, 0.607f, 0.914f, Deck);
            foreach (var x in (ReadOnlySpan<float>)[-0.277f, 0.023f])
            {
                Stilt(x, 0.852f, 0.404f, 0.079f);
                Timber(x, 0.417f, 0.749f, 0.087f, 0.055f, 0.36f, TimberDark);
            }
            // The two rails leave x from −0.35 to 0.103 free, where the porch joins the deck in
            // front of the door.
            Rail(-0.69f, -0.35f, 0.572f, Deck);
            Rail(0.103f, 0.67f, 0.572f, Deck);
            MonpaDryingRack(p, f, new(0.39f, Deck, 0.405f));
            HousedFlight(p, f, age, new(0.846f, 0, 0.753f), new(0.058f, Deck, 0.753f), 0.302f, 7);

            var ridge = MonpaGable(p, f, -0.01f, -0.24f, 1.55f, 1.13f, 1.27f, 0.36f, alongZ: false, wood: true, age, rng, 1.408f, 0.159f, -0.73f);
            // The board's x is the hatch's, and its height 0.8 is Deck plus the 0.32 that Room
            // puts below a hatch.
            return (ridge, MonpaSill(p, f, 0.33f, 0.8f, 0.159f, age));
        }

        public (Vector3 ridge, Vector3 lamp) Cottage()
        {
            const float Floor = 0.166f;
            AddBatteredBox(p.stone, f, new(-0.24f, (Floor - Deep) / 2, -0.1175f), new(1.111f, Floor + Deep, 1.245f), 0.035f, TibetanHouses.PlinthStone);
            // Its top, 0.155 + 0.012 = 0.167, lies just above the plinth's 0.166; level with it,
            // the two faces would coincide.
            Timber(-0.24f, 0.155f, -0.1175f, 1.004f, 0.024f, 1.135f, TimberDark);
            Room(-0.24f, -0.1175f, 1.085f, 1.205f, Floor, 0.93f, Fabric.Rubble, -0.375f, 0.115f);
            AddStoneStaircase(p, f, new(-0.375f, Floor, 0.493f), doorWidth + 0.095f, Floor, 0.363f, 3, -0.08f);
            LeanTo();

            var ridge = MonpaGable(p, f, -0.24f, -0.1175f, 1.25f, 1.412f, 1.096f, 0.44f, alongZ: true, wood: false, age, rng, 1.085f, 0.486f, -0.72f);
            return (ridge, MonpaSill(p, f, 0.115f, 0.486f, 0.471f, age));
        }

        public (Vector3 ridge, Vector3 lamp) WoodAboveStone()
        {
            // The stone walls end at Floor + 0.7 = 0.78, which is Deck, so the upper storey stands
            // right on them. Change one of the three and the others must follow.
            const float Floor = 0.08f, Deck = 0.78f;
            AddBatteredBox(p.stone, f, new(-0.16f, (Floor - Deep) / 2, -0.208f), new(1.249f, Floor + Deep, 1.042f), 0.035f, TibetanHouses.PlinthStone);
            Timber(-0.16f, 0.078f, -0.208f, 1.13f, 0.028f, 0.95f, TimberDark);
            // The lower room comes before the upper one because Room appends to rooms, which
            // callers read from the ground up.
            Room(-0.16f, -0.208f, 1.22f, 1.024f, Floor, 0.7f, Fabric.Rubble, -0.38f, 0.145f);
            AddStoneStaircase(p, f, new(-0.38f, Floor, 0.308f), doorWidth + 0.07f, Floor, 0.19f, 2, -0.035f);

            foreach (var x in (ReadOnlySpan<float>)[-0.697f, -0.4f, -0.12f, 0.168f, 0.401f]) Timber(x, 0.74f, -0.18f, 0.063f, 0.082f, 1.101f, TimberCedar);
            Platform(-0.772f, 0.458f, -0.72f, 0.364f, Deck);
            Room(-0.16f, -0.3265f, 1.22f, 0.787f, Deck, 0.79f, Fabric.Boards, -0.2f, 0.23f);
            Rail(-0.716f, 0.356f, 0.346f, Deck);

            // Landing beside the house, and the stair up to it
            Platform(0.458f, 0.836f, -0.057f, 0.23f, Deck);
            foreach (var z in (ReadOnlySpan<float>)[-0.01f, 0.186f])
            {
                Stilt(0.783f, z, 0.696f, 0.069f);
                Timber(0.618f, 0.716f, z, 0.435f, 0.06f, 0.075f, TimberDark);
            }
            // The flight ends at z = 0.23, the landing's front edge, and at its level. From there
            // one steps across x = 0.458 onto the balcony, whose rail runs only along the front.
            HousedFlight(p, f, age, new(0.641f, 0, 0.934f), new(0.641f, Deck, 0.23f), 0.347f, 9);

            var ridge = MonpaGable(p, f, -0.16f, -0.242f, 1.405f, 1.13f, 1.57f, 0.398f, alongZ: false, wood: false, age, rng, 1.22f, 0.067f, -0.72f);
            return (ridge, MonpaSill(p, f, 0.23f, 1.1f, 0.067f, age));
        }

        /// <summary>How far plinths reach into ground that slopes.</summary>
        const float Deep = 0.82f;

        /// <summary>A post on its stone pier.</summary>
        void Stilt(float x, float z, float head, float thick)
        {
            // The pier reaches from −0.521 to 0.079, so it still meets the ground where that falls
            // away. The slab on it ends at 0.1055, and the post starts at 0.103, slightly sunk
            // into it.
            AddBatteredBox(p.stone, f, new(x, -0.221f, z), new(thick + 0.116f, 0.6f, thick + 0.114f), 0.1f, Worn(TibetanHouses.PlinthStone));
            p.stone.Box(f, x, 0.09f, z, thick + 0.08f, 0.031f, thick + 0.086f, StoneLight);
            Timber(x, (head + 0.103f) / 2, z, thick, head - 0.103f, thick, Worn(TimberCedar));
        }

        /// <summary>Planks side by side along x, their tops level.</summary>
        void Platform(float x0, float x1, float z0, float z1, float level)
        {
            // Rounding up keeps planks at 0.118 or narrower and fills the span exactly: the porch,
            // 0.373 wide, gets 4 planks of 0.093.
            var n = Math.Max(2, Maths.Ceil((x1 - x0) / 0.118f));
            var plank = (x1 - x0) / n;
            for (var i = 0; i < n; i++)
                Timber(x0 + (i + 0.5f) * plank, level - 0.019f, (z0 + z1) / 2, plank - 0.002f, 0.038f, z1 - z0, Worn(i % 4 == 0 ? TimberWarm : TimberCedar));
        }

        void Rail(float x0, float x1, float z, float floor)
        {
            var middle = (x0 + x1) / 2;
            foreach (var x in (ReadOnlySpan<float>)[x0, middle, x1]) Timber(x, floor + 0.116f, z, 0.038f, 0.232f, 0.042f, TimberCedar);
            Timber(middle, floor + 0.229f, z, x1 - x0 + 0.052f, 0.035f, 0.051f, TimberWarm);
            Timber(middle, floor + 0.089f, z, x1 - x0, 0.024f, 0.025f, TimberCedar);
        }

        /// <summary>A room with a door and a shuttered hatch on its front, at door and window along x.</summary>
        void Room(float x, float z, float w, float d, float floor, float h, Fabric fabric, float door, float window)
        {
            // doorWidth is matched to this height: 0.321 on a frame with equal axes. On one twice
            // as wide as high it would be 0.16, which the clamp raises to 0.22.
            const float DoorHeight = 0.573f;
            // The hatch ends before the corner and before the door
            var hatch = MathF.Min(fabric == Fabric.Boards ? 0.39f : 0.252f,
                2 * MathF.Min(w / 2 - MathF.Abs(window - x) - 0.043f, MathF.Abs(window - door) - doorWidth / 2 - 0.062f));
            // Cuts count x from the room's middle and sills from its floor. In the upper room of
            // the third house, with a door of 0.321, the corner leaves the hatch 2 × (0.61 − 0.39
            // − 0.043) = 0.354, less than the 0.39 allowed for boards.
            List<RoomCut> cuts = [new(0, door - x, 0, doorWidth, DoorHeight, walk: true), new(0, window - x, 0.32f, hatch, 0.24f, serving: true)];
            if (left) cuts.Add(new(3, -0.16f * d, 0.36f, 0.24f, 0.2f));
            if (right) cuts.Add(new(1, 0.13f * d, 0.35f, 0.23f, 0.22f));
            InhabitedRoom(p, f, x, z, w, d, floor, h, fabric, Worn(fabric == Fabric.Rubble ? StoneWarm : TimberCedar), rng, [.. cuts]);
            // The list gets an array of its own, apart from the one the walls were built from.
            rooms.Add(new(x, z, w, d, floor, [.. cuts]));

            // It needs the same measures and lean as the skin inside InhabitedRoom, or door and
            // hatch would not sit in their openings.
            var skin = new WallSkin(f, x, z, w, d, floor, h, RoomBatter(fabric));
            // The hinge is on the side of the nearer corner, so the open leaf stands clear of the
            // room's middle.
            Door(skin.At(0, door - x, floor + DoorHeight / 2, 0), x <= door ? 1 : -1);
            // 0.44 is the middle of the hatch's cut, 0.32 + 0.24 / 2; Hatch measures its parts
            // from there.
            Hatch(skin.At(0, window - x, floor + 0.44f, 0), hatch);
            BehindDoor(p, f * Matrix4x4.Translate(new Vector3(door, floor, z + d / 2)), doorWidth, h, d);

            if (fabric != Fabric.Boards) return;
            foreach (var i in BothSides)
                foreach (var k in BothSides)
                    Timber(x + i * (w / 2 - 0.038f), floor + h / 2, z + k * (d / 2 - 0.038f), 0.081f, h, 0.081f, TimberDark);
        }

        /// <summary>A leaf of four boards, open into the room.</summary>
        /// <param name="hinge">The side on which it hangs.</param>
        void Door(in Matrix4x4 A, int hinge)
        {
            // The boards run from the hinge towards −hinge, and the angle changes sign with it, so
            // the leaf swings to −z, into the room, on either side.
            var L = A * Geo.Frame(hinge * (doorWidth / 2 - 0.014f), 0, -0.094f, -85 * hinge * Maths.Radians);
            var leaf = doorWidth - 0.048f;
            for (var i = 0; i < 4; i++)
                p.timber.Box(L, -hinge * (i + 0.5f) * leaf / 4, 0, 0, leaf / 4 - 0.002f, 0.555f, 0.026f, Worn(i is 0 or 3 ? TimberWarm : TimberCedar));
            foreach (var y in (ReadOnlySpan<float>)[-0.157f, 0.155f]) p.timber.Box(L, -hinge * leaf / 2, y, 0.017f, leaf, 0.031f, 0.015f, TimberDark);

            p.stone.Box(A, 0, -0.2735f, -0.038f, doorWidth + 0.053f, 0.029f, 0.145f, TibetanHouses.PlinthStone);
            DoorLamp(p, A);
        }

        /// <summary>A counter below three bars, its shutter open into the room.</summary>
        void Hatch(in Matrix4x4 A, float wide)
        {
            p.timber.Box(A, 0, 0.045f, -0.057f, wide, 0.017f, 0.044f, TimberCedar);
            for (var k = -1; k <= 1; k++) p.timber.Box(A, k * wide / 4, 0.087f, -0.058f, 0.013f, 0.07f, 0.034f, TimberWarm);
            p.timber.Box(A, 0, -0.039f, -0.052f, 0.022f, 0.159f, 0.038f, TimberCedar);

            // The shutter covers only one half of the opening below the counter, and turns about
            // its outer edge.
            var S = A * Geo.Frame(wide / 2 - 0.01f, -0.039f, -0.048f, -72 * Maths.Radians);
            var board = (wide / 2 - 0.012f) / 3;
            for (var j = 0; j < 3; j++) p.timber.Box(S, -(j + 0.5f) * board, 0, 0, board - 0.002f, 0.144f, 0.018f, Worn(TimberWarm));
        }

        /// <summary>Logs below a roof of boards at the cottage's side.</summary>
        void LeanTo()
        {
            foreach (var z in (ReadOnlySpan<float>)[-0.598f, 0.108f])
            {
                Stilt(0.764f, z, 0.542f, 0.069f);
                Beam(new(0.286f, 0.825f, z), new(0.8f, 0.545f, z), 0.06f, 0.047f, TimberDark);
            }
            Timber(0.764f, 0.533f, -0.245f, 0.067f, 0.062f, 0.81f, TimberCedar);
            for (var i = 0; i < 7; i++)
                p.timber.Box(f * Geo.Mat(0.5575f, 0.6955f, -0.652f + 0.12f * (i + 0.5f), 0.652f, 0.03f, 0.121f, 0, 0, -0.4904375f), Worn(i % 3 == 0 ? TimberWarm : TimberCedar));

            foreach (var z in (ReadOnlySpan<float>)[-0.48f, -0.2f]) Timber(0.53f, 0.041f, z, 0.49f, 0.082f, 0.069f, TimberDark);
            // Rows of 5, 4 and 3 logs. Each row shifts by 0.035, nearly half the spacing of 0.078,
            // so its logs rest in the hollows of the row below.
            for (var i = 0; i < 3; i++)
                for (var q = 0; q < 5 - i; q++)
                    p.timber.Add(Geo.CylClosed, f * Geo.Mat(0.355f + 0.035f * i + 0.078f * q, 0.121f + 0.068f * i, -0.335f, 0.041f, 0.52f - 0.022f * ((i + q) % 4), 0.04f, 0, MathF.PI / 2),
                        Worn(q % 2 == 1 ? TimberWarm : TimberCedar));
        }
    }

    /// <summary>Chillies in bundles on a low rack of slats.</summary>
    static void MonpaDryingRack(HouseParts p, in Matrix4x4 site, Vector3 at)
    {
        var K = site * Matrix4x4.Translate(at);
        foreach (var side in BothSides)
        {
            foreach (var x in BothSides) p.timber.Box(K, 0.152f * x, 0.053f, 0.066f * side, 0.026f, 0.106f, 0.025f, TimberCedar);
            p.timber.Box(K, 0, 0.111f, 0.066f * side, 0.39f, 0.022f, 0.029f, TimberDark);
            p.timber.Box(K, 0, 0.144f, 0.1025f * side, 0.403f, 0.028f, 0.012f, TimberCedar);
            p.timber.Box(K, 0.195f * side, 0.144f, 0, 0.013f, 0.028f, 0.205f, TimberCedar);
        }
        // Slats are 0.0295 wide at a spacing of 0.39 / 12 = 0.0325, which leaves gaps of 0.003.
        for (var k = 0; k < 12; k++) p.timber.Box(K, ((k + 0.5f) / 12 - 0.5f) * 0.39f, 0.128f, 0, 0.0295f, 0.012f, 0.205f, k % 3 == 0 ? TimberCedar : TimberWarm);

        // Twigs are built between world points, so their radii have to be scaled from plot units
        // by hand.
        var thick = K.AxisLengths.X;
        for (var i = 0; i < 9; i++)
        {
            // Nine bundles in three rows of three: i = 5 gives a = 0 and b = 1, so x = 0 and z =
            // 0.047.
            int a = i / 3 - 1, b = i % 3 - 1;
            float x = 0.033f * a, z = 0.047f * b + 0.006f * a;
            Vector3 head = new(x + 0.08f, 0.141f, z);
            Stem(new(x - 0.142f, 0.139f, z + 0.024f), head, 0.0045f, 0.003f, TimberWarm);
            // Five pods fan out from each stalk's head, each in two pieces: one swells to the
            // bend, the next tapers to the tip.
            for (var m = -2; m <= 2; m++)
            {
                // i + m starts at −2, where the % operator would keep the minus sign.
                var pod = Geo.Mix(TimberRed, EarthOchre, 0.48f + 0.09f * Maths.Mod(i + m, 4));
                Vector3 bend = new(x + 0.105f, 0.153f, z + 0.008f * m);
                Stem(head, bend, 0.005f, 0.008f, pod);
                Stem(bend, new(x + 0.128f - 0.003f * Math.Abs(m), 0.147f, z + 0.011f * m), 0.008f, 0.002f, pod);
            }
        }

        void Stem(Vector3 a, Vector3 b, float ra, float rb, Color c) => SnowlandRelief.Twig(p.paint, K.Point(a), K.Point(b), ra * thick, rb * thick, c, 3);
    }
}
