namespace Reedhaven;

/// <summary>The player's own pictures.</summary>
public static class RhPhotos
{
    /// <summary>Where albums lie. Tests set a place of their own.</summary>
    public static string Folder { get; set; } = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);

    public static string Album(string name) => Path.Combine(Folder, name);

    /// <summary>Copies a picture into an album; the answer is empty, or says what went wrong.</summary>
    public static string Save(string path, string album)
    {
        if (Folder.Length == 0) return "There is no pictures folder";
        try
        {
            var into = Album(album);
            Directory.CreateDirectory(into);
            File.Copy(path, Path.Combine(into, Path.GetFileName(path)), overwrite: true);
            return "";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e.Message;
        }
    }
}
