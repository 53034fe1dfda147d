/*
 * Lays the buildings out on pages, tallest first, and gives them all one grey material so that
 * only shape tells them apart. Build fills rows from left to right, starts a new row or page when
 * a building does not fit, and counts the pages. Looks makes one view per page from that count and
 * is empty before Build.
 */
namespace Reedhaven.Shots;

/// <summary>All buildings of the ruined town in one plain grey, as far away as one builds: each must be known by its outline.</summary>
public sealed class WastelandOutlines : Shot
{
    const float Width = 13.5f, Depth = 9, Apart = 60;
    int pages;

    public override IReadOnlyList<Look> Looks => [.. Enumerable.Range(0, pages).Select(static page =>
    {
        // Sine and cosine of one angle keep the camera exactly 13 from the middle, on the negative
        // z side. Rows grow towards it, so the tallest buildings stand at the back.
        var middle = new Vector3(page * Apart + Width / 2, 0.8f, -Depth * 0.42f);
        return new Look(middle + 13 * new Vector3(0, MathF.Cos(0.92f), -MathF.Sin(0.92f)), middle) { FieldOfView = 40, Hour = 15, Width = 1920, Height = 1080 };
    })];

    public override void Build()
    {
        Floor("#C9C6C0").Object.LocalScale = new Vector3(3000, 0.02f, 3000);
        var grey = Of("TexturedLit");
        grey.Set("_Color", Geo.Hex("#A8A49C"));
        var all = Res.Load<BuildCatalog>("WastelandCatalog")!.entries
            .Where(static e => e.group is "建筑" or "棚屋" or "住宅" or "厂房" or "苏式建筑").OrderByDescending(static e => e.size.Y).ToArray();
        for (var making = BuildCatalog.Prepare(all); making.MoveNext();) { }
        var renderers = new List<MeshRenderer>();
        float x = 0, z = 0, deep = 0;
        pages = 1;
        foreach (var e in all)
        {
            var size = e.size * e.scale;
            // A new row starts in front of the deepest building of the last one, 0.45 further on.
            if (x + size.X > Width) (x, z, deep) = (0, z - deep - 0.45f, 0);
            // Checked after the row break, with the new z: at -6.5 a building 3 deep would reach
            // -9.5, past -9, and opens the next page.
            if (z - size.Z < -Depth) (x, z, deep, pages) = (0, 0, 0, pages + 1);
            var piece = e.prefab!.Clone();
            (piece.LocalPosition, piece.LocalRotation, piece.LocalScale) = (new Vector3((pages - 1) * Apart + x + size.X / 2, 0, z - size.Z / 2), Rotation.Euler(0, -e.front - 180, 0), new Vector3(e.scale));
            renderers.Clear();
            piece.GetAll(renderers);
            foreach (var r in renderers) r.Material = grey;
            x += size.X + 0.45f;
            deep = MathF.Max(deep, size.Z);
        }
    }
}
