/*
 * Plays the lightning event: each bolt gets its own open spot, a main streak with one branch, a
 * lamp, thunder and an alert, then flickers and is destroyed before the next. Streak draws a
 * jagged line and hands back its points, from which the branch starts. The flicker also sets the
 * shared Flash, which OnAfterFrame lets fade.
 */
namespace Reedhaven;

// Lightning out of a dry sky: one to three bolts that strike close by.
public sealed partial class WastelandLife
{
    IEnumerator<Wait?> Lightning(SceneObject root)
    {
        var bolts = Chance.Range(1, 4);
        for (var n = 0; n < bolts; n++)
        {
            var spot = OpenSpot();
            var bolt = new SceneObject("Bolt", root);
            try
            {
                var x = Chance.Range(-3f, 3f);
                var top = spot + new Vector3(x, 22, Chance.Range(-3f, 3f));
                var streak = Weather.BoltMaterial();
                var line = Streak(bolt, streak, top, spot, 48, 0.24f);
                var aside = Chance.Range(-5f, 5f);
                var end = spot + new Vector3(aside, 3, Chance.Range(-5f, 5f));
                // Branches off at point 20 of 48, a good third of the way down, and ends 3 above
                // the spot's height.
                Streak(bolt, streak, line[20], end, 24, 0.12f);
                var light = Lamp("Strike", bolt, spot + new Vector3(0, 0.4f, 0), new Color(0.85f, 0.88f, 1, 1), 8);
                // Lamp makes its light with intensity 0, so it stays dark until this is set.
                light.Intensity = 25;

                // Those who see it hear it only then.
                AmbientAudio.Thunder(0.8f, 0.4f + Chance.Value);
                WastelandZombies.Alert(spot, 8, 15);
                // Flash loses 7 a second: after 0.07 lit and 0.05 dark about 0.16 is left when the
                // next flicker lifts it to 1 again.
                foreach (var seconds in (float[])[0.07f, 0.06f, 0.12f])
                {
                    bolt.Active = true;
                    Flash = 1;
                    yield return Wait.Seconds(seconds);
                    bolt.Active = false;
                    yield return Wait.Seconds(0.05);
                }
            }
            finally { bolt.Destroy(); }
            yield return Wait.Seconds(0.5 + 1.5 * Chance.Value);
        }
    }

    static Vector3[] Streak(SceneObject bolt, Material material, Vector3 from, Vector3 to, int steps, float width)
    {
        var side = Scene.MainCamera?.Object.Right ?? Vector3.UnitX;
        var points = Weather.Jag(Chance.Dice, side, from, to, steps, 2 * Vector3.Distance(from, to) / steps);
        new SceneObject("Streak", bolt).Add<LineRenderer>(line =>
        {
            (line.Material, line.Width) = (material, width);
            line.SetPoints(points);
        });
        return points;
    }
}
