/*
 * Puts bodies from the catalogue that only stand at some of the doors, watersides and corners, and
 * shows or hides them from frame to frame. PlaceActors draws the cast and the spots, Actor builds
 * the person for one spot, and Stand fades them by hour and weather. A spot is an index into pois
 * and stays with the person as their goal.
 */
namespace Reedhaven;

// A few people who only stand about: at doors, at the water and at corners.
public sealed partial class Townsfolk
{
    void PlaceActors()
    {
        // Among people of jointed pieces they would be strangers.
        if (!HasVillagers && !HasNpcs || Lib is not { actors.Count: > 0 } library) return;
        var spots = new List<int>();
        for (var n = 0; n < pois.Count; n++)
            if (pois[n].kind is PoiKind.Door or PoiKind.Water or PoiKind.Corner) spots.Add(n);
        if (spots.Count == 0) return;

        // A fifth of the spots, but at least 2 and at most 16: 7 spots give 2, and 40 give 8.
        var wanted = Math.Max(2, Math.Min(spots.Count / 5, 16));
        // FindAll makes a new list, so the shuffle leaves the library's order alone. Actor looks
        // the name up in Cast and would throw on a missing one.
        var cast = library.actors.FindAll(static e => Cast.ContainsKey(e.name));
        for (var n = cast.Count - 1; n > 0; n--)
        {
            var other = rng.Next(n + 1);
            (cast[n], cast[other]) = (cast[other], cast[n]);
        }
        var taken = new List<int>();
        foreach (var e in cast)
        {
            if (taken.Count == wanted) break;
            if (e.height < 0.9f || e.heavy && e.tris > 20000) continue;
            for (var tries = 0; tries < 12; tries++)
            {
                var spot = spots[rng.Next(spots.Count)];
                // The distance is squared, so this keeps them about 1.1 apart, and a taken spot
                // refuses itself at 0.
                if (taken.Exists(t => Vector3.DistanceSquared(pois[t].stand, pois[spot].stand) < 1.2f)) continue;
                taken.Add(spot);
                people.Add(Actor(e, spot));
                break;
            }
        }
    }

    Person Actor(NpcLibrary.Entry e, int spot)
    {
        var p = new Person
        {
            role = Cast[e.name].Sex switch { Sex.Woman => Role.Woman, Sex.Man => Role.Man, _ => Role.Child },
            actor = true,
            wake = 7 + R(),
            bed = 18.5f + 1.5f * R(),
            wobble = 10 * R(),
        };
        BuildNpc(p, e);
        var g = pois[spot];
        var water = g.kind == PoiKind.Water;
        // Turn measures speed from lastPos, so it starts equal to pos.
        p.pos = p.lastPos = g.stand - (water ? 0.05f : 0.2f) * Facing(g.yaw);
        p.yaw = p.targetYaw = water ? g.yaw : g.yaw + 180;
        (p.state, p.goal, p.home) = (State.Idle, spot, -1);
        p.fade = p.fadeTarget = 1;
        p.animT = 10 * R();
        return p;
    }

    /// <summary>One frame of somebody who only stands there: rain drives them off unless they have a roof.</summary>
    void Stand(Person p, Sky sky, float dt)
    {
        var roofed = IsPoi(p.goal) && pois[p.goal].kind is PoiKind.Door or PoiKind.Covered;
        // Snow counts only while rain is below 1; from 2 on it clears roofed places too.
        p.fadeTarget = IsAwake(p, hourNow) && (sky.rain < 1 || roofed) && (sky.rain >= 1 || sky.snow < 2) ? 1 : 0;
        p.fade = Maths.MoveTowards(p.fade, p.fadeTarget, 0.6f * dt);
        Animate(p, dt, umbrella: false, shield: false, lantern: false, storm: false);
    }
}
