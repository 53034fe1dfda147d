/*
 * Tests controls that are declared again in each drawing pass instead of being kept as elements.
 * Build adds a Drawer, which subscribes to Gui.Drawing while it is enabled; Draw then lays out two
 * toolbars, a hint and four handles. What must last between passes, such as the mode and slider
 * values, is kept in the Drawer's fields, and each control returns the new value.
 */
namespace Reedhaven.Shots;

/// <summary>Controls that code names anew in each frame, over the scene, and the handles of a house.</summary>
public sealed class LooseControls : Shot
{
    public override void Build() => new SceneObject("Controls").Add<Drawer>();

    public override IReadOnlyList<Look> Looks => [new(new Vector3(4, 4, -9), Vector3.Zero), new(new Vector3(4, 4, -9), Vector3.Zero) { Width = 1920, Height = 1080 }];

    sealed class Drawer : Component
    {
        readonly Texture disc = Disc();
        int mode;
        bool garden = true;
        float width = 0.3f, hue = 0.2f;

        public override void OnEnable() => Gui.Drawing += Draw;
        public override void OnDisable() => Gui.Drawing -= Draw;

        void Draw()
        {
            // One unit per pixel up to a height of 900, larger above it: 1080 gives 1.2.
            var scale = MathF.Max(1, App.ScreenHeight / 900f);
            Gui.Scale = scale;
            Gui.BeginArea(new Rect(8, 8, 1220, 54));
            Gui.BeginRow();
            // The toggles act as a group because they share mode: clicking one stores its index,
            // and the others then compare as off.
            foreach (var (i, name) in new[] { "1 房子", "2 路", "3 擦除", "4 窗", "5 常春藤", "6 花台", "7 园墙", "8 放建筑" }.Index())
                if (Gui.Toggle(mode == i, name, 80, 40)) mode = i;
            Gui.BeginColumn(150);
            Gui.Label($"路宽 {width * 100:0} cm", height: 20);
            width = Gui.Slider(width, 0.12f, 0.7f);
            Gui.EndColumn();
            garden = Gui.Toggle(garden, "自动造景", 90, 40);
            Gui.Button("全部清空", 90, 40);
            Gui.EndRow();
            Gui.EndArea();

            Gui.BeginArea(new Rect(8, 66, 560, 90));
            Gui.BeginRow();
            Gui.Label("墙色", 34);
            foreach (var color in new[] { "#f1ede3", "#d9c7a3", "#b98b62", "#8fa39a", "#5b6f7a" }) Gui.Fill(Gui.Reserve(26, 26), Colours.Parse(color));
            // Only the one button is drawn disabled. The switch holds for what is drawn after it,
            // so it has to be set back before the sliders.
            Gui.Enabled = false;
            Gui.Button("原色", 50, 26);
            Gui.Enabled = true;
            Gui.BeginColumn();
            foreach (var name in new[] { "色相", "饱和", "明度" })
            {
                Gui.BeginRow();
                Gui.Label(name, 34, 18);
                hue = Gui.Slider(hue, 0, 1, height: 18);
                Gui.EndRow();
            }
            Gui.EndColumn();
            Gui.EndRow();
            Gui.EndArea();
            // The rectangle is in scaled units, so the screen height is divided first: 1080 / 1.2
            // - 52 = 848.
            Gui.Text(new Rect(8, App.ScreenHeight / scale - 52, 420, 46), "画路：路画到墙边会开门，路宽开拱门，再宽开月洞门。按住 Shift 擦路。滚轮缩放，右键转视角。", Gui.Plain with { Centered = false, Wraps = true });

            // The handles sit at fractions of the screen in pixels, so scaling is turned off and
            // their sizes are multiplied by scale by hand.
            Gui.Scale = 1;
            foreach (var (i, name) in new[] { "转", "墙高", "屋顶", "屋脊" }.Index())
            {
                float x = App.ScreenWidth * (0.4f + 0.07f * i), y = App.ScreenHeight * (0.5f - 0.05f * i), r = 12 * scale;
                Gui.Picture(new Rect(x - r, y - r, 2 * r, 2 * r), disc, i == 1 ? new Color(1, 0.8f, 0.4f, 1) : Colours.White);
                Gui.Text(new Rect(x - 30 * scale, y + r, 60 * scale, 18 * scale), name, Gui.Plain with { Size = 13 * scale });
            }
        }

        static Texture Disc()
        {
            var disc = new Texture("Handle", 48, 48, TextureFormat.Rgba8);
            var pixels = disc.Pixels<byte>();
            for (var i = 0; i < 48 * 48; i++)
            {
                // Distance of the pixel's centre from the middle, as a share of the radius: 0 in
                // the middle, 1 at the rim. Up to 0.72 the disc is white, beyond that a dark ring.
                var d = Vector2.Distance(new Vector2(i % 48 + 0.5f, i / 48 + 0.5f), new Vector2(24)) / 24;
                var light = (byte)(d <= 0.72f ? 255 : 33);
                pixels[i * 4] = pixels[i * 4 + 1] = pixels[i * 4 + 2] = light;
                // (1 - d) * 24 is the distance to the rim in pixels, so alpha fades over the last
                // pixel: half a pixel inside gives 127, outside gives 0.
                pixels[i * 4 + 3] = (byte)(Maths.Clamp01((1 - d) * 24) * 255);
            }
            disc.Apply();
            return disc;
        }
    }
}
