namespace Reedhaven;

// The body of a street house: plinth, walls, roof and chimney, and for the street side the order of everything before it.
public static partial class Houses
{
    /// <summary>
    /// Builds one block in a frame at the centre of its footprint: +x along the street, +z towards it. Part is "front" or
    /// "back" and names the block's own slots; only the street block has a facade. Returns the facade and the form of the roof.
    /// </summary>
    static (Facade? facade, int form) Block(
        HouseParts P, Matrix4x4 T, float Lf, float Wf, float H, Unit unit, HouseSpec spec, string part, bool street)
    {
        var walls = spec.Slot(part + "/walls");
        var bays = Math.Max(1, Maths.Round(Lf / BayWidth));

        Facade? facade = null;
        List<WallHole> holes = [];
        if (street)
        {
            facade = MakeFacade(unit.recipe, bays, unit.floors, unit.gallery, spec);
            facade.roof = unit.look?.roof2 ?? DefaultStyle;
            if (unit.porch) OpenOntoPorch(facade);
            holes = ShopCorners(facade, Lf, unit.floors == 1 ? H : Upper);
        }

        // Plinth
        P.stone.Box(T * Geo.Mat(0, 0.04f, 0.015f, Lf, Plinth, Wf + 0.05f), Geo.Vary(Stone, walls.N(), 0.12f));

        // Walls; the front stands apart where shop corners open it
        var plaster = Geo.Vary(Wall, walls.N(), 0.03f);
        var middle = (H - Plinth) / 2 + Plinth;
        if (holes.Count > 0)
        {
            P.plaster.Box(T * Geo.Mat(0, middle, -CornerDepth / 2, Lf, H - Plinth, Wf - CornerDepth), plaster);
            Wall2D(P.plaster, T, -Lf / 2, Lf / 2, Plinth, H, Wf / 2 - CornerDepth / 2, CornerDepth, holes, plaster);
        }
        else P.plaster.Box(T * Geo.Mat(0, middle, 0, Lf, H - Plinth, Wf), plaster);

        var form = CoverBlock(P, T, Lf, Wf, H, unit, spec, part, street);
        if (facade is not null) DressFront(P, T, facade, Lf, Wf, H, bays, holes, form, unit, spec);
        else
        {
            var windows = Math.Max(1, Maths.Round(2 * Lf));
            for (var i = 0; i < windows; i++)
                KitWindowAt(P, T, (i + 0.5f) * Lf / windows - Lf / 2, 0.62f, Wf / 2, 0.13f);
        }
        return (facade, form);
    }

    /// <summary>A house with a porch has a roof terrace on it, with a door between lattice windows.</summary>
    static void OpenOntoPorch(Facade f)
    {
        f.band = Band.Terrace;
        f.stair = false;
        f.upperWhole = WholeFront.BayByBay;
        f.timberUpper = true;
        Array.Fill(f.upper, UBay.Lattice);
        f.upper[f.door] = UBay.Open;
    }

