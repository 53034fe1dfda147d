/*
 * Models seats, tables, chests, a stove, logs, rope, an oar and a cart on a Sculpture, one method
 * for each Piece key. Seat, Board and Slatted take outer sizes and place their parts from them, so
 * a new size needs no other change; Wheel serves the cart. In Seat, Board and Slatted the height
 * passed in is the finished top surface, which lets things be set on it. Parts are sunk into each
 * other at the joints, and faces lost there are left out. Skin stays set until replaced, so loops
 * that use two skins set both on each round.
 */
namespace Reedhaven.Workshop;

/// <summary>Stools, tables, chests and the cart. Metres; table tops are flat, since the game sets things on them.</summary>
static class Furniture
{
    static readonly Skin Wood = Skin.Wood("#7d5535");
    static readonly Skin Pale = Skin.PaleWood;
    static readonly Skin Worn = Skin.GreyWood;

    [Piece("Goods/Stool")]
    static void Stool(Sculpture s) => Seat(s, Wood, 0.36f, 0.46f, 0.3f);

    /// <summary>A low stool with a woven seat.</summary>
    [Piece("Goods/StoolLow")]
    static void StoolLow(Sculpture s)
    {
        Seat(s, Skin.Bamboo, 0.34f, 0.28f, 0.3f);
        s.Skin = Skin.Mat("#c9ab6c");
        // The mat is sunk 4 mm into the seat, whose top is at 0.28, and stands 16 mm above it.
        s.Box(0, 0.286f, 0, 0.28f, 0.02f, 0.24f, Faces.Bottom, 0.008f);
    }

    [Piece("Goods/Bench")]
    static void Bench(Sculpture s)
    {
        s.Skin = Wood;
        s.Box(0, 0.44f, 0, 1.25f, 0.05f, 0.26f, bevel: 0.014f);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
        {
            // The legs splay towards the floor and end at 0.42, just inside the seat board whose
            // underside is at 0.415, so their end faces are dropped.
            foreach (var z in (ReadOnlySpan<float>)[-1, 1])
                s.Beam(new(x * 0.52f, 0, z * 0.14f), new(x * 0.46f, 0.42f, z * 0.07f), 0.045f, 0.05f, Vector3.UnitX, Faces.Ends);
            // At height 0.2 the slanted leg has come in to about x 0.49 and z 0.107, so the
            // crossbar ends inside it. Changing the splay means moving this too.
            s.Beam(new(x * 0.49f, 0.2f, -0.1f), new(x * 0.49f, 0.2f, 0.1f), 0.03f, 0.035f, without: Faces.Ends);
        }
    }

    /// <summary>The square table for eight with its aprons.</summary>
    [Piece("Goods/Table")]
    static void Table(Sculpture s) => Board(s, Wood, 0.92f, 0.8f, 0.92f);

    /// <summary>The long counter table of shops and stalls.</summary>
    [Piece("Goods/TableLong")]
    static void TableLong(Sculpture s) => Board(s, Skin.Wood("#8f6640"), 2, 0.78f, 0.75f);

    /// <summary>
    /// Three slats over 0.34 give a pitch of about 0.113; CrateBig has four over 0.52, or 0.13.
    /// </summary>
    [Piece("Goods/Crate")]
    static void Crate(Sculpture s) => Slatted(s, 0.5f, 0.34f, 0.38f, 3);

    [Piece("Goods/CrateBig")]
    static void CrateBig(Sculpture s) => Slatted(s, 0.72f, 0.52f, 0.5f, 4);

    /// <summary>A medicine or tea cabinet with rows of small drawers.</summary>
    [Piece("Goods/GoodsCase")]
    static void GoodsCase(Sculpture s)
    {
        s.Skin = Wood;
        s.Block(0, 0, 0, 0.9f, 0.62f, 0.3f);
        for (var j = 0; j < 3; j++)
            for (var i = 0; i < 4; i++)
            {
                s.Skin = Skin.Wood("#9a6c42");
                // Drawer centres run from -0.318 to 0.318 across and sit at 0.12, 0.31 and 0.5 up,
                // leaving gaps of about 2 cm.
                float x = (i - 1.5f) * 0.212f, y = 0.12f + 0.19f * j;
                s.Box(x, y, 0.152f, 0.19f, 0.165f, 0.02f, Faces.Back | Faces.Bottom, 0.01f);
                s.Skin = Skin.Gilt;
                // The diamond lies 4 mm in front of the drawer face at 0.162, so the two surfaces
                // do not coincide.
                s.Panel(new(x - 0.016f, y, 0.166f), new(x, y - 0.016f, 0.166f), new(x + 0.016f, y, 0.166f), new(x, y + 0.016f, 0.166f), Vector3.UnitZ);
            }
    }

