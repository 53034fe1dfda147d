namespace Reedhaven.Engine;

/// <summary>Things marked <see cref="Near"/> throw shadows only close to the eye, on a finer map.</summary>
public enum ShadowCasting { Off, Near, On, TwoSided }

/// <summary>Shows a mesh at its object's place: one material for each submesh, the last one for all further ones.</summary>
public class MeshRenderer : Component
{
    readonly Dictionary<int, PropertyBlock> overrides = [];

    public Mesh? Mesh { get; set => (field, Version) = (value, Version + 1); }

    public Material? Material
    {
        get => Materials.Length > 0 ? Materials[0] : null;
        set => Materials = value is null ? [] : [value];
    }
    public Material[] Materials { get; set => (field, Version) = (value, Version + 1); } = [];

    /// <summary>Hides the renderer whatever <see cref="Component.Enabled"/> says.</summary>
    public bool ForcedOff { get; set; }

    public ShadowCasting Shadows { get; set; } = ShadowCasting.On;
    public bool ReceiveShadows { get; set; } = true;

    /// <summary>Draws later within its queue when higher.</summary>
    public int SortingOffset { get; set; }

    /// <summary>The detail level this renderer stands for; null without levels.</summary>
    public LodGroup? Levels { get; internal set; }

    public virtual Bounds WorldBounds => Mesh is { } m ? m.Bounds.Placed(Placement) : new Bounds(Object.Position, Vector3.Zero);

    /// <summary>The mesh as the picture shows it.</summary>
    internal virtual Mesh? Drawn => Mesh;

    /// <summary>From the mesh to the world; some renderers build their vertices where they belong.</summary>
    internal virtual Matrix4x4 Placement => Object.LocalToWorld;

    /// <summary>Only so many of the first indices are drawn: for a mesh that is filled anew in each frame, or shown bit by bit.</summary>
    public int IndexLimit { get; set => (field, Version) = (value, Version + 1); } = int.MaxValue;

    /// <summary>Overrides for the whole renderer; null takes them away.</summary>
    public void Override(PropertyBlock? block) => Override(-1, block);

    /// <summary>Overrides for one material slot, in place of the whole renderer's.</summary>
    public void Override(int slot, PropertyBlock? block)
    {
        if (block is null)
        {
            if (overrides.Remove(slot)) Version++;
            return;
        }
        if (!overrides.TryGetValue(slot, out var held)) overrides[slot] = held = new PropertyBlock();
        else if (held.Same(block)) return;
        held.CopyFrom(block);
        Version++;
    }

    public PropertyBlock? Overrides(int slot = -1) => overrides.GetValueOrDefault(slot);

    protected internal override void CopyFrom(Component original, IReadOnlyDictionary<EngineObject, EngineObject> clones)
    {
        base.CopyFrom(original, clones);
        var from = (MeshRenderer)original;
        Materials = from.Materials;
        foreach (var (slot, block) in from.overrides) Override(slot, block);
    }

    /// <summary>Grows when the mesh, the materials or the overrides change.</summary>
    public int Version { get; private set; }

    /// <summary>Place in the list of everything that can be drawn; −1 while the renderer does not run.</summary>
    internal int ListPlace { get; set; } = -1;

    public override void OnEnable() => DrawList.Add(this);
    public override void OnDisable() => DrawList.Remove(this);
}
