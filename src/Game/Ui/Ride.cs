namespace Reedhaven;

/// <summary>The camera as it goes through the town, and the panels that stay away meanwhile; all of it ends with the scene.</summary>
public sealed class Ride : IDisposable
{
    IslandCamera? camera;

    public IslandCamera? Camera
    {
        get
        {
            if (!camera.Alive()) camera = Scene.MainCamera?.Object.Get<IslandCamera>();
            return camera;
        }
    }

    /// <summary>The player wants nothing but the view.</summary>
    public bool Hidden { get; set; }

    /// <summary>The boat whose passenger was tapped.</summary>
    public SceneObject? Boat { get; set; }

    /// <summary>Whether the panels are away.</summary>
    public bool SceneryOnly => Hidden || Camera is { Riding: true } or { Walking: true };

    public void Dispose() => camera?.ExitWalk();
}
