/*
 * Turns the lists of entries and parts into indirect draw calls for one view at a time. Collect
 * culls the entries, lays solid parts side by side by batch, sorts clear ones by key, and lets
 * Emit write commands and the runs that group them. DrawSolid, DrawDepthFirst and DrawClear then
 * send those runs, each picking a range of queues. Runs, commands and numbers are shared static
 * state, so draws must follow their own Collect and come before the next one, which overwrites it
 * all.
 */
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

static partial class DrawList
{
    record struct Run(Batch Batch, int FirstCommand, int Commands);

    static readonly List<Batch> batches = [];
    // From here on a draw may lie over what others left and read how deep it is.
    const int LastSolid = 2500;

    /// <summary>How many pixels high a thing may be at most to be drawn with its coarse level.</summary>
    const float CoarseBelow = 1.3f * Mesh.CoarseCells;

    static readonly List<Run> solidRuns = [], clearRuns = [];
    static Batch[] order = [];
    static int orderedAs = -1, orderVersion, batchNumber;

    static int[] visible = new int[1024], sorted = new int[1024], clear = new int[256];
    static long[] clearKeys = new long[256];
    static int visibleCount, clearCount;
    static FramePiece commands, numbers;

    public static int DrawCalls { get; private set; }
    public static long Triangles { get; private set; }
    public static void ResetCounts() => (DrawCalls, Triangles) = (0, 0);

    /// <summary>
    /// Searches only the material's own few batches. A new one gets a rising Number, which settles
    /// ties in Order, and raises orderVersion so that the next Collect sorts again.
    /// </summary>
    static Batch BatchOf(MaterialState material, VertexPool pool, bool mirrored, bool bothSides)
    {
        foreach (var b in material.Batches)
            if (b.Is(pool, mirrored, bothSides)) return b;
        material.Refresh();
        var made = new Batch(material, pool, mirrored, bothSides) { Number = batchNumber++ };
        batches.Add(made);
        material.Batches.Add(made);
        orderVersion++;
        return made;
    }

    /// <summary>Lets go of batches that nothing belongs to any more.</summary>
    static void DropEmptyBatches()
    {
        // Runs backwards, so that RemoveAt shifts only places already looked at.
        for (var i = batches.Count - 1; i >= 0; i--)
        {
            if (batches[i].Parts > 0) continue;
            batches[i].Material.Batches.Remove(batches[i]);
            batches.RemoveAt(i);
            orderVersion++;
        }
    }

    /// <summary>Picks what a view shows and writes the commands that draw it.</summary>
    public static void Collect(ViewVolume view, ShaderPass pass)
    {
        Order();
        foreach (var b in order) b.Count = 0;
        visibleCount = clearCount = 0;
        // A part ends up in the solid or the clear list at most once, so the length of parts is
        // enough for each array.
        if (visible.Length < parts.Length)
        {
            visible = new int[parts.Length];
            sorted = new int[parts.Length];
            clear = new int[parts.Length];
            clearKeys = new long[parts.Length];
        }
        Cull(view, pass);
        var total = visibleCount + clearCount;
        solidRuns.Clear();
        clearRuns.Clear();
        if (total == 0) return;

        // Each batch's parts side by side, batches in their order.
        var next = 0;
        foreach (var b in order)
        {
            // Counting sort: with counts of 3, 2 and 4 the batches begin at 0, 3 and 5. Next then
            // moves on as each part is dropped into its batch's stretch, which keeps the order in
            // which Cull found them.
            b.Next = next;
            next += b.Count;
        }
        for (var i = 0; i < visibleCount; i++) sorted[parts[visible[i]].Batch!.Next++] = visible[i];
        Array.Sort(clearKeys, clear, 0, clearCount);

        // Sized for the worst case of one command per part: a DrawCommand is five fields of 4
        // bytes, a number is one uint.
        commands = FrameMemory.Take(total * 20);
        numbers = FrameMemory.Take(total * 4);
        var to = commands.As<DrawCommand>();
        var at = 0;
        Emit(sorted.AsSpan(0, visibleCount), solidRuns, to, ref at);
        Emit(clear.AsSpan(0, clearCount), clearRuns, to, ref at);
    }

