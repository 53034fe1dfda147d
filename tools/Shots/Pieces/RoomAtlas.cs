/*
 * Writes the interior texture to a PNG during Build, replacing an earlier one, and offers no looks
 * to photograph.
 */
namespace Reedhaven.Shots;

/// <summary>The pictures of the rooms.</summary>
public sealed class RoomAtlas : Shot
{
    public override void Build()
    {
        var t = Resources.Load<Texture>("Textures/Interior")!;
        Directory.CreateDirectory("artifacts/shots");
        File.WriteAllBytes("artifacts/shots/atlas.png", Images.EncodePng(t));
    }
    public override IReadOnlyList<Look> Looks => [];
}
