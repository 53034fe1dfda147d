namespace Reedhaven.Workshop;

/// <summary>A rectangle of the shared kit atlas that holds one surface, and how many metres of it fit across.</summary>
public readonly record struct Area(float U0, float V0, float U1, float V1, float Metres, bool Coloured = false)
{
    public Vector2 Min => new(U0, V0);
    public Vector2 Size => new(U1 - U0, V1 - V0);

    // Painted in full colour. The lantern of the game is made elsewhere and reads the first three at fixed places.
    public static readonly Area Silk = new(0.008f, 0.250f, 0.172f, 0.425f, 1, true);
    public static readonly Area LanternWood = new(0.008f, 0.455f, 0.135f, 0.590f, 1, true);
    public static readonly Area Gold = new(0.008f, 0.605f, 0.172f, 0.665f, 1, true);
    public static readonly Area Writing = new(0.008f, 0.860f, 0.172f, 0.992f, 1, true);

    // All others hold only a pattern around one mean brightness; the colour comes from the vertices.
    public static readonly Area Wood = new(0.195f, 0.008f, 0.992f, 0.165f, 2.4f);
    public static readonly Area OldWood = new(0.195f, 0.185f, 0.992f, 0.300f, 2.4f);
    public static readonly Area Stone = new(0.195f, 0.320f, 0.495f, 0.620f, 1.2f);
    public static readonly Area Glaze = new(0.515f, 0.320f, 0.745f, 0.550f, 1);
    public static readonly Area Cloth = new(0.765f, 0.320f, 0.992f, 0.550f, 0.8f);
    public static readonly Area Weave = new(0.515f, 0.570f, 0.745f, 0.800f, 0.5f);
    public static readonly Area Mat = new(0.765f, 0.570f, 0.992f, 0.800f, 0.7f);
    public static readonly Area Tiles = new(0.195f, 0.640f, 0.495f, 0.992f, 1);
    public static readonly Area Plaster = new(0.515f, 0.820f, 0.665f, 0.992f, 1.5f);
    public static readonly Area Iron = new(0.685f, 0.820f, 0.830f, 0.992f, 0.6f);
    public static readonly Area Rope = new(0.850f, 0.820f, 0.992f, 0.992f, 0.25f);
    public static readonly Area Plain = new(0.008f, 0.008f, 0.172f, 0.100f, 1);
    public static readonly Area Scales = new(0.008f, 0.120f, 0.172f, 0.232f, 0.3f);
    public static readonly Area Straw = new(0.008f, 0.690f, 0.172f, 0.840f, 0.5f);
}
