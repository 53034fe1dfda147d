namespace Reedhaven.Engine;

/// <summary>A named bend of a mesh's surface, blended in by weight through its frames.</summary>
public sealed record BlendShape(string Name, params BlendFrame[] Frames);

/// <summary>How far each vertex has moved when the shape stands at this weight.</summary>
public sealed record BlendFrame(float Weight, Vector3[] Positions, Vector3[]? Normals = null)
{
    /// <summary>All vertices that move or turn lie in this range.</summary>
    internal Range Moved { get; } = Find(Positions, Normals);

    static Range Find(Vector3[] positions, Vector3[]? normals)
    {
        int first = positions.Length, end = 0;
        for (var i = 0; i < positions.Length; i++)
        {
            if (positions[i] == default && (normals is null || normals[i] == default)) continue;
            first = Math.Min(first, i);
            end = i + 1;
        }
        return Math.Min(first, end)..end;
    }
}
