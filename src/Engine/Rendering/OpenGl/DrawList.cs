/*
 * Keeps one entry for each renderer that runs and a stretch of parts for its submeshes, and brings
 * them up to date once per Refresh. Entries are compared by version: Rebuild fills all lines of a
 * renderer, Move writes only matrices, and Place only bounds and level range. A part and the
 * DrawData of the same index belong together, while long overrides and bone poses are ranges
 * borrowed from one shared array. Batches count their parts, so each change of a part's batch must
 * keep both counts right. Collect later reads what Refresh leaves here.
 */
namespace Reedhaven.Engine;

/// <summary>
/// Everything that can be drawn, as flat lists: a line for each renderer with its bounds, a line for each submesh with
/// its place in the vertex pool. Kept from frame to frame; only what changed is written again.
/// </summary>
static partial class DrawList
{
    struct Entry
    {
        public Vector3 Centre, Half;
        public float Radius;
        public int FirstPart, PartCount;
        public int Layer;
        public bool Hidden;
        public ShadowCasting Shadows;

        // Shown while its group's share of the picture's height lies between both.
        public float GroupSize, FromHeight, ToHeight;
        public Vector3 GroupCentre;
        /// <summary>
        /// The versions at the last Rebuild; −1 matches no renderer's version, which starts at 0
        /// and grows, and so forces a new one.
        /// </summary>
        public (int Renderer, int Mesh, int Materials) Seen;
        public int SeenPose;
        /// <summary>
        /// The mesh's own bounds, not those in the world, so that Refresh notices when only they
        /// change.
        /// </summary>
        public Bounds SeenBounds;
    }

    struct Part
    {
        /// <summary>
        /// Null when the part has nothing to draw; Cull passes over it.
        /// </summary>
        public Batch? Batch;
        public int FirstIndex, IndexCount, BaseVertex;

        // The coarse level, if it has one, and whether that is enough for the view at hand
        public int CoarseIndex, CoarseCount;
        public bool Coarse;
        public int SortingOffset;
    }

    /// <summary>
    /// Shares its index with entries. The first count places are filled without gaps, and ListPlace
    /// on the renderer holds its index.
    /// </summary>
    static MeshRenderer?[] renderers = new MeshRenderer[1024];
    static Entry[] entries = new Entry[1024];
    static Part[] parts = new Part[1024];
    static readonly StorageArray<DrawData> draws = new(1024);
    static readonly StorageArray<Vector4> arrays = new(1024);
    static readonly List<IFacesEye> facing = [];
    static int count;

    public static void Add(MeshRenderer r)
    {
        if (r.ListPlace >= 0) return;
        if (count == renderers.Length)
        {
            Array.Resize(ref renderers, count * 2);
            Array.Resize(ref entries, count * 2);
        }
        if (r is IFacesEye f) facing.Add(f);
        renderers[count] = r;
        entries[count] = new Entry { SeenPose = -1, Seen = (-1, -1, -1) };
        r.ListPlace = count++;
    }

    /// <summary>
    /// The last entry moves into the gap: taking place 2 out of 5 moves entry 4 to place 2. Parts
    /// must be dropped first, while the entry still knows its range.
    /// </summary>
    public static void Remove(MeshRenderer r)
    {
        var i = r.ListPlace;
        if (i < 0) return;
        r.ListPlace = -1;
        if (r is IFacesEye f) facing.Remove(f);
        DropParts(ref entries[i]);
        if (r is SkinnedMeshRenderer { PoseLength: > 0 } skinned)
        {
            arrays.Return(skinned.PosePlace, skinned.PoseLength);
            // Zero makes Pose take a new range should the renderer be added again.
            skinned.PoseLength = 0;
        }
        count--;
        if (i < count)
        {
            (renderers[i], entries[i]) = (renderers[count], entries[count]);
            renderers[i]!.ListPlace = i;
        }
        // Lets go of the reference, so that the list does not keep the renderer alive.
        renderers[count] = null;
    }

    /// <summary>Between which heights anything stands; the sky and the far water do not count.</summary>
    public static (float Lowest, float Highest) Heights { get; private set; }

