/*
 * Puts small groups of household goods before house walls. WallFoot filters the spots from
 * FootSpots by height, free space and flatness, then adds FootGroup to the plan with a scaled
 * frame and a seed from the cell. When the plan builds it, FootGroup draws one of six arrangements
 * and sets its goods through Put. The random draws come from one sequence, so adding, removing or
 * moving a draw changes what follows it in the group.
 */
namespace Reedhaven;

// Jars, baskets, firewood and pots that gather at the foot of house walls.
public static partial class Houses
{
    /// <summary>The size of the groups; what stands in them is given in units of this.</summary>
    const float FootScale = 0.1792f;

    static readonly Good[] footJars = [Good.JarWine1, Good.JarWine2, Good.JarWine3, Good.ClayJar];

    static void WallFoot(World w, IslandTerrain t, DetailPlan plan)
    {
        if (!plan.Has(Good.ClayJar)) return;
        foreach (var (at, dir, i, j) in FootSpots(w))
        {
            // Not on hillsides, and only on level ground
            if (t.HeightAt(Grid.CellX(i), Grid.CellZ(j)) > 1.25f || plan.Occupied(at, 0.2f)) continue;
            var along = 0.25f * new Vector2(-dir.Y, dir.X);
            var height = t.HeightAt(at.X, at.Y);
            // The ground may differ by at most 0.05 at 0.25 to either side along the wall, and by
            // 0.06 at 0.2 out from it; otherwise goods set at one height would float or sink.
            if (Step(at + along) > 0.05f || Step(at - along) > 0.05f || Step(at - 0.2f * dir) > 0.06f) continue;
            plan.occupied.Add(at);
            // dir points to the wall, so the negated angle turns +z away from it and leaves the
            // wall at −z, as FootGroup expects.
            plan.Add(FootGroup, Geo.Mat(at.X, height, at.Y, FootScale, FootScale, FootScale, MathF.Atan2(-dir.X, -dir.Y)), Grid.Hash(i, j, 977));

            float Step(Vector2 p) => MathF.Abs(t.HeightAt(p.X, p.Y) - height);
        }
    }

    /// <summary>One of six groups, the wall behind it at −z.</summary>
    public static void FootGroup(HouseParts P, Matrix4x4 T, Rand r)
    {
        // The remainder keeps the result within 0 to 5 even if the draw were exactly 1.
        switch ((int)(6 * r.N()) % 6)
        {
            case 0:
                Put(Good.Urn, 0, 0.1f, Turn(), 1.15f);
                var bucket = 0.75f + 0.15f * r.N();
                Put(Good.Bucket, bucket, 0.35f, Turn());
                if (r.N() < 0.5f) Put(Good.BucketLow, -0.7f, 0.3f, Turn());
                break;
            case 1:
                var more = (int)(3 * r.N());
                // Three bundles at the least, as the bound is inclusive. With more = 1 there are
                // four, centred before the jitter at x = -0.63, -0.21, 0.21 and 0.63.
                for (var k = 0; k <= more + 2; k++)
                {
                    var x = (k - (more + 2) / 2f) * 0.42f + (r.N() - 0.5f) * 0.06f;
                    var z = 0.06f * r.N() + 0.02f;
                    var turn = Turn();
                    Put(Good.Logs, x, z, turn, 0.85f + 0.3f * r.N());
                }
                var last = (r.N() - 0.5f) * 0.6f;
                Put(Good.Logs, last, 0.75f, Turn(), 1.25f);
                // Half the width of the row plus 0.45, so the basket stands clear of the last
                // bundle: 1.29 for four bundles.
                if (r.N() < 0.5f) Put(Good.BasketB, (more + 3) * 0.21f + 0.45f, 0.35f, Turn());
                break;
            case 2:
                var jars = (int)(3 * r.N()) + 2;
                for (var k = 0; k < jars; k++)
                {
                    var jar = Of(r, footJars);
                    var x = (k - (jars - 1) / 2f) * 0.55f + (r.N() - 0.5f) * 0.08f;
                    var turn = Turn();
                    // Odd jars stand 0.12 further from the wall, which staggers the row. Three
                    // jars lie around -0.55, 0 and 0.55.
                    Put(jar, x, 0.12f * (k % 2) + 0.05f, turn, 0.9f + 0.2f * r.N());
                }
                if (r.N() < 0.5f) Put(Good.JarTall, jars * 0.275f + 0.2f, 0.5f, Turn());
                break;
            case 3:
                Put(Good.BasketA, -0.4f, 0.1f, Turn());
                Put(Good.BasketC, 0.3f, 0.15f, Turn(), 0.95f);
                Put(Good.SackFat, 0.95f, 0.05f, Turn());
                if (r.N() < 0.5f) Put(Good.TrayBasket, -0.1f, 0.75f, Turn());
                break;
            case 4:
                var pots = (int)(2 * r.N()) + 2;
                for (var k = 0; k < pots; k++)
                {
                    var x = (k - (pots - 1) / 2f) * 0.6f + (r.N() - 0.5f) * 0.1f;
                    var z = 0.12f * r.N() + 0.1f;
                    var turn = Turn();
                    Put(k % 2 == 1 ? Good.PotPlant2 : Good.PotPlant, x, z, turn, 0.9f + 0.25f * r.N());
                }
                break;
            default:
                Put(Good.Barrel, -0.35f, 0.05f, Turn());
                // Turned by no more than 15 degrees either way, so the crate stays roughly square
                // to the wall.
                Put(Good.Crate, 0.45f, 0.1f, (r.N() - 0.5f) * 30);
                if (r.N() < 0.5f) Put(Good.StoolLow, 0.2f, 0.85f, Turn());
                break;
        }

        float Turn() => 360 * r.N();

        void Put(Good k, float x, float z, float turn, float scale = 1)
        {
            // A good that is not there is left out without its tint being drawn, so the later
            // draws of the group then shift by one.
            if (P.goods?.Has(k) == true) P.goods.Put(k, T, new Vector3(x, 0, z), turn, scale, Geo.Vary(Colours.White, r.N(), 0.08f));
        }
    }
}
