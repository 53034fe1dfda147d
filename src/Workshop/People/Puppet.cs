namespace Reedhaven.Workshop;

/// <summary>
/// A man on strings, from whose poses the clips are taken: hips, back and head are turned, hands and feet are put where
/// they have to be. So no foot slides that stands.
/// </summary>
sealed class Puppet
{
    static readonly Skeleton skeleton = new(Figure.Man);

    /// <summary>All that clips move; fingers rest.</summary>
    public static readonly string[] Bones = [.. Skeleton.Names.Values];

    static readonly int[] bones = [.. Bones.Select(b => skeleton[b])];
    static readonly int[] parents = [.. bones.Select(b => skeleton.Bones[b].Parent is >= 0 and var p ? Array.IndexOf(bones, p) : -1)];

    readonly Quaternion[] turned = new Quaternion[Bones.Length];
    readonly Vector3[] at = new Vector3[Bones.Length];

    /// <param name="hips">Where the hips are; standing they are at (0, 0.9, 0).</param>
    public Puppet(Vector3 hips, Quaternion turn)
    {
        Array.Fill(turned, Quaternion.Identity);
        for (var i = 0; i < at.Length; i++) at[i] = skeleton.Bones[bones[i]].At;
        at[0] = hips;
        Turn("Hips", turn);
    }

    static int Number(string bone) => Array.IndexOf(Bones, bone);
    static Vector3 Way(int from, int to) => skeleton.Bones[bones[to]].At - skeleton.Bones[bones[from]].At;

    /// <summary>Turns a bone against its parent, and all that hangs on it.</summary>
    public void Turn(string bone, Quaternion turn)
    {
        var i = Number(bone);
        Set(i, (parents[i] < 0 ? Quaternion.Identity : turned[parents[i]]) * turn);
    }

    public void Turn(string bone, float x, float y = 0, float z = 0) => Turn(bone, Rotation.Euler(x, y, z));

    void Set(int bone, Quaternion turn)
    {
        turned[bone] = turn;
        for (var i = 0; i < bones.Length; i++)
        {
            if (parents[i] != bone) continue;
            at[i] = at[bone] + Vector3.Transform(Way(bone, i), turn);
            Set(i, turn);
        }
    }

    /// <summary>An arm that hangs: swung ahead, lifted aside and bent at the elbow, in degrees.</summary>
    public void Hang(char side, float ahead, float aside, float elbow)
    {
        var s = side == 'R' ? 1 : -1;
        var hinge = Vector3.Normalize(new(-1, -s, 0));
        Turn("Arm" + side, Rotation.Euler(-ahead, 0, 0) * Rotation.Euler(0, 0, s * (aside - 45)));
        Turn("Fore" + side, Rotation.AxisAngle(hinge, elbow));
        Turn("Hand" + side, Quaternion.Identity);
    }

    /// <summary>Puts a hand at a place, the elbow towards another way.</summary>
    public void Reach(char side, Vector3 hand, Vector3 elbow) => Limb(Number("Arm" + side), hand, elbow);

    /// <summary>Turns a hand about its forearm, palms towards each other, and bends it down.</summary>
    public void Palm(char side, float turn, float bend)
    {
        var s = side == 'R' ? 1 : -1;
        Turn("Hand" + side, Rotation.AxisAngle(new(s, -1, 0), s * turn) * Rotation.AxisAngle(new(-1, -s, 0), -bend));
    }

    /// <summary>Puts an ankle at a place with the knee ahead, and the foot at a pitch; more is with its toes lower.</summary>
    /// <param name="down">How far the knee points to the ground instead, 0 to 1.</param>
    public void Step(char side, Vector3 ankle, float pitch, float outwards = 4, float down = 0)
    {
        var thigh = Number("Thigh" + side);
        var yaw = Rotation.Euler(0, side == 'R' ? outwards : -outwards, 0);
        Limb(thigh, ankle, Vector3.Transform(new Vector3(0, -down, 1 - down), yaw));
        Set(thigh + 2, yaw * Rotation.Euler(pitch, 0, 0));
    }

    void Limb(int upper, Vector3 end, Vector3 towards)
    {
        Vector3 root = at[upper], first = Way(upper, upper + 1), second = Way(upper + 1, upper + 2);
        float a = first.Length(), b = second.Length(), far = Math.Clamp(Vector3.Distance(root, end), 0.1f, (a + b) * 0.9995f);
        Vector3 way = Vector3.Normalize(end - root), side = Vector3.Normalize(towards - way * Vector3.Dot(towards, way));
        var along = (a * a + far * far - b * b) / (2 * far);
        var joint = way * along + side * MathF.Sqrt(MathF.Max(0, a * a - along * along));
        // The hinge stays square to the limb, or the bone would turn about itself.
        var hinge = Vector3.Normalize(Vector3.Cross(joint, way * far - joint));
        var resting = Hinge(upper);
        Set(upper, Frame(joint, hinge) * Quaternion.Inverse(Frame(first, resting)));
        Set(upper + 1, Frame(way * far - joint, hinge) * Quaternion.Inverse(Frame(second, resting)));
        Set(upper + 2, turned[upper + 1]);

        static Quaternion Frame(Vector3 along, Vector3 hinge) => Rotation.Look(Vector3.Normalize(along), Vector3.Normalize(hinge));
    }

    /// <summary>About what a resting limb bends; knees fold backwards, elbows forwards.</summary>
    static Vector3 Hinge(int upper) => Bones[upper] switch
    {
        "ArmR" => Vector3.Normalize(new(-1, -1, 0)),
        "ArmL" => Vector3.Normalize(new(-1, 1, 0)),
        _ => Vector3.UnitX,
    };

    public Vector3 Hips => at[0];

    /// <summary>What a clip keeps of the pose: each bone's turn against its parent.</summary>
    public IEnumerable<Quaternion> Turns() => bones.Select((_, i) => parents[i] < 0 ? turned[i] : Quaternion.Inverse(turned[parents[i]]) * turned[i]);
}
