/*
 * Renders the open slot's picture and stores it as a JPEG, spread over a frame by a sequence.
 * TakePicture checks the conditions and fixes the path at the call, so opening another slot
 * meanwhile doesn't redirect the file. PictureSteps then renders, waits for the end of the frame,
 * reads the pixels back and replaces the file.
 */
namespace Reedhaven;

// The picture of the open slot
public static partial class Saves
{
    const int PictureWidth = 360, PictureHeight = 270, PictureQuality = 86;

    /// <summary>Keeps what a camera sees now as the open slot's picture. The file is there when the sequence has ended; null when none is taken.</summary>
    public static Sequence? TakePicture(Camera? camera) =>
        camera.Alive() && !ReadOnly && Graphics.Available ? Sequence.Start(PictureSteps(camera, PicturePath(ActiveId))) : null;

    static IEnumerator<Wait?> PictureSteps(Camera camera, string path)
    {
        var picture = new RenderTexture("Save picture", PictureWidth, PictureHeight);
        // A second camera draws into the texture, so the player's camera keeps its own target and
        // settings.
        var twin = new SceneObject("Save Picture Camera").Add<Camera>(c =>
        {
            (c.IsMain, c.Enabled, c.Target) = (false, false, picture);
            (c.FieldOfView, c.Near, c.Far, c.Layers, c.Background) = (camera.FieldOfView, camera.Near, camera.Far, camera.Layers, camera.Background);
            camera.LayerDistance.CopyTo(c.LayerDistance, 0);
        });
        try
        {
            (twin.Object.Position, twin.Object.Rotation) = (camera.Object.Position, camera.Object.Rotation);
            twin.Render();
            yield return Wait.EndOfFrame;
            var seen = Images.FromRows(Graphics.Read(picture), PictureWidth, PictureHeight, "Save picture");
            try
            {
                Files.Replace(path, Images.EncodeJpeg(seen, PictureQuality));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // A file that can't be written costs only the picture; the sequence still ends
                // normally.
                Log.Warning("Save picture not taken: " + e.Message);
            }
            seen.Destroy();
        }
        finally
        {
            // Runs on failure too, since neither object is released by anything else here.
            twin.Object.Destroy();
            picture.Destroy();
        }
    }
}
