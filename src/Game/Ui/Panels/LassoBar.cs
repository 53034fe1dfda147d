/*
 * Draws the loop under the finger, keeps it on screen for a moment after release, and runs the bar
 * of actions below it. Show takes a loop that was read, fills and places the bar, and lets Reveal
 * move the camera if panels or edges cover the loop. While the camera glides, Follow projects the
 * stored ground points back to the screen each frame. Update ends the display of the loop by time,
 * and closes the bar when the view moves, the tool changes, a sheet opens or its action is no
 * longer the newest.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;
using Map = Reedhaven.Grid;

namespace Reedhaven;

/// <summary>A loop drawn with the editing tool, and the bar of things to do with what it holds.</summary>
public sealed partial class LassoBar : HudPanel
{
    const float Gap = 8, ShownFor = 1.2f;

    readonly record struct Act(string Icon, string Name, Action Do, bool On = false);

    /// <summary>
    /// Screen points of the finished loop; empty while one is being drawn and after its time is up.
    /// </summary>
    readonly List<Vector2> shown = [];
    /// <summary>
    /// The same points on the ground, index for index, written by Reveal for Follow to project
    /// again.
    /// </summary>
    readonly List<Vector3> onGround = [];
    Element layer = null!, bar = null!;
    int buttons;
    double hideAt;
    bool gliding, wasLive;
    (Vector3 At, Quaternion Turn) pose;

    LoopActions Actions => Kept<LoopActions>();
    World? EditWorld => Brush?.island?.World;
    List<Houses.Placed> Placed => Brush?.island?.Placed ?? [];

    /// <summary>The lab has a tool of its own for loops.</summary>
    bool Building => Lab is { Active: true, mode: BuildLab.Mode.Loop };

    /// <summary>
    /// A loop needs two points before it counts as live; the lab's own points go before those of
    /// the brush.
    /// </summary>
    List<Vector2>? Live => Building ? Lab!.loops.Points is { Count: >= 2 } points ? points : null : Brush is { tool: Tool.Edit, Loop.Count: >= 2 } b ? b.Loop : null;

    public override void Build()
    {
        layer = Hud.MainLayer.Add(Toolbar.Layer());
        layer.Draw = Paint;
        bar = Hud.MainLayer.Add(Box(Direction.Row));
        (bar.Name, bar.Pickable, bar.Absolute, bar.BackgroundColor, bar.Radius, bar.Displayed) = ("lasso", true, true, Paper, 26, false);
        Pad(bar, 4, 4);
        Lip(bar, PaperEdge, 3);
    }

    void Paint(Painter p)
    {
        var live = Live;
        var points = live ?? shown;
        if (points.Count < 2) return;
        (p.LineWidth, p.StrokeColor, p.FillColor) = (Phone ? 2.5f : 3, Paper, Accent.WithAlpha(0.16f));
        p.MoveTo(Unit(points[0]));
        for (var i = 1; i < points.Count; i++) p.LineTo(Unit(points[i]));
        // Only a finished loop is closed and filled; a live one stays an open line that ends at
        // the finger.
        if (live is null)
        {
            p.Close();
            p.Fill();
        }
        p.StrokePath();

        // Painting is relative to the layer, so its own corner is subtracted from the panel
        // position.
        Vector2 Unit(Vector2 screen) => ToPanel(screen) - new Vector2(layer.Bounds.X, layer.Bounds.Y);
    }

    /// <summary>Pixels from the lower left to units from the upper left.</summary>
    Vector2 ToPanel(Vector2 screen) => new Vector2(screen.X, App.ScreenHeight - screen.Y) / Size.Scale;

    public override void Update()
    {
        if (Brush is null) return;
        var live = Live is not null;
        if (live)
        {
            // A new loop replaces the old one and its bar from its second point on.
            shown.Clear();
            Hide();
        }
        // What was too short to mean anything vanishes with the release.
        if (live || wasLive) layer.Redraw();
        wasLive = live;
        if (shown.Count > 0 && Clock.UnscaledTime > hideAt)
        {
            shown.Clear();
            layer.Redraw();
        }
        if (!bar.Displayed) return;
        var camera = Scene.MainCamera;
        // Follow renews pose before the test for movement below, so the bar survives the glide
        // that Reveal started, while a later move by the player closes it.
        if (camera is not null && gliding) Follow(camera);
        // Panels that a sheet has hidden find their places one frame later.
        if (shown.Count > 0) PlaceBar(Loops.Box(shown));
        // The distance is squared: 0.01 stands for a move of 0.1 units. A turn counts from more
        // than one degree.
        var moved = camera is not null && (Vector3.DistanceSquared(camera.Object.Position, pose.At) > 0.01f || Rotation.Angle(camera.Object.Rotation, pose.Turn) > 1);
        if (moved || Brush.tool != Tool.Edit && !Building || Hud.OpenSheet is not null || EditWorld is { } w && !Actions.Newest(w)) Hide();
    }

    public void Hide() => bar.Displayed = false;

    public override void ToolChanged(Tool tool) => Hide();

    /// <summary>The drawn loop and the bar stay on their ground while the view makes room for them.</summary>
    void Follow(Camera camera)
    {
        gliding = camera.Object.Get<IslandCamera>() is { Settling: true };
        pose = (camera.Object.Position, camera.Object.Rotation);
        // Without a matching ground point for each screen point the indices would not fit, so the
        // loop is left where it is.
        if (shown.Count == 0 || shown.Count != onGround.Count) return;
        for (var i = 0; i < shown.Count; i++)
        {
            var seen = camera.ToScreen(onGround[i]);
            shown[i] = new Vector2(seen.X, seen.Y);
        }
        layer.Redraw();
    }

    void Say(string line) => Hud.Panel<HintBox>().Hold(line, 2);

    void Fill(List<Act> acts)
    {
        bar.Clear();
        // PlaceBar works out the width from this count, so Fill must run before it.
        buttons = acts.Count;
        foreach (var act in acts)
        {
            var coin = bar.Add(Coin(act.Icon, SideD));
            (coin.Name, coin.Tooltip) = ("loop-" + act.Icon, Loc.T(act.Name));
            if (act.On) (coin.BackgroundColor, coin[0].ImageTint) = (AccentTint, AccentInk);
            Press(coin, act.Do);
        }
    }

    void PlaceBar((Vector2 Lo, Vector2 Hi) box)
    {
        float width = buttons * SideD + 8, height = SideD + 11;
        // Centres the bar under the loop, measured from the safe edge; the clamp then keeps it
        // inside the margins, and at the left margin if it is wider than the room.
        var middle = ToPanel(new Vector2((box.Lo.X + box.Hi.X) / 2, box.Lo.Y)).X - Size.Insets.Left - width / 2;
        bar.Left = Maths.Clamp(middle, Margin, MathF.Max(Margin, SafeW - width - Margin));
        bar.Top = WorldRoom().Bottom - Size.Insets.Top - height - Gap;
    }

    /// <summary>The height that the panels at the top and at the bottom leave for the world.</summary>
    (float Top, float Bottom) WorldRoom()
    {
        float top = Margin, bottom = H - Margin;
        for (var n = 0; n < Hud.MainLayer.Count; n++)
        {
            var panel = Hud.MainLayer[n];
            if (panel == layer || panel == bar || !panel.Displayed) continue;
            // Panels that take no room yield an empty span, which the next line drops together
            // with those taller than 60% of the screen.
            var (from, to) = panel == Hud.BottomLeft || panel == Hud.BottomRight ? Extent(panel) : TakesRoom(panel) ? (panel.Bounds.Y, panel.Bounds.Bottom) : default;
            if (to <= from || to - from > 0.6f * H) continue;
            // The half in which a panel's middle lies decides which edge it pushes. At a height of
            // 800, a panel from 0 to 70 has its middle at 35 and moves the top to 70.
            if ((from + to) / 2 > H / 2) bottom = MathF.Min(bottom, from);
            else top = MathF.Max(top, to);
        }
        return (top, bottom);
    }

    /// <summary>Shows what was read: the loop for a moment, the bar, and both of them in view.</summary>
    void Show(List<Vector2> loop, List<Act> acts, Camera camera)
    {
        Haptics.Light();
        BuildSfx.Play("snap", 1, 1, 0.06f);
        shown.Clear();
        shown.AddRange(loop);
        hideAt = Clock.UnscaledTime + ShownFor;
        layer.Redraw();
        Fill(acts);
        PlaceBar(Loops.Box(loop));
        bar.Displayed = true;
        // Taken before Reveal, so that movement is measured from the view in which the loop was
        // read.
        pose = (camera.Object.Position, camera.Object.Rotation);
        Reveal(camera);
    }

    void Reveal(Camera camera)
    {
        if (camera.Object.Get<IslandCamera>() is not { Running: true } view) return;
        var (lo, hi) = Loops.Box(shown);
        // Screen heights grow upwards and panel heights downwards, so the upper left corner
        // combines the lowest X with the highest Y.
        Vector2 a = ToPanel(new Vector2(lo.X, hi.Y)), b = ToPanel(new Vector2(hi.X, lo.Y));
        var (top, bottom) = WorldRoom();
        // Leaves space for the bar above the lower panels, so the loop does not end up behind it.
        var lowest = bottom - (SideD + 27);
        if (a.Y >= top && b.Y <= lowest && a.X >= Margin && b.X <= W - Margin) return;

        // How many times too large the loop is for the room, with 6% to spare: 500 units of height
        // in a room of 400 give 1.325.
        var ratio = MathF.Max((b.Y - a.Y) * 1.06f / MathF.Max(lowest - top, 1), (b.X - a.X) * 1.06f / (W - 2 * Margin));
        Vector2 shift;
        // A loop that is too large is centred in the room; one that fits moves only as far as it
        // must.
        if (ratio > 1) shift = new Vector2(W - a.X - b.X, top + lowest - a.Y - b.Y) / 2;
        else shift = new Vector2(Inside(a.X, b.X, Margin, W - Margin), Inside(a.Y, b.Y, top, lowest));
        var from = (lo + hi) / 2;
        // The shift is turned back into pixels, with Y negated because screen heights grow
        // upwards; the ratio is held between 1 and 1.6.
        view.Reveal(from, from + new Vector2(shift.X, -shift.Y) * Size.Scale, Maths.Clamp(ratio, 1, 1.6f));

        onGround.Clear();
        foreach (var p in shown)
        {
            var ray = camera.RayThrough(p);
            // A ray that misses the land's level, as one towards the sky does, gets a point at the
            // view's distance instead, so the count still matches shown.
            onGround.Add(ray.At(ray.Hit(new Vector3(0, Map.LandH, 0), Vector3.UnitY) ?? view.distance));
        }
        gliding = true;
        // The loop stays at least 1.4 seconds from here, longer than the usual 1.2, to remain
        // visible during the glide.
        hideAt = Math.Max(hideAt, Clock.UnscaledTime + 1.4);

        // From 50 to 130 within 0 to 100 gives -30; from -20 to 40 gives 20; a span already inside
        // gives 0.
        static float Inside(float from, float to, float low, float high) => to > high ? high - to : from < low ? low - from : 0;
    }
}
