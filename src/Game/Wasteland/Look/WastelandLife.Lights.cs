/*
 * Builds the town's night lights and drives them frame by frame. Lights runs when the placed
 * revision changes: it destroys what it built before, then makes signs, searchlights and lamp
 * heads for the present lots. NightLights runs after it in every frame, works out one strength of
 * night from 0 to 1 and passes it to the signs, the beams and the torch. Rebuilding fills signs
 * and beams, which the frame then walks; lightObjects holds what the next rebuild must destroy.
 * The torch, the cone mesh and the bulb material outlive a rebuild.
 */
namespace Reedhaven;

// What shines in the ruined town at night: signs, the lamps that still burn, beams from towers, and somebody with a torch.
public sealed partial class WastelandLife
{
    const int MostBeams = 3;

    readonly record struct Beam(SceneObject Cone, Material Shine, Light Spot, Vector3 Top, float Seed);

    readonly List<SceneObject> lightObjects = [];
    readonly List<Beam> beams = [];
    Mesh? coneMesh;
    Material? bulbs, torchShine;
    MeshRenderer? torch;
    float torchEnd, torchNext;
    Vector3 torchFrom, torchTo;

    /// <summary>Makes all lights anew for the town that stands now.</summary>
    void Lights()
    {
        foreach (var old in lightObjects) old.Destroy();
        lightObjects.Clear();
        // Their entries point at lights of the objects just destroyed, so they must go before the
        // next Flicker or Sweep.
        signs.Clear();
        beams.Clear();

        var boards = new List<MeshPart>();
        foreach (var lot in WastelandTown.Lots)
            if (SignKind(lot.id) is >= 0 and var kind) MakeSign(lot, kind, boards);
        var towers = WastelandTown.Lots.FindAll(static l =>
            l.id.Contains("watchtower", StringComparison.Ordinal) || l.id.Contains("tower", StringComparison.OrdinalIgnoreCase) || l.id.Contains("police", StringComparison.Ordinal));
        // Without a tower the two tallest lots carry beams; of five towers only the three tallest
        // do.
        var sources = towers.Count > 0 ? towers : WastelandTown.Lots;
        foreach (var source in sources.OrderByDescending(static l => l.size.Y).Take(towers.Count > 0 ? MostBeams : 2))
        {
            // A mast lifts it over the roofs around, or it would light nothing but the next wall.
            Vector3 roof = source.at + new Vector3(0, source.size.Y, 0), top = roof + new Vector3(0, 0.02f * source.size.Y, 0);
            // The lot itself is among those within 5, so the top stands at least 0.12 above its
            // own roof.
            foreach (var lot in WastelandTown.Lots)
                if (Vector3.Distance(lot.at, source.at) < 5) top.Y = MathF.Max(top.Y, lot.at.Y + lot.size.Y + 0.12f);
            // The mast starts 0.3 under the roof so that no gap shows: a roof at 2 and a top at
            // 2.5 give a height of 0.8 around 2.1.
            boards.Add(new MeshPart(Primitives.Cube, 0, Matrix4x4.TRS(roof with { Y = (roof.Y - 0.3f + top.Y) / 2 }, Quaternion.Identity, new Vector3(0.02f, top.Y - roof.Y + 0.3f, 0.02f))));
            var shine = Glow(2);
            var cone = Show("Searchlight", coneMesh ??= ConeMesh(), shine).Object;
            var spot = new SceneObject("Searchlight pool", root).Add<Light>(l => (l.Kind, l.Range, l.SpotAngle, l.Colour) = (LightKind.Spot, 4, 52, new Color(1, 0.95f, 0.86f, 1)));
            beams.Add(new Beam(cone, shine, spot, top, 2.3f * beams.Count));
            lightObjects.Add(cone);
            lightObjects.Add(spot.Object);
        }

        if (boards.Count > 0)
        {
            var board = Res.Paint("VertexColorLit");
            board.Set("_Color", new Color(0.3f, 0.23f, 0.17f, 1));
            var shown = Show("Sign boards", Mesh.Combine("Sign boards", [.. boards]), board);
            (shown.Shadows, shown.ReceiveShadows) = (ShadowCasting.On, true);
            lightObjects.Add(shown.Object);
        }
        Bulbs();
    }

