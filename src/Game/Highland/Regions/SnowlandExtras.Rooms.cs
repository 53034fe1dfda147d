using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Small rooms with walls of their own: side rooms, lofts, huts
public static partial class SnowlandExtras
{
    /// <summary>Whitewash over stones, boards, logs, or bare stones.</summary>
    public enum Fabric { Wash, Boards, Logs, Rubble }

    /// <summary>An opening in a room's wall.</summary>
    /// <param name="x">Its middle along the face.</param>
    /// <param name="sill">Its foot above the floor.</param>
    /// <param name="walk">A doorway.</param>
    /// <param name="serving">A hatch or counter. An opening that is neither becomes a window.</param>
    public readonly record struct RoomCut(int face, float x, float sill, float w, float h, bool walk = false, bool serving = false)
    {
        /// <summary>Nothing closes it: one looks into the room.</summary>
        public bool Open => walk || serving;
    }

    /// <summary>How thick the walls of rooms are.</summary>
    const float RoomWall = 0.093f;

    /// <summary>How much the walls of a fabric lean.</summary>
    public static float RoomBatter(Fabric fabric) => fabric is Fabric.Wash or Fabric.Rubble ? 0.036f : 0;

    /// <summary>Four walls with their doors and windows, without a floor or roof.</summary>
    public static void InhabitedRoom(
        HouseParts p, Matrix4x4 f, float x, float z, float w, float d, float floor, float h, Fabric fabric, Color finish, Noise.Rng r, RoomCut[] cuts)
    {
        var skin = new WallSkin(f, x, z, w, d, floor, h, RoomBatter(fabric));
        List<Vector4> holes = [];
        for (var face = 0; face < 4; face++)
        {
            holes.Clear();
            foreach (var cut in cuts)
                if (cut.face == face) holes.Add(new(cut.x - cut.w / 2, cut.x + cut.w / 2, floor + cut.sill, floor + cut.sill + cut.h));

            var walls = fabric is Fabric.Wash or Fabric.Rubble ? p.plaster : p.timber;
            var first = walls.Count;
            if (fabric == Fabric.Wash) FaceSlab(walls, skin, face, RoomWall, holes, Aged(finish, 0.53f));
            else if (fabric == Fabric.Rubble) BondedGalleryFace(p, skin, face, holes, finish, r);
            else TimberFace(walls, skin, face, holes, finish, fabric == Fabric.Logs);
            Shade(walls, first, skin.Face(face).Vector(Vector3.UnitZ));
        }

        foreach (var cut in cuts)
        {
            if (cut.face is < 0 or > 3) continue;
            var O = skin.At(cut.face, cut.x, floor + cut.sill + cut.h / 2, 0);
            if (!cut.Open)
            {
                // Bare stones bulge out of the wall
                if (fabric == Fabric.Rubble) O *= Matrix4x4.Translate(new Vector3(0, 0, 0.011f));
                AddTibetanWindow(p, O, default, cut.w / 0.86f, cut.h / 0.86f, boldBaka: false, xiangbu: false, Inhabited(O.Translation), flowers: false, 0.5f, r, 0.079f);
                continue;
            }
            foreach (var side in BothSides) p.timber.Box(O, side * (cut.w / 2 + 0.012f), 0, -0.04f, 0.043f, cut.h + 0.045f, 0.131f, TimberDark);
            p.timber.Box(O, 0, cut.h / 2 + 0.025f, -0.017f, cut.w + 0.113f, 0.058f, 0.169f, TimberCedar);
            if (p.kit is { } kit) Depth(kit.glow, skin, cut.face);
        }

        if (fabric == Fabric.Wash) Masonry(p, skin, finish, 0.29f, 0.53f, r, 15, 0.3f, false, ClearCut);

        // Stones keep away from openings
        bool ClearCut(int side, float left, float right, float y)
        {
            foreach (var cut in cuts)
                if (cut.face == side && left < cut.x + cut.w / 2 + 0.055f && right > cut.x - cut.w / 2 - 0.055f
                    && y < cut.sill + cut.h + 0.07f && y + 0.168f > cut.sill - 0.066f) return true;
            return false;
        }
    }

