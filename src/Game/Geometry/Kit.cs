namespace Reedhaven;

/// <summary>Places ready-made house pieces, one builder for each kind, with the glow of windows and the lamps they hold.</summary>
public sealed partial class Kit
{
    /// <summary>Colours of lamplit panes.</summary>
    public static readonly Color[] Lamp = [new(1, 0.5f, 0.16f, 1), new(1, 0.58f, 0.24f, 1), new(1, 0.44f, 0.12f, 1)];

    public readonly Mesh?[]? meshes;
    public readonly GeoBuilder[] parts = new GeoBuilder[(int)KitPart.Count];
    public readonly GeoBuilder glow = new();

    /// <summary>Panes glow whatever the town's lights say.</summary>
    public bool forceLit;
    /// <summary>Colour of the wooden pieces.</summary>
    public Color woodTint = Colours.White;

    /// <summary>Place and radius of each lamp, and beside it the cell whose light switches it, −1 for always lit.</summary>
    public readonly List<Vector4> lamps = [];
    public readonly List<int> lampCells = [];

    public Kit(Mesh?[]? meshes)
    {
        this.meshes = meshes;
        for (var i = 0; i < parts.Length; i++) parts[i] = new GeoBuilder("kit");
    }

    /// <summary>The mesh that stands for a piece, null when the scene has none.</summary>
    public Mesh? this[KitPart p]
    {
        get
        {
            if (meshes == null || (int)p >= meshes.Length || !meshes[(int)p].Alive()) return null;
            if (p == KitPart.Lantern) return LeanLantern;
            return p < KitPart.Well ? meshes[(int)p] : GoodsLean.Lean(meshes[(int)p]);
        }
    }

    public static bool Wooden(KitPart p) =>
        p is KitPart.Window or KitPart.Door or KitPart.Balustrade or KitPart.Meirenkao or KitPart.Bracket;

    /// <param name="high">A lantern that hangs too high for anyone to see its ribs.</param>
    public void Put(KitPart p, in Matrix4x4 parent, Vector3 pos, float yawDeg, Vector3 scale, bool high = false)
    {
        if (this[p] is not { } m) return;
        // Flattened windows stand in rows, where nobody sees their carving
        if (p == KitPart.Window && scale.Z < scale.Y) m = GoodsLean.Lean(m)!;
        if (high) m = HighLantern;
        var t = parent * Geo.Mat(pos.X, pos.Y, pos.Z, scale.X, scale.Y, scale.Z, yawDeg * Maths.Radians);
        if (p == KitPart.Sign) m = OtherWords(m, t.Translation);
        parts[(int)p].Add(m, t, Wooden(p) ? woodTint : Colours.White);
        if (p == KitPart.Window)
            Pane(t * Geo.Mat(0, 1.4f, -0.09f, 1.35f, 1.05f, 0.01f), t.Point(new Vector3(0, 1, 1.2f)), flat: true);
        if (p == KitPart.Lantern)
        {
            lamps.Add(new Vector4(t.Point(new Vector3(0, 0.8f, 0)), high ? 0.42f : 0.7f));
            lampCells.Add(-1);
        }
    }

    /// <summary>The board, or one of its sisters with other words, so that neighbours differ.</summary>
    static Mesh OtherWords(Mesh board, Vector3 at)
    {
        var path = "Kit/Sign" + Maths.Floor(3 * Noise.Hash(Maths.Round(9 * at.X), Maths.Round(9 * at.Z), 61) + 1);
        return Resources.Has<Mesh>(path) && board.Name == Resources.Load<Mesh>("Kit/Sign")?.Name ? Resources.Load<Mesh>(path)! : board;
    }

    static Mesh? flatPane;

    /// <summary>The front of a box.</summary>
    internal static Mesh FlatPane => flatPane.Alive() ? flatPane : flatPane = Geo.BoxWithout("Pane", n => n.Z < 0.5f);

    /// <summary>A glowing pane, lit by the cell that lies behind it as seen from its lamp.</summary>
    /// <param name="flat">It lies before a wall and is seen from the front alone.</param>
    /// <param name="open">One looks into the room through no window.</param>
    public void Pane(in Matrix4x4 t, Vector3 lampAt, bool flat = false, bool open = false)
    {
        var c = t.Translation;
        var behind = new Vector2(c.X - lampAt.X, c.Z - lampAt.Z);
        behind = behind.LengthSquared() > 1e-6f ? Maths.Normalise(behind) : Vector2.Zero;
        var cell = Grid.CellOnMap(c.X + 0.15f * behind.X) + Grid.N * Grid.CellOnMap(c.Z + 0.15f * behind.Y);

        var h = Noise.Hash(Maths.Round(37 * c.X), Maths.Round(37 * c.Z), Maths.Round(37 * c.Y));
        glow.Add(flat ? FlatPane : Geo.Box, t, Lamp[(int)(7 * h) % 3], forceLit ? ~cell : open ? cell + 1.25f : cell + 1, null, true);
        lamps.Add(new Vector4(lampAt, 0.42f));
        lampCells.Add(forceLit ? -1 : cell);
    }

    static Mesh? leanLantern, highLantern;

    /// <summary>The lantern that is built instead of placed.</summary>
    public static Mesh LeanLantern => leanLantern.Alive() ? leanLantern : leanLantern = MakeLantern();

    /// <summary>A plain one for where nobody sees its ribs.</summary>
    public static Mesh HighLantern => highLantern.Alive() ? highLantern : highLantern = MakeHighLantern();
}
