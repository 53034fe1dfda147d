/*
 * Runs one crash from the sky as a coroutine: a burning rock falls for 2.8 seconds, then fires,
 * smoke and a light stay for up to 70 more. All that is passing hangs on one holder, which the
 * finally block destroys however the run ends. The crater outlives it in a list, from which
 * FillCraters takes it once its place is taken.
 */
namespace Reedhaven;

// Something that falls burning out of the sky, and the crater and the fires where it struck.
public sealed partial class WastelandLife
{
    /// <summary>They last until the player takes their place.</summary>
    readonly List<(SceneObject Crater, Func<bool> Taken)> craters = [];

    IEnumerator<Wait?> Crash(SceneObject root)
    {
        // Its crater lasts, and convoys could not pass it.
        var land = OpenSpot(offRoad: true);
        // Made before the fall, and asked at the impact, in each frame of the fire and later by
        // FillCraters, so the spot can be taken at any time.
        var taken = Watch(land, 0.8f);
        var from = land - 20 * WindDir + new Vector3(0, 22, 0);
        var holder = new SceneObject("Crash", root);
        try
        {
            var rock = new SceneObject("Falling", holder) { Position = from };
            var trail = Dust(rock, new Color(0.22f, 0.19f, 0.17f, 0.7f), 0.9f, 0, 3.5f);
            // Thick smoke, not torn like dust
            trail.Material = Glow(0);
            trail.Material.Set("_Vertex", 1);
            trail.MaxParticles = 400;
            trail.Fading = new Gradient([(0, Colours.White)], [(0, 0.7f), (0.04f, 1), (1, 0)]);
            var head = Glow(0);
            head.Set("_DstBlend", 1);
            var burning = Show("Burning", Primitives.Quad, head).Object;
            burning.Attach(rock, keepWorldPose: false);
            burning.LocalScale = new Vector3(2);
            var light = Lamp("Crash light", holder, from, new Color(1, 0.5f, 0.2f, 1), 7);
            var smoked = 0f;
            for (var t = 0f; t < 1; t += Clock.Step / 2.8f)
            {
                // Starts from rest and reaches exactly 1 at the end: halfway through the time it
                // has covered 0.375 of the way.
                var fallen = Maths.Clamp01(t * t * (2 - t));
                // Keeps its value between frames, so puffs lie evenly at any frame rate; some 250
                // for the whole fall, below the limit of 400.
                rock.Position = light.Object.Position = Vector3.Lerp(from, land, fallen);
                // It falls farther in a frame than a puff is wide.
                for (; smoked < fallen; smoked += 0.004f) trail.Emit(new Birth(Vector3.Lerp(from, land, smoked)));
                if (Scene.MainCamera is { } camera) burning.Rotation = camera.Object.Rotation;
                // Wrapped before the cast, as a float would lose the fine steps of a long running
                // time.
                var flicker = 0.7f + 0.3f * Perlin.At((float)(20 * Clock.Time % 3600), 0);
                head.Set("_Color", new Color(4, 1.5f, 0.45f, 1) * flicker);
                light.Intensity = 14 * flicker;
                yield return Wait.NextFrame;
            }

            // The rock itself stays, for the trail hangs on it and goes on smoking.
            rock.Position = land + new Vector3(0, 0.7f, 0);
            burning.Destroy();
            // From now on it stands over the fires.
            (trail.Rate, trail.Size, trail.Lifetime, trail.Drift) = (10, 0.5f, 4, 0.2f * WindDir + new Vector3(0, 0.7f, 0));
            // Leaves through the finally block, so neither crater, alert nor fires come about.
            if (taken()) yield break;
            // Given to root and not to the holder, or it would vanish with the fires. Without a
            // model the fires burn all the same.
            if (!OnRoad(land) && Model("td.TD_Bomb_Crater_01", root, 1.6f) is { } crater)
            {
                crater.Position = land;
                craters.Add((crater, taken));
            }
            WastelandZombies.Alert(land, 13, 60);
            AmbientAudio.Thunder(0.9f, 0.05f);
            for (var i = 0; i < 4; i++)
            {
                var x = Chance.Range(-0.3f, 0.3f);
                var z = Chance.Range(-0.3f, 0.3f);
                WastelandDressing.FireAt(holder, land + new Vector3(x, 0.03f, z), 0.5f, 0.9f - 0.1f * i, Chance.Value, isSmoke: false);
            }
            WastelandDressing.FireAt(holder, land + new Vector3(0, 0.4f, 0), 0.9f, 6, Chance.Value, isSmoke: true);

            light.Object.Position = land + new Vector3(0, 0.45f, 0);
            for (var t = 0f; t < 70 && !taken(); t += Clock.Step)
            {
                // Falls from 1 to 0 within half a second.
                var blast = Maths.Clamp01(1 - 2 * t);
                // The maximum keeps a stronger flash from elsewhere from being dimmed.
                Flash = MathF.Max(Flash, blast);
                // The glow holds its full 7 for 21 seconds, then sinks to 0.3 of that by the end.
                light.Intensity = 30 * blast + 7 * Maths.Clamp01(1.3f - t / 70) * (0.8f + 0.2f * Perlin.At((float)(12 * Clock.Time % 3600), 2));
                yield return Wait.NextFrame;
            }
        }
        finally
        {
            WastelandDressing.PutOut(holder);
            holder.Destroy();
        }
    }

    /// <summary>
    /// The test also destroys the crater, so object and entry go together.
    /// </summary>
    void FillCraters() => craters.RemoveAll(static c =>
    {
        if (!c.Taken()) return false;
        c.Crater.Destroy();
        return true;
    });
}
