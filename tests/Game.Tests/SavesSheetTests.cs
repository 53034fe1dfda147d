/*
 * Clicks through the settings and saves sheets as a player would, on the windowless frames of
 * PlayedInterface and the temporary data folder of a Household. OpenSaves and GoTo open the sheets
 * by element names, and Leave waits for the old island to be destroyed before a test looks at the
 * new one. Preferences, saves, sound and veil are static, so the order of setting up and tidying
 * matters.
 */
namespace Reedhaven.Game.Tests;

/// <summary>Going from world to world and from save to save, as a player does it.</summary>
public sealed class SavesSheetTests : PlayedInterface
{
    /// <summary>
    /// A field initializer runs before the base constructor, so the data folder is already the
    /// temporary one when PlayedInterface sets up the scenes.
    /// </summary>
    readonly Household house = new();

    /// <summary>
    /// Looked up at each use, because a change of scene puts another island in its place.
    /// </summary>
    static Island Land => Scene.First<Island>()!;

    public SavesSheetTests()
    {
        // Has to follow the Household, which reloads the preferences from its empty folder, and to
        // precede the opening of the scene.
        Preferences.Set("rh.tips", 1);
        Preferences.Set("rh.tips.snow", 1);
        Scene.Open("Island");
        Frames(3);
    }

    public override void Dispose()
    {
        // The base clears the scene first, while the data folder is still the temporary one.
        base.Dispose();
        house.Dispose();
        Passage.VeilNext = false;
    }

    /// <summary>Does something that leads to another scene, and waits until that is there.</summary>
    void Leave(Action act)
    {
        // Kept in a variable, since Land would soon find the new island. The wait is at most 120
        // frames, two seconds of game time.
        var left = Land;
        act();
        for (var i = 0; i < 120 && !left.IsDestroyed; i++) Frames(1);
        Assert.True(left.IsDestroyed, "The world was not left");
        Frames(3);
    }

    void GoTo(string world)
    {
        Click("settings");
        Frames(20);
        Leave(() => Click("world-" + world));
    }

    void OpenSaves()
    {
        Click("settings");
        Frames(20);
        Click("saves");
        Frames(20);
    }

    [Fact]
    public void EachWorldIsFoundAsItWasLeft()
    {
        Household.Paint(Land, 3);
        var town = Land.World.ToJson();
        GoTo("Wasteland");
        Assert.Equal(WorldTheme.Wasteland, Island.Theme);
        Household.Paint(Land, 5);
        var waste = Land.World.ToJson();
        GoTo("Snowland");
        Assert.Equal(WorldTheme.Snowland, Island.Theme);
        GoTo("Island");
        Assert.Equal(town, Land.World.ToJson());
        GoTo("Wasteland");
        Assert.Equal(waste, Land.World.ToJson());
    }

    [Fact]
    public void ShortVisitsDoNotTurnAWorldIntoAnOpenSea()
    {
        Household.Paint(Land, 3);
        var town = Land.World.ToJson();
        // With so long a watch, two openings that end in a crash are enough to set a save aside.
        // Here the island is opened three more times but left properly, and must stay in slot 1.
        Island.OpeningWatch = 1000;
        for (var n = 0; n < 3; n++)
        {
            GoTo("Wasteland");
            GoTo("Island");
        }
        Assert.Equal((town, "1"), (Land.World.ToJson(), Saves.ActiveId));
    }

    [Fact]
    public void SavesAreBegunNamedSharedAndDeleted()
    {
        Household.Paint(Land, 3);
        // A copy, so that later painting cannot change what is compared.
        byte[] first = [.. Land.World.ground];
        OpenSaves();
        Leave(() => Click("begin-ripple"));
        Assert.Equal("2", Saves.ActiveId);
        Assert.NotEqual(first, Land.World.ground);

        OpenSaves();
        Click("menu-1");
        Click("share");
        Click("menu-1");
        Click("rename");
        Frames(10);
        Write("烟雨");
        Click("save-named");
        Assert.Equal("烟雨", Saves.NameOf(Saves.Find("1")));

        // Slot 1 was shared before it was renamed; its import becomes slot 3 with the same ground.
        Click("import");
        Leave(() => Click("import-now"));
        Assert.Equal("3", Saves.ActiveId);
        Assert.Equal(first, Land.World.ground);

        OpenSaves();
        Click("menu-1");
        Click("delete");
        // The first click only asks; the second deletes the entry and its file.
        Assert.NotNull(Saves.Find("1"));
        Click("delete");
        Assert.Null(Saves.Find("1"));
        Assert.False(house.Has("saves/1.json"));
    }

    [Fact]
    public void OneBadEntryHidesNoOther()
    {
        house.Write("saves/index.json", $$"""{"saves":[{"id":"1"},{"id":"2","updated":{{long.MaxValue}}},{"id":"3","updated":{{long.MinValue}}},{"id":"4"},{"id":"5"}]}""");
        Saves.Reload();
        // In a JPEG the marker ff c0 is followed by two bytes of length and one of precision, so
        // height and width begin five bytes after it and take two bytes each.
        var picture = Images.EncodeJpeg(new Texture("", 8, 8, TextureFormat.Rgba8), 86);
        // Its header promises 65,535 rows of as many pixels.
        picture.AsSpan(picture.AsSpan().IndexOf((byte[])[0xff, 0xc0]) + 5, 4).Fill(0xff);
        File.WriteAllBytes(house.At("saves/5.jpg"), picture);
        OpenSaves();
        Assert.All((string[])["save-1", "save-2", "save-3", "save-4", "save-5"], card => Assert.NotNull(Find(card)));
    }

    [Fact]
    public void WhatIsMutedCanBeHeardAgainInAnotherWorld()
    {
        OpenSounds();
        Click("静音");
        Assert.True(Sound.Muted);
        Click("close");
        GoTo("Wasteland");
        OpenSounds();
        Click("wl.amb_wind");
        Assert.False(Sound.Muted);

        void OpenSounds()
        {
            Click("settings");
            Frames(20);
            Click("sound");
            Frames(20);
        }
    }

    [Fact]
    public void TheVeilStandsUntilTheTownDoesAndThenOpens()
    {
        (App.IsBatch, Passage.VeilNext) = (false, true);
        try
        {
            Scene.Open("Island");
            // At most 600 frames, ten seconds of game time, and the cover is checked after each
            // one.
            for (var i = 0; i < 600 && !Land.UpToDate; i++)
            {
                Frames(1);
                Assert.True(Toolbar.Covered);
            }
            Frames(200);
            Assert.False(Toolbar.Covered);
        }
        finally { App.IsBatch = true; }
    }
}