    /// <summary>Roof, ridge line and chimney. Returns the form that was built.</summary>
    static int CoverBlock(
        HouseParts P, Matrix4x4 T, float Lf, float Wf, float H, Unit unit, HouseSpec spec, string part, bool street)
    {
        var r = spec.Slot(part + "/roof");
        var style = unit.look?.roof2 ?? DefaultStyle;
        var pitch = (unit.look?.pitch ?? 0.42f) * RoofScale;
        var rise = pitch * Wf + 0.05f;
        var form = street ? FormOf(unit, spec, Lf) : RoofForm.Along;
        var (left, right) = (EndOf(unit.left), EndOf(unit.right));
        switch (form)
        {
            case RoofForm.Across:
                // The roof is built turned, its left end to the street
                rise = pitch * Lf + 0.05f;
                style.eave = -0.13f;
                var turned = T * Geo.Frame(0, 0, 0, MathF.PI / 2);
                var gable = new RoofEnds(0.1f, r.N() < 0.4f ? End.Guanyin : End.Gable);
                GableRoof(P, turned, Wf, Lf, H, r, gable, new RoofEnds(0.06f, End.Gable), true, rise, style);
                break;
            case RoofForm.Hip:
                HipRoof(P, T, Lf, Wf, H - 0.02f, pitch * Wf + 0.08f, 0.17f, MathF.Max(Lf / 2 - 0.38f * Wf, 0.05f), 0.14f, 1,
                    Geo.Vary(Roof, r.N(), 0.04f), style);
                break;
            case RoofForm.LeanTo:
                LeanTo(P, T, Lf, Wf, H, pitch * Wf * 0.6f + 0.05f, r, left, right, style);
                break;
            default:
                var flying = unit.left == End.Gable || unit.right == End.Gable;
                GableRoof(P, T, Lf, Wf, H, r, left, right, flying, rise, style);
                break;
        }

        var along = form == RoofForm.Across ? new Vector3(0, 0, Wf / 2 - 0.05f) : new Vector3(Lf / 2 - 0.05f, 0, 0);
        var ridge = new Vector3(0, H + rise, 0);
        P.ridges.Add((T.Point(ridge - along), T.Point(ridge + along)));

        var cooks = unit.recipe is Recipe.Home or Recipe.Restaurant or Recipe.Inn or Recipe.TeaHouse or Recipe.CanalHouse;
        if (cooks && form is RoofForm.Along or RoofForm.Hip)
        {
            var kitchen = spec.Slot(part + "/kitchen");
            if (spec.Pick(part + "/kitchen", kitchen.N() < 0.45f)) Chimney(P, T, Lf, Wf, H, rise, kitchen);
        }
        return form;

        static RoofEnds EndOf(End kind) => new(kind switch { End.Gable => 0.13f, End.Shared => 0, _ => -0.01f }, kind);
    }

    /// <summary>The form that use and look ask for, where the neighbours and the size of the block allow it.</summary>
    static int FormOf(Unit unit, HouseSpec spec, float Lf)
    {
        var free = unit.left != End.Shared && unit.right != End.Shared;
        if (unit.grand) return spec.Pick("roof/form", free ? RoofForm.Hip : RoofForm.Along) is > 0 and < 4 and var chosen ? chosen : RoofForm.Along;
        if (unit.teahouse && free) return RoofForm.Hip;
        return unit.look?.form switch
        {
            RoofForm.Across when free && Lf < 1.25f => RoofForm.Across,
            RoofForm.Hip when free => RoofForm.Hip,
            RoofForm.LeanTo when unit.floors == 1 && unit.depth == 2 => RoofForm.LeanTo,
            _ => RoofForm.Along,
        };
    }

    /// <summary>A kitchen chimney on the back slope; its top is where the smoke rises.</summary>
    static void Chimney(HouseParts P, Matrix4x4 T, float Lf, float Wf, float H, float rise, Rand r)
    {
        var x = (r.N() - 0.5f) * Lf * 0.6f;
        var z = -Wf * (0.12f + 0.1f * r.N());
        var bottom = H + rise - rise * MathF.Abs(z) / (Wf / 2) - 0.06f;
        var top = H + rise + 0.07f + 0.04f * r.N();
        var plaster = Geo.Vary(Wall, r.N(), 0.04f);
        var slab = Geo.Vary(RoofDark, r.N(), 0.05f);
        ChimneyStack(P, T, x, z, bottom, top, plaster, slab);
        P.chimneys.Add(T.Point(new Vector3(x, top + 0.05f, z)));
    }

    static void ChimneyStack(HouseParts P, in Matrix4x4 T, float x, float z, float bottom, float top, Color plaster, Color slab)
    {
        P.plaster.Box(T * Geo.Mat(x, (bottom + top) / 2, z, 0.07f, top - bottom, 0.07f), plaster);
        P.roof.Box(T * Geo.Mat(x, top + 0.004f, z, 0.086f, 0.008f, 0.086f), slab);
        for (var n = 0; n < 4; n++)
            P.plaster.Box(T * Geo.Mat(x + (n < 2 ? -0.0266f : 0.0266f), top + 0.022f, z + (n % 2 == 0 ? -0.0266f : 0.0266f), 0.014f, 0.028f, 0.014f), Wall);
        if (!TileCoping(P, T * Matrix4x4.Translate(new Vector3(x, top + 0.036f, z)), 0.12f, 0.1f, true))
            P.roof.Box(T * Geo.Mat(x, top + 0.045f, z, 0.042f, 0.025f, 0.09f), Roof);
    }
}
