/*
 * Works out the height a sculpting brush aims for at one point, and the relief that moraines and
 * gravel fans add. A Shape takes its settings from the world once per brush; Target then picks a
 * formula by mode for each point, and only returns numbers, so applying the target, the blend and
 * Direction is left to the caller. Cliff and Terrace start from the present height, while the
 * other formulas give a height of their own. Deposit needs no Shape: it turns an offset into
 * distances along and across the slope, in brush radii, and hands them to one of two relief
 * formulas.
 */
namespace Reedhaven;

// What each sculpting brush builds
public sealed partial class World
{
    /// <summary>The ideal ground of one brush, with everything that is the same at all of its points.</summary>
    readonly struct Shape
    {
        readonly SculptMode mode;
        readonly bool highland;
        readonly float reach, foot, cliffTop;
        readonly float townHeight, summitHeight, rangeHeight, iceDepth, stepsHeight, highlandCrags, townCrags, highlandScale, townScale, top;

        /// <summary>1 only raises, −1 only lowers, 0 does both.</summary>
        public readonly int Direction;

        /// <summary>
        /// World values are copied here, so a later change of mountainFoot, cliffTop or snowland
        /// does not reach a Shape already built.
        /// </summary>
        public Shape(World world, SculptMode mode, float r, float reach)
        {
            this.mode = mode;
            this.reach = reach;
            highland = world.snowland;
            foot = world.mountainFoot;
            cliffTop = world.cliffTop;
            // Target does not enforce this. Land, for one, returns the bed height far from its
            // centre, which would dig if the brush could also lower.
            Direction = mode switch
            {
                SculptMode.Water or SculptMode.Spring or SculptMode.Flatten => -1,
                SculptMode.Steps => 0,
                _ => 1,
            };

            top = mode == SculptMode.Summit ? 20 : 14.4f;
            townHeight = MathF.Min(1.6f * reach, MountainMax);
            // Grows with r, where the range grows with reach; the limit of 20 is met at r of about
            // 13.5.
            summitHeight = MathF.Min(top, 1.48f * r);
            rangeHeight = MathF.Min(top, 0.96f * reach);
            iceDepth = MathF.Min(0.42f * reach, 3.5f);
            stepsHeight = MathF.Min(0.34f * reach, StepsMax);
            highlandCrags = MathF.Min(0.26f * reach, 1.55f);
            townCrags = MathF.Min(0.42f * reach, 1.9f);
            // Ridges widen in step with the mountain, since the noise frequency is divided by
            // reach. The lower bound stops tiny brushes from getting needle-fine ridges and keeps
            // the divisor above zero.
            highlandScale = 1.45f / MathF.Max(reach, 2.2f);
            townScale = 1.9f / MathF.Max(reach, 1.5f);
        }

        /// <summary>
        /// The height that the brush strives for at a point, whose distance is measured in ragged radii;
        /// false where it leaves the ground alone.
        /// </summary>
        public bool Target(float x, float z, float distance, float now, out float target, ref float blend)
        {
            target = now;
            switch (mode)
            {
                case SculptMode.Land:
                    target = (1 - Maths.SmoothStep(0.55f, 1.15f, distance)) * 1.1f + Grid.Bed;
                    return true;
                case SculptMode.Water or SculptMode.Spring:
                    target = Grid.LandH - 1.1f * (1 - Maths.SmoothStep(0.4f, 1, distance));
                    // The bowl has already risen to LandH at distance 1, so stopping there leaves
                    // no step in the target.
                    return distance < 1;
                case SculptMode.Hill:
                    target = Grid.LandH + 2.65f * (1 - Noise.Smooth(Maths.Clamp01(distance / 1.1f)));
                    return true;
                case SculptMode.Flatten:
                    target = Grid.LandH;
                    // The target is the same everywhere, so the fade has to sit in the blend: at
                    // distance 0.85 it is halved, and from 1.1 on nothing moves.
                    blend *= 1 - Maths.SmoothStep(0.6f, 1.1f, distance);
                    return true;
                case SculptMode.Cliff:
                    target = Cliff(x, z, distance, now);
                    // Keeps the wall steep even where the brush is weak.
                    blend = MathF.Max(blend, 0.35f);
                    return distance < 0.88f;
                case SculptMode.Steps:
                    target = Terrace(x, z, distance, now);
                    // Terrace hands back the present height beyond 1.15, so this test also serves
                    // as the outer limit of the brush.
                    return MathF.Abs(target - now) >= 0.0001f;
                case SculptMode.Glacier:
                    target = Ice(x, z, distance);
                    return distance < 1;
                default:
                    // Only the highland formula tells a summit from a range; elsewhere both get
                    // the same town peak.
                    target = highland ? HighlandPeak(x, z, distance) : TownPeak(x, z, distance);
                    return true;
            }
        }

        /// <summary>A level top with a steep, noisy edge.</summary>
        float Cliff(float x, float z, float distance, float now)
        {
            // With noise from 0 to 1 the edge wanders between 0.74 and 0.82, and the drop takes
            // 0.08 beyond it.
            var edge = 0.78f + 0.08f * (Noise.Value2(1.3f * x, 1.3f * z, 704) - 0.5f);
            var inside = Maths.Clamp01(1 - Maths.SmoothStep(edge, edge + 0.08f, distance));
            return now + (cliffTop + 0.25f * (Noise.Value2(0.18f * x, 0.18f * z, 703) - 0.5f) - now) * inside;
        }

        /// <summary>Terraces that lie flat for most of a step and rise at its end.</summary>
        float Terrace(float x, float z, float distance, float now)
        {
            var slope = stepsHeight * (1 - Noise.Smooth(Maths.Clamp01(distance / 1.05f)));
            var level = (slope + 0.06f * (Noise.Value2(0.9f * x, 0.9f * z, 705) - 0.5f)) / StepH;
            var n = MathF.Floor(level);
            // A level of 2.5 stays on step 2, while 2.93 is halfway up the riser and gives 2.5
            // steps.
            var terrace = Grid.LandH + StepH * (n + Maths.SmoothStep(0.86f, 1, level - n));
            return now + (terrace - now) * (1 - Maths.SmoothStep(0.85f, 1.15f, distance));
        }

        /// <summary>A thick tongue of ice with pressure ridges across it.</summary>
        float Ice(float x, float z, float distance)
        {
            var wave = MathF.Sin(3.2f * z + 0.72f * x + 2 * Noise.Value2(0.29f * x, 0.29f * z, 731));
            // The ridges take away at most a fifth of the depth, so the ice stays between 0.8 and
            // 1 times iceDepth.
            var thickness = iceDepth * (0.8f + 0.2f * (0.5f + 0.5f * wave));
            return Grid.LandH + (1 - Maths.SmoothStep(0.18f, 1, distance)) * (foot - Grid.LandH + thickness);
        }

        /// <summary>Folded, weathered ridges around one broad massif.</summary>
        float HighlandPeak(float x, float z, float distance)
        {
            var mass = 1 - Noise.Smooth(Maths.Clamp01(distance / 1.14f));
            var k = highlandScale;
            var warpX = Noise.Value2(0.55f * k * x + 19.3f, 0.55f * k * z - 8.7f, 411);
            var warpZ = Noise.Value2(0.55f * k * x - 11.4f, 0.55f * k * z + 27.1f, 412);
            // Bends the ridges by up to 0.29 of reach each way. The mass was taken from the unbent
            // distance, so the outline of the mountain stays where it was.
            x += 0.58f * reach * (warpX - 0.5f);
            z += 0.58f * reach * (warpZ - 0.5f);

            var main = MathF.Pow(Ridge(0.95f * k * x, 0.95f * k * z, 413), 1.55f);
            var side = MathF.Pow(Ridge(2.05f * k * x + 7.3f, 2.05f * k * z - 4.1f, 414), 1.45f);
            var fine = Ridge(4.1f * k * x - 3.2f, 4.1f * k * z + 9.4f, 415);
            // Crags leave out k, so rocks keep their size on small and large mountains alike.
            var crag = Ridge(0.38f * x + 5.1f, 0.38f * z - 3.4f, 416);
            var splinter = Ridge(0.92f * x - 2.7f, 0.92f * z + 6.2f, 417);

            var isSummit = mode == SculptMode.Summit;
            // A summit climbs from LandH to the foot height as its mass grows, so its rim meets
            // the land; a range stands on the foot from the start.
            var from = isSummit ? Grid.LandH + (foot - Grid.LandH) * Noise.Smooth(mass) : foot;
            // Runs from 0.42 in the folds to 1.14 on the crests, so valleys never cut down to the
            // foot.
            var relief = 0.72f * main * (0.58f + 0.28f * side + 0.14f * side * fine) + 0.42f;
            var peak = from
                + (isSummit ? summitHeight : rangeHeight) * (0.3f * MathF.Pow(mass, 1.75f) + 0.7f * MathF.Pow(mass, 1.08f) * relief)
                + highlandCrags * mass * (0.68f * crag * crag + 0.32f * splinter * splinter);

            var cap = top + Grid.LandH - 2.5f;
            // Bends the excess smoothly instead of cutting it flat: 2.5 above the cap becomes
            // about 1.58, and no height passes top + LandH.
            return peak < cap ? peak : cap + 2.5f * (1 - MathF.Exp(-(peak - cap) / 2.5f));
        }

        /// <summary>The steep, wooded kind of mountain that stands behind a water town.</summary>
        float TownPeak(float x, float z, float distance)
        {
            var mass = 1 - Noise.Smooth(Maths.Clamp01(distance / 1.14f));
            var k = townScale;
            var warpX = Noise.Value2(0.5f * k * x + 31.7f, 0.5f * k * z - 12.1f, 411);
            var warpZ = Noise.Value2(0.5f * k * x - 7.3f, 0.5f * k * z + 44.9f, 412);
            x += 0.8f * reach * (warpX - 0.5f);
            z += 0.8f * reach * (warpZ - 0.5f);

            var main = Ridge(k * x, k * z, 413);
            var side = Ridge(2.1f * k * x + 9.1f, 2.1f * k * z, 414);
            var fine = Ridge(4.3f * k * x, 4.3f * k * z + 5.7f, 415);
            var crag = Ridge(0.55f * x, 0.55f * z, 416);
            var splinter = Ridge(1.3f * x, 1.3f * z, 417);

            var relief = main * main * (0.55f + 0.3f * side + 0.15f * side * fine) + 0.34f;
            var peak = foot
                + townHeight * MathF.Pow(mass, 1.25f) * relief
                + townCrags * mass * (0.72f * crag * crag + 0.28f * splinter * splinter);

            const float Cap = 12.35f;
            // The same soft limit with a wider margin: 4 above the cap becomes about 2.53, and the
            // peak stays under 16.35.
            return peak < Cap ? peak : Cap + 4 * (1 - MathF.Exp(-0.25f * (peak - Cap)));
        }

        /// <summary>Noise folded at its middle, so that a crest runs where it crosses one half.</summary>
        static float Ridge(float x, float z, int seed) => 1 - MathF.Abs(2 * Noise.Value2(x, z, seed) - 1);
    }

