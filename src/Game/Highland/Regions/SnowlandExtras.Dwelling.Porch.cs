/*
 * Adds what two sorts of house have beyond their rooms: a porch with goods before a tea house or
 * inn, and a chapel with flags and a canopy over the door for a chapel house. Yard calls one or
 * the other by the kind of house. Both take their measures from fields the constructor has fixed
 * and add shapes to p through f, so neither depends on Storeys having run.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

public static partial class SnowlandExtras
{
    // Roofs before the door
    partial class Dwelling
    {
        /// <summary>The porch of a tea house or inn, with what its guests use or leave there.</summary>
        /// <param name="hand">The side of the kettle and the sacks.</param>
        void Porch(int hand)
        {
            // Floor on a footing with a step, posts beside the door, beam and roof
            AddBatteredBox(p.stone, f, new(cx, -0.15f, front + 0.135f), new(width - 0.03f, 0.495f, 0.25f), 0.02f, Worn(TibetanHouses.PlinthStone));
            Step(front + 0.285f);
            Deck(cx, front + 0.145f, width, 0.285f, Floor);
            var posts = variant == 2 ? 4 : 3;
            for (var j = 0; j < posts; j++)
            {
                var x = cx + (0.9f * j / (posts - 1) - 0.45f) * width;
                // A post that would block the door is pushed out beside it. At variant 0 the
                // middle one of three falls exactly on DoorAt, which is not greater, so it goes
                // towards −x. Set 0.047 from the opening and half of 0.07 thick, it leaves 0.012
                // clear.
                if (MathF.Abs(x - DoorAt) < doorWidth / 2 + 0.03f) x = DoorAt + (x > DoorAt ? 1 : -1) * (doorWidth / 2 + 0.047f);
                Post(x, front + 0.26f, Floor, 0.65f, 0.07f);
            }
            Box(p.timber, cx, 0.67f, front + 0.26f, width + 0.034f, 0.066f, 0.093f, TimberRed);
            // Heights given are middles, and the parts bite into each other: posts end at 0.65
            // inside the beam (0.637 to 0.703), and these boards begin at 0.6975.
            Deck(cx, front + 0.155f, width + 0.045f, 0.35f, 0.72f);

            // On the side away from the door, to keep the way in free; a door at cx itself gives
            // +x.
            var aside = cx + 0.33f * width * (DoorAt <= cx ? 1 : -1);
            if (kind == RegionalHome.Teahouse)
            {
                Trestle(p, f, new(cx + 0.39f * hand, 0.145f, front + 0.155f), 0.31f, 0.17f, 0.165f);
                Kettle(p, f, new(cx + 0.38f * hand, 0.311f, front + 0.155f), 0.44f);
                Trestle(p, f, new(aside, 0, front + 0.39f), 0.32f, 0.115f, 0.15f);
                foreach (var side in BothSides)
                    p.roof.Add(DrinkingBowl, f * Geo.Mat(cx + 0.39f * hand + 0.07f * side, 0.348f, front + 0.209f, 0.037f, 0.027f, 0.037f), BronzeDark);
            }
            else
            {
                SackPile(p, f, new(cx + 0.41f * hand, 0.145f, front + 0.16f), r);
                FoldedSaddle(p, f * Geo.Mat(cx - 0.41f * hand, 0.145f, front + 0.14f, 1.3f, 1.3f, 1.3f));
                Trestle(p, f, new(aside, 0, front + 0.39f), 0.44f, 0.2f, 0.17f);
                FoldedSaddle(p, f * Geo.Mat(aside, 0.194f, front + 0.39f, 0.44f, 0.44f, 0.44f, MathF.PI / 2));
            }

            if (variant == 0) return;
            var cloth = kind == RegionalHome.Teahouse ? Bianma : Cobalt;
            WovenRunner(p, f, cx + 0.28f * hand, 0.765f, front + 0.005f, width * (variant == 1 ? 0.51f : 0.76f), 0.59f, 0.23f, cloth, laidFlat: false);
        }

        /// <summary>A chapel on the roof, with flags down to its front, and a little roof over the door.</summary>
        void Chapel()
        {
            var (w, aside) = variant switch { 0 => (0.9f, 0), 1 => (0.6f, 0.19f), _ => (1.02f, -0.08f) };
            var (d, high) = variant == 1 ? (0.68f, 0.54f) : (0.44f, 0.4f);
            // The back stays at z = −0.68 whatever the depth, so a deeper chapel only comes
            // forward: face is −0.24 for 0.44 and 0 for 0.68. Top allows for the chapel with a
            // constant of its own, which does not follow high.
            float x = cx + aside, z = -0.68f + d / 2, y = wallTop + Parapet, face = z + d / 2;
            InhabitedRoom(p, f, x, z, w, d, y, high, Fabric.Wash, RedWall, r, [new(0, 0, 0, 0.23f, 0.33f, walk: true), new(1, 0, 0.15f, 0.12f, 0.14f)]);
            Box(p.timber, x, y + high + 0.024f, z, w + 0.1f, 0.048f, d + 0.105f, TimberDark);
            Box(p.stone, x, y + high + 0.064f, z, w + 0.12f, 0.033f, d + 0.13f, StoneLight);
            RoofSnow(p, f, new(x, y + high + 0.0805f, z), w + 0.03f, d + 0.04f, 0.045f);

            foreach (var side in BothSides) Post(x + side * 0.301f * w, face + 0.15f, y, y + 0.32f, 0.035f);
            Box(p.timber, x, y + 0.343f, face + 0.085f, 0.7f * w, 0.045f, 0.225f, TimberRed);

            foreach (var side in BothSides)
            {
                Vector3 mast = new(cx + 0.28f * width * side, y + 0.28f, front - 0.15f), eave = new(x + 0.46f * w * side, y + high + 0.079f, face);
                Post(mast.X, mast.Z, y, y + 0.29f, 0.02f);
                AddSmoothPrayerFlags(p.paint, f, eave, mast, 0.042f, 0.75f);
            }

            var gateway = variant == 2 ? 0.7f : 0.52f;
            foreach (var side in BothSides) Post(DoorAt + side * (gateway - 0.06f) / 2, front + 0.26f, 0, 0.66f, 0.044f);
            Deck(DoorAt, front + 0.145f, gateway, 0.34f, 0.68f);
        }
    }
}
