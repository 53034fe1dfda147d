/*
 * Sets props around the house's foot, then small things in its side gaps, then dressing along the
 * street. The draws here continue the house's one stream `r`, so adding or reordering one changes
 * those after it.
 */
namespace Reedhaven;

static partial class TibetanHouses
{
    // What stands around the house on the ground
    partial class Home
    {
        void Surroundings(HouseParts P)
        {
            var door = cx + doorOff;
            var set = AddUseProps(w, P, F, cx, frontZ, buildW, door, cx + pwX, pwHalf, use, age, r);

            foreach (var side in BothSides)
            {
                var gap = side < 0 ? slackL : slack - slackL;
                // A narrow gap short-circuits and uses no draw. With buildW 1 and gap 0.4, the
                // thing stands 0.7 from cx, mid-gap.
                if (gap >= 0.26f && r.Next() >= 0.35f) BesideWall(P, cx + (gap + buildW) / 2 * side);
            }

            // The cell in front must lie within 0.06 of the house's ground, or the street stays
            // bare.
            if (MathF.Abs(MathF.Max(w.CentreHeight(middle.i + row.fx, middle.j + row.fz), Grid.LandH) - ground) > 0.06f) return;
            ReadOnlySpan<float> avoid = [door, set, cx + pwX - pwHalf, cx + pwX, cx + pwX + pwHalf];
            SnowlandExtras.StreetDressing(w, P, F, r, cx, cz + uD / 2, buildW, avoid, 0.32f);
        }

        /// <summary>Something small in the gap to the neighbour, where the ground is even.</summary>
        void BesideWall(HouseParts P, float x)
        {
            // Lands 0.16 to 0.32 behind the front wall line.
            var z = cz + uD / 2 - 0.16f - 0.16f * r.Next();
            if (SnowlandExtras.LevelGround(w, F, x, z, 0.123f, 0.122f) is not { } y) return;

            const float Size = SnowlandExtras.BesideHouses;
            var T = F * Geo.Mat(x, y, z, Size, Size, Size);
            // The remainder folds a draw of exactly 1 back to case 0.
            switch ((int)(r.Next() * 4) % 4)
            {
                case 0: SnowlandExtras.FirewoodStack(P, T, default, 90, r, 0.3f); break;
                case 1: SnowlandExtras.ClayJar(P, T, default, r, 1.3f); break;
                case 2: SnowlandExtras.SackPile(P, T, default, r); break;
                default: SnowlandExtras.PottedFlowers(P, T, default, r, 1.5f); break;
            }
        }
    }
}
