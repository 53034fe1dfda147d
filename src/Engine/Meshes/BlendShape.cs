namespace Reedhaven.Engine;

/// <summary>A named bend of a mesh's surface, blended in by weight through its frames.</summary>
public sealed record BlendShape(string Name, params BlendFrame[] Frames);

/// <summary>How far each vertex has moved when the shape stands at this weight.</summary>
public sealed record BlendFrame(float Weight, Vector3[] Positions, Vector3[]? Normals = null, Vector3[]? Tangents = null);
