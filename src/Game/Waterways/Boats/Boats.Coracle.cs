/*
 * Builds a coracle with its load and its paddler, whose arms and paddle can either be part of the
 * boat's mesh or move by themselves. Body and arms are both drawn about PaddlePivot, so they fit
 * together either way. For a moving boat Coracle is called with livePaddle and leaves the arms
 * out; MountPaddle must then hang them on the hull, and PosePaddle turns them with each frame. The
 * mesh of the arms is made once and shared, which is why whoever destroys a boat has to ask
 * SharedPaddle first.
 */
namespace Reedhaven;

// The highland's boat: a bowl of hide over a frame, with one paddler.
public sealed partial class Boats
{
    /// <summary>
    /// The point between the shoulders, in the boat's frame. Body, fixed arms and mounted arms all
    /// start from it, so the paddler moves as a whole when it is changed.
    /// </summary>
    static readonly Vector3 PaddlePivot = new(-0.085f, 0.202f, -0.012f);
    static readonly Color RaftRobe = Geo.Hex("#893f33"), RaftCuff = Geo.Hex("#433b37"), RaftSkin = Geo.Hex("#bd805b");
    static readonly Color RaftFelt = Geo.Hex("#3b3734"), RaftSash = Geo.Hex("#c6853e"), RaftWood = Geo.Hex("#a07544");

    /// <summary>Arms and paddle of every moving coracle.</summary>
    static Mesh? paddleCrew;

