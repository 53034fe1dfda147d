namespace Reedhaven;

public static partial class SnowlandExtras
{
    static readonly HighlandSkin?[] herdCoats = new HighlandSkin?[8];

    /// <summary>The first vertex of each yak's tail.</summary>
    static readonly int[] TailStart = new int[4];

    /// <summary>The living animal of a coat: 0 to 3 yaks, 4 a ram, 5 a ewe, 6 and 7 a mastiff, which can lie down. Made when first asked for.</summary>
    public static HighlandSkin HerdSkin(int coat)
    {
        if (coat == 7) coat = 6;
        if (herdCoats[coat] is { } known && known.mesh.Alive()) return known;

        var rig = new WildlifeSculpt();
        HighlandSkin skin;
        if (coat < 4)
        {
            Skeleton(rig, new(0, 0.224f, 0.174f), new(0.08f, 0.208f, 0.151f), 0.011f, -0.186f, -0.021f, new(0, 0.277f, -0.241f));
            skin = rig.BindMesh(SculptYak(coat, rig));
        }
        else if (coat < 6)
        {
            Skeleton(rig, new(0, 0.119f, 0.07f), new(0.035f, 0.083f, 0.054f), 0.007f, -0.063f, -0.008f, new(0, 0.118f, -0.088f));
            skin = rig.BindMesh(SculptSheep(coat == 4, rig));
            FitSheepStep(skin.mesh);
        }
        else
        {
            Skeleton(rig, new(0, 0.136f, 0.074f), new(0.04f, 0.101f, 0.062f), 0.008f, -0.081f, -0.01f, new(0, 0.121f, -0.099f));
            var walk = SculptMastiff(rest: false, rig, morph: false);
            FitMastiffRest(walk);
            skin = rig.BindMesh(walk);
        }
        return herdCoats[coat] = skin;
    }

    /// <summary>Neck, four legs and tail. The right foreleg and the left hind leg stand a little further forward.</summary>
    static void Skeleton(WildlifeSculpt rig, Vector3 neck, Vector3 foreleg, float foreStep, float hindZ, float hindStep, Vector3 tail)
    {
        rig.Reserve("neck", neck);
        for (var leg = 0; leg < 4; leg++)
        {
            var side = leg % 2 == 0 ? -1 : 1;
            var z = leg < 2 ? foreleg.Z + side * foreStep : hindZ + side * hindStep;
            rig.Reserve($"leg {leg}", new(side * foreleg.X, foreleg.Y, z));
        }
        rig.Reserve("tail", tail);
    }
}
