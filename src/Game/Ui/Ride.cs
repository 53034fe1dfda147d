namespace Reedhaven;

/// <summary>The camera as it goes through the town; what it does there ends with the scene.</summary>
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

    public void Dispose() => camera?.ExitWalk();
}
