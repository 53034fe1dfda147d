/*
 * Queues meshes through Once and, when Refresh calls PlaceLoose, gives each usable one an entry
 * behind the renderers' and a single part, so that Cull and Emit treat them like the rest. The
 * entries from count up to count + looseCount belong to them. ForgetLoose finds them by that sum,
 * so it must run before count changes.
 */
namespace Reedhaven.Engine;

// Meshes that are drawn for one frame without an object
static partial class DrawList
{
    record struct Loose(Mesh Mesh, Matrix4x4 Matrix, Material Material);

    static readonly List<Loose> loose = [];
    static int looseCount;

    public static void Once(Mesh mesh, in Matrix4x4 matrix, Material material) => loose.Add(new Loose(mesh, matrix, material));

    public static void DropRequests() => loose.Clear();

    /// <summary>Gives them lines behind all renderers, until the frame ends.</summary>
    static void PlaceLoose()
    {
        ForgetLoose();
        if (loose.Count == 0) return;
        if (entries.Length < count + loose.Count)
        {
            // Both arrays keep one length, because Add checks only that of renderers before it
            // writes to either.
            Array.Resize(ref entries, count + loose.Count * 2);
            Array.Resize(ref renderers, entries.Length);
        }
        foreach (var l in loose)
        {
            if (!l.Mesh.Alive() || l.Mesh.SubMeshes.Count == 0 || VertexPool.Of(l.Mesh) is not { } place) continue;
            var bounds = l.Mesh.Bounds.Placed(l.Matrix);
            var at = draws.Take(1);
            if (parts.Length <= at) Array.Resize(ref parts, Math.Max(parts.Length * 2, at + 1));
            entries[count + looseCount++] = new Entry
            {
                Centre = bounds.Centre, Half = bounds.Half, Radius = bounds.Half.Length(),
                FirstPart = at, PartCount = 1, Shadows = ShadowCasting.Off,
            };
            // Only the first submesh is drawn, matching the single line taken above.
            SetPart(at, place, l.Mesh.SubMeshes[0], l.Matrix, l.Matrix.Determinant3() < 0, new DrawLook(l.Material, null, ShadowCasting.Off, true, 0, int.MaxValue));
        }
        loose.Clear();
    }

    public static void ForgetLoose()
    {
        for (var i = 0; i < looseCount; i++) DropParts(ref entries[count + i]);
        looseCount = 0;
    }
}
