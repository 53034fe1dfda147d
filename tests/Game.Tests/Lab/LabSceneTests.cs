/*
 * Opens the lab scene, works it with keys and through its history, and compares the paths of the
 * data files before and after a save. The island's world holds the undo steps, so what the lab
 * empties comes back through it.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>The lab on its own ground.</summary>
public sealed class LabSceneTests : PlayedInterface
{
    [Fact]
    public void ItIsWorkedWithKeysAndLeavesNoFiles()
    {
        var before = FilesNow();
        Scene.Open(LabScene.Name);
        var (lab, island) = (Scene.First<BuildLab>()!, Scene.First<Island>()!);
        Frames(4);
        Assert.Single(lab.houses.Standing);
        Assert.Empty(lab.houses.Standing.Single().cells);
        foreach (var (key, mode) in ((Key, BuildLab.Mode)[])[(Key.Digit7, BuildLab.Mode.Wall), (Key.Digit1, BuildLab.Mode.House)])
        {
            Press(key);
            Assert.Equal(mode, lab.mode);
        }
        lab.history.Empty();
        // The emptied house must have left built too, not only Standing, before undo brings one
        // back.
        Frames(40);
        Assert.Empty(lab.houses.built);
        island.World.Undo();
        Frames(2);
        Assert.Single(lab.houses.Standing);
        island.SaveNow();
        Assert.Equal(before, FilesNow());

        // The log is no part of what is kept.
        static string[] FilesNow() => Directory.Exists(Files.DataFolder) ? [.. Directory.GetFiles(Files.DataFolder, "*", SearchOption.AllDirectories).Where(static f => !f.EndsWith(".log"))] : [];
    }
}
