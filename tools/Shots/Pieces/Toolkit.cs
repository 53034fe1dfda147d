/*
 * Lines up samples of the mesh builders in rows. Solid and Body each start a fresh builder, let
 * the given lambda fill it and hand the finished mesh to Piece; solids come first, bodies after
 * the call to Row. The lantern is a ready mesh, so it goes to Piece directly, with the kit's own
 * material.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>What generators build with: unit meshes, triangle lists, the turned lantern, the bodies of creatures.</summary>
public sealed class Toolkit : LineUp
{
    static readonly Color ochre = Geo.Hex("#B98A4A"), jade = Geo.Hex("#5E8C78"), ink = Geo.Hex("#3C4654");

    /// <summary>
    /// Two instances of one shader, because Fill changes a setting on bothSides that must not reach
    /// the solids.
    /// </summary>
    readonly Material plain = Of("VertexColorLit"), bothSides = Of("VertexColorLit");

    protected override float RowWidth => 18;
    protected override float Gap => 0.8f;

    protected override void Fill()
    {
        Solid("Box", g => g.Box(Place(), ochre));
        Solid("OpenBox", g => g.Add(Geo.OpenBox, Place(), ochre));
        Solid("Cyl", g => g.Add(Geo.Cyl, Place(0.5f), ochre));
        Solid("Cyl16", g => g.Add(Geo.Cyl16, Place(0.5f), ochre));
        Solid("CylClosed", g => g.Add(Geo.CylClosed, Place(0.5f), ochre));
        Solid("Cone", g => g.Add(Geo.Cone, Geo.Mat(0, 0, 0, 0.6f, 1, 0.6f), ochre));
        Solid("Mirrored", g => g.Add(Geo.Cone, Geo.Mat(0, 0, 0, -0.6f, -1, 0.6f), ochre));
        Solid("PrismX", g =>
        {
            var roof = new TriList();
            // The outline is a gabled house end: two points at the foot, the widest part, then the
            // eaves at 0.3 and the ridge at 0.8. It is given once and drawn out from x = -0.7 to
            // 0.7.
            roof.PrismX(-0.7f, 0.7f, new(-0.6f, 0), new(0.6f, 0), new(0.5f, 0.3f), new(0, 0.8f), new(-0.5f, 0.3f));
            g.AddTris(roof, Matrix4x4.Identity, ochre);
        });

        bothSides.Set("_Cull", 0);
        Row();
        Body("Loft", c => c.Loft([new(0, 0.5f, 0.4f, 0), new(0.5f, 0.45f, 0.35f, 0), new(1, 0.25f, 0.25f, 0.1f), new(1.2f, 0.15f, 0.15f, 0.1f)], jade));
        Body("Ellipsoid", c => c.Ellipsoid(new(0, 0.5f, 0), new(0.6f, 0.5f, 0.4f), jade));
        Body("Cut", c => c.Ellipsoid(default, new(0.6f, 0.8f, 0.6f), jade, cut: 0));
        Body("Tube", c => c.Tube(default, new(0.5f, 1, 0), 0.3f, 0.12f, jade));
        Body("Box", c => c.Box(new(0, 0.4f, 0), new(0.8f, 0.8f, 0.5f), jade, Rotation.Euler(0, 30, 0)));
        Body("Cone", c => c.Cone(new(0, 0.1f, 0), 0.7f, 0.4f, jade, ink, droop: 0.1f));
        Body("Flat", c => c.Flat([new(-0.5f, 0, 0), new(0.5f, 0, 0), new(0.7f, 0.8f, 0.2f), new(-0.2f, 1, 0.2f)], jade));
        // The three lists run in step, one entry for each point: the last, (0.9, 0.6, 0.2), gets
        // 0.03 and ink.
        Body("Sweep", c => c.Sweep([default, new(0.1f, 0.5f, 0), new(0.5f, 0.8f, 0), new(0.9f, 0.6f, 0.2f)], [0.2f, 0.16f, 0.12f, 0.03f], [jade, jade, ink, ink]));

        Workbench.Open();
        // Comes before the load below, which takes it for granted that the material is found.
        Workbench.Prepare("Kit/Lantern", "Textures/Kit");
        Piece("Lantern", Reedhaven.Kit.LeanLantern, Resources.Load<Material>("Materials/Kit")!);
    }

    static Matrix4x4 Place(float r = 1) => Geo.Mat(0, 0, 0, r, 1, r, 0.5f);

    void Solid(string name, Action<GeoBuilder> build)
    {
        var g = new GeoBuilder();
        build(g);
        Piece(name, Tight(g.ToMesh(name)), plain);
    }

    void Body(string name, Action<CreatureMesh> build)
    {
        var c = new CreatureMesh();
        build(c);
        Piece(name, c.ToMesh(name), bothSides);
    }

    // Without the room that the game's shaders need.
    static Mesh Tight(Mesh m)
    {
        // Changes the mesh in place and returns the same one, so that the call fits inside Piece.
        // Bodies don't pass through here.
        m.RecalculateBounds();
        return m;
    }
}
