/*
 * Builds small pavilions and a rock garden from boxes and kit models, all placed relative to a
 * frame T. SmallPavilion picks the shape and falls back to Kiosk when the kit lacks the model for
 * the wanted kind. Sizes, tints and extras come from successive draws on one Rand, so adding or
 * moving a draw changes everything drawn after it.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>One small pavilion for the walkways over the lakes, which have their own list of what stands.</summary>
    public static void WalkwayPavilion(HouseParts p, Matrix4x4 frame, int style, float seed) => SmallPavilion(p, frame, new Rand(seed), style);

    static void SmallPavilion(HouseParts P, Matrix4x4 T, Rand r, int kind)
    {
        // These null checks also cover WallPavilion, which reads the model's bounds without asking
        // again.
        if (kind == AgainstWall && P.kit[KitPart.WallPavilion] is not null) WallPavilion(P, T);
        else if (kind == SixSided && P.kit[KitPart.HexPavilion] is not null) HexPavilion(P, T, r);
        else Kiosk(P, T, r);
    }

    /// <summary>Four red posts under a lifted roof, with benches on three sides.</summary>
    public static void Kiosk(HouseParts P, Matrix4x4 T, Rand r)
    {
        P.stone.Box(T * Geo.Mat(0, 0.05f, 0, 0.82f, 0.1f, 0.82f), Geo.Vary(Stone, r.N(), 0.12f));
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2) Post(P, T, new Vector3(0.32f * x, 0.1f, 0.32f * z), 0.56f, 0.024f, RedShutter, true, r);

        if (P.kit[KitPart.Meirenkao] is { } bench)
        {
            // Stretches the bench to a length of 0.58 to fit between posts at ±0.32; a model 1.16
            // long gets a factor of 0.5. The side towards +z stays open.
            var scale = new Vector3(0.58f / bench.Bounds.Size.X, 0.13f, 0.13f);
            P.kit.Put(KitPart.Meirenkao, T, new Vector3(0, 0.1f, -0.29f), 0, scale);
            P.kit.Put(KitPart.Meirenkao, T, new Vector3(-0.29f, 0.1f, 0), 90, scale);
            P.kit.Put(KitPart.Meirenkao, T, new Vector3(0.29f, 0.1f, 0), -90, scale);
        }

        HipRoof(P, T, 0.64f, 0.64f, 0.64f, 0.38f, 0.18f, 0, 0.2f, 1, Geo.Vary(Roof, r.N(), 0.04f), OpenRoof);
        // The roof starts at 0.64 and rises by 0.38, hence 1.02; the three numbers change
        // together.
        Finial(P, T, new Vector3(0, 1.02f, 0), 0.2f);
        if (r.N() < 0.6f) Lantern(P, T, new Vector3(0, 0.63f, 0), 0.07f);
    }

    public static void HexPavilion(HouseParts P, Matrix4x4 T, Rand r)
    {
        P.stone.Box(T * Geo.Mat(0, 0.03f, 0, 0.86f, 0.06f, 0.86f), Geo.Vary(Stone, r.N(), 0.12f));
        var yaw = r.N() < 0.5f ? 0 : 30;
        P.kit.Put(KitPart.HexPavilion, T, new Vector3(0, 0.05f, 0), yaw, new Vector3(1 + 0.1f * r.N()));
        if (r.N() < 0.6f) Lantern(P, T, new Vector3(0, 0.62f, 0), 0.06f);
    }

    static void WallPavilion(HouseParts P, Matrix4x4 T)
    {
        var size = P.kit[KitPart.WallPavilion]!.Bounds.Size;
        // One factor on all axes keeps the proportions: a model 2 wide and 1.4 deep shrinks by
        // 0.49 to 0.98 by 0.69.
        P.kit.Put(KitPart.WallPavilion, T, Vector3.Zero, 0, new Vector3(0.98f / MathF.Max(size.X, size.Z)));
    }

    /// <summary>Rocks in one corner of a pavilion's cell and stepping stones in the other.</summary>
    static void WatersideGarden(HouseParts P, Matrix4x4 T, Rand r)
    {
        if (P.kit[KitPart.Taihu] is not null)
        {
            var yaw = 360 * r.N();
            P.kit.Put(KitPart.Taihu, T, new Vector3(-0.4f, 0, -0.34f), yaw, new Vector3(0.44f + 0.1f * r.N()));
            if (P.kit[KitPart.RockGarden] is not null)
                P.kit.Put(KitPart.RockGarden, T, new Vector3(-0.26f, 0, -0.22f), 360 * r.N(), new Vector3(0.22f));
        }
        else if (Rocks.Meshes is { Length: > 0 } rocks)
        {
            for (var q = 0; q < 2; q++)
            {
                var rock = Of(r, rocks);
                // The first rock ends up 0.36 × 1.5 = 0.54 high and slender, the second 0.16. The
                // 0.01 keeps a flat mesh from dividing by zero.
                var scale = (q == 0 ? 0.36f : 0.16f) / MathF.Max(rock.Bounds.Size.Y, 0.01f);
                var size = scale * (q == 0 ? new Vector3(0.6f, 1.5f, 0.6f) : Vector3.One);
                var x = (q == 0 ? -0.42f : -0.3f) + 0.08f * r.N();
                var turn = MathF.Tau * r.N();
                // Raises the rock until its lowest point touches the ground: a lowest point of
                // -0.5 at a height factor of 0.54 gives 0.27.
                var at = Geo.Mat(x, -rock.Bounds.Min.Y * size.Y, 0.12f * q - 0.36f, size.X, size.Y, size.Z, turn);
                P.stone.Add(rock, T * at, Geo.Vary(GardenRock, r.N(), 0.06f));
            }
        }

        for (var q = 0; q < 3; q++)
        {
            var x = 0.36f + 0.12f * MathF.Cos(0.5f * q + 0.3f);
            var step = Geo.Mat(x, 0.012f, 0.16f * q - 0.34f, 0.14f, 0.024f, 0.11f, r.N());
            P.stone.Box(T * step, Geo.Vary(Stone, r.N(), 0.08f));
        }
    }
}
