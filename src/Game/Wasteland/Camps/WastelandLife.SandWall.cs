namespace Reedhaven;

// A wall of sand that comes over the roofs with the wind, and the sandstorm that it leaves for a while.
public sealed partial class WastelandLife
{
    const int Strips = 5;

    IEnumerator<Wait?> SandWall(SceneObject root)
    {
        var from = (Focus() - 42 * WindDir) with { Y = 0 };
        var weather = Weather.Instance;
        var (before, changing, brought) = (Weather.Current, weather?.auto ?? false, false);
        var wall = new SceneObject("Sand wall", root) { Position = from, Rotation = Rotation.Look(WindDir) };
        SandWallOn = true;
        try
        {
            for (var i = 0; i < Strips; i++) Strip(wall, i);
            RunningSand(wall);
            for (var way = 0f; way < 90; way += 3.4f * Clock.Step)
            {
                wall.Position = from + way * WindDir;
                if (!brought && way > 36 && weather.Alive())
                {
                    brought = true;
                    weather.Set(Weather.Kind.Sandstorm);
                }
                yield return Wait.NextFrame;
            }
            wall.Destroy();
            SandWallOn = false;
            yield return Wait.Seconds(35);
        }
        finally
        {
            wall.Destroy();
            SandWallOn = false;
            // Whoever has chosen another weather meanwhile keeps it.
            if (brought && weather.Alive() && weather.kind == Weather.Kind.Sandstorm)
            {
                if (changing) weather.SetAuto();
                else weather.Set(before == Weather.Kind.Sandstorm ? Weather.Kind.Clear : before);
            }
        }
    }

    /// <summary>One of the sheets that follow each other. The sand in each reaches higher than in the one before it, and is paler.</summary>
    static void Strip(SceneObject wall, int i)
    {
        float high = 13 - i;
        var sand = Glow(3);
        sand.Queue = 3100;
        sand.Set("_Color", new Color(0.52f + 0.04f * i, 0.34f + 0.035f * i, 0.18f + 0.03f * i, 0.9f));
        sand.Set("_Color2", new Color(0.5f + 0.11f * i, 0, 0, 0));
        sand.Set("_Seed", 3.7f * i);
        var strip = Show("Strip", wall, Primitives.Quad, sand).Object;
        (strip.LocalPosition, strip.LocalScale) = (new Vector3(0, high / 2, -1.6f * i), new Vector3(130, high, 1));
    }

    /// <summary>Sand that runs ahead of the wall along the ground.</summary>
    static void RunningSand(SceneObject wall)
    {
        var sand = Dust(wall, new Color(0.8f, 0.6f, 0.38f, 0.5f), 2.2f, 90, 3);
        sand.Object.LocalPosition = new Vector3(0, 0.5f, 1);
        (sand.BallRadius, sand.Box, sand.MaxParticles, sand.Drift) = (0, new Vector3(90, 0.8f, 3), 400, 5 * WindDir);
    }
}
