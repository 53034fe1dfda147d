/*
 * Makes four vultures and ten crows from two shared meshes and moves them by the clock. MakeBirds
 * has to run first, then PerchCrows seats the crows on roofs. Circle places the vultures directly
 * from the time around a slowly drifting middle, while Crows carries each crow through resting,
 * flying and landing, with TakeOff and Land switching between these states. Both advance by
 * Clock.Step, so they expect one call a frame.
 */
namespace Reedhaven;

// Vultures over what has died, and two flocks of crows that go from roof to roof.
public sealed partial class WastelandLife
{
    /// <summary>
    /// CrowCount is a multiple of Flock, and a flock is a run of indices whose first crow leads: 0
    /// and 5.
    /// </summary>
    const int Vultures = 4, CrowCount = 10, Flock = 5;

    /// <summary>An angle that stands for folded wings.</summary>
    const float Folded = 72;

    sealed class Bird
    {
        public required SceneObject Body, Left, Right;
        /// <summary>
        /// Way is the share of a flight that is done, and starts below 0 to delay a crow; Seconds
        /// is the length of the whole flight. Rest counts down for the leaders alone.
        /// </summary>
        public float Seed, Way, Seconds, Rest;
        public Vector3 From, To;
        public bool Flying;
    }

    static Mesh? wingMesh, birdMesh;

    readonly List<Bird> vultures = [], crows = [];

    void MakeBirds()
    {
        var black = Res.Paint("VertexColorLit", ("_Cull", 0));
        black.Set("_Color", new Color(0.05f, 0.045f, 0.05f, 1));
        // Seeds a quarter apart become quarter turns in Circle, so the vultures start spread
        // around the ring.
        for (var i = 0; i < Vultures; i++) vultures.Add(MakeBird("Vulture", 0.5f, 0.25f * i, black));
        for (var i = 0; i < CrowCount; i++) crows.Add(MakeBird("Crow", 0.16f, 0.1f * i, black));
    }

