namespace Reedhaven;

/// <summary>
/// Builds the houses of the water town. <see cref="FindYards(World)"/> reads the open spaces between them,
/// <see cref="Terraces"/> cuts the painted cells into rows, a <see cref="StreetRow"/> cuts its row into houses and settles
/// what each becomes, and <see cref="Block"/> builds one from the plinth to the lanterns.
/// </summary>
/// <remarks>
/// All builders use the same letters. P is the bucket that takes the vertices and r the stream of chance. T is the frame of
/// the house: +x along its front, +y up from the ground, +z out of the front. In it Lf is the length of the front, Wf the
/// depth, fz the face of the front wall, H the top of the walls, upper the floor of the upper storey. A single bay of the
/// front has its middle at x and is w wide.
/// </remarks>
public static partial class Houses;
