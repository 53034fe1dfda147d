/*
 * Checks how a mesh stores, derives, combines, simplifies and frees its data, and how GrowList
 * handles the memory behind it. Many tests start from Square, which sets positions before indices,
 * and then read back through Get and Triangles what the mesh made of it. The last tests look at
 * storage instead: they count allocated bytes, hold on to an old reference, and run frames until
 * kept memory is let go.
 */
using System.Runtime.CompilerServices;

namespace Reedhaven.Engine.Tests;

public class MeshTests
{
    /// <summary>
    /// The corners go round the unit square in the xz plane; vertex 3 is at +z.
    /// </summary>
    static readonly Vector3[] square = [default, Vector3.UnitX, new(1, 0, 1), Vector3.UnitZ];

    static Mesh Square(string name = "Square")
    {
        var m = new Mesh(name);
        m.Set<Vector3>(VertexAttribute.Position, square);
        // This winding faces up: for 0, 2, 1 the cross product of (1, 0, 1) and (1, 0, 0) is (0,
        // 1, 0).
        m.SetIndices([0, 2, 1, 0, 3, 2]);
        return m;
    }

    [Fact]
    public void AttributesKeepTheirValuesInWhateverOrderTheyCome()
    {
        // Values above 1 must survive, so colours cannot be squeezed into a format that ends at 1.
        Color[] bright = [new(1.85f, 0, 0, 1), default, default, new(0, 0, 0, 2)];
        Vector2[] uv = [default, Vector2.UnitX, Vector2.One, Vector2.UnitY];
        // Bone 300 does not fit in a byte.
        Vector4[] bones = [new(3, 300, 0, 0), default, default, default];

        var a = Square();
        a.Set<Vector4>(VertexAttribute.BoneIndices, bones);
        a.Set<Vector2>(VertexAttribute.Uv3, uv);
        a.Set<Color>(VertexAttribute.Colour, bright);
        a.RecalculateNormals();
        var b = Square();
        b.RecalculateNormals();
        b.Set<Color>(VertexAttribute.Colour, bright);
        b.Set<Vector2>(VertexAttribute.Uv3, uv);
        b.Set<Vector4>(VertexAttribute.BoneIndices, bones);

        // The same set of attributes leads to one shared layout object, whatever order they were
        // set in.
        Assert.Same(a.Layout, b.Layout);
        foreach (var m in new[] { a, b })
        {
            Assert.Equal(square, m.Get<Vector3>(VertexAttribute.Position));
            Assert.Equal(Vector3.UnitY, m.Get<Vector3>(VertexAttribute.Normal)[3]);
            Assert.Equal(bright, m.Get<Color>(VertexAttribute.Colour));
            Assert.Equal(uv, m.Get<Vector2>(VertexAttribute.Uv3));
            Assert.Equal(bones, m.Get<Vector4>(VertexAttribute.BoneIndices));
            Assert.Empty(m.Get<Vector2>(VertexAttribute.Uv0));
        }
        // One value for four vertices is refused.
        Assert.Throws<ArgumentException>(() => a.Set<Vector2>(VertexAttribute.Uv0, [default]));
    }

    [Fact]
    public void AFixedLayoutTakesValuesInItsOwnFormats()
    {
        var m = new Mesh();
        m.Allocate(4, VertexLayout.Solid);
        m.Set<Vector3>(VertexAttribute.Position, square);
        m.Set<Vector3>(VertexAttribute.Normal, [new(0, 0.1f, 0), default, default, default]);
        Assert.Same(VertexLayout.Solid, m.Layout);
        // The fixed layout keeps normals as half floats, so 0.1 comes back rounded to the nearest
        // Half.
        Assert.Equal((float)(Half)0.1f, m.Get<Vector3>(VertexAttribute.Normal)[0].Y);
        // Set and Get convert between formats, but Channel gives direct access and so needs the
        // stored format to match the type asked for.
        Assert.Throws<InvalidOperationException>(() => { m.Channel<Vector3>(VertexAttribute.Normal); });
    }

