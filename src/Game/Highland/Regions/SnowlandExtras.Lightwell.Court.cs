/*
 * Adds the timber, stone and paving around the court to the shared HouseParts, in the house's own
 * space, where +z leads to the street and side mirrors x. Range calls Gallery for each storey
 * above the ground, and the first gallery goes on into BeforeWing; InwardHouse then calls Stairs,
 * Eave and Court, and RoomOverGate for variant 2. Floor, Rail and Bent are the pieces they share.
 * Many numbers here must agree between methods, such as the gaps in the railings with the places
 * of the stairs.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

public static partial class SnowlandExtras
{
    // The court: its galleries and stairs, its paving, and what closes it towards the street
    partial class InwardHome
    {
        /// <summary>Boards with their tops at y, side by side along x, or along z.</summary>
        void Floor(float x0, float x1, float z0, float z1, float y, bool alongZ)
        {
            // Boards are at most 0.141 wide: a span of 1.724 gets 13, about 0.133 apart. x0 must
            // be below x1 and z0 below z1, or sizes turn negative.
            var span = alongZ ? z1 - z0 : x1 - x0;
            var n = Math.Max(1, Maths.Ceil(span / 0.141f));
            for (var i = 0; i < n; i++)
            {
                float at = (i + 0.5f) * span / n, board = span / n - 0.0014f;
                var wood = i % 4 == 1 ? TimberWarm : TimberCedar;
                if (alongZ) Timber((x0 + x1) / 2, y - 0.017f, z0 + at, x1 - x0, 0.034f, board, wood);
                else Timber(x0 + at, y - 0.017f, (z0 + z1) / 2, board, 0.034f, z1 - z0, wood);
            }
        }

        /// <summary>A railing between two points of a floor.</summary>
        void Rail(float x0, float z0, float x1, float z1, float floor)
        {
            Vector3 a = new(x0, floor, z0), b = new(x1, floor, z1);
            var length = (b - a).Length();
            // Too short a stretch gets no railing at all. Otherwise posts stand at both ends and
            // at most 0.28 apart: a length of 0.6 gives three bays and four posts.
            if (length < 0.07f) return;
            var n = Math.Max(1, Maths.Ceil(length / 0.28f));
            for (var k = 0; k <= n; k++)
            {
                var at = Vector3.Lerp(a, b, (float)k / n);
                Timber(at.X, floor + 0.105f, at.Z, 0.033f, 0.21f, 0.033f, TimberDark);
            }
            foreach (var (up, deep) in (ReadOnlySpan<(float, float)>)[(0.083f, 0.026f), (0.205f, 0.042f)])
                Straight(p.timber, f, a + new Vector3(0, up, 0), b + new Vector3(0, up, 0), 0.037f, deep, TimberCedar);
        }

        /// <summary>A post on its base, with a bracket below a beam.</summary>
        void Bent(float x, float z, float foot, float beam, float thick)
        {
            // The margin absorbs rounding, as callers reach the ground floor by subtracting Storey
            // from a gallery's height.
            var onGround = foot < Ground + 0.01f;
            (onGround ? p.stone : p.timber).Box(f, x, foot + 0.0205f, z, thick + 0.038f, 0.041f, thick + 0.035f, onGround ? StoneLight : TimberWarm);
            // The post starts on top of its base, at foot + 0.041, and ends 0.003 inside the
            // bracket. The beam argument is the height of the beam's underside, where the bracket
            // ends.
            Timber(x, (foot + beam - 0.006f) / 2, z, thick, beam - foot - 0.088f, thick, TimberCedar);
            Timber(x, beam - 0.025f, z, thick + 0.096f, 0.05f, thick + 0.032f, TimberRed);
            foreach (var end in BothSides) Timber(x + end * 0.058f, beam - 0.048f, z, 0.051f, 0.046f, 0.83f * thick, TimberWarm);
        }

        /// <summary>A gallery before the main range. The first one turns into the court before the wing.</summary>
        void Gallery(float y, bool first)
        {
            Floor(-0.862f, 0.862f, -0.329f, -0.038f, y, alongZ: false);
            // From the top down come boards, joists and beams, each sunk slightly into the next.
            // The beams' undersides lie at y - 0.1375, which is why the posts below are given y -
            // 0.137.
            foreach (var z in (ReadOnlySpan<float>)[-0.324f, -0.07f]) Timber(0, y - 0.099f, z, 1.742f, 0.077f, 0.053f, TimberDark);
            for (var i = 0; i < 9; i++) Timber(-0.813f + 0.203f * i, y - 0.048f, -0.1765f, 0.052f, 0.034f, 0.309f, TimberWarm);
            foreach (var x in (ReadOnlySpan<float>)[-0.835f, side * 0.138f, 0.835f]) Bent(x, -0.07f, y - Storey, y - 0.137f, 0.055f);
            if (first) BeforeWing(y);

            // The railing leaves the stairs free, and the way onto the gallery of the wing
            const float Z = -0.049f;
            // The flight from the ground arrives on the side away from the wing, the next one on
            // the wing's side. With side = 1 the first railing runs from -0.48 to 0.824, clear of
            // the stairs at -0.688.
            var open = first ? -side : side;
            var (start, end) = open < 0 ? (-0.48f, 0.824f) : (-0.824f, 0.48f);
            if (!first) Rail(start, Z, end, Z, y);
            else
            {
                // The gap between the two pieces, 0.181 to 0.485 on the wing's side, lets people
                // onto the boards that BeforeWing lays from 0.204 to 0.464.
                Rail(start, Z, side < 0 ? -0.485f : 0.181f, Z, y);
                Rail(side < 0 ? -0.181f : 0.485f, Z, end, Z, y);
            }
        }

        void BeforeWing(float y)
        {
            var x = side * 0.334f;
            var end = galleryEnd;
            Floor(x - 0.13f, x + 0.13f, -0.038f, end, y, alongZ: true);
            foreach (var beam in (ReadOnlySpan<float>)[x - 0.09f, x + 0.087f]) Timber(beam, y - 0.099f, (end - 0.038f) / 2, 0.048f, 0.077f, end + 0.051f, TimberDark);
            for (var i = 0; i < 5; i++) Timber(x, y - 0.049f, (end - 0.004f) * i / 4 - 0.013f, 0.243f, 0.031f, 0.047f, TimberWarm);
            foreach (var z in (ReadOnlySpan<float>)[0.094f, end - 0.064f]) Bent(side * 0.237f, z, y - Storey, y - 0.137f, 0.049f);
            Rail(side * 0.212f, -0.022f, side * 0.212f, end - 0.054f, y);
            // The end towards the street is railed off in variant 0 alone: in variant 1 the
            // landing follows, and in variant 2 the room over the gate begins there.
            if (variant == 0) Rail(side * 0.282f, end - 0.016f, side * 0.478f, end - 0.016f, y);
            if (variant != 1) return;

            // A landing around the end of the wing, on the way up to its roof
            float near = side * 0.204f, far = side * 0.891f;
            // With side = -1 far is the smaller number, and Floor needs its bounds in ascending
            // order.
            Floor(MathF.Min(near, far), MathF.Max(near, far), end, 0.917f, y, alongZ: false);
            foreach (var k in (ReadOnlySpan<float>)[0.237f, 0.543f, 0.849f]) Timber(side * k, y - 0.054f, 0.831f, 0.054f, 0.039f, 0.207f, TimberDark);
            Timber(side * 0.547f, y - 0.1f, 0.884f, 0.689f, 0.055f, 0.058f, TimberWarm);
            foreach (var k in (ReadOnlySpan<float>)[0.237f, 0.849f]) Bent(side * k, 0.884f, Ground, y - 0.128f, 0.057f);
            Rail(side * 0.217f, 0.9f, side * 0.879f, 0.9f, y);
        }

        public void Stairs()
        {
            Stair(-side * 0.688f, Ground, 0.535f, 0.305f);
            // Variant 1 has a third storey, so a second flight climbs from the first gallery's
            // level, above the wing's flat roof.
            if (variant == 1) Stair(side * 0.678f, FloorOf(1), 0.733f, 0.294f);
        }

        /// <summary>A flight up to the next gallery, with its handrails.</summary>
        void Stair(float x, float y, float start, float breadth)
        {
            // The flight ends 0.003 under the edge of the gallery's boards, which stop at -0.038.
            const float End = -0.041f;
            HousedFlight(p, f, age, new(x, y, start), new(x, y + Storey, End), breadth, 8);
            foreach (var hand in BothSides)
            {
                var rail = x + hand * (breadth / 2 - 0.011f);
                foreach (var k in (ReadOnlySpan<int>)[0, 4, 7])
                    Timber(rail, y + Storey * (k + 1) / 8 + 0.113f, Maths.Lerp(start, End, (k + 0.5f) / 8), 0.027f, 0.234f, 0.035f, TimberCedar);
                // The rail runs from the middle of the first step to that of the eighth, 0.227
                // above each: 0.32325 is 0.77 / 8 + 0.227, and 0.997 is 0.77 + 0.227. These
                // numbers must change along with Storey or the count of steps.
                Straight(p.timber, f, new(rail, y + 0.32325f, Maths.Lerp(start, End, 0.0625f)), new(rail, y + 0.997f, Maths.Lerp(start, End, 0.9375f)), 0.037f, 0.032f, TimberWarm);
            }
        }

        /// <summary>The roof over the uppermost gallery.</summary>
        public void Eave()
        {
            // The layers build up from here: beam, rafters, boards, and snow exactly on the
            // boards' top at y + 0.1005.
            var y = RoofLine - 0.032f;
            foreach (var x in (ReadOnlySpan<float>)[-0.835f, side * 0.138f, 0.835f]) Bent(x, -0.108f, FloorOf(floors - 1), y - 0.052f, 0.054f);
            Timber(0, y - 0.018f, -0.108f, 1.766f, 0.069f, 0.066f, TimberDark);
            for (var j = 0; j < 10; j++) Timber(0.18f * j - 0.814f, y + 0.039f, -0.205f, 0.044f, 0.047f, 0.329f, TimberCedar);
            p.timber.Box(f, 0, y + 0.08f, -0.209f, 1.766f, 0.041f, 0.342f, TimberWarm);
            RoofSnow(p, f, new(0, y + 0.1005f, -0.225f), 1.68f, 0.22f, 0.05f);
        }

        /// <summary>Flags on their bed, the gate, and the wall between it and the wing.</summary>
        public void Court()
        {
            // The bed reaches from -Deep up to 0.0355, so no gap shows where the ground falls
            // away.
            p.paving.Box(f, 0, (0.0355f - Deep) / 2, 0.203f, 1.742f, 0.0355f + Deep, 1.289f, TibetanHouses.PlinthStone);
            // Row 0 lies at the street and is 0.007 higher than row 6 at the house. Even there the
            // flags' undersides, at 0.0275, stay within the bed.
            for (var j = 0; j < 7; j++)
                for (var k = 0; k < 5; k++)
                    p.paving.Box(f, 0.342f * (k + 0.5f) - 0.855f, 0.031f + 0.007f * (6 - j) / 6, 0.924f - 0.184f * (j + 0.5f), 0.335f, 0.021f, 0.179f,
                        (j + k) % 4 == 0 ? StoneLight : StoneWarm);

            const float WallEnd = 0.7755f;
            float high;
            if (variant == 2)
            {
                HouseCourtGate(p, f, -0.01f, 0.86f, 0.699f, 0.464f, 0.52f, age, side, side * CourtSide, -0.035f);
                high = 0.4893f;
            }
            else
            {
                HouseCourtGate(p, f, side * -0.048f, 0.86f, 0.545f, 0.195f, 0.52f, age, side, side * 0.46f, -0.035f);
                high = 0.3815f;
            }
            // The wall fills what the wing leaves free up to WallEnd: 0.2415 in variant 2, but
            // just 0.0085 in variant 1. It starts at -0.35, and its coping sits on high.
            float z = (wingEnd + WallEnd) / 2, length = WallEnd - wingEnd;
            AddBatteredBox(p.plaster, f, new(side * CourtSide, (high - 0.35f) / 2, z), new(0.081f, high + 0.35f, length), 0.034f, wash);
            p.stone.Box(f, side * CourtSide, high + 0.016f, z, 0.081f, 0.032f, length, StoneLight);
        }

        /// <summary>A room of boards on posts above the gate, reached from the gallery of the wing.</summary>
        public void RoomOverGate()
        {
            // Variant 2 has side = 1, so nothing here is mirrored. The bounds given to Floor are X
            // and Z plus or minus half of Width and Depth, and must follow them.
            const float X = 0.102f, Z = 0.715f, Width = 1.064f, Depth = 0.32f, High = 0.64f;
            var floor = FloorOf(1);
            Floor(-0.43f, 0.634f, 0.555f, 0.875f, floor, alongZ: false);
            // Offsets on face 2, the back, count towards -x: the door at -0.231 lies at x = 0.333,
            // in line with the wing's gallery at 0.334.
            InhabitedRoom(p, f, X, Z, Width, Depth, floor, High, Fabric.Boards, TimberCedar, r,
            [
                new(2, -0.231f, 0, 0.252f, 0.498f, walk: true),
                new(0, -0.188f, 0.23f, 0.204f, 0.229f), new(0, 0.19f, 0.23f, 0.204f, 0.229f),
            ]);
            HabitatCap(p, f, X, Z, Width, Depth, floor + High, snow: true);
            // The brackets end at 0.79, right at the underside of the floor boards, 0.825 - 0.034
            // = 0.791.
            foreach (var x in (ReadOnlySpan<float>)[-0.311f, 0.59f])
                foreach (var z in (ReadOnlySpan<float>)[0.586f, 0.844f]) Bent(x, z, Ground, 0.79f, 0.064f);
        }
    }
}
