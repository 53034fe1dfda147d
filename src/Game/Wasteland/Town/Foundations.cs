using System.Collections;

namespace Reedhaven;

/// <summary>
/// Plain concrete below the buildings of the ruined town, down to the lowest ground on their lots, so that none hangs
/// over a slope.
/// </summary>
static class Foundations
{
    /// <summary>How far the concrete reaches beyond the walls, above their foot, and into the ground.</summary>
    const float Ledge = 0.025f, Above = 0.004f, Below = 0.05f;

    /// <summary>On ground as level as this none is needed.</summary>
    const float Level = 0.012f;

    internal static readonly GroundCover<Matrix4x4> blocks = new("Foundations");
    static readonly GeoBuilder geometry = new("foundations");
    static readonly PropertyBlock aged = new();

    static Foundations()
    {
        aged.Set("_Age", 0.7f);
        aged.Set("_Dirt", 0.8f);
    }

    public static IEnumerator Build(SceneObject root, IslandTerrain t, List<WastelandTown.Lot> lots, BuildCatalog catalog)
    {
        if (Res.Load<PrefabHolder>("WastelandParts/foundation")?.prefab?.Get<MeshRenderer>() is not { Mesh: { } block, Material: { } material }) yield break;
        blocks.Clear();
        foreach (var lot in lots)
        {
            if (catalog.Find(lot.id) is not { } e) continue;
            var lowest = lot.at.Y;
            foreach (var k in lot.cells)
                for (var corner = 0; corner < 9; corner++)
                    lowest = MathF.Min(lowest, t.HeightAt(k % Grid.N - 48 + corner % 3 / 2f, k / Grid.N - 48 + corner / 3 / 2f));
            if (lot.at.Y - lowest < Level) continue;
            var s = lot.scale * e.scale;
            var size = new Vector3(s * e.size.X + 2 * Ledge, lot.at.Y + Above - lowest + Below, s * e.size.Z + 2 * Ledge);
            blocks.Add(lot.at, Matrix4x4.TRS(lot.at with { Y = lot.at.Y + Above - size.Y }, Rotation.Euler(0, lot.yaw, 0), size));
        }
        for (var laying = blocks.Show(root, its => Lay(block, its), Dress); laying.MoveNext();) yield return null;

        void Dress(MeshRenderer r)
        {
            r.Material = material;
            r.Override(aged);
        }
    }

    static Mesh Lay(Mesh block, List<Matrix4x4> places)
    {
        foreach (var place in places)
        {
            var first = geometry.Count;
            geometry.Add(block, place, Colours.White);
            // The stains go by the place in the building, in metres.
            var own = geometry.bb.From(first);
            for (var n = 0; n < own.Length; n++) own[n] = GeoBuilder.Source(block, false).v[n] * place.AxisLengths / WastelandBatch.Metre;
            geometry.aux.From(first).Fill(new Vector2(1 + Noise.Hash(Maths.Round(50 * place.Translation.X), Maths.Round(50 * place.Translation.Z), 61), 0));
        }
        var mesh = geometry.ToMesh("Foundations");
        geometry.Clear();
        return mesh;
    }
}
