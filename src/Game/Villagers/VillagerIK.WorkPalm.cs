namespace Reedhaven;

public sealed partial class VillagerIK
{
    /// <summary>The fingers of one hand.</summary>
    public sealed class WorkPalm
    {
        static readonly string[] names = ["index", "middle", "ring", "pinky", "thumb"];

        /// <summary>How far the joints of a finger, and of the thumb, bend in a fist.</summary>
        static readonly float[] bends = [47, 65, 38], thumbBends = [32, 24, 24];

        readonly SceneObject?[] bones = new SceneObject?[15];
        readonly Quaternion[] rest = new Quaternion[15];
        readonly Vector3[] curlAxis = new Vector3[15];
        float closed;

        public WorkPalm(Humanoid human, bool right)
        {
            if (human[right ? HumanBone.RightHand : HumanBone.LeftHand] is not { } wrist) return;
            for (var j = 0; j < 15; j++)
            {
                bones[j] = human.Finger(names[j / 3], j % 3 + 1, !right);
                rest[j] = bones[j]?.LocalRotation ?? Quaternion.Identity;
            }
            if (bones[0] is not { } index || bones[3] is not { } middle || bones[9] is not { } pinky) return;
            Vector3 ahead = Maths.Normalise(middle.Position - wrist.Position), across = Maths.Normalise(index.Position - pinky.Position);
            var palm = Maths.Normalise(Vector3.Cross(ahead, across)) * (right ? 1 : -1);
            Frame = Quaternion.Inverse(wrist.Rotation) * Rotation.Look(ahead, palm);
            Grip = wrist.WorldToLocal.Point(middle.Position + palm * (0.29f * Vector3.Distance(index.Position, pinky.Position)));
            for (var j = 0; j < 15; j++)
            {
                if (bones[j] is not { } bone) continue;
                // The last joint has no next one, but goes on the same way.
                var along = j % 3 < 2 && bones[j + 1] is { } next ? next.Position - bone.Position : bone.Position - bone.Parent!.Position;
                var inwards = j < 12 ? palm : Maths.Normalise(middle.Position - bone.Position);
                curlAxis[j] = Maths.Normalise(bone.WorldToLocal.Vector(Vector3.Cross(along, inwards)));
            }
        }

        /// <summary>What the hand holds lies here, in the frame of the wrist.</summary>
        public Vector3 Grip { get; }

        /// <summary>The way of the fingers and that of the palm, in the same frame.</summary>
        public Quaternion Frame { get; } = Quaternion.Identity;

        /// <param name="share">0 at rest, 1 a fist.</param>
        public void Close(float share)
        {
            if (share == closed && share == 0) return;
            closed = share;
            for (var j = 0; j < 15; j++)
                if (curlAxis[j] != Vector3.Zero)
                    bones[j]!.LocalRotation = rest[j] * Rotation.AxisAngle(curlAxis[j], share * (j < 12 ? bends : thumbBends)[j % 3]);
        }
    }
}
