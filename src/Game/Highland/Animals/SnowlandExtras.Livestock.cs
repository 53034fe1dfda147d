namespace Reedhaven;

// Animals that belong to a scene or piece: living ones where its bucket collects herds, else figures that stand still
public static partial class SnowlandExtras
{
    static readonly (Mesh? mesh, Vector2[] coat)[] livestock = new (Mesh?, Vector2[])[8];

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
        var coat = r.Next() < 0.53f ? 4 : 5;
        var frame = AnimalFrame(F, p, yaw, s);
        if (!P.SeatAnimal(coat, frame, F)) Stamp(P, coat, frame);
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
        if (!livestock[coat].mesh.Alive())
        {
            var mesh = coat < 4 ? SculptYak(coat, null) : coat < 6 ? SculptSheep(coat == 4, null) : SculptMastiff(coat == 7, null, false);
            livestock[coat] = (mesh, mesh.Get<Vector2>(VertexAttribute.Uv1));
        }
        var first = P.paint.Count;
        P.paint.Add(livestock[coat].mesh!, frame, Colours.White);
        livestock[coat].coat.CopyTo(P.paint.aux.From(first));
        return first;
    }
}
