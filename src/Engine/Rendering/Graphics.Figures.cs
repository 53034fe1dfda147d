using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

static partial class Graphics
{
    // Answers come some frames late; asking earlier would wait for the device.
    static readonly uint[] timers = new uint[4];
    static int timer;

    /// <summary>Time the device took for the latest frame it has finished; 0 when unknown.</summary>
    public static float GpuMilliseconds { get; private set; }

    /// <summary>Time this program took to put the latest frame into commands.</summary>
    public static float CpuMilliseconds { get; private set; }
    static long began;

    /// <summary>Draw calls and triangles of the latest frame, shadows and mirror included.</summary>
    public static int DrawCalls => DrawList.DrawCalls;
    public static long Triangles => DrawList.Triangles;

    static void StartTimer()
    {
        began = Stopwatch.GetTimestamp();
        timer = (timer + 1) % timers.Length;
        if (timers[timer] == 0) Gpu.Gl.CreateQueries(QueryTarget.TimeElapsed, 1, out timers[timer]);
        else
        {
            Gpu.Gl.GetQueryObject(timers[timer], QueryObjectParameterName.ResultAvailable, out int ready);
            if (ready != 0)
            {
                Gpu.Gl.GetQueryObject(timers[timer], QueryObjectParameterName.Result, out ulong nanoseconds);
                // Some drivers answer the first question with the time since they began.
                GpuMilliseconds = nanoseconds < 60e9 ? nanoseconds / 1e6f : 0;
            }
        }
        Gpu.Gl.BeginQuery(QueryTarget.TimeElapsed, timers[timer]);
    }

    static void StopTimer()
    {
        Gpu.Gl.EndQuery(QueryTarget.TimeElapsed);
        CpuMilliseconds = (float)Stopwatch.GetElapsedTime(began).TotalMilliseconds;
    }
}
