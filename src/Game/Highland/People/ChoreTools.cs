/*
 * Builds the tools of each chore from tubes, boxes, ellipsoids and lofts, which are appended to
 * the mesh the caller passes in. InHand and Beside each switch on the task, and a task without a
 * case leaves the mesh as it was: herding has nothing beside it, and prostrating nothing in the
 * hand. Stick, Rim and Round are the shared pieces beneath both. Some measures are tied to other
 * code, above all the rake and the tray, on which HighlandDryingGrain moves its grains.
 */
using Task = Reedhaven.Townsfolk.HighlandTask;

namespace Reedhaven;

/// <summary>What people of the highland work with: for each chore the thing in the hand, and the one that stands or hangs beside it.</summary>
static class ChoreTools
{
    static readonly Color wood = Geo.Hex("#69472f"), straw = Geo.Hex("#bd9750"), copper = Geo.Hex("#ac784c"), dark = Geo.Hex("#483a2e"), cord = Geo.Hex("#927356");

    /// <summary>From a pot's foot to the top of its bail, and from a rake's grip to its edge.</summary>
    public const float PotBail = 0.369f, RakeLength = 0.32f;

    public static void InHand(CreatureMesh m, Task task)
    {
        switch (task)
        {
            case Task.Carry:
                // One long, to be stretched
                Stick(m, default, Vector3.UnitY, 0.011f, straw);
                break;
            case Task.Turn:
                // The drum reaches from 0 to 0.23, while its stick, made in Beside, runs from -0.2
                // to 0.27 and so passes through it with 0.04 to spare above.
                Stick(m, default, new(0, 0.23f, 0), 0.09f, copper);
                Rim(m, 0.035f, 0.092f, straw);
                Rim(m, 0.205f, 0.092f, straw);
                // The weight on its chain
                Stick(m, new(0.08f, 0.13f, 0), new(0.18f, 0.095f, 0), 0.008f, dark);
                m.Ellipsoid(new(0.19f, 0.088f, 0), new(0.025f), copper);
                break;
            case Task.Dry:
                Stick(m, new(0, 0, -0.034f), new(0, 0.012f, 0.29f), 0.013f, wood);
                m.Box(new(0, 0.007f, 0.295f), new(0.204f, 0.024f, 0.045f), wood);
                // The working edge lies at z = RakeLength, where HighlandDryingGrain.Sweep looks
                // for it, and its half width of 0.102 equals Blade there. Change them together.
                Stick(m, new(-0.102f, 0, 0.32f), new(0.102f, 0, 0.32f), 0.006f, straw);
                break;
            case Task.Herd:
                m.Tube(new(0.012f, -0.275f, 0), new(0, 0.28f, 0), 0.023f, 0.021f, wood);
                // Each piece starts at the point and radius where the last one ended, so the staff
                // shows no step at its joints.
                m.Tube(new(0, 0.28f, 0), new(0.028f, 0.69f, 0.016f), 0.021f, 0.017f, wood);
                m.Tube(new(0.028f, 0.69f, 0.016f), new(0.092f, 0.89f, 0.034f), 0.017f, 0.013f, straw);
                // Five wraps, each 0.019 high at a spacing of 0.021, and slightly thicker than the
                // staff so that they show.
                for (var i = 0; i < 5; i++) m.Tube(new(0, 0.021f * i - 0.05f, 0), new(0, 0.021f * i - 0.031f, 0), 0.024f, 0.025f, cord);
                ReadOnlySpan<Vector3> loop = [new(0.02f, -0.067f, 0), new(0.072f, -0.13f, 0.012f), new(0.055f, -0.176f, 0.018f), new(0.012f, -0.095f, 0.01f)];
                for (var i = 1; i < loop.Length; i++) Stick(m, loop[i - 1], loop[i], 0.007f, cord);
                break;
            case Task.Churn:
                Stick(m, new(0, -0.71f, 0), new(0, 0.045f, 0), 0.03f, wood);
                Stick(m, new(-0.18f, 0, 0), new(0.18f, 0, 0), 0.027f, wood);
                break;
        }
    }

