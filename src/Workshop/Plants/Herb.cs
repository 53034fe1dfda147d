namespace Reedhaven.Workshop;

/// <summary>A low plant in the making: bent cards with parts of the common picture, standing on the origin.</summary>
sealed class Herb(string name)
{
    readonly List<Vector3> positions = [], normals = [];
    readonly List<Vector2> uvs = [];
    readonly List<int> triangles = [];
    Noise.Rng random = new(Noise.Hash(name.Length, name[0] + name[^1], 97) + 0.01f);

    public float Range(float from, float to) => from + (to - from) * random.Next();

    /// <summary>A card on its lower edge, leaning outwards and bending further down towards its tip; angles in radians.</summary>
    public void Card(Vector3 foot, float yaw, float lean, float width, float height, PlantPicture.Field field, float bend)
    {
        const int pieces = 3;
        var (sin, cos) = MathF.SinCos(yaw);
        Vector3 out_ = new(sin, 0, cos), side = new(cos, 0, -sin), at = foot;
        var (corner, size) = PlantPicture.Of(field);
        var first = positions.Count;
        for (var k = 0; k <= pieces; k++)
        {
            var v = (float)k / pieces;
            foreach (var u in (float[])[0, 1])
            {
                positions.Add(at + side * ((u - 0.5f) * width));
                // Lit like the meadow around it: from above, a little from its own side
                normals.Add(Maths.Normalise(new Vector3(0, 1, 0) + 0.45f * out_ + 0.2f * (u - 0.5f) * side));
                uvs.Add(corner + size * new Vector2(u, v));
            }
            var (s, c) = MathF.SinCos(lean + bend * 2 * v);
            at += (out_ * s + Vector3.UnitY * c) * (height / pieces);
        }
        for (var k = 0; k < pieces; k++)
        {
            var a = first + 2 * k;
            triangles.AddRange([a, a + 2, a + 1, a + 1, a + 2, a + 3]);
        }
    }

    /// <summary>Leaves from one foot, arching outwards.</summary>
    public void Rosette(PlantPicture.Field field, int count, float length, float width, float height, float lean)
    {
        var from = positions.Count;
        for (var k = 0; k < count; k++)
        {
            // Inner ones stand steeper.
            var inner = k % 3 == 0;
            Card(Vector3.Zero, k * 2.399963f, (inner ? 0.4f : 1) * lean, width * Range(0.85f, 1.1f), length * Range(0.85f, 1.1f), field, inner ? 0.3f : 0.5f);
        }
        Raise(from, height);
    }

    /// <summary>Upright cards through one another.</summary>
    public void Crossed(PlantPicture.Field field, int count, float width, float height, float bend)
    {
        var from = positions.Count;
        for (var k = 0; k < count; k++)
        {
            var yaw = k * MathF.PI / count + Range(-0.2f, 0.2f);
            var (sin, cos) = MathF.SinCos(yaw);
            Card(new Vector3(-sin, 0, -cos) * (0.12f * width), yaw, Range(-0.1f, 0.15f), width, height * Range(0.85f, 1), field, bend * Range(0.3f, 1));
        }
        Raise(from, height);
    }

    /// <summary>A low cushion: a few flat cards above each other, with their edges down.</summary>
    public void Patch(PlantPicture.Field field, float width, float height)
    {
        for (var k = 0; k < 3; k++)
            Disc(new Vector3(Range(-0.02f, 0.02f), height * (k + 1) / 3, Range(-0.02f, 0.02f)), width * (0.62f - 0.1f * k), Range(0, 6), 0, field, 0.55f * height);
    }

    /// <summary>A picture lying flat, or tilted by some radians; its rim may hang.</summary>
    public void Disc(Vector3 middle, float radius, float yaw, float tilt, PlantPicture.Field field, float hang = 0)
    {
        const int pieces = 8;
        var turn = Rotation.Euler(0, yaw * Maths.Degrees, 0) * Rotation.Euler(tilt * Maths.Degrees, 0, 0);
        var (corner, size) = PlantPicture.Of(field);
        var first = positions.Count;
        Add(Vector2.Zero);
        for (var k = 0; k < pieces; k++)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.Tau / pieces);
            Add(new Vector2(cos, sin));
            triangles.AddRange([first, first + 1 + (k + 1) % pieces, first + 1 + k]);
        }

        void Add(Vector2 p)
        {
            positions.Add(middle + Vector3.Transform(new Vector3(p.X * radius, -hang * p.Length(), p.Y * radius), turn));
            normals.Add(Maths.Normalise(Vector3.Transform(new Vector3(0.3f * p.X, 1, 0.3f * p.Y), turn)));
            uvs.Add(corner + size * (new Vector2(0.5f) + 0.5f * p));
        }
    }

    /// <summary>Gives everything since a mark exactly this height.</summary>
    public void Raise(int from, float height)
    {
        var top = 0f;
        for (var i = from; i < positions.Count; i++) top = MathF.Max(top, positions[i].Y);
        for (var i = from; i < positions.Count; i++) positions[i] *= new Vector3(1, height / top, 1);
    }

    public Mesh Finish()
    {
        var mesh = Mesh.Make(name, [.. positions], [.. normals], [.. uvs], [.. triangles]);
        mesh.RecalculateBounds();
        return mesh;
    }
}
