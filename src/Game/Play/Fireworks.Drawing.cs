using System.Numerics;

namespace Reedhaven;

// A quad for each spark, turned to the eye and drawn out along its way
public sealed partial class Fireworks
{
    /// <summary>What all stars cool down to.</summary>
    static readonly Color ember = new(1.6f, 0.25f, 0.05f, 1);

    readonly Material? mat = Res.Load<Material>("FX/Spark");
    Mesh? mesh;

    /// <summary>Quads that the mesh showed last; those beyond the sparks of today are folded up.</summary>
    int shown;

    void Draw()
    {
        if (Scene.MainCamera is not { } camera || mat is null || sparks.Count == 0) return;
        if (mesh is null || mesh.VertexCount < 4 * sparks.Count) MakeRoom(sparks.Count);
        var places = mesh!.Stream<GeoBuilder.PosNor>(0);
        var looks = mesh.Stream<GeoBuilder.ColUv>(1);
        Vector3 forward = camera.Object.Forward, up = camera.Object.Up, right = camera.Object.Right;
        for (var i = 0; i < sparks.Count; i++)
        {
            ref var s = ref sparks[i];
            var t = s.age / s.life;
            var c = Vector4.Lerp(s.c, ember, Maths.Clamp01(0.6f * t * t));
            c.W = 0.9f * s.twinkle * (t < 0.6f ? 1 : 1 - (t - 0.6f) / 0.4f);

            var speed = s.v.Length();
            var way = speed > 0.01f ? s.v / speed : up;
            var side = Vector3.Cross(way, forward);
            side = (side.LengthSquared() < 1e-6f ? right : Maths.Normalise(side)) * s.size;
            var length = s.size + speed * (s.kind == Kind.Willow ? 0.12f : 0.13f);
            Vector3 tail = s.p - way * length, head = s.p + way * (0.3f * length);

            var v = 4 * i;
            places[v].p = tail - side;
            places[v + 1].p = tail + side;
            places[v + 2].p = head + side;
            places[v + 3].p = head - side;
            for (var k = 0; k < 4; k++) (looks[v + k].r, looks[v + k].g, looks[v + k].b, looks[v + k].a) = ((Half)c.X, (Half)c.Y, (Half)c.Z, (Half)c.W);
        }
        for (var v = 4 * sparks.Count; v < 4 * shown; v++) places[v].p = default;
        mesh.Touch(0, 4 * Math.Max(shown, sparks.Count));
        shown = sparks.Count;
        Graphics.DrawOnce(mesh, Matrix4x4.Identity, mat);
    }

    /// <summary>Room for at least so many quads, whose corners and triangles never change.</summary>
    void MakeRoom(int quads)
    {
        quads = (int)BitOperations.RoundUpToPowerOf2((uint)quads);
        mesh?.Destroy();
        // As large as the sky, or bursts would blink at the edge of the picture.
        mesh = new Mesh("Fireworks") { Dynamic = true, Bounds = new Bounds(Vector3.Zero, new Vector3(100)) };
        mesh.Allocate(4 * quads, VertexLayout.Solid);
        mesh.Stream<GeoBuilder.PosNor>(0).Clear();
        var looks = mesh.Stream<GeoBuilder.ColUv>(1);
        var indices = new int[6 * quads];
        for (var q = 0; q < quads; q++)
        {
            (looks[4 * q].uv, looks[4 * q + 1].uv, looks[4 * q + 2].uv, looks[4 * q + 3].uv) = (Vector2.Zero, Vector2.UnitX, Vector2.One, Vector2.UnitY);
            ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
            for (var k = 0; k < 6; k++) indices[6 * q + k] = 4 * q + corners[k];
        }
        mesh.SetIndices(indices);
        shown = 0;
    }
}
