/*
 * Models nine shops and roadside buildings, each by a method that fills the Sculpture it is given;
 * the table pairs an id with the method. Raise hands a Body of size, wall plans and finishes to
 * Masonry, in some methods again for a lower part, and fittings such as signs and awnings are then
 * placed by matching coordinates. Fronts lie toward negative z. Skin colours what is drawn after
 * it until it is replaced, and a using of At or Turned moves the frame for its block, so the order
 * of lines matters.
 */
using static Reedhaven.Workshop.Additions;

namespace Reedhaven.Workshop;

/// <summary>Where people bought, ate and slept: the corners and the main road.</summary>
static class Shops
{
    /// <summary>
    /// The table holds method references, so nothing is built until a caller invokes Make, and an
    /// entry works without the others having run.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.bar",       Bar),
        ("apoc.grocery",   Grocery),
        ("apoc.pharmacy",  Pharmacy),
        ("apoc.diner",     Diner),
        ("apoc.fast-food", FastFood),
        ("apoc.motel",     Motel),
        ("apoc.garage",    Garage),
        ("apoc.garage@b",  TinGarage),
        ("apoc.auto-repair@b", TyreShop),
    ];

    // Narrow and deep, its front edge in three steps; behind, a terrace
    static void Bar(Sculpture s)
    {
        var brick = Ruined.Brick("#74463a");
        // Eight deep around z -1.9, the house runs from -5.9 to 2.1, where the rear part, 3.8 deep
        // around z 4, begins. Change one depth and the centres must follow.
        using (s.At(0, 0, -1.9f))
            Raise(s, new(5.8f, 8, "#d#SSS/#s##b#")
            {
                Back = "######/#dv###", Left = "#v###k##/##s##v##", Right = "########/#s#k####", First = 3.6f, Wall = brick,
                Trim = Ruined.Painted("#4f6d5e"), Door = Ruined.Painted("#4f6d5e"),
                Crest = [(-2.9f, 0.45f), (-1.1f, 0.45f), (-1.1f, 0.9f), (0.9f, 0.9f), (0.9f, 1.4f), (2.9f, 1.4f)],
            });
        using (s.At(0, 0, 4))
        {
            Raise(s, new(5.6f, 3.8f, "")
            {
                Back = "#d##v#", Left = "##v#", Right = "#k##", First = 3.5f, Wall = brick.Darker(0.08f), Roof = Ruined.Felt("#a39b8b"), Parapet = 0.25f
            });
            Rail(s, [new(-2.6f, 3.6f, -1.6f), new(-2.6f, 3.6f, 1.7f), new(1.2f, 3.6f, 1.7f)], Ruined.Iron());
            s.Skin = Ruined.Wood("#8a7458");
            s.Block(0.9f, 4.35f, 0, 1.3f, 0.06f, 0.8f, Faces.None, 0);
            foreach (var x in (ReadOnlySpan<float>)[0.35f, 1.45f]) s.Block(x, 3.5f, 0, 0.06f, 0.85f, 0.6f, Faces.None, 0);
        }
        // The shopfront below a green band
        s.Skin = Ruined.Painted("#4f6d5e");
        s.Box(0, 3.1f, -6, 5.5f, 0.55f, 0.14f, Faces.Front, 0.02f);
        s.Block(1.3f, 0, -5.96f, 3, 0.48f, 0.08f, Faces.Bottom | Faces.Front, 0.01f);
        Awning(s, 1.1f, 2.8f, -5.95f, 3.2f, 1, null);
        s.Skin = Ruined.Iron();
        s.Beam(new(-2.5f, 4.6f, -5.9f), new(-2.5f, 4.6f, -6.8f), 0.05f, 0.05f);
        // A quarter turn about z lays the disc's axis along x, so it hangs edge on to the street
        // below the beam: centre 4.1 plus radius 0.42 ends just under 4.6.
        using (s.At(-2.5f, 4.1f, -6.5f, new(0, 0, 90))) s.Turn(14, (0.001f, -0.05f), (0.42f, -0.05f), (0.42f, 0.05f), (0.001f, 0.05f));
        Chimney(s, 1.9f, 1.2f, 6.5f, 1.2f, 0.5f);
        Drift(s, -1.6f, -5.9f, 2.2f, 0.45f);
    }

    // Wide and low, a half-round crest over the middle, a yard cut out behind
    static void Grocery(Sculpture s)
    {
        var wall = Ruined.Plaster("#d3c19b");
        var ochre = Ruined.Painted("#c2964a");
        using (s.At(0, 0, -1.8f))
            Raise(s, new(12.2f, 7.6f, "#SSS#DD#SSS#RR")
            {
                Back = "#####", Left = "#v##k##v", Right = "##s###v#", First = 3.6f, Wall = wall, Trim = ochre, Door = ochre,
                Shutter = Ruined.Sheet("#a9a596"), Roof = Ruined.Felt("#a39b8b"), Crest = Round(6.1f, 2.6f, 0.5f, 1.2f)
            });
        // The rear part reaches from x -6.1 to 0.9, flush with the left wall; the space from there
        // to 6.1 is the yard.
        using (s.At(-2.6f, 0, 3.8f))
            Raise(s, new(7, 3.6f, "")
            {
                Back = "#v#d##v", Left = "#v##", Right = "##d#", First = 3.2f, Wall = wall.Darker(0.06f), Trim = ochre, Roof = Ruined.Felt("#8d8577"),
                Parapet = 0.3f
            });
        // The half turn makes the canopy look to the rear, over the yard, from the main house's
        // back wall at z 2.
        using (s.At(3.4f, 0, 2)) using (s.Turned(180)) Canopy(s, 0, 0, 4, 2.6f, 2.7f, 0.4f, Ruined.Sheet("#8e4f3e"), Ruined.Wood(), 3, 0.2f);
        s.Skin = ochre;
        s.Box(0, 3.1f, -5.68f, 11.6f, 0.5f, 0.12f, Faces.Front, 0.02f);
        Awning(s, -3.9f, 2.95f, -5.7f, 3.2f, 1.2f, "#a9604f");
        Awning(s, 1.5f, 2.95f, -5.7f, 3, 1.2f, null);
        s.Skin = Ruined.Soft("#a9604f");
        s.Surface(6, 3, static (u, v) => new(2.8f - 2.6f * u, 0.06f + 0.1f * MathF.Sin(u * 8 + v * 3), -6 - 0.9f * v), true);
        // Skylight with a sheet over it, and the rail of the carts
        s.Skin = Ruined.Glass;
        s.Block(2, 3.6f, -1, 2.2f, 0.4f, 1.4f, Faces.Bottom, 0.15f);
        Patch(s, 2.7f, 4.02f, -1, 1.1f, 1.5f, Ruined.Sheet());
        Rail(s, [new(-5.9f, 0, -6.4f), new(-2.6f, 0, -6.4f)], Ruined.Iron(), 0.7f);
        Drift(s, 3.9f, -5.65f, 3.4f, 0.45f);
    }

    /// <summary>An edge that is low at both ends and rises to half a disc over the middle.</summary>
    internal static (float X, float Y)[] Round(float half, float radius, float low, float high)
    {
        // Two points at the same x make an upright step. With half 6.1, radius 2.6, low 0.5 and
        // high 1.2 the edge runs level from -6.1 to -2.6, then jumps from 0.5 to 0.675.
        var edge = new List<(float, float)> { (-half, low), (-radius, low) };
        // Nine points follow a half circle from left to right. The share of 0.25 lifts the foot of
        // the arch above low; at i 4 the sine is 1 and the height is high itself.
        for (var i = 0; i <= 8; i++) edge.Add((-radius * MathF.Cos(i * MathF.PI / 8), low + (high - low) * (0.25f + 0.75f * MathF.Sin(i * MathF.PI / 8))));
        edge.AddRange([(radius, low), (half, low)]);
        return [.. edge];
    }

    // Two storeys of brick, the door in a corner that is cut off, a bay with an iron cap over it
    static void Pharmacy(Sculpture s)
    {
        var brick = Ruined.Brick("#a37258");
        var green = Ruined.Painted("#4f8a78");
        var body = new Body(12.2f, 12, "###SSSS#RRR#/###s#s##k#s#")
        {
            Left = "#SSS#v######/#s#s##k##s##", First = 3.6f, Wall = brick, Trim = Ruined.Concrete("#b3aa99"), Door = green, Roof = Ruined.Concrete("#968c7c")
        };
        Raise(s, body);
        // The bay over the corner
        using (s.At(-5.6f, 0, -5.5f))
        {
            s.Skin = brick;
            // The profile gives radius and height from the bottom up: 0.5 at 2.5 widens to 1.15 at
            // 3.3, then goes straight up to 6.9, so the bay swells out above the door.
            s.Turn(8, (0.5f, 2.5f), (1.15f, 3.3f), (1.15f, 6.9f));
            s.Skin = Ruined.Concrete("#b3aa99");
            s.Turn(8, (1.2f, 6.8f), (1.35f, 6.95f), (1.35f, 7.15f), (1.2f, 7.2f));
            s.Skin = Ruined.Sheet("#8797a0");
            s.Turn(8, (1.4f, 7.2f), (0.95f, 7.65f), (0.25f, 7.9f), (0.001f, 8.05f));
            // The half step of 22.5 aims at the flats of the octagon rather than its corners. A
            // flat lies 1.15 times cos 22.5°, about 1.06, from the axis, so panes at 1.07 stand
            // just proud of the brick.
            for (var k = 4; k < 8; k++)
                using (s.Turned(k * 45 + 22.5f - 90))
                {
                    s.Skin = k == 5 ? Ruined.Dark : Ruined.Glass;
                    s.Box(0, 5.2f, -1.07f, 0.55f, 1.6f, 0.04f, Faces.Front, 0);
                    s.Skin = Ruined.Concrete("#cfc6b3");
                    s.Box(0, 4.35f, -1.1f, 0.75f, 0.1f, 0.14f, Faces.Front, 0);
                    Openings.Bar(s, 0, 4.4f, 0, 6, -1.1f, 0.05f);
                }
            using (s.Turned(45))
            {
                s.Skin = green;
                s.Block(0, 0, -0.72f, 1.3f, 2.4f, 0.12f, Faces.Bottom, 0.02f);
                s.Skin = Ruined.Dark;
                s.Block(0.1f, 0.1f, -0.8f, 0.9f, 2.05f, 0.04f, Faces.Bottom, 0);
                Steps(s, 0, -0.7f, 2, 2);
            }
        }
        // Glazed tiles under the windows, and an empty frame on an arm
        s.Skin = green;
        s.Block(-0.9f, 0, -6.04f, 4.1f, 0.48f, 0.08f, Faces.Bottom | Faces.Front, 0.01f);
        s.Box(0.6f, 3.15f, -6.05f, 10.6f, 0.5f, 0.12f, Faces.Front, 0.02f);
        s.Skin = Ruined.Iron();
        s.Rod(new(3.4f, 5, -6), new(3.4f, 5, -6.9f), 0.04f, 4);
        s.Box(3.4f, 4.5f, -6.5f, 0.1f, 0.9f, 0.9f, Faces.Ends, 0);
        Hut(s, 0.6f, 0.8f, 6.5f, 2.2f, 2, 1.4f, brick, Ruined.Sheet("#8797a0"));
        Patch(s, -2, 6.52f, -1, 3, 1.1f, Ruined.Felt("#55504a"));
    }

    // Round ends, a ribbon of glass, and a roof like a plate
    static void Diner(Sculpture s)
    {
        const float w = 5.9f, front = -4.2f, back = 0.6f, r = 1.9f;
        // Exactly 16 points are written: two ends and two arcs of seven. Another step in either
        // loop would run past the span and throw, so change its length along with them.
        Span<Vector3> line = stackalloc Vector3[16];
        var n = 0;
        line[n++] = new(-w, 0, back);
        // A quarter circle from (-5.9, -2.3) to (-4, -4.2); the next loop counts its angle down so
        // that the line goes on from (4, -4.2) to (5.9, -2.3) in the same direction.
        for (var i = 0; i <= 6; i++) { var (sin, cos) = MathF.SinCos(i * MathF.PI / 12); line[n++] = new(-w + r - r * cos, 0, front + r - r * sin); }
        for (var i = 0; i <= 6; i++) { var (sin, cos) = MathF.SinCos((6 - i) * MathF.PI / 12); line[n++] = new(w - r + r * cos, 0, front + r - r * sin); }
        line[n++] = new(w, 0, back);
        Skin panel = Ruined.Painted("#cfd3c6"), red = Ruined.Painted("#a9473b");
        for (var i = 1; i < n; i++)
        {
            // Long runs are cut into fields of at least 1.1: the front of 8 gives 7 fields of 1.14
            // and a side of 2.9 gives 2, while the arc pieces of about 0.5 stay whole.
            var parts = Vector3.Distance(line[i - 1], line[i]) > 2 ? Math.Max(1, (int)(Vector3.Distance(line[i - 1], line[i]) / 1.1f)) : 1;
            for (var k = 0; k < parts; k++)
            {
                Vector3 a = Vector3.Lerp(line[i - 1], line[i], (float)k / parts), b = Vector3.Lerp(line[i - 1], line[i], (k + 1f) / parts);
                // More than three parts occur on the front alone, so the door is the fifth field
                // there, centred at x 1.14.
                var door = parts > 3 && k == 4;
                var way = b - a;
                // The line runs from left to right, so (-way.Z, 0, way.X) points into the room; on
                // the front, a way along positive x gives positive z. A field's local negative z
                // therefore faces the street.
                using (s.In(Matrix4x4.TRS((a + b) / 2, Rotation.Look(Maths.Normalise(new Vector3(-way.Z, 0, way.X)), Vector3.UnitY), Vector3.One))) Field(way.Length(), door);
            }
        }
        void Field(float wide, bool door)
        {
            s.Skin = Ruined.Dark;
            s.Box(0, 1.5f, 0.3f, wide + 0.15f, 3, 0.04f, Faces.Front, 0);
            if (door)
            {
                s.Skin = red;
                s.Block(0, 0, 0, 0.9f, 2.05f, 0.07f, Faces.Bottom, 0);
                s.Skin = Ruined.Glass;
                s.Box(0, 1.35f, -0.04f, 0.6f, 1, 0.02f, Faces.Front, 0);
            }
            else
            {
                s.Skin = panel;
                s.Block(0, 0, 0, wide, 0.95f, 0.12f, Faces.Bottom, 0);
                s.Skin = red;
                s.Box(0, 0.78f, -0.01f, wide + 0.01f, 0.16f, 0.13f, Faces.Front | Faces.Ends, 0);
                // About 72 in 100 windows keep their glass; of these a quarter get a top right
                // corner at 1.6 instead of 2.5, a broken pane. The second draw happens just when
                // the first succeeds.
                if (s.Chance() < 0.72f)
                {
                    s.Skin = Ruined.Glass;
                    s.Panel(new(-wide / 2, 0.95f, 0), new(wide / 2, 0.95f, 0), new(wide / 2, s.Chance() < 0.25f ? 1.6f : 2.5f, 0), new(-wide / 2, 2.5f, 0), -Vector3.UnitZ);
                }
            }
            s.Skin = panel;
            s.Box(0, 2.75f, 0, wide, 0.6f, 0.12f, Faces.Front, 0);
            Openings.Bar(s, -wide / 2, 0, -wide / 2, 2.5f, -0.07f, 0.09f, 0.06f);
        }
        // The plate, its rim dropped over the door
        s.Skin = Ruined.Felt("#a39b8b");
        Roofs.Level(s, -5.3f, -4.2f, 5.3f, 1.8f, 3.42f);
        s.Skin = panel;
        const int around = 36;
        // Square roots of cosine and sine, with their signs kept, swell the ellipse toward a
        // rounded rectangle: at 45 degrees x is 0.84 of 6.05 instead of 0.71. Along the front edge
        // between x -2.7 and 0 the height drops by 0.28, and since the rings all go through here,
        // band, top and stripe sag together.
        Vector3 Rim(float u, float grow, float y)
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            float px = MathF.CopySign(MathF.Pow(MathF.Abs(cos), 0.5f), cos), pz = MathF.CopySign(MathF.Pow(MathF.Abs(sin), 0.5f), sin);
            return new(px * (6.05f + grow), y - (pz < -0.8f && px is > -0.45f and < 0 ? 0.28f : 0), -1.2f + pz * (3.6f + grow));
        }
        s.Surface(around, 1, (u, v) => Rim(u, 0, 3.42f - 0.36f * v), true);
        s.Surface(around, 1, (u, v) => Rim(u, -0.8f * v, 3.42f));
        s.Surface(around, 1, (u, v) => Rim(u, -0.8f * v, 3.42f), true);
        s.Skin = red;
        s.Surface(around, 1, (u, v) => Rim(u, 0.02f, 3.3f - 0.12f * v), true);
        // The kitchen behind
        using (s.At(0, 0, 2.6f))
            Raise(s, new(10, 3.4f, "")
            {
                Back = "#v#d##v#kk", Left = "#v#", Right = "#d#", First = 2.9f, Wall = Ruined.Plaster("#bfb59d"), Parapet = 0.2f, Roof = Ruined.Sheet("#8797a0")
            });
        s.Skin = Ruined.Iron();
        s.Tube([new(2.6f, 2.8f, 2.6f), new(2.6f, 4.1f, 2.6f), new(2.9f, 4.3f, 2.6f)], 0.22f, 8);
        Sign(s, 0, 4, -3.9f, 3.4f, 0.9f, "#a9473b", 0.7f);
        s.Skin = Ruined.Iron();
        for (var i = 0; i < 5; i++) s.Rod(new(-3 + i * 1.3f, 0, -2.9f), new(-3 + i * 1.3f, 0.75f, -2.9f), 0.18f, 8, true);
        Drift(s, -4, -4.2f, 3.6f, 0.7f, 0.5f);
    }

    // A deep yellow brim that slants outwards; half of it has come down over the lane
    static void FastFood(Sculpture s)
    {
        Skin panel = Ruined.Painted("#e0d3b4"), yellow = Ruined.Painted("#cf9a3f"), felt = Ruined.Felt("#55504a");
        using (s.At(-1.5f, 0, 0.3f))
        {
            Raise(s, new(8.6f, 10.6f, "#SSSSS#d##")
            {
                Left = "SSSS#v##k##", Right = "####SS##v##", First = 3.1f, Wall = panel, Trim = Ruined.Wood("#8a5a3a"), Door = yellow, Parapet = 0,
                Cornice = 0, Roof = felt, Inside = ["#c2a25e"]
            });
            foreach (var (turn, length, off) in ((float, float, float)[])[(0, 8.6f, 5.3f), (90, 10.6f, 4.3f), (180, 8.6f, 5.3f), (270, 10.6f, 4.3f)])
                using (s.Turned(turn))
                {
                    // Brim leaves Skin darkened, so the yellow is set anew for each side.
                    s.Skin = yellow;
                    float l = length / 2, broken = turn == 270 ? 0.3f : 1;
                    Brim(s, l, off, broken);
                }
        }
        // Over the lane it has come off its posts.
        s.Skin = yellow;
        using (s.Turned(4)) s.Beam(new(3.3f, 2.75f, 1), new(4.15f, 0.05f, 1), 6.2f, 0.14f, Vector3.UnitX);
        foreach (var z in (ReadOnlySpan<float>)[-4.2f, 3.6f])
        {
            s.Skin = yellow;
            s.Rod(new(5.4f, 0, z), new(5.4f, 1.1f, z), 0.2f, 10, true);
            s.Skin = Ruined.Iron();
            s.Rod(new(5.4f, 1.1f, z), new(5.5f, 2.9f, z), 0.1f, 8, true);
        }
        s.Skin = Ruined.Concrete("#b4ab9a");
        s.Block(5.5f, 0, 0, 0.5f, 0.16f, 10.8f);
        Sign(s, 5.2f, 1.1f, -5.4f, 1, 1.6f, null, 1.1f);
        Patch(s, -3, 3.13f, 1.5f, 2.4f, 1.8f, Ruined.Felt("#a39b8b"));
        s.Skin = Ruined.Sheet();
        s.Block(-0.5f, 3.1f, 2.4f, 1.6f, 0.9f, 1.2f);
        Drift(s, 4, -4, 2.4f, 0.4f, 1.6f);
    }

    /// <summary>
    /// Builds one side of the brim in the current Skin: the slanting face, its top and, darker, the
    /// inner back. A part below 1 leaves that share standing, counted from the left end.
    /// </summary>
    static void Brim(Sculpture s, float l, float off, float part)
    {
        // With l 5.3 and part 0.3 the end lies at -5.3 + 3.18 = -2.12; with part 1 it is l.
        float end = -l + 2 * l * part;
        // The top edge stands 0.55 further out and, at whole ends, 0.55 further along, so
        // neighbouring sides meet in a mitre; a broken end is cut straight.
        Vector3 a = new(-l, 2.75f, -off), b = new(end, 2.75f, -off), c = new(end + (part < 1 ? 0 : 0.55f), 4.1f, -off - 0.55f),
            d = new(-l - 0.55f, 4.1f, -off - 0.55f), inset = new(0, 0, 0.4f);
        s.Panel(a, b, c, d, new(0, -0.35f, -1));
        // The with binds before the plus, so it replaces the X of inset and not that of the sum.
        s.Panel(d, c, c + inset with { X = part < 1 ? 0 : -0.4f }, d + inset with { X = 0.4f }, new(0, 1, 0.5f));
        s.Skin = s.Skin.Darker(0.35f);
        // The back comes down to 2.75 + 0.35 = 3.1, the height at which the body's walls end.
        s.Panel(c + inset with { X = part < 1 ? 0 : -0.4f }, d + inset with { X = 0.4f }, a + inset + new Vector3(0.2f, 0.35f, 0),
            b + inset + new Vector3(-0.2f, 0.35f, 0), new(0, 0.2f, 1));
    }

    // Three rooms a floor behind a gallery; two wings around a pool full of sand
    static void Motel(Sculpture s)
    {
        var wall = Ruined.Plaster("#d9b896");
        var teal = Ruined.Painted("#5d9496");
        using (s.At(0, 0, -3))
        {
            Raise(s, new(18.7f, 5, "#d#t##d#t##d#b#####/###t##d#t##d#o###b#")
            {
                Window = 't', First = 3, Wall = wall, Trim = teal, Door = teal,
                Crest = [(-9.35f, 0.4f), (-3.2f, 0.4f), (-3.2f, 0.9f), (3.2f, 1.7f), (3.2f, 0.4f), (9.35f, 0.4f)]
            });
            // Gallery
            s.Skin = Ruined.Concrete("#b4ab9a");
            // The slab is 0.16 thick around 2.92, so its top is at 3, the First of the body, level
            // with the upper floor.
            s.Box(1.4f, 2.92f, -3.1f, 15.6f, 0.16f, 1.2f, Faces.None, 0);
            s.Skin = Ruined.Iron("#8f8a80");
            for (var i = 0; i < 7; i++) s.Block(-6.2f + i * 2.55f, 0, -3.62f, 0.09f, 5.75f, 0.09f, Faces.Bottom, 0);
            s.Skin = teal;
            s.Box(1.4f, 5.8f, -3.1f, 15.8f, 0.12f, 1.35f, Faces.None, 0);
            Rail(s, [new(-6.2f, 3, -3.62f), new(1.4f, 3, -3.62f)], teal);
            // This rail starts at 3.9 while the other stops at 1.4; the soft block drawn next, 1.9
            // wide, leans in the gap.
            Rail(s, [new(3.9f, 3, -3.62f), new(9.1f, 3, -3.62f)], teal);
            s.Skin = Ruined.Soft("#c9c0ad");
            using (s.At(2.7f, 3.05f, -3.7f, new(-12, 0, 4))) s.Block(0, 0, 0, 1.9f, 0.95f, 0.18f, Faces.None, 0.05f);
            Flight(s, new(-9.1f, 0, -3.1f), new(-6.4f, 3, -3.1f), 1, teal);
        }
        // The wings mirror each other toward the pool: the right one's Left plan is the left one's
        // Right plan read backwards.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(side * 7.1f, 0, 2.8f))
                Raise(s, new(4.4f, 6.6f, "")
                {
                    Back = side > 0 ? "#w#d" : "#v##", Left = side > 0 ? "#d#t##" : "#k##v#", Right = side > 0 ? "#SS##d#" : "##t#d#", Window = 't',
                    First = 2.9f, Wall = wall.Darker(0.07f), Trim = teal, Door = teal, Parapet = 0.3f, Roof = Ruined.Felt("#a39b8b")
                });
        // The pool
        s.Skin = Ruined.Concrete("#c8c4b4");
        using (s.At(0, 0, 2.9f))
        {
            s.Turn(22, (2.9f, 0), (2.9f, 0.22f), (2.5f, 0.22f), (2.5f, 0.02f));
            s.Skin = teal;
            s.Turn(22, (2.5f, 0.2f), (2.48f, 0.06f));
            s.Skin = Ruined.Felt("#b79a6b");
            // The filling rises from 0.08 at the edge to 0.2 in the middle and stays below the rim
            // at 0.22.
            s.Turn(22, (2.5f, 0.08f), (1.2f, 0.16f), (0.01f, 0.2f));
        }
        Patch(s, 5.2f, 6, -2.6f, 2.4f, 1.4f, Ruined.Felt("#a39b8b"));
        s.Skin = Ruined.Sheet("#8797a0");
        s.Block(-5, 5.9f, -2, 1.2f, 0.8f, 1.2f);
    }

    // Two doors of unlike colour under one beam, the post between them run into
    static void Garage(Sculpture s)
    {
        var block = Ruined.Concrete("#aba08c");
        Raise(s, new(5.8f, 5.6f, "#RR##RR#")
        {
            Back = "#d###v", Left = "#v####", Right = "##v###", First = 3.1f, Wall = block, Shutter = Ruined.Painted("#a5643f"),
            Top = Body.Cover.Shed, Rise = 0.5f, Eaves = 0.05f, Lost = 0, Sag = 0, Roof = Ruined.Sheet("#6f6a62"),
            Crest = [(-2.9f, 0.75f), (1.4f, 0.75f), (1.4f, 0.6f), (2.9f, 0.6f)]
        });
        // The other door has jumped its rail.
        s.Skin = Ruined.Painted("#5c8187");
        using (s.At(1.55f, 0.02f, -2.9f, new(-4, 0, 5))) s.Block(0, 0, 0, 1.75f, 2.35f, 0.08f, Faces.Bottom, 0.01f);
        s.Skin = Ruined.Painted("#b9ab7c");
        s.Box(0, 2.78f, -2.84f, 5.8f, 0.3f, 0.16f, Faces.Front, 0.01f);
        s.Skin = Ruined.Iron();
        s.Rod(new(0.5f, 0, -3.5f), new(0.1f, 2.65f, -2.85f), 0.06f, 6, true);
        Patch(s, 1, 3.42f, 0.2f, 1.8f, 1.2f, Ruined.Sheet("#8797a0"));
        using (s.At(-2.1f, 3.3f, 1.6f)) s.Turn(8, (0.12f, 0), (0.12f, 0.8f), (0.25f, 0.85f), (0.001f, 1));
        Drift(s, -1.5f, -2.85f, 2.4f, 0.5f, 0.9f);
    }

    // The same two cars under a gable of tin, a workbench window between their doors
    static void TinGarage(Sculpture s)
    {
        Skin cream = Ruined.Plaster("#cfc19c"), blue = Ruined.Painted("#5d7a8c");
        Raise(s, new(5.7f, 5.5f, "#RRRR#v#")
        {
            Back = "#k#d##", Left = "##v###", Right = "#b####", First = 2.9f, Wall = cream, Trim = blue, Door = blue, Shutter = blue,
            Top = Body.Cover.Gable, Rise = 1.5f, Eaves = 0.25f, Sag = 0.2f, Lost = 0.14f, Roof = Ruined.Sheet("#8797a0")
        });
        Sign(s, -0.8f, 2.75f, -2.95f, 2.2f, 0.6f, null);
        s.Skin = Ruined.Rubber;
        // A first centre at half a thickness, 0.11, puts the lowest tyre on the ground; the others
        // follow at steps of 0.22.
        for (var i = 0; i < 3; i++) using (s.At(2.2f, 0.11f + i * 0.22f, -3.1f)) Tyres.Tyre(s, 0.32f, 0.22f, false);
        Drift(s, -1, -2.75f, 2.6f, 0.4f, 0.6f);
    }

    // Tyres and oil under one round roof of tin, its front cut like a cinema's
    static void TyreShop(Sculpture s)
    {
        Skin wall = Ruined.Plaster("#d8cba8"), red = Ruined.Painted("#a5473a");
        // Cover.None, because the vault laid below is the roof; Round gives the front edge the
        // arch that stands before it.
        Raise(s, new(16.6f, 11.4f, "#RRRR#RRRR#SSS#d#")
        {
            Back = "##v##d###BB##k##", Left = "##BB##v##BB#", Right = "#w##w##k##w#", Window = 't', First = 3.9f, Wall = wall, Trim = red, Door = red,
            Shutter = red, Top = Body.Cover.None, Cornice = 0, Crest = [.. Round(8.3f, 5.6f, 0.5f, 2.9f)]
        });
        using (s.At(0, 0, 0.25f))
        {
            using (s.Turned(90)) Roofs.Vault(s, Ruined.Sheet("#8e4f3e"), 10.8f, 16.6f, 3.9f, 2.4f);
            s.Skin = wall.Darker(0.1f);
            // Twelve strips close the arch at the rear. Their rise of 2.35 stays 0.05 under the
            // vault's 2.4, and z 5.3 lies within its end at 5.4, so the wall does not poke through
            // the tin. The first and last strips shrink to triangles.
            for (var i = 0; i < 12; i++)
            {
                (float Sin, float Cos) a = MathF.SinCos(i * MathF.PI / 12), b = MathF.SinCos((i + 1) * MathF.PI / 12);
                s.Panel(new(-a.Cos * 8.3f, 3.9f, 5.3f), new(-b.Cos * 8.3f, 3.9f, 5.3f), new(-b.Cos * 8.3f, 3.9f + 2.35f * b.Sin, 5.3f),
                    new(-a.Cos * 8.3f, 3.9f + 2.35f * a.Sin, 5.3f), Vector3.UnitZ);
            }
        }
        // Three rings of paint where a sign would be
        for (var i = 0; i < 3; i++)
            using (s.At(-2.4f + i * 2.4f, 5.2f, -5.74f, new(90, 0, 0)))
            {
                s.Skin = i == 1 ? red : Ruined.Painted("#3a3834");
                s.Turn(18, (0.48f, -0.04f), (0.8f, -0.04f), (0.8f, 0.03f));
            }
        s.Skin = red;
        s.Box(0, 3.35f, -5.74f, 16.5f, 0.35f, 0.1f, Faces.Front, 0.02f);
        // Stacks of five, four and three tyres stand 0.72 apart while a tyre measures 0.68 across,
        // so they do not touch.
        for (var k = 0; k < 3; k++) for (var i = 0; i < 5 - k; i++) using (s.At(7.7f - k * 0.72f, 0.11f + i * 0.22f, -6.3f)) Tyres.Tyre(s, 0.34f, 0.22f, false);
        Drift(s, -4.6f, -5.7f, 5, 0.5f);
    }

    /// <summary>
    /// Passes straight through to Masonry.Raise; a change meant for the walls of all these shops
    /// can be made here.
    /// </summary>
    static void Raise(Sculpture s, Body body) => Masonry.Raise(s, body);
}