    /// <summary>
    /// Neighbours with the same batch and the same indices become one command with more instances:
    /// three equal parts in a row give one command with Instances 3. Clear parts are merged only
    /// when they are already neighbours, so their sorted order stays.
    /// </summary>
    static void Emit(ReadOnlySpan<int> list, List<Run> runs, Span<DrawCommand> to, ref int at)
    {
        var draw = numbers.As<uint>();
        var firstNumber = (uint)numbers.Offset / 4;
        Batch? open = null;
        var first = at;
        // The numbers of clear parts follow those of the solid ones in the same piece of memory.
        var written = runs == solidRuns ? 0 : visibleCount;
        DrawCommand last = default;
        foreach (var i in list)
        {
            ref var p = ref parts[i];
            draw[written] = (uint)i;
            var (index, length) = p.Coarse ? (p.CoarseIndex, p.CoarseCount) : (p.FirstIndex, p.IndexCount);
            Triangles += length / 3;
            if (p.Batch != open)
            {
                // The old run must be closed before first moves on, since Close reads both open
                // and first.
                Close(ref at);
                (open, first) = (p.Batch, at);
            }
            else if (last.FirstIndex == index && last.Count == length && last.BaseVertex == p.BaseVertex)
            {
                last.Instances++;
                to[at - 1] = last;
                written++;
                continue;
            }
            // BaseInstance counts uints from the start of the whole buffer, not of this piece,
            // hence firstNumber. The parts merged later write their numbers directly behind this
            // one.
            last = new DrawCommand((uint)length, 1, (uint)index, p.BaseVertex, firstNumber + (uint)written++);
            to[at++] = last;
        }
        Close(ref at);

        void Close(ref int end)
        {
            if (open is not null && end > first) runs.Add(new Run(open, first, end - first));
        }
    }

    static void Cull(ViewVolume view, ShaderPass pass)
    {
        // For each plane, the distance of the box's centre plus its half size along the absolute
        // normal gives the corner farthest inside. If even that is negative, the whole box lies
        // outside. The half size has 0 as its fourth part, so the plane's offset is counted once.
        Vector4 p0 = view.Planes[0], p1 = view.Planes[1], p2 = view.Planes[2], p3 = view.Planes[3], p4 = view.Planes[4], p5 = view.Planes[5];
        Vector4 a0 = Vector4.Abs(p0), a1 = Vector4.Abs(p1), a2 = Vector4.Abs(p2), a3 = Vector4.Abs(p3), a4 = Vector4.Abs(p4), a5 = Vector4.Abs(p5);
        var casts = pass == ShaderPass.Shadow && !view.OnlyShelter;
        for (var i = 0; i < count + looseCount; i++)
        {
            ref var e = ref entries[i];
            if (e.PartCount == 0 || e.Hidden || (view.Layers >> e.Layer & 1) == 0 || casts && !Casts(e, view.Fine)) continue;
            Vector4 c = new(e.Centre, 1), h = new(e.Half, 0);
            if (Vector4.Dot(p0, c) + Vector4.Dot(a0, h) < 0 || Vector4.Dot(p1, c) + Vector4.Dot(a1, h) < 0
                || Vector4.Dot(p2, c) + Vector4.Dot(a2, h) < 0 || Vector4.Dot(p3, c) + Vector4.Dot(a3, h) < 0
                || Vector4.Dot(p4, c) + Vector4.Dot(a4, h) < 0 || Vector4.Dot(p5, c) + Vector4.Dot(a5, h) < 0) continue;
            // A reach of 0 or less means no limit for the layer. The radius is added, so a thing
            // goes only when its whole sphere is beyond the reach.
            var reach = view.LayerDistance[e.Layer];
            if (reach > 0 && Vector3.DistanceSquared(e.Centre, view.Eye) > (reach + e.Radius) * (reach + e.Radius)) continue;

            if (e.GroupSize > 0)
            {
                // The lower end belongs to the level and the upper one does not, so neighbouring
                // levels neither overlap nor leave a gap: with levels from 0.5 and 0.1, a height
                // of 0.5 shows the first and 0.49 the second. The floor on the distance avoids
                // dividing by zero.
                var height = e.GroupSize * view.Magnification / MathF.Max(Vector3.Distance(e.GroupCentre, view.Eye), 1e-4f);
                if (height < e.FromHeight || height >= e.ToHeight) continue;
            }

            for (var k = e.FirstPart; k < e.FirstPart + e.PartCount; k++)
            {
                // Valid for this view only: Emit reads it within the same Collect, and the next
                // one writes it anew for parts that get this far.
                parts[k].Coarse = parts[k].CoarseCount > 0 && IsSmall(e, view);
                if (parts[k].Batch is not { } b || !b.Material.ShownIn(pass) || view.OnlyShelter && !b.Material.Material.Shader.Program.Shelters) continue;
                if (b.Material.Clear)
                {
                    // Higher queue, then higher offset, then nearer: later.
                    var depth = Vector3.Dot(e.Centre - view.Eye, view.Forward);
                    // The bits of floats that are not negative sort like integers, and the
                    // subtraction turns them round: depth 1 gives 0x407fffff and depth 2 gives
                    // 0x3fffffff, so the farther one is drawn first. Depths behind the eye count
                    // as 0.
                    var near = 0x7fffffff - (BitConverter.SingleToInt32Bits(MathF.Max(depth, 0)) & 0x7fffffff);
                    // Queue from bit 48, offset in the 16 bits below, nearness in the low 32.
                    // Adding 0x8000 makes negative offsets sort first: −1 becomes 0x7fff and 0
                    // becomes 0x8000. Offsets outside −32768 to 32767 wrap round.
                    clearKeys[clearCount] = (long)b.Material.Queue << 48 | (long)(parts[k].SortingOffset + 0x8000 & 0xffff) << 32 | (uint)near;
                    clear[clearCount++] = k;
                    continue;
                }
                b.Count++;
                visible[visibleCount++] = k;
            }
        }
    }

