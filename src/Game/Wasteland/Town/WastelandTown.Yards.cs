namespace Reedhaven;

// What lies around a lot. Each of these begins with the same numbers, so a lot that is drawn again gets all of it anew.
public static partial class WastelandTown
{
    /// <summary>The cells of a lot, seen from their four sides: below, above, left and right.</summary>
    readonly record struct Plot(int X, int Z, int Width, int Depth)
    {
        public int Length(int side) => side < 2 ? Width : Depth;

        /// <summary>The cell that lies before a cell of a side.</summary>
        public (int I, int J) Before(int side, int k) => side switch
        {
            0 => (X + k, Z - 1),
            1 => (X + k, Z + Depth),
            2 => (X - 1, Z + k),
            _ => (X + Width, Z + k),
        };

        /// <summary>A place in the world so far along a side and outside it.</summary>
        public Vector2 At(int side, float along, float outside) => side switch
        {
            0 => new Vector2(X + along, Z - outside),
            1 => new Vector2(X + along, Z + Depth + outside),
            2 => new Vector2(X - outside, Z + along),
            _ => new Vector2(X + Width + outside, Z + along),
        } - new Vector2(48);
    }

    /// <summary>Nothing is built or paved there.</summary>
    static bool IsFree(World w, int i, int j) => w.Inside(i, j) && w.G(i, j) == Ground.Land && w.F(i, j) < Feature.House;

    static void AddOnGround(IslandTerrain t, string id, Vector2 at, float yaw, float scale) => AddPiece(id, new Vector3(at.X, t.HeightAt(at.X, at.Y), at.Y), yaw, scale);

    static void Yard(World w, IslandTerrain t, Plot plot, Noise.Rng r)
    {
        for (var side = 0; side < 4; side++)
            for (var k = 0; k < plot.Length(side); k++)
            {
                var (i, j) = plot.Before(side, k);
                if (!IsFree(w, i, j) || r.Next() > 0.6f) continue;
                var count = r.Next() < 0.35f ? 2 : 1;
                for (var n = 0; n < count; n++)
                {
                    var along = k + 0.1f + 0.8f * r.Next();
                    var outside = 0.1f + 0.25f * r.Next();
                    var id = Noise.Pick(yardJunk, r.Next());
                    var yaw = 360 * r.Next();
                    var scale = 0.9f + 0.25f * r.Next();
                    AddOnGround(t, id, plot.At(side, along, outside), yaw, scale);
                }
            }
    }

    /// <summary>Before one of its sides lies nothing but land. What is built farther away does not count, or a camp would move with it.</summary>
    static bool LooksOut(World w, Plot plot)
    {
        const int Open = 6;
        for (var side = 0; side < 4; side++)
        {
            var away = 0;
            for (; away < Open; away++)
            {
                var at = plot.At(side, plot.Length(side) / 2f, away + 0.5f);
                if (!IsFree(w, Grid.Cell(at.X), Grid.Cell(at.Y))) break;
            }
            if (away == Open) return true;
        }
        return false;
    }

    /// <summary>A camp, where the town ends and at bunkers.</summary>
    static void Compound(Kind kd, World w, IslandTerrain t, Plot plot, Noise.Rng r)
    {
        if (!LooksOut(w, plot) && !kd.type.StartsWith("TD_Bunke", StringComparison.Ordinal)) return;
        if (r.Next() > 0.6f) return;
        for (var tries = (int)(5 * r.Next()) + 2; tries > 0; tries--)
        {
            var side = (int)(4 * r.Next()) % 4;
            var along = r.Next() * plot.Length(side);
            var outside = 0.5f + 1.3f * r.Next();
            var at = plot.At(side, along, outside);
            if (!IsFree(w, Grid.Cell(at.X), Grid.Cell(at.Y))) continue;
            var id = Noise.Pick(campThings, r.Next());
            var yaw = 90 * Maths.Round(4 * r.Next());
            AddOnGround(t, id, at, yaw + 14 * (r.Next() - 0.5f), 1);
        }
    }

    /// <summary>Loose plates, wire netting or concrete panels around a lot, with gaps.</summary>
    static void Fence(World w, IslandTerrain t, Plot plot, Noise.Rng r)
    {
        if (r.Next() < 0.45f) return;
        var c = r.Next();
        if (c >= 0.5f)
        {
            Panels(w, t, plot, r, chain: c < 0.82f);
            return;
        }
        for (var side = 0; side < 4; side++)
            for (var k = 0; k < plot.Length(side); k++)
            {
                var (i, j) = plot.Before(side, k);
                if (!IsFree(w, i, j)) continue;
                for (var u = 0.08f; u < 0.95f; u += 0.2f)
                {
                    if (r.Next() < 0.15f) continue;
                    var yaw = (side < 2 ? 0 : 90) + 10 * (r.Next() - 0.5f);
                    var id = Noise.Pick(fencePieces, r.Next());
                    AddOnGround(t, id, plot.At(side, k + u, FenceOutside), yaw, 0.9f + 0.2f * r.Next());
                }
            }
    }

    const float FenceOutside = 0.03f;

    static void Panels(World w, IslandTerrain t, Plot plot, Noise.Rng r, bool chain)
    {
        var step = chain ? 0.51615f : 0.527f;
        for (var side = 0; side < 4; side++)
            for (var k = 0; k < plot.Length(side); k++)
            {
                var (i, j) = plot.Before(side, k);
                if (!IsFree(w, i, j)) continue;
                for (var u = step / 2; u < 1; u += step)
                {
                    var v = r.Next();
                    if (v < 0.08f) continue;
                    var id = chain
                        ? v switch { < 0.4f => "city.damaged-chain-link-fence", < 0.46f => "city.chain-link-single-gate", _ => "city.chain-link-fence" }
                        : v switch { < 0.55f => "city.precast-concrete-fence", < 0.7f => "td.TD_Fence_A_4m_01", < 0.85f => "td.TD_Fence_A_4m_02", _ => "td.TD_Fence_A_4m_03" };
                    var yaw = (side < 2 ? 0 : 90) + 4 * (r.Next() - 0.5f);
                    AddPanel(t, id, plot.At(side, k + u, FenceOutside), yaw);
                }
            }
    }

    /// <summary>Puts up a panel so low that neither end hangs in the air; where that would bury the other end there is a gap.</summary>
    static void AddPanel(IslandTerrain t, string id, Vector2 at, float yaw)
    {
        if (PieceOf(id) is not { } e) return;
        var (sin, cos) = MathF.SinCos(yaw * Maths.Radians);
        float lowest = float.MaxValue, highest = float.MinValue;
        for (var n = -2; n <= 2; n++)
        {
            var foot = at + n / 4f * e.size.X * e.scale * new Vector2(cos, -sin);
            var ground = t.MeshHeightAt(foot.X, foot.Y);
            (lowest, highest) = (MathF.Min(lowest, ground), MathF.Max(highest, ground));
        }
        if (highest - lowest < 0.2f) AddPiece(id, new Vector3(at.X, lowest, at.Y), yaw);
    }
}
