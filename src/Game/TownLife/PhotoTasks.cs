namespace Reedhaven;

/// <summary>What villagers would like to see on a photo. A photo ticks off all that it shows, for good.</summary>
public static partial class PhotoTasks
{
    public readonly record struct Task(string text, Func<Frame, bool> met);

    /// <summary>What is asked for in one world, from which level on, and where it is kept what is done.</summary>
    public sealed record Roll(string Key, int Level, Task[] Tasks);

    // What is done is stored by row, so the order never changes.
    static readonly Task[] town =
    [
        new("拍一座桥",             static f => f.bridges > 0),
        new("拍一座亭阁",           static f => f.pavilions > 0),
        new("拍到五个以上的居民",   static f => f.people > 4),
        new("一张照片里有桥也有船", static f => f.bridges > 0 && f.boats > 0),
        new("拍一张黄昏的镇子",     static f => f.hour is >= 17 and < 19.2f && f.houses > 2),
        new("拍一张夜里的灯火",     static f => Fireworks.Night(f.hour) && f.houses > 2),
        new("拍一张雨里的镇子",     static f => f.rain > 0.05f && f.houses > 2),
        new("把十栋房子拍进一张",   static f => f.houses > 9),
    ];

    static readonly Task[] highland =
    [
        new("从湖岸取景，让桥与藏寨同框",       static f => f.bridges > 0 && f.houses > 0),
        new("把一座白塔与高峰收入同一张照片",   static f => f.stupas > 0 && f.highRidge),
        new("在转经亭边拍到一位居民",           static f => f.wheels > 0 && f.people > 0),
        new("夜访甜茶馆，拍下亮灯的街角",       static f => Fireworks.Night(f.hour) && f.teaHouses > 0),
        new("正下着雪时，拍三栋同框的碉房",     static f => f.snow > 0.08f && f.houses > 2),
        new("晨昏时分，让一座金色雪峰入镜",     static f => f.GoldenPeak),
    ];

    public static readonly Roll Town = new("rh.photos", 3, town), Highland = new("rh.photos.snow.v1", 0, highland);

    /// <summary>By the keys of the rolls, one bit for each row.</summary>
    static readonly Dictionary<string, int> done = [];

    public static IReadOnlyList<Task> Tasks => Island.Kind.Photos.Tasks;
    public static bool Active => Wishes.Level >= Island.Kind.Photos.Level;

    static string Key => Island.Kind.Photos.Key;
    static int Bits => done.TryGetValue(Key, out var bits) ? bits : done[Key] = Achieved.ReadInt(Key);

    public static bool Done(int k) => (Bits >> k & 1) != 0;
    public static int DoneCount => Enumerable.Range(0, Tasks.Count).Count(Done);

    /// <summary>A photo was taken; gives back the tasks that it has fulfilled.</summary>
    public static List<int> Took(Frame? frame)
    {
        var fulfilled = new List<int>();
        if (frame is null || !Active) return fulfilled;
        if (frame.GoldenPeak)
        {
            Almanac.Unlock("pass-light");
            Wishes.RecordPeakPhoto();
        }
        var bits = Bits;
        for (var k = 0; k < Tasks.Count; k++)
        {
            if (Done(k) || !Tasks[k].met(frame)) continue;
            bits |= 1 << k;
            fulfilled.Add(k);
        }
        if (fulfilled.Count == 0) return fulfilled;
        done[Key] = bits;
        Achieved.Write(Key, bits);
        return fulfilled;
    }

    /// <summary>Reads everything again, as the next start of the program will.</summary>
    public static void Reload() => done.Clear();
}