    /// <summary>Large things throw no fine shadows, for the coarse map has theirs also near the eye.</summary>
    static bool Casts(in Entry e, bool fine) => e.Shadows >= ShadowCasting.On ? !fine || e.Radius < 1.5f : fine && e.Shadows == ShadowCasting.Near;

    /// <summary>
    /// Either test is enough: the first compares the diameter with the view's Texel whatever the
    /// distance, the second with the height in pixels at that distance. The distance is multiplied
    /// across instead of divided by, so an eye right at the centre gets the fine level.
    /// </summary>
    static bool IsSmall(in Entry e, ViewVolume view) =>
        2 * e.Radius < CoarseBelow * view.Texel || 2 * e.Radius * view.Magnification * view.Height < CoarseBelow * Vector3.Distance(e.Centre, view.Eye);

    public static void DrawSolid(ShaderPass pass, bool viewMirrored) => Draw(solidRuns, pass, viewMirrored, 0, LastSolid);

    /// <summary>Only the depth of those that ask for it, so that their colours are worked out once for each pixel.</summary>
    public static void DrawDepthFirst()
    {
        // DeviceState does not keep track of the colour mask, so it must be switched back here.
        // The depth test lets equal depth through, so the same surfaces can pass again when their
        // colours are drawn.
        Gpu.Gl.ColorMask(false, false, false, false);
        Draw(solidRuns, ShaderPass.Depth, false, 0, LastSolid);
        Gpu.Gl.ColorMask(true, true, true, true);
    }

    public static void DrawClear(ShaderPass pass, bool viewMirrored)
    {
        // Parts that are not clear but have a queue above LastSolid were left out by DrawSolid and
        // come first here.
        Draw(solidRuns, pass, viewMirrored, LastSolid + 1, int.MaxValue);
        Draw(clearRuns, pass, viewMirrored, 0, int.MaxValue);
    }

    static unsafe void Draw(List<Run> runs, ShaderPass pass, bool viewMirrored, int firstQueue, int lastQueue)
    {
        // Collect takes no memory when nothing is visible, so commands may still be an older
        // piece; empty runs must stop before it is touched.
        if (runs.Count == 0) return;
        DeviceState.Commands(commands.Buffer);
        foreach (var (batch, first, length) in runs)
        {
            var m = batch.Material;
            // Collect has filtered for the pass it was given. The depth pass reuses lists
            // collected for another one, so it has to ask the material again.
            if (m.Queue < firstQueue || m.Queue > lastQueue || pass == ShaderPass.Depth && !m.ShownIn(pass)) continue;
            var inPass = m.In(pass);
            ShaderInputs.Bind(inPass, m);
            DeviceState.Vertices(batch.Pool, numbers.Buffer);
            DeviceState.Cull(m.CullBack && !(pass == ShaderPass.Shadow && batch.BothSidesInShadow));
            // Two mirrorings cancel out: a mirrored batch in a mirrored view has clockwise fronts
            // again, while one mirroring alone swaps them.
            DeviceState.FrontIsClockwise(batch.Mirrored == viewMirrored);
            if (pass != ShaderPass.Shadow)
            {
                DeviceState.Depth(m.DepthTest, m.DepthWrite);
                DeviceState.Blend(m.Blend);
                DeviceState.Coverage(m.AlphaToCoverage && pass == ShaderPass.Colour);
                DeviceState.Bias(m.DepthBias);
            }
            // The offset is in bytes, 20 for each command, and the stride of 0 says that the
            // commands lie packed.
            Gpu.Gl.MultiDrawElementsIndirect(PrimitiveType.Triangles, DrawElementsType.UnsignedInt,
                (void*)(commands.Offset + first * 20), (uint)length, 0);
            DrawCalls++;
        }
    }

    static void Order()
    {
        // The sum differs once either counter has grown, so the sort is skipped while batches and
        // materials keep their order.
        var now = orderVersion + MaterialState.OrderVersion;
        if (orderedAs == now) return;
        orderedAs = now;
        order = [.. batches];
        // The queue must come first, as it sets the drawing order; variant and pool only bring
        // like batches together. Array.Sort is not stable, so Number decides the rest and keeps
        // the order the same from sort to sort.
        Array.Sort(order, static (a, b) =>
        {
            var c = a.Material.Queue.CompareTo(b.Material.Queue);
            if (c == 0) c = a.Material.Variant.CompareTo(b.Material.Variant);
            if (c == 0) c = a.Pool.Number.CompareTo(b.Pool.Number);
            return c != 0 ? c : a.Number.CompareTo(b.Number);
        });
    }
}
