/*
 * Builds resting places for herds and caravans: a trough, a fenced pen with a gate, and a
 * stone-roofed room with an open shed for loads. CaravanFold adds the woven back from Wattle and a
 * scaled TimberTrough; PackRelay fills its shed through PackFrame and Bedroll and sets a pail
 * before it. Shapes go directly into the builders of HouseParts, by material. Positions are
 * literal numbers in the caller's frame, and the local functions Post and Pole draw into that same
 * frame. In PackRelay the tints come from one random source in sequence, so an added draw changes
 * the tints that follow.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Where herds and caravans rest
public static partial class SnowlandExtras
{
    static readonly Color worked = Geo.Hex("#635b4d"), weathered = Geo.Hex("#855c42"), latch = Geo.Hex("#b18458");
    static readonly Color packBoard = Geo.Hex("#93694c"), sunBleached = Geo.Hex("#a97d55"), slabGrey = Geo.Hex("#665c55"), packStrap = Geo.Hex("#814533");

    /// <summary>A trough with water, of timber or stone.</summary>
    /// <param name="z">How far forward in its frame it stands.</param>
    public static void TimberTrough(HouseParts p, Matrix4x4 f, float z, bool stone)
    {
        var t = f * Matrix4x4.Translate(new(0, 0, z));
        // Builder and colour are chosen together, so the same boxes serve for both materials and a
        // change of shape reaches timber and stone alike.
        var (g, colour) = stone ? (p.stone, StoneWarm) : (p.timber, TimberCedar);
        foreach (var s in BothSides) g.Box(t, 0.13f * s, 0.012f, 0, 0.044f, 0.024f, 0.087f, colour);
        g.Box(t, 0, 0.028f, 0, 0.334f, 0.021f, 0.073f, colour);
        foreach (var s in BothSides)
        {
            g.Box(t, 0.164f * s, 0.055f, 0, 0.015f, 0.065f, 0.09f, colour);
            g.Box(t, 0, 0.059f, 0.039f * s, 0.319f, 0.062f, 0.013f, colour);
        }
        p.paint.Box(t, 0, 0.06f, 0, 0.31f, 0.003f, 0.066f, pailWater);
    }

    /// <summary>A pen with a gate.</summary>
    public static void CaravanFold(HouseParts p, Matrix4x4 f)
    {
        // Centre lines of the posts, not the outer edges of the pen. The gate fills the front
        // between GatePost and Right, which is why the front rails further down end at GatePost.
        const float Left = -0.455f, Right = 0.46f, Back = -0.375f, Front = 0.356f, GatePost = -0.079f;
        ReadOnlySpan<float> sides = [Left, Right];
        foreach (var x in sides)
            foreach (var z in (ReadOnlySpan<float>)[Back, Front])
                Post(x, z, 0.353f, 0.061f);
        Post(GatePost, Front, 0.394f, 0.065f);
        for (var j = 0; j < 2; j++)
        {
            var y = 0.129f + 0.145f * j;
            var rail = j == 0 ? TimberCedar : weathered;
            foreach (var x in sides) p.timber.Box(f, x, y, -0.0095f, 0.043f, 0.053f, 0.675f, rail);
            p.timber.Box(f, 0.0025f, y, Back, 0.859f, 0.052f, 0.045f, rail);
            // Spans x -0.4275 to -0.1065, a few thousandths into the corner post and the gate
            // post, so no gap shows at the joints. The side and back rails are sized in the same
            // way; moving a post means new centres and lengths here.
            p.timber.Box(f, -0.267f, y, Front, 0.321f, 0.052f, 0.044f, rail);
        }
        Wattle(p, f);

        // Hinges
        var G = f * Matrix4x4.Translate(new(-0.042f, 0, 0.316f));
        // An arm in the pen's frame reaches from the gate post to the pivot, while the barrel and
        // strap are drawn in G, whose origin is that pivot. The strap runs over the gate's first
        // upright, which stands at x 0.065.
        foreach (var y in (ReadOnlySpan<float>)[0.11f, 0.287f])
        {
            Straight(p.roof, f, new(-0.078f, y, 0.337f), new(-0.042f, y, 0.316f), 0.024f, 0.022f, BronzeDark);
            p.roof.Add(Geo.CylClosed, G * Geo.Mat(0, y + 0.001f, 0, 0.031f, 0.056f, 0.031f), BronzeDark);
            p.roof.Add(Geo.CylClosed, G * Geo.Mat(0, y + 0.035f, 0, 0.042f, 0.018f, 0.042f), worked);
            p.roof.Box(G, 0.046f, y + 0.035f, 0, 0.077f, 0.016f, 0.024f, worked);
        }

        // Gate
        foreach (var x in (ReadOnlySpan<float>)[0.065f, 0.433f]) p.timber.Box(G, x, 0.195f, 0, 0.042f, 0.277f, 0.036f, TimberDark);
        // Rails at z 0.023, the brace at -0.023 and the thin uprights at -0.004 occupy different
        // depths of the gate, so crossing timbers do not share a face and flicker.
        foreach (var y in (ReadOnlySpan<float>)[0.104f, 0.26f]) p.timber.Box(G, 0.249f, y, 0.023f, 0.401f, 0.053f, 0.024f, weathered);
        Straight(p.timber, G, new(0.078f, 0.089f, -0.023f), new(0.421f, 0.288f, -0.023f), 0.033f, 0.026f, TimberCedar);
        for (var l = 0; l < 3; l++) p.timber.Box(G, 0.151f + 0.092f * l, 0.182f, -0.004f, 0.026f, 0.172f, 0.025f, weathered);

        // Latch
        p.timber.Box(f, 0.305f, 0.296f, 0.37f, 0.055f, 0.095f, 0.066f, TimberDark);
        // The bar lies in f rather than G, so the latch does not follow if G is moved or turned.
        // Its underside, 0.323 less 0.016, is 0.307: exactly the top of the keeper's shelf on the
        // right post. The keeper's plate, shelf and lip form a hook that is open above.
        p.timber.Box(f, 0.364f, 0.323f, 0.409f, 0.242f, 0.032f, 0.025f, latch);
        p.timber.Box(f, 0.478f, 0.328f, 0.409f, 0.032f, 0.042f, 0.026f, latch);
        p.roof.Add(Geo.CylClosed, f * Geo.Mat(0.305f, 0.323f, 0.401f, 0.011f, 0.067f, 0.011f, 0, MathF.PI / 2), worked);
        p.roof.Box(f, 0.46f, 0.275f, 0.388f, 0.052f, 0.059f, 0.014f, BronzeDark);
        p.roof.Box(f, 0.46f, 0.297f, 0.408f, 0.052f, 0.02f, 0.053f, BronzeDark);
        p.roof.Box(f, 0.46f, 0.316f, 0.43f, 0.052f, 0.051f, 0.011f, worked);

        TimberTrough(p, f * Geo.Mat(-0.194f, 0, -0.21f, 0.79f, 0.79f, 0.79f), 0, stone: false);

        void Post(float x, float z, float h, float w)
        {
            p.stone.Box(f, x, 0.031f, z, 1.63f * w, 0.062f, 1.63f * w, TibetanHouses.PlinthStone);
            // The shaft runs from 0.061 up to h, starting 0.001 inside the stone foot. With h
            // 0.353 its centre is 0.207 and its length 0.292. The cap comes on top, so the whole
            // post ends at h + 0.014.
            p.timber.Box(f, x, (h + 0.061f) / 2, z, w, h - 0.061f, w, TimberDark);
            p.timber.Box(f, x, h + 0.007f, z, 0.96f * w, 0.014f, 0.96f * w, weathered);
        }
    }

    /// <summary>The back of a pen: withies woven around eleven stakes.</summary>
    static void Wattle(HouseParts p, Matrix4x4 f)
    {
        // Eleven stakes make ten spans, from x -0.399 to 0.391, between the back corner posts. The
        // stake count, the span count and the test for the last span below have to change
        // together.
        const float Line = -0.355f, Start = -0.399f, Step = 0.079f;
        for (var j = 0; j < 11; j++)
        {
            var x = Start + Step * j;
            Straight(p.timber, f, new(x, 0.037f, Line), new(x + 0.009f * (j % 3 - 1), 0.282f + 0.007f * (j % 4), Line), 0.018f, 0.02f, j % 3 == 0 ? weathered : TimberCedar, round: true);
        }

        var withies = new TriList();
        Vector3 up = new(0, 0.0075f, 0), thick = new(0, 0, 0.004f);
        for (var j = 0; j < 4; j++)
            for (var k = 0; k < 10; k++)
            {
                // Before one stake and behind the next, out of step with its neighbours
                var aside = (j + k) % 2 == 0 ? 0.026f : -0.026f;
                // A piece crosses the line of stakes within its span: with j + k even it starts
                // 0.026 behind Line and ends 0.026 before it. The next span flips the sign and so
                // starts where this one ended, which keeps the withy unbroken. Rows are 0.026
                // apart and 0.015 high, leaving gaps to see through.
                Vector3 a = new(Start + Step * k, 0.163f + 0.026f * j, Line - aside), b = a + new Vector3(Step, 0, 2 * aside);
                withies.Quad(a - up + thick, b - up + thick, b + up + thick, a + up + thick, Vector3.UnitZ);
                withies.Quad(a - up - thick, b - up - thick, b + up - thick, a + up - thick, -Vector3.UnitZ);
                withies.Quad(a + up - thick, b + up - thick, b + up + thick, a + up + thick, Vector3.UnitY);
                withies.Quad(a - up - thick, b - up - thick, b - up + thick, a - up + thick, -Vector3.UnitY);
                // Only the first and last spans get an end face, as the ends between them meet the
                // neighbouring piece.
                if (k == 0) withies.Quad(a - up - thick, a - up + thick, a + up + thick, a + up - thick, -Vector3.UnitX);
                if (k == 9) withies.Quad(b - up - thick, b - up + thick, b + up + thick, b + up - thick, Vector3.UnitX);
            }
        p.timber.AddTris(withies, f, weathered);
    }

    /// <summary>A shelter where caravans rest: a room, and a shed for their loads.</summary>
    public static void PackRelay(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        // Room
        InhabitedRoom(p, f, -0.348f, -0.125f, 0.574f, 0.627f, 0.083f, 0.565f, Fabric.Boards, TimberCedar, r,
        [
            new(0, 0.116f, 0, 0.222f, 0.414f, walk: true),
            new(3, 0, 0.255f, 0.19f, 0.175f),
        ]);
        p.stone.Box(f, -0.348f, 0.04f, -0.125f, 0.588f, 0.08f, 0.635f, StoneWarm);
        // Doorstep, centred on the door: the room's centre at -0.348 plus the opening's offset of
        // 0.116 gives -0.232.
        p.stone.Box(f, -0.232f, 0.031f, 0.241f, 0.224f, 0.062f, 0.135f, StoneLight);

        // Its roof of stone slabs, falling towards the door
        for (var i = 0; i < 7; i++)
        {
            var x = -0.633f + 0.096f * i;
            // Falls 0.03 over 0.779, about 2 degrees, to match the tilt of the slabs above.
            Straight(p.timber, f, new(x, 0.688f, -0.475f), new(x, 0.658f, 0.304f), 0.04f, 0.04f, TimberDark);
        }
        const float Slab = 0.69f / 7;
        for (var i = 0; i < 4; i++)
        {
            var left = -0.689f;
            // Even courses have seven whole slabs; odd ones have six whole and a half at each end,
            // so both fill 0.69 and the joints are staggered. Courses step back by 0.187 but are
            // 0.225 deep, so they overlap by 0.038, with the one behind showing slightly higher.
            var slabs = 7 + i % 2;
            for (var k = 0; k < slabs; k++)
            {
                var wide = slabs == 8 && k is 0 or 7 ? Slab / 2 : Slab;
                var slab = Geo.Mat(left + wide / 2, 0.695f + 0.012f * i, 0.209f - 0.187f * i, wide - 0.002f, 0.035f, 0.225f, 0, 2 * Maths.Radians);
                p.roof.Box(f * slab, Geo.Mix(slabGrey, RoofEarth, 0.17f + 0.32f * r.Next()));
                left += wide;
            }
        }
        p.timber.Box(f, -0.348f, 0.642f, 0.258f, 0.693f, 0.054f, 0.048f, TimberCedar);

        // Shed
        ReadOnlySpan<float> bays = [0.026f, 0.583f];
        foreach (var x in bays)
        {
            Pole(x, -0.37f, 0.682f);
            Pole(x, 0.159f, 0.589f);
        }
        foreach (var x in bays)
        {
            Straight(p.timber, f, new(x, 0.681f, -0.396f), new(x, 0.577f, 0.226f), 0.049f, 0.06f, TimberCedar);
            Straight(p.timber, f, new(x, 0.443f, 0.159f), new(x, 0.6f, 0.048f), 0.032f, 0.037f, TimberDark);
        }
        // Follows the rafters, which drop 0.104 over 0.622, a slope of 0.167. The 9.5 degrees of
        // the roof boards below are the same slope, so rafters, these battens and boards must be
        // changed as one.
        foreach (var z in (ReadOnlySpan<float>)[-0.37f, -0.108f, 0.168f])
            p.timber.Box(f, 0.302f, 0.68f - 0.167f * (z + 0.37f) + 0.025f, z, 0.689f, 0.045f, 0.048f, Geo.Mix(TimberCedar, sunBleached, 0.3f));
        for (var j = 0; j < 8; j++)
            p.timber.Box(f * Geo.Mat(0.003f + 0.085f * j, 0.686f, -0.105f, 0.084f, 0.034f, 0.698f, 0, 9.5f * Maths.Radians), Geo.Mix(packBoard, sunBleached, 0.67f * r.Next()));

        // Its platform, with two loads and a bedroll
        for (var j = 0; j < 5; j++) p.timber.Box(f, 0.149f + 0.104f * j, 0.087f, -0.134f, 0.102f, 0.041f, 0.508f, TimberCedar);
        foreach (var x in (ReadOnlySpan<float>)[0.133f, 0.563f])
            foreach (var z in (ReadOnlySpan<float>)[-0.328f, 0.054f])
                p.stone.Box(f, x, 0.032f, z, 0.098f, 0.067f, 0.086f, StoneWarm);
        PackFrame(p, f * Geo.Frame(0.219f, 0.108f, -0.18f, -7 * Maths.Radians), 0.205f, Bianma);
        PackFrame(p, f * Geo.Frame(0.454f, 0.108f, -0.212f, 9 * Maths.Radians), 0.258f, EarthOchre);
        // Lies on the second load: nearly the same x and z, and a height that depends on that
        // load's 0.258. A taller load needs a higher roll.
        Bedroll(p, f * Geo.Frame(0.452f, 0.408f, -0.198f, 12 * Maths.Radians));

        // Before it: a saddle, a rail to tie horses to, and a pail
        FoldedSaddle(p, f * Geo.Mat(0.386f, 0.001f, 0.307f, 1.27f, 1.27f, 1.27f, -18 * Maths.Radians));
        Pole(-0.602f, 0.38f, 0.285f);
        Pole(-0.399f, 0.38f, 0.285f);
        Straight(p.timber, f, new(-0.655f, 0.28f, 0.38f), new(-0.348f, 0.28f, 0.38f), 0.039f, 0.044f, TimberCedar, round: true);
        StavedPail(p, f * Geo.Mat(-0.53f, 0, 0.275f, 0.85f, 0.85f, 0.85f), wet: true);

        void Pole(float x, float z, float h)
        {
            p.stone.Box(f, x, 0.052f, z, 0.113f, 0.104f, 0.108f, TibetanHouses.PlinthStone);
            p.timber.Box(f, x, (h + 0.103f) / 2, z, 0.073f, h - 0.103f, 0.068f, TimberDark);
        }
    }

    /// <summary>A load between boards, with straps to carry it.</summary>
    static void PackFrame(HouseParts p, Matrix4x4 P, float h, Color wool)
    {
        // Heights here are shares of h, while widths and depths are fixed, so a taller load does
        // not grow broader. P has its origin at the foot of the load.
        p.paint.Add(ManiCobbleMesh, P * Geo.Mat(0, 0.55f * h, 0, 0.106f, 0.54f * h, 0.08f), wool);
        for (var i = 0; i < 4; i++) p.timber.Box(P, 0.048f * (i - 1.5f), 0.43f * h, 0.071f, 0.04f, 0.8f * h, 0.017f, i % 2 == 0 ? packBoard : sunBleached);
        foreach (var s in BothSides) p.timber.Box(P, 0.092f * s, 0.43f * h, 0, 0.02f, 0.8f * h, 0.145f, packBoard);
        p.timber.Box(P, 0, 0.79f * h, 0.075f, 0.211f, 0.023f, 0.027f, TimberDark);
        foreach (var x in (ReadOnlySpan<float>)[-0.053f, 0.054f])
        {
            Straight(p.paint, P, new(x, 0.14f * h, 0.084f), new(0.74f * x, 0.9f * h, 0.083f), 0.01f, 0.011f, packStrap);
            Straight(p.paint, P, new(0.74f * x, 0.91f * h, 0.08f), new(0.77f * x, 1.035f * h, -0.026f), 0.014f, 0.011f, packStrap);
        }
    }

    /// <summary>A blanket, rolled up along x and tied twice.</summary>
    static void Bedroll(HouseParts p, Matrix4x4 Q)
    {
        const float Quarter = MathF.PI / 2;
        p.paint.Add(Geo.Cyl10Closed, Q * Geo.Mat(0, 0, 0, 0.053f, 0.248f, 0.053f, 0, 0, Quarter), Cobalt);
        foreach (var x in (ReadOnlySpan<float>)[-0.085f, 0.08f]) p.paint.Add(Geo.Cyl10, Q * Geo.Mat(x, 0, 0, 0.055f, 0.015f, 0.055f, 0, 0, Quarter), Hemp);
        // Spiral on the +x end, which shows the blanket as rolled. It sits at x 0.125, just
        // outside the roll's end at 0.124, and its radius grows from 0.008 to 0.047, staying
        // within the roll's 0.053.
        for (var k = 0; k < 14; k++) Straight(p.paint, Q, Turn(k), Turn(k + 1), 0.0045f, 0.0055f, Hemp);

        static Vector3 Turn(int k)
        {
            var (sin, cos) = MathF.SinCos(0.62f * k);
            return new Vector3(0.125f, cos * (0.008f + 0.0028f * k), sin * (0.008f + 0.0028f * k));
        }
    }
}
