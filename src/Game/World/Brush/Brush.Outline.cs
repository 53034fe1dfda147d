/*
 * Builds flat quads just above the ground that show where the brush is, what a stroke has painted,
 * and the link being dragged between two cells. UpdateOutline refills one mesh per call:
 * UpdateTint first ages the trail and picks the colour, then comes either a ring, when sculpting
 * over a hit, or the contour of the trail together with the cells under the pointer. The trail,
 * its end time and the receipt are set by the painting code, but the trail is also emptied here.
 * ShowGallery fills a second mesh, driven by the link gestures and independent of UpdateOutline.
 */
namespace Reedhaven;

// What the brush draws on the ground
public sealed partial class Brush
{
    const float AboveGround = 0.06f;

    /// <summary>
    /// Unset equals none of the states that UpdateTint works out, so its first call is sure to
    /// write a colour.
    /// </summary>
    enum Tint { Unset = -1, Idle, Painting, Painted }

    MeshRenderer? outlineView, galleryLine;
    readonly QuadMesh outline = new("BrushOutline");
    readonly QuadMesh galleryQuads = new("Corridor preview");
    readonly PropertyBlock outlineTint = new();
    Tint previousTint = Tint.Unset;

    /// <summary>Where the last stroke ended, when that cell was painted.</summary>
    Vector3? receipt;

    readonly HashSet<int> outlined = [];

    void MakeOutline() => outlineView = Show("Brush Outline", outline);

    MeshRenderer Show(string name, QuadMesh quads)
    {
        var view = new SceneObject(name, Object).Add<MeshRenderer>();
        (view.Mesh, view.Shadows, view.ReceiveShadows) = (quads.Mesh, ShadowCasting.Off, false);
        return view;
    }

    void UpdateOutline()
    {
        outline.Clear();
        // Must run before the trail is read below, because it may empty it.
        var tint = UpdateTint();
        if (hit is { } at && Sculpting) Ring(at);
        else if (hit is not null || trail.Count > 0)
        {
            outlined.Clear();
            outlined.UnionWith(trail);
            // While a stroke is open, CollectCells also lets the world grow, so this is more than
            // a read.
            if (hit is { } over) CollectCells(over, outlined);
            OutlineCells(!Island.Snowland ? 0.05f : tint == Tint.Painted ? 0.08f : tint == Tint.Painting ? 0.059f : 0.05f);
        }
        if (tint == Tint.Painted && Island.Snowland && receipt is { } end) Receipt(end);
        outline.Finish();
        if (outlineView is not { } view) return;
        view.ForcedOff = outline.Count == 0;
        if (view.Material != outlineMaterial) view.Material = outlineMaterial;
    }

    Tint UpdateTint()
    {
        var shown = Clock.UnscaledTime < showTrailUntil;
        // After its time is up the trail still waits for the island to be up to date. Until then
        // its cells stay outlined, though the tint is already back to Idle.
        if (!painting && !shown && trail.Count > 0 && island.UpToDate) trail.Clear();
        var tint = painting ? Tint.Painting : trail.Count > 0 && shown ? Tint.Painted : Tint.Idle;
        if (tint == previousTint) return tint;
        previousTint = tint;
        // Outside the snowland the colour is the same white in each state. In the snowland Idle
        // and Painting share one colour and differ by the line width that UpdateOutline passes on,
        // 0.05 against 0.059.
        outlineTint.Set("_Color", !Island.Snowland ? new Vector4(1, 1, 1, 0.95f)
            : tint == Tint.Painted ? new Vector4(0.76f, 0.3f, 0.085f, 0.96f)
            : new Vector4(0.09f, 0.28f, 0.33f, 0.95f));
        outlineView?.Override(outlineTint);
        return tint;
    }

    /// <summary>Draws every side of a cell that has no outlined neighbour.</summary>
    void OutlineCells(float halfWidth)
    {
        foreach (var k in outlined)
        {
            var (i, j) = (k % Grid.N, k / Grid.N);
            // A side between two outlined cells is skipped from both, which leaves the contour of
            // the group, holes included. Two cells side by side give 6 edges, not 8.
            if (!outlined.Contains(k - 1)) Edge(Corner(i, j), Corner(i, j + 1), halfWidth);
            if (!outlined.Contains(k + 1)) Edge(Corner(i + 1, j), Corner(i + 1, j + 1), halfWidth);
            if (!outlined.Contains(k - Grid.N)) Edge(Corner(i, j), Corner(i + 1, j), halfWidth);
            if (!outlined.Contains(k + Grid.N)) Edge(Corner(i, j + 1), Corner(i + 1, j + 1), halfWidth);
        }
    }