    /// <summary>A clay stove with its fire door, a pot ring and split wood beside the mouth.</summary>
    [Piece("Goods/Stove")]
    static void Stove(Sculpture s)
    {
        s.Skin = Skin.Plaster("#a98562");
        // The outline goes up the outside, over the top and down into the pot hole, ending at
        // 0.34, just below the glowing disc at 0.36.
        s.Turn(10, true, (0.3f, 0), (0.27f, 0.42f), (0.28f, 0.46f), (0.2f, 0.46f), (0.18f, 0.34f));
        s.Skin = Skin.Plain("#d8642a");
        s.Disc(0.19f, 0.36f, 8);
        s.Skin = Skin.Plain("#1f1613");
        s.Surface(4, 1, (u, v) =>
        {
            // The door is a patch bent round the stove, 0.4 radians to either side, at radius
            // 0.302 against 0.3 at the foot. Its arch is 0.24 high in the middle and about 0.17 at
            // the sides.
            var a = (u - 0.5f) * 0.8f;
            return new(MathF.Sin(a) * 0.302f, 0.04f + v * (0.12f + 0.08f * MathF.Cos(a * 3.6f)), MathF.Cos(a) * 0.302f);
        });
        s.Skin = Skin.Wood("#7d5c3c");
        for (var i = 0; i < 3; i++) s.Rod(new(-0.06f + 0.06f * i, 0.05f, 0.24f), new(-0.09f + 0.09f * i, 0.035f, 0.5f), 0.024f, 5, true);
    }

