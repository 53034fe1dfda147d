using System.Collections;

namespace Reedhaven;

/// <summary>
/// What lies all over the ruined town, such as its roads, in one mesh for each chunk of the map. Every build lists all of its
/// pieces, and only chunks in which one has changed are made anew.
/// </summary>
sealed class GroundCover<T>(string name)
{
    sealed class Chunk
    {
        public readonly List<T> Pieces = [];
        public int Print, ShownPrint;
        public MeshRenderer? Shown;
    }

    readonly Dictionary<int, Chunk> chunks = [];

    /// <summary>Begins a new list; what is shown stays.</summary>
    public void Clear()
    {
        foreach (var chunk in chunks.Values)
        {
            chunk.Pieces.Clear();
            chunk.Print = 0;
        }
    }

    /// <summary>Lets go of a world that is left, or its meshes would stay in memory.</summary>
    public void Forget()
    {
        foreach (var chunk in chunks.Values) chunk.Shown?.Mesh?.Destroy();
        chunks.Clear();
    }

    /// <param name="ground">Changes with everything under the piece that it follows.</param>
    public void Add(Vector3 at, T piece, int ground = 0)
    {
        var id = WastelandBatch.IdOf(at);
        if (!chunks.TryGetValue(id, out var chunk)) chunks[id] = chunk = new Chunk();
        chunk.Pieces.Add(piece);
        // A sum, so that the same pieces in another order are no change.
        chunk.Print += HashCode.Combine(piece, ground);
    }

    /// <summary>Shows the listed pieces and no others; gives way where a frame is full.</summary>
    public IEnumerator Show(SceneObject root, Func<List<T>, Mesh> make, Action<MeshRenderer> dress)
    {
        foreach (var chunk in chunks.Values)
        {
            var stands = chunk.Shown.Alive() && chunk.Shown.Object.Parent == root;
            if (chunk.Print == chunk.ShownPrint && stands == chunk.Pieces.Count > 0) continue;
            if (chunk.Shown.Alive())
            {
                chunk.Shown.Mesh?.Destroy();
                chunk.Shown.Object.Destroy();
            }
            if (chunk.Pieces.Count > 0)
            {
                chunk.Shown = new SceneObject(name, root).Add<MeshRenderer>(dress);
                chunk.Shown.Mesh = make(chunk.Pieces);
                if (Island.Slices) chunk.Shown.Mesh.UploadAndFree();
            }
            chunk.ShownPrint = chunk.Print;
            if (Island.Slices && Island.OverBudget()) yield return null;
        }
    }
}
