using System.Diagnostics.CodeAnalysis;

namespace Reedhaven;

/// <summary>Animals that find their places anew whenever the town has another shape.</summary>
public abstract class Settlers : Component
{
    // What the scene supplies
    public Island? island;
    public DayNight? dayNight;
    public Material? material;

    protected int builtStructure = -1;

    protected float Hour => dayNight.Alive() ? dayNight.hour : 13;

    protected abstract void Populate(World w, IslandTerrain t);

    /// <summary>Lets them settle when there is reason to. False while there is nothing to live on.</summary>
    [MemberNotNullWhen(true, nameof(island))]
    protected bool Settled([NotNullWhen(true)] out World? w)
    {
        w = null;
        if (!App.IsPlaying || !island.Alive() || !material.Alive()) return false;
        w = island.World;
        if (w.StructureVersion != builtStructure && island.MaySettle())
        {
            builtStructure = w.StructureVersion;
            Populate(w, island.Terrain);
        }
        return true;
    }
}
