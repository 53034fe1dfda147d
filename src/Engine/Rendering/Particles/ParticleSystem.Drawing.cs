/*
 * Turns the living particles into a mesh of camera-facing quads, with corners already in world
 * space, which is why the placement is the identity. Build rewrites the vertices for the given
 * camera and limits the indices to the quads in use. Room makes a larger mesh when needed and
 * fills in what stays the same between builds: indices and normals.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

public sealed partial class ParticleSystem : IFacesEye
{
    /// <summary>
    /// Written straight into the vertex stream, so the order and size of the fields must match
    /// stream 0 of the mesh's layout.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Corner
    {
        public Vector3 Position;
        public Half NormalX, NormalY, NormalZ, NormalW;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Look
    {
        public Half R, G, B, A;
        public Vector2 Uv;
    }

    internal override Matrix4x4 Placement => Matrix4x4.Identity;

    /// <summary>Four vertices for each particle, turned towards the camera.</summary>
    void IFacesEye.Build(Camera camera)
    {
        if (count == 0)
        {
            IndexLimit = 0;
            return;
        }
        // Rounding up keeps growth rare: 65 particles get room for 128, and the mesh then serves
        // until there are more.
        if (Mesh is null || Mesh.VertexCount < count * 4) Mesh = Room((int)BitOperations.RoundUpToPowerOf2((uint)count));
        var toWorld = InWorld ? Matrix4x4.Identity : Object.LocalToWorld;
        var frame = camera.Object;
        Vector3 eye = frame.Position, right = frame.Right, up = frame.Up, forward = frame.Forward;
        // Largest size at depth 1. With a 60 degree view and a share of 0.5 it is about 0.58, so
        // 5.8 at depth 10.
        var share = 2 * MathF.Tan(camera.FieldOfView / 2 * Maths.Radians) * MaxScreenShare;
        var stretched = StretchByVelocity > 0 || StretchByLength > 0;

        var corners = Mesh.Stream<Corner>(0);
        var looks = Mesh.Stream<Look>(1);
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            var t = p.Age / p.Life;
            var at = toWorld.Point(p.Position);
            // Half an edge, as the corners lie on both sides of the middle. Behind the eye the
            // depth counts as 0 and the quad shrinks to nothing.
            var size = MathF.Min(p.Size * Maths.Lerp(Growth.Birth, Growth.Death, t), MathF.Max(Vector3.Dot(at - eye, forward), 0) * share) / 2;
            Vector3 x, y;
            if (stretched)
            {
                var way = toWorld.Vector(p.Velocity + Drift);
                var speed = way.Length();
                var along = speed > 1e-5f ? way / speed : up;
                y = along * (size * StretchByLength + speed * StretchByVelocity / 2);
                // At right angles to both the flight and the line of sight, so the streak turns
                // its broad side to the eye.
                x = Maths.Normalise(Vector3.Cross(along, at - eye)) * size;
            }
            else
            {
                var (sin, cos) = MathF.SinCos(p.Turn);
                x = (right * cos + up * sin) * size;
                y = (up * cos - right * sin) * size;
            }
            var v = i * 4;
            corners[v].Position = at - x - y;
            corners[v + 1].Position = at - x + y;
            corners[v + 2].Position = at + x + y;
            corners[v + 3].Position = at + x - y;
            (min, max) = (Vector3.Min(min, at - new Vector3(size)), Vector3.Max(max, at + new Vector3(size)));

            // Rounds to the nearest of the 33 steps: t = 0.5 gives 16.
            var c = Fading is null ? p.Colour : p.Colour * fades[(int)(t * (fades.Length - 1) + 0.5f)];
            var look = new Look { R = (Half)c.X, G = (Half)c.Y, B = (Half)c.Z, A = (Half)c.W };
            for (var k = 0; k < 4; k++)
            {
                // Gives (0,0), (0,1), (1,1), (1,0), in the order of the corners above.
                look.Uv = new Vector2(k >> 1, (k + 1 & 2) >> 1);
                looks[v + k] = look;
            }
        }
        Mesh.Touch(0, count * 4);
        Mesh.Bounds = Bounds.FromMinMax(min, max);
        IndexLimit = count * 6;
    }

    Mesh Room(int quads)
    {
        Mesh?.Destroy();
        var mesh = new Mesh(Name) { Dynamic = true };
        mesh.Allocate(quads * 4, VertexLayout.Solid);
        // Build writes positions only, so this normal lasts as long as the mesh.
        foreach (ref var c in mesh.Stream<Corner>(0)) c.NormalY = (Half)1;
        var indices = new int[quads * 6];
        // Two triangles for each quad: 0 1 2 and 0 2 3.
        for (var i = 0; i < quads; i++)
            for (var k = 0; k < 6; k++) indices[i * 6 + k] = i * 4 + (k < 3 ? k : k == 3 ? 0 : k - 2);
        mesh.SetIndices(indices);
        return mesh;
    }
}
