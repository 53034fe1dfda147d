namespace Reedhaven.Workshop;

/// <summary>
/// The tiled copings of garden walls, fire walls and chimneys, in units of about two centimetres. They lie along x, centred
/// across it; the wall's top is at <see cref="Top"/>.
/// </summary>
static class WallKit
{
    /// <summary>Where a coping rests, where its ridge ends, and half its width.</summary>
    const float Top = 28.68f, Ridge = 32.22f, Half = 3.1f;

    [Piece("Walls/mid_run1_K")] static Mesh Short() => Make("mid_run1_K", t => Run(t, -1, 1));
    [Piece("Walls/mid_run10_K")] static Mesh Long() => Make("mid_run10_K", t => Run(t, -10, 10));

    /// <summary>It runs from x = −1 to 3, where its ridge turns up.</summary>
    [Piece("Walls/mid_end1_K")]
    static Mesh End() => Make("mid_end1_K", t =>
    {
        Run(t, -1, 3);
        // The horn on the ridge
        Vector3 root = new(1.6f, Ridge - 0.9f, 0), tip = new(3.6f, Ridge + 1.1f, 0), foot = new(3.2f, Ridge - 1.4f, 0), aside = new(0, 0, 0.55f);
        for (var side = -1; side <= 1; side += 2) t.Face(new Vector3(0, 0, side), root + side * aside, foot + side * aside, tip + 0.6f * side * aside);
        t.Face(new Vector3(-1, 1, 0), root - aside, root + aside, tip + 0.6f * aside, tip - 0.6f * aside);
        t.Face(Vector3.UnitX, foot - aside, foot + aside, tip + 0.6f * aside, tip - 0.6f * aside);
    });

    static void Run(TriList t, float x0, float x1)
    {
        // Board, slopes and the edge of the eaves
        t.Face(-Vector3.UnitY, new(x0, Top, -Half), new(x1, Top, -Half), new(x1, Top, Half), new(x0, Top, Half));
        for (var side = -1; side <= 1; side += 2)
        {
            Vector3 outwards = new(0, 0, side);
            t.Face(outwards, new(x0, Top, side * Half), new(x1, Top, side * Half), new(x1, Top + 0.5f, side * Half), new(x0, Top + 0.5f, side * Half));
            t.Face(new Vector3(0, 1.6f, side), new(x0, Top + 0.5f, side * Half), new(x1, Top + 0.5f, side * Half), new(x1, Top + 2.4f, 0), new(x0, Top + 2.4f, 0));
            for (var x = x0 + 1; x < x1; x += 2) Roll(t, x, side);
        }

        // Gables, which show where a wall ends at a corner
        for (var end = -1; end <= 1; end += 2)
        {
            var x = end < 0 ? x0 : x1;
            t.Face(new Vector3(end, 0, 0), new(x, Top, -Half), new(x, Top + 0.5f, -Half), new(x, Ridge - 0.4f, 0), new(x, Top + 0.5f, Half), new(x, Top, Half));
        }

        // The ridge is a round roll on a low wall
        ReadOnlySpan<Vector2> ridge = [new(-0.75f, Top + 1.7f), new(-0.75f, Ridge - 0.8f), new(0, Ridge), new(0.75f, Ridge - 0.8f), new(0.75f, Top + 1.7f)];
        foreach (var x in (ReadOnlySpan<float>)[x0, x1])
            foreach (var p in ridge) t.Knot(new Vector3(x, p.Y, p.X), Vector3.Normalize(new Vector3(0, p.Y > Ridge - 1 ? 1 : 0.01f, 1.3f * p.X)));
        t.Net(2, ridge.Length);
    }

    /// <summary>One row of tiles down a slope, round enough for its size.</summary>
    static void Roll(TriList t, float x, int side)
    {
        const float wide = 0.52f, high = 0.5f;
        Vector3 up = Vector3.Normalize(new Vector3(0, 1.6f, side));
        foreach (var (y, z) in (ReadOnlySpan<(float, float)>)[(Top + 0.42f, Half + 0.12f), (Top + 2.3f, 0.5f)])
            for (var k = -1; k <= 1; k++)
            {
                var at = new Vector3(x + k * wide, y, side * z) + (k == 0 ? high : -0.05f) * up;
                t.Knot(at, Vector3.Normalize(up + new Vector3(1.2f * k, 0, 0)));
            }
        t.Net(2, 3);
        // Its end over the eaves
        var foot = new Vector3(x, Top + 0.42f, side * (Half + 0.12f));
        t.Face(new Vector3(0, -0.2f, side), foot - new Vector3(wide, 0.05f, 0), foot + high * up, foot + new Vector3(wide, -0.05f, 0), foot - new Vector3(0, 0.45f, 0));
    }

    static Mesh Make(string name, Action<TriList> shape)
    {
        var t = new TriList();
        shape(t);
        var g = new GeoBuilder();
        g.AddTris(t, Matrix4x4.Identity, Colours.White);
        var mesh = g.ToMesh(name);
        mesh.RecalculateBounds();
        return mesh;
    }
}
