using static Reedhaven.HighlandFestivals;

namespace Reedhaven;

/// <summary>Printed papers that are tossed up and flutter down with the wind, or a pinch of barley thrown the same way.</summary>
sealed class WindOfferings(SceneObject under, Material paint)
{
    const int Sheets = 30;

    /// <summary>The corners of a sheet, and of the print on it.</summary>
    static readonly Vector2[] print =
    [
        new(-0.5f, -0.35f), new(0.5f, -0.35f), new(0.5f, 0.35f), new(-0.5f, 0.35f),
        new(-0.26f, -0.02f), new(0.1f, -0.06f), new(0.2f, 0.12f), new(-0.19f, 0.1f),
        new(0.08f, 0.06f), new(0.26f, 0.19f), new(0.24f, 0.04f), new(-0.25f, -0.18f),
    ];

    static readonly int[] triangles = [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7, 8, 9, 10, 4, 5, 11];

    readonly SetPiece sheets = new(under, "Highland wind offerings", paint, ShadowCasting.Off);
    float age;
    bool barley;

    public bool Flying => sheets.Shown;

    /// <summary>Throws them up from a point; those still in the air are gone.</summary>
    /// <param name="scale">How much larger they are, and fly further, than for somebody who stands beside them.</param>
    public void Toss(Vector3 at, float scale, bool barley)
    {
        (age, this.barley) = (0, barley);
        var mesh = sheets.View.Mesh ??= Make();
        var looks = mesh.Stream<GeoBuilder.ColUv>(1);
        for (var v = 0; v < looks.Length; v++)
        {
            var (n, corner) = (v / print.Length, v % print.Length);
            var c = barley ? n % 2 == 1 ? Linen : Ochre : corner > 3 ? Ink : Papers[n % 5];
            looks[v] = new GeoBuilder.ColUv { r = (Half)c.X, g = (Half)c.Y, b = (Half)c.Z, a = (Half)c.W };
        }
        sheets.Object.Position = at;
        sheets.Object.LocalScale = new Vector3(scale);
        sheets.Object.Active = true;
        Flutter(mesh);
    }

    public void Step(float dt)
    {
        if (!Flying) return;
        age += dt;
        if (age > (barley ? 1 : 3.7f)) Hide();
        else Flutter(sheets.View.Mesh!);
    }

    public void Hide() => sheets.Hide();
    public void Destroy() => sheets.Destroy();

    /// <summary>Every sheet is seen from both sides.</summary>
    static Mesh Make()
    {
        var mesh = new Mesh("Flying offerings") { Dynamic = true, Bounds = new Bounds(new Vector3(0.8f, 0.3f, 0), new Vector3(2.4f, 1.3f, 1.6f)) };
        mesh.Allocate(Sheets * print.Length, VertexLayout.Solid);
        var indices = new List<int>();
        for (var first = 0; first < Sheets * print.Length; first += print.Length)
            for (var t = 0; t < triangles.Length; t += 3)
            {
                var (a, b, c) = (first + triangles[t], first + triangles[t + 1], first + triangles[t + 2]);
                indices.AddRange([a, b, c, a, c, b]);
            }
        mesh.SetIndices(indices.ToArray());
        return mesh;
    }

    void Flutter(Mesh mesh)
    {
        var (wide, rise, fall, size) = barley ? (0.42f, 0.34f, 0.11f, 0.012f) : (1, 0.95f, 0.36f, 0.077f);
        var places = mesh.Stream<GeoBuilder.PosNor>(0);
        for (var n = 0; n < Sheets; n++)
        {
            // Light ones fly longer and further.
            var light = n % 7 / 6f;
            var flight = Maths.Clamp01(age / (barley ? 0.72f + 0.25f * light : 2.3f + 1.35f * light));
            var way = 2.39996f * n;
            var (sin, cos) = MathF.SinCos(way);
            var middle = new Vector3(
                wide * (0.46f * age + cos * (0.67f * light + 0.28f) * flight),
                (1 + 0.23f * light) * (rise * MathF.Sin(MathF.PI * flight) - fall * flight),
                wide * (sin * (0.72f * light + 0.24f) * flight + 0.11f * flight * MathF.Sin(7 * flight + n)));
            var turn = Rotation.Euler(
                45 + 51 * MathF.Sin(5 * age + way),
                57 * way + age * (42 + 23 * light),
                age * (80 - 41 * light) + 12 * n);
            // They are gone before they would lie on the ground.
            var scale = (1 - 0.28f * light) * size * Maths.Clamp01(8 * (1 - flight));
            var right = scale * Vector3.Transform(Vector3.UnitX, turn);
            var up = scale * Vector3.Transform(Vector3.UnitY, turn);
            var normal = Vector3.Transform(Vector3.UnitZ, turn);
            // Light shines through them, so both sides are as bright as what looks up.
            var lit = Maths.Normalise(normal with { Y = MathF.Abs(normal.Y) + 0.8f });
            for (var c = 0; c < print.Length; c++)
                places[n * print.Length + c] = new GeoBuilder.PosNor
                {
                    p = middle + right * print[c].X + up * print[c].Y + normal * (c > 3 ? 0.01f * scale : 0),
                    nx = (Half)lit.X, ny = (Half)lit.Y, nz = (Half)lit.Z,
                };
        }
        mesh.Touch();
    }
}