    /// <summary>
    /// The relief of a moraine or a gravel fan around the brush, 0 to 1, at an offset from its way.
    /// The axis points down the slope.
    /// </summary>
    public static float Deposit(SculptMode mode, Vector2 local, Vector2 axis, float r, Vector2 world)
    {
        // The axis must have length 1 and r must not be zero, because only r scales the result.
        var along = (local.X * axis.X + local.Y * axis.Y) / r;
        var across = (local.X * axis.Y - local.Y * axis.X) / r;
        return mode == SculptMode.Moraine ? MoraineRelief(along, across, world) : FanRelief(along, across, r);
    }

    static float MoraineRelief(float along, float across, Vector2 world)
    {
        // One side of the winding crest is steeper than the other
        var crest = 0.09f * MathF.Sin(3.6f * along + 0.3f) + 0.038f * MathF.Sin(7.8f * along);
        // Full height up to 0.56 radii from the middle, nothing from 1.04 on, at both ends.
        var ends = Maths.SmoothStep(0.56f, 1.04f, MathF.Abs(along));
        var side = across > crest ? 0.41f : 0.29f;
        var ridge = MathF.Pow(MathF.Max(1 - MathF.Abs(across - crest) / side, 0), 1.36f);
        var spread = 0.56f + 0.093f * MathF.Sin(5 * along - 0.6f);
        // A low skirt, centred 0.17 to the gentler side of the crest.
        var apron = Maths.Clamp01(1 - MathF.Abs(across - crest - 0.17f) / spread);
        // Sampled by world position, so the boulder pattern belongs to the ground and not to the
        // brush.
        var boulders = 0.22f + 0.12f * Noise.Value2(2 * world.X, 2 * world.Y, 617);
        return (1 - ends) * (0.069f * Noise.Smooth(apron) + ridge * boulders);
    }

