/*
 * Furnishes one tower with timber, stone, plaster and snow, all added to the shared HouseParts in
 * the tower's own frame. Roof and Entrance are the two ways in and don't depend on each other;
 * each adds geometry whenever it is called, so a second call would lay the same pieces twice. Both
 * branch on the plan's variant: 0 gets a stable with a stone stair, 1 a landing with a steep
 * stair, and 2 a stable with a gallery above and a lookout on the roof. Heights come from the
 * plan, while most places across the ground are fixed numbers that have to agree between methods.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>What makes a tower a home: a roof over its hatch, stairs up to its door, a byre below them.</summary>
    sealed class TowerHome(HouseParts p, Matrix4x4 f, TowerPlan plan, float age)
    {
        readonly Color wood = Aged(TimberCedar, age), dark = Aged(TimberDark, age), wash = Aged(Geo.Vary(WhiteWall, 0.32f, 0.07f), age);

        /// <summary>The middle of the tower.</summary>
        const float X = -0.042f, Z = -0.48f;

        /// <summary>How thick the boards of a deck are.</summary>
        const float Board = 0.052f;

        /// <summary>Gives the height of its highest part.</summary>
        public float Roof()
        {
            var roof = plan.high;
            switch (plan.variant)
            {
                case 0:
                    // Two boards lean over the hatch
                    for (var i = 0; i < 2; i++)
                        p.timber.Box(f * Geo.Mat((i - 0.5f) * 0.185f + X, roof + 0.12f, -0.619f, 0.179f, 0.034f, 0.27f, 0, -63 * Maths.Radians), i == 0 ? dark : wood);
                    RoofDrifts(roof);
                    return roof + 0.251f;
                case 1:
                    RoofDrifts(roof);
                    // Horns in TowerShell set this height: the parapet of 0.105 and 0.17 of raised
                    // corner give 0.275. Change them together.
                    return roof + 0.275f;
                default:
                    Lookout(roof);
                    // The third row of slabs sets this: its middle lies at 0.643 + 2 * 0.019, half
                    // its thickness adds 0.019 and the raised end of a tilted slab about 0.013.
                    return roof + 0.713f;
            }
        }

        /// <summary>Snow on both sides of the hatch.</summary>
        void RoofDrifts(float roof)
        {
            foreach (var side in BothSides) RoofSnow(p, f, new(X + side * 0.4f, roof, Z), 0.3f, plan.variant == 0 ? 0.52f : 0.34f, 0.05f);
        }

        /// <summary>Four posts with a roof of slabs.</summary>
        void Lookout(float roof)
        {
            // The side serves twice, as left and right for posts and sills, and as front and back
            // for the top beam, so two passes close the frame. Pieces overlap slightly in height:
            // stones end at 0.09 where sills start at 0.088, and posts reach 0.516 where beams
            // start at 0.498.
            foreach (var side in BothSides)
            {
                var x = 0.47f * side + X;
                Box(p.timber, x, roof + 0.127f, Z, 0.08f, 0.078f, 0.53f, dark);
                foreach (var end in BothSides)
                {
                    Box(p.stone, x, roof + 0.045f, Z + 0.2f * end, 0.115f, 0.09f, 0.094f, StoneWarm);
                    Box(p.timber, x, roof + 0.337f, Z + 0.2f * end, 0.071f, 0.357f, 0.071f, wood);
                }
                Box(p.timber, X, roof + 0.541f, Z + 0.2f * side, 1.139f, 0.087f, 0.083f, dark);
            }
            for (var i = -3; i <= 3; i++) Box(p.timber, 0.168f * i + X, roof + 0.603f, Z, 0.058f, 0.058f, 0.63f, wood);

            // Slabs, every second row shifted, and no two rows with their ends in one plane, where they would flicker
            for (var i = 0; i < 3; i++)
            {
                var half = 0.635f - 0.002f * i;
                var end = -half;
                for (var j = 0; j < 4; j++)
                {
                    var start = end;
                    // Joints of even rows fall at -0.38, -0.062 and 0.256, those of the odd row at
                    // -0.256, 0.062 and 0.38. The last slab runs to the row's own end instead, so
                    // the shift leaves no gap there.
                    end = j == 3 ? half : 0.3175f * (j + 1) - 0.635f + (i % 2 == 0 ? -0.062f : 0.062f);
                    // Rows are 0.197 apart but 0.225 deep, so each laps 0.028 over the one before
                    // it and needs the rise of 0.019.
                    var at = Geo.Mat((start + end) / 2 + X, roof + 0.643f + 0.019f * i, Z + 0.197f * (i - 1), end - start - 0.002f, 0.038f, 0.225f, 0, -4.8f * Maths.Radians);
                    p.stone.Box(f * at, (i + j) % 3 != 0 ? StoneWall : StoneLight);
                }
            }
            RoofSnow(p, f * Geo.Mat(X, roof + 0.683f, Z, 1, 1, 1, 0, -4.8f * Maths.Radians), default, 1.15f, 0.5f, 0.05f);
        }

        public void Entrance()
        {
            // Back edge of whatever leads to the door. It lies inside the wall, so no gap shows at
            // the sill, and is taken at entry height because the walls lean inwards.
            var door = plan.At(0, 0.5f, plan.Entry, 0.09f).Z - 0.052f;
            DoorFrame();
            if (plan.variant == 1) Landing(door);
            else Byre(door);
        }

        /// <summary>Posts and a lintel in the doorway, and its leaf, which stands open.</summary>
        void DoorFrame()
        {
            const float Deep = 0.03f;
            // Never null here: the first course above those below the door is a door course on
            // face 0. Other faces or courses may give null and would throw.
            var o = plan.OpeningAt(0, plan.below)!.Value;
            // The 4 has to match DoorCourses in TowerPlan, or the lintel leaves the top of the
            // opening.
            float left = o.Middle - o.Half, right = o.Middle + o.Half, head = plan.Entry + 4 * plan.Course;
            foreach (var u in (ReadOnlySpan<float>)[left, right]) Beam(plan.At(0, u, plan.Entry, Deep), plan.At(0, u, head, Deep), 0.05f, 0.07f, dark);
            Vector3 a = plan.At(0, left, head, 0.01f), b = plan.At(0, right, head, 0.01f), over = new(0.07f, 0, 0);
            Beam(a - over, b + over, 0.05f, 0.09f, Aged(TimberRed, age));

            // Measured at the head, where the leaning walls leave the doorway narrowest.
            var wide = 0.9f * (b.X - a.X);
            var L = f * Geo.Mat(plan.At(0, left, plan.Entry, Deep).X + 0.03f, plan.Entry, plan.At(0, left, plan.Entry, Deep).Z - 0.02f, 1, 1, 1, 80 * Maths.Radians);
            // Planks run from the hinge along the turned frame. The leaf spans 0.015 to 0.965 of
            // the door's height, clear of sill and lintel.
            for (var k = 0; k < 4; k++) p.timber.Box(L, wide * (k + 0.5f) / 4, 0.49f * (head - plan.Entry), 0, wide / 4 - 0.003f, 0.95f * (head - plan.Entry), 0.025f, k % 2 == 0 ? wood : dark);
        }

        /// <summary>A deck on posts before the door, with a straight stair.</summary>
        void Landing(float door)
        {
            var entry = plan.Entry;
            Deck(-0.33f, 0.36f, door, 0.22f, entry);
            foreach (var side in BothSides)
            {
                var x = 0.275f * side;
                Box(p.stone, x, 0.06f, 0.155f, 0.2f, 0.12f, 0.15f, TibetanHouses.PlinthStone);
                // From 0.064, inside the foot stone, up to the underside of the boards.
                Box(p.timber, x, (entry - Board + 0.064f) / 2, 0.155f, 0.084f, entry - Board - 0.064f, 0.072f, wood);
                Beam(new(x, 0.46f, 0.155f), new(x, entry - 0.04f, door + 0.02f), 0.048f, 0.04f, dark);
                // The side pieces pass the deck by 0.16 as a handhold. The last term carries them
                // on at the slope of the stair; with an entry of 0.96 they end at z = 0.128.
                Beam(new(0.18f * side, 0, 0.77f), new(0.18f * side, entry + 0.16f, 0.22f - 0.55f * 0.16f / entry), 0.041f, 0.032f, wood);
            }
            for (var i = 1; i <= 8; i++) Box(p.timber, 0, entry * i / 8, 0.77f - 0.55f * i / 8, 0.387f, 0.032f, 0.044f, dark);
            Rail(-0.31f, entry, door + 0.02f, 0.19f);

            // Timber seasons beside it
            foreach (var z in (ReadOnlySpan<float>)[0.49f, 0.88f]) Box(p.stone, -0.62f, 0.097f, z, 0.36f, 0.194f, 0.12f, StoneWarm);
            foreach (var x in (ReadOnlySpan<float>)[-0.74f, -0.5f]) Box(p.timber, x, 0.217f, 0.68f, 0.079f, 0.053f, 0.54f, wood);
        }

        /// <summary>A low stable before the tower, whose roof leads to the door.</summary>
        void Byre(float door)
        {
            var tall = plan.variant == 2;
            // In variant 0 the stable's roof is itself level with the door. In variant 2 it lies
            // about halfway, at 0.675 of 1.407, and serves as the height of the landing between
            // the flights.
            var high = tall ? 0.48f * plan.Entry : plan.Entry;

            // Walls and the piers beside its door, all up to the boards of its roof
            var under = high - Board;
            Box(p.plaster, -0.887f, under / 2, 0.3935f, 0.106f, under, 0.547f, wash);
            Box(p.plaster, 0.208f, under / 2, 0.3935f, 0.114f, under, 0.547f, wash);
            Box(p.plaster, -0.3375f, under / 2, 0.12f, 0.993f, under, 0.081f, wash);
            Box(p.stone, -0.75f, under / 2, 0.72f, 0.38f, under, 0.106f, StoneWarm);
            Box(p.stone, 0.0825f, under / 2, 0.72f, 0.365f, under, 0.106f, StoneWarm);
            // The piers leave a gap from -0.56 to -0.1; the lintel rests 0.085 on each.
            Box(p.timber, -0.33f, high - 0.069f, 0.72f, 0.63f, 0.073f, 0.145f, dark);
            Deck(-0.94f, 0.265f, tall ? 0.068f : 0.266f, 0.78f, high);
            // Only the left part of the rear strip is laid here, since StoneStair lays the rest
            // from x = -0.35 at the same height. Overlapping decks would flicker.
            if (!tall) Deck(-0.94f, -0.35f, 0.068f, 0.266f, high);
            for (var i = 0; i < 5; i++) Box(p.timber, 0.236f * i - 0.82f, high - 0.066f, 0.44f, 0.063f, 0.068f, 0.73f, wood);

            if (tall) Gallery(door, high);
            else StoneStair(door);
        }

        void StoneStair(float door)
        {
            var entry = plan.Entry;
            const int Steps = 8;
            for (var i = 0; i < Steps; i++)
            {
                // Each step is a block from the ground to its top, so nothing is open beneath. The
                // eighth reaches entry height and ends at z = 0.269, just before the deck's edge
                // at 0.266.
                var top = entry * (i + 1) / Steps;
                Box(p.stone, 0.57f, top / 2, Maths.Lerp(0.958f, 0.269f, (i + 0.5f) / Steps), 0.46f, top, 0.689f / Steps, i % 3 != 0 ? StoneLight : StoneWarm);
            }
            Box(p.stone, 0.48f, (entry - Board) / 2, 0.163f, 0.69f, entry - Board, 0.212f, TibetanHouses.PlinthStone);
            Deck(-0.35f, 0.81f, door, 0.266f, entry);
            Rail(-0.88f, entry, 0.15f, 0.72f);
            // Whole-number division stacks the logs: 0 to 3 form the lower row, 4 to 6 the upper.
            for (var i = 0; i < 7; i++) Box(p.timber, -0.727f, 0.078f * (i / 4) + 0.067f, 0.072f * (i % 4) + 0.29f, 0.249f, 0.075f, 0.061f, i % 3 == 0 ? wood : dark);
        }

        /// <summary>Two flights of timber with a landing between them, and a gallery over the stable.</summary>
        void Gallery(float door, float landing)
        {
            var entry = plan.Entry;
            // One climbs towards the tower, turns on the landing, and climbs back towards the
            // street to z = 0.605, where the gallery begins.
            Flight(0.752f, 0.313f, 0.954f, 0.234f, 0, landing, 9);
            Deck(0.28f, 0.932f, 0.068f, 0.234f, landing);
            foreach (var x in (ReadOnlySpan<float>)[0.37f, 0.84f]) Box(p.timber, x, 0.47f * landing, 0.11f, 0.064f, 0.94f * landing, 0.072f, wood);
            Flight(0.417f, 0.297f, 0.242f, 0.605f, landing, entry, 8);

            Deck(-0.94f, 0.242f, 0.158f, 0.852f, entry);
            // Starting at z = 0.605 keeps the space above the second flight open; a deck over the
            // full depth would block the climb.
            Deck(0.242f, 0.591f, 0.605f, 0.852f, entry);
            for (var i = 0; i < 4; i++)
            {
                var x = 0.329f * i - 0.86f;
                Box(p.timber, x, (entry - Board + landing) / 2, 0.692f, 0.08f, entry - Board - landing, 0.068f, dark);
                Box(p.timber, x, entry - 0.132f, 0.692f, 0.184f, 0.08f, 0.088f, wood);
            }
            Box(p.timber, -0.17f, entry - 0.07f, 0.694f, 1.5f, 0.086f, 0.093f, wood);
            Box(p.plaster, -0.878f, (entry - Board + landing) / 2, 0.41f, 0.121f, entry - Board - landing, 0.54f, wash);

            // Bridge to the door
            Deck(-0.34f, 0.242f, door, 0.158f, entry);
            foreach (var side in BothSides) Beam(new(0.23f * side, landing, 0.13f), new(0.23f * side, entry - 0.06f, door + 0.008f), 0.062f, 0.067f, dark);
            Rail(-0.31f, entry, door + 0.02f, 0.158f);
            Rail(-0.88f, entry, 0.18f, 0.79f);
        }

        /// <summary>
        /// Coordinates give the middle of a box, so a piece from a to b needs (a + b) / 2 and b -
        /// a.
        /// </summary>
        void Box(GeoBuilder g, float x, float y, float z, float w, float h, float d, Color c) => g.Box(f, x, y, z, w, h, d, c);
        void Beam(Vector3 a, Vector3 b, float width, float deep, Color c) => p.timber.Beam(f, a, b, width, deep, c);

        /// <summary>Boards one behind the other, their top at y.</summary>
        void Deck(float x0, float x1, float z0, float z1, float y)
        {
            // Rounding up keeps boards at most 0.081 deep and lets them fill the depth exactly:
            // 0.166 gives three of 0.055. Nothing is laid unless z1 is greater than z0.
            var count = Maths.Ceil((z1 - z0) / 0.081f);
            var board = (z1 - z0) / count;
            for (var i = 0; i < count; i++) Box(p.timber, (x0 + x1) / 2, y - Board / 2, z0 + (i + 0.5f) * board, x1 - x0, Board, board - 0.002f, i % 3 == 0 ? wood : dark);
        }

        void Rail(float x, float y, float z0, float z1)
        {
            // Dividing by 2f puts posts at both ends and the middle; whole numbers would put two
            // at the start. y is the top of the deck.
            for (var i = 0; i <= 2; i++) Box(p.timber, x, y + 0.122f, Maths.Lerp(z0, z1, i / 2f), 0.028f, 0.244f, 0.028f, dark);
            Box(p.timber, x, y + 0.24f, (z0 + z1) / 2, 0.041f, 0.035f, z1 - z0 + 0.034f, wood);
        }

        /// <summary>Planks on two stringers, up along z. The last one lies a hair lower than the deck to which they lead.</summary>
        void Flight(float x, float wide, float z0, float z1, float y0, float y1, int steps)
        {
            // Planks may run either way along z, hence the absolute depth, and lap by 9 percent.
            // Half a plank is 0.018 and the drop 0.02, so the last top lies 0.002 below y1.
            for (var i = 0; i < steps; i++)
                Box(p.timber, x, Maths.Lerp(y0, y1, (i + 1f) / steps) - 0.02f, Maths.Lerp(z0, z1, (i + 0.5f) / steps), wide, 0.036f, 1.09f * MathF.Abs(z1 - z0) / steps, wood);
            foreach (var side in BothSides) Beam(new(x + 0.4f * side * wide, y0 - 0.025f, z0), new(x + 0.4f * side * wide, y1 - 0.025f, z1), 0.034f, 0.045f, dark);
        }
    }
}
