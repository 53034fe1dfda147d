namespace Reedhaven;

// Who lives in the town, and where people stop.
public sealed partial class Townsfolk
{
    public enum Role { Woman, Man, Scholar, Elder, Child, Peddler, Porter, Fisher, Washer, FlowerGirl, WaterCarrier, BirdKeeper, Watchman }

    /// <summary>Following a path, standing for a while, under cover or on the way there, going home, inside.</summary>
    public enum State { Walk, Idle, Shelter, Home, Indoors }

    /// <summary>What a place is. Vendors, seats, onlookers, story-tellers and kites have people of their own.</summary>
    public enum PoiKind { Door, Bridge, Water, Corner, Covered, Stall, Vendor, Seat, Watch, Teller, Kite }

    /// <summary>A place where somebody stops.</summary>
    /// <param name="cell">Where paths to it end.</param>
    /// <param name="stand">On the plan; the height follows from the ground.</param>
    /// <param name="yaw">Facing in degrees, 0 along +z.</param>
    /// <param name="comp">Places with different numbers are not connected.</param>
    /// <param name="pair">The place on the other side of the stall, or −1.</param>
    /// <param name="siteTag">0, or the number of the highland's street scene that it belongs to and one more.</param>
    public readonly record struct Poi(int cell, Vector3 stand, float yaw, PoiKind kind, int comp, int pair = -1, int siteTag = 0);

    /// <summary>One villager.</summary>
    public sealed partial class Person
    {
        public Role role;

        /// <summary>Height and girth beside those of a grown-up.</summary>
        public float H, build = 1;

        /// <summary>Metres a second, and the factor that haste puts on it.</summary>
        public float speed, hurry = 1;

        /// <summary>How far beside the middle of the way.</summary>
        public float lane;

        /// <summary>What rain it takes to open an umbrella, and to look for a roof: 0 the first drops, 1 never.</summary>
        public float rUmb, rShelter;

        /// <summary>Hours of getting up, of going home and of the last light.</summary>
        public float wake, bed, sleep;

        /// <summary>Can cross the stairs of stone arches.</summary>
        public bool stairs = true;
        public bool hat, lanternCarrier, playful, woman;

        /// <summary>A gown or a long skirt hides the legs.</summary>
        public bool longCloth;

        /// <summary>Belongs to one place: a stall, a seat, a kite.</summary>
        public bool keeper;

        /// <summary>The door, and the stops of the day with the door last; numbers of places.</summary>
        public int home;
        public readonly List<int> route = new(16);
        public int ri;

        /// <summary>Where the walk leads, from its start; the first <see cref="seg"/> turns lie behind. It has room for the longest one.</summary>
        public readonly List<Vector3> path = new(128);
        public int seg;

        /// <summary>On the plan.</summary>
        public Vector3 pos, lastPos;
        public float yaw, targetYaw;
        public State state;

        /// <summary>Seconds left at this stop.</summary>
        public float timer;

        /// <summary>The place stood at or walked to.</summary>
        public int goal = -1;

        /// <summary>0 gone to 1 there, and where it is going.</summary>
        public float fade = 1, fadeTarget = 1;

        /// <summary>Walks beside this one: left −1, right 1, behind 0.</summary>
        public Person? leader;
        public float side;

        /// <summary>Talks with this one.</summary>
        public Person? chat;

        /// <summary>Keeps people from moving in step.</summary>
        public float wobble;

        /// <summary>Of the stride, in radians; standing 0 to walking 1; umbrella shut 0 to open 1.</summary>
        public float phase, gait, umbrella;
        public float shownFade = -1;

        public SceneObject? root;
        public SceneObject? head;
        public SceneObject pelvis = null!, spine = null!, shL = null!, shR = null!, elL = null!, elR = null!;
        public SceneObject hipL = null!, hipR = null!, knL = null!, knR = null!;
        public SceneObject? umb, lamp, rod, cart, extra;
        public readonly List<SceneObject> wheels = [];
        public readonly List<MeshRenderer> rends = [];

        // Of a body with bones
        public bool snowFolk;
        public MotionPlayer? anim;
        public Humanoid? human;
        public VillagerIK? ik;

        /// <summary>Colours and patterns of all pieces, and the names of those that are worn.</summary>
        public Vector4[]? palette;
        public string outfit = "";

        /// <summary>The body as seen from near, and from far.</summary>
        public SkinnedMeshRenderer? bodyR, farR;
        public LodGroup? lodGroup;

        /// <summary>The near body is that of full detail.</summary>
        public bool detailed;

        /// <summary>Clothes that are to be put on when they are ready.</summary>
        internal Task<Dressed>? sewn;

        /// <summary>The clothes for afar and for near. As long as anybody has them, others find them.</summary>
        internal Task<Dressed>? light, fine;

        /// <summary>A stool to sit on, and how much lower the shoulders are there.</summary>
        public SceneObject? seat;
        public float lower;
        public string animState = "";

        // Of a body without bones: how it looks in each frame, the dye of each of its parts, and how far the frames have run
        public NpcLibrary.Type? npc;
        public MeshRenderer? body;
        public Vector4[] dyes = [];
        public float animT;

        /// <summary>Only stands there: has no home, no way and nobody to talk with.</summary>
        public bool actor;
    }
}
