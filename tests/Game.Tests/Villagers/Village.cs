namespace Reedhaven.Game.Tests;

/// <summary>A painted sketch with people in it, whose clock is turned by hand.</summary>
sealed class Village : IDisposable
{
    readonly FrameLoop loop = new();
    readonly DayNight clock;

    public Village(float hour, params string[] painting) : this(WorldTheme.WaterTown, hour, painting) { }

    public Village(WorldTheme theme, float hour, params string[] painting)
    {
        Island = IslandTests.Open(i => (i.kind, i.demoOnStart) = (WorldKind.Of(theme), false));
        Sketch.Paint(Island.World, painting);
        if (theme == WorldTheme.Snowland)
        {
            // A pot is let down where the ground is deep enough.
            Island.World.BakeHeights();
            Island.Terrain.Rebuild(Island.World, Island.World.Embanked(null));
        }
        // Nothing needs to be built for people to live.
        Island.Enabled = false;
        clock = Island.Object.Add<DayNight>();
        clock.Enabled = false;
        clock.hour = hour;
        Sky = Island.Object.Add<Weather>();
        Sky.Enabled = true;
        Sky.Set(Weather.Kind.Clear);
        Town = Island.Object.Add<Townsfolk>(t => (t.island, t.dayNight, t.material) = (Island, clock, new Material(Shader.Find("Reedhaven/Creature")!)));
        Live(0.1f);
    }

    public Island Island { get; }
    public Townsfolk Town { get; }
    public Weather Sky { get; }

    public void Dispose()
    {
        // The shaders keep the weather when its world is gone.
        Sky.Set(Weather.Kind.Clear);
        Sky.Snap();
        Scene.Clear();
    }

    /// <summary>Some seconds pass, and in each so many hours.</summary>
    public void Live(float seconds, float rate = 0, Action? watch = null)
    {
        for (var n = 0; n < seconds * 10; n++)
        {
            clock.hour = Maths.Repeat(clock.hour + rate * 0.1f, 24);
            loop.Run(0.1f);
            watch?.Invoke();
        }
    }

    public float Hour => clock.hour;
    public SceneObject[] People => [.. Island.Object.Children.Where(o => o.Name.StartsWith("Person ", StringComparison.Ordinal))];
    public static bool IsSeen(SceneObject person) => person.Find("Head")!.Get<MeshRenderer>()!.Enabled;
    public static int CellOf(SceneObject person) => Grid.Cell(person.Position.X) + Grid.N * Grid.Cell(person.Position.Z);

    /// <summary>Everybody with their role, size and place.</summary>
    public string Describe() => string.Join('\n', People.Select(o => $"{o.Name} {o.LocalScale.X:r} {o.Position.X:r} {o.Position.Z:r} {IsSeen(o)}"));
}
