/*
 * Builds a clump of six poppy plants from cached meshes, straight stem pieces and curved blades,
 * all added to the builders in HouseParts. PoppyPatch goes through the plants by index k, which
 * decides what a plant bears: 0 to 3 an open flower of that age, 4 a bud, 5 a capsule, while 1 has
 * a second flower on a side branch. Each plant has two frames, upright for the stem and heads,
 * foliage for collar and leaves. Stem and Leaf share k, h, azimuth and r with the loop, so the
 * order of the random draws shapes what follows.
 */
namespace Reedhaven;

// Prickly blue poppies, in clumps of six: one flower of each age, a bud, and a ripe capsule
public static partial class SnowlandExtras
{
    static readonly Color poppyLeaf = Geo.Hex("#566e60"), poppyBlue = Geo.Hex("#537fbd"), poppyLight = Geo.Hex("#819fc8"), poppyIndigo = Geo.Hex("#555995"),
        poppyUnder = Geo.Hex("#829281"), poppyBristle = Geo.Hex("#c5ab68"), poppyOldLeaf = Geo.Hex("#9a875c"), poppyYoungLeaf = Geo.Hex("#7f9a71"),
        poppyAnther = Geo.Hex("#edba48");

    /// <param name="bed">Finds room for each plant between boulders, if given; plants without room are left out.</param>
    /// <param name="soil">Sets each plant on uneven ground, if given.</param>
    public static void PoppyPatch(HouseParts p, Matrix4x4 f, Noise.Rng r, WildHerbBed? bed, PlantingBed? soil)
    {
        for (var k = 0; k < 6; k++)
        {
            // These two numbers are drawn before the plant is seated, so a plant without room
            // still uses them up, but not those its leaves would have taken.
            var azimuth = 6.28f * r.Next();
            var h = 0.17f + 0.1f * r.Next();
            var upright = f * Matrix4x4.Translate(PlantingBed.PlantOffset(true, k));
            var foliage = upright;
            if (bed is not null && !bed.Seat(k, ref upright, out foliage)) continue;
            // When both helpers are given, the soil starts from the frame that the bed has already
            // moved, and its foliage frame replaces the bed's. With neither, the two frames stay
            // equal.
            soil?.Seat(k, ref upright, out foliage);

            p.paint.Add(PoppyStock(), foliage * Matrix4x4.TRS(new Vector3(0, 0.006f, 0), Rotation.Euler(0, Degrees(azimuth), 0), new Vector3(0.02f, 0.02f, 0.017f)),
                Geo.Mix(poppyLeaf, poppyBristle, 0.4f));
            // Four to seven leaves: k 3 gets seven, and k 4 begins again at four.
            for (var i = 0; i < 4 + k % 4; i++) Leaf(i);

            // Each of the five pieces starts as thick as the one before it ended, for example
            // 0.006 at j 1, so the stem tapers without steps.
            for (var j = 0; j < 5; j++) Straight(p.timber, upright, Stem(0.2f * j), Stem(0.2f * (j + 1)), 0.0064f - 0.0004f * j, 0.006f - 0.0004f * j, poppyLeaf);
            // Turns of 2.4 radians, near the golden angle, keep the prickles out of rows. Nine of
            // them divided by 11 end at 8.5 / 11 = 0.77 of the height, which leaves the stem bare
            // under the flower.
            for (var q = 0; q < 9; q++)
                HerbPrickle(p.paint, upright, Stem((q + 0.5f) / 11), 0.008f * Geo.Around(2.4f * q + azimuth) + new Vector3(0, 0.0018f, 0), 0.0015f, poppyBristle);

            // At t 1 the sideways bow is zero and the lean comes to 0.024 - 0.016, so the top
            // stands only about 0.008 off the vertical through the foot.
            var top = Stem(1);
            if (k < 4) OpenPoppy(p, upright, top, azimuth, k, r);
            if (k == 1)
            {
                var fork = Stem(0.67f);
                var bend = fork + 0.033f * Geo.Around(azimuth - 0.7f) + new Vector3(0, 0.042f, 0);
                var end = bend + 0.028f * Geo.Around(azimuth - 0.5f) + new Vector3(0, 0.009f, 0);
                Straight(p.timber, upright, fork, bend, 0.005f, 0.0046f, poppyLeaf);
                Straight(p.timber, upright, bend, end, 0.0047f, 0.0039f, poppyLeaf);
                // The end of the branch becomes the origin of a frame scaled by 0.81, hence the
                // zero place; the scale shrinks the whole flower, not just its petals.
                OpenPoppy(p, upright * Matrix4x4.TRS(end, Quaternion.Identity, new Vector3(0.81f)), Vector3.Zero, azimuth + 1.8f, 3, r);
            }
            if (k == 4)
            {
                var nod = top + 0.024f * Geo.Around(azimuth) - new Vector3(0, 0.006f, 0);
                Straight(p.timber, upright, top, nod, 0.005f, 0.005f, poppyLeaf);
                // Turns the head's own +Y, along which it grows from 0 to 1, downwards and a
                // little outwards: 0.42 out to 1 down is about 23 degrees off the plumb line.
                var lie = Rotation.FromTo(Vector3.UnitY, Vector3.Normalize(0.42f * Geo.Around(azimuth) - Vector3.UnitY));
                PoppyHead(p, upright * Matrix4x4.TRS(nod, lie, new Vector3(0.0125f, 0.034f, 0.0125f)), false);
            }
            if (k == 5) PoppyHead(p, upright * Matrix4x4.TRS(top, Rotation.Euler(0, Degrees(azimuth), 7), new Vector3(0.0145f, 0.04f, 0.0145f)), true);

            // It leans away and bows sideways, to the left and the right in turn
            Vector3 Stem(float t) => new Vector3(0, h * t, 0) + (0.024f * t * t + 0.019f * MathF.Sin(1.33f * MathF.PI * t)) * Geo.Around(azimuth)
                + (k % 2 == 0 ? 1 : -1) * 0.025f * MathF.Sin(MathF.PI * t) * Geo.Around(azimuth + 1.57f);

            void Leaf(int i)
            {
                var c = i % 3;
                // Three kinds by turns: 1 is the longest and lies nearly flat, in the colour of
                // old leaves, while 0 and 2 lift their tips.
                var (length, tip, arch) = c switch { 0 => (0.072f, 0.088f, 0.028f), 1 => (0.142f, -0.01f, 0.009f), _ => (0.102f, 0.041f, 0.028f) };
                var D = Geo.Around(2.4f * i + azimuth + 0.62f * (r.Next() - 0.5f));
                var root = 0.006f * D + new Vector3(0, 0.005f + 0.0025f * c, 0);
                var stalk = (0.015f + 0.011f * r.Next()) * D;
                // D is level, so the stalk gets its height only here; end is built from stalk and
                // inherits it.
                stalk.Y = 0.008f + 0.009f * r.Next();
                Straight(p.paint, foliage, root, stalk, 0.005f, 0.0038f, poppyLeaf);
                var end = stalk + (length + 0.042f * r.Next()) * D;
                end.Y += tip + 0.031f * r.Next();
                var tint = Geo.Mix(poppyLeaf, c == 1 ? poppyOldLeaf : poppyYoungLeaf, 0.14f + 0.17f * c);
                Lamina(p, foliage, stalk, end, 0.017f + 0.012f * r.Next(), arch, -0.009f, tint, poppyUnder, HerbBlade.BasalPoppy, 0.004f, 0);
            }
        }
    }

