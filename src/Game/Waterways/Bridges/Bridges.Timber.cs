namespace Reedhaven;

// Bridges of ready-made timber pieces, which galleries and boardwalks share.
public static partial class Bridges
{
    /// <summary>Pieces are modelled so many times larger than the town.</summary>
    const float PieceScale = 0.2f;

    /// <summary>A piece of the timber kit, null when the scene has none.</summary>
    static Mesh? TimberPiece(string name) => Houses.Asia.GetValueOrDefault(name);

    /// <summary>Adds all parts of a piece, each to its material: dark and light wood, white wall, stone and light stone.</summary>
    static void PutParts(HouseParts P, Palette look, in Matrix4x4 M, string name)
    {
        var any = false;
        Part("_D", P.timber, BridgeWood, M);
        Part("_L", P.timber, BridgeWoodLight, M);
        Part("_W", P.plaster, BridgeWall, M);
        Part("_S", P.stone, look.Granite, M);
        Part("_S.001", P.stone, look.GraniteLight, M);
        if (!any) Log.Once($"[Bridges] the timber kit has no \"{name}\"");

        void Part(string suffix, GeoBuilder g, Color colour, in Matrix4x4 M)
        {
            if (TimberPiece(name + suffix) is not { } mesh) return;
            g.Add(mesh, M, colour);
            any = true;
        }
    }

    /// <summary>Stretches a piece, which runs from its origin towards −x, over a length.</summary>
    /// <param name="native">The length at which it was modelled.</param>
    static void Put(HouseParts P, Palette look, in Matrix4x4 F, string name, float x, float y, float z, float len, bool flip, float native) =>
        PutParts(P, look, F * Geo.Mat(x, y, z, len / native, PieceScale, PieceScale, flip ? MathF.PI : 0), name);

    /// <summary>A roofed timber bridge with a rail on either side, or with a bench and a half wall.</summary>
    static void TimberBridge(HouseParts P, Palette look, Plan b, Noise.Rng r, bool half)
    {
        var (S, F) = (b.S, b.F);
        var L = S + 0.44f;
        var bays = Math.Max(2, Maths.Round(L / 0.4f));
        var bay = L / bays;

        // Planks and sides
        var benchFirst = r.Next() < 0.5f;
        var (near, far) = !half ? ("rail", "rail") : benchFirst ? ("bench", "halfwall") : ("halfwall", "bench");
        for (var i = 0; i < bays; i++)
        {
            var from = i * bay - 0.22f;
            var to = from + bay;
            Put(P, look, F, "deck", to, TimberDeck, 0, bay, false, 2);
            Put(P, look, F, near, to, TimberDeck, -0.182f, bay, false, 2);
            Put(P, look, F, far, from, TimberDeck, 0.182f, bay, true, 2);
        }

        // Posts, beams and lanterns
        for (var j = 0; j <= bays; j++)
        {
            var x = j * bay - 0.22f;
            PutParts(P, look, F * Geo.Mat(x, TimberDeck, 0, PieceScale, PieceScale, PieceScale), "posts");
            if (j % 2 == 1 && j < bays) Houses.Lantern(P, F, new Vector3(x, 0.92f, 0), 0.06f);
        }
        var beams = Math.Max(1, Maths.Round(L / 0.8f));
        for (var k = 1; k <= beams; k++) Put(P, look, F, "beams4", L * k / beams - 0.22f, TimberDeck, 0, L / beams, false, 4);

        // Abutments
        foreach (var x in (ReadOnlySpan<float>)[-0.16f, S + 0.16f])
            PutParts(P, look, F * Geo.Mat(x, -0.25f, 0, 0.144444f, 0.566f, 0.21f), "abut");

        // Roof
        var tiles = r.Next() < 0.5f ? 0 : 2;
        TimberRoof(P, F * Geo.Frame(S / 2f, TimberDeck, 0, 0), L, 0.08f, tiles, new Houses.Rand(r.Next()));
    }

    /// <summary>A tiled roof over a timber way, boarded below, for here one looks up into it.</summary>
    static void TimberRoof(HouseParts P, Matrix4x4 F, float L, float over, int tiles, Houses.Rand r)
    {
        const float wide = 0.404f, height = 0.544f, rise = 0.1638f;
        var style = Houses.DefaultStyle;
        (style.eave, style.tiles) = (-0.08f, tiles);
        var end = new Houses.RoofEnds(over, Houses.End.Gable);
        Houses.GableRoof(P, F, L, wide, height, r, end, end, true, rise, style);

        const int strips = 4;
        var boards = new TriList();
        for (var s = -1; s <= 1; s += 2)
            for (var n = 0; n < strips; n++)
            {
                var (inner, outer) = (At(n, s), At(n + 1, s));
                boards.Face(new Vector3(0, -1, -0.3f * s), inner with { X = -L / 2 }, inner with { X = L / 2 }, outer with { X = L / 2 }, outer with { X = -L / 2 });
            }
        P.timber.AddTris(boards, F, BridgeWood);

        // Just below the hollow slope of the tiles
        static Vector3 At(int n, int s)
        {
            var z = (wide / 2 + 0.01f) * n / strips;
            return new Vector3(0, height - 0.055f + rise * MathF.Pow(1 - z / 0.312f, 1.45f), s * z);
        }
    }
}