    static float FanRelief(float along, float across, float r)
    {
        // 0 at the apex, 0.78 radii up the slope, and 1 at the foot, 0.86 radii down it.
        var p = (along + 0.78f) / 1.64f;
        if (p is <= 0 or >= 1) return 0;
        var centre = across - p * p * (0.13f * MathF.Sin(4.2f * p) - 0.07f);
        var half = 0.84f * p + 0.085f;
        // Position across the fan, −1 to 1 between its sides, which open from 0.085 to about 0.92
        // radii.
        var u = centre / half;
        if (MathF.Abs(u) >= 1) return 0;
        var apex = Noise.Smooth(Maths.Clamp01(p / 0.11f));
        var side = 1 - Maths.SmoothStep(0.69f, 1, MathF.Abs(u));

        // Two channels that part on the way down, never narrower than the ground can show
        var open = Maths.SmoothStep(0.17f, 0.82f, p);
        var finest = 1.65f / (4 * r);
        // At the fan's widest the lower bound still decides until r is about 3.5.
        var width = MathF.Max(finest, 0.127f * half);
        var y1 = (centre - half * (0.14f * MathF.Sin(8.1f * p) - 0.57f * open - 0.07f)) / width;
        var first = MathF.Exp(-y1 * y1 / 2) * (1 - 0.54f * Maths.SmoothStep(0.64f, 0.94f, p));
        var turn = 0.64f * open - 0.07f + 0.115f * MathF.Sin(-5.8f * p);
        var y2 = (centre - half * turn) / (1.12f * width);
        var second = MathF.Exp(-y2 * y2 / 2);
        // Where the fan is hardly wider than the finest channel the cut is only 0.18; it deepens
        // to 0.73 once there is room.
        var depth = 0.18f + 0.55f * Maths.SmoothStep(0.65f, 2.45f, half / finest);
        var shallow = 1 - 0.42f * Noise.Smooth(Maths.Clamp01(4 * (p - 0.72f)));
        // Takes the deeper channel and not the sum, so the stretch near the apex where both
        // overlap is not cut twice.
        var channels = 1 - MathF.Max(first, second) * depth * shallow;

        // The body thins out to a lobed rim
        var swell = 0.87f + 0.13f * MathF.Cos(2.15f * p + 3.7f * u) + 0.07f * u * open;
        var edge = 0.885f + 0.081f * MathF.Cos(4.8f * u - 0.83f) + 0.045f * MathF.Cos(8.1f * u + 0.5f) + 0.025f * u;
        // Fades to nothing at the wavy edge over the last 0.2 of the way.
        var rim = Noise.Smooth(Maths.Clamp01((edge - p) / 0.2f));
        var body = MathF.Pow(1 - p, 0.61f) * 0.236f * apex * side * swell * rim * channels;

        // Gravel dropped where the second channel ends
        var end = Maths.Clamp01((p - 0.57f) / 0.43f);
        var lobe = (u - turn + 0.12f * end) / (0.43f * end + 0.12f);
        // The sine is 0 at p of 0.57 and at the foot, so the gravel begins and ends without a
        // step. It is added apart from the body, so neither rim nor channels thin it.
        return body + apex * side * 0.07f * MathF.Sin(MathF.PI * end) * MathF.Exp(-1.4f * lobe * lobe);
    }
}
