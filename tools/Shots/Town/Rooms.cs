/*
 * Opens houses of a street to show their rooms, either from above by storey or from inside a room.
 * Build picks the houses and opens each view once, because the camera's place depends on the
 * opened rooms, and stores the look with an action that opens the same view again. When a look's
 * turn comes, Before finds its entry in views and runs that action, as later views have been
 * opened since.
 */
using static Reedhaven.Houses;

namespace Reedhaven.Shots.Town;

/// <summary>Houses of a street with their roofs lifted, and their rooms from within.</summary>
public sealed class Rooms : Street
{
    /// <summary>
    /// Filled by Build, so Looks is empty before that.
    /// </summary>
    readonly List<(Look Look, Action Open)> views = [];

    public override IReadOnlyList<Look> Looks => views.ConvertAll(static v => v.Look);

    public override void Build()
    {
        base.Build();
        var home = Find(Recipe.Home, 3);
        var shop = Find(Recipe.Shop, 3);

        foreach (var hour in new[] { 13f, 19, 21 })
        {
            Lifted(home, 0, hour);
            Lifted(home, 1, hour);
        }
        Lifted(Find(Recipe.Inn, 3, courts: 2), 0, 13, distance: 3.4f);
        Lifted(Find(Recipe.Home, 3, water: true), 0, 13);
        Lifted(home, 0, 13, distance: 6, polar: 0.9f);

        foreach (var hour in new[] { 10f, 19 })
        {
            Within(home, Interiors.RK.Hall, hour);
            Within(home, Interiors.RK.Kitchen, hour);
            Within(home, Interiors.RK.Bedroom, hour, turn: 0.9f);
        }
        Within(shop, Interiors.RK.Shop, 13);
        // Out over the counter into the street
        Within(shop, Interiors.RK.Shop, 13, turn: MathF.PI, polar: 1.5f);
    }

    /// <summary>
    /// Takes the first house of two floors that fits exactly: without water, houses at the
    /// waterfront are passed over. First throws if the street has none.
    /// </summary>
    Placed Find(Recipe use, int bays, bool water = false, int courts = 1) =>
        Island.Placed.First(p => Interiors.CanOpen(p) && p.Recipe == use && p.floors == 2 && p.FrontBays == bays && p.courts == courts && p.waterFront == water);

    void Lifted(Placed house, int storey, float hour, float distance = 2.5f, float polar = 0.78f)
    {
        // The storey must be set before Centre is read for the look, so the local Show does both
        // and serves again as the stored action.
        var rooms = Show();
        views.Add((From(rooms.Centre, distance, polar, rooms.FrontAzimuth + 0.35f, hour), () => Show()));

        Interiors Show()
        {
            var open = Interiors.Open(Island, house, Interiors.View.Open)!;
            open.SetLevel(storey);
            return open;
        }
    }

    /// <summary>
    /// Sets the room before its target is read, then moves the eye to where KeepInside allows it.
    /// The house must have a room of this kind, since FindIndex gives -1 otherwise.
    /// </summary>
    void Within(Placed house, Interiors.RK kind, float hour, float turn = 0, float polar = 1.3f)
    {
        var rooms = Show();
        var look = From(rooms.InsideTarget, 0.3f, polar, rooms.FrontAzimuth + turn, hour);
        views.Add((look with { Eye = rooms.KeepInside(look.Eye), Target = look.Target + new Vector3(0, 0.02f, 0), FieldOfView = 50 }, () => Show()));

        Interiors Show()
        {
            var open = Interiors.Open(Island, house, Interiors.View.Inside)!;
            open.room = open.rooms.FindIndex(r => r.kind == kind);
            return open;
        }
    }

    public override void Before(Look look)
    {
        base.Before(look);
        // Looks are matched by equality, so two equal ones would both open the first entry's view.
        views.First(v => v.Look == look).Open();
    }
}