    /// <summary>An upright wall of boards or logs, its courses locked with those of its neighbours at the corners.</summary>
    static void TimberFace(GeoBuilder g, WallSkin s, int face, List<Vector4> holes, Color finish, bool logs)
    {
        var courses = Math.Max(3, Maths.Round(s.h / 0.123f));
        var high = s.h / courses;
        var F = s.Face(face);
        var middle = s.Half0(face) - RoomWall / 2;
        List<float> xs = [], ys = [];
        for (var k = 0; k < courses; k++)
        {
            var end = s.Span(face) / 2 - ((k + face) % 2 == 0 ? -0.033f : 0.085f);
            float bottom = s.y0 + high * k, top = bottom + high;
            xs.Clear();
            ys.Clear();
            xs.AddRange([-end, end]);
            ys.AddRange([bottom, top]);
            foreach (var hole in holes)
            {
                if (bottom >= hole.W || top <= hole.Z) continue;
                xs.AddRange([hole.X, hole.Y]);
                if (bottom < hole.Z) ys.Add(hole.Z);
                if (top > hole.W) ys.Add(hole.W);
            }
            xs.Sort();
            ys.Sort();

            var wood = Aged(Geo.Mix(finish, TimberDark, (3 * k + face) % 4 * 0.08f), 0.49f);
            for (var i = 1; i < xs.Count; i++)
                for (var j = 1; j < ys.Count; j++)
                {
                    float length = xs[i] - xs[i - 1], height = ys[j] - ys[j - 1], x = (xs[i] + xs[i - 1]) / 2, y = (ys[j] + ys[j - 1]) / 2;
                    if (length < 0.003f || height < 0.003f || Open(x, y)) continue;
                    if (logs && height > 0.98f * high) g.Add(Geo.CylClosed, F * Geo.Mat(x, y, middle, 0.53f * high, length, 0.062f, 0, 0, MathF.PI / 2), wood);
                    else g.Box(F, x, y, middle, length, height - 0.0009f, RoomWall - 0.004f * (k % 3), wood);
                }
        }

        bool Open(float x, float y)
        {
            foreach (var hole in holes)
                if (hole.X < x && x < hole.Y && hole.Z < y && y < hole.W) return true;
            return false;
        }
    }

    /// <summary>What a wall turns into the room lies in its shade.</summary>
    /// <param name="outwards">Where its other side looks.</param>
    static void Shade(GeoBuilder g, int first, Vector3 outwards)
    {
        outwards = Maths.Normalise(outwards);
        for (var i = first; i < g.Count; i++)
            if (Vector3.Dot(g.nor[i], outwards) < -0.5f) g.col[i] = Geo.Shade(g.col[i], 0.3f);
    }

    /// <summary>The far wall as one sees it through an opening.</summary>
    static void Depth(GeoBuilder glow, WallSkin s, int face)
    {
        var F = s.Face(face);
        float back = 0.155f - s.Half0(face), half = s.Half0(face + 1) - 0.15f, top = s.Top - 0.03f;
        Span<Vector3> rim = [At(-half, s.y0), At(half, s.y0), At(half, top), At(-half, top)];
        Glow(glow, At(0.3f * half, Maths.Lerp(s.y0, top, 0.62f)), rim, F.Vector(Vector3.UnitZ), 0.3f);

        Vector3 At(float x, float y) => F.Point(new Vector3(x, y, back));
    }

    /// <summary>The inside of a home: in darkness by day, at night in the light of a lamp that fades towards the rim.</summary>
    /// <param name="towards">Where one looks in from.</param>
    static void Glow(GeoBuilder glow, Vector3 lamp, ReadOnlySpan<Vector3> rim, Vector3 towards, float light)
    {
        towards = Maths.Normalise(towards);
        var first = glow.Count;
        Corner(lamp, light);
        foreach (var p in rim) Corner(p, 0.12f * light);
        for (var i = 0; i < rim.Length; i++)
        {
            int a = i, b = (i + 1) % rim.Length;
            if (Vector3.Dot(Vector3.Cross(rim[a] - lamp, rim[b] - lamp), towards) < 0) (a, b) = (b, a);
            glow.Triangle(first, first + 1 + a, first + 1 + b);
        }

        // Dim light is redder
        void Corner(Vector3 p, float light) => glow.Corner(p, towards, Geo.Shade(Geo.Mix(Kit.Lamp[0], GlowWarm, light), light), default, new Vector2(-1, 0));
    }

    /// <summary>What one sees of a home through its open door: a rug, and jars on a shelf at the far wall.</summary>
    /// <param name="inside">On the floor in the doorway, out of the house along +z.</param>
    /// <param name="door">Its width; the room is so high and deep.</param>
    static void BehindDoor(HouseParts p, in Matrix4x4 inside, float door, float high, float deep)
    {
        const float Dim = 0.5f;
        float rug = 1.2f * door, middle = -0.38f * deep, length = 0.42f * deep;
        p.paint.Box(inside, 0, 0.003f, middle, rug, 0.006f, length, Geo.Shade(Bianma, 0.8f));
        p.paint.Box(inside, 0, 0.005f, middle, rug - 0.07f, 0.006f, length - 0.07f, Geo.Shade(OchreWall, Dim));
        p.paint.Box(inside, 0, 0.007f, middle, rug - 0.12f, 0.006f, length - 0.12f, Geo.Shade(RedWall, Dim));

        float shelf = 1.7f * door, back = 0.21f - deep;
        foreach (var side in BothSides) p.timber.Box(inside, side * shelf / 2, 0.3f * high, back, 0.03f, 0.6f * high, 0.13f, Geo.Shade(TimberWarm, Dim));
        for (var board = 0; board < 3; board++)
        {
            var top = (0.18f + 0.2f * board) * high;
            p.timber.Box(inside, 0, top - 0.0125f, back, shelf, 0.025f, 0.13f, Geo.Shade(TimberWarm, Dim));
            foreach (var side in BothSides)
                if (board != 1 || side > 0) p.timber.Add(ShelfJar, inside * Geo.Frame(0.26f * shelf * side, top, back, 0), Geo.Shade((board + side) % 2 == 0 ? darkClay : clay, 0.7f));
        }
    }

