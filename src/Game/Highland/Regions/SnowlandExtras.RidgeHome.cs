using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Stone towers in which people live
public static partial class SnowlandExtras
{
    /// <summary>Builds a tower on its plot, which reaches from −1 to 1 along x and z, with the street at +z.</summary>
    public static void RidgeHome(HouseParts p, Matrix4x4 f, int v, float age, out float top, out Vector3 sill, out Vector3 coping)
    {
        var plan = new TowerPlan(Maths.Mod(v, 3));
        p.stone.Add(TowerStone(plan.variant), f, Aged(Colours.White, age));
        if (p.kit is not null) TowerLights(p, f, plan);

        var home = new TowerHome(p, f, plan, age);
        top = home.Roof();
        home.Entrance();

        // The sill of the first window of full height above the door. Its stone has one size in the world.
        var stretch = f.AxisLengths;
        var first = Enumerable.Range(plan.below + 4, plan.courses).First(j => plan.OpeningAt(0, j) is { Foot: true, Head: false });
        var at = plan.At(0, plan.OpeningAt(0, first)!.Value.Middle, first * plan.Course, 0.05f);
        var deep = 0.058f / stretch.Z;
        p.stone.Box(f, at.X, at.Y - 0.02f, at.Z + 0.25f * deep, 0.052f / stretch.X, 0.04f, deep, StoneLight);
        sill = f.Point(at + new Vector3(0, 0, 0.37f * deep));

        var edge = plan.high + plan.Parapet;
        coping = f.Point(plan.At(0, 0.28f, edge, 0.06f));
        p.ridges.Add((f.Point(plan.At(0, 0.17f, edge, 0.06f)), f.Point(plan.At(0, 0.83f, edge, 0.06f))));
    }

    /// <summary>Behind openings one sees darkness by day. In the evening there is light behind the door and most slits.</summary>
    static void TowerLights(HouseParts p, Matrix4x4 f, TowerPlan plan)
    {
        // So deep inside that the sun hardly reaches it
        const float Deep = 0.42f;
        for (var face = 0; face < plan.ring.Length; face++)
            for (var j = 0; j < plan.courses; j++)
            {
                if (plan.OpeningAt(face, j) is not { Foot: true } o) continue;
                var last = j;
                while (plan.OpeningAt(face, last) is { Head: false }) last++;
                float foot = (j - 0.5f) * plan.Course, head = (last + 1.5f) * plan.Course, half = 1.6f * o.Half;
                var light = last > j + 1 ? 0.35f : Inhabited(Inside(o.Middle, head)) ? 0.7f : 0.02f;
                Span<Vector3> rim = [Inside(o.Middle - half, foot), Inside(o.Middle + half, foot), Inside(o.Middle + half, head), Inside(o.Middle - half, head)];
                Glow(p.kit.glow, Inside(o.Middle, (foot + head) / 2), rim, f.Vector(plan.At(face, 0.5f, foot, 0) - plan.At(face, 0.5f, foot, 1)), light);

                Vector3 Inside(float u, float y) => f.Point(plan.At(face, u, y, Deep));
            }
        DoorLamp(p, f * Matrix4x4.Translate(plan.At(0, 0.5f, plan.Entry + 0.25f, 0)));
    }
}
