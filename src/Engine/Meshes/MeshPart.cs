namespace Reedhaven.Engine;

/// <summary>One submesh in its place, on its way into a larger mesh.</summary>
public readonly record struct MeshPart(Mesh Mesh, int SubMesh, Matrix4x4 Place);
