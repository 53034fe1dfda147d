using System.Diagnostics;

namespace Reedhaven.Shots.Lab;

using Town = Reedhaven.Houses;

/// <summary>
/// Shapes of the building lab on a meadow, their fronts in the sun, with a house of the town among them to compare with.
/// Only the first picture has names.
/// </summary>
public abstract class LabShot : IslandShot
{
    bool named;

    public override IEnumerable<(Vector3 At, string Text)> Captions => named ? captions : [];

    public override void Before(Look look)
    {
        named = look == Looks[0];
        base.Before(look);
    }

    /// <summary>A view at what stands around a point, from before its front.</summary>
    protected static Look Front(float x, float z, float distance, float aside = 0.2f, float polar = 1.1f, float hour = 13) =>
        From(new Vector3(x, 0.6f, z), distance, polar, MathF.PI + aside, hour);

    /// <summary>Where the town's own house stands.</summary>
    protected virtual Vector2 Neighbour => new(0, 0);

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        var (i, j) = (Grid.CellOnMap(Neighbour.X), Grid.CellOnMap(Neighbour.Y));
        Fill(w, Tool.House, i, j, 2, 1);
        Fill(w, Tool.Path, i, j - 1, 2, 1);
        w.BakeHeights();
    }

    /// <summary>Shows what a builder makes, the way the lab shows it, and prints its size.</summary>
    protected void Stand(string name, Vector2 at, float yaw, float lift, Action<HouseParts> build)
    {
        var P = LabMeshes.NewParts(Island);
        var begun = Stopwatch.GetTimestamp();
        build(P);
        var vertices = P.Builders.Concat(P.textured.Values).Sum(static g => g.Count);
        if (name.Length > 0) Console.WriteLine($"{name}\t{vertices} vertices\t{Stopwatch.GetElapsedTime(begun).TotalMilliseconds:0.0} ms");

        var place = new SceneObject(name)
        {
            Position = new Vector3(at.X, Island.Terrain.HeightAt(at.X, at.Y) + lift, at.Y),
            Rotation = Rotation.Euler(0, yaw, 0),
        };
        LabMeshes.Fill(Island, place, P);
        if (name.Length > 0) captions.Add((place.Position with { Y = Grid.LandH } + Vector3.Transform(new Vector3(0, 0, 0.8f), place.Rotation), name));
    }

    /// <summary>A house with everything that belongs to it.</summary>
    protected void House(string name, Vector2 at, float yaw, LabHouseSpec h) => Stand(name, at, yaw + 180, h.elev, P =>
    {
        Town.LabBody(P, h);
        if (h.roof) Town.LabRoof(P, h);
        Town.LabStilts(P, h);
        Town.LabIvyParts(P, h, 0, moon: true);
        Town.LabDecorParts(P, h, 0);
    });
}