    /// <summary>
    /// Reads the tops in beams, so it must run after they are made. A lamp place 1 above the ground
    /// gets its ball at 1.08.
    /// </summary>
    void Bulbs()
    {
        // Street lamps light from a little below their heads.
        Vector3[] heads = [.. WastelandDressing.Lamps.Select(p => p + new Vector3(0, 0.08f * (p.Y - Ground(p.X, p.Z)), 0)), .. beams.Select(static b => b.Top)];
        if (heads.Length > 0) lightObjects.Add(Show("Lamp heads", Balls("Lamp heads", heads, 0.09f), bulbs ??= Glow(0)).Object);
    }

    /// <summary>Soft balls of light: of each, three squares through each other.</summary>
    internal static Mesh Balls(string name, IReadOnlyList<Vector3> places, float half)
    {
        var points = new List<Vector3>();
        var triangles = new List<int>();
        foreach (var at in places)
            foreach (var (a, b) in (ReadOnlySpan<(Vector3, Vector3)>)[(Vector3.UnitX, Vector3.UnitZ), (Vector3.UnitX, Vector3.UnitY), (Vector3.UnitZ, Vector3.UnitY)])
            {
                // The corners follow the two lowest bits of their index, which the loop for uv
                // relies on: point 6 gets (0, 1). That holds only while each square adds exactly
                // four points.
                var n = points.Count;
                points.AddRange([at - half * (a + b), at + half * (a - b), at + half * (b - a), at + half * (a + b)]);
                triangles.AddRange([n, n + 2, n + 1, n + 1, n + 2, n + 3]);
            }
        var uv = new Vector2[points.Count];
        for (var n = 0; n < uv.Length; n++) uv[n] = new Vector2(n & 1, n >> 1 & 1);
        var up = new Vector3[points.Count];
        up.AsSpan().Fill(Vector3.UnitY);
        return Mesh.Make(name, points.ToArray(), up, uv, triangles.ToArray());
    }

