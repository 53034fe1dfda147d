using static Reedhaven.Workshop.Sculpture;

namespace Reedhaven.Workshop;

/// <summary>A right hand at rest, a little closed: four fingers and a thumb of three joints each.</summary>
sealed class Palm
{
    /// <summary>To the side of the thumb, and out of the palm.</summary>
    static readonly Vector3 thumbwards = Vector3.UnitZ, inwards = Vector3.Normalize(new Vector3(-1, -1, 0));

    // Along the hand, towards the thumb, length, for index to pinky
    static readonly Vector3[] knuckles = [new(0.066f, 0.024f, 0.056f), new(0.069f, 0.008f, 0.062f), new(0.066f, -0.008f, 0.057f), new(0.060f, -0.023f, 0.046f)];

    static readonly Palm man = new(Figure.Man, 1.14f), woman = new(Figure.Woman, 0.98f);
    public static Palm Of(Figure figure) => figure.Female ? woman : man;

    readonly Vector3 wrist;
    readonly float size;
    readonly Vector3[][] joints = new Vector3[5][];

    Palm(Figure figure, float size)
    {
        (wrist, this.size) = (figure.Wrist, size);
        for (var f = 0; f < 4; f++)
        {
            var (along, aside, length) = (knuckles[f].X, knuckles[f].Y, knuckles[f].Z);
            joints[f] = Chain(Place(along, aside, 0), length, 10, 15, new Vector3(1, aside * 2.5f, 0));
        }
        joints[4] = Chain(Place(0.018f, 0.020f, 0.006f), 0.062f, 6, 17, new Vector3(0.86f, 0.52f, 0.30f));

        Vector3[] Chain(Vector3 at, float length, float first, float more, Vector3 way)
        {
            var chain = new Vector3[4];
            var angle = first * Maths.Radians;
            way = Vector3.Normalize(way);
            for (var k = 0; k < 4; k++)
            {
                chain[k] = at;
                var (sin, cos) = MathF.SinCos(angle);
                at += length * size * (0.44f - 0.10f * k) * (cos * Way(way) + sin * inwards);
                angle += more * Maths.Radians;
            }
            return chain;
        }
    }

    static Vector3 Way(Vector3 local) => local.X * Figure.ArmWay + local.Y * thumbwards + local.Z * inwards;

    /// <summary>Where a place of the hand is: along it, to the thumb's side and out of the palm.</summary>
    public Vector3 Place(float along, float aside, float inside) => wrist + size * Way(new(along, aside, inside));

    /// <summary>Joints 0 to 2 of a finger, and its tip.</summary>
    public Vector3 Joint(int finger, int joint) => joints[finger][joint];

    public float Thickness(int finger, int joint) => size * ((finger == 4 ? 0.0112f : finger == 3 ? 0.0086f : 0.0098f) - 0.0011f * joint);

    /// <summary>The hand without its fingers.</summary>
    public float Flat(Vector3 p)
    {
        var d = Melt(Limb(p, Place(0.020f, 0.012f, 0), Place(0.062f, 0.017f, 0), 0.0135f * size, 0.0125f * size), Limb(p, Place(0.020f, -0.010f, 0), Place(0.058f, -0.016f, 0), 0.0135f * size, 0.0115f * size), 0.022f * size);
        d = Melt(d, Limb(p, Place(0.020f, 0.016f, 0.004f), joints[4][1], 0.014f * size, 0.011f * size), 0.012f * size);
        return Melt(d, Limb(p, Place(-0.05f, 0, 0), Place(0.012f, 0, 0), 0.027f * size, 0.022f * size), 0.016f * size);
    }

    /// <summary>The finger bone that moves a place, and how much of it; −1 in the palm.</summary>
    public int Finger(Vector3 p, out float share)
    {
        int best = -1;
        share = 0;
        var nearest = 0.016f;
        for (var f = 0; f < 5; f++)
            for (var k = 0; k < 3; k++)
            {
                var d = Limb(p, joints[f][k], joints[f][k + 1], 0, 0);
                if (d >= nearest) continue;
                (nearest, best) = (d, f * 3 + k);
                var way = Vector3.Normalize(joints[f][k + 1] - joints[f][k]);
                share = k > 0 ? 1 : Maths.SmoothStep(-0.004f, 0.008f, Vector3.Dot(p - joints[f][0], way));
            }
        return share > 0 ? best : -1;
    }
}