    /// <summary>Brings every line up to date and hands the changes to the device.</summary>
    public static void Refresh()
    {
        // Comes before the loop, so that whatever Build changes is noticed in this same frame.
        if (Scene.MainCamera is { } camera)
            foreach (var f in facing) f.Build(camera);
        Sight.Refresh();
        float lowest = float.MaxValue, highest = float.MinValue;
        for (var i = 0; i < count; i++)
        {
            var r = renderers[i]!;
            ref var e = ref entries[i];
            // Seen stays as it was while hidden, so changes made in the meantime are still found
            // when the renderer shows again.
            e.Hidden = r.ForcedOff;
            if (e.Hidden) continue;
            var o = r.Object;
            // Keeps the layer within the 32 bits of a view's mask: 33 becomes 1.
            e.Layer = o.Layer & 31;
            e.Shadows = r.Shadows;
            var mesh = r.Drawn;
            if (!mesh.Alive())
            {
                if (e.PartCount > 0) DropParts(ref e);
                e.Seen = (-1, -1, -1);
                continue;
            }
            var materials = 0;
            foreach (var m in r.Materials) materials += m?.Version ?? 0;
            var now = (r.Version, mesh.Version, materials);
            if (r is SkinnedMeshRenderer)
            {
                // Bones are read only for those whom somebody may see.
                e.Seen = default;
                // Seen was cleared just before, so a skinned renderer within sight goes on to
                // Rebuild and has its pose written anew. Out of sight only its bounds and levels
                // follow.
                if (!Sight.Reaches(r.WorldBounds))
                {
                    Place(r, mesh, ref e);
                    continue;
                }
            }
            // The widest change comes first, because Rebuild does the work of the other two and
            // Move that of Place.
            if (e.Seen != now) Rebuild(r, mesh, ref e);
            else if (e.SeenPose != o.PoseVersion) Move(r, mesh, ref e);
            else if (e.SeenBounds != mesh.Bounds) Place(r, mesh, ref e);
            (e.Seen, e.SeenPose) = (now, o.PoseVersion);
            if (e.Radius > 250) continue;
            lowest = MathF.Min(lowest, e.Centre.Y - e.Half.Y);
            highest = MathF.Max(highest, e.Centre.Y + e.Half.Y);
        }
        // If nothing was counted, lowest stays above highest.
        Heights = (lowest, highest);
        // Needs the final count, and must come before the uploads and the refresh of materials,
        // since it writes lines and may make new batches.
        PlaceLoose();
        // Until then an empty batch stays to be found again by BatchOf, which spares sorting when
        // things come and go.
        if (Clock.Frame % 256 == 0) DropEmptyBatches();
        foreach (var b in batches) b.Material.Refresh();
        draws.Upload(0);
        arrays.Upload(1);
    }

    /// <summary>Forgets everything that lies on the device.</summary>
    public static void FreeAll()
    {
        for (var i = 0; i < count; i++)
        {
            // Taking the parts out of their batches lets DropEmptyBatches find those empty, and
            // the reset versions make the next Refresh fill every line again.
            DropParts(ref entries[i]);
            (entries[i].Seen, entries[i].SeenPose) = ((-1, -1, -1), -1);
        }
        DropEmptyBatches();
        draws.Free();
        arrays.Free();
    }

    /// <summary>Looks up all meshes again, since they lie elsewhere now.</summary>
    public static void FindMeshesAgain()
    {
        for (var i = 0; i < count; i++)
        {
            entries[i].Seen = (-1, -1, -1);
            // Who has bones is looked at only when somebody may see him, and until then must not be drawn from the old place.
            if (renderers[i] is SkinnedMeshRenderer) DropParts(ref entries[i]);
        }
    }

