namespace Reedhaven.Workshop;

// Small tiled roofs with the curve and the raised corners of the town.
public sealed partial class Sculpture
{
    static readonly Skin soffit = Skin.Wood("#6a4a34");
    static readonly Skin ridge = Skin.Stone("#55595a");

    /// <summary>
    /// A roof of equal sides around the vertical axis, from the eaves up to a smaller radius: a pavilion's cap
    /// or one storey of a pagoda. Radii reach to the corners; corners rise by a lift.
    /// </summary>
    public void TentRoof(int sides, float eave, float top, float foot, float peak, float lift, int across = 4, int along = 3, float turn = 0)
    {
        var skin = Skin;
        for (var k = 0; k < sides; k++)
        {
            float a = MathF.Tau * (k + 0.5f) / sides + turn, b = MathF.Tau * (k - 0.5f) / sides + turn;
            Vector3 from = new(MathF.Sin(b), 0, MathF.Cos(b)), to = new(MathF.Sin(a), 0, MathF.Cos(a));
            Skin = skin;
            Surface(across, along, At, map: (u, v) => new(0.5f + (u - 0.5f) * Maths.Lerp(1, top / eave, v), v * 0.6f));
            Skin = soffit;
            Surface(across, along, (u, v) => At(1 - u, v) - new Vector3(0, 0.04f * eave, 0));
            // Hips end in a small horn.
            Skin = ridge;
            var light = along == 1;
            Tube(light ? [Beyond(1.02f, 0.9f), At(0, 0.15f), At(0, 1)] : [Beyond(1.07f, 0.9f), Beyond(1.035f, 0.25f), At(0, 0.1f), At(0, 0.5f), At(0, 1)],
                0.033f * eave, light ? 3 : 4, t => 0.4f + 0.6f * MathF.Min(1, t * 6));

            Vector3 Beyond(float reach, float up) => At(0, 0) * new Vector3(reach, 1, reach) + new Vector3(0, lift * up, 0);

            Vector3 At(float u, float v)
            {
                var corner = MathF.Abs(2 * u - 1);
                var way = Vector3.Lerp(from, to, u);
                var r = Maths.Lerp(eave, top, v) * (1 + 0.05f * corner * corner * corner * (1 - v));
                // Steep at the peak, nearly flat at the eaves.
                var rise = 0.45f * v + 0.55f * v * v;
                return way * r + new Vector3(0, foot + (peak - foot) * rise + lift * MathF.Pow(corner, 3) * (1 - v) * (1 - v), 0);
            }
        }
        Skin = skin;
    }

    /// <summary>A ridge roof along x over a rectangle, its gable ends open or closed, the ridge turned up at both ends.</summary>
    public void GableRoof(float width, float depth, float foot, float peak, float lift = 0.05f, int across = 4, int along = 3)
    {
        var skin = Skin;
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            Skin = skin;
            Surface(across, along, At, map: (u, v) => new(u, v * 0.6f));
            Skin = soffit;
            Surface(across, along, (u, v) => At(1 - u, v) - new Vector3(0, 0.03f * depth, 0));
            // The edge of the tiles shows its thickness.
            Skin = ridge;
            Surface(across, 1, (u, v) => At(u, 0) - new Vector3(0, 0.035f * depth * (1 - v), 0));
            Tube([At(0, 0), At(0, 0.5f), At(0, 1)], 0.022f * depth, 4);
            Tube([At(1, 0), At(1, 0.5f), At(1, 1)], 0.022f * depth, 4);

            Vector3 At(float u, float v)
            {
                var end = MathF.Abs(2 * u - 1);
                return new(side * (u - 0.5f) * width, foot + (peak - foot) * (0.6f * v + 0.4f * v * v) + lift * end * end * end, side * depth / 2 * (1 - v));
            }
        }
        Skin = ridge;
        var w = width / 2;
        Vector3[] line = [new(-w * 1.02f, peak + lift * 2.1f, 0), new(-w * 0.86f, peak + lift * 1.1f, 0), new(-w * 0.4f, peak + 0.01f, 0),
            new(w * 0.4f, peak + 0.01f, 0), new(w * 0.86f, peak + lift * 1.1f, 0), new(w * 1.02f, peak + lift * 2.1f, 0)];
        Tube(line, 0.035f * depth, 4, t => 0.6f + 0.4f * MathF.Min(1, MathF.Min(t, 1 - t) * 8));
        Skin = skin;
    }
}
