/*
 * Builds the fish meshes when they are first asked for and keeps them in static fields: solid koi
 * bodies with painted patterns, and flat strips that carry goldfish pictures. MakeMesh shapes a
 * body, colours it point by point through Scale and adds the fins; CardMesh cuts one cell out of a
 * picture sheet. Both give their points a weight that grows towards the tail.
 */
namespace Reedhaven;

// How they look. The meshes come out alike every time, so all ponds of all worlds share them.
public sealed partial class Koi
{
    const int GoldfishKinds = 7;

    static readonly Color White = Geo.Hex("#f3efe7"), Red = Geo.Hex("#d8452c"), Black = Geo.Hex("#222326"), Gold = Geo.Hex("#e9b43c"), Orange = Geo.Hex("#e8802c"),
        Ochiba = Geo.Hex("#8b98a2"), OchibaBrown = Geo.Hex("#a07a52"), Platinum = Geo.Hex("#e9e7df");

    /// <summary>
    /// Index 9 takes pattern 2 with seed 33.3. Patterns 0, 1, 2 and 5 thus come in two layouts,
    /// while 3, 4 and 6 ignore the noise and come out the same twice.
    /// </summary>
    static Mesh[] Varieties => field ??= [.. Enumerable.Range(0, 14).Select(i => MakeMesh(i % 7, 3.7f * i))];
    static Mesh[] Cards => field ??= [.. Enumerable.Range(0, GoldfishKinds).Select(CardMesh)];

    public static Mesh MakeMesh(int variety, float seed)
    {
        var m = new CreatureMesh();
        m.Ellipsoid(default, new(0.12f, 0.085f, 0.42f), White, default, 14, 9);
        // The pattern is laid on before the fins exist, so they keep the plain colour given below.
        m.Paint(0, (p, _) => Scale(variety, seed, p));

        // Tail and the two fins beside the head
        var fin = variety switch
        {
            2 => Geo.Hex("#3a3a3e"),
            3 => Geo.Mix(Gold, White, 0.3f),
            4 => Geo.Mix(Orange, White, 0.3f),
            _ => Geo.Hex("#ece6dc"),
        };
        m.Flat([new(0, 0, -0.38f), new(0.2f, 0.01f, -0.72f), new(0.05f, 0, -0.62f), new(0, 0, -0.66f), new(-0.05f, 0, -0.62f), new(-0.2f, 0.01f, -0.72f)], fin);
        foreach (var s in (ReadOnlySpan<float>)[-1, 1]) m.Flat([new(s * 0.08f, -0.03f, 0.18f), new(s * 0.24f, -0.04f, 0.06f), new(s * 0.1f, -0.03f, 0.06f)], fin);
        m.Weights(0, static p => new Vector2(Maths.Clamp01(0.35f - 1.4f * p.Z), 0));
        return m.ToMesh("Koi");
    }

    static Color Scale(int variety, float seed, Vector3 at)
    {
        // The noise leaves out height, so back and belly would show the same patches; top keeps
        // the marks off the belly, save for the black of pattern 2.
        float patch = Noise.Value2(9 * at.X + seed, 6 * at.Z + 1.7f * seed, 77), fleck = Noise.Value2(14 * at.X - seed, 11 * at.Z, 78);
        var top = at.Y > -0.02f;
        return variety switch
        {
            0 => top && patch > 0.45f ? Red : White,
            1 => top && patch > 0.5f ? Red : top && fleck > 0.78f ? Black : White,
            2 => patch > 0.55f ? Black : top && fleck > 0.5f ? Red : White,
            3 => Geo.Mix(Gold, White, -3 * at.Y),
            4 => Geo.Mix(Orange, White, -3 * at.Y - 0.2f),
            5 => top && patch > 0.55f ? OchibaBrown : Ochiba,
            _ => Platinum,
        };
    }

    /// <summary>A strip with one of the pictures of goldfish, seen from above; it sways more towards the tail.</summary>
    public static Mesh CardMesh(int cell)
    {
        const int rows = 9;
        var at = new Vector3[2 * rows];
        var picture = new Vector2[2 * rows];
        var sway = new Vector2[2 * rows];
        var triangles = new List<int>();
        // The sheet has four columns and two rows: cell 5 lies in column 1 of the lower row, u
        // from 0.25 to 0.5 and v from 0.5 down to 0.
        var top = 1 - 0.5f * (cell / 4);
        for (var i = 0; i < rows; i++)
        {
            var e = i / (rows - 1f);
            for (var side = 0; side < 2; side++)
            {
                var k = 2 * i + side;
                at[k] = new Vector3(side - 0.5f, 0, 0.5f - e);
                picture[k] = new Vector2((cell % 4 + side) * 0.25f, top - 0.5f * e);
                // Stiff over about the first 15% of the length, at full sway from about 92%.
                sway[k] = new Vector2(Maths.Clamp01(1.3f * e - 0.2f), 0);
            }
            if (i > 0) triangles.AddRange([2 * i - 2, 2 * i, 2 * i - 1, 2 * i - 1, 2 * i, 2 * i + 1]);
        }
        var normals = new Vector3[2 * rows];
        Array.Fill(normals, Vector3.UnitY);
        var m = Mesh.Make("Goldfish" + cell, at, normals, picture, triangles.ToArray());
        m.Set<Vector2>(VertexAttribute.Uv1, sway);
        m.Bounds = new Bounds(Vector3.Zero, new Vector3(0.8f, 0.2f, 0.7f));
        return m;
    }
}
