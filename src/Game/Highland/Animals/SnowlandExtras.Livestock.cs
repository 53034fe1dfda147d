namespace Reedhaven;

// Animals that belong to a scene or piece: living ones where its bucket collects herds, else figures that stand still
public static partial class SnowlandExtras
{
    static readonly Mesh?[] livestock = new Mesh?[8];
    static readonly Vector2[]?[] sheepTags = new Vector2[]?[2];

    /// <summary>The spare code of a yak's tail, which sways in the wind.</summary>
    const float Tail = -93;

    static Matrix4x4 AnimalFrame(in Matrix4x4 f, Vector3 p, float yaw, float s) => f * Matrix4x4.TRS(p, Rotation.Euler(0, yaw, 0), new Vector3(s));

    /// <param name="yaw">In degrees.</param>
    /// <param name="coat">0 to 3, or below 0 for any.</param>
    public static void Yak(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, float s, Noise.Rng r, int coat = -1)
    {
        coat = coat < 0 ? (int)(4 * r.Next()) % 4 : Math.Min(coat, 3);
        var frame = AnimalFrame(F, p, yaw, s);
        if (P.SeatAnimal(coat, frame, F)) return;
        P.yakBells.Add(frame.Translation);

        var first = Stamp(P, coat, frame);
        var toYak = frame.Inverse();
        var sway = frame.Vector(new Vector3(0.083f, 0, 0.012f));
        for (var i = first + TailStart[coat]; i < P.paint.Count; i++)
        {
            var y = toYak.Point(P.paint.pos[i]).Y;
            P.paint.aux[i] = new(1 - Maths.SmoothStep(0.048f, 0.266f, y), Tail);
            P.paint.bb[i] = sway;
        }
    }

    public static void Sheep(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, float s, Noise.Rng r)
    {
        var ram = r.Next() < 0.53f;
        var coat = ram ? 4 : 5;
        var frame = AnimalFrame(F, p, yaw, s);
        if (P.SeatAnimal(coat, frame, F)) return;

        var first = Stamp(P, coat, frame);
        var tags = sheepTags[ram ? 0 : 1] ??= livestock[coat]!.Get<Vector2>(VertexAttribute.Uv1);
        for (var i = 0; i < tags.Length && tags[i].Y == Fleece; i++) P.paint.aux[first + i] = tags[i];
    }

    public static void Mastiff(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, float s, bool lying)
    {
        var coat = lying ? 7 : 6;
        var frame = AnimalFrame(F, p, yaw, s);
        if (!P.SeatAnimal(coat, frame, F)) Stamp(P, coat, frame);
    }

    /// <summary>Builds a figure into a bucket; the number of its first vertex.</summary>
    static int Stamp(HouseParts P, int coat, in Matrix4x4 frame)
    {
        var first = P.paint.Count;
        P.paint.Add(Figure(coat), frame, Colours.White);
        return first;
    }

    static Mesh Figure(int coat) => livestock[coat] is { } known && known.Alive() ? known : livestock[coat] = coat switch
    {
        < 4 => SculptYak(coat, null),
        < 6 => SculptSheep(coat == 4, null),
        _ => SculptMastiff(coat == 7, null, false),
    };
}