    void Coracle(in Matrix4x4 T, Noise.Rng r, bool underway, bool livePaddle)
    {
        const int steps = 16;
        // Below the water, which stands at −0.032
        const float keel = -0.075f;
        // Half the length, 0.273 to 0.307, and below it half the width, 0.207 to 0.233; load and
        // paddler keep their size whatever is drawn.
        var rx = (0.94f + 0.12f * r.Next()) * 0.29f;
        var rz = (0.94f + 0.12f * r.Next()) * 0.22f;
        var hideColour = Geo.Vary(Geo.Hex("#472a19"), r.Next(), 0.08f);
        var liningColour = Geo.Vary(Geo.Hex("#69432a"), r.Next(), 0.08f);
        var frame = Geo.Vary(Geo.Hex("#c4a678"), r.Next(), 0.08f);

        // Walls that flare out and turn in again, and a lining within
        TriList hide = new(), lining = new();
        for (var k = 0; k < steps; k++)
        {
            // One normal for both outer bands of this sixteenth, leaning a little upwards; the
            // lining uses its opposite. At k = 15, Ring(k + 1) has come full circle and closes the
            // bowl.
            var middle = (Ring(k, 1, 0) + Ring(k + 1, 1, 0)) / 2;
            var outward = Maths.Normalise(new Vector3(middle.X / rx, 0.1f, middle.Z / rz));
            hide.Quad(Ring(k, 0.68f, keel), Ring(k + 1, 0.68f, keel), Ring(k + 1, 1, 0.05175f), Ring(k, 1, 0.05175f), outward);
            hide.Quad(Ring(k, 1, 0.05175f), Ring(k + 1, 1, 0.05175f), Ring(k + 1, 0.96f, 0.115f), Ring(k, 0.96f, 0.115f), outward);
            hide.Tri(new(0, keel, 0), Ring(k + 1, 0.68f, keel), Ring(k, 0.68f, keel), -Vector3.UnitY);
            lining.Quad(Ring(k, 0.72f, -0.01f), Ring(k, 0.9f, 0.11f), Ring(k + 1, 0.9f, 0.11f), Ring(k + 1, 0.72f, -0.01f), -outward);
            lining.Tri(new(0, -0.01f, 0), Ring(k, 0.72f, -0.01f), Ring(k + 1, 0.72f, -0.01f), Vector3.UnitY);
            g.Rod(T, Ring(k, 0.96f, 0.115f), Ring(k + 1, 0.96f, 0.115f), 0.014f, frame);
        }
        P.AddTris(hide, T, hideColour);
        P.AddTris(lining, T, liningColour);

        // Ribs, the shorter the farther from the middle
        for (var i = -2; i <= 2; i++) g.Box(T, 0.3f * i * rx, -0.003f, 0, 0.012f, 0.012f, (1.45f - 0.09f * i * i) * rz, frame);
        // These ribs lie 0.006 higher than the ones they cross, and being 0.012 thick still touch
        // them.
        for (var i = -1; i <= 1; i++) g.Box(T, 0, 0.003f, 0.42f * i * rz, (1.55f - 0.15f * i * i) * rx, 0.012f, 0.012f, frame);

        // Rug, bundle and vessel, and a flag at the bow
        P.Box(T, -0.04f, 0.02f, 0, 0.22f, 0.022f, 0.18f, Geo.Hex("#a62e26"));
        P.Box(T, -0.04f, 0.033f, 0, 0.14f, 0.008f, 0.11f, Geo.Hex("#e3b23c"));
        Round(P, T, Geo.Cyl10Closed, new(0.12f, 0.05f, 0.06f), new(0.06f, 0.09f, 0.055f), Geo.Hex("#cbb078"));
        Round(P, T, Geo.Cyl10Closed, new(0.11f, 0.045f, -0.07f), new(0.036f, 0.075f, 0.036f), Gilt);
        g.Rod(T, new(0.88f * rx, 0.115f, 0), new(0.96f * rx, 0.285f, 0), 0.007f, Lacquer);
        P.Box(T, 0.94f * rx, 0.255f, 0.03f, 0.008f, 0.048f, 0.06f, Geo.Hex("#cc3226"));
        // Slightly thicker than the flag, so that it shows on both faces instead of lying level
        // with them.
        P.Box(T, 0.94f * rx, 0.255f, 0.06f, 0.0085f, 0.038f, 0.035f, Gilt);

        // A boat under way always has its paddler and makes no draw here; a moored one has him in
        // about 35 of 100 cases.
        if (!underway && r.Next() >= 0.35f) return;
        PaddlerBody(P, T);
        // With livePaddle the paddler has no arms until MountPaddle is called.
        if (!livePaddle) PaddleHands(P, T * Matrix4x4.Translate(PaddlePivot));

        // A rounded rectangle
        Vector3 Ring(int k, float size, float y)
        {
            // Size is a share of rx and rz, so the same k at another size and height lies on the
            // same spoke, and bands between two rings do not twist.
            var (sin, cos) = MathF.SinCos(MathF.Tau * k / steps);
            return new Vector3(size * rx * Bulge(cos), y, size * rz * Bulge(sin));
        }

        // Leaves 0 and 1 as they are and lifts what is between: at 45 degrees 0.707 becomes 0.763,
        // which pushes the corners out. The sign is set apart because Pow gives NaN for a negative
        // base with such an exponent.
        static float Bulge(float v) => MathF.Sign(v) * MathF.Pow(MathF.Abs(v), 0.78f);
    }

    static void PaddlerBody(GeoBuilder g, in Matrix4x4 T)
    {
        // From here on heights count from the shoulders: the seat at −0.154 is at 0.048 in the
        // boat.
        var f = T * Matrix4x4.Translate(PaddlePivot);
        Round(g, f, HeadMesh, new(0.006f, -0.154f, 0), new(0.067f, 0.049f, 0.056f), RaftRobe);
        for (var s = -1; s <= 1; s += 2)
        {
            var knee = new Vector3(0.061f, -0.114f, 0.038f * s);
            g.Rod(f, new(0, -0.117f, 0.02f * s), knee, 0.02f, RaftRobe);
            g.Rod(f, knee, new(0.047f, -0.149f, 0.045f * s), 0.012f, RaftFelt);
        }
        Round(g, f, TorsoMesh, new(0, -0.125f, 0), new(0.035f, 0.14f, 0.045f), RaftRobe);
        Round(g, f, Geo.Cyl10, new(0.001f, -0.074f, 0), new(0.0355f, 0.017f, 0.0455f), RaftSash);
        g.Rod(f, new(0.018f, 0.002f, -0.025f), new(0.033f, -0.067f, 0.019f), 0.004f, RaftCuff);
        Round(g, f, HeadMesh, new(0, 0.007f, 0), new(0.022f, 0.058f, 0.023f), RaftSkin);
        Round(g, f, HeadMesh, new(0.02f, 0.03f, 0), new(0.007f, 0.011f, 0.005f), RaftSkin);
        Round(g, f, Geo.Cyl16Closed, new(-0.002f, 0.057f, 0), new(0.034f, 0.007f, 0.035f), RaftFelt);
        Round(g, f, HeadMesh, new(-0.002f, 0.058f, 0), new(0.024f, 0.025f, 0.025f), RaftFelt);
    }

