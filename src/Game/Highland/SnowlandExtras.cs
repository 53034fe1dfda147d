namespace Reedhaven;

/// <summary>
/// Everything that stands, grows and lives in the highland beside the houses of its streets, which <see cref="TibetanHouses"/>
/// builds: landmarks, houses of the regions, pieces for the player's own hand, scenes in the streets, animals, herbs and stones.
/// A file is named after what it builds; what several of them need lies in Craft.
/// </summary>
/// <remarks>
/// All builders use the same letters. P is the bucket that takes the vertices and r the stream of chance. F is the frame of
/// the thing: +x along its front, +y up from its foot, +z out of its front. Faces are numbered as in <see cref="WallSkin"/>,
/// and age says how far a surface has weathered, from 0 to 1.
/// </remarks>
public static partial class SnowlandExtras;
