using System.Numerics;

namespace Reedhaven;

/// <summary>
/// Draws plants that exist only on the graphics device: a kernel places them in the cells that a camera sees, near ones
/// and far ones apart, and each kind is drawn as instances of one mesh.
/// </summary>
sealed class MeadowDrawer(MeadowCells.Kind kind, string shader, string records, int recordBytes)
{
    // What the device reads beside the cells; a missing one is plain black.
    static readonly string[] globals = ["_IslandHeight", "_IslandField", "_IslandFlora", "_BuiltMask"];

    readonly string recordsFar = records + "Far";
    readonly List<uint> cells = [];
    readonly PropertyBlock props = new(), propsFar = new();
    GraphicsBuffer? cellsBuf, near, far, args, argsFar;
    uint[] upload = [];

    public long BufferBytes => (cellsBuf?.Bytes ?? 0) + (near?.Bytes ?? 0) + (far?.Bytes ?? 0);

    /// <summary>Where more values for the placing can be set.</summary>
    public ComputeShader? Kernel { get; private set; }

    /// <summary>Looks which cells a camera sees; 0 when nothing can be drawn.</summary>
    public int Look(Camera camera)
    {
        if (!Graphics.SupportsCompute) return 0;
        Kernel ??= ComputeShader.Load(shader);
        if (Kernel is null) return 0;
        MeadowCells.Visible(kind, camera, cells);
        return cells.Count;
    }

    /// <summary>Draws so many plants in each of the cells that were seen last.</summary>
    public int Draw(Camera camera, Material material, Mesh mesh, Mesh meshFar, int per)
    {
        var indirect = Graphics.SupportsIndirect && !MeadowCells.NoIndirect;
        var kernel = Kernel!;
        var count = cells.Count * per;
        if (upload.Length < cells.Count) upload = new uint[Grid.N * Grid.N];
        cells.CopyTo(upload);
        cellsBuf ??= new GraphicsBuffer("Meadow Cells", Grid.N * Grid.N, 4);
        cellsBuf.Write<uint>(upload.AsSpan(0, cells.Count));
        if (near is null || near.Count < count)
        {
            TrimBuffers();
            near = new GraphicsBuffer(records, (int)BitOperations.RoundUpToPowerOf2((uint)count), recordBytes);
        }

        kernel.Set("_Cells", cellsBuf);
        kernel.Set("_Count", count);
        kernel.Set("_PerCellU", per);
        foreach (var name in globals) kernel.Set(name, ShaderGlobals.Texture(name) as Texture);
        props.Set(records, near);
        var groups = (count + 63) / 64;
        if (!indirect)
        {
            kernel.Set("_All", near);
            kernel.Run("EVERY_ONE", groups);
            Graphics.DrawInstances(camera, mesh, material, props, count);
            return count;
        }

        far ??= new GraphicsBuffer(recordsFar, near.Count, recordBytes);
        args ??= new GraphicsBuffer("Meadow Arguments", 5, 4);
        argsFar ??= new GraphicsBuffer("Meadow Arguments Far", 5, 4);
        near.ResetCounter();
        far.ResetCounter();
        kernel.Set(records, near);
        kernel.Set(recordsFar, far);
        var reach = MeadowCells.LodNear(camera);
        kernel.Set("_CamPos", new Vector4(camera.Object.Position, reach * reach));
        kernel.Run("BY_DISTANCE", groups);
        near.CopyCounter(args, 4);
        far.CopyCounter(argsFar, 4);
        propsFar.Set(records, far);
        Graphics.DrawInstances(camera, mesh, material, props, args);
        Graphics.DrawInstances(camera, meshFar, material, propsFar, argsFar);
        return count;
    }

    /// <summary>Lets go of the large buffers until the next draw.</summary>
    public void TrimBuffers()
    {
        near?.Destroy();
        far?.Destroy();
        near = far = null;
    }

    public void Release()
    {
        TrimBuffers();
        cellsBuf?.Destroy();
        args?.Destroy();
        argsFar?.Destroy();
        cellsBuf = args = argsFar = null;
    }

    /// <summary>Weak devices draw fewer plants in each cell, the more cells they see; the steps up and down lie apart.</summary>
    public static int OnWeakDevices(int each, int visible, ref int tier, int first, int second)
    {
        if (!Quality.Mobile) return each;
        if (visible >= 281 && tier == 0) tier = 1;
        else if (visible <= 244 && tier == 1)
        {
            tier = 0;
            return each;
        }
        if (visible >= 521 && tier <= 1) tier = 2;
        else if (visible <= 469 && tier == 2) tier = 1;
        return tier == 2 ? Math.Min(each, second) : tier == 1 ? Math.Min(each, first) : each;
    }

    /// <summary>Fewer still when such a device runs hot, if that matters to these plants, or has had to lower its picture.</summary>
    public static int Paced(int each, bool coolsDown)
    {
        if (!Quality.Mobile || !FramePacer.AutoScale) return each;
        if (coolsDown && FramePacer.Thermal >= 2) each = Math.Max(24, Maths.Round(0.72f * each));
        return FramePacer.Step < 2 ? each : Math.Max(12, Maths.Round((FramePacer.Step == 2 ? 0.65f : 0.4f) * each));
    }
}
