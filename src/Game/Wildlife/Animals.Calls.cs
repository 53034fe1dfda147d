namespace Reedhaven;

// What they make of the player
public sealed partial class Animals
{
    /// <summary>From how far they come, whatever the caller's own radius.</summary>
    const float CatHearing = 6, HenHearing = 5;

    Vector2 catLureAt, henFeedAt;
    double catLureUntil, henFeedUntil;

    SceneObject? responding;
    double responseAt;

    /// <summary>Teases the cats at a point for some seconds; how many are within the radius.</summary>
    public static int CallCats(Vector3 at, float radius, float duration)
    {
        if (!live.Alive()) return 0;
        live.catLureAt = new Vector2(at.X, at.Z);
        live.catLureUntil = Clock.SceneTime + duration;
        return live.cats.Count(c => c.fade >= 0.5f && Vector2.Distance(c.pos, live.catLureAt) <= radius);
    }

    /// <summary>Scatters grain at a point for some seconds; how many hens and geese are within the radius.</summary>
    public static int CallHens(Vector3 at, float radius, float duration)
    {
        if (!live.Alive()) return 0;
        live.henFeedAt = new Vector2(at.X, at.Z);
        live.henFeedUntil = Clock.SceneTime + duration;
        return live.hens.Count(h => h.fade > 0.5f && Vector2.Distance(h.pos, live.henFeedAt) <= radius)
            + live.extras.Count(e => !e.buffalo && e.fade > 0.5f && Vector2.Distance(e.pos, live.henFeedAt) <= radius);
    }

    /// <summary>A tap on the picture: the animal there makes a hop. False when there is none.</summary>
    public bool Respond(Camera cam, Vector2 screen)
    {
        var best = TapReach();
        SceneObject? hit = null;
        foreach (var h in hens)
            if (h.rend.Enabled && NearTap(cam, screen, h.tr, ref best)) hit = h.tr;
        foreach (var c in cats)
            if (c.fade > 0.5f && NearTap(cam, screen, c.tr, ref best)) hit = c.tr;
        foreach (var d in dogs)
            if (NearTap(cam, screen, d.tr, ref best)) hit = d.tr;
        foreach (var e in extras)
            if (e.rend.Enabled && NearTap(cam, screen, e.tr, ref best)) hit = e.tr;
        if (hit is null) return false;
        (responding, responseAt) = (hit, Clock.SceneTime);
        BuildSfx.Play("path", 0.3f, 0.28f, 0.06f);
        return true;
    }

    /// <summary>How near a tap has to be, in square pixels.</summary>
    internal static float TapReach() => MathF.Pow(MathF.Max(0.017f * App.ScreenHeight, 10), 2);

    /// <summary>Whether an object is nearer to a tap than the best one so far, which it then is.</summary>
    internal static bool NearTap(Camera cam, Vector2 screen, SceneObject? tr, ref float best)
    {
        if (!tr.Alive() || !tr.ActiveWithParents) return false;
        var at = cam.ToScreen(tr.Position);
        var distance = Vector2.DistanceSquared(new Vector2(at.X, at.Y), screen);
        if (at.Z <= 0 || distance >= best) return false;
        best = distance;
        return true;
    }

    /// <summary>How high the tapped animal is in its hop.</summary>
    float Hop(SceneObject tr)
    {
        if (tr != responding) return 0;
        var t = (float)(Clock.SceneTime - responseAt) / 0.38f;
        return t < 1 ? MathF.Sin(t * MathF.PI) * 0.085f : 0;
    }
}
