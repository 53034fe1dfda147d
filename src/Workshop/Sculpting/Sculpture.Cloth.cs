namespace Reedhaven.Workshop;

// Soft and bent surfaces: cloth, sacks, leaves, roof skins.
public sealed partial class Sculpture
{
    /// <summary>
    /// A surface given by a function of u and v, each 0 to 1. It faces the side of (du × dv), or both sides
    /// when it is thin cloth.
    /// </summary>
    public void Surface(int across, int along, Func<float, float, Vector3> at, bool bothSides = false, Func<float, float, Vector2>? map = null)
    {
        const float step = 0.004f;
        // A given map spreads the whole pattern; without one the pattern keeps its size.
        var patch = map != null ? Whole() : Cut(Vector3.Distance(at(0, 0.5f), at(0.5f, 0.5f)) + Vector3.Distance(at(0.5f, 0.5f), at(1, 0.5f)),
            Vector3.Distance(at(0.5f, 0), at(0.5f, 0.5f)) + Vector3.Distance(at(0.5f, 0.5f), at(0.5f, 1)));
        var shade = Shade();
        for (var side = 0; side < (bothSides ? 2 : 1); side++)
        {
            var first = positions.Count;
            for (var j = 0; j <= along; j++)
                for (var i = 0; i <= across; i++)
                {
                    float u = (float)i / across, v = (float)j / along;
                    float u0 = MathF.Max(u - step, 0), u1 = MathF.Min(u + step, 1), v0 = MathF.Max(v - step, 0), v1 = MathF.Min(v + step, 1);
                    var normal = Vector3.Cross(at(u1, v) - at(u0, v), at(u, v1) - at(u, v0)) * 1e4f;
                    var uv = map?.Invoke(u, v) ?? new Vector2(u, v);
                    Vertex(at(u, v), side == 0 ? normal : -normal, shade, patch[uv.X, uv.Y]);
                }
            for (var j = 0; j < along; j++)
                for (var i = 0; i < across; i++)
                {
                    var k = first + j * (across + 1) + i;
                    Quad(k, k + 1, k + across + 2, k + across + 1);
                }
        }
    }

    /// <summary>Cloth hanging from a line, with folds that open towards its hem.</summary>
    public void Hanging(Vector3 from, Vector3 to, float drop, int folds, float deep = 0.03f)
    {
        var way = to - from;
        var outward = Maths.Normalise(Vector3.Cross(way, Vector3.UnitY));
        var phase = Chance(0, 6);
        Surface(folds * 3, 2, (u, v) => from + way * u - Vector3.UnitY * drop * v
            + outward * deep * (0.3f + 0.7f * v) * MathF.Sin(u * folds * MathF.Tau + phase + v), true);
    }
}
