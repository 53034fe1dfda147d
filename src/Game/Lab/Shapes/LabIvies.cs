/*
 * Builds the ivy on house walls. LabIvyParts goes through the plants of a house built by hand, has
 * IvyKeepsOff turn the openings of a plant's side into forbidden rectangles, and passes them to
 * ClimbingIvy, which lays stems and leaves step by step. No growth is stored here: each call
 * derives a plant again from its seed and age. PieceIvy is a separate way in, which picks a spot
 * on a catalogue house and leaves the growing to GrowIvy.
 */
namespace Reedhaven;

// Ivy that players plant at the foot of a wall. It climbs for a while, around doors and windows.
public static partial class Houses
{
    const float IvyStep = 0.025f;

    static readonly Color ivyStem = new(0.24f, 0.2f, 0.12f, 1);
    static readonly Color[] labIvyLeaves = [new(0.12f, 0.27f, 0.09f, 1), new(0.17f, 0.34f, 0.1f, 1), new(0.1f, 0.22f, 0.08f, 1), new(0.22f, 0.38f, 0.12f, 1)];

    /// <summary>The climbing plants on the walls; true while any of them grows.</summary>
    /// <param name="moon">There is a round gate for wide paths.</param>
    public static bool LabIvyParts(HouseParts P, LabHouseSpec h, float now, bool moon)
    {
        if (h.Pavilion) return false;
        var growing = false;
        foreach (var plant in h.ivy)
        {
            // A plant on a side the house does not have is passed over before its age counts, so
            // it cannot hold the result at true.
            if (plant.side < 0 || plant.side >= h.Faces) continue;
            var age = Maths.Clamp01((now - plant.born) / 2.4f);
            growing |= age < 1;
            ClimbingIvy(P, h, plant, age, IvyKeepsOff(h, plant.side, moon));
        }
        return growing;
    }

    /// <summary>Openings with a little room around them, x along the wall and y up.</summary>
    static List<Rect> IvyKeepsOff(LabHouseSpec h, int side, bool moon)
    {
        const float beside = 0.025f, above = 0.03f;
        // Only the bounds of the openings are used, so neither the kind of door nor moon changes
        // the rectangles.
        return side == 0 && h.FullFront
            ? FrontHoles(h, LabFacade(h, LabSheet(h, "/0"))).ConvertAll(static o => Around(o.u0, o.u1, o.v0, o.v1))
            : LabLayout(h, side, GBay.Door, moon).ConvertAll(static o => Around(o.x0, o.x1, o.y0, o.y1));

        static Rect Around(float x0, float x1, float y0, float y1) => new(x0 - beside, y0 - above, x1 - x0 + 2 * beside, y1 - y0 + 2 * above);
    }

    /// <summary>Some strands from one root. They share one stream, so the later ones still change while the first ones grow.</summary>
    static void ClimbingIvy(HouseParts P, LabHouseSpec h, LabIvy plant, float age, List<Rect> keepOff)
    {
        var F = SideFrame(h, plant.side);
        float len = h.Len(plant.side), fz = h.HalfDepth(plant.side);
        var facing = F.Vector(Vector3.UnitZ);
        var yaw = MathF.Atan2(facing.X, facing.Z);
        var first = P.leaves.Count;

        var r = new HouseSpec { key = FormattableString.Invariant($"ivy{plant.seed}") }.Slot("ivy");
        var strands = (int)(r.N() * 3) + 4;
        for (var strand = 0; strand < strands; strand++)
        {
            var root = r.N();
            var lean = (r.N() - 0.5f) * 1.4f;
            // With H 0.6 and a draw of 0.5, 0.52 * 0.8 / 0.025 gives 16 whole steps, of which 8
            // are drawn at age 0.5.
            var steps = (int)((h.H - 0.08f) * (r.N() * 0.6f + 0.5f) / IvyStep);
            var grown = (int)(age * steps);
            var dir = Vector2.Normalize(new Vector2(lean, 1));
            var p = new Vector2(len * plant.t + (root - 0.5f) * 0.08f, 0.032f);
            for (var k = 0; k < grown; k++)
            {
                // The constant pull upward turns a strand back to climbing after it has crept
                // sideways.
                dir = Vector2.Normalize(dir + new Vector2((r.N() - 0.5f) * 0.7f, 0.15f));
                var q = p + dir * IvyStep;
                if (Opening(q) is { } hole)
                {
                    // It creeps along the opening, away from its middle
                    dir = new Vector2(p.X < hole.Center.X ? -1 : 1, 0);
                    q = p + dir * IvyStep;
                    // One sideways step must lead to a free spot, otherwise the strand ends, as
                    // between two openings that nearly touch.
                    if (Opening(q) is not null) break;
                }
                if (q.Y > h.H - 0.03f || MathF.Abs(q.X) > len / 2 - 0.01f) break;
                P.timber.Add(Plate, F * Geo.Along(new Vector3(p, fz + 0.005f), new Vector3(q, fz + 0.005f), 0.005f, 0.004f, 0.002f), ivyStem);
                p = q;

                // Falls from 0.75 at the root towards 0.41 at the tip. It is measured against
                // steps, not grown, so the chance at a given height does not shift with age.
                var chance = 0.75f * (1 - 0.45f * k / steps);
                // Leaves reach full size five steps behind the tip: the newest step has 0.2, the
                // one before it 0.4.
                var young = Maths.Clamp01((grown - k) / 5f);
                for (var leaf = 0; leaf < 3; leaf++)
                    if (r.N() <= chance) Leaf(p, young);
            }
        }
        // Marks just the leaves added since first was taken; those already in the list keep their
        // values.
        foreach (ref var aux in P.leaves.aux.From(first)) aux.Y = 1;

        Rect? Opening(Vector2 q)
        {
            foreach (var hole in keepOff)
                if (hole.Contains(q)) return hole;
            return null;
        }

        void Leaf(Vector2 p, float young)
        {
            var size = r.N();
            var aside = r.N();
            var up = r.N();
            var away = r.N();
            var pitch = r.N();
            // The remainder keeps the index within the four colours even for a draw of exactly 1.
            var colour = labIvyLeaves[(int)(r.N() * 4) % 4];
            var shade = r.N();
            var wide = (size * 0.035f + 0.035f) * young;
            var at = F.Point(new Vector3(p.X + (aside - 0.5f) * 0.06f, p.Y + (up - 0.5f) * 0.03f, fz + 0.006f + away * 0.014f));
            P.leaves.Card(at, wide, wide, yaw, (pitch - 0.5f) * 0.6f, facing, Geo.Vary(colour, shade, 0.15f), 0.02f);
        }
    }

    /// <summary>Some whole houses of the catalogue have ivy on one side.</summary>
    public static void PieceIvy(HouseParts P, BuildCatalog.Entry e, float scale, int seed)
    {
        var r = new Rand(Noise.Hash(seed, 5, 821));
        if (r.N() > 0.45f) return;
        var size = e.size * (e.scale * scale);
        var side = r.N() < 0.5f ? -1 : 1;
        var (along, normal, deep, wide) = e.axis == 1
            ? (Vector3.UnitX, new Vector3(0, 0, side), size.Z, size.X)
            : (Vector3.UnitZ, new Vector3(side, 0, 0), size.X, size.Z);
        // On the face of the chosen side, at most a fifth of its width from the middle.
        var root = normal * (deep / 2) + along * ((r.N() - 0.5f) * wide * 0.4f);
        GrowIvy(P, Matrix4x4.Identity, root, normal, along, size.Y * 0.55f, wide * 0.3f, r);
    }
}
