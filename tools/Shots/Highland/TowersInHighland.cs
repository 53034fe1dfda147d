/*
 * Paints a river that widens into a lake, with paths and houses on its banks, and places bridges,
 * water buildings, towers and houses through BuildLab. Crossings need banks to rest on, so Build
 * checks each one after placing it and reports on the console when it has none. The run goes on
 * after such a report, and the pictures are taken all the same.
 */
namespace Reedhaven.Shots;

/// <summary>Towers, houses and crossings of the highland's catalogue around a village on a river and a lake, as players set them down: by day, in the evening and by night.</summary>
public sealed class TowersInHighland : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Water, 18, 44, 60, 3);
        Fill(w, Tool.Water, 52, 44, 14, 9);
        // These two paths end at row 41, short of the river that begins at row 44.
        foreach (var i in (ReadOnlySpan<int>)[40, 47]) Fill(w, Tool.Path, i, 36, 1, 6);
        Fill(w, Tool.Path, 34, 52, 16, 1);
        Fill(w, Tool.Path, 40, 49, 1, 3);
        Fill(w, Tool.House, 34, 53, 6, 1);
        Fill(w, Tool.House, 42, 53, 7, 1);
        w.BakeHeights();
    }

    public override void Build()
    {
        base.Build();
        Live();
        var lab = Scene.First<BuildLab>()!;
        foreach (var (id, x, z, yaw) in ((string, float, float, float)[])
        [
            ("suspensionbridge", -7.5f, -2.5f, 0), ("logbridge", -0.5f, -2.5f, 0), ("stonebridge", -13.5f, -2.5f, 0), ("waterpavilion", 8, 3.9f, 0), ("coraclepier", 13, 4.1f, 0),
            ("danbatower", -4, -7.5f, 0), ("giantwheel", 3.5f, -7.5f, 0), ("belltower", -11, -7.5f, 0), ("teahouse", -5, 2, 180), ("thangkashop", -11, 2, 180), ("yellowlabrang", -0.5f, 2, 180),
            ("dukezonghouse", -16, 3, 90), ("nyingchicabin", 9, -6.5f, 0),
        ])
        {
            lab.pieces.PlaceJoined("snow.extra." + id, new Vector2(x, z), yaw);
            // Reads the newest piece, so it has to come right after PlaceJoined and before the
            // next one is placed.
            var p = lab.pieces.built[^1];
            // The id is compared first, since the newest piece may be an earlier one if nothing
            // was added. A crossing counts as refused when its banks are null.
            if (p.id.EndsWith(id, StringComparison.Ordinal) && SnowlandExtras.IsCrossing(p.id) && p.banks is null) Console.WriteLine($"{id}: refused");
        }
        lab.history.Changed();
        lab.Finish();
    }

    public override int Frames => 40;

    /// <summary>
    /// Some places are shown by day and again at 20, from slightly different distances, such as the
    /// houses around (-5, 0.9, 1.5).
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(-1, 0.5f, -1), 22, 1, 0.3f, 11),
        From(new Vector3(-4, 1.2f, -4), 10, 1.2f, 0.5f, 11),
        From(new Vector3(9, 0.8f, 3), 8, 1.25f, -0.4f, 17),
        From(new Vector3(-5, 0.9f, 1.5f), 8, 1.2f, 3.4f, 11),
        From(new Vector3(-1, 0.5f, -1), 20, 1.05f, 2.7f, 20),
        From(new Vector3(-5, 0.9f, 1.5f), 7, 1.25f, 3.5f, 20),
        From(new Vector3(11, 0.8f, 3), 7, 1.25f, -0.4f, 20),
    ];
}
