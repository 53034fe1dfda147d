/*
 * Turns the island into a wasteland: DesertGround shapes the land, DesertWater sets the look, and
 * RebuildDesert builds roads and town and takes house lots and lamps from them. Much of the look
 * lives in global shader values, which outlast any one world. ClearDesertLook therefore sets them
 * back to 0.
 */
namespace Reedhaven;

// What the island itself does for the wasteland.
public sealed partial class Island
{
    /// <summary>Bare land with seven low hills, the same in every new wasteland.</summary>
    static void DesertGround(World w)
    {
        FlatLand(w);
        // The fixed seed gives the same hills each time.
        var r = new Noise.Rng(0.37f);
        w.BeginStroke();
        for (var hill = 0; hill < 7; hill++)
        {
            // Five draws in a fixed order for each hill; leaving one out or adding one would move
            // the hills after it. With r1 = 0.75 the stroke starts at x = 11, and r5 = 0.5 makes
            // its size 3.1.
            var r1 = r.Next();
            var r2 = r.Next();
            var r3 = r.Next();
            var r4 = r.Next();
            var r5 = r.Next();
            var a = new Vector2((r1 - 0.5f) * 44, (r2 - 0.5f) * 44);
            var b = a + new Vector2((r3 - 0.5f) * 9, (r4 - 0.5f) * 9);
            w.Sculpt(a, b, r5 * 1.8f + 2.2f, SculptMode.Hill, 0.35f);
        }
        w.EndStroke();
        w.ClearHistory();
    }

    void DesertWater()
    {
        if (waterMaterial is not null)
        {
            // The colours go into a copy, so the material it was made from keeps its own.
            waterMaterial = new Material(waterMaterial);
            waterMaterial.Set("_Shallow", new Vector4(0.24f, 0.27f, 0.15f, 1));
            waterMaterial.Set("_Deep", new Vector4(0.1f, 0.12f, 0.06f, 1));
            waterMaterial.Set("_Foam", new Vector4(0.2f, 0.17f, 0.11f, 1));
            waterMaterial.Set("_Sky", new Vector4(0.48f, 0.47f, 0.38f, 1));
            waterMaterial.Set("_Absorb", new Vector4(3.2f, 3.4f, 4.2f, 0));
            waterMaterial.Set("_SunGlint", 0.05f);
            waterMaterial.Set("_Flecks", 0);
            waterMaterial.Set("_Scum", 1);
            waterMaterial.Set("_ReflectionStrength", 0.45f);
        }
        ShaderGlobals.Set("_ApocExposure", 1);
        ShaderGlobals.Set("_ApocFill", 0.3f);
        WastelandGrade.Apply();
        WastelandWeather.Ensure(Object);
        WastelandLook.Ensure(Object);
        ShaderGlobals.Set("_DesertGrass", 1);
    }

    /// <summary>Nothing of the water town lives here. The scene is complete when this runs.</summary>
    static void StillLife()
    {
        var life = new List<Component>();
        Scene.All(life);
        foreach (var c in life)
            if (c is Townsfolk or Koi or Birds or Butterflies or WaterBirds or Animals or BoatTraffic or KitchenSmoke or FallingLeaves or FlowerField or StreamSpray)
                c.Enabled = false;
    }

    static void ClearDesertLook()
    {
        // Holds more than DesertWater sets itself. A wasteland value missing from this list would
        // keep its last setting.
        ReadOnlySpan<string> names = ["_ApocExposure", "_ApocFill", "_DesertGrass", "_WlGroundOn", "_WlBlood", "_WlCloud", "_ApocRig"];
        foreach (var name in names) ShaderGlobals.Set(name, 0);
    }

    void RebuildDesert(GeoBuilder leavesB)
    {
        WastelandRoads.Build(World, Terrain, Object, Res.Load<Material>("WastelandRoad"));
        // The town is built before its lots are read below.
        WastelandTown.Build(World, Terrain, Object);
        Placed.Clear();
        Ridges.Clear();
        PlacedChanged();
        foreach (var lot in WastelandTown.Lots)
            Placed.Add(new Houses.Placed
            {
                key = lot.key,
                kind = "废土",
                type = Houses.PlacedType.House,
                cells = lot.cells,
                size = lot.size,
                frame = Matrix4x4.Translate(lot.at),
            });
        Swap(leaves, leavesB, "Foliage");

        // Both lists are emptied together and filled only in pairs by AddLamp, so that one index
        // means the same lamp in each.
        lampsAll.Clear();
        lampCellsAll.Clear();
        foreach (var p in WastelandDressing.Lamps) AddLamp(p, 2.5f);
        foreach (var p in WastelandDressing.Fires) AddLamp(p, 1.6f);
        RelightNow();
        LetGoOfCopies(upload: true);
        Mark("town");
        PublishGlobals();

        void AddLamp(Vector3 p, float radius)
        {
            lampsAll.Add(new Vector4(p, radius));
            // No cell belongs to these lamps, and -1 can't be mistaken for a cell's index.
            lampCellsAll.Add(-1);
        }
    }

    static void CheckMaterial(Material? m, string label)
    {
        // A null material fails this pattern too, and is then recorded with its shader as
        // "missing". Nothing is thrown, so the caller carries on.
        if (m is { Shader.Supported: true }) return;
        Diagnostics.Record($"wasteland material={label} shader={m?.Shader.Name ?? "missing"} unsupported-or-missing");
    }
}
