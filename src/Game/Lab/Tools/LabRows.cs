namespace Reedhaven;

/// <summary>Takes down the rows that the topics of the lab offer.</summary>
public sealed class LabRows(BuildLab lab)
{
    public readonly List<BuildLab.PanelRow> all = [];

    /// <summary>The rows that follow change what is chosen, on this tab.</summary>
    public bool selection;
    public string tab = "";

    /// <summary>A row that chips and colours are added to.</summary>
    public readonly struct Adder(BuildLab lab, BuildLab.PanelRow row)
    {
        public Adder Chip(string label, bool on, Action action, bool enabled = true, string icon = "")
        {
            row.chips.Add(new(label, on, enabled, Touching(action), icon));
            return this;
        }

        /// <summary>A button with a picture.</summary>
        public Adder Deed(string icon, string label, Action action) => Chip(label, false, action, icon: icon);

        public Adder Swatch(Color colour, Color now, Action<Color> set)
        {
            row.swatches.Add(new(colour, now.W > 0 && Close(colour, now), Touching(() => set(colour))));
            return this;
        }

        Action Touching(Action action)
        {
            var touched = lab;
            return () =>
            {
                action();
                touched.Touch();
            };
        }

        static bool Close(Color a, Color b) => MathF.Abs(a.X - b.X) + MathF.Abs(a.Y - b.Y) + MathF.Abs(a.Z - b.Z) < 0.02f;
    }

    public Adder Add(string head = "") => Add(new BuildLab.PanelRow { head = head });

    public Adder Add(BuildLab.PanelRow row)
    {
        (row.selection, row.tab) = (selection, tab);
        all.Add(row);
        return new Adder(lab, row);
    }

    /// <summary>The row with which the card of a chosen thing begins.</summary>
    public Adder Title(string title, string note)
    {
        selection = true;
        return Add(new BuildLab.PanelRow { title = title, note = note });
    }

    /// <summary>One of several.</summary>
    public Adder Choose(string head, string[] names, int now, Action<int> pick, bool enabled = true)
    {
        var row = Add(head);
        foreach (var (k, name) in names.Index()) row.Chip(name, k == now, () => pick(k), enabled);
        return row;
    }

    /// <param name="set">Told the new value, between the least and the most, for as long as the slider moves.</param>
    public void Slide(string name, float value, float least, float most, Action<float> set) => Add(new BuildLab.PanelRow
    {
        slider = name, value = Maths.Clamp01((value - least) / (most - least)), set = v => set(Maths.Lerp(least, most, Maths.Clamp01(v))),
    });

    /// <summary>Any colour there is, from the one that is shown now.</summary>
    public void Mix(Color shown, Action<Color> set)
    {
        var hsv = Colours.ToHsv(shown);
        Slide("色相", hsv.X, 0, 1, v => Set(hsv with { X = v }));
        Slide("饱和", hsv.Y, 0, 1, v => Set(hsv with { Y = v }));
        Slide("明度", hsv.Z, 0, 1, v => Set(hsv with { Z = v }));

        void Set(Vector3 now)
        {
            hsv = now;
            set(Colours.FromHsv(now.X, now.Y, now.Z));
        }
    }
}