    /// <summary>Both arms and the paddle, about the point between the shoulders.</summary>
    static void PaddleHands(GeoBuilder g, Matrix4x4 f)
    {
        // Both grips lie on the line from top to end below, at about 3 and 31 hundredths of its
        // length. If the paddle or a grip is moved alone, the hands let go of the shaft.
        Arm(-1, new(0.062f, 0.008f, -0.016f), new(0.022f, 0.051f, 0.032f));
        Arm(1, new(0.059f, -0.045f, 0.069f), new(0.04f, -0.013f, 0.119f));
        Vector3 top = new(0.0202f, 0.0574f, 0.0233f), end = new(0.0841f, -0.1698f, 0.33215f);
        g.Rod(f, top, end, 0.0052f, RaftWood);
        // The blade is long in y, so it is turned from y to the direction of the shaft, with its
        // middle at the shaft's end.
        g.Add(HeadMesh, f * Matrix4x4.TRS(end, Rotation.FromTo(Vector3.UnitY, end - top), new Vector3(0.02f, 0.1094942f, 0.007f)), RaftWood);

        void Arm(int side, Vector3 elbow, Vector3 grip)
        {
            var way = grip - elbow;
            g.Rod(f, new(0, 0, 0.035f * side), elbow, 0.015f, RaftRobe);
            g.Rod(f, elbow, elbow + 0.82f * way, 0.0125f, RaftRobe);
            // The cuff begins at 0.78 of the forearm, before the sleeve ends at 0.82, which leaves
            // no gap.
            g.Rod(f, elbow + 0.78f * way, grip, 0.01f, RaftCuff);
            Round(g, f, HeadMesh, grip - new Vector3(0, 0.008f, 0), new(0.01f, 0.019f, 0.01f), RaftSkin);
        }
    }

    /// <summary>Gives a moving coracle arms and a paddle that can be posed.</summary>
    /// <param name="yaw">How the boat is turned within its object, in degrees.</param>
    public static SceneObject MountPaddle(SceneObject hull, Material? material, float yaw)
    {
        // Made at the first mounting, and again if the mesh has since been destroyed.
        if (!paddleCrew.Alive())
        {
            var g = new GeoBuilder();
            PaddleHands(g, Matrix4x4.Identity);
            paddleCrew = g.ToMesh("Coracle grips and paddle");
        }
        // The mesh is built about the shoulders, so the object has to sit there for the arms to
        // swing about them; a hull turned within its object turns that point too.
        var oar = new SceneObject("Coracle paddle", hull) { LocalPosition = Vector3.Transform(PaddlePivot, Rotation.Euler(0, yaw, 0)) };
        var shown = oar.Add<MeshRenderer>();
        (shown.Mesh, shown.Material) = (paddleCrew, material);
        PosePaddle(oar, yaw, 0, 0);
        return oar;
    }

    /// <param name="phase">Of the stroke, in radians.</param>
    /// <param name="power">0 at rest, 1 at full stroke.</param>
    public static void PosePaddle(SceneObject? oar, float yaw, float phase, float power)
    {
        if (!oar.Alive()) return;
        var (sin, cos) = MathF.SinCos(phase);
        // At full power phase 0 gives tilts of 5 and −3 degrees, a quarter turn later 0 and 18.
        // Power 0 leaves only the yaw. BoatTraffic passes time · π / 2, so a stroke takes four
        // seconds.
        oar.LocalRotation = Rotation.Euler(0, yaw, 0) * Rotation.Euler(5 * cos * power, 0, (18 * sin - 3 * cos) * power);
    }

    /// <summary>All paddles share one mesh, which must outlive the single boat.</summary>
    public static bool SharedPaddle(Mesh? mesh) => paddleCrew.Alive() && mesh == paddleCrew;
}
