/*
 * Sets up the town scene for the wildlife tests and moves it on by hand. The constructor clears
 * the static scene and clock, puts weather, birds and island on one object, paints if asked and
 * only then populates. Afterwards Live steps the time, Paint changes the world and rebuilds the
 * island, and the queries pick scene objects by name. Since the scene is static, only one instance
 * can be in use at a time.
 */
namespace Reedhaven.Game.Tests;

/// <summary>The demo town with its animals and without its people, whose clock is turned by hand.</summary>
sealed class Menagerie : IDisposable
{
    readonly FrameLoop loop = new();
    readonly DayNight clock;

    public Menagerie(float hour = 13, Weather.Season season = Weather.Season.Summer, Action<World>? paint = null)
    {
        Scene.Clear();
        Clock.Reset();
        var land = new SceneObject("Island");
        clock = land.Add<DayNight>();
        (clock.Enabled, clock.hour) = (false, hour);
        Sky = land.Add<Weather>(w => (w.auto, w.autoSeason, w.season) = (false, false, season));
        Sky.Set(Weather.Kind.Clear);
        Sky.Snap();
        land.Add<Birds>(b => (b.dayNight, b.material) = (clock, Res.Paint("Creature")));
        Island = land.Add<Island>();
        if (paint is not null) Paint(paint);
        WorldKind.WaterTown.Populate(Island, clock);
        // The list is copied first, so that destroying a component cannot disturb the loop.
        foreach (var other in land.Components.ToArray())
            if (other is Townsfolk or KitchenSmoke or StreamSpray or FlowerField) other.Destroy();
        // One step, so that the components have run before a test looks at them.
        Live(0.1f);
    }

    public Island Island { get; }
    public Weather Sky { get; }
    public T The<T>() where T : Component => Island.Object.Get<T>()!;

    public void Dispose()
    {
        Sky.Snap();
        Scene.Clear();
    }

    public void Paint(Action<World> paint)
    {
        paint(Island.World);
        Island.Rebuild();
    }

    /// <summary>Some seconds pass, and in each so many hours.</summary>
    public void Live(float seconds, float rate = 0, Action? watch = null)
    {
        // Steps are a tenth of a second and part steps round up: 3.5 seconds make 35 steps, 0.25
        // make 3.
        for (var n = 0; n < seconds * 10; n++)
        {
            clock.hour = Maths.Repeat(clock.hour + rate * 0.1f, 24);
            loop.Run(0.1f);
            watch?.Invoke();
        }
    }

    static readonly string[] walkers = ["Hen", "Cat", "Dog", "White goose", "Water buffalo"];
    static readonly string[] swimmers = [.. Enum.GetNames<WaterBirds.Kind>().Where(n => n is not "Egret"), "Koi", "Goldfish"];

    // The white goose on land is no swimmer, and has another name.
    public SceneObject[] Walkers => [.. Island.Object.Find("Animals")!.Children.Where(o => walkers.Contains(o.Name))];
    public SceneObject[] Swimmers => [.. Island.Object.Children.Where(o => swimmers.Contains(o.Name))];
    /// <summary>
    /// Looks only at direct children of the island; the walkers hang under "Animals" and are not
    /// found here.
    /// </summary>
    public SceneObject[] Named(string name) => [.. Island.Object.Children.Where(o => o.Name == name)];

    /// <summary>Everybody with their size and place.</summary>
    public string Describe() => string.Join('\n', Island.Object.Children.Concat(Island.Object.Find("Animals")!.Children)
        .Where(o => o.Get<MeshRenderer>()?.Material?.Shader.Name is "Reedhaven/Creature" or "Reedhaven/Goldfish" || o.Children.Count > 0)
        .Select(o => $"{o.Name} {o.LocalScale.X:r} {o.Position.X:r} {o.Position.Y:r} {o.Position.Z:r}"));
}