    /// <summary>Corners stand a little off the grid, as if drawn by hand.</summary>
    static Vector2 Corner(int i, int j) =>
        new(i - 48 + (Grid.Hash(i, j, 71) - 0.5f) * 0.22f, j - 48 + (Grid.Hash(i, j, 72) - 0.5f) * 0.22f);

    void Edge(Vector2 from, Vector2 to, float halfWidth) =>
        Stripe(OnGround(from, AboveGround), OnGround(to, AboveGround), halfWidth, outline);

    /// <summary>
    /// Rock below 0 counts as 0, so a line over it stays level instead of sinking.
    /// </summary>
    Vector3 OnGround(Vector2 p, float above) => new(p.X, MathF.Max(0, island.Terrain.RockTopAt(p.X, p.Y)) + above, p.Y);

    /// <summary>A level stripe from point to point.</summary>
    static void Stripe(Vector3 from, Vector3 to, float halfWidth, QuadMesh quads)
    {
        var along = Maths.Normalise(new Vector2(to.X - from.X, to.Z - from.Z));
        // Level and at right angles to the run, so the stripe is twice halfWidth wide. A run along
        // X, (1, 0), gives the side (0, 0, −halfWidth).
        var side = new Vector3(along.Y, 0, -along.X) * halfWidth;
        quads.Add(from + side, from - side, to + side, to - side);
    }

    /// <summary>The reach of the terrain brush, with the same ragged edge as what it will shape.</summary>
    void Ring(Vector3 centre)
    {
        const int Segments = 96;
        var reach = summit && Island.Snowland ? World.SummitFootprint(sculptRadius, mountainLevel ?? centre.Y) : sculptRadius;
        var middle = new Vector2(centre.X, centre.Z);
        var (inner, outer) = (Vector3.Zero, Vector3.Zero);
        // The first turn only sets the starting edge, and the last stands at a full circle, which
        // closes the ring with 96 quads.
        for (var a = 0; a <= Segments; a++)
        {
            var (sin, cos) = MathF.SinCos(a * MathF.Tau / Segments);
            var way = new Vector2(cos, sin);
            var offset = way * (0.8f * reach);
            var near = middle + offset;
            // The wobble depends on the place and the place on the wobble, so a first guess is
            // made here and the factor is read again at that guess.
            near = middle + offset * World.Wobble(near.X, near.Y);
            var p = OnGround(middle + offset * World.Wobble(near.X, near.Y), AboveGround);
            var width = new Vector3(way.X, 0, way.Y) * 0.06f;
            if (a > 0) outline.Add(inner, outer, p - width, p + width);
            (inner, outer) = (p - width, p + width);
        }
    }

    /// <summary>A small ring where the brush was lifted.</summary>
    void Receipt(Vector3 at)
    {
        const int Segments = 16;
        // One height serves the whole ring, a little above the cell outline at 0.06 so that the
        // two do not share a plane.
        var centre = OnGround(new Vector2(at.X, at.Z), 0.085f);
        for (var s = 0; s < Segments; s++)
        {
            var (from, to) = (Towards(s), Towards(s + 1));
            outline.Add(centre + from * 0.21f, centre + from * 0.32f, centre + to * 0.21f, centre + to * 0.32f);
        }

        static Vector3 Towards(int s)
        {
            var (sin, cos) = MathF.SinCos(s * MathF.Tau / Segments);
            return new Vector3(cos, 0, sin);
        }
    }

    /// <summary>Shows the link between two cells while it is drawn; null hides it.</summary>
    void ShowGallery(List<int>? cells)
    {
        if (cells is null)
        {
            // There may be nothing to hide yet: the renderer is made when a link is first shown.
            if (galleryLine is not null) galleryLine.Enabled = false;
            return;
        }
        galleryLine ??= Show("Corridor preview", galleryQuads);
        galleryLine.Material = outlineMaterial;
        galleryLine.Enabled = true;
        galleryQuads.Clear();
        for (var n = 1; n < cells.Count; n++) Stripe(LinePoint(cells[n - 1]), LinePoint(cells[n]), 0.0425f, galleryQuads);
        galleryQuads.Finish();
    }

    Vector3 LinePoint(int cell)
    {
        var (x, z) = (Grid.CellX(cell % Grid.N), Grid.CellZ(cell / Grid.N));
        var ground = island.Terrain.HeightAt(x, z);
        // Flags and fences follow the ground, while a gallery stays above land height even over
        // water. fieldLine keeps its value under other tools, hence the FieldLine guards.
        return new Vector3(x, fieldLine switch
        {
            HighlandFieldLines.Kind.Flags when FieldLine => ground + 1,
            HighlandFieldLines.Kind.Fence when FieldLine => ground + 0.28f,
            _ => MathF.Max(ground, Grid.LandH) + 0.1f,
        }, z);
    }
}
