namespace Reedhaven;

public static partial class Houses
{
    /// <summary>How far up the roofs between two storeys go.</summary>
    const float TowerSkirt = 0.42f;

    /// <summary>Few look closely at the roofs of a tower.</summary>
    static RoofStyle TowerStyle => DefaultStyle with { lean = true };

    /// <summary>The stone platform of a tower and the steps up to it.</summary>
    static void Platform(HouseParts P, in Matrix4x4 T, Rand r)
    {
        P.stone.Box(T * Geo.Mat(0, 0.07f, 0, 1.86f, 0.14f, 1.86f), Geo.Vary(Stone, r.N(), 0.12f));
        for (var q = 0; q < 3; q++)
            P.stone.Box(T * Geo.Mat(0, 0.023f + 0.023f * q, 1.11f - 0.06f * q, 0.6f, 0.046f + 0.046f * q, 0.12f), Stone);
    }

    /// <summary>The kit's white pagoda, with lanterns under some corners of its lowest roof.</summary>
    public static void Pagoda(HouseParts P, Matrix4x4 T, Rand r)
    {
        Platform(P, T, r);
        P.kit.Put(KitPart.Pagoda, T, new Vector3(0, 0.14f, 0), 0, new Vector3(3.2f));
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2)
                if (r.N() < 0.5f) Lantern(P, T, new Vector3(0.42f * x, 0.49f, 0.42f * z), 0.06f);
    }

    /// <summary>Three timber storeys that grow narrower, the lowest with an arcade, the others with balconies.</summary>
    public static void Tower(HouseParts P, Matrix4x4 T, Rand r)
    {
        //  width  height over   rise
        ReadOnlySpan<(float, float, float, float)> storeys =
        [
            (1.24f, 0.52f, 0.4f,  0.55f),
            (0.98f, 0.44f, 0.34f, 0.48f),
            (0.74f, 0.4f,  0.3f,  0.46f),
        ];
        Platform(P, T, r);
        var foot = 0.14f;
        for (var s = 0; s < 3; s++)
        {
            var (width, height, over, rise) = storeys[s];
            var half = width / 2;
            if (s == 0) Arcade(P, T, half + 0.2f, foot, height, r);
            else
            {
                var reach = half + 0.12f;
                P.timber.Box(T * Geo.Mat(0, foot + 0.01f, 0, 2 * reach, 0.03f, 2 * reach), Timber);
                for (var side = 0; side < 4; side++) Rail(P, Quarter(T, side), -reach, reach, foot + 0.025f, reach, 0, 0.11f);
            }

            // Walls of doors and windows
            P.timber.Box(T * Geo.Mat(0, foot + height / 2, 0, width, height, width), Geo.Vary(Timber, r.N(), 0.06f));
            Core(P, T, width, foot, foot + height + 0.14830247f * rise);
            var bays = s == 0 ? 4 : 3;
            var bay = width / bays;
            for (var side = 0; side < 4; side++)
                for (var k = 0; k < bays; k++)
                {
                    var x = bay * (k + 0.5f) - half;
                    var wall = Quarter(T, side);
                    if (s == 0 && side == 0 && k is 1 or 2)
                        P.kit.Put(KitPart.Door, wall, new Vector3(x, foot, half + 0.01f), 0, new Vector3((bay - 0.03f) / 2.05f, height * 0.88f / 2.59f, 0.1f));
                    else
                        P.kit.Put(KitPart.Window, wall, new Vector3(x, foot + 0.12f * height, half + 0.01f), 0, new Vector3((bay - 0.03f) / 1.6f, height * 0.7f / 2.06f, 0.1f));
                }

            var eave = foot + height - 0.02f;
            var tiles = Geo.Vary(Roof, r.N(), 0.04f);
            if (s == 2)
            {
                HipRoof(P, T, width, width, eave, rise, over, 0.14f, 0.24f, 1, tiles, TowerStyle);
                Finial(P, T, new Vector3(0, eave + rise + 0.09f, 0), 0.3f);
                return;
            }
            HipRoof(P, T, width, width, eave, rise, over, 0, 0.24f, TowerSkirt, tiles, TowerStyle);
            CornerLanterns(P, T, half + 0.75f * over, UnderCorner(width, eave, rise, over, 0.24f, half + 0.75f * over), 0.07f, high: s > 0);
            // A roof cut off there ends at this part of its rise
            foot += height + 0.14830247f * rise + 0.02f;
        }
    }

    /// <summary>Four posts along each side; those at the corners stand for both.</summary>
    static void Arcade(HouseParts P, Matrix4x4 T, float reach, float foot, float height, Rand r)
    {
        for (var m = 0; m < 4; m++)
            for (var side = -1; side <= 1; side += 2)
            {
                var along = reach * (2 * m / 3f - 1);
                Post(P, T, new Vector3(along, foot, side * reach), height, 0.03f, Timber, true, r);
                Post(P, T, new Vector3(side * reach, foot, along), height, 0.03f, Timber, true, r);
            }
    }

    /// <summary>Between its walls and its lifted eaves one would look through a storey to the sky.</summary>
    static void Core(HouseParts P, Matrix4x4 T, float width, float foot, float top) =>
        P.timber.Box(T * Geo.Mat(0, (foot + top) / 2, 0, width - 0.2f, top - foot, width - 0.2f), Lintel);

    static void CornerLanterns(HouseParts P, Matrix4x4 T, float away, float top, float size, bool high)
    {
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2) Lantern(P, T, new Vector3(x * away, top, z * away), size, high);
    }

    static Matrix4x4 Quarter(in Matrix4x4 T, int turns) => T * Geo.Frame(0, 0, 0, turns * MathF.PI / 2);
}
