namespace Reedhaven.Engine;

/// <summary>Shows one of several renderers, by the share of the picture's height that the thing fills.</summary>
public sealed class LodGroup : Component
{
    (float From, MeshRenderer[] Renderers)[] levels = [];

    /// <summary>Largest edge of the thing and its middle, both in the object's own frame.</summary>
    public float Size { get; set; } = 1;
    public Vector3 Centre { get; set; }

    /// <summary>Finest first: from which share of the height on a level is shown. With 0 for the last it never vanishes.</summary>
    public void SetLevels(params (float From, MeshRenderer[] Renderers)[] value)
    {
        foreach (var (_, renderers) in levels)
            foreach (var r in renderers) r.Levels = null;
        levels = value;
        foreach (var (_, renderers) in levels)
            foreach (var r in renderers) r.Levels = this;
    }

    protected internal override void CopyFrom(Component original, IReadOnlyDictionary<EngineObject, EngineObject> clones)
    {
        base.CopyFrom(original, clones);
        SetLevels(Array.ConvertAll(((LodGroup)original).levels, l => (l.From, Array.ConvertAll(l.Renderers, r => (MeshRenderer)clones.GetValueOrDefault(r, r)))));
    }

    internal (Vector3 Centre, float Size, float From, float To) RangeOf(MeshRenderer r)
    {
        var to = float.PositiveInfinity;
        foreach (var (from, renderers) in levels)
        {
            if (Array.IndexOf(renderers, r) >= 0)
            {
                var scale = Object.WorldScale;
                return (Object.LocalToWorld.Point(Centre), Size * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), from, to);
            }
            to = from;
        }
        return default;
    }
}
