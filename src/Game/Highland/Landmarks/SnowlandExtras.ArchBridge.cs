/*
 * Builds a stone bridge that runs along z, adding its solids to the builders in HouseParts. Piers
 * come first, then three arches that spring from pier centre to pier centre, then the end blocks,
 * the flagstones and two parapets. FlagstoneY sets the height of the walls over the arches, the
 * flagstones and the parapets, so they follow the hump together. WallJoints holds the same curve
 * solved for z, with its numbers written out again, so the two must change together. StoneArch
 * takes the random source by reference, so the colours of one arch go on from where the last one
 * stopped.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A humped bridge on three arches of stone
public static partial class SnowlandExtras
{
    /// <summary>Height of the flagstones along the bridge.</summary>
    static float FlagstoneY(float z) => 0.48f + 0.33f * (1 - MathF.Min(z * z / (1.9f * 1.9f), 1));

    static void BuildThreeArchBridge(HouseParts p, Matrix4x4 F, Noise.Rng r)
    {
        // Piers, of which those in the water part the stream
        const float Bank = 1.71f, Stream = 0.63f;
        // Neighbours in this list carry one arch between them, so it must stay in rising order.
        // The spans are 1.08, 1.26 and 1.08.
        ReadOnlySpan<float> piers = [-Bank, -Stream, Stream, Bank];
        foreach (var z in piers)
        {
            // An exact comparison works because the list is filled from the same constant; a
            // computed z might miss it by rounding.
            var inner = MathF.Abs(z) == Stream;
            DockStone(p, F, 0, z, 1.24f, inner ? 0.265f : 0.34f, PierFoot, 0.07f, 7);
            if (!inner) continue;
            foreach (var side in BothSides) Cutwater(p.stone, F, side, z);
        }
        for (var i = 0; i < 3; i++) StoneArch(p.stone, F, piers[i], piers[i + 1], i == 1 ? 0.52f : 0.39f, ref r);
        foreach (var e in BothSides) DockStone(p, F, 0, 1.82f * e, 1.19f, 0.23f, PierFoot, FlagstoneY(1.82f) - 0.048f, 9);

        // Flagstones, two in each row
        const int Rows = 26;
        var worn = Geo.Mix(StoneLight, StoneWarm, 0.22f);
        for (var j = 0; j < Rows; j++)
        {
            // The end of one row uses the same formula as the start of the next, so no step opens
            // between them. The lengthwise joint jumps between 0.11 and -0.12, so that it does not
            // run on from row to row.
            float z0 = 3.86f * j / Rows - 1.93f, z1 = 3.86f * (j + 1) / Rows - 1.93f, y0 = FlagstoneY(z0), y1 = FlagstoneY(z1), joint = j % 2 == 0 ? 0.11f : -0.12f;
            ReadOnlySpan<Vector2> row = [new(z0, y0 - 0.053f), new(z1, y1 - 0.053f), new(z1, y1), new(z0, y0)];
            VaultStone(p.stone, F, -0.619f, joint - 0.002f, StoneLight, row);
            VaultStone(p.stone, F, joint + 0.002f, 0.619f, worn, row);
        }
        foreach (var s in BothSides) Parapet(p.stone, F, 0.55f * s);
    }

    /// <summary>The pointed nose of a pier.</summary>
    static void Cutwater(GeoBuilder stone, Matrix4x4 F, int side, float z)
    {
        // The root lies at 0.57, inside the pier's half width of 0.62, so no gap shows where they
        // meet. Along z it is 0.138 to each side, a little more than the pier's 0.1325.
        Vector3 p1 = At(0.57f, PierFoot, -0.138f), q1 = At(0.57f, PierFoot, 0.138f), foot = At(0.9f, PierFoot, 0), point = At(0.88f, 0.09f, 0),
            p2 = At(0.57f, 0.22f, -0.128f), q2 = At(0.57f, 0.22f, 0.128f);
        Vector3 near = F.Vector(new Vector3(side, 0, -2)), far = F.Vector(new Vector3(side, 0, 2));
        stone.Face(p1, foot, point, near, StoneWarm);
        stone.Face(p1, point, p2, near, StoneWarm);
        stone.Face(foot, q1, q2, far, StoneWall);
        stone.Face(foot, q2, point, far, StoneWall);
        stone.Face(p2, point, q2, F.Vector(Vector3.UnitY), StoneLight);

        Vector3 At(float x, float y, float along) => F.Point(new Vector3(side * x, y, z + along));
    }

    /// <summary>An arch of thirteen stones between two piers, with the wall that it carries.</summary>
    static void StoneArch(GeoBuilder stone, Matrix4x4 F, float from, float to, float rise, ref Noise.Rng r)
    {
        // The count must be odd, or no stone sits in the middle: 13 / 2 gives index 6, with six
        // stones to each side.
        const int Stones = 13;
        const float Skin = 0.019f;
        float middle = (from + to) / 2, half = (to - from) / 2;
        for (var i = 0; i < Stones; i++)
        {
            var keystone = i == Stones / 2;
            float a0 = i * MathF.PI / Stones, a1 = (i + 1) * MathF.PI / Stones;
            Vector2 inner0 = Ring(a0, false), outer0 = Ring(a0, true), outer1 = Ring(a1, true), inner1 = Ring(a1, false);
            // The raised corners also serve as the foot of the wall below, so the wall starts on
            // top of the keystone and not inside it.
            if (keystone) (outer0.Y, outer1.Y) = (outer0.Y + 0.03f, outer1.Y + 0.03f);
            // The keystone skips this draw, so an arch takes 12 + 13 = 25 numbers from r. Another
            // draw here would shift the colours of the stones after it.
            var colour = keystone ? StoneLight : Geo.Mix(StoneDark, StoneLight, 0.29f + 0.57f * r.Next());
            var width = keystone ? 0.635f : 0.608f;

            // Face stones leave their joints open on a core of mortar.
            VaultStone(stone, F, Skin - width, width - Skin, Mortar, inner0, outer0, outer1, inner1);
            // Each end is drawn in by 0.013 of the stone's length, and the mortar core shows
            // through the gap between two faces.
            ReadOnlySpan<Vector2> face =
                [Vector2.Lerp(inner0, inner1, 0.013f), Vector2.Lerp(outer0, outer1, 0.013f), Vector2.Lerp(outer1, outer0, 0.013f), Vector2.Lerp(inner1, inner0, 0.013f)];
            VaultStone(stone, F, -width, Skin - width, colour, face);
            VaultStone(stone, F, width - Skin, width, colour, face);

            // In these outlines X holds z. The wall ends 0.048 below the way while the flagstones
            // reach down 0.053, so the two overlap by 0.005 and no light shows between them.
            VaultStone(stone, F, -ArchWall, ArchWall, Geo.Mix(StoneWarm, StoneDark, 0.32f * r.Next()),
                outer0, outer0 with { Y = FlagstoneY(outer0.X) - 0.048f }, outer1 with { Y = FlagstoneY(outer1.X) - 0.048f }, outer1);
        }

        WallJoints(stone, F, middle, half, rise + 0.103f);

        Vector2 Ring(float angle, bool outer)
        {
            var (sin, cos) = MathF.SinCos(angle);
            return new Vector2(middle + cos * (outer ? half : half - 0.102f), sin * (outer ? rise + 0.103f : rise) + 0.015f);
        }
    }

    /// <summary>Half the width of the walls over the arches.</summary>
    const float ArchWall = 0.572f;

    /// <summary>Joints of mortar in the wall over an arch, which show on both its faces.</summary>
    static void WallJoints(GeoBuilder stone, Matrix4x4 F, float middle, float half, float rise)
    {
        const float Course = 0.11f, Length = 0.19f, Joint = 0.005f, Below = 0.05f;
        // Six courses reach y = 0.66. A seventh at 0.77 would need the way at 0.82, above its
        // crown of 0.81, so it would have no length.
        for (var course = 1; course < 7; course++)
        {
            var y = Course * course;
            // The arch and the rising way leave room between them.
            var share = (y - 0.015f) / rise;
            // Half the opening of the outer ellipse at this height, or 0 above the crown, where
            // the wall runs through.
            var arch = share < 1 ? half * MathF.Sqrt(1 - share * share) : 0;
            // FlagstoneY solved for z at y + Below. For y = 0.55 this gives 1.9 * sqrt(1 - 0.12 /
            // 0.33), about 1.52; low courses clamp to the full 1.9.
            var way = 1.9f * MathF.Sqrt(Maths.Clamp01(1 - (y + Below - 0.48f) / 0.33f));
            foreach (var side in BothSides)
            {
                // On the negative side a is greater than b, so Min and Max put them in order
                // before the way cuts them off.
                float a = middle + side * arch, b = middle + side * half, from = MathF.Max(MathF.Min(a, b), -way), to = MathF.Min(MathF.Max(a, b), way);
                if (to - from < 0.02f) continue;
                Mark((from + to) / 2, y, to - from, Joint);
                // Upright joints change their place from course to course
                var shift = course % 2 * 0.5f;
                // The first joint at or after the start, on a grid counted from z = 0 and not from
                // the arch. From 0.32 it is 0.38 in an even course and 0.475 in an odd one.
                for (var z = (Maths.Ceil(from / Length - shift) + shift) * Length; z < to; z += Length)
                {
                    var high = MathF.Min(Course, FlagstoneY(z) - Below - y);
                    if (high > 0.02f) Mark(z, y + high / 2, Joint, high);
                }
            }
        }

        // One box goes through the whole wall and stands out 0.0015 on each face, so a single mark
        // serves both.
        void Mark(float z, float y, float length, float high) => stone.Box(F, 0, y, z, 2 * ArchWall + 0.003f, high, length, Geo.Shade(Mortar, 0.6f));
    }

    /// <summary>Posts with panels and copings between them, along one edge.</summary>
    static void Parapet(GeoBuilder stone, Matrix4x4 F, float x)
    {
        const int Bays = 8;
        // Eight bays of 0.4475 make 3.58, which is twice the 1.79 below; change the three together
        // to keep the posts centred.
        const float Bay = 0.4475f;
        for (var k = 0; k <= Bays; k++)
        {
            float z = Bay * k - 1.79f, deck = FlagstoneY(z);
            stone.Box(F, x, deck + 0.142f, z, 0.125f, 0.284f, 0.125f, StoneWall);
            stone.Box(F, x, deck + 0.298f, z, 0.157f, 0.039f, 0.157f, StoneLight);
            if (k == Bays) continue;
            float next = z + Bay, far = FlagstoneY(next);
            VaultStone(stone, F, x - 0.036f, x + 0.036f, StoneWarm, new(z + 0.04f, deck + 0.05f), new(next - 0.04f, far + 0.05f), new(next - 0.04f, far + 0.211f), new(z + 0.04f, deck + 0.211f));
            stone.Beam(F, new(x, deck + 0.238f, z), new(x, far + 0.238f, next), 0.094f, 0.049f, StoneLight);
        }
    }
}