    [Fact]
    public void NormalsAreSmoothOverSharedVerticesAndFlatElsewhere()
    {
        var roof = new Mesh();
        Vector3[] slopes = [new(-1, 0, 0), new(0, 1, 0), new(0, 1, 1), new(1, 0, 0)];
        roof.Set<Vector3>(VertexAttribute.Position, slopes);
        roof.SetIndices([0, 2, 1, 1, 2, 3]);
        roof.RecalculateNormals();
        // The faces lean along (-1, 1, 0) and (1, 1, 0). Vertex 1 belongs to both, so the x parts
        // cancel.
        Assert.Equal(0, roof.Get<Vector3>(VertexAttribute.Normal)[1].X, 1e-6f);

        // Each triangle now has vertices of its own. Numbers 2 and 3 are the same ridge point, but
        // each keeps the normal of its own face.
        roof.Set<Vector3>(VertexAttribute.Position, [slopes[0], slopes[2], slopes[1], slopes[1], slopes[2], slopes[3]]);
        roof.SetIndices([0, 1, 2, 3, 4, 5]);
        roof.RecalculateNormals();
        var n = roof.Get<Vector3>(VertexAttribute.Normal);
        Assert.Equal((-MathF.Sqrt(0.5f), MathF.Sqrt(0.5f)), (n[2].X, n[3].X));
    }

    [Fact]
    public void TangentsFollowTheTexture()
    {
        var m = Square();
        m.RecalculateNormals();
        m.Set<Vector2>(VertexAttribute.Uv0, [default, Vector2.UnitY, Vector2.One, Vector2.UnitX]);
        m.RecalculateTangents();
        // Here u grows along +z and v along +x. The cross product of normal and tangent is +x,
        // which agrees with v, so w is 1.
        Assert.Equal(new Vector4(0, 0, 1, 1), m.Get<Vector4>(VertexAttribute.Tangent)[0]);
        m.Set<Vector2>(VertexAttribute.Uv0, [default, Vector2.UnitX, Vector2.One, Vector2.UnitY]);
        m.RecalculateTangents();
        // Now u grows along +x, and the cross product of normal and tangent is -z while v grows
        // along +z, so w is -1.
        Assert.Equal(new Vector4(1, 0, 0, -1), m.Get<Vector4>(VertexAttribute.Tangent)[0]);
    }

    [Fact]
    public void CombiningKeepsEachPartInItsPlace()
    {
        var coloured = Square();
        coloured.SetIndices([0, 2, 1, 0, 3, 2], false, new SubMesh(0, 3), new SubMesh(3, 3));
        coloured.Set<Color>(VertexAttribute.Colour, [Colours.Black, Colours.Black, Colours.Black, Colours.Black]);
        var m = Mesh.Combine("Both",
        [
            new(coloured, 1, Matrix4x4.Translate(new Vector3(5, 0, 0))),
            new(Square(), 0, Matrix4x4.Scale(new Vector3(-1, 1, 1))),
        ]);
        // Vertices are taken in the order the triangles first use them. The first part brings only
        // 0, 3 and 2 of its second submesh; its vertex 1 is left out.
        Assert.Equal([new(5, 0, 0), new(5, 0, 1), new(6, 0, 1), default, new(-1, 0, 1), new(-1, 0, 0), new(0, 0, 1)],
            m.Get<Vector3>(VertexAttribute.Position));
        // Mirroring turns triangles inside out, so the second part has two corners of each
        // swapped: 3, 4, 5 becomes 3, 5, 4.
        Assert.Equal([0, 1, 2, 3, 5, 4, 3, 4, 6], m.Triangles());
        // A part without colours is filled with white when another part has them.
        Assert.Equal([0, 0, 0, 1, 1, 1, 1], m.Get<Color>(VertexAttribute.Colour).Select(c => c.R));
        Assert.Equal(new Bounds(new(2.5f, 0, 0.5f), new(3.5f, 0, 0.5f)), m.Bounds);
    }

