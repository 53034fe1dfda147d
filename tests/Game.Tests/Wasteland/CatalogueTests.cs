/*
 * Checks the data of the ruined town: measured models against listed sizes, names held in code
 * against catalogue ids, vertex counts of the smaller pieces, and the table of wall brightness.
 * The constructor opens the workbench and then loads the catalogue, which the tests only read. The
 * size test gathers its faults by id and asserts once at the end, so a single run names them all.
 */
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using Reedhaven.Workshop;

namespace Reedhaven.Game.Tests;

public class CatalogueTests
{
    readonly BuildCatalog catalogue;

    public CatalogueTests()
    {
        Workbench.Open();
        catalogue = Res.Load<BuildCatalog>("WastelandCatalog")!;
    }

    [Fact]
    public void EveryRuinedPieceIsAsTheCatalogueSays()
    {
        var faults = new List<string>();
        foreach (var e in catalogue.entries.AsParallel().AsOrdered())
        {
            if (e.prefab is not { } model) { faults.Add($"{e.id} has no model"); continue; }
            var renderers = new List<MeshRenderer>();
            model.GetAll(renderers);
            var box = renderers.Select(r => r.Mesh!.Bounds.Placed(r.Object.LocalToWorld)).Aggregate((a, b) => a.Including(b));
            var size = box.Size;
            // Each axis may differ by a tenth of the listed size plus 0.03, so a listed 2 allows
            // 1.77 to 2.23. Only what goes beyond that stays above zero after the Max.
            var off = Vector3.Max(Vector3.Abs(size - e.size) - e.size * 0.1f - new Vector3(0.03f), Vector3.Zero);
            if (off != Vector3.Zero) faults.Add($"{e.id} measures {size:0.00}, not {e.size}");
            // A piece may float by 0.03 at most but may be sunk by 0.25 or a tenth of its listed
            // height, whichever is more: 0.5 for a height of 5.
            if (box.Min.Y > 0.03f || box.Min.Y < -MathF.Max(0.25f, 0.1f * e.size.Y)) faults.Add($"{e.id} stands at {box.Min.Y:0.00}");
            if (MathF.Abs(box.Centre.X) + MathF.Abs(box.Centre.Z) > 0.02f * (size.X + size.Z)) faults.Add($"{e.id} is off its middle: {box.Centre}");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>The town finds its pieces by the names in its lists, and leaves out without a word what is not there.</summary>
    [Fact]
    public void EachPieceThatTheTownListsIsThere()
    {
        var families = catalogue.entries.Select(static e => e.id.Split('.')[0]).ToHashSet();
        // Reads the static array fields of the Wasteland types by reflection and takes tuples
        // apart item by item. A string counts as a piece name only if the part before its first
        // dot is a family in the catalogue.
        var listed = typeof(WastelandTown).Assembly.GetTypes().Where(static t => t.Name.StartsWith("Wasteland", StringComparison.Ordinal))
            .SelectMany(static t => t.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)).Where(static f => f.FieldType.IsArray)
            .SelectMany(static f => ((Array)f.GetValue(null)!).Cast<object?>())
            .SelectMany(static o => o is ITuple line ? Enumerable.Range(0, line.Length).Select(i => line[i]) : [o])
            .OfType<string>().Where(s => s.Contains('.') && families.Contains(s.Split('.')[0])).Distinct().ToArray();
        // The check below would pass on an empty list, so this makes sure that the search still
        // finds the fields.
        Assert.True(listed.Length > 120, $"only {listed.Length} names found");
        Assert.Empty(listed.Except(catalogue.entries.Select(static e => e.id)));
    }

    /// <summary>They stand by the thousand.</summary>
    [Fact]
    public void SmallThingsHaveFewVertices()
    {
        var things = catalogue.entries.Where(static e => e.group is not ("建筑" or "棚屋" or "住宅" or "厂房" or "苏式建筑")).AsParallel()
            .Select(static e => (e.id, Mesh: e.prefab!.Get<MeshRenderer>()!.Mesh!)).ToArray();
        Assert.Empty(things.Where(static t => t.Mesh.VertexCount > 3000).Select(static t => $"{t.id} has {t.Mesh.VertexCount}"));
    }

    /// <summary>The town brings all walls nearer to one brightness, and needs to know what they are.</summary>
    [Fact]
    public void PlasterIsBrighterThanBrick()
    {
        // One wall per line, name and value parted by a tab; the invariant culture reads the
        // decimal point alike on every machine.
        var walls = Res.Load<string>("WastelandWallLum")!.Split('\n').Select(l => l.Split('\t')).ToDictionary(l => l[0], l => float.Parse(l[1], CultureInfo.InvariantCulture));
        Assert.All(walls.Values, v => Assert.InRange(v, 0.02f, 0.5f));
        Assert.True(walls["apoc.motel"] > 2 * walls["apoc.bar"]);
    }
}
