/*
 * Builds the wasteland's roads and town in steps, then replaces the island's lists of placed
 * things and lamps with what the town yielded. The lots are read after the town's last step, and
 * the lights are renewed once both lamp lists are full. At the end three materials are checked.
 */
using System.Collections;

namespace Reedhaven;

// The step of the build that only the wasteland has.
public sealed partial class Island
{
    internal IEnumerator BuildRuins()
    {
        WastelandRoads.Build(World, Terrain);
        Mark("roads");
        yield return null;
        for (var town = WastelandTown.Build(World, Terrain, Object); town.MoveNext();) yield return null;
        Placed.Clear();
        Ridges.Clear();
        PlacedChanged();
        foreach (var lot in WastelandTown.Lots)
            Placed.Add(new Houses.Placed
            {
                key = lot.key,
                kind = "废土",
                type = Houses.PlacedType.Ruin,
                cells = lot.cells,
                size = lot.size,
                frame = Matrix4x4.Translate(lot.at),
            });
        ShowChunks();

        lampsAll.Clear();
        lampCellsAll.Clear();
        foreach (var p in WastelandDressing.Lamps) AddLamp(p, 2.5f);
        foreach (var p in WastelandDressing.Fires) AddLamp(p, 1.6f);
        RelightNow();
        if (OverBudget()) yield return null;
        for (var copies = LetGoOfCopies(); copies.MoveNext();) yield return null;
        Mark("town");
        CheckMaterial(groundMaterial, "ground");
        CheckMaterial(waterMaterial, "water");
        CheckMaterial(woodMaterial, "wood");

        // Keeps lampsAll and lampCellsAll equally long, since one index serves both; the radius
        // travels as the fourth component.
        void AddLamp(Vector3 p, float radius)
        {
            lampsAll.Add(new Vector4(p, radius));
            lampCellsAll.Add(-1);
        }
    }

    /// <summary>
    /// Reports to the diagnostics and lets the build go on; a null material is logged as missing.
    /// </summary>
    static void CheckMaterial(Material? m, string label)
    {
        if (m is { Shader.Supported: true }) return;
        Diagnostics.Record($"wasteland material={label} shader={m?.Shader.Name ?? "missing"} unsupported-or-missing");
    }
}
