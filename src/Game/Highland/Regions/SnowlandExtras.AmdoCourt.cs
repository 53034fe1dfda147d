/*
 * Builds the walled court before a house and one structure inside it that depends on the variant
 * v. AmdoArrival lays the earth walls and the paving, sets the gate with GateBay, then adds a loft
 * over the gate for v 1, a fire room for v 2 or a kitchen shed otherwise. The pieces are placed
 * through the matrix f, with x across, y up and z growing towards the street, and a box is given
 * by its middle and its size. Heights are mostly fixed numbers that fit one another, so moving one
 * layer means moving what rests on it.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A court behind walls of earth, with a kitchen, a loft or a fire room
public static partial class SnowlandExtras
{
    /// <summary>The court before a house of Amdo.</summary>
    /// <param name="front">The z of the house's front, where the court begins.</param>
    /// <param name="roomX">The middle of the house, which stands between the court's inner walls, and its width.</param>
    static void AmdoArrival(HouseParts p, Matrix4x4 f, int v, float front, float roomX, float width, float age, Noise.Rng r)
    {
        const float Line = 0.805f, Side = 0.876f;
        // The gate stands off the middle, so the two walls beside it differ in length: with v 1
        // the right one runs from 0.678 to 0.876 and the left one from 0.042 to -0.876.
        var gate = v == 1 ? 0.36f : -0.36f;
        var high = v switch { 0 => 0.78f, 1 => 0.695f, _ => 0.753f };
        foreach (var s in BothSides)
        {
            EarthRun(p, f, new(gate + 0.318f * s, Line), new(Side * s, Line), high, 0.137f, age);
            // Ends at 0.73787, short of Line, because the wall beside the gate already fills the
            // corner.
            EarthRun(p, f, new(Side * s, front + 0.043f), new(Side * s, 0.73787f), high, 0.135f, age);
            // Starts 0.035 inside the house's side, so that no slit opens between house and wall.
            EarthRun(p, f, new(roomX + s * (width / 2 - 0.035f), front + 0.045f), new(Side * s, front + 0.045f), high, 0.122f, age);
        }
        // Slabs 0.16 wide at steps of 0.163 leave narrow joints; the middle one lies 0.003 lower
        // than its neighbours.
        for (var i = -1; i <= 1; i++) p.paving.Box(f, gate + 0.163f * i, i == 0 ? 0.001f : 0.004f, 0.822f, 0.16f, 0.048f, 0.305f, i == 0 ? StoneWarm : StoneLight);

        var bay = v switch { 0 => 0.754f, 1 => 0.773f, _ => 0.698f };
        GateBay(p, f, gate, Line, bay, age);
        if (v == 1)
        {
            // The loft brings its own floor and roof, so this variant must return before the gate
            // roof is built.
            AmdoGrainLoft(p, f, age, r);
            return;
        }

        // A roof of earth over the gate
        for (var i = -2; i <= 2; i++) p.timber.Box(f, gate + 0.137f * i, bay + 0.107f, Line, 0.047f, 0.045f, 0.27f, TimberCedar);
        // Layers overlap by a hair to hide gaps: the rafters end at bay + 0.1295, these boards
        // span bay + 0.1285 to 0.1675, and the earth above goes from 0.167 to 0.193, exactly where
        // the snow is laid.
        p.timber.Box(f, gate, bay + 0.148f, Line, 0.721f, 0.039f, 0.268f, Aged(TimberWarm, age));
        p.plaster.Box(f, gate, bay + 0.18f, Line, 0.708f, 0.026f, 0.251f, Aged(EarthOchre, age));
        RoofSnow(p, f, new(gate, bay + 0.193f, Line), 0.64f, 0.19f, 0.035f);
        if (v == 2) AmdoFireRoom(p, f, age, r);
        else AmdoKitchen(p, f, age);
    }

    /// <summary>The posts of a gate with its leaves folded back.</summary>
    static void GateBay(HouseParts p, in Matrix4x4 f, float gate, float line, float high, float age)
    {
        foreach (var t in BothSides)
        {
            // The sign t mirrors post and leaf about the middle of the gate; the leaf stands 0.048
            // nearer the passage than its post.
            float post = gate + 0.272f * t, leaf = gate + 0.224f * t;
            // Reaches about 0.5 below zero, so the post keeps its footing where the ground lies
            // lower.
            p.stone.Box(f, post, -0.208f, line, 0.105f, 0.591f, 0.187f, TibetanHouses.PlinthStone);
            // Middle and height are chosen so that the post runs from 0.086, just inside the
            // stone, up to high. For high = 0.754 the middle is 0.42 and the height 0.668.
            p.timber.Box(f, post, (high + 0.086f) / 2, line, 0.073f, high - 0.086f, 0.151f, Aged(TimberDark, age));
            p.timber.Box(f, post, high + 0.015f, line, 0.12f, 0.041f, 0.183f, TimberCedar);
            // From here on the z of brackets, leaves and fittings is absolute and suits a line of
            // 0.805; another line would move the posts but not these.
            p.timber.Box(f, post, high - 0.032f, 0.865f, 0.105f, 0.033f, 0.1f, TimberWarm);
            for (var j = 0; j < 4; j++)
                p.timber.Box(f, leaf, 0.486f * high, 0.84f - 0.052f * (j + 0.5f), 0.031f, high - 0.094f, 0.051f, Aged(j == 2 ? TimberWarm : TimberCedar, age));
            foreach (var y in (ReadOnlySpan<float>)[0.195f, high - 0.161f])
            {
                // Subtracting a multiple of t puts battens and fittings on the face of the leaf
                // that looks into the passage.
                p.timber.Box(f, leaf - 0.018f * t, y, 0.737f, 0.021f, 0.046f, 0.2f, TimberDark);
                p.roof.Box(f, leaf - 0.027f * t, y, 0.836f, 0.023f, 0.054f, 0.029f, BronzeDark);
            }
        }
        p.timber.Box(f, gate, high + 0.059f, line, 0.66f, 0.053f, 0.171f, TimberDark);
    }

    /// <summary>An open shed with a clay stove.</summary>
    static void AmdoKitchen(HouseParts p, in Matrix4x4 f, float age)
    {
        // Shed against the court's wall
        foreach (var z in (ReadOnlySpan<float>)[0.143f, 0.584f]) CourtColumn(p, f, 0.415f, z, 0.013f, 0.603f, 0.027f);
        // Carries the low end of the rafters on the columns, while the beam at x 0.848 carries the
        // high end by the court's side wall, so the roof falls towards the court.
        p.timber.Box(f, 0.415f, 0.631f, 0.368f, 0.077f, 0.06f, 0.549f, TimberDark);
        p.timber.Box(f, 0.848f, 0.7f, 0.368f, 0.076f, 0.061f, 0.549f, TimberCedar);
        for (var j = 0; j < 5; j++)
        {
            var z = 0.112f + 0.127f * j;
            Straight(p.timber, f, new(0.359f, 0.671f, z), new(0.883f, 0.754f, z), 0.045f, 0.043f, TimberDark);
        }
        // The 9 degrees repeat the slope of the rafters, which rise 0.083 over 0.524; change both
        // together or the boards will cut through them.
        var R = f * Geo.Mat(0.627f, 0.734f, 0.366f, 1, 1, 1, 0, 0, 9 * Maths.Radians);
        for (var j = 0; j < 6; j++) p.timber.Box(R, 0, 0, (j - 2.5f) * 0.1f, 0.541f, 0.028f, 0.099f, Aged(j % 2 == 0 ? TimberWarm : TimberCedar, age));

        // Stove
        foreach (var z in (ReadOnlySpan<float>)[0.268f, 0.514f]) p.plaster.Box(f, 0.665f, 0.093f, z, 0.296f, 0.186f, 0.068f, Aged(EarthOchre, age));
        // Closes the stove on the side of the wall; between the two clay cheeks it stays open
        // towards the court.
        p.stone.Box(f, 0.78f, 0.089f, 0.391f, 0.065f, 0.182f, 0.192f, TibetanHouses.PlinthStone);
        p.stone.Box(f, 0.655f, 0.207f, 0.391f, 0.31f, 0.043f, 0.319f, StoneDark);
        // Stands at 0.229, on the slab whose top is 0.207 + 0.043 / 2 = 0.2285.
        Kettle(p, f, new(0.663f, 0.229f, 0.386f), 0.79f);
    }

    /// <summary>A room of boards over the gate, with a ladder.</summary>
    static void AmdoGrainLoft(HouseParts p, in Matrix4x4 f, float age, Noise.Rng r)
    {
        const float X = 0.336f, Z = 0.747f;

        // Floor on two columns
        foreach (var x in (ReadOnlySpan<float>)[-0.091f, 0.765f])
        {
            CourtColumn(p, f, x, 0.565f, 0.015f, 0.753f, 0.033f);
            // These joists run forward from the columns to above the gate, so the gate's lintel
            // helps to carry the floor at the front. That ties the heights here to the bay of
            // 0.773 that AmdoArrival picks for v 1.
            p.timber.Box(f, x, 0.79f, 0.722f, 0.066f, 0.072f, 0.389f, TimberDark);
        }
        p.timber.Box(f, X, 0.811f, 0.565f, 0.958f, 0.07f, 0.083f, TimberCedar);
        // The planks' top is 0.857 + 0.021 = 0.878, just under the room's floor at 0.879.
        for (var i = -4; i <= 4; i++) p.timber.Box(f, X + 0.112f * i, 0.857f, 0.703f, 0.11f, 0.042f, 0.435f, TimberWarm);

        // Positions on the back face count the other way: the doorway at -0.242 lies at x = 0.336
        // + 0.242 = 0.578, which is the middle of the ladder. Move the two together.
        InhabitedRoom(
            p, f, X, Z, 0.958f, 0.301f, 0.879f, 0.48f, Fabric.Boards, TimberCedar, r,
            [new(2, -0.242f, 0, 0.211f, 0.376f, walk: true), new(0, -0.107f, 0.128f, 0.293f, 0.252f, serving: true)]);

        // Front towards the street: half railing, half boards
        p.timber.Box(f, 0.348f, 0.977f, 0.9265f, 0.572f, 0.033f, 0.086f, TimberCedar);
        p.timber.Box(f, 0.348f, 1.29f, 0.9205f, 0.575f, 0.025f, 0.077f, TimberDark);
        for (var i = 0; i < 4; i++)
        {
            // The bars stand back in the window, the boards of the next line before the wall,
            // where they cover the window's right end.
            p.timber.Box(f, 0.116f + 0.071f * i, 1.135f, 0.8545f, 0.022f, 0.252f, 0.034f, TimberDark);
            p.timber.Box(f, 0.302f + 0.069f * i, 1.139f, 0.9285f, 0.067f, 0.275f, 0.026f, Aged(i is 0 or 3 ? TimberCedar : TimberWarm, age));
        }
        foreach (var y in (ReadOnlySpan<float>)[1.037f, 1.241f]) p.timber.Box(f, 0.406f, y, 0.9495f, 0.279f, 0.03f, 0.026f, TimberDark);
        foreach (var x in (ReadOnlySpan<float>)[-0.123f, 0.795f])
        {
            p.timber.Box(f, x, 1.116f, 0.8995f, 0.043f, 0.483f, 0.054f, Aged(TimberDark, age));
            p.timber.Box(f, x + 0.002f, 1.341f, 0.9175f, 0.083f, 0.037f, 0.079f, TimberWarm);
        }

        // Roof
        for (var i = 0; i < 6; i++) p.timber.Box(f, X + 0.168f * (i - 2.5f), 1.379f, Z, 0.056f, 0.052f, 0.388f, TimberDark);
        p.timber.Box(f, X, 1.425f, Z, 1.035f, 0.041f, 0.396f, TimberWarm);
        p.plaster.Box(f, X, 1.462f, Z, 1.015f, 0.033f, 0.381f, Aged(EarthOchre, age));
        RoofSnow(p, f, new(X, 1.4785f, Z), 0.93f, 0.3f, 0.04f);

        // Ladder
        foreach (var x in (ReadOnlySpan<float>)[0.491f, 0.665f]) Straight(p.timber, f, new(x, 0.02f, 0.177f), new(x, 0.973f, 0.545f), 0.032f, 0.033f, TimberDark);
        // Rungs divide the rise of 0.953 and the run of 0.368 into eight equal parts, without one
        // at either end; the fourth lies at y 0.4965 and z 0.361. The numbers repeat the ends of
        // the two rails.
        for (var i = 1; i <= 7; i++) p.timber.Box(f, 0.578f, 0.02f + 0.953f * i / 8, 0.177f + 0.368f * i / 8, 0.183f, 0.031f, 0.041f, TimberWarm);
    }

    /// <summary>A small room with a flue through its roof.</summary>
    static void AmdoFireRoom(HouseParts p, Matrix4x4 f, float age, Noise.Rng r)
    {
        const float X = 0.669f, Z = 0.345f;
        p.stone.Box(f, X, -0.212f, Z, 0.377f, 0.5f, 0.563f, TibetanHouses.PlinthStone);
        InhabitedRoom(
            p, f, X, Z, 0.369f, 0.553f, 0.038f, 0.499f, Fabric.Wash, EarthOchre, r,
            [new(3, 0, 0, 0.237f, 0.367f, walk: true), new(2, 0, 0.239f, 0.119f, 0.151f)]);
        // The spacing lets the flue pass: the rafters at z 0.345 and 0.458 leave 0.3645 to 0.4385
        // free between them, and the hole in the roof takes 0.367 to 0.437.
        for (var i = -2; i <= 2; i++) p.timber.Box(f, X, 0.56f, Z + 0.113f * i, 0.431f, 0.046f, 0.039f, TimberCedar);
        RoofAroundFlue(p.timber, 0.605f, 0.423f, 0.046f, 0.602f, TimberDark);
        RoofAroundFlue(p.plaster, 0.649f, 0.412f, 0.042f, 0.587f, Aged(EarthOchre, age));

        // Flue
        foreach (var side in BothSides)
        {
            // The left side of the flue begins 0.153 above the floor, which leaves a mouth for the
            // fire towards the doorway; the other sides go down to the floor at 0.038.
            var foot = side < 0 ? 0.191f : 0.038f;
            p.stone.Box(f, 0.681f + 0.052f * side, (foot + 1.047f) / 2, 0.402f, 0.032f, 1.047f - foot, 0.131f, Aged(StoneWarm, age));
            p.stone.Box(f, 0.681f, 0.5425f, 0.402f + 0.051f * side, 0.077f, 1.009f, 0.029f, Aged(TibetanHouses.PlinthStone, age));
        }

        // Lays one roof layer as four boxes around a hole. It takes f, X and Z from the method
        // around it, and w and d must reach past the hole on each side, or a band would get a
        // negative size.
        void RoofAroundFlue(GeoBuilder g, float y, float w, float h, float d, Color c)
        {
            // The side bands run the full depth and the other two fill just the strip between Left
            // and Right, so no two of them overlap. The edges follow the flue's inner faces and
            // must move with it.
            const float Left = 0.644f, Right = 0.718f, Near = 0.367f, Far = 0.437f;
            float z0 = Z - d / 2, z1 = Z + d / 2;
            Band(X - w / 2, Left, z0, z1);
            Band(Right, X + w / 2, z0, z1);
            Band(Left, Right, z0, Near);
            Band(Left, Right, Far, z1);

            void Band(float l, float r, float a, float b) => g.Box(f, (l + r) / 2, y, (a + b) / 2, r - l, h, b - a, c);
        }
    }
}
