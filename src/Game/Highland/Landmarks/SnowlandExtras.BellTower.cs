/*
 * Builds a two-storey tower: a drum between two walls on the ground, a timber deck on top of them,
 * and a bell under a gilded roof. BuildBellDrumTower works from the ground up and hands the drum
 * to LacedDrum and the bell to HungBell. The heights are plain numbers that rest on one another,
 * so a change to the walls has to be carried up through the beams, deck, columns and roof. The
 * bell and the barrel are lathe meshes of unit size, made on first use and kept while they are
 * alive, which their users scale to fit.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A great drum between two walls, and above it a bronze bell under a golden roof
public static partial class SnowlandExtras
{
    /// <summary>A bell with a wall, open below, its lip of radius 1 on the ground.</summary>
    public static Mesh OpenBell => field.Alive() ? field : field = Houses.Lathe("Open cast bronze bell",
    [
        new(0, 0.82f), new(0.34f, 0.78f), new(0.56f, 0.62f), new(0.75f, 0.31f), new(0.88f, 0.03f), new(0.98f, 0), new(1, 0.041f), new(0.91f, 0.095f),
        new(0.78f, 0.245f), new(0.76f, 0.293f), new(0.73f, 0.313f), new(0.59f, 0.698f), new(0.58f, 0.747f), new(0.45f, 0.89f), new(0.21f, 0.99f), new(0, 1),
    ], 24, round: true);

    /// <summary>The barrel of a drum.</summary>
    public static Mesh HideDrum => field.Alive() ? field : field = Houses.Lathe("Laced hide drum",
    [
        new(0, 0), new(0.83f, 0), new(0.9f, 0.047f), new(0.94f, 0.135f), new(1, 0.5f), new(0.94f, 0.865f), new(0.9f, 0.953f), new(0.83f, 1), new(0, 1),
    ], 20, round: true);

    static void BuildBellDrumTower(HouseParts p, Matrix4x4 F, Noise.Rng r)
    {
        // Floor is the result of a stack: the walls end at 1.376, the stone on them at 1.433, the
        // joists at 1.515 and the deck at 1.596, with the planks above. Each part sinks a few
        // thousandths into the one below, so no seam is open.
        const float Z = -0.1f, Ground = 0.236f, Floor = 1.613f;
        DockStone(p, F, 0, -0.12f, 2.81f, 2.45f, -0.31f, Ground, 4);
        AddStoneStaircase(p, F, new(0.05f, Ground, 1.098f), 0.8f, Ground, 0.34f, 4, -0.15f);
        foreach (var s in BothSides)
        {
            var x = 0.95f * s;
            var wall = Block(p, F, x, Z, 0.37f, 1.91f, Ground, 1.14f, 0.076f, WhiteWall, 0.52f, false);
            Masonry(p, wall, WhiteWall, 0.3f, 0.5f, r, s < 0 ? 9 : 3, 0.3f, true);
            p.timber.Box(F, x, 1.351f, Z, 0.358f, 0.051f, 1.84f, Bianma);
            p.stone.Box(F, x, 1.403f, Z, 0.413f, 0.06f, 1.974f, StoneDark);
        }
        LacedDrum(p, F);
        HangLantern(p, F, new(0, 1.431f, 0.83f), 1.3f);

        // Deck
        for (var j = -3; j <= 3; j++) p.timber.Box(F, 0, 1.473f, 0.31f * j + Z, 2.44f, 0.084f, 0.11f, TimberDark);
        p.timber.Box(F, 0, 1.553f, Z, 2.4f, 0.085f, 2.18f, TimberCedar);
        AddPlankDeck(p, F, 0, 1.604f, Z, 2.4f, 2.18f, 13, r, true);
        foreach (var s in BothSides)
        {
            var x = 0.944f * s;
            CourtColumn(p, F, x, -0.897f, Floor, 2.99f, 0.081f);
            CourtColumn(p, F, x, 0.697f, Floor, 2.99f, 0.081f);
            p.timber.Box(F, x, 2.938f, Z, 0.149f, 0.154f, 1.77f, TimberDark);
            AddBalustrade(p.timber, F, new(0.95f * s, 1.612f, -0.879f), new(0.95f * s, 1.612f, 0.674f), 0.235f, TimberDark, TimberRed);
        }
        p.timber.Box(F, 0, 2.901f, Z, 2.02f, 0.152f, 0.154f, TimberRed);
        // Moves the origin to the middle of the tower in z only, so heights in HungBell are still
        // counted from the tower's own zero.
        HungBell(p, F * Matrix4x4.Translate(new Vector3(0, 0, Z)));

        // Steps up to the deck, along the outside of the right wall
        for (var j = 0; j < 12; j++)
        {
            // Each step is a solid block from the ground up. The twelfth is 1.377 high and ends at
            // 0.236 + 1.377 = 1.613, which is Floor; the blocks are 0.001 deeper than their
            // spacing, so they touch.
            var high = (j + 1) * 1.377f / 12;
            p.stone.Box(F, 1.257f, Ground + high / 2, 0.8f - 0.146f * j, 0.255f, high, 0.147f, j % 2 == 0 ? StoneWarm : StoneLight);
        }

        CourtCanopy(p, F, 0, Z, 2.4f, 2.42f, 2.99f, false);
        AddTibetanGildedRoof(p, F, new(0, 3.214f, Z), 2.66f, 2.58f, 0.624f, false);
    }

    /// <summary>The drum lies on its cradle, its heads to the front and the back.</summary>
    static void LacedDrum(HouseParts p, Matrix4x4 F)
    {
        const float Length = 0.65f;
        // The quarter turn lays the barrel's own y along z, so in D a height means a distance from
        // the back head: 0 lies at z = -0.34 and Length at 0.31.
        var D = F * Geo.Mat(0, 0.793f, -0.34f, 1, 1, 1, 0, MathF.PI / 2);
        p.timber.Add(HideDrum, D * Geo.Mat(0, 0, 0, 0.37f, Length, 0.37f), TimberRed);
        foreach (var (head, stud) in (ReadOnlySpan<(float, float)>)[(0, -0.012f), (Length, 0.012f)])
        {
            p.paint.Add(Geo.Cyl16Closed, D * Geo.Mat(0, head, 0, 0.324f, 0.026f, 0.324f), EarthOchre);
            for (var j = 0; j < 16; j++)
            {
                var at = Radial(j * MathF.PI / 8, 0.306f);
                p.roof.Add(Geo.CylClosed, D * Geo.Mat(at.X, head + stud, at.Y, 0.013f, 0.02f, 0.013f), BurnishedGold);
            }
        }
        // Each cord runs from one rim to the other and moves on by a sixteenth of a turn, so the
        // end of cord 15 closes the ring.
        for (var i = 0; i < 16; i++)
        {
            // The cord bends over the belly in two pieces. A straight one between the rims would
            // pass the middle at a radius of 0.335 * cos(11.25°), about 0.329, and vanish inside
            // the barrel, which is 0.37 there.
            var belly = Cord(i + 0.5f, 0.371f, 0.326f);
            p.paint.Rod(D, Cord(i, 0.335f, 0.043f), belly, 0.009f, EarthOchre, Geo.CylClosed);
            p.paint.Rod(D, belly, Cord(i + 1, 0.335f, 0.607f), 0.009f, EarthOchre, Geo.CylClosed);
        }
        foreach (var z in (ReadOnlySpan<float>)[-0.26f, 0.216f])
        {
            p.timber.Box(F, 0, 0.289f, z, 1, 0.106f, 0.11f, TimberDark);
            foreach (var s in BothSides) p.timber.Beam(F, new(0.43f * s, 0.328f, z), new(0.22f * s, 0.534f, z), 0.08f, 0.08f, TimberCedar);
        }

        static Vector3 Cord(float i, float radius, float along)
        {
            var q = Radial(i * MathF.PI / 8, radius);
            return new Vector3(q.X, along, q.Y);
        }
    }

    /// <summary>The bell below its beam, and beside it the log that strikes it.</summary>
    static void HungBell(HouseParts p, Matrix4x4 B)
    {
        // This strap is a little larger than the beam in height and depth, 0.169 and 0.17 against
        // 0.152 and 0.154, so it shows on the outside.
        p.paint.Box(B, 0, 2.898f, 0, 0.07f, 0.169f, 0.17f, Iron);
        // Turned upright, the eye reaches about 0.11 up and down from 2.757, so it enters the
        // strap above and the crown of the bell below, which ends at 1.952 + 0.749 = 2.701.
        p.paint.Add(ForgedEye, B * Geo.Mat(0, 2.757f, 0, 0.35f, 0.3f, 0.22f, 0, MathF.PI / 2), Iron);
        p.roof.Add(OpenBell, B * Geo.Mat(0, 1.952f, 0, 0.447f, 0.749f, 0.447f), CopperWarm);
        p.roof.Add(Geo.Cyl10Closed, B * Geo.Mat(0, 2.683f, 0, 0.064f, 0.08f, 0.064f), BurnishedGold);
        // Each radius is slightly more than the bell's own at that height, such as 0.358 against
        // 0.349 at 2.134. A new bell profile or scale needs new radii.
        foreach (var (y, radius) in (ReadOnlySpan<(float, float)>)[(2.03f, 0.414f), (2.134f, 0.358f), (2.472f, 0.27f)])
            p.roof.Add(GiantWheelHoop, B * Geo.Mat(0, y, 0, radius, 0.021f, radius), BurnishedGold);

        // Clapper
        p.paint.Add(Geo.Cyl10Closed, B * Geo.Mat(0, 2.228f, 0, 0.031f, 0.559f, 0.031f), Iron);
        p.roof.Add(ManiCobbleMesh, B * Geo.Mat(0, 1.912f, 0, 0.069f, 0.099f, 0.069f), BurnishedGold);

        p.timber.Box(B, 0.595f, 2.857f, 0.1f, 0.108f, 0.093f, 1.12f, TimberDark);
        // The rods lean inwards to the log, whose axis at x = 0.58 stays outside the bell's lip of
        // radius 0.447.
        foreach (var z in (ReadOnlySpan<float>)[-0.33f, 0.337f]) p.paint.Rod(B, new(0.595f, 2.83f, z), new(0.581f, 2.194f, z), 0.01f, Iron, Geo.CylClosed);
        p.timber.Rod(B, new(0.58f, 2.18f, -0.55f), new(0.58f, 2.18f, 0.54f), 0.061f, TimberCedar, Geo.Cyl10Closed);
    }
}
