namespace Reedhaven;

/// <summary>
/// The lost, who no longer know the way home. By day they wander through the ruined town or linger where something once
/// was theirs; noise and light draw them; at night many more rise from the ground, until dawn lets them sink back.
/// </summary>
public sealed partial class WastelandZombies : Component
{
    /// <summary>What one of them is doing. Only the first two and those from Sit on can be drawn away.</summary>
    public enum Do { Wander, Sway, Feed, Kneel, Push, Lie, Crawl, Sit, Rummage, Bang, Fight, Convulse, Dance, Wade, Float }

    public sealed class Zombie
    {
        public required SceneObject root;
        public required MotionPlayer anim;
        public Do act;

        /// <summary>The clip that was started last.</summary>
        public string? state;

        public Vector3 target;

        /// <summary>The road cell that it walks to.</summary>
        public int ci, cj;

        /// <summary>The last cell in which nothing stood but he.</summary>
        public int open;

        public float speed, seed, yaw;

        /// <summary>Those with the same seed still live by clocks of their own.</summary>
        public float phase;

        /// <summary>How far the arms are held out, how bent and crooked it stands, and how unevenly it walks.</summary>
        public float reach, hunch, roll, limp;

        // Seconds left of what is under way
        public float timer, trip, howl, back, reel, react;

        /// <summary>From 1 under the ground to 0, and the time since dawn began to pull it down.</summary>
        public float sink, fall;

        public Do homeAct;
        public Vector3 homeAt;
        public float homeYaw;

        public bool horde, runner, hunting, followsFlare;

        /// <summary>Where the call comes from that he follows.</summary>
        public Vector3? heard;

        /// <summary>The wall that shuts him out, for which he has set out.</summary>
        public Vector3? wall;

        /// <summary>Where he was when he last got on, and how far he has walked since.</summary>
        public Vector3 mark;
        public float walked;

        public int fieldKey = -1, dance = -1, body = -1;

        /// <summary>Where a blast throws it from and to.</summary>
        public Vector3 thrownFrom, thrownTo;

        public SkinnedMeshRenderer? skin, farSkin;
        public SceneObject? spine, chest, neck, head, uaL, uaR, laL, laR, handL, handR;

        public Vector3 At
        {
            get => root.LocalPosition;
            set => root.LocalPosition = value;
        }

        public bool Here => root.Active;

        /// <summary>Neither on the way out of the ground nor lying after a fall.</summary>
        public bool Stands => Here && sink <= 0 && trip <= 0;

        /// <summary>In the water, where neither calls nor blasts reach it.</summary>
        public bool Afloat => act is Do.Wade or Do.Float;

        public void Turn(float to) => root.LocalRotation = Rotation.Euler(0, yaw = to, 0);
    }

    /// <summary>Island units in a metre, and how tall they are in metres.</summary>
    public const float Metre = WastelandBatch.Metre, Height = 1.72f;

    const int N = Grid.N, Dancers = 6;

    /// <summary>The crowd of the open wasteland.</summary>
    static WastelandZombies? live;

    static WastelandZombies? Crowd => live.Alive() ? live : null;

    readonly List<Zombie> dead = [];
    ZombieKit? kit;
    World world = null!;
    IslandTerrain terrain = null!;

    /// <summary>For all that is not part of the town: it may go another way each time.</summary>
    Noise.Rng rng = new(0.913f);

    static float Now => (float)Clock.SceneTime;

    /// <summary>0 by day, 1 at night.</summary>
    static float Blood => WastelandLook.Blood;

    static float Ground(IslandTerrain t, Vector3 p) => WastelandDressing.GroundY(t, p.X, p.Z);

    static Vector3 Flat(Vector3 v) => v with { Y = 0 };

    static float YawOf(Vector3 way) => MathF.Atan2(way.X, way.Z) / Maths.Radians;

    static Vector3 Ahead(float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw * Maths.Radians);
        return new(sin, 0, cos);
    }

    public override void OnDestroy()
    {
        if (live == this) live = null;
    }
}