    [Fact]
    public void ACoarseLevelKeepsTheShapeWithFarFewerTriangles()
    {
        // A hemisphere of 60 × 30 squares
        const int Around = 60, Up = 30;
        var m = new Mesh();
        m.Set<Vector3>(VertexAttribute.Position, [.. from v in Enumerable.Range(0, Up + 1) from u in Enumerable.Range(0, Around)
            let a = u * MathF.Tau / Around let b = v * MathF.PI / 2 / Up
            select new Vector3(MathF.Cos(a) * MathF.Cos(b), MathF.Sin(b), MathF.Sin(a) * MathF.Cos(b))]);
        // The remainder joins the last column to the first, so the surface has no seam that
        // simplifying could tear open.
        int[] fine = [.. from v in Enumerable.Range(0, Up) from u in Enumerable.Range(0, Around)
            let a = v * Around + u let b = v * Around + (u + 1) % Around
            from i in new[] { a, a + Around, b, b, a + Around, b + Around } select i];
        m.SetIndices(fine);
        m.AddCoarseLevel();

        Assert.Equal(fine, m.Triangles());
        var coarse = m.Triangles(0, 1);
        // The fine level has 60 · 30 · 2 · 3 = 10800 indices, so the coarse one may have 270 to
        // 2700.
        Assert.InRange(coarse.Length, fine.Length / 40, fine.Length / 4);
        var at = m.Get<Vector3>(VertexAttribute.Position);
        var area = 0f;
        for (var i = 0; i < coarse.Length; i += 3) area += Vector3.Cross(at[coarse[i + 1]] - at[coarse[i]], at[coarse[i + 2]] - at[coarse[i]]).Length() / 2;
        // A unit hemisphere has an area of 2π; holes or a collapsed shape would leave the 15 %
        // margin.
        Assert.Equal(MathF.Tau, area, 0.15f * MathF.Tau);
    }

    [Fact]
    public void AMeshLetGoOfFailsCleanlyAndCanBeFilledAgain()
    {
        var m = Square();
        m.UploadAndFree();
        // The counts outlive the data, although reading the values now throws.
        Assert.Equal((false, 4, 6), (m.Readable, m.VertexCount, m.IndexCount));
        Assert.Throws<InvalidOperationException>(() => m.Get<Vector3>(VertexAttribute.Position));
        Assert.Throws<InvalidOperationException>(() => m.Triangles());
        m.Set<Vector3>(VertexAttribute.Position, [Vector3.One]);
        // Filling the mesh again drops the old triangles, which would point past its single
        // vertex.
        Assert.Equal((Vector3.One, 0), (m.Get<Vector3>(VertexAttribute.Position)[0], m.IndexBytes.Length));
    }

    [Fact]
    public void RewritingAMeshEachFrameTakesNoMemory()
    {
        var m = Square();
        int[] triangles = [0, 1, 2, 0, 2, 3];
        // The first rounds may still allocate buffers; only the later ones must take nothing.
        for (var i = 0; i < 3; i++) Rewrite();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Rewrite();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Rewrite()
        {
            m.Allocate(4, m.Layout);
            m.Set<Vector3>(VertexAttribute.Position, square);
            m.SetIndices(triangles);
        }
    }

    [Fact]
    public void AnOldReferenceNeverReachesAnotherList()
    {
        var a = new GrowList<int>();
        a.Add(1);
        ref var old = ref a[0];
        // Growing moves the list to new storage, while the reference still points into the old
        // one. That storage must not be handed to b, or the write of 7 would show up there.
        a.Append(1000).Clear();
        var b = new GrowList<int>();
        b.Append(16).Clear();
        old = 7;
        Assert.Equal(1, a[0]);
        Assert.DoesNotContain(7, b.ToArray());
    }

    [Fact]
    public void WhatALargeBuildNeededIsLetGoAfterARest()
    {
        var before = GC.GetTotalMemory(true);
        Build();
        // 8 · 2^20 vectors of 16 bytes are 128 MiB. After Release they are still held for reuse,
        // until enough frames have run without need of them.
        Assert.InRange(GC.GetTotalMemory(true) - before, 100 << 20, long.MaxValue);
        var loop = new FrameLoop();
        for (var n = 0; n < 18; n++) loop.Run(1);
        Assert.InRange(GC.GetTotalMemory(true) - before, long.MinValue, 50 << 20);

        // On its own, or the frame of the test would hold the array.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static void Build()
        {
            var list = new GrowList<Vector4>();
            list.Append(8 << 20);
            list.Release();
        }
    }
}