    static float Degrees(float radians) => radians * (180 / MathF.PI);

    /// <summary>One open flower, which nods the more the older it is.</summary>
    /// <param name="stage">Its age, 0 to 3.</param>
    static void OpenPoppy(HouseParts p, in Matrix4x4 parent, Vector3 at, float azimuth, int stage, Noise.Rng rand)
    {
        var head = parent * Matrix4x4.TRS(at, Rotation.Euler(0, Degrees(azimuth), 0) * Rotation.Euler(11 * stage + 19, 0, 8), Vector3.One);
        // The spread is widest at stage 2 and shrinks again at 3. It scales the petals' length
        // and, through 1 - open below, lifts those of a young flower and lowers those of a wide
        // one.
        var open = stage switch { 0 => 0.63f, 1 => 1.06f, 2 => 1.17f, _ => 0.85f };
        p.paint.Add(AlpineGrain, head * Geo.Mat(0, 0.001f, 0, 0.012f, 0.009f, 0.012f), poppyLeaf);

        var petals = 6 + stage % 2;
        for (var i = 0; i < petals; i++)
        {
            // At odd stages there are seven petals, so the first and the last are both outer ones
            // and lie side by side.
            var outer = i % 2 == 0;
            var D = Geo.Around(MathF.Tau * (i + 0.1f * MathF.Sin(4.5f * i + stage)) / petals);
            var length = open * (outer ? 0.054f : 0.046f) * (0.94f + 0.12f * rand.Next());
            // An outer petal at stage 2 gets -0.008 + 0.009 - 0.01 and up to 0.008 more, so it
            // ends just below the level of its root.
            var rise = 0.047f * (1 - open) + (outer ? 0.009f : 0.025f) + 0.008f * rand.Next() - (outer && stage == 2 ? 0.01f : 0);
            var top = Geo.Mix(Geo.Mix(poppyBlue, poppyLight, stage == 2 ? 0.46f : 0.11f), poppyIndigo, 0.06f * stage + 0.17f * (i % 3));
            Lamina(p, head, (outer ? 0.0048f : 0.0036f) * D + new Vector3(0, outer ? 0 : 0.0022f, 0), length * D + new Vector3(0, rise, 0),
                outer ? 0.0245f : 0.021f, -0.007f, 0.006f, top, Geo.Mix(top, poppyIndigo, 0.26f), HerbBlade.Petal, 0.0027f, 0);
        }

        p.paint.Add(AlpineGrain, head * Geo.Mat(0, 0.01f, 0, 0.009f, 0.016f, 0.009f), poppyUnder);
        Straight(p.paint, head, new Vector3(0, 0.012f, 0), new Vector3(0, 0.024f, 0), 0.0035f, 0.0036f, poppyUnder);
        for (var j = 0; j < 4; j++)
            Straight(p.paint, head, new Vector3(0, 0.024f, 0), 0.0042f * Geo.Around(1.571f * j) + new Vector3(0, 0.025f, 0), 0.0028f, 0.0028f, poppyBristle);
        for (var j = 0; j < 18; j++)
        {
            var D = Geo.Around(2.39996f * j);
            // Short and long stamens alternate, and the long ones end lower: 0.014 out at height
            // 0.015, against 0.009 out at 0.019.
            var tip = (0.009f + 0.005f * (j % 2)) * D + new Vector3(0, 0.019f - 0.004f * (j % 2), 0);
            Straight(p.paint, head, 0.004f * D + new Vector3(0, 0.003f, 0), tip, 0.0017f, 0.0014f, poppyIndigo);
            // The cross product runs along the ring, so each anther lies across its filament,
            // raised by about 19 degrees.
            var lie = Rotation.FromTo(Vector3.UnitY, Vector3.Normalize(Vector3.Cross(Vector3.UnitY, D) + new Vector3(0, 0.35f, 0)));
            p.paint.Add(AlpineGrain, head * Matrix4x4.TRS(tip, lie, new Vector3(0.0027f, 0.0046f, 0.0024f)), poppyAnther);
        }
    }
}