    /// <summary>A cone along +z, 1 long and 1 wide to each side, open at its end.</summary>
    internal static Mesh ConeMesh()
    {
        const int Sides = 28;
        // One pair more than there are sides: the last repeats the first angle with u at 1, so the
        // texture does not run backwards over the closing side. The even points are left at zero
        // and form the tip.
        var points = new Vector3[2 * (Sides + 1)];
        var normals = new Vector3[points.Length];
        var uv = new Vector2[points.Length];
        var triangles = new int[3 * Sides];
        for (var k = 0; k <= Sides; k++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * k / Sides);
            (points[2 * k + 1], normals[2 * k], normals[2 * k + 1]) = (new Vector3(cos, sin, 1), new Vector3(cos, sin, 0), new Vector3(cos, sin, 0));
            (uv[2 * k], uv[2 * k + 1]) = (new Vector2((float)k / Sides, 0), new Vector2((float)k / Sides, 1));
            if (k < Sides) (triangles[3 * k], triangles[3 * k + 1], triangles[3 * k + 2]) = (2 * k, 2 * k + 1, 2 * k + 3);
        }
        return Mesh.Make("Light cone", points, normals, uv, triangles);
    }

    void NightLights(float time)
    {
        var night = Maths.Clamp01(1.2f * WastelandLook.Blood) * (1 - 0.6f * WastelandWeather.Dust);
        var on = night > 0.02f;
        bulbs?.Set("_Color", new Color(2.4f, 1.5f, 0.7f, 1) * night);
        // When night ends, signsLit is still true for one frame, in which Flicker sets the signs
        // dark; then they are left alone until the next night.
        if (on || signsLit)
            foreach (var sign in signs) Flicker(sign, on ? night : 0, time);
        signsLit = on;
        foreach (var beam in beams) Sweep(beam, on ? night : 0, time);
        Torch(on ? night : 0, time);
    }

    void Sweep(in Beam beam, float night, float time)
    {
        beam.Cone.Active = night > 0;
        beam.Spot.Intensity = 2.5f * night;
        if (night <= 0) return;
        var reach = 3 + 8 * Perlin.At(0.05f * time, beam.Seed);
        var (sin, cos) = MathF.SinCos(0.13f * time + beam.Seed);
        float x = WastelandTown.Middle.X + reach * cos, z = WastelandTown.Middle.Y + reach * sin;
        var way = new Vector3(x, Ground(x, z) + 0.04f, z) - beam.Top;
        way *= FreeShare(beam.Top, way);
        var length = way.Length();
        // A way this short keeps the last pose, and the divisions by length below never meet zero.
        if (length < 0.5f) return;
        // The scale turns the unit cone into one as long as the way, with an end of radius 0.55 at
        // any distance. The spot sits 1.3 before the end: at 0.75 of a way of 5.2, and at the lamp
        // itself if the way is under 1.3.
        var turn = Rotation.Look(way / length);
        (beam.Cone.Position, beam.Cone.Rotation, beam.Cone.LocalScale) = (beam.Top, turn, new Vector3(0.55f, 0.55f, length));
        beam.Shine.Set("_Color", new Color(1, 0.92f, 0.78f, 0.24f * night));
        // It shines on whatever is in its way, so it starts shortly before the ground.
        (beam.Spot.Object.Position, beam.Spot.Object.Rotation) = (beam.Top + way * MathF.Max(0, 1 - 1.3f / length), turn);
    }

    /// <summary>How much of a way lies before the first house on it; one that it starts from does not count.</summary>
    internal static float FreeShare(Vector3 from, Vector3 way)
    {
        // Hits are read as shares of the way: houses at 0.7 and 0.4 give 0.4, and 1 means that
        // nothing cuts it.
        var (ray, free) = (new Ray(from, way), 1f);
        foreach (var lot in WastelandTown.Lots)
        {
            var half = lot.size / 2;
            // Only the footprint counts here, not the height, so the tower under a lamp cannot cut
            // off its own beam.
            var below = MathF.Abs(lot.at.X - from.X) < half.X && MathF.Abs(lot.at.Z - from.Z) < half.Z;
            if (!below && new Bounds(lot.at + new Vector3(0, half.Y, 0), half).Hit(ray) is { } share && share < free) free = share;
        }
        return free;
    }

    /// <summary>Now and then somebody walks along a front and lights the wall.</summary>
    void Torch(float night, float time)
    {
        if (torch is null)
        {
            torch = Show("Torch", Primitives.Quad, torchShine = Glow(0));
            torch.Object.LocalScale = new Vector3(0.22f);
            torch.Object.Active = false;
        }
        if (time > torchEnd || night <= 0) torch.Object.Active = false;
        // A walk and its pause take at most 5.5 + 9 = 14.5 seconds, so a start more than 20 ahead
        // means that time has wrapped at 3600; without this test the torch would stay away for
        // most of an hour.
        if (night > 0 && (time > torchNext || torchNext > time + 20) && WastelandTown.Lots.Count > 0)
        {
            var lot = WastelandTown.Lots[Random.Shared.Next(WastelandTown.Lots.Count)];
            var front = Vector3.Transform(-Vector3.UnitZ, Rotation.Euler(0, lot.yaw, 0));
            // A lot 4 by 2 in X and Z that faces along Z has depth 1 and half 2; facing along X,
            // the two change places.
            float along = MathF.Abs(front.X), depth = 0.5f * (lot.size.X * along + lot.size.Z * (1 - along)), half = 0.5f * (lot.size.X * (1 - along) + lot.size.Z * along);
            var before = lot.at + (depth + 0.5f) * front;
            // If no road lies before this lot, another is drawn in half a second; a success below
            // overwrites the time.
            torchNext = time + 0.5f;
            // Only where a street lies before the house
            if (!WastelandRoads.IsRoad(Grid.Cell(before.X), Grid.Cell(before.Z))) return;
            var side = new Vector3(front.Z, 0, -front.X) * (0.7f * half);
            var at = lot.at + (depth + 0.02f) * front + new Vector3(0, MathF.Max(0.24f, 0.3f * lot.size.Y), 0);
            (torchFrom, torchTo) = (at - side, at + side);
            torch.Object.Rotation = Rotation.Look(front);
            torchEnd = time + 3 + 2.5f * Random.Shared.NextSingle();
            torchNext = torchEnd + 2 + 7 * Random.Shared.NextSingle();
            torch.Object.Active = true;
        }
        if (!torch.Object.Active) return;
        var left = torchEnd - time;
        // Half of the place follows the clock and half the noise, so the pace is uneven. The
        // clock's part reckons with 5 seconds, so a walk of 3 starts it at 0.4.
        var way = Maths.Clamp01(0.5f * Maths.Clamp01(1 - left / 5) + 0.5f * Perlin.At(0.8f * time, 3));
        torch.Object.Position = Vector3.Lerp(torchFrom, torchTo, way);
        torchShine!.Set("_Color", new Color(1, 0.78f, 0.5f, (0.8f + 0.2f * Perlin.At(22 * time, 1)) * MathF.Min(1, 3 * left)));
    }
}