    /// <summary>The same for a house that players set down: by night light falls out of it.</summary>
    /// <param name="door">The middle of its threshold, on a front towards +z.</param>
    static void OpenHome(HouseParts p, in Matrix4x4 f, Vector3 door, float wide, float high, float deep)
    {
        BehindDoor(p, f * Matrix4x4.Translate(door), wide, high, deep);
        TibetanHouses.Glow(p, f, door + new Vector3(0, 0.5f * high, 0.15f), 0.6f);
    }

    /// <summary>Whether there is light behind a window in the evening: behind six of ten.</summary>
    static bool Inhabited(Vector3 at) => Noise.Hash(Maths.Round(41 * at.Z), Maths.Round(41 * at.Y), Maths.Round(41 * at.X)) < 0.6f;

    /// <summary>The lamp of a house that stands open, lit while its people are up.</summary>
    /// <param name="front">The door's frame, out of the house along +z.</param>
    static void DoorLamp(HouseParts p, in Matrix4x4 front)
    {
        if (p.kit is not { } kit) return;
        var inside = front.Point(new Vector3(0, 0, -0.3f));
        kit.lamps.Add(new Vector4(front.Point(new Vector3(0, 0, 0.16f)), 0.5f));
        kit.lampCells.Add(Grid.CellOnMap(inside.X) + Grid.N * Grid.CellOnMap(inside.Z));
    }

    /// <summary>The flat roof of a room whose walls end at a height.</summary>
    /// <param name="snow">With a parapet of brushwood and a bed of snow.</param>
    public static void HabitatCap(HouseParts p, Matrix4x4 f, float x, float z, float w, float d, float y, bool snow)
    {
        var joists = Maths.Ceil(w / 0.226f);
        for (var i = 0; i < joists; i++) p.timber.Box(f, x + ((i + 0.5f) / joists - 0.5f) * w, y + 0.029f, z, 0.064f, 0.058f, d + 0.09f, Aged(TimberCedar, 0.53f));
        // What closes the gaps between them, set back into their shade
        p.timber.Box(f, x, y + 0.029f, z, w - 0.07f, 0.058f, d - 0.07f, TimberDark);
        p.timber.Box(f, x, y + 0.084f, z, w + 0.055f, 0.054f, d + 0.057f, TimberDark);
        if (!snow) return;
        p.plaster.Box(f, x, y + 0.154f, z, w + 0.012f, 0.086f, d + 0.014f, Aged(Bianma, 0.48f));
        p.stone.Box(f, x, y + 0.209f, z, w + 0.051f, 0.025f, d + 0.055f, StoneDark);

        // The snow lies behind a rim
        const float Thick = 0.055f;
        foreach (var side in BothSides)
        {
            p.stone.Box(f, x, y + 0.231f, z + side * (d + 0.055f - Thick) / 2, w + 0.051f, CapRim - 0.2215f, Thick, StoneDark);
            p.stone.Box(f, x + side * (w + 0.051f - Thick) / 2, y + 0.231f, z, Thick, CapRim - 0.2215f, d + 0.055f - 2 * Thick, StoneDark);
        }
        RoofSnow(p, f, new(x, y + 0.2215f, z), w + 0.02f, d + 0.02f, 0.045f);
    }

    /// <summary>The height of a snowy roof's rim above the walls. It reaches 0.0275 beyond them.</summary>
    const float CapRim = 0.2405f;

    /// <summary>Snow on a roof or wall, deeper while more of it falls.</summary>
    /// <param name="at">The middle of what it lies on.</param>
    internal static void RoofSnow(HouseParts p, in Matrix4x4 f, Vector3 at, float w, float d, float high)
    {
        var first = p.plaster.Count;
        SnowBed(p.plaster, f, at, w, d, high);
        SnowlandPowder.Sheltered(p.plaster, first, f.Point(at with { Y = at.Y + 0.6f * high }).Y);
    }
}
