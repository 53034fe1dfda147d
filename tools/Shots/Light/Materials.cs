/*
 * Lines up one sample per material, each the same group of shapes, and asks for five looks at them
 * that differ in hour and weather. Fill calls Forms with a material, a colour and an age; Forms
 * builds the shapes as one mesh and passes it, trimmed by Tight, to the inherited Piece. Leaves
 * get a crown of billboards instead. The materials come from the static Paints, so a value set on
 * one of them stays set.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>Every material on a ball, a box, a wall and a roof slope, through the day and in rain and snow.</summary>
public sealed class Materials : LineUp
{
    protected override float RowWidth => 11.8f;
    protected override float Gap => 0.4f;
    protected override float Pitch => 38;

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            // Only the first look of the base is used, so its list must not be empty.
            var look = base.Looks[0] with { FieldOfView = 26 };
            look = look with { Target = look.Target - new Vector3(0, 0, 0.5f) };
            return
            [
                look with { Hour = 12.5f },
                look with { Hour = 18.5f },
                look with { Hour = 21 },
                look with { Hour = 14, Weather = Weather.Kind.Rain },
                look with { Hour = 11, Weather = Weather.Kind.Snow, Season = Weather.Season.Winter },
            ];
        }
    }

    protected override void Fill()
    {
        Workbench.Open();
        Forms("粉墙", Paints.Plaster, "#F7F2E6", 0.6f);
        Forms("瓦件", Paints.Roof, "#67635e", 0.6f);
        Forms("瓦面", Paints.RoofField, "#4b4a48", 0.6f);
        Forms("梁柱", Paints.Timber, "#6b4a34", 0.4f);
        Forms("漆", Paints.Paint, "#a8432f", 0.3f);
        Forms("石", Paints.Stone, "#9a958a", 0.5f);
        Forms("铺地", Paints.Paving, "#a59d8c", 0.5f);
        Forms("木", Paints.Wood, "#9a7450", 1);
        // A material of its own, so that _Bark is not set on Paints.Wood, which the sample before
        // this one uses.
        var bark = new Material(Paints.Wood);
        bark.Set("_Bark", 1);
        Forms("树皮", bark, "#6a5644", 1);
        Forms("素色", Paints.Plain, "#c9a06a", 1);
        Forms("窗", Paints.Glow, "#ffa552", 1);
        Forms("鎏金", Paints.Roof, "#d8a437", 1);

        var crown = new GeoBuilder();
        var r = new Noise.Rng(0.271f);
        for (var i = 0; i < 170; i++)
        {
            var way = Vector3.Normalize(new Vector3(r.Next() - 0.5f, r.Next() - 0.5f, r.Next() - 0.5f));
            // The power pushes the cards outwards: a draw of 0.5 gives 0.78 of the radius 0.42,
            // where a plain factor would crowd the centre.
            var at = new Vector3(0, 0.62f, 0) + way * (0.42f * MathF.Pow(r.Next(), 0.35f));
            crown.Billboard(at, 0.16f + 0.08f * r.Next(), 0.2f, 6.28f * r.Next(), way, Geo.Vary(Geo.Hex("#6d8a4b"), r.Next(), 0.2f).WithAlpha(0.25f + 0.25f * way.Y), 0.01f, 0);
        }
        Paints.Foliage.MainTexture = LeafTexture.Make(814);
        Piece("叶", Tight(crown, "Crown"), Paints.Foliage);
    }

    void Forms(string caption, Material material, string colour, float age)
    {
        var c = Geo.Hex(colour).WithAlpha(age);
        var g = new GeoBuilder();
        var from = g.Count;
        g.Box(Geo.Mat(-0.52f, 0.47f, 0.3f, 0.9f, 0.94f, 0.08f), c);
        g.Box(Geo.Mat(0.36f, 0.2f, -0.32f, 0.4f, 0.4f, 0.4f, 0.5f), c);
        g.Add(Primitives.Sphere, Geo.Mat(-0.42f, 0.25f, -0.3f, 0.5f, 0.5f, 0.5f), c);
        TriList slope = new();
        slope.Quad(new(0.06f, 0.95f, 0.45f), new(0.95f, 0.95f, 0.45f), new(0.95f, 0.5f, -0.1f), new(0.06f, 0.5f, -0.1f), Vector3.UnitY);
        // The underside is the same slope 0.03 lower, with its normal turned down.
        slope.Quad(new(0.06f, 0.92f, 0.45f), new(0.95f, 0.92f, 0.45f), new(0.95f, 0.47f, -0.1f), new(0.06f, 0.47f, -0.1f), -Vector3.UnitY);
        g.AddTris(slope, Matrix4x4.Identity, c);
        // Writes the exact colour and age over whatever the calls above stored, so all the shapes
        // of a sample can be compared.
        for (var i = from; i < g.Count; i++) g.col[i] = c;
        Piece(caption, Tight(g, caption), material);
    }

    /// <summary>Without the room that builders leave around their meshes.</summary>
    static Mesh Tight(GeoBuilder g, string name)
    {
        var mesh = g.ToMesh(name);
        // ToMesh must have added at least 1 to each half extent, or the bounds end up smaller than
        // the mesh.
        mesh.Bounds = new Bounds(mesh.Bounds.Centre, mesh.Bounds.Half - Vector3.One);
        return mesh;
    }
}