    static void Rebuild(MeshRenderer r, Mesh mesh, ref Entry e)
    {
        var place = VertexPool.Of(mesh);
        // Zero without a place in the pool or without materials; the old lines are then dropped
        // and no new ones are taken.
        var wanted = place is null || r.Materials.Length == 0 ? 0 : mesh.SubMeshes.Count;
        if (wanted != e.PartCount)
        {
            // Must come before FirstPart is overwritten, as it gives back the old range. An
            // unchanged number of submeshes keeps its lines.
            DropParts(ref e);
            if (wanted > 0) e.FirstPart = draws.Take(wanted);
            e.PartCount = wanted;
            if (parts.Length < e.FirstPart + wanted) Array.Resize(ref parts, Math.Max(parts.Length * 2, e.FirstPart + wanted));
        }
        Place(r, mesh, ref e);
        if (wanted == 0) return;

        var matrix = r.Placement;
        var mirrored = matrix.Determinant3() < 0;
        for (var k = 0; k < wanted; k++)
        {
            // With three submeshes and two materials the slots are 0, 1, 1.
            var material = r.Materials[Math.Min(k, r.Materials.Length - 1)];
            var look = new DrawLook(material, r.Overrides(k) ?? r.Overrides(), r.Shadows, r.ReceiveShadows, r.SortingOffset, r.IndexLimit);
            if (!SetPart(e.FirstPart + k, place!, mesh.SubMeshes[k], matrix, mirrored, look)) continue;
            // The first submesh passes 0 and has the pose written; later ones pass on its place.
            if (r is SkinnedMeshRenderer skinned) Pose(skinned, mesh, ref draws[e.FirstPart + k, 1][0], k == 0 ? 0 : draws[e.FirstPart, 1][0].Bones);
        }
    }

    readonly record struct DrawLook(Material? Material, PropertyBlock? Overrides, ShadowCasting Shadows, bool ReceiveShadows, int SortingOffset, int IndexLimit);

    /// <summary>Fills one line; false when there is nothing to draw.</summary>
    static bool SetPart(int at, PooledMesh place, in SubMesh sub, in Matrix4x4 matrix, bool mirrored, in DrawLook look)
    {
        ref var p = ref parts[at];
        (p.FirstIndex, p.BaseVertex, p.SortingOffset) = (place.FirstIndex + sub.IndexStart, place.FirstVertex + sub.BaseVertex, look.SortingOffset);
        // The limit counts from the mesh's first index, not the submesh's. With a limit of 100, a
        // submesh of 90 indices starting at 60 draws 40, and one starting at 120 gets −20 and
        // therefore no batch.
        p.IndexCount = Math.Min(sub.IndexCount, look.IndexLimit - sub.IndexStart);
        // A second level as long as the full one counts as none. An index limit also rules it out,
        // since it cuts the fine indices, which the coarse ones do not follow.
        var (coarse, length) = sub.Level(1);
        (p.CoarseIndex, p.CoarseCount) = (place.FirstIndex + coarse, look.IndexLimit < int.MaxValue || length == sub.IndexCount ? 0 : length);
        var batch = look.Material.Alive() && p.IndexCount > 0
            ? BatchOf(MaterialState.Of(look.Material), place.Pool, mirrored, look.Shadows == ShadowCasting.TwoSided)
            : null;
        if (p.Batch != batch)
        {
            // DropEmptyBatches relies on these counts: one too low would remove a batch that parts
            // still point to.
            if (p.Batch is not null) p.Batch.Parts--;
            if (batch is not null) batch.Parts++;
            p.Batch = batch;
        }
        if (batch is null) return false;
        Fill(ref draws[at, 1][0], matrix, look.Material!, look.Overrides, look.ReceiveShadows);
        return true;
    }

    /// <summary>Writes where the bones stand; all submeshes share the first one's list.</summary>
    static void Pose(SkinnedMeshRenderer r, Mesh mesh, ref DrawData d, uint shared)
    {
        // Only bones that have a bind pose are written, at three vectors each: 20 bones take 60.
        // The range is exchanged only when that length changes.
        var count = Math.Min(r.Bones.Length, mesh.BindPoses.Length);
        d.BoneCount = (uint)count;
        if (shared > 0) { d.Bones = shared; return; }
        if (r.PoseLength != count * 3)
        {
            arrays.Return(r.PosePlace, r.PoseLength);
            (r.PosePlace, r.PoseLength) = (arrays.Take(count * 3), count * 3);
        }
        d.Bones = (uint)r.PosePlace;
        r.WritePose(mesh, arrays[r.PosePlace, r.PoseLength]);
    }

