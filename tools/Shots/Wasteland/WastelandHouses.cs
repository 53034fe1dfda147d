/*
 * Sets up the buildings in rows of up to five, each row far from the next, and photographs every
 * row four times. Build sorts and prepares the catalogue entries and hands them in chunks to Row,
 * which places them and records middle, width and height in rows. Looks reads that list, so it is
 * empty until Build has run.
 */
namespace Reedhaven.Shots;

/// <summary>
/// All buildings of the ruined town, five in a row beside a person: by day from the street, from behind and from above, then
/// the street at night.
/// </summary>
public sealed class WastelandHouses : Shot
{
    const int InRow = 5;
    const float Apart = 60;
    readonly List<(Vector3 Middle, float Width, float Height)> rows = [];

    public override IReadOnlyList<Look> Looks => [.. rows.SelectMany(static row => new[]
    {
        Towards(row, 14, 0, 16), Towards(row, 20, 180, 14), Towards(row, 62, 0, 15), Towards(row, 14, 0, 21),
    })];

    /// <summary>
    /// The camera backs away from the middle against its own line of sight, so a yaw of 180 shows
    /// the row from behind.
    /// </summary>
    static Look Towards((Vector3 Middle, float Width, float Height) row, float pitch, float yaw, float hour)
    {
        var middle = row.Middle + new Vector3(0, row.Height * 0.42f, 0);
        // The larger need wins: a row 13.8 wide and 2 high gives max(10, 5.8) + 1.5 = 11.5. The
        // 1.38 fits a vertical angle of 25 degrees at 2000 by 640, where 2 * tan(12.5°) * 3.125 is
        // about 1.39.
        var distance = MathF.Max(row.Width / 1.38f, row.Height * 2.9f) + 1.5f;
        return new Look(middle - Vector3.Transform(Vector3.UnitZ, Rotation.Euler(pitch, yaw, 0)) * distance, middle) { FieldOfView = 25, Hour = hour, Width = 2000, Height = 640 };
    }

    public override void Build()
    {
        Floor("#C9B899").Object.LocalScale = new Vector3(3000, 0.02f, 3000);
        // Those of like size share a row.
        var all = Res.Load<BuildCatalog>("WastelandCatalog")!.entries.Where(static e => e.group is "建筑" or "棚屋" or "住宅" or "厂房" or "苏式建筑")
            .OrderBy(static e => MathF.Round(e.size.X / 7)).ThenBy(static e => e.group).ToArray();
        // Preparing goes step by step and must be run to its end before Row clones the prefabs.
        for (var making = BuildCatalog.Prepare(all); making.MoveNext();) { }
        foreach (var row in all.Chunk(InRow)) Row(row);
    }

    void Row(BuildCatalog.Entry[] row)
    {
        const float gap = 0.35f;
        // The count is read before this row is added, so the first row stands at 0 and the second
        // at 60.
        var middle = new Vector3(rows.Count * Apart, 0, 0);
        // Each building brings one gap, at its left, where its person stands; x advances by the
        // same sum.
        var width = row.Sum(static e => e.size.X * e.scale + gap);
        var x = middle.X - width / 2;
        foreach (var e in row)
        {
            var wide = e.size.X * e.scale;
            var piece = e.prefab!.Clone();
            (piece.LocalPosition, piece.LocalRotation, piece.LocalScale) = (new Vector3(x + gap + wide / 2, 0, middle.Z), Rotation.Euler(0, -e.front - 180, 0), new Vector3(e.scale));
            RuinSheet.Person(new Vector3(x + gap / 2, 0, middle.Z - e.size.Z * e.scale / 2));
            captions.Add((piece.Position + new Vector3(0, e.size.Y * e.scale + 0.15f, 0), e.name));
            x += wide + gap;
        }
        rows.Add((middle, width, row.Max(static e => e.size.Y * e.scale)));
    }

    public override void Before(Look look) => RuinSheet.Air(look.Hour);
}