    [Piece("Goods/Logs")]
    static void Logs(Sculpture s)
    {
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 4 - row; i++)
            {
                s.Skin = Skin.OldWood(i % 2 == 0 ? "#8a6a4a" : "#76583c");
                // Rows hold 4, 3 and 2 logs. Dividing by 2f keeps the half, so row 0 starts at
                // -0.186 and row 1 at -0.124, in the hollows. The row step of 0.105 is less than
                // the thickness of 0.124 for the same reason.
                var (y, z) = (0.062f + 0.105f * row, (i - (3 - row) / 2f) * 0.124f);
                // One shift for each log, used by the rod and both end discs so that they stay
                // together.
                var slip = s.Chance(-0.04f, 0.04f);
                s.Rod(new(slip - 0.3f, y, z), new(slip + 0.3f, y, z), 0.062f, 6);
                s.Skin = Skin.Wood("#c9a273");
                foreach (var end in (ReadOnlySpan<float>)[-1, 1])
                    using (s.At(slip + end * 0.3f, y, z, new Vector3(0, 0, -90 * end))) s.Disc(0.062f, 0, 6);
            }
        s.Skin = Skin.Rope("#a8926a");
        // The rope passes over the top row, whose highest point is 0.334, and stops near the
        // ground on both sides without closing underneath.
        s.Tube([new(0.12f, 0.01f, 0.26f), new(0.12f, 0.13f, 0.25f), new(0.12f, 0.345f, 0.06f), new(0.12f, 0.345f, -0.06f), new(0.12f, 0.13f, -0.25f), new(0.12f, 0.01f, -0.26f)], 0.012f, 3);
    }

    /// <summary>A coil of mooring rope with its loose end.</summary>
    [Piece("Goods/Rope")]
    static void Rope(Sculpture s)
    {
        s.Skin = Skin.Rope("#b59a68");
        const int turns = 3, steps = 12;
        // Indexes 0 to 36 hold the coil and the last three the loose end. The 4 is one closing
        // point plus those three, so a longer end needs a larger number here.
        var path = new Vector3[turns * steps + 4];
        for (var i = 0; i <= turns * steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / steps);
            // Each turn draws in by 0.03 and climbs 0.055, so neighbouring turns are about 0.063
            // apart, less than the rope's 0.072, and press together.
            var r = 0.21f - 0.03f * i / steps;
            path[i] = new(sin * r, 0.04f + 0.055f * i / steps, cos * r);
        }
        path[^3] = new(0.13f, 0.19f, 0.17f);
        path[^2] = new(0.24f, 0.06f, 0.25f);
        path[^1] = new(0.38f, 0.035f, 0.2f);
        s.Tube(path, 0.036f, 4);
    }

    /// <summary>A sculling oar lying along x, blade to the right.</summary>
    [Piece("Goods/Oar")]
    static void Oar(Sculpture s)
    {
        s.Skin = Pale;
        // The shaft runs to 0.55 and the blade starts at 0.5, so the two overlap by 5 cm.
        s.Tube([new(-1.25f, 0.04f, 0), new(-0.4f, 0.035f, 0), new(0.55f, 0.035f, 0)], 0.028f, 5, t => 0.8f + 0.3f * t);
        // Min holds the sine at its peak from about v = 0.75, so the blade widens from 0.05 to
        // 0.18 and then stays wide; without it the end would narrow.
        s.Surface(2, 4, (u, v) => new(0.5f + 0.75f * v, 0.035f + 0.012f * MathF.Sin(u * MathF.PI), (0.5f - u) * (0.05f + 0.13f * MathF.Sin(MathF.Min(v * 2.1f, 1.57f)))));
        // The underside bends the other way and mirrors z to face down; both halves meet along the
        // edges at 0.035.
        s.Surface(2, 4, (u, v) => new(0.5f + 0.75f * v, 0.035f - 0.012f * MathF.Sin(u * MathF.PI), (u - 0.5f) * (0.05f + 0.13f * MathF.Sin(MathF.Min(v * 2.1f, 1.57f)))));
        s.Rod(new(-1.24f, 0.04f, -0.09f), new(-1.24f, 0.04f, 0.09f), 0.018f, 5, true);
    }

    /// <summary>A two-wheeled cart, its shafts along z and its load bed at half height.</summary>
    [Piece("Goods/HandCart")]
    static void HandCart(Sculpture s)
    {
        s.Skin = Worn;
        s.Boards(0, 0.46f, -0.1f, 0.86f, 0.04f, 1.7f, 4, Faces.Bottom);
        s.Skin = Wood;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Beam(new(side * 0.4f, 0.42f, -0.95f), new(side * 0.34f, 0.5f, 1.5f), 0.06f, 0.055f);
            s.Box(side * 0.42f, 0.8f, -0.1f, 0.04f, 0.06f, 1.6f);
            // The posts reach from inside the bed to inside the rail above, so they need no top or
            // bottom.
            foreach (var z in (ReadOnlySpan<float>)[-0.86f, -0.1f, 0.66f]) s.Box(side * 0.42f, 0.63f, z, 0.04f, 0.32f, 0.05f, Faces.Top | Faces.Bottom, 0.006f);
            // The centre is 0.34 high, equal to the wheel's radius, so the rim touches the ground.
            // The axle below repeats this height and z and must move with it.
            Wheel(s, side * 0.54f, 0.34f, -0.15f);
        }
        s.Rod(new(-0.56f, 0.34f, -0.15f), new(0.56f, 0.34f, -0.15f), 0.03f, 5);
        s.Beam(new(-0.38f, 0.5f, 1.42f), new(0.38f, 0.5f, 1.42f), 0.04f, 0.04f);
    }

    static void Wheel(Sculpture s, float x, float y, float z)
    {
        // The wheel is turned about y, then rolled by 90 degrees so that its axis lies along x
        // like the axle.
        using var _ = s.At(x, y, z, new Vector3(0, 0, 90));
        s.Skin = Skin.Wood("#6a4a30");
        // The first point is repeated at the end to close the square section of the rim.
        s.Turn(12, (0.28f, -0.025f), (0.34f, -0.025f), (0.34f, 0.025f), (0.28f, 0.025f), (0.28f, -0.025f));
        s.Turn(6, (0.001f, -0.06f), (0.06f, -0.05f), (0.06f, 0.05f), (0.001f, 0.06f));
        // Three bars across the full width make six spokes, and each runs 1 cm into the rim.
        for (var i = 0; i < 3; i++)
            using (s.Turned(60 * i)) s.Beam(new(0, 0, -0.29f), new(0, 0, 0.29f), 0.03f, 0.03f, without: Faces.Ends);
    }

    static void Seat(Sculpture s, Skin skin, float width, float height, float depth)
    {
        s.Skin = skin;
        s.Box(0, height - 0.022f, 0, width, 0.044f, depth, bevel: 0.014f);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
        {
            // Legs lean from 0.47 of the size at the floor to 0.36 and 0.34 at the top, ending 14
            // mm inside the seat.
            foreach (var z in (ReadOnlySpan<float>)[-1, 1])
                s.Beam(new(x * width * 0.47f, 0, z * depth * 0.47f), new(x * width * 0.36f, height - 0.03f, z * depth * 0.34f), 0.034f, 0.034f, Vector3.UnitX, Faces.Ends);
            s.Beam(new(x * width * 0.42f, height * 0.4f, -depth * 0.38f), new(x * width * 0.42f, height * 0.4f, depth * 0.38f), 0.022f, 0.026f, without: Faces.Ends);
        }
    }

    static void Board(Sculpture s, Skin skin, float width, float height, float depth)
    {
        s.Skin = skin;
        // Boards wider than 1.5 get three planks: TableLong has centres at -0.25, 0 and 0.25,
        // Table at -0.23 and 0.23, with 4 mm between planks.
        var planks = width > 1.5f ? 3 : 2;
        for (var i = 0; i < planks; i++)
            s.Box(0, height - 0.025f, (i - (planks - 1) / 2f) * depth / planks, width, 0.05f, depth / planks - 0.004f, Faces.Bottom, 0.008f);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
            foreach (var z in (ReadOnlySpan<float>)[-1, 1])
                s.Block(x * (width / 2 - 0.09f), 0, z * (depth / 2 - 0.08f), 0.065f, height - 0.05f, 0.065f, Faces.Top | Faces.Bottom);
        s.Skin = skin.Darker(0.15f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The aprons share the legs' centre lines and end inside them, so their ends are
            // dropped. They stop 5 mm below the planks.
            s.Box(0, height - 0.11f, side * (depth / 2 - 0.08f), width - 0.2f, 0.11f, 0.03f, Faces.Ends | Faces.Top, 0);
            s.Box(side * (width / 2 - 0.09f), height - 0.11f, 0, 0.03f, 0.11f, depth - 0.2f, Faces.Front | Faces.Back | Faces.Top, 0);
        }
    }

    /// <summary>A chest of slats with corner posts; its lid is flat and bears more chests.</summary>
    static void Slatted(Sculpture s, float width, float height, float depth, int slats)
    {
        s.Skin = Skin.OldWood("#5f4830");
        // A dark core 2.5 cm inside the outer size, seen through the gaps between slats.
        s.Box(0, height / 2, 0, width - 0.05f, height - 0.03f, depth - 0.05f, Faces.Top | Faces.Bottom, 0);
        s.Skin = Worn;
        var each = height / slats;
        for (var i = 0; i < slats; i++)
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                // Slats are 2 cm narrower than their pitch. The side decides which face points
                // inwards and can be dropped.
                s.Box(0, each * (i + 0.5f), side * (depth / 2 - 0.012f), width - 0.02f, each - 0.02f, 0.024f, (side > 0 ? Faces.Back : Faces.Front) | Faces.Ends, 0);
                s.Box(side * (width / 2 - 0.012f), each * (i + 0.5f), 0, 0.024f, each - 0.02f, depth - 0.02f, (side > 0 ? Faces.Left : Faces.Right) | Faces.Front | Faces.Back, 0);
            }
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
            foreach (var z in (ReadOnlySpan<float>)[-1, 1])
                s.Box(x * (width / 2 - 0.025f), height / 2 - 0.006f, z * (depth / 2 - 0.02f), 0.06f, height - 0.012f, 0.05f,
                    Faces.Bottom | Faces.Top | (x > 0 ? Faces.Left : Faces.Right) | (z > 0 ? Faces.Back : Faces.Front), 0.006f);
        // The lid is centred half its thickness below height, so its top is exactly at height and
        // a stacked chest goes up by that much.
        s.Boards(0, height - 0.012f, 0, width, 0.024f, depth, 2, Faces.Bottom);
    }
}