    /// <summary>Only the pose changed.</summary>
    static void Move(MeshRenderer r, Mesh mesh, ref Entry e)
    {
        Place(r, mesh, ref e);
        if (e.PartCount == 0) return;
        var matrix = r.Placement;
        // Winding is fixed in the batch, so a matrix that starts or stops mirroring needs another
        // batch and not just a new matrix.
        if (parts[e.FirstPart].Batch is { } b && b.Mirrored != matrix.Determinant3() < 0)
        {
            Rebuild(r, mesh, ref e);
            return;
        }
        foreach (ref var d in draws[e.FirstPart, e.PartCount]) d.Model = matrix;
    }

    static void Place(MeshRenderer r, Mesh mesh, ref Entry e)
    {
        var b = r.WorldBounds;
        (e.Centre, e.Half, e.Radius, e.SeenBounds) = (b.Centre, b.Half, b.Half.Length(), mesh.Bounds);
        // Zero tells Cull to skip the level test. It also comes back from RangeOf when the group
        // does not list this renderer.
        e.GroupSize = 0;
        if (r.Levels.Alive()) (e.GroupCentre, e.GroupSize, e.FromHeight, e.ToHeight) = r.Levels.RangeOf(r);
    }

    /// <summary>
    /// Each value is looked up in the overrides, then the material, then the shader's defaults, and
    /// last in the fallback given here; a missing _Fade thus becomes 1.
    /// </summary>
    static void Fill(ref DrawData d, in Matrix4x4 matrix, Material material, PropertyBlock? overrides, bool receivesShadows)
    {
        d.Model = matrix;
        var anim = Value("_Anim", default);
        d.FadeAnim = new Vector4(Value("_Fade", Vector4.One).X, anim.X, anim.Z, receivesShadows ? 1 : 0);
        d.Colour = Value("_Color", Vector4.One);
        d.Recolour = Value("_Recolor", default);

        var lists = material.Shader.Program.Overrides;
        if (lists.Length == 0) return;
        var length = 0;
        foreach (var l in lists) length += l.Length;
        // The lists lie one behind the other, so lengths of 4 and 2 need 6 vectors and the second
        // begins at 4. The range is exchanged only when the total changes.
        if (d.OverridesLength != length)
        {
            arrays.Return((int)d.Overrides, (int)d.OverridesLength);
            (d.Overrides, d.OverridesLength) = ((uint)arrays.Take(length), (uint)length);
        }
        var to = arrays[(int)d.Overrides, length];
        foreach (var (name, n) in lists)
        {
            var own = to[..n];
            // The range may hold values from an earlier use, and a shorter list would leave them
            // standing behind its own.
            own.Clear();
            ReadOnlySpan<Vector4> from = overrides is null ? [] : overrides.List(name);
            // Without an override list the material gives only the first vector; the rest stay
            // zero.
            if (from.Length == 0) own[0] = material.Vector(name);
            else from[..Math.Min(n, from.Length)].CopyTo(own);
            to = to[n..];
        }

        Vector4 Value(string name, Vector4 otherwise) =>
            overrides is not null && overrides.TryGet(name, out var v) ? v
            : material.Values[name] is [var own, ..] ? own
            : material.Shader.Default(name) switch { Vector4 s => s, float f => new Vector4(f, 0, 0, 0), _ => otherwise };
    }

    static void DropParts(ref Entry e)
    {
        if (e.PartCount == 0) return;
        for (var k = e.FirstPart; k < e.FirstPart + e.PartCount; k++)
        {
            if (parts[k].Batch is { } b) b.Parts--;
            parts[k] = default;
            ref var d = ref draws[k, 1][0];
            // The range must go back before the line is cleared, which would forget where it lies.
            // Bones are not returned here, because their range belongs to the renderer and Remove
            // gives it back.
            if (d.OverridesLength > 0) arrays.Return((int)d.Overrides, (int)d.OverridesLength);
            // Whoever takes this line next starts with a length of 0, so Fill takes a range of its
            // own for it.
            d = default;
        }
        draws.Return(e.FirstPart, e.PartCount);
        e.PartCount = 0;
    }
}
