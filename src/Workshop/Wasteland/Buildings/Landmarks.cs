/*
 * Builds three one-off buildings shape by shape on a Sculpture and pairs them with their ids in
 * All. That table is the only way in, as the methods are private, so a new building needs a method
 * and a row. Boiler and Church leave their walls to Plans.Make and add the stack, pipe and spire
 * by hand. A skin holds until the next one is set, so the order of statements decides what each
 * shape wears.
 */
namespace Reedhaven.Workshop;

/// <summary>Buildings that no plan of bays can tell: they make the town's skyline.</summary>
static class Landmarks
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("ind.industrial-water-tower", WaterTower),
        ("td.TD_Kotelinia",            Boiler),
        ("apoc.church",                Church),
    ];

    static void WaterTower(Sculpture s)
    {
        s.Skin = Ruined.Iron("#7a6c60");
        for (var k = 0; k < 6; k++)
        {
            var (a, b) = (MathF.SinCos(k * MathF.Tau / 6), MathF.SinCos((k + 1) * MathF.Tau / 6));
            s.Rod(new(a.Sin * 2.6f, 0, a.Cos * 2.6f), new(a.Sin * 1.9f, 9, a.Cos * 1.9f), 0.13f, 5);
            for (var i = 0; i < 3; i++)
            {
                // The legs lean from 2.6 at the foot to 1.9 at height 9, so braces and rings take
                // the radius of their own height: at 3 it is 2.6 - 0.7 * 3 / 9 = 2.37.
                float y0 = 3 * i, y1 = y0 + 3, r0 = 2.6f - 0.7f * y0 / 9, r1 = 2.6f - 0.7f * y1 / 9;
                s.Rod(new(a.Sin * r0, y0, a.Cos * r0), new(b.Sin * r1, y1, b.Cos * r1), 0.035f, 3);
                s.Rod(new(a.Sin * r1, y1, a.Cos * r1), new(b.Sin * r1, y1, b.Cos * r1), 0.06f, 4);
            }
        }
        s.Rod(new(0, 0, 0), new(0, 9, 0), 0.22f, 8);
        s.Skin = Ruined.Painted("#9fb0a8");
        s.Turn(20, (0.3f, 8.3f), (1.5f, 8.7f), (2.4f, 9.6f), (2.45f, 12.4f), (2.55f, 12.45f), (1.4f, 13.5f), (0.2f, 13.9f), (0.001f, 14.1f));
        s.Skin = Ruined.Iron();
        s.Turn(20, (2.46f, 9.55f), (2.95f, 9.55f), (2.95f, 9.63f), (2.46f, 9.63f));
        s.Hoop(2.93f, 10.5f, 0.03f, 20, 3);
        for (var k = 0; k < 20; k++) { var (sn, cs) = MathF.SinCos(k * MathF.Tau / 20); s.Rod(new(sn * 2.93f, 9.6f, cs * 2.93f), new(sn * 2.93f, 10.5f, cs * 2.93f), 0.02f, 3); }
    }

    static void Boiler(Sculpture s)
    {
        Plans.Make(s, new(4, 4, 3.1f, 4.4f, "RwwW") { Back = "wwww", Wall = Ruined.Brick("#7f5040"), Trim = Ruined.Concrete(), Top = Ruined.Felt("#6a665f") });
        s.Skin = Ruined.Brick("#93604a");
        // The last two points turn inwards and down from 16 to 14, which gives the stack an open
        // mouth instead of a flat lid.
        using (s.At(0, 0, 2.4f)) s.Turn(14, (1, 0), (0.95f, 1), (0.55f, 15.2f), (0.68f, 15.4f), (0.66f, 16), (0.45f, 16), (0.45f, 14));
        s.Skin = Ruined.Iron();
        // The pipe ends about 0.81 from the stack's axis, which is close to the stack's radius at
        // height 5.8, so the two meet.
        s.Tube([new(-3, 4.4f, 1), new(-3, 5.6f, 1.2f), new(-0.7f, 5.8f, 2)], 0.35f, 10);
    }

    static void Church(Sculpture s)
    {
        using (s.At(0, 0, 1.6f)) Plans.Make(s, new(2, 4, 3.8f, 4.6f, "##") { Back = "##", Left = "wwww", Right = "wwww", Wall = Ruined.Boards("#cfc8b6"), Trim = Ruined.Wood("#d8d0bc"), Top = Ruined.Felt("#5f4a42"), Roof = Plans.Roof.Gable, Cornice = false });
        using (s.At(0, 0, -7))
        {
            Plans.Make(s, new(1, 1, 3.2f, 3.9f, "D/w/o") { Back = "#/#/o", Left = "#/w/o", Right = "#/w/o", Wall = Ruined.Boards("#cfc8b6"), Trim = Ruined.Wood("#d8d0bc"), Top = Ruined.Felt(), Parapet = 0 });
            s.Skin = Ruined.Felt("#5f4a42");
            using (s.Turned(45)) s.Turn(4, (2.5f, 11.6f), (1.6f, 12.4f), (0.001f, 17.2f));
        }
    }
}
