/*
 * Answers a tap by testing its ray against the boxes of the visible animals, free or in yards, and
 * taking the nearest. Unless Hidden finds something in front, Startle sets the animal's state,
 * with alert as the time left, and Call plays its voice through one shared source.
 */
namespace Reedhaven;

// What a tap on an animal does
public sealed partial class HighlandFauna
{
    /// <summary>
    /// Indexed by HighlandSpecies, so the order has to match the enum.
    /// </summary>
    static readonly string[] Captions =
        ["黑颈鹤 · 湖岸", "金雕 · 雪岭上空", "岩羊 · 山坡", "旱獭 · 草甸", "牦牛 · 草场", "绵羊 · 草场", "藏獒 · 村口"];

    SoundSource? calls;

    /// <summary>A tap on the picture: the animal there starts, looks round and calls. False when none is there, or ground or a house hides it.</summary>
    public bool Respond(Brush? brush, Camera? cam, Vector2 at)
    {
        if (!cam.Alive() || !brush.Alive() || !island.UpToDate) return false;
        var ray = cam.RayThrough(at);
        var nearest = float.PositiveInfinity;
        Animal? hit = null;
        foreach (var a in wild) Consider(a);
        foreach (var t in yards) Consider(t.actor);
        if (hit is null || Hidden(ray, nearest, brush.Pick(at))) return false;

        Startle(hit, cam.Object.Position);
        Call(hit.kind);
        Toolbar.Notice(Loc.T(Captions[(int)hit.kind]));
        Haptics.Light();
        return true;

        void Consider(Animal? a)
        {
            if (a is not { Shown: true }) return;
            var room = a.skin.mesh.Bounds with { Half = a.skin.mesh.Bounds.Half + new Vector3(0.0125f) };
            if (Sight.Distance(ray, a.root.LocalToWorld, a.root.WorldToLocal, room) is { } far && far < nearest) (hit, nearest) = (a, far);
        }
    }

    /// <summary>
    /// Ground has to be more than 0.025 nearer along the ray: with the animal at 5.03, ground at
    /// 5.00 hides it and ground at 5.01 does not.
    /// </summary>
    bool Hidden(in Ray ray, float animal, Vector3? ground) =>
        ground is { } p && Vector3.Dot(p - ray.Origin, ray.Direction) + 0.025f < animal || Sight.Blocked(island, ray, animal - 0.015f, new Vector3(0.44f));

    static void Startle(Animal a, Vector3 viewer)
    {
        // The drive and the walk end even when the startle below is not started over.
        if (a.drive != DriveBeat.Rest) EndDrive(a);
        (a.walking, a.rest) = (false, 0.25f);
        // Who is still in the midst of a leap does not start it over.
        if (a.kind is HighlandSpecies.Sheep or HighlandSpecies.Eagle && a.alert > 0.035f) return;
        a.listenYaw = Maths.Clamp(YawTo(a, viewer), -44, 44);
        a.startleAway = Maths.Normalise((a.At - viewer) with { Y = 0 });
        if (a.kind == HighlandSpecies.Sheep)
        {
            for (var shape = 0; a.sheepPosed && shape < 4; shape++) a.poseRenderer.SetShape(shape, 0);
            a.sheepSide = a.listenYaw < 0 ? -1 : 1;
        }
        // Set last, since the test above needs the old value: a sheep or eagle tapped again within
        // about 1.2 seconds keeps its first startle.
        a.alert = Startled;
    }

    void Call(HighlandSpecies kind)
    {
        if (BuildSfx.Volume <= 0.001f) return;
        calls ??= Object.Add<SoundSource>(static s => s.Prompt = true);
        (calls.Clip, calls.Volume) = (HighlandWildCalls.Get(kind), HighlandWildCalls.Level(kind) * BuildSfx.Volume);
        calls.Play();
    }
}