    Bird MakeBird(string name, float span, float seed, Material black)
    {
        // One wing from its root at x = 0 to its tip at x = 1. The left wing is the same mesh
        // mirrored by a negative x scale, and at half width each the two together span the body's
        // scale.
        wingMesh ??= Folds("Wing",
            [new(0, 0, 0.17f), new(0, 0, -0.17f), new(0.55f, 0, -0.11f), new(0.55f, 0, 0.14f), new(1, 0, -0.02f), new(1, 0, 0.08f)],
            [0, 2, 1, 0, 3, 2, 3, 4, 2, 3, 5, 4]);
        birdMesh ??= BodyMesh();
        var body = new SceneObject(name, root) { LocalScale = new Vector3(span) };
        Part("Body", birdMesh, new Vector3(0.5f));
        return new Bird { Body = body, Left = Part("L", wingMesh, new Vector3(-0.5f, 1, 0.5f)), Right = Part("R", wingMesh, new Vector3(0.5f, 1, 0.5f)), Seed = seed };

        SceneObject Part(string part, Mesh mesh, Vector3 scale)
        {
            var made = new SceneObject(part, body) { LocalScale = scale };
            made.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Shadows) = (mesh, black, ShadowCasting.TwoSided));
            return made;
        }
    }

    /// <summary>From the tip of the beak to the tail, 1.2 long.</summary>
    static Mesh BodyMesh()
    {
        const int Sides = 8;
        ReadOnlySpan<(float Z, float Wide, float High, float Y)> rings =
        [
            (0.54f, 0.005f, 0.005f, 0.03f), (0.42f, 0.03f, 0.03f, 0.045f), (0.39f, 0.065f, 0.07f, 0.06f), (0.28f, 0.075f, 0.08f, 0.06f), (0.18f, 0.08f, 0.08f, 0.03f),
            (0.02f, 0.13f, 0.13f, 0), (-0.18f, 0.11f, 0.1f, -0.01f), (-0.36f, 0.05f, 0.04f, 0), (-0.66f, 0.09f, 0.008f, 0.02f),
        ];
        var points = new List<Vector3>();
        var triangles = new List<int>();
        foreach (var (z, wide, high, y) in rings)
            for (var k = 0; k < Sides; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * k / Sides);
                points.Add(new Vector3(wide * cos, y + high * sin, z));
            }
        // Joins each ring to the next with two triangles per side, so it stops one ring short of
        // the end. The last point of a ring wraps to its first: 7 goes to 0, and 15 to 8.
        for (var n = 0; n < points.Count - Sides; n++)
        {
            var next = n % Sides == Sides - 1 ? n + 1 - Sides : n + 1;
            triangles.AddRange([n, n + Sides, next, next, n + Sides, next + Sides]);
        }
        return Folds("Bird body", points.ToArray(), triangles.ToArray());
    }

    static Mesh Folds(string name, ReadOnlySpan<Vector3> points, ReadOnlySpan<int> triangles)
    {
        var mesh = Mesh.Make(name, points, new Vector3[points.Length], new Vector2[points.Length], triangles);
        mesh.RecalculateNormals();
        return mesh;
    }

    /// <summary>
    /// Takes degrees. From 70 up the wings are drawn in and hang at -24; flapping stays at 22 or
    /// below, so it cannot fold them by chance.
    /// </summary>
    static void Flap(Bird b, float angle)
    {
        var (roll, wide) = angle >= 70 ? (-24f, 0.13f) : (angle, 0.5f);
        (b.Left.LocalRotation, b.Left.LocalScale) = (Rotation.Euler(0, 0, -roll), new Vector3(-wide, 1, 0.5f));
        (b.Right.LocalRotation, b.Right.LocalScale) = (Rotation.Euler(0, 0, roll), new Vector3(wide, 1, 0.5f));
    }

    /// <summary>What the vultures fly around.</summary>
    Vector2? circled;

    void Circle(float time)
    {
        var wanted = WastelandDressing.BloodSpots is [var spot, ..] ? new Vector2(spot.X, spot.Z) : Middle;
        // Over bare land they follow the view, but in their own time.
        var middle = circled ?? wanted;
        // Dividing by the distance gives a steady 0.3 a second: 3 away with a step of 0.02, the
        // share is 0.002 and the move 0.006. The cap at 1 prevents overshooting.
        if (Vector2.Distance(middle, wanted) is var far && far > 0) middle = Vector2.Lerp(middle, wanted, MathF.Min(1, 0.3f * Clock.Step / far));
        circled = middle;
        var shown = 1 - WastelandLook.Blood > 0.4f && WastelandWeather.Dust < 0.5f;
        for (var i = 0; i < vultures.Count; i++)
        {
            var b = vultures[i];
            b.Body.Active = shown;
            if (!shown) continue;
            var (sin, cos) = MathF.SinCos(time * (0.09f + 0.012f * i) + MathF.Tau * b.Seed);
            var radius = 4.5f + 1.6f * i + 1.2f * MathF.Sin(0.05f * time + i);
            b.Body.Position = new Vector3(middle.X + radius * cos, 5.5f + 0.7f * i + 0.4f * MathF.Sin(0.1f * time + i), middle.Y + radius * sin);
            // Looks along the tangent of the circle, banked by 16 degrees.
            b.Body.Rotation = Rotation.Look(new Vector3(-sin, 0, cos)) * Rotation.Euler(0, 0, 16);
            // Glides at 6 degrees, and beats between -8 and 20 while the noise is high.
            Flap(b, 6 + (Perlin.At(0.2f * time, i) > 0.68f ? 14 * MathF.Sin(5 * time + i) : 0));
        }
    }

    /// <summary>A place on a flat roof; the middle of the town's ground where there is none.</summary>
    Vector3 RoofSpot()
    {
        var lots = WastelandTown.Lots;
        // Starts at a random lot and goes round once: with five lots and a start at 3, the order
        // is 3, 4, 0, 1, 2.
        for (int n = 0, first = Random.Shared.Next(Math.Max(1, lots.Count)); n < lots.Count; n++)
        {
            var lot = lots[(first + n) % lots.Count];
            if (WastelandTown.PieceOf(lot.id) is not { } e || BuildingSpots.Of(e).Roof is not { Length: > 0 } roof) continue;
            // In from the rim, where there may be a hole in the roof
            var p = Vector3.Lerp(roof[Random.Shared.Next(roof.Length)], roof[Random.Shared.Next(roof.Length)], 0.4f);
            // A point between two roof spots can lie off the roof, for instance across a gap; the
            // next lot is tried then.
            if (!BuildingSpots.Of(e).IsRoof(p)) continue;
            return lot.at + Vector3.Transform((p - e.centre) * (e.scale * lot.scale), Rotation.Euler(0, lot.yaw, 0)) + new Vector3(0, 0.015f, 0);
        }
        var (x, z) = (Middle.X, Middle.Y);
        return new Vector3(x, Ground(x, z) + 0.015f, z);
    }

    /// <summary>
    /// Five neighbouring indices get five different x offsets, from -0.14 to 0.14, so crows of one
    /// flock do not share a seat.
    /// </summary>
    static Vector3 Seat(Vector3 spot, int crow) => spot + new Vector3(0.07f * (crow % 5 - 2), 0.015f, 0.05f * (crow % 3 - 1));

    void PerchCrows()
    {
        var spot = Vector3.Zero;
        for (var i = 0; i < crows.Count; i++)
        {
            if (i % Flock == 0) spot = RoofSpot();
            crows[i].Body.Position = Seat(spot, i);
            Land(crows[i], 0);
        }
    }

    static void Land(Bird b, float rest)
    {
        (b.Flying, b.Rest) = (false, rest);
        b.Body.Rotation = Rotation.Euler(-32, 360 * Random.Shared.NextSingle(), 0);
        Flap(b, Folded);
    }

    void Crows(float time)
    {
        for (var k = 0; k < crows.Count; k += Flock)
        {
            var leader = crows[k];
            // The leader decides for its flock. Rest holds back a fright but not the random start,
            // which comes about once in 83 seconds.
            var scared = !leader.Flying && leader.Rest <= 0 && WastelandZombies.Nearest(leader.Body.Position, 1.1f, out _);
            if (scared || !leader.Flying && Random.Shared.NextSingle() < 0.012f * Clock.Step) TakeOff(k);
            leader.Rest -= Clock.Step;
        }
        var shown = WastelandLook.Blood <= 0.6f;
        foreach (var b in crows)
        {
            b.Body.Active = shown;
            // While hidden, a flight stands still and goes on from the same point later.
            if (!shown || !b.Flying) continue;
            b.Way += Clock.Step / b.Seconds;
            // It gathers speed, and slows down before it lands.
            var u = Maths.SmoothStep(0, 1, b.Way);
            var at = Vector3.Lerp(b.From, b.To, u) + new Vector3(0, 1.5f * MathF.Sin(MathF.PI * u), 0);
            var moved = at - b.Body.Position;
            // A tiny move has no usable direction, so the crow keeps its heading.
            if (moved.LengthSquared() > 1e-7f) b.Body.Rotation = Rotation.Look(Vector3.Normalize(moved));
            b.Body.Position = at;
            Flap(b, 22 * MathF.Sin(26 * time + 30 * b.Seed));
            // Rest of 8 keeps the flock from being scared up again right after landing.
            if (b.Way >= 1) Land(b, 8);
        }
    }

    void TakeOff(int leader)
    {
        var spot = RoofSpot();
        for (var j = leader; j < Math.Min(leader + Flock, crows.Count); j++)
        {
            // Starts from where the crow is now, even in the air, since followers may still be
            // flying when their leader has landed. The random delay, up to half a flight, makes
            // them leave one after another.
            var b = crows[j];
            (b.Flying, b.From, b.To, b.Way) = (true, b.Body.Position, Seat(spot, j), -0.5f * Random.Shared.NextSingle());
            // A flight over 10 takes 4.5 seconds; below about 5.6 the minimum of 2.5 holds.
            b.Seconds = MathF.Max(2.5f, 0.45f * Vector3.Distance(b.From, b.To));
        }
    }
}
