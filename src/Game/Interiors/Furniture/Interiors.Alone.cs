namespace Reedhaven;

public sealed partial class Interiors
{
    /// <summary>One piece of the catalogue by itself, under a ceiling so low that cords are short. Needs no scene and may run on any thread.</summary>
    public static GeoBuilder Alone(string id)
    {
        var home = new Interiors { softBoxes = true };
        if (home.CatOf(id) is not { } cat) throw new ArgumentException($"The catalogue has no \"{id}\"");
        var room = new Room { lo = new Vector3(-1, 0, -1), hi = new Vector3(1, cat.hung ? 0.3f : 0.329f, 1) };
        home.Enter(room);
        cat.build?.Invoke(default);
        if (cat.draw is { } draw)
        {
            var (p, n, right) = WallPoint(room, 1, 0, cat.h + cat.band / 2);
            draw(p, n, right);
        }
        return home.g;
    }
}
