/*
 * Builds loose things out of boxes and moves the kites. ChessTable and MakeKite fill a
 * CreatureMesh, and Prop sets it on the ground by way of Part, Draw and Finish, which turns it
 * into a mesh. FlyKites then places kites and threads from the wind, the clock and the child's
 * position, keeping nothing from one call to the next.
 */
namespace Reedhaven;

// Things of their own in the streets: tables at which people play and listen, and kites.
public sealed partial class Townsfolk
{
    /// <summary>
    /// The kite and its line are null until PopulateSteps has built them, and FlyKites passes over
    /// such entries. The phase keeps kites from swaying in step.
    /// </summary>
    record struct Kite(Person person, SceneObject? kite, SceneObject? line, float phase);

    /// <summary>
    /// Holds kites and their threads as well as the tables.
    /// </summary>
    readonly List<SceneObject> chessPieces = [];
    readonly List<Kite> kites = [];

    static readonly Color[] KiteCols = Geo.Hexes("#d64535", "#f2b630", "#3f78b8", "#e86a9a", "#3f9a6a");
    static readonly Color Cloth = Geo.Hex("#efece4"), KiteLine = Geo.Hex("#e8e2d4");

    /// <summary>One colour of a palette.</summary>
    Color Pick(Color[] a) => a[rng.Next(a.Length)];

    /// <summary>A thing that stands on the ground by itself.</summary>
    SceneObject Prop(string name, CreatureMesh m, Vector3 at)
    {
        var o = Part(Object, name, m, at with { Y = GroundY(at) });
        o.LocalScale = new Vector3(Scale);
        // The block is a field that outlives this call, so the fade is set anew before it is
        // handed over.
        mpb!.Set("_Fade", 1f);
        o.Get<MeshRenderer>()!.Override(mpb);
        return o;
    }

    /// <summary>A mesh at a place of its own below another object.</summary>
    SceneObject Part(SceneObject parent, string name, CreatureMesh m, Vector3 at)
    {
        var o = new SceneObject(name, parent) { LocalPosition = at };
        Draw(o, m);
        return o;
    }

    /// <summary>Shows what a builder holds, and empties it.</summary>
    MeshRenderer Draw(SceneObject o, CreatureMesh m) => Draw(o, Finish(m, o.Name));

    MeshRenderer Draw(SceneObject o, Mesh mesh)
    {
        var r = o.Add<MeshRenderer>();
        (r.Mesh, r.Material) = (mesh, material);
        return r;
    }

    /// <summary>
    /// The mesh has to be taken before the builder is released; callers must not fill the builder
    /// again afterwards.
    /// </summary>
    static Mesh Finish(CreatureMesh m, string name)
    {
        var mesh = m.ToMesh(name);
        mesh.UploadAndFree();
        m.Release();
        return mesh;
    }

    SceneObject ChessTable(Vector3 at, bool board)
    {
        var m = new CreatureMesh();
        m.Box(new(0, 0.46f, 0), new(0.5f, 0.04f, 0.5f), Wood);
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2) m.Box(new(0.21f * x, 0.22f, 0.21f * z), new(0.04f, 0.44f, 0.04f), Wood);
        if (board)
        {
            m.Box(new(0, 0.485f, 0), new(0.36f, 0.01f, 0.36f), Geo.Hex("#c9a86a"));
            Color light = Geo.Hex("#ece6d8"), dark = Geo.Hex("#1d1b19");
            // Six light and six dark pieces. Their middles stay within 0.15 of the centre, so none
            // hangs over the board's edge at 0.18.
            for (var i = 0; i < 12; i++)
            {
                var a = R();
                var b = R();
                m.Box(new((a - 0.5f) * 0.3f, 0.495f, (b - 0.5f) * 0.3f), new(0.025f, 0.012f, 0.025f), i % 2 == 1 ? light : dark);
            }
        }
        else
        {
            // A folded cloth and a cup
            m.Box(new(0.1f, 0.49f, 0), new(0.05f, 0.02f, 0.26f), Cloth);
            m.Box(new(-0.12f, 0.51f, 0.05f), new(0.07f, 0.06f, 0.07f), KiteLine);
        }
        return Prop(board ? "Chess" : "Story", m, at);
    }

    (SceneObject kite, SceneObject line) MakeKite()
    {
        var k = Pick(KiteCols);
        var m = new CreatureMesh();
        // Turned by 45 degrees, the square measures 0.7 × √2, about 0.99, from corner to corner,
        // which the upright stick of length 1 just spans. At height 0.1 it is about 0.79 wide,
        // hence the cross stick of 0.8.
        m.Box(default, new(0.7f, 0.7f, 0.02f), k, Rotation.Euler(0, 0, 45));
        m.Box(new(0, 0, -0.015f), new(0.02f, 1, 0.02f), Bamboo);
        m.Box(new(0, 0.1f, -0.015f), new(0.8f, 0.02f, 0.02f), Bamboo);
        // The tail starts just below the lower corner, at −0.55, and ends at −1.2.
        for (var i = 0; i < 6; i++)
            m.Box(new(0.05f * MathF.Sin(1.3f * i), -0.55f - 0.13f * i, 0), new(0.09f, 0.06f, 0.01f), i % 2 == 0 ? Cloth : k);
        var kite = Prop("Kite", m, default);
        // Replaces the plain scale that Prop has set.
        kite.LocalScale = new Vector3(1.5f * Scale);

        // One metre long, so that its length can be set.
        var thread = new CreatureMesh();
        // Reaches from 0 to 1 along z, so stretching leaves the end at the hand where it is.
        thread.Box(new(0, 0, 0.5f), Vector3.One, KiteLine);
        var line = Prop("KiteLine", thread, default);
        chessPieces.Add(kite);
        chessPieces.Add(line);
        return (kite, line);
    }

    void FlyKites()
    {
        if (kites.Count == 0) return;
        var d = new Vector3(wind.X, 0, wind.Y);
        // In a calm there is no direction to normalise, so a fixed one stands in.
        d = Maths.Normalise(d.LengthSquared() < 0.0001f ? new Vector3(1, 0, 0.3f) : d);
        var s = new Vector3(d.Z, 0, -d.X);
        var t = (float)Clock.Time;
        foreach (var (p, kite, line, phase) in kites)
        {
            if (kite is null || line is null) continue;
            // Kite and thread vanish together as soon as the child fades, walks off or stands at
            // another kind of place.
            kite.Active = line.Active = p.fade > 0.5f && p.state == State.Idle && IsPoi(p.goal) && pois[p.goal].kind == PoiKind.Kite;
            if (!kite.Active) continue;
            p.targetYaw = YawOf(d.X, d.Z);

            var hand = p.root!.LocalPosition + new Vector3(0, 0.2f * p.H, 0) + 0.03f * d;
            var rise = 1.1f + 0.1f * MathF.Sin(0.9f * t + phase);
            var sway = MathF.Sin(0.45f * t + 2 * phase);
            // One unit downwind, 1 to 1.2 up and at most 0.3 to either side.
            kite.LocalPosition = hand + d + new Vector3(0, rise, 0) + 0.3f * sway * s;
            kite.LocalRotation = Rotation.Look(-d) * Rotation.Euler(-25, 0, 14 * MathF.Sin(1.3f * t + phase));

            var way = kite.LocalPosition - hand;
            line.LocalPosition = hand;
            line.LocalRotation = Rotation.Look(way);
            // The length is that of the way to the kite: with a rise of 1.1 and no sway, √(1 +
            // 1.21), about 1.49.
            line.LocalScale = new Vector3(0.004f, 0.004f, way.Length());
        }
    }
}
