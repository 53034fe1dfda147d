/*
 * Tests the player's picture settings, the close lens, the quality presets and the automatic
 * quality steps. The settings are added to the look in a volume's SharedProfile and the result
 * stands in its Profile, so a new scene needs Apply. Presets and steps change static values in
 * Quality and FramePacer, which the tests put back in finally blocks.
 */
namespace Reedhaven.Game.Tests;

public class PictureSettingsTests
{
    [Fact]
    public void SettingsAreOffsetsFromTheScenesOwnLook()
    {
        using var home = new Household();
        var volume = NewLook(contrast: 80, saturation: -70);

        (PictureSettings.Brightness, PictureSettings.Contrast, PictureSettings.Saturation) = (1.7f, 1, 0);
        // Contrast 1 adds 30 and saturation 0 takes away 40, so 80 and -70 would give 110 and -110
        // and are held at 100 and -100. The second look, -10 and 0, shows the plain sums 20 and
        // -40.
        Assert.Equal(new ColourAdjustments { Exposure = 1.5f, Contrast = 100, Saturation = -100 }, volume.Profile!.Colours);

        // The next scene has a look of its own.
        volume.Object.Destroy();
        volume = NewLook(contrast: -10, saturation: 0);
        PictureSettings.Apply();
        Assert.Equal(new ColourAdjustments { Exposure = 1.5f, Contrast = 20, Saturation = -40 }, volume.Profile!.Colours);

        PictureSettings.Reset();
        Assert.Equal(volume.SharedProfile!.Colours, volume.Profile!.Colours);
    }

    static Volume NewLook(float contrast, float saturation) => new SceneObject("Look").Add<Volume>(v =>
        v.SharedProfile = new PictureProfile { Colours = new ColourAdjustments { Exposure = 0.5f, Contrast = contrast, Saturation = saturation } });

    [Fact]
    public void TheCloseLensTouchesNothingBeforeItIsUsed()
    {
        using var home = new Household();
        var volume = NewLook(0, 0);
        volume.SharedProfile!.DepthOfField = new DepthOfField { FocusDistance = 3 };
        PictureSettings.Macro(false, 5);
        // Switching off a lens that was never on must leave the scene's own depth of field active.
        // Once the lens has been used, switching it off ends the effect, as the last line checks.
        Assert.True(volume.Profile!.DepthOfField!.Active);

        PictureSettings.Macro(true, 0.05f);
        // The distance 0.05 is raised to 0.2, the nearest focus.
        Assert.Equal(new DepthOfField { FocusDistance = 0.2f, FocalLength = 60, Aperture = 1.4f }, volume.Profile.DepthOfField);
        Assert.Equal(100.4f, PictureSettings.MacroFocalLength(5), 0.1f);
        PictureSettings.Macro(false, 5);
        Assert.False(volume.Profile.DepthOfField.Active);
    }

    [Fact]
    public void APresetActsAtOnceAndStays()
    {
        using var home = new Household();
        var before = (Quality.RenderScale, Quality.ShadowMapSize, Quality.Mobile);
        try
        {
            FramePacer.Preset = 0;
            Assert.Equal((before.RenderScale * 0.75f, before.ShadowMapSize / 2, true), (Quality.RenderScale, Quality.ShadowMapSize, Quality.Mobile));
            Preferences.Reload();
            // The fallback 7 would show that the preset was not stored.
            Assert.Equal(0, Preferences.Int("rh.quality.preset", 7));
        }
        finally { FramePacer.Preset = 1; }
        Assert.Equal(before, (Quality.RenderScale, Quality.ShadowMapSize, Quality.Mobile));
    }

    [Fact]
    public void SlowFramesLowerThePictureAndFastOnesRaiseItLater()
    {
        using var home = new Household();
        var watch = new SceneObject("Watch").Add<FrameWatch>(w => w.TestGpuMs = 20);
        var windows = new List<int>();
        try
        {
            home.Pass(13);
            // Ends the window already begun, so that the counted ones hold a single frame time
            // each.
            Measure(1);
            // So many windows of three seconds each, at so many milliseconds for a frame.
            foreach (var (count, milliseconds) in new[] { (4, 31f), (1, 31), (1, 30), (1, 31), (9, 10), (1, 16), (10, 10) })
            {
                watch.TestGpuMs = milliseconds;
                Measure(count);
                windows.Add(FramePacer.Step);
            }
            // Four slow windows lower the picture by two steps. The 30 between two windows of 31
            // prevents a further step, and the 16 breaks a run of nine fast windows, so only ten
            // fast ones in a row raise it by one.
            Assert.Equal([2, 2, 2, 2, 2, 2, 1], windows);
            Assert.Contains("quality step 0->1 gpuMs=31.0 scale=0.85", home.Read("diag.log"));
        }
        finally { FramePacer.StepTo(0); }

        void Measure(int count)
        {
            for (; count > 0; count--)
                for (FramePacer.WindowMs = 0; FramePacer.WindowMs == 0;) home.Pass(0.4f);
        }
    }
}