    public static void Beside(CreatureMesh m, Task task)
    {
        switch (task)
        {
            case Task.Carry:
                // The profile climbs the outside, turns over the lip at 0.251 and comes back down
                // inside to 0.206, which gives the rim its thickness.
                m.Loft([Round(0, 0.09f), Round(0.018f, 0.103f), Round(0.245f, 0.128f), Round(0.251f, 0.118f), Round(0.206f, 0.113f)], copper, 16);
                Rim(m, 0.023f, 0.106f, dark);
                Rim(m, 0.201f, 0.126f, copper);
                for (var i = 0; i < 12; i++) Stick(m, Bail(i), Bail(i + 1), 0.01f, dark);
                break;
            case Task.Turn:
                Stick(m, new(0, -0.2f, 0), new(0, 0.27f, 0), 0.018f, wood);
                break;
            case Task.Dry:
                DryingTray(m);
                break;
            case Task.Churn:
                // Here too the wall turns inwards at the top and ends at 0.533; the flat ellipsoid
                // at 0.55 closes the opening with the same radius, 0.129.
                m.Loft([Round(0.02f, 0.125f), Round(0.045f, 0.141f), Round(0.63f, 0.153f), Round(0.677f, 0.153f), Round(0.677f, 0.131f), Round(0.533f, 0.129f)], wood, 18);
                m.Ellipsoid(new(0, 0.55f, 0), new(0.129f, 0.008f, 0.129f), Geo.Hex("#b59265"), seg: 18, rings: 4);
                // The radius grows with height as the wall widens: about 0.145 for the lowest hoop
                // and 0.156 for the highest.
                foreach (var y in (ReadOnlySpan<float>)[0.057f, 0.21f, 0.53f, 0.66f]) Rim(m, y, 0.144f + 0.018f * y, copper);
                break;
            case Task.Prostrate:
                // Planks 0.102 wide at a spacing of 0.108 leave gaps of 0.006. In C# -1 % 2 is -1,
                // so comparing with 0 keeps the colours alternating left of the middle too.
                for (var i = -2; i <= 2; i++) m.Box(new(0.108f * i, 0.012f, 0), new(0.102f, 0.024f, 1.72f), i % 2 == 0 ? wood : dark);
                break;
        }

        static Vector3 Bail(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 12);
            // Half a circle in twelve steps. Its top, at i = 6, is 0.236 + 0.133 = 0.369, which
            // PotBail must match.
            return new Vector3(0.126f * cos, 0.236f + 0.133f * sin, 0);
        }
    }

    static void DryingTray(CreatureMesh m)
    {
        for (var x = -1; x <= 1; x += 2)
        {
            for (var z = -1; z <= 1; z += 2) Stick(m, new(0.32f * x, 0, 0.179f * z), new(0.3f * x, 0.605f, 0.16f * z), 0.026f, dark);
            m.Box(new(0.35f * x, 0.665f, 0), new(0.029f, 0.064f, 0.43f), wood);
            // Here x serves as the sign for z, so the one loop also sets the two long walls.
            m.Box(new(0, 0.665f, 0.205f * x), new(0.69f, 0.064f, 0.027f), wood);
            m.Box(new(0.29f * x, 0.59f, 0), new(0.056f, 0.036f, 0.395f), straw);
            Stick(m, new(0.314f * x, 0.19f, -0.172f), new(0.298f * x, 0.579f, 0.15f), 0.015f, wood);
        }
        // The top of this board is at 0.621 + 0.025 = 0.646, the Floor on which
        // HighlandDryingGrain lays its grains.
        m.Box(new(0, 0.621f, 0), new(0.72f, 0.05f, 0.43f), wood);
    }

    static Vector4 Round(float y, float r) => new(y, r, r, 0);

    static void Stick(CreatureMesh m, Vector3 a, Vector3 b, float r, Color c) => m.Tube(a, b, r, r, c, seg: 10);

    /// <summary>A hoop around something upright.</summary>
    static void Rim(CreatureMesh m, float y, float r, Color c)
    {
        // Sixteen straight pieces of 22.5 degrees each; At(16) comes round to At(0) and closes the
        // hoop.
        for (var k = 0; k < 16; k++) Stick(m, At(k), At(k + 1), 0.014f, c);

        Vector3 At(int k)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.PI / 8);
            return new Vector3(r * cos, y, r * sin);
        }
    }
}
