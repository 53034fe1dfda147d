namespace Reedhaven.Shots;

/// <summary>Builds a shot's scene, draws it as the game would, and writes the pictures.</summary>
static class Studio
{
    /// <summary>No picture depends on what an earlier one has left, in this run or another.</summary>
    static void Forget()
    {
        Preferences.DeleteAll();
        FramePacer.Preset = 1;
        // The card for new players would lie over the pictures.
        foreach (var told in (string[])["rh.tips", "rh.tips.snow", "rh.tips.wl"]) Preferences.Set(told, 1);
        ShaderGlobals.Set("_LampLight", (Texture?)null);
    }

    public static void Take(string name, Shot shot)
    {
        Scene.Clear();
        Forget();
        shot.Build();
        var camera = Scene.MainCamera ?? new SceneObject("Camera").Add<Camera>();
        var sun = Light.Sun ?? new SceneObject("Sun").Add<Light>();
        var weather = Scene.First<Weather>() ?? new SceneObject("Weather").Add<Weather>();
        (weather.auto, weather.autoSeason) = (false, false);
        var loop = new FrameLoop { DispatchInterface = Engine.Interface.Dispatch, LayOutInterface = Engine.Interface.Update };
        var number = 0;
        foreach (var look in shot.Looks)
        {
            (App.ScreenWidth, App.ScreenHeight) = (look.Width, look.Height);
            camera.Object.Position = look.Eye;
            camera.Object.Rotation = Rotation.Look(look.Target - look.Eye);
            camera.FieldOfView = look.FieldOfView;
            var distance = Vector3.Distance(look.Eye, look.Target);
            if (camera.Object.Get<IslandCamera>() is { } orbit) (orbit.target, orbit.distance) = (look.Target, distance);
            (weather.kind, weather.season) = (look.Weather, look.Season);
            weather.Snap();
            Scene.First<WastelandWeather>()?.Settle();
            Daylight.Set(sun, camera, look.Hour, distance);
            shot.Before(look);
            if (Scene.First<DayNight>(inactive: true) is { } clock)
            {
                // The town looks at its clock twice a second.
                clock.hour = look.Hour;
                loop.Run(0.6f);
            }
            for (var i = 1; i < shot.Frames; i++) loop.Run(1 / 60f);
            shot.Moment(look);
            // While the eye rests, the water would keep the picture of an earlier hour.
            Scene.First<PlanarReflection>()?.Render(camera);
            loop.Render = Graphics.Draw;
            loop.Run(1 / 60f);
            loop.Render = null;

            var path = Path.Combine("artifacts", "shots", ++number == 1 ? name + ".png" : $"{name}-{number}.png");
            Write(path, look, Graphics.Capture(), shot.Captions.Select(c => (camera.ToScreen(c.At), c.Text)));
            Console.WriteLine(path);
        }
        ScreenShape.FakeScreen = null;
        // What outlives a scene, such as messages, would lie over the next picture.
        foreach (var left in Scene.Roots.ToArray()) left.Destroy();
        Overlay.Quads.Clear();
    }

    static void Write(string path, Look look, byte[] pixels, IEnumerable<(Vector3 At, string Text)> captions)
    {
        const int Size = 15;
        var picture = Images.FromRows(pixels, look.Width, look.Height, "Shot");
        picture.Filter = TextureFilter.Point;
        using var sheet = new Sheet(look.Width, look.Height, Colours.White);
        sheet.Picture(picture, 0, 0, look.Width, look.Height);
        foreach (var (at, text) in captions)
        {
            if (at.Z <= 0) continue;
            float width = Sheet.Measure(text, Size), x = at.X - width / 2, y = look.Height - at.Y;
            sheet.Box(x - 5, y - 1, width + 10, 20, Colours.Parse("#FAF6EC").WithAlpha(0.8f));
            sheet.Text(text, x, y + 14, width + 1, Size, Colours.Parse("#282420"));
        }
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, Images.EncodePng(sheet.ToTexture("Shot")));
    }
}
