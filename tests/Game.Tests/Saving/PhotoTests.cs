/*
 * Tests the two ways a picture leaves the game: photos taken through PhotoMode and the small
 * picture that Saves keeps of a slot. The photo test takes a picture, lets time pass, and then
 * reads the written PNG back, with Texts digging out the island code that a postcard may carry.
 * The slot test renders a two-coloured scene and looks at single pixels of the JPEG. Both work in
 * a Household, and what they change in static settings is put back at the end.
 */
using System.Buffers.Binary;
using System.Text;

namespace Reedhaven.Game.Tests;

public class PhotoTests
{
    /// <summary>
    /// Only a postcard of a water town carries the code; a highland postcard and a plain photo do
    /// not.
    /// </summary>
    [Theory]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    [InlineData(false, false, false)]
    public void APostcardCarriesItsWorld(bool postcard, bool highland, bool carries)
    {
        using var home = new Household();
        var pictures = RhPhotos.Folder;
        RhPhotos.Folder = home.At("pictures");
        var island = IslandTests.Open(i => i.kind = highland ? WorldKind.Highland : WorldKind.WaterTown);
        var shown = new SceneObject("Shown").Add<Document>();
        var hidden = new SceneObject("Hidden").Add<Document>();
        // Hidden before the photo, so it must still be hidden afterwards: taking a photo may only
        // bring back what it hid itself.
        hidden.Root.Displayed = false;
        try
        {
            PhotoMode.Postcard = postcard;
            PhotoMode.Take(island);
            // The second call comes while the first photo is still under way and must not add
            // another file, which Assert.Single checks below.
            PhotoMode.Take(island);
            Assert.True(PhotoMode.Hidden && !shown.Root.Displayed);
            home.Pass(1.2f);

            Assert.Equal((true, false, false), (shown.Root.Displayed, hidden.Root.Displayed, PhotoMode.Hidden));
            var photo = Assert.Single(Directory.GetFiles(home.At("Photos")));
            Assert.Equal((photo, true, false), (PhotoMode.LastPath, PhotoMode.FromWorld(island.World), PhotoMode.FromWorld(new World())));
            var png = File.ReadAllBytes(Assert.Single(Directory.GetFiles(home.At("pictures/青苔镇"))));
            var picture = Images.Decode(png)!;
            Assert.Equal((App.ScreenWidth, App.ScreenHeight), (picture.Width, picture.Height));

            var code = Texts(png).GetValueOrDefault("QTZ-Island");
            Assert.Equal(carries, code is not null);
            if (code is null) return;
            Assert.True(IslandShare.Decode(code, out var json, out var name, out _, out _), "the code cannot be read");
            var copy = new World();
            Assert.True(copy.FromJson(json!));
            // Inside a tuple, arrays would be compared by reference, so the cells are compared as
            // hex text.
            Assert.Equal(("存档 1", Convert.ToHexString(island.World.feature)), (name, Convert.ToHexString(copy.feature)));
        }
        finally
        {
            RhPhotos.Folder = pictures;
            PhotoMode.Postcard = false;
        }
    }

    [Fact]
    public void ASlotHasAPictureOfWhatTheCameraSees()
    {
        using var home = new Household();
        using var room = new Darkroom(64, new Vector3(0, 0, -4));
        // The box ends at x = 0, the middle of the view, so column 150 of 360 shows red and column
        // 210 the blue background.
        Darkroom.Box("Plaster", new Vector3(-1, -1, 0), new Vector3(0, 1, 1), Colours.Parse("#D02020"));
        room.Camera.Background = Colours.Parse("#2020D0");

        Saves.TakePicture(room.Camera);
        new FrameLoop { Render = Graphics.Draw }.Run(0.1f);

        var picture = Images.Decode(File.ReadAllBytes(home.At("saves/1.jpg")))!;
        Assert.Equal((360, 270), (picture.Width, picture.Height));
        Assert.Equal((true, false), (IsRed(150), IsRed(210)));
        Assert.Null(room.Camera.Target);

        bool IsRed(int x)
        {
            var pixel = picture.Pixels<byte>().Slice((135 * picture.Width + x) * 4, 3);
            // JPEG and lighting shift the colours, so a ratio is tested: the background #2020D0
            // gives 32 > 416, which is false.
            return pixel[0] > 2 * pixel[2];
        }
    }

    /// <summary>The text chunks of a PNG file by keyword.</summary>
    static Dictionary<string, string> Texts(ReadOnlySpan<byte> png)
    {
        var found = new Dictionary<string, string>();
        // Chunks begin after the 8 byte signature. Each has 4 bytes of length, 4 of type, the data
        // and 4 of checksum, hence the step of length + 12. In a tEXt chunk a zero byte parts
        // keyword and text.
        for (var at = 8; at < png.Length;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(png[at..]);
            var data = Encoding.ASCII.GetString(png.Slice(at + 8, length));
            if (png.Slice(at + 4, 4).SequenceEqual("tEXt"u8)) found[data[..data.IndexOf('\0')]] = data[(data.IndexOf('\0') + 1)..];
            at += length + 12;
        }
        return found;
    }
}
