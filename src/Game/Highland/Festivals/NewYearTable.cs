using static Reedhaven.HighlandFestivals;

namespace Reedhaven;

/// <summary>A low table with a box of barley and flour, and painted ears of corn in it.</summary>
sealed class NewYearTable(SceneObject under, Material paint)
{
    /// <summary>Seconds for which it stands after it was set or greeted.</summary>
    const float Stands = 120;

    readonly SetPiece table = new(under, "Losar chema offering", paint);
    float age;

    public bool Shown => table.Shown;

    public void Set(Vector3 at, Quaternion turn)
    {
        table.Show(Shape());
        table.Object.Rotation = turn;
        Move(at);
        age = 0;
    }

    public void Move(Vector3 at) => table.Object.Position = at;
    public void Greet() => age = 0;
    public void Hide() => table.Hide();
    public void Destroy() => table.Destroy();

    public void Step(float dt)
    {
        if (Shown && (age += dt) > Stands) Hide();
    }

    static GeoBuilder Shape()
    {
        var g = new GeoBuilder();
        var F = Matrix4x4.Identity;

        // Table, with a cloth on it
        for (var a = -1; a <= 1; a += 2)
            for (var b = -1; b <= 1; b += 2) g.Box(F, 0.202f * a, 0.062f, 0.104f * b, 0.023f, 0.16f, 0.023f, CedarWood);
        g.Box(F, 0, 0.146f, 0, 0.48f, 0.028f, 0.26f, CedarWood);
        g.Box(F, 0, 0.163f, 0, 0.405f, 0.015f, 0.2f, Wine);

        // Box, with a gilt rim
        g.Box(F, 0, 0.194f, 0, 0.356f, 0.05f, 0.16f, CedarWood);
        for (var s = -1; s <= 1; s += 2)
        {
            g.Box(F, 0, 0.221f, 0.076f * s, 0.355f, 0.038f, 0.009f, Wine);
            g.Box(F, 0, 0.24f, 0.076f * s, 0.36f, 0.008f, 0.011f, Ochre);
            g.Box(F, 0.173f * s, 0.223f, 0, 0.01f, 0.044f, 0.147f, Wine);
        }
        g.Box(F, 0, 0.226f, 0, 0.012f, 0.051f, 0.159f, CedarWood);

        // Flour on one side, barley on the other
        for (var s = -1; s <= 1; s += 2)
        {
            g.Add(Geo.Cone, Geo.Mat(0.089f * s, 0.217f, 0, 0.078f, 0.035f, 0.063f), s < 0 ? Linen : Ochre);
            for (var j = 0; j < 5; j++) Ear(g, s, j);
        }
        return g;
    }

    /// <summary>A stick with grains at its tip, and every other one with a flower.</summary>
    static void Ear(GeoBuilder g, int s, int j)
    {
        var F = Matrix4x4.Identity;
        var foot = new Vector3(s * (0.03f + 0.026f * j), 0.232f, -0.035f);
        var tip = new Vector3(foot.X + 0.013f * s * (j - 1), 0.362f + 0.019f * (j % 3), foot.Z);
        g.Rod(F, foot, tip, 0.0035f, Ochre, Geo.CylClosed);
        for (var k = 0; k < 3; k++)
        {
            var from = tip - new Vector3(0, 0.014f * k, 0);
            for (var side = 1; side >= -1; side -= 2) g.Rod(F, from, from + new Vector3(0.012f * side, 0.015f, 0), 0.004f, Ochre, Geo.CylClosed);
        }
        if (j % 2 != 0) return;
        for (var m = 0; m < 6; m++)
        {
            var (sin, cos) = MathF.SinCos(m * MathF.PI / 3);
            Plate(0.012f * cos, 0.012f * sin, 0.003f, new Vector3(0.008f, 0.005f, 0.01f), Papers[(s + 1 + j) % 5]);
        }
        Plate(0, 0, 0.006f, new Vector3(0.008f, 0.006f, 0.008f), Linen);

        // A small disc that looks forward
        void Plate(float x, float y, float z, Vector3 size, Color c) =>
            g.Add(Geo.CylClosed, Matrix4x4.TRS(tip + new Vector3(x, y, z), Rotation.Euler(90, 0, 0), size), c);
    }
}
