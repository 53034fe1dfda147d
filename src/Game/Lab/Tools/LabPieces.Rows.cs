/*
 * Fills the panel in place mode: first the free placing rows, then the shelves unless pieces are
 * only being adjusted, then whatever the chosen piece allows. A piece that is one of several gets
 * no rows of its own, since the group rows serve it. Each callback changes the piece directly and
 * then either records the history itself or hands over to Settle.
 */
namespace Reedhaven;

// What can be chosen for a piece
public sealed partial class LabPieces
{
    /// <summary>
    /// The index is p.wood + 1, so −1 shows the first name and 5 the last.
    /// </summary>
    static readonly string[] woodNames = ["随机", "栗壳", "赭红", "浅褐", "灰褐", "本色", "朱红"];

    public override void AddRows(LabRows rows)
    {
        if (Lab.mode != BuildLab.Mode.Place) return;
        AddFreeRows(rows);
        if (!Adjusts) AddShelves(rows);
        if (sel is not { Alive: true } p || OneOfSeveral(p)) return;
        // Without a catalogue entry the piece still gets its title, showing the bare id, but no
        // styles, wood or look.
        var e = Catalogue?.Find(p.id);
        var family = e is null ? [] : Catalogue!.Family(e);
        var wooden = e?.wooden == true;
        var title = p.free ? AddFreeTitle(rows, p) : rows.Title(e?.name ?? p.id, "")
            .Deed("build.turn-left", "左转", () => Turn(p, -1))
            .Deed("build.turn-right", "右转", () => Turn(p, 1));
        if (Varies(p)) title.Deed("build.reroll", "换一个", () => Repaint(p));
        title.Deed("trash", "拆掉", () => Demolish(p));
        if (family.Count > 1)
        {
            var row = rows.Add("样式");
            foreach (var other in family) row.Chip(other.name, other.id == p.id, () => Exchange(p, other.id));
        }
        if (wooden)
            rows.Choose("木色", woodNames, p.wood + 1, k =>
            {
                p.wood = k - 1;
                Lab.history.Changed();
            });
        if (e is { HasPrefab: true, prefab: { } model }) AddLook(rows, p, model);
        if (p.free) AddFreeSliders(rows, p);
        rows.Slide("大小", p.scale, 0.5f, 2, v =>
        {
            Remember(p);
            Reshape(p, p.yaw, v);
            Settle(p);
        });
    }

    /// <summary>What the years have done to a piece of the ruined world, and the paint of cars.</summary>
    void AddLook(LabRows rows, BuildLab.LabProp p, SceneObject model)
    {
        // An alpha of zero means no paint of its own, which is why default serves to take the
        // paint off.
        if (PieceLook.HasPaint(model))
        {
            var row = rows.Add("车漆");
            foreach (var paint in PieceLook.Paints) row.Swatch(Colours.Parse(paint), p.paint, colour => Paint(colour));
            row.Chip("原样", p.paint.A <= 0, () => Paint(default));
        }
        // NaN marks a knob that was not set on this piece; the slider then starts at the model's
        // own value.
        foreach (var (knob, value) in PieceLook.Knobs(model))
            rows.Slide(PieceLook.Names[(int)knob], float.IsNaN(p.look[(int)knob]) ? value : p.look[(int)knob], 0, 1, v =>
            {
                p.look[(int)knob] = v;
                Lab.history.Changed();
            });
        // Paint records the history, so the look is replaced before it and both land in one step.
        rows.Add().Chip("恢复原样", false, () =>
        {
            p.look = PieceLook.Unset();
            Paint(default);
        });

        void Paint(Color colour)
        {
            p.paint = colour;
            Lab.history.Changed();
        }
    }

    /// <summary>Another piece of the family takes the place, where it finds room.</summary>
    void Exchange(BuildLab.LabProp p, string id)
    {
        var old = p.id;
        p.id = id;
        // CellsFor judges the piece by the id it carries, so the new id goes in first and the old
        // one comes back when no cells are found. Free pieces and plants skip the test.
        if (Lab.Main && !p.free && !IsPlant(p) && CellsFor(p) is null)
        {
            p.id = old;
            Lab.NoRoom();
            return;
        }
        Remember(p);
        Settle(p);
    }
}
